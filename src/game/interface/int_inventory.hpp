// The bar at the bottom edge that holds what the player carries: one slot per item, a window of some of them,
// two arrows, flights in and out, and dragging an item onto the scene.
#pragma once

#include "game/interface/slot_strip.hpp"
#include "game/interface/widget.hpp"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace game {

struct Command_Inventory_IncreaseZ {};
struct Command_Inventory_DecreaseZ {};

class Inventory : public Widget {
public:
    Inventory(Level&, float z);

    // `from` is the scene object that was picked up and flies into the slot, `picture` what grows in its place.
    // Of several adds of one name, the last one's `end` runs at each landing. `from` may be empty.
    void InventoryItemAdd(std::string_view item, std::string_view from = {}, std::string_view picture = {},
                          std::function<void()> end = {});
    void InventoryItemRemove(std::string_view item);  // the whole slot, however many were added
    void InventoryOpen() { Show(true); }
    void InventoryClose() { Hide(false); }
    void InventoryShowObject(std::string_view item);
    void InventoryAutoHideSet(bool autohide, bool at_once = false);
    bool InventoryAutoHideGet() const { return is_autohide_; }
    void Switch();  // in a level with tabs: as a press on its own

    bool has(std::string_view item) const { return strip_.has(item); }
    int count(std::string_view item) const;
    std::vector<std::string> items() const { return strip_.items(); }
    bool open() const { return is_opened_; }
    int flights() const { return flights_ + strip_.flying_home(); }
    const std::string& dragging() const { return strip_.dragging(); }

private:
    struct Stock {
        int count = 0;
        std::function<void()> end;
    };

    SlotStrip::Hooks hooks();
    void share_place_with_tabs();
    void Show(bool asked_for = false);
    void Hide();  // keeps a pending request to stay open
    void Hide(bool asked_for) {
        asked_for_ = asked_for;
        Hide();
    }
    void close_if_free();
    void slide(float to, int curve);
    void slid();
    void ArrowClick(int direction);
    void wait_for_slots();

    void make_slot(const std::string& item, const std::string& picture);
    void fly_in(const std::string& item, engine::Object& picked, std::string_view picture);
    void landed(const std::string& item, const std::string& picked, const std::string& container);

    SlotStrip strip_;
    std::map<std::string, Stock, std::less<>> stock_;
    bool is_opened_ = false, asked_for_ = false, is_autohide_ = true, deaf_ = false;
    bool moving_ = false;  // the arrows wait for the slots
    int flights_ = 0, flown_ = 0;
};

}  // namespace game
