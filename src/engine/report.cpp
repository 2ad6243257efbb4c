#include "engine/report.hpp"
#include "engine/reports_aside.hpp"

#include <iostream>
#include <mutex>
#include <set>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

namespace {
struct Desk {
    std::mutex lock;  // for all below
    Listener listener;
    std::thread::id listens;  // the thread that set it, and alone calls and replaces it
    std::vector<std::string> waiting;
    std::set<std::string> told;  // what is wrong in every frame is said once
};
Desk& desk() {
    static Desk only;
    return only;
}
}  // namespace

void report(const std::string& fault) {
    Desk& here = desk();
    std::unique_lock hold(here.lock);
    if (!here.listener) {
        if (here.told.insert(fault).second) std::cerr << fault << '\n';
        return;
    }
    if (here.listens != std::this_thread::get_id()) return here.waiting.push_back(fault);
    hold.unlock();  // it may find a fault itself
    here.listener(fault);
}

void pass_on_reports() {
    Desk& here = desk();
    std::unique_lock hold(here.lock);
    if (here.waiting.empty() || here.listens != std::this_thread::get_id()) return;
    const std::vector<std::string> faults = std::exchange(here.waiting, {});
    hold.unlock();
    for (const std::string& fault : faults) report(fault);
}

Listener hear_reports(Listener heard) {
    pass_on_reports();
    Desk& here = desk();
    const std::lock_guard hold(here.lock);
    here.listens = std::this_thread::get_id();
    return std::exchange(here.listener, std::move(heard));
}

}  // namespace engine
