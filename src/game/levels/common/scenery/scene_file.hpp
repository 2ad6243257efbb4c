// What the rows of a room cannot know: where its things stand, how large they are, what they look like.
//
//   # the first room
//   rm_hotelroom          light ffe1c8 backdrop shape:room
//   gzz_hotelroom_window  at 640 250 size 180 picture 🪟
//   spr_stand_knob2       in anm_stand_open_casscate_end at 10 -20 size 40
//
// Rooms count from the top left, zones from their centre, things that lie `in` another from that one's middle.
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
    std::optional<engine::Point> at, size;
    std::string in;  // the thing it lies in
    std::string picture, backdrop, light, text;
    std::optional<float> z, turn, seconds;
    std::optional<int> frames;
    std::string on, off;  // first states that no row tells: "visible", "active", "input", "opaque"
};

class SceneFile {
public:
    // Faulty lines are reported with file and place, and left out.
    explicit SceneFile(std::filesystem::path);
    const std::filesystem::path& path() const { return path_; }

    const SceneLine* find(const std::string& name) const;
    const std::vector<SceneLine>& lines() const { return lines_; }

private:
    std::filesystem::path path_;
    std::vector<SceneLine> lines_;
    std::map<std::string, std::size_t> by_name_;
};

}  // namespace game
