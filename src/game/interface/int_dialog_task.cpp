/*
 * Shows goal cards one after another from a queue whose front is the card on screen. Show adds a
 * card and, if another is up, asks Hide to put that away; the end of its fade reaches hidden(),
 * which drops it and unfolds the next. Items are locked during both fades.
 */
#include "game/interface/int_dialog_task.hpp"

#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/reveal.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
const Reveal fade{.group = "obj_int_dialog_task_root", .moved = "obj_int_dialog_task", .seconds = .5f};
constexpr engine::Point room_for_words{620, 50};
constexpr float letters = 23;
}  // namespace

TaskDialog::TaskDialog(Level& level, float z)
    : Widget(level, "int_dialog_task", z, Seen::InPlay, Notch::Ignored),
      place_(keep_at_edge(engine_, name, {.x = 171, .wide = 0})) {
    scene_[fade.moved][engine::Pointing::Press] = [this] { Hide(); };
}

void TaskDialog::Show(Request request) {
    cards_.push_back(std::move(request));
    if (cards_.size() == 1) unfold();
    else Hide();
}

void TaskDialog::unfold() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_new_task");
    level_.items.HideDeployInv();
    scene_["txt_int_dialog_task_header"].text = "str_dialog_task_header_" + cards_.front().state;
    engine::Object& words = scene_["txt_int_dialog_task_description"];
    words.text = "str_dialog_task_" + cards_.front().task;
    fit_text(engine_, words, room_for_words, letters);
    level_.items.Lock(true);
    reveal(engine_, fade, [this] { level_.items.Lock(false); });
}

void TaskDialog::Hide() {
    // A card that takes no input yet stays up, and the queued one then waits until this one is
    // pressed away.
    if (!scene_[fade.group].input) return;
    level_.items.Lock(true);
    conceal(engine_, fade, [this] { hidden(); });
    if (cards_.front().task == "lvl1_1_after_intro") level_.service<Tutorial>().TutorialShow("tutorial_page_1");
}

void TaskDialog::hidden() {
    level_.items.Lock(false);
    // Taken out before pop_front destroys the request. It runs last because it may call Show: with
    // an empty queue that unfolds the new card, and a check for the next card made afterwards
    // would unfold it a second time.
    const std::function<void()> end = std::move(cards_.front().func_end);
    cards_.pop_front();
    if (!cards_.empty()) unfold();
    if (end) end();
}

}  // namespace game
