// All that there is to know about a chapter. The level's start, the map, the guide, tools and tests read it.
#pragma once

#include "game/interface/tutorial_page.hpp"
#include "game/levels/common/story/rows.hpp"

#include <span>
#include <string>

namespace game::story {

struct Chapter {
    Name name;            // of the level and of its folders, "level1"
    Name progress;        // the part of the record that it is kept in: "std" or "ext"
    Name start_room;      // a room, or a mini-game that is left only by winning it
    Name goal;            // the event that ends it
    Name last_room = {};  // which its end leads into: one that leads on to the level `next`, or the credits
    Name next = {};
    List<const Room*> rooms;    // in the order of the story; then the items that open
    List<const Venue*> venues;  // its hidden-object scenes and mini-games
    List<Name> carried = {};    // items that are in the bar from "beg_<name>" on
    List<PieceItem> pieces = {};
    std::span<const Walk> (*walkthrough)() = nullptr;
    std::span<const TutorialPage> (*tutorial)() = nullptr;
    void (*started)(Level&) = nullptr;  // what it does of its own once it is loaded
};

}  // namespace game::story

namespace game {

// `key` is the number of the developer key that led here.
void start_chapter(Level&, const story::Chapter&, const std::string& key);
void add_chapter_hud(Level&);

}  // namespace game
