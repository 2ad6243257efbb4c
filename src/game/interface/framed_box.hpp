// A frame that is sized to what it holds, and a text that is made to fit into it.
#pragma once

#include "engine/engine.hpp"

namespace game {

// The measures of a nine-slice frame along one of its sides. A limit of 0 is none.
struct GridSide {
    float corner, mid;
    float border = 0;  // added to the content
    float min = 0, max = 0, fixed = 0;
};
struct GridSkin {
    GridSide w, h;
};

// The size of the box for a content of that size.
engine::Point GetParamsForGrid(const GridSkin&, engine::Point content);

// Lays out "grd_<name>" around its centre, never smaller than its corners and middle, and moves those of the anchors
// "pnt_<name>_top", "_rgt_bot" ... that the layout has. Gives the size that the frame has got.
engine::Point FrameGridSet(engine::Scene&, const std::string& name, engine::Point size, const GridSkin&);

// Wraps the text at the room's width, and makes its letters smaller than `letters` until it is no higher than the room.
// Gives the size in which it is drawn.
engine::Point fit_text(engine::Engine&, engine::Object& text, engine::Point room, float letters);

// For a button that is a line of text ending at its anchor: places the label and its highlight ("<label>_focus"), and
// gives the button their size to be pressed in.
void fit_label(engine::Engine&, const std::string& button, const std::string& label);

inline engine::Rect centred(engine::Point size) { return {-size.x / 2, -size.y / 2, size.x, size.y}; }

}  // namespace game
