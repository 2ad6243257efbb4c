/*
 * Keeps the objects in two orders at once: a table by name, which owns them, and a tree of plain
 * pointers, which gives drawing order, place and visibility. New objects come in through add and
 * are hung in the tree by insert; erase takes them out of both and moves them to grave_, where
 * they stay readable until bury. Places are worked out on demand by multiplying the local
 * transforms from an object up to the top of its tree. Questions such as shown walk the same way
 * and also demand that the walk ends at root_.
 */
#include "engine/scene.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

// The right side is applied first: (outer * inner)(p) equals outer(inner(p)), so a parent stands
// to the left of its child.
Transform Transform::operator*(const Transform& in) const {
    return {a * in.a + c * in.b, b * in.a + d * in.b,     a * in.c + c * in.d,
            b * in.c + d * in.d, a * in.x + c * in.y + x, b * in.x + d * in.y + y};
}

Transform Transform::inverse() const {
    const float det = a * d - b * c;
    // Every point then maps to (1e9, 1e9).
    if (det == 0) return {0, 0, 0, 0, 1e9f, 1e9f};  // scaled to nothing: no point of the screen lies in it
    const float ia = d / det, ib = -b / det, ic = -c / det, id = a / det;
    // The shift is the old one taken through the inverted matrix and negated, which brings (x, y)
    // back to (0, 0).
    return {ia, ib, ic, id, -(ia * x + ic * y), -(ib * x + id * y)};
}

Transform local(const Object& o) {
    Transform t;
    if (o.angle == 0) {
        t.a = o.scale_x, t.d = o.scale_y;
    } else {
        const float sine = std::sin(o.angle), cosine = std::cos(o.angle);
        // Radians: a quarter turn takes (1, 0) to (0, -1). Scaling comes before turning.
        t = {cosine * o.scale_x, -sine * o.scale_x, sine * o.scale_y, cosine * o.scale_y, 0, 0};
    }
    // Keeps the pivot at x + pivot.x whatever the scale and angle. With x 10, pivot 5 and scale 2
    // the shift is 10 + 5 - 10 = 5, and the pivot lands on 2 * 5 + 5 = 15.
    t.x = o.x + o.pivot.x - (t.a * o.pivot.x + t.c * o.pivot.y);
    t.y = o.y + o.pivot.y - (t.b * o.pivot.x + t.d * o.pivot.y);
    return t;
}

Scene::Scene() { clear(); }

void Scene::clear() {
    // The objects outlive the table entries, whose keys point into them. The erasing callback is
    // not called here.
    for (auto& [name, object] : names_) grave_.push_back(std::move(object));
    names_.clear();
    erased_.clear();
    scrap_ = std::make_unique<Object>();
    root_ = level_ = nullptr;
    root_ = &create(Kind::Object, "root");
    level_ = &create(Kind::Object, "level", root_);
}

Object* Scene::find(std::string_view name) const {
    const auto found = names_.find(name);
    return found == names_.end() ? nullptr : found->second.get();
}

Object* Scene::expect(std::string_view name) const {
    Object* object = find(name);
    // A name erased since the last clear is no fault, so scripts may go on naming objects that are
    // gone.
    if (!object && !name.empty() && !erased_.contains(std::string(name)))
        report("the level never had an object \"" + std::string(name) + "\"");
    return object;
}

Object& Scene::operator[](std::string_view name) {
    if (Object* object = expect(name)) return *object;
    *scrap_ = Object{};
    // Wiped on each miss, so nothing written for one missing name shows up under the next. The
    // reference is shared by all misses.
    return *scrap_;
}

Object& Scene::add(std::unique_ptr<Object> object) {
    if (find(object->name)) report("the object \"" + object->name + "\" is made a second time");
    // The old holder must go first, with its children, because emplace leaves a taken key as it
    // is.
    erase(object->name);
    object->serial = ++made_;
    Object& added = *object;
    // The key is a view of the object's own name, so that name must not change while the object is
    // in the table.
    names_.emplace(added.name, std::move(object));
    return added;
}

Object& Scene::create(Kind kind, std::string name, Object* parent) {
    auto object = std::make_unique<Object>();
    object->name = std::move(name);
    object->kind = kind;
    Object& made = add(std::move(object));
    if (parent) insert(*parent, made);
    return made;
}

void Scene::insert(Object& parent, Object& object) {
    object.parent = &parent;
    // Children stay sorted by z, and a newcomer goes behind its equals: z 2 put into 1, 2, 2, 3
    // becomes the fourth. The search relies on that order, so the z of an attached object must be
    // changed through set_z.
    auto above = std::upper_bound(parent.children.begin(), parent.children.end(), object.z,
                                  [](float z, const Object* other) { return z < other->z; });
    parent.children.insert(above, &object);
}

void Scene::take_out(Object& object) {
    if (object.parent) std::erase(object.parent->children, &object);
    object.parent = nullptr;
}

void Scene::attach(Object& object, Object& parent) {
    if (&parent == scrap_.get() || &object == scrap_.get()) return;
    // A loop in the tree would make world and the other upward walks run forever.
    for (const Object* up = &parent; up; up = up->parent)
        if (up == &object) return;  // never below itself
    take_out(object);
    insert(parent, object);
}

void Scene::attach(std::string_view name, std::string_view parent) {
    Object *object = expect(name), *above = expect(parent);
    if (object && above) attach(*object, *above);
}

void Scene::detach(Object& object) { take_out(object); }

void Scene::erase(std::string_view name) {
    if (Object* object = find(name)) erase(*object);
}

void Scene::erase(Object& object) {
    // The name check also turns away the scrap object and whatever already lies in the grave, so
    // erasing twice does no harm.
    if (&object == root_ || &object == level_ || find(object.name) != &object) return;
    // The nested calls shorten the child list in the same way, which is what ends the loop below.
    take_out(object);
    while (!object.children.empty()) erase(*object.children.back());
    // Children have been told before their parent, and the object can still be found by name.
    if (erasing) erasing(object);
    erased_.insert(object.name);
    // Looked up after the callback, since objects made there could rehash the table and spoil an
    // earlier iterator.
    const auto found = names_.find(object.name);
    grave_.push_back(std::move(found->second));
    names_.erase(found);
}

Object& Scene::clone(const Object& original, Object& parent, const std::string& suffix) {
    auto twin = std::make_unique<Object>(original);
    twin->name += suffix;
    twin->parent = nullptr;
    twin->children.clear();
    twin->moving = 0;
    // A copy of the list, because parent may be the original itself, and inserting the twin would
    // then change the list being walked.
    const std::vector<Object*> children = original.children;
    Object& copy = add(std::move(twin));
    insert(parent, copy);
    for (const Object* child : children) clone(*child, copy, suffix);
    return copy;
}

void Scene::set_z(Object& object, float z) {
    object.z = z;
    if (Object* parent = object.parent) {
        std::erase(parent->children, &object);
        insert(*parent, object);
    }
}

Transform Scene::world(const Object& object) const {
    Transform t = local(object);
    for (const Object* up = object.parent; up; up = up->parent) t = local(*up) * t;
    return t;
}

Point Scene::position_in(const Object& of, const Object& space) const {
    // The place of an object means its pivot, not its corner.
    const Transform here = world(of);
    return to_local(space, here(of.pivot));
}

Point Scene::to_local(const Object& space, Point on_screen) const { return world(space).inverse()(on_screen); }

// Shared ancestors cancel out. Scales are ignored, mirroring included, and the result is not
// brought into one turn.
float Scene::angle_in(const Object& of, const Object& space) const {
    float angle = 0;
    for (const Object* up = &of; up; up = up->parent) angle += up->angle;
    for (const Object* up = &space; up; up = up->parent) angle -= up->angle;
    return angle;
}

void Scene::move_into(Object& object, Object& parent) {
    // Must be measured before attach changes the parent. Angle and scale keep their local values,
    // so the look may still change.
    const Point place = position_in(object, parent);
    attach(object, parent);
    object.x = place.x - object.pivot.x;
    object.y = place.y - object.pivot.y;
}

bool Scene::shown(const Object& object) const {
    const Object* up = &object;
    for (; up->parent; up = up->parent)
        if (!up->visible) return false;
    // A detached object ends its walk at another top and counts as not shown.
    return up == root_ && up->visible;
}

bool Scene::running(const Object& object) const {
    const Object* up = &object;
    for (; up->parent; up = up->parent)
        if (!up->active) return false;
    return up == root_ && up->active;
}

bool Scene::takes_input(const Object& object) const {
    const Object* up = &object;
    for (; up->parent; up = up->parent)
        if (!up->input || !up->visible) return false;
    return up == root_ && up->input && up->visible;
}

void Scene::each(const std::function<void(Object&)>& visit) {
    // Works on a list taken beforehand, so visit may create or erase. New objects are not visited,
    // erased ones still are, and bury must not run meanwhile.
    std::vector<Object*> all;
    all.reserve(names_.size());
    for (auto& [name, object] : names_) all.push_back(object.get());
    std::sort(all.begin(), all.end(), [](const Object* a, const Object* b) { return a->serial < b->serial; });
    for (Object* object : all) visit(*object);
}

}  // namespace engine
