#include "game/levels/level2/rm_adjacentward/adjacentward.hpp"

#include "game/levels/common/items.hpp"
#include "game/levels/common/lights.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/level.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
constexpr int hands_over = 5;  // the phrase with which the doctor holds out the crystal

class AdjacentWard : public StoryRoom {
public:
    using StoryRoom::StoryRoom;

    void Init() override {
        StoryRoom::Init();
        AnimateFlashLight(level_.engine, "spr_adjacentward_zz_vessels_ho_zuduzevazvessels_light_add");
        // The dream covers the room until it is left, but must not stay on its picture on the map.
        level_.events.AddSubscriber(
            "opn_mountainfoot", [this] { level_.scene.erase("anm_adjacentward_immersion_dream"); }, "instant");
    }

    void SwitchFrase(std::string_view, int phrase) override {
        if (phrase != hands_over) return;
        level_.items.Lock(true);
        give_way("anm_adjacentward_doctor_arm_statics", "anm_adjacentward_doctor_arm_giv");
        level_.engine.motion.play("anm_adjacentward_doctor_arm_giv", "arm_giv", [this] {
            level_.items.Lock(false);
            give_way("anm_adjacentward_doctor_arm_giv", "anm_adjacentward_doctor_arm_giv_statics");
        });
    }

private:
    void give_way(const char* from, const char* to) { level_.scene[from].alpha = 0, level_.scene[to].alpha = 1; }
};
}  // namespace

std::unique_ptr<StoryRoom> make_adjacentward(Level& level, const story::Room& row) {
    return std::make_unique<AdjacentWard>(level, row);
}

void close_all_zones(StoryRoom& room) { room.level().subroom.CloseSubRoomAll(); }

}  // namespace game
