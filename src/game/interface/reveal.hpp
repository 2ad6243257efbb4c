// How a widget comes and goes: seen from the start of its coming to the end of its going, pressed only in between.
#pragma once

#include "engine/engine.hpp"

namespace game {

struct Reveal {
    std::string group;       // is switched on and off
    std::string moved = {};  // fades or slides; the group itself when not given
    engine::Property property = engine::Alpha;
    float hidden = 0, shown = 1;
    float seconds = .3f;
    engine::Curve in = engine::SlowBoth, out = engine::SlowBoth;
};

// Each runs the whole way, and drops the end of one that was still running.
void reveal(engine::Engine&, const Reveal&, engine::End = {});
void conceal(engine::Engine&, const Reveal&, engine::End = {});

}  // namespace game
