// What the painters of shapes share: the words of a description, grain and noise, and light on raised surfaces.
#pragma once

#include "desktop/paint/pixels.hpp"
#include "engine/object.hpp"

#include <array>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace desktop {

using engine::Point;

// The words of "shape:NAME key=value ...".
struct Words {
    explicit Words(std::string_view description);
    float number(std::string_view key, float otherwise) const;
    Colour colour(std::string_view key, Colour otherwise) const;
    std::string word(std::string_view key, std::string_view otherwise = "") const;

    bool has(std::string_view key) const { return find(key); }
    bool on(std::string_view key) const { return number(key, 0) > 0; }

    std::string name;
    std::map<std::string, std::string, std::less<>> values;
    std::string* fault = nullptr;            // gets to know of a value that is not what it was asked as
    std::set<std::string>* asked = nullptr;  // gets to know of every key that is asked for

private:
    const std::string* find(std::string_view key) const;
};
constexpr Colour hex(unsigned rgb, float a = 1) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255, a};
}

// The colour at a point; both count in design pixels from the middle of the picture.
using Painter = std::function<Colour(Point)>;
struct Sheet {
    const Words& words;
    float w, h;       // in design pixels
    float scale = 1;  // window pixels in a design pixel
};

struct Shape {
    enum Kind {
        Place,    // covers its whole box
        Surface,  // covers its box, and casts a shadow where it does not fill a place
        Thing,    // has an outline of its own and casts a shadow
        Overlay,  // has an outline of its own and casts none: lights, veils, controls
    };
    const char* name;
    Painter (*painter)(const Sheet&);
    Kind kind;
    int fineness = 2;  // points per pixel at an edge, across and down
};
// Makes a file's shapes known: `const Shapes shapes = {{"cork", paint_cork, Shape::Thing}};`. A name stands only once.
struct Shapes {
    Shapes(std::initializer_list<Shape>);
};

// Even values between 0 and 1 that look random but belong to their place.
float chance(int x, int y, int seed = 0);
float noise(float x, float y, int seed = 0);
float clouds(float x, float y, int seed = 0);  // noise in several sizes

// Between light as it adds up and colours as they are shown.
inline Colour light_of(Colour c) { return {c.r * c.r, c.g * c.g, c.b * c.b, c.a}; }
Colour shown(Colour light);

// Boards of about that width that lie along y. `gap` darkens between them.
Colour planks(Point, Colour wood, float width, int seed = 0);
Colour grain(Point, Colour wood, int seed = 0);

// Distances to the edge of a form; negative inside.
float to_box(Point, float half_w, float half_h, float round = 0);
float to_line(Point, Point from, Point to);

// A raised surface, lit from the upper left.
struct Relief {
    float height = 0;
    Colour colour;
    float gloss = 0.2f;
};
Colour lit(const std::function<Relief(Point)>&, Point);

// A surface seen from near, under a lamp to the upper left; `w` and `h` are the picture's size.
Colour near_light(Colour surface, Point, float w, float h);

// A night sky with mountains, to be seen through a window; x and y run from -1 to 1.
Colour mountain_night(Point);

}  // namespace desktop
