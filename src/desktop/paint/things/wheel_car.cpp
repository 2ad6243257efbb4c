// A car of the great wheel, from near. Who sits in it lies behind it and shows between its roof and its side.
#include "desktop/paint/drawing.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace drawing;

Painter paint_wheel_car(const Sheet& s) {
    const Colour red = s.words.colour("colour", hex(0x98323c)), cream = hex(0xe4d4b0), brass = hex(0xc89a44);
    Drawing d;
    // The posts come first. Their tops at 150 and feet at 370 are then covered by the roof and by
    // the side, so they need no finished ends.
    for (const float side : {-1.f, 1.f}) {
        d.form(flipped({{208, 150}, {222, 150}, {222, 370}, {208, 370}}, side), brass);
        d.brush(flipped({{211, 150}, {211, 370}}, side), 2, hex(0xfff0c0, .8f), 2);
    }
    d.form(both_halves({{0, 10},
                        {30, 16},
                        {90, 60},
                        {270, 140},
                        {284, 168},
                        {240, 186},
                        {200, 168},
                        {150, 190},
                        {100, 170},
                        {50, 192},
                        {0, 172}}),
           red);
    // One set of factors fans out all five stripes: the one for 200 runs from 24 at the peak to
    // 212 at the eaves, and the one for 0 stays upright.
    for (const float x : {-200.f, -100.f, 0.f, 100.f, 200.f})
        d.brush({{x * .12f, 10}, {x * .7f, 90}, {x * 1.06f, 200}}, 17, cream, 1);
    // The shade lies on the right here and on the side below, while the bright stroke at 519 is on
    // the left. Both have to agree on where the light comes from.
    d.wash(oval({230, 170}, 190, 90), hex(0x180c18, .5f), 70);
    d.form(oval({0, 14}, 15, 15), brass);
    d.form(both_halves({{0, 356}, {236, 356}, {250, 372}, {244, 470}, {204, 550}, {140, 590}, {0, 596}}), red);
    for (const float x : {-180.f, -90.f, 0.f, 90.f, 180.f})
        d.brush({{x * 1.05f, 350}, {x, 480}, {x * .6f, 610}}, 15, cream, 1);
    d.wash(oval({250, 560}, 260, 130), hex(0x180c18, .6f), 90);
    d.brush({{-220, 400}, {-200, 500}, {-140, 560}}, 12, hex(0xfff0d8, .35f), 20);
    // The rail follows the side and its stripes, and hides the upper edge where they begin.
    d.form(both_halves({{0, 346}, {250, 346}, {262, 356}, {250, 372}, {0, 374}}), brass);
    d.brush({{-240, 352}, {0, 350}, {240, 352}}, 3, hex(0xfff4d0, .8f), 3);
    const int w = static_cast<int>(std::lround(s.w * s.scale)), h = static_cast<int>(std::lround(s.h * s.scale));
    // Drawing units for each pixel, chosen so that the shorter side spans 600. At 300 by 300
    // pixels it is 2 and the left edge lies at -300, which puts x = 0 in the middle, as the
    // mirrored halves need; y starts at 0 at the top.
    const float per = 600 / static_cast<float>(std::min(w, h));
    return shown(d.paint(w, h, {-per * static_cast<float>(w) / 2, 0}, per), s);
}

const Shapes shapes = {
    {"wheel_car", paint_wheel_car, Shape::Overlay, 1},  // 1 : 1. colour=
};
}  // namespace

}  // namespace desktop
