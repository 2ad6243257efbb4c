/*
 * Runs one tween in either direction between the hidden and the shown value. The group's switches
 * are set again at the end, before the caller's `end` runs, so that it finds the final state.
 */
#include "game/interface/reveal.hpp"

namespace game {

namespace {
void run(engine::Engine& engine, const Reveal& how, bool shows, engine::End end) {
    const float from = shows ? how.hidden : how.shown, to = shows ? how.shown : how.hidden;
    engine.motion.tween(how.moved.empty() ? how.group : how.moved, how.property,
                        {{0, 0, from}, {how.seconds, shows ? how.in : how.out, to}},
                        {.end = [&engine, name = how.group, shows, end = std::move(end)] {
                            engine::Object& group = engine.scene[name];
                            group.active = group.visible = group.input = shows;
                            if (end) end();
                        }});
}
}  // namespace

void reveal(engine::Engine& engine, const Reveal& how, engine::End end) {
    engine.scene[how.group].active = engine.scene[how.group].visible = true;
    run(engine, how, true, std::move(end));
}

void conceal(engine::Engine& engine, const Reveal& how, engine::End end) {
    // Presses stop at once, though the group stays in sight until the tween is over.
    engine.scene[how.group].input = false;
    run(engine, how, false, std::move(end));
}

}  // namespace game
