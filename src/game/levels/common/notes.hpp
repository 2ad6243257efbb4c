// Letters, photos and labels that open into a close-up.
#pragma once

#include "engine/object.hpp"

#include <string>

namespace game {

class Level;

class Notes {
public:
    explicit Notes(Level& level) : level_(level) {}

    // Opens the note, or closes it when one is open. Without a sound it rustles like paper.
    void NoteScale(const std::string& small, const std::string& big, const std::string& sound = {});
    void NoteScaleClose(const std::string& small, const std::string& big);  // at once
    bool open() const { return open_; }

private:
    Level& level_;
    engine::Point home_;
    bool open_ = false;  // one at a time: an open one takes every press
};

}  // namespace game
