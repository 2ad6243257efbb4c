// Everybody in front of a camera: the wedding, the family before the hotel, the baby.
#include "desktop/paint/people/people.hpp"
#include "desktop/paint/shapes.hpp"

#include <cmath>
#include <sstream>

namespace desktop::people {

namespace {
// clang-format off
Person dressed_up(Person who, bool wedding) {
    // The person came by value, so the changes leave the shared constants alone. The word wedding
    // matters just to those in skirts: without it they keep their own clothes, while everybody
    // else gets the suit either way.
    if (who.skirt) {
        if (!wedding) return who;
        who.coat = hex(0xf0ece4), who.hem = 840, who.shoes = hex(0xf0ece4);
        // A Part is a plain function pointer, so these lambdas can capture nothing and must find
        // all they need in the sitter or in constants. The veil takes the place of the hair that
        // would lie behind.
        who.behind = [](const Sitter& s) {
            s.head();
            s.d.form(both_halves({{0, 28}, {76, 50}, {136, 150}, {170, 400}, {206, 760}, {196, 900}, {0, 920}}), hex(0xe0e0e4, .8f), .4f);
            s.d.strands({{-60, 40}, {-140, 300}, {-190, 880}}, {{60, 40}, {140, 300}, {190, 880}}, 20, hex(0x8890a0, .4f), hex(0xffffff, .5f));
        };
        // For the same reason this calls jane.face and not the person's own: alice as a bride
        // wears her hair like jane, without braids, though in her own colours.
        who.face = [](const Sitter& s) {
            jane.face(s);
            s.head();
            for (const Point p : {Point{-84, 98}, {-52, 70}, {-14, 58}, {26, 62}, {62, 84}}) s.d.form(oval(p, 17, 15), hex(0xf8f0ec)), s.d.wash(oval(p, 4, 4), hex(0xc0a060), 4);
        };
        return who;
    }
    who.coat = hex(0x302c34), who.legs = hex(0x302c34), who.shoes = hex(0x18141a), who.dress = suit, who.hem = 130;
    return who;
}

// Wrapped up to the chin: a high forehead, and all else small below it.
void baby(Drawing& d, const Mood& mood) {
    // A copy of alice, so her skin, iris and hair colours carry over: whoever changes those
    // changes the baby too.
    Person who = alice;
    who.gaze = 1.05f, who.tilt = 0, who.lips = hex(0xe09a90), who.mouth = 292;
    const Colour wool = hex(0xe8e0d0), crease = hex(0x807460, .5f);
    d.form(both_halves({{0, 40}, {120, 66}, {184, 180}, {176, 310}, {232, 460}, {226, 680}, {150, 770}, {0, 790}}), wool);
    d.wash(oval({200, 560}, 110, 240), hex(0x706450, .5f), 70);
    d.form(both_halves({{0, 84}, {92, 104}, {138, 190}, {140, 268}, {112, 330}, {50, 366}, {0, 370}}), who.skin, .7f);
    d.brush({{96, 110}, {152, 230}, {116, 350}, {10, 386}}, 20, who.shade(.45f), 26);
    for (const float side : sides) d.wash(oval({side * 78, 306}, 34, 24), hex(0xe86860, .35f), 30);
    // The features are moved 40 down, turned by .06, widened to 1.12 and flattened to .92, and so
    // sit low on the face.
    Sitter s{d, who, mood, {{{0, 240}, {0, 40}, .06f, 1.12f, .92f}}};
    s.features();
    for (const float side : sides) d.brush(flipped({{24, 190}, {44, 184}, {64, 190}}, side), 1.5f, hex(0xb08858, .7f), 2);
    d.wash(oval({0, 264}, 12, 5), who.shade(.5f), 6);
    d.wash(oval({-2, 256}, 6, 5), light(.6f), 6);
    eyes(s, 1.6f);
    // The mouth gets a place of its own, about 0, 300: it goes 22 down and shrinks to .62 of its
    // width, so the lips reach about 16 to each side instead of 26.
    d.place({{{0, 300}, {0, 22}, .06f, .62f, .75f}});
    d.form(both_halves({{0, 300}, {26, 294}, {26, 294}, {16, 314}, {0, 318}}), who.lips, .3f);
    d.line({{-34, 290}, {-18, 300}, {0, 303}, {18, 300}, {34, 290}}, 2, who.lips * .5f);
    // Back to plain coordinates, those of the bundle, for the curl and for the fold of wool that
    // is laid on last.
    d.place({});
    d.line({{-18, 96}, {8, 112}, {22, 134}, {4, 140}, {-4, 126}}, 3, hex(0xc8a068));
    d.form({{-190, 420}, {-120, 380}, {0, 372}, {100, 384}, {190, 440}, {214, 620}, {60, 560}, {-80, 470}}, wool * .97f, .6f);
    d.strands({{-150, 410}, {0, 480}, {200, 610}}, {{-60, 380}, {60, 410}, {200, 500}}, 9, crease, light(.5f));
}

// The place is painted first, straight into the picture's pixels; the people are collected in one
// Drawing and then laid over it.
Painter paint_snapshot(const Sheet& s) {
    const std::string of = s.words.word("of", "john,jane"), dress = s.words.word("dress"), before = s.words.word("before");
    const Mood& mood = mood_of(s.words, "glad");
    const int w = static_cast<int>(std::lround(s.w * s.scale)), h = static_cast<int>(std::lround(s.h * s.scale));
    Pixels picture = paint(before.empty() ? "shape:fill colour=a8a49c" : "shape:" + before + " x=512 y=330 high=620 bright=2", w, h, s.scale);
    if (!before.empty() && picture.data.empty() && s.words.fault) *s.words.fault = "there is no place before=" + before;
    // If the place came out in another width, or not at all, a plain grey sheet stands in, so that
    // there is something to lay the people on.
    if (picture.w != w) picture = Pixels(w, h), std::fill(picture.data.begin(), picture.data.end(), 0xffa8a49cu);
    Drawing d;
    if (of == "baby") {
        baby(d, mood);
        // Units to a pixel, with 800 along the shorter side: at 400 by 300 pixels it is 2.67, and
        // the view runs from y 20 to 820, around a bundle that ends at 790.
        const float per = 800 / static_cast<float>(std::min(w, h));
        lay(d.paint(w, h, {-per * static_cast<float>(w) / 2, 20}, per), picture, 0, 0);
        return shown(std::move(picture), s);
    }
    std::vector<Person> group;
    std::istringstream names(of);
    for (std::string name; std::getline(names, name, ',');) group.push_back(dress.empty() ? called(name, s.words) : dressed_up(called(name, s.words), dress == "wedding"));
    // The row is centred on x 0: two people stand at -200 and 200, three at -400, 0 and 400.
    const float count = static_cast<float>(group.size()), apart = 400;
    float top = 1900, x = -apart * (count - 1) / 2;
    for (Person& who : group) {
        who.tilt = x == 0 ? 0 : x < 0 ? .07f : -.07f;  // heads together
        // Moves each one down until the soles are at 1900, so that children stand on the same
        // floor. With soles at 1900 and grown .9 that is 190. The smallest such shift, that of the
        // tallest, gives the top of the group.
        const float foot = 1900 - soles(who) * who.grown;
        top = std::min(top, foot);
        figure({d, who, mood, {{{}, {x, foot}, 0, who.grown, who.grown}}}, "stands", false);
        x += apart;
    }
    // The larger scale wins, so the row always fits the width and at least 1200 units fit the
    // height. At 400 by 300 pixels two people give 4 against 2.3, and the legs are cut off; four
    // give 4.3 by their width.
    const float per = std::max(1200 / static_cast<float>(h), (apart * count + 120) / static_cast<float>(w));
    lay(d.paint(w, h, {-per * static_cast<float>(w) / 2, top - .06f * per * static_cast<float>(h)}, per), picture, 0, 0);
    return shown(std::move(picture), s);
}

const Shapes shapes = {
    // What a camera saw; for "photo:shape:snapshot ...". of=john,jane (names, or guests' numbers, from the left) or baby
    // before=PLACE (a shape such as hotel; a studio without it) dress=wedding|suit face=
    {"snapshot", paint_snapshot, Shape::Surface, 1},
};
// clang-format on
}  // namespace

}  // namespace desktop::people
