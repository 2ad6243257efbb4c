// What the pointer looks like, in the order of their pictures.
#pragma once

namespace game {

enum Cursor {
    CURSOR_NULL,
    CURSOR_DEFAULT,
    CURSOR_LOUPE,
    CURSOR_GET,
    CURSOR_HAND,
    CURSOR_USE,
    CURSOR_DOWN,
    CURSOR_UP,
    CURSOR_LEFT,
    CURSOR_RIGHT,
    CURSOR_FINGER,
    CURSOR_DIALOG,
    CURSOR_LOCK
};

}  // namespace game
