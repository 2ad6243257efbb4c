// What makes a picture belong to the painted world: age, dark, or the look of a photograph.
#pragma once

#include "desktop/paint/pixels.hpp"

namespace desktop {

// Draws a picture at the size that is asked for.
using Subject = std::function<Pixels(int width, int height)>;

// Turns flat bright colours into leather, clay and painted tin. `scale` is the window pixels in a design pixel.
Pixels aged(const Pixels&, float scale);
Pixels imprint(const Pixels&);      // the hollow that it has left, or that waits for it
Pixels dark_figure(const Pixels&);  // against the light, with a cold rim
Pixels ghost(const Pixels&);        // pale, and fading toward its foot
Pixels sketch(const Pixels&);       // a backdrop in pencil and wash, on paper
Pixels carved(const Pixels&);       // light and shade alone, so that it has the colour of what it is cut into
Pixels drawn(const Pixels&);        // in lines of white, to be tinted
Pixels shadow(const Pixels&);       // on the wall, of something that stands out of the picture
Pixels photograph(const Subject&, int width, int height);
Pixels framed(const Subject&, int width, int height);

}  // namespace desktop
