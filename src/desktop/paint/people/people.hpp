// Everybody of this story. Each has one face and one dress, in a talk, in a room, in a film and on a photograph.
//
// All are drawn with the head from y 40 to the chin at 350, where it turns on the neck, x from the middle of the body
// and the light from the left. A grown body goes on down to its soles at 1900.
#pragma once

#include "desktop/paint/drawing.hpp"

namespace desktop::people {

using namespace drawing;

constexpr float sides[] = {-1, 1};
constexpr Point nape{0, 350};

struct Mood {
    float brows = -1;  // 1 raised, -1 drawn together
    float smile = 0;
    float gaze = 1;  // how wide the eyes are open
    bool shut = false;
    float speaks = 0;
};

struct Person;

// A person while being drawn. The parts of a person know neither where they lie nor how they are turned.
struct Sitter {
    Drawing& d;
    const Person& who;
    Mood mood = {};
    std::vector<Placing> posture = {};  // of the trunk
    Placing build = {};                 // of the body, as against that of a portrait
    float nod = 0, look = 0;            // of the head: turned clockwise; the face to the right
    Colour blanket = hex(0x6a2c34);

    void body() const;
    void head() const;
    void features() const;  // the face is turned a little
};

struct Person {
    const char* name;
    Colour skin, hair, iris, lips, coat;
    float tilt;   // of the head
    float gaze;   // how wide the eyes are open
    float mouth;  // its y
    float bust;   // half the width of the shoulders in a portrait

    using Part = void (*)(const Sitter&);
    Part behind;  // the hair that lies behind the body
    Part dress;   // all on the coat that was just drawn, and the neck
    Part face;
    Part back;  // the head from behind

    // At full length
    float shoulders, tall, grown;  // half their width; of the body, where 1 is a grown one's; of all
    float hem;                     // of the coat, from the hips
    bool skirt;                    // falls in folds
    Colour legs, shoes;
    float boots;  // how far they come up

    Colour shade(float a) const { return skin * Colour{.66f, .46f, .46f, a}; }
    Colour fold(float a) const { return coat * Colour{.36f, .38f, .48f, a}; }
    Colour dark_hair(float a) const { return hair * Colour{.38f, .32f, .34f, a}; }
    Colour light_hair(float a) const { return hair * Colour{1.35f, 1.45f, 1.4f, a}; }
};
inline Colour light(float a) { return hex(0xfff2dc, a); }
const Colour lashes = hex(0x2a1614);

extern const Person jane, alice, doctor, john, tony, hooded, porter;
Person miner();
Person guest(int number);                              // one of those who sleep here, from 1 to 12
Person called(const std::string& name, const Words&);  // or by a guest's number

// Parts that several have
void eyes(const Sitter&, float lash);
void shut_eyes(const Sitter&);
void mouth(const Sitter&);
void neck(const Sitter&);
void button(Drawing&, Point);
void soft_face(const Sitter&, bool freckles);  // of women and children, without hair
void mans_face(const Sitter&);
void parted_hair(const Sitter&);
void short_hair(const Sitter&);
void short_back(const Sitter&);
void long_hair(const Sitter&);
void suit(const Sitter&);      // with waistcoat and bow tie
void portrait(const Sitter&);  // down to the waist

// The whole person, in a pose that is one of these.
const std::vector<std::string>& poses();
float soles(const Person&);  // their y, when standing
// Some poses are done with somebody.
void figure(Sitter, const std::string& pose, bool from_behind, const Person* with = nullptr);

const Mood& mood_of(const Words&, const char* otherwise);

}  // namespace desktop::people
