/*
 * Sizes frames to their content and fits texts to the room they have. GetParamsForGrid turns a
 * content size into a box size, and FrameGridSet lays out the grid and its anchors for a box and
 * returns the size really used, which can be larger than the one asked for. Positions count from
 * the centre of the frame.
 */
#include "game/interface/framed_box.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
constexpr float smallest_letters = 6;

struct Anchor {
    const char* suffix;
    float x, y;  // in halves of the frame
};
constexpr Anchor anchors[] = {{"_mid", 0, 0},      {"_top", 0, -1},     {"_bot", 0, 1},
                              {"_lft", -1, 0},     {"_rgt", 1, 0},      {"_lft_top", -1, -1},
                              {"_rgt_top", 1, -1}, {"_lft_bot", -1, 1}, {"_rgt_bot", 1, 1}};

// A fixed length wins over everything, and the upper limit over the lower. Content 200 with border
// 40, min 120 and max 220 comes to 240 and is cut to 220.
float side_for(const GridSide& side, float content) {
    if (side.fixed > 0) return side.fixed;
    const float length = std::max(content + side.border, side.min);
    return side.max > 0 ? std::min(length, side.max) : length;
}
}  // namespace

engine::Point GetParamsForGrid(const GridSkin& skin, engine::Point content) {
    return {side_for(skin.w, content.x), side_for(skin.h, content.y)};
}

engine::Point FrameGridSet(engine::Scene& scene, const std::string& name, engine::Point size, const GridSkin& skin) {
    // Below this size the inner lines of the grid would cross: corners of 30 and a middle of 10
    // need at least 70.
    size = {std::max(size.x, 2 * skin.w.corner + skin.w.mid), std::max(size.y, 2 * skin.h.corner + skin.h.mid)};
    const float right = std::floor(size.x / 2), bottom = std::floor(size.y / 2);
    engine::Object& grid = scene["grd_" + name];
    grid.width = size.x, grid.height = size.y;
    grid.input_rect = centred(size);
    grid.points.clear();
    // Sixteen points, row by row from the top and from left to right. For a width of 101 and
    // corners of 20, the x values are -50, -30, 30 and 50.
    for (float y : {-bottom, skin.h.corner - bottom, bottom - skin.h.corner, bottom})
        for (float x : {-right, skin.w.corner - right, right - skin.w.corner, right}) grid.points.push_back({x, y});
    for (const Anchor& anchor : anchors)
        if (engine::Object* point = scene.find("pnt_" + name + anchor.suffix))
            point->x = anchor.x * size.x / 2, point->y = anchor.y * size.y / 2;
    return size;
}

engine::Point fit_text(engine::Engine& engine, engine::Object& text, engine::Point room, float letters) {
    text.text_width = room.x;
    // The wrapping width is set before this, since the height depends on it. The loop stops at the
    // smallest letters even if the text is still too high, so the size returned may exceed the
    // room.
    for (text.text_size = letters;; --text.text_size) {
        const engine::Point size = engine.text_size(text);
        if (size.y <= room.y || text.text_size <= smallest_letters) return size;
    }
}

void fit_label(engine::Engine& engine, const std::string& button, const std::string& label) {
    engine::Object& words = engine.scene[label];
    const engine::Point size = engine.text_size(words);
    words.x = -size.x / 2;
    if (engine::Object* focus = engine.scene.find(label + "_focus")) focus->x = words.x;
    const float w = size.x + 10, h = size.y + 10;
    // Reaches 10 beyond the words on both sides and 5 above and below: words of 100 by 20 give a
    // rectangle from -110 to 10 and from -15 to 15.
    engine.scene[button].input_rect = engine::Rect{-w, -h / 2, w + 10, h};
}

}  // namespace game
