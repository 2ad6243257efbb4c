#include "game/levels/level3/rm_adjacentward2/adjacentward2.hpp"

#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
using namespace story;

// Of the HUD, what the film must not show.
constexpr const char* widgets[] = {"int_inventory",    "int_button_hint", "int_button_map",
                                   "int_button_guide", "int_button_menu", "int_button_all_collectibles"};

// clang-format off
constexpr Step holds_out_the_chain[] = {
    now(replace(Opaque, "anm_adjacentward2_doctor_2_arm_statics", "anm_adjacentward2_doctor_2_arm_giv")),
    now(replace(Visible | Opaque, "vid_adjacentward2_doctor_2_1", "vid_adjacentward2_doctor_2_2")),
    clip("anm_adjacentward2_doctor_2_arm_giv", "arm_giv"),
    now(replace(Opaque, "anm_adjacentward2_doctor_2_arm_giv", "anm_adjacentward2_doctor_2_arm_giv_statics")),
};
// clang-format on

class Adjacentward2 : public StoryRoom {
public:
    using StoryRoom::StoryRoom;

    void Init() override {
        StoryRoom::Init();
        level_.events.AddSubscriber(
            "see_intro_3_end", [this] { show_all(true); }, name_);
    }

    void PreOpen() override {
        StoryRoom::PreOpen();
        if (!level_.progress.IsEventDone("see_intro_3")) show_all(false);
    }

    void SwitchFrase(std::string_view speaker, int phrase) override {
        if (speaker != "doctor_2" || phrase != 2) return;
        level_.items.Lock(true);
        level_.story.run(holds_out_the_chain, *this, [this] { level_.items.Lock(false); });
    }

private:
    void show_all(bool shown) {
        for (const char* widget : widgets) {
            level_.interface.WidgetSetVisible(widget, shown, shown);
            level_.interface.WidgetSetInput(widget, shown);
        }
        level_.story.apply(shade(row_.name, shown ? 1 : 0));
    }
};
}  // namespace

std::unique_ptr<StoryRoom> make_adjacentward2(Level& level, const story::Room& row) {
    return std::make_unique<Adjacentward2>(level, row);
}

}  // namespace game
