/*
 * Works out an object's x for the present screen width and sets it anew at each change of the
 * screen mode.
 */
#include "game/interface/edge.hpp"

#include <algorithm>

namespace game {

float edge_x(const engine::Engine& engine, const Edge& edge) {
    const float offset = std::max(0.f, edge_offset(engine));
    // On a screen of 1224 the offset is 100: from x 400, a `wide` of 460 is reached in full, but
    // one of 600 only as far as 500.
    if (edge.wide) return edge.x + std::clamp(*edge.wide - edge.x, -offset, offset);
    return edge.x + static_cast<float>(edge.direction) * offset;
}

engine::Messages::Subscription keep_at_edge(engine::Engine& engine, std::string object, Edge edge) {
    const auto place = [&engine, object = std::move(object), edge](const engine::ScreenModeChanged&) {
        engine.scene[object].x = edge_x(engine, edge);
    };
    place({});
    return engine.messages.on<engine::ScreenModeChanged>(place);
}

}  // namespace game
