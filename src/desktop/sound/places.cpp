/*
 * Makes the background loops, each written onto a Tape by one small function and listed in a table
 * with its length. Most of them lay a bed of filtered noise with air or a steady tone with drone,
 * then scatter short sounds over it by now_and_then or at fixed beats. Since the end runs into the
 * beginning again, whatever lasts the whole round has to meet itself there: swells, turns and
 * beats are whole numbers per round. Where there is an echo, it comes after the last sound was
 * added.
 */
#include "desktop/sound/instruments.hpp"
#include "desktop/sound/noises.hpp"
#include "desktop/sound/recipes.hpp"

namespace desktop {

namespace {
// Air that never stops, and swells a few times in each round. Noise cannot be wound into a ring, so its end is laid
// over its beginning.
void air(Tape& t, float low, float high, float volume, float swells, float depth, float side = 0) {
    // Seconds of wind beyond the round, which fade out while the first two seconds fade in.
    constexpr float overlap = 2;
    const float round = t.seconds(), start = t.any(0, 6);
    Wave wind = breath(t, round + overlap, low, high, [](float) { return 1.f; });
    for (std::size_t i = 0; i < wind.size(); ++i) {
        // Rises from 0 to 1 over the overlap and falls the same way at the end. One second in, and
        // one second past the round, it is 0.5.
        const float at = static_cast<float>(i) / sound_rate,
                    edge = std::min({1.f, at / overlap, (round + overlap - at) / overlap});
        // Two swells of different speed, together between 0 and 1. Both swells and swells + 2 must
        // be whole, or the loudness would jump at the seam.
        const float wave = 0.5f + 0.25f * std::sin(start + turn * swells * at / round) +
                           0.25f * std::sin(turn * (swells + 2) * at / round);
        // The root keeps the crossing even: unrelated noises add by power, and the squares of both
        // roots sum to 1. Without max, a rounding error just below 0 would give no number at all.
        wind[i] *= std::sqrt(std::max(0.f, edge)) * (1 - depth * wave);
    }
    t.add(0, wind, volume, side);
}
// A tone that goes on without an end. Its pitch is bent until a whole number of turns fits the round.
void drone(Tape& t, float hertz, float volume, float rough = 0, float side = 0) {
    // In a round of 16 s, 100.03 Hz would make 1600.48 turns; rounded to 1600 it becomes 100 Hz,
    // and the wave ends where it began.
    const float whole = std::round(hertz * t.seconds()) / t.seconds();
    t.add(0,
          glide(
              whole, whole, t.seconds(), [](float) { return 1.f; }, rough),
          volume, side);
}
// Calls `one` now and then, wherever in the round.
template <class One> void now_and_then(Tape& t, int times, One one) {
    // Each call gets its own slot and starts within the first 0.8 of it, so the calls stay in
    // order and never bunch up. With 4 in 16 s, the second falls between 4 and 7.2 s.
    for (int i = 0; i < times; ++i)
        one(t.seconds() * (static_cast<float>(i) + t.any(0, 0.8f)) / static_cast<float>(times));
}
void drips(Tape& t, int times) {
    now_and_then(t, times, [&](float at) {
        const float hertz = t.any(650, 1300);
        t.add(at, glide(hertz, hertz * 1.5f, 0.07f, dying), 0.35f, t.any(-0.7f, 0.7f));
    });
}
void crackle(Tape& t, int times) {
    now_and_then(t, times, [&](float at) {
        t.add(at, breath(t, 0.012f, 900, 6000, dying), t.any(0.3f, 1.5f), t.any(-0.6f, 0.6f));
    });
}

void room(Tape& t) {  // quiet, with the wind far outside, and wood that works
    air(t, 60, 260, 1, 2, 0.5f, -0.2f);
    air(t, 220, 520, 0.35f, 3, 0.95f, 0.4f);
    now_and_then(t, 3, [&](float at) { t.add(at, knock(t.any(260, 420)), 0.09f, t.any(-0.8f, 0.8f)); });
}
void clock(Tape& t) {
    air(t, 60, 260, 1, 2, 0.5f);
    // One tick a second, so this counts on a round of 16 s. The number is even, so that high and
    // low go on in turn across the seam.
    for (int i = 0; i < 16; ++i) t.add(static_cast<float>(i), knock(i % 2 ? 700 : 860), 0.2f, 0.4f);
}
void wind(Tape& t) {
    air(t, 140, 520, 1, 3, 0.85f, -0.4f);
    air(t, 260, 900, 0.5f, 2, 0.9f, 0.4f);
}
void storm(Tape& t) {
    air(t, 150, 700, 1, 4, 0.8f, -0.3f);
    air(t, 1800, 7000, 0.35f, 2, 0.4f, 0.2f);  // rain on the panes
    // Thunder: deep noise of 4 s, first at side -0.425, then at 0.5125. The later one ends at 14.5
    // s, within the round.
    for (const float at : {3.f, 10.5f}) t.add(at, breath(t, 4, 30, 200), 1.6f, at / 8 - 0.8f);
}
void sea(Tape& t) {
    air(t, 60, 700, 1, 2, 0.8f, -0.3f);
    air(t, 300, 2600, 0.45f, 2, 0.95f, 0.3f);
}
void lake(Tape& t) {  // under ice and wind
    wind(t);
    now_and_then(t, 4,
                 [&](float at) { t.add(at, glide(t.any(300, 420), 90, 0.5f, dying), 0.25f, t.any(-0.8f, 0.8f)); });
}
void forest(Tape& t) {
    air(t, 300, 1400, 0.7f, 3, 0.85f, -0.4f);
    air(t, 140, 480, 0.8f, 2, 0.8f, 0.4f);
    for (const float at : {4.f, 4.6f, 11.8f})
        t.add(at, glide(370, 340, at == 4 ? 0.25f : 0.6f, swell, 0.1f, 5), 0.12f, 0.5f);  // an owl
}
void fall(Tape& t) {  // of water
    air(t, 90, 900, 1, 3, 0.15f, -0.3f);
    air(t, 700, 5000, 0.5f, 5, 0.25f, 0.3f);
}
void fountain(Tape& t) {
    air(t, 500, 3200, 0.5f, 4, 0.3f);
    drips(t, 90);
}
void underwater(Tape& t) {
    air(t, 40, 240, 1, 3, 0.5f);
    now_and_then(t, 7, [&](float at) {
        // Six bubbles in a row, each 0.08 s long and 0.07 s after the last, so they just overlap.
        // All rise to the same 520 Hz from different depths.
        for (int i = 0; i < 6; ++i)
            t.add(at + 0.07f * static_cast<float>(i), glide(t.any(180, 330), 520, 0.08f), 0.3f, t.any(-0.5f, 0.5f));
    });
}
void cave(Tape& t) {
    air(t, 50, 220, 0.8f, 2, 0.5f);
    drips(t, 9);
    t.echo(0.5f, 3);
}
void fire(Tape& t) {
    air(t, 60, 420, 0.8f, 5, 0.4f);
    crackle(t, 110);
}
void machine(Tape& t) {
    air(t, 60, 300, 0.5f, 3, 0.2f);
    // Two tones in the ratio 2 to 3; in 16 s they make 1600 and 2400 turns, so drone leaves their
    // pitch as it is.
    drone(t, 100, 0.1f, 0.6f, -0.2f);
    drone(t, 150, 0.06f, 0.4f, 0.2f);
}
void engine(Tape& t) {
    drone(t, 73, 0.22f, 1, -0.2f);
    drone(t, 110, 0.15f, 0.8f, 0.2f);
    air(t, 200, 1300, 0.25f, 8, 0.3f);
    // Four strokes a second fill 16 s exactly, and the first of every four is the lower one.
    for (int i = 0; i < 64; ++i) t.add(0.25f * static_cast<float>(i), knock(i % 4 ? 150 : 120), 0.13f);
}
void current(Tape& t) {  // sparks where it should not
    drone(t, 100, 0.16f, 1);
    now_and_then(t, 14, [&](float at) {
        for (int i = 0; i < 5; ++i)
            t.add(at + t.any(0, 0.25f), breath(t, 0.02f, 2000, 9000, dying), t.any(0.4f, 1.1f), t.any(-0.3f, 0.3f));
    });
}
void hiss(Tape& t) {
    air(t, 1500, 7000, 1, 4, 0.3f);
    air(t, 500, 1800, 0.5f, 6, 0.6f);
}
void boiling(Tape& t) {
    air(t, 120, 700, 0.5f, 5, 0.3f);
    now_and_then(t, 150, [&](float at) {
        const float hertz = t.any(170, 460);
        t.add(at, glide(hertz, hertz * 1.8f, 0.07f), t.any(0.2f, 0.6f), t.any(-0.4f, 0.4f));
    });
}
void bees(Tape& t) {
    for (int i = 0; i < 7; ++i) {
        // Rounded as in drone, for the same reason: this tone too lasts the whole round.
        const float hertz = std::round(t.any(190, 260) * t.seconds()) / t.seconds();
        Wave one = glide(
            hertz, hertz, t.seconds(), [](float) { return 1.f; }, 1);
        // A whole number of passes lets the loudness meet itself at the seam; the random start
        // keeps the bees from coming near together.
        const float passes = std::floor(t.any(3, 9)), start = t.any(0, 6);
        // Raised to the third power, the swell is near only briefly and far for long. The loudness
        // stays between 0.35 and 1.
        for (std::size_t k = 0; k < one.size(); ++k)
            one[k] *= 0.35f + 0.65f * std::pow(0.5f + 0.5f * std::sin(start + turn * passes * static_cast<float>(k) /
                                                                                  static_cast<float>(one.size())),
                                               3.f);
        t.add(0, one, 0.2f, static_cast<float>(i) / 3.5f - 0.9f);
    }
}
void crying(Tape& t) {  // sobs behind a wall: the voice sinks, and the breath comes back in jerks
    air(t, 60, 240, 0.5f, 2, 0.5f);
    // The last sob starts at 10.6 s and its final sound ends at 14.4 s, which leaves the echo room
    // before the round is over.
    for (const float from : {0.8f, 5.4f, 10.6f}) {
        t.add(from, glide(560, 400, 0.9f, swell, 0.5f, 6), 0.22f, 0.2f);
        t.add(from + 1.1f, glide(500, 350, 0.8f, swell, 0.5f, 6), 0.2f, 0.2f);
        for (const float at : {2.1f, 2.35f, 2.55f}) t.add(from + at, breath(t, 0.16f, 900, 3000), 0.25f, 0.2f);
        t.add(from + 2.8f, glide(470, 320, 1, swell, 0.5f, 7), 0.16f, 0.2f);
    }
    t.echo(0.35f, 1.8f);
}
void pulse(Tape& t) {
    air(t, 60, 220, 0.4f, 2, 0.4f);
    // A heartbeat each second: a strong stroke, and a weaker one 0.26 s later.
    for (int i = 0; i < 16; ++i)
        for (const float later : {0.f, 0.26f})
            t.add(static_cast<float>(i) + later, glide(78, 44, 0.2f, dying, 0.5f), later > 0 ? 0.9f : 1.3f);
}
void voices(Tape& t) {  // a low chord while people talk
    // The chord is struck every 4 s, four times a round. Only the third time does its lowest tone
    // sink, from -21 to -23.
    for (const float tone : {-21.f, -14.f, -9.f, -5.f})
        for (int i = 0; i < 4; ++i)
            t.add(4 * static_cast<float>(i),
                  note(*find_instrument("strings"), tone - (i == 2 && tone < -15 ? 2.f : 0.f), 4), 1, tone / 30 + 0.4f);
    t.echo(0.4f, 2.5f);
}
void rolling(Tape& t) {
    air(t, 70, 600, 1, 12, 0.6f);
    now_and_then(t, 60, [&](float at) { t.add(at, knock(t.any(160, 240)), t.any(0.05f, 0.2f)); });
}
void fair(Tape& t) {  // an empty fair, where a barrel organ goes on far away
    wind(t);
    constexpr float tune[] = {0, 4, 7, 4, 2, 5, 9, 5, 0, 4, 7, 12, 11, 7, 2, -1};
    // The tune starts after 1 s and its last note ends at 8.95 s; for the rest of the round only
    // the wind and the echo are left.
    for (std::size_t i = 0; i < std::size(tune); ++i)
        t.add(static_cast<float>(i) * 0.5f + 1, note(*find_instrument("organ"), tune[i], 0.45f), 0.13f, 0.6f);
    t.echo(0.5f, 2.5f);
}
void strange(Tape& t) {  // a place that is only dreamt
    air(t, 140, 460, 0.8f, 2, 0.9f);
    // Three tones held for 7 s, and 8 s later the same again half a tone higher.
    for (const float tone : {-17.f, -10.f, -4.f})
        for (int i = 0; i < 2; ++i)
            t.add(8 * static_cast<float>(i), note(*find_instrument("choir"), tone + static_cast<float>(i), 7), 0.45f,
                  tone / 20 + 0.5f);
    t.echo(0.5f, 3);
}

// Changing a length can break a recipe that counts its own seconds: clock, engine, pulse, voices
// and strange are laid out for 16.
constexpr Recipe all[] = {
    {"room", 16, room, -3},
    {"clock", 16, clock, -2},
    {"wind", 16, wind},
    {"storm", 16, storm, 2},
    {"sea", 16, sea},
    {"lake", 16, lake},
    {"forest", 16, forest},
    {"waterfall", 16, fall, 1},
    {"fountain", 16, fountain},
    {"underwater", 16, underwater},
    {"cave", 16, cave},
    {"fire", 16, fire, 1},
    {"machine", 16, machine},
    {"engine", 16, engine, 1},
    {"current", 16, current, 1},
    {"hiss", 12, hiss, -1},
    {"boiling", 12, boiling, 1},
    {"bees", 12, bees, 1},
    {"crying", 16, crying, 3},
    {"pulse", 16, pulse, 3},
    {"voices", 16, voices, 1},
    {"rolling", 12, rolling, 1},
    {"fair", 16, fair},
    {"strange", 16, strange},
};
}  // namespace

std::span<const Recipe> places() { return all; }

}  // namespace desktop
