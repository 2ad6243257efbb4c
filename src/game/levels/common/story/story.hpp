// Plays the rows: tests conditions, makes changes, and carries a sequence of steps to its end.
#pragma once

#include "game/levels/common/scenery/heirs.hpp"
#include "game/levels/common/story/rows.hpp"

#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Challenge;
class Level;
class StoryItem;
class StoryRoom;

// Where the hint button points for an event that is not done yet.
struct Hint {
    std::string type = {};  // "get", "use", "click" or "win"
    std::string room = {};
    std::string zz = {}, zz_gate = {};        // the zone and what opens it
    std::string subzz = {}, subzz_gate = {};  // a zone within that zone
    std::string get_obj = {}, inv_obj = {}, use_place = {};
    bool for_fun = false;  // the button passes it over
};
Hint way_to(const story::Room&, const story::Zone&);  // room, zone and gate alone

class Story {
public:
    explicit Story(Level& level) : level_(level) {}

    void add(const story::Room&);  // as a module of the level
    void add_pieces(std::span<const story::PieceItem> pieces) {
        pieces_.insert(pieces_.end(), pieces.begin(), pieces.end());
    }
    const std::vector<StoryRoom*>& rooms() const { return rooms_; }

    bool holds(const story::Condition&) const;
    void apply(const story::Change&);
    void apply(std::span<const story::Change>);

    // Runs the steps in turn. Comes to its end even when an object is missing or goes on the way.
    void run(std::span<const story::Step>, StoryRoom&, std::function<void()> end = {});

    void take(std::string_view event);  // the pick-up of that name, as if its object had been pressed
    void play(std::string_view event);  // the click or scene of that name
    void announce(std::string_view puzzle);
    void drop(const std::string& item);  // tries the item where it was let go
    void open(const std::string& item);  // its close-up, when it has one
    void mark_items();                   // whether something can be done in those that open
    void key_task(const std::string& task);

    const story::PieceItem* piece_item(std::string_view event) const;
    void add_piece(const story::PieceItem&, std::string_view event, const std::string& from);
    // What a press says there while nothing can be done; false for no word. From afar nothing would be seen to move.
    bool answer(const std::string& place, bool from_afar);
    bool used_up(std::string_view item, std::string_view by) const;  // no other use waits for it

    std::map<std::string, Hint, std::less<>> hints;
    std::map<std::string, std::function<void()>, std::less<>> pick_ups, clicks, puzzles;
    std::map<std::string, Challenge*, std::less<>> challenges;  // by the event that wins them
    struct Candidate {
        std::string item, event;
        bool keeps;
        std::function<bool()> takes, too_early;
    };  // no event: only a remark
    std::vector<Candidate> uses;
    std::map<std::string, std::function<bool(bool from_afar)>, std::less<>>
        answers;  // by place; of a near miss, by place and item
    Heirs heirs;

private:
    void start(const story::Step&, StoryRoom&, std::function<void()> end);
    void emerge(const story::Step&, std::function<void()> end);
    void pass_over(std::string_view event);

    Level& level_;
    std::vector<StoryRoom*> rooms_;
    std::map<std::string, StoryItem*, std::less<>> items_;  // that open instead of being dragged
    std::vector<story::PieceItem> pieces_;
};

}  // namespace game
