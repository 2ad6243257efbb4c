// "first_version" holds a game that was played and saved when there were two rooms and no menu.
#include "engine/assets.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

TEST(OldSave, GoesOnWhereItWasLeftAndCanBePlayedToTheEnd) {
    const std::filesystem::path folder = fresh_folder();
    std::filesystem::copy(std::filesystem::canonical(engine::assets()) / "../tests/game/shared/first_version", folder);
    {
        Player player(folder);
        EXPECT_EQ(player.app.level->room.GetCurrent(), "rm_corridor");
        EXPECT_THAT(player.app.level->interface.get<game::Inventory>().items(),
                    testing::UnorderedElementsAre("inv_amuletsurf", "inv_childalbum"));
        player.play(player.walkthrough());
        EXPECT_TRUE(player.done(game::chapters().front()->goal.text));
    }
    std::filesystem::remove_all(folder);
}
