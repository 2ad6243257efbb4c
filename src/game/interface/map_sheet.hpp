// Draws the map of a chapter from its description: a small picture of each room, and a trail for each way between two.
//
// The rooms wind over the sheet in the order of the story. "assets/levels/<chapter>/map.txt", a scene file, may add a
// title and ornaments, and give a room ("spr_map_screen_1_hall") another place and size.
#pragma once

#include "engine/object.hpp"

namespace game {

class Level;

struct MapRoom {
    std::string key;     // "hall"
    std::string suffix;  // of all its objects, "_screen_1_hall"

    std::string area() const { return "spr_map" + suffix; }  // with the layers "_on", "_off" and "_focus"
    std::string label() const { return "txt_map" + suffix; }
    std::string marker(const char* part) const { return std::string("obj_map_marker_") + part + suffix; }
};

// Each room gets a copy of "obj_map_marker", and takes no input yet.
std::vector<MapRoom> draw_map_sheet(Level&, engine::Object& parent);

}  // namespace game
