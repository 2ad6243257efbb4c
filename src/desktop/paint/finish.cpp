/*
 * Gives finished pictures another look: age, stone, pencil, ghostly light, an old print or a
 * painting in its frame. Most of the effects go through recoloured, which visits the pixels that
 * are not empty, and take edges and relief from blurred copies held in Soft. The imprint and the
 * carving compute every pixel afresh, since they also reach outside the shape. The photograph and
 * the framed painting first have a subject drawn by portrait and laid on an opaque ground, then
 * tone the whole. Widths mostly follow the shorter side, so a look holds at different sizes.
 */
#include "desktop/paint/finish.hpp"

#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
float shorter_side(const Pixels& p) { return static_cast<float>(std::min(p.w, p.h)); }

// A picture's opacity or brightness, blurred, and read without regard to its edges.
class Soft {
public:
    // Blurs its own copy; the effects still need the sharp original beside it.
    Soft(const Pixels& p, float radius) : blurred_(p) { blur(blurred_, radius); }
    float body(int x, int y) const { return opacity(blurred_, x, y); }
    // Beyond the border the nearest pixel counts, so the picture must have at least one.
    float tone(int x, int y) const {
        return brightness(unpacked(blurred_.row(std::clamp(y, 0, blurred_.h - 1))[std::clamp(x, 0, blurred_.w - 1)]));
    }

private:
    Pixels blurred_;
};

// `change` gets each colour that is there, with its place.
template <class Change> Pixels recoloured(const Pixels& p, Change change) {
    // Empty pixels are passed over, so a change cannot paint outside the shape.
    Pixels out(p.w, p.h);
    for (int y = 0; y < p.h; ++y)
        for (int x = 0; x < p.w; ++x)
            if (const std::uint32_t here = p.row(y)[x]; here >> 24)
                out.row(y)[x] = packed(change(unpacked(here), x, y));
    return out;
}

// The middle of a pixel as a share of the whole: 0.125, 0.375, 0.625 and 0.875 for four.
float part(int at, int of) { return (static_cast<float>(at) + 0.5f) / static_cast<float>(of); }

// The subject before a dim wall, as large as looks well in a picture of that size.
Pixels portrait(const Subject& subject, int w, int h, Colour wall) {
    Pixels out(w, h);
    for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x) {
            // The wall is brightest a little above and left of the middle and darkens away from
            // there.
            const float u = part(x, w), v = part(y, h);
            out.row(y)[x] =
                packed(wall * (0.75f + 0.5f * clouds(u * 4, v * 4) - 0.7f * std::hypot(u - 0.4f, v - 0.35f)));
        }
    // The answer also tells whether this is a thing or a view. A view is drawn a second time at
    // full size, so a subject must bear being called twice.
    const Pixels shown = subject(std::max(1, w * 5 / 6), std::max(1, h * 7 / 8));
    if (shown.opaque) return subject(w, h);  // a view fills it all
    // Centred, and standing on the lower edge.
    lay(shown, out, (w - shown.w) / 2, h - shown.h);
    return out;
}
}  // namespace

Pixels aged(const Pixels& p, float scale) {
    const float size = shorter_side(p);
    const int wide = std::max(1, static_cast<int>(size * 0.04f)), near = std::max(1, static_cast<int>(size * 0.012f));
    // The broad blur gives the form and its edges, the narrow one the small relief.
    const Soft round(p, size * 0.05f), fine(p, size * 0.012f);
    return recoloured(p, [&](Colour c, int x, int y) {
        const float grey = brightness(c), fx = static_cast<float>(x), fy = static_cast<float>(y);
        // The gap between the strongest and weakest channel measures how loud a colour is.
        const float loud = smooth(0.35f, 0.9f, std::max({c.r, c.g, c.b}) - std::min({c.r, c.g, c.b}));  // fades most
        // Quiet colours keep 0.62 of themselves against grey, the loudest 0.52; the last factor
        // browns them all.
        c = mix({grey, grey, grey, c.a}, c, 0.62f - 0.1f * loud) * (1 - 0.06f * loud) * Colour{1.04f, 0.93f, 0.78f};
        const float edge = mix(0.5f, 1, smooth(0.3f, 0.95f, round.body(x, y)));
        // Opacity toward the lower right less that toward the upper left: positive along the upper
        // left edge, which is lit, and negative along the opposite one.
        const float bulge = round.body(x + wide, y + wide) - round.body(x - wide, y - wide);
        const float relief = fine.tone(x + near, y + near) - fine.tone(x - near, y - near);
        const float crease = std::min(0.f, grey - round.tone(x, y));  // dirt gathers in what is darker than around it
        // The fine grain follows the window's scale, the large blotches the size of the picture.
        // Both are centred on zero, so they lighten as well as darken.
        const float mottle = 0.1f * (noise(fx / scale * 0.55f, fy / scale * 0.55f) - 0.5f) +
                             0.3f * (clouds(fx / size * 6, fy / size * 6, 4) - 0.5f);
        const float lamp = mix(1.1f, 0.72f, part(y, p.h) * 0.75f + part(x, p.w) * 0.25f);
        return c * (edge * lamp * (1 + 0.55f * bulge + 0.6f * relief + 0.7f * crease + mottle));
    });
}

// Dark, deepest below its upper left edge, lit at the lower right.
Pixels imprint(const Pixels& thing) {
    // A thing whose shorter side is 220 sinks by 10 pixels and has a rim of 5.
    const int deep = std::max(2, std::min(thing.w, thing.h) / 22), rim = std::max(1, deep / 2);
    Pixels out(thing.w, thing.h);
    for (int y = 0; y < thing.h; ++y)
        for (int x = 0; x < thing.w; ++x) {
            // The rim lies outside the shape, where the shape moved down and right would cover.
            // Inside, the dark goes from 0.62 to 0.92 where the same shift uncovers it.
            const float here = opacity(thing, x, y), edge = (1 - here) * opacity(thing, x - rim, y - rim) * 0.5f,
                        hollow = here * (0.62f + 0.3f * (1 - opacity(thing, x - deep, y - deep)));
            // Rim and hollow share the pixel by weight; the lower bound avoids dividing by zero
            // where neither is present.
            Colour c = mix({0.05f, 0.03f, 0.03f}, {0.95f, 0.8f, 0.6f}, edge / std::max(0.01f, edge + hollow));
            c.a = edge + hollow;
            out.row(y)[x] = packed(c);
        }
    return out;
}

Pixels dark_figure(const Pixels& p) {
    const int rim = std::max(1, static_cast<int>(shorter_side(p) * 0.014f));
    const Soft soft(p, static_cast<float>(rim) * 1.3f);
    return recoloured(p, [&](Colour c, int x, int y) {
        // Light falls where the blurred body is thin toward the upper left, and faintly at the
        // right edge. It weakens toward the foot.
        const float lit = smooth(0.95f, 0.15f, soft.body(x - rim, y - rim / 2)) * mix(0.95f, 0.3f, part(y, p.h)) +
                          smooth(0.9f, 0.1f, soft.body(x + rim, y)) * 0.15f;
        return Colour{0.02f, 0.025f, 0.04f, c.a} + c * 0.07f + Colour{0.6f, 0.72f, 0.9f} * lit;
    });
}

Pixels ghost(const Pixels& p) {
    const float size = shorter_side(p);
    const Soft soft(p, size * 0.04f);
    return recoloured(p, [&](Colour c, int x, int y) {
        const float mist = clouds(static_cast<float>(x) / size * 7, static_cast<float>(y) / size * 3);
        // Thin places near the edge shine more than the middle.
        Colour pale = Colour{0.68f, 0.9f, 1} * (0.35f + brightness(c) + 0.8f * (1 - soft.body(x, y)));
        // Mist, the fade over the lower half and the dissolving edge each take their share of the
        // opacity.
        pale.a = c.a * (0.5f + 0.4f * mist) * smooth(1.02f, 0.55f, part(y, p.h)) * smooth(0.25f, 0.8f, soft.body(x, y));
        return pale;
    });
}

Pixels carved(const Pixels& thing) {
    const int near = std::max(1, static_cast<int>(shorter_side(thing) * 0.022f));
    const Soft form(thing, shorter_side(thing) * 0.018f);
    // Bright parts count as higher, so inner drawing is cut as well as the outline.
    const auto height = [&](int x, int y) { return form.body(x, y) * (0.8f + 0.9f * form.tone(x, y)); };
    Pixels out(thing.w, thing.h);
    for (int y = 0; y < thing.h; ++y)
        for (int x = 0; x < thing.w; ++x) {
            // Rising toward the lower right means facing the light at the upper left. The ground
            // adds a little shade all over the form.
            const float slope = height(x + near, y + near) - height(x - near, y - near),
                        ground = 0.1f * form.body(x, y);
            const float power = std::abs(slope) * (slope > 0 ? 0.55f : 0.9f), light = slope > 0 ? 1.f : 0.f;
            // The ground part stays black: a power of 0.3 with a ground of 0.1 gives opacity 0.4
            // and a paleness of 0.75.
            const float a = std::min(0.85f, power + ground), pale = light * std::min(1.f, power / std::max(a, 0.01f));
            out.row(y)[x] = packed({pale, pale * 0.94f, pale * 0.8f, a});
        }
    return out;
}

Pixels drawn(const Pixels& p) {
    const float size = shorter_side(p);
    const Soft around(p, std::max(1.2f, size * 0.03f));
    return recoloured(p, [&](Colour c, int x, int y) {
        const float edge = smooth(0.97f, 0.6f, around.body(x, y));
        // The added 0.06 keeps the division below from reaching zero in black areas; it is taken
        // off again for the comparison.
        const float tone = around.tone(x, y) + 0.06f;
        const float line = smooth(0.07f, 0.35f, std::abs(tone - 0.06f - brightness(c)) / tone);
        const float worn =
            smooth(0.15f, 0.45f, clouds(static_cast<float>(x) / size * 9, static_cast<float>(y) / size * 9, 5));
        // All of it is white and the drawing lives in the opacity: a faint fill of 0.22, up to
        // 0.97 on lines, then worn away in patches.
        return Colour{1, 1, 1, c.a * std::min(1.f, 0.22f + 0.75f * std::max(edge, line)) * mix(0.55f, 0.95f, worn)};
    });
}

Pixels shadow(const Pixels& p) {
    Pixels dark = recoloured(p, [](Colour c, int, int) { return Colour{0.02f, 0.02f, 0.05f, c.a * 0.55f}; });
    // The blur comes last, because recolouring skips empty pixels and so could not soften the
    // outline.
    blur(dark, std::max(1.f, shorter_side(p) * 0.015f));
    return dark;
}

Pixels sketch(const Pixels& p) {
    const float size = shorter_side(p);
    const Soft around(p, std::max(1.5f, size * 0.007f)), wash(p, size * 0.012f);
    return recoloured(p, [&](Colour c, int x, int y) {
        const float u = static_cast<float>(x) / size, v = static_cast<float>(y) / size;
        // Distance to the nearest border as a share of the sheet, made ragged so that the wash
        // does not end in a straight line.
        const float edge = std::min({part(x, p.w), 1 - part(x, p.w), part(y, p.h), 1 - part(y, p.h)}) +
                           0.09f * (clouds(u * 6, v * 6, 2) - 0.5f);
        const float grey = brightness(c), tone = std::sqrt(wash.tone(x, y));
        // Draws a line only where a pixel is darker than its surroundings, measured against their
        // brightness.
        const float line = smooth(0.025f, 0.3f, (around.tone(x, y) - grey) / (around.tone(x, y) + 0.05f));
        // The noise changes fast along one diagonal and slowly along the other, which gives
        // slanting strokes; they appear in dark tones only.
        const float hatch = smooth(0.55f, 0.8f, noise((u + v) * 150, (u - v) * 9)) * smooth(0.5f, 0.25f, tone);
        const Colour paper = hex(0xeadcbc) * (0.93f + 0.1f * noise(u * 160, v * 160));
        // Dividing by the brightness leaves the hue alone; lightness comes back through the wash.
        const Colour hue = (c + Colour{0.05f, 0.05f, 0.05f}) * (1 / (grey + 0.05f));
        const Colour paint =
            mix(Colour{1, 1, 1}, hue, 0.45f) * std::min(1.f, 0.28f + tone + 0.14f * clouds(u * 7, v * 7));
        // Pencil begins nearer the border than the wash does, so some strokes run out onto bare
        // paper.
        const float lead = std::max(0.85f * line, 0.3f * hatch) * smooth(0.02f, 0.07f, edge);
        return mix(mix(paper, paper * paint, smooth(0.06f, 0.1f, edge)), hex(0x2c2018), lead);
    });
}

Pixels photograph(const Subject& subject, int w, int h) {
    const int border = std::max(1, std::min(w, h) / 15);
    // The border would leave no room for a picture, so the result stays blank.
    if (std::min(w, h) <= 2 * border) return Pixels(w, h);
    Pixels card(w, h);
    // The white edge of the print. It has to be opaque, or recoloured would skip it and it would
    // get no stains.
    std::fill(card.data.begin(), card.data.end(), 0xffe6e6e6u);
    lay(portrait(subject, w - 2 * border, h - 2 * border, hex(0x909090)), card, border, border);
    return recoloured(card, [&](Colour c, int x, int y) {
        const float u = part(x, w), v = part(y, h);
        const float stain =
            0.84f + 0.26f * clouds(u * 5, v * 5, 8) - 0.3f * smooth(0.4f, 0.8f, std::hypot(u - 0.5f, v - 0.5f));
        // A crease across the lower right corner, from about 0.72 down the right side to 0.65
        // along the foot.
        const float fold = smooth(0.007f, 0, std::abs(u * 0.8f + v - 1.52f + 0.02f * noise(u * 30, 1))) * 0.3f;
        const float tone = brightness(c) * 1.15f * stain + fold + 0.06f * (chance(x, y) - 0.5f);
        // Only brightness is left by now; it picks a place between dark brown and cream.
        return mix(hex(0x1e130b), hex(0xf0dcb4), std::clamp(tone, 0.f, 1.f));
    });
}

Pixels framed(const Subject& subject, int w, int h) {
    const int border = std::max(1, std::min(w, h) / 8);
    if (std::min(w, h) <= 2 * border) return Pixels(w, h);
    Pixels canvas(w, h);
    // Opaque, so that recoloured visits the border too and can paint the frame there.
    std::fill(canvas.data.begin(), canvas.data.end(), 0xff000000u);
    lay(portrait(subject, w - 2 * border, h - 2 * border, hex(0x4c4a34)), canvas, border, border);
    return recoloured(canvas, [&](Colour c, int x, int y) {
        const int across = std::min(x, w - 1 - x), down = std::min(y, h - 1 - y);
        // Depth from the outer edge in border widths: with a border of 40, the pixel at 20 gives
        // 0.51 and the one at 40 gives 1.01, the first of the painting.
        const float in = part(std::min(across, down), border), fx = static_cast<float>(x), fy = static_cast<float>(y);
        if (in > 1)
            return c * Colour{1, 0.93f, 0.76f} *
                   ((0.5f + 0.5f * smooth(1, 1.9f, in)) * (0.9f + 0.2f * noise(fx * 0.3f, fy * 0.12f)));
        // The nearer edge decides which rail this is, so the rails meet in mitred corners. The
        // left and upper ones face the lamp.
        const float toward_lamp = (across < down ? x < w / 2 : y < h / 2) ? 1.f : -1.f;
        // Beads run along the rail, in the middle of its profile.
        const float beads = std::sin((across < down ? fy : fx) / static_cast<float>(border) * 13) *
                            smooth(0.2f, 0, std::abs(in - 0.5f));
        // The cosine makes about one and a half waves across the rail, its ridges and grooves, and
        // turns over on the rails away from the lamp.
        return hex(0x9a7434) * (0.75f + 0.33f * toward_lamp * std::cos(in * 9.4f) + 0.25f * beads +
                                0.3f * (clouds(fx * 0.1f, fy * 0.1f) - 0.5f));
    });
}

}  // namespace desktop
