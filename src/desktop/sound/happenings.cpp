/*
 * Builds the longer sounds of events, creatures and machines in the same way as the deeds: each
 * function lays noises, glides and played notes on the Tape it is given. Two helpers are shared,
 * play() for a note of an instrument and rubble() for falling stones. The table at the end gives
 * each function its name, length and loudness, and happenings() hands it to make_sound, which fits
 * a tape to the row before the function runs. Events have to leave the echo, asked for last, some
 * room at the end.
 */
#include "desktop/sound/instruments.hpp"
#include "desktop/sound/noises.hpp"
#include "desktop/sound/recipes.hpp"

namespace desktop {

namespace {
// `instrument` must be a name from the table of instruments: find_instrument() gives null for
// others, and the result is used at once. `seconds` is how long the note is held; it sounds on
// beyond that by its release.
void play(Tape& t, const char* instrument, float at, float half_tones, float seconds, float volume = 1,
          float side = 0) {
    t.add(at, note(*find_instrument(instrument), half_tones, seconds), volume, side);
}
void rubble(Tape& t, float from, float seconds, int stones) {
    for (int i = 0; i < stones; ++i) {
        // The second factor draws the stones towards `from`, so the fall is thick at first and
        // thins out, yet none starts after `from + seconds`. The knock and its dust share this one
        // time.
        const float at = from + seconds * t.any(0, 1) * t.any(0.2f, 1);
        t.add(at, knock(t.any(90, 380)), t.any(0.2f, 0.9f), t.any(-0.6f, 0.6f));
        t.add(at, breath(t, 0.09f, 300, 3000, dying), 0.2f);
    }
}

void ride(Tape& t) {  // a car on its rope: it jerks, hums up the hill, and rattles over each mast
    t.add(0, knock(90), 1.2f);
    t.add(0, clink(700), 0.6f);
    // The two hums climb an octave apart and end at 105 and 212 hertz, not quite double, so that
    // they rub against each other a little towards the top. Both end at 4.7 of the 5.2 seconds.
    t.add(0.1f, glide(55, 105, 4.6f, steady, 0.6f, 3), 0.5f, -0.2f);
    t.add(0.1f, glide(110, 212, 4.6f, steady, 0.3f, 3), 0.3f, 0.2f);
    t.add(0.1f, breath(t, 4.6f, 150, 900, steady), 0.7f);
    // Each mast gives three knocks that cross over from one side to the other: 0, 0.12 and 0.21
    // seconds become sides of -0.4, 0.08 and 0.44.
    for (const float at : {1.1f, 2.3f, 3.4f, 4.3f})
        for (const float more : {0.f, 0.12f, 0.21f}) t.add(at + more, knock(t.any(150, 190)), 0.8f, more * 4 - 0.4f);
    t.echo(0.25f);
}
void ghost(Tape& t) {
    t.add(0, glide(290, 440, 1.5f, swell, 0.15f, 5), 0.5f, -0.4f);
    // The second wail enters on the other side at 1.1, while the first still sounds until 1.5, and
    // starts at 460 hertz, near the 440 where the first ends: one voice seems to wander across.
    t.add(1.1f, glide(460, 250, 2, swell, 0.15f, 5), 0.6f, 0.4f);
    t.add(0.3f, glide(580, 300, 2.6f, swell, 0, 4), 0.2f);
    t.add(0, breath(t, 3.2f, 300, 1300), 0.8f);
    t.echo(0.6f, 3);
}
void shot(Tape& t) {
    t.add(0, breath(t, 0.5f, 80, 8000, sudden), 3);
    t.add(0, glide(190, 45, 0.35f, dying), 1.6f);
    t.add(0.02f, breath(t, 1.4f, 120, 1300, dying), 0.5f);
    t.echo(0.45f, 2.2f);
}
void blast(Tape& t) {
    t.add(0, breath(t, 0.5f, 200, 6000, sudden), 1.4f);
    t.add(0, glide(95, 28, 1.1f, dying), 2);
    t.add(0, breath(t, 2.4f, 25, 380, dying), 2.6f);
    // Stones come down between 0.5 and 2.5 seconds, after the burst, and more than a second is
    // left for the echo.
    rubble(t, 0.5f, 2, 26);
    t.echo(0.4f, 2.5f);
}
void thunder(Tape& t) {
    t.add(0, breath(t, 0.35f, 900, 7000, sudden), 0.8f, 0.3f);
    t.add(0.1f, breath(t, 3.4f, 28, 260, dying), 3, -0.2f);
    t.add(0.7f, breath(t, 2.2f, 40, 180), 1.8f, 0.4f);
    t.echo(0.4f, 3);
}
void motor(Tape& t) {  // pulled twice, coughs, and runs
    for (const float at : {0.f, 0.5f}) {
        t.add(at, breath(t, 0.22f, 900, 4500), 0.6f);
        t.add(at + 0.1f, glide(50, 38, 0.3f, dying, 1), 0.9f);
    }
    t.add(1, glide(48, 96, 0.5f, steady, 1, 23), 0.9f);
    // Starts at 1.4, while the run up still has a tenth of a second to go, and at the 96 hertz
    // that it reaches: the motor goes on without a gap.
    t.add(1.4f, glide(96, 92, 1.4f, steady, 1, 19), 1);
    t.add(1, breath(t, 1.8f, 300, 2600, steady), 0.4f);
}
void collapse(Tape& t) {
    t.add(0, knock(80), 1.5f);
    t.add(0, breath(t, 1.5f, 40, 900, dying), 1.2f);
    rubble(t, 0, 1.5f, 34);
    t.echo(0.25f);
}
void fall(Tape& t) {  // of somebody: the air, and no ground
    t.add(0, glide(620, 130, 1.8f, swell, 0.1f, 4), 0.35f);
    t.add(0, breath(t, 2, 250, 2600), 1);
    // Comes exactly when the falling glide of 1.8 seconds ends.
    t.add(1.8f, glide(70, 40, 0.7f, dying), 1.2f);
    t.echo(0.4f, 2);
}
void monster(Tape& t) {
    t.add(0, glide(78, 58, 1.2f, swell, 1, 27), 0.9f, -0.2f);
    t.add(0.1f, glide(61, 44, 1.5f, swell, 1, 21), 0.9f, 0.2f);
    t.add(0, breath(t, 1.5f, 250, 1500), 0.8f);
    t.echo(0.45f, 2.2f);
}
void fright(Tape& t) {  // something stands there
    t.add(0, knock(70), 1.4f);
    // Two pairs of neighbouring half tones, -20 with -19 and -14 with -13, grate on each other;
    // the violins do the same far above with 14 and 15. The strings are a quiet instrument, which
    // the volume of 2 makes up for.
    for (const float tone : {-20.f, -19.f, -14.f, -13.f}) play(t, "strings", 0, tone, 1.1f, 2, tone / 30 + 0.5f);
    play(t, "drum", 0, -30, 1, 1.2f);
    play(t, "violin", 0.05f, 14, 0.9f, 0.35f, -0.4f);
    play(t, "violin", 0.05f, 15, 0.9f, 0.35f, 0.4f);
    t.echo(0.4f, 2);
}
void wonder(Tape& t) {  // something is seen that was not there before
    // Fifths and a fourth piled up, without a third that would make the chord glad or sad. The
    // celesta climbs over it in fourths: 7, 12, 17, 22.
    for (const float tone : {-12.f, -5.f, 2.f, 7.f}) play(t, "choir", 0, tone, 1.3f, 0.9f, tone / 16);
    for (int i = 0; i < 4; ++i)
        play(t, "celesta", 0.15f + 0.18f * static_cast<float>(i), 7 + 5 * static_cast<float>(i), 0.8f, 0.4f);
    t.echo(0.4f, 2.2f);
}
void asleep(Tape& t) {  // a lullaby that grows slower
    float at = 0, wait = 0.3f;
    // `wait` is both how long a note is held and the time to the next, and grows by 1.22 each
    // time: notes fall at 0, 0.3, 0.67, 1.11, 1.66 and 2.32 seconds. The second breath at 2.3
    // comes with the last of them.
    for (const float tone : {19.f, 15.f, 12.f, 10.f, 7.f, 3.f})
        play(t, "musicbox", at, tone, wait, 0.8f), at += wait, wait *= 1.22f;
    t.add(1, breath(t, 1.4f, 250, 1000), 0.35f);
    t.add(2.3f, breath(t, 0.9f, 200, 700), 0.3f);
    t.echo(0.4f, 2.5f);
}
void ice(Tape& t) {
    for (int i = 0; i < 18; ++i)
        t.add(0.9f * t.any(0, 1) * t.any(0.2f, 1),
              tone(t.any(900, 3800), 0.12f, {{1, 1, 45}, {1.6f, 0.6f, 60}}, 0.001f), t.any(0.3f, 0.9f),
              t.any(-0.5f, 0.5f));
    t.add(0, breath(t, 0.3f, 800, 6000, sudden), 0.8f);
    t.echo(0.25f);
}
void steam(Tape& t) {
    t.add(0, breath(t, 1.6f, 1600, 8500, sudden), 1);
    t.add(0.1f, breath(t, 1.5f, 900, 3500, dying), 0.7f);
}
void whistle(Tape& t) {
    t.add(0, glide(2050, 2250, 0.35f, steady, 0, 28), 0.8f);
    t.add(0.45f, glide(2050, 2300, 0.6f, steady, 0, 28), 0.8f);
    t.echo(0.25f);
}
void cuckoo(Tape& t) {
    // A call falls by four half tones, from 7 to 3. With the flute's release of 0.14 the first
    // note sounds until 0.36 and so just touches the second at 0.32.
    for (const float at : {0.f, 0.8f}) {
        play(t, "flute", at, 7, 0.22f);
        play(t, "flute", at + 0.32f, 3, 0.3f);
    }
    t.echo(0.2f);
}
void drums(Tape& t) {
    // The roll swells from 0.35 to 0.95 over thirteen strokes that change sides; the last falls at
    // 0.9, and the big drum answers at 1.05.
    for (int i = 0; i < 13; ++i) {
        const float at = 0.075f * static_cast<float>(i), loud = 0.35f + 0.05f * static_cast<float>(i);
        t.add(at, breath(t, 0.1f, 700, 5000, sudden), loud * 1.4f);
        t.add(at, knock(190), loud, i % 2 ? 0.2f : -0.2f);
    }
    play(t, "drum", 1.05f, -26, 0.5f, 1.4f);
}
void bugle(Tape& t) {
    float at = 0;
    // Notes are held for nine tenths of their time, so that a repeated pattern stays in separate
    // tones, while `at` moves on by the whole. They start at 0, 0.16, 0.32, 0.64 and 0.8.
    for (const auto& [tone, seconds] : {std::pair{-2.f, .16f}, {3.f, .16f}, {7.f, .32f}, {3.f, .16f}, {7.f, .6f}})
        play(t, "horn", at, tone, seconds * 0.9f), at += seconds;
    t.echo(0.25f);
}
void hoot(Tape& t) {  // of a car
    for (const float at : {0.f, 0.4f})
        for (const float hertz : {392.f, 494.f}) t.add(at, glide(hertz, hertz, 0.28f, steady, 0.9f), 0.4f);
}
void squeak(Tape& t) {
    for (const float at : {0.f, 0.16f, 0.4f}) t.add(at, glide(t.any(2300, 2600), 3300, 0.1f, swell, 0.2f), 0.7f);
}
void scuttle(Tape& t) {
    // The feet run from side -1 to nearly 1. The random delay stays below the 0.04 seconds between
    // two steps, so they never overtake each other.
    for (int i = 0; i < 24; ++i)
        t.add(0.04f * static_cast<float>(i) + t.any(0, 0.015f), knock(t.any(900, 1500)), 0.5f,
              static_cast<float>(i) / 12 - 1);
}
void dog(Tape& t) {
    for (const float at : {0.f, 0.35f}) {
        t.add(at, glide(430, 210, 0.17f, swell, 1), 0.8f);
        t.add(at, breath(t, 0.16f, 600, 2500), 0.6f);
    }
    t.echo(0.2f);
}
void needle(Tape& t) {  // on an old record
    t.add(0, breath(t, 0.3f, 1500, 7000, fluttering), 0.8f);
    for (int i = 0; i < 16; ++i) t.add(t.any(0.2f, 1.3f), breath(t, 0.008f, 1500, 8000, dying), t.any(0.5f, 1.2f));
    // A major chord, -9, -5 and -2, comes in at 0.5, when the needle has already found its groove
    // and crackles.
    for (const float tone : {-9.f, -5.f, -2.f}) play(t, "organ", 0.5f, tone, 0.7f, 0.4f);
}
void radio(Tape& t) {
    t.add(0, breath(t, 0.9f, 1500, 6000, fluttering), 0.8f);
    t.add(0.2f, glide(1900, 600, 0.35f, swell), 0.3f);
    t.add(0.6f, glide(500, 1250, 0.3f, swell), 0.3f);
}
void beep(Tape& t) {
    for (const float at : {0.f, 0.22f}) t.add(at, glide(1050, 1050, 0.13f, steady, 0.1f), 0.7f);
}
void heartbeat(Tape& t) {
    // The first beat of each pair is the louder one. Comparing floats with == works here because
    // `at` takes exactly the listed values 0 and 1; with computed times it could miss.
    for (const float at : {0.f, 0.24f, 1.f, 1.24f})
        t.add(at, glide(75, 42, 0.2f, dying, 0.5f), at == 0 || at == 1 ? 1.3f : 0.9f);
}
void heavy_wheel(Tape& t) {
    t.add(0, glide(34, 75, 2.6f, steady, 1, 5), 0.7f);
    // Eleven clanks on alternating sides end at 2.2 seconds; the wheel's glide goes on to 2.6,
    // where the knock stops it.
    for (int i = 0; i < 11; ++i)
        t.add(0.22f * static_cast<float>(i), clink(t.any(330, 420)), 0.6f, i % 2 ? 0.3f : -0.3f);
    t.add(2.6f, knock(80), 1.2f);
    t.echo(0.3f);
}
void crowd(Tape& t) {  // of people, far off
    for (int i = 0; i < 34; ++i) {
        // Kept in a variable because the voice ends at a pitch relative to its start, between 0.85
        // and 1.2 times: some sentences fall and some rise. The latest voice is over by 2.65 of
        // the 3 seconds.
        const float hertz = t.any(110, 260);
        t.add(t.any(0, 2.2f), glide(hertz, hertz * t.any(0.85f, 1.2f), t.any(0.15f, 0.45f), swell, 0.6f),
              t.any(0.1f, 0.3f), t.any(-0.8f, 0.8f));
    }
    t.echo(0.4f, 1.8f);
}
void strike(Tape& t) {  // one spirit against another
    t.add(0, glide(950, 140, 0.4f, dying, 0.5f), 0.8f);
    t.add(0.05f, breath(t, 0.7f, 200, 4500, sudden), 1.3f);
    t.add(0.1f, glide(120, 45, 0.6f, dying), 1.4f);
    t.echo(0.4f, 1.6f);
}

// The last number is decibels on top of the common -20, so "shot" and "blast" with 4 lie at -16.
// The length counts as well: a longer echo needs more seconds here.
constexpr Recipe all[] = {
    {"ride", 5.2f, ride, 1},
    {"ghost", 4.6f, ghost, 1},
    {"shot", 2.2f, shot, 4},
    {"blast", 3.6f, blast, 4},
    {"thunder", 4.2f, thunder, 3},
    {"motor", 2.9f, motor, 2},
    {"collapse", 2.2f, collapse, 2},
    {"fall", 3, fall, 2},
    {"monster", 2.6f, monster, 2},
    {"fright", 2.8f, fright, 3},
    {"wonder", 3, wonder},
    {"asleep", 4, asleep, -1},
    {"ice", 1.3f, ice},
    {"steam", 1.7f, steam, -1},
    {"whistle", 1.3f, whistle},
    {"cuckoo", 1.6f, cuckoo},
    {"drums", 1.7f, drums},
    {"bugle", 1.8f, bugle},
    {"hoot", 0.8f, hoot},
    {"squeak", 0.6f, squeak, -2},
    {"scuttle", 1.1f, scuttle, -2},
    {"dog", 0.9f, dog},
    {"needle", 1.5f, needle, -1},
    {"radio", 1.1f, radio, -1},
    {"beep", 0.5f, beep, -2},
    {"heartbeat", 1.7f, heartbeat, 2},
    {"heavy_wheel", 3.2f, heavy_wheel, 1},
    {"crowd", 3, crowd},
    {"strike", 1.5f, strike, 2},
};
}  // namespace

std::span<const Recipe> happenings() { return all; }

}  // namespace desktop
