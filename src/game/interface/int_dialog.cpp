/*
 * Shows one text in a frame sized to fit it. Show() measures the text, lays the frame around it
 * and fades the box in; a press on either catcher calls Hide(). The root's input flag also tells
 * whether the dialog counts as shown.
 */
#include "game/interface/int_dialog.hpp"

#include "game/interface/framed_box.hpp"

namespace game {

namespace {
constexpr GridSkin skin{.w = {.corner = 210, .mid = 2, .border = 100, .min = 334, .max = 334},
                        .h = {.corner = 125, .mid = 2, .border = 70, .min = 260, .max = 260}};
constexpr engine::Point text_room{350, 200};
constexpr float letters = 27, fade_time = .3f;
const std::string focus = "obj_dialog_transpanent_focus", dimming = "spr_int_dialog_dimming";
}  // namespace

MessageDialog::MessageDialog(Level& level, float z) : Widget(level, "int_dialog", z, Seen::Always, Notch::Ignored) {
    root().visible = root().active = root().input = false;
    for (const std::string& catcher : {std::string("obj_dialog_transpanent"), focus})
        scene_[catcher][engine::Pointing::Press] = [this] { Hide(); };
}

void MessageDialog::catch_focus() { scene_[focus].input = true; }

void MessageDialog::Show(const std::string& text_id, engine::Point at) {
    engine::Object& text = scene_["txt_int_dialog"];
    text.text = text_id;
    // The frame follows the measured text, so the text has to be set before this.
    const engine::Point size = GetParamsForGrid(skin, fit_text(engine_, text, text_room, letters));
    FrameGridSet(scene_, name, size, skin);
    // The catcher's input flag doubles as the request for dimming: catch_focus() sets it and
    // Hide() clears it, so it lasts for one showing.
    scene_[dimming].visible = scene_[focus].input;
    engine::Object& box = root();
    box.visible = box.active = box.input = true;
    // The area for presses is set anew each time, because the frame's size changes with the text.
    box.input_rect = centred(size);
    box.x = at.x, box.y = at.y;
    motion_.tween(name, engine::Alpha, {{0, 0, 0}, {fade_time, engine::SlowEnd, 1}});
}

void MessageDialog::Hide() {
    // Input goes off before the fade, so shown() is false at once though the box is still visible.
    root().input = scene_[focus].input = false;
    motion_.tween(name, engine::Alpha, {{0, 0, root().alpha}, {fade_time, engine::SlowEnd, 0}},
                  {.end = [this] { root().visible = root().active = false; }});
}

}  // namespace game
