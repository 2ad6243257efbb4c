// The hole in the ward's floor, from above: tiles broken off along its edge, the laths below them, and a joist far
// down.
#include "desktop/paint/drawing.hpp"

#include <cmath>
#include <iterator>

namespace desktop {

namespace {
using namespace drawing;

// Straight from corner to corner, as things break.
Curve broken(const float (&far)[24], float size, float turned) {
    Curve edge;
    for (std::size_t i = 0; i < std::size(far); ++i) {
        // Walks clockwise from the top in steps of a 24th of a turn, so turned counts in steps of
        // 15 degrees. For the tiles, with turned 0, corner 6 stands straight to the right at 600 *
        // .94 = 564.
        const float angle = (static_cast<float>(i) + turned) * 6.2832f / static_cast<float>(std::size(far));
        const Point corner{std::sin(angle) * 600 * size * far[i], -std::cos(angle) * 500 * size * far[i]};
        // Each corner goes in twice, so that the curve breaks there and is not rounded off.
        edge.push_back(corner), edge.push_back(corner);
    }
    return edge;
}

Painter paint_floor_hole(const Sheet& s) {
    constexpr float tiles[] = {.9f,  .97f, .86f, .92f, .99f, .88f, .94f, .84f, .98f, .9f,  .82f, .95f,
                               .93f, .86f, .97f, .91f, .84f, .96f, .99f, .88f, .93f, .83f, .95f, .87f};
    constexpr float laths[] = {.93f, .8f, .96f, .88f, .82f, .97f, .85f, .95f, .81f, .9f,  .97f, .84f,
                               .92f, .8f, .95f, .87f, .98f, .83f, .91f, .96f, .82f, .94f, .86f, .98f};
    const Colour stone = s.words.colour("colour", hex(0x8c7e80)), wood = hex(0x6c5040), dark = hex(0x08070e);
    Drawing d;
    d.form(broken(tiles, 1, 0), stone);
    d.wash(oval({-260, -300}, 420, 260), hex(0xfff4f0, .3f), 160);
    d.wash(oval({300, 330}, 420, 260), hex(0x181420, .5f), 160);
    // Turned by .4 of a step here and .7 for the dark, 6 and 10.5 degrees, so that the corners of
    // the three outlines do not fall in line.
    d.form(broken(laths, .92f, .4f), wood);
    for (float y = -480; y < 500; y += 62) d.brush({{-640, y}, {640, y + 20}}, 5, hex(0x1c1210, .8f), 2);
    d.wash(oval({-200, -420}, 560, 120), hex(0x0c0810, .6f), 100);
    d.form(broken(tiles, .82f, .7f), dark);
    d.brush({{-640, 130}, {640, 70}}, 44, hex(0x3c2c28), 3);
    d.brush({{-640, 96}, {640, 36}}, 7, hex(0x6c5448, .7f), 5);
    d.wash(oval({0, 0}, 300, 240), hex(0x5048a0, .16f), 220);
    const int w = static_cast<int>(std::lround(s.w * s.scale)), h = static_cast<int>(std::lround(s.h * s.scale));
    // Units to a pixel, with 1220 across the width and the middle of the hole in the middle of the
    // sheet. The widest tile reaches 600 * .99 = 594 of the 610 to each side; at 6 : 5 there are
    // about 508 up and down for its 495.
    const float per = 1220 / static_cast<float>(w);
    return shown(d.paint(w, h, {-610, -per * static_cast<float>(h) / 2}, per), s);
}

const Shapes shapes = {
    {"floor_hole", paint_floor_hole, Shape::Overlay, 1},  // 6 : 5. colour= (of the tiles)
};
}  // namespace

}  // namespace desktop
