/*
 * Mixes the playing voices into one stereo stream of 16 bit samples. start() enters a voice
 * without samples and returns its number, give() brings the samples later, and mix() adds up what
 * is ready and drops what is over. The public methods take `lock_`, as they share the voices and
 * volumes; add() relies on mix() holding it.
 */
#include "desktop/sound/mixer.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

namespace desktop {

namespace {
constexpr float shortest_fade = 0.03f;             // a sound that stops at once would click
constexpr float slide = 1 / (0.02f * sound_rate);  // and so would a volume that jumps

float per_frame(float fade) { return 1 / (std::max(shortest_fade, fade) * sound_rate); }

// Many loud sounds at once are pressed together near the top, instead of being cut off there.
std::int16_t pressed(float value) {
    // Values up to 0.7 pass unchanged; 1.0 becomes about 0.93, and nothing gets beyond 1, so the
    // result fits 16 bits.
    constexpr float free = 0.7f, rest = 1 - free;
    const float size = std::abs(value);
    if (size > free) value = std::copysign(free + rest * std::tanh((size - free) / rest), value);
    return static_cast<std::int16_t>(value * 32767);
}
}  // namespace

int Mixer::start(Channel channel, std::string path, bool loop, float fade) {
    const std::lock_guard hold(lock_);
    // With a fade the gain starts at 0. It moves only in add(), so the fade waits for the samples
    // to arrive.
    voices_.push_back({++last_, channel, std::move(path), loop, fade > 0 ? 0.f : 1.f, fade > 0 ? per_frame(fade) : 0});
    return last_;
}

void Mixer::give(int voice, Clip clip) {
    const std::lock_guard hold(lock_);
    const auto found = std::ranges::find(voices_, voice, &Voice::number);
    // The voice may have been stopped while its samples were being made. Missing or empty samples
    // end it too: add() would read past the end of an empty loop.
    if (found == voices_.end()) return;
    if (clip && !clip->empty()) found->clip = std::move(clip);
    else voices_.erase(found);
}

bool Mixer::wants(int voice) const {
    const std::lock_guard hold(lock_);
    return std::ranges::find(voices_, voice, &Voice::number) != voices_.end();
}

void Mixer::stop(Channel channel, std::string_view path, float fade) {
    const std::lock_guard hold(lock_);
    std::erase_if(voices_, [&](Voice& v) {
        if (!v.is(channel, path)) return false;
        // A voice already ending keeps its fade, so that repeated stops do not stretch it; only a
        // stop without a fade hurries it.
        if (!std::exchange(v.ends, true) || fade <= 0) v.change = -per_frame(fade);
        return v.paused || !v.clip;  // nobody hears it go
    });
}

void Mixer::pause(Channel channel, std::string_view path, bool paused) {
    const std::lock_guard hold(lock_);
    for (Voice& v : voices_)
        if (v.is(channel, path)) v.paused = paused;
}

void Mixer::volume(Channel channel, float volume) {
    const std::lock_guard hold(lock_);
    volumes_[channel].wanted = volume;
    // With nothing playing there is no click to avoid, so the volume jumps.
    if (voices_.empty()) volumes_[channel].now = volume;
}

std::size_t Mixer::voices() const {
    const std::lock_guard hold(lock_);
    return voices_.size();
}

void Mixer::add(Voice& v, std::size_t frames) {
    // A copy, because each voice of the channel must start from the same volume; mix() moves the
    // shared one afterwards.
    float volume = volumes_[v.channel].now;
    const float wanted = volumes_[v.channel].wanted;
    const Samples& sound = *v.clip;
    for (std::size_t i = 0; i < frames; ++i) {
        // `at` counts single samples, two to a frame, so a clip needs an even number of them.
        if (v.at >= sound.size()) {
            if (!v.loop) break;
            v.at = 0;
        }
        volume = std::clamp(wanted, volume - slide, volume + slide);
        v.gain = std::clamp(v.gain + v.change, 0.f, 1.f);
        const float loud = volume * v.gain / 32768;
        sum_[2 * i] += loud * sound[v.at];
        sum_[2 * i + 1] += loud * sound[v.at + 1];
        v.at += 2;
    }
}

void Mixer::mix(std::int16_t* out, std::size_t frames) {
    const std::lock_guard hold(lock_);
    sum_.assign(frames * 2, 0);
    for (Voice& v : voices_)
        if (v.clip && !v.paused) add(v, frames);
    for (Volume& v : volumes_) {
        // The same way the copies in add() could go in this block, so the next one continues
        // without a jump.
        const float most = slide * static_cast<float>(frames);
        v.now = std::clamp(v.wanted, v.now - most, v.now + most);
    }
    // A voice at gain 0 that is not ending is just fading in, and stays.
    std::erase_if(voices_, [](const Voice& v) {
        return (v.ends && v.gain <= 0) || (v.clip && !v.loop && v.at >= v.clip->size());
    });
    // `out` needs room for two samples per frame.
    std::ranges::transform(sum_, out, pressed);
}

}  // namespace desktop
