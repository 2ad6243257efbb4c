#include "desktop/sound/worker.hpp"

#include <SDL2/SDL_thread.h>

namespace desktop {

void Worker::add(std::function<void()> job) {
    const std::lock_guard hold(lock_);
    jobs_.push_back(std::move(job));
    wake_.notify_one();
}

void Worker::finish() {
    std::unique_lock hold(lock_);
    idle_.wait(hold, [this] { return jobs_.empty(); });
}

void Worker::work(std::stop_token stop) {
    std::unique_lock hold(lock_);
    while (wake_.wait(hold, stop, [this] { return !jobs_.empty(); }) && !stop.stop_requested()) {
        hold.unlock();
        jobs_.front()();  // adding to a deque leaves its elements where they are
        hold.lock();
        jobs_.pop_front();
        if (jobs_.empty()) idle_.notify_all();
    }
    SDL_TLSCleanup();  // the library keeps its last error for each thread
}

}  // namespace desktop
