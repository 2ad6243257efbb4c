// The films of the story, and clearing the screen for a scene.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/play_hud.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
constexpr float fade_time = .3f, lights_up_time = .6f;

// No chapter has made any of these yet.
constexpr std::pair<const char*, const char*> scene_timers[] = {{"rm_car", "tmr_car_bodyguard"},
                                                                {"rm_car", "tmr_car_trip"},
                                                                {"rm_hall", "tmr_hall_disappearance_professor"},
                                                                {"rm_bar", "tmr_bar_close_door"},
                                                                {"rm_examroom", "tmr_examroom_opn_examroom"}};

// The zone that lies over the room on screen, or "".
std::string zone_on_screen(const Level& level) {
    // A mini-game counts as having no zone over it, so it is treated as a room.
    return GetObjectPrefix(level.room.GetCurrent()) == "mg" ? "" : level.subroom.GetCurrentSubRoom();
}
}  // namespace

void Talks::PlayDialogVideo(Film film) {
    films_.push_back(std::move(film));
    // The film that plays stays at the front of the queue until it ends, so a size of 1 means that
    // nothing was playing before this one.
    if (films_.size() == 1) start_film();
}

void Talks::start_film() {
    const Film& film = films_.front();
    if (auto* captions = level_.interface.find<CaptionBar>()) captions->Hide();
    // The list must be read before the sounds are stopped, or end_film would have nothing to bring
    // back.
    ambience_ = level_.audio.GetAudio(Audio::Env);
    level_.audio.StopMusEnv();
    level_.audio.StopAllEnv();
    level_.interface.get<VideoDialog>().Show(
        film.video, film.block_input, [this] { end_film(true); }, film.skip_delay);
    // The end comes even when the film is erased, and so also when it is stopped: by then it is counted as over.
    const auto ran_out = [this, number = films_over_] {
        // The first film carries the number 0. If it is skipped, end_film raises films_over_ to 1
        // before it stops the video, so the end that this sets off no longer matches and is
        // ignored.
        if (number == films_over_) end_film(false);
    };
    level_.engine.motion.play(film.video, "", ran_out, true);
}

void Talks::end_film(bool skipped) {
    // The film is moved out of the queue because its callbacks are still needed after it has been
    // popped.
    const Film film = std::move(films_.front());
    films_.pop_front();
    ++films_over_;
    level_.engine.motion.stop(film.video);
    if (skipped)  // or the film would talk on
        for (const Audio::Kind kind : {Audio::Voc, Audio::Sfx}) level_.audio.StopAll(kind, .2f);
    // This happens even when another film follows, because start_film fills ambience_ anew from
    // what is playing.
    level_.audio.EnvPlay(ambience_, 2);
    level_.audio.PlayMusEnv();
    level_.interface.get<VideoDialog>().Hide();
    // The next film starts before the callback runs. The other way round, a film that the callback
    // asks for on an empty queue would be started by PlayDialogVideo and then once more here.
    if (!films_.empty()) start_film();
    if (const auto& end = skipped && film.skip ? film.skip : film.end) end(skipped);
}

void Talks::set_timers(const std::string& timer, bool active) {
    // A named timer is switched whatever room is on screen. Without a name, only the listed timers
    // of the current room are, and those absent from the scene are passed over.
    if (!timer.empty()) return void(level_.scene[timer].active = active);
    for (const auto& [room, name] : scene_timers)
        if (engine::Object* found = level_.scene.find(name); found && level_.room.GetCurrent() == room)
            found->active = active;
}

void Talks::InterfaceSetVisible(bool visible) { set_play_hud(level_, visible, visible ? 0 : fade_time); }

void Talks::SetDark(bool dark) {
    set_play_hud(level_, !dark, dark ? 0 : lights_up_time);
    // The place is blackened through its colour alone; its alpha and its input stay as they are.
    engine::Object& place = level_.scene[level_.room.GetCurrent()];
    place.red = place.green = place.blue = dark ? 0 : 1;
}

// A zone's frame hangs in the zone, and fades with it.
void Talks::HideCurrentInterface() {
    InterfaceSetVisible(false);
    const std::string zone = zone_on_screen(level_);
    if (zone.empty()) return level_.room.SetCurrentRoomInput(false);
    // Input goes at once, so that no click lands in the zone while it fades. The zone itself is
    // made inactive only when the fade has ended.
    level_.scene[zone].input = level_.scene["subroom"].input = false;
    level_.engine.motion.tween("subroom", engine::Alpha, {{0, 0, 1}, {fade_time, 0, 0}});
    level_.engine.motion.tween(zone, engine::Alpha, {{0, 0, 1}, {fade_time, 0, 0}},
                               {.end = [this, zone] { level_.scene[zone].active = false; }});
}

void Talks::ShowCurrentInterface() {
    InterfaceSetVisible(true);
    // The zone is looked up afresh, not remembered from HideCurrentInterface, so the same place
    // must be on screen for both calls.
    const std::string zone = zone_on_screen(level_);
    engine::Object& place = level_.scene[zone.empty() ? level_.room.GetCurrent() : zone];
    // Hiding left the zone inactive, so it has to be active again before it fades in. For a room
    // this gives back the input.
    place.input = place.active = true;
    if (zone.empty()) return;
    level_.scene["subroom"].input = true;
    for (const std::string& name : {zone, std::string("subroom")})
        level_.engine.motion.tween(name, engine::Alpha, {{0, 0, 0}, {fade_time, 0, 1}});
}

}  // namespace game
