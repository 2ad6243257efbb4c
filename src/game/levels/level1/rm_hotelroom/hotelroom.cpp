/*
 * Plays the opening film when the room opens, until it has been seen to its end or skipped. Init()
 * makes the timer that PreOpen() relies on. PreOpen() darkens the screen if the film is still due,
 * the timer starts the film, and the film's end calls intro_over(), which lifts the dark and sets
 * the story going. The event see_intro_1 is what keeps the film from coming back.
 */
#include "game/levels/level1/rm_hotelroom/hotelroom.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
constexpr const char* window = "level1/env/aud_window1_env";
constexpr const char* intro_voice = "level1/voc/aud_see_intro_1_voc";
constexpr const char* intro_sound = "level1/sfx/aud_see_intro_1";
}  // namespace

void Hotelroom::Init() {
    StoryRoom::Init();
    level().scene.create(engine::Kind::Timer, "tmr_hotelroom_intro", "rm_hotelroom");
    // The open door shows whether the corridor's lamps burn.
    level().events.AddSubscriber("see_corridor_3", [this] { level().scene["spr_hotelroom_corridor_lit"].alpha = 1; });
}

void Hotelroom::PreOpen() {
    StoryRoom::PreOpen();
    level().audio.PlayAudio(Audio::Env, window, true, .2f);
    // The event is set in intro_over(), so a game left during the film begins it again at the next
    // opening.
    if (!level().progress.IsEventDone("see_intro_1")) hide_all();
}

void Hotelroom::hide_all() {
    level().service<Talks>().SetDark(true);
    level().engine.motion.timer("tmr_hotelroom_intro", .001, [this] { see_intro(); });  // as soon as the room moves
}

void Hotelroom::see_intro() {
    // The timer has done its one job by now.
    level().scene.erase("tmr_hotelroom_intro");
    level().audio.PlayAudio(Audio::Voc, intro_voice);
    level().audio.PlayAudio(Audio::Sfx, intro_sound);
    level().service<Talks>().PlayDialogVideo({"vid_hotelroom_intro", [this](bool skipped) { intro_over(skipped); }});
}

void Hotelroom::intro_over(bool skipped) {
    // Voice and sound are played apart from the video, so a skip has to fade them out itself;
    // otherwise they are left to run out.
    if (skipped) {
        level().audio.StopAudio(Audio::Voc, intro_voice, .2f);
        level().audio.StopAudio(Audio::Sfx, intro_sound, .2f);
    }
    level().service<Talks>().SetDark(false);
    // Marked as done before the handlers are called, so that a handler asking for the progress
    // finds it already set.
    level().progress.SetEventDone("see_intro_1");
    level().events.CallEventHandler("see_intro_1");
    level().captions.ShowBbt("bbt_hotelroom_after_see_intro_1");
    level().story.key_task("lvl1_1_after_intro");
    level().audio.PlayAudio(Audio::Env, window, true, .2f);
    level().audio.PlayMusEnv("mus_env/aud_track1_mus_env", false, 75);
}

std::unique_ptr<StoryRoom> make_hotelroom(Level& level, const story::Room& row) {
    return std::make_unique<Hotelroom>(level, row);
}

}  // namespace game
