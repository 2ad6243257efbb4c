/*
 * Converts colours to and from packed pixels, and overlays, scales, blurs and halves whole
 * pictures. Pixels stay multiplied by their opacity throughout, so no colour part may exceed the
 * alpha beside it; the scaling code clamps to keep that rule. resized() works out weights once for
 * each axis, filters across into floats and then down, and enlarged() repeats it in steps with a
 * sharpening pass between. share() stands apart: it spreads numbered jobs over threads, and its
 * pool of helpers is the one state that lasts between calls.
 */
#include "desktop/paint/pixels.hpp"

#include <array>
#include <atomic>
#include <cmath>
#include <semaphore>
#include <thread>

namespace desktop {

// Alpha is clamped before it multiplies the colours, so they cannot come out above it.
// Half-transparent red {1, 0, 0, 0.5} gives 127.5 + 0.5 = 128 for both alpha and red: 0x80800000.
std::uint32_t packed(Colour c) {
    const float a = std::clamp(c.a, 0.f, 1.f);
    const auto part = [&](float v) { return static_cast<std::uint32_t>(std::clamp(v, 0.f, 1.f) * a * 255 + 0.5f); };
    return static_cast<std::uint32_t>(a * 255 + 0.5f) << 24 | part(c.r) << 16 | part(c.g) << 8 | part(c.b);
}

Colour unpacked(std::uint32_t p) {
    const float a = static_cast<float>(p >> 24);
    // Dividing by the alpha byte undoes the multiplication, and the 255s cancel: 128 / 128 = 1. A
    // fully transparent pixel has no colour left to recover and gives 0 instead of a division by
    // zero.
    const auto part = [&](int shift) { return a > 0 ? static_cast<float>(p >> shift & 255) / a : 0; };
    return {part(16), part(8), part(0), a / 255};
}

float opacity(const Pixels& p, int x, int y) {
    return x >= 0 && y >= 0 && x < p.w && y < p.h ? static_cast<float>(p.row(y)[x] >> 24) / 255 : 0.f;
}

Colour colour_at(const Pixels& p, float x, float y) {
    // Pixel centres lie at halves. For x = 2.75, left is 2 and u is 0.25, so pixel 2 counts 0.75
    // and pixel 3 counts 0.25.
    const float left = std::floor(x - 0.5f), top = std::floor(y - 0.5f), u = x - 0.5f - left, v = y - 0.5f - top;
    Colour sum{0, 0, 0, 0};
    for (int i = 0; i < 4; ++i) {
        const int px = static_cast<int>(left) + i % 2, py = static_cast<int>(top) + i / 2;
        if (px < 0 || py < 0 || px >= p.w || py >= p.h) continue;
        const Colour c = unpacked(p.row(py)[px]);
        // Weighting by opacity keeps transparent neighbours from tinting the result. Neither
        // operator on Colour adds up `a`, so it is summed by hand below; the final division
        // restores the colours and leaves that opacity as it is.
        const float weight = (i % 2 ? u : 1 - u) * (i / 2 ? v : 1 - v) * c.a;
        sum = sum + c * weight;
        sum.a += weight;
    }
    return sum.a > 0 ? sum * (1 / sum.a) : sum;
}

void lay(const Pixels& what, Pixels& on, int left, int top) {
    // The bounds clip to both pictures: with left = -3 the copying starts at column 3 of `what`.
    for (int y = std::max(0, -top); y < std::min(what.h, on.h - top); ++y)
        for (int x = std::max(0, -left); x < std::min(what.w, on.w - left); ++x) {
            const std::uint32_t v = what.row(y)[x];
            std::uint32_t& below = on.row(y + top)[x + left];
            // What lies below shows through by the rest of the opacity: under alpha 128 a part of
            // 200 adds 200 * 127 / 255 = 99. Since the upper part is at most its alpha, a sum
            // stays within 255 and does not carry into the next part.
            const std::uint32_t rest = 255 - (v >> 24);
            std::uint32_t out = 0;
            for (int c = 0; c < 32; c += 8) out |= ((v >> c & 255) + (below >> c & 255) * rest / 255) << c;
            below = out;
        }
}

void share(int count, const std::function<void(int)>& part) {
    // All who paint at a time share these, so that processors are left for the frames.
    static std::counting_semaphore<> spare(std::clamp(std::thread::hardware_concurrency() / 2, 1u, 6u) - 1);
    // Whoever takes a number from here owns that part, so none runs twice. Parts run at the same
    // time on different threads, and `part` must bear that.
    std::atomic<int> next = 0;
    const auto work = [&] {
        for (int i; (i = next++) < count;) part(i);
    };
    // Declared after `next` and `work`, which the helpers use by reference: the threads are joined
    // first when the function ends. That also means the call returns after the last part is done.
    std::vector<std::jthread> helpers;
    // The caller works too, so the job gets done even when no helper is to be had. Before each of
    // its parts it tries for more helpers, but not for more than there are numbers left: with 3
    // parts and the first one taken, at most 2.
    for (int i; (i = next++) < count; part(i))
        while (next + static_cast<int>(helpers.size()) < count && spare.try_acquire())
            helpers.emplace_back([&] { work(), spare.release(); });
}

namespace {
using Sums = std::array<float, 4>;

// In the order blue, green, red, alpha; resized() relies on alpha being at index 3.
Sums sums(std::uint32_t p) {
    return {static_cast<float>(p & 255), static_cast<float>(p >> 8 & 255), static_cast<float>(p >> 16 & 255),
            static_cast<float>(p >> 24)};
}

// Which pixels of a line of `from` make each pixel of a line of `to`, and how much each counts.
struct Taps {
    // May be negative near the edge; weights[i] belongs to pixel first + i.
    int first;
    std::vector<float> weights;
};
std::vector<Taps> taps(int from, int to) {
    std::vector<Taps> all(static_cast<std::size_t>(to));
    // Shrinking widens the reach so that every source pixel counts. From 8 to 4 the scale is 2 and
    // the reach 4: pixel 0 has its centre at 0.5 and takes -3 to 4. Enlarging keeps a reach of 2.
    const float scale = static_cast<float>(from) / static_cast<float>(to), reach = std::max(1.f, scale) * 2;
    for (int i = 0; i < to; ++i) {
        const float centre = (static_cast<float>(i) + 0.5f) * scale - 0.5f;
        Taps& t = all[static_cast<std::size_t>(i)];
        t.first = static_cast<int>(std::ceil(centre - reach));
        const int last = static_cast<int>(std::floor(centre + reach));
        float sum = 0;
        for (int at = t.first; at <= last; ++at) {  // Catmull-Rom: keeps edges crisp both up and down
            const float x = std::abs(static_cast<float>(at) - centre) / reach * 2;
            const float weight = x < 1   ? 1 + x * x * (1.5f * x - 2.5f)
                                 : x < 2 ? 2 + x * (-4 + x * (2.5f - 0.5f * x))
                                         : 0;
            t.weights.push_back(weight);
            sum += weight;
        }
        // Weights that add up to 1 keep an even area at its brightness.
        for (float& weight : t.weights) weight /= sum;
    }
    return all;
}
}  // namespace

Pixels resized(const Pixels& from, int width, int height) {
    width = std::max(1, width), height = std::max(1, height);
    // The same size returns a full copy, with margin and smaller pictures; a newly made picture
    // takes over `opaque` alone.
    if (from.w == width && from.h == height) return from;
    const auto across = taps(from.w, width), down = taps(from.h, height);
    // Floats hold fractions and overshoot from the first pass until the second is done, so
    // rounding happens once.
    std::vector<Sums> wide(static_cast<std::size_t>(width) * from.h);
    for (int y = 0; y < from.h; ++y)
        for (int x = 0; x < width; ++x) {
            Sums& sum = wide[static_cast<std::size_t>(y) * width + x];
            const Taps& t = across[static_cast<std::size_t>(x)];
            for (std::size_t i = 0; i < t.weights.size(); ++i) {
                const int at = t.first + static_cast<int>(i);
                if (at < 0 || at >= from.w) continue;
                const Sums p = sums(from.row(y)[at]);
                for (std::size_t c = 0; c < 4; ++c) sum[c] += p[c] * t.weights[i];
            }
        }
    Pixels to(width, height);
    to.opaque = from.opaque;
    for (int y = 0; y < height; ++y) {
        const Taps& t = down[static_cast<std::size_t>(y)];
        for (int x = 0; x < width; ++x) {
            Sums sum{};
            for (std::size_t i = 0; i < t.weights.size(); ++i) {
                const int at = t.first + static_cast<int>(i);
                if (at < 0 || at >= from.h) continue;
                const Sums& p = wide[static_cast<std::size_t>(at) * width + x];
                for (std::size_t c = 0; c < 4; ++c) sum[c] += p[c] * t.weights[i];
            }
            // Some weights are negative, so sums can leave the range near hard edges. Colours are
            // held to the alpha and not just to 255.
            const float a = to.opaque ? 255 : std::clamp(sum[3], 0.f, 255.f);
            const auto part = [&](std::size_t c) {
                return static_cast<std::uint32_t>(std::clamp(sum[c], 0.f, a) + 0.5f);
            };
            to.row(y)[x] = static_cast<std::uint32_t>(a + 0.5f) << 24 | part(2) << 16 | part(1) << 8 | part(0);
        }
    }
    return to;
}

Pixels enlarged(const Pixels& from, int width, int height) {
    Pixels now = from;
    while (now.w < width || now.h < height) {
        // At most doubling at a time gives each step its own sharpening: 100 to 350 goes by way of
        // 200.
        now = resized(now, std::min(width, now.w * 2), std::min(height, now.h * 2));
        // Enlarging makes edges soft. Between the darkest and the brightest neighbour, each pixel moves to the nearer.
        const Pixels soft = now;
        for (int y = 1; y + 1 < now.h; ++y)
            for (int x = 1; x + 1 < now.w; ++x) {
                std::uint32_t out = 0;
                for (int c = 0; c < 32; c += 8) {
                    int low = 255, high = 0;
                    for (int j = -1; j <= 1; ++j)
                        for (int i = -1; i <= 1; ++i) {
                            const int v = static_cast<int>(soft.row(y + j)[x + i] >> c & 255);
                            low = std::min(low, v), high = std::max(high, v);
                        }
                    const float here = static_cast<float>(soft.row(y)[x] >> c & 255);
                    const float l = static_cast<float>(low), range = static_cast<float>(high - low);
                    // The S-curve pushes values away from the middle: between 100 and 200, a 125
                    // has part 0.25, steep 0.156, and becomes 116, while 150 stays.
                    const float part = range > 0 ? (here - l) / range : 0, steep = part * part * (3 - 2 * part);
                    out |= static_cast<std::uint32_t>(l + range * steep + 0.5f) << c;
                }
                // Each channel was steepened by itself, so a colour may have passed its alpha;
                // this brings it back.
                const std::uint32_t a = out >> 24;
                now.row(y)[x] = a << 24 | std::min(a, out >> 16 & 255) << 16 | std::min(a, out >> 8 & 255) << 8 |
                                std::min(a, out & 255);
            }
    }
    return resized(now, width, height);
}

// Three box averages in a row look like a true soft blur.
void blur(Pixels& p, float radius) {
    const int reach = std::max(1, static_cast<int>(radius * 0.6f + 0.5f));
    // One routine serves rows and columns: `between` leads from one line's start to the next,
    // `step` from one pixel to its neighbour in the line.
    const auto lines = [&](int count, int length, std::size_t between, std::size_t step) {
        std::vector<std::uint32_t> line(static_cast<std::size_t>(length));
        for (int i = 0; i < count; ++i) {
            std::uint32_t* const start = p.data.data() + static_cast<std::size_t>(i) * between;
            for (int k = 0; k < length; ++k)
                line[static_cast<std::size_t>(k)] = start[static_cast<std::size_t>(k) * step];
            std::array<int, 4> sum{};
            const auto count_in = [&](int at, int sign) {
                if (at < 0 || at >= length) return;
                const std::uint32_t v = line[static_cast<std::size_t>(at)];
                for (int c = 0; c < 4; ++c)
                    sum[static_cast<std::size_t>(c)] += sign * static_cast<int>(v >> (8 * c) & 255);
            };
            // A sliding sum: it is filled with all but the last pixel of the first window, then
            // each step adds one pixel in front and drops one behind, so the cost does not grow
            // with the reach. Pixels outside count as 0 and the divisor stays the same, which
            // fades the borders. The reads come from the copy in `line`, as `start` is being
            // overwritten.
            for (int k = -reach; k < reach; ++k) count_in(k, 1);
            for (int k = 0; k < length; ++k) {
                count_in(k + reach, 1);
                std::uint32_t out = 0;
                for (int c = 0; c < 4; ++c)
                    out |= static_cast<std::uint32_t>(sum[static_cast<std::size_t>(c)] / (2 * reach + 1)) << (8 * c);
                start[static_cast<std::size_t>(k) * step] = out;
                count_in(k - reach, -1);
            }
        }
    };
    for (int round = 0; round < 3; ++round) {
        lines(p.h, p.w, static_cast<std::size_t>(p.w), 1);
        lines(p.w, p.h, 1, static_cast<std::size_t>(p.w));
    }
}

void add_smaller(Pixels& p) {
    const Pixels* last = &p;
    std::vector<Pixels> smaller;
    // Stops once either side is 16 or less: 100x40 gives 50x20 and 25x10. An odd last row or
    // column is dropped.
    while (last->w > 16 && last->h > 16) {
        Pixels half(last->w / 2, last->h / 2);
        half.opaque = p.opaque;
        for (int y = 0; y < half.h; ++y) {
            const std::uint32_t *a = last->row(2 * y), *b = last->row(2 * y + 1);
            for (int x = 0; x < half.w; ++x) {
                std::uint32_t out = 0;
                for (int c = 0; c < 32; c += 8)
                    out |= ((a[2 * x] >> c & 255) + (a[2 * x + 1] >> c & 255) + (b[2 * x] >> c & 255) +
                            (b[2 * x + 1] >> c & 255) + 2) /
                               4
                           << c;
                half.row(y)[x] = out;
            }
        }
        smaller.push_back(std::move(half));
        // Growing the vector may move its pictures, so `last` is set anew after each push_back,
        // before it is read again.
        last = &smaller.back();
    }
    p.smaller = std::move(smaller);
}

}  // namespace desktop
