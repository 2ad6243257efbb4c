// A player presses the middle of what is seen, and gives up where a test's hand would still find a free corner.
#include "game/levels/common/story/names.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game::story;

namespace {

// Each thing that is taken, except in the hidden-object scenes, which have a test of their own.
std::set<std::string> taken_in(const Chapter& chapter) {
    std::set<std::string> names;
    for (const Room* room : chapter.rooms)
        for (const Zone& zone : room->zones) {
            for (const PickUp& row : zone.pick_ups) names.insert(object_of(row, zone));
            for (const Collectible& row : zone.collectibles) names.insert(object_of(row, zone));
            for (const Name piece : zone.search.pieces) names.insert(piece.text);
        }
    for (const Venue* venue : chapter.venues)
        if (venue->taken_by) names.insert("spr_" + short_name(venue->name) + "_" + short_name(venue->taken_by));
    return names;
}

bool is_arrow(const engine::Object& o) { return o.picture.starts_with("shape:arrow"); }

}  // namespace

struct InReach : testing::TestWithParam<const Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, InReach, every_chapter());

TEST_P(InReach, IsTheMiddleOfWhateverCanBeTakenAndTheArrowOfEveryOpenWay) {
    const std::set<std::string> taken = taken_in(*GetParam());
    Player player({}, GetParam()->name.text);
    engine::Scene& scene = player.engine.scene;
    std::set<std::string> answered, covered;
    const auto expect = [&](const engine::Object& seen, const engine::Object& thing) {
        const engine::Object* hit = player.engine.pointer.hit(scene.world(seen)({}));
        if (hit == &thing) answered.insert(seen.name);
        else if (!hit) covered.insert(seen.name + " takes no press");
        else if (!hit->name.starts_with("obj_int_achievements"))  // an award slides by
            covered.insert(seen.name + " lies beneath " + hit->name);
    };
    const std::function<void(const engine::Object&)> look_at = [&](const engine::Object& thing) {
        if (!thing.visible || !thing.input) return;
        const bool way = thing.name.starts_with("grm_");
        if (taken.contains(thing.name) || (way && is_arrow(thing))) expect(thing, thing);
        for (const engine::Object* child : thing.children)
            if (way && is_arrow(*child)) expect(*child, thing);
            else look_at(*child);
    };
    const auto look_around = [&] {
        if (const engine::Object* place = scene.find(player.app.level->place_on_screen())) look_at(*place);
    };
    player.aims_at = [&](const std::string&) { look_around(); };
    // The collections are left lying, so that nothing may come to lie over them later.
    std::vector<std::string> order = player.walkthrough();
    std::erase_if(order, [](const std::string& event) { return event.starts_with("get_collect"); });
    player.play(order, [&](const std::string&) { return look_around(), true; });
    EXPECT_GT(answered.size(), 60u);
    EXPECT_THAT(covered, testing::IsEmpty());
}
