// A puzzle that fills the screen as a place of its own: it has its own music, and nothing hides it.
#pragma once

#include "game/levels/common/story/puzzle.hpp"

#include <memory>

namespace game {

class PuzzleRoom : public Puzzle {
public:
    struct Sounds {
        std::string outside;   // the ambience of the room that it lies in: silent meanwhile
        std::string own = {};  // heard instead
        float own_fade = 2.5f;
        std::string music = "mus_env/aud_mg_mus";
    };
    PuzzleRoom(Level& level, const Owner& owner, Sounds sounds) : Puzzle(level, owner), sounds_(std::move(sounds)) {}

    void PreOpen() override;
    void PreClose() override;

protected:
    virtual bool tells_slider() const { return true; }  // that it opens, so that the last room's arrows go
    // own("spr", "button", 3) is "spr_light_button3".
    using Challenge::own;
    std::string own(const std::string& prefix, const std::string& thing, int number) const {
        return own(prefix, thing + std::to_string(number));
    }

private:
    const Sounds sounds_;
};

// For the row of a venue: `.make = make_game<Flasks>`.
template <class Game> std::unique_ptr<Challenge> make_game(Level& level, const Owner& owner) {
    return std::make_unique<Game>(level, owner);
}

}  // namespace game
