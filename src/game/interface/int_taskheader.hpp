// Two tabs under which the inventory bar and the task panel share one place during a hidden-object scene.
// A level that wants this adds it before those two, and the panel one step above the bar.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

struct Command_Inventory_ShowForTaskHeader {};
struct Command_Inventory_HideForTaskHeader {};

class TaskHeader : public Widget {
public:
    // The bar and the panel slide along, each at its own distance from the tabs.
    static constexpr float MOVE_ANIM_TIME_BEG = .6f, MOVE_ANIM_TIME_END = 1.2f;
    static constexpr float MOVE_ANIM_POS_Y_TOP = 676, MOVE_ANIM_POS_Y_BOT = 854;
    static std::vector<engine::Key> rising(float offset);
    static std::vector<engine::Key> dropping(float from, float offset);

    enum class Tab { Inventory, Tasks };

    TaskHeader(Level&, float z);

    void Show();
    void Hide();
    void MouseDown(Tab);
    bool shown() const { return shown_; }
    bool hiding() const { return hiding_; }

private:
    void bring_to_front(Tab);
    void activate(Tab);
    void hover(Tab, bool over);

    bool shown_ = false, hiding_ = false;
    Tab front_ = Tab::Tasks;
};

}  // namespace game
