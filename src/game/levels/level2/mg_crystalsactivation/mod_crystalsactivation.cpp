// The crystals above Jane's chamber. Once they all point upward their plate rises, and gives up the mask of sleep.
#include "game/interface/int_slider.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level2/grasp.hpp"
#include "game/levels/level2/mg_crystalsactivation/crystal_rules.hpp"
#include "game/levels/level2/rooms.hpp"
#include "game/shared/level.hpp"

#include <numbers>
#include <utility>

namespace game {

namespace {
using engine::Pointing;
using Rules = CrystalRules;

// A sixth of a turn, negative so that the angle falls with each press; six of them make a full
// circle.
constexpr float step = -std::numbers::pi_v<float> / 3, turn_time = .3f, raised_y = -307, rise_time = .4f, dull = .6f;

class Crystals : public Puzzle {
public:
    Crystals(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int crystal = 0; crystal < Rules::crystals; ++crystal) {
            // The grasp has to come first, as `Click` later asks whether the crystal is still
            // held. The pause of .45 - .3 = .15 seconds fills up the turn to a long press.
            on_press(item(crystal), [this, crystal] {
                grasp(level_, item(crystal));
                Click(crystal, long_press - turn_time);
            });
            level.scene[item(crystal)][Pointing::Enter] = [this, crystal] { Enter(crystal); };
            level.scene[item(crystal)][Pointing::Leave] = [this] { Leave(); };
        }
        // The plate depends on `won()`, so it is set again when this event comes, without touching
        // the crystals.
        level.events.AddSubscriber(
            event(), [this] { show_plate(); }, owner.place);
    }

    void PreOpen() override {
        if (auto* slider = level_.interface.find<RoomSlider>()) slider->InitSlider(owner.place);
        Puzzle::PreOpen();
    }

    // From the mask to the dream there is no way out; falling asleep frees the input again.
    void hand_over(engine::End end) override {
        level_.items.Lock(true);
        end();
    }

private:
    // The rules count crystals from 0 and the sprites from 1: crystal 0 is `item_1`.
    std::string item(int crystal) const { return own("spr", "item_" + std::to_string(crystal + 1)); }
    std::string plate() const { return own("obj", "items"); }
    std::string highlight() const { return own("spr", "item_active"); }
    float angle(int crystal) const { return static_cast<float>(rules_.states[crystal]) * step; }

    void load(const std::string& state) override {
        rules_ = Rules::read(state);
        // Once won, the crystals stand upright whatever was saved.
        if (won()) rules_.states.fill(0);
    }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    // The same crystal is offered until it is upright: the first one starts at 1 and needs five
    // presses before the hint moves on.
    std::optional<Move> best_move() const override {
        const auto crystal = rules_.first_wrong();
        return crystal ? std::optional(Move{item(*crystal)}) : std::nullopt;
    }

    // Sets the angles straight from the states and dims each crystal that is not upright yet.
    void show() override {
        for (int crystal = 0; crystal < Rules::crystals; ++crystal) {
            engine::Object& object = level_.scene[item(crystal)];
            object.angle = angle(crystal);
            object.red = object.green = object.blue = rules_.states[crystal] ? dull : 1;
        }
        show_plate();
    }

    // Before the win the plate is down and takes input; after it the plate is up, the mask takes
    // the input instead, and the shadow stands at the last frame of its clip.
    void show_plate() {
        engine::Scene& scene = level_.scene;
        scene[plate()].y = won() ? raised_y : 0;
        scene[plate()].input = !won();
        scene[own("anm", "active")].visible = scene[own("obj", "clk_mask_lvl2")].input = won();
        level_.engine.motion.show_frame(scene[own("anm", "shadow")], won() ? story::last : 0);
    }

    void Enter(int crystal) {
        level_.engine.pointer.cursor = CURSOR_HAND;
        // One highlight serves all the crystals, so it is attached to the one under the pointer,
        // and `Leave` gives it back to the plate.
        level_.scene.attach(highlight(), item(crystal));
        level_.scene[highlight()].visible = true;
        sound("level1/sfx/aud_mmg_menter1");
    }

    void Leave() {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        level_.scene.attach(highlight(), plate());
        level_.scene[highlight()].visible = false;
    }

    // A press that lasts turns it on until it is upright. Before the second step there is a moment to let go.
    void Click(int crystal, float pause) {
        // Read before the press, which changes the state and with it the angle. From state 5 the
        // tween runs from -300 to -360 degrees, and `show` then sets 0, which looks the same.
        const float from = angle(crystal);
        rules_.press(crystal);
        save();
        sound("level2/sfx/aud_mmg_move7");
        level_.engine.motion.tween(item(crystal), engine::Angle, {{0, 0, from}, {turn_time, 0, from + step}});
        hold(turn_time, [this, crystal, pause] {
            show();
            const auto turn_on = [this, crystal] {
                // Asked only when the pause is over, so letting go during it leaves a single step.
                // Further steps pass a pause of 0 and follow each other directly, until the
                // crystal is upright or released.
                if (playable() && rules_.states[crystal] && grasped(level_, item(crystal))) Click(crystal, 0);
            };
            if (pause > 0) level_.engine.motion.after(pause, turn_on);
            else turn_on();
        });
    }

    // Saved and shown before the win, so that the plate rises with all crystals upright and
    // bright.
    void skip() override {
        rules_.states.fill(0);
        save();
        show();
        Win();
    }

    const char* win_sound() const override {
        return replay() ? "level2/sfx/aud_win_crystalsactivation_scr" : "level2/sfx/aud_win_crystalsactivation";
    }

    // Plays the change that `show_plate` otherwise sets at once, so both must end at `raised_y`.
    // `end` goes with the shadow's clip, and the win is therefore over when that clip is, not when
    // the plate has risen.
    void celebrate(engine::End end) override {
        engine::Motion& motion = level_.engine.motion;
        level_.scene[own("anm", "active")].visible = true;
        motion.tween(plate(), engine::Y, {{0, 0, 0}, {rise_time, 0, raised_y}});
        motion.play(own("anm", "active"), "active_idle");
        motion.play(own("anm", "shadow"), "shadow", std::move(end));
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::crystalsactivation = {
    .name = "mg_crystalsactivation",
    .room = "rm_adjacentward",
    .taken_by = "clk_mask_lvl2",
    .end = {raise(Opaque, "anm_adjacentward_immersion_dream")},
    .make = make_game<Crystals>,
};
// clang-format on

}  // namespace game
