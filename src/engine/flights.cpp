/*
 * Moves objects along timed flights and looks them up by name at each step, so one that has
 * disappeared is simply no longer moved. start() notes the origin, step() advances the time and
 * has place() set the position, and the ends run after the loop.
 */
#include "engine/flights.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

void Flights::start(Flight flight) {
    Flying f;
    static_cast<Flight&>(f) = std::move(flight);
    if (const Object* object = scene_.find(f.obj_name)) {
        f.from = scene_.world(*object)({});
        f.to = f.from;
        f.from_scale = object->scale_x;
    }
    f.length = f.type == Flight::InventoryToCursor ? 0.12f : f.type == Flight::CursorToInventory ? 0.35f : 0.6f;
    // A red_time of 0.2 shortens 0.35 to 0.15 seconds, while one of 0.6 is held at 0.05. The
    // length has to stay above 0, as step() divides by it.
    f.length = std::max(0.05f, f.length - f.red_time);
    flights_.push_back(std::move(f));
}

void Flights::stop(Flight::Type type, std::string_view obj_name) {
    std::erase_if(flights_, [&](const Flying& f) { return f.type == type && f.obj_name == obj_name; });
}

void Flights::place(Flying& f, float part) {
    Object* object = scene_.find(f.obj_name);
    if (!object || !object->parent) return;
    const Object* target = scene_.find(f.toobj_name);
    if (f.type == Flight::InventoryToCursor) f.to = pointer_.at();
    else if (target) f.to = scene_.world(*target)({});  // gone: on to where it was
    const float eased = ease(SlowBoth, part);
    // The sine below is 0 at both ends and 1 halfway, so y is 90 less in the middle and the
    // landing place stays the same.
    Point at{f.from.x + (f.to.x - f.from.x) * eased, f.from.y + (f.to.y - f.from.y) * eased};
    if (f.type == Flight::SceneToInventory || f.type == Flight::SceneToTaskPanel)
        at.y -= 90 * std::sin(3.14159265f * eased);  // a small arc reads as a throw
    const Point local = scene_.to_local(*object->parent, at);
    object->x = local.x;
    object->y = local.y;
    if (f.type == Flight::CursorToInventory)
        object->scale_x = object->scale_y = f.from_scale + (f.scale - f.from_scale) * eased;
    if (f.show)
        if (Object* grown = scene_.find(f.toobj_name)) grown->scale_x = grown->scale_y = part < 1 ? 0.f : 1.f;
}

void Flights::step(double seconds) {
    if (paused_ || flights_.empty()) return;
    std::vector<End> ends;
    for (Flying& f : flights_) {
        f.passed += static_cast<float>(seconds);
        place(f, std::min(1.f, f.passed / f.length));
        // `arrived` keeps a flight that stays at the cursor from ending again at each step.
        if (!f.arrived && f.passed >= f.length) {
            f.arrived = true;
            if (f.end_trig) ends.push_back(std::move(f.end_trig));
        }
    }
    // What was lifted stays at the cursor until it is let go; all other flights are over.
    std::erase_if(flights_, [](const Flying& f) { return f.arrived && f.type != Flight::InventoryToCursor; });
    // Run last, since an end may start or stop flights and so change the list that the loop goes
    // through.
    for (const End& end : ends) end();
}

}  // namespace engine
