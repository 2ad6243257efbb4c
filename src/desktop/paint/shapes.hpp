// Painted pictures: places, panels, lights and the controls of the screen, worked out point by point.
//
// An object's picture may say "shape:NAME key=value ...". The shape fills the object's width and height, at any size.
// Colours are written as rrggbb. All keys may be left out.
//
// Places, to fill the whole screen (1366 x 768) or any part of it:
//   room       a room in perspective. The far wall spans 204 to 820 across and 110 to 500 down.
//              wall= floor= wood= ceiling= colours; light= colour and bright=1 of the lamp; lamp=400 where it hangs;
//              window=645 a window to the night there; rug=1; paper=leaves|plain|stone|tiles; ground=planks|tiles|stone
//   corridor   a passage that runs into the dark; the same keys
//   outside    mountains and firs in the snow. time=night|dusk|day ground=snow|ice|grass trees=1 snow=0.5 (flakes)
//              line=40 where the ground begins, counted from the middle
//   stage      curtains and a spotlight, for stories
//   cave       rock around an opening to the night. colour= light=
// Close-ups, for zones:
//   wall       papered wall over wooden panels; the keys of a room; up=0.75 metres above the floor
//   boards     wooden planks, a desk or a lid. wood= run=across|down
//   shelf      shelves with a dark back. wood= back= rows=3
//   wardrobe   the inside of a wardrobe or a box; where it is tall, a closed wardrobe from outside. wood=
//   door       four carved panels; where it is tall, a whole door in its frame. wood= frame=
//   drawer     the front of a drawer with its knobs. wood=
//   window     a large frosted window, mountains behind it. wood=
//   tiles      glazed tiles, as on a cart or in a bath. colour= size=62
//   fusebox    painted metal with screws and some rust. colour=
//   stone      hewn blocks. colour= size=84
//   cloth      a blanket or a curtain with small flowers. colour=
// Lights and veils:
//   fill       one colour. colour= alpha=1
//   glow       soft round light, best with blend 2. colour= alpha=0.55
//   vignette   dark edges. colour= alpha=0.7
// Controls:
//   bar        the inventory's wooden body        slot     a well for one item
//   arrow      to=left|right|up|down off=1 (grey) close    a wax seal with a cross
//   button     round, to lay a picture on. colour= caption  a dark band with fading ends
//   panel      framed leather for dialogs. colour= frame    the same frame with nothing inside; also for grids
//   paper      an old sheet. colour=              tag      a label
//   spark      a star with four rays. colour=     puff     a small cloud. colour=
//   marker     a small keyhole: something fits here        keyhole  a large one
#pragma once

#include "desktop/paint/pixels.hpp"

#include <string_view>

namespace desktop {

// Whether it is a thing that stands in a room, and not a part of the room.
bool casts_shadow(std::string_view description);

// `scale` is the number of window pixels in a design pixel. Empty where there is no such shape.
Pixels paint(std::string_view description, int width, int height, float scale);

}  // namespace desktop
