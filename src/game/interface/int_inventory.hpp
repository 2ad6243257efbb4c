// The bar at the bottom edge that holds what the player carries: one slot per item, a window of some of them,
// two arrows, flights in and out, and dragging an item onto the scene.
#pragma once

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

    bool has(std::string_view item) const { return slot(item) != nullptr; }
    int count(std::string_view item) const { return slot(item) ? slot(item)->count : 0; }
    std::vector<std::string> items() const;
    bool open() const { return is_opened_; }
    int flights() const { return flights_; }
    const std::string& dragging() const { return dragging_; }

private:
    struct Slot {
        std::string name;
        int count = 1;
        std::function<void()> end = {};
        int position = 0;
        decltype(engine::Object::on) own = {};  // the item's handlers, which it gets back when it leaves the bar
    };

    const Slot* slot(std::string_view item) const;
    Slot* slot(std::string_view item) { return const_cast<Slot*>(static_cast<const Inventory*>(this)->slot(item)); }
    int index(std::string_view item) const;
    int position(int index) const;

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
    void lay_out();

    void make_slot(Slot&, const std::string& picture);
    void take_over(engine::Object& item);
    void run_own(const std::string& item, engine::Pointing);
    void fly_in(Slot&, engine::Object& picked, std::string_view picture);
    void landed(const std::string& item, const std::string& picked, const std::string& container);
    void zoom(const std::string& item, float to);
    void start_drag(const std::string& item);
    void stop_drag(const std::string& item);

    std::vector<Slot> slots_;
    int first_ = 0, window_;
    bool is_opened_ = false, asked_for_ = false, is_autohide_ = true, moving_ = false, deaf_ = false;
    int flights_ = 0, flown_ = 0;
    std::string dragging_;
};

}  // namespace game
