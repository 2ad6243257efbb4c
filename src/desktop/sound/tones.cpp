/*
 * Makes sounds from nothing but the name in a path: the words found in it choose a recipe, and the
 * name itself seeds the chance that varies it. A recipe builds short waves with tone or breath,
 * lays them into a Tape, may call echo, and ends with finished, which scales to a peak and returns
 * 16-bit stereo. Effects are tapes that stop, ambience and music are rings. All random draws of a
 * recipe come from the one generator in its tape, so an added or moved draw changes whatever is
 * drawn after it.
 */
#include "desktop/sound/tones.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <initializer_list>
#include <random>

namespace desktop {

namespace {
constexpr float pi = 3.14159265f, rate = static_cast<float>(sound_rate);

// Looks for pieces of text, not whole words, and minds capitals: "step" is found in "footstep" and
// "lock" in "unlock". The order of the questions below depends on that.
bool says(std::string_view path, std::initializer_list<std::string_view> words) {
    return std::any_of(words.begin(), words.end(), [&](std::string_view word) { return path.find(word) != path.npos; });
}

// Zero is the a of 440 hertz and 12 half tones double it: 3 gives about 523 hertz, -24 gives 110.
float pitch(float halftones_from_a) { return 440 * std::exp2(halftones_from_a / 12); }

// A piece of sound that notes are laid into. What rings on past the end of a loop goes on at its beginning.
class Tape {
public:
    // right_ takes its size from left_, so left_ has to stay declared before it.
    Tape(float seconds, bool loops, std::string_view path)
        : chance(static_cast<unsigned>(std::hash<std::string_view>{}(path))),
          left_(static_cast<std::size_t>(seconds * rate)),
          right_(left_.size()),
          loops_(loops) {}

    std::mt19937 chance;
    float any(float from, float to) { return std::uniform_real_distribution<float>(from, to)(chance); }
    float seconds() const { return static_cast<float>(left_.size()) / rate; }

    // `at` is in seconds and must not be negative, since it becomes an unsigned frame number.
    void add(float at, const std::vector<float>& sound, float volume, float side = 0) {
        const std::size_t from = static_cast<std::size_t>(at * rate), length = left_.size();
        // Shares the power between the sides: in the middle each gets about 0.71 of the volume.
        // `side` has to stay within -1 and 1, or a root fails.
        const float l = volume * std::sqrt(0.5f - side / 2), r = volume * std::sqrt(0.5f + side / 2);
        for (std::size_t i = 0; i < sound.size(); ++i) {
            std::size_t k = from + i;
            // Past the end, a ring goes on at its beginning, while a tape that stops drops the
            // rest of the sound.
            if (k >= length) {
                if (!loops_) break;
                k %= length;
            }
            left_[k] += sound[i] * l;
            right_[k] += sound[i] * r;
        }
    }

    // The walls of a room answer, on each side at their own time.
    void echo(float much) {
        constexpr std::array<float, 6> delays{0.031f, 0.043f, 0.067f, 0.097f, 0.149f, 0.211f};
        // The walls answer these dry copies. Reading the tracks themselves would make each answer
        // echo the ones before it.
        const std::vector<float> l = left_, r = right_;
        float strength = much;
        // Each later wall answers with three quarters of the one before: 0.2, 0.15, 0.1125 and so
        // on.
        for (std::size_t d = 0; d < delays.size(); ++d, strength *= 0.75f) {
            const std::size_t late = static_cast<std::size_t>(delays[d] * rate);
            for (std::size_t i = 0; i < left_.size(); ++i) {
                // Before the first sound can have come back there is nothing to hear, except in a
                // ring, where the end of the last round still answers.
                if (i < late && !loops_) continue;
                // Adding the length first keeps the unsigned number from falling below zero. In a
                // ring of 705600 frames with a delay of 1367, frame 100 hears frame 704333.
                const std::size_t from = (i + left_.size() - late % left_.size()) % left_.size();
                // The first, third and fifth wall throw the sound to the other side, the rest keep
                // it on its own.
                left_[i] += strength * (d % 2 ? l : r)[from];
                right_[i] += strength * (d % 2 ? r : l)[from];
            }
        }
    }

    // Scales the loudest sample to the share `loudest` of the full range, so volumes given to add
    // count only against each other. 0.4 makes the peak about 13107; more than 1 would not fit
    // into 16 bits.
    Samples finished(float loudest) const {
        // Starting above zero keeps a silent tape from dividing by zero.
        float peak = 1e-6f;
        for (std::size_t i = 0; i < left_.size(); ++i) peak = std::max({peak, std::abs(left_[i]), std::abs(right_[i])});
        const float scale = loudest / peak * 32767;
        Samples out;
        out.reserve(left_.size() * 2);
        for (std::size_t i = 0; i < left_.size(); ++i) {
            const float end =
                loops_ ? 1 : std::min(1.f, static_cast<float>(left_.size() - i) / 900);  // no click when it stops
            out.push_back(static_cast<std::int16_t>(left_[i] * scale * end));
            out.push_back(static_cast<std::int16_t>(right_[i] * scale * end));
        }
        return out;
    }

private:
    std::vector<float> left_, right_;
    bool loops_;
};

// `fades` is a rate per second: with 3, a part is down to about 37 percent after a third of a
// second, and with 0 it holds its volume.
struct Part {
    float height, volume, fades;
};  // of a tone: times its pitch, and how fast it dies away

// Adds up the parts as decaying sines, then shapes both ends of the sum. `attack` is the time in
// seconds that the beginning takes to rise.
std::vector<float> tone(float hertz, float seconds, std::initializer_list<Part> parts, float attack = 0.004f) {
    std::vector<float> out(static_cast<std::size_t>(seconds * rate));
    for (const Part& part : parts) {
        const float step = 2 * pi * hertz * part.height / rate;
        // A step of pi is half the sample rate, above which a pitch folds back as a false lower
        // one. This leaves out parts above about 17500 hertz.
        if (step > 2.5f) continue;
        // A swinging value goes on by itself, without a sine for every sample.
        const float turn = 2 * std::cos(step), fade = std::exp(-part.fades / rate);
        // These are the sines of minus one step and of zero. The next value is twice the cosine of
        // the step times the present one, less the one before, so the first new value is the sine
        // of one step.
        float before = -std::sin(step), now = 0, volume = part.volume;
        for (float& o : out) {
            o += now * volume;
            const float next = turn * now - before;
            before = now, now = next;
            volume *= fade;
        }
    }
    // Notes are often cut while they still ring, so about 45 milliseconds at the end go down to
    // zero. A shorter sound has its rise and fall limited to its length, and the two then overlap.
    const std::size_t rise = std::min(out.size(), static_cast<std::size_t>(attack * rate)),
                      fall = std::min<std::size_t>(out.size(), 2000);
    for (std::size_t i = 0; i < rise; ++i) out[i] *= static_cast<float>(i) / static_cast<float>(rise);
    for (std::size_t i = 0; i < fall; ++i) out[out.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fall);
    return out;
}
// Whole multiples of the pitch blend into one string-like note, and the higher ones die sooner.
std::vector<float> pluck(float hertz, float seconds) {
    return tone(hertz, seconds, {{1, 1, 3.2f}, {2, 0.42f, 5}, {3, 0.2f, 8}, {4, 0.08f, 12}});
}
// The parts at 2.76 and 5.4 times the pitch fit no whole multiple, which gives the ring of metal;
// the one at a half lies an octave below.
std::vector<float> chime(float hertz, float seconds) {
    return tone(hertz, seconds, {{1, 1, 3}, {2.76f, 0.35f, 6}, {5.4f, 0.16f, 11}, {0.5f, 0.15f, 3}});
}

// Breath and rustle: noise between two heights, whose loudness follows `shape` (0 to 1 over its length).
template <class Shape> std::vector<float> breath(Tape& tape, float seconds, float low, float high, Shape shape) {
    std::vector<float> out(static_cast<std::size_t>(seconds * rate));
    // Turns a height in hertz into the part of the way that a smoothed value goes in each frame:
    // 1200 hertz gives about 0.16.
    const float keep_high = 1 - std::exp(-2 * pi * high / rate), keep_low = 1 - std::exp(-2 * pi * low / rate);
    float a = 0, b = 0, bottom = 0;
    for (std::size_t i = 0; i < out.size(); ++i) {
        // Smoothing twice takes away what lies above `high`; the slower `bottom` follows what lies
        // below `low` and is subtracted. One random number is drawn for each frame, so the length
        // of a breath also changes what later draws give.
        a += keep_high * (tape.any(-1, 1) - a);
        b += keep_high * (a - b);
        bottom += keep_low * (b - bottom);
        out[i] = (b - bottom) * shape(static_cast<float>(i) / static_cast<float>(out.size()));
    }
    return out;
}
// The parts fade so fast that little is left after a tenth of a second, and the attack of a
// millisecond keeps the blow hard.
std::vector<float> knock(float hertz) {
    return tone(hertz, 0.16f, {{1, 1, 38}, {1.7f, 0.6f, 55}, {2.9f, 0.35f, 80}}, 0.001f);
}
void tick(Tape& t, float at, float volume) {
    t.add(at, breath(t, 0.018f, 1200, 7000, [](float p) { return (1 - p) * (1 - p); }), volume * 2);
    t.add(at, knock(760), volume * 0.4f);
}
}  // namespace

// Goes through the kinds in order and the first that fits makes the sound, so moving a block can
// change what a name with several words sounds like.
Samples effect_sound(std::string_view path) {
    // Without a slash, rfind gives npos, and one more wraps to zero, so the whole path stays.
    // Otherwise the folders go, and neither their words nor their spelling affect the sound.
    path.remove_prefix(std::min(path.size(), path.rfind('/') + 1));
    // A swell from nothing to nothing, with a flutter between 0.1 and 1 that swings nearly seven
    // times.
    const auto rustle = [](float p) { return std::sin(p * pi) * (0.55f + 0.45f * std::sin(p * 43)); };
    // This comes first so that "aud_xx_use_cane" refuses instead of sounding like "use". "unlock"
    // contains "lock" and has to be let through to the doors below.
    if (says(path, {"xx", "wrong", "_hh", "lock"}) && !says(path, {"unlock", "win"})) {
        Tape t(0.5f, false, path);
        t.add(0, knock(150), 1);
        t.add(0.11f, knock(132), 0.9f);
        // Under the two knocks the tone sinks from 196 to 175 hertz.
        t.add(0, tone(196, 0.25f, {{1, 0.5f, 14}, {2, 0.12f, 18}}), 0.6f);
        t.add(0.11f, tone(175, 0.3f, {{1, 0.5f, 12}, {2, 0.12f, 18}}), 0.6f);
        t.echo(0.12f);
        return t.finished(0.4f);
    }
    if (says(path, {"win", "achiev", "finish"})) {
        Tape t(2.4f, false, path);
        float at = 0;
        // A major chord climbing from c, e and g to the next c and e. The notes start 0.13 seconds
        // apart and wander from -0.25 on the left to 0.27 on the right.
        for (const float note : {3.f, 7.f, 10.f, 15.f, 19.f})
            t.add(at, chime(pitch(note), 2), 0.8f, at - 0.25f), at += 0.13f;
        t.echo(0.25f);
        return t.finished(0.42f);
    }
    if (says(path,
             {"paper", "photo", "note", "postcard", "map", "diary", "album", "page", "picture", "clipping", "print"})) {
        Tape t(0.5f, false, path);
        t.add(0, breath(t, 0.22f, 1500, 6500, rustle), 1, -0.2f);
        t.add(0.17f, breath(t, 0.26f, 1100, 5000, rustle), 0.7f, 0.2f);
        return t.finished(0.3f);
    }
    if (says(path, {"get_", "take", "taking", "collect"})) {
        Tape t(1.1f, false, path);
        // The second pluck lies a fifth above the first, and the faint chime an octave above the
        // second.
        t.add(0, pluck(pitch(7), 0.8f), 0.7f, -0.2f);
        t.add(0.08f, pluck(pitch(14), 0.9f), 0.8f, 0.2f);
        t.add(0.08f, chime(pitch(26), 0.7f), 0.2f);
        t.echo(0.2f);
        return t.finished(0.38f);
    }
    if (says(path, {"hint", "glow", "task", "mystic", "mystery", "teleport", "morph", "amulet", "crystal", "skip",
                    "spirit", "menter"})) {
        Tape t(1.9f, false, path);
        for (int i = 0; i < 7; ++i) {
            // The draw ends at 4.99 so that the cut-off index stays between 0 and 4. From the
            // fifth note on, an octave is added, so the run climbs even though its notes are
            // drawn.
            constexpr std::array<float, 5> scale{3, 5, 10, 12, 15};
            const float at = 0.07f * static_cast<float>(i);
            t.add(at, chime(pitch(12 + scale[static_cast<std::size_t>(t.any(0, 4.99f))] + (i > 3 ? 12.f : 0.f)), 1.2f),
                  0.5f, t.any(-0.6f, 0.6f));
        }
        t.echo(0.3f);
        return t.finished(0.3f);
    }
    if (says(path, {"storm", "lightn", "dynamite", "explo", "break", "crash", "fall", "landfall", "scary", "monster",
                    "attack"})) {
        Tape t(2.6f, false, path);
        // The rumble swells within the first fortieth, about 60 milliseconds, then dies away while
        // it wavers. The brighter burst laid over it is gone after half a second.
        t.add(0,
              breath(
                  t, 2.5f, 25, 240,
                  [](float p) { return (1 - p) * (1 - p) * std::min(1.f, p * 40) * (0.7f + 0.3f * std::sin(p * 61)); }),
              1);
        t.add(0, breath(t, 0.5f, 300, 3000, [](float p) { return (1 - p) * (1 - p) * (1 - p); }), 0.18f);
        t.echo(0.3f);
        return t.finished(0.5f);
    }
    if (says(path, {"opn", "open", "door", "drawer", "unlock", "cls", "box", "cap", "creak"})) {
        Tape t(1.1f, false, path);
        tick(t, 0, 0.8f);
        const float height = t.any(120, 170);  // wood that sticks and slips
        // The knocks follow one another so closely that they join into a creak. The gap starts at
        // 21 milliseconds and mostly shrinks; its floor of 6 also makes sure that the loop ends.
        for (float at = 0.08f, wait = 0.021f; at < 0.62f;
             at += wait, wait = std::max(0.006f, wait * t.any(0.965f, 1.02f)))
            t.add(at, knock(height * (1 + at * 0.5f) * t.any(0.97f, 1.04f) * 2.3f), 0.13f * std::sin(at / 0.62f * pi),
                  at - 0.3f);
        t.add(0.64f, knock(110), 0.8f);
        t.echo(0.2f);
        return t.finished(0.4f);
    }
    if (says(path, {"water", "oil", "acid", "spray", "liquid", "flask", "kettle", "funnel", "steam", "ladle", "gasoil",
                    "petrol", "vessel"})) {
        Tape t(1.2f, false, path);
        for (int i = 0; i < 9; ++i) {
            const float at = 0.09f * static_cast<float>(i) + t.any(0, 0.05f), hertz = t.any(420, 900);
            std::vector<float> drop(static_cast<std::size_t>(0.09f * rate));
            float turn = 0;
            for (std::size_t k = 0; k < drop.size(); ++k) {
                const float p = static_cast<float>(k) / static_cast<float>(drop.size());
                // The pitch climbs to almost 1.9 times its start, so the angle is summed frame by
                // frame. Working it out from the time and the present pitch alone would bend the
                // sweep.
                turn += 2 * pi * hertz * (1 + p * 0.9f) / rate;
                drop[k] = std::sin(turn) * std::sin(p * pi) * (1 - p);
            }
            t.add(at, drop, 0.7f, t.any(-0.5f, 0.5f));
        }
        t.echo(0.2f);
        return t.finished(0.32f);
    }
    if (says(path,
             {"saw", "axe", "hammer", "chisel", "crowbar", "shovel", "pick", "wrench", "knife", "blade", "stone"})) {
        Tape t(1, false, path);
        // Three strokes from left to right, each a knock with a short scrape.
        for (const float at : {0.f, 0.24f, 0.5f}) {
            t.add(at, knock(t.any(190, 230)), 1, at - 0.25f);
            t.add(at, breath(t, 0.12f, 700, 4200, [](float p) { return 1 - p; }), 0.4f);
        }
        t.echo(0.15f);
        return t.finished(0.42f);
    }
    if (says(path, {"bell", "timer", "beep"})) {
        Tape t(1.6f, false, path);
        t.add(0, chime(pitch(15), 1.5f), 1);
        t.echo(0.2f);
        return t.finished(0.35f);
    }
    if (says(path, {"move", "slide", "disc", "track", "ball", "display", "footstep", "step"})) {
        Tape t(0.45f, false, path);
        t.add(0, breath(t, 0.24f, 180, 1300, [](float p) { return std::sin(p * pi); }), 0.9f);
        // The knock falls just before the sliding ends, as if something came to rest.
        t.add(0.2f, knock(t.any(200, 250)), 0.7f);
        return t.finished(0.34f);
    }
    // Asked late, so a name that also holds a tool or a door takes that sound instead.
    if (says(path, {"use"})) {
        Tape t(0.9f, false, path);
        tick(t, 0, 0.7f);
        t.add(0.05f, knock(t.any(230, 270)), 0.8f);
        t.add(0.12f, pluck(pitch(2), 0.7f), 0.5f);
        t.add(0.12f, chime(pitch(t.any(0, 1) > 0.5f ? 21 : 19), 0.6f), 0.16f);
        t.echo(0.18f);
        return t.finished(0.4f);
    }
    // A name that fits no kind still gets a short tick, so each path has a sound.
    Tape t(0.16f, false, path);
    tick(t, 0, 1);
    return t.finished(0.28f);
}

Samples ambience_loop(std::string_view path) {
    path.remove_prefix(std::min(path.size(), path.rfind('/') + 1));
    constexpr float length = 16, overlap = 2;
    Tape t(length, true, path);
    // Noise cannot be wound into a ring, so its end is laid over its beginning.
    const auto lay = [&](float low, float high, float volume, float waves, float depth, float side) {
        // Each layer starts its swell elsewhere, so that layers do not rise and fall together.
        const float start = t.any(0, 6);
        t.add(0,
              breath(t, length + overlap, low, high,
                     [&](float p) {
                         // `at` runs to 18 seconds in a ring of 16, so the last two lie on the
                         // first two. `edge` rises from 0 to 1 over the first two and falls back
                         // over the last two.
                         const float at = p * (length + overlap),
                                     edge = std::min({1.f, at / overlap, (length + overlap - at) / overlap});
                         // Unrelated noises add by power, hence the root: one second into the seam
                         // both have an edge of 0.5, and the powers make 1. `waves` has to be a
                         // whole number, so that the swell is the same 16 seconds later. `depth`
                         // is the most that the swell can take away.
                         return std::sqrt(edge) *
                                (1 - depth * (0.5f + 0.5f * std::sin(start + 2 * pi * waves * at / length) *
                                                         std::sin(2 * pi * at / length * 3)));
                     }),
              volume, side);
    };
    if (says(path, {"shore", "sea", "water", "fountain", "hamam", "boat", "steam"})) {
        lay(60, 700, 1, 2, 0.8f, -0.3f);
        lay(300, 2600, 0.45f, 2, 0.9f, 0.3f);
    } else if (says(path, {"fire", "breakup"})) {
        lay(50, 420, 0.7f, 5, 0.4f, 0);
        // Seventy crackles of 12 milliseconds, strewn over the whole ring.
        for (int i = 0; i < 70; ++i)
            t.add(t.any(0, length), breath(t, 0.012f, 900, 6000, [](float p) { return 1 - p; }), t.any(0.2f, 1.1f),
                  t.any(-0.6f, 0.6f));
    } else if (says(path, {"engine", "electri", "fridge", "booth", "gas", "activation", "insidestation", "pressure",
                           "procedure"})) {
        lay(40, 260, 0.5f, 3, 0.2f, 0);
        // Parts that do not fade keep the hum level for the length of the ring.
        t.add(0, tone(50, length, {{1, 0.12f, 0}, {2, 0.1f, 0}, {3, 0.04f, 0}}), 1);
    } else if (says(path, {"mine", "depths", "cave"})) {
        lay(35, 200, 0.8f, 2, 0.5f, 0);
        for (int i = 0; i < 7; ++i)
            t.add(t.any(0, length), tone(t.any(700, 1500), 0.25f, {{1, 1, 30}}), 0.12f, t.any(-0.8f, 0.8f));
        // The only ambience with an echo, which rings the drops through the cave, and it ends a
        // little quieter than the others.
        t.echo(0.5f);
        return t.finished(0.2f);
    } else if (says(path,
                    {"window", "mountain", "top", "forest", "lake", "porch", "park", "storm", "carousel", "strange"})) {
        // The two winds swell three and two times in a round, on opposite sides.
        lay(140, 520, 1, 3, 0.85f, -0.4f);
        lay(260, 900, 0.5f, 2, 0.9f, 0.4f);
    } else {  // a quiet room, with the wind far outside
        lay(35, 180, 1, 2, 0.4f, 0);
        lay(200, 480, 0.3f, 3, 0.95f, 0.4f);
    }
    return t.finished(0.22f);
}

Samples music_loop(std::string_view path) {
    path.remove_prefix(std::min(path.size(), path.rfind('/') + 1));
    // A name can be both. It then takes the dark chords, but the light beat, bars and instruments,
    // as each choice below asks in its own order.
    const bool dark = says(path, {"danger", "mystic", "voices", "boss", "scary"}),
               light = says(path, {"ho_", "mg", "menu", "main", "extra"});
    // Half tones from A: four chords that turn in a ring, two bars each.
    using Chord = std::array<float, 4>;
    // In the last row, 0 3 7 12 is a minor, -4 0 3 8 is f, 5 8 12 17 is d minor, and -5 -1 2 7 is
    // e, which leads back to the first.
    const std::array<Chord, 4> chords =
        dark    ? std::array<Chord, 4>{Chord{0, 3, 7, 12}, {1, 5, 8, 13}, {-2, 3, 6, 10}, {-4, 0, 3, 8}}
        : light ? std::array<Chord, 4>{Chord{0, 3, 7, 12}, {-2, 2, 5, 10}, {-4, 0, 3, 8}, {-5, -1, 2, 7}}
                : std::array<Chord, 4>{Chord{0, 3, 7, 12}, {-4, 0, 3, 8}, {5, 8, 12, 17}, {-5, -1, 2, 7}};
    const float beat = light ? 0.62f : dark ? 1.05f : 0.85f;
    // `beats` counts those under one chord. Twelve chords make about 45 seconds of light music,
    // 101 of dark and 82 of the rest.
    const int beats = light ? 6 : 8, rounds = 3;
    Tape t(beat * static_cast<float>(beats * 4 * rounds), true, path);
    float last = 12;
    for (int bar = 0; bar < 4 * rounds; ++bar) {
        const Chord& chord = chords[static_cast<std::size_t>(bar % 4)];
        const float from = beat * static_cast<float>(beats * bar), whole = beat * static_cast<float>(beats);
        // Three held notes swell over a third of the chord and last a quarter longer than it, so
        // they melt into the next, and the last into the first. The part at 1.003 beats slowly
        // against the pitch: at 110 hertz, once in about three seconds.
        for (const float note : {chord[0] - 24, chord[1] - 12, chord[2] - 12})
            t.add(from,
                  tone(pitch(note), whole * 1.25f,
                       {{1, 0.5f, 0.25f}, {2, 0.16f, 0.35f}, {1.003f, 0.4f, 0.25f}, {3, 0.05f, 0.6f}}, whole * 0.35f),
                  dark ? 0.2f : 0.14f, t.any(-0.4f, 0.4f));
        t.add(from, pluck(pitch(chord[0] - 24), 4), 0.5f);
        for (int i = 0; i < beats; ++i) {
            // Up to 20 milliseconds late, never early, so the first note cannot fall before the
            // tape begins.
            const float at = from + beat * static_cast<float>(i) + t.any(0, 0.02f);
            // In light music the second and third of each three beats get a chord tone, as in a
            // waltz.
            if (light && i % 3) t.add(at, pluck(pitch(chord[static_cast<std::size_t>(i % 3)] - 12), 1), 0.2f, 0.3f);
            // The melody rests on about 72 percent of the beats in light music, 35 in dark and 55
            // otherwise.
            if (t.any(0, 1) > (light ? 0.72f : dark ? 0.35f : 0.55f)) continue;
            // The melody keeps to the chord and prefers small steps.
            float best = chord[0] + 12;
            // Of three drawn notes the nearest to the last one wins. After 3, in the chord -4 0 3
            // 8, the start is 8, five away; a drawn 0 is only three away and replaces it, a drawn
            // 3 is refused as a repeat, and 12 is too far.
            for (int tries = 0; tries < 3; ++tries) {
                const float note = chord[static_cast<std::size_t>(t.any(0, 3.99f))] + (t.any(0, 1) > 0.6f ? 12.f : 0.f);
                if (note != last && std::abs(note - last) < std::abs(best - last)) best = note;
            }
            last = best;
            t.add(at, light ? chime(pitch(best + 12), 2.6f) : pluck(pitch(best), 3.4f), t.any(0.3f, 0.5f),
                  t.any(-0.35f, 0.35f));
        }
    }
    // Comes after the last note, since it only answers what is already laid in.
    t.echo(0.3f);
    return t.finished(0.33f);
}

}  // namespace desktop
