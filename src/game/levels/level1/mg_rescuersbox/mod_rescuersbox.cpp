// The rescuers' box with its rings of stones: a ring is dragged around, a stone is clicked into the empty slot.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level1/mg_rescuersbox/ring_rules.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <cmath>
#include <numbers>
#include <utility>

namespace game {

namespace {
using Rules = RingRules;
using engine::Point;
using engine::Pointing;

// Three rings of eight and the centre make 25, so index 24 is Slot{3, 0}, and loops up to
// all_slots take in the centre and the empty slot too.
constexpr int all_slots = std::ssize(Rules::goal);
constexpr float eighth = std::numbers::pi_v<float> / 4, full_turn = 8 * eighth;
constexpr float snap_time = .2f, move_time = .5f, grinding_time = 2;
const std::string shore = "level1/env/aud_shore_env";

// The scene follows rules_, which is what gets saved. A drag turns only the picture and reaches
// rules_ at the drop; a click moves the stone in rules_ at once and the picture catches up in
// flight. Stones are kept by slot on their ring, not by place on the lid, so turning a ring never
// touches chips.
class Rings : public PuzzleRoom {
public:
    Rings(Level& level, const Owner& owner)
        : PuzzleRoom(level, owner, {.outside = shore, .own = shore, .own_fade = .2f}) {
        add_grip(pivot());
        // A help that the game mode may withhold; over a stone, the hand always shows.
        level.scene[pivot()][Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
        for (int i = 0; i < all_slots; ++i) {
            add_grip(chip(Rules::slot(i)));
            // Not at the press, which may be the beginning of a drag.
            level.scene[chip(Rules::slot(i))][Pointing::Release] = [this, i] { ChipClick(Rules::slot(i)); };
        }
        if (!replay()) once_won(owner.place, [this] { show_open_box(); });
    }

    bool tells_slider() const override { return false; }
    void PreOpen() override {
        PuzzleRoom::PreOpen();
        assist_dragging(false);
    }
    void PreClose() override {
        // The grinding timer renews itself, so leaving in the middle of a drag would let it run
        // on. The ring keeps its last saved turn, because only CircleDragDrop() passes a drag on
        // to rules_, and with held_ring_ cleared any late drag event returns early.
        stop_grinding();
        held_ring_.reset();
        PuzzleRoom::PreClose();
        assist_dragging(true);
    }

private:
    std::string pivot() const { return own("obj", "cap_circle_focus"); }
    std::string circle(int ring) const { return own("obj", "cap_circle", ring + 1); }
    std::string chip(Rules::Slot slot) const {
        return own("spr", "chip_" + std::to_string(slot.ring + 1) + "_", slot.number + 1);
    }
    std::string stone_picture(int kind) const { return kind ? level_.scene[own("spr", "stone", kind)].picture : ""; }
    float angle_of(int ring) const { return static_cast<float>(rules_.turns[ring]) * eighth; }
    void assist_dragging(bool on) {
        if (!replay()) level_.app.platform.turn(Platform::DragAssistance, on);
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    void show() override {
        for (int ring = 0; ring <= Rules::centre; ++ring) level_.scene[circle(ring)].angle = angle_of(ring);
        for (int i = 0; i < all_slots; ++i) level_.scene[chip(Rules::slot(i))].picture = stone_picture(rules_.chips[i]);
        level_.scene[own("spr", "chip_flying")].visible = false;
    }

    std::optional<Move> best_move() const override {
        const auto step = rules_.best_step();
        if (!step) return std::nullopt;
        Move move{chip(step->stone)};
        if (step->turn == 0) return move;
        // Slots count clockwise and a positive turn goes counter-clockwise, so the path then steps
        // down in number: from slot 1 with a turn of 2 it runs 1, 0, 7, the last from (1 - 2 + 8)
        // % 8. It starts at the stone itself, hence one point more than there are eighths. Adding
        // slots keeps the remainder from going negative, as a turn is at most 4 either way.
        for (int i = 0; i <= std::abs(step->turn); ++i) {  // over the places of the ring's other slots
            const int number = (step->stone.number + (step->turn > 0 ? -i : i) + Rules::slots) % Rules::slots;
            move.along.push_back(level_.scene.world(level_.scene[chip({step->stone.ring, number})])({}));
        }
        return move;
    }

    // ---- Turning a ring, by a stone or by the metal between them

    void add_grip(const std::string& name) {
        engine::Object& grip = level_.scene[name];
        level_.bind(
            grip, [this] { gripped_at_ = cursor(); }, CURSOR_HAND);
        grip.drag = true;
        grip[Pointing::DragStart] = [this] { CircleStartDrag(); };
        grip[Pointing::Drag] = [this] { CircleDrag(); };
        grip[Pointing::Drop] = [this] { CircleDragDrop(); };
    }

    Point cursor() const { return level_.scene.to_local(level_.scene[pivot()], level_.engine.pointer.at()); }

    // The innermost whose picture reaches that far.
    std::optional<int> ring_at(Point at) const {
        // The radius of an outer ring takes in the inner ones as well, so a search from the
        // outside would find ring 0 for every point on the lid.
        for (int ring = Rules::centre; ring >= 0; --ring)
            if (std::hypot(at.x, at.y) <= level_.scene[own("spr", "cap_circle_", ring + 1)].width / 2) return ring;
        return std::nullopt;
    }

    void CircleStartDrag() {
        held_ring_ = playable() ? ring_at(gripped_at_) : std::nullopt;
        if (!held_ring_) return;
        sound("level1/sfx/aud_mmg_clk6");
        RndSfxMoveStone();
    }

    void RndSfxMoveStone() {
        grinding_ = "level1/sfx/aud_move_stone" + std::to_string(level_.engine.whole(1, 5));
        sound(grinding_);
        level_.engine.motion.timer(own("tmr", "move_stone"), grinding_time, [this] { RndSfxMoveStone(); });
    }

    void stop_grinding() {
        level_.engine.motion.stop(own("tmr", "move_stone"));
        level_.audio.StopAudio(Audio::Sfx, grinding_);
    }

    void CircleDrag() {
        if (!held_ring_) return;
        const Point now = cursor();
        // Measured each time from the saved turn and the first grip, not from the previous event,
        // so small errors cannot pile up. Where atan2 jumps from one end of its range to the
        // other, the angle shifts by a whole turn, which looks the same and is wrapped away at the
        // drop.
        level_.scene[circle(*held_ring_)].angle =
            angle_of(*held_ring_) - (std::atan2(now.y, now.x) - std::atan2(gripped_at_.y, gripped_at_.x));
    }

    void CircleDragDrop() {
        if (!held_ring_) return;
        const int ring = *std::exchange(held_ring_, std::nullopt);
        // Rounds to the nearest eighth, below zero too. A ring at turn 1 and shown at -1.2 eighths
        // gives floor(-0.7) = -1, so it turns by -2, which rules_ wraps to 7. The tween still ends
        // at -1 eighth, the same place as 7; going to 7 would spin the ring almost all the way
        // round.
        const float shown = level_.scene[circle(ring)].angle, nearest = std::floor(shown / eighth + .5f);
        rules_.turn(ring, static_cast<int>(nearest) - rules_.turns[ring]);
        save();
        stop_grinding();
        sound("level1/sfx/aud_mmg_clk5");
        level_.engine.motion.tween(circle(ring), engine::Angle,
                                   {{0, 0, shown}, {snap_time, engine::SlowBoth, nearest * eighth}});
        hold(snap_time);
    }

    // ---- Moving a stone

    void ChipClick(Rules::Slot stone) {
        if (!playable()) return;
        // Must be read before the move, which swaps the two slots: afterwards empty() would return
        // the slot the stone came from.
        const Rules::Slot hole = rules_.empty();
        if (!rules_.move(stone)) return sound("level1/sfx/aud_clk_wrong");
        save();
        sound("level1/sfx/aud_mmg_move5");
        fly(level_.scene[chip(stone)], level_.scene[chip(hole)]);
        hold(move_time, [this] { show(); });
    }

    void fly(engine::Object& from, const engine::Object& to) {
        engine::Scene& scene = level_.scene;
        engine::Object &flying = scene[own("spr", "chip_flying")], &space = scene[own("obj", "cap_chip")];
        // The picture leaves its slot, or the stone would be seen twice during the flight. The
        // target slot stays bare until show() fills it and hides the flying stone.
        flying.picture = std::exchange(from.picture, "");
        flying.visible = true;
        const float angle = scene.angle_in(from, space);
        // Takes the shorter way round, as remainder() brings the difference to at most half a
        // turn: in degrees, from 350 to 10 is 20 forward and not 340 back.
        const float by = std::remainder(scene.angle_in(to, space) - angle, full_turn);
        level_.engine.motion.tween(
            flying.name, engine::Position,
            {{0, 0, scene.position_in(from, space)}, {move_time, engine::SlowBoth, scene.position_in(to, space)}});
        level_.engine.motion.tween(flying.name, engine::Angle,
                                   {{0, 0, angle}, {move_time, engine::SlowBoth, angle + by}});
    }

    // ---- The win

    void skip() override {
        // Setting the stones is enough: solved() compares chips and ignores turns, so the rings
        // may stay at whatever angle they have.
        rules_.chips = Rules::goal;
        save();
        show();
        Win();
    }

    void celebrate(engine::End end) override {
        sound("level1/sfx/aud_opn_slide_box");
        if (replay()) return end();  // there is no key to be had
        level_.scene[own("spr", "sparekey")].visible = true;
        level_.engine.motion.tween(own("obj", "cap"), engine::Y,
                                   {{0, 0, 0}, {level_.scene[own("anm", "cap")].seconds, engine::SlowStart, -700}});
        // The win is reported through end only when the lid's clip is over, and the drag
        // assistance that PreOpen() turned off comes back right after it.
        level_.engine.motion.play(own("anm", "cap"), "cap", [this, end = std::move(end)] {
            end();
            assist_dragging(true);
        });
    }

    void show_open_box() {
        engine::Object &key = level_.scene[own("spr", "sparekey")], &lid = level_.scene[own("obj", "cap")];
        key.visible = key.input = true;
        lid.visible = lid.input = false;
        level_.engine.motion.show_frame(level_.scene[own("anm", "cap")], 500);
    }

    Rules rules_;
    std::optional<int> held_ring_;
    Point gripped_at_;  // from the pivot
    std::string grinding_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::rescuersbox = {
    .name = "mg_rescuersbox",
    .room = "rm_shore",
    .gives = "inv_sparekey",
    .taken_by = "get_sparekey",
    .make = make_game<Rings>,
};
// clang-format on

}  // namespace game
