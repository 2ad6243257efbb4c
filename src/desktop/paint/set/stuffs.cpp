// What the solids of a set are made of: masonry, wood, cloth, rock, water.
#include "desktop/paint/set/set.hpp"

namespace desktop::set {

namespace {
// Values over a square that repeats without a seam, worked out once.
class Swatch {
public:
    // The side has to stay a power of two, since the lookup wraps with a bit mask. With these
    // numbers there are 32 values to a unit.
    static constexpr int side = 256, units = 8;
    explicit Swatch(float (*value)(float x, float y)) {
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x)
                values_[y][x] = value(static_cast<float>(x) * units / side, static_cast<float>(y) * units / side);
    }
    float operator()(float x, float y) const {
        // Positions are counted in steps of which 256 lie between two neighbouring values: 8192 to
        // a unit. The upper bits pick the value, the lower eight the blend.
        constexpr float fine = 256.f * side / units;
        const auto u = static_cast<std::int64_t>(x * fine), v = static_cast<std::int64_t>(y * fine);
        // The mask wraps negative positions as well: -0.5 gives cell -16, which becomes 240, the
        // same as at 7.5. The neighbours wrap from 255 to 0, so no seam shows.
        const auto i = u >> 8 & (side - 1), j = v >> 8 & (side - 1), k = (i + 1) % side, l = (j + 1) % side;
        const float across = static_cast<float>(u & 255) / 256, down = static_cast<float>(v & 255) / 256;
        return mix(mix(values_[j][i], values_[j][k], across), mix(values_[l][i], values_[l][k], across), down);
    }

private:
    float values_[side][side];
};

// Rounds down below zero too: -0.3 gives -1, where a bare cast would give 0 and make the cell
// around zero twice as wide.
int whole(float v) { return static_cast<int>(std::floor(v)); }

const Swatch blotches([](float x, float y) {
    float sum = 0, weight = 0.5f;
    // Five layers, each twice as fine as the one before and a little over half as strong.
    for (int times = 1; times <= 16; times *= 2, weight *= 0.55f) {
        const float u = x * static_cast<float>(times), v = y * static_cast<float>(times);
        const auto at = [&](int i, int j) {
            // The grid of each layer wraps after eight units, whatever its fineness: at `times` 2
            // it has 16 cells and the 17th is the first again. Swatch relies on this to repeat
            // without a seam.
            return chance((whole(u) + i) % (Swatch::units * times), (whole(v) + j) % (Swatch::units * times), times);
        };
        const float a = smooth(0, 1, fraction(u)), b = smooth(0, 1, fraction(v));
        sum += weight * (mix(mix(at(0, 0), at(1, 0), a), mix(at(0, 1), at(1, 1), a), b) - 0.5f);
    }
    return 0.5f + sum * 1.15f;
});

// A field of splinters: which one a point lies on, and how far from its rim.
struct Splinter {
    float rim, luck;
    Point lean;
};
Splinter splinter(float x, float y) {
    float first = 9, second = 9;
    int best_i = 0, best_j = 0;
    // Only the four cells nearest to the point are searched: at 3.7 these are columns 3 and 4, at
    // 3.2 columns 2 and 3.
    for (int j = whole(y - 0.5f), last_j = j + 1; j <= last_j; ++j)
        for (int i = whole(x - 0.5f), last_i = i + 1; i <= last_i; ++i) {
            // Each cell has one spot, kept between 0.2 and 0.8 of its width. The second coordinate
            // is drawn from the same chance by multiplying and keeping the fraction, which saves
            // another call.
            const float luck = chance(i, j);
            const float d = length(static_cast<float>(i) + 0.2f + 0.6f * luck - x,
                                   static_cast<float>(j) + 0.2f + 0.6f * fraction(luck * 97) - y);
            if (d < first) second = first, first = d, best_i = i, best_j = j;
            else second = std::min(second, d);
        }
    const float luck = chance(best_i, best_j, 1);
    // The rim is the difference between the two nearest distances, so it falls to 0 halfway
    // between two spots, where the splinters touch.
    return {second - first, luck, {fraction(luck * 53) - 0.5f, fraction(luck * 311) - 0.5f}};
}

Point slope(float x, float y, float steep) {
    const float here = mottle(x, y);
    // The factor 25 undoes the step of 0.04, giving the fall for a whole unit. The lean is
    // positive where the mottle drops to the right or upward.
    return {(here - mottle(x + 0.04f, y)) * steep * 25, (here - mottle(x, y + 0.04f)) * steep * 25};
}

// Blocks in courses, each with a tone of its own and a rounded rim.
Skin courses(Point p, Colour c, float wide, float tall, float shift, float rim, float uneven) {
    const int row = whole(p.y / tall);
    // Counts in blocks along the row. A shift of 0.5 sets each row half a block from the last,
    // `uneven` disturbs that, and a shift of 0 leaves a straight grid.
    const float along = p.x / wide + shift * (static_cast<float>(row) + uneven * chance(row, 3));
    const float x = (fraction(along) - 0.5f) * wide, y = (fraction(p.y / tall) - 0.5f) * tall;
    // Distances in metres to the nearest upright and level joint; the smaller of them darkens the
    // rim, while each bends the surface in its own direction.
    const float from_side = wide / 2 - std::abs(x), from_top = tall / 2 - std::abs(y);
    const float tone = 1 + uneven * (chance(whole(along), row) - 0.5f);
    // The block is darkest at the joint and leans outward by up to a half there. The lean fades to
    // nothing at twice the rim, and copysign points it to the side on which the spot lies.
    return {c * (tone * (0.4f + 0.6f * smooth(0, rim * 0.7f, std::min(from_side, from_top)))),
            {std::copysign(0.5f - 0.5f * smooth(0, rim * 2, from_side), x),
             std::copysign(0.5f - 0.5f * smooth(0, rim * 2, from_top), y)}};
}

Skin roughened(Skin skin, Point p, float size, float steep) {
    const Point rough = slope(p.x / size, p.y / size, steep);
    // The colour is looked up 3 units away from the lean, so that dark blotches and bumps do not
    // coincide.
    return {skin.colour * (0.65f + 0.7f * mottle(p.x / size + 3, p.y / size)),
            {skin.lean.x + rough.x, skin.lean.y + rough.y}};
}

Skin plain(Point, Colour c) { return {c}; }
Skin plaster(Point p, Colour c) {
    // The narrow step from 0.69 to 0.71 gives the patches a hard edge; within them the colour
    // loses up to three tenths.
    const float flaked = smooth(0.69f, 0.71f, mottle(p.x * 0.9f + 2, p.y * 0.9f));
    return {c * ((0.75f + 0.5f * mottle(p.x * 3, p.y * 0.4f)) * (1 - 0.3f * flaked)), slope(p.x * 3, p.y * 3, 0.08f)};
}
// The grain is twenty times as long as it is wide and runs along y, so boards that lie must
// exchange their coordinates first.
Skin wood(Point p, Colour c) { return {c * (0.5f + mottle(p.x * 16, p.y * 0.8f))}; }
Skin upright_boards(Point p, Colour c) {
    // Courses are laid with x and y exchanged, so a row becomes an upright board 0.19 wide and 2.6
    // long; the lean has to be exchanged back.
    const Skin board = courses({p.y, p.x}, c, 2.6f, 0.19f, 0.37f, 0.009f, 0.6f);
    // Each board moves the grain on by a whole metre, so that it breaks off at the joints.
    return {wood({p.x, p.y + std::floor(p.x / 0.19f)}, board.colour).colour, {board.lean.y, board.lean.x}};
}
Skin lying_boards(Point p, Colour c) {
    const Skin board = upright_boards({p.y, p.x}, c);
    return {board.colour, {board.lean.y, board.lean.x}};
}
Skin panels(Point p, Colour c) {
    const Point q{(fraction(p.x / 0.62f) - 0.5f) * 0.62f, fraction(p.y) - 0.54f};
    // Negative within the raised field and 0 on its edge. At 0.22 beside the middle, x is -0.01
    // and y -0.32, so d is -0.01, and the larger one tells which edge is near.
    const float x = std::abs(q.x) - 0.23f, y = std::abs(q.y) - 0.32f, d = std::max(x, y);
    // Two narrow bands inside the edge lean opposite ways, which makes a moulding; elsewhere the
    // panel is flat.
    const float lean = d < 0 && d > -0.025f ? -0.8f : d < -0.05f && d > -0.08f ? 0.5f : 0;
    return {wood(p, c).colour * (d < 0 && d > -0.05f ? 0.6f : 1),
            x > y ? Point{q.x > 0 ? lean : -lean, 0} : Point{0, q.y > 0 ? lean : -lean}};
}
Skin damask(Point p, Colour c) {
    // The distance from the middle is taken without its sign, so both halves of the print mirror
    // each other.
    const float y = fraction(p.y / 0.46f) - 0.5f, x = std::abs(fraction(p.x / 0.32f) - 0.5f);
    // The vine swings from 0.46 at the middle of a repeat to 0.04 at its upper and lower ends.
    const float swing = smooth(0, 0.5f, std::abs(y)), vine = std::abs(x - 0.46f + 0.42f * swing);
    const float leaf =
        std::min(length(x * 1.5f, y) + 0.04f * std::sin(y * 50), length((x - 0.5f) * 2, std::abs(y) - 0.5f) + 0.08f);
    const float print = std::max(1 - smooth(0.015f, 0.04f, vine), 1 - smooth(0.17f, 0.21f, leaf));
    return {c * ((0.8f + 0.38f * print) * (0.75f + 0.5f * mottle(p.x * 2, p.y * 0.4f)))};
}
Skin stone(Point p, Colour c) {
    // Shifting the point by a few centimetres before the blocks are laid keeps the joints from
    // being ruler-straight.
    const float wobble = 0.05f * mottle(p.x * 3, p.y * 3);
    return roughened(courses({p.x + wobble, p.y + wobble}, c, 0.62f, 0.33f, 0.5f, 0.018f, 0.6f), p, 0.3f, 0.2f);
}
Skin brick(Point p, Colour c) { return roughened(courses(p, c, 0.27f, 0.095f, 0.5f, 0.009f, 0.7f), p, 0.5f, 0.1f); }
Skin tiles(Point p, Colour c) { return courses(p, c, 0.2f, 0.2f, 0, 0.007f, 0.35f); }
Skin marble(Point p, Colour c) {
    // A vein runs where the mottle passes through 0.5, from either side; it has 0.68 of the
    // colour, against 1.04 away from it.
    return {c * (0.68f + 0.36f * smooth(0, 0.07f, std::abs(mottle(p.x * 1.3f + p.y, p.y * 0.9f) - 0.5f)))};
}
Skin chequer(Point p, Colour c) {
    // The floor is turned by an eighth of a circle. The squares of 0.5 are the same for the
    // colours and the courses, so joints fall where the colours change.
    const Point q{(p.x + p.y) * 0.707f, (p.x - p.y) * 0.707f};
    const bool dark = (whole(q.x / 0.5f) + whole(q.y / 0.5f)) & 1;
    // The lean from courses() follows the turned axes, so only its colour is kept.
    return {courses(q, marble(p, c).colour * (dark ? 0.25f : 1), 0.5f, 0.5f, 0, 0.008f, 0.25f).colour};
}
Skin padded(Point p, Colour c) {
    // The cushions are squares standing on a corner. A button sits where both numbers reach a
    // half, at the crossing of two seams, and the sum and difference in the lean turn it back to x
    // and y.
    const float a = fraction((p.x + p.y) * 1.7f) - 0.5f, b = fraction((p.x - p.y) * 1.7f) - 0.5f;
    const float seam = 0.5f - std::max(std::abs(a), std::abs(b)),
                button = length(0.5f - std::abs(a), 0.5f - std::abs(b));
    return {c * ((0.55f + 0.45f * smooth(0, 0.1f, seam)) * (button < 0.07f ? 0.35f : 1) *
                 (0.6f + 0.8f * mottle(p.x * 2, p.y))),
            {(a + b) * 0.7f, (a - b) * 0.7f}};
}
Skin metal(Point p, Colour c) {
    return {mix(c, {0.14f, 0.05f, 0.02f}, 0.8f * smooth(0.56f, 0.72f, mottle(p.x * 4, p.y * 2)))};
}
Skin plates(Point p, Colour c) {
    // Rivets stand every 0.15 along a plate, 0.06 above its lower edge. Heights are measured in
    // repeats of 0.6, four times as long, hence the factor 4 that keeps the rivets round.
    const float rivet = length(fraction(p.x / 0.15f) - 0.5f, (fraction(p.y / 0.6f) - 0.1f) * 4);
    return courses(p, metal(p, c).colour * (rivet < 0.14f ? 1.9f : 1), 0.9f, 0.6f, 0.5f, 0.008f, 0.3f);
}
Skin cloth(Point p, Colour c) {
    const float fold = std::sin(p.x * 38 + 7 * mottle(p.x * 2, p.y * 0.25f));
    // The cosine of the angle that shades the fold: the lean is strongest between a bright and a
    // dark stripe and vanishes in the middle of each.
    return {c * (0.85f + 0.25f * fold), {0.7f * std::cos(p.x * 38 + 7 * mottle(p.x * 2, p.y * 0.25f)), 0}};
}
Skin stripes(Point p, Colour c) { return {fraction(p.x / 0.7f) < 0.5f ? c : Colour{0.62f, 0.54f, 0.42f}}; }
Skin rug(Point p, Colour c) {
    const float x = std::abs(fraction(p.x * 2.2f) - 0.5f), y = std::abs(fraction(p.y * 2.2f) - 0.5f);
    // Adding the two distances makes diamonds instead of circles, and the sine gives them a
    // toothed edge.
    const float ring = x + y + 0.04f * std::sin((x - y) * 36);
    const Colour yarn = ring < 0.1f || std::abs(ring - 0.42f) < 0.03f ? Colour{0.36f, 0.22f, 0.08f}
                        : ring < 0.27f                                ? Colour{0.03f, 0.03f, 0.06f}
                                                                      : c;
    return {mix(c, yarn, 0.7f) * (0.6f + 0.8f * mottle(p.x * 20, p.y * 20))};
}
Skin books(Point p, Colour c) {
    static constexpr Colour spines[] = {{1, 0.25f, 0.2f}, {0.3f, 0.6f, 0.4f}, {1, 0.7f, 0.35f}, {0.3f, 0.4f, 0.8f}};
    // One chance for each book decides its height, its colour and whether its place is bare, so
    // all three hold across its whole width.
    const float luck = chance(whole(p.x / 0.055f), whole(p.y / 0.4f)), up = fraction(p.y / 0.4f),
                x = fraction(p.x / 0.055f);
    if (up < 0.1f) return {c};
    // A book reaches between 0.62 and 0.92 of the shelf's height; above it, and where a book is
    // missing, the dark back shows.
    if (up > 0.62f + 0.3f * fraction(luck * 31) || luck > 0.92f) return {c * 0.06f};
    return {spines[whole(luck * 400) % 4] * (std::abs(up - 0.5f) < 0.025f ? 0.4f : 0.14f), {(x - 0.5f) * 2, 0}};
}
Skin rock(Point p, Colour c) {
    // The same blotch bends the field of splinters and decides below where cracks open, so broken
    // stretches follow the twist of the rock.
    const float warp = mottle(p.x * 0.9f, p.y * 0.9f);
    const Splinter s = splinter(p.x * 1.1f + warp + p.y * 0.3f, p.y * 1.5f - warp);
    // A crack needs both a near rim and a high warp. With the rim at 0 and the warp at 0.6 or
    // more, 0.35 of the brightness is left.
    const float crack = 1 - (1 - smooth(0, 0.07f, s.rim)) * smooth(0.35f, 0.6f, warp) * 0.65f;
    return roughened({c * ((0.75f + 0.5f * s.luck) * crack), {s.lean.x * 1.1f, s.lean.y * 1.1f}}, p, 0.6f, 0.3f);
}
Skin cobbles(Point p, Colour c) {
    const Splinter s = splinter(p.x * 4, p.y * 4);
    return {c * ((0.65f + 0.7f * s.luck) * (0.3f + 0.7f * smooth(0, 0.2f, s.rim))), {s.lean.x * 0.4f, s.lean.y * 0.4f}};
}
Skin earth(Point p, Colour c) { return roughened({c}, p, 0.45f, 0.25f); }
Skin leaves(Point p, Colour c) {
    const Splinter s = splinter(p.x * 11, p.y * 11);
    return {c * ((0.3f + 1.4f * s.luck) * (0.4f + 1.2f * mottle(p.x * 2, p.y * 2))),
            {s.lean.x * 1.5f, s.lean.y * 1.5f}};
}
Skin drifts(Point p, Colour c) {
    return {c * (0.85f + 0.3f * mottle(p.x * 0.7f, p.y * 1.6f)), slope(p.x * 0.35f, p.y * 0.6f, 0.3f)};
}
Skin water(Point p, Colour c) {
    // The waves are over four times as long sideways as they are the other way; only the highest
    // of them, above about 0.7, turn pale.
    const float wave = mottle(p.x * 0.5f, p.y * 2.2f);
    return {mix(c * (0.4f + 1.2f * wave), c * 1.5f + Colour{0.2f, 0.24f, 0.26f}, smooth(0.66f, 0.76f, wave)),
            slope(p.x * 0.8f, p.y * 3, 0.3f)};
}
Skin ice(Point p, Colour c) {
    const float blown = mottle(p.x * 0.25f, p.y * 0.5f);
    const float crack = 1 - smooth(0, 0.025f, splinter(p.x * 0.5f + blown, p.y * 0.5f - blown).rim);
    // The stronger of crack and blown snow wins, so a crack under a white patch doesn't add to it.
    return {mix(c * (0.5f + blown), {0.7f, 0.78f, 0.9f}, std::max(crack * 0.45f, smooth(0.52f, 0.78f, blown)))};
}
Skin cascade(Point p, Colour c) {
    return {mix(c * 0.6f, {0.9f, 0.96f, 1}, smooth(0.35f, 0.8f, mottle(p.x * 4, p.y * 0.22f)))};
}
// Lit glass, with curtains and lamps dimly behind it.
Skin panes(Point p, Colour c) { return {c * (0.25f + 1.5f * mottle(p.x * 0.9f, p.y * 0.9f))}; }
}  // namespace

// Repeats after 8 units in each direction, so a stuff that multiplies its metres by 3 shows the
// same blotches again after about 2.7 metres.
float mottle(float x, float y) { return blotches(x, y); }

Stuff stuff_called(std::string_view name) {
    // Built at the first call. A new stuff has to be entered here to be usable in a file; an
    // unknown name gives null, which read_solid() turns into a fault.
    static const std::map<std::string_view, Stuff> all = {
        {"plain", plain},         {"plaster", plaster}, {"wood", wood},       {"planks", upright_boards},
        {"boards", lying_boards}, {"panels", panels},   {"damask", damask},   {"stone", stone},
        {"brick", brick},         {"tiles", tiles},     {"marble", marble},   {"chequer", chequer},
        {"padded", padded},       {"metal", metal},     {"plates", plates},   {"cloth", cloth},
        {"stripes", stripes},     {"rug", rug},         {"books", books},     {"rock", rock},
        {"cobbles", cobbles},     {"earth", earth},     {"leaves", leaves},   {"drifts", drifts},
        {"water", water},         {"ice", ice},         {"cascade", cascade}, {"panes", panes}};
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

}  // namespace desktop::set
