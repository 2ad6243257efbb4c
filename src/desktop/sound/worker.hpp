// Does one job after the other, while the game goes on.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace desktop {

class Worker {
public:
    void add(std::function<void()> job);
    void finish();  // waits until nothing is left to do

private:
    void work(std::stop_token);

    std::mutex lock_;
    std::condition_variable_any wake_, idle_;
    std::deque<std::function<void()>> jobs_;  // the first one is being done
    std::jthread thread_{[this](std::stop_token stop) { work(stop); }};
};

}  // namespace desktop
