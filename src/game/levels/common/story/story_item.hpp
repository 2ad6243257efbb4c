// An item that opens: its close-up is played like a room, and waits for its next opening to show what has happened.
#pragma once

#include "game/levels/common/story/story_room.hpp"

namespace game {

class StoryItem : public StoryRoom {
public:
    StoryItem(Level&, const story::Room&);

    const std::string& item() const { return home_; }  // "inv_postcard"
    // It is pressed, not dragged, and bears a "+" that lights up when something can be done in it.
    void mark();

    void PreOpen() override;
    void Open() override;
    void Close() override;

private:
    void happen(const std::string& event) override;
    void leave(const story::Zone&) override;
    void erase_gate(const story::Zone&) override;
    bool has_work() const;
};

}  // namespace game
