/*
 * Holds what the painters of shapes share: reading a shape's words, repeatable chance, wood,
 * distances to simple forms, and light. The functions build on each other: noise on chance, clouds
 * and grain on noise, planks on grain. Chance depends on place and seed alone, so a picture
 * painted again comes out the same. A word that cannot be read as number or colour gives the
 * caller's default and, where a place for it is set, a message.
 */
#include "desktop/paint/painting.hpp"

#include <charconv>
#include <cmath>

namespace desktop {

// Expects the text to begin with "shape:", whose length is dropped without a look. "shape:figure
// who=man eyes=1" gives the name figure and two values.
Words::Words(std::string_view s) {
    s.remove_prefix(std::min(s.size(), std::string_view("shape:").size()));
    for (std::size_t at = 0; at < s.size();) {
        const std::size_t end = std::min(s.find(' ', at), s.size());
        const std::string_view one = s.substr(at, end - at);
        at = end + 1;
        // A key given twice keeps its last value. The first word without an equals sign is the
        // name; later ones are ignored, as are the empty words between double blanks.
        if (const auto equals = one.find('='); equals != one.npos)
            values[std::string(one.substr(0, equals))] = one.substr(equals + 1);
        else if (!one.empty() && name.empty()) name = one;
    }
}

// Notes the key as asked for even when it is absent. The pointer leads into the stored values.
const std::string* Words::find(std::string_view key) const {
    if (asked) asked->emplace(key);
    const auto found = values.find(key);
    return found == values.end() ? nullptr : &found->second;
}

std::string Words::word(std::string_view key, std::string_view otherwise) const {
    const std::string* text = find(key);
    return text ? *text : std::string(otherwise);
}

float Words::number(std::string_view key, float otherwise) const {
    const std::string* text = find(key);
    if (!text) return otherwise;
    char* end = nullptr;
    const float value = std::strtof(text->c_str(), &end);
    // The whole text must be a number: "3px" stops before its end and is refused, as is an empty
    // value.
    if (!*end && !text->empty()) return value;
    if (fault) *fault = std::string(key) + "=" + *text + " is no number";
    return otherwise;
}

Colour Words::colour(std::string_view key, Colour otherwise) const {
    const std::string* text = find(key);
    if (!text) return otherwise;
    unsigned rgb = 0;
    const char *from = text->data() + text->starts_with('#'), *to = text->data() + text->size();
    // Exactly six hexadecimal digits after an optional #; the end pointer shows that all six were
    // read.
    if (to - from == 6 && std::from_chars(from, to, rgb, 16).ptr == to) return hex(rgb);
    if (fault) *fault = std::string(key) + "=" + *text + " is no colour such as ffe1c8";
    return otherwise;
}

float chance(int x, int y, int seed) {
    // Unsigned, because the products are meant to wrap around, which would be undefined for signed
    // numbers.
    std::uint32_t h = static_cast<std::uint32_t>(x) * 0x8da6b343u ^ static_cast<std::uint32_t>(y) * 0xd8163841u ^
                      static_cast<std::uint32_t>(seed) * 0xcb1ab31fu;
    h ^= h >> 15, h *= 0x2c1b3c6du, h ^= h >> 12, h *= 0x297a2d39u, h ^= h >> 15;
    // The upper 24 bits fit a float exactly, so the result is at least 0 and stays below 1.
    return static_cast<float>(h >> 8) / 16777216.f;
}

float noise(float x, float y, int seed) {
    // Rounding down rather than toward zero keeps cells whole below zero: -0.3 lies in cell -1 at
    // 0.7.
    const float fx = std::floor(x), fy = std::floor(y);
    const int ix = static_cast<int>(fx), iy = static_cast<int>(fy);
    float u = x - fx, v = y - fy;
    // Flattens the slope at the cell borders, where creases would show otherwise.
    u = u * u * (3 - 2 * u), v = v * v * (3 - 2 * v);
    return mix(mix(chance(ix, iy, seed), chance(ix + 1, iy, seed), u),
               mix(chance(ix, iy + 1, seed), chance(ix + 1, iy + 1, seed), u), v);
}

float clouds(float x, float y, int seed) {
    // Weights of 4, 2 and 1 over 7 keep the sum within 0 to 1. The factors are not whole, so the
    // three grids seldom line up.
    return (noise(x, y, seed) * 4 + noise(x * 2.1f, y * 2.1f, seed + 1) * 2 + noise(x * 4.3f, y * 4.3f, seed + 2)) / 7;
}

Colour shown(Colour light) {
    // Bright light turns white slowly instead of being cut off.
    const auto part = [](float v) { return std::sqrt(std::max(0.f, v) / (1 + std::max(0.f, v) * 0.25f)); };
    // A light of 1 gives 0.89 and one of 4/3 gives 1; below zero counts as black.
    return {part(light.r), part(light.g), part(light.b), light.a};
}

Colour grain(Point p, Colour wood, int seed) {
    // The pattern changes much more slowly along y than along x, so the wood runs down the sheet.
    const float wave = noise(p.x * 0.05f, p.y * 0.008f, seed) * 9;
    const float rings = std::abs(std::fmod(p.x * 0.055f + wave, 1.f) - 0.5f) * 2;
    const float fibre = noise(p.x * 0.9f, p.y * 0.025f, seed + 7);
    return wood * (0.78f + 0.18f * rings + 0.2f * fibre);
}

Colour planks(Point p, Colour wood, float width, int seed) {
    const float at = p.x / width;
    const int board = static_cast<int>(std::floor(at));
    const float inside = (at - std::floor(at)) * width, edge = std::min(inside, width - inside);
    // Pieces are nine widths long, and each board is shifted by its own chance so that the joints
    // do not line up.
    const float length = width * 9, start = chance(board, 1, seed) * length;
    const float along = (p.y + start) / length;
    const int piece = static_cast<int>(std::floor(along));
    const float end = (along - std::floor(along)) * length, joint = std::min(end, length - end);
    const float tone = 0.8f + 0.4f * chance(board, piece, seed + 3);
    // Seams and joints fall to 0.35 and recover within a few pixels: 2.4 for boards 40 wide.
    const float gap = 0.35f + 0.65f * smooth(0, width * 0.05f + 0.4f, std::min(edge, joint));
    // Each piece reads the grain at another place and seed, so it does not continue that of its
    // neighbour.
    return grain({p.x + 37.f * static_cast<float>(board), p.y + 91.f * static_cast<float>(piece)}, wood,
                 seed + board * 5 + piece) *
           (tone * gap);
}

// Signed distance, below zero inside. The rounding is taken out of the box: with half width 10,
// half height 5 and rounding 2, the point (13, 0) is still 3 away.
float to_box(Point p, float half_w, float half_h, float round) {
    const float x = std::abs(p.x) - half_w + round, y = std::abs(p.y) - half_h + round;
    return std::hypot(std::max(x, 0.f), std::max(y, 0.f)) + std::min(std::max(x, y), 0.f) - round;
}

// Distance to the stretch between a and b, which must differ, or this divides by zero.
float to_line(Point p, Point a, Point b) {
    const float dx = b.x - a.x, dy = b.y - a.y;
    const float t = std::clamp(((p.x - a.x) * dx + (p.y - a.y) * dy) / (dx * dx + dy * dy), 0.f, 1.f);
    return std::hypot(p.x - a.x - t * dx, p.y - a.y - t * dy);
}

// Finds the slope from two more samples of the height, a short step to the right and down, so
// `surface` runs three times for a visible point.
Colour lit(const std::function<Relief(Point)>& surface, Point p) {
    constexpr float step = 0.4f;
    const Relief here = surface(p);
    if (here.colour.a <= 0) return here.colour;
    const float slope_x = (surface({p.x + step, p.y}).height - here.height) / step,
                slope_y = (surface({p.x, p.y + step}).height - here.height) / step;
    const float length = std::sqrt(slope_x * slope_x + slope_y * slope_y + 1);
    const float nx = -slope_x / length, ny = -slope_y / length, nz = 1 / length;
    // The light comes from the upper left and from the front, as y grows downward.
    const float light = std::max(0.f, nx * -0.42f + ny * -0.62f + nz * 0.66f);
    // The high power keeps the highlight small.
    const float shine = std::pow(std::max(0.f, nx * -0.24f + ny * -0.36f + nz * 0.9f), 40.f) * here.gloss;
    const Colour c = here.colour * (0.35f + 1.0f * light);
    return {c.r + shine, c.g + shine * 0.92f, c.b + shine * 0.75f, c.a};
}

// The lamp hangs above and left of the middle, at -0.18 and -0.28 of the sheet's size; the corners
// darken by up to half.
Colour near_light(Colour surface, Point p, float w, float h) {
    const float x = p.x / w, y = p.y / h;
    const float lamp = 1 / (1 + 2.6f * ((x + 0.18f) * (x + 0.18f) + (y + 0.28f) * (y + 0.28f)));
    const float edge = 1 - 0.5f * smooth(0.3f, 0.75f, std::hypot(x, y));
    return shown(surface * light_of({1.f, 0.86f, 0.7f}) * (1.75f * lamp * lamp * edge));
}

}  // namespace desktop
