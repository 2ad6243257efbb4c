#include "engine/report.hpp"

#include <iostream>
#include <mutex>
#include <set>
#include <utility>

namespace engine {

namespace {
Listener& listener() {
    static Listener heard;
    return heard;
}
std::mutex one_at_a_time;  // pictures are made, and their faults found, beside the game
}  // namespace

void report(const std::string& fault) {
    const std::lock_guard hold(one_at_a_time);
    static std::set<std::string> told;  // what is wrong in every frame is said once
    if (listener()) listener()(fault);
    else if (told.insert(fault).second) std::cerr << fault << '\n';
}

Listener hear_reports(Listener heard) {
    const std::lock_guard hold(one_at_a_time);
    return std::exchange(listener(), std::move(heard));
}

}  // namespace engine
