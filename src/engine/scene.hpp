// The tree of all objects, found by their unique names.
#pragma once

#include "engine/object.hpp"

#include <memory>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

namespace engine {

// Where an object lies: turns, scales and moves a point of its own space into another.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
    Point operator()(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    Transform operator*(const Transform& inner) const;
    Transform inverse() const;
};
Transform local(const Object&);

class Scene {
public:
    Scene();

    Object& root() { return *root_; }    // what is drawn hangs below it
    Object& level() { return *level_; }  // the play itself; the HUD lies above it

    Object* find(std::string_view name) const;
    // For what should be there, or have been: a name that the level never had is reported. "" names nothing.
    Object* expect(std::string_view name) const;
    // Acting on an object that does not exist does nothing: a missing name gives a scrap object to write on.
    Object& operator[](std::string_view name);

    // A name that is taken goes to the newer object, and is reported.
    Object& create(Kind, std::string name, Object* parent = nullptr);
    Object& create(Kind kind, std::string name, std::string_view parent) {
        return create(kind, std::move(name), expect(parent));
    }
    void attach(Object&, Object& parent);  // keeps the local values, comes to lie above equal z
    void attach(std::string_view name, std::string_view parent);
    void detach(Object&);               // stays alive and can be found, is neither drawn nor hit
    void erase(std::string_view name);  // with all that hangs below it
    void erase(Object& object);
    Object& clone(const Object&, Object& parent, const std::string& suffix);
    void set_z(Object&, float z);  // comes to lie above equal z, even when z stays the same

    Transform world(const Object&) const;
    Point position_in(const Object& of, const Object& space) const;
    Point to_local(const Object& space, Point on_screen) const;
    float angle_in(const Object& of, const Object& space) const;
    void move_into(Object&, Object& parent);  // attaches and keeps the place on the screen

    bool shown(const Object&) const;    // hangs below the root, and nothing above it is invisible
    bool running(const Object&) const;  // shown in the tree and active all the way up
    bool takes_input(const Object&) const;

    std::size_t size() const { return names_.size(); }
    void each(const std::function<void(Object&)>& visit);  // all of them, in the order of their making

    // Called with every object that goes, before it goes.
    std::function<void(Object&)> erasing;
    // Erased objects stay readable until here, so that a callback may erase its own object.
    void bury() { grave_.clear(); }
    void clear();

private:
    Object& add(std::unique_ptr<Object>);
    void take_out(Object&);
    void insert(Object& parent, Object&);

    std::unordered_map<std::string_view, std::unique_ptr<Object>> names_;
    std::unordered_set<std::string> erased_;
    unsigned made_ = 0;
    std::vector<std::unique_ptr<Object>> grave_;
    Object *root_ = nullptr, *level_ = nullptr;
    std::unique_ptr<Object> scrap_;
};

}  // namespace engine
