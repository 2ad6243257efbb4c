/*
 * Stages a talk with one speaker at a time. Show() either opens the dialog or, for the speaker
 * already on, swaps the phrase; Hide() fades it out and hidden() clears the state. Presses go
 * first to the callbacks given to Show(), then to the public `next` and `skipped`. While chosen_
 * is set a question is pending, and continuing only brings the panel with the questions.
 * object_current_ names the speaker until the fade out has ended, and closing_ marks that fade.
 */
#include "game/interface/int_dialog_character.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr GridSkin skin{.w = {.corner = 88, .mid = 4, .fixed = 500}, .h = {.corner = 88, .mid = 4, .fixed = 300}};
constexpr engine::Point phrase_room{410, 180}, question_room{400, 56};
constexpr float phrase_letters = 30, question_letters = 25;
constexpr float skip_x = 977, plate_out = -400, plate_in = 15, panel_out = -500, panel_w = 550, panel_border = 150;
constexpr float fade_time = .6f, change_time = .4f, plate_time = .3f, panel_time = .5f;
// The row is the number of questions less one: two of them stand at -35 and 35, three at -60, 0
// and 60.
constexpr float slot_y[Conversation::slots][Conversation::slots] = {{0}, {-35, 35}, {-60, 0, 60}};  // by their number

const std::string controls = "int_dialog_character_impl", sheet = "obj_int_dialog_character",
                  catcher = "obj_int_dialog_character_input", skip_button = "obj_int_dialog_character_skip",
                  skip_label = "txt_int_dialog_character_skip", continue_button = "obj_int_dialog_character_continue",
                  continue_label = "txt_int_dialog_character_continue", panel = "grd_int_dialog_character_choise",
                  plate = "spr_int_dialog_character_iconpanel";

// Slots count from 0 in the code and from 1 in the scene: slot 0 with "spr" is
// "spr_int_dialog_character_choise_1".
std::string slot_name(const char* prefix, std::size_t slot) {
    return prefix + ("_int_dialog_character_choise_" + std::to_string(slot + 1));
}
}  // namespace

Conversation::Conversation(Level& level, float z)
    : Widget(level, "int_dialog_character", z, Seen::Always, Notch::Ignored) {
    root().visible = root().active = root().input = false;
    for (const std::string& area : {catcher, continue_button})
        scene_[area][engine::Pointing::Press] = [this] { ContinueClick(); };
    // The count for the achievement is kept here and not in SkipClick(), so only a press on the
    // button adds to it.
    make_button(engine_, {.area = skip_button, .glow = skip_label + "_focus", .press = [this] {
                              ++level_.app.record.achievements.custom["no_skip_dialog"];
                              SkipClick();
                          }});
    for (std::size_t slot = 0; slot < slots; ++slot)
        make_button(engine_, {.area = slot_name("spr", slot),
                              .glow = slot_name("spr", slot) + "_focus",
                              .press = [this, slot] { choose(slot); }});
    on<engine::ScreenModeChanged>([this](const auto&) { WideScreenUpdate(); });
    // The message comes only when the screen changes, so the first placement is made by hand.
    WideScreenUpdate();
    clear_questions();
}

void Conversation::WideScreenUpdate() {
    scene_[skip_button].x = skip_x + edge_offset(engine_);
    // The panel has input only when it has fully slid in. Parked or sliding, it must not be put at
    // its open place.
    if (scene_[panel].input) scene_[panel].x = panel_x();
}

// Both panels keep to the left edge, and count from that of the widest screen.
float Conversation::panel_x() const { return (1366 - engine_.width) / 2; }

void Conversation::Show(const std::string& speaker, Phrase phrase, std::function<void()> click,
                        std::function<void()> skip) {
    // A phrase that arrives during the fade out ends the old talk at once. The speaker's name is
    // then empty, so even the same speaker is opened as new, with new callbacks.
    if (closing_) hidden();
    phrase_ = std::move(phrase);
    // Controls stay off until the fade in or the change of text has ended.
    scene_[controls].input = false;
    if (speaker == object_current_) return change_text();

    if (level_.app.platform.inDevices()) level_.app.platform.analytics(11, speaker);
    level_.interface.WidgetSetInput("int_inventory", false);
    object_current_ = speaker;
    click_func_ = std::move(click), skip_func_ = std::move(skip);
    root().visible = root().active = root().input = true;
    // A change of text may have been cut short with the sheet half faded, so its tween is stopped
    // and the sheet made opaque again.
    motion_.stop_tweens(sheet);
    scene_[sheet].alpha = 1;
    fit_label(engine_, skip_button, skip_label);
    set_text();
    motion_.tween(name, engine::Alpha, {{0, 0, 0}, {fade_time, engine::SlowBoth, 1}},
                  {.end = [this] { scene_[controls].input = true; }});
    if (engine::Object* figure = scene_.find(speaker)) {
        figure->z = -1000;
        // The speaker's figure joins the dialog here, and hidden() detaches it again.
        scene_.attach(*figure, root());
    }
}

// The text is swapped while the sheet is invisible. It is read from phrase_ only at that moment,
// so the newest phrase is the one shown. If Hide() was called meanwhile, the controls stay off.
void Conversation::change_text() {
    fade_to(engine_, sheet, 0, change_time, engine::SlowStart, [this] {
        set_text();
        fade_to(engine_, sheet, 1, change_time, engine::SlowEnd, [this] { scene_[controls].input = !closing_; });
    });
}

void Conversation::set_text() {
    engine::Object& text = scene_["txt_int_dialog_character"];
    text.text = phrase_.text_id;
    FrameGridSet(scene_, name, GetParamsForGrid(skin, fit_text(engine_, text, phrase_room, phrase_letters)), skin);
    // Without a way to continue, the label asks the player to choose a question; the button is
    // fitted again as the two texts differ in length.
    scene_[continue_label].text =
        phrase_.continue_visible ? "str_int_dialog_character_continue" : "str_int_dialog_character_choise_question";
    fit_label(engine_, continue_button, continue_label);
}

void Conversation::Hide() {
    // The inventory gets its input back even if no talk is open. Below, the exchange marks the
    // closing and lets a second Hide() return early; an empty speaker returns before the mark is
    // set.
    level_.interface.WidgetSetInput("int_inventory", true);
    if (object_current_.empty() || std::exchange(closing_, true)) return;
    scene_[controls].input = false;
    clear_questions();
    motion_.tween(plate, engine::X, {{0, 0, scene_[plate].x}, {plate_time, 0, plate_out + panel_x()}},
                  {.end = [this] { scene_[plate].visible = false; }});
    motion_.tween(name, engine::Alpha, {{0, 0, 1}, {fade_time, engine::SlowBoth, 0}}, {.end = [this] { hidden(); }});
}

// The speaker's name is needed for the figure and for the analytics, so it is cleared after both.
void Conversation::hidden() {
    root().visible = root().active = root().input = false;
    if (engine::Object* figure = scene_.find(object_current_)) scene_.detach(*figure);
    if (level_.app.platform.inDevices())
        level_.app.platform.analytics(12, object_current_ + (skipped_ ? " yes" : " no"));
    object_current_.clear();
    click_func_ = skip_func_ = nullptr;
    closing_ = skipped_ = false;
}

void Conversation::ContinueClick() {
    if (chosen_) {  // no way on but through a question
        // bring_questions() makes the panel visible as it starts, so a press during the delay
        // calls it early and further presses do nothing.
        if (!scene_[panel].visible) bring_questions();
        return;
    }
    // The callback is copied before the call, because it may open a talk with another speaker, and
    // Show() would then overwrite click_func_ while it runs.
    if (const auto click = click_func_) click();
    if (next) next();
}

void Conversation::SkipClick() {
    if (object_current_.empty() || closing_) return;
    // It is only remembered for the analytics, where hidden() adds " yes" or " no" to the speaker.
    skipped_ = true;
    if (const auto skip = skip_func_) skip();
    if (skipped) skipped();
}

void Conversation::offer_skip(bool offered) { scene_[skip_button].visible = scene_[skip_button].input = offered; }

void Conversation::show_plate(const std::string& icon) {
    engine::Object& words = scene_["txt_int_dialog_task_character_iconpanel_name"];
    words.text = "str_character_" + icon;
    fit_text(engine_, words, {170, 64}, phrase_letters);
    scene_[plate + "_icon"].picture = "assets/levels/common/character_icon/" + icon;
    scene_[plate].visible = true;
    // The plate counts from panel_x(): with a width of 1024 that is 171, so the plate slides from
    // -229 to 186. With 1366 it slides from -400 to 15.
    motion_.tween(plate, engine::X, {{0, 0, plate_out + panel_x()}, {plate_time, 0, plate_in + panel_x()}});
}

// ---- questions

void Conversation::ask(const std::vector<Question>& questions, float delay, std::function<void(std::size_t)> chosen) {
    clear_questions();
    // Questions beyond the third are dropped. With none, chosen_ stays empty and the talk goes on
    // as usual.
    const std::size_t count = std::min(questions.size(), slots);
    if (count == 0) return;
    chosen_ = std::move(chosen);
    // The border comes first and each text adds its fitted height: two texts of 30 give 210.
    float height = panel_border;
    for (std::size_t i = 0; i < count; ++i) {
        engine::Object &slot = scene_[slot_name("spr", i)], &text = scene_[slot_name("txt", i)];
        slot.alpha = 1;
        slot.input = true;
        slot.y = slot_y[count - 1][i];
        text.text = questions[i].text_id;
        height += fit_text(engine_, text, question_room, question_letters).y;
        scene_[slot.name + "_icon"].picture =
            questions[i].icon.empty() ? "" : "assets/interface/resources/dialog_character/icons/" + questions[i].icon;
    }
    FrameGridSet(scene_, "int_dialog_character_choise", {panel_w, height}, skin);
    // This tween does not move the panel; it only waits. The slide's own time is taken off, so
    // with a delay of 2 it waits 1.5 and the panel is in place after 2. A delay under .5 gives no
    // wait.
    motion_.tween(panel, engine::X, {{0, 0, panel_out}, {std::max(0.f, delay - panel_time), 0, panel_out}},
                  {.end = [this] { bring_questions(); }});
}

// Items are locked during the slide, and the questions can be pressed only once the panel has
// arrived.
void Conversation::bring_questions() {
    level_.items.Lock(true);
    scene_[panel].visible = true;
    motion_.tween(panel, engine::X, {{0, engine::SlowBoth, panel_out}, {panel_time, engine::SlowBoth, panel_x()}},
                  {.end = [this] {
                      level_.items.Lock(false);
                      scene_[panel].input = true;
                  }});
}

void Conversation::choose(std::size_t slot) {
    level_.audio.StopAllVoc();
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_dialog");
    level_.items.Lock(true);
    // Input goes off at once, so no second question can be chosen while the panel slides out.
    scene_[panel].input = false;
    motion_.tween(panel, engine::X, {{0, engine::SlowBoth, panel_x()}, {panel_time, engine::SlowBoth, panel_out}},
                  {.end = [this, slot] {
                      level_.items.Lock(false);
                      // The callback is copied because clear_questions() empties chosen_. Clearing
                      // comes before the call, so that questions asked from within the callback
                      // are not wiped out.
                      const auto chosen = chosen_;
                      clear_questions();
                      chosen(slot);
                  }});
}

void Conversation::clear_questions() {
    chosen_ = nullptr;
    // The wait started by ask() is a tween of the panel as well, so it is stopped here along with
    // any slide.
    motion_.stop_tweens(panel);
    engine::Object& frame = scene_[panel];
    frame.x = panel_out;
    frame.visible = frame.input = false;
    for (std::size_t i = 0; i < slots; ++i) {
        engine::Object& slot = scene_[slot_name("spr", i)];
        slot.alpha = 0;
        slot.input = false;
    }
}

}  // namespace game
