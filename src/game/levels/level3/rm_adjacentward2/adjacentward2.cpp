/*
 * Adds to the ward's rows two things that depend on events and talk. While see_intro_3 is not
 * done, opening the room sets the talks dark, and the event see_intro_3_end makes them light
 * again. At one phrase of the doctor's talk a short run of steps swaps his pictures and moves his
 * arm, with the items locked for as long as it lasts.
 */
#include "game/levels/level3/rm_adjacentward2/adjacentward2.hpp"

#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
using namespace story;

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

    // Subscribes here and not in PreOpen, so the listener is in place before the opening that sets
    // the talks dark.
    void Init() override {
        StoryRoom::Init();
        level_.events.AddSubscriber(
            "see_intro_3_end", [this] { level_.service<Talks>().SetDark(false); }, name_);
    }

    // The darkness depends on stored progress, so a room opened after the film is done stays light
    // and needs no event to clear it.
    void PreOpen() override {
        StoryRoom::PreOpen();
        if (!level_.progress.IsEventDone("see_intro_3")) level_.service<Talks>().SetDark(true);
    }

    // Only phrase 2 of doctor_2 moves the arm; other phrases leave at once, before the lock. The
    // unlocking is handed to the run as its last step, because run may return while the clip still
    // plays. A new way out after Lock(true) must unlock as well, or the items stay locked.
    void SwitchFrase(std::string_view speaker, int phrase) override {
        if (speaker != "doctor_2" || phrase != 2) return;
        level_.items.Lock(true);
        level_.story.run(holds_out_the_chain, *this, [this] { level_.items.Lock(false); });
    }
};
}  // namespace

std::unique_ptr<StoryRoom> make_adjacentward2(Level& level, const story::Room& row) {
    return std::make_unique<Adjacentward2>(level, row);
}

}  // namespace game
