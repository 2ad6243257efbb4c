// A place built like a stage set, from solids, cut-outs and lamps. assets/sets/README.md has the words of its file.
#pragma once

#include "desktop/paint/painting.hpp"

#include <cmath>
#include <filesystem>
#include <istream>
#include <optional>
#include <vector>

namespace desktop::set {

// Metres: x to the right of the eye, y above the floor, z into the picture.
struct Vec {
    float x = 0, y = 0, z = 0;
    Vec operator+(Vec o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec operator-(Vec o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec operator*(float f) const { return {x * f, y * f, z * f}; }
};
inline float dot(Vec a, Vec b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline float length(Vec v) { return std::sqrt(dot(v, v)); }
inline Vec unit(Vec v) { return v * (1 / (length(v) + 1e-9f)); }
inline float length(float x, float y) { return std::sqrt(x * x + y * y); }
inline float fraction(float v) { return v - std::floor(v); }

struct Bounds {
    Vec low{1e9f, 1e9f, 1e9f}, high{-1e9f, -1e9f, -1e9f};
    void add(Vec v) {
        low = {std::min(low.x, v.x), std::min(low.y, v.y), std::min(low.z, v.z)};
        high = {std::max(high.x, v.x), std::max(high.y, v.y), std::max(high.z, v.z)};
    }
    bool meets(const Bounds& o) const {
        return low.x <= o.high.x && o.low.x <= high.x && low.y <= o.high.y && o.low.y <= high.y && low.z <= o.high.z &&
               o.low.z <= high.z;
    }
};

// The camera of every place, in the screen's design pixels.
constexpr float focus = 620, eye_height = 1.38f;
constexpr Point vanishing{512, 330};
constexpr Vec eye{0, eye_height, 0};
inline Point on_screen(Vec v) {
    return {vanishing.x + focus * v.x / v.z, vanishing.y + focus * (eye_height - v.y) / v.z};
}
inline Vec sight(Point p) { return {(p.x - vanishing.x) / focus, (vanishing.y - p.y) / focus, 1}; }

// A spot of a surface: its colour as light, and how it leans to the right and upward.
struct Skin {
    Colour colour;
    Point lean = {};
};
// What a solid is made of. The point counts in metres along the surface.
using Stuff = Skin (*)(Point, Colour);
Stuff stuff_called(std::string_view);
// Soft blotches between 0 and 1, the largest about one unit wide; much cheaper than `clouds`.
float mottle(float x, float y);

struct Solid;
// A flat figure: x runs from -1 to 1, y from 0 at its foot to 1. Nothing beside it; its colour tints the stuff.
using Cutout = std::optional<Skin> (*)(Point, const Solid&);
Cutout cutout_called(std::string_view);

struct Solid {
    enum Form { Box, Post, Ball, Roof, Flat } form = Box;
    Vec centre, half;
    Vec across{1, 0, 0}, up{0, 1, 0}, deep{0, 0, 1};  // its own axes
    Bounds bounds;
    Stuff stuff = nullptr;
    Cutout cutout = nullptr;
    Colour colour;
    float scale = 1, shine = 0, gloss = 0, snow = 0;
    float top = 1;        // a post's width at its top, as a part of that at its foot
    Point count{1, 1};    // of a cut-out's repeating parts
    float thick = 0.04f;  // of a cut-out's bars
    bool casts = true;
    int seed = 0;
    struct Hole {  // through a box, along its own depth
        float middle, half, low, high, every;
        bool round;
    };
    std::optional<Hole> hole;

    Vec inward(Vec v) const { return {dot(v, across), dot(v, up), dot(v, deep)}; }
    Vec outward(Vec v) const { return across * v.x + up * v.y + deep * v.z; }
};

struct Touch {
    float far;  // in lengths of the ray's way; nothing farther is looked for
    const Solid* solid = nullptr;
    Vec facing = {};  // in the solid's own axes
    Skin cut = {{1, 1, 1}};
};
// Whether the ray meets the solid before `nearest`, which then tells where.
bool meet(const Solid&, Vec from, Vec way, Touch& nearest);

struct Lamp {
    Vec at;
    Colour light;
    float reach, halo;  // metres
    bool casts;
};
struct Beam {  // light in the dust, in design pixels
    Point from, to;
    float narrow, wide;
    Colour light;
};
struct Sky {
    Colour high, low;
    std::optional<Point> moon, bolt;
    float stars = 0, clouds = 0, aurora = 0;
};
struct Set {
    std::vector<Solid> solids;
    std::vector<Lamp> lamps;  // those that cast shadows first
    std::vector<Beam> beams;
    std::optional<Sky> sky;
    Colour shade{0.03f, 0.04f, 0.07f}, haze;
    float sight = 1000, mist = 0, flakes = 0, rain = 0, motes = 0;
    std::vector<std::string> faults;  // "line 3: ..."; such lines are left out
};

// For other assets than those beside the program. Before anything is painted: the painters' threads read it.
void use_assets(const std::filesystem::path& folder);

// `asked` are the keys of the picture, which lines with when= and unless= look at.
Set read(std::istream&, const Words& asked);
Set load(const Words& asked);  // from the file that the picture names
bool exists(std::string_view name);
std::string fault_of(const Words& asked);  // the first, with its place; empty when all is well

Colour sky_at(const Sky&, Point);
Colour glow_at(const Set&, Point);     // halos and beams
Colour weather_at(const Set&, Point);  // flakes, rain and motes

Painter paint_set(const Sheet&);

}  // namespace desktop::set
