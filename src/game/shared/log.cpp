/*
 * Puts a tag for the level before a message and passes it to the trace, once the log has been
 * enabled.
 */
#include "game/shared/log.hpp"

#include "game/shared/trace.hpp"

namespace game {

namespace {
bool enabled = false;
constexpr const char* tags[] = {"[ cmn.UNKNOWN ]", "[ cmn.INFO ]   ", "[ cmn.MESSAGE ]", "[ cmn.WARNING ]",
                                "[ cmn.ERROR ]  "};
}  // namespace

void enable_log(bool on) { enabled = on; }

void LogTrace(LogLevel level, std::string_view text) {
    // Levels count from 1 and tags from 0, so anything outside the range must stop here.
    if (!enabled || level == LogLevel::info || level < LogLevel::unknown || level > LogLevel::error) return;
    debug_trace(std::string(tags[static_cast<int>(level) - 1]) + " || " + std::string(text));
}

}  // namespace game
