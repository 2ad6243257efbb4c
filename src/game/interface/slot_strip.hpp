// A row of slots of which a window is seen, with an arrow at each end and things that can be dragged out of it: the
// inside of the inventory bar and of the item panel.
#pragma once

#include "engine/engine.hpp"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class SlotStrip {
public:
    static constexpr float ITEM_MOVE_ANIM_TIME = .3f;
    struct Looks {
        std::string widget;  // "int_inventory" has "spr_int_inventory", "obj_int_inventory" and its two arrows
        int window;
        float pitch, scale, scale_focus;
        bool hides_arrows = false;  // instead of dimming them
    };
    // What its owner may want to hear of, before the thing's own handler runs.
    struct Hooks {
        std::function<void(int direction)> arrow;
        std::function<void(bool over)> hovered = {};
        std::function<void()> lifted = {}, back_home = {}, moved = {};
    };

    // The layout shows one slot, and is widened here.
    SlotStrip(engine::Engine&, Looks, Hooks);
    const Looks looks;
    float widened_by() const { return looks.pitch * static_cast<float>(looks.window - 1); }

    // A slot's hub moves along the strip; in it lies the sub-hub, and in that the holder that follows the cursor.
    std::string part(const char* prefix, std::string_view item) const;
    void add(engine::Object& item, bool in_sight);  // the strip's handlers take the place of its own, but for the press
    void remove(const std::string& item, std::string_view keep_in = {});  // without a place to keep it, it is erased
    void arrange(const std::vector<std::string>& items);                  // what it does not name stays behind these
    void release_all();                                                   // the slots stay in sight until `erase_slot`
    void erase_slot(const std::string& item);

    void page(int direction);
    bool show(std::string_view item);  // false when nothing had to move
    void lay_out(bool at_once = false);

    bool has(std::string_view item) const { return index(item) >= 0; }
    std::vector<std::string> items() const;
    const std::string& dragging() const { return dragging_; }
    int flying_home() const;

private:
    struct Slot {
        std::string name;
        decltype(engine::Object::on) own;
        bool parked = false, flying_home = false;  // parked: outside the window
    };
    int index(std::string_view item) const;
    Slot& slot(std::string_view item) { return slots_[static_cast<std::size_t>(index(item))]; }
    int size() const { return static_cast<int>(slots_.size()); }
    std::string arrow(const char* prefix, int direction) const;
    void give_handlers_back(const Slot&);
    void run_own(const std::string& item, engine::Pointing);
    void hover(const std::string& item, engine::Pointing);
    void StartDrag(const std::string& item);
    void StopDrag(std::string item);
    void let_go();

    engine::Engine& engine_;
    engine::Scene& scene_;
    const Hooks hooks_;
    std::vector<Slot> slots_;
    int first_ = 0;
    std::string dragging_;
};

}  // namespace game
