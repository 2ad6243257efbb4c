// Puts a flat picture into its place: standing, lying, hanging or on a side wall, with the shadow that goes with it.
#pragma once

#include "desktop/paint/finish.hpp"
#include "engine/object.hpp"

namespace desktop {

// What reaches beyond the size lies in the picture's margin. `shadow` is 0 for none, else 1 to 8 for the eighth of a
// turn by which the thing is turned: shadows fall to the lower right whichever way that is.
Pixels posed(const Subject&, int width, int height, const engine::Pose&, int shadow);

}  // namespace desktop
