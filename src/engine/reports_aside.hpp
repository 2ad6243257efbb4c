// Faults that other threads report, such as those that make pictures and sounds. The listener may be the game itself,
// which only its own thread may touch, so they wait for it.
#pragma once

namespace engine {

// In the thread that set the listener. Each step of the engine calls it, and so does the next listener.
void pass_on_reports();

}  // namespace engine
