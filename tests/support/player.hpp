// Plays the game as somebody at the mouse would: sees what can be pressed, presses it, drags, and waits.
#pragma once

#include "engine/engine.hpp"
#include "game/cheater/hand.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <filesystem>
#include <map>
#include <set>
#include <string>

// A name in the temporary folder that nobody else uses, also when tests run side by side.
std::filesystem::path fresh_folder();

class Player {
public:
    // Goes on with the players in that folder, or begins anew in one that is deleted afterwards.
    explicit Player(std::filesystem::path profiles = {},
                    const std::string& level = game::chapters().front()->name.text);
    ~Player();

    void pass(double seconds);
    void settle();  // until the game waits for the player; puts away what asks to be read
    bool answer_dialogs();

    bool press(const std::string& object);
    bool drag(const std::string& item, const std::string& place);
    bool drop_over(const std::string& item, const std::string& place);  // also when something hides that place
    bool make(const game::Move&);
    bool solve(const std::string& win_event);  // the puzzle or scene on screen, move by move
    bool act(const std::string& event);        // goes where it happens and does it there
    // Does the first thing of the list that can be done, again and again, and takes no step that cannot be taken back
    // while anything else is left. `after` hears of each, and may end the play by saying false.
    void play(const std::vector<std::string>& order, const std::function<bool(const std::string&)>& after = {});
    std::vector<std::string> walkthrough()
        const;  // with what is optional tried in every new room, lest it be closed away

    bool done(const std::string& event) const { return app.level->story.holds(game::story::done(event.c_str())); }
    void save();

    // What a player would call the state of the world: all things of all rooms, and what is carried.
    std::map<std::string, std::string> world() const;
    void visit_rooms(bool only_known = false);  // and looks into what opens: only then what happened is seen there
    bool open_item(const std::string& item);    // its close-up; "" puts away whatever is open

    const std::filesystem::path profiles;
    engine::Engine engine{7};
    game::App app;
    std::set<std::string> guessed;  // places that `act` had to press or drop on though nothing is drawn there
    std::function<void(const std::string&)> aims_at;  // hears of what `act` is about to press or drop on
    std::function<void()> after_each_frame;           // may break off what the player does by an exception

private:
    void step();
    bool worth_a_try(const std::string& event) const;
    void aim_at(const std::string& object);
    void uncover(const std::string& object);
    bool carry_out(bool planned);  // what the hand has planned; gives back what it is given
    bool bring_into_view(const std::string& item);
    bool go_to(const std::string& room);
    bool look_into(const game::Hint&);
    bool find_hint(const std::string& event, game::Hint&) const;
    void read_texts(const engine::Object&) const;
    game::Hand hand_{engine};
    const bool own_folder_;
};
