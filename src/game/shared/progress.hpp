// Which story events are done and started, in the part of the story that is being played.
#pragma once

#include "game/shared/record.hpp"

#include <string_view>

namespace game {

class Level;

class ProgressStore {
public:
    explicit ProgressStore(Level& level) : level_(level) {}

    void SetEventDone(std::string_view event);
    bool IsEventDone(std::string_view event) const;
    void SetEventStart(std::string_view event);
    bool IsEventStart(std::string_view event) const;

    // Made when it is not there yet.
    ProgressEntry& entry(std::string_view event);
    ProgressCommon& common();

    // Collectibles belong to the profile and outlast a new game.
    bool IsCollected(std::string_view event) const;
    void SetCollected(std::string_view event);

    std::string current = "std";  // "std", "ext", "scr" or "secret"

private:
    const ProgressEntry* find(std::string_view event) const;
    Level& level_;
};

}  // namespace game
