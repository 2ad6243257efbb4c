/*
 * Checks how the lines of a set become solids, lamps and faults, where rays meet those solids, and
 * how the sets among the assets look when painted. The tests of lines and rays read their sets
 * from short texts through from, which also takes the keys that a picture would bring. The last
 * two paint whole pictures and judge them by the brightness of their pixels.
 */
#include "desktop/paint/set/set.hpp"

#include "desktop/paint/shapes.hpp"
#include "engine/assets.hpp"

#include <gmock/gmock.h>

#include <fstream>
#include <regex>

namespace desktop::set {
namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The keys follow a made-up shape name, just as in a picture: "shape:any open=1".
Set from(const std::string& text, const std::string& keys = "") {
    std::istringstream in(text);
    return read(in, Words("shape:any " + keys));
}

// From 0 for black to 1 for white, as 765 is three times 255. The grey 808080 gives 384 / 765,
// about 0.5.
float brightness(std::uint32_t p) { return static_cast<float>((p >> 16 & 255) + (p >> 8 & 255) + (p & 255)) / 765; }

TEST(Sets, FaultyLinesAreNamedAndLeftOut) {
    const Set set = from("box 0 1 0 1 4 5 stone 808080  # sound\n"
                         "bx 0 1 0 1 4 5 stone 808080\n"
                         "box 0 1 0 1 4 stone 808080\n"
                         "box 0 1 0 1 4 5 cheese 808080\n"
                         "box 0 1 0 1 4 5 stone 808080 glos=1\n"
                         "lamp 0 1 2 ffffff\n"
                         "lamp 0 1 2 ffffff 1 hallo=2\n"
                         "box 0 1 0 1 4 5 stone 808080 row=3,1\n");
    EXPECT_EQ(set.solids.size(), 1u);
    EXPECT_THAT(set.lamps, IsEmpty());
    EXPECT_THAT(set.faults, ElementsAre("line 2: what is bx?", "line 3: stone is no number", "line 4: what is cheese?",
                                        "line 5: what is glos?", "line 6: too few words", "line 7: what is hallo?",
                                        "line 8: row wants 4 numbers"));
}

TEST(Sets, LinesAreRepeatedAndSwitchedByThePicturesKeys) {
    const std::string text = "box 1 2 0 1 4 5 stone 808080 row=3,0,0,1 twin=1 when=open\n"
                             "box 0 1 0 1 4 5 stone 808080 unless=open\n";
    EXPECT_EQ(from(text).solids.size(), 1u);
    const Set open = from(text, "open=1");
    // Three copies in the row, each with its twin, make six, and the second line drops out because
    // open is set. The last two are the third copy and its mirror image across x = 0. Its centre
    // has moved two steps of 1 in depth, from 4.5 to 6.5.
    ASSERT_EQ(open.solids.size(), 6u);
    EXPECT_FLOAT_EQ(open.solids[4].centre.x, -open.solids[5].centre.x);
    EXPECT_FLOAT_EQ(open.solids[5].centre.z, 6.5f);
}

TEST(Sets, RaysMeetSolidsWhereTheyAreAndPassThroughHoles) {
    // The distance counts steps of way, which need not have length 1. In the case of the lining, x
    // grows by 1 / 4.5 a step and reaches the edge of the hole at 1 after 4.5 steps. The upright
    // post has its axis at z = 5 and radius 1, so at x = 0.6 its front lies 0.8 before the axis,
    // at 4.2.
    const struct {
        const char* solid;
        Vec from, way;
        float far;  // 99 for a miss
    } cases[] = {
        {"box -1 1 0 2 4 5 plain 808080", {0, 1, 0}, {0, 0, 1}, 4},
        {"box -1 1 0 2 4 5 plain 808080", {0, 1, 6}, {0, 0, 1}, 99},
        {"box -3 3 0 3 4 5 plain 808080 hole=-1,1,0,2", {0.9f, 1.9f, 0}, {0, 0, 1}, 99},
        {"box -3 3 0 3 4 5 plain 808080 hole=-1,1,0,2 round=1", {0.9f, 1.9f, 0}, {0, 0, 1}, 4},
        {"box -3 3 0 3 4 5 plain 808080 hole=-1,1,0,2", {0, 1, 0}, {1 / 4.5f, 0, 1}, 4.5f},  // its lining
        {"box -9 9 0 3 4 5 plain 808080 hole=-1,1,0,2 every=4", {4, 1, 0}, {0, 0, 1}, 99},
        {"box 2 2.2 0 3 0 6 plain 808080 hole=3,4,0,2", {0, 1, 3.5f}, {1, 0, 0}, 99},  // in a side wall
        {"post -1 1 0 2 4 6 plain 808080", {0.6f, 1, 0}, {0, 0, 1}, 4.2f},
        {"post -1 1 0 2 4 6 plain 808080 top=0", {0, 1, 0}, {0, 0, 1}, 4.5f},
        {"ball -1 1 0 2 4 6 plain 808080", {0.8f, 1.8f, 0}, {0, 0, 1}, 99},
        {"roof -1 1 0 2 4 6 plain 808080", {0.5f, 5, 5}, {0, -1, 0}, 4},
        {"rod -1 0 5 1 2 5 0.2 plain 808080", {0.5f, 1.5f, 0}, {0, 0, 1}, 4.9f},
    };
    for (const auto& one : cases) {
        // Starts at the value that stands for a miss, so a ray that meets nothing leaves it at 99.
        Touch touch{99};
        meet(from(one.solid).solids.at(0), one.from, one.way, touch);
        EXPECT_NEAR(touch.far, one.far, 0.001f) << one.solid;
    }
}

// Faults in lines that no picture switches on yet would otherwise wait for the one who first does.
TEST(Sets, AllAreSoundNeitherMuddyNorFlatAndNoneIsHiddenByAPainterOfItsName) {
    const auto painters = shape_names();
    for (const auto& file : std::filesystem::directory_iterator(engine::assets() / "sets")) {
        if (file.path().extension() != ".txt") continue;
        const std::string name = file.path().stem().string();
        SCOPED_TRACE(name);
        std::ostringstream text;
        text << std::ifstream(file.path()).rdbuf();
        // With the conditions cut out, lines that depend on a key are read as well.
        EXPECT_THAT(from(std::regex_replace(text.str(), std::regex("(when|unless)=\\w+"), "")).faults, IsEmpty());
        EXPECT_THAT(painters, testing::Not(testing::Contains(name)));
        std::vector<float> all;
        for (const std::uint32_t pixel : paint("shape:" + name, 128, 96, 1).data) all.push_back(brightness(pixel));
        std::ranges::sort(all);
        // Taken near the ends of the sorted list, so that a few stray pixels decide nothing. Of
        // 12288 pixels these are numbers 11673 and 614: the first must be bright enough, and the
        // two must lie apart.
        EXPECT_GT(all.at(all.size() * 95 / 100), 0.2f);
        EXPECT_GT(all.at(all.size() * 95 / 100) - all.at(all.size() / 20), 0.1f);
    }
}

TEST(Sets, APatchMatchesThePictureThatItLiesOn) {
    const Pixels whole = paint("shape:suite", 512, 384, 0.5f);
    // The point 900, 400 is the middle of the patch. At half size it lies at 450, 200, and less
    // half of 50 by 100 the patch begins at column 425 and row 150 of the whole. The height of 200
    // fits its 100 rows.
    const Pixels patch = paint("shape:suite patch=1 x=900 y=400 high=200", 50, 100, 0.5f);
    float off = 0;
    for (int y = 0; y < patch.h; ++y)
        for (int x = 0; x < patch.w; ++x)
            off += std::abs(brightness(patch.row(y)[x]) - brightness(whole.row(y + 150)[x + 425]));
    EXPECT_LT(off / static_cast<float>(patch.data.size()), 0.01f);
}

}  // namespace
}  // namespace desktop::set
