/*
 * Checks the chapters' story data without playing them. StorySearch works out which events can be
 * reached and whether a dead end exists, while walk() passes over each room's rows and hands their
 * events, steps and changes to callbacks. The names gathered that way are held against the known
 * events or the room's scene file. Offenders are collected in sets or lists that must be empty, so
 * one failure shows them all together.
 */
#include "engine/assets.hpp"
#include "tools/story_search.hpp"

#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/scene/scene_file.hpp"
#include "tests/support/every_chapter.hpp"

#include <gmock/gmock.h>

using namespace game::story;
using testing::IsEmpty;

struct Story : testing::TestWithParam<const Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, Story, every_chapter());

// The search of a chapter is cut into this many parts, each a test of its own.
constexpr unsigned shares = 6;
struct Search : testing::TestWithParam<std::tuple<const Chapter*, unsigned>> {};
// Range leaves out its end, so the share numbers are 0 to 5. faults() is given the number and the
// total, and the two must agree.
INSTANTIATE_TEST_SUITE_P(Of, Search, testing::Combine(every_chapter(), testing::Range(0u, shares)));

// Whatever the player does first, the story can be played to its end.
TEST_P(Search, FindsNoDeadEnds) {
    const auto [chapter, share] = GetParam();
    EXPECT_THAT(tools::StorySearch(*chapter).faults(share, shares), IsEmpty());
}

TEST_P(Story, EveryEventCanHappen) {
    tools::StorySearch search(*GetParam());
    // What the search reached is subtracted from all the chapter's events; the rest are events
    // that nothing leads to.
    const std::set<std::string> done = search.reach();
    std::vector<std::string> never;
    for (const std::string& event : search.all_events())
        if (!done.contains(event)) never.push_back(event);
    EXPECT_THAT(never, IsEmpty());
}

// A condition that names no event would hold for ever, or never.
TEST_P(Story, WhateverItsRowsWaitForCanHappen) {
    std::set<std::string> known = tools::StorySearch(*GetParam()).all_events();
    for (const Walk& walk : GetParam()->walkthrough()) known.insert(walk.event.text);  // some are done by a room's code
    known.insert("see_tutorial");                                                      // the tutorial's own entry
    std::set<std::string> unknown;
    const auto expect = [&](Name event) {
        if (!known.contains(event.text)) unknown.insert(event.text);
    };
    for (const Room* room : GetParam()->rooms)
        walk(*room, {.step =
                         [&](const Step& step, const Mention&) {
                             // A PassOver step names an event in its object, so it is checked here
                             // and not among the things of the scene.
                             if (step.kind == Step::PassOver) expect(step.object);
                         },
                     .event = [&](const Name& event, const Mention&) { expect(event); }});
    EXPECT_THAT(unknown, IsEmpty());
}

// A misspelt name would make a new thing at a place of no meaning, and leave the right one as it is.
TEST_P(Story, WhateverItsRowsNameHasItsPlaceInTheScene) {
    for (const Room* room : GetParam()->rooms) {
        const game::SceneFile file(game::scene_of(engine::assets() / "levels" / GetParam()->name.text, *room));
        // Both sets start empty for each room, as a name counts only if that room's own file has
        // it.
        std::set<std::string> named, missing;
        const auto name = [&](Name object) {
            const std::string_view n = object;
            // Names of up to four characters, inventory and effect names and focus areas are not
            // looked for: inv_cane is passed over, deco_lamp must be in the file.
            if (n.size() > 4 && !n.starts_with("inv_") && !n.starts_with("gfx_") && !n.ends_with("_focus"))
                named.insert(object.text);
        };
        walk(*room, {.change =
                         [&](const Change& change, const Mention&) {
                             for (Name object : change.objects) name(object);
                         },
                     .step =
                         [&](const Step& step, const Mention& where) {
                             // Relies on the order of the enum: kinds up to Fly name a thing of
                             // the scene. A new kind put before or after Fly decides whether its
                             // object is checked.
                             if (step.kind <= Step::Fly) name(step.object);
                             // A step without an anchor gives an empty name, which the length test
                             // drops.
                             name(where.anchor.c_str());
                         }});
        // Has to follow the walk, since it takes the room's decor out of what the walk has
        // gathered.
        for (Name decor : room->decor) named.erase(decor.text);
        for (const std::string& object : named)
            if (!file.find(object)) missing.insert(object);
        for (const Zone& zone : room->zones) {  // without a place of its own, a thing lands on whatever stands there
            const auto place = [&](const std::string& object) {
                const game::SceneLine* line = file.find(object);
                // A line is enough only if it gives a position or something to lie in; a bare line
                // counts as missing.
                if (!line || (!line->at && line->in.empty())) missing.insert(object);
            };
            for (const PickUp& row : zone.pick_ups) place(object_of(row, zone));
            for (const Collectible& row : zone.collectibles) place(group_of(row, zone));
            for (Name piece : zone.search.pieces) place(piece.text);
        }
        EXPECT_THAT(missing, IsEmpty()) << file.path();
    }
}
