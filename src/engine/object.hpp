// One thing of the scene: a picture, a click area, a text, a timer, or a group of such things.
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

enum class Kind : unsigned char { Object, Sprite, Animation, Video, Text, Entry, Timer, Particles, Grid };

// What the pointer does to an object. A click means Press; Release comes only while still over what was pressed.
enum class Pointing : unsigned char { Enter, Press, DragStart, Drag, Drop, Release, Leave };
using Handler = std::function<void()>;

struct Point {
    float x = 0, y = 0;
};
struct Rect {
    float x = 0, y = 0, w = 0, h = 0;
};

// How a picture rests in its place, which decides its shadow and its perspective.
struct Pose {
    enum Rest : unsigned char { Hangs, Stands, Lies, OnSideWall } rest = Hangs;
    float eye_x = 0, eye_y = 0;  // where the place's lines meet: from the picture's middle, in its widths and heights
    float deep = 0;              // how far its top and side run toward that point, as a part of the way
    bool operator==(const Pose&) const = default;
};

struct Object {
    std::string name;
    Kind kind = Kind::Object;
    Object* parent = nullptr;
    std::vector<Object*> children;  // in drawing order: by z, then by the time of attaching

    // Relative to the parent. Angles are radians, positive counter-clockwise on the screen; y grows downward.
    float x = 0, y = 0, z = 0, scale_x = 1, scale_y = 1, angle = 0;
    float alpha = 1, red = 1, green = 1, blue = 1;
    Point pivot;  // what scaling and turning leave in place
    Point draw_offset;
    Rect crop;
    bool cropped = false;

    // Three independent switches, all inherited. Alpha never keeps a press away.
    bool visible = true;
    bool active = true;  // off: still drawn, but its timers, clips and videos stand still; tweens run on
    bool input = true;
    bool drag = false;

    float width = 0, height = 0;     // of the picture, centred on the object; 0 x 0 is never hit
    std::optional<Rect> input_rect;  // instead of the picture's size
    std::string picture;             // "" draws nothing
    Pose pose;
    int worn = 0;         // by what it lies in, in so many of its first pictures: swings along with it
    std::string mask;     // name of the object whose shape cuts this one out
    int blend = 0;        // 2 adds light
    bool cached = false;  // drawn from a frozen picture during a flight

    // Animations and videos.
    int frame = 0, frames = 100;  // a frame past the end shows the last one
    float seconds = 1;            // length of its clips
    std::string clip;             // what plays now, "" at rest
    float progress = 0;           // 0 to 1 within that clip
    bool looping = false;
    bool vanishes = false;  // a video that is gone when it has ended

    // Texts.
    std::string text;  // a text id, or the words themselves when `raw`
    bool raw = false;
    std::array<std::string, 5> params;
    std::string font;
    float text_size = 26, text_width = 0;  // a width of 0 never breaks the line

    std::vector<Point> points;  // a grid's corners
    double user = 0;            // free for whoever owns the object

    std::array<Handler, 7> on;
    Handler& operator[](Pointing what) { return on[static_cast<std::size_t>(what)]; }

    unsigned serial = 0;  // counts up as objects are made
    unsigned moving = 0;  // tweens and clips at work on it, so that resting objects cost nothing
};

}  // namespace engine
