// The lock behind the lianas as the player sees it: it comes near while it is played, and a drag pushes a block one
// cell.
#include "game/levels/levelext/rm_waterfall/lianas.hpp"

#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/levelext/rm_waterfall/lianas_rules.hpp"
#include "game/shared/app.hpp"
#include "game/shared/events.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <cmath>
#include <numbers>

namespace game {

namespace {
using Rules = LianasRules;

constexpr float least_drag = 50, move_time = .5f, zoom_time = .5f, zoom = 1.75f,
                quarter = std::numbers::pi_v<float> / 2;
constexpr engine::Point zoomed_at{90, -50};

// Names count rows and columns from 1: cell 7 lies in the second row and third column and ends in
// `2_3`.
std::string area(int cell) {
    return "obj_lianas_mmg_button_" + std::to_string(cell / Rules::columns + 1) + "_" +
           std::to_string(cell % Rules::columns + 1);
}
// Values 2 to 6 become sprites 1 to 5, the key being sprite 1.
std::string block(int value) { return "spr_lianas_mmg_button_" + std::to_string(value - Rules::Key + 1); }
std::string turnstile(int i) { return "spr_lianas_mmg_barrier_" + std::to_string(i + 1); }

class Lianas : public Puzzle {
public:
    Lianas(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int cell = 0; cell < Rules::cells; ++cell) {
            engine::Object& object = level.scene[area(cell)];
            object.drag = true;
            object[engine::Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
            object[engine::Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
            object[engine::Pointing::Press] = [this] { gripped_ = pointer(); };
            object[engine::Pointing::Drag] = [this, cell] { LianastDrag(cell); };
        }
        const engine::Object& zone = level.scene[owner.place];
        engine::Object& view = level.scene["obj_lianas_view"];
        // The crop has the size of the zone and is centred on the view's origin.
        view.crop = {-zone.width / 2, -zone.height / 2, zone.width, zone.height};
        view.cropped = true;

        level.events.AddSubscriber(
            "use_amuletfire_end", [this] { LianasScale(true, zoom_time); }, "rm_waterfall");
        // The test of `near_` spares a zoom, and the hold that goes with it, when the board is
        // already at its normal size.
        level.events.AddSubscriber(
            event(), [this] { near_ ? LianasScale(false, zoom_time) : void(); }, "rm_waterfall");
    }

    void PreOpen() override {
        Puzzle::PreOpen();
        // On opening, the board stands near at once, without a tween, if it is uncovered and still
        // to be solved.
        if (uncovered() && !won()) LianasScale(true, 0);
    }
    void PreClose() override {
        Puzzle::PreClose();
        LianasScale(false, 0);
    }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    engine::Point pointer() const {
        return level_.scene.to_local(level_.scene[owner.place], level_.engine.pointer.at());
    }
    engine::Point place_of(int cell) const { return {level_.scene[area(cell)].x, level_.scene[area(cell)].y}; }
    // Barrier 1 is angle 0, and 4 is three quarters counter-clockwise.
    float angle_of(int i) const { return static_cast<float>(rules_.barrier[i] - 1) * quarter; }

    std::optional<Move> best_move() const override {
        const auto slide = rules_.best_slide();
        if (!slide) return std::nullopt;
        const auto on_screen = [this](int cell) { return level_.scene.world(level_.scene[area(cell)])({}); };
        return Move{.object = area(slide->from), .along = {on_screen(slide->from), on_screen(slide->to())}};
    }

    void show() override {
        for (int cell = 0; cell < Rules::cells; ++cell) {
            // Cells without a block take no input, so a drag can begin just where a block stands.
            level_.scene[area(cell)].input = rules_.is_block(cell);
            if (!rules_.is_block(cell)) continue;
            engine::Object& sprite = level_.scene[block(rules_.states[cell])];
            sprite.x = place_of(cell).x, sprite.y = place_of(cell).y;
        }
        for (int i = 0; i < Rules::turnstiles; ++i) level_.scene[turnstile(i)].angle = angle_of(i);
    }

    // Turns a drag into one slide. The distance is taken from where the press began, in the zone's
    // coordinates, and sideways goes before up and down: 60 right and 80 down is a slide to the
    // right. Below 50 both ways the grip stays, and the next drag event tries again.
    void LianastDrag(int cell) {
        if (!gripped_) return;
        const auto way = [](float by) { return by >= least_drag ? 1 : by <= -least_drag ? -1 : 0; };
        const int right = way(pointer().x - gripped_->x), down = right ? 0 : way(pointer().y - gripped_->y);
        if (!right && !down) return;
        level_.engine.pointer.stop_drag();
        // Spent before `playable` is asked, so a gesture that comes at the wrong time does not
        // turn into a slide later on.
        gripped_.reset();
        if (playable()) LianastMove({cell, down, right});
    }

    void LianastMove(Rules::Slide slide) {
        // The rules move first, and what follows reads the new board: the block is already found
        // at `to`, and `angle_of` gives the angle to end at. A refused slide saves and plays
        // nothing.
        const auto turns = rules_.slide(slide);
        if (!turns) return;
        save();
        sound("levelext/sfx/aud_mmg_move9");
        engine::Motion& motion = level_.engine.motion;
        motion.tween(block(rules_.states[slide.to()]), engine::Position,
                     {{0, 0, place_of(slide.from)}, {move_time, engine::SlowBoth, place_of(slide.to())}});
        // The start angle is counted back from the new one. A turnstile going from 4 to 1 starts
        // at minus a quarter and ends at 0, and so does not unwind three quarters.
        for (int i = 0; i < Rules::turnstiles; ++i)
            if (const float by = static_cast<float>((*turns)[i]) * quarter; by != 0)
                motion.tween(turnstile(i), engine::Angle,
                             {{0, 0, angle_of(i) - by}, {move_time, engine::SlowBoth, angle_of(i)}});
        hold(move_time, [this] { show(); });
    }

    void skip() override {
        rules_.put_key_on_exit();
        save();
        show();
        Win();
    }

    // Brings the board near or puts it back; the platform's drag assistance is off while it is
    // near.
    void LianasScale(bool near, float seconds) {
        near_ = near;
        level_.app.platform.turn(Platform::DragAssistance, !near);
        engine::Object& group = level_.scene["obj_lianas_scale"];
        const float scale = near ? zoom : 1;
        const engine::Point at = near ? zoomed_at : engine::Point{};
        engine::Motion& motion = level_.engine.motion;
        if (seconds == 0) {
            // A zoom still running would go on changing the scale and position set here.
            motion.stop_tweens(group.name);
            group.scale_x = group.scale_y = scale;
            group.x = at.x, group.y = at.y;
            return;
        }
        // Starting from the present scale and position lets a zoom turn round midway without a
        // jump.
        motion.tween(group.name, engine::Scale, {{0, 0, group.scale_x, group.scale_y}, {seconds, 0, scale, scale}});
        motion.tween(group.name, engine::Position, {{0, 0, group.x, group.y}, {seconds, 0, at}});
        hold(seconds);
    }

    Rules rules_;
    std::optional<engine::Point> gripped_;  // until the gesture has had its one try
    bool near_ = false;
};
}  // namespace

std::unique_ptr<Puzzle> make_lianas(Level& level, const Owner& owner) { return std::make_unique<Lianas>(level, owner); }

}  // namespace game
