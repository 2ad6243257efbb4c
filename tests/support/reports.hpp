// For tests that expect the engine to report: while this lives, reports are kept instead of failing the test.
#pragma once

#include "engine/report.hpp"

#include <string>
#include <vector>

struct Reports : std::vector<std::string> {
    Reports() : before_(engine::hear_reports([this](const std::string& fault) { push_back(fault); })) {}
    Reports(const Reports&) = delete;
    ~Reports() { engine::hear_reports(before_); }

private:
    engine::Listener before_;
};
