/*
 * Pops up a won item in a panel, scaled to a common size, and waits for a press on any of three
 * areas. Show fills the slot, remembers the scene name and an optional one-time callback, and
 * starts the opening tweens. A press then runs that callback, or else MouseDown, which closes the
 * panel and sends Event_DialogHo_Hide with the remembered name. Hide leaves the item in the slot,
 * so HoDeleteWin clears leftovers before the next item goes in.
 */
#include "game/interface/int_dialog_ho.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr float SHOW_ANIM_TIME = .6f, item_size = 150;
constexpr const char *whole = "obj_int_dialog_ho_impl_root", *body = "obj_int_dialog_ho_root",
                     *skin = "int_dialog_ho_impl", *slot = "obj_int_dialog_ho";
}  // namespace

CompletionDialog::CompletionDialog(Level& level, float z)
    : Widget(level, "int_dialog_ho", z, Seen::InPlay, Notch::Ignored) {
    const auto press = [this] {
        // The callback is moved out before it runs, so it may call Show and store a new one
        // without losing it. The following press falls through to MouseDown.
        if (const auto own = std::exchange(press_, {})) own();
        else MouseDown();
    };
    make_button(engine_,
                {.area = "obj_int_dialog_ho_button", .glow = "spr_int_dialog_ho_button_focus", .press = press});
    make_button(engine_, {.area = "obj_int_dialog_ho_focus", .press = press, .cursor = CURSOR_GET});
    make_button(engine_, {.area = "obj_int_dialog_ho_exit", .press = press, .cursor = CURSOR_DOWN});
}

void CompletionDialog::Show(const std::string& item, const std::string& scene, std::function<void()> press) {
    HoDeleteWin();
    scene_.attach(item, slot);
    engine::Object& won = scene_[item];
    won.active = won.visible = true;
    won.input = false;
    won.x = won.y = 0;
    won.alpha = 1;
    // The longer side becomes 150, so 300 by 200 turns into 150 by 100. An item without size is
    // left alone, which avoids a division by zero.
    if (const float size = std::max(won.width, won.height); size > 0)
        won.width *= item_size / size, won.height *= item_size / size;
    // The prize is painted as the item that it becomes, and has that item's name.
    engine::Object& words = scene_["txt_int_dialog_ho_item"];
    words.text = "pop_" + won.picture;
    fit_text(engine_, words, {360, 40}, 32);
    scene_[whole].active = scene_[whole].visible = scene_[whole].input = true;
    ho_name_ = scene;
    press_ = std::move(press);
    shown_ = true;
    level_.audio.PlayAudio(Audio::Sfx, "aud_win_ho");
    motion_.tween(skin, engine::Alpha, {{0, 0, 0}, {SHOW_ANIM_TIME / 2, 0, 0}, {SHOW_ANIM_TIME, engine::SlowEnd, 1}});
    motion_.tween(body, engine::Scale, {{0, 0, 0, 0}, {SHOW_ANIM_TIME, engine::SlowEnd, 1, 1}},
                  {.end = [this] { level_.items.Lock(false); }});
}

void CompletionDialog::Hide() {
    shown_ = false;
    scene_[whole].input = false;
    motion_.tween(skin, engine::Alpha, {{0, 0, 1}, {SHOW_ANIM_TIME / 2, engine::SlowStart, 0}});
    motion_.tween(body, engine::Scale, {{0, 0, 1, 1}, {SHOW_ANIM_TIME, engine::SlowStart, 0, 0}},
                  {.end = [this] { scene_[whole].active = scene_[whole].visible = false; }});
}

void CompletionDialog::MouseDown() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_get_inv_sfx");
    Hide();
    // Hide has only started the shrinking, so this is sent while the panel is still on screen,
    // though shown() is already false.
    engine_.messages.send(Event_DialogHo_Hide{std::exchange(ho_name_, {})});
}

void CompletionDialog::HoDeleteWin() {
    // A copy, because detaching changes the slot's own list of children.
    const std::vector<engine::Object*> left = scene_[slot].children;
    for (engine::Object* item : left) scene_.detach(*item);
}

}  // namespace game
