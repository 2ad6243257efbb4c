// The debug trace: where the log's lines and those of the developers' tools end up.
#pragma once

#include <functional>
#include <string_view>

namespace game {

void debug_trace(std::string_view line);
// For the rest of the process, in place of the standard error stream; an empty listener brings that back.
void redirect_trace(std::function<void(std::string_view)>);

}  // namespace game
