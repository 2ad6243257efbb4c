/*
 * Keeps a list of started paths for each kind of sound and passes starts and stops on to the
 * engine. A sound that ends by itself stays listed until it is stopped here or, for effects, until
 * the next one starts. Background music keeps itself going by timers: PlayMusEnv and PlayMusEnvHO
 * each start a track and set a timer that calls them again when its time is up.
 */
#include "game/shared/audio.hpp"

#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <array>

namespace game {

namespace {
constexpr std::array track_seconds{75.f, 112.f, 118.f, 124.f, 66.f, 62.f, 103.f, 162.f, 96.f};
constexpr std::array search_track_seconds{71.f, 88.f};
constexpr float given_track_seconds = 96;

engine::Sound::Channel channel(Audio::Kind kind) {
    switch (kind) {
        case Audio::Sfx: return engine::Sound::Effect;
        case Audio::Env: return engine::Sound::Ambience;
        case Audio::Voc: return engine::Sound::Voice;
        // Mus and MusEnv share this channel; only their lists keep them apart.
        default: return engine::Sound::Soundtrack;
    }
}
}  // namespace

void Audio::PlayAudio(Kind kind, std::string_view path, bool loop, float fade) {
    auto& list = playing_[kind];
    if (kind != Sfx && loop && std::find(list.begin(), list.end(), path) != list.end()) return;
    if (kind == Sfx) list.clear();
    // Stops the older music before the new path is listed, or the new one would be stopped with
    // it.
    if (kind == Mus) StopAllMus(), music_lasts_ = loop;
    level_.engine.sounds.play({channel(kind), std::string(path), loop, fade, {}});
    list.emplace_back(path);
}

void Audio::StopAudio(Kind kind, std::string_view path, float fade) {
    std::erase(playing_[kind], path);
    level_.engine.sounds.stop(channel(kind), path, fade);
}

void Audio::StopAll(Kind kind, float fade, std::string_view spared) {
    // GetAudio gives a copy, which this loop needs, since StopAudio erases from the list itself.
    for (const std::string& path : GetAudio(kind))
        if (path != spared) StopAudio(kind, path, fade);
}

void Audio::EnvPlay(const std::vector<std::string>& paths, float fade) {
    for (const std::string& path : GetAudio(Env))
        if (std::find(paths.begin(), paths.end(), path) == paths.end()) StopAudio(Env, path, 2.5f);
    for (const std::string& path : paths) PlayAudio(Env, path, true, fade);
}

void Audio::PlayMusEnv(std::string_view track, bool again, float seconds) {
    if (!level_.engine.sounds.device) return;
    if (!playing_[Mus].empty() && music_lasts_) {  // a room's own track holds the rotation back until it stops
        // The path is copied because the view may not last until the timer fires. The request is
        // repeated each second while the loop is listed.
        const auto later = [this, path = std::string(track), again, seconds] { PlayMusEnv(path, again, seconds); };
        return level_.engine.motion.timer("tmr_mus_env", 1, later);
    }
    std::string path(track);
    float length = given_track_seconds;
    if (path.empty()) {
        const std::string& chapter = level_.progress.common().chapter;
        const int tracks = chapter == "level3" || chapter == "levelext" ? 9 : 6;
        // Tracks count from 1 and the table from 0: track 8 lasts track_seconds[7], which is 162
        // seconds.
        const int next = draw(tracks, last_track_);
        path = "mus_env/aud_track" + std::to_string(next) + "_mus_env";
        length = track_seconds[static_cast<std::size_t>(next - 1)];
    } else {
        // 0 is never drawn, so any track may follow a given one.
        last_track_ = 0;
    }
    StopMusEnv(true);
    PlayAudio(MusEnv, path, false, 2.5f);
    // With `again` the same path returns, but `seconds` is not passed on, so its next round lasts
    // 96. Otherwise the empty path leads to a draw.
    level_.engine.motion.timer("tmr_mus_env", seconds > 0 ? seconds : length,
                               [this, path = again ? path : std::string(), again] { PlayMusEnv(path, again); });
}

void Audio::begin_rotation() {
    if (playing_[MusEnv].empty()) PlayMusEnv();
}

void Audio::StopMusEnv(bool continuation) {
    if (!continuation) level_.engine.motion.stop("tmr_mus_env");
    StopAll(MusEnv, 2.5f);
}

void Audio::PlayMusEnvHO(int track) {
    const int count = static_cast<int>(search_track_seconds.size());
    // The timer's track + 1 wraps here: 3 becomes (3 - 1) % 2 + 1 = 1.
    track = track > 0 ? (track - 1) % count + 1 : level_.engine.whole(1, count);
    if (!level_.scene.find("tmr_mus_env_ho")) level_.scene.create(engine::Kind::Timer, "tmr_mus_env_ho", "cmn_timers");
    PlayAudio(MusEnv, "mus_env/aud_ho_" + std::to_string(track) + "_mus_env", false, 2.5f);
    level_.engine.motion.timer("tmr_mus_env_ho", search_track_seconds[static_cast<std::size_t>(track - 1)],
                               [this, track] { PlayMusEnvHO(track + 1); });
}

int Audio::draw(int count, int& last) {
    // Needs a count of at least 2: with 1, a second draw would never end.
    const int before = last;
    while (last == before) last = level_.engine.whole(1, count);
    return last;
}

void Audio::play_one_of_four(const std::string& name, int& last) {
    PlayAudio(Mus, name + std::to_string(draw(4, last)) + "_mus", false, 2);
}

}  // namespace game
