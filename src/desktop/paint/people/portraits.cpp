// The shapes by which a scene file asks for somebody.
#include "desktop/paint/people/people.hpp"

#include <cmath>

namespace desktop::people {

namespace {
constexpr float height = 760;    // of a portrait, down to the waist
constexpr float stature = 1980;  // of somebody who stands, with room for a hat

// clang-format off
const std::pair<const char*, Mood> moods[] = {
    {"earnest", {}},
    {"calm", {.brows = .1f, .smile = .25f}},
    {"glad", {.brows = .8f, .smile = 1, .gaze = .94f}},
    {"afraid", {.brows = -1.5f, .smile = -.5f, .gaze = 1.25f, .speaks = 1.5f}},
    {"sad", {.brows = -1.2f, .smile = -.7f, .gaze = .8f}},
    {"asleep", {.brows = .1f, .smile = .15f, .shut = true}},
};

// Shoulders and upper arms.
void coat(Drawing& d, const Person& who, float wide) {
    d.form(both_halves({{0, 385}, {60, 392}, {wide - 70, 432}, {wide - 22, 470}, {wide, 560}, {wide + 14, 790}, {wide + 14, 790}, {0, 790}}), who.coat);
    d.wash(oval({wide, 660}, 120, 240), who.fold(.7f), 70);
    d.wash(oval({0, 800}, 300, 110), who.fold(.6f), 110);
    d.brush({{-70, 410}, {70 - wide, 446}, {26 - wide, 490}, {10 - wide, 620}}, 12, light(.3f), 16);
    for (const float side : sides) {
        d.brush(flipped({{wide - 62, 520}, {wide - 74, 620}, {wide - 78, 800}}, side), 8, who.fold(.7f), 12);
        d.brush(flipped({{wide - 66, 560}, {wide - 76, 660}, {wide - 78, 800}}, side), 1.6f, who.fold(.9f));
        d.brush(flipped({{wide - 70, 610}, {wide - 44, 590}, {wide - 22, 552}}, side), 3, who.fold(.45f), 4);
        d.brush(flipped({{wide - 72, 690}, {wide - 36, 680}, {wide - 8, 650}}, side), 3, who.fold(.45f), 4);
        d.brush(flipped({{wide - 52, 442}, {wide - 62, 490}, {wide - 64, 550}}, side), 1, who.fold(.6f));
    }
}

// It swings up about the elbow, and the open hand comes to rest at 320, 600.
void given_hand(Drawing& d, const Person& who, float lifted) {
    d.place({{{150, 780}, {}, (1 - lifted) * .9f}});
    d.form({{232, 630}, {256, 602}, {278, 582}, {298, 564}, {311, 561}, {311, 573}, {299, 592}, {328, 596}, {356, 583}, {370, 582},
            {369, 595}, {348, 616}, {316, 632}, {286, 642}, {260, 660}}, who.skin);
    d.brush({{250, 664}, {310, 634}, {372, 596}}, 10, who.shade(.6f), 10);
    d.brush({{300, 592}, {288, 604}, {272, 612}}, 1.2f, who.shade(1));
    d.brush({{312, 607}, {338, 603}, {366, 587}}, 1, who.shade(1));
    d.brush({{314, 619}, {340, 612}, {364, 596}}, 1, who.shade(1));
    d.form({{100, 760}, {150, 684}, {222, 620}, {222, 620}, {272, 674}, {272, 674}, {226, 760}, {170, 830}}, who.coat * .9f);
    d.brush({{280, 670}, {226, 760}, {160, 840}}, 30, who.fold(.7f), 30);
    d.brush({{140, 740}, {172, 722}, {200, 690}}, 3, who.fold(.5f), 4);
    d.form({{204, 630}, {204, 630}, {228, 610}, {228, 610}, {260, 636}, {280, 672}, {280, 672}, {262, 698}, {262, 698}, {238, 658}}, who.coat);
}
// clang-format on

}  // namespace

void portrait(const Sitter& s) {
    if (s.who.behind) s.who.behind(s);
    s.body();
    coat(s.d, s.who, s.who.bust);
    s.who.dress(s);
    s.who.face(s);
}

Person called(const std::string& name, const Words& words) {
    for (const Person* one : {&john, &jane, &alice, &tony, &doctor, &hooded, &porter})
        if (one->name == name) return *one;
    const int number = std::atoi(name.c_str());
    if (number < 1 && words.fault) *words.fault = "nobody is called " + name;
    return guest(number);
}

const Mood& mood_of(const Words& words, const char* otherwise) {
    const std::string face = words.word("face", otherwise);
    for (const auto& [name, mood] : moods)
        if (name == face) return mood;
    if (words.fault) *words.fault = "nobody looks face=" + face;
    return moods[0].second;
}

namespace {
Painter paint_person(const Sheet& s, Person who) {
    const float lips = s.words.number("lips", 0), lifted = s.words.number("hand", 0);
    const bool blinks = s.words.number("blink", 0) > 0, near = s.words.number("near", 0) > 0;
    const std::string pose = s.words.word("pose");
    const bool half = s.words.number("half", 0) > 0;
    const bool from_behind = s.words.word("from") == "behind", left = s.words.word("to") == "left";
    const Person with = called(s.words.word("with", "jane"), s.words);
    who.iris = s.words.colour("eyes", who.iris);
    Drawing d;
    Sitter sitter{d, who, mood_of(s.words, pose.empty() ? "earnest" : "calm")};
    sitter.blanket = s.words.colour("blanket", sitter.blanket);
    const int w = static_cast<int>(std::lround(s.w * s.scale)), h = static_cast<int>(std::lround(s.h * s.scale));
    if (!pose.empty()) {
        if (std::find(poses().begin(), poses().end(), pose) == poses().end()) {
            if (s.words.fault) *s.words.fault = "nobody can do pose=" + pose;
            return [](Point) { return Colour{0, 0, 0, 0}; };
        }
        sitter.posture = {{{}, {}, 0, left ? -who.grown : who.grown, who.grown}};
        figure(sitter, pose, from_behind, &with);
        const auto [low, high] = d.bounds();
        const bool lies = pose == "lies" || pose == "sleeps";
        const bool centred = lies || pose == "falls" || pose == "embraces" || pose == "carried";
        const float stands_at = centred ? (low.x + high.x) / 2 : 0;
        const float parts = half ? 1080 : stature, per = parts / (lies ? s.w : s.h) / s.scale;
        const float wide = per * static_cast<float>(w), tall = per * static_cast<float>(h);
        const float top = half ? low.y - 40 : pose == "falls" ? (low.y + high.y - tall) / 2 : high.y - tall;
        return shown(d.paint(w, h, {stands_at - wide / 2, top}, per), s);
    }
    if (lips > 0) sitter.mood.speaks = lips, sitter.features(), mouth(sitter);
    else if (blinks) shut_eyes(sitter);
    else if (lifted > 0) given_hand(d, who, lifted);
    else portrait(sitter);
    const float per = (near ? 500 : height) / s.h / s.scale;
    return shown(d.paint(w, h, {-per * static_cast<float>(w) / 2, 0}, per), s);
}

// Without a pose it is a portrait down to the waist, 1 : 1. near=1 (head and shoulders, 3 : 4)
//     lips=1|2 blink=1 hand=0 to 1 (how far it is held out) paint only that part, to lie over the whole, of equal size
// pose= is the whole person: stands walks runs reaches waves afraid sits rides kneels bends lies falls
//     sleeps (under a blanket=6a2c34)
//     carries and embraces take with=jane (or another name)
//     The same height suits everybody in a scene: it is that of somebody tall who stands, and children are smaller
//     within it. "size 300" has room for every pose. Who lies has his own length as width: "size 300 90". to=left
//     mirrors: they turn to the right, and lie with the head on the left. from=behind half=1 down to the hips only, to
//     be seen from near; the lower edge wants to be hidden
// face=earnest calm glad afraid sad asleep, for both. eyes= (their colour)
// clang-format off
#define PERSON(name, who) {name, [](const Sheet& s) { return paint_person(s, who); }, Shape::Overlay, 1}
const Shapes shapes = {
    PERSON("alice", alice), PERSON("jane", jane), PERSON("zuduzevaz", doctor), PERSON("john", john), PERSON("tony", tony),
    PERSON("hooded", hooded), PERSON("porter", porter), PERSON("miner", miner()),
    // Those who sleep here. number= of 1, 2, 4, 10, 12 (men), 3, 9 (women), 7, 8 (girl, boy), 5, 6, 11 (old ones)
    PERSON("guest", guest(static_cast<int>(s.words.number("number", 1)))),
};
// clang-format on
}  // namespace

}  // namespace desktop::people
