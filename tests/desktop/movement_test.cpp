// Every room lives, and stands still when the player wishes so.
#include "desktop/view.hpp"
#include "engine/assets.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/shared/room.hpp"
#include "game/shared/scene/movements.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using engine::Object;

struct Movement : testing::TestWithParam<const game::story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, Movement, every_chapter());

// Draws a room at two moments and compares the pixels, first with movement on and then in
// performance mode. Rooms that stay still in the first case are listed as dead, those that keep
// moving in the second as restless.
TEST_P(Movement, IsSeenInEachRoomUntilItIsSwitchedOff) {
    Player player({}, GetParam()->name.text);
    player.app.record.gamemode = game::Custom;
    // Sparkles would change the pixels too, and a room without movement of its own would pass.
    player.app.record.gamemode_custom.sparkle_area = player.app.record.gamemode_custom.sparkle_ho = false;
    player.app.level->UpdateGameMode();
    desktop::Pictures pictures(engine::assets(), player.engine.texts);
    desktop::View view(player.engine, pictures);
    view.resize(256, 192);
    std::vector<std::string> dead, restless;
    for (const game::story::Room* room : GetParam()->rooms) {
        if (game::story::is_item(*room)) continue;
        player.app.level->room.GotoRoom(room->name);
        player.pass(1);
        // The first draw lets no time pass and gives the picture to compare with; the second comes
        // 0.7 later.
        const auto changes = [&] {
            view.draw(0, 60);
            const auto before = view.window().data;
            view.draw(0.7, 60);
            return view.window().data != before;
        };
        // Up to three tries, and the first that fits ends them.
        const auto comes_to = [&](bool change) {  // a picture may still have been on its way
            return changes() == change || changes() == change || changes() == change;
        };
        for (const int stilled : {0, 1}) {
            player.engine.settings.performance_mode = stilled;
            player.app.level->UpdatePerformanceMode();
            if (!comes_to(!stilled)) (stilled ? restless : dead).push_back(room->name.text);
        }
        // Switched back so that the next room is entered with movement on.
        player.engine.settings.performance_mode = 0;
    }
    EXPECT_THAT(dead, testing::IsEmpty());
    EXPECT_THAT(restless, testing::IsEmpty());
}

// By its line in the scene file, or because its kind fills the place.
TEST_P(Movement, HasAPlaceForAllThatIsListed) {
    Player player({}, GetParam()->name.text);
    std::vector<std::string> nowhere;
    for (const game::story::Room* room : GetParam()->rooms) {
        const game::SceneFile file(game::scene_of(engine::assets() / "levels" / GetParam()->name.text, *room));
        for (const game::story::Name name : room->decor) {
            const Object* o = player.engine.scene.find(name);
            // Names without an object in the scene are passed over. One that the scene file does
            // not place must have both a width and a loop, or it is listed.
            if (o && !file.find(o->name) && (o->width <= 0 || !o->looping)) nowhere.push_back(name.text);
        }
    }
    EXPECT_THAT(nowhere, testing::IsEmpty());
}

// A digit after the word does no harm, as in waves2, but a longer word such as lighter finds
// nothing. No movement is a null pointer, which way turns into an empty text.
TEST(Movements, GoByWholeWords) {
    const auto way = [](const char* name) {
        const game::Movement* found = game::movement_of_name(name);
        return std::string(found ? found->way : "");
    };
    EXPECT_EQ(way("anm_palm_dust_all"), "dust");
    EXPECT_EQ(way("vid_shore_waves2"), "glitter");
    EXPECT_EQ(way("anm_cave_lighter"), "");
}
