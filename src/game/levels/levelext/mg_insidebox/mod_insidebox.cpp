// The box on the well: two discs at the ends of a groove are pressed, and the first one crosses over.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/levelext/mg_insidebox/eclipse_rules.hpp"
#include "game/levels/levelext/rooms.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using Rules = EclipseRules;
using engine::Point;

constexpr Point position[Rules::discs] = {{601, 171}, {707, 329}, {601, 487}, {427, 486}, {320, 329}, {425, 173}};
constexpr float glow_time = .3f, shift_time = .4f, cross_time = .6f, win_time = 1.5f;

// A move takes two presses: the first is kept in picked_ and glows, the second tries to cross.
// picked_ is not part of the saved state, so whatever replaces the position has to drop it as
// well.
class Box : public PuzzleRoom {
public:
    Box(Level& level, const Owner& owner) : PuzzleRoom(level, owner, {.outside = "levelext/env/aud_porch_lvl4_env"}) {
        for (int disc = 1; disc <= Rules::discs; ++disc) on_press(eclipse(disc), [this, disc] { Click(disc); });
        // In a replay the results of an earlier win are not put into the scene, so the box starts
        // closed.
        if (replay()) return;
        once_won(owner.place, [this] {
            engine::Object& prize = level_.scene[own("spr", "screwdriver_lvl4")];
            prize.visible = prize.input = true;
            level_.scene.erase(own("anm", "cap_static"));
            show_open_lid(0);
        });
        once_won("instant", [this] { level_.scene.erase("spr_porch_well_cup_mmg"); });
    }

private:
    std::string eclipse(int disc) const { return own("spr", "eclipse_", disc); }
    Point place_of(int disc) const { return position[rules_.corner_of(disc) - 1]; }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto pair = rules_.best_pair();
        if (!pair) return std::nullopt;
        // With the right first disc picked, the second is next. With a wrong one picked, the move
        // is to press that disc again, which puts it down; otherwise it is the first disc of the
        // pair.
        return Move{eclipse(picked_ == pair->first ? pair->second : picked_ ? picked_ : pair->first)};
    }

    void show() override {
        for (int disc = 1; disc <= Rules::discs; ++disc) {
            engine::Object& piece = level_.scene[eclipse(disc)];
            piece.x = place_of(disc).x, piece.y = place_of(disc).y;
            // The home sign shows only while the disc lies on the corner of its own number.
            level_.scene[own("spr", "home_", disc)].visible = rules_.corner_of(disc) == disc;
        }
    }

    void glow(int disc, std::vector<engine::Key> keys) {
        level_.engine.motion.tween(eclipse(disc) + "_light_add", engine::Alpha, std::move(keys));
    }

    // It does nothing when no disc is picked, so callers need not ask first.
    void drop_pick() {
        if (picked_) glow(std::exchange(picked_, 0), {{0, 0, 1}, {glow_time, engine::SlowStart, 0}});
    }

    void Click(int disc) {
        // cross changes the rules in place, so the old position is copied beforehand for the
        // animation to start from.
        const Rules before = rules_;
        // Pressing the picked disc again also fails here, since no line leads from a corner to
        // itself, and so the pick is dropped.
        if (picked_ && rules_.cross(picked_, disc)) return ChangeEclipses(before, disc);
        if (picked_) {
            sound("aud_clk_wrong");
            drop_pick();
        } else {
            sound("levelext/sfx/aud_mmg_glow4");
            glow(picked_ = disc, {{0, 0, 0}, {glow_time, engine::SlowStart, 1}});
        }
        hold(glow_time);
    }

    // The rules have already moved on when this is called; before holds only where the discs are
    // still drawn. The first disc needs .6 seconds for its way across and those along the rim .4.
    // A disc that did not move gets the same place at both ends.
    void ChangeEclipses(const Rules& before, int second) {
        const int first = std::exchange(picked_, 0);
        save();
        sound("levelext/sfx/aud_mmg_glow4");
        sound("levelext/sfx/aud_mmg_move8");
        // Key times count from the start of the tween: the first disc stays lit until .3 and is
        // dark at .6, while the second lights up and fades within the same time.
        glow(first, {{0, 0, 1}, {glow_time, 0, 1}, {cross_time, engine::SlowStart, 0}});
        glow(second, {{0, 0, 0}, {glow_time, engine::SlowStart, 1}, {cross_time, engine::SlowStart, 0}});
        for (int disc = 1; disc <= Rules::discs; ++disc)
            level_.engine.motion.tween(eclipse(disc), engine::Position,
                                       {{0, 0, position[before.corner_of(disc) - 1]},
                                        {disc == first ? cross_time : shift_time, engine::SlowBoth, place_of(disc)}});
        // The home signs are brought up to date only after the discs have arrived.
        hold(cross_time, [this] { show(); });
    }

    void reset() override {
        drop_pick();
        Puzzle::reset();
    }

    void skip() override {
        drop_pick();
        rules_.states = Rules::goal;
        save();
        show();
        Win();
    }

    // The discs flash together and end lit at 1.5 seconds, and then the lid opens. end has to be
    // passed on by either way out: a replay calls it straight after showing the open lid, a first
    // win leaves it to the opening clip.
    void celebrate(engine::End end) override {
        using engine::SlowBoth;
        sound("levelext/sfx/aud_win_insidebox");
        for (int disc = 1; disc <= Rules::discs; ++disc)
            glow(disc, {{0, 0, 0}, {.6f, SlowBoth, 1}, {1, SlowBoth, 0}, {win_time, SlowBoth, 1}});
        level_.engine.motion.after(win_time, [this, end = std::move(end)] {
            if (replay()) return show_open_lid(0), end();  // there is nothing to be had
            sound("levelext/sfx/aud_insidebox_opn");
            level_.scene[own("spr", "screwdriver_lvl4")].visible = true;
            const float seconds = level_.scene[own("anm", "open_cap")].seconds;
            // The copies are taken before show_open_lid hides the originals.
            lift_board(seconds);
            show_open_lid(seconds);
            level_.engine.motion.play(own("anm", "open_cap"), "open_cap", end);
        });
    }

    // What was solved goes with the lid that opens, and fades on it: the edge alone would be a muddle of signs.
    void lift_board(float seconds) {
        for (const std::string& part : {own("anm", "cap_static"), own("obj", "eclipses")}) {
            const engine::Object& closed = level_.scene[part];
            engine::Object& lifted = level_.scene.clone(closed, *closed.parent, "_lifted");
            // As a child of the opening lid the copy is squeezed along with it, and it fades over
            // the same seconds. Its input is off, so it takes no presses.
            level_.scene.move_into(lifted, level_.scene[own("anm", "open_cap")]);
            lifted.input = false;
            level_.engine.motion.tween(lifted.name, engine::Alpha, {{0, 0, 1}, {seconds, engine::SlowStart, 0}});
        }
    }

    // It folds up on its hinges at the top, and is then seen from its edge only.
    void show_open_lid(float seconds) {
        for (const std::string& closed : {own("anm", "cap_static"), own("obj", "eclipses")})
            level_.scene[closed].visible = false;
        level_.scene[own("anm", "open_cap")].visible = true;
        // With no time to fill, both keys hold .06, so the lid does not start at full height.
        // Otherwise it shrinks from 1 to .06.
        level_.engine.motion.tween(own("anm", "open_cap"), engine::ScaleY,
                                   {{0, 0, seconds > 0 ? 1 : open_lid}, {seconds, engine::SlowBoth, open_lid}});
    }

    static constexpr float open_lid = .06f;  // of its height

    Rules rules_;
    int picked_ = 0;  // a disc, or none
};
}  // namespace

// clang-format off
constexpr story::Venue story::insidebox = {
    .name = "mg_insidebox",
    .room = "rm_porch",
    .gives = "inv_screwdriver_lvl4",
    .taken_by = "get_screwdriver_lvl4",
    .end = {raise(Opaque, "spr_porch_well_box_open")},
    .make = make_game<Box>,
};
// clang-format on

}  // namespace game
