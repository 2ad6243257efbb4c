// Where faults in data are told. The player sees nothing of it; developers and tests do.
#pragma once

#include <functional>
#include <string>

namespace engine {

void report(const std::string& fault);

// Replaces the standard error stream, for tests; an empty listener brings it back.
// Gives the one that listened before.
using Listener = std::function<void(const std::string&)>;
Listener hear_reports(Listener);

}  // namespace engine
