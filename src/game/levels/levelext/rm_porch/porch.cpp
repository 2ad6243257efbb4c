#include "game/levels/levelext/rm_porch/porch.hpp"

#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr int phrase_with_the_key = 3;

void show(Level& level, bool shown) {
    for (const char* widget : {"int_inventory", "int_button_hint", "int_button_map", "int_button_guide",
                               "int_button_menu", "int_button_all_collectibles"}) {
        level.interface.WidgetSetVisible(widget, shown, shown);
        level.interface.WidgetSetInput(widget, shown);
    }
    engine::Object& room = level.scene["rm_porch"];
    room.red = room.green = room.blue = shown ? 1 : 0;
}

class Porch : public StoryRoom {
public:
    using StoryRoom::StoryRoom;

    void SwitchFrase(std::string_view speaker, int phrase) override {
        if (speaker != "alice" || phrase != phrase_with_the_key) return;
        level_.items.Lock(true);
        swap("anm_porch_alice_hand_static", "anm_porch_alice_hand_give");
        level_.engine.motion.play("anm_porch_alice_hand_give", "hand_give", [this] {
            level_.items.Lock(false);
            swap("anm_porch_alice_hand_give", "anm_porch_alice_hand_take");
        });
    }

private:
    void swap(const char* goes, const char* comes) { level_.scene[goes].alpha = 0, level_.scene[comes].alpha = 1; }
};
}  // namespace

void hide_porch(StoryRoom& room) { show(room.level(), false); }
void show_porch(StoryRoom& room) { show(room.level(), true); }

std::unique_ptr<StoryRoom> make_porch(Level& level, const story::Room& row) {
    return std::make_unique<Porch>(level, row);
}

}  // namespace game
