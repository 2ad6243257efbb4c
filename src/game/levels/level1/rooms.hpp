// The rooms of the first chapter.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room hotelroom;

}  // namespace game::story
