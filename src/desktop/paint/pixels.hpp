// A picture in memory, and what is done to whole pictures before they are shown.
#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <vector>

namespace desktop {

// Parts of one light each: 0 to 1, or more for what shines. Not yet multiplied by the opacity `a`.
struct Colour {
    float r = 0, g = 0, b = 0, a = 1;
    Colour operator*(float f) const { return {r * f, g * f, b * f, a}; }
    Colour operator*(Colour o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    Colour operator+(Colour o) const { return {r + o.r, g + o.g, b + o.b, a}; }
};
inline float mix(float from, float to, float part) { return from + (to - from) * part; }
inline Colour mix(Colour from, Colour to, float part) {
    return {mix(from.r, to.r, part), mix(from.g, to.g, part), mix(from.b, to.b, part), mix(from.a, to.a, part)};
}
// 0 up to `from`, 1 after `to`, soft between them.
inline float smooth(float from, float to, float at) {
    const float part = std::clamp((at - from) / (to - from), 0.f, 1.f);
    return part * part * (3 - 2 * part);
}

// Each pixel is 0xAARRGGBB, its colours already multiplied by its opacity.
struct Pixels {
    Pixels() = default;
    Pixels(int width, int height) : w(width), h(height), data(static_cast<std::size_t>(width) * height) {}
    std::uint32_t* row(int y) { return data.data() + static_cast<std::size_t>(y) * w; }
    const std::uint32_t* row(int y) const { return data.data() + static_cast<std::size_t>(y) * w; }

    int w = 0, h = 0;
    int margin = 0;  // on each side, beyond the size that was asked for: room for a shadow
    std::vector<std::uint32_t> data;
    bool opaque = false;          // covers all that lies below it
    std::vector<Pixels> smaller;  // the same picture at half the size, a quarter ..., for drawing it small
};

std::uint32_t packed(Colour);
Colour unpacked(std::uint32_t);
inline float brightness(Colour c) { return 0.3f * c.r + 0.59f * c.g + 0.11f * c.b; }
float opacity(const Pixels&, int x, int y);         // 0 outside the picture
Colour colour_at(const Pixels&, float x, float y);  // also between its pixels
void lay(const Pixels& what, Pixels& on, int left, int top);

// Runs `part(i)` for 0 to count - 1 on several processors.
void share(int count, const std::function<void(int)>& part);

Pixels resized(const Pixels&, int width, int height);
Pixels enlarged(const Pixels&, int width, int height);  // keeps the edges of drawn things crisp
void blur(Pixels&, float radius);
void add_smaller(Pixels&);

}  // namespace desktop
