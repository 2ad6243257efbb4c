#include "engine/report.hpp"

#include <iostream>

namespace engine {

namespace {
std::function<void(const std::string&)>& listener() {
    static std::function<void(const std::string&)> heard;
    return heard;
}
}  // namespace

void report(const std::string& fault) {
    if (listener()) listener()(fault);
    else std::cerr << fault << '\n';
}

void hear_reports(std::function<void(const std::string&)> heard) { listener() = std::move(heard); }

}  // namespace engine
