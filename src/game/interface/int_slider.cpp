/*
 * Pans rooms that are larger than the screen, by arrows at its edges. Rows, found by room and
 * chapter, say which ways a room may go and how far. InitSlider raises the arrows of a room on
 * entry; hovering over one calls ClickObj, which moves the room's centre object, and settle then
 * decides which arrows are offered. The array up_ holds the arrows on offer, and it changes before
 * their films end. Names of room objects come from current_room_, while rows are looked up by the
 * room on screen, so InitSlider or CloseSlider must set current_room_ first.
 */
#include "game/interface/int_slider.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/levels/common/hint_pointers.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
using Side = RoomSlider::Side;
using enum RoomSlider::Side;

// A Side serves as an index into side_names, and into the array in arrow_toward, so these lists
// have to keep the order of the enum.
constexpr Side sides[] = {Left, Right, Up, Down};
constexpr const char* side_names[] = {"left", "right", "up", "down"};
constexpr float pan_time = 1, move_time = .3f, rest_y = 384, lowered_y = 430, area_x = 459;
constexpr float narrow_allowance = 171;  // what a screen of 1024 cuts off on either side

bool horizontal(Side side) { return side == Left || side == Right; }
engine::Property axis(Side side) { return horizontal(side) ? engine::X : engine::Y; }
float along(const engine::Object& object, Side side) { return horizontal(side) ? object.x : object.y; }
// The room moves against the way that the eye goes.
float direction(Side side) { return side == Left || side == Up ? 1 : -1; }

std::string area(Side side) { return std::string("obj_int_slider_clk_") + side_names[side]; }
std::string arrow(Side side, const std::string& prefix = "spr") { return prefix + "_focus_arrow_" + side_names[side]; }
std::string video(Side side, bool on) { return arrow(side, "vid") + (on ? "_on" : "_off"); }
}  // namespace

RoomSlider::RoomSlider(Level& level, float z) : Widget(level, "int_slider", z, Seen::InPlay, Notch::Ignored) {
    on<engine::ScreenModeChanged>([this](const auto&) { WideScreenUpdate(); });
    for (const Side side : sides) {
        // Resting the pointer on an arrow is enough to pan; no press is needed.
        const auto hover = [this, side](bool over) {
            if (!over) return;
            scene_[arrow(side) + "_sidefocus"].alpha = 1;
            ClickObj(side);
        };
        for (const std::string& part : {area(side), arrow(side)})
            make_button(engine_, {.area = part, .glow = arrow(side, "fx"), .hover = hover});
        // A gentle nudge of 4 units and back every 2 s. It is relative, so it adds to wherever the
        // part stands.
        for (const std::string& part : {arrow(side), video(side, true), video(side, false)})
            motion_.tween(part, axis(side), {{0, 0, 0}, {1, 0, 4}, {2, 0, 0}}, {.relative = true, .loop = true});
    }
}

// Null means that the room does not pan in the current chapter; the same room may have a row in
// another one.
RoomSlider::Row* RoomSlider::row_of(const std::string& room) {
    const auto row = std::ranges::find_if(
        rows_, [&](const Row& r) { return r.room == room && r.chapter == level_.progress.common().chapter; });
    return row == rows_.end() ? nullptr : &*row;
}

RoomSlider::Row* RoomSlider::row_on_screen() { return row_of(level_.room.GetCurrent()); }

std::string RoomSlider::own(const std::string& prefix, const std::string& thing) const {
    return prefix + "_" + std::string(GetObjectName(current_room_)) + "_" + thing;
}

bool RoomSlider::any_up() const { return std::ranges::count(up_, true) > 0; }

// With hor = 100 on a screen 1024 wide, a sideways pan goes 100 + 171 = 271, since the narrow
// screen hides more of the room. Up and down it stays 100.
float RoomSlider::reach(const Row* row, Side side) const {
    return (row ? row->hor : 0) + (horizontal(side) && engine_.width <= 1024 ? narrow_allowance : 0);
}

// Only the table changes; the arrows follow at the next Show or settle.
void RoomSlider::allow(const std::string& room, const std::vector<Side>& ways, bool may) {
    if (Row* row = row_of(room))
        for (const Side side : ways) row->may[side] = may;
}

void RoomSlider::InitSlider(const std::string& room) {
    current_room_ = room;
    // The arrows of the room just left go down first, and this happens even if the new room has
    // none.
    Hide();
    if (!row_on_screen()) return;
    scene_["obj_int_slider"].input = true;
    Show();
    settle(Left, false);
    settle(Up, false);
    WideScreenUpdate();
}

void RoomSlider::CloseSlider(const std::string& room) {
    current_room_ = room;
    if (!row_of(room)) return;
    for (const std::string& part : {own("obj", "center"), own("rm", "providence")}) scene_[part].x = scene_[part].y = 0;
    WideScreenUpdate();
}

void RoomSlider::Show() {
    const Row* row = row_on_screen();
    const auto missing = [&](Side side) { return row && row->may[side] && !up_[side]; };
    if (std::ranges::any_of(sides, missing)) level_.audio.PlayAudio(Audio::Sfx, "common/audio/aud_display_show_arrow");
    bool rising = false;
    // A side is raised only if the room is not already panned that way. With the centre at 0 this
    // holds for all sides; at x = 271, panned left, 271 * 1 > 0 rules out the left arrow.
    for (const Side side : sides)
        if (missing(side) && along(scene_[own("obj", "center")], side) * direction(side) <= 0) {
            raise(side);
            rising = true;
        }
    if (!rising) scene_["obj_int_slider_root"].input = true;  // else an arrow does it, once it is up
}

void RoomSlider::Hide() {
    if (!any_up()) return;
    level_.audio.PlayAudio(Audio::Sfx, "common/audio/aud_display_hide_arrow");
    // In a room without a row all four sides are lowered, whatever up_ says, as long as one was
    // up.
    for (const Side side : sides)
        if (up_[side] || !row_on_screen()) lower(side);
}

void RoomSlider::raise(Side side) {
    up_[side] = true;
    scene_[video(side, false)].alpha = 0;
    motion_.stop(video(side, false));
    engine::Object& film = scene_[video(side, true)];
    film.alpha = 1;
    motion_.tween(film.name, engine::Scale, {{0, 0, .1f, .1f}, {film.seconds, engine::SlowEnd, 1, 1}});
    motion_.play(film.name, "", [this, side] {
        // The player may have gone to a room without arrows while the film played, and then the
        // area must stay off.
        if (!row_on_screen()) return;
        scene_["obj_int_slider_root"].input = true;
        set_area(side, true);
        scene_[arrow(side)].alpha = 1;
        scene_[video(side, true)].alpha = 0;
    });
}

void RoomSlider::lower(Side side) {
    up_[side] = false;
    scene_[arrow(side)].alpha = scene_[video(side, true)].alpha = 0;
    motion_.stop(video(side, true));
    engine::Object& film = scene_[video(side, false)];
    film.alpha = 1;
    motion_.tween(film.name, engine::Scale, {{0, 0, 1, 1}, {film.seconds, engine::SlowStart, .1f, .1f}});
    motion_.play(film.name, "", [this, side] {
        if (!up_[side]) set_area(side, false);  // it may be the way back of a room that has opened meanwhile
        scene_[video(side, false)].alpha = 0;
    });
}

void RoomSlider::set_area(Side side, bool on) {
    engine::Object& object = scene_[area(side)];
    object.input = on, object.alpha = on;
}

void RoomSlider::ClickObj(Side side) {
    const std::string centre = own("obj", "center");
    const float start = along(scene_[centre], side);
    // From the centre, or further the same way, the pan goes to the full reach; from the other
    // side it goes back to the centre. With a reach of 271, Right leads from 0 to -271, and Left
    // from there to 0.
    const float target = start * direction(side) >= 0 ? direction(side) * reach(row_on_screen(), side) : 0;
    level_.audio.PlayAudio(Audio::Sfx, "common/audio/aud_display_move");
    level_.items.Lock(true);
    // Hover alone starts a pan, so the areas go off to keep a second one from starting on top of
    // this. settle switches the proper ones on again.
    for (const Side each : sides) scene_[area(each)].input = false;
    motion_.tween(centre, axis(side), {{0, 0, start}, {pan_time, 0, target}}, {.end = [this, side] {
                      level_.items.Lock(false);
                      settle(side, true);
                      settle(horizontal(side) ? Up : Left, true);  // its arrows were switched off as well
                  }});
    // A hint's ring hangs in the room and not in what pans, so it is taken along.
    for (const std::string& hinted : level_.service<HintPointers>().targets()) {
        const engine::Object& ring = scene_["obj_hint_" + hinted];
        // Rings that hang elsewhere are left alone, and so are those around an arrow, as the
        // arrows do not pan with the room.
        if (ring.parent && ring.parent->name == current_room_ && hinted.find("spr_focus_arrow") == std::string::npos)
            motion_.tween(ring.name, axis(side), {{0, 0, 0}, {pan_time, 0, target - start}}, {.relative = true});
    }
}

// Off its centre a room offers only the way back.
void RoomSlider::settle(Side toward, bool after_pan) {
    scene_[arrow(toward) + "_sidefocus"].alpha = 0;
    const engine::Object& centre = scene_[own("obj", "center")];
    const Row* row = row_on_screen();
    const float at = along(centre, toward);
    for (const Side side : sides) {
        if (horizontal(side) != horizontal(toward)) continue;
        // At the centre the row decides. Elsewhere the row is not asked: at x = -271 Left gives
        // -271 < 0 and is offered, Right gives 271 and is not. The test for exactly 0 relies on
        // pans back to the centre having 0 as their target.
        up_[side] = at == 0 ? row && row->may[side] : at * direction(side) < 0;
        set_area(side, up_[side]);
        // At the centre of a room just entered the arrow is left to the film in raise, which shows
        // it at its end.
        if (up_[side] && (at != 0 || after_pan)) scene_[arrow(side)].alpha = 1;
    }
    // Named by where the eye has gone, so a centre moved to the right reads "left". Sideways
    // shifts are looked at before up and down.
    current_pos = centre.x > 0 ? "left" : centre.x < 0 ? "right" : centre.y > 0 ? "up" : centre.y < 0 ? "down" : "mid";
}

// Names the arrow to follow to a thing out of view. The result is empty if the thing does not hang
// under the panned centre, is in view, or has no raised arrow on its side.
std::string RoomSlider::arrow_toward(const engine::Object& thing) const {
    const engine::Object* above = &thing;
    while (above && above->name != own("obj", "center")) above = above->parent;
    if (!above) return {};
    const engine::Point at = scene_.world(thing)({});
    // A screen 1366 wide shows 171 more on either side, so x from -171 to 1195 is in view.
    const float beyond = (engine_.width - 1024) / 2;
    const bool out_of_view[] = {at.x<-beyond, at.x> 1024 + beyond, at.y<0, at.y> 768};
    for (const Side side : sides)
        if (out_of_view[side] && up_[side]) return arrow(side);
    return {};
}

void RoomSlider::move_to(float y) {
    motion_.tween("obj_int_slider", engine::Y, {{0, 0, scene_["obj_int_slider"].y}, {move_time, 0, y}});
}

void RoomSlider::MoveBbtDown() {
    if (any_up()) move_to(lowered_y);
}

void RoomSlider::MoveBbtUp() {
    if (any_up()) return move_to(rest_y);
    // With no arrow up there is nothing to watch moving, so the place is set at once. A move still
    // running would overwrite it, hence the stop.
    motion_.stop_tweens("obj_int_slider");
    scene_["obj_int_slider"].y = rest_y;
}

void RoomSlider::WideScreenUpdate() {
    for (const Side side : {Left, Right}) scene_[area(side)].x = -direction(side) * (area_x + edge_offset(engine_));
    const Row* row = row_on_screen();
    if (!row) return;
    engine::Object& centre = scene_[own("obj", "center")];
    // The sideways reach depends on the screen's width, so a panned room is set again: with hor =
    // 100, -271 becomes -100 when the screen grows wider than 1024. copysign keeps the side, and a
    // centred room is left out because it would be pushed off its centre.
    if (centre.x != 0) scene_[own("rm", "providence")].x = centre.x = std::copysign(reach(row, Left), centre.x);
}

}  // namespace game
