// What is done to whole lines of pixels when a frame is drawn, eight at a time.
#pragma once

#include <array>
#include <cstdint>

namespace desktop {

using Tint = std::array<std::uint16_t, 4>;  // blue, green, red and opacity, of 256

// Lays `from` over `to`, or adds its light.
void lay_line(const std::uint32_t* from, Tint, bool adds, std::uint32_t* to, int count);
// `part` is of 256. `out` may be one of the two.
void mix_lines(const std::uint32_t* from, const std::uint32_t* to, std::uint32_t part, std::uint32_t* out, int count);
// Reads between the pixels of a line, at x, x + step ..., which count in 65536ths and stay between 0 and `last`.
// The line has a pixel beyond that.
void stretch_line(const std::uint32_t* line, int x, int step, int last, std::uint32_t* out, int count);
// The mean of each value and of `reach` neighbours on both sides, which lie `step` apart and are all there.
void blur_line(const std::uint8_t* in, int step, int reach, std::uint8_t* out, int count);

}  // namespace desktop
