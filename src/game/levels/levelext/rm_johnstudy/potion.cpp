// Four ingredients go into the pot in the order of the recipe, and the spoon stirs them. Only the next one can be
// lifted.
#include "game/levels/levelext/rm_johnstudy/potion.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/puzzle_rules.hpp"
#include "game/shared/events.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
// One row is one step. `thing` completes both the sprite name and the sound name, `place` is where
// an ingredient is dropped or, for the spoon, what is pressed, and `action` is the object shown
// while the step plays.
struct Work {
    const char *thing, *place, *action;
    const char* result;  // what the pot holds afterwards
    bool used_up;
};
// clang-format off
constexpr Work recipe[] = {
    {"grace",         "obj_deskatwall_use_grace",         "anm_deskatwall_grace",   "spr_deskatwall_after_grace",       true},
    {"kettle",        "obj_deskatwall_use_kettle",        "vid_deskatwall_kettle",  "spr_deskatwall_after_vid_kattle",  false},
    {"green_crystal", "obj_deskatwall_use_green_crystal", "vid_deskatwall_crystal", "spr_deskatwall_after_vid_crystal", true},
    {"tube",          "obj_deskatwall_use_tube",          "vid_deskatwall_flask",   "spr_deskatwall_after_vid_flask",   false},
    {"spoon",         "obj_deskatwall_clk_spoon",         "vid_deskatwall_spoon",   "spr_deskatwall_clean_liquid",      false},
};
// clang-format on
constexpr int steps = std::size(recipe), grass = 0, tube = 3, spoon = 4;
constexpr float in_the_hand = 150;  // z

std::string sprite(int step) { return std::string("spr_deskatwall_") + recipe[step].thing; }

class Potion : public Puzzle {
public:
    Potion(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int step = 0; step < spoon; ++step) {
            engine::Object& thing = level.scene[sprite(step)];
            on_press(thing.name, [this] { level_.items.GetInvObjectSfx(); });
            // Pressed and let go where it lies: somebody expects it to go by itself.
            thing[engine::Pointing::Release] = [this] {
                if (playable()) level_.captions.ShowBbt("bbt_deskatwall_drag");
            };
            thing[engine::Pointing::DragStart] = [this, &thing] { level_.scene.set_z(thing, in_the_hand); };
            // The captures copy the place and depth the thing has at construction, so a drop puts
            // it back there whether it hits or misses. Read at drop time, the depth would be the
            // raised one from the drag.
            thing[engine::Pointing::Drop] = [this, &thing, step, x = thing.x, y = thing.y, z = thing.z] {
                const bool hits = level_.items.ApplyObj(thing.name, recipe[step].place);
                thing.x = x, thing.y = y;
                level_.scene.set_z(thing, z);
                // `step` is fixed for this handler while `done_` moves on, so a hit counts just
                // for the step that is due; a thing from another step ends in WrongApply.
                if (hits && playable() && step == done_) work();
                else level_.items.WrongApply();
            };
        }
        // The spoon is pressed, not dragged. The order is kept by `show`, which opens this place
        // for input when the spoon is next.
        on_press(recipe[spoon].place, [this] { work(); });
        // The desk is seen from the room too, so it cannot wait for its zone to open.
        const auto restore = [this] { load(entry().state), show(); };
        for (const char* event : {"use_recipepiece", "use_recipepiece_end", "win_deskatwall"})
            level.events.AddSubscriber(event, restore, "rm_johnstudy");
    }

private:
    const char* win_sound() const override { return "aud_win_mmg"; }
    void load(const std::string& state) override {
        // A won puzzle counts as finished whatever its saved text holds. Otherwise one number from
        // 0 to 5 is expected, and text that cannot be read starts the recipe over at 0.
        done_ = won() ? steps : read_numbers(state, 1, 0, steps).value_or(std::vector{0})[0];
    }
    std::string state() const override { return write_numbers({done_}); }
    bool solved() const override { return done_ == steps; }

    std::optional<Move> best_move() const override {
        if (solved()) return std::nullopt;
        return done_ == spoon ? Move{recipe[spoon].place} : Move{sprite(done_), recipe[done_].place};
    }

    void show(const std::string& object, bool seen) { level_.scene[object].alpha = seen ? 1.f : 0.f; }

    // Rebuilds the view from `done_`, so it serves after loading, after a step and after a skip
    // alike. With `done_` at 2 and the puzzle uncovered, the grace is gone, the kettle is back,
    // the crystal can be dragged, and the pot shows the kettle's result.
    void show() override {
        for (int step = 0; step < steps; ++step) {
            const bool next = step == done_ && uncovered();
            engine::Object& thing = level_.scene[sprite(step)];
            thing.input = thing.drag = next && step != spoon;
            level_.scene[recipe[step].place].input = next;
            show(thing.name, step >= done_ || !recipe[step].used_up);
            show(recipe[step].result, step + 1 == done_);
            level_.scene[recipe[step].action].visible = false;
        }
        show("spr_johnstudy_zz_deskatwall_grace", done_ <= grass);
        show("spr_deskatwall_tube_liquid", done_ <= tube);
        show("spr_johnstudy_zz_deskatwall_tube1", done_ <= tube);
        show("spr_johnstudy_zz_deskatwall_tube2", done_ > tube);
    }

    // Carries out the step that is due. `done_` is advanced and saved before the animation starts,
    // so the saved state does not depend on its end; `step` keeps the old index for the sound, the
    // sprite and the clip.
    void work() {
        if (solved()) return;
        const int step = done_++;
        save();
        sound(std::string("levelext/sfx/aud_mmg_use_deskatwall_") + recipe[step].thing);
        // Hidden while the action plays in its stead; the `show` after the hold brings back what
        // is not used up, such as the kettle.
        show(sprite(step), false);
        engine::Object& action = level_.scene[recipe[step].action];
        action.visible = true;
        level_.engine.motion.play(action.name, step == grass ? "use_grass" : "");
        hold(action.seconds, [this] { show(); });
    }

    void skip() override {
        done_ = steps;
        save();
        show();
        Win();
    }

    int done_ = 0;  // steps of the recipe
};
}  // namespace

std::unique_ptr<Puzzle> make_potion(Level& level, const Owner& owner) { return std::make_unique<Potion>(level, owner); }

}  // namespace game
