/*
 * Turns queued moves, presses and releases into handler calls on the objects under the hand.
 * step() works through the queue in order, finds the topmost object with hit(), keeps track of
 * what is pressed and dragged, and at its end works out once more what is hovered. Between calls
 * objects are remembered by name and looked up again, because a handler may erase them. The tests
 * for overlap and drops read the scene and change nothing here.
 */
#include "engine/pointer.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {
constexpr float drag_starts_after = 4;  // design pixels; a shaking hand still clicks
constexpr double short_lock = 1;        // seconds

Rect area_of(const Object& o) {
    return o.input_rect ? *o.input_rect : Rect{-o.width / 2, -o.height / 2, o.width, o.height};
}
// Left and top edges belong to the rectangle, right and bottom ones do not, so of two that touch,
// a point on the shared edge hits one.
bool inside(const Rect& r, Point p) { return p.x >= r.x && p.y >= r.y && p.x < r.x + r.w && p.y < r.y + r.h; }

// They go round the rectangle, so that neighbours in the array share an edge; overlap() builds on
// this.
std::array<Point, 4> corners(const Object& o, const Transform& t) {
    const Rect r = area_of(o);
    return {t({r.x, r.y}), t({r.x + r.w, r.y}), t({r.x + r.w, r.y + r.h}), t({r.x, r.y + r.h})};
}
}  // namespace

Object* Pointer::hit(Object& o, const Transform& above, Point at) const {
    // Switching off an object takes its whole branch out of the search.
    if (!o.visible || !o.input) return nullptr;
    const Transform here = above * local(o);
    if (o.cropped && !inside(o.crop, here.inverse()(at))) return nullptr;  // what is cut off is not there
    // Backwards through the drawing order, so what is drawn last is asked first, and children come
    // before the object that carries them.
    for (auto child = o.children.rbegin(); child != o.children.rend(); ++child)
        if (Object* found = hit(**child, here, at)) return found;
    const Rect area = area_of(o);
    return area.w > 0 && area.h > 0 && inside(area, here.inverse()(at)) ? &o : nullptr;
}

Object* Pointer::hit(Point at) const { return hit(scene_.root(), {}, at); }

Object* Pointer::hit_over(const Object& thing, const Object& place) const {
    const Rect area = area_of(thing);
    Point at{area.x + area.w / 2, area.y + area.h / 2};
    // Carries the middle of the thing up into the coordinates of `place`, so `thing` must hang
    // below it. The flags and crop of `place` itself are not looked at.
    for (const Object* up = &thing; up && up != &place; up = up->parent) at = local(*up)(at);
    for (auto child = place.children.rbegin(); child != place.children.rend(); ++child)
        if (Object* found = hit(**child, {}, at)) return found;
    return nullptr;
}

void Pointer::send(const std::string& name, Pointing what) {
    Object* object = scene_.find(name);
    if (!object) return;
    const Handler handler = (*object)[what];  // a copy: the handler may erase its object
    if (handler) handler();
}

// What the hand rests on, though it may not be pressed just now.
Object* Pointer::touched() const {
    Object* top = hit(at_);
    if (!top || top->name != lock || locked_for_ > short_lock) return top;
    // The veil's input goes off just for this second look and must be back on before the return.
    // What lies beneath counts only if it was hovered already; otherwise the veil is the answer.
    top->input = false;
    Object* beneath = hit(at_);
    top->input = true;
    return beneath && beneath->name == hovered_ ? beneath : top;
}

// Worked out anew in every step, so that a veil that rises or goes sends leave and enter.
void Pointer::hover() {
    if (dragged()) return;  // the hand is full
    Object* now = touched();
    if (now ? now->name == hovered_ : hovered_.empty()) return;
    // Names are copied because the leave handler may erase the new object or change hovered_;
    // `now` must not be used once a handler has run.
    const std::string before = hovered_, entered = now ? now->name : "";
    const Handler farewell = std::exchange(farewell_, now ? (*now)[Pointing::Leave] : Handler());
    hovered_ = entered;
    if (scene_.find(before)) send(before, Pointing::Leave);
    else if (farewell) farewell();  // it has been erased; without a word the cursor would stay as it was over it
    send(entered, Pointing::Enter);
}

void Pointer::start_drag(Object& object) { take(object, at_); }

void Pointer::take(Object& object, Point by) {
    dragged_ = object.name;
    const Object& space = object.parent ? *object.parent : scene_.root();
    const Point hand = scene_.to_local(space, by);
    // Keeps the distance between hand and object: at x 100, gripped at 92, the grip is 8, and a
    // hand at 150 puts the object at 158.
    grip_ = {object.x - hand.x, object.y - hand.y};
    send(dragged_, Pointing::DragStart);
}

void Pointer::step(double seconds) {
    const Object* veil = scene_.find(lock);
    locked_for_ = veil && veil->input ? locked_for_ + seconds : 0;
    std::vector<Event> events;
    // The queue is swapped out, so events that handlers add wait for the next step.
    events.swap(events_);
    for (const Event& event : events) {
        at_ = event.at;
        if (event.kind == Event::Moved) {
            if (button_ && !dragged() && !pressed_.empty() &&
                std::hypot(at_.x - pressed_at_.x, at_.y - pressed_at_.y) > drag_starts_after) {
                Object* object = scene_.find(pressed_);
                // Gripped at the point of the press, not the present one, so the object catches up
                // with the pixels it took to start the drag.
                if (object && object->drag) take(*object, pressed_at_);
            }
            if (Object* object = dragged()) {
                if ((*object)[Pointing::Drag]) {
                    send(dragged_, Pointing::Drag);
                } else if (object->parent) {
                    const Point hand = scene_.to_local(*object->parent, at_);
                    object->x = hand.x + grip_.x;
                    object->y = hand.y + grip_.y;
                }
            }
            continue;
        }
        const bool pressing = event.kind == Event::Pressed;
        button_ = pressing;
        // A press ends a drag as well as a release, for drags begun by code. The name is cleared
        // before the handler runs, which may then start a new drag.
        if (dragged()) {  // the drop reaches what is dragged even while its input is off
            const std::string dropped = std::exchange(dragged_, "");
            pressed_.clear();
            send(dropped, Pointing::Drop);
        } else if (pressing) {
            const Object* under = hit(at_);
            // The name is taken before hover(), whose handlers may erase the object.
            pressed_ = under ? under->name : "";
            pressed_at_ = at_;
            hover();  // a finger comes down without having moved there
            for (const std::string& name : std::vector(overhear))
                if (const Object* listener = scene_.find(name); listener && scene_.takes_input(*listener))
                    send(name, Pointing::Press);
            send(pressed_, Pointing::Press);
        } else if (const std::string pressed = std::exchange(pressed_, ""); !pressed.empty()) {
            const Object* under = hit(at_);
            if (under && under->name == pressed) send(pressed, Pointing::Release);
        }
    }
    hover();
}

bool Pointer::overlap(const Object& a, const Object& b) const {
    const auto p = corners(a, scene_.world(a)), q = corners(b, scene_.world(b));
    // Two turned rectangles are apart exactly when one of their edges has all of the other on its far side.
    const auto apart = [](const std::array<Point, 4>& one, const std::array<Point, 4>& other) {
        // Opposite edges are parallel, so two are enough. All corners are projected onto the edge:
        // spans of 0 to 10 and 12 to 20 leave a gap, so the two are apart; spans that just touch
        // are not.
        for (int edge = 0; edge < 2; ++edge) {
            const Point along{one[edge + 1].x - one[edge].x, one[edge + 1].y - one[edge].y};
            float low[2] = {1e30f, 1e30f}, high[2] = {-1e30f, -1e30f};
            for (int i = 0; i < 4; ++i) {
                const float s = one[i].x * along.x + one[i].y * along.y,
                            t = other[i].x * along.x + other[i].y * along.y;
                low[0] = std::min(low[0], s), high[0] = std::max(high[0], s);
                low[1] = std::min(low[1], t), high[1] = std::max(high[1], t);
            }
            if (high[0] < low[1] || high[1] < low[0]) return true;
        }
        return false;
    };
    // Both ways are needed, since for turned rectangles the gap may show along the edges of just
    // one.
    return !apart(p, q) && !apart(q, p);
}

bool Pointer::covers(const Object& object, Point on_screen) const {
    return inside(area_of(object), scene_.to_local(object, on_screen));
}

bool Pointer::dropped_on(const Object& dragged, const Object& target, const Object& place) const {
    return scene_.takes_input(target) && scene_.running(target) && lies_over(dragged, target, place);
}

bool Pointer::lies_over(const Object& dragged, const Object& target, const Object& place) const {
    // The climb starts at the target itself, so a target that is `place` passes too.
    const Object* up = &target;
    while (up && up != &place) up = up->parent;
    return up && overlap(dragged, target);
}

// Forgets without sending Leave or Drop. The position stays, so the next step works out the hover
// from there.
void Pointer::clear() {
    events_.clear();
    hovered_.clear();
    farewell_ = {};
    pressed_.clear();
    dragged_.clear();
    overhear.clear();
    lock.clear();
    cursor = 1;
}

}  // namespace engine
