/*
 * Plays a conversation in close-up over the room, one phrase at a time, and puts the room back
 * afterwards. DialogCharacterStart stores the talk and shows the first phrase; the conversation
 * panel then calls back for the next ones until the count runs out or the player skips. Both ways
 * lead through DialogCharacterHide and, after its fade, to closed. The talk stays stored until
 * closed runs, so another one is refused during the closing fade too. Questions branch off the
 * phrases, and an answer is shown as a phrase and counts as one.
 */
#include "game/levels/common/talks.hpp"

#include "game/interface/int_dialog_character.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <algorithm>

namespace game {

namespace {
// `shade` is a colour level and `in_front` a scale: the one who speaks grows to 105 percent while
// the others drop to 40 percent of full colour.
constexpr float fade_time = .3f, shade = .4f, in_front = 1.05f;
constexpr const char* background = "aud_voices_mus_env";

void fade(Level& level, const std::string& object, float from, float to, engine::End end = {}) {
    level.engine.motion.tween(object, engine::Alpha, {{0, 0, from}, {fade_time, 0, to}}, {.end = std::move(end)});
}

// "rm_porch" gives "porch", the part on which the names of a talk's objects, words and sounds are
// built.
std::string room_name(const Level& level) { return std::string(GetObjectName(level.room.GetCurrent())); }
}  // namespace

void Talks::DialogCharacterStart(Talk talk) {
    // A second talk is dropped, not queued, so its `end` never runs.
    if (talking()) return engine::report("\"" + talk.speaker + "\" speaks while \"" + talk_->speaker + "\" does");
    talk_ = std::move(talk);
    id_ = room_name(level_) + "_" + talk_->speaker;
    phrase_ = 0;
    InterfaceSetVisible(false);
    level_.items.Lock(true);
    level_.audio.StopMusEnv();
    level_.audio.PlayAudio(Audio::Env, background, true, 2.5f);

    Conversation& dialog = level_.interface.get<Conversation>();
    if (!talk_->icon.empty()) dialog.show_plate(talk_->icon);
    dialog.offer_skip(!talk_->dialog_character_no_skip);
    dialog.next = [this] { DialogCharacterShow(); };
    dialog.skipped = [this] { DialogCharacterSkipClick(); };
    // The close-up is moved from its place in the scene to the conversation's stage. Its parent is
    // kept by name, for closed to hang it back there.
    if (engine::Object* close_up = level_.scene.find("dlg_" + id_)) {
        home_ = close_up->parent ? close_up->parent->name : "";
        level_.scene.attach(*close_up, level_.scene[Conversation::stage]);
        close_up->visible = close_up->active = true;
    }
    // The items are locked only during the two fades: this end unlocks them for the talk,
    // DialogCharacterHide locks them again, and closed gives them back.
    fade(level_, "dlg_" + id_, 0, 1, [this] { level_.items.Lock(false); });
    if (level_.scene.find(talk_->dialog_character_loc)) fade(level_, talk_->dialog_character_loc, 1, 0);
    DialogCharacterShow();
}

// The step past the last phrase has nothing to say; only the room hears of it.
void Talks::DialogCharacterShow(const std::string& answer) {
    level_.audio.StopAllVoc();
    DialogCharacterStopAllVid();
    // With max_number 3 the first two calls show phrases 1 and 2, and the third finds phrase_ at 3
    // and ends the talk.
    const bool over = ++phrase_ >= talk_->max_number;
    if (!over) {
        // An answer uses up a number though its name does not show it: if question 7 is chosen
        // after phrase 2, "answer_7" is shown while phrase_ becomes 3, and the next phrase is
        // number 4.
        const std::string phrase = id_ + "_" + (answer.empty() ? std::to_string(phrase_) : answer);
        level_.audio.PlayAudio(Audio::Voc, level_.progress.common().chapter + "/voc/aud_" + phrase + "_voc");
        if (engine::Object* lips = level_.scene.find("vid_" + phrase)) {
            // DialogCharacterStopAllVid leaves every video at alpha 0, so the one that plays must
            // be made visible again.
            lips->alpha = 1;
            level_.engine.motion.play(lips->name);
        }
        level_.interface.get<Conversation>().Show(talk_->speaker, {"str_" + phrase, talk_->continue_visible},
                                                  talk_->click, talk_->skip);
    }
    // phrase_ has been raised already, so the room hears 1 for the first phrase and max_number for
    // the step that ends the talk. A place that is no Module is not told.
    if (auto* room = dynamic_cast<Module*>(level_.place(level_.room.GetCurrent())); room && talk_->func_after_frase)
        room->SwitchFrase(talk_->speaker, phrase_);
    if (over) DialogCharacterHide();
}

// A skip does not pass through DialogCharacterShow, which stops the videos on the ordinary way
// out, so they are stopped here.
void Talks::DialogCharacterSkipClick() {
    DialogCharacterHide();
    DialogCharacterStopAllVid();
}

void Talks::DialogCharacterStopAllVid() {
    const engine::Object* group = level_.scene.find("obj_" + id_ + "_characters");
    if (!group) return;
    for (const engine::Object* character : group->children)
        for (engine::Object* part : character->children)
            if (GetObjectPrefix(part->name) == "vid") {
                part->alpha = 0;
                level_.engine.motion.stop(part->name);
            }
}

void Talks::DialogCharacterHide() {
    level_.audio.StopAllVoc();
    level_.interface.get<Conversation>().Hide();
    level_.items.Lock(true);
    fade(level_, "dlg_" + id_, 1, 0, [this] { closed(); });
    if (level_.scene.find(talk_->dialog_character_loc)) fade(level_, talk_->dialog_character_loc, 0, 1);
}

// All is at rest before anybody hears of the end, who may well begin the next talk.
void Talks::closed() {
    // Both are taken out first: the reset destroys the callback along with the talk, and a talk
    // begun by a listener overwrites id_.
    const std::string event = "dlg_" + id_;
    const std::function<void()> end = std::move(talk_->end);
    talk_.reset();
    if (engine::Object* close_up = level_.scene.find(event)) {
        close_up->visible = false;
        if (engine::Object* home = level_.scene.find(home_)) level_.scene.attach(*close_up, *home);
        else level_.scene.detach(*close_up);
    }
    InterfaceSetVisible(true);
    level_.audio.PlayMusEnv();
    level_.audio.StopAudio(Audio::Env, background, 2.5f);
    // The event is recorded before its handlers run, so that they already find the talk done.
    level_.progress.SetEventDone(event);
    level_.events.CallEventHandler(event + "_end");
    level_.items.Lock(false);
    if (end) end();
}

// With the open questions {4, 7} and a count of 3, two are offered. The slot that comes back is an
// index into `frases`, so that list must not change while the questions are up.
void Talks::DialogCharacterShowDialogQuestions(int count, float delay) {
    std::vector<Conversation::Question> questions;
    for (std::size_t i = 0; i < std::min(static_cast<std::size_t>(count), frases.size()); ++i)
        questions.push_back(
            {"str_" + id_ + "_question_" + std::to_string(frases[i]), i < icons.size() ? icons[i] : ""});
    level_.interface.get<Conversation>().ask(questions, delay,
                                             [this](std::size_t slot) { DialogCharacterChoiceClk(slot); });
}

void Talks::DialogCharacterChoiceClk(std::size_t slot) {
    std::string answer;
    const auto at = static_cast<std::ptrdiff_t>(slot);
    if (slot < frases.size()) {
        answer = "answer_" + std::to_string(frases[slot]);
        // The question and its icon go together, or the remaining icons would slide to the wrong
        // questions. From {4, 7}, slot 1 gives "answer_7" and leaves {4}; once the list is empty
        // the talk can be continued again.
        frases.erase(frases.begin() + at);
    }
    if (slot < icons.size()) icons.erase(icons.begin() + at);
    talk_->continue_visible = frases.empty();
    if (const auto click = talk_->click) click();
    DialogCharacterShow(answer);
}

void Talks::DialogCharacterChangeCharacters(const std::string& speaker, const std::string& current,
                                            const std::string& next) {
    engine::Scene& scene = level_.scene;
    const std::string group = "obj_" + room_name(level_) + "_" + speaker + "_";
    const auto step = [&](const std::string& character, float z, float from, float to) {
        scene.set_z(scene[group + character], z);
        level_.engine.motion.tween(group + character, engine::Scale, {{0, 0, from, from}, {fade_time, 0, to, to}});
    };
    // There is nobody to send back when `current` is empty, as when the first of the group steps
    // forward.
    if (!current.empty()) step(current, 1, in_front, 1);
    for (engine::Object* character : scene[group + "characters"].children)
        character->red = character->green = character->blue = character->name == group + next ? 1 : shade;
    step(next, 10, 1, in_front);
}

}  // namespace game
