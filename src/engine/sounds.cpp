/*
 * Keeps a list of the sounds that count as heard, each with the seconds it has left, and passes
 * each change on to the speaker if one is set. Playing adds an entry, and step counts the entries
 * down and calls their end handlers. Without a speaker the list and its clock run just the same.
 */
#include "engine/sounds.hpp"

#include <algorithm>
#include <utility>

namespace engine {

void Sounds::play(Sound sound) {
    const auto is_music = [](const Sound& s) { return s.channel == Sound::Soundtrack && !s.sample; };
    const auto track = std::ranges::find_if(playing_, is_music, &Playing::sound);
    // The path is copied because stop erases the entry that owns it and then still needs the path
    // for the speaker.
    if (is_music(sound) && track != playing_.end()) stop(Sound::Soundtrack, std::string(track->sound.path), 1);
    if (speaker) speaker->start(sound);
    const float seconds = sound.channel == Sound::Effect || sound.sample ? effect_seconds : voice_seconds;
    const bool endless = sound.loop || is_music(sound);  // music is ended by whoever plays it
    // The speaker has been started by now, since the move empties the sound. An endless one gets
    // 1e9 seconds, some thirty years; a voice that does not loop gets voice_seconds.
    playing_.push_back({std::move(sound), endless ? 1e9 : seconds});
}

// The speaker always hears of it: a recording may be longer than the list holds its sound for.
void Sounds::stop(Sound::Channel channel, std::string_view path, float fade) {
    // A sound that is stopped goes without its end handler being called.
    std::erase_if(playing_, [&](const Playing& p) { return p.sound.channel == channel && p.sound.path == path; });
    if (!speaker) return;
    const Sound sound{.channel = channel, .path = std::string(path)};
    speaker->stop(&sound, fade);
}

void Sounds::stop_all(float fade) {
    playing_.clear();
    if (speaker) speaker->stop(nullptr, fade);
}

void Sounds::pause(bool paused) {
    paused_ = paused;
    if (!speaker) return;
    // Resuming all would also wake the sounds paused singly, so the loop pauses those again.
    speaker->pause(nullptr, paused);
    for (const Playing& p : playing_)  // what was paused by itself waits for its own word
        if (p.paused && !paused) speaker->pause(&p.sound, true);
}

void Sounds::pause(Sound::Channel channel, std::string_view path, bool paused) {
    for (Playing& p : playing_)
        if (p.sound.channel == channel && p.sound.path == path) p.paused = paused;
    if (!speaker) return;
    const Sound sound{.channel = channel, .path = std::string(path)};
    speaker->pause(&sound, paused);
}

void Sounds::volume(Sound::Channel channel, float volume) {
    volumes_[channel] = std::clamp(volume, 0.f, 1.f);
    if (speaker) speaker->volume(channel, volumes_[channel]);
}

bool Sounds::playing(std::string_view path) const {
    return std::any_of(playing_.begin(), playing_.end(), [&](const Playing& p) { return p.sound.path == path; });
}

void Sounds::step(double seconds) {
    if (paused_ || playing_.empty()) return;
    // Handlers are collected first and called once the list is settled, since one may play or stop
    // a sound and so change the list.
    std::vector<End> ends;
    std::erase_if(playing_, [&](Playing& p) {
        // A sound paused singly keeps its remaining time while the others run down.
        if (!p.paused) p.left -= seconds;
        if (p.left > 0) return false;
        if (p.sound.end) ends.push_back(std::move(p.sound.end));
        return true;
    });
    for (const End& end : ends) end();
}

}  // namespace engine
