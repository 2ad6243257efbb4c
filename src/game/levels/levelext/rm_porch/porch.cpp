/*
 * Plays the moment when Alice's hand gives something, and switches the dark of the talks on and
 * off. One phrase of hers sets it off: the items are locked and the still hand gives way to the
 * giving one. The end of that clip unlocks the items and shows the taking hand.
 */
#include "game/levels/levelext/rm_porch/porch.hpp"

#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr int phrase_with_the_key = 3;

class Porch : public StoryRoom {
public:
    using StoryRoom::StoryRoom;

    void SwitchFrase(std::string_view speaker, int phrase) override {
        if (speaker != "alice" || phrase != phrase_with_the_key) return;
        // Released in the callback at the end of the clip, so the two calls must stay paired.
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

void hide_porch(StoryRoom& room) { room.level().service<Talks>().SetDark(true); }
void show_porch(StoryRoom& room) { room.level().service<Talks>().SetDark(false); }

std::unique_ptr<StoryRoom> make_porch(Level& level, const story::Room& row) {
    return std::make_unique<Porch>(level, row);
}

}  // namespace game
