#include "desktop/paint/shapes.hpp"

#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
struct Shape {
    Painter (*painter)(const Sheet&);
    int fineness;  // points per pixel, across and down
    bool opaque;
    bool stands_out = false;  // a thing that casts a shadow, where it does not fill a place
};
const std::map<std::string, Shape, std::less<>> shapes = {
    {"room", {paint_room, 2, true}},
    {"corridor", {paint_corridor, 2, true}},
    {"wall", {paint_wall, 2, true}},
    {"boards", {paint_boards, 2, true, true}},
    {"shelf", {paint_shelf, 2, true, true}},
    {"wardrobe", {paint_wardrobe, 2, true, true}},
    {"door", {paint_door, 2, true, true}},
    {"drawer", {paint_drawer, 2, true, true}},
    {"window", {paint_window, 2, true, true}},
    {"tiles", {paint_tiles, 2, true}},
    {"fusebox", {paint_fusebox, 2, true, true}},
    {"stone", {paint_stone, 2, true}},
    {"cloth", {paint_cloth, 2, true}},
    {"outside", {paint_outside, 2, true}},
    {"cave", {paint_cave, 2, true}},
    {"corkscrew", {paint_corkscrew, 3, false, true}},
    {"cork", {paint_cork, 3, false, true}},
    {"fuse", {paint_fuse, 3, false, true}},
    {"bottle", {paint_bottle, 3, false, true}},
    {"oilcan", {paint_oilcan, 3, false, true}},
    {"branch", {paint_branch, 3, false, true}},
    {"bar", {paint_bar, 2, false}},
    {"slot", {paint_slot, 3, false, true}},
    {"arrow", {paint_arrow, 3, false}},
    {"button", {paint_button, 3, false, true}},
    {"close", {paint_close, 3, false}},
    {"caption", {paint_caption, 1, false}},
    {"frame", {paint_frame, 2, false}},
    {"panel", {paint_panel, 2, false}},
    {"paper", {paint_paper, 2, false, true}},
    {"tag", {paint_tag, 3, false, true}},
    {"marker", {paint_marker, 3, false}},
    {"plus", {paint_plus, 3, false}},
    {"keyhole", {paint_keyhole, 3, false, true}},
    {"glow", {paint_glow, 1, false}},
    {"vignette", {paint_vignette, 1, false}},
    {"spark", {paint_spark, 2, false}},
    {"puff", {paint_puff, 1, false}},
    {"pointer", {paint_pointer, 3, false}},
    {"stage", {paint_stage, 2, true}},
};
}  // namespace

bool casts_shadow(std::string_view description) {
    const auto found = shapes.find(Words(description).name);
    return found != shapes.end() && found->second.stands_out;
}

Pixels paint(std::string_view description, int width, int height, float scale) {
    const Words words(description);
    if (words.name == "fill") {
        Pixels one(1, 1);
        Colour c = words.colour("colour", {0, 0, 0, 1});
        c.a = words.number("alpha", 1);
        one.data[0] = packed(c);
        one.opaque = c.a >= 1;
        return one;
    }
    const auto found = shapes.find(words.name);
    if (found == shapes.end()) return {};
    const Shape& shape = found->second;
    const Sheet sheet{words, static_cast<float>(width) / scale, static_cast<float>(height) / scale};
    const Painter painter = shape.painter(sheet);
    const auto at = [&](int x, int y, float in_x, float in_y) {
        return painter({(static_cast<float>(x) + in_x) / scale - sheet.w / 2,
                        (static_cast<float>(y) + in_y) / scale - sheet.h / 2});
    };
    constexpr int band = 16;
    const auto each_row = [&](const std::function<void(int)>& row) {
        share((height + band - 1) / band, [&](int part) {
            for (int y = part * band; y < std::min(height, (part + 1) * band); ++y) row(y);
        });
    };
    Pixels rough(width, height);
    rough.opaque = shape.opaque;
    each_row([&](int y) {
        for (int x = 0; x < width; ++x) rough.row(y)[x] = packed(at(x, y, 0.5f, 0.5f));
    });
    if (shape.fineness == 1) return rough;
    // Only where neighbours differ is there an edge that needs a closer look.
    const auto differ = [](std::uint32_t a, std::uint32_t b) {
        int most = 0;
        for (int c = 0; c < 32; c += 8)
            most = std::max(most, std::abs(static_cast<int>(a >> c & 255) - static_cast<int>(b >> c & 255)));
        return most > 14;
    };
    Pixels out = rough;
    const float step = 1 / static_cast<float>(shape.fineness),
                count = static_cast<float>(shape.fineness * shape.fineness);
    each_row([&](int y) {
        const std::uint32_t *here = rough.row(y), *above = rough.row(std::max(0, y - 1)),
                            *below = rough.row(std::min(height - 1, y + 1));
        for (int x = 0; x < width; ++x) {
            const std::uint32_t p = here[x];
            if (!differ(p, above[x]) && !differ(p, below[x]) && !differ(p, here[std::max(0, x - 1)]) &&
                !differ(p, here[std::min(width - 1, x + 1)]))
                continue;
            Colour sum{0, 0, 0, 0};
            for (int i = 0; i < shape.fineness; ++i)
                for (int k = 0; k < shape.fineness; ++k) {
                    const Colour c =
                        at(x, y, (static_cast<float>(k) + 0.5f) * step, (static_cast<float>(i) + 0.5f) * step);
                    sum = {sum.r + c.r * c.a, sum.g + c.g * c.a, sum.b + c.b * c.a, sum.a + c.a};
                }
            out.row(y)[x] = sum.a > 0 ? packed({sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / count}) : 0;
        }
    });
    return out;
}

}  // namespace desktop
