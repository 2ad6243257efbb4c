/*
 * Pops up a box with a text after a short delay, placed so that it stays clear of the pointer and
 * the screen's edges. Show only starts the delay; pop_up then fits the text, sizes the frame to
 * it, asks beside for the place and animates the box. Hide cancels a waiting tooltip as well as
 * one on screen. Names of items and places also start a second timer, which ends in HideTimed.
 */
#include "game/interface/int_popup.hpp"

#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/shared/interface.hpp"

namespace game {

using engine::Point;

namespace {
constexpr GridSkin skin{.w = {.corner = 30, .mid = 50, .border = 20}, .h = {.corner = 30, .mid = 20, .border = 20}};
constexpr Point above_bar{512, 645}, text_room{520, 200};
constexpr float delay = .35f, anim_time = .2f, stay = 2, gap = 20, cursor_width = 32, letters = 25;
constexpr const char *box = "obj_int_popup_impl", *words = "txt_int_popup", *delay_timer = "tmr_int_popup_show",
                     *stay_timer = "tmr_port_show_popup";
}  // namespace

Tooltip::Tooltip(Level& level, float z) : Widget(level, "int_popup", z, Seen::InPlay, Notch::Ignored) {
    root().input = false;
    for (const char* timer : {delay_timer, stay_timer}) scene_.attach(timer, Interface::top);
}

void Tooltip::Show(const std::string& text_id, const Params& params) {
    // The id and the parameters are captured by value, since the caller's strings may be gone when
    // the timer fires .35 s later.
    motion_.timer(delay_timer, delay, [=, this] { pop_up(text_id, params); });
}

void Tooltip::pop_up(const std::string& text_id, const Params& params) {
    ishide_ = false;
    engine::Object& text = scene_[words];
    text.text = text_id;
    text.params = params;
    const bool is_name = text_id.find("inv_") != text_id.npos || text_id.find("pop_") != text_id.npos;
    // If a stay is already running it is not started anew, so the time set by ShowPopUpHO holds.
    if (is_name && !active_popup_) ShowPopUp();
    const Point from = is_name ? above_bar : engine_.pointer.at();
    const Point size = GetParamsForGrid(skin, fit_text(engine_, text, text_room, letters));
    FrameGridSet(scene_, name, size, skin);
    scene_[box].visible = scene_[box].active = true;
    motion_.tween(box, engine::Alpha, {{0, 0, 0}, {anim_time, engine::SlowStart, 1}});
    // The box grows out of the pointer, or out of the point above the bar, and moves to its place
    // meanwhile.
    motion_.tween(box, engine::Position, {{0, 0, from}, {anim_time, engine::SlowStart, beside(from, size)}});
    motion_.tween(box, engine::Scale, {{0, 0, 0, 0}, {anim_time, engine::SlowStart, 1, 1}});
}

// Gives the centre of the box. With edges at 0 and 1024 and a box of 200 by 80, a pointer at
// (1000, 500) gives (904, 440), pushed in from the right. At (100, 30) there is no room above, so
// the box goes below and to the right, at (252, 90).
Point Tooltip::beside(Point cursor, Point size) const {
    const float left = -edge_offset(engine_), right = 1024 - left, half = size.x / 2;
    if (cursor.y < size.y)  // no room above it
        return {cursor.x < left + size.x ? cursor.x + half + gap + cursor_width : cursor.x - half - gap,
                cursor.y + size.y / 2 + gap};
    const float x = cursor.x > right - half  ? right - half - gap
                    : cursor.x < left + half ? left + half + gap
                                             : cursor.x;
    return {x, cursor.y - size.y / 2 - gap};
}

void Tooltip::Hide() {
    // This comes before the test of ishide_, because a tooltip still in its delay counts as hidden
    // and would pop up later.
    motion_.stop(delay_timer);
    if (ishide_) return;
    ishide_ = true;
    motion_.tween(box, engine::Scale, {{0, 0, 1, 1}, {anim_time, engine::SlowEnd, 0, 0}});
    motion_.tween(box, engine::Alpha, {{0, 0, 1}, {anim_time, engine::SlowEnd, 0}},
                  {.end = [this] { scene_[box].visible = scene_[box].active = false; }});
}

std::string Tooltip::shown() const { return ishide_ ? "" : scene_[words].text; }

void Tooltip::ShowPopUp() {
    active_popup_ = true;
    motion_.timer(stay_timer, stay, [this] { HideTimed(); });
}

// The 2 s run from this call and include the delay, so the box is up for about 1.65 s before it
// starts to go.
void Tooltip::ShowPopUpHO(const std::string& text_id) {
    Show(text_id);
    ShowPopUp();
}

void Tooltip::HideTimed() {
    if (!active_popup_) return;
    active_popup_ = false;
    motion_.stop(stay_timer);
    Hide();
}

}  // namespace game
