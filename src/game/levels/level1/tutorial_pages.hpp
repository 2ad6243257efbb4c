// The pages of the tutorial, all of which come in the first chapter.
#pragma once

#include "game/interface/tutorial_page.hpp"

#include <span>

namespace game::story {

std::span<const TutorialPage> tutorial_1();

}  // namespace game::story
