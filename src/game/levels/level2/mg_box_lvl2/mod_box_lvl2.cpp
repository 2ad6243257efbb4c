// The fisherman's box on the lake: its fish are turned towards the hook, its irons dragged into the corners between
// them, and under the lid lies his rod.
#include "game/interface/int_slider.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level2/grasp.hpp"
#include "game/levels/level2/mg_box_lvl2/iron_rules.hpp"
#include "game/levels/level2/rooms.hpp"
#include "game/shared/level.hpp"

#include <numbers>
#include <utility>

namespace game {

namespace {
using engine::Pointing;
using Rules = IronRules;

// An eighth of a turn, in radians. One turn takes longer than `long_press`, so a piece still held
// when it ends can turn on at once, without a further pause.
constexpr float circle_step = std::numbers::pi_v<float> / 4, turn_time = .5f, settle_time = .3f;

// No `PuzzleRoom`, since the lake's sounds go on.
class IronBox : public Puzzle {
public:
    // A replay stops before the two hooks that change the lake for good, so it neither opens the
    // lid nor erases the cap there.
    IronBox(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int n = 1; n <= Rules::circles; ++n) add_circle(n);
        for (int n = 1; n <= Rules::irons; ++n) add_iron(n);
        if (replay()) return;
        once_won(owner.place, [this] { show_open(); });
        once_won("instant", [this] { level_.scene.erase("spr_frozenlake_mg_cap"); });
    }

    void PreOpen() override {
        if (auto* slider = level_.interface.find<RoomSlider>()) slider->InitSlider(owner.place);
        Puzzle::PreOpen();
    }

private:
    // Pieces are looked up by name each time, and the handlers below keep only the number, not a
    // reference into the scene.
    engine::Object& sprite(const std::string& kind, int n) const {
        return level_.scene[own("spr", kind + "_" + std::to_string(n))];
    }
    std::string target(int iron) const { return own("obj", "target" + std::to_string(iron)); }

    void add_circle(int n) {
        engine::Object& circle = sprite("circle", n);
        // The circle is grasped before it turns, because `ClickCircle` asks at the end of the turn
        // whether it is still held.
        on_press(circle.name, [this, n] {
            grasp(level_, sprite("circle", n).name);
            ClickCircle(n);
        });
        circle[Pointing::Enter] = [this, n] { Enter(n); };
        circle[Pointing::Leave] = [this, n] { Leave(n); };
    }

    void add_iron(int n) {
        engine::Object& iron = sprite("iron", n);
        // The resting place is taken from the scene, so this must run before anything moves the
        // iron. `show` and `go_home` both bring it back here.
        coors_irons[n - 1] = {iron.x, iron.y};
        iron.drag = true;
        iron[Pointing::Enter] = [this] { level_.SetCursor(CURSOR_GET); };
        iron[Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
        iron[Pointing::DragStart] = [this, n] {
            // An iron caught on its way home would otherwise still be pulled along by that tween.
            level_.engine.motion.stop_tweens(sprite("iron", n).name);
            sound("level1/sfx/aud_mmg_clk6");
        };
        iron[Pointing::Drag] = [this, n] { Drag(n); };
        iron[Pointing::Drop] = [this, n] { DragDrop(n); };
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    // Irons come first: one that fits is offered before any further circle is turned. At the start
    // none fits, so the first move is circle 1, which stands at 1. Held circles are at 0 and are
    // never offered, and once all circles are home every iron left fits, so nothing comes back
    // only when all irons are in.
    std::optional<Move> best_move() const override {
        for (int n = 1; n <= Rules::irons; ++n)
            if (rules_.fits(n)) return Move{sprite("iron", n).name, target(n)};
        for (int n = 1; n <= Rules::circles; ++n)
            if (rules_.step(n) != 0) return Move{sprite("circle", n).name};
        return std::nullopt;
    }

    // Puts the pieces where the rules say, without animation. Held circles take no input, so they
    // cannot be pressed at all.
    void show() override {
        for (int n = 1; n <= Rules::circles; ++n) {
            sprite("circle", n).angle = static_cast<float>(rules_.step(n)) * circle_step;
            sprite("circle", n).input = !rules_.held(n);
        }
        for (int n = 1; n <= Rules::irons; ++n) {
            engine::Object& iron = sprite("iron", n);
            iron.x = coors_irons[n - 1].x, iron.y = coors_irons[n - 1].y;
            // An iron is drawn by two sprites: the loose one that is dragged, and `iron_add`,
            // which replaces it once it is placed.
            iron.visible = iron.input = !rules_.placed(n) && !won();
            sprite("iron_add", n).visible = rules_.placed(n);
        }
    }

    // Sets the opened box directly, with no animation: the lid is moved away and takes no more
    // presses, and the rod under it does.
    void show_open() {
        level_.scene.erase(own("anm", "cap"));
        engine::Object& lid = level_.scene[own("obj", "mmg_cap")];
        lid.y = -800, lid.input = false;
        level_.scene[own("spr", "fishingrod")].input = true;
        level_.scene[own("gfx", "fishingrod")].active = true;
    }

    void Enter(int circle) {
        level_.engine.pointer.cursor = CURSOR_HAND;
        sprite("ring", circle).visible = true;
        sound("level1/sfx/aud_mmg_menter1");
    }

    void Leave(int circle) {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        sprite("ring", circle).visible = false;
    }

    // The new step is counted and saved before the picture moves, so the state is already right if
    // the turn is cut short. A circle alone never wins, since `solved` counts irons.
    void ClickCircle(int n) {
        if (!rules_.turn(n)) return;
        save();
        // The tween starts one step before its goal instead of at the old angle. From 7 to 0 it
        // runs from -45 to 0 degrees; starting at 315 it would spin back through seven steps.
        const float to = static_cast<float>(rules_.step(n)) * circle_step;
        level_.engine.motion.tween(sprite("circle", n).name, engine::Angle,
                                   {{0, 0, to - circle_step}, {turn_time, 0, to}});
        sound("level2/sfx/aud_mg_move3");
        hold(turn_time, [this, n] {
            // A circle that is still held goes on step by step, saving each one, and stops by
            // itself at home.
            if (rules_.step(n) != 0 && grasped(level_, sprite("circle", n).name)) ClickCircle(n);
        });
    }

    void Drag(int n) {
        if (!playable()) return;
        engine::Object& iron = sprite("iron", n);
        // An iron's position is relative to its parent, so the pointer has to be converted first.
        const engine::Point at = level_.scene.to_local(*iron.parent, level_.engine.pointer.at());
        iron.x = at.x, iron.y = at.y;
        level_.engine.pointer.cursor = CURSOR_GET;
    }

    void DragDrop(int n) {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        // The order matters: `place` changes the rules, so it may run only after the drop has been
        // accepted for this iron's target. It still refuses if one of the four circles is away
        // from home.
        const bool fits = playable() && level_.items.ApplyObj(sprite("iron", n).name, target(n)) && rules_.place(n);
        sound(fits ? "level2/sfx/aud_mg_clk3" : "aud_clk_wrong");
        if (!fits) return go_home(n);
        // The glide is started on `iron_add`; `changed` then hides the loose iron and shows that
        // sprite in its stead.
        settle(n);
        changed();
    }

    void go_home(int n) {
        const engine::Object& iron = sprite("iron", n);
        level_.engine.motion.tween(iron.name, engine::Position,
                                   {{0, 0, {iron.x, iron.y}}, {settle_time, engine::SlowEnd, coors_irons[n - 1]}});
    }

    // From where it was dropped it glides into its place, and fills that.
    void settle(int n) {
        const engine::Object &iron = sprite("iron", n), &placed = sprite("iron_add", n);
        const engine::Point from = level_.scene.to_local(*placed.parent, level_.engine.pointer.at());
        // The placed sprite starts at the size of the loose one: if that is 50 wide and this 100,
        // it grows from .5 to 1. Its final place is 0, 0 in its parent.
        const float smaller = iron.width / placed.width;
        level_.engine.motion.tween(placed.name, engine::Position, {{0, 0, from}, {settle_time, engine::SlowEnd, 0, 0}});
        level_.engine.motion.tween(placed.name, engine::Scale,
                                   {{0, 0, smaller, smaller}, {settle_time, engine::SlowEnd, 1, 1}});
    }

    // Fills both arrays directly instead of going through `place`. The rule still holds, as all
    // circles are home under the irons.
    void skip() override {
        rules_.states.fill(0);
        rules_.win_irons.fill(true);
        changed();
    }

    // Both a good drop and a skip end here, with the state saved and shown before the win begins.
    void changed() {
        save();
        show();
        if (solved()) Win();
    }

    // `end` is called once on either path: at once in a replay, otherwise when the clip of the cap
    // is over. The lid takes `cap.seconds` to rise, so both finish together.
    void celebrate(engine::End end) override {
        sound("level2/sfx/aud_mg_box_opn");
        if (replay()) return end();
        const engine::Object &lid = level_.scene[own("obj", "mmg_cap")], &cap = level_.scene[own("anm", "cap")];
        level_.engine.motion.tween(lid.name, engine::Y, {{0, 0, lid.y}, {cap.seconds, engine::SlowStart, lid.y - 620}});
        level_.engine.motion.play(cap.name, "cap", std::move(end), true);
    }

    Rules rules_;
    engine::Point coors_irons[Rules::irons];  // where they lie beside the lid
};
}  // namespace

// clang-format off
constexpr story::Venue story::box_lvl2 = {
    .name = "mg_box_lvl2",
    .room = "rm_frozenlake",
    .gives = "inv_fishingrod",
    .taken_by = "get_fishingrod",
    .end = {erase("spr_frozenlake_mg_fishing_rod")},
    .make = make_game<IronBox>,
};
// clang-format on

}  // namespace game
