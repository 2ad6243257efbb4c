/*
 * Sends a trace line to the one listener of the process, or to standard error without one.
 */
#include "game/shared/trace.hpp"

#include <iostream>

namespace game {

namespace {
std::function<void(std::string_view)> listener;
}

void debug_trace(std::string_view line) {
    if (listener) listener(line);
    else std::cerr << line << '\n';
}

void redirect_trace(std::function<void(std::string_view)> to) { listener = std::move(to); }

}  // namespace game
