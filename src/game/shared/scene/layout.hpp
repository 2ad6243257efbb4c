// Makes objects of the lines of a scene file, just as they are written.
#pragma once

#include "engine/scene.hpp"
#include "game/shared/scene/scene_file.hpp"

namespace game {

// For widgets, dialogs and screens. A line without `in` hangs in `parent`; a parent stands above what lies in it.
// Nothing has a picture or a size unless its line says so. What is named "obj_" or "btn_" takes input, so does a
// group without a size, and whatever holds such a thing; all else lets a press through.
void build_layout(engine::Scene&, const SceneFile&, engine::Object& parent);

engine::Kind kind_of(const std::string& name, const SceneLine*);
void shape(engine::Scene&, engine::Object&, const SceneLine&);  // all that the line says but parent, light and flags
void tint(engine::Object&, const std::string& light);           // "" leaves it as it is
void set_flags(engine::Object&, unsigned flags, bool on);       // of story::Flag

}  // namespace game
