/*
 * Keeps a list of open windows, the last of which is on top and alone takes presses once its
 * animation has ended. Show() hangs a window into the hub and darkens the one beneath, or brings
 * up the veil if it is the first; Hide() reverses this and detaches the window when it has shrunk
 * away. Keyboard entry is set aside and given back along with the windows. The back key goes
 * through GetIntShown(), which turns to the other overlays when no window is open.
 */
#include "game/interface/int_window.hpp"

#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using namespace engine;

namespace {
constexpr float SHOW_ANIM_TIME = .3f, BLACKBACK_ALPHA = .6f, SHADE_RGB = .5f;
const std::string hub = "int_window_hub", veil = "spr_int_window_blackback", no_entry = "ted_int_window";
}  // namespace

WindowStack::WindowStack(Level& level, float z) : Widget(level, "int_window", z, Seen::Always, Notch::Ignored) {
    scene_.detach(scene_[veil]);
}

bool WindowStack::has(const std::string& window) const { return std::ranges::count(list_, window) > 0; }

void WindowStack::Show(const Request& request) {
    const std::string& window = request.window_name;
    if (!has(window)) {
        Object& object = scene_[window];
        object.input = false;
        // The window may have been closed while it was shaded, so its colour and any tween of it
        // are reset.
        object.red = object.green = object.blue = 1;
        motion_.stop_tweens(window, Colour);
        scene_.attach(window, hub);
        // The new window is not in the list yet, so top() is still the one it will cover.
        if (shown()) {
            shade(top(), true);
            take_keys(window);
        } else {
            Object& dark = scene_[veil];
            dark.active = dark.visible = dark.input = true;
            scene_.attach(veil, hub);
            // From where it stands, so that it does not blink when one box follows another.
            motion_.tween(veil, Alpha, {{0, 0, dark.alpha}, {SHOW_ANIM_TIME, 0, BLACKBACK_ALPHA}});
        }
        list_.push_back(window);
        // The veil guards the play now. A sequence that locks and is then paused must not lock the window too.
        level_.interface.WidgetSetInput("int_lock", false);
        position_[window] = request.window_pos_beg;
        close_[window] = request.close;
        // Another window may have come over this one or it may have been closed before it arrives,
        // hence the question at the end who is on top.
        motion_.tween(window, Position, {{0, 0, request.window_pos_beg}, {SHOW_ANIM_TIME, 0, request.window_pos_end}},
                      {.end = [this, window] { scene_[window].input = window == top(); }});
        motion_.tween(window, Scale, {{0, 0, 0, 0}, {SHOW_ANIM_TIME, 0, 1, 1}});
        // It stays unseen for the first half, while it is still small, and fades in during the
        // second. Hide() mirrors this.
        motion_.tween(window, Alpha, {{0, SlowEnd, 0}, {SHOW_ANIM_TIME / 2, SlowEnd, 0}, {SHOW_ANIM_TIME, SlowEnd, 1}});
    }
    if (request.func) request.func();
}

void WindowStack::Hide(const std::string& name) {
    const std::string window = name;  // it may be an entry of the list
    // Has to be asked before the entry is erased. A window closed from the middle of the list
    // changes neither the keys nor the shade of the others.
    const bool was_top = window == top();
    if (!std::erase(list_, window)) return;
    if (was_top) give_keys_back(window);
    Object& object = scene_[window];
    object.input = false;
    if (!shown()) {
        level_.interface.WidgetSetInput("int_lock", true);
        motion_.tween(veil, Alpha, {{0, 0, scene_[veil].alpha}, {SHOW_ANIM_TIME, 0, 0}}, {.end = [this] {
                          Object& dark = scene_[veil];
                          dark.active = dark.visible = dark.input = false;
                          scene_.detach(dark);
                      }});
    } else if (was_top) {
        shade(top(), false);
    }
    // It shrinks from wherever it stands back to the point where it began, and hangs in the hub
    // until it gets there.
    motion_.tween(window, Position, {{0, 0, object.x, object.y}, {SHOW_ANIM_TIME, 0, position_[window]}},
                  {.end = [this, window] { scene_.detach(scene_[window]); }});
    motion_.tween(window, Scale, {{0, 0, 1, 1}, {SHOW_ANIM_TIME, 0, 0, 0}});
    motion_.tween(window, Alpha,
                  {{0, SlowStart, 1}, {SHOW_ANIM_TIME / 2, SlowStart, 0}, {SHOW_ANIM_TIME, SlowStart, 0}});
}

void WindowStack::shade(const std::string& window, bool dark) {
    // The three colour channels are kept equal, so red stands for them all.
    const float from = scene_[window].red, to = dark ? SHADE_RGB : 1;
    scene_[window].input = false;
    motion_.tween(window, Colour, {{0, 0, from, from, from}, {SHOW_ANIM_TIME, 0, to, to, to}},
                  {.end = [this, window] { scene_[window].input = window == top(); }});
}

// What is typed must not go into a field beneath. Enter is as good as the answer.
void WindowStack::take_keys(const std::string& window) {
    if (engine_.focus.empty()) return;
    // Entries nest because no_entry is itself a focus: if window A covers a field and B covers A,
    // B stores no_entry and A stores the field. Closing B and then A brings the field back.
    typing_below_[window] = {std::exchange(engine_.focus, no_entry), std::exchange(engine_.entry_length, 0),
                             std::exchange(engine_.entry_selected, false), std::exchange(engine_.typed, {}),
                             std::exchange(engine_.entered, [this] { GetIntShown(); })};
}

void WindowStack::give_keys_back(const std::string& window) {
    // The node is empty if nothing was being typed when the window came; the focus then stays as
    // it is.
    const auto below = typing_below_.extract(window);
    if (!below) return;
    Typing& typing = below.mapped();
    engine_.focus = std::move(typing.focus);
    engine_.entry_length = typing.entry_length;
    engine_.entry_selected = typing.entry_selected;
    engine_.typed = std::move(typing.typed);
    engine_.entered = std::move(typing.entered);
}

bool WindowStack::GetIntShown() {
    if (!shown()) return close_overlay();
    const std::string window = top();
    // A close function replaces Hide(), so it has to hide the window itself if that is wanted. It
    // is copied because it may show the window anew, which overwrites the stored one.
    if (const std::function<void()> close = close_[window]) close();
    else Hide(window);
    // The pause of the level is lifted only when the last window has gone.
    if (!shown()) motion_.pause_level(false);
    return true;
}

// One press closes one thing: the first that is open in this order. A tutorial page comes last,
// and is answered rather than hidden.
bool WindowStack::close_overlay() {
    const Interface& hud = level_.interface;
    if (auto* view = hud.find<ItemView>(); view && view->IsOnScreen()) return view->Hide(), true;
    if (auto* guide = hud.find<StrategyGuide>(); guide && guide->isActive()) return guide->Hide(), true;
    if (auto* map = hud.find<Map>(); map && map->is_in_map()) return map->Close(), true;
    if (auto* travel = hud.find<HintDialog>(); travel && travel->shown()) return travel->Hide(), true;
    auto* page = hud.find<TutorialBox>();
    return page && page->GetTutorialActive();
}

}  // namespace game
