// What the phone layer and the platform tell each other.
#pragma once

#include <string>

namespace game {

// From the platform
struct NotificationsWanted {};
struct ApplicationLoadingComplete {};
struct ConnectionRestored {};
struct SignInResult {
    std::string result;
};  // "complete", "error", "canceled" or "unknown"

// To the platform
struct MenuLoadingComplete {};
struct Reconnect {};
struct AnotherUserRetry {};

}  // namespace game
