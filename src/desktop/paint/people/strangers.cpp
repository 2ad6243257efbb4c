// The thing under the hood, the porter, and the guests who sleep here.
#include "desktop/paint/people/people.hpp"

namespace desktop::people {

namespace {
// clang-format off
void hood(const Sitter& s, bool open) {
    // Draws the whole hooded figure for both views: the front passes true for `open` and gets the
    // dark hollow with its eyes, the back passes false and ends with the cloth. The shapes after
    // body() and after head() count on the call before them, and later shapes cover earlier ones,
    // so keep the order.
    Drawing& d = s.d;
    const Colour cloth = s.who.coat;
    s.body();
    d.form(both_halves({{0, 330}, {90, 350}, {150, 420}, {196, 500}, {150, 560}, {60, 590}, {0, 600}}), cloth * 1.1f);
    d.strands({{-60, 360}, {-120, 470}, {-160, 560}}, {{60, 360}, {110, 470}, {150, 570}}, 12, hex(0x040408, .5f), hex(0x9098b8, .16f));
    s.head();
    d.form({{-8, 14}, {-8, 14}, {54, 40}, {112, 112}, {134, 230}, {128, 340}, {88, 410}, {0, 430}, {-88, 410}, {-126, 340}, {-132, 230}, {-108, 112}, {-58, 46}}, cloth * 1.2f);
    d.brush({{-120, 300}, {-118, 190}, {-84, 94}, {-20, 30}}, 9, hex(0xa0b0d8, .4f), 12);
    d.wash(oval({110, 300}, 50, 170), hex(0x040408, .6f), 50);
    d.strands({{-20, 20}, {-100, 150}, {-110, 380}}, {{0, 20}, {112, 150}, {116, 380}}, 14, hex(0x040408, .45f), hex(0x9098b8, .16f));
    if (!open) return;
    d.form({{-4, 92}, {56, 118}, {84, 190}, {80, 290}, {46, 366}, {0, 386}, {-46, 366}, {-80, 290}, {-84, 190}, {-60, 118}}, hex(0x06060c));
    d.wash(oval({0, 240}, 60, 110), hex(0x000004), 30);
    for (const float side : sides) {
        // The glow shifts with the look, 7 units for a look of 1, while the eyes drawn over it
        // stay in place. Multiplying by a Colour scales the opacity too, which a plain number
        // would not do: .35 thins the glow to about a third.
        d.wash(oval({side * 34 + 7 * s.look, 226}, 26, 22), s.who.iris * Colour{1, 1, 1, .35f}, 24);
        d.wash(flipped({{16, 230}, {16, 230}, {32, 216}, {54, 214}, {54, 214}, {40, 234}}, side), s.who.iris, 3);
        d.wash(oval({side * 36, 224}, 6, 4), hex(0xfff8e0), 4);
    }
}

// Goes over hair that is already there, so callers draw it last. Within it the crown comes first
// and the dark peak last, because the peak's upper edge at y 136 overlaps the crown's lower edge
// at 146.
void cap(const Sitter& s) {
    Drawing& d = s.d;
    s.head();
    d.form(both_halves({{0, 36}, {66, 38}, {106, 62}, {104, 100}, {94, 140}, {0, 146}}), s.who.coat * 1.1f);
    d.brush({{-120, 124}, {0, 132}, {120, 124}}, 10, hex(0xb08c3c));
    d.brush({{-88, 60}, {-40, 48}, {20, 46}}, 8, light(.25f), 12);
    d.form(both_halves({{0, 136}, {70, 132}, {96, 140}, {70, 164}, {0, 172}}), hex(0x1c1820));
}

void livery(const Sitter& s) {
    Drawing& d = s.d;
    s.body();
    d.brush({{0, 440}, {2, 700}, {0, 1100}}, 2, s.who.fold(.9f));
    neck(s);
    d.form({{-60, 372}, {-30, 396}, {0, 402}, {30, 396}, {60, 372}, {68, 420}, {30, 446}, {0, 450}, {-30, 446}, {-68, 420}}, s.who.coat * .8f);
    d.brush({{-66, 404}, {0, 440}, {66, 404}}, 3, hex(0xc8a050));
    // Two rows of four buttons that draw together downward: 64 from the middle at y 500, and 64 -
    // 240 * .08 = 44.8 at y 740.
    for (const float side : sides)
        for (const float y : {500.f, 580.f, 660.f, 740.f}) button(d, {side * (64 - (y - 500) * .08f), y});
}

void porters_face(const Sitter& s) {
    mans_face(s);
    short_hair(s);
    cap(s);
}
void helmet(const Sitter& s) {
    Drawing& d = s.d;
    s.head();
    d.form(both_halves({{0, 20}, {70, 34}, {116, 90}, {130, 150}, {130, 150}, {0, 164}}), hex(0xc89830));
    d.brush({{-100, 120}, {-76, 64}, {-20, 40}}, 10, light(.5f), 14);
    d.form(oval({0, 110}, 26, 26), hex(0xfff4c8));
    d.wash(oval({0, 110}, 14, 14), hex(0xffffff), 8);
}
// Draws the body itself and a plain collar in place of the front that livery() gives, so it has
// neither seam nor buttons.
void porters_back(const Sitter& s) {
    s.body();
    neck(s);
    s.d.form(both_halves({{0, 372}, {44, 370}, {78, 394}, {70, 430}, {0, 442}}), s.who.coat * 1.1f);
    short_back(s);
    cap(s);
}
void plain(const Sitter& s) {
    s.body();
    neck(s);
}
}  // namespace

// The parts are plain function pointers, so these lambdas must not capture; what they need reaches
// them through the Sitter.
const Person hooded{.name = "hooded", .skin = hex(0x8c90a0), .hair = hex(0x14141c), .iris = hex(0xffb050), .lips = {}, .coat = hex(0x24242f),
                    .tilt = 0, .gaze = 1, .mouth = 304, .bust = 200, .behind = nullptr, .dress = plain,
                    .face = [](const Sitter& s) { hood(s, true); }, .back = [](const Sitter& s) { hood(s, false); },
                    .shoulders = 196, .tall = 1.03f, .grown = 1, .hem = 860, .skirt = true, .legs = hex(0x14141c), .shoes = hex(0x14141c), .boots = 0},
             porter{.name = "porter", .skin = hex(0xd8b498), .hair = hex(0x7c7874), .iris = hex(0x606870), .lips = hex(0xa87468), .coat = hex(0x702c34),
                    .tilt = .02f, .gaze = .62f, .mouth = 311, .bust = 200, .behind = nullptr, .dress = livery, .face = porters_face, .back = porters_back,
                    .shoulders = 186, .tall = 1.04f, .grown = 1, .hem = 90, .skirt = false, .legs = hex(0x2c2c38), .shoes = hex(0x1c181c), .boots = 0};

// Starts from a copy of john, so whatever is not set here stays his. From the front no hair is
// drawn under the helmet; from behind short_back() comes first and the helmet last.
Person miner() {
    Person one = john;
    one.name = "miner", one.coat = hex(0x3c5c94), one.legs = hex(0x3c5c94), one.dress = plain;
    one.face = [](const Sitter& s) { mans_face(s), helmet(s); };
    one.back = [](const Sitter& s) { s.body(), neck(s), short_back(s), helmet(s); };
    return one;
}

namespace {
void wrinkles(const Sitter& s) {
    Drawing& d = s.d;
    // The colour comes from the sitter, so the same lines serve guests of different skins.
    const Colour line = s.who.shade(1) * .85f;
    s.features();
    for (const float side : sides) {
        d.line(flipped({{22, 272}, {37, 288}, {43, 314}}, side), 1.1f, line);
        d.line(flipped({{28, 240}, {44, 246}, {60, 239}}, side), .8f, line);
        d.line(flipped({{72, 226}, {80, 234}, {82, 246}}, side), .8f, line);
    }
    d.line({{-40, 162}, {0, 158}, {40, 163}}, .8f, line);
}

// Needs a face below it. The beard is laid over the lower face, so mouth() is painted once more on
// top of it, and the moustache goes on last.
void beard(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    d.form(both_halves({{0, 330}, {26, 326}, {34, 300}, {66, 300}, {92, 240}, {100, 290}, {78, 350}, {38, 388}, {0, 396}}), who.hair, .6f);
    d.strands({{-94, 250}, {-70, 350}, {-20, 392}}, {{94, 250}, {74, 350}, {24, 392}}, 26, who.dark_hair(.45f), who.light_hair(.4f));
    s.features();
    mouth(s);
    for (const float side : sides) d.form(flipped({{0, 292}, {18, 292}, {42, 306}, {36, 314}, {14, 303}, {0, 303}}, side), who.hair, .5f);
}

// The moment of the call decides how it looks: old_woman draws the bun first, so that face and
// hair lie in front of it, while her back view in guest() draws it last, on top of the hair.
void bun(const Sitter& s) {
    Drawing& d = s.d;
    s.head();
    d.form(oval({-4, 44}, 46, 36), s.who.hair);
    d.strands({{-44, 44}, {-4, 14}, {36, 40}}, {{-40, 60}, {-4, 70}, {36, 56}}, 9, s.who.dark_hair(.45f), s.who.light_hair(.4f));
}

using Face = Person::Part;
constexpr Face a_man = [](const Sitter& s) { mans_face(s), short_hair(s); };
constexpr Face bearded = [](const Sitter& s) { mans_face(s), beard(s), short_hair(s); };
constexpr Face old_man = [](const Sitter& s) { mans_face(s), wrinkles(s), short_hair(s); };
constexpr Face old_woman = [](const Sitter& s) { bun(s), soft_face(s, false), wrinkles(s), parted_hair(s); };

// As the diary has them: Ray, Ben, May, Christian, Cassandra, James, Molly, Sam, Joanna, Lucas, Alfred and Jerome.
struct Guest {
    // A reference to the shared person and not a copy, since guest() compares its address with
    // john and jane to choose the clothes.
    const Person& like;
    // Null keeps the face of `like`.
    Face face;  // another one than theirs
    unsigned hair, coat, skin;
};
// A row's place is the guest's number, counted from 1, so a new row in the middle would change who
// the later numbers are.
const Guest guests[] = {
    {john, a_man, 0x5c4030, 0x5c7c58, 0xe6ba98},   {john, bearded, 0x8c4a2c, 0x7c5840, 0xecc0a0},   {jane, nullptr, 0x241c1c, 0x7c6890, 0xe8c0a0},
    {john, a_man, 0xc09a58, 0x48707c, 0xf0c8a8},   {jane, old_woman, 0xc8c4c0, 0x60607c, 0xe8c4ac}, {john, old_man, 0xb8b4b0, 0x70604c, 0xe0b898},
    {alice, nullptr, 0xc8a058, 0xa8607c, 0xf6cfb2}, {tony, nullptr, 0x3c2820, 0xa04c38, 0xe8b894},  {jane, nullptr, 0xb07038, 0x4c7c70, 0xf4ccb0},
    {john, a_man, 0x1c1818, 0x94743c, 0xb88460},   {john, old_man, 0x989490, 0x50586c, 0xdcb498},   {john, bearded, 0x2c2420, 0x843c3c, 0xd0a07c},
};
}  // namespace

Person guest(int number) {
    // Numbers outside the table give its nearer end: 0 or less the first row, 13 or more the
    // twelfth.
    const Guest& row = guests[static_cast<std::size_t>(std::clamp(number, 1, static_cast<int>(std::size(guests))) - 1)];
    Person one = row.like;
    one.name = "guest";
    one.hair = hex(row.hair), one.coat = hex(row.coat), one.skin = hex(row.skin);
    if (row.face) one.face = row.face;
    // To match the front, old_woman drops jane's own `behind` part and gets a back view with the
    // bun. Number 5 goes this way: a copy of jane, grey hair, this back, and the hem of 520 set
    // below.
    if (row.face == old_woman) one.behind = nullptr, one.back = [](const Sitter& s) { s.body(), neck(s), short_back(s), bun(s); };
    // Guests built on john get one more piece over the plain coat, a fifth brighter. Its colour is
    // read from the sitter while painting, so it follows the coat that was set above.
    if (&row.like == &john) one.dress = [](const Sitter& s) {
        plain(s);
        s.d.form(both_halves({{0, 452}, {30, 404}, {52, 376}, {72, 402}, {46, 470}, {0, 500}}), s.who.coat * 1.2f);
    };
    if (&row.like == &jane) one.hem = 520;
    return one;
}
// clang-format on

}  // namespace desktop::people
