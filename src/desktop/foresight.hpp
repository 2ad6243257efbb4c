// Which parts of the scene may be seen soon, so that only their pictures are painted ahead.
#pragma once

#include "engine/scene.hpp"

namespace desktop {

struct Foresight {
    std::vector<const engine::Object*> shown;           // the room and its open close-ups, with what is hidden in them
    std::vector<const engine::Object*> one_press_away;  // behind their gates, and the items that open
    std::vector<const engine::Object*> widgets;
};
Foresight foresee(engine::Scene&);

}  // namespace desktop
