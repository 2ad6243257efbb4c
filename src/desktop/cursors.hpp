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
    void resize(float scale);  // window pixels in a design pixel
    void show(int cursor);     // engine::Pointer::cursor

private:
    using Shape = std::unique_ptr<SDL_Cursor, void (*)(SDL_Cursor*)>;
    Shape make(int cursor) const;

    Pictures& pictures_;
    std::vector<Shape> shapes_;
    float scale_ = 1;
    int shown_ = -1;
};

}  // namespace desktop
