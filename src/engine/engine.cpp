#include "engine/engine.hpp"

#include <utility>

namespace engine {

void Engine::switch_level(std::function<void()> start) {
    if (!next_level_) next_level_ = std::move(start);
}

void Engine::reload() {
    const std::function<void()> start = std::exchange(next_level_, {});
    motion.clear();
    flights.clear();
    pointer.clear();
    sounds.stop_all();
    scene.clear();
    loading_ = true;
    start();
    loading_ = false;
    scene.bury();
}

void Engine::step(double seconds) {
    if (next_level_) reload();
    motion.step(seconds);
    flights.step(seconds);
    sounds.step(seconds);
    pointer.step();
    scene.bury();
    if (next_level_) reload();
}

}  // namespace engine
