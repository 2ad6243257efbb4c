// What developers read while the game runs. Players' builds say nothing.
#pragma once

#include <string_view>

namespace game {

enum class LogLevel { unknown = 1, info, message, warning, error };

void LogTrace(LogLevel, std::string_view text);
inline void LogTrace(std::string_view text) { LogTrace(LogLevel::unknown, text); }
void enable_log(bool enabled);  // all but `info`, which tells too much

}  // namespace game
