// Decides which pages of the tutorial the player gets, each of them once, and takes the answers.
#pragma once

#include "game/interface/int_tutorial.hpp"

#include <functional>
#include <span>
#include <string>

namespace game {

struct ProgressEntry;

class Tutorial {
public:
    explicit Tutorial(Level&);

    // Anybody asks whenever the moment comes. Nothing happens for a page that the level does not have, that was
    // answered before, or that the game mode or the player's earlier answers rule out.
    void TutorialShow(const std::string& page);
    bool due(const std::string& page) const;  // asking for it would show it
    void TutorialSetShown(const std::string& page);
    void Tutorial_Click(Event_Tutorial_Click::Button);
    bool shown(const std::string& page) const;

    std::span<const TutorialPage> pages;  // those of the chapter; a level without one brings its own

    // The pages of the secret room drive its search. That level says how.
    struct Search {
        std::function<void()> show_counter = [] {}, start_task = [] {}, change_stage = [] {}, start_clock = [] {},
                              pause_clock = [] {};
    } search;

private:
    bool secret() const;
    ProgressEntry& record() const;
    const TutorialPage* find(const std::string& page) const;
    void go_on(const std::string& answered, bool first);
    void resume_search(const std::string& answered);

    Level& level_;
    std::string currentpage_;
    engine::Messages::Subscription answers_;
};

}  // namespace game
