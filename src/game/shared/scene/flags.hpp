// The states of a thing that rows and scene files raise and lower.
#pragma once

namespace game::story {

enum Flag : unsigned { Visible = 1, Active = 2, Input = 4, Opaque = 8, Drag = 16, Shown = Visible | Active | Input };

}  // namespace game::story
