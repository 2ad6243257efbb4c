/*
 * Measures captions and icons and sets the widths of frames, button plates and rows to fit.
 * GetObjectDrawSizeWithScale is the common measure under the button and centring functions. The
 * width functions return the width they settled on, so a caller can hand one button's result to
 * another as its minimum.
 */
#include "game/dialogs/port/port_layout.hpp"

#include "game/interface/framed_box.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr float part_gap = 10, margin = 60, unpressed_edge = 70;

// The button and its two sprites must share one width, or the lit plate would not match the plain
// one.
void set_plate(engine::Scene& scene, const std::string& button, float width) {
    for (const std::string& part : {button, "spr_" + button, "spr_" + button + "_focus"}) scene[part].width = width;
}
}  // namespace

void SetDialogBackSize(engine::Scene& scene, const std::string& dialog_name, float width, float height, bool notcheck) {
    const engine::Point least = notcheck ? engine::Point{} : engine::Point{500, 300};
    FrameGridSet(scene, dialog_name, {std::max(width, least.x), std::max(height, least.y)}, {{32, 2}, {32, 2}});
}

engine::Point GetObjectDrawSizeWithScale(engine::Engine& engine, const std::string& name) {
    const engine::Object& object = engine.scene[name];
    // A text is measured by its words, since its own width field need not match them; other kinds
    // use their set size.
    const engine::Point size =
        object.kind == engine::Kind::Text ? engine.text_size(object) : engine::Point{object.width, object.height};
    return {size.x * object.scale_x, size.y * object.scale_y};
}

float SetButtonWidth(engine::Engine& engine, const std::string& button, float width) {
    // A caption of 200 gives 200 + 10 + 60 = 270 and a plate of 200; one of 100 gives 170, is
    // raised to 240, and its plate is 170. The returned width still includes the edge.
    width = std::max({240.f, width, GetObjectDrawSizeWithScale(engine, "txt_" + button).x + part_gap + margin});
    set_plate(engine.scene, button, width - unpressed_edge);
    return width;
}

float SetButtonWhiteWidth(engine::Engine& engine, const std::string& button, float width) {
    float content = margin;
    // Caption 150 and icon 40 make 60 + 160 + 50 = 270. Here the plate takes the full width.
    for (const std::string& part : {"txt_" + button, "spr_" + button + "_icon"})
        content += GetObjectDrawSizeWithScale(engine, part).x + part_gap;
    width = std::max({100.f, width, content});
    set_plate(engine.scene, button, width);
    return width;
}

void SetButtonColor(engine::Scene& scene, const std::string& button, ButtonColor color) {
    // The order must follow ButtonColor, whose value is the index.
    static constexpr const char* colours[] = {"8a2a20", "2f5a2c", "4a4744", "2c466e"};
    const std::string plate = std::string("shape:plate colour=") + colours[static_cast<int>(color)];
    scene["spr_" + button].picture = plate;
    scene["spr_" + button + "_focus"].picture = plate + " lit=1";
}

void SetObjectsCentered(engine::Engine& engine, const std::vector<std::string>& objects, float gap) {
    // Starting at -gap cancels the one gap too many that the loop adds. Widths 40 and 100 with gap
    // 15 total 155, so the row starts at -77.5 and the middles land at -57.5 and 27.5.
    float total = -gap;
    for (const std::string& object : objects) total += GetObjectDrawSizeWithScale(engine, object).x + gap;
    float left = -total / 2;
    for (const std::string& object : objects) {
        const float width = GetObjectDrawSizeWithScale(engine, object).x;
        engine.scene[object].x = left + width / 2;
        left += width + gap;
    }
}

}  // namespace game
