// A hand on the mouse, for the bot and for tests: finds where a thing takes a press, presses and drags.
#pragma once

#include "engine/engine.hpp"

#include <deque>
#include <optional>

namespace game {

class Level;
struct Move;

// A deed is only planned; `step` carries it out. False means that there was nothing to press, and nothing is planned.
class Hand {
public:
    explicit Hand(engine::Engine& engine) : engine_(engine) {}

    std::optional<engine::Point> find_point(const std::string& object) const;  // on the screen, and not covered

    void click(engine::Point);  // as a finger does, without moving there first
    bool press(const std::string& object);
    bool drag(const std::string& object, const std::string& onto);
    void drag_along(const std::vector<engine::Point>& way);
    bool make(const Move&);

    // Reads on in a tutorial page, a message or a conversation. True while there is one, also if it cannot be pressed
    // yet. System dialogs are left alone.
    bool answer_dialogs(const Level&);

    // Hands the pointer the next movement, to be followed by a step of the engine. False when all is done.
    bool step();

private:
    struct Movement {
        void (engine::Pointer::*what)(engine::Point);
        engine::Point at;
    };
    engine::Engine& engine_;
    std::deque<Movement> planned_;
};

// The game plays something of its own, and takes no press meanwhile.
bool keeps_the_player_waiting(Level&);

}  // namespace game
