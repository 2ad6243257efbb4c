// The paper of the map and what is drawn and pinned on it, and the open book of the guide.
#include "desktop/paint/materials.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {
using colours::nothing;
const Colour ink = hex(0x4a2c14);

// Sets the alpha rather than scaling it, so what the sums before it did to the alpha does not
// matter.
Colour faded(Colour c, float alpha) { return {c.r, c.g, c.b, alpha}; }
// The width is counted to one side: with 1.2 the line is full up to 0.7 from its middle and gone
// at 1.9.
float line(float distance, float width) { return smooth(width + 0.7f, width - 0.5f, std::abs(distance)); }
Colour parchment(Point p, Colour tone) {
    return tone * (0.9f + 0.13f * clouds(p.x * 0.008f, p.y * 0.008f, 2) + 0.05f * noise(p.x * 0.6f, p.y * 0.6f, 5));
}

Painter paint_map_paper(const Sheet& s) {
    const float w = s.w / 2, h = s.h / 2;
    return [=](Point p) {
        // The clouds eat into the straight edge, which leaves the sheet ragged.
        const float inside = -to_box(p, w - 2, h - 2, 10) - 9 * clouds(p.x * 0.04f, p.y * 0.04f, 7);
        if (inside < -1) return nothing;
        Colour c = parchment(p, hex(0xe4cc9c));
        // The surveyor's heights, and a coast with hatched water at the foot.
        const float land = clouds(p.x * 0.0034f + 9, p.y * 0.0034f + 4, 11) - 0.5f * smooth(-0.1f, 1.5f, p.y / h);
        const float within = -to_box(p, w - 24, h - 24);
        // Measured from a straight frame 24 further in. Heights and water start past 6, where the
        // inner border line runs.
        if (within > 6) {
            const float water = smooth(0.243f, 0.237f, land);
            c = mix(c, hex(0x8fa394), water * (0.22f + 0.12f * std::sin(p.y * 1.1f + std::sin(p.x * 0.12f))));
            // A line for each 0.05 of height, as 45 / 900, and none on the water. The distance is
            // one of height, so lines grow broader where the land is flat.
            c = mix(c, ink, 0.09f * (1 - water) * line(std::remainder(land * 900, 45.f), 0.9f));
            // The shore, at the middle of the narrow step from water to land above.
            c = mix(c, ink, 0.25f * line((land - 0.24f) * 900, 1.2f));
        }
        c = mix(c, ink, 0.7f * std::max(line(within, 1.2f), line(within - 6, 0.4f)));
        // One fold across the middle and two upright ones. As w is half the width, w / 3 to both
        // sides makes equal thirds.
        for (const float fold : {p.y, p.x - w / 3, p.x + w / 3})
            c = c * (1 - 0.07f * std::exp(-std::abs(fold) * 0.4f) +
                     (fold > 0 ? 0.03f : -0.03f) * std::exp(-std::abs(fold) * 0.03f));
        // Browned twice: strongly within some 9 of the edge, and faintly far into the sheet.
        c = mix(c, hex(0x6a4018), 0.6f * std::exp(-std::max(0.f, inside) / 9) + 0.3f * std::exp(-inside / 70));
        return faded(c, smooth(-1, 0.5f, inside));
    };
}

Painter paint_map_mount(const Sheet& s) {
    // The margin of 14 holds the glow, which fades out at just that distance, and the shifted
    // shadow.
    const float w = s.w / 2 - 14, h = s.h / 2 - 14;
    const bool lit = s.words.on("lit");
    return [=](Point p) {
        const float d = to_box(p, w, h, 2);
        if (d > 0 && lit) return faded(hex(0xffe9a8), smooth(14, 0, d));
        if (d > 0) return Colour{0.1f, 0.05f, 0, 0.55f * smooth(9, -3, to_box({p.x - 2, p.y - 3}, w, h, 2))};
        return mix(parchment(p, hex(lit ? 0xffd680 : 0xf4e8cc)), ink, 0.5f * line(d, 0.5f));
    };
}

Painter paint_map_trail(const Sheet& s) {
    // 9.4 is about three times pi, so the trail makes one and a half waves over the sheet.
    const float swing = s.h * 0.27f, wave = 9.4f / s.w;
    return [=](Point p) {
        const float slope = swing * wave * std::cos(p.x * wave);
        // The upright gap overstates the distance where the curve is steep; dividing by the
        // slope's length corrects that.
        const float across = (p.y - swing * std::sin(p.x * wave)) / std::hypot(1.f, slope);
        // Zero for 2.5 to both sides of each multiple of 14, and growing beyond: this makes
        // separate dashes with round ends.
        const float along = std::max(0.f, std::abs(std::remainder(p.x, 14.f)) - 2.5f);
        return faded(hex(0x8a2416), 0.9f * line(std::hypot(along, across), 2.3f));
    };
}

Painter paint_map_pin(const Sheet& s) {
    const float r = s.w / 2 - 3, top = -s.h / 2 + r + 3, tip = s.h / 2 - 2;
    return [=](Point p) {
        const auto edge = [&](Point q) {
            // The cone narrows to nothing at the tip. The second term cuts it off inside the head,
            // so that it does not stick out above.
            const float cone =
                std::max((std::abs(q.x) - (tip - q.y) * r / (tip - top) * 1.1f) * 0.85f, top + r * 0.45f - q.y);
            return std::min(std::hypot(q.x, q.y - top) - r, cone);
        };
        if (edge(p) > 0) return Colour{0, 0, 0, 0.7f * smooth(3, 0, edge(p))};
        return lit(
            [&](Point q) {
                // Pale in a spot amid the head and along the rim, since edge is just below 0
                // there.
                const bool pale = std::hypot(q.x, q.y - top) < r * 0.4f || edge(q) > -r * 0.1f;
                return Relief{std::min(r * 0.3f, -edge(q)) * 0.6f, hex(pale ? 0xf8e8c0 : 0x2868b0), 0.6f};
            },
            p);
    };
}

Painter paint_open_book(const Sheet& s) {
    const float w = s.w / 2, h = s.h / 2;
    return [=](Point p) {
        const float cover = to_box(p, w - 2, h - 2, 14), x = std::abs(p.x);
        if (cover > 0) return nothing;
        const float dip = 9 * std::exp(-x / 36);  // the leaves sink into the spine
        // The dip shortens both boxes near the spine, so the edges of the pages curve inwards at
        // the top and the foot. Between leaf and block the edges of the lower leaves show.
        const float leaf = to_box(p, w - 32, h - 20 - dip, 3), block = to_box(p, w - 18, h - 17 - dip, 3);
        if (block > 0) {
            const Colour leather = hex(0x4a1e18) * (0.75f + 0.4f * clouds(p.x * 0.15f, p.y * 0.15f, 3));
            // The leather is half as bright right beside the pages, and a gilt line runs 7 inside
            // the cover's edge.
            return faded(mix(leather * (0.5f + 0.5f * smooth(0, 6, block)), hex(0xc8964a), line(cover + 7, 0.7f)), 1);
        }
        if (leaf > 0) return faded(hex(0xc8b088) * (0.8f + 0.14f * std::sin(leaf * 2.2f)), 1);
        // leaf is not above 0 here, so the browning is strongest at the page's edge and fades
        // inwards.
        const Colour paper = mix(parchment(p, hex(0xf0e0bc)), hex(0x8a6030), 0.3f * std::exp(leaf / 22));
        return faded(paper * (1 - 0.3f * std::exp(-x / 5) - 0.2f * std::exp(-x / 32)), 1);
    };
}

// clang-format off
const Shapes shapes = {
    // a large folded sheet with a border, heights and a coast
    {"map_paper", paint_map_paper, Shape::Overlay, 1},
    // the pale card behind a picture, 22 larger on each side. lit=1
    {"map_mount", paint_map_mount, Shape::Overlay},
    // red dashes that wind from left to right
    {"map_trail", paint_map_trail, Shape::Overlay},
    {"map_pin", paint_map_pin, Shape::Overlay, 3},
    // two empty pages in leather
    {"open_book", paint_open_book, Shape::Overlay, 1},
};
// clang-format on
}  // namespace

}  // namespace desktop
