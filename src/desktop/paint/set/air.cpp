// What a set has beside its solids: the sky, light that hangs in the air, and the weather. Points count on the screen.
#include "desktop/paint/set/set.hpp"

namespace desktop::set {

namespace {
// How much of a speck covers the point, where one in `share` cells of that size holds one.
float speck(Point p, float cell, float radius, float share) {
    // The offset of 100 cells keeps the numbers positive, because the cast to int rounds toward
    // zero and would otherwise make the cells on both sides of zero one. The cell size goes into
    // the draw too, so layers of different sizes do not repeat each other.
    const float x = p.x / cell + 100, y = p.y / cell + 100,
                luck = chance(static_cast<int>(x), static_cast<int>(y), static_cast<int>(cell));
    if (luck > share) return 0;
    // The one draw also gives the place and the brightness; large factors spread the small numbers
    // that pass the test. The centre stays 0.15 of a cell from its borders, so a radius above that
    // would be cut off there. For stars that is 2.85 against a radius of 1.4.
    const float away =
        length(fraction(x) - 0.15f - 0.7f * fraction(luck * 173), fraction(y) - 0.15f - 0.7f * fraction(luck * 719));
    return smooth(radius, radius * 0.2f, away * cell) * (0.3f + 0.7f * fraction(luck * 57));
}

// The trunk wanders sideways with the height, and the fork parts from it 70 below the start. The
// fork's distance counts double, which makes it half as wide. A thin core and a wide, weak halo
// are added together, and both fade out around the horizon.
Colour lightning(Point from, Point p) {
    const float down = p.y - from.y, fade = smooth(vanishing.y + 30, vanishing.y - 60, p.y);
    const float trunk = from.x + 130 * (mottle(down * 0.012f, 2) - 0.5f);
    const float fork = trunk + std::max(0.f, down - 70) * (0.1f + mottle(down * 0.02f, 5));
    const float away = std::min(std::abs(p.x - trunk), std::abs(p.x - fork) * 2);
    return Colour{0.75f, 0.75f, 1} * (fade * (3 * smooth(2.6f, 0.5f, away) + 9 / (away + 22)));
}
}  // namespace

// The layers go from far to near, and the order shows: the moon's disc covers stars and aurora,
// clouds cover the moon, and the bolt is added over them all.
Colour sky_at(const Sky& sky, Point p) {
    const float down = std::clamp(p.y / vanishing.y, 0.f, 1.f);
    // Squared, so the upper colour holds for longer: halfway down only a quarter of the lower one
    // is mixed in.
    Colour c = mix(sky.high, sky.low, down * down);
    if (sky.stars > 0) c = c + Colour{0.8f, 0.85f, 1} * (speck(p, 19, 1.4f, sky.stars * 0.5f) * (1 - down));
    if (sky.aurora > 0) {
        // Height above the curtain's wavy lower edge. The veil starts sharply there and thins out
        // over the 190 above, going from green to violet.
        const float above = 190 + 60 * std::sin(p.x * 0.005f) + 70 * (mottle(p.x * 0.003f, 0) - 0.5f) - p.y;
        const float veil = smooth(-14, 8, above) * smooth(190, -20, above) * mottle(p.x * 0.02f + p.y * 0.004f, 3);
        c = c + mix(Colour{0.05f, 0.6f, 0.3f}, Colour{0.3f, 0.1f, 0.5f}, smooth(10, 130, above)) * (veil * sky.aurora);
    }
    float moonlit = 0;
    if (sky.moon) {
        const float away = length(p.x - sky.moon->x, p.y - sky.moon->y);
        // Half as bright about 71 away from the moon. It is kept, because the clouds below use it
        // to light their thin edges.
        moonlit = 1 / (1 + away * away / 5000);
        c = c + (sky.low + Colour{0.1f, 0.12f, 0.16f}) * moonlit;
        if (away < 30)
            c = mix(c, Colour{1.25f, 1.2f, 1} * (0.35f + 1.1f * mottle(p.x * 0.04f, p.y * 0.04f)),
                    smooth(30, 28.5f, away));
    }
    if (sky.clouds > 0) {
        // Grows from 0.8 at the top to 2.5 at the horizon, so that clouds get smaller and closer
        // together the farther off they are.
        const float far = 1 / (1.25f - down * 0.85f), x = (p.x - vanishing.x) * 0.0028f * far, y = far * 3.2f;
        // `clouds` lowers the bar for the noise: at 0.5 it must exceed 0.5, at 1 only 0.3. The
        // difference from the noise a little lower down shades the cloud's body.
        const float cloud = mottle(x, y) + sky.clouds * 0.4f - 0.7f, rim = mottle(x, y) - mottle(x, y + 0.12f);
        const Colour body = mix(sky.high, sky.low, 0.4f) * (0.8f + std::max(-0.4f, rim * 5)) +
                            Colour{0.5f, 0.5f, 0.55f} * (moonlit * smooth(0.25f, 0, cloud));
        c = mix(c, body, 0.9f * smooth(0, 0.16f, cloud));
    }
    return sky.bolt ? c + lightning(*sky.bolt, p) : c;
}

// Adds up light that needs no surface to be seen. It changes slowly, so the camera asks for it
// only at its knots and blends between them.
Colour glow_at(const Set& set, Point p) {
    Colour sum;
    for (const Lamp& lamp : set.lamps) {
        if (lamp.halo <= 0) continue;
        const Point at = on_screen(lamp.at);
        // The halo is given in metres and shrinks with the lamp's depth, which must therefore not
        // be zero.
        const float away = length(p.x - at.x, p.y - at.y) / (lamp.halo * focus / lamp.at.z),
                    fall = 1 / (1 + away * 1.6f);
        // Divided by the strongest channel, so a glow shows the lamp's hue and not its strength; a
        // lamp with a halo needs at least one channel above zero.
        sum = sum + lamp.light * (fall * fall * fall * 1.3f / std::max({lamp.light.r, lamp.light.g, lamp.light.b}));
    }
    for (const Beam& beam : set.beams) {
        const float dx = beam.to.x - beam.from.x, dy = beam.to.y - beam.from.y, x = p.x - beam.from.x,
                    y = p.y - beam.from.y;
        // 0 at the beam's start and 1 at its end, which must be different points. For a beam from
        // (100, 0) to (100, 200) that widens from 20 to 60, the pixel (110, 100) has along 0.5 and
        // aside 10 / 40 * 2 = 0.5, well inside the edge.
        const float along = (x * dx + y * dy) / (dx * dx + dy * dy);
        if (along < -0.1f || along > 1.2f) continue;
        const float aside = (x * dy - y * dx) / length(dx, dy) / mix(beam.narrow, beam.wide, std::max(0.f, along)) * 2;
        const float rays = 0.1f + 1.8f * mottle(aside * 1.6f + beam.from.x, along * 0.2f);
        sum = sum + beam.light * (smooth(1.15f, 0.55f, std::abs(aside)) * rays * smooth(-0.1f, 0.1f, along) *
                                  smooth(1.2f, 0, along));
    }
    return sum;
}

// Worked out for every pixel, since most of these specks would slip between the knots of the
// camera's grid. Leaning the coordinates makes them lie on a slant, and pressing the height to
// 0.05 draws a raindrop out to twenty times its width.
Colour weather_at(const Set& set, Point p) {
    Colour sum;
    if (set.flakes > 0) {
        const Point blown{p.x + 0.3f * p.y, p.y * 0.85f};
        sum = sum + Colour{0.4f, 0.45f, 0.52f} *
                        (speck(blown, 83, 3.6f, set.flakes) * 0.6f + speck(blown, 31, 1.7f, set.flakes));
    }
    if (set.rain > 0)
        sum = sum + Colour{0.08f, 0.1f, 0.13f} * speck({p.x + 0.35f * p.y, p.y * 0.05f}, 7, 0.9f, set.rain);
    if (set.motes > 0) sum = sum + Colour{0.3f, 0.26f, 0.16f} * speck(p, 37, 1.5f, set.motes);
    return sum;
}

}  // namespace desktop::set
