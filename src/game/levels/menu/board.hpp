// What the boards of achievements, jars and puzzle pieces share. Each is opened from the extras or in the middle of
// the play, and leads back there.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class Board : public Screen {
public:
    void PreOpen() final;
    void Close() final;
    bool Back() final { return Hide(), true; }
    void Hide();

protected:
    using Screen::Screen;

    // Sets every look, both ways: another player may have been chosen since the last opening.
    virtual void Update() = 0;

    void bind_button(const std::string& area, const std::string& glow, std::function<void()> press);
    bool in_play() const;

    void set_look(const std::string& object, bool seen);  // at once
    bool revealed(const std::string& name) const;         // an award, or the event of a find
    void set_revealed(const std::string& name);

    // Once the story has been won, this line tells how to come by what is missing.
    void show_way_to_missing(const std::string& line, bool missing);

private:
    bool rotation_held_ = false;
};

}  // namespace game
