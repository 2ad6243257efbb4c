// The lock of the bag as the player sees it: gears that are dragged from peg to peg, and turn when they are driven.
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/level3/puzzles.hpp"
#include "game/levels/level3/rm_adjacentward2/gears_rules.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <cmath>

namespace game {

namespace {
using Rules = GearRules;
using engine::Pointing;

// The full turn is in radians, a little short of two pi, and the times are in seconds. The value
// lifted is the z of a gear in the hand, which goes back to 0 at the drop.
constexpr float full_turn = 6.28f, turn_time = 5, glow_time = .2f, shadow_alpha = .7f, lifted = 100;

// Gears and places count from 0 in the rules and from 1 in the scene's names, so gear 0 is
// spr_openwindow_gear_1. The two names below shift in the same way.
std::string gear_name(int gear) { return "spr_openwindow_gear_" + std::to_string(gear + 1); }
std::string shadow_name(int gear) { return "spr_openwindow_gear_mmg_shadow_" + std::to_string(gear + 1); }
std::string area_name(int place) { return "obj_openwindow_2_area_" + std::to_string(place + 1); }

// Chains the flights: when one gear lands, its callback sends off the next lower one, and gear 0
// ends the chain. The level is captured by reference and must outlive the whole chain.
void fly_in(Level& level, int gear) {
    level.items.ItemFly(gear_name(gear),
                        [&level, gear] {
                            if (gear > 0) fly_in(level, gear - 1);
                        },
                        {.flies = true, .angle = 3.14f, .seconds = gear_flight});
    // The shadow stays unseen until .4 seconds and then rises to its full .7 by .6, the moment of
    // landing, so it does not lie on the board long before its gear.
    level.engine.motion.tween(shadow_name(gear), engine::Alpha,
                              {{0, 0, 0}, {.4f, 0, 0}, {gear_flight, 0, shadow_alpha}});
}

// The rules hold which gear sits on which peg; the scene follows them through show(). A drag moves
// only the sprite, and the rules learn of it at the drop. Gears below Rules::loose can be dragged,
// while the rest are only drawn and turned.
class Gears : public Puzzle {
public:
    // The areas mark the pegs and do not move again. Only the loose gears get handlers and the
    // drag flag, so the fixed ones cannot be lifted. Each handler captures its gear by value,
    // since the loop's variable does not live on.
    Gears(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int place = 0; place < Rules::places; ++place) put(area_name(place), place);
        for (int gear = 0; gear < Rules::loose; ++gear) {
            engine::Object& object = level.scene[gear_name(gear)];
            object.input = object.drag = true;
            object[Pointing::Enter] = [this, gear] { hover(gear, true); };
            object[Pointing::Leave] = [this, gear] { hover(gear, false); };
            object[Pointing::DragStart] = [this, gear] { Openwindow_2_StartDrag(gear); };
            object[Pointing::Drop] = [this, gear] { Openwindow_2_EndDrag(gear); };
        }
    }

private:
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    // Forgetting the directions makes the next show() start every driven gear's motion anew. If
    // the old ones were kept, turn() would take a gear for already turning and skip it.
    void load(const std::string& state) override {
        rules_ = Rules::read(state);
        turning_ = {};
    }

    // A move here is a drag, so it carries a path: from the middle of the gear to the middle of
    // the area on its target peg. Both points are mapped to world coordinates from each object's
    // own origin.
    std::optional<Move> best_move() const override {
        const auto step = rules_.best_step();
        if (!step) return std::nullopt;
        const auto middle = [this](const std::string& name) { return level_.scene.world(level_.scene[name])({}); };
        const std::string gear = gear_name(step->gear);
        return Move{.object = gear, .along = {middle(gear), middle(area_name(step->place))}};
    }

    void put(const std::string& name, int place) {
        engine::Object& object = level_.scene[name];
        object.x = Rules::pegs[place].x, object.y = Rules::pegs[place].y;
    }

    // Lays out all gears from the rules, so it also sends a badly dropped gear back to its peg. A
    // fixed gear always has its shadow; a loose one only once uncovered() holds. The directions
    // are worked out once for the whole board, because moving one gear can start or stop others.
    void show() override {
        const auto directions = rules_.directions();
        for (int gear = 0; gear < Rules::gears; ++gear) {
            put(gear_name(gear), rules_.place_of[gear]);
            put(shadow_name(gear), rules_.place_of[gear]);
            level_.scene[shadow_name(gear)].alpha = gear >= Rules::loose || uncovered() ? shadow_alpha : 0;
            turn(gear, directions[gear]);
        }
    }

    // One that turns that way already goes on smoothly.
    void turn(int gear, int direction) {
        // Starting the tween again would throw the gear back to angle 0 in the middle of its turn.
        // A direction of 0 is never skipped, so a stop is always carried out. Otherwise the sign
        // picks the way: -1 runs from 0 to -6.28 in 5 seconds, over and over, and the shadow gets
        // the same motion as its gear.
        if (direction && turning_[gear] == direction) return;
        turning_[gear] = direction;
        engine::Motion& motion = level_.engine.motion;
        for (const std::string& name : {gear_name(gear), shadow_name(gear)})
            if (!direction) motion.stop_tweens(name, engine::Angle);
            else
                motion.tween(name, engine::Angle,
                             {{0, 0, 0}, {turn_time, 0, full_turn * static_cast<float>(direction)}}, {.loop = true});
    }

    // Starts from the glow's present alpha, so going in and out quickly does not make it jump. The
    // time shrinks with the way left: entering at alpha .25 leaves .75 to go, which takes .15 of
    // the full .2 seconds.
    void hover(int gear, bool over) {
        level_.engine.pointer.cursor = over ? CURSOR_GET : CURSOR_DEFAULT;
        const std::string glow = gear_name(gear) + "_focus";
        const float from = level_.scene[glow].alpha, to = over ? 1 : 0;
        level_.engine.motion.tween(glow, engine::Alpha, {{0, 0, from}, {glow_time * std::abs(to - from), 0, to}});
    }

    // Stops only the gear in the hand; the others go on as they were until the drop, since the
    // rules have not changed yet. turn() also notes the 0, so that show() can start this gear
    // again later. The shadow is hidden because it would stay behind on the peg.
    void Openwindow_2_StartDrag(int gear) {
        turn(gear, 0);
        level_.scene.set_z(level_.scene[gear_name(gear)], lifted);
        level_.scene[shadow_name(gear)].alpha = 0;
        sound("level3/sfx/aud_clk1_gear");
    }

    void Openwindow_2_EndDrag(int gear) {
        engine::Object& object = level_.scene[gear_name(gear)];
        level_.scene.set_z(object, 0);
        // A drop counts only if the rules find a place for this gear under its position and the
        // puzzle can be played. Otherwise the rules and the stored state stay as they were.
        if (const auto place = rules_.place_under(gear, {object.x, object.y}); place && playable()) {
            rules_.put(gear, *place);
            save();
        }
        // Called whether or not the drop counted: it snaps the gear to its new peg or returns it
        // to the old one, gives back its shadow, and sets the turning right for all gears. The
        // test for a win comes after it, so the finished board is laid out first.
        show();
        sound("level3/sfx/aud_clk2_gear");
        if (playable() && solved()) Win();
    }

    // Sets the places and the engaged flag directly, as no gear is dropped here. Both must be in
    // place before save() and show(), which store them and work out the directions from the rules.
    void skip() override {
        rules_.place_of = Rules::goal;
        rules_.engaged = true;
        save();
        show();
        Win();
    }

    Rules rules_;
    // The direction each gear's tween now runs in, with 0 for standing still. Only turn() and
    // load() change it; stopping a tween elsewhere would leave it out of step, and the gear would
    // not start again.
    std::array<int, Rules::gears> turning_{};
};
}  // namespace

// Begins with the highest loose gear, as each landing sends off the one below it.
void fly_in_gears(StoryRoom& room) { fly_in(room.level(), Rules::loose - 1); }

std::unique_ptr<Puzzle> make_gears(Level& level, const Owner& owner) { return std::make_unique<Gears>(level, owner); }

}  // namespace game
