// Keeps a widget at its edge of the screen, however wide that is.
#pragma once

#include "engine/engine.hpp"

namespace game {

// How far the screen reaches beyond the design space, on either side.
inline float edge_offset(const engine::Engine& engine) { return (engine.width - 1024) / 2; }

struct Edge {
    float x;                         // on a screen of 1024
    int direction = 0;               // -1 follows the left edge, 1 the right one
    std::optional<float> wide = {};  // instead: its x on a wide screen, as far as the screen has grown that much
};
float edge_x(const engine::Engine&, const Edge&);

// Places the object now, and again whenever the screen changes, for as long as the result is kept.
[[nodiscard]] engine::Messages::Subscription keep_at_edge(engine::Engine&, std::string object, Edge);
// For one that stands where its layout has put it, and at this x on a wide screen.
[[nodiscard]] inline engine::Messages::Subscription keep_in_corner(engine::Engine& engine, std::string object,
                                                                   float wide) {
    const float x = engine.scene[object].x;
    return keep_at_edge(engine, std::move(object), {.x = x, .wide = wide});
}

}  // namespace game
