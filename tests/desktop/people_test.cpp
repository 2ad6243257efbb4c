// Everybody in every pose.
#include "desktop/paint/people/people.hpp"

#include "desktop/paint/shapes.hpp"

#include <gtest/gtest.h>

using desktop::Pixels;

namespace {
// From the first row or column with something in it to the last.
struct Extent {
    // The limits start the wrong way round, so that the first pixel found sets all four. An empty
    // picture keeps them and gets a height of -1001, which no lower bound lets through.
    int left = 1000, right = -1, top = 1000, bottom = -1;
};
Extent extent(const Pixels& p) {
    Extent e;
    for (int y = 0; y < p.h; ++y)
        for (int x = 0; x < p.w; ++x)
            if (p.row(y)[x] >> 24 > 40)
                e = {std::min(e.left, x), std::max(e.right, x), std::min(e.top, y), std::max(e.bottom, y)};
    return e;
}
int height(const std::string& description) {
    const Extent e = extent(desktop::paint(description, 200, 200, 1));
    return e.bottom - e.top;
}
}  // namespace

TEST(People, FitIntoTheSquareInEveryPoseAndStandOnItsLowerEdge) {
    for (const std::string who : {"john", "jane", "alice", "tony", "zuduzevaz", "hooded", "porter", "guest"})
        for (const std::string& pose : desktop::people::poses()) {
            const std::string description = "shape:" + who + " pose=" + pose;
            // Tells a wrong name or pose in words before the figure is measured.
            EXPECT_EQ(desktop::shape_fault(description), "");
            const Extent e = extent(desktop::paint(description, 200, 200, 1));
            EXPECT_GT(e.right - e.left, 15) << description;
            // Rows and columns run from 0 to 199, and a figure that touched the left, right or top
            // edge might be cut off. The feet must come down to row 197 or lower, except in a
            // fall.
            EXPECT_GT(e.left, 0) << description;
            EXPECT_LT(e.right, 199) << description;
            EXPECT_GT(e.top, 0) << description;
            EXPECT_GE(e.bottom, pose == "falls" ? 100 : 197) << description;
        }
}

TEST(People, AreAsTallAsTheirAge) {
    const int john = height("shape:john pose=stands"), tony = height("shape:tony pose=stands");
    EXPECT_GT(john, 180);
    // Compared with John as he is drawn: if he measures 190, Tony may have 169 at most.
    EXPECT_LT(tony, john - 20);
    EXPECT_LT(height("shape:alice pose=stands"), tony - 10);
    EXPECT_LT(height("shape:john pose=sits"), john - 20);
    EXPECT_LT(height("shape:john pose=lies"), 80);
}
