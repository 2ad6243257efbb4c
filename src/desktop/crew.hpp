// Threads that stand by to help with a frame. Nobody waits for one that is slow to wake: the others do its share.
#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace desktop {

class Crew {
public:
    Crew();
    // Runs `part(i)` for 0 to count - 1, and takes part itself.
    void run(int count, const std::function<void(int)>& part);

private:
    void work(std::unique_lock<std::mutex>&);

    std::mutex lock_;  // for all below
    std::condition_variable_any wake_, finished_;
    const std::function<void(int)>* part_ = nullptr;
    int count_ = 0, next_ = 0, done_ = 0;
    std::vector<std::jthread> threads_;
};

}  // namespace desktop
