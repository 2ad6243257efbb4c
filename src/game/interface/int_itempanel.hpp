// The strip of loose things in a scene where each is dragged to its place, instead of being picked out of clutter.
#pragma once

#include "game/interface/slot_strip.hpp"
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
    void DeleteObject(const std::string& item) { strip_.remove(item); }
    void ShowObject(const std::string& item) { strip_.show(item); }
    void ShowHoHint();
    void TryCompleteHo();

private:
    void give_back();

    SlotStrip strip_;
    std::vector<LooseItem> ho_items_;
    std::string items_hub_;
    bool shown_ = false;
};

}  // namespace game
