// What puzzles and hidden-object scenes share, be they in a zone, in an item's close-up or in a place of their own.
#pragma once

#include "engine/object.hpp"
#include "game/shared/place.hpp"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

class Level;
struct ProgressEntry;

// The story resumes what was left and keeps the time; a replay starts afresh at every opening, and gives nothing.
enum class Policy { Story, Replay };

struct Owner {
    std::string name;   // "light", and "light_scr" in the replay: every object's and event's name is made from it
    std::string place;  // where it is played: "zz_wardrobe", "deploy_inv_book", "mg_light_scr"
    Policy policy = Policy::Story;
};

// One deed at the mouse: a press on `object`, or a drag of it onto another one or along points of the screen.
struct Move {
    std::string object;
    std::string onto = {};
    std::vector<engine::Point> along = {};  // the first is where it is gripped
};

class Challenge : public Place {
public:
    Challenge(Level& level, Owner owner) : owner(std::move(owner)), level_(level) {}

    // The next right move from the state it is in. Nothing when it is won, or while there is only waiting to do.
    virtual std::optional<Move> next_move() const = 0;
    virtual std::string GetInfo() const { return {}; }            // with "2", the info button shows "ifo_<name>_2"
    virtual void hand_over(std::function<void()> end) { end(); }  // what is seen as its prize is picked up

    std::string event() const { return "win_" + owner.name; }
    bool replay() const { return owner.policy == Policy::Replay; }
    // own("spr", "button1") is "spr_light_button1".
    std::string own(const std::string& prefix, const std::string& thing) const {
        return prefix + "_" + owner.name + "_" + thing;
    }

    const Owner owner;
    // Set by the place that holds it: what is seen at the win, with input locked until `end`; and what follows.
    std::function<void(std::function<void()> end)> play;
    std::function<void()> after;

protected:
    ProgressEntry& entry() const;  // of its win event, with its saved state

    Level& level_;
};

}  // namespace game
