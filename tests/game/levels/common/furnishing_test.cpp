// Standing things and clutter, as a scene file gives them.
#include "game/shared/scene/layout.hpp"
#include "tests/support/player.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <fstream>

using game::SceneFile;
using game::SceneLine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Loads scene lines by way of a file. The stream is a temporary and closes at the end of its
// statement, so the text is on disk before SceneFile reads it; the file can go before the result
// is used. The variant puts its second part after its first in names: "deco_attic_table" is found
// as "deco_attic_scr_table".
SceneFile read(const std::string& lines, const SceneFile::Variant& variant = {}) {
    const std::filesystem::path path = fresh_folder();
    std::ofstream(path) << lines;
    SceneFile file(path, variant);
    std::filesystem::remove(path);
    return file;
}

}  // namespace

TEST(Furnishing, WhatStandsHasItsFootWhereTheFileSays) {
    const SceneFile file = read("deco_attic_table in obj_attic_corner foot 300 600 size 200 100\n"
                                "spr_attic_cup upon deco_attic_table -40 size 30\n"
                                "deco_attic_rim front deco_attic_table 0.4\n",
                                {"attic", "_scr"});
    const SceneLine &table = *file.find("deco_attic_scr_table"), &cup = *file.find("spr_attic_scr_cup");
    // A foot at 600 under a height of 100 puts the centre at 600 - 50 = 550.
    EXPECT_EQ(table.at->y, 550);
    EXPECT_EQ(cup.rest, engine::Pose::Stands);
    EXPECT_EQ(cup.in, "obj_attic_scr_corner");
    // The number after "upon" counts from the table's centre: 300 - 40 = 260.
    EXPECT_EQ(cup.at->x, 260);
    // Half the cup's size is 15, and the table's upper edge lies at 550 - 50 = 500. The foot may
    // thus be from 500 to 520, on the edge or a little below it.
    EXPECT_NEAR(cup.at->y + 15, 510, 10) << "its foot is on the table's top";
    engine::Scene scene;
    game::build_layout(scene, read("deco_a foot 300 600 size 200 100\ndeco_b front deco_a 0.4\n"), scene.level());
    EXPECT_EQ(scene["deco_b"].y, 550);
    // The front keeps the lower 0.4 of the table's height, 40 of 100. The cut lies at 600 - 40 =
    // 560, which is 10 below the centre at 550.
    EXPECT_FLOAT_EQ(scene["deco_b"].crop.y, 10) << "its upper part is cut off";
    EXPECT_EQ(file.find("deco_attic_scr_rim")->in, table.in);
}

TEST(Furnishing, WhatCannotStandIsReported) {
    const std::pair<const char*, const char*> cases[] = {{"deco_a foot 1 2", "needs its \"size\""},
                                                         {"deco_a upon deco_b 0 size 9", "needs an earlier line"},
                                                         {"deco_a front deco_b 0.5", "needs an earlier line"},
                                                         {"deco_a size 90 clutter 3 20 picture atic", "kind \"atic\""}};
    for (const auto& [line, complaint] : cases) {
        // Reports are gathered anew for each line, and ElementsAre asks for exactly one, so a line
        // that brings a second complaint fails too.
        Reports reports;
        read(line);
        EXPECT_THAT(reports, ElementsAre(HasSubstr(complaint)));
    }
}

// The parameter is the word written into the scene line, so both ways of strewing have to keep the
// same rules.
struct Clutter : testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(Furnishing, Clutter, testing::Values("clutter", "heap"),
                         [](const auto& info) { return std::string(info.param); });

TEST_P(Clutter, HasNoTwinOfWhatIsAskedForAndLeavesItsMiddleFree) {
    // The three things come to their place in the drawing order differently: the bear stands ahead
    // of the junk, the clock sits in a group that comes after it, and the drum comes last but has
    // z -1.
    const std::string lines = "spr_attic_bear at 200 500 size 60 picture 🧸\n"
                              "deco_attic_junk at 400 540 size 600 120 " +
                              std::string(GetParam()) +
                              " 120 60 picture attic toys\n"
                              "obj_attic_group at 400 0\n"
                              "spr_attic_clock in obj_attic_group at 0 500 size 34 picture 🕰\n"
                              "spr_attic_drum at 600 510 size 90 z -1 picture 🥁\n";
    engine::Scene scene;
    const SceneFile file = read(lines);
    game::build_layout(scene, file, scene.level());
    const auto& drawn = scene.level().children;
    ASSERT_GT(drawn.size(), 50u);
    int rims_covered = 0;
    for (const char* name : {"spr_attic_bear", "spr_attic_clock", "spr_attic_drum"}) {
        const engine::Object& asked = scene[name];
        // The clock's own position counts from its group, so 0 500 in a group at 400 0 becomes 400
        // 500 in the level.
        const engine::Point at = scene.position_in(asked, scene.level());
        // Children are gone through in drawing order. From the thing, or from the group that holds
        // it, onwards, whatever follows lies over it.
        bool over = false;
        for (const engine::Object* o : drawn) {
            over |= o == &asked || o == asked.parent;
            if (!o->name.starts_with("deco_")) continue;
            EXPECT_THAT(o->picture, testing::Not(HasSubstr(asked.picture)));
            EXPECT_FALSE(o->input);
            // Distance from the thing's centre to the near edge of the piece, by the larger axis.
            // A piece 40 wide whose centre is 45 away has a gap of 25: it covers the rim of the
            // bear, whose half width is 30, yet keeps clear of the inner 12.
            const float gap = std::max(std::abs(o->x - at.x), std::abs(o->y - at.y)) - o->width / 2;
            EXPECT_FALSE(over && gap < 12) << o->name << " hides " << name;
            rims_covered += over && gap < asked.width / 2;
        }
    }
    // Without this the test would also pass if nothing ever came near the three things.
    EXPECT_GT(rims_covered, 0);

    // A variant changes the names but may not change the choice of pictures, nor how many pieces
    // there are.
    const SceneFile replay = read(lines, {"attic", "_scr"});
    ASSERT_EQ(replay.lines().size(), file.lines().size());
    EXPECT_EQ(replay.find("deco_attic_scr_junk_9")->picture, file.find("deco_attic_junk_9")->picture);
}
