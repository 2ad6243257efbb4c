// A run of the bot that nobody watches: keeps it away from the players' saves, and tells how it went.
#pragma once

#include "engine/engine.hpp"
#include "game/cheater/messages.hpp"
#include "game/platform/platform.hpp"

#include <optional>

namespace game {

// Outlives the game that it watches.
class UnattendedRun {
public:
    static bool asked_for(const engine::Engine&, const std::filesystem::path& assets, const Configuration&);

    explicit UnattendedRun(engine::Engine&);  // throws when no folder can be made
    ~UnattendedRun();
    UnattendedRun(const UnattendedRun&) = delete;

    const std::filesystem::path profiles;  // empty at first, and gone afterwards

    int exit_code() const { return end_ && end_->arrived ? 0 : 1; }
    std::string verdict() const;

private:
    std::optional<BotStopped> end_;
    std::vector<std::string> through_runner_;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace game
