/*
 * Shows three small pictures, of which one at a time can be enlarged, leafed through and put back,
 * and takes the player to the rating or feedback page. A press on a picture or an arrow reaches
 * ScreenDown or ArrowDown; both first pass begin_move, which refuses while moving_ is set, and
 * then start tweens, one of which clears moving_ at its end. screen_curr_ and enlarged_ hold the
 * state between presses, and the rests table says where each picture belongs when small.
 */
#include "game/levels/menu/rm_sequel.hpp"

#include "game/dialogs/menu_commands.hpp"
#include "game/interface/button.hpp"
#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/room.hpp"

namespace game {

using namespace engine;

namespace {
struct Rest {
    Point at;
    float z, angle;
    float marker_x;
};
constexpr Rest rests[] = {{{230, 640}, 3, 0, -48}, {{230, 400}, 2, 0, 0}, {{230, 160}, 1, 0, 47}};
constexpr int count = std::size(rests);
constexpr Point centre{512, 384};
constexpr float small = .3f, front = 11, dimmed = .6f;
const std::string veil = "spr_sequel_screen_black", buttons = "obj_sequel_btn_screen_hub",
                  markers = "spr_sequel_circles", marker = "spr_sequel_circle";

std::string screenshot(int number) { return "spr_sequel_screen_" + std::to_string(number); }
// Pictures are numbered from 1, so 3 finds rests[2]. There is no check here: number has to be 1 to
// count.
const Rest& rest_of(int number) { return rests[number - 1]; }
Key scale(float time, float to) { return {time, SlowBoth, to, to}; }
}  // namespace

void SneakPeek::Init() {
    set_words("txt_sequel_text",
              engine_.texts.find("str_sequel_text_1") + " " + engine_.texts.find("window_title_ce") + "?");
    scene_["txt_sequel_sneakpeak"].alpha = 0;
    for (int number = 1; number <= count; ++number) {
        Object& shot = scene_[screenshot(number)];
        const Rest& rest = rest_of(number);
        shot.x = rest.at.x, shot.y = rest.at.y, shot.angle = rest.angle;
        shot.scale_x = shot.scale_y = small;
        scene_.set_z(shot, rest.z);
        make_button(engine_, {.area = shot.name, .press = [this, number] { ScreenDown(number); }});
    }
    scene_[veil][Pointing::Press] = [this] { ScreenDown(screen_curr_); };
    make_button(engine_, {"btn_sequel_next", "spr_sequel_next_focus", [this] { ArrowDown(1); }});
    make_button(engine_, {"btn_sequel_previous", "spr_sequel_previous_focus", [this] { ArrowDown(-1); }});
    make_text_button(engine_, "sequel_but_rate", [this] { SequelDown(); });
    make_text_button(engine_, "sequel_but_feedback", [this] { SequelFeedbackDown(); });
    make_text_button(engine_, "sequel_but_back", [this] { BackDown(); });
}

bool SneakPeek::Back() {
    level_.room.GotoRoom("rm_menu");
    return true;
}

void SneakPeek::BackDown() {
    click();
    level_.room.GotoRoom("rm_menu");
}

void SneakPeek::SequelDown() {
    app_.platform.ask(Platform::Rate);
    if (!app_.platform.inDevices()) open_page(app_, "address.rate");
    BackDown();
}

void SneakPeek::SequelFeedbackDown() {
    app_.platform.ask(Platform::Feedback);
    if (!app_.platform.inDevices()) open_page(app_, "address.feedback");
    BackDown();
}

// ---- the pictures

bool SneakPeek::begin_move(double shielded) {
    // Refuses a press in the middle of a move. A caller that gets true has to make sure that one
    // of its tweens ends by clearing moving_, or no picture could be moved again.
    if (moving_) return false;
    click();
    level_.service<Port>().TapDown(shielded);
    return moving_ = true;
}

void SneakPeek::ScreenDown(int number) {
    if (!begin_move(.7)) return;
    enlarged_ = !enlarged_;
    // The number counts only when a picture is being enlarged. A press that shrinks ignores it and
    // puts back screen_curr_, which the arrows may have changed since.
    if (enlarged_) screen_curr_ = number;
    Object& group = scene_[buttons];
    group.visible = group.active = group.input = scene_[veil].input = enlarged_;
    enlarged_ ? enlarge() : shrink();
    const float shown = enlarged_ ? 1 : 0;
    // Enlarging takes the veil from 0 to .6 and shrinking from .6 to 0; the markers do the same
    // with 1.
    motion_.tween(veil, Alpha, {{0, 0, dimmed * (1 - shown)}, {.2f, 0, dimmed * shown}});
    motion_.tween(markers, Alpha, {{0, 0, 1 - shown}, {.3f, 0, shown}}, {.end = [this] { moving_ = false; }});
}

void SneakPeek::enlarge() {
    const std::string shot = screenshot(screen_curr_);
    const Rest& rest = rest_of(screen_curr_);
    motion_.tween(buttons, Alpha, {{0, 0, 0}, {.1f, 0, 0}, {.4f, 0, 1}});
    motion_.tween(shot, Position, {{0, SlowBoth, rest.at}, {.3f, SlowBoth, centre}});
    motion_.tween(shot, Z, {{0, 0, rest.z}, {.1f, 0, front}});
    motion_.tween(shot, Angle, {{0, SlowBoth, rest.angle}, {.3f, SlowBoth, 0}});
    motion_.tween(shot, Scale, {scale(0, small), scale(.3f, 1)});
    scene_[marker].x = rest.marker_x;
}

void SneakPeek::shrink() {
    const std::string shot = screenshot(screen_curr_);
    const Rest& rest = rest_of(screen_curr_);
    motion_.tween(shot, Position, {{0, SlowBoth, centre}, {.3f, SlowBoth, rest.at}});
    motion_.tween(shot, Z, {{0, 0, front}, {.1f, 0, rest.z}});
    motion_.tween(shot, Angle, {{0, SlowBoth, 0}, {.3f, SlowBoth, rest.angle}});
    motion_.tween(shot, Scale, {scale(0, 1), scale(.3f, small)});
}

void SneakPeek::ArrowDown(int way) {
    if (!begin_move(1.3)) return;
    const std::string old = screenshot(screen_curr_);
    // Taken before screen_curr_ changes, because the old picture and the marker start from here.
    const Rest& from = rest_of(screen_curr_);
    const Point away{centre.x + 1100 * static_cast<float>(way), centre.y};
    // Two keys at one time make a jump: the picture slides to x 1612 for way 1, or -588 for way
    // -1, and is set back at its resting place at that same moment.
    motion_.tween(old, Position, {{0, SlowBoth, centre}, {1, SlowBoth, away}, {1, SlowBoth, from.at}});
    motion_.tween(old, Z, {{0, 0, front}, {.8f, 0, front}, {.9f, 0, from.z}});
    motion_.tween(old, Angle, {{0, SlowBoth, 0}, {1, SlowBoth, from.angle}});
    motion_.tween(old, Scale, {scale(0, 1), scale(1, small)});

    // Adding count keeps the remainder from going negative: from 1 with way -1 it is (0 - 1 + 3) %
    // 3 + 1 = 3, and from 3 with way 1 it is 6 % 3 + 1 = 1.
    screen_curr_ = (screen_curr_ - 1 + way + count) % count + 1;
    const std::string shot = screenshot(screen_curr_);
    const Rest& to = rest_of(screen_curr_);
    // The marker jumps at .3, just when the tween below has brought its alpha to 0.
    motion_.tween(marker, X,
                  {{0, SlowBoth, from.marker_x}, {.3f, SlowBoth, from.marker_x}, {.3f, SlowBoth, to.marker_x}});
    motion_.tween(marker, Alpha, {{0, 0, 1}, {.3f, 0, 0}, {.7f, 0, 0}, {1, 0, 1}});
    motion_.tween(buttons, Alpha, {{0, 0, 1}, {.3f, 0, 0}, {1, 0, 0}, {1.3f, 0, 1}});
    motion_.tween(shot, Position, {{0, SlowBoth, to.at}, {.3f, SlowBoth, centre}});
    motion_.tween(shot, Z, {{0, 0, front}, {1.3f, 0, front}});
    scene_[shot].angle = 0;
    // No tween of this move lasts longer, so this one carries the end; its 1.3 seconds match the
    // time given to begin_move.
    motion_.tween(shot, Scale, {scale(0, .4f), scale(1.3f, 1)}, {.end = [this] { moving_ = false; }});
}

}  // namespace game
