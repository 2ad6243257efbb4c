/*
 * Gives plates their press and hover behaviour and sets words that are shown as they are; a face
 * is looked up by name again at each hover event.
 */
#include "game/cheater/faces.hpp"

#include "game/shared/cursor.hpp"

namespace game {

void bind_face(engine::Engine& engine, const std::string& face, engine::Handler press, float red) {
    const auto look = [&engine, face](Cursor cursor, float channel) {
        return [&engine, face, cursor, channel] {
            engine.pointer.cursor = cursor;
            engine.scene[face].red = channel;
        };
    };
    engine::Object& object = engine.scene[face];
    object[engine::Pointing::Press] = std::move(press);
    object[engine::Pointing::Enter] = look(CURSOR_HAND, 0);
    object[engine::Pointing::Leave] = look(CURSOR_DEFAULT, red);
}

void write(engine::Object& text, std::string words) {
    text.raw = true;
    text.text = std::move(words);
}

void write_from(engine::Engine& engine, engine::Object& text, std::string words, float left) {
    write(text, std::move(words));
    // A text is centred on its x: one that is 80 wide gets x -70 for a left of -110. Empty text is
    // not measured.
    text.x = left + (text.text.empty() ? 0 : engine.text_size(text).x / 2);
}

}  // namespace game
