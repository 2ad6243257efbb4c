/*
 * Plays the three phrases of a conversation between the doctor and Jane, and holds two small
 * actions for the carousel. SwitchFrase takes a phrase number from the talk, runs the matching
 * list of steps on the room, then brightens whoever speaks and dims the other. The two actions
 * stand apart from the class and reach the services through the room's level.
 */
#include "game/levels/level3/rm_creepycarousel/carousel.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/cross_promo.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using namespace story;

// clang-format off
constexpr List<Step> phrases[] = {
    {video("vid_creepycarousel_doctor_1")},
    {now(replace(Opaque | Visible, "vid_creepycarousel_doctor_1", "vid_creepycarousel_doctor_3")),
     video("vid_creepycarousel_jane_2"), fade("obj_creepycarousel_cross_jane", 0, 1, .6f).with_it()},
    {lock(), now(replace(Opaque, "anm_creepycarousel_cross_arm_statics", "anm_creepycarousel_cross_arm_giv")),
     clip("anm_creepycarousel_cross_arm_giv", "arm_giv"), video("vid_creepycarousel_doctor_3").with_it(), unlock(),
     now(replace(Opaque, "anm_creepycarousel_cross_arm_giv", "anm_creepycarousel_cross_arm_giv_statics"))},
};
// clang-format on

class Carousel : public StoryRoom {
public:
    using StoryRoom::StoryRoom;

    // Phrases count from 1, so phrase 3 runs phrases[2]. Another speaker, or a number outside 1 to
    // 3, changes nothing, neither the videos nor the light.
    void SwitchFrase(std::string_view speaker, int phrase) override {
        if (speaker != "cross" || phrase < 1 || phrase > std::ssize(phrases)) return;
        level_.story.run(phrases[phrase - 1], *this);
        // Must agree with the table above: only its second entry plays Jane's video. A phrase
        // added for her has to be named here too.
        const bool jane_speaks = phrase == 2;
        light("obj_creepycarousel_cross_jane", jane_speaks);
        light("obj_creepycarousel_cross_doctor", !jane_speaks);
    }

private:
    // Who only listens stands in the dark.
    void light(const char* person, bool speaks) {
        // The tween starts from the colour the person has at this moment, so a change of speaker
        // in the middle of a fade goes on without a jump. It moves red, green and blue to one
        // value, 1 or .4, in .4 seconds, and leaves alpha to the fade that brings Jane in.
        const engine::Object& now = level_.scene[person];
        const float to = speaks ? 1 : .4f;
        level_.engine.motion.tween(person, engine::Colour,
                                   {{0, 0, now.red, now.green, now.blue}, {.4f, 0, to, to, to}});
    }
};
}  // namespace

std::unique_ptr<StoryRoom> make_carousel(Level& level, const story::Room& row) {
    return std::make_unique<Carousel>(level, row);
}

void hide_carousel(StoryRoom& room) { room.level().service<Talks>().SetDark(true); }

void tell_of_another_game(StoryRoom& room) {
    Level& level = room.level();
    // The link type is set before Show, so that it is in place when the dialog comes up. If the
    // lookup gives nothing, or a dialog of another type, the cast yields null and Show is called
    // without it.
    if (auto* dialog = dynamic_cast<CrossPromo*>(level.service<Dialogs>().find(CrossPromo::id)))
        dialog->linktype = "endgame";
    level.service<PortDialog>().Show(CrossPromo::id);
}

}  // namespace game
