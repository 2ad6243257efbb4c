#include "engine/report.hpp"

#include <iostream>
#include <set>
#include <utility>

namespace engine {

namespace {
std::function<void(const std::string&)>& listener() {
    static std::function<void(const std::string&)> heard;
    return heard;
}
}  // namespace

void report(const std::string& fault) {
    static std::set<std::string> told;  // what is wrong in every frame is said once
    if (listener()) listener()(fault);
    else if (told.insert(fault).second) std::cerr << fault << '\n';
}

Listener hear_reports(Listener heard) { return std::exchange(listener(), std::move(heard)); }

}  // namespace engine
