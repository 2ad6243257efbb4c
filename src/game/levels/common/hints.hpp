// Answers the hint button: finds the next thing to do, and points at it or at the way there.
#pragma once

#include "game/levels/common/hint_pointers.hpp"
#include "game/levels/common/story/rows.hpp"

#include <map>
#include <set>
#include <span>

namespace game {

struct Hint;

class Hints {
public:
    explicit Hints(Level&);

    // Only a pointer at the deed itself costs the button its charge; the way there is free.
    void ButtonHint_Click(bool ready);
    void DeleteHintFx() { pointers.remove_last(); }  // for whoever changes what is on screen

    // The first event of the walkthrough that is not done, has a hint, and can still be got at. "" for none.
    std::string_view next_event();

    std::span<const story::Walk> walkthrough;  // the chapter's; a level without one brings its own
    HintPointers pointers;

private:
    std::set<std::string, std::less<>> rooms_within_reach();
    bool possible(const Hint&) const;

    void CheckRoomState(const Hint&);
    void CheckHintType(const Hint&);
    void lead_to_item(const Hint&);
    void offer_travel(const Hint&);
    void point_at(const std::string& object, bool heard = true);
    void point_out_of_zone();
    void hint_in_scene();
    void recharge();

    Level& level_;
    std::map<std::string, std::vector<std::string>, std::less<>> ways_;  // the gates of each room
};

}  // namespace game
