/*
 * Slides a button in and out at the edge of the screen by handing reveal() and conceal() the same
 * description. The outer group is switched on and off while the inner part moves.
 */
#include "game/interface/sliding_button.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"

namespace game {

SlidingButton::SlidingButton(Level& level, std::string root_name, float z, float x, std::function<void()> press)
    : Widget(level, std::move(root_name), z, Seen::InPlay, Notch::ShrinksAndCrops),
      x_(x),
      place_(keep_at_edge(engine_, name + "_impl", {x, -1})) {
    make_button(engine_, {.area = "obj_" + name, .glow = "spr_" + name + "_focus", .press = std::move(press)});
}

// Built anew for each call, so that both ends follow where the edge lies at that moment.
Reveal SlidingButton::slide() const {
    return {.group = "obj_" + name + "_impl_root",
            .moved = name + "_impl",
            .property = engine::X,
            .hidden = edge_x(engine_, {-80, -1}),
            .shown = edge_x(engine_, {x_, -1}),
            .seconds = .6f,
            .in = engine::SlowEnd,
            .out = engine::SlowStart};
}

void SlidingButton::Show() { reveal(engine_, slide()); }
void SlidingButton::Hide() { conceal(engine_, slide()); }

}  // namespace game
