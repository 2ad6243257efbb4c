/*
 * Lays an item's own view over the room and puts it back afterwards. Show() moves the view into
 * the frame and fades the group in, Hide() fades it out, and hidden() returns the view to
 * "room_hub". The name in show_obj_ is the state: it is set from the start of Show() to the end of
 * the fade out, and leaving_ marks the last part of that. A place that belongs to the view is told
 * PreOpen and PreClose before the fades, Open and Close after them.
 */
#include "game/interface/int_deploy_inv.hpp"

#include "game/interface/button.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

using engine::Object;

namespace {
constexpr float show_anim_time = .5f, mouse_over_anim_time = .5f;
const std::string group_name = "obj_int_deploy_inv_root", back = "spr_int_deploy_inv_back";
}  // namespace

ItemView::ItemView(Level& level, float z) : Widget(level, "int_deploy_inv", z, Seen::InPlay, Notch::Ignored) {
    // All three ways out go through the items service and not straight to Hide().
    const auto leads_out = [this](const std::string& area, const std::string& focus, Cursor cursor) {
        make_button(engine_, {.area = area,
                              .glow = focus,
                              .press = [this] { level_.items.HideDeployInv(); },
                              .cursor = cursor,
                              .seconds = mouse_over_anim_time});
    };
    leads_out("int_deploy_inv_exit", "int_deploy_inv_exit_focus", CURSOR_DOWN);
    leads_out(back, "int_deploy_inv_exit_focus", CURSOR_DOWN);
    leads_out("spr_int_deploy_inv_close", "spr_int_deploy_inv_close_focus", CURSOR_HAND);
}

std::string ItemView::CheckPreviousLoc(const std::string& mini_game) const {
    const auto found = previous_loc_.find(mini_game);
    return found == previous_loc_.end() ? "" : found->second;
}

void ItemView::Show(const std::string& item) {
    engine::Scene& scene = scene_;
    const Object* view = scene.find("deploy_" + item);
    // An item without a view is ignored, and so is a second one while the first is still on screen
    // or fading.
    if (!view || IsOnScreen()) return;
    show_obj_ = view->name;
    Object& frame = scene[back];
    // A view of 400 by 300 gets a frame of 456 by 356. The close button then sits at (222, -172),
    // 6 inside the frame's upper right corner.
    frame.width = view->width + 56, frame.height = view->height + 56;
    scene["spr_int_deploy_inv_close"].x = view->width / 2 + 22;
    scene["spr_int_deploy_inv_close"].y = -view->height / 2 - 22;
    scene.attach(show_obj_, back);
    scene[show_obj_].x = scene[show_obj_].y = 0;
    // The view takes no presses during the fade; shown() turns them on.
    scene[show_obj_].input = false;
    scene[group_name].active = scene[group_name].visible = true;
    if (Place* place = level_.place(show_obj_)) place->PreOpen();
    fade(0, 1, &ItemView::shown);
}

void ItemView::Hide() {
    if (!IsOnScreen() || leaving_) return;
    leaving_ = true;
    if (Place* place = level_.place(show_obj_)) place->PreClose();
    fade(1, 0, &ItemView::hidden);
    // The prefix is cut off, so "deploy_inv_postcard" is passed as "postcard". This relies on item
    // names that begin with "inv_".
    level_.service<MiniGames>().MiniGameHide(show_obj_.substr(std::string_view("deploy_inv_").size()));
}

// Items are locked for the length of the fade and released just before the member given as `end`
// runs.
void ItemView::fade(float from, float to, void (ItemView::*end)()) {
    level_.items.Lock(true);
    scene_[group_name].cached = true;
    motion_.tween(group_name, engine::Alpha, {{0, engine::SlowBoth, from}, {show_anim_time, engine::SlowBoth, to}},
                  {.end = [this, end] {
                      level_.items.Lock(false);
                      scene_[group_name].cached = false;
                      (this->*end)();
                  }});
}

void ItemView::shown() {
    scene_[group_name].input = true;
    scene_[show_obj_].input = scene_[show_obj_].active = true;
    if (Place* place = level_.place(show_obj_)) place->Open();
}

void ItemView::hidden() {
    engine::Scene& scene = scene_;
    // The name is taken out first, so IsOnScreen() is already false when the place hears Close(),
    // while the local copy still serves the steps below.
    const std::string view = std::exchange(show_obj_, "");
    leaving_ = false;
    scene[group_name].active = scene[group_name].visible = scene[group_name].input = false;
    scene.attach(view, "room_hub");
    scene[view].input = scene[view].active = false;
    if (Place* place = level_.place(view)) place->Close();
}

}  // namespace game
