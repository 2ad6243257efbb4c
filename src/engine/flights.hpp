// Carries objects between the scene, the inventory and the cursor.
#pragma once

#include "engine/motion.hpp"
#include "engine/pointer.hpp"

namespace engine {

struct Flight {
    enum Type { SceneToInventory, InventoryToCursor, CursorToInventory, SceneToTaskPanel } type;
    std::string obj_name;    // what flies
    std::string toobj_name;  // where it lands or belongs
    bool show = false;       // the target waits at scale 0 and grows as the flight lands
    float scale = 1;         // of the flying object when it is back in the inventory
    float red_time = 0;      // it arrives so many seconds sooner
    End end_trig = {};
};

class Flights {
public:
    Flights(Scene& scene, Pointer& pointer) : scene_(scene), pointer_(pointer) {}

    void start(Flight);
    void stop(Flight::Type, std::string_view obj_name);  // where it is, without its end
    void pause(bool paused) { paused_ = paused; }
    void step(double seconds);
    void clear() { flights_.clear(); }

private:
    struct Flying : Flight {
        Point from, to;
        float passed = 0, length = 0, from_scale = 1;
        bool arrived = false;
    };
    void place(Flying&, float part);

    Scene& scene_;
    Pointer& pointer_;
    std::vector<Flying> flights_;
    bool paused_ = false;
};

}  // namespace engine
