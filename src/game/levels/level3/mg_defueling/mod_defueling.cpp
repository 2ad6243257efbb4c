// The valve block of the fuel tank: a tile is chosen, then swapped or turned; the arrows roll the ball.
#include "game/interface/int_slider.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level3/mg_defueling/fuel_rules.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/shared/level.hpp"

#include <numbers>
#include <utility>

namespace game {

namespace {
using Rules = FuelRules;
using engine::Point;

constexpr const char* controls[] = {"top", "right", "bot", "left", "swap", "cir"};  // as Rules::Control
constexpr float row_y[] = {162, 364};
constexpr float lane_width = 34, at_mouth = 87;  // there the ball rests just inside its tile
constexpr float quarter = std::numbers::pi_v<float> / 2, step_time = .3f, hover_time = .2f;
constexpr float idle_alpha = .4f;  // of the controls that need a chosen tile

// The workshop's sounds go on in here, which is why this is no PuzzleRoom.
class Defueling : public Puzzle {
public:
    Defueling(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int number = 1; number <= Rules::tiles; ++number)
            on_press(tile(number), [this, number] { BoxClick(number); });
        for (int control = Rules::Top; control <= Rules::Turn; ++control) {
            on_press(button(control), [this, control] { AreaClick(static_cast<Rules::Control>(control)); });
            level.scene[button(control)][engine::Pointing::Enter] = [this, control] { hover(control, true); };
            level.scene[button(control)][engine::Pointing::Leave] = [this, control] { hover(control, false); };
        }
        if (!replay()) once_won(owner.place, [this] { show_full_can(); });
    }

    void PreOpen() override {
        if (auto* slider = level_.interface.find<RoomSlider>()) slider->InitSlider(owner.place);
        Puzzle::PreOpen();
    }

    void hand_over(engine::End end) override {
        if (std::exchange(can_taken_, true)) return;
        level_.items.Lock(true);
        sound("level3/sfx/aud_clk_funnel2");
        engine::Object& funnel = level_.scene[own("anm", "taking_bank")];
        const engine::Object& laid_by = level_.scene[own("anm", "taking_bank_last_frame")];
        level_.engine.motion.tween(funnel.name, engine::Position,
                                   {{0, 0, funnel.x, funnel.y},
                                    {funnel.seconds / 2, engine::SlowStart, laid_by.x - 30, funnel.y - 20},
                                    {funnel.seconds, engine::SlowEnd, laid_by.x, laid_by.y}});
        level_.engine.motion.tween(funnel.name, engine::Angle, {{0, 0, 0}, {funnel.seconds, 0, laid_by.angle}});
        level_.engine.motion.play(funnel.name, "taking_bank", [this, &funnel, end = std::move(end)] {
            level_.items.Lock(false);
            funnel.visible = false;
            level_.scene[own("anm", "taking_bank_last_frame")].visible = true;
            end();
        });
    }

private:
    std::string tile(int number) const { return own("spr", "item_" + std::to_string(number)); }
    std::string button(int control) const { return own("spr", std::string("but_") + controls[control]); }
    std::string ball() const { return own("spr", "ball"); }
    float angle_of(int number) const { return static_cast<float>(rules_.turns[number - 1]) * quarter; }
    static Point in_tile(Rules::Spot spot) {
        const auto pixels = [](int lane) {
            return std::clamp(static_cast<float>(lane) * lane_width, -at_mouth, at_mouth);
        };
        return {pixels(spot.lane().x), pixels(spot.lane().y)};
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto step = rules_.best_step();
        if (!step) return std::nullopt;
        return Move{step->tile && step->tile != selected_ ? tile(step->tile) : button(step->control)};
    }

    void show() override {
        engine::Scene& scene = level_.scene;
        for (int number = 1; number <= Rules::tiles; ++number) {
            engine::Object& piece = scene[tile(number)];
            piece.y = row_y[rules_.row(number)];
            piece.angle = angle_of(number);
            // The ball must be seen over the tiles that it rolls across.
            scene.set_z(piece, number == rules_.ball.tile() ? 20 : number == selected_ ? 10 : 0);
        }
        for (int control : {Rules::Swap, Rules::Turn}) scene[button(control)].alpha = selected_ ? 1 : idle_alpha;
        scene.attach(ball(), tile(rules_.ball.tile()));
        scene[ball()].x = in_tile(rules_.ball).x, scene[ball()].y = in_tile(rules_.ball).y;
    }

    void fade(const std::string& object, float to, float seconds) {
        level_.engine.motion.tween(object, engine::Alpha, {{0, 0, level_.scene[object].alpha}, {seconds, 0, to}});
    }

    // The lock's veil makes the pointer leave and enter at every move, so only another control is heard.
    void hover(int control, bool over) {
        level_.engine.pointer.cursor = over ? CURSOR_HAND : CURSOR_DEFAULT;
        const std::string highlight = button(control) + "_act";
        fade(highlight, over, hover_time * std::abs(static_cast<float>(over) - level_.scene[highlight].alpha));
        if (over && std::exchange(heard_, control) != control) sound("level1/sfx/aud_mmg_menter1");
    }

    void select(int number, float seconds) {
        if (selected_) fade(tile(selected_) + "_focus", 0, seconds);
        if ((selected_ = number)) fade(tile(number) + "_focus", 1, seconds);
    }

    void wait_for_pieces(float seconds) {
        save();
        hold(seconds, [this] { show(); });
    }

    void BoxClick(int number) {
        sound("level1/sfx/aud_mmg_menter2");
        select(number == selected_ ? 0 : number, step_time);
        wait_for_pieces(step_time);
    }

    void AreaClick(Rules::Control control) {
        if (control < Rules::Swap) RunnerMoving(control);
        else if (selected_) control == Rules::Swap ? BoxSwapping() : BoxAngleMoving();
    }

    void BoxSwapping() {
        sound("level3/sfx/aud_mmg_clk2_defueling");
        rules_.swap(selected_);
        for (int number : {selected_, Rules::other(selected_)})
            level_.engine.motion.tween(
                tile(number), engine::Y,
                {{0, 0, row_y[1 - rules_.row(number)]}, {step_time, engine::SlowBoth, row_y[rules_.row(number)]}});
        wait_for_pieces(step_time);
    }

    void BoxAngleMoving() {
        sound("level3/sfx/aud_mmg_clk3_defueling");
        const float from = angle_of(selected_);
        rules_.turn(selected_);
        level_.engine.motion.tween(tile(selected_), engine::Angle, {{0, 0, from}, {step_time, 0, from + quarter}});
        wait_for_pieces(step_time);
    }

    void RunnerMoving(Rules::Control arrow) {
        engine::Scene& scene = level_.scene;
        const engine::Object& carrier = scene[tile(rules_.ball.tile())];
        std::vector<engine::Key> keys{{0, 0, in_tile(rules_.ball)}};
        for (const Rules::Spot spot : rules_.roll(arrow))
            keys.emplace_back(keys.back().time + step_time, 0,
                              scene.to_local(carrier, scene.world(scene[tile(spot.tile())])(in_tile(spot))));
        if (keys.size() == 1 && !rules_.faces_a_groove(arrow)) return;  // else it knocks against its own one's end
        sound("level3/sfx/aud_mmg_clk_defueling");
        const float seconds = keys.back().time;
        level_.engine.motion.tween(ball(), engine::Position, std::move(keys));
        wait_for_pieces(seconds);
    }

    void reset() override {
        select(0, 0);
        Puzzle::reset();
    }

    void skip() override {
        rules_.ball = Rules::drain();
        save();
        show();
        Win();
    }

    void celebrate(engine::End end) override {
        sound("level3/sfx/aud_win_defueling");
        if (!replay()) sound("level3/sfx/aud_mmg_clk4_defueling");
        select(0, hover_time);
        const auto pour = [this, end = std::move(end)] {
            engine::Object& fuel = level_.scene[own("anm", "fuel")];
            fuel.visible = true;
            level_.engine.motion.tween(
                own("spr", "needle"), engine::Angle,
                {{0, 0, level_.scene[own("spr", "needle")].angle}, {fuel.seconds, 0, empty_angle}});
            level_.engine.motion.play(fuel.name, "fuel", end);
        };
        level_.engine.motion.tween(ball(), engine::Scale,
                                   {{0, 0, 1, 1}, {step_time, 0, 1, 1}, {2 * step_time, engine::SlowBoth, 0, 0}},
                                   {.end = pour});
    }

    void show_full_can() {
        engine::Scene& scene = level_.scene;
        scene.erase(own("anm", "fuel"));
        scene[own("anm", "fuel_last_frame")].visible = true;
        scene[own("spr", "needle")].angle = empty_angle;
        scene[ball()].visible = false;
        scene[own("spr", "can")].visible = false;
        scene[own("spr", "gasoil")].visible = scene[own("spr", "gasoil")].input = true;
        scene[own("obj", "buttons")].input = scene[own("obj", "items")].input = false;
    }

    static constexpr float empty_angle = 1.1f;  // of the needle on the tank's gauge

    Rules rules_;
    int selected_ = 0;  // a tile, or none
    int heard_ = -1;    // the control whose sound came last
    bool can_taken_ = false;
};
}  // namespace

// clang-format off
constexpr story::Venue story::defueling = {
    .name = "mg_defueling",
    .room = "rm_workshoproom",
    .gives = "inv_gasoil",
    .taken_by = "get_gasoil",
    .end = {erase("spr_workshoproom_zz_storage_oil", "anm_storage_canister", "anm_storage_use_funel")},
    .make = make_game<Defueling>,
};
// clang-format on

}  // namespace game
