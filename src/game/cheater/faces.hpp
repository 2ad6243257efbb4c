// The plain plates and words that the developers' tools are made of.
#pragma once

#include "engine/engine.hpp"

#include <string>

namespace game {

// Under the pointer a face loses its red, and has `red` again afterwards.
void bind_face(engine::Engine&, const std::string& face, engine::Handler press, float red = 1);

// Words that are no text id. They begin at `left` in their parent; without it their middle stays where it is.
void write(engine::Object& text, std::string words);
void write_from(engine::Engine&, engine::Object& text, std::string words, float left);

inline void show(engine::Object& object, bool shown) { object.visible = object.input = shown; }
inline void paint(engine::Object& object, float red, float green, float blue) {
    object.red = red, object.green = green, object.blue = blue;
}

}  // namespace game
