// The arrows at the edges of a room that is larger than the screen: the pointer on one pans the room that way.
#pragma once

#include "game/interface/widget.hpp"

#include <array>
#include <string>
#include <vector>

namespace game {

// A room that pans has "obj_<room>_center", which moves, and "rm_<room>_providence".
class RoomSlider : public Widget {
public:
    enum Side { Left, Right, Up, Down };

    RoomSlider(Level&, float z);

    void InitSlider(const std::string& room);   // by a room, when it opens
    void CloseSlider(const std::string& room);  // puts it back to its centre
    void Show();
    void Hide();
    void ClickObj(Side);
    // Which ways a room may pan, until the level ends. Arrows that are up stay so.
    void Unlock(const std::string& room, const std::vector<Side>& sides) { allow(room, sides, true); }
    void Lock(const std::string& room, const std::vector<Side>& sides) { allow(room, sides, false); }
    void MoveBbtDown();
    void MoveBbtUp();
    // The arrow that pans to a thing of the room which is out of view; else nothing.
    std::string arrow_toward(const engine::Object&) const;

    std::string current_pos = "mid";  // the part of the room in view: or "left", "right", "up", "down"

private:
    struct Row {
        std::string chapter, room;
        std::array<bool, 4> may;  // by side
        float hor;                // how far it pans, on both axes
    };

    Row* row_of(const std::string& room);
    Row* row_on_screen();
    std::string own(const std::string& prefix, const std::string& thing) const;
    bool any_up() const;
    float reach(const Row*, Side) const;
    void allow(const std::string& room, const std::vector<Side>&, bool);
    void raise(Side);
    void lower(Side);
    void set_area(Side, bool on);
    void settle(Side, bool after_pan);
    void move_to(float y);
    void WideScreenUpdate();

    std::vector<Row> rows_ = {
        {"level1", "rm_car", {true, true, false, false}, 256},
        {"level2", "rm_outsidehotel", {true, true, false, false}, 256},
    };
    std::string current_room_;
    std::array<bool, 4> up_{};
};

}  // namespace game
