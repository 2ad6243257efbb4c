// Letters, photos and labels that open into a close-up.
#pragma once

#include "engine/object.hpp"

#include <map>
#include <string>

namespace game {

class Level;

class Notes {
public:
    explicit Notes(Level& level) : level_(level) {}

    // Opens the note, or closes it when one is open. The big picture of "spr_desk_note" is "spr_desk_note_big"
    // unless another is named. Without a sound it rustles like paper.
    void NoteScale(const std::string& small, std::string big = {}, const std::string& sound = {}, bool locks = true);
    void NoteScaleClose(const std::string& small, std::string big = {});  // at once
    // That, but only if it is out: a small picture whose turn has not come must not be given input.
    void put_away(const std::string& small, const std::string& big);
    bool open() const;  // in the room on screen

private:
    Level& level_;
    engine::Point home_;
    std::map<std::string, engine::Point> places_;
    std::map<std::string, std::string> open_;  // the big picture, by room; one at a time, as it takes every press
};

}  // namespace game
