/*
 * Runs the tasks of the secret room in the order of their table. MorphingSecretLoad picks the
 * first that is not done, StartMorhpTask announces it or sets its things blinking, and a press
 * leads through GetSecretMorph to found, which moves the hint, goes on to the next task or ends
 * the run. The app's record holds the current task and the ids found, and has to be up to date
 * before left() is asked. Each thing blinks in a loop of its own, where the end of one tween
 * starts the next phase.
 */
#include "game/levels/common/secret/secret_search.hpp"

#include "game/interface/int_dialog_secret.hpp"
#include "game/interface/int_morph_secret.hpp"
#include "game/interface/int_taskpanel_secret.hpp"
#include "game/interface/int_timer_secret.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <utility>

namespace game {

using namespace secret;

namespace {
constexpr float cross_fade = .5f;

void hide(engine::Object& picture) {
    picture.alpha = 0;
    picture.input = false;
}
}  // namespace

SecretRecord& SecretSearch::record() const { return level_.app.record.secret; }

void SecretSearch::SecretroomhAddObj(std::string_view room, std::string_view task) {
    for (const Thing& thing : things(task, room)) {
        engine::Object& picture = level_.scene[thing.picture()];
        hide(picture);
        // A hidden picture has its input off, so the binding lies idle until blink turns input on.
        // The task is copied into a string, since the view may not last until the press.
        level_.bind(
            picture, [this, thing, task = std::string(task)] { GetSecretMorph(thing, task); }, CURSOR_GET);
    }
}

void SecretSearch::DefaultMorphItemSecret() {
    for (const Task& task : tasks)
        for (const Thing& thing : things(task.name)) {
            hide(level_.scene[thing.picture()]);
            level_.scene[thing.twin()].alpha = 1;
        }
    level_.interface.get<SecretPanel>().UpdateAchievpanel();
}

// ---- the tasks in turn

void SecretSearch::MorphingSecretLoad() {
    // Walks up to the first task that is not done: found things of the tasks before it and of its
    // own leave the scene, and later tasks are not reached. If all are done, curren_task keeps its
    // value.
    for (const Task& task : tasks) {
        for (const Thing& thing : things(task.name))
            if (record().found.contains(thing.id)) SetDoneSecretMorph(thing, task.name);
        if (level_.progress.IsEventDone(event_of(task.name))) continue;
        record().curren_task = task.name;
        break;
    }
    // Here and not at the change of task, since the player may leave between the two.
    const bool last = record().curren_task == last_task;
    // Once the draw is made only one thing is left, so loading again does not draw another.
    if (last && left(record(), last_task).size() > 1) StartLastStage();
    level_.scene["txt_int_morph_secret_counter"].alpha = last ? 0 : 1;
}

void SecretSearch::StartLastStage() {
    const std::vector<Thing> all = left(record(), last_task);
    // With eight things left the draw is from 0 to 7, each number being an index into the list.
    const Thing& kept = all[static_cast<std::size_t>(level_.engine.whole(0, static_cast<int>(all.size()) - 1))];
    record().curren_object = kept.picture();
    // The address tells the kept one from the rest, which works because it refers into this same
    // list.
    for (const Thing& thing : all)
        if (&thing != &kept) SetDoneSecretMorph(thing, last_task);
}

void SecretSearch::StartMorhpTask() {
    Interface& hud = level_.interface;
    const std::string task = record().curren_task;
    // A task whose event has not started gets only its dialog; the blinking waits for a call made
    // after the start.
    if (!level_.progress.IsEventStart(event_of(task))) return hud.get<SecretDialog>().ShowAnim(task);
    SrartMorphItemSecret();
    // The flag is set and its old value tested in one step, so clock, counter and panel are
    // started only when the run was not yet going.
    if (std::exchange(record().game, true)) return;
    hud.get<SecretClock>().StartTimer();
    hud.get<SecretCounter>().Show();
    hud.get<SecretPanel>().UpdateProgressPanel();
}

void SecretSearch::SrartMorphItemSecret() {
    const std::string room = level_.room.GetCurrent(), task = record().curren_task;
    MakeSecretHint(room, task);
    update_counter(task);
    // Only what is left in the room on screen blinks; the hint may point to another room.
    for (const Thing& thing : left(record(), task, room)) MorphItemMorphingSecret(thing);
}

void SecretSearch::MakeSecretHint(std::string_view room, const std::string& task) {
    std::vector<Thing> next = left(record(), task, room);
    // With nothing left in this room the hint goes to the first thing left elsewhere, in the order
    // of the locations. With nothing left at all it keeps this room and names no object.
    if (next.empty()) next = left(record(), task);
    record().curren_object = next.empty() ? "" : next.front().picture();
    level_.story.hints[event_of(task)] = {.type = "get_secret",
                                          .room = next.empty() ? std::string(room) : next.front().room,
                                          .get_obj = record().curren_object};
}

void SecretSearch::update_counter(const std::string& task) {
    SecretCounter& counter = level_.interface.get<SecretCounter>();
    counter.UpdateTaskIcon(task);
    counter.SetTaskCount(task);
}

void SecretSearch::ChangeStage() {
    const std::string page = "tutorial_page_6_secret";
    Tutorial& tutorial = level_.service<Tutorial>();
    if (tutorial.due(page)) return tutorial.TutorialShow(page);  // its answer leads here again
    // Loading comes first, because StartMorhpTask reads the curren_task that it sets.
    MorphingSecretLoad();
    StartMorhpTask();
}

void SecretSearch::resume_clock() {
    const std::string event = event_of(record().curren_task);
    if (level_.progress.IsEventStart(event) && !level_.progress.IsEventDone(event))
        level_.interface.get<SecretClock>().StartTimer();
}

// ---- the blinking: hidden, coming, there to be pressed, going

void SecretSearch::MorphItemMorphingSecret(const Thing& thing) {
    // The loop comes round to here after each fade, and ends if the picture has been erased from
    // the scene.
    if (level_.scene.find(thing.picture())) blink(thing, 0, draw_seconds(), 1, &SecretSearch::stay);
}
void SecretSearch::stay(const Thing& thing) { blink(thing, 1, draw_seconds(), 1, &SecretSearch::fade); }
void SecretSearch::fade(const Thing& thing) { blink(thing, 1, 0, 0, &SecretSearch::MorphItemMorphingSecret); }

// The picture's alpha holds at `from`, then goes to `to`; the twin does the opposite, and its tween carries the loop.
void SecretSearch::blink(const Thing& thing, float from, float hold, float to,
                         void (SecretSearch::*next)(const Thing&)) {
    // Only stay has equal ends, so only then does the picture take a press and no fade is added.
    // Coming with a hold of 2 seconds ends at 2.5; staying for 2 ends at 2.
    const bool stays = from == to;
    const float end = stays ? hold : hold + cross_fade;
    engine::Object& picture = level_.scene[thing.picture()];
    picture.alpha = from;
    picture.input = stays;
    level_.scene[thing.twin()].alpha = 1 - from;
    engine::Motion& motion = level_.engine.motion;
    motion.tween(thing.picture(), engine::Alpha, {{0, 0, from}, {hold, 0, from}, {end, 0, to}});
    // One tween of the two carries the callback, so that a phase is followed by one next phase and
    // not by two.
    motion.tween(thing.twin(), engine::Alpha, {{0, 0, 1 - from}, {hold, 0, 1 - from}, {end, 0, 1 - to}},
                 {.end = [this, thing, next] { (this->*next)(thing); }});
}

// Whole tenths from 15 to 30 make 1.5 to 3 seconds: a draw of 22 holds for 2.2. Each thing draws
// for itself, so they drift apart.
float SecretSearch::draw_seconds() { return static_cast<float>(level_.engine.whole(15, 30)) / 10; }

// ---- a find

void SecretSearch::GetSecretMorph(const Thing& thing, const std::string& task) {
    level_.service<Tutorial>().TutorialShow("tutorial_page_5_secret");
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_ho_sfx2");
    // Both tweens have to stop, since the twin's would otherwise lead into the next phase while
    // the effect plays.
    for (const std::string& look : {thing.picture(), thing.twin()})
        level_.engine.motion.stop_tweens(look, engine::Alpha);
    engine::Object& picture = level_.scene[thing.picture()];
    picture.angle = level_.scene.angle_in(picture, level_.scene[Interface::top]);  // one room stands on its head
    level_.items.PlayEffectHO(thing.picture(), [this, thing, task] { found(thing, task); });
}

void SecretSearch::found(const Thing& thing, const std::string& task) {
    // The find is recorded before anything else, because the hint and the test for an empty rest
    // both go by the record.
    SetDoneSecretMorph(thing, task);
    update_counter(task);
    if (!left(record(), task).empty()) return MakeSecretHint(thing.room, task);
    // The event must be done before ChangeStage, or MorphingSecretLoad would pick the same task
    // again.
    level_.progress.SetEventDone(event_of(task));
    level_.interface.get<SecretPanel>().UpdateProgressPanel();
    if (task == last_task) WinSecretRoom();
    else ChangeStage();
}

void SecretSearch::SetDoneSecretMorph(const Thing& thing, std::string_view task) {
    record().found.insert(thing.id);
    if (task == last_task) return;  // seven count as found unseen, and their twins must not give the eighth away
    // Looking each name up first lets a second call for the same thing, as on loading, pass over
    // what is already gone.
    for (const std::string& name : {"obj_" + thing.id, thing.picture(), thing.twin()})
        if (engine::Object* object = level_.scene.find(name)) level_.scene.erase(*object);
}

void SecretSearch::WinSecretRoom() {
    SecretRecord& run = record();
    // A badge is earned by not having been lost during the run; those from earlier runs are left
    // in place.
    for (const Badge& badge : badges)
        if (!run.lost.contains(badge.id)) run.achiev.insert(badge.id);
    // Zero means that there is no best time yet. With a best of 400, a run of 350 replaces it and
    // one of 500 does not.
    if (run.best_time == 0 || run.curr_time < run.best_time) run.best_time = run.curr_time;

    level_.interface.get<SecretClock>().PauseTimer();
    level_.interface.get<SecretCounter>().Hide();
    level_.interface.get<SecretPanel>().UpdateAchievpanel();
    level_.service<Achievements>().CheckGiveCustomAchiev("getsecretroom");
    level_.progress.common().gamewin = true;
    level_.progress.common().gamestart = false;
    level_.app.save();  // whatever becomes of the box
    if (won) won(run);
}

}  // namespace game
