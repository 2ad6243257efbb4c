/*
 * Makes the short sounds by which the game answers the player, each from a few plucks, chimes,
 * knocks, breaths or instrument notes placed on a Tape. Melodies are written as half tones, which
 * pitch turns into hertz for the plain tones, while note takes them as they are. Where there is an
 * echo, it is the last call. The table at the end gives each recipe its name, its length and a
 * loudness in decibels; all the starts and lengths inside a recipe are chosen to fit that length.
 */
#include "desktop/sound/instruments.hpp"
#include "desktop/sound/noises.hpp"
#include "desktop/sound/recipes.hpp"

#include <array>

namespace desktop {

namespace {
// Notes of one scale, so that they suit each other and the music: half tones from a.
constexpr float c5 = 3, d5 = 5, e5 = 7, g5 = 10, a5 = 12, c6 = 15, d6 = 17, e6 = 19, g6 = 22, a6 = 24;

void click(Tape& t) {
    t.add(0, breath(t, 0.018f, 1200, 7000, dying), 1.4f);
    t.add(0, knock(760), 0.5f);
}
void touch(Tape& t) { t.add(0, knock(t.any(880, 960)), 1); }  // the pointer is over something
// The second knock is lower and comes 45 ms later, like a part that snaps into place.
void press(Tape& t) {                                         // of a switch or stud in a puzzle
    t.add(0, knock(t.any(480, 560)), 0.8f);
    t.add(0.045f, knock(t.any(300, 340)), 0.5f);
}
void chosen(Tape& t) {
    t.add(0, knock(620), 0.4f);
    t.add(0, pluck(pitch(a5), 0.4f), 0.6f);
}
void take(Tape& t) {
    t.add(0, pluck(pitch(e5), 0.8f), 0.7f, -0.2f);
    // Up to a fiftieth of a half tone is added, so that two takings need not be quite alike.
    t.add(0.08f, pluck(pitch(a5 + t.any(0, 0.02f)), 0.9f), 0.8f, 0.2f);
    t.add(0.08f, chime(pitch(a6), 0.7f), 0.16f);
    t.echo(0.2f);
}
void treasure(Tape& t) {  // a find for the collection
    float at = 0;
    // The side moves along with the time: -0.4, -0.12, 0.16, 0.44.
    for (const float note : {a5, c6, e6, a6}) t.add(at, chime(pitch(note), 1.3f), 0.5f, at * 4 - 0.4f), at += 0.07f;
    t.echo(0.3f);
}
// Knock and pluck both step down together after 0.11 s, the pluck by about two half tones, from
// 196 to 175 Hz.
void refuse(Tape& t) {
    t.add(0, knock(150), 1);
    t.add(0.11f, knock(132), 0.9f);
    t.add(0, pluck(196, 0.3f), 0.45f);
    t.add(0.11f, pluck(175, 0.35f), 0.45f);
    t.echo(0.1f, 0.6f);
}
void win(Tape& t) {
    // Both names must be known to find_instrument, as its answers are used without a check.
    const Instrument &bells = *find_instrument("celesta"), &harp = *find_instrument("harp");
    float at = 0;
    // The loop variable hides the function note, hence desktop::note. The harp climbs up to a5,
    // and the bells take over for c6 and e6.
    for (const float note : {a5 - 12, c5, e5, a5, c6, e6})
        t.add(at, note > a5 ? desktop::note(bells, note, 0.9f) : desktop::note(harp, note, 0.9f), 0.8f, at - 0.3f),
            at += 0.11f;
    // By now at is 0.66, and the chord sounds all at once. Its c6 + 1 lies four half tones above
    // a5, where the climb had three.
    for (const float note : {a5 - 12, e5, a5, c6 + 1})
        t.add(at, desktop::note(harp, note, 1.3f), 0.6f);  // ends in major
    t.add(at, desktop::note(bells, a6, 1.4f), 0.6f, 0.2f);
    t.echo(0.3f);
}
void small_win(Tape& t) {
    float at = 0;
    for (const float note : {e5, a5, c6 + 1, e6}) t.add(at, pluck(pitch(note), 1), 0.7f, at - 0.2f), at += 0.09f;
    t.add(at, chime(pitch(a6), 1), 0.25f);
    t.echo(0.25f);
}
void glitter(Tape& t) {
    constexpr std::array scale{c6, d6, e6, g6, a6};
    // The cast cuts 0 to 4.99 down to an index from 0 to 4; drawing up to 5 could reach past the
    // scale. The last three notes go an octave higher.
    for (int i = 0; i < 8; ++i)
        t.add(0.06f * static_cast<float>(i),
              chime(pitch(scale[static_cast<std::size_t>(t.any(0, 4.99f))] + (i > 4 ? 12.f : 0.f)), 1), 0.45f,
              t.any(-0.6f, 0.6f));
    t.echo(0.35f);
}
void task(Tape& t) {  // somebody writes it down, and a small bell calls
    t.add(0, breath(t, 0.3f, 2200, 6500, fluttering), 0.35f);
    t.add(0.16f, chime(pitch(e5), 1.4f), 0.6f, -0.2f);
    t.add(0.38f, chime(pitch(a5), 1.5f), 0.7f, 0.2f);
    t.echo(0.25f);
}
// The second rustle starts at 0.17 s, before the first ends at 0.22 s, so the page turns in one
// movement.
void page(Tape& t) {
    t.add(0, breath(t, 0.22f, 1500, 6500, fluttering), 1, -0.2f);
    t.add(0.17f, breath(t, 0.26f, 1100, 5000, fluttering), 0.7f, 0.2f);
}
void whisk(Tape& t) {  // something opens or goes by at once
    t.add(0, breath(t, 0.35f, 350, 2600), 1);
    t.add(0.1f, chime(pitch(e6), 0.8f), 0.12f);
    t.echo(0.2f);
}
void teleport(Tape& t) {
    // Both glides rise two octaves, and the second starts half as high again. The chime comes in
    // just before they end.
    t.add(0, glide(220, 880, 0.8f, swell, 0, 7), 0.35f, -0.3f);
    t.add(0.05f, glide(330, 1320, 0.8f, swell, 0, 6), 0.3f, 0.3f);
    t.add(0, breath(t, 0.9f, 600, 5000), 0.5f);
    t.add(0.75f, chime(pitch(a6), 1), 0.4f);
    t.echo(0.4f, 2);
}
void glow(Tape& t) {
    t.add(0, note(*find_instrument("choir"), a5 - 12, 0.5f), 0.6f, -0.2f);
    t.add(0, note(*find_instrument("choir"), e5, 0.5f), 0.6f, 0.2f);
    t.add(0.2f, chime(pitch(e6), 1), 0.3f);
    t.echo(0.3f);
}
void magic(Tape& t) {  // a charm does its work
    // One chord over two octaves, held by the choir while the chimes climb above it.
    for (const float note : {a5 - 24, e5 - 12, a5 - 12, c5, e5})
        t.add(0, desktop::note(*find_instrument("choir"), note, 1.1f), 0.7f, t.any(-0.5f, 0.5f));
    // e5 and a5 in turn. The whole-number division i / 3 lifts them an octave after every three
    // notes, so the offsets are 0, 12 and 24.
    for (int i = 0; i < 9; ++i)
        t.add(0.3f + 0.08f * static_cast<float>(i), chime(pitch((i % 2 ? a5 : e5) + static_cast<float>(i / 3) * 12), 1),
              0.4f, t.any(-0.6f, 0.6f));
    t.echo(0.4f, 2);
}
void ticking(Tape& t) {
    // Four ticks of a quarter second fill the one second of the recipe, so the beat holds if it is
    // played as a loop.
    for (int i = 0; i < 4; ++i) t.add(0.25f * static_cast<float>(i), knock(i % 2 ? 900 : 1150), 1);
}
void bell(Tape& t) {
    t.add(0, chime(pitch(c6), 1.5f), 1);
    // A second chime 0.06 half tones higher beats against the first, and the bell seems to
    // shimmer.
    t.add(0, chime(pitch(c6 + 0.06f), 1.5f), 0.5f);
    t.echo(0.2f);
}
void hum(Tape& t) {  // stands for a voice where one is only tried out
    // Up like a question, a pause of 0.1 s, then down to a lower end.
    t.add(0, glide(180, 215, 0.5f, steady, 0.5f, 5), 0.7f);
    t.add(0.6f, glide(215, 165, 0.7f, steady, 0.5f, 5), 0.7f);
}
void phrase(Tape& t) {
    float at = 0;
    for (const float note : {e5, a5, c6, a5})
        t.add(at, desktop::note(*find_instrument("musicbox"), note, 0.4f), 1), at += 0.3f;
    for (const float note : {a5 - 24, e5 - 12, c5}) t.add(0, desktop::note(*find_instrument("strings"), note, 0.9f), 1);
    t.echo(0.25f);
}
void gust(Tape& t) { t.add(0, breath(t, 1.5f, 200, 800), 1); }

// At -14 decibels, touch has about a fifth of the amplitude it would have at 0.
constexpr Recipe all[] = {
    {"click", 0.16f, click, -4},
    {"touch", 0.12f, touch, -14},
    {"press", 0.25f, press, -2},
    {"chosen", 0.5f, chosen, -3},
    {"take", 1.1f, take},
    {"treasure", 1.9f, treasure},
    {"refuse", 0.6f, refuse},
    {"win", 2.8f, win, 1},
    {"small_win", 1.7f, small_win},
    {"glitter", 1.9f, glitter, -2},
    {"task", 2.1f, task, -1},
    {"page", 0.5f, page, -3},
    {"whisk", 1, whisk, -2},
    {"teleport", 2.2f, teleport},
    {"glow", 1.6f, glow, -2},
    {"magic", 2.8f, magic, 1},
    {"ticking", 1, ticking, -3},
    {"bell", 1.8f, bell},
    {"hum", 1.4f, hum},
    {"phrase", 1.5f, phrase},
    {"gust", 1.5f, gust},
};
}  // namespace

std::span<const Recipe> signs() { return all; }

}  // namespace desktop
