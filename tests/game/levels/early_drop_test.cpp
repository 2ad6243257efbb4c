// The right item before its time, on its own place or from afar on the gate before it: it comes back with a word, lest
// it be taken for a wrong one.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <algorithm>

using namespace game::story;

namespace {

struct EarlyDrop : testing::TestWithParam<const Chapter*> {
    // False where the item cannot be had, or the place not be reached, before what the use needs has happened.
    static bool comes_back_with_a_word(const Room& room, const Zone& zone, const Use& use) {
        Player player({}, GetParam()->name.text);
        game::Level& level = *player.app.level;
        const std::string item = item_of(use), place = place_of(use, zone);
        const auto needed = [&](const std::string& event) {
            return std::ranges::count(use.needs.all, std::string_view(event)) > 0;
        };
        std::vector<std::string> order = player.walkthrough();
        std::ranges::stable_partition(order, [&](const std::string& event) { return !needed(event); });
        bool tried = false;
        std::set<std::string> heard;
        const auto& bar = level.interface.get<game::Inventory>();
        player.play(order, [&](const std::string&) {
            if (player.app.level->chapter != GetParam() || level.story.holds(use.needs)) return false;
            if (!bar.has(item) || !player.engine.scene[item].drag || !look_into(player, room, zone, use, heard))
                return true;
            tried = true;
            player.drop_over(item, place);
            player.settle();
            heard.insert(level.interface.get<game::CaptionBar>().shown());
            EXPECT_THAT(heard, testing::ElementsAre(testing::Ne(""))) << use.event.text;
            EXPECT_TRUE(bar.has(item) && !player.done(use.event.text)) << use.event.text;
            return true;
        });
        return tried;
    }

    // Drops it on each gate on the way first, which says the same and leads nowhere; and hears what is said.
    static bool look_into(Player& player, const Room& room, const Zone& zone, const Use& use,
                          std::set<std::string>& heard) {
        game::Level& level = *player.app.level;
        if (is_item(room)) {
            const std::string item = short_name(room.name);
            return level.interface.get<game::Inventory>().has(item) && player.open_item(item);
        }
        if (level.room.GetCurrent() != room.name) return false;
        heard.clear();
        player.open_item("");
        level.subroom.CloseSubRoomAll();
        player.settle();
        const game::Hint way = level.story.hints.at(use.event.text);
        for (const std::string& gate : {way.zz_gate, way.subzz_gate}) {
            const engine::Object* picture = player.engine.scene.find(gate);
            if (!picture || !player.engine.scene.takes_input(*picture)) continue;
            const std::string before = level.place_on_screen();
            player.drop_over(item_of(use), gate);
            player.settle();
            heard.insert(level.interface.get<game::CaptionBar>().shown());
            EXPECT_EQ(level.place_on_screen(), before) << use.event.text << " on " << gate;
            player.press(gate);
            player.settle();
        }
        return level.place_on_screen() == zone.name.text;
    }
};
INSTANTIATE_TEST_SUITE_P(Of, EarlyDrop, every_chapter());

TEST_P(EarlyDrop, IsAnsweredAsAPressIs) {
    int tried = 0;
    for (const Room* room : GetParam()->rooms)
        for (const Zone& zone : room->zones)
            for (const Use& use : zone.uses)
                if (use.needs.all[0]) tried += comes_back_with_a_word(*room, zone, use);
    EXPECT_GT(tried, 0);
}

}  // namespace
