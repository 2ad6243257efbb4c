/*
 * Runs a story panel whose caller supplies the picture, the text and the reactions to its buttons.
 * Show opens the panel for a new picture or only swaps the text for the current one; Hide fades it
 * out, and put_away then detaches the picture and resets the state. object_current_ is non-empty
 * from opening until put_away, and closing_ marks the fade-out. Continue and skip are offered only
 * once the opening fade has ended.
 */
#include "game/interface/int_dialog_story.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

namespace {
constexpr float CONTINUE_POS_X = 465, SHOW_ANIM_TIME = .6f, CHANGE_ANIM_TIME = .3f;
const std::string page = "txt_int_dialog_story", catcher = "obj_int_dialog_story_input",
                  go_on = "obj_int_dialog_story_continue";
}  // namespace

StoryDialog::StoryDialog(Level& level, float z)
    : Widget(level, "int_dialog_story", z, Seen::Always, Notch::Ignored),
      skip_(engine_, name, [this] { SkipClick(); }),
      edge_(keep_at_edge(engine_, go_on, {CONTINUE_POS_X, 1})) {
    root().x = 512, root().y = 384;
    root().visible = root().active = root().input = false;
    scene_[catcher][engine::Pointing::Press] = [this] {
        if (scene_[go_on].input) ContinueClick();
    };
    make_button(engine_, {.area = go_on, .press = [this] { ContinueClick(); }});
}

void StoryDialog::Show(const std::string& text_id, const std::string& object, std::function<void()> click,
                       std::function<void()> skip, float skip_time) {
    level_.interface.WidgetSetInput("int_inventory", false);
    turn_page(text_id);
    // Callbacks passed with a later page are dropped here; those from the opening call stay in
    // force. A dialog that is fading out is not reused, even for the same picture, but put away
    // and opened afresh.
    if (object == object_current_ && !closing_) return;
    if (!object_current_.empty()) put_away();
    if (level_.app.platform.inDevices()) level_.app.platform.analytics(11, object);
    object_current_ = object;
    click_func_ = std::move(click), skip_func_ = std::move(skip);
    scene_[object].z = -1000;
    scene_.attach(object, name);
    root().visible = root().active = root().input = true;
    skip_.prepare(skip_time);
    enable_continue(false);
    fit_label(engine_, go_on, "txt_int_dialog_story_continue");
    root().alpha = 0;
    fade_to(engine_, name, 1, SHOW_ANIM_TIME, engine::SlowBoth, [this] {
        enable_continue(true);
        skip_.offer();
    });
}

void StoryDialog::turn_page(const std::string& text_id) {
    // The text changes while it is clear, .15 s out and .15 s in. The id is captured by value
    // because the swap comes after the fade.
    fade_to(engine_, page, 0, CHANGE_ANIM_TIME / 2, engine::SlowStart, [this, text_id] {
        scene_[page].text = text_id;
        fit_text(engine_, scene_[page], {760, 120}, 28);
        fade_to(engine_, page, 1, CHANGE_ANIM_TIME / 2, engine::SlowEnd);
    });
}

void StoryDialog::enable_continue(bool enabled) { scene_[go_on].input = enabled; }

void StoryDialog::Hide() {
    level_.interface.WidgetSetInput("int_inventory", true);
    // The exchange sets closing_ and turns away a second Hide. With no picture up it is not
    // evaluated, so the flag stays false.
    if (object_current_.empty() || std::exchange(closing_, true)) return;
    skip_.withdraw();
    enable_continue(false);
    fade_to(engine_, name, 0, SHOW_ANIM_TIME, engine::SlowBoth, [this] { put_away(); });
}

void StoryDialog::put_away() {
    if (engine::Object* picture = scene_.find(object_current_)) scene_.detach(*picture);
    if (level_.app.platform.inDevices())
        level_.app.platform.analytics(12, object_current_ + (skipped_ ? " yes" : " no"));
    object_current_.clear();
    click_func_ = skip_func_ = {};
    closing_ = skipped_ = false;
    root().visible = root().active = root().input = false;
}

void StoryDialog::ContinueClick() {
    // A copy runs, since the callback may open another picture through Show, which replaces
    // click_func_ in the middle of the call. The member is kept, so the press on each page calls
    // it again.
    if (const auto click = click_func_) click();
}

void StoryDialog::SkipClick() {
    skipped_ = true;
    if (const auto skip = skip_func_) skip();
}

}  // namespace game
