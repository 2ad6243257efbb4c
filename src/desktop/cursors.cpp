/*
 * Turns a cursor number into an SDL cursor, either drawn by the game or taken from the system. A
 * shape is made when it is first shown and then kept in the slot of its number. A new scale, or a
 * change between game and system shapes, empties all slots, so the next showing makes its shape
 * afresh. Number 0 hides the pointer and needs no shape.
 */
#include "desktop/cursors.hpp"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <utility>

namespace desktop {

namespace {
struct Look {
    const char* picture;
    float size, x, y;  // x and y: the point that presses, as parts of it
    // Used when the system's shapes are asked for, and when SDL cannot make a cursor from the
    // picture.
    SDL_SystemCursor otherwise;
    const char* file = "";  // in assets/cursors; a real picture, which is shown as soon as it is there
};
// The place in this table is the cursor number, so a new row in the middle would shift the meaning
// of those after it.
constexpr Look looks[] = {
    {"", 0, 0, 0, SDL_SYSTEM_CURSOR_ARROW},  // hidden
    {"shape:pointer", 40, 0.03f, 0.03f, SDL_SYSTEM_CURSOR_ARROW, "cursor.png"},
    {"🔍", 42, 0.4f, 0.4f, SDL_SYSTEM_CURSOR_SIZEALL, "cursor_loupe.png"},
    {"🖐️", 42, 0.5f, 0.4f, SDL_SYSTEM_CURSOR_HAND, "cursor_get.png"},
    {"👆", 42, 0.42f, 0.03f, SDL_SYSTEM_CURSOR_HAND, "cursor_hand.png"},
    {"⚙️", 38, 0.5f, 0.5f, SDL_SYSTEM_CURSOR_HAND, "cursor_use.png"},
    {"shape:arrow to=down", 44, 0.5f, 0.8f, SDL_SYSTEM_CURSOR_SIZENS, "cursor_down.png"},
    {"shape:arrow to=up", 44, 0.5f, 0.2f, SDL_SYSTEM_CURSOR_SIZENS, "cursor_up.png"},
    {"shape:arrow to=left", 44, 0.2f, 0.5f, SDL_SYSTEM_CURSOR_SIZEWE, "cursor_left.png"},
    {"shape:arrow to=right", 44, 0.8f, 0.5f, SDL_SYSTEM_CURSOR_SIZEWE, "cursor_right.png"},
    {"☝️", 42, 0.42f, 0.03f, SDL_SYSTEM_CURSOR_HAND, "cursor_finger.png"},
    {"💬", 42, 0.3f, 0.8f, SDL_SYSTEM_CURSOR_HAND, "cursor_dialog.png"},
    {"⏳", 36, 0.5f, 0.5f, SDL_SYSTEM_CURSOR_WAIT, "cursor_lock.png"},
};
constexpr int count = static_cast<int>(std::size(looks));

// The longer side of a real picture is 1.
engine::Point proportions(const std::string& file) {
    SDL_Surface* read = IMG_Load(file.c_str());
    // A file that cannot be read counts as square. One of 64 x 32 would give 1 and 0.5.
    if (!read) return {1, 1};
    const float w = static_cast<float>(read->w), h = static_cast<float>(read->h);
    SDL_FreeSurface(read);
    return {w / std::max(w, h), h / std::max(w, h)};
}
}  // namespace

Cursors::Drawn Cursors::draw(int cursor) const {
    const Look& look = looks[cursor];
    // Keeps pointers usable in very small and very large windows: at a scale of 3 a size of 40
    // becomes 80 pixels, not 120.
    const float scale = std::clamp(scale_, 0.75f, 2.f);
    const std::filesystem::path file = pictures_.assets() / "cursors" / look.file;
    // With an error code the test answers false where it would otherwise throw, and the drawn
    // picture is used.
    std::error_code none;
    const bool real = std::filesystem::is_regular_file(file, none);
    const engine::Point shape = real ? proportions(file.string()) : engine::Point{1, 1};
    const int w = std::max(1, static_cast<int>(look.size * scale * shape.x)),
              h = std::max(1, static_cast<int>(look.size * scale * shape.y));
    Pixels drawn = pictures_.draw(real ? "file:" + file.string() : look.picture, {w, h, real ? 0 : 1}, scale);
    // The pressing point is a part of the picture without its margin, so the margin has to be
    // added to find it in the whole image.
    const int x = drawn.margin + static_cast<int>(look.x * static_cast<float>(w)),
              y = drawn.margin + static_cast<int>(look.y * static_cast<float>(h));
    return {std::move(drawn), x, y};
}

Cursors::Shape Cursors::make(int cursor) const {
    const SDL_SystemCursor otherwise = looks[cursor].otherwise;
    if (of_system_) return {SDL_CreateSystemCursor(otherwise), SDL_FreeCursor};
    auto [drawn, x, y] = draw(cursor);
    for (std::uint32_t& p : drawn.data) {  // here the colours are wanted without their opacity
        // Colours come multiplied by their opacity and are divided by it here: 64 at opacity 128
        // becomes 127. The 1 prevents division by zero in clear pixels, and the cap at 255 keeps a
        // part from spilling into its neighbour.
        const std::uint32_t a = std::max(1u, p >> 24);
        const auto part = [&](int shift) { return std::min(255u, (p >> shift & 255) * 255 / a) << shift; };
        p = (p & 0xff000000u) | part(16) | part(8) | part(0);
    }
    // The surface borrows these pixels without copying them, so drawn must live until the surface
    // is freed.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(drawn.data.data(), drawn.w, drawn.h, 32, drawn.w * 4,
                                                              SDL_PIXELFORMAT_ARGB8888);
    Shape shape(SDL_CreateColorCursor(surface, x, y), SDL_FreeCursor);
    SDL_FreeSurface(surface);
    if (!shape) shape.reset(SDL_CreateSystemCursor(otherwise));
    return shape;
}

void Cursors::resize(float scale) {
    // An empty list counts as a change even at the same scale, because the first call has to
    // create the slots that the show method indexes.
    if (scale == scale_ && !shapes_.empty()) return;
    scale_ = scale;
    forget();
}

void Cursors::forget() {
    // No number equals -1, so the next call sets its cursor even if the number is the same as
    // before.
    shown_ = -1;
    SDL_SetCursor(nullptr);
    shapes_.clear();
    for (int i = 0; i < count; ++i) shapes_.emplace_back(nullptr, SDL_FreeCursor);
}

void Cursors::show(int cursor, bool of_system) {
    if (std::exchange(of_system_, of_system) != of_system) forget();
    // Unknown numbers fall back to the ordinary arrow.
    if (cursor < 0 || cursor >= count) cursor = 1;
    if (cursor == shown_) return;
    shown_ = cursor;
    SDL_ShowCursor(cursor ? SDL_ENABLE : SDL_DISABLE);
    if (!cursor) return;
    Shape& shape = shapes_[static_cast<std::size_t>(cursor)];
    if (!shape) shape = make(cursor);
    SDL_SetCursor(shape.get());
}

}  // namespace desktop
