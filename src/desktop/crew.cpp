/*
 * Shares the numbered parts of one job between the caller and a few waiting threads. The run
 * method publishes the job under the lock and wakes the helpers; all then draw numbers from next_
 * and let go of the lock while a part runs. It returns once done_ reaches count_, so the borrowed
 * function outlives its last use.
 */
#include "desktop/crew.hpp"

#include <algorithm>

namespace desktop {

Crew::Crew() {
    // The caller is one of the crew, hence the start at 1: 8 hardware threads give 5 helpers, and
    // an unknown number, reported as 0, gives none.
    for (unsigned i = 1; i < std::min(std::thread::hardware_concurrency() * 3 / 4, 6u); ++i)
        threads_.emplace_back([this](std::stop_token stop) {
            std::unique_lock hold(lock_);
            while (wake_.wait(hold, stop, [this] { return next_ < count_; })) work(hold);
        });
}

void Crew::work(std::unique_lock<std::mutex>& hold) {
    while (next_ < count_) {
        const int mine = next_++;
        hold.unlock();
        (*part_)(mine);
        hold.lock();
        if (++done_ == count_) finished_.notify_one();
    }
}

void Crew::run(int count, const std::function<void(int)>& part) {
    std::unique_lock hold(lock_);
    part_ = &part;
    count_ = count, next_ = done_ = 0;
    if (count > 1) wake_.notify_all();
    work(hold);
    finished_.wait(hold, [this] { return done_ == count_; });
}

}  // namespace desktop
