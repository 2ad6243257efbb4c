// A step for the rooms in which John sees something far away.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

// Goes with `zoom(room, scale, .3f, 2, 2.5f)`, and shifts the room so that another spot than its middle comes near.
constexpr Step pan(Name room, At by, At drift) {
    return {.kind = Step::MoveBy,
            .object = room,
            .keys = {Key{}, Key{.3f, by.x, by.y}, Key{2, by.x + drift.x, by.y + drift.y}, Key{2.5f}},
            .key_count = 4,
            .curve = 3};
}

}  // namespace game::story
