// Sizes the phone layer's frames and buttons to their words.
#pragma once

#include "engine/engine.hpp"

namespace game {

// At least 500 x 300, unless it shall not be checked.
void SetDialogBackSize(engine::Scene&, const std::string& dialog_name, float width, float height,
                       bool notcheck = false);

// A text button takes its caption and a margin; `width` counts that margin in. Gives the width.
float SetButtonWidth(engine::Engine&, const std::string& button, float width = 0);
float SetButtonWhiteWidth(engine::Engine&, const std::string& button, float width = 0);  // with "spr_<button>_icon"

enum class ButtonColor { RED, GREEN, GRAY, BLUE };
void SetButtonColor(engine::Scene&, const std::string& button, ButtonColor);

void SetObjectsCentered(engine::Engine&, const std::vector<std::string>& objects, float gap = 15);
engine::Point GetObjectDrawSizeWithScale(engine::Engine&, const std::string& object);

}  // namespace game
