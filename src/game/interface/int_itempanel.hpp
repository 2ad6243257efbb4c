// The strip of loose things in a scene where each is dragged to its place, instead of being picked out of clutter.
#pragma once

#include "game/interface/widget.hpp"

#include <string>
#include <vector>

namespace game {

struct LooseItem {
    std::string name;  // "itm_<scene>_<item>"
    std::string hint;  // its place, "obj_<scene>_<item>"
};

class ItemPanel : public Widget {
public:
    ItemPanel(Level&, float z);

    void Show(std::vector<LooseItem>);
    void Hide();  // what is left goes back to the scene
    void DeleteObject(const std::string& item);
    void ShowObject(const std::string& item);
    void ShowHoHint();
    void TryCompleteHo();

private:
    struct Slot : LooseItem {
        decltype(engine::Object::on) own = {};  // the handlers that the scene gave it
        bool parked = false;                    // outside the window
    };
    int index(const std::string& item) const;
    void make_slot(const LooseItem&);
    void give_back();
    void ArrowClick(int direction);
    void MoveObjects(bool at_once = false);
    void run_own(const std::string& item, engine::Pointing);
    void hover(const std::string& item, engine::Pointing);
    void StartDrag(const std::string& item);
    void StopDrag(const std::string& item);
    void let_go();

    std::vector<Slot> slots_;
    std::vector<LooseItem> ho_items_;
    std::string items_hub_, dragging_;
    int first_ = 0, window_;
    bool shown_ = false;
};

}  // namespace game
