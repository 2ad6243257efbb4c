// The small window that tells of what the pointer rests on, on a board.
#pragma once

#include "engine/engine.hpp"

namespace game {

struct HoverWindow {
    const char* frame;  // its root is "obj_<frame>"
    const char *title, *description;
    engine::Point corner;
    engine::Point size;  // by which it is placed; the frame is never smaller than its corners

    void bind(engine::Engine&, const std::string& object, std::string title_id, std::string description_id) const;

private:
    void WindowShow(engine::Engine&, const std::string& title_id, const std::string& description_id) const;
    void WindowHide(engine::Engine&) const;
};

}  // namespace game
