// The shapes of the mouse pointer, which tell what a press would do.
#pragma once

#include "desktop/pictures.hpp"

#include <memory>
#include <vector>

struct SDL_Cursor;

namespace desktop {

class Cursors {
public:
    explicit Cursors(Pictures& pictures) : pictures_(pictures) {}
    void resize(float scale);               // window pixels in a design pixel
    void show(int cursor, bool of_system);  // engine::Pointer::cursor, as the game's picture or the system's shape

    struct Drawn {
        Pixels picture;
        int x, y;  // the point that presses
    };
    Drawn draw(int cursor) const;  // the game's picture

private:
    using Shape = std::unique_ptr<SDL_Cursor, void (*)(SDL_Cursor*)>;
    Shape make(int cursor) const;
    void forget();

    Pictures& pictures_;
    std::vector<Shape> shapes_;
    float scale_ = 1;
    int shown_ = -1;
    bool of_system_ = false;
};

}  // namespace desktop
