#include "game/shared/interface.hpp"

#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
// clang-format off
constexpr std::string_view unfitted[] = {
    "int_dialog_video", "int_window", "int_strategy_guide", "int_pause", "int_effects", "int_map", "int_dialog",
    "int_dialog_ho", "int_dialog_character", "int_blackbartext", "int_dialog_story", "int_frame_subroom",
    "int_deploy_inv", "int_tutorial", "int_popup", "int_button_lock", "int_button_task", "int_dialog_secret",
    "int_diary", "int_dialog_task", "int_slider", "int_power", "int_timer_secret", "int_morph_secret",
    "int_dialog_hint", "int_taskpanel_secret", "int_button_mini_ho", "int_achievements", "int_lock", "int_trouble",
};
// clang-format on
constexpr std::string_view only_scaled[] = {"int_button_skip", "int_button_hint", "int_button_map"};
}  // namespace

Interface::Interface(Level& level) : level_(level) {
    engine::Scene& scene = level.scene;
    scene.set_z(scene.create(engine::Kind::Object, originhub, &scene.root()), 100);
    scene.set_z(scene.create(engine::Kind::Object, top, originhub), 665);
}

void Interface::WidgetSetVisible(std::string_view widget, bool visible, bool fade) {
    engine::Object* root = level_.scene.find(widget);
    if (!root) return;
    const float to = visible ? 1.f : 0.f;
    if (!fade || (root->parent && root->parent->alpha == 0)) {  // nobody would see it
        level_.engine.motion.stop_tweens(widget, engine::Alpha);
        root->visible = visible;
        root->alpha = to;
        return;
    }
    root->visible = true;
    level_.engine.motion.tween(widget, engine::Alpha, {{0, 0, root->alpha}, {.6f, 0, to}},
                               {.end = [this, name = root->name, visible] { level_.scene[name].visible = visible; }});
}

void Interface::WidgetSetInput(std::string_view widget, bool input) {
    if (engine::Object* root = level_.scene.find(widget)) root->input = input;
}

void Interface::InterfaceSetInput(bool input) {
    engine::Scene& scene = level_.scene;
    engine::Object& hub = scene[originhub];
    hub.input = input;
    engine::Object* pause = scene.find("int_pause");
    if (!pause) return;
    scene.attach(*pause, input ? hub : *hub.parent);
    pause->scale_x = input ? 1 : hub.scale_x;
    pause->scale_y = input ? 1 : hub.scale_y;
}

void Interface::erase_root(const std::string& widget) { level_.scene.erase(widget); }

// One phone has a notch and a bar of its own at the foot: the widgets along the edges make room for them.
void Interface::fit_to_device(const std::string& widget) {
    if (!level_.app.platform.has_notch() || std::ranges::count(unfitted, widget)) return;
    engine::Object& root = level_.scene[widget];
    root.scale_y = .96f;
    if (std::ranges::count(only_scaled, widget)) return;
    root.crop = {0, 0, 1024, 768};
    root.cropped = true;
}

}  // namespace game
