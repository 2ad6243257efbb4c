/*
 * Builds the short sounds of things being handled, each by a function that lays noises on a Tape
 * at set seconds, with t.any() drawing small differences. The functions are reached through the
 * table at the end, which deeds() hands out: make_sound finds a row by its name, makes a tape of
 * the row's length, runs the function on it and finishes it at the row's loudness. What a function
 * adds therefore has to fit into the seconds of its row. An echo, where there is one, is asked for
 * last, after everything has been added.
 */
#include "desktop/sound/instruments.hpp"
#include "desktop/sound/noises.hpp"
#include "desktop/sound/recipes.hpp"

namespace desktop {

namespace {
void key(Tape& t) {
    for (const float at : {0.f, 0.06f, 0.13f}) t.add(at, clink(t.any(2300, 2900)), 0.35f);
    t.add(0.3f, breath(t, 0.14f, 900, 4000), 0.3f);
    t.add(0.44f, knock(240), 1);
    t.add(0.45f, clink(1300), 0.5f);
    t.echo(0.15f, 0.8f);
}
void lever(Tape& t) {
    // Seven clicks grow from 0.35 to 0.65 in volume between 0 and 0.3 seconds; the pause until
    // 0.42 sets the heavy stop apart from them.
    for (int i = 0; i < 7; ++i)
        t.add(0.05f * static_cast<float>(i), clink(t.any(900, 1000)), 0.35f + 0.05f * static_cast<float>(i));
    t.add(0.42f, knock(120), 1.4f);
    t.add(0.42f, clink(620), 0.7f);
    t.echo(0.2f, 0.9f);
}
void wrench(Tape& t) {
    // Each turn counts from its own `at`: the glide of 0.2 seconds is just over when the clink
    // falls at 0.21. The last turn closes at 0.83 and leaves the rest of the 1.2 seconds to the
    // echo.
    for (const float at : {0.f, 0.32f, 0.62f}) {
        t.add(at, glide(t.any(700, 780), 930, 0.2f, swell, 0.5f, 31), 0.22f);
        t.add(at + 0.02f, breath(t, 0.18f, 1200, 5000), 0.35f);
        t.add(at + 0.21f, clink(t.any(1500, 1700)), 0.6f);
    }
    t.echo(0.12f, 0.7f);
}
void screw(Tape& t) {
    for (int i = 0; i < 4; ++i) {
        const float at = 0.2f * static_cast<float>(i);
        t.add(at, breath(t, 0.14f, 1800, 6000, fluttering), 0.7f);
        // The pitch reached rises by 60 hertz with each turn, 1350, 1410, 1470, 1530, so the screw
        // seems to tighten.
        t.add(at, glide(1150, 1350 + 60 * static_cast<float>(i), 0.13f, swell, 0.4f, 40), 0.12f);
    }
    t.add(0.8f, clink(2100), 0.6f);
}
void saw(Tape& t) {
    // Even strokes are bright and glide up, odd ones are duller, glide down and lie on the other
    // side: there and back. The fifth starts at 0.84 and is over by 1.03, before the knock at 1.1.
    for (int i = 0; i < 5; ++i) {
        const float at = 0.21f * static_cast<float>(i);
        t.add(at, breath(t, 0.19f, i % 2 ? 700 : 1000, i % 2 ? 2600 : 4200, fluttering), 1, i % 2 ? -0.2f : 0.2f);
        t.add(at, glide(i % 2 ? 300 : 350, i % 2 ? 260 : 410, 0.18f, swell, 0.8f, 60), 0.12f);
    }
    t.add(1.1f, knock(190), 0.9f);
}
void rub(Tape& t) {
    // Strokes start 0.21 seconds apart but last 0.24, so each runs a little into the next and no
    // gap is heard.
    for (int i = 0; i < 4; ++i)
        t.add(0.21f * static_cast<float>(i), breath(t, 0.24f, i % 2 ? 500 : 800, i % 2 ? 2200 : 3300), 1,
              i % 2 ? -0.3f : 0.3f);
}
void cut(Tape& t) {
    for (const float at : {0.f, 0.26f}) {
        t.add(at, breath(t, 0.1f, 2500, 9000), 0.8f);
        t.add(at + 0.09f, clink(3100), 0.5f);
        t.add(at + 0.1f, knock(420), 0.5f);
    }
    t.add(0.46f, breath(t, 0.25f, 700, 3000, dying), 0.5f);
}
void blow(Tape& t) {
    for (const float at : {0.f, 0.3f, 0.62f}) {
        // `at - 0.3f` also serves as the side: the blows fall at -0.3, 0 and 0.32.
        t.add(at, knock(t.any(150, 175)), 1.2f, at - 0.3f);
        t.add(at, clink(t.any(1400, 1700)), 0.35f);
        t.add(at + 0.02f, breath(t, 0.14f, 500, 3500, dying), 0.4f);
    }
    t.add(0.68f, breath(t, 0.5f, 200, 1400, dying), 0.6f);
    t.echo(0.18f);
}
void dig(Tape& t) {
    for (const float at : {0.f, 0.5f}) {
        t.add(at, breath(t, 0.2f, 700, 4500, dying), 1);
        t.add(at, knock(140), 0.5f);
        // The earth falls from 0.26 to 0.48 after the stab, so the first load is down before the
        // second stab at 0.5.
        t.add(at + 0.26f, breath(t, 0.22f, 250, 1500, fluttering), 0.6f);
    }
}
void drops(Tape& t, float from, float seconds, int count, float low, float high) {
    for (int i = 0; i < count; ++i) {
        // Drawn once and kept, because the glide needs it twice: each drop rises to 1.9 times its
        // own pitch, 400 hertz to 760 for instance. A drop may start as late as `from + seconds`
        // and then still lasts 0.08, which the tape must have room for.
        const float hertz = t.any(low, high);
        t.add(from + t.any(0, seconds), glide(hertz, hertz * 1.9f, 0.08f), t.any(0.3f, 0.8f), t.any(-0.5f, 0.5f));
    }
}
void pour(Tape& t) {
    t.add(0, breath(t, 1.1f, 500, 2400, steady), 0.35f);
    drops(t, 0, 1, 26, 380, 950);
    t.echo(0.15f, 0.6f);
}
void splash(Tape& t) {
    t.add(0, breath(t, 0.7f, 350, 4200, sudden), 1.2f);
    t.add(0.1f, breath(t, 0.8f, 250, 1500, dying), 0.6f);
    drops(t, 0.15f, 0.9f, 16, 300, 800);
    t.echo(0.15f);
}
void spray(Tape& t) {
    // The second burst waits until 0.55 while the first ends at 0.48; the short gap makes them two
    // presses and not one long hiss.
    for (const float at : {0.f, 0.55f}) t.add(at, breath(t, 0.48f, 2200, 9000, steady), 1);
}
void flame(Tape& t) {
    t.add(0, breath(t, 0.1f, 2500, 8000, dying), 0.9f);
    t.add(0.09f, breath(t, 0.8f, 120, 900, dying), 1.3f);
    // Crackles of a hundredth of a second are strewn from 0.15 on, once the flame has caught, and
    // the latest is over by 1.01 of the 1.1 seconds.
    for (int i = 0; i < 14; ++i) t.add(t.any(0.15f, 1), breath(t, 0.01f, 1200, 7000, dying), t.any(0.4f, 1.2f));
}
void spark(Tape& t) {
    t.add(0, clink(1900), 0.5f);
    for (int i = 0; i < 9; ++i)
        t.add(t.any(0.02f, 0.4f), breath(t, 0.02f, 2000, 9000, dying), t.any(0.6f, 1.3f), t.any(-0.4f, 0.4f));
    t.add(0.1f, glide(100, 100, 0.75f, steady, 1), 0.25f);
    t.add(0.42f, knock(260), 0.8f);
}
void toggle(Tape& t) {
    t.add(0, knock(520), 1);
    t.add(0.035f, clink(2400), 0.35f);
    t.add(0.05f, glide(100, 100, 0.5f, swell, 0.7f), 0.12f);
}
void glass(Tape& t) {
    t.add(0, tone(t.any(2050, 2200), 0.9f, {{1, 1, 7}, {2.32f, 0.4f, 12}, {4.2f, 0.15f, 20}}, 0.001f), 0.7f);
    t.add(0.16f, tone(2730, 0.8f, {{1, 1, 8}, {2.32f, 0.3f, 14}}, 0.001f), 0.45f);
    t.echo(0.2f);
}
void shatter(Tape& t) {
    t.add(0, breath(t, 0.2f, 1500, 9000, sudden), 1);
    // The start of each shard is a product of two draws, which crowds them towards the beginning:
    // with even draws the mean is 0.3 * 0.6 = 0.18 seconds, though single ones may fall as late as
    // 0.6.
    for (int i = 0; i < 16; ++i)
        t.add(t.any(0, 0.6f) * t.any(0.2f, 1), tone(t.any(1900, 5200), 0.3f, {{1, 1, 18}, {2.3f, 0.4f, 30}}, 0.001f),
              t.any(0.15f, 0.5f), t.any(-0.7f, 0.7f));
    t.echo(0.2f);
}
// A piece finds its hollow: stone on stone, and a chord that answers.
void settle(Tape& t) {
    t.add(0, breath(t, 0.2f, 400, 1900), 0.6f);
    t.add(0.19f, knock(t.any(200, 220)), 1.1f);
    // Drawn once for the whole chord, so that its four notes and the chime above them move
    // together by 0 or 5 half tones. A draw for each note would break the harmony.
    const float up = t.any(0, 1) > 0.5f ? 0.f : 5.f;
    // Half tones from the a of 440 hertz: a major chord on -12, or on -7 when `up` is 5. The low
    // notes lie to one side and the high one to the other, from -0.6 to 0.2.
    for (const float note : {-12.f, -5.f, 0.f, 4.f}) t.add(0.24f, pluck(pitch(note + up), 1), 0.28f, note / 20);
    t.add(0.24f, chime(pitch(24 + up), 0.8f), 0.12f);
    t.echo(0.22f);
}
void fit(Tape& t) {  // one part on another, without any magic
    t.add(0, knock(t.any(290, 330)), 0.9f);
    t.add(0.09f, breath(t, 0.12f, 700, 3000), 0.4f);
    t.add(0.2f, clink(t.any(1100, 1300)), 0.4f);
    t.add(0.2f, knock(t.any(200, 230)), 1);
    t.echo(0.15f, 0.7f);
}
void rope(Tape& t) {
    t.add(0, breath(t, 0.4f, 500, 2500), 0.8f);
    // Twelve small knocks, 0.045 seconds apart, run from 0.35 to 0.845, just before the knock at
    // 0.9 that ends the run.
    for (int i = 0; i < 12; ++i) t.add(0.35f + 0.045f * static_cast<float>(i), knock(t.any(330, 430)), 0.2f);
    t.add(0.9f, knock(170), 0.7f);
}
void chain(Tape& t) {
    for (int i = 0; i < 22; ++i)
        t.add(t.any(0, 1) * t.any(0.3f, 1), clink(t.any(1500, 3300)), t.any(0.2f, 0.7f), t.any(-0.5f, 0.5f));
    t.echo(0.12f, 0.8f);
}
void cloth(Tape& t) {
    t.add(0, breath(t, 0.35f, 300, 1900, fluttering), 1, -0.2f);
    t.add(0.28f, breath(t, 0.4f, 250, 1500, fluttering), 0.8f, 0.2f);
}
void munch(Tape& t) {
    for (const float at : {0.f, 0.24f, 0.46f, 0.7f}) {
        t.add(at, breath(t, 0.1f, 900, 4500, fluttering), 1);
        t.add(at + 0.03f, knock(t.any(230, 300)), 0.3f);
    }
}
void coin(Tape& t) {
    t.add(0, tone(2950, 0.5f, {{1, 1, 12}, {1.47f, 0.7f, 14}, {2.6f, 0.3f, 24}}, 0.001f), 0.8f);
    for (const float at : {0.18f, 0.3f, 0.39f}) t.add(at, clink(t.any(1700, 2500)), 0.4f);
    t.add(0.55f, knock(260), 0.9f);
}
void wind_up(Tape& t) {
    for (int i = 0; i < 14; ++i) t.add(0.05f * static_cast<float>(i), clink(t.any(1300, 1420)), 0.35f);
    float at = 0.8f;
    // The loop variable hides the function note(), hence `desktop::note`. The result of
    // find_instrument() is used unchecked, so "musicbox" must stay in the table of instruments.
    // The six notes start at 0.8 and then every 0.15 seconds, after the last click at 0.65.
    for (const float note : {12.f, 16.f, 19.f, 24.f, 19.f, 16.f})
        t.add(at, desktop::note(*find_instrument("musicbox"), note, 0.2f), 0.8f), at += 0.15f;
    t.echo(0.15f);
}
void gears(Tape& t) {
    for (int i = 0; i < 12; ++i) {
        const float at = 0.075f * static_cast<float>(i);
        // Every third tooth is deeper, which gives the even row of knocks a beat.
        t.add(at, knock(i % 3 ? 420 : 300), 0.5f);
        t.add(at, clink(t.any(1000, 1150)), 0.2f);
    }
    t.add(0.9f, knock(160), 0.9f);
    t.echo(0.15f, 0.8f);
}
void creak(Tape& t, float from, float seconds, float hertz) {  // wood that sticks and slips
    // Each wait is on average a little shorter than the last, so the creak quickens. The floor of
    // 0.006 keeps the loop going forward: 0.75 seconds can hold no more than about 125 knocks.
    // Loudness follows half a turn of the sine, from nothing to its peak midway and back, while
    // the pitch climbs by half of `hertz` in a second.
    for (float at = 0, wait = 0.021f; at < seconds; at += wait, wait = std::max(0.006f, wait * t.any(0.965f, 1.02f)))
        t.add(from + at, knock(hertz * (1 + at * 0.5f) * t.any(0.97f, 1.04f)),
              0.16f * std::sin(at / seconds * turn / 2), at - 0.3f);
}
void door(Tape& t) {
    t.add(0, clink(1200), 0.3f);
    t.add(0, knock(400), 0.6f);
    // The creak runs from 0.08 to 0.83 and so is over when the door falls shut at 0.86.
    creak(t, 0.08f, 0.75f, t.any(290, 380));
    t.add(0.86f, knock(105), 1.1f);
    t.echo(0.25f);
}
void lid(Tape& t) {
    t.add(0, clink(1600), 0.4f);
    creak(t, 0.05f, 0.35f, 520);
    t.add(0.42f, knock(230), 1);
    t.echo(0.15f, 0.7f);
}
void drawer(Tape& t) {
    t.add(0, breath(t, 0.45f, 180, 1500, fluttering), 1);
    t.add(0.42f, knock(170), 0.9f);
    t.add(0.43f, clink(1900), 0.2f);
}
void slide(Tape& t) {
    t.add(0, breath(t, 0.24f, 180, 1300), 0.9f);
    t.add(0.2f, knock(t.any(200, 250)), 0.7f);
}
void stone(Tape& t) {  // that grinds over another
    t.add(0, breath(t, 0.9f, 60, 700, fluttering), 1);
    for (int i = 0; i < 22; ++i) t.add(t.any(0, 0.8f), knock(t.any(120, 260)), t.any(0.1f, 0.3f));
    t.add(0.85f, knock(95), 1);
    t.echo(0.25f);
}
void step(Tape& t) {
    for (const float at : {0.f, 0.38f, 0.76f}) {
        // The steps pass by, since their side follows their time: -0.4, -0.02, 0.36.
        t.add(at, knock(t.any(95, 115)), 0.9f, at - 0.4f);
        t.add(at + 0.03f, breath(t, 0.13f, 500, 2800, fluttering), 0.5f, at - 0.4f);
    }
}
void beat(Tape& t) {  // a carpet or a cushion
    for (const float at : {0.f, 0.3f, 0.6f}) {
        t.add(at, knock(100), 1);
        t.add(at, breath(t, 0.2f, 250, 2200, sudden), 1.2f);
    }
}
void bounce(Tape& t) {
    // Each wait is 0.74 of the one before: 0.34, 0.252, 0.186 and so on, until it is no longer
    // than 0.03. That makes nine bounces, the last near 1.19 seconds. Volume goes with the root of
    // the wait, from about 1.21 down to 0.36.
    for (float at = 0, wait = 0.34f; wait > 0.03f; at += wait, wait *= 0.74f)
        t.add(at, glide(210, 120, 0.09f, dying), 1.2f * std::sqrt(wait * 3), at - 0.5f);
}
void puff(Tape& t) {  // bellows, and what is blown away
    for (const float at : {0.f, 0.7f}) {
        t.add(at, breath(t, 0.55f, 250, 1700), 1);
        t.add(at + 0.5f, knock(240), 0.3f);
    }
}

// Name, seconds of tape, function and, where given, decibels added to the common loudness of
// deeds: "rub" with -2 lies at -22 instead of -20. make_sound takes the first match and asks
// signs() before this table and happenings() after it, so a name used here hides the same name
// there.
constexpr Recipe all[] = {
    {"key", 0.9f, key},         {"lever", 0.9f, lever},      {"wrench", 1.2f, wrench}, {"screw", 1.1f, screw},
    {"saw", 1.35f, saw},        {"rub", 0.95f, rub, -2},     {"cut", 0.8f, cut},       {"blow", 1.3f, blow, 1},
    {"dig", 1.1f, dig},         {"pour", 1.3f, pour, -1},    {"splash", 1.4f, splash}, {"spray", 1.1f, spray, -2},
    {"flame", 1.1f, flame},     {"spark", 0.9f, spark},      {"toggle", 0.6f, toggle}, {"glass", 1.1f, glass, -1},
    {"shatter", 1.2f, shatter}, {"settle", 1.4f, settle},    {"fit", 0.7f, fit},       {"rope", 1.1f, rope, -1},
    {"chain", 1.3f, chain},     {"cloth", 0.7f, cloth, -2},  {"munch", 0.9f, munch},   {"coin", 0.8f, coin, -1},
    {"wind_up", 2.3f, wind_up}, {"gears", 1.2f, gears},      {"door", 1.4f, door},     {"lid", 0.7f, lid, -1},
    {"drawer", 0.7f, drawer},   {"slide", 0.45f, slide, -2}, {"stone", 1.3f, stone},   {"step", 1.0f, step, -1},
    {"beat", 0.9f, beat},       {"puff", 1.4f, puff, -1},    {"bounce", 1.4f, bounce},
};
}  // namespace

// The span looks into a constant table that lives as long as the program, so callers may keep it.
std::span<const Recipe> deeds() { return all; }

}  // namespace desktop
