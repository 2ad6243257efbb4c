/*
 * Builds waves sample by sample and keeps no state between calls. tone adds up fading sine
 * partials, and pluck, chime, knock and clink are only different lists of partials for it. breath
 * filters noise drawn from the tape it is given, while glide follows a phase along a moving pitch.
 * These two multiply each sample by a Shape; tone brings its own rise and fall instead.
 */
#include "desktop/sound/noises.hpp"

#include <algorithm>

namespace desktop {

namespace {
constexpr float rate = sound_rate;
std::size_t frames(float seconds) { return static_cast<std::size_t>(seconds * rate); }
float part(std::size_t i, std::size_t of) { return static_cast<float>(i) / static_cast<float>(of); }
}  // namespace

Wave tone(float hertz, float seconds, std::initializer_list<Partial> partials, float attack) {
    Wave out(frames(seconds));
    for (const Partial& p : partials) {
        const float step = turn * hertz * p.height / rate;
        // Partials above some 17.5 kHz (2.5 / turn * 44100) are left out: past half the sample
        // rate they would fold back as wrong, lower pitches.
        if (step > 2.5f) continue;
        // A swinging value goes on by itself, without a sine for every sample.
        const float next_turn = 2 * std::cos(step), fade = std::exp(-p.fades / rate);
        // The sines of steps -1 and 0. From them next becomes sin(step), then sin(2 * step), and
        // so on.
        float before = -std::sin(step), now = 0, volume = p.volume;
        for (float& o : out) {
            o += now * volume;
            const float next = next_turn * now - before;
            before = now, now = next;
            volume *= fade;
        }
    }
    const std::size_t rise = std::min(out.size(), frames(attack)), fall = std::min<std::size_t>(out.size(), 2000);
    for (std::size_t i = 0; i < rise; ++i) out[i] *= part(i, rise);
    for (std::size_t i = 0; i < fall; ++i) out[out.size() - 1 - i] *= part(i, fall);
    return out;
}

Wave pluck(float hertz, float seconds) {
    return tone(hertz, seconds, {{1, 1, 3.2f}, {2, 0.42f, 5}, {3, 0.2f, 8}, {4, 0.08f, 12}});
}
Wave chime(float hertz, float seconds) {
    return tone(hertz, seconds, {{1, 1, 3}, {2.76f, 0.35f, 6}, {5.4f, 0.16f, 11}, {0.5f, 0.15f, 3}});
}
Wave knock(float hertz) { return tone(hertz, 0.16f, {{1, 1, 38}, {1.7f, 0.6f, 55}, {2.9f, 0.35f, 80}}, 0.001f); }
Wave clink(float hertz) {
    return tone(hertz, 0.3f, {{1, 1, 24}, {1.51f, 0.7f, 30}, {2.37f, 0.5f, 40}, {3.9f, 0.3f, 60}}, 0.001f);
}

Wave breath(Tape& tape, float seconds, float low, float high, Shape shape) {
    Wave out(frames(seconds));
    const float keep_high = 1 - std::exp(-turn * high / rate), keep_low = 1 - std::exp(-turn * low / rate);
    float a = 0, b = 0, bottom = 0;
    for (std::size_t i = 0; i < out.size(); ++i) {
        a += keep_high * (tape.noise() - a);
        b += keep_high * (a - b);
        bottom += keep_low * (b - bottom);
        out[i] = (b - bottom) * shape(part(i, out.size()));
    }
    return out;
}

Wave glide(float from, float to, float seconds, Shape shape, float rough, float sway) {
    Wave out(frames(seconds));
    double phase = 0;  // exact enough to come back to its beginning after a long loop
    for (std::size_t i = 0; i < out.size(); ++i) {
        const float p = part(i, out.size()), at = p * seconds;
        const float o = static_cast<float>(phase) * turn;
        out[i] = std::sin(o);
        // Overtones 2 to 11, weaker as their number grows, while the higher end of the glide keeps
        // them under 9000 Hz: at 1000 Hz the last one is the eighth.
        for (int n = 2; rough > 0 && n < 12; ++n)
            if (std::max(from, to) * static_cast<float>(n) < 9000)
                out[i] += rough / static_cast<float>(n) * std::sin(static_cast<float>(n) * o);
        out[i] *= shape(p);
        // Equal times bend the pitch by equal ratios: from 220 to 880 it passes 440 halfway.
        const double bend = from == to ? 1 : std::pow(to / from, p);
        phase += from * bend * (1 + 0.03 * std::sin(turn * sway * at)) / rate;
        if (phase >= 1) phase -= 1;
    }
    return out;
}

}  // namespace desktop
