/*
 * Moves the two tabs in and out and keeps one of them in front. A press swaps the depth of the bar
 * and the panel by messages, then lights the pressed tab and dims the other. The panel asks
 * shown() and hiding() to decide whether to travel along, and takes its path from rising and
 * dropping, so the tabs have to start first.
 */
#include "game/interface/int_taskheader.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using Tab = TaskHeader::Tab;
constexpr float MOUSE_OVER_ANIM_TIME = .3f;
constexpr const char* skin = "int_taskheader_impl";

std::string of_tab(const char* prefix, Tab tab) {
    return prefix + std::string(tab == Tab::Tasks ? "_int_taskheader_taskpanel" : "_int_taskheader_inventory");
}
std::string glow(Tab tab) { return of_tab("spr", tab) + "_focus"; }
}  // namespace

TaskHeader::TaskHeader(Level& level, float z)
    : Widget(level, "int_taskheader", z, Seen::InPlay, Notch::ShrinksAndCrops) {
    root().active = root().visible = root().input = false;
    for (const Tab tab : {Tab::Inventory, Tab::Tasks}) {
        engine::Object& area = scene_[of_tab("obj", tab)];
        area[engine::Pointing::Press] = [this, tab] { MouseDown(tab); };
        area[engine::Pointing::Enter] = [this, tab] { hover(tab, true); };
        area[engine::Pointing::Leave] = [this, tab] { hover(tab, false); };
    }
}

// Waits below until .6 s, then is up at 1.2 s. An offset of -15 makes the way 839 to 661.
std::vector<engine::Key> TaskHeader::rising(float offset) {
    return {{0, 0, MOVE_ANIM_POS_Y_BOT + offset},
            {MOVE_ANIM_TIME_BEG, 0, MOVE_ANIM_POS_Y_BOT + offset},
            {MOVE_ANIM_TIME_END, engine::SlowEnd, MOVE_ANIM_POS_Y_TOP + offset}};
}

// Begins at a given height, not an offset one, so a rise can be broken off without a jump. It is
// down at .6 s, but the last key holds it until 1.2 s, and only then does the end run.
std::vector<engine::Key> TaskHeader::dropping(float from, float offset) {
    return {{0, 0, from},
            {MOVE_ANIM_TIME_BEG, engine::SlowStart, MOVE_ANIM_POS_Y_BOT + offset},
            {MOVE_ANIM_TIME_END, 0, MOVE_ANIM_POS_Y_BOT + offset}};
}

void TaskHeader::Show() {
    if (shown_) return;
    shown_ = true, hiding_ = false;
    bring_to_front(Tab::Tasks);
    activate(Tab::Tasks);
    root().active = root().visible = true;
    // The tabs take no press while they rise.
    motion_.tween(skin, engine::Y, rising(0), {.end = [this] { root().input = true; }});
}

void TaskHeader::Hide() {
    if (hiding_) return;
    shown_ = false, hiding_ = true;
    // Undoes a swap of depth, so that the next scene starts from the same order. It also takes the
    // bar's input away, which the end of the slide gives back.
    bring_to_front(Tab::Tasks);
    root().input = false;
    motion_.tween(skin, engine::Y, dropping(scene_[skin].y, 0), {.end = [this] {
                      hiding_ = root().active = root().visible = false;
                      level_.interface.WidgetSetInput("int_inventory", true);
                  }});
}

void TaskHeader::MouseDown(Tab tab) {
    if (!shown_) return;
    bring_to_front(tab);
    activate(tab);
}

void TaskHeader::bring_to_front(Tab tab) {
    // Comes before the test below, because Show needs the bar's input off even when the tasks are
    // in front already.
    level_.interface.WidgetSetInput("int_inventory", tab == Tab::Inventory);
    // The messages move things by a step, not to a fixed depth. Sent twice for one tab, they would
    // push the order apart.
    if (tab == front_) return;
    front_ = tab;
    if (tab == Tab::Inventory) {
        engine_.messages.send(Command_TaskPanel_DecreaseZ{});
        engine_.messages.send(Command_Inventory_IncreaseZ{});
    } else {
        engine_.messages.send(Command_TaskPanel_IncreaseZ{});
        engine_.messages.send(Command_Inventory_DecreaseZ{});
    }
}

// Call this after bring_to_front: hover leaves the front tab alone, so the other one would stay
// lit if it still counted as the front.
void TaskHeader::activate(Tab tab) {
    motion_.stop_tweens(glow(tab), engine::Alpha);
    scene_[glow(tab)].alpha = 1;
    hover(tab == Tab::Tasks ? Tab::Inventory : Tab::Tasks, false);
}

// The front tab stays lit whether the pointer is on it or not.
void TaskHeader::hover(Tab tab, bool over) {
    if (tab == front_) return;
    engine_.pointer.cursor = over ? CURSOR_HAND : CURSOR_DEFAULT;
    fade_to(engine_, glow(tab), over ? 1.f : 0.f, MOUSE_OVER_ANIM_TIME, over ? engine::SlowEnd : engine::SlowStart);
}

}  // namespace game
