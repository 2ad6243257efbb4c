// The scene that is built from rows and a file.
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/scene/scene_file.hpp"

#include "engine/report.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <unistd.h>
#include <fstream>

using testing::ElementsAre;
using testing::HasSubstr;
using namespace game::story;

namespace {

// clang-format off
constexpr Room attic = {
    .name = "rm_attic",
    .zones = {
        {.name = "zz_chest", .gate = "gzz_attic_chest",
         .pick_ups = {{"get_doll"}},
         .uses = {{.event = "use_key",
                   .begin = {erase("obj_chest_use_key"), raise(Visible, "anm_chest_key")},
                   .play = {clip("anm_chest_key", "use_key"), now(lower(Opaque, "spr_chest_lid"))},
                   .end = {raise(Input, "spr_chest_doll"), raise(Active | Visible | Opaque, "spr_chest_light"), erase("spr_chest_lid")}}}},
    }};
// clang-format on
constexpr const Room* rooms[] = {&attic};
// The order of events that the rows and the file are held against: use_key opens the chest, and
// get_doll comes after it.
constexpr Walk walk[] = {{"use_key"}, {"get_doll"}};

// A test calls build() for a level made from the rows above and from the text that it passes in.
// The engine is declared before the app, so the app is destroyed first. A test that builds twice
// resets the app and empties the engine's texts in between.
struct Scenery : testing::Test {
    // The process id keeps test processes that run at the same time out of each other's folders.
    std::filesystem::path assets = std::filesystem::temp_directory_path() / ("scenery-" + std::to_string(getpid()));
    engine::Engine engine{1};
    std::unique_ptr<game::App> app;
    Reports reports;

    // Writes the text as the room's scene.txt, replacing that of an earlier build, and starts the
    // level on it. The returned scene belongs to the engine and not to the app.
    engine::Scene& build(const std::string& file) {
        std::filesystem::create_directories(assets / "strings");
        // The unnamed stream closes at the end of the statement, so the file is complete before
        // the app starts.
        std::ofstream(assets / "strings/common.txt") << "window_title_ce = Attic\n";
        std::filesystem::create_directories(assets / "levels/attic/rm_attic");
        std::ofstream(assets / "levels/attic/rm_attic/scene.txt") << file;

        app = std::make_unique<game::App>(engine, game::Folders{assets, assets / "players"});
        // Entered before Start, which asks for the level by this name.
        app->levels["attic"] = [](game::Level& level, const std::string&) { build_scenery(level, rooms, walk); };
        app->Start("attic");
        // A step of no length: the engine gets its turn while no time passes.
        engine.step(0);
        return engine.scene;
    }
    ~Scenery() override {
        // The app goes before the folder does, because its assets and its players lie in there.
        app.reset();
        std::filesystem::remove_all(assets);
    }
};

}  // namespace

TEST_F(Scenery, WhatTheFirstChangeRaisesStartsLowered) {
    const auto states = game::first_states(rooms, walk);
    EXPECT_EQ(states.at("spr_chest_doll").lowered, Input);
    EXPECT_EQ(states.at("spr_chest_light").lowered, unsigned{Active | Visible | Opaque});
    // The first change to the lid lowers Opaque, so it must start with Opaque raised. That it is
    // erased later does not count here.
    EXPECT_EQ(states.at("spr_chest_lid").raised, Opaque);
    EXPECT_FALSE(states.contains("obj_chest_use_key")) << "what is only erased is there from the start";
}

TEST_F(Scenery, ThingsStandWhereTheFileSaysAndElseAtPlacesOfTheirOwn) {
    // The doll is hung in the lid, the web names no parent, and the key's clip and its place are
    // left out, so these have to get places by default.
    engine::Scene& scene = build("zz_chest size 600 400\nspr_chest_doll in spr_chest_lid at 5 -6 size "
                                 "40\ndeco_chest_web at 90 90 picture 🕸️\n");
    EXPECT_EQ(scene["spr_chest_doll"].parent->name, "spr_chest_lid");
    EXPECT_EQ(scene["spr_chest_doll"].y, -6);
    EXPECT_EQ(scene["deco_chest_web"].parent->name, "zz_chest");
    EXPECT_FALSE(scene["deco_chest_web"].input);
    EXPECT_EQ(scene["anm_chest_key"].x, scene["obj_chest_use_key"].x) << "a use's pictures stand at its place";
    EXPECT_TRUE(scene["spr_chest_lid"].input) << "else nothing in it could be pressed";
    EXPECT_THAT(reports, ElementsAre());
}

TEST_F(Scenery, APictureThatOpensTakesOverWhatHangsOnTheShutOne) {
    // The plate hangs on the lid and the hollow on the plate, so the hollow moves along. The 2
    // after "inherits" is what the plate has in worn after the change.
    engine::Scene& scene = build("spr_chest_lid size 90\nanm_chest_key size 90 inherits spr_chest_lid 2\n"
                                 "deco_chest_plate in spr_chest_lid at 3 4\n"
                                 "deco_chest_hollow in deco_chest_plate picture imprint:🗝️\n"
                                 "spr_chest_light in spr_chest_lid\n");
    // Even an empty handler makes the light a thing that can be pressed, and that keeps it on the
    // lid when the plate moves.
    scene["spr_chest_light"][engine::Pointing::Press] = [] {};
    const Use& use_key = *attic.zones.begin()->uses.begin();
    // Only the first changes are applied, not those of the clip or the end, so the lid is still
    // there to be compared.
    app->level->story.apply(use_key.begin);
    EXPECT_EQ(scene["deco_chest_plate"].parent->name, "anm_chest_key");
    EXPECT_EQ(scene["deco_chest_plate"].x, 3);
    EXPECT_EQ(scene["deco_chest_plate"].worn, 2);
    EXPECT_EQ(scene["deco_chest_hollow"].picture, "🗝️") << "the item is in it now";
    EXPECT_EQ(scene["spr_chest_light"].parent->name, "spr_chest_lid") << "belongs to what could be pressed there";
    EXPECT_THAT(reports, ElementsAre());

    app.reset();
    engine.texts = {};
    // The rows raise nothing but the doll's input, so no change shows it in the lid's stead. This
    // is reported while the level is built, before any event.
    build("spr_chest_doll inherits spr_chest_lid\n");
    EXPECT_THAT(reports, ElementsAre(HasSubstr("\"spr_chest_doll\" never takes over from \"spr_chest_lid\"")));
}

TEST_F(Scenery, DecorationIsThereBetweenItsEvents) {
    engine::Scene& scene =
        build("deco_chest_doll size 20 from use_key until get_doll\ndeco_chest_dust until use_key\n");
    EXPECT_THAT(reports, ElementsAre());
    const auto seen = [&] { return std::pair(scene["deco_chest_doll"].visible, scene["deco_chest_dust"].visible); };
    game::Level& level = *app->level;
    EXPECT_EQ(seen(), std::pair(false, true));
    level.events.CallEventHandler("use_key");
    EXPECT_EQ(seen(), std::pair(false, true)) << "a load also tells of what was only begun";
    // The event has to be marked as done before the handler of its end is called, since the
    // decoration goes by what is done.
    level.progress.SetEventDone("use_key");
    level.events.CallEventHandler("use_key_end");
    EXPECT_EQ(seen(), std::pair(true, false));
    level.progress.SetEventDone("get_doll");
    level.events.CallEventHandler("get_doll");
    EXPECT_EQ(seen(), std::pair(false, false));

    app.reset();
    engine.texts = {};
    // A misspelt get_doll: no event in the walk has this name.
    build("deco_chest_doll until get_dole\n");
    EXPECT_THAT(reports, ElementsAre(HasSubstr("\"deco_chest_doll\" waits for \"get_dole\", which never happens")));
}

TEST_F(Scenery, AFaultyLineIsNamedWithItsPlaceAndTheRestStands) {
    engine::Scene& scene = build("# attic\nspr_chest_doll at 1\nspr_chest_lid wide 7\nzz_chest size 500 "
                                 "300\nspr_chest_light at x 3\nzz_chest size 1\n"
                                 "deco_a in deco_b at 0 0\ndeco_b in deco_a at 0 0\n");
    EXPECT_EQ(scene["zz_chest"].width, 500);
    // Stops the test here if there are fewer, as the lines below read reports[0] to reports[3].
    ASSERT_GE(reports.size(), 4u);
    EXPECT_THAT(reports[0], HasSubstr("rm_attic/scene.txt:2: \"at\" needs a value"));
    EXPECT_THAT(reports[1], HasSubstr("scene.txt:3: unknown word \"wide\""));
    EXPECT_THAT(reports[2], HasSubstr("scene.txt:5: \"at\" needs a number, found \"x\""));
    EXPECT_THAT(reports[3], HasSubstr("scene.txt:6: \"zz_chest\" is placed a second time"));
    EXPECT_THAT(reports, testing::Contains(HasSubstr("which is nowhere")));
}

TEST_F(Scenery, ValuesThatMakeNoSenseAreRefused) {
    // The words that follow the thing's name, and a part of the complaint they must cause. "nan"
    // is listed because it compares false with both limits, so a plain test for too small or too
    // large would let it pass.
    const std::pair<const char*, const char*> cases[] = {
        {"off opaqe", "does not know \"opaqe\""}, {"size 20000", "must lie between 0 and 4000"},
        {"size -3", "must lie between"},          {"size nan", "must lie between"},
        {"at 1e30 0", "must lie between"},        {"light orange", "needs a colour"}};
    for (const auto& [words, complaint] : cases) {
        reports.clear();
        app.reset();
        engine.texts = {};
        build(std::string("\nspr_chest_doll ") + words);
        EXPECT_THAT(reports, ElementsAre(testing::AllOf(HasSubstr("scene.txt:2: "), HasSubstr(complaint)))) << words;
    }
}

TEST(Conditions, NoneIsLostWhenTheyAreJoined) {
    using namespace std::literals;
    // Being constexpr, this would not compile if the joined conditions had no room. The lists are
    // compared as supersets, so unused slots do no harm.
    constexpr Change change = erase("a").when(done("one").but_not("x").but_not("y").but_not("z")).when(done("two"));
    EXPECT_THAT(change.only.all, testing::IsSupersetOf({"one"sv, "two"sv}));
    EXPECT_THAT(change.only.none, testing::IsSupersetOf({"x"sv, "y"sv, "z"sv}));
    // Four names and then a fifth: at run time the one too many throws and is not dropped in
    // silence.
    EXPECT_THROW(not_done("a", "b", "c", "d").but_not("e"), std::length_error);
}
