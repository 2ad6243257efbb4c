// The control panel of the great wheel. Reset, skip and the rules are those of the stage that is open.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level3/mg_wheelactivation/panel_rules.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/shared/level.hpp"

#include <cmath>
#include <numbers>

namespace game {

namespace {
using Rules = PanelRules;
using engine::Point;
using engine::Pointing;

constexpr float eighth = std::numbers::pi_v<float> / 4, move_time = .5f, flip_time = .2f;
constexpr Point coors[Rules::buttons] = {{854, 412}, {913, 471}, {854, 530}, {792, 470},
                                         {732, 412}, {672, 472}, {732, 530}};
constexpr Point red_button_home{943, 146};
constexpr float drawer_shut = 881, drawer_out = 944, above_screen = -400, below_screen = 900;

class Panel : public PuzzleRoom {
public:
    Panel(Level& level, const Owner& owner)
        : PuzzleRoom(level, owner, {.outside = "level3/env/aud_creepycarousel_env"}) {
        for (int i = 1; i <= Rules::sectors; ++i)
            for (const std::string& part : {sector(i), sector_tip(i)}) {
                on_press(part, [this, i] { Click1(i); });
                on_hover(part, Rules::Sectors, i);
            }
        for (int i = 1; i <= Rules::switches; ++i) {
            on_press(switch_area(i), [this, i] { Click2(i); });
            on_hover(switch_area(i), Rules::Switches, i);
        }
        for (int i = 1; i <= Rules::buttons; ++i) on_press(button(i), [this, i] { Click3(i); });
        on_press(circles(), [this] { Click4(); });

        engine::Object& red = level.scene[red_button()];
        red[Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
        red[Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
        red[Pointing::DragStart] = [this] {
            level_.engine.pointer.cursor = CURSOR_HAND;  // of what is held, whatever the mode
            sound("level1/sfx/aud_mmg_clk6");
        };
        red[Pointing::Drop] = [this] { DragDrop(); };
    }

    std::string GetInfo() const override { return std::to_string(std::max(rules_.stage, 1)); }

    void Open() override {
        PuzzleRoom::Open();
        CheckWin();
    }

private:
    std::string in_stage(int stage, const std::string& prefix, const std::string& thing) const {
        return own(prefix, "stage" + std::to_string(stage) + "_" + thing);
    }
    std::string cap(int stage) const { return in_stage(stage, "spr", "cap_open"); }
    std::string highlight(int stage, int i) const { return in_stage(stage, "spr", "add_light_" + std::to_string(i)); }
    std::string sector(int i) const { return own("spr", "stage1_button_", i); }
    std::string sector_tip(int i) const { return own("obj", "stage1_button_", i); }
    std::string switch_area(int i) const { return own("obj", "stage2_click_", i); }
    std::string switch_on(int i) const { return own("spr", "stage2_button_", i); }
    std::string drawer() const { return own("spr", "stage2_button_on"); }
    std::string red_button() const { return own("spr", "stage2_button_red"); }
    std::string socket() const { return own("spr", "stage3_button_empty"); }
    std::string button(int i) const { return own("spr", "stage3_button_", i); }
    std::string lamp(int i) const { return own("spr", "stage3_lamp_light_", i); }
    std::string circles() const { return own("obj", "stage4_circles"); }
    std::string circle(int i) const { return own("spr", "stage4_circle_", i); }  // the first is the outermost

    float sector_angle(int i) const { return static_cast<float>(rules_.sector_at[i - 1] - 1) * eighth; }
    float circle_angle(int i) const { return static_cast<float>(rules_.steps[i - 1] % Rules::upright) * eighth; }
    void tween(const std::string& object, engine::Property property, std::vector<engine::Key> keys) {
        level_.engine.motion.tween(object, property, std::move(keys));
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        if (rules_.stage_solved()) return std::nullopt;
        const auto [first, second] = rules_.best_choice();
        switch (rules_.stage) {
            case Rules::Sectors:  // a choice cannot be taken back here, so a stray one is played out
                return Move{sector(chosen_ == first ? second : first)};
            case Rules::Switches: return Move{switch_area(first)};
            case Rules::Rings:
                if (!rules_.red_placed) return Move{red_button(), socket()};
                return Move{button(chosen_ == first ? second : chosen_ ? chosen_ : first)};
            default: {
                const engine::Object& ring = level_.scene[circle(first)];
                return Move{circles(), {}, {level_.scene.world(ring)({0, 6 - ring.width / 2})}};
            }
        }
    }

    void show() override {
        engine::Scene& scene = level_.scene;
        const int stage = rules_.stage;
        for (int n = Rules::Sectors; n <= Rules::Circles; ++n) {
            scene[cap(n)].visible = stage < n;
            scene[own("spr", "carousel_light_", n)].alpha = stage >= n;
        }

        scene[own("obj", "stage1_buttons")].input = stage == Rules::Sectors;
        scene[own("spr", "stage1_add_light_top")].visible = stage > Rules::Sectors;
        for (int i = 1; i <= Rules::sectors; ++i) {
            const bool chosen = stage == Rules::Sectors && i == chosen_;
            scene[sector(i)].angle = sector_angle(i);
            scene[sector(i)].input = !chosen;
            scene[highlight(Rules::Sectors, i)].alpha = chosen;
        }

        for (int i = 1; i <= Rules::switches; ++i) {
            scene[switch_area(i)].input = stage == Rules::Switches && !rules_.on[i - 1];
            scene[switch_on(i)].alpha = rules_.on[i - 1];
        }
        scene[drawer()].x = stage >= Rules::Rings ? drawer_out : drawer_shut;
        engine::Object& red = scene[red_button()];
        red.visible = stage == Rules::Rings && !rules_.red_placed;
        red.x = red_button_home.x, red.y = red_button_home.y;

        scene[socket()].visible = !rules_.red_placed;
        scene[own("obj", "stage3_buttons")].input = stage == Rules::Rings && rules_.red_placed;
        for (int i = 1; i <= Rules::buttons; ++i) {
            const Point at = coors[rules_.button_at[i - 1] - 1];
            scene[button(i)].x = at.x, scene[button(i)].y = at.y;
            scene[lamp(i)].alpha = stage > Rules::Rings || (stage == Rules::Rings && i == chosen_);
        }

        scene[circles()].input = stage == Rules::Circles;
        for (int i = 1; i <= Rules::circles; ++i) scene[circle(i)].angle = circle_angle(i);
    }

    void on_hover(const std::string& object, int stage, int i) {
        level_.scene[object][Pointing::Enter] = [this, stage, i] {
            level_.engine.pointer.cursor = CURSOR_HAND;
            sound("level3/sfx/aud_mmg_menter5");
            level_.scene[highlight(stage, i)].alpha = 1;
        };
        level_.scene[object][Pointing::Leave] = [this, stage, i] {
            level_.engine.pointer.cursor = CURSOR_DEFAULT;
            level_.scene[highlight(stage, i)].alpha = stage == Rules::Sectors && i == chosen_;
        };
    }

    void wait_for_pieces(float seconds) {
        save();
        hold(seconds, [this] {
            show();
            CheckWin();
        });
    }

    // A solved stage opens the next one; the last one is won like any board.
    void CheckWin() {
        if (!playable() || rules_.stage == Rules::Circles || !rules_.stage_solved()) return;
        const int next = rules_.stage + 1;
        sound("level2/sfx/aud_mmg_move7");
        tween(cap(next), engine::Y,
              {{0, 0, level_.scene[cap(next)].y}, {move_time, 0, next < Rules::Rings ? above_screen : below_screen}});
        if (next == Rules::Rings) tween(drawer(), engine::X, {{0, 0, drawer_shut}, {move_time, 0, drawer_out}});
        if (next == Rules::Circles)
            for (int i = 1; i <= Rules::buttons; ++i) level_.scene[lamp(i)].alpha = 1;
        hold(move_time, [this, next] {
            rules_.stage = next;
            save();
            show();
        });
    }

    // ---- Two sectors of a disc trade places

    void Click1(int i) {
        if (!chosen_) {
            chosen_ = i;
            sound("level1/sfx/aud_mmg_menter2");
            return show();
        }
        const int first = std::exchange(chosen_, 0);
        level_.scene[highlight(Rules::Sectors, first)].alpha = 0;
        rules_.trade_sectors(first, i);
        for (const auto& [moved, other] : {std::pair{first, i}, std::pair{i, first}}) {
            // The shorter way round; a half turn goes counter-clockwise.
            const int by = (rules_.sector_at[moved - 1] - rules_.sector_at[other - 1] + 11) % Rules::sectors - 3;
            const float from = sector_angle(other);
            level_.scene.set_z(level_.scene[sector(moved)], 0);  // over the others
            tween(sector(moved), engine::Angle, {{0, 0, from}, {move_time, 0, from + static_cast<float>(by) * eighth}});
        }
        sound("level1/sfx/aud_mmg_move6");
        wait_for_pieces(move_time);
    }

    // ---- Switches stay on in pairs

    void Click2(int i) {
        const int first = rules_.waiting;
        const Rules::Outcome outcome = rules_.flip(i);
        if (outcome == Rules::Refused) return;
        sound("level1/sfx/aud_mmg_clk3");
        tween(switch_on(i), engine::Alpha, {{0, 0, 0}, {flip_time, 0, 1}});
        if (outcome != Rules::Wrong) return wait_for_pieces(flip_time);
        save();
        hold(flip_time, [this, first, i] {
            sound("aud_clk_wrong");
            for (int wrong : {first, i})
                tween(switch_on(wrong), engine::Alpha, {{0, 0, 1}, {.3f, 0, 1}, {move_time, 0, 0}});
            wait_for_pieces(move_time);
        });
    }

    // ---- The red button completes two rings, whose buttons trade places

    void DragDrop() {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        if (playable() && level_.engine.pointer.overlap(level_.scene[red_button()], level_.scene[socket()])) {
            sound("level1/sfx/aud_mmg_clk5");
            rules_.red_placed = true;
            save();
        }
        show();
    }

    void Click3(int i) {
        if (!chosen_) {
            sound("level1/sfx/aud_mmg_clk1");
            if (i != Rules::red) chosen_ = i;
            return show();
        }
        const int first = std::exchange(chosen_, 0);
        if (!rules_.trade_buttons(first, i)) return show();
        sound("level1/sfx/aud_mmg_clk1");
        sound("level3/sfx/aud_mmg_move1");
        level_.scene[lamp(i)].alpha = 1;
        const Point here = coors[rules_.button_at[i - 1] - 1], there = coors[rules_.button_at[first - 1] - 1];
        tween(button(first), engine::Position, {{0, 0, here}, {move_time, 0, there}});
        tween(button(i), engine::Position, {{0, 0, there}, {move_time, 0, here}});
        wait_for_pieces(move_time);
    }

    // ---- The circles of a picture are turned upright

    void Click4() {
        const Point at = level_.scene.to_local(level_.scene[circles()], level_.engine.pointer.at());
        int i = Rules::circles;
        while (i > 0 && std::hypot(at.x, at.y) > level_.scene[circle(i)].width / 2) --i;
        if (i == 0) return;
        const float from = circle_angle(i);
        rules_.turn(i);
        sound("level1/sfx/aud_mmg_move5");
        tween(circle(i), engine::Angle, {{0, 0, from}, {move_time, 0, from + eighth}});
        wait_for_pieces(move_time);
    }

    void reset() override {
        chosen_ = 0;
        rules_.reset_stage();
        save();
        show();
    }

    void skip() override {
        chosen_ = 0;
        rules_.solve_stage();
        save();
        show();
        if (solved()) Win();
        else CheckWin();
    }

    Rules rules_;
    int chosen_ = 0;  // the first of two sectors, or of two buttons
};
}  // namespace

// clang-format off
constexpr story::Venue story::wheelactivation = {
    .name = "mg_wheelactivation",
    .room = "rm_creepycarousel",
    .make = make_game<Panel>,
};
// clang-format on

}  // namespace game
