/*
 * Works out which small pictures make up an effect at a given moment, with their places, sizes,
 * turns and strengths. Nothing is remembered between calls: the same name, age, time and place
 * lead to the same list. Twinkling effects follow the running time and repeat, while the others
 * follow their own age. An unknown name, or an effect that has run out, gives an empty list.
 */
#include "desktop/effects.hpp"

#include "desktop/movement.hpp"
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
constexpr float pi = 3.14159265f;

// Each of `count` stars shines up once in `pause` seconds, one after the other.
std::vector<Spark> twinkle(double time, unsigned place, int count, double pause, float reach) {
    std::vector<Spark> all;
    const int seed = static_cast<int>(place % 10007);
    // Shifts the rhythm by a share of the pause taken from the place, so that effects in different
    // places need not shine together.
    const double own = time + pause * chance(seed, 1);
    // The number of the round goes into each chance below. A star therefore stays where it is
    // while it shines and may appear elsewhere in the next round.
    const int round = static_cast<int>(own / pause);
    const float at = stepped(own - round * pause, 14);
    for (int i = 0; i < count; ++i) {
        constexpr float length = 0.7f;
        // Star i begins 0.28 s after the one before and lasts 0.7 s. At 0.63 s star 1 is at (0.63
        // - 0.28) / 0.7 = 0.5, its brightest. Four stars are over after 1.54 s, and the rest of
        // the pause is empty.
        const float part = (at - 0.28f * static_cast<float>(i)) / length;
        if (part <= 0 || part >= 1) continue;
        const float shine = std::sin(part * pi), turn = 2 * pi * chance(seed + i, round, 1),
                    away = reach * std::sqrt(chance(seed + i, round, 2));
        all.push_back({"shape:spark",
                       {away * std::cos(turn), away * std::sin(turn)},
                       (0.55f + 0.3f * chance(seed + i, round, 3)) * (0.4f + 0.6f * shine),
                       0.5f * part,
                       shine,
                       true});
    }
    return all;
}
}  // namespace

// Swings between 0.2 and 0.8, about once in 2.1 seconds.
float waiting_glow(double time) { return 0.5f + 0.3f * std::sin(stepped(time, 10) * 3); }

std::vector<Spark> sparks(std::string_view effect, double age, double time, unsigned place) {
    std::vector<Spark> all;
    const float t = static_cast<float>(age);
    if (effect == "effect:sparkle_effect") return twinkle(time, place, 2, 4.5, 0.3f);
    if (effect == "effect:ho_effect") return twinkle(time, place, 4, 4.5, 0.4f);
    if (effect == "effect:fx_flash" && t < 0.5f) {
        // Halfway, at 0.25 s, both pictures have grown by half of their growth and faded to a
        // half.
        const float part = t / 0.5f, fade = 1 - part;
        all.push_back({"shape:glow", {}, 0.5f + part, 0, fade, true});
        all.push_back({"shape:spark", {}, 0.5f + 0.8f * part, part, fade, true});
    } else if (effect == "effect:fx_smoke" && t < 1.1f) {
        const float part = t / 1.1f;
        for (int i = 0; i < 6; ++i) {
            // Puff 0 stays in the middle and the other five stand 72 degrees apart around it. The
            // factor part * (2 - part) starts fast and slows down: half the time covers three
            // quarters of the way.
            const float turn = pi * 0.4f * static_cast<float>(i) + 0.5f,
                        away = i ? 0.12f + 0.2f * part * (2 - part) : 0;
            all.push_back({"shape:puff",
                           {away * std::cos(turn), away * std::sin(turn) - 0.1f * part},
                           0.35f + 0.35f * part,
                           turn + part,
                           0.55f * (1 - part),
                           false});
        }
    } else if (effect == "effect:ho_shape_effect") {  // a light that is carried along, with stars around it
        // Has no time limit, so it lasts for as long as the caller asks for it. The ring turns 7
        // radians a second, a full circle in about 0.9 s.
        all.push_back({"shape:glow", {}, 0.8f, 0, 1, true});
        for (int i = 0; i < 5; ++i) {
            const float turn = 2 * pi * static_cast<float>(i) / 5 + 7 * t, away = i ? 0.16f : 0;
            all.push_back(
                {"shape:spark", {away * std::cos(turn), away * std::sin(turn)}, i ? 0.25f : 0.6f, 3 * t, 1, true});
        }
    } else if ((effect == "effect:effects_ho" || effect == "effect:ho_collect_effect") && t < 0.8f) {
        const float part = t / 0.8f;
        all.push_back({"shape:glow", {}, 0.6f + 0.6f * part, 0, 0.9f * (1 - part), true});
        for (int i = 0; i < 11; ++i) {
            const float turn = 2 * pi * static_cast<float>(i) / 11 + chance(i, 3),
                        away = (0.2f + 0.25f * chance(i, 4)) * part * (2 - part) * 1.2f;
            // The stars run ahead of the glow: they are out at part 0.77, about 0.62 s, while the
            // glow fades until 0.8 s. Without the limit of 1 the sine would go below zero.
            const float shine = std::sin(std::min(1.f, part * 1.3f) * pi);
            all.push_back({"shape:spark",
                           {away * std::cos(turn), away * std::sin(turn)},
                           (0.2f + 0.22f * chance(i, 5)) * (0.3f + shine),
                           part * 2,
                           shine,
                           true});
        }
    }
    return all;
}

}  // namespace desktop
