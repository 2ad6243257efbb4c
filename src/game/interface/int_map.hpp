// The map of the chapter: its rooms in small on old paper, what is to be done in them, and a press that travels there.
#pragma once

#include "game/interface/map_sheet.hpp"
#include "game/interface/widget.hpp"

namespace game {

class Map : public Widget {
public:
    Map(Level&, float z);  // in a level that has a chapter

    void Show();
    void Close();
    bool is_in_map() const { return open_; }  // from the start of its coming to the start of its going
    bool shown() const;                       // until it has faded

private:
    void mark(const MapRoom&);
    void place_player();
    void light(const MapRoom&);
    void put_out_light();
    void travel(const MapRoom&);
    void go_to_board(const std::string& board);
    void closed();

    const std::vector<MapRoom> rooms_;
    std::vector<std::string> ambience_;
    std::string lit_;  // the area that was pressed a moment ago
    bool open_ = false;
};

}  // namespace game
