// Letters, photos and labels that open into a close-up.
#pragma once

#include "engine/object.hpp"

#include <string>

namespace game {

class Level;

class Notes {
public:
    explicit Notes(Level& level) : level_(level) {}

    // Opens the note, or closes it when one is open. Without a name the big picture is "spr_<small's name>_big".
    void NoteScale(const std::string& small, std::string big = {});
    void NoteScaleClose(const std::string& small, std::string big = {});  // at once
    bool open() const { return open_; }

private:
    Level& level_;
    engine::Point home_;
    bool open_ = false;  // one at a time: an open one takes every press
};

}  // namespace game
