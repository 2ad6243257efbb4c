// Rooms in perspective: each point of the picture is a ray that meets a wall, the floor or the ceiling.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
struct Space {
    float x = 0, y = 0, z = 0;
};  // metres from the eye; y grows downward, z into the picture
Space operator-(Space a, Space b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
float dot(Space a, Space b) { return a.x * b.x + a.y * b.y + a.z * b.z; }

// A pixel becomes a ray with x / 620, (y + 54) / 620 and 1 for z, so the point 54 above the middle
// looks straight ahead.
constexpr float focus = 620, horizon = -54;  // design pixels; the horizon lies above the picture's middle

struct Room {
    // Eye and origin are one, so the ceiling is negative and the floor 1.38 below the eye. These
    // sizes put the far wall where the table at the end says: 2.5 / 5.03 * 620 = 308 to each side
    // of 512 gives 204 to 820.
    float half_width = 2.5f, ceiling = -1.785f, floor = 1.38f, depth = 5.03f;
    Colour wall, ground, wood, roof;
    std::string floor_kind, wall_kind;
    Space lamp{-0.9f, -1.0f, 3.4f};
    Colour lamp_light{1.f, 0.72f, 0.42f}, rest_light{0.10f, 0.085f, 0.10f};
    float lamp_power = 2.4f;
    bool has_window = false;
    float window_x = 0, window_y = 0, window_w = 0.72f, window_h = 0.8f;  // middle and half size on the far wall
    bool rug = false, runner = false;
};

enum class Face { Back, Side, Ceiling, Floor };
struct Hit {
    Face face;
    // `out` points from the surface into the room and has length 1; light_at() relies on both.
    Space at, out;
    float along, up;
};  // `along` the wall and `up` from the floor, in metres

// Follows a ray from a point inside the room to the surface it meets. `t` counts in lengths of
// `way`, which need not be 1. There is no wall behind the eye.
Hit meet(const Room& r, Space from, Space way) {
    const float to_side =
        ((way.x > 0 ? r.half_width : -r.half_width) - from.x) / (std::abs(way.x) < 1e-5f ? 1e-5f : way.x);
    const float to_level = ((way.y > 0 ? r.floor : r.ceiling) - from.y) / (std::abs(way.y) < 1e-5f ? 1e-5f : way.y);
    // A ray that does not lead into the picture cannot meet the far wall, so that gets a distance
    // too great to be chosen.
    const float to_back = way.z > 1e-5f ? (r.depth - from.z) / way.z : 1e9f;
    const float t = std::min({to_side, to_level, to_back});
    const Space at{from.x + way.x * t, from.y + way.y * t, from.z + way.z * t};
    // Comparing floats for equality works here because `t` is a copy of one of the three. In a
    // corner the far wall goes before the side.
    if (t == to_back) return {Face::Back, at, {0, 0, -1}, at.x, r.floor - at.y};
    if (t == to_side) return {Face::Side, at, {way.x > 0 ? -1.f : 1.f, 0, 0}, at.z, r.floor - at.y};
    return way.y > 0 ? Hit{Face::Floor, at, {0, -1, 0}, at.x, at.z} : Hit{Face::Ceiling, at, {0, 1, 0}, at.x, at.z};
}

// A line of moulding: light above, dark below.
float moulding(float up, float at, float thick) {
    // Gives a factor for the brightness: 0.75 where `d` is 0, 1.3 at a third, 0.2 at 1, and 1
    // outside the strip so that it changes nothing there.
    const float d = (up - at) / thick;
    return d < 0 || d > 1 ? 1 : 0.75f + 0.55f * std::sin(d * 3.14159f * 1.5f);
}

Colour wall_colour(const Room& r, const Hit& h) {
    const float u = h.along, v = h.up, height = r.floor - r.ceiling;
    if (r.wall_kind == "stone" || r.wall_kind == "tiles") {
        const float tall = r.wall_kind == "tiles" ? 0.2f : 0.34f, wide = r.wall_kind == "tiles" ? 0.2f : 0.62f;
        const int row = static_cast<int>(std::floor(v / tall));
        // Every other row of stones moves by half a stone so that the joints do not line up; tiles
        // stay in a plain grid.
        const float shifted = u / wide + (r.wall_kind == "stone" && row % 2 ? 0.5f : 0.f);
        const int column = static_cast<int>(std::floor(shifted));
        const float x = (shifted - std::floor(shifted)) * wide, y = v - static_cast<float>(row) * tall;
        // Metres to the nearest joint; from 18 mm down to 3 mm the colour sinks to 0.55 of itself.
        const float edge = std::min(std::min(x, wide - x), std::min(y, tall - y));
        const float rough = r.wall_kind == "stone" ? clouds(u * 9, v * 9, row) * 0.5f : 0.25f;
        // `chance` takes the column and row, so each stone has one tone of its own.
        const float tone = 0.75f + rough + 0.2f * chance(column, row, 5);
        return r.wall * (tone * (0.55f + 0.45f * smooth(0.003f, 0.018f, edge)));
    }
    constexpr float rail = 0.95f;
    if (v < rail) {  // wooden panels below
        if (v < 0.14f) return r.wood * (0.8f * moulding(v, 0.1f, 0.04f));
        if (v > rail - 0.07f) return r.wood * (1.15f * moulding(v, rail - 0.07f, 0.07f));
        const float panel = u / 0.62f - std::floor(u / 0.62f);
        // The field's middle is at 0.51, halfway between the skirting's top at 0.14 and the rail's
        // lower edge at 0.88.
        const Point p{(panel - 0.5f) * 0.62f, v - 0.51f};
        const float d = to_box(p, 0.23f, 0.27f);
        // `d` is negative inside the box, so the bevel is a strip 35 mm wide along its inner edge.
        // Top and left are dark and the other two bright, which makes the panel look sunken.
        const float bevel = d < 0 && d > -0.035f ? (p.y > 0.2f || p.x < -0.19f ? 0.62f : 1.45f) : 1;  // lit from above
        // The panel's number seeds the grain, so that neighbours differ.
        return grain({u * 260, v * 260}, r.wood, static_cast<int>(std::floor(u / 0.62f))) *
               (bevel * (d > 0 && d < 0.012f ? 0.6f : 1.f));
    }
    // The top 20 cm are a cornice; its two mouldings are multiplied together.
    if (v > height - 0.2f)
        return mix(r.roof, r.wall, 0.25f) * (moulding(v, height - 0.2f, 0.05f) * moulding(v, height - 0.12f, 0.07f));
    if (r.wall_kind == "plain") return r.wall * (0.92f + 0.16f * clouds(u * 2, v * 2));
    // Paper: broad stripes, and an old pattern of leaves that meet in points.
    const float stripe = std::sin(u * 3.14159f / 0.155f) > 0 ? 1.f : 0.93f;
    // One repeat is 0.31 by 0.42 metres. The stripes are 0.155 wide, so a light and a dark one
    // make up exactly one repeat.
    const float a = u / 0.31f, b = v / 0.42f;
    // Zero where the two waves are equally high; those curves are the lattice.
    const float lattice = std::abs(std::cos(a * 3.14159f)) - std::abs(std::sin(b * 3.14159f));
    const float line = 1 - smooth(0.03f, 0.09f, std::abs(lattice));
    const float fa = a - std::floor(a) - 0.5f, fb = b - std::floor(b) - 0.5f;
    // A flower with six petals: its rim swings between 0.07 and 0.19 of a repeat from the middle.
    const float petals = std::hypot(fa, fb * 1.2f) - 0.13f - 0.06f * std::cos(std::atan2(fb, fa) * 6);
    const float motif = std::max(line * 0.7f, 1 - smooth(0, 0.04f, petals));
    return r.wall * (stripe * (0.9f + 0.2f * noise(u * 2, v * 2)) * (1 + 0.22f * motif));
}

float to_rug(const Room& r, const Hit& h) {
    // Distance to the edge of the carpet, negative on it. A runner is 1.5 metres wide and has no
    // ends; a rug is 2.7 by 1.7 metres with its middle 3.1 metres away.
    return r.runner ? std::abs(h.at.x) - 0.75f : to_box({h.at.x, h.at.z - 3.1f}, 1.35f, 0.85f);
}
bool on_rug(const Room& r, const Hit& h) { return (r.rug || r.runner) && to_rug(r, h) < 0; }

Colour floor_colour(const Room& r, const Hit& h) {
    if (r.rug || r.runner) {
        const Point p{h.at.x, h.at.z - 3.1f};
        const float d = to_rug(r, h);
        if (d < 0) {
            // Two stripes along the edge, 14 and 5 cm inside it.
            const float border = std::abs(d + 0.14f) < 0.035f || std::abs(d + 0.05f) < 0.015f ? 1.f : 0.f;
            const float u = p.x * 3.2f - std::floor(p.x * 3.2f) - 0.5f, v = p.y * 3.2f - std::floor(p.y * 3.2f) - 0.5f;
            const float flower = std::hypot(u, v) - 0.2f - 0.09f * std::cos(std::atan2(v, u) * 8);
            // The medallion in the middle, an oval with sixteen scallops; negative inside.
            const float middle = std::hypot(p.x / 1.05f, p.y / 0.6f) - 0.75f -
                                 0.05f * std::cos(std::atan2(p.y / 0.6f, p.x / 1.05f) * 16);
            Colour base = mix(hex(0x8a3a2c), hex(0x5c1a20), smooth(0, 0.05f, flower));
            // Inside the medallion the blue and gold pattern shows, outside it the red one. A
            // runner passes 1 and so has no medallion.
            base = mix(mix(hex(0x2c2338), hex(0x8a6a3c), 1 - smooth(0, 0.05f, flower)), base,
                       r.runner ? 1.f : smooth(0, 0.03f, middle));
            const float weave = 0.85f + 0.3f * chance(static_cast<int>(p.x * 160), static_cast<int>(p.y * 90));
            // The carpet's colours are written as seen and are turned into light here; those of
            // the room went through light_of() in furnished().
            return light_of(mix(base, hex(0xc79a55), border * 0.8f)) * weave;
        }
    }
    if (r.floor_kind == "tiles") {
        // 0.7071 turns the grid by 45 degrees, so the tiles lie as diamonds with sides of half a
        // metre.
        const float size = 0.5f, u = (h.at.x + h.at.z) / size * 0.7071f, v = (h.at.x - h.at.z) / size * 0.7071f;
        const int i = static_cast<int>(std::floor(u)), j = static_cast<int>(std::floor(v));
        const float x = u - std::floor(u), y = v - std::floor(v),
                    edge = std::min(std::min(x, 1 - x), std::min(y, 1 - y));
        // The tile's numbers shift the noise, so the veins break off at the joints as in separate
        // pieces.
        const float vein = clouds(h.at.x * 5 + static_cast<float>(i) * 3, h.at.z * 5, j);
        const Colour c = (i + j) % 2 == 0 ? r.ground : r.ground * 0.28f;
        return c * ((0.8f + 0.4f * vein) * (0.4f + 0.6f * smooth(0.004f, 0.03f, edge)));
    }
    if (r.floor_kind == "stone") {
        const float rough = clouds(h.at.x * 4, h.at.z * 4, 3);
        return r.ground * (0.55f + 0.8f * rough);
    }
    // Every other word for the ground gives planks.
    return planks({h.at.x * 260, h.at.z * 260}, r.ground, 42);
}

Colour light_at(const Room& r, const Hit& h) {
    const Space to_lamp = r.lamp - h.at;
    // `far` is the squared distance and `facing` the cosine between the surface and the direction
    // of the lamp, 0 when turned away.
    const float far = dot(to_lamp, to_lamp), facing = std::max(0.f, dot(to_lamp, h.out)) / std::sqrt(far);
    Colour light =
        r.rest_light + r.lamp_light * (r.lamp_power * (0.2f + 0.8f * facing) / (0.7f + far * std::sqrt(far)));
    if (h.face == Face::Ceiling) light = light * 0.45f;
    if (r.has_window) {
        // The window acts as a bluish lamp 5 cm in front of the far wall. From there it meets that
        // wall at a very flat angle, so it mostly lights the floor, the sides and the ceiling.
        const Space to_window = Space{r.window_x, r.window_y, r.depth - 0.05f} - h.at;
        const float away = dot(to_window, to_window), turned = std::max(0.f, dot(to_window, h.out)) / std::sqrt(away);
        light = light + Colour{0.25f, 0.42f, 0.85f} * (0.7f * turned / (0.5f + away));
    }
    // Corners are darker, since less light finds its way there.
    const auto corner = [](float distance) { return 1 - 0.5f * std::exp(-std::max(0.f, distance) / 0.22f); };
    float dark = 1;
    // Each surface leaves out its own plane: the distance to that is 0 everywhere, and it would
    // halve the light on the whole surface. In a corner the factor is 0.5, and 22 cm away it is
    // 0.82.
    if (h.face != Face::Side) dark *= corner(r.half_width - std::abs(h.at.x));
    if (h.face != Face::Back) dark *= corner(r.depth - h.at.z);
    if (h.face != Face::Floor) dark *= corner(r.floor - h.at.y);
    if (h.face != Face::Ceiling) dark *= corner(h.at.y - r.ceiling);
    // Starts 4 metres in; at the end of a passage of 15 metres, exp(-11 / 3.2) leaves about 3
    // percent.
    return light *
           (dark * (r.runner ? std::exp(-std::max(0.f, h.at.z - 4) / 3.2f) : 1.f));  // a corridor runs into the dark
}

Colour seen(const Room& r, const Hit& h) {
    if (r.has_window && h.face == Face::Back) {
        const Point p{h.at.x - r.window_x, h.at.y - r.window_y};
        // The window is tested from the glass outward: frame, sill, rod, curtains, and then the
        // bare wall. The first match returns, so the order decides what covers what.
        const float outer = to_box(p, r.window_w + 0.1f, r.window_h + 0.1f);
        if (outer < 0) {
            const float pane = to_box(p, r.window_w, r.window_h);
            // The bars form a cross whose horizontal arm sits above the middle, as y grows
            // downward; each is 44 mm thick.
            const float bars = std::min(std::abs(p.x), std::abs(p.y + r.window_h * 0.3f)) - 0.022f;
            const bool glass = pane < 0 && bars > 0;
            // The view outside shines by itself, so light_at() is left out. Dividing by the half
            // sizes gives mountain_night() its range of -1 to 1.
            if (glass) return light_of(mountain_night({p.x / r.window_w, p.y / r.window_h})) * 0.4f;
            const float bevel = pane < 0 ? 1.f : moulding(-outer, 0, 0.1f);
            return r.wood * light_at(r, h) * (1.7f * bevel);
        }
        const float sill = to_box({p.x, p.y - r.window_h - 0.13f}, r.window_w + 0.18f, 0.04f);
        if (sill < 0) return r.wood * light_at(r, h) * 2.4f;
        // Heavy curtains on both sides.
        const float side = std::abs(p.x) - r.window_w - 0.13f, hang = p.y + r.window_h + 0.22f;
        if (hang > 0 && hang < 0.05f && side < 0.36f) return light_of(hex(0xb08a4a)) * light_at(r, h) * 2.f;
        // The curtains are gathered at y 0.35: there the width shrinks from 0.33 to 0.21. The
        // folds below are counted in parts of this width, so they draw together with the cloth.
        const float waist = 0.33f - 0.12f * std::exp(-std::pow((p.y - 0.35f) / 0.35f, 2.f));
        if (hang > 0 && side > -0.1f && side < waist - 0.02f && p.y < r.window_h + 0.42f) {
            const float fold = 0.65f + 0.45f * std::sin((side / waist) * 17 + 2 * noise(p.y * 2, p.x > 0 ? 1.f : 5.f));
            return light_of(hex(0x8a2a2c)) * light_at(r, h) * (1.3f * fold);
        }
    }
    const Colour surface = h.face == Face::Floor     ? floor_colour(r, h)
                           : h.face == Face::Ceiling ? r.roof * (0.9f + 0.15f * noise(h.at.x * 3, h.at.z * 3))
                                                     : wall_colour(r, h);
    return surface * light_at(r, h);
}

Painter painter(const Room& room, const Sheet& sheet) {
    const float fit = 768 / sheet.h;
    // The room is captured as a copy, so the painter does not depend on the caller's Room.
    return [room, fit](Point p) {
        const Space way{p.x * fit / focus, (p.y * fit - horizon) / focus, 1};
        const Hit hit = meet(room, {}, way);
        Colour light = seen(room, hit);
        if (hit.face == Face::Floor && !on_rug(room, hit)) {  // a waxed floor mirrors a little, without sharp edges
            // The same ray with its height turned round, sent on from the spot on the floor.
            const Hit mirrored = meet(room, hit.at, {way.x, -way.y, way.z});
            // Near 1 where the eye looks along the floor and smaller where it looks down. Cubed
            // below, it keeps the shine to the distant floor: 0.5 gives 0.06 + 0.7 * 0.125 = 0.15.
            const float flat = 1 - way.y / std::sqrt(dot(way, way));
            // Takes the plain wall colour whatever the mirrored ray meets, so no pattern or edge
            // shows in the floor.
            Colour glow = room.wall * light_at(room, mirrored);
            if (room.has_window && mirrored.face == Face::Back) {
                const float away = to_box({mirrored.at.x - room.window_x, mirrored.at.y - room.window_y}, room.window_w,
                                          room.window_h);
                // The window's reflection blends in over half a metre across its edge, from 0.3
                // inside to 0.25 outside.
                glow = mix(glow, {0.10f, 0.17f, 0.36f}, 1 - smooth(-0.3f, 0.25f, away));
            }
            light = light * 0.95f + glow * (0.06f + 0.7f * flat * flat * flat);
        }
        const float out = std::hypot(p.x * fit / 900, p.y * fit / 560);
        // The sum of light is scaled and dimmed toward the edges before shown(), so callers must
        // not apply that again.
        return shown(light * (2.5f * (1 - 0.55f * smooth(0.45f, 1.25f, out))));
    };
}

Room furnished(const Sheet& sheet) {
    const Words& w = sheet.words;
    Room room;
    room.wall = light_of(w.colour("wall", hex(0x8f6b50)));
    room.ground = light_of(w.colour("floor", hex(0x8a5c3a)));
    room.wood = light_of(w.colour("wood", hex(0x6b432c)));
    room.roof = light_of(w.colour("ceiling", hex(0x8f7a68)));
    room.floor_kind = w.word("ground", "planks");
    room.wall_kind = w.word("paper", "leaves");
    room.rug = w.number("rug", 0) > 0;
    room.lamp_light = light_of(w.colour("light", hex(0xffd8a6)));
    room.lamp_power *= w.number("bright", 1);
    // Turns a column of a picture 1024 wide into metres at the lamp's distance: 400 gives (400 -
    // 512) / 620 * 3.4 = -0.61. The window below does the same at the depth of the far wall.
    if (w.has("lamp")) room.lamp.x = (w.number("lamp", 400) - 512) / focus * room.lamp.z;
    if (w.has("window")) {
        room.has_window = true;
        room.window_x = (w.number("window", 645) - 512) / focus * room.depth;
        room.window_y = -0.72f;
    }
    return room;
}
}  // namespace

Painter paint_room(const Sheet& sheet) { return painter(furnished(sheet), sheet); }

Painter paint_corridor(const Sheet& sheet) {
    Room room = furnished(sheet);
    // Set after furnished(), so the width, depth and place of the lamp are the passage's own,
    // while colours and brightness still come from the sheet. With `runner` on, to_rug() takes the
    // long carpet even if rug=1 is given.
    room.half_width = 1.75f, room.depth = 15;
    room.lamp = {0.1f, -1.1f, 3.6f};
    room.runner = true;
    return painter(room, sheet);
}

// A small stage with heavy curtains and one warm spotlight: where stories without a place of their own are told.
Painter paint_stage(const Sheet& sheet) {
    const float fit = 768 / sheet.h, half = sheet.w * fit / 2;
    return [=](Point at) {
        const Point p{at.x * fit, at.y * fit};
        // The fourth power keeps the light even in the middle and lets it drop quickly at the rim.
        // The beam widens downward, from 150 on each side at the top to about 408 at y 190, the
        // middle of the spot.
        const float spot = std::exp(-std::pow(std::hypot(p.x / 380, (p.y - 190) / 130), 4.f)),
                    beam = std::exp(-std::pow(std::abs(p.x) / (150 + 0.45f * (p.y + 384)), 4.f));
        // `side` is negative within the side curtains, and `top` is positive within the upper one,
        // whose lower edge swings between y -334 and -266 in scallops 300 wide.
        const float side = half - 150 - 26 * std::sin((p.y + 384) * 0.004f) - std::abs(p.x),
                    top = -300 + 34 * std::cos(p.x * 3.14159f / 150) - p.y;
        // The curtains hang in front, so they are tested before the floor and the back wall.
        if (side < 0 || top > 0) {
            const float fold = top > 0 ? std::cos(p.x * 0.11f) * 0.3f + 0.55f
                                       : 0.55f + 0.4f * std::sin(std::abs(p.x) * 0.13f + noise(p.y * 0.01f, 2) * 2);
            // The lowest 9 units of the upper curtain are brighter, as a trimmed edge.
            const float hem = (top > 0 && top < 9) ? 2.2f : 1.f;
            return shown(light_of(hex(0x8c2328)) *
                         (fold * hem * (0.16f + 0.5f * smooth(-300, 0, side) * beam + 0.35f * spot)));
        }
        if (p.y > 130) {
            // The boards shrink with distance: `far` is 2.86 where the floor meets the wall and
            // 0.74 at the bottom of the picture.
            const float far = 1 / (0.35f + (p.y - 130) / 254);
            return shown(planks({p.x * far * 1.2f + 2000, far * 420}, light_of(hex(0x8a5c3a)), 60) *
                         (0.12f + 1.5f * spot));
        }
        const float wall = 0.9f + 0.2f * clouds(p.x * 0.01f, p.y * 0.01f);
        return shown(light_of(hex(0x3c3450)) * (wall * (0.16f + 0.75f * beam * smooth(-384, 200, p.y))));
    };
}

// The same wall from near, straight ahead.
Painter paint_wall(const Sheet& sheet) {
    const Room room = furnished(sheet);
    // `near` is metres per pixel. A sheet shows 1.5 metres of wall from `up` at its lower edge:
    // 300 pixels give 5 mm each and heights from 0.75 to 2.25, so the rail at 0.95 is in view.
    // Sheets lower than 200 keep the scale of 200 and show less wall.
    const float low = sheet.words.number("up", 0.75f), near = 1.5f / std::max(200.f, sheet.h), w = sheet.w, h = sheet.h;
    return [=](Point p) {
        // There is no ray here: a hit on the far wall is filled in by hand, since wall_colour()
        // reads just `along` and `up`.
        const Hit hit{Face::Back, {p.x * near, 0, room.depth}, {0, 0, -1}, p.x * near + 3, low + (h / 2 - p.y) * near};
        return near_light(wall_colour(room, hit), p, w, h);
    };
}

// clang-format off
const Shapes shapes = {
    // a room in perspective. The far wall spans 204 to 820 across and 110 to 500 down.
    // wall= floor= wood= ceiling= colours; light= colour and bright=1 of the lamp; lamp=400 where it hangs;
    // window=645 a window to the night there; rug=1; paper=leaves|plain|stone|tiles; ground=planks|tiles|stone
    {"room", paint_room, Shape::Place},
    // a passage that runs into the dark; the keys of a room
    {"corridor", paint_corridor, Shape::Place},
    // papered wall over wooden panels; the keys of a room; up=0.75 metres above the floor
    {"wall", paint_wall, Shape::Place},
    // curtains and a spotlight, for stories
    {"stage", paint_stage, Shape::Place},
};
// clang-format on

}  // namespace desktop
