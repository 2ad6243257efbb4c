// Where things stand, how large they are, what they look like: one line for each, in rooms, scenes and widgets alike.
//
//   # the first room
//   rm_hotelroom          light ffe1c8 backdrop shape:room
//   gzz_hotelroom_window  at 640 250 size 180 picture 🪟
//   spr_stand_knob2       in anm_stand_open_casscate_end at 10 -20 size 40
//
// Rooms count from the top left, zones from their centre, things that lie `in` another from that one's middle.
//
//   at X Y    size W [H]    z Z    turn DEGREES    scale X [Y]    alpha A    light RRGGBB (a tint; a text's colour)
//   in PARENT                      on FLAG, off FLAG: visible, active, input, opaque, drag
//   moves WAY (see below)
//   text ID   letters SIZE   wrap WIDTH             rect X Y W H   where it takes a press, instead of its size
//   seconds S (of its clips)   frames N   blend 2   kind sprite|animation|video|text|entry|timer|particles|grid
//   picture ... or backdrop ...    the rest of the line
//
// What lies `in` a lid or a door with `z -100` or less is seen behind it. A sparkle ("gfx_") with `blend 2` glows, too,
// since something waits there for one more press.
//
//   anm_hall_door        at 40 0 size 190 380 picture shape:door
//   deco_hall_sign       in anm_hall_door at 0 -120 size 90 30 picture plate:str_hall_sign
//   deco_hall_frame      at 40 0 size 190 380 z 1.9 picture shape:door_frame
//   anm_hall_door_open   at 40 8.5 size 156 363 inherits anm_hall_door picture shape:door_leaf
//
// A door that opens is another picture than the shut one. `inherits THING [COUNT]` lets it take over what hangs on that
// one, as it appears or as that one goes; what can be pressed stays behind. These things are there in all its pictures,
// or in the first COUNT, and swing along; so does any "deco_" that lies `in` it. An `imprint:` is filled when an item
// opens the door. A refusal can borrow in the same way: let each name the other.
//
// What the story brings and takes, but no row speaks of, says between which events it is there. So a box stands open in
// the room with the knob in it until somebody takes that in the close-up, in play as after a load. Either can be left
// out.
//
//   deco_hall_knob       in spr_hall_zz_stand_box_open size 15 from use_key until get_knob picture shape:knob
//
//   txt_lock_digit{1..6}  in spr_lock_wheel{} at -60 -30 grid 3 60 60 text ={}
//
// is six lines: {} stands for the number, `grid COLUMNS DX DY` moves each copy on, and a text after = is itself.
//
// How a thing rests. Without one of these it hangs, and its shadow falls on the wall behind it.
//
//   foot X Y            instead of `at`: it stands on the floor or a shelf with its foot there; needs its `size`
//   upon THING X [Y]    it stands on top of an earlier line's thing, X from its middle, Y nearer to the eye
//   lies                flat on the floor or a table, seen at a slant
//   wall                on a side wall, in its perspective; `size` is its width on the screen and its nearer height
//   deep CM             a flat front (wardrobe, drawer, shelf) gets a top and a side
//
//   front THING PART    the lower part of an earlier line's thing once more: what was written between lies inside it
//
//   deco_hall_basket       foot 300 560 size 120 picture 🧺
//   spr_hall_spoon         at 290 480 size 50 turn 30 picture 🥄
//   deco_hall_basket_rim   front deco_hall_basket 0.6
//
//   deco_hall_junk  at 300 560 size 420 90 clutter 14 56 picture attic study 🎻
//   deco_hall_heap  at 300 560 size 260 140 heap 22 60 picture attic shape:rope_coil
//
// The first fills that area with the feet of 14 things of about 56 pixels, the same at every start; the second throws
// 22 onto a heap as wide and high as its size. The picture names kinds (see clutter.cpp) and single pictures; none is
// taken that another line of the place shows. Write it after the furniture and before the small things: these then lie
// among it, their rims covered and their middles free.
//
// What moves for beauty only, as long as the player leaves "Moving scenery" on: `moves` takes one of
//
//   snow dust rain drops fog clouds glitter steam      fill the box; the first five the whole place without a `size`
//   glows flickers                                     a light: calm, or as a flame
//   sways swings breathes bobs turns burns             a picture: rooted, hanging, alive, afloat, on an axle, a flame
//   circles                                            as on a carousel, on a ring as wide as what it lies in
//
// and brings along what lies `in` it. What a room's row lists as `decor` moves by its name's last word that
// movements.cpp knows, so that "anm_hall_dust" needs no line, and "anm_hall_light" only its place and size.
//
//   anm_window_snow   at 0 -40 size 300 260             outside the window only
//   anm_shore_palm    at 30 210 size 260 170 picture shape:frond
//   deco_vent_blades  at 40 -20 size 160 moves turns picture shape:propeller
//
// A film's stills are places of their own, named "still_", which count from the top left as rooms do:
//
//   still_intro_road    light c8d4ff backdrop shape:outside
//   deco_intro_car      in still_intro_road foot 400 600 size 200 130 picture 🚙
//   vid_hall_intro      size 1366 690 seconds 8 text vid_hall_intro picture place:still_intro_road place:rm_hall
//
// What a picture may say is told in desktop/pictures.hpp.
// Without `kind` the name tells it: spr_, anm_, vid_, txt_, tmr_, pfx_, grd_.
#pragma once

#include "engine/object.hpp"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct SceneLine {
    static constexpr int all = 1000;

    std::string name;
    std::optional<engine::Point> at, size, scale;
    std::string in;           // the thing it lies in
    std::string from, until;  // the events between which it is there
    std::string inherits;     // the thing whose things it takes over
    int wears = 0;            // them, in so many of its first pictures
    std::string picture, backdrop, light, text, moves;
    std::optional<float> z, turn, seconds, alpha, letters, wrap;
    std::optional<float> front;  // the part of its height, from its foot, that is seen
    std::optional<int> frames, blend;
    std::optional<engine::Rect> rect;
    std::optional<engine::Kind> kind;
    engine::Pose::Rest rest = engine::Pose::Hangs;
    float deep = 0;
    struct Clutter {
        int count;
        float size;
        bool heap;
    };
    std::optional<Clutter> clutter;
    engine::Point eye;         // where the lines of its place meet, from its middle
    unsigned on = 0, off = 0;  // first states that no row tells, as story::Flag
};

class SceneFile {
public:
    // One file serves a scene and its replay: with {"light", "_scr"}, "spr_light_lamp" reads as "spr_light_scr_lamp".
    struct Variant {
        std::string owner, suffix;
    };

    // A file, or all ".txt" files of a folder. Faulty lines are reported with file and place, and left out.
    explicit SceneFile(std::filesystem::path, const Variant& = {});
    const std::filesystem::path& path() const { return path_; }

    const SceneLine* find(const std::string& name) const;
    // The zone or film still that a line belongs to, "" for the room itself; and where its middle lies in that.
    struct Whereabouts {
        std::string place;
        engine::Point at;
    };
    Whereabouts whereabouts(const SceneLine&) const;
    const std::vector<SceneLine>& lines() const { return lines_; }

private:
    void read(const std::filesystem::path& file, const Variant&);
    void spread_clutter();

    std::filesystem::path path_;
    std::vector<SceneLine> lines_;
    std::map<std::string, std::size_t> by_name_;
};

}  // namespace game
