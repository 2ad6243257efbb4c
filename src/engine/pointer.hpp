// The mouse or finger: what lies under it, what it presses and drags, and whether two things overlap.
#pragma once

#include "engine/scene.hpp"

namespace engine {

class Pointer {
public:
    explicit Pointer(Scene& scene) : scene_(scene) {}

    // What happened since the last step; handled in order after that step's ends.
    void move(Point at) { events_.push_back({Event::Moved, at}); }
    void press(Point at) { events_.push_back({Event::Pressed, at}); }
    void release(Point at) { events_.push_back({Event::Released, at}); }

    void step(double seconds);

    Point at() const { return at_; }  // design pixels
    Object* hovered() const { return scene_.find(hovered_); }
    Object* dragged() const { return scene_.find(dragged_); }
    void start_drag(Object&);  // by code; with no button held it ends at the next press or release
    void stop_drag() { dragged_.clear(); }

    // The topmost object that takes input there. It has the event for itself, with or without a handler.
    Object* hit(Point at) const;
    // What a press on the middle of a thing would hit, were the place that it lies in on the screen.
    Object* hit_over(const Object& thing, const Object& place) const;

    // Raw overlap of two things with their turns, whatever their flags say.
    bool overlap(const Object& a, const Object& b) const;
    bool covers(const Object&, Point on_screen) const;
    // The drop test: the target must hang below `place`, be shown and active, and take input.
    bool dropped_on(const Object& dragged, const Object& target, const Object& place) const;
    bool lies_over(const Object& dragged, const Object& target, const Object& place) const;  // whatever it takes

    void clear();
    int cursor = 1;
    std::vector<std::string> overhear;  // those that take input are told of every press first, and swallow none
    // A veil that often comes and goes within a second. So long, what the hand rests on does not notice: else a switch
    // would go dark and light up again at each press.
    std::string lock;

private:
    struct Event {
        enum Kind { Moved, Pressed, Released } kind;
        Point at;
    };

    void hover();
    Object* touched() const;
    void take(Object&, Point by);
    void send(const std::string& object, Pointing);
    Object* hit(Object&, const Transform&, Point at) const;

    Scene& scene_;
    std::vector<Event> events_;
    Point at_{-1000, -1000}, pressed_at_, grip_;
    std::string hovered_, pressed_, dragged_;  // names, since any handler may erase anything
    Handler farewell_;                         // of what is hovered
    bool button_ = false;
    double locked_for_ = 0;
};

}  // namespace engine
