// Everything that changes by itself: tweens, clips, videos, timers and waits.
// Only what runs is visited in a step; a thousand resting objects cost nothing.
#pragma once

#include "engine/scene.hpp"

#include <cstdint>
#include <limits>

namespace engine {

// What a tween writes; one tween may write several of them.
enum Property : std::uint16_t {
    X = 1,
    Y = 2,
    Position = X | Y,
    Z = 4,
    ScaleX = 8,
    ScaleY = 16,
    Scale = ScaleX | ScaleY,
    Angle = 32,
    Alpha = 64,
    Red = 128,
    Green = 256,
    Blue = 512,
    Colour = Red | Green | Blue,
    CropX = 1024,
    CropY = 2048,
};

// The curve belongs to the stretch that ends at its key.
enum Curve : int { Linear = 0, SlowStart = 1, SlowEnd = 2, SlowBoth = 3 };
float ease(int curve, float part);

struct Key {
    float time;
    int curve;
    float values[3] = {};
    Key(float t, int c, float a, float b = 0, float d = 0) : time(t), curve(c), values{a, b, d} {}
    Key(float t, int c, Point p) : Key(t, c, p.x, p.y) {}
};

using End = std::function<void()>;

struct TweenOptions {
    End end = {};
    bool relative = false;  // the keys count from where the object stands now
    bool loop = false;
    bool end_if_erased = false;  // story sequences must come to their end whatever happens to the picture: also when
                                 // it is erased, or another tween takes over
};

class Motion {
public:
    explicit Motion(Scene&);

    // A new tween on a property replaces the one that runs there and drops its end. On a missing object
    // nothing moves, but the end still comes.
    void tween(std::string_view object, Property, std::vector<Key> keys, TweenOptions = {});
    void stop_tweens(std::string_view object, int properties = 0xffff);

    // Plays from the first picture and rests on the last. A video that is stopped never reports its end.
    void play(std::string_view object, std::string_view clip = "", End end = {}, bool end_if_erased = false);
    void loop(std::string_view object, std::string_view clip = "");
    void stop(std::string_view object);
    void pause(std::string_view object, bool paused);  // clips, videos and timers
    // What plays goes on from there; a frame past the end finishes it.
    void show_frame(Object&, int frame);

    // A timer is an object of the scene. Starting it anew replaces its length and its end, and lifts a pause;
    // one that is started from its own end carries on from the exact moment, not from the frame.
    void timer(std::string_view object, double seconds, End end = {}, double passed = 0);
    void count_up(std::string_view object, double from = 0) {
        timer(object, std::numeric_limits<double>::infinity(), {}, from);
    }
    double passed(std::string_view timer) const;
    double left(std::string_view timer) const;
    void set_passed(std::string_view timer, double seconds);
    bool playing(std::string_view object) const;

    // Waits belong to the level, not to an object: they are never replaced, and go with the level.
    void after(double seconds, End end);

    // Moves all by one step. Ends that fall into it run in the order in which they were started.
    void step(double seconds);
    void pause_level(bool paused) { level_paused_ = paused; }
    bool level_paused() const { return level_paused_; }
    void clear();

    std::size_t tweens() const { return tweens_.size(); }

private:
    struct Tween {
        Object* object;
        std::uint16_t property;
        std::uint8_t curve = 0;
        bool loop, end_if_erased;
        float passed = 0, from_time = 0, to_time = 0;
        float from[3] = {}, to[3] = {};
        std::uint32_t next = 0;
        std::uint64_t order;
        std::vector<Key> keys;
        End end;
    };
    struct Run {         // a clip, a video, a timer or a wait
        Object* object;  // none for a wait
        double passed, length;
        std::uint64_t order;
        bool loop = false, paused = false, end_if_erased = false;
        End end = {};
    };
    struct Due {
        std::uint64_t order;
        Object* object;
        int property;  // 0 for runs
        double over;   // time gone since the exact end
        bool end_if_erased;
        End end;
    };

    void write(Tween&) const;
    bool enter_stretch(Tween&) const;
    void start(Object*, double length, End, bool loop, bool end_if_erased, double passed = 0);
    void drop_ends(const Object&, int property);
    void drop_run(const Object&);
    Run* run_of(const Object*);
    const Run* run_of(const Object* o) const { return const_cast<Motion*>(this)->run_of(o); }
    void forget(Object&);
    bool held(const Object*) const;
    void collect_runs(double seconds);

    Scene& scene_;
    std::vector<Tween> tweens_;
    std::vector<Run> runs_;
    std::vector<Due> due_;
    std::uint64_t orders_ = 0;
    bool level_paused_ = false;
    const Due* ending_ = nullptr;
};

}  // namespace engine
