/*
 * Works out how scenery looks at a given time. `air` finds the clip in a table and lets one
 * function fill the object's box with small pictures; `idle` turns the clip into a transform and a
 * brightness for the object itself. Nothing is remembered from frame to frame: places, sizes and
 * phases come anew from the time and from numbers drawn by seed, so a frame can be left out
 * without harm.
 */
#include "desktop/movement.hpp"

#include "desktop/paint/painting.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

using engine::Object;
using engine::Point;
using engine::Transform;

namespace {
constexpr float pi = 3.14159265f;

float fraction(float v) { return v - std::floor(v); }
// Rounds to 24ths, so that 0.5 and 0.51 both give 0.5 and a slow fade moves in few distinct steps.
float in_levels(float v) { return std::round(v * 24) / 24; }

// What fills a box: so many of them for its size, each with numbers of its own.
struct Crowd {
    float w, h;
    int seed;
    // A box of 1366 by 768 at 14000 pixels each would hold 74 flakes, which `most` cuts to 60; a
    // tiny box still gets 3.
    int count(float area_each, int most) const { return std::clamp(static_cast<int>(w * h / area_each), 3, most); }
    // `what` tells the draws of one thing apart. `course` takes 1 for its start, so the functions
    // below begin at 2.
    float own(int i, int what) const { return chance(seed + i, what, 77); }
    // Where something is in the course that it begins again and again, and how often it has begun.
    struct Course {
        float part;
        int round;
    };
    // A time of 25 with a length of 10 and a start of 0.7 gives 3.2: part 0.2 of round 3. The
    // length has to stay the same for a thing over time, or it would leap to another part.
    Course course(int i, float time, float length) const {
        const float at = time / length + own(i, 1);
        return {fraction(at), static_cast<int>(std::floor(at))};
    }
    // A new place for each round, from edge to edge.
    float across(int i, int round) const { return w * (chance(seed + i, round, 5) - 0.5f); }
    // The last number, 5 or 6, keeps the two draws of a round apart, and 77 keeps a thing's own
    // numbers apart from both.
    float down(int i, int round) const { return h * (chance(seed + i, round, 6) - 0.5f); }
};

// Comes and goes softly at both ends of its course.
float fades(float part, float length) { return std::min({1.f, part / length, (1 - part) / length}); }

void snow(std::vector<Bit>& all, const Crowd& box, double time) {
    const float t = static_cast<float>(time);
    for (int i = 0, count = box.count(14000, 60); i < count; ++i) {
        const float near = box.own(i, 2), speed = 26 + 44 * near;
        // One course is one fall through the whole box: at a `near` of 1 a flake makes 70 pixels a
        // second and crosses 700 in 10 seconds.
        const auto [part, round] = box.course(i, t, box.h / speed);
        const float drift = 14 * std::sin(t * (0.5f + 0.5f * box.own(i, 3)) + 6 * box.own(i, 4));
        // Squaring favours small flakes: a `near` of 0.5 gives 4 pixels, where a straight line
        // from 3 to 8 would give 6.
        const float size = std::round(3 + 5 * near * near);
        // The fade is 0 at both ends of the course, which hides the leap from the bottom to a new
        // place at the top.
        all.push_back({"shape:mote colour=f4f8ff",
                       {box.across(i, round) + drift, (part - 0.5f) * box.h},
                       size,
                       size,
                       in_levels((0.4f + 0.5f * near) * fades(part, 0.06f))});
    }
}

void dust(std::vector<Bit>& all, const Crowd& box, double time) {
    const float t = stepped(time, 15);
    for (int i = 0, count = box.count(22000, 26); i < count; ++i) {
        const auto [part, round] = box.course(i, t, 14 + 10 * box.own(i, 2));
        const float size = std::round(3 + 3 * box.own(i, 3));
        // Over its course a mote wanders 40 pixels sideways and 30 upwards, centred on the place
        // of the round.
        all.push_back({"shape:mote colour=ffe8c0",
                       {box.across(i, round) + 40 * (part - 0.5f) + 8 * std::sin(t * 0.4f + 6 * box.own(i, 4)),
                        box.down(i, round) - 30 * (part - 0.5f)},
                       size,
                       size,
                       in_levels((0.25f + 0.3f * box.own(i, 5)) * fades(part, 0.3f)),
                       true});
    }
}

void rain(std::vector<Bit>& all, const Crowd& box, double time) {
    for (int i = 0, count = box.count(16000, 44); i < count; ++i) {
        const float near = box.own(i, 2);
        // At a `near` of 0.5 a drop falls 650 pixels a second, so a box of that height is crossed
        // in one second.
        const auto [part, round] = box.course(i, static_cast<float>(time), box.h / (520 + 260 * near));
        all.push_back({"shape:drop",
                       {box.across(i, round), (part - 0.5f) * box.h},
                       2,
                       std::round(14 + 12 * near),
                       in_levels((0.25f + 0.3f * near) * fades(part, 0.05f))});
    }
}

// Each gathers for a while at its place before it falls.
void drops(std::vector<Bit>& all, const Crowd& box, double time) {
    for (int i = 0, count = box.count(60000, 8); i < count; ++i) {
        const float length = 3 + 3 * box.own(i, 2);
        const auto [part, round] = box.course(i, static_cast<float>(time), length);
        // The top lies in the upper two fifths of the box and takes no account of the round, so
        // each drop keeps its spot. `falls` is the seconds since part 0.6: with a length of 5,
        // part 0.8 is 1 second and 420 pixels down.
        const float top = box.h * (0.4f * chance(box.seed + i, 7) - 0.5f), falls = std::max(0.f, part - 0.6f) * length;
        const float y = top + 420 * falls * falls;
        // Below the box it stays away until its next round.
        if (y > box.h / 2) continue;
        all.push_back({"shape:drop",
                       {box.w * (box.own(i, 3) - 0.5f), y},
                       falls > 0 ? 3.f : 4.f,
                       falls > 0 ? 12.f : 6.f,
                       in_levels(0.7f * std::min(1.f, part * 4))});
    }
}

void glitter(std::vector<Bit>& all, const Crowd& box, double time) {
    const float t = stepped(time, 15);
    for (int i = 0, count = box.count(5000, 26); i < count; ++i) {
        const auto [part, round] = box.course(i, t, 1.6f + 1.6f * box.own(i, 2));
        const float y = box.down(i, round), near = 0.5f + y / box.h;  // the lower, the nearer to the eye
        all.push_back({"shape:glint",
                       {box.across(i, round), y},
                       std::round(10 + 20 * near),
                       std::round(2 + 2 * near),
                       in_levels(0.45f * std::sin(part * pi)),
                       true});
    }
}

void steam(std::vector<Bit>& all, const Crowd& box, double time) {
    const float t = stepped(time, 10), size = std::round(0.8f * std::min(box.w, box.h * 1.5f));
    for (int i = 0; i < 5; ++i) {
        const auto [part, round] = box.course(i, t, 6);
        // The wisp climbs from the bottom edge to the top while its sideways offset doubles. Width
        // and height stay fixed; the growth goes into the last value, from 0.4 to 1.
        all.push_back({"shape:wisp",
                       {0.3f * box.across(i, round) * (1 + part), box.h * (0.5f - part)},
                       size,
                       size,
                       in_levels(0.4f * fades(part, 0.4f)),
                       false,
                       0.4f + 0.6f * part});
    }
}

// From one side to the other, beginning again unseen.
void drift(std::vector<Bit>& all, const Crowd& box, double time, float seconds, int count, float high, float alpha) {
    const float t = stepped(time, 5);
    for (int i = 0; i < count; ++i) {
        // The wisps are spread evenly over the course, with up to half a gap of their own: of
        // five, the second starts between 0.2 and 0.3.
        const float at = t / seconds + (static_cast<float>(i) + 0.5f * box.own(i, 2)) / static_cast<float>(count);
        const float part = fraction(at), w = box.w * (0.35f + 0.2f * box.own(i, 3));
        // The middle travels over the box less the wisp's own width, so even at part 0 or 1 its
        // edge just meets that of the box.
        all.push_back({"shape:wisp",
                       {(part - 0.5f) * (box.w - w), (box.own(i, 4) - 0.5f) * box.h * (1 - high)},
                       std::round(w),
                       std::round(box.h * high),
                       in_levels(alpha * fades(part, 0.25f))});
    }
}
void fog(std::vector<Bit>& all, const Crowd& box, double time) { drift(all, box, time, 70, 5, 0.8f, 0.3f); }
void clouds_pass(std::vector<Bit>& all, const Crowd& box, double time) { drift(all, box, time, 120, 5, 0.5f, 0.35f); }

// The names are matched against an object's clip. `idle` reads this table too, to keep such
// objects still.
constexpr struct {
    std::string_view name;
    void (*fill)(std::vector<Bit>&, const Crowd&, double time);
} kinds[] = {
    {"snow", snow},       {"dust", dust},   {"rain", rain}, {"drops", drops},
    {"glitter", glitter}, {"steam", steam}, {"fog", fog},   {"clouds", clouds_pass},
};
}  // namespace

// 0.3 seconds at 5 steps gives 0.2. The rounding is done in double, before the result is narrowed.
float stepped(double time, double steps) { return static_cast<float>(std::floor(time * steps) / steps); }
Transform turned(float angle) { return {std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), 0, 0}; }

std::vector<Bit> air(const Object& o, double time) {
    std::vector<Bit> all;
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const auto& known) { return known.name == o.clip; });
    // Without a height, the falling kinds would divide the time by a course of length 0.
    if (kind == std::end(kinds) || o.width <= 0 || o.height <= 0) return all;
    const int own = static_cast<int>(std::hash<std::string>{}(o.name) % 10007);  // no two look the same
    kind->fill(all, {o.width, o.height, own}, time);
    return all;
}

Idle idle(const Object& o, double time) {
    const std::string_view moves = o.clip;
    // The phase hangs on the whole pixels of the place and the length of the name, so like objects
    // in different places move out of step.
    const float own = 6 * chance(static_cast<int>(o.name.size()), static_cast<int>(o.x), static_cast<int>(o.y));
    const float t = stepped(time, 15), half = o.height / 2;
    if (moves == "flickers") {
        const float now = stepped(time, 8) * 5 + own;
        return {{}, in_levels(0.72f + 0.28f * noise(now, own))};
    }
    if (moves == "glows") return {{}, in_levels(0.82f + 0.18f * std::sin(stepped(time, 4) * 0.9f + own))};
    // The remainder is taken in double, so the angle stays exact however long the game runs. One
    // turn takes about 3.5 seconds.
    if (moves == "turns") return {turned(static_cast<float>(std::fmod(time * 1.8, 2 * pi))), 1};
    if (moves == "sways") {
        const float lean = 0.018f * std::sin(t * 0.9f + own) + 0.008f * std::sin(t * 2.3f + own);
        // The shift cancels the slant at the foot: with a height of 200 and a lean of 0.02 the top
        // moves 4 pixels and the foot none.
        return {{1, 0, -lean, 1, lean * half, 0}, 1};
    }
    if (moves == "swings") {
        Transform hanging = turned(0.03f * std::sin(t * 1.3f + own));
        // The turn is about the middle; this shift puts the top edge's middle back where it was.
        hanging.x = hanging.c * half, hanging.y = (hanging.d - 1) * half;
        return {hanging, 1};
    }
    if (moves == "breathes") {
        const float rise = 0.005f * (1 + std::sin(t * 1.7f + own));
        return {{1, 0, 0, 1 + rise, 0, -rise * half}, 1};
    }
    if (moves == "burns") {
        // Swapping the arguments of `noise` gives the lean a course apart from that of the rise.
        const float now = t * 5 + own, rise = 0.12f * (noise(now, own) - 0.5f), lean = 0.12f * (noise(own, now) - 0.5f);
        return {{1, 0, -lean, 1 + rise, lean * half, -rise * half}, 1};
    }
    if (moves == "circles" && o.parent && o.parent->width > 0) {
        // The object's own x sets its start on the ring: 100 on a ring of 400 is a quarter turn. A
        // round takes 14 seconds.
        const float ring = o.parent->width, turn = 2 * pi * (o.x / ring + static_cast<float>(std::fmod(time / 14, 1)));
        const float front = std::cos(turn), size = 0.92f + 0.08f * front;
        // The object already stands at its x, so that is taken off again. In front it is at full
        // size and a little lower, behind at 0.84 of it.
        return {{size, 0, 0, size, 0.5f * ring * std::sin(turn) - o.x, 0.03f * ring * front},
                in_levels(smooth(-0.25f, 0.1f, front))};
    }
    if (moves == "bobs") {
        Transform afloat = turned(0.03f * std::sin(t * 0.8f + own));
        afloat.y = 3 * std::sin(t * 1.1f + own);
        return {afloat, 1};
    }
    const bool in_the_air =
        std::any_of(std::begin(kinds), std::end(kinds), [&](const auto& known) { return known.name == moves; });
    const float at = std::fmod(t + own, 5.f);  // any other clip stirs now and then
    // In each 5 seconds the stirring fills the first 1.5. Objects above 60000 square pixels, such
    // as 400 by 200, keep still.
    if (in_the_air || at > 1.5f || o.width * o.height > 60000) return {};
    // The sine is 0 at both ends, so the stirring starts and stops without a jerk; the height
    // shrinks as the width grows, which keeps the area.
    const float size = 1 + 0.02f * std::sin(at / 1.5f * pi);
    return {{size, 0, 0, 1 / size, 0, 0}, 1};
}

}  // namespace desktop
