// Where a page of the tutorial stands and what it points at. Literal types, for a chapter's `constexpr` table.
#pragma once

#include <initializer_list>

namespace game {

// At angle 0 it points up, at 1.57 to the left; it bobs away from where it points, and back.
struct TutorialArrow {
    float pos_x, pos_y, ang;
    const char* target = "";  // the object that carries it; else it stands on the screen
};

struct TutorialPage {
    const char* id;  // its text is "str_<id>"
    float posx, posy;
    std::initializer_list<TutorialArrow> arrows = {};
    bool noskip = false;  // comes even after "skip all"
};

}  // namespace game
