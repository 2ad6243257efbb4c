#include "engine/sounds.hpp"

#include <algorithm>
#include <utility>

namespace engine {

void Sounds::play(Sound sound) {
    if (sound.channel == Sound::Soundtrack)
        silence([](const Playing& p) { return p.sound.channel == Sound::Soundtrack; }, 1);
    if (speaker) speaker->start(sound);
    const float seconds = sound.channel == Sound::Effect ? effect_seconds : voice_seconds;
    const bool endless = sound.loop || sound.channel == Sound::Soundtrack;  // music is ended by whoever plays it
    playing_.push_back({std::move(sound), endless ? 1e9 : seconds});
}

void Sounds::silence(const std::function<bool(const Playing&)>& which, float fade) {
    std::erase_if(playing_, [&](const Playing& p) {
        if (!which(p)) return false;
        if (speaker) speaker->stop(p.sound, fade);
        return true;
    });
}

void Sounds::stop(Sound::Channel channel, std::string_view path, float fade) {
    silence([&](const Playing& p) { return p.sound.channel == channel && p.sound.path == path; }, fade);
}

void Sounds::stop_all(float fade) {
    silence([](const Playing&) { return true; }, fade);
}

void Sounds::pause(bool paused) {
    paused_ = paused;
    if (speaker) speaker->pause(nullptr, paused);
}

void Sounds::pause(Sound::Channel channel, std::string_view path, bool paused) {
    for (Playing& p : playing_)
        if (p.sound.channel == channel && p.sound.path == path && std::exchange(p.paused, paused) != paused && speaker)
            speaker->pause(&p.sound, paused);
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
    std::vector<End> ends;
    std::erase_if(playing_, [&](Playing& p) {
        if (!p.paused) p.left -= seconds;
        if (p.left > 0) return false;
        if (p.sound.end) ends.push_back(std::move(p.sound.end));
        return true;
    });
    for (const End& end : ends) end();
}

}  // namespace engine
