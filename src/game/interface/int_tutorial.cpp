/*
 * Runs one tutorial page at a time through the states Closed, Showing, Shown and Closing, where
 * the ends of the two fades make the last step of each half. A request that finds the box busy
 * hides the page and tries again by a timer until the box is closed. Presses on the buttons or,
 * for a page that does not block, anywhere else leave as a Click message; the page does not close
 * itself on an answer, the receiver has to hide it.
 */
#include "game/interface/int_tutorial.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <cmath>

namespace game {

using Click = Event_Tutorial_Click;

namespace {
constexpr GridSkin skin{.w = {.corner = 210, .mid = 2, .fixed = 334},
                        .h = {.corner = 125, .mid = 2, .border = 70, .min = 260}};
constexpr engine::Point text_room{340, 420};  // above the buttons; the box grows with its words
constexpr float letters = 27, fade_time = .3f, retry_time = .1f, bob = 20, bob_time = .7f;
constexpr const char *box = "int_tutorial_impl", *blocker = "obj_int_tutorial_input",
                     *catcher = "obj_int_tutorial_transpanent", *retry_timer = "tmr_int_tutorial";
const std::string arrow_template = "spr_int_tutorial_arrow";

constexpr std::pair<const char*, Click::Button> buttons[] = {{"int_tutorial_buttons_left", Click::Yes},
                                                             {"int_tutorial_buttons_right", Click::No},
                                                             {"int_tutorial_buttons_mid", Click::SkipAll}};

std::string arrow_name(std::size_t index) { return arrow_template + "_" + std::to_string(index + 1); }
}  // namespace

TutorialBox::TutorialBox(Level& level, float z) : Widget(level, "int_tutorial", z, Seen::Always, Notch::Ignored) {
    root().visible = root().active = root().input = false;
    root().alpha = 0;
    scene_.attach(retry_timer, Interface::top);  // has to run while the root is inactive
    for (const auto& [button, answer] : buttons)
        make_button(engine_, {.area = "obj_" + std::string(button),
                              .glow = "spr_" + std::string(button) + "_focus",
                              .press = [this, answer = answer] { MouseDown(answer); }});
    // The catcher only overhears: the press or drag that a page asks for must reach its subject.
    scene_[catcher][engine::Pointing::Press] = [this] { pressed_anywhere(); };
    engine_.pointer.overhear.push_back(catcher);
}

// While the box is busy, the timer repeats the request every 0.1 s. Hide() does nothing during a
// fade-in, so it is one of the later tries that closes such a page. The timer keeps a copy of the
// span but not of the arrows, so the array behind it has to outlive the wait.
void TutorialBox::TutorialShow(const std::string& text_id, bool block, engine::Point at,
                               std::span<const TutorialArrow> arrows, bool force) {
    if (IsActive()) {
        if (force) return;
        next_ = text_id;
        Hide();
        return motion_.timer(retry_timer, retry_time, [=, this] { TutorialShow(text_id, block, at, arrows); });
    }
    motion_.stop(retry_timer);  // an older request that has not noticed yet that the box is free
    Show(text_id, block, at, arrows);
    // From here on the page can be answered by the back key or hidden, although the fade still
    // runs and show_end() has yet to open the box to presses.
    if (force) state_ = Shown;
}

// With force, the box counts as free at once, so that a following TutorialShow() need not wait for
// the fade-out.
void TutorialBox::TutorialHide(bool force) {
    Hide();
    if (force && state_ == Closing) state_ = Closed;
}

void TutorialBox::withdraw(const std::string& text_id) {
    if (next_ == text_id) motion_.stop(retry_timer);
    if (text() != text_id) return;
    // Hide() accepts no other state. A page that is already closing does not get here, since
    // text() is empty by then.
    state_ = Shown;  // or still on its way there
    Hide();
}

void TutorialBox::offer_skip_all(bool offered) {
    engine::Object& button = scene_["obj_int_tutorial_buttons_mid"];
    button.visible = button.input = offered;
}

bool TutorialBox::waiting() const { return motion_.playing(retry_timer); }
std::string TutorialBox::text() const {
    // The text object keeps its id after the page has closed, so the state decides whether it
    // counts.
    return state_ == Showing || state_ == Shown ? scene_["txt_int_tutorial"].text : "";
}

void TutorialBox::Show(const std::string& text_id, bool block, engine::Point at,
                       std::span<const TutorialArrow> arrows) {
    state_ = Showing;
    blocks_ = block;
    // Hide() needs the number later to fade out the same arrows.
    arrows_ = arrows.size();
    for (std::size_t i = 0; i < arrows_; ++i) ArrowShow(arrow_name(i), arrows[i]);

    engine::Object& text = scene_["txt_int_tutorial"];
    text.text = text_id;
    // The frame and the area that takes presses both follow the size of the fitted words.
    const engine::Point size = GetParamsForGrid(skin, fit_text(engine_, text, text_room, letters));
    FrameGridSet(scene_, name, size, skin);
    scene_["txt_int_tutorial_buttons_left"].text =
        text_id == "str_tutorial_page_1" ? "str_int_tutorial_yes" : "str_int_tutorial_ok";

    root().visible = root().active = root().input = true;
    engine::Object& page = scene_[box];
    // No press is taken by the box before show_end(), while a blocking page keeps presses from the
    // play from the start of the fade.
    page.input = false;
    page.input_rect = centred(size);
    page.x = at.x, page.y = at.y;
    scene_[blocker].input = block;
    scene_[catcher].input = false;
    motion_.tween(name, engine::Alpha, {{0, 0, 0}, {fade_time, engine::SlowEnd, 1}}, {.end = [this] { show_end(); }});
}

void TutorialBox::show_end() {
    state_ = Shown;
    scene_[box].input = true;
    scene_[catcher].input = !blocks_;
}

void TutorialBox::Hide() {
    // Keeps a second call from starting the fade again, and leaves a page alone that is still
    // fading in.
    if (state_ != Shown) return;
    state_ = Closing;
    for (std::size_t i = 0; i < arrows_; ++i) ArrowHide(arrow_name(i));
    scene_[box].input = scene_[catcher].input = false;
    // Even a page that did not block does so during its fade-out; hide_end() lifts this with the
    // input of the root.
    scene_[blocker].input = true;
    motion_.tween(name, engine::Alpha, {{0, 0, root().alpha}, {fade_time, engine::SlowEnd, 0}},
                  {.end = [this] { hide_end(); }});
}

void TutorialBox::hide_end() {
    state_ = Closed;
    root().visible = root().active = root().input = false;
}

void TutorialBox::MouseDown(Click::Button button) {
    level_.audio.PlayAudio(Audio::Sfx, "aud_menu_click");
    // The click is heard in any state, but an answer goes out only from a page that is fully
    // there, so a page on its way out is not answered twice.
    if (state_ == Shown) engine_.messages.send(Click{button});
}

// The buttons answer for themselves, and what lies over the box (the lock, a window) is no answer at all.
void TutorialBox::pressed_anywhere() {
    const engine::Pointer& pointer = engine_.pointer;
    // The hit may be a part deep inside a button or a window, so its parents are searched too.
    for (const engine::Object* under = pointer.hit(pointer.at()); under; under = under->parent) {
        if (under->name.starts_with("obj_int_tutorial_buttons_")) return;
        // A sibling of the box with a higher z lies over it.
        if (under->parent == root().parent && under->z > root().z) return;
    }
    // The receiver may hide the page during this call, and Hide() switches the blocker on.
    engine_.messages.send(Click{Click::Empty});
    // The release has to arrive too: the map travels by it.
    if (state_ == Closing) scene_[blocker].input = false;
}

bool TutorialBox::GetTutorialActive() {
    if (state_ != Shown) return false;
    MouseDown(Click::Yes);
    return true;
}

void TutorialBox::ArrowShow(const std::string& arrow, const TutorialArrow& entry) {
    // The arrow of an earlier page may still be fading out under the same name.
    scene_.erase(arrow);
    // An empty target means that the position is counted from the box itself.
    engine::Object* parent = *entry.target ? scene_.find(entry.target) : &root();
    if (!parent) return;  // what it would point at has gone
    // The clone's name is the template's plus the suffix, here "_1" for the first arrow, which is
    // how ArrowHide() finds it again.
    engine::Object& made = scene_.clone(scene_[arrow_template], *parent, arrow.substr(arrow_template.size()));
    made.visible = true;
    made.angle = entry.ang;
    // Angle 0 bobs 20 down, a quarter turn bobs 20 to the right.
    const engine::Point near{entry.pos_x, entry.pos_y},
        far{near.x + bob * std::sin(entry.ang), near.y + bob * std::cos(entry.ang)};
    motion_.tween(
        arrow, engine::Position,
        {{0, engine::SlowBoth, near}, {bob_time, engine::SlowBoth, far}, {2 * bob_time, engine::SlowBoth, near}},
        {.loop = true});
    motion_.tween(arrow, engine::Alpha, {{0, 0, 0}, {fade_time, engine::SlowBoth, 1}});
}

void TutorialBox::ArrowHide(const std::string& arrow) {
    // ArrowShow() makes no arrow when its target is gone, yet arrows_ counts it.
    if (!scene_.find(arrow)) return;
    motion_.tween(arrow, engine::Alpha, {{0, 0, 1}, {fade_time, engine::SlowEnd, 0}},
                  {.end = [this, arrow] { scene_.erase(arrow); }});
}

}  // namespace game
