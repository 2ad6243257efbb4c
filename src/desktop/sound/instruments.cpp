/*
 * Turns a row of the instrument table, a pitch and a length into a finished Wave. note() first
 * draws two ready waves of one turn each, the lowest partial and the others, then reads them once
 * for each player at slightly different speeds, with loudness from shape(), and adds breath and a
 * short fade at the end. Nothing is kept between calls, and the same arguments give the same
 * samples.
 */
#include "desktop/sound/instruments.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>

namespace desktop {

namespace {
constexpr float pi = 3.14159265f, rate = sound_rate;

// clang-format off
constexpr Instrument instruments[] = {
    // plucked and struck
    {"harp",      -24, -0.35f, 0.66f, .003f, 1.5f, 1.2f, 2.2f, {1, .55f, .30f, .16f, .09f, .05f, .03f}},
    {"guitar",    -24,  0.30f, 0.58f, .002f, 2.2f, 0.5f, 3.5f, {1, .70f, .45f, .28f, .20f, .10f, .08f, .05f}},
    {"piano",     -21, -0.10f, 0.85f, .004f, 0.9f, 0.5f, 2.6f, {1, .45f, .28f, .14f, .09f, .05f, .03f, .02f}},
    {"bass",      -31,  0.00f, 1.00f, .006f, 1.1f, 0.4f, 3.0f, {1, .50f, .22f, .10f, .04f}},
    {"musicbox",   -2,  0.25f, 0.80f, .002f, 2.4f, 1.5f, 3.5f, {1, .00f, .18f, .06f}, 1.33f},
    {"celesta",    -2,  0.30f, 0.80f, .002f, 2.0f, 1.2f, 4.5f, {1, .10f, .00f, .22f}},
    {"bells",      -9, -0.25f, 0.70f, .002f, 0.9f, 2.5f, 1.6f, {1, .45f, .30f, .12f}, 1.38f, 2},
    {"marimba",   -17,  0.20f, 0.85f, .002f, 5.0f, 0.6f, 9.0f, {1, .00f, .00f, .28f}},
    {"drum",      -36,  0.00f, 1.30f, .003f, 5.5f, 0.4f, 7.0f, {1, .55f, .30f}, 0.79f},
    // blown, bowed and sung
    {"flute",      -5,  0.15f, 0.50f, .070f, 0,    0.14f, 0,   {1, .22f, .12f, .04f}, 1, 1, .0045f, .05f},
    {"clarinet",  -15, -0.20f, 0.45f, .050f, 0,    0.12f, 0,   {1, .04f, .42f, .03f, .20f, .02f, .09f}, 1, 1, .0025f, .015f},
    {"horn",      -22, -0.30f, 0.55f, .090f, 0,    0.25f, 0,   {1, .60f, .34f, .15f, .06f, .02f}, 1, 2, .002f},
    {"cello",     -33,  0.25f, 0.50f, .110f, 0,    0.25f, 0,   {1, .62f, .45f, .30f, .16f, .12f, .07f, .04f}, 1, 2, .005f},
    {"violin",    -14, -0.15f, 0.40f, .100f, 0,    0.22f, 0,   {1, .50f, .42f, .24f, .18f, .10f, .06f, .04f}, 1, 2, .006f},
    {"strings",   -17,  0.00f, 0.16f, .450f, 0,    0.90f, 0,   {1, .50f, .30f, .18f, .10f, .06f, .03f}, 1, 4, .004f},
    {"choir",     -14,  0.00f, 0.13f, .500f, 0,    1.10f, 0,   {1, .75f, .20f, .08f, .10f, .04f}, 1, 5, .006f, .02f},
    {"organ",     -12,  0.10f, 0.30f, .020f, 0,    0.06f, 0,   {1, .60f, .25f, .35f, .05f, .12f, .02f, .08f}, 1, 2, .003f, .03f},
};
// clang-format on

// One turn of a wave, ready made: a partial more costs nothing while the note sounds. Its place is told in parts of
// 2^32, which start anew by themselves.
class Turn {
public:
    Turn(const Instrument& i, std::size_t from, std::size_t to, float hertz) {
        for (std::size_t p = from; p < to; ++p) {
            const float times = static_cast<float>(p + 1);
            // Partials above 14000 hertz are left out, since those past half the sample rate would
            // come back as false low tones. For a piano at 1760 hertz the seventh, 12320, stays
            // and the eighth, 14080, goes.
            if (i.partials[p] == 0 || hertz * times * i.stretch > 14000) continue;
            for (std::size_t k = 0; k < size; ++k)
                wave_[k] += i.partials[p] * std::sin(2 * pi * times * static_cast<float>(k) / static_cast<float>(size));
        }
        // One point more than the turn has, so that at() can read `now[1]` behind the last point
        // without wrapping.
        wave_[size] = wave_[0];
    }
    float at(std::uint32_t phase) const {
        // The top 10 bits choose one of 1024 points, the lower 22 say how far to go towards the
        // next: 0x80200000 lies halfway between points 512 and 513. `size` and this shift have to
        // change together.
        const float* now = &wave_[phase >> 22];
        return now[0] + (now[1] - now[0]) * static_cast<float>(phase & 0x3fffff) * (1.f / 0x400000);
    }

private:
    static constexpr std::size_t size = 1024;
    std::array<float, size + 1> wave_{};
};
// `turns` must lie from 0 to below 1, as a larger value does not fit into 32 bits. For the
// starting places in note() this allows five players: 0.23 * 4 is 0.92, but a sixth would get
// 1.15.
std::uint32_t phase_of(float turns) { return static_cast<std::uint32_t>(turns * 4294967296.0); }

// How loud a note is after so many seconds, if it was held for `seconds`.
float shape(const Instrument& i, float at, float seconds) {
    // `attack` and `release` are divisors and must be above 0. The rise is eased at both ends. An
    // instrument with `fades` dies away from the start and faster once let go; one without keeps
    // its level and then falls in a straight line: a flute, 0.07 seconds after its hold, is at
    // half.
    const float risen = std::min(1.f, at / i.attack), after = std::max(0.f, at - seconds);
    const float rise = risen * risen * (3 - 2 * risen);
    return i.fades > 0 ? rise * std::exp(-i.fades * at - after / i.release)
                       : rise * std::max(0.f, 1 - after / i.release);
}
}  // namespace

// Null where there is no such name; otherwise it points into the constant table and stays valid.
const Instrument* find_instrument(std::string_view name) {
    const auto found = std::ranges::find(instruments, name, &Instrument::name);
    return found == std::end(instruments) ? nullptr : found;
}

float pitch(float half_tones) { return 440 * std::exp2(half_tones / 12); }

// A fading note is cut at `7 / fades` at the latest, where it is below a thousandth of its
// loudness: a musicbox note held for 0.2 seconds lasts 2.9 and not 4.7.
Wave note(const Instrument& i, float half_tones, float seconds) {
    const float hertz = pitch(half_tones);
    // What dies away rings on by itself; what is held ends with its player.
    const float length = i.fades > 0 ? std::min(seconds + i.release * 3, 7 / i.fades) : seconds + i.release;
    Wave out(static_cast<std::size_t>(length * rate));
    // Kept apart because only the others lose brightness through `dulls` and run at the stretched
    // speed.
    const Turn first(i, 0, 1, hertz), others(i, 1, std::size(i.partials), hertz);
    // Players out of step add up by the root of their number, so four of them play at half volume
    // each.
    const float volume = i.volume / std::sqrt(static_cast<float>(i.players));
    constexpr std::size_t stretch = 32;  // in which loudness and pitch change evenly
    for (int player = 0; player < i.players; ++player) {
        // Even about the middle: two players are at -0.5 and 0.5, five go from -2 to 2, and the
        // pitch as a whole stays true.
        const float off = static_cast<float>(player) - static_cast<float>(i.players - 1) / 2;
        std::uint32_t phase = phase_of(0.23f * static_cast<float>(player)), upper = phase;
        float loud = 0;
        for (std::size_t k = 0; k < out.size(); k += stretch) {
            const std::size_t end = std::min(out.size(), k + stretch);
            const float at = static_cast<float>(end) / rate;
            const float change = (volume * shape(i, at, seconds) - loud) / static_cast<float>(stretch);
            const float bright = std::exp(-i.dulls * at);
            // The trembling sets in after 0.2 seconds and is full at 0.45; each player has a
            // slightly different speed.
            const float sway = std::sin(2 * pi * (5.1f + 0.37f * off) * at) * std::clamp(4 * at - 0.8f, 0.f, 1.f);
            const float turns = hertz / rate * (1 + 0.0016f * off + i.trembles * sway);
            const std::uint32_t step = phase_of(turns), upper_step = phase_of(turns * i.stretch);
            for (std::size_t n = k; n < end; ++n, phase += step, upper += upper_step)
                out[n] += (loud += change) * (first.at(phase) + bright * others.at(upper));
        }
    }
    if (i.breath > 0) {
        // The seed comes from the pitch, so a note has the same breath each time. `half_tones`
        // must stay above -99 for it.
        std::minstd_rand chance(static_cast<unsigned>(half_tones + 99));
        float air = 0;
        for (std::size_t k = 0; k < out.size(); ++k) {
            // The draw is brought to between -1 and 1, and `air` goes a quarter of the way towards
            // it, which softens the hiss.
            air += 0.25f * (static_cast<float>(chance()) / 0x40000000 - 1 - air);
            out[k] += air * i.breath * volume * shape(i, static_cast<float>(k / 64 * 64) / rate, seconds);
        }
    }
    // Brings the last 400 samples down to exactly 0, as a note cut off earlier would click.
    for (std::size_t k = 0; k < std::min<std::size_t>(out.size(), 400); ++k)
        out[out.size() - 1 - k] *= static_cast<float>(k) / 400;
    return out;
}

}  // namespace desktop
