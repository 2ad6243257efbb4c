#include "desktop/layers.hpp"

#include <cmath>
#include <cstring>

namespace desktop {

using engine::Point;
using engine::Transform;

Area common(const Area& a, const Area& b) {
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}
Area around(const Area& a, const Area& b) {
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
    return common(within, {whole(left + hair), whole(top + hair), whole(right - hair) + 1, whole(bottom - hair) + 1});
}

bool Layer::operator==(const Layer& o) const {
    return picture == o.picture && same(place, o.place) && same(tint, o.tint) && adds == o.adds && clip == o.clip &&
           mask == o.mask && (!mask || same(mask_place, o.mask_place));
}

std::vector<Area> changes(const std::vector<Layer>& before, const std::vector<Layer>& now) {
    std::vector<Area> areas;
    const auto add = [&](const Layer& layer) {
        Area area = layer.area();
        if (area.empty()) return;
        for (bool grown = true; grown;) {  // areas that nearly touch are cheaper as one
            grown = false;
            for (std::size_t i = 0; i < areas.size(); ++i) {
                const Area both = around(areas[i], area);
                if (both.size() > areas[i].size() + area.size() + 4000 && areas.size() < 24) continue;
                area = both;
                areas.erase(areas.begin() + static_cast<std::ptrdiff_t>(i));
                grown = true;
                break;
            }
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
        std::size_t gone = 1, come = 1;
        while (gone < farthest && i + gone < before.size() && !(before[i + gone] == now[j])) ++gone;
        while (come < farthest && j + come < now.size() && !(before[i] == now[j + come])) ++come;
        const bool found_gone = gone < farthest && i + gone < before.size(), found_come = come < farthest && j + come < now.size();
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
    return areas;
}

namespace {
// The four parts of a pixel side by side, each with room for a product.
using Lanes = std::uint16_t __attribute__((vector_size(8)));
using Bytes = std::uint8_t __attribute__((vector_size(4)));

Lanes spread(std::uint32_t pixel) {
    Bytes bytes;
    std::memcpy(&bytes, &pixel, 4);
    return __builtin_convertvector(bytes, Lanes);
}
std::uint32_t gathered(Lanes lanes) {
    const Bytes bytes = __builtin_convertvector(lanes, Bytes);
    std::uint32_t pixel;
    std::memcpy(&pixel, &bytes, 4);
    return pixel;
}
Lanes all(int value) {
    const auto v = static_cast<std::uint16_t>(value);
    return Lanes{v, v, v, v};
}

void put(std::uint32_t& below, Lanes colour, bool adds) {
    if (adds) {
        const Lanes sum = spread(below) + colour;
        const Lanes over = sum > 255;
        below = gathered((sum & ~over) | (over & 255));
    } else {
        below = gathered(colour + (spread(below) * all(256 - colour[3] - (colour[3] >> 7)) >> 8));
    }
}

std::uint32_t pixel(const Pixels& p, int x, int y) {
    return x >= 0 && y >= 0 && x < p.w && y < p.h ? p.row(y)[x] : 0;
}

// The picture at a point, which mostly lies between the centres of its pixels.
Lanes sample(const Pixels& p, float at_x, float at_y) {
    constexpr int shift = 1 << 20;  // keeps the numbers positive, so that cutting them off rounds down
    const int x = static_cast<int>(at_x * 256 + (shift - 128)) - shift, y = static_cast<int>(at_y * 256 + (shift - 128)) - shift;
    const int px = x >> 8, py = y >> 8, fx = x & 255, fy = y & 255;
    Lanes a, b, c, d;
    if (px >= 0 && py >= 0 && px < p.w - 1 && py < p.h - 1) {
        const std::uint32_t *above = p.row(py) + px, *below = above + p.w;
        a = spread(above[0]), b = spread(above[1]), c = spread(below[0]), d = spread(below[1]);
    } else {
        if (p.opaque) {  // the edge of a backdrop goes on, or it would show a seam
            const int x0 = std::clamp(px, 0, p.w - 1), x1 = std::clamp(px + 1, 0, p.w - 1);
            const std::uint32_t *above = p.row(std::clamp(py, 0, p.h - 1)), *below = p.row(std::clamp(py + 1, 0, p.h - 1));
            a = spread(above[x0]), b = spread(above[x1]), c = spread(below[x0]), d = spread(below[x1]);
        } else {
            a = spread(pixel(p, px, py)), b = spread(pixel(p, px + 1, py));
            c = spread(pixel(p, px, py + 1)), d = spread(pixel(p, px + 1, py + 1));
        }
    }
    const Lanes top = (a * all(256 - fx) + b * all(fx)) >> 8, bottom = (c * all(256 - fx) + d * all(fx)) >> 8;
    return (top * all(256 - fy) + bottom * all(fy)) >> 8;
}

// The size of the picture's stored copies that comes closest to how large it is shown.
const Pixels& fitting(const Pixels& p, Transform& place) {
    const float shown = std::sqrt(std::abs(place.a * place.d - place.b * place.c));
    const Pixels* best = &p;
    for (const Pixels& smaller : p.smaller) {
        if (shown * static_cast<float>(p.w) > 0.75f * static_cast<float>(best->w)) break;
        best = &smaller;
    }
    const float x = static_cast<float>(p.w) / static_cast<float>(best->w), y = static_cast<float>(p.h) / static_cast<float>(best->h);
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
    from = std::max(from, whole(std::max(first, -1e5f)) + 1);
    to = std::min(to, whole(std::min(last, 1e5f)) + 1);
}

void draw(const Layer& layer, Pixels& window, const Area& within) {
    const Area area = common(within, layer.area());
    if (area.empty()) return;
    const float a = std::clamp(layer.tint.a, 0.f, 1.f) * 256;
    const auto part = [&](float v) { return static_cast<std::uint16_t>(std::clamp(v, 0.f, 1.f) * a + 0.5f); };
    const Lanes tint{part(layer.tint.b), part(layer.tint.g), part(layer.tint.r), static_cast<std::uint16_t>(a + 0.5f)};
    const bool plain = tint[0] == 256 && tint[1] == 256 && tint[2] == 256 && tint[3] == 256;
    const Transform& t = layer.place;
    const bool straight = t.b == 0 && t.c == 0 && !layer.mask;

    if (straight && layer.picture->w == 1 && layer.picture->h == 1) {
        const Lanes colour = spread(layer.picture->data[0]) * tint >> 8;
        const std::uint32_t full = gathered(colour);
        for (int y = area.top; y < area.bottom; ++y) {
            std::uint32_t* row = window.row(y);
            if (colour[3] == 255 && !layer.adds) std::fill(row + area.left, row + area.right, full);
            else for (int x = area.left; x < area.right; ++x) put(row[x], colour, layer.adds);
        }
        return;
    }
    if (straight && t.a == 1 && t.d == 1 && t.x == std::floor(t.x) && t.y == std::floor(t.y)) {
        const Pixels& p = *layer.picture;
        const int left = static_cast<int>(t.x), top = static_cast<int>(t.y);
        const Area inside = common(area, {left, top, left + p.w, top + p.h});
        for (int y = inside.top; y < inside.bottom; ++y) {
            std::uint32_t* to = window.row(y);
            const std::uint32_t* from = p.row(y - top) - left;
            if (p.opaque && plain && !layer.adds) {
                if (!inside.empty()) std::copy(from + inside.left, from + inside.right, to + inside.left);
                continue;
            }
            for (int x = inside.left; x < inside.right; ++x) {
                const std::uint32_t v = from[x];
                if (v >> 24 == 0) continue;
                put(to[x], plain ? spread(v) : spread(v) * tint >> 8, layer.adds);
            }
        }
        return;
    }
    Transform place = t, mask_place = layer.mask_place;
    const Pixels& p = fitting(*layer.picture, place);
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
        const Point mask_start = mask_back({0.5f, static_cast<float>(y) + 0.5f});
        for (int x = from; x < to; ++x) {
            const float fx = static_cast<float>(x);
            Lanes colour = sample(p, start.x + fx * back.a, start.y + fx * back.b);
            if (colour[3] == 0) continue;
            if (!plain) colour = colour * tint >> 8;
            if (mask) {
                const int there = sample(*mask, mask_start.x + fx * mask_back.a, mask_start.y + fx * mask_back.b)[3];
                colour = colour * all(there + (there >> 7)) >> 8;
            }
            put(row[x], colour, layer.adds);
        }
    }
}

// A layer that hides all below it within the area.
bool covers(const Layer& layer, const Area& area) {
    const Transform& t = layer.place;
    const bool full = layer.picture->opaque && layer.tint.a >= 1 && !layer.adds && !layer.mask && t.b == 0 && t.c == 0;
    if (!full) return false;
    const Area b = common(layer.clip, {whole(std::ceil(t.x)), whole(std::ceil(t.y)), whole(t.x + t.a * static_cast<float>(layer.picture->w)),
                                       whole(t.y + t.d * static_cast<float>(layer.picture->h))});
    return b.left <= area.left && b.top <= area.top && b.right >= area.right && b.bottom >= area.bottom;
}
}  // namespace

void draw(const std::vector<Layer>& layers, Pixels& window, const Area& area) {
    constexpr int band = 48;
    const int bands = area.size() > 60000 ? (area.bottom - area.top + band - 1) / band : 1;
    share(bands, [&](int i) {
        const Area part = bands == 1 ? area : Area{area.left, area.top + i * band, area.right, std::min(area.bottom, area.top + (i + 1) * band)};
        std::size_t first = layers.size();
        while (first > 0 && !covers(layers[first - 1], part)) --first;
        if (first == 0)
            for (int y = part.top; y < part.bottom; ++y) std::fill(window.row(y) + part.left, window.row(y) + part.right, 0xff000000u);
        for (std::size_t k = first ? first - 1 : 0; k < layers.size(); ++k) draw(layers[k], window, part);
    });
}

}  // namespace desktop
