// Places under the open sky: mountains in the snow by night and by day.
#include "desktop/paint/painting.hpp"

#include <cmath>
#include <vector>

namespace desktop {

namespace {
// Height of a mountain outline at x. Five ever finer waves are added, each with a sharp fold where
// its noise crosses one half; the sum cannot pass 1.82. The seeds layer * 9 + i keep the waves of
// the two layers apart.
float ridge(float x, int layer) {
    // Peaks where the noise turns back, each layer with its own width.
    float sum = 0, size = 1;
    float at = x * (layer == 0 ? 0.0052f : 0.0034f) + 17.f * static_cast<float>(layer);
    for (int i = 0; i < 5; ++i) {
        sum += size * (1 - std::abs(2 * noise(at, 0.5f, layer * 9 + i) - 1));
        size *= 0.46f, at *= 2.1f;
    }
    return sum;
}

Colour falling_snow(Colour c, Point p, float much) {
    for (int layer = 0; layer < 3; ++layer) {
        const float cell = layer == 0   ? 90.f
                           : layer == 1 ? 56.f
                                        : 34.f,
                    size = layer == 0   ? 3.4f
                           : layer == 1 ? 2.1f
                                        : 1.3f;
        // Slants the grid, so the flakes lie along leaning lines.
        const float x = p.x + 0.2f * p.y, y = p.y;
        const int i = static_cast<int>(std::floor(x / cell)), j = static_cast<int>(std::floor(y / cell));
        // Each cell holds one flake or none, and `much` is the share of cells that have one.
        if (chance(i, j, 40 + layer) > much) continue;
        // The flake's centre keeps 15 percent away from the borders of its cell. That is more than
        // its size in each layer, 5.1 against 1.3 in the smallest, so looking at the point's own
        // cell is enough.
        const float fx = (static_cast<float>(i) + 0.15f + 0.7f * chance(i, j, layer)) * cell,
                    fy = (static_cast<float>(j) + 0.15f + 0.7f * chance(j, i, layer)) * cell;
        c = mix(c, {1, 1, 1, 1}, 0.7f * (1 - smooth(size * 0.4f, size, std::hypot(x - fx, y - fy))));
    }
    return c;
}

// A fir under snow; `p` counts from its foot, `tall` is its height. Opacity 0 beside it.
Colour fir(Point p, float tall, int seed, Colour far, float mist) {
    // `up` runs from 0 at the foot to 1 at the tip. The added square lifts it toward the sides, so
    // a line of equal `up` bends downward there.
    const float up = -p.y / tall + 1.1f * (p.x / tall) * (p.x / tall);  // the boughs hang down at their ends
    if (up < -0.02f || up > 1) return {0, 0, 0, 0};
    // The lowest 9 percent is bare trunk, 2.2 percent of the height to each side.
    if (up < 0.09f) return std::abs(p.x) < tall * 0.022f ? mix(hex(0x2c2026), far, mist) : Colour{0, 0, 0, 0};
    const float steps = 7, at = (up - 0.09f) / 0.91f * steps, in = at - std::floor(at);
    // Seven tiers, each wide at its bottom and narrow at its top, make the saw-toothed outline.
    // For a height of 400 the lowest tier goes from 112 to about 61 on each side, and the next
    // starts again at 97; the noise shifts this by a few units.
    const float half = tall * 0.25f * (1 - (up - 0.09f) / 0.91f * 0.93f) * (1.12f - 0.42f * in) +
                       tall * 0.02f * (noise(p.x * 0.16f, up * 40, seed) - 0.5f);
    if (std::abs(p.x) > half) return {0, 0, 0, 0};
    // Snow gathers toward the top of each tier and on the left, where the needles are lighter too.
    const float snow =
        smooth(0.36f, 0.62f, in + 0.5f * noise(p.x * 0.09f, up * 26, seed + 2) - 0.3f - 0.25f * p.x / half);
    const Colour needles = mix(hex(0x14303a), hex(0x2c5650), 0.5f - 0.5f * p.x / half);
    return mix(mix(needles, hex(0xdfe9f8), snow * 0.85f), far, mist);
}

struct Air {
    // `low` is the sky at the horizon and also the haze into which distant things fade, so a
    // change here tints mountains, ground and trees.
    Colour high, low, snow, shade, rock;
    bool night;
};
Air air(const std::string& time) {
    if (time == "day") return {hex(0x5f93cf), hex(0xd9e8f4), hex(0xf6fafe), hex(0x9db9dc), hex(0x6d7890), false};
    if (time == "dusk") return {hex(0x2c3c72), hex(0xd69a92), hex(0xf0dfe2), hex(0x7e8ab8), hex(0x4c4a66), false};
    // Every word other than day and dusk ends here, as night.
    return {hex(0x070f2a), hex(0x42659f), hex(0xb9cdec), hex(0x4b659c), hex(0x27355c), true};
}

Colour sky(const Air& a, Point p, float top, float line, Point moon) {
    // 0 at the top of the picture, 1 where the ground begins.
    const float down = (p.y - top) / (line - top);
    Colour c = mix(a.high, a.low, smooth(0, 1, down));
    if (!a.night) return mix(c, {1, 1, 1, 1}, 0.5f * smooth(0.5f, 0.8f, clouds(p.x * 0.004f, p.y * 0.011f, 8)));
    const int i = static_cast<int>(std::floor(p.x / 26)), j = static_cast<int>(std::floor(p.y / 26));
    // One star for each square of 26. Its strength is a chance squared, which leaves few bright
    // ones, and it fades out toward the horizon.
    const float star = std::hypot(p.x - (static_cast<float>(i) + chance(i, j, 1)) * 26,
                                  p.y - (static_cast<float>(j) + chance(i, j, 2)) * 26);
    c = c + hex(0xcfe0ff) * (chance(i, j, 3) * chance(i, j, 3) * (1 - smooth(0.5f, 1.7f, star)) * (1 - down));
    const float away = std::hypot(p.x - moon.x, p.y - moon.y);
    c = c + hex(0x7fa4e6) * (0.55f * std::exp(-away / 90));
    const float face = 0.86f + 0.2f * clouds(p.x * 0.07f, p.y * 0.07f, 5);
    // The moon comes last, so its disc of about 28 covers the stars and its own glow.
    return mix(c, hex(0xfff6df) * face, 1 - smooth(27, 29, away));
}

Colour mountain(const Air& a, Point p, float top, int layer) {
    const float down = p.y - top;
    // Ribs run down from the ridge; their left sides have the light.
    const float lean = p.x + down * 0.35f * (noise(p.x * 0.006f, 3, layer) - 0.5f) * 4;
    const float rib =
        noise(lean * 0.022f, down * 0.006f, layer + 20) * 0.65f + noise(lean * 0.06f, down * 0.02f, layer + 21) * 0.35f;
    // The same noise 7 units to the right. The difference tells which way the rib slopes, and a
    // difference from -0.05 to 0.05 carries the colour from shade to snow.
    const float rib_right = noise((lean + 7) * 0.022f, down * 0.006f, layer + 20) * 0.65f +
                            noise((lean + 7) * 0.06f, down * 0.02f, layer + 21) * 0.35f;
    const float light = smooth(-0.05f, 0.05f, rib - rib_right);
    // No rock shows within 6 units of the ridge, so the crest stays white.
    const float bare =
        smooth(0.62f, 0.74f, noise(lean * 0.035f, down * 0.03f, layer + 30) + 0.12f * light) * smooth(6, 40, down);
    const Colour c = mix(mix(a.shade, a.snow, light), a.rock, bare * 0.8f);
    // The far layer starts hazier, 0.42 against 0.15, and both gain up to 0.4 further down, which
    // sets the layers apart from what stands before them.
    return mix(c, a.low, std::min(0.85f, (layer == 0 ? 0.15f : 0.42f) + 0.4f * smooth(60, 320, down)));
}
// The outline of mountains, worked out once for every half pixel across.
class Outline {
public:
    explicit Outline(int layer) {
        // Entry i holds the height at (i - 2500) / 2, so the table spans -1250 to 1249.5.
        for (int i = 0; i < count; ++i) heights_.push_back(ridge(static_cast<float>(i - count / 2) / 2, layer));
    }
    float operator()(float x) const {
        // The upper limit of 4998 keeps i + 1 inside the table; beyond its ends the last height
        // goes on. For x = 10.25, at is 2520.5, halfway between two entries.
        const float at = std::clamp(x * 2 + count / 2, 0.f, count - 2.f), from = std::floor(at);
        const std::size_t i = static_cast<std::size_t>(from);
        return mix(heights_[i], heights_[i + 1], at - from);
    }

private:
    static constexpr int count = 5000;
    std::vector<float> heights_;
};

struct Place {
    Air air;
    float line = 40;
    bool trees = true;
    std::string ground = "snow";
};  // `line` is where the ground begins

Colour ground_at(const Place& place, Point p, float top) {
    const Air& a = place.air;
    // `deep` is 0 at the horizon and 1 at the bottom edge, y 384, so `top` must lie above that.
    // `far` then falls from 10 to 0.91, and scaling the pattern by it packs it close near the
    // horizon.
    const float deep = (p.y - top) / (384 - top), far = 1 / (0.1f + deep);  // how far away that spot of the ground is
    const float u = p.x * far * 0.0045f, v = far * 2.2f;
    // Two samples of the drifts side by side give their slope, and from it light or shade.
    const float drift = clouds(u, v, 70), right = clouds(u + 0.05f, v, 70),
                light = std::clamp(0.68f + (drift - right) * 3.2f - 0.22f * deep, 0.f, 1.f);
    Colour c = mix(a.shade, a.snow, light);
    if (place.ground == "ice") {
        // Cracks run where the noise crosses one half; drifts of snow cover parts of them.
        const float crack = std::abs(noise(u * 2.5f, v * 2.5f, 80) - 0.5f),
                    fine = std::abs(noise(u * 7, v * 7, 81) - 0.5f);
        const Colour ice = mix(mix(a.low, hex(0x3c6f94), 0.55f), a.snow, 0.25f * drift);
        c = mix(ice, a.snow,
                std::min(1.f, 0.6f * (1 - smooth(0, 0.03f, std::min(crack, fine * 1.5f))) +
                                  0.8f * smooth(0.55f, 0.72f, drift)));
    } else if (place.ground == "grass") {
        c = mix(hex(0x23402e), hex(0x6d8a4a), light * (0.6f + 0.5f * noise(p.x * 0.5f, p.y * 0.12f))) *
            (a.night ? 0.55f : 1.f);
    }
    return mix(c, a.low, 0.4f * (1 - smooth(0, 0.25f, deep)));
}

Colour view(const Place& place, Point p) {
    // Built at the first call and shared from then on; the language lets just one thread build
    // them while others wait.
    static const Outline far(1), near(0);
    const Air& a = place.air;
    const float line = place.line;
    const float far_top = line + 50 - 178 * far(p.x), near_top = line + 110 - 150 * near(p.x + 300);
    const float ground = line + 32 * (noise(p.x * 0.004f, 1, 60) - 0.5f);
    // Asked from near to far, so the first that matches hides what is behind it.
    Colour c = p.y > ground     ? ground_at(place, p, ground)
               : p.y > near_top ? mountain(a, p, near_top, 0)
               : p.y > far_top  ? mountain(a, p, far_top, 1)
                                : sky(a, p, -384, line, {330, -255});
    if (place.trees && std::abs(p.y - ground) < 110) {  // a far wood
        const int i = static_cast<int>(std::floor(p.x / 15));
        // Trees are wider than their slots of 15, so those of both neighbours are looked at as
        // well.
        for (int k = i - 1; k <= i + 1; ++k) {
            const float tall = 34 + 44 * noise(static_cast<float>(k) * 0.2f, 7) + 14 * chance(k, 1);
            const Colour tree =
                fir({p.x - (static_cast<float>(k) + 0.5f) * 15 - 6 * chance(k, 2), p.y - ground - 8 * chance(k, 3)},
                    tall, k, a.low, 0.5f);
            // The tree's opacity serves as the share of the mix. Its own alpha is set to 1, or the
            // picture would turn transparent around it.
            c = mix(c, {tree.r, tree.g, tree.b, 1}, tree.a);
        }
    }
    return c;
}
}  // namespace

Painter paint_outside(const Sheet& s) {
    Place place;
    place.air = air(s.words.word("time", "night"));
    place.line = s.words.number("line", 40);
    place.trees = s.words.number("trees", 1) > 0;
    place.ground = s.words.word("ground", "snow");
    // Scales to a picture 768 high with its origin in the middle, so places and sizes hold for
    // every sheet.
    const float fit = 768 / s.h, flakes = s.words.number("snow", 0.5f);
    // Captured by value, since the painter is used after this function and its locals are gone.
    return [=](Point at) {
        const Point p{at.x * fit, at.y * fit};
        Colour c = view(place, p);
        if (place.trees)  // a few near ones frame it
            for (const auto& [x, tall] : {std::pair{-600.f, 430.f}, {-470.f, 300.f}, {610.f, 400.f}, {490.f, 250.f}}) {
                const Colour tree =
                    fir({p.x - x, p.y - place.line - tall * 0.27f}, tall, static_cast<int>(x), place.air.low, 0.06f);
                c = mix(c, {tree.r, tree.g, tree.b, 1}, tree.a);
            }
        return falling_snow(c, p, flakes) * (1 - 0.35f * smooth(0.5f, 1.1f, std::hypot(p.x / 900, p.y / 520)));
    };
}

Colour mountain_night(Point p) {
    static const Place place{air("night"), 60};
    // For `p` from -1 to 1 this shows x from -150 to 450 and y from -360 to 240, which takes in
    // the moon at (0.6, -0.65).
    const Point q{p.x * 300 + 150, p.y * 300 - 60};
    return falling_snow(view(place, q), {q.x * 1.3f, q.y * 1.3f}, 0.5f);
}

// clang-format off
const Shapes shapes = {
    // mountains and firs in the snow. time=night|dusk|day ground=snow|ice|grass trees=1 snow=0.5 (flakes)
    // line=40 where the ground begins, counted from the middle
    {"outside", paint_outside, Shape::Place},
};
// clang-format on

}  // namespace desktop
