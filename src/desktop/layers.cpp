/*
 * Finds where two lists of layers differ and repaints areas of the window. `changes` gathers the
 * areas; the public `draw` cuts a large one into bands, starts each at the topmost layer that
 * hides all below, and hands the layers from there on to the inner `draw`. That one chooses by
 * placement whether to fill, copy, stretch whole rows or sample point by point. Pixels hold blue,
 * green, red and alpha from the low byte up, with the colours already multiplied by alpha. Weights
 * run from 0 to 256, so that 256 leaves a value as it is.
 */
#include "desktop/layers.hpp"

#include "desktop/lines.hpp"

#include <cmath>
#include <cstring>
#include <limits>
#include <utility>

namespace desktop {

using engine::Point;
using engine::Transform;

// Areas that do not meet give one with crossed sides, which counts as empty; ask `empty()` before
// looping over it.
Area common(const Area& a, const Area& b) {
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}
Area around(const Area& a, const Area& b) {
    // Without these two exits an empty area at 0, 0 would stretch the result to the corner of the
    // window.
    if (a.empty()) return b;
    if (b.empty()) return a;
    return {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right), std::max(a.bottom, b.bottom)};
}

namespace {
bool same(const Transform& s, const Transform& t) {
    return s.a == t.a && s.b == t.b && s.c == t.c && s.d == t.d && s.x == t.x && s.y == t.y;
}
bool same(const Colour& s, const Colour& t) { return s.r == t.r && s.g == t.g && s.b == t.b && s.a == t.a; }
int whole(float v) { return static_cast<int>(std::floor(std::clamp(v, -100000.f, 100000.f))); }
}  // namespace

Area bounds(const Transform& place, float w, float h, const Area& within) {
    const Point p[] = {place({0, 0}), place({w, 0}), place({w, h}), place({0, h})};
    float left = p[0].x, right = left, top = p[0].y, bottom = top;
    for (const Point& q : p) {
        left = std::min(left, q.x), right = std::max(right, q.x);
        top = std::min(top, q.y), bottom = std::max(bottom, q.y);
    }
    constexpr float hair = 0.01f;  // what falls on whole pixels must not touch the next one for a rounding error
    // A picture 10 wide at x = 5 runs from 5 to 15: 5.01 gives left 5, and 14.99 gives 14 + 1 =
    // 15, the excluded right side.
    return common(within, {whole(left + hair), whole(top + hair), whole(right - hair) + 1, whole(bottom - hair) + 1});
}

// Pictures, masks and groups are compared by pointer, so one that is painted anew must come as a
// new object to be noticed. `idles` is left out, as it changes nothing that is drawn.
bool Layer::operator==(const Layer& o) const {
    return picture == o.picture && group == o.group && same(place, o.place) && same(tint, o.tint) && adds == o.adds &&
           clip == o.clip && mask == o.mask && (!mask || same(mask_place, o.mask_place));
}

Changes changes(const std::vector<Layer>& before, const std::vector<Layer>& now) {
    Changes found;
    std::vector<Area>& areas = found.areas;
    const auto add = [&](const Layer& layer) {
        found.idle &= layer.idles;
        Area area = layer.area();
        if (area.empty()) return;
        for (;;) {  // areas that nearly touch are cheaper as one, and there must not be too many
            constexpr std::size_t most = 48;
            // Joining costs the pixels that belong to neither area: two squares of 10 by 10 with a
            // gap of 90 cost 1100 - 200 = 900 and are joined, as up to 4000 is allowed. With 48
            // areas stored any cost will do, so the list never grows beyond that.
            long least = areas.size() < most ? 4000 : std::numeric_limits<long>::max();
            std::size_t nearest = areas.size();
            for (std::size_t i = 0; i < areas.size(); ++i)
                if (const long more = around(areas[i], area).size() - areas[i].size() - area.size(); more <= least)
                    least = more, nearest = i;
            if (nearest == areas.size()) break;
            area = around(areas[nearest], area);
            areas.erase(areas.begin() + static_cast<std::ptrdiff_t>(nearest));
        }
        areas.push_back(area);
    };
    // What is found in both lists, in the same order, has not changed; all the rest is drawn anew where it was and is.
    constexpr std::size_t farthest = 200;
    std::size_t i = 0, j = 0;
    while (i < before.size() && j < now.size()) {
        if (before[i] == now[j]) {
            ++i, ++j;
            continue;
        }
        // After a mismatch each list is searched for the other's current layer. With A B C before
        // and A C now, C is found one step on in `before`, so only B is added. The limit of 200
        // bounds the cost when the lists have little in common.
        std::size_t gone = 1, come = 1;
        while (gone < farthest && i + gone < before.size() && !(before[i + gone] == now[j])) ++gone;
        while (come < farthest && j + come < now.size() && !(before[i] == now[j + come])) ++come;
        const bool found_gone = gone < farthest && i + gone < before.size(),
                   found_come = come < farthest && j + come < now.size();
        if (found_come && (!found_gone || come <= gone)) {
            while (come--) add(now[j++]);
        } else if (found_gone) {
            while (gone--) add(before[i++]);
        } else {
            add(before[i++]);
            add(now[j++]);
        }
    }
    while (i < before.size()) add(before[i++]);
    while (j < now.size()) add(now[j++]);
    return found;
}

namespace {
// The four parts of a pixel side by side, each with room for a product; and the same for two pixels.
using Lanes = std::uint16_t __attribute__((vector_size(8)));
using Pair = std::uint16_t __attribute__((vector_size(16)));

// Lane 0 is blue and lane 3 alpha, as the low byte comes first in memory.
Lanes spread(std::uint32_t pixel) {
    std::uint8_t __attribute__((vector_size(4))) bytes;
    std::memcpy(&bytes, &pixel, 4);
    return __builtin_convertvector(bytes, Lanes);
}
std::uint32_t gathered(Lanes lanes) {
    const auto bytes = __builtin_convertvector(lanes, std::uint8_t __attribute__((vector_size(4))));
    std::uint32_t pixel;
    std::memcpy(&pixel, &bytes, 4);
    return pixel;
}
Pair spread_two(const std::uint32_t* pixels) {
    std::uint8_t __attribute__((vector_size(8))) bytes;
    std::memcpy(&bytes, pixels, 8);
    return __builtin_convertvector(bytes, Pair);
}
Lanes all(int value) {
    const auto v = static_cast<std::uint16_t>(value);
    return Lanes{v, v, v, v};
}

void put(std::uint32_t& below, Lanes colour, bool adds) {
    if (adds) {
        const Lanes sum = spread(below) + colour;
        // A comparison of lanes yields all ones where it holds, so a sum above 255 becomes 255
        // instead of wrapping round.
        const Lanes over = sum > 255;
        below = gathered((sum & ~over) | (over & 255));
    } else {
        // `colour` is already multiplied by its alpha, so only what lies below is scaled. The
        // added top bit makes 255 count as 256: alpha 255 leaves 256 - 255 - 1 = 0 of it, alpha 0
        // leaves all 256.
        below = gathered(colour + (spread(below) * all(256 - colour[3] - (colour[3] >> 7)) >> 8));
    }
}

std::uint32_t pixel(const Pixels& p, int x, int y) { return x >= 0 && y >= 0 && x < p.w && y < p.h ? p.row(y)[x] : 0; }

// A way along a line of a picture, in parts of a pixel so small that whole numbers do.
struct Walk {
    // Half a pixel is taken off so that whole numbers mean centres: the point 3.5 becomes 3 with
    // no fraction, and pixel 3 is taken unmixed.
    Walk(Point from, float step_x, float step_y)
        : x(fixed(from.x - 0.5f)), y(fixed(from.y - 0.5f)), dx(fixed(step_x)), dy(fixed(step_y)) {}
    void go(int steps) { x += dx * steps, y += dy * steps; }
    // The low 16 bits are the fraction. The clamp keeps the product, at most about 1.05 billion,
    // within an int.
    static int fixed(float v) { return static_cast<int>(std::lround(std::clamp(v, -16000.f, 16000.f) * 65536)); }
    int x, y, dx, dy;
};

// The picture at a point, which mostly lies between the centres of its pixels.
[[gnu::always_inline]] inline Lanes sample(const Pixels& p, const Walk& at) {
    // The shift rounds down below zero too, so -0.25 is pixel -1 with a fraction of 192 / 256.
    const int px = at.x >> 16, py = at.y >> 16, fx = at.x >> 8 & 255, fy = at.y >> 8 & 255;
    std::uint32_t above[2], below[2];
    if (px >= 0 && py >= 0 && px < p.w - 1 && py < p.h - 1) {
        std::memcpy(above, p.row(py) + px, 8);
        std::memcpy(below, p.row(py + 1) + px, 8);
    } else if (p.opaque) {  // the edge of a backdrop goes on, or it would show a seam
        for (int i = 0; i < 2; ++i) {
            const int there = std::clamp(px + i, 0, p.w - 1);
            above[i] = p.row(std::clamp(py, 0, p.h - 1))[there];
            below[i] = p.row(std::clamp(py + 1, 0, p.h - 1))[there];
        }
    } else {
        for (int i = 0; i < 2; ++i) above[i] = pixel(p, px + i, py), below[i] = pixel(p, px + i, py + 1);
    }
    // Each pair of weights adds up to 256, so a mix is at most 255 * 256 = 65280 and fits in 16
    // bits.
    const auto up = static_cast<std::uint16_t>(256 - fy), down = static_cast<std::uint16_t>(fy);
    const auto l = static_cast<std::uint16_t>(256 - fx), r = static_cast<std::uint16_t>(fx);
    const Pair column = (spread_two(above) * up + spread_two(below) * down) >> 8;
    const Pair parts = column * Pair{l, l, l, l, r, r, r, r};
    return (__builtin_shufflevector(parts, parts, 0, 1, 2, 3) + __builtin_shufflevector(parts, parts, 4, 5, 6, 7)) >> 8;
}

// The size of the picture's stored copies that comes closest to how large it is shown.
const Pixels& fitting(const Pixels& p, Transform& place) {
    const float shown = std::sqrt(std::abs(place.a * place.d - place.b * place.c));
    const Pixels* best = &p;
    for (const Pixels& smaller : p.smaller) {
        // Needs the copies in falling order of size. Shown 300 wide, a picture of 1000 with copies
        // of 500, 250 and 125 moves on to 500 (300 <= 750) and to 250 (300 <= 375), and stays
        // there, as 300 > 187.5.
        if (shown * static_cast<float>(p.w) > 0.75f * static_cast<float>(best->w)) break;
        best = &smaller;
    }
    const float x = static_cast<float>(p.w) / static_cast<float>(best->w),
                y = static_cast<float>(p.h) / static_cast<float>(best->h);
    place = place * Transform{x, 0, 0, y, 0, 0};
    return *best;
}

// Narrows the stretch of pixels `from` to `to` to where start + i * step lies between low and high.
void narrow(int& from, int& to, float start, float step, float low, float high) {
    if (std::abs(step) < 1e-6f) {
        if (start < low || start > high) to = from;
        return;
    }
    float first = (low - start) / step, last = (high - start) / step;
    if (first > last) std::swap(first, last);
    // `to` is excluded: limits of 5.5 and 25.5 leave the pixels 6 to 25.
    from = std::max(from, whole(std::max(first, -1e5f)) + 1);
    to = std::min(to, whole(std::min(last, 1e5f)) + 1);
}

// A line of a picture that only grows or shrinks, as in a film: its two rows are mixed once, and then stretched.
void stretch(const Pixels& p, Walk at, std::uint32_t* out, int count) {
    // Each thread has its own buffers. `nothing` is never written and so stays zero; it serves as
    // the rows above and below a picture that is not opaque.
    thread_local std::vector<std::uint32_t> line, nothing;  // `line` has a pixel beyond each end
    line.resize(static_cast<std::size_t>(p.w) + 3), nothing.resize(line.size());
    const auto row = [&](int y) {
        return p.opaque || (y >= 0 && y < p.h) ? p.row(std::clamp(y, 0, p.h - 1)) : nothing.data();
    };
    // Only the pixels that this stretch will read are mixed; the rest of `line` may be left from
    // an earlier call.
    const int first = std::clamp(at.x >> 16, 0, p.w - 1),
              last = std::clamp(((at.x + at.dx * count) >> 16) + 1, first, p.w - 1);
    std::uint32_t* const mixed = line.data() + 1;
    mix_lines(row(at.y >> 16) + first, row((at.y >> 16) + 1) + first, static_cast<std::uint32_t>(at.y >> 8 & 255),
              mixed + first, last - first + 1);
    mixed[-1] = p.opaque ? mixed[0] : 0, mixed[p.w] = p.opaque ? mixed[p.w - 1] : 0;  // a backdrop's edge goes on
    // One pixel, 65536, is added because `line` begins one pixel before the picture.
    stretch_line(line.data(), at.x + 65536, at.dx, (p.w + 1) << 16, out, count);
}

void draw_group(const Layer&, Pixels&, const Area& within);

void draw(const Layer& layer, Pixels& window, const Area& within) {
    if (layer.group) return draw_group(layer, window, within);
    const Area area = common(within, layer.area());
    if (area.empty()) return;
    const float a = std::clamp(layer.tint.a, 0.f, 1.f) * 256;
    // The tint's colours are multiplied by its alpha, to match the pixels: half red at half alpha
    // gives 0.5 * 128 = 64, beside 128 for alpha.
    const auto part = [&](float v) { return static_cast<std::uint16_t>(std::clamp(v, 0.f, 1.f) * a + 0.5f); };
    const Lanes tint{part(layer.tint.b), part(layer.tint.g), part(layer.tint.r), static_cast<std::uint16_t>(a + 0.5f)};
    const Tint tints{tint[0], tint[1], tint[2], tint[3]};
    const bool plain = tint[0] == 256 && tint[1] == 256 && tint[2] == 256 && tint[3] == 256;
    const Transform& t = layer.place;
    const bool straight = t.b == 0 && t.c == 0 && !layer.mask;
    const int width = area.right - area.left;
    thread_local std::vector<std::uint32_t> line;
    line.resize(std::max(line.size(), static_cast<std::size_t>(width)));

    if (straight && layer.picture->w == 1 && layer.picture->h == 1) {
        std::fill_n(line.begin(), width, layer.picture->data[0]);
        for (int y = area.top; y < area.bottom; ++y)
            lay_line(line.data(), tints, layer.adds, window.row(y) + area.left, width);
        return;
    }
    if (straight && t.a == 1 && t.d == 1 && t.x == std::floor(t.x) && t.y == std::floor(t.y)) {
        const Pixels& p = *layer.picture;
        const int left = static_cast<int>(t.x), top = static_cast<int>(t.y);
        const Area inside = common(area, {left, top, left + p.w, top + p.h});
        // The check for empty also catches crossed left and right sides, which would give a
        // negative count.
        for (int y = inside.top; y < inside.bottom && !inside.empty(); ++y) {
            std::uint32_t* to = window.row(y) + inside.left;
            const std::uint32_t* from = p.row(y - top) + (inside.left - left);
            if (p.opaque && plain && !layer.adds) std::copy_n(from, inside.right - inside.left, to);
            else lay_line(from, tints, layer.adds, to, inside.right - inside.left);
        }
        return;
    }
    Transform place = t, mask_place = layer.mask_place;
    const Pixels& p = fitting(*layer.picture, place);
    // Drawing goes from the window back to the picture, so that each pixel of the area is met once
    // and no holes are left.
    const Transform back = place.inverse();
    const Pixels* mask = layer.mask ? &fitting(*layer.mask, mask_place) : nullptr;
    const Transform mask_back = mask_place.inverse();
    const float edge = p.opaque ? 0.f : 0.5f;  // soft edges for what is not a backdrop
    for (int y = area.top; y < area.bottom; ++y) {
        const Point start = back({0.5f, static_cast<float>(y) + 0.5f});
        int from = area.left, to = area.right;
        narrow(from, to, start.x, back.a, -edge, static_cast<float>(p.w) + edge);
        narrow(from, to, start.y, back.b, -edge, static_cast<float>(p.h) + edge);
        std::uint32_t* row = window.row(y);
        if (from >= to) continue;
        const float first = static_cast<float>(from);
        Walk at({start.x + first * back.a, start.y + first * back.b}, back.a, back.b);
        // A mirrored picture, or one shrunk 16 times or more, is sampled point by point below.
        if (straight && back.a > 0 && back.a < 16) {
            const bool hides = p.opaque && plain && !layer.adds;
            stretch(p, at, hides ? row + from : line.data(), to - from);
            if (!hides) lay_line(line.data(), tints, layer.adds, row + from, to - from);
            continue;
        }
        if (!mask) {
            for (int x = from; x < to; ++x, at.go(1)) {
                const Lanes colour = sample(p, at);
                if (colour[3]) put(row[x], plain ? colour : colour * tint >> 8, layer.adds);
            }
            continue;
        }
        const Point mask_start = mask_back({0.5f + first, static_cast<float>(y) + 0.5f});
        Walk there(mask_start, mask_back.a, mask_back.b);
        for (int x = from; x < to; ++x, at.go(1), there.go(1)) {
            // Only the mask's alpha counts. 255 is raised to 256, so full cover leaves the colour
            // as it is.
            const int cover = sample(*mask, there)[3];
            if (cover) put(row[x], (sample(p, at) * tint >> 8) * all(cover + (cover >> 7)) >> 8, layer.adds);
        }
    }
}

// Draws the group over what is there, and takes part of that back.
void draw_group(const Layer& layer, Pixels& window, const Area& within) {
    const Area area = common(within, layer.area());
    if (area.empty()) return;
    const auto width = static_cast<std::size_t>(area.right - area.left);
    thread_local std::vector<std::uint32_t> room;  // kept, since asking for it anew takes longer than all the drawing
    std::vector<std::uint32_t> below = std::exchange(room, {});  // not shared with a group within this one
    below.clear();
    for (int y = area.top; y < area.bottom; ++y)
        below.insert(below.end(), window.row(y) + area.left, window.row(y) + area.right);
    for (const Layer& one : *layer.group) draw(one, window, area);
    // The members are now drawn in full and get mixed with the saved pixels: an alpha of 0.25
    // gives the weight 64, a quarter of the group and three quarters of what was there. The
    // group's own tint colours and `adds` play no part.
    const auto a = static_cast<std::uint32_t>(std::clamp(layer.tint.a, 0.f, 1.f) * 256 + 0.5f);
    for (int y = area.top; y < area.bottom; ++y) {
        std::uint32_t* row = window.row(y) + area.left;
        const std::uint32_t* was = below.data() + static_cast<std::size_t>(y - area.top) * width;
        mix_lines(was, row, a, row, area.right - area.left);
    }
    room = std::move(below);
}

// A layer that hides all below it within the area.
bool covers(const Layer& layer, const Area& area) {
    // A group may fade or have gaps, so it is never counted.
    if (layer.group) return false;
    const Transform& t = layer.place;
    const bool full = layer.picture->opaque && layer.tint.a >= 1 && !layer.adds && !layer.mask && t.b == 0 && t.c == 0;
    if (!full) return false;
    // Rounded inwards, so that a pixel covered in part does not count: from 2.3 with a width of 10
    // this is 3 to 12.
    const Area b = common(layer.clip, {whole(std::ceil(t.x)), whole(std::ceil(t.y)),
                                       whole(t.x + t.a * static_cast<float>(layer.picture->w)),
                                       whole(t.y + t.d * static_cast<float>(layer.picture->h))});
    return b.left <= area.left && b.top <= area.top && b.right >= area.right && b.bottom >= area.bottom;
}
}  // namespace

void draw(const std::vector<Layer>& layers, Pixels& window, const Area& area, Crew& crew) {
    constexpr int band = 24;
    // Up to 200000 pixels go as one piece; 1920 by 1080 gives (1080 + 23) / 24 = 45 bands. They
    // share no rows, so none has to wait for another.
    const int bands = area.size() > 200000 ? (area.bottom - area.top + band - 1) / band : 1;
    crew.run(bands, [&](int i) {
        const Area part = bands == 1 ? area
                                     : Area{area.left, area.top + i * band, area.right,
                                            std::min(area.bottom, area.top + (i + 1) * band)};
        // Goes down from the top layer. `first` ends one above the layer that hides the rest, or
        // at 0 if there is none, and then black is laid first.
        std::size_t first = layers.size();
        while (first > 0 && !covers(layers[first - 1], part)) --first;
        if (first == 0)
            for (int y = part.top; y < part.bottom; ++y)
                std::fill(window.row(y) + part.left, window.row(y) + part.right, 0xff000000u);
        for (std::size_t k = first ? first - 1 : 0; k < layers.size(); ++k) draw(layers[k], window, part);
    });
}

}  // namespace desktop
