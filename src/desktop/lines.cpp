/*
 * Lays, mixes, stretches and blurs lines of pixels in vectors of 32 bytes. The loops load a block,
 * part its even bytes from its odd ones so that a product has 16 bits of room, and store the
 * result; a short last block writes back no more than its real pixels. Nothing is kept between
 * calls.
 */
#include "desktop/lines.hpp"

#include <algorithm>
#include <cstring>

// The loops are built twice; the program takes the wider one where the processor has it.
#ifdef __x86_64__
#define WIDE [[gnu::target_clones("avx2", "default")]]
#else
#define WIDE
#endif

namespace desktop {

namespace {
// Eight pixels, and the same in halves. A half holds two parts of a pixel; either of them alone has room for a product.
using Eight = std::uint32_t __attribute__((vector_size(32)));
using Halves = std::uint16_t __attribute__((vector_size(32)));

// The last of a line may be fewer than eight.
[[gnu::always_inline]] inline void copy(void* to, const void* from, int pixels) {
    if (pixels >= 8) std::memcpy(to, from, 32);
    else std::memcpy(to, from, static_cast<std::size_t>(pixels) * 4);
}

[[gnu::always_inline]] inline void mix(Halves& from, const Halves& to, const Halves& more) {
    // The two weights add up to 256, so a sum is at most 255 * 256 = 65280 and fits a half. With
    // `more` at 64, 100 and 200 give (100 * 192 + 200 * 64) >> 8 = 125.
    const Halves less = 256 - more;
    from = ((from & 255) * less + (to & 255) * more) >> 8 | (((from >> 8) * less + (to >> 8) * more) & 0xff00);
}
}  // namespace

WIDE void lay_line(const std::uint32_t* from, Tint tint, bool adds, std::uint32_t* to, int count) {
    const auto blue_red = Halves(Eight{} + (tint[0] | std::uint32_t{tint[2]} << 16)),
               green_opacity = Halves(Eight{} + (tint[1] | std::uint32_t{tint[3]} << 16));
    for (int x = 0; x < count; x += 8) {
        Halves above{}, below{};
        copy(&above, from + x, count - x), copy(&below, to + x, count - x);
        Halves low = (above & 255) * blue_red >> 8, high = (above >> 8) * green_opacity >> 8;
        const auto opacity = Halves(Eight(high) >> 16 | (Eight(high) & 0xffff0000));
        // An opacity of 255 leaves 256 - 255 - 1 = 0 of what is below, and 0 leaves all 256. The
        // colour above is not multiplied by its opacity here, so it has to come with that done.
        const Halves rest = adds ? Halves{} + 256 : 256 - opacity - (opacity >> 7);
        low += (below & 255) * rest >> 8, high += (below >> 8) * rest >> 8;
        // 200 + 100 = 300 shifted by 8 is 1, whose negative is all ones, so the byte becomes 255
        // and not 44.
        below = ((low | -(low >> 8)) & 255) | (high | -(high >> 8)) << 8;  // what runs over is 255
        copy(to + x, &below, count - x);
    }
}

WIDE void mix_lines(const std::uint32_t* from, const std::uint32_t* to, std::uint32_t part, std::uint32_t* out,
                    int count) {
    const Halves more = Halves{} + static_cast<std::uint16_t>(part);
    for (int x = 0; x < count; x += 8) {
        Halves a{}, b{};
        copy(&a, from + x, count - x), copy(&b, to + x, count - x);
        mix(a, b, more);
        copy(out + x, &a, count - x);
    }
}

WIDE void stretch_line(const std::uint32_t* line, int x, int step, int last, std::uint32_t* out, int count) {
    using Places = int __attribute__((vector_size(32)));
    using Pairs = std::uint64_t __attribute__((vector_size(32)));
    const auto pair = [line](int place) {
        std::uint64_t both;
        std::memcpy(&both, line + (place >> 16), 8);
        return both;
    };
    Places places = x + Places{0, 1, 2, 3, 4, 5, 6, 7} * step;
    for (int i = 0; i < count; i += 8, places += 8 * step) {
        const Places at = places < 0 ? 0 : places > last ? last : places;
        const auto a = Eight(Pairs{pair(at[0]), pair(at[1]), pair(at[4]), pair(at[5])}),
                   b = Eight(Pairs{pair(at[2]), pair(at[3]), pair(at[6]), pair(at[7])});
        auto left = Halves(__builtin_shufflevector(a, b, 0, 2, 8, 10, 4, 6, 12, 14));
        // Place 98304 is 1.5 pixels: the pair begins at pixel 1, and 98304 >> 8 & 255 = 128 mixes
        // in half of pixel 2.
        const Places part = at >> 8 & 255;
        mix(left, Halves(__builtin_shufflevector(a, b, 1, 3, 9, 11, 5, 7, 13, 15)), Halves(part | part << 16));
        copy(out + i, &left, count - i);
    }
}

WIDE void blur_line(const std::uint8_t* in, int step, int reach, std::uint8_t* out, int count) {
    // 255 * 257 is 65535, so a full sum times its share just fits. A reach of 1 gives a share of
    // 85, and three values of 255 come out as 254; a reach above 128 would give a share of 0 and a
    // black line.
    const auto share = static_cast<std::uint16_t>(257 / (2 * reach + 1));  // of 256: what a half has room for
    for (int i = 0; i < count; i += 32) {
        const auto size = static_cast<std::size_t>(std::min(32, count - i));
        Halves even{}, odd{}, some{};
        for (int k = -reach; k <= reach; ++k) {
            std::memcpy(&some, in + i + k * step, size);
            even += some & 255, odd += some >> 8;
        }
        some = (even * share >> 8) | (odd * share & 0xff00);
        std::memcpy(out + i, &some, size);
    }
}

}  // namespace desktop
