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
//   text ID   letters SIZE   wrap WIDTH             rect X Y W H   where it takes a press, instead of its size
//   seconds S (of its clips)   frames N   blend 2   kind sprite|animation|video|text|entry|timer|particles|grid
//   picture ... or backdrop ...    the rest of the line
//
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
    std::string name;
    std::optional<engine::Point> at, size, scale;
    std::string in;  // the thing it lies in
    std::string picture, backdrop, light, text;
    std::optional<float> z, turn, seconds, alpha, letters, wrap;
    std::optional<int> frames, blend;
    std::optional<engine::Rect> rect;
    std::optional<engine::Kind> kind;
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
    const std::vector<SceneLine>& lines() const { return lines_; }

private:
    void read(const std::filesystem::path& file, const Variant&);

    std::filesystem::path path_;
    std::vector<SceneLine> lines_;
    std::map<std::string, std::size_t> by_name_;
};

}  // namespace game
