// The safe's discs as the player sees them: one is gripped anywhere on its ring, and follows the pointer around.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rm_adjacentward/discs_rules.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <cmath>
#include <utility>

namespace game {

namespace {
using engine::Point;
using engine::Pointing;
using Rules = DiscsRules;

constexpr const char *grip = "obj_photos_2_discs", *grinding = "level2/sfx/aud_move_disc";
constexpr float settle_time = .4f;

std::string circle(int disc) { return "spr_photos_2_circle" + std::to_string(disc + 1); }
// Zero lies along the positive y axis, not the x axis, because x is passed first. best_move()
// builds its points with sine and cosine to match.
float bearing(Point at) { return std::atan2(at.x, at.y); }  // grows counter-clockwise

class Discs : public Puzzle {
public:
    Discs(Level& level, const Owner& owner) : Puzzle(level, owner) {
        engine::Object& board = level.scene[grip];
        // The press notes the point, and StartDrag() later picks the disc by it, so movement
        // before the drag begins still counts towards the turn.
        level.bind(
            board, [this] { gripped_at_ = cursor(); }, CURSOR_GET);
        board.drag = true;
        board[Pointing::DragStart] = [this] { StartDrag(); };
        board[Pointing::Drag] = [this] { DuringDrag(); };
        board[Pointing::Drop] = [this] { EndDrag(); };
    }

    void PreOpen() override {
        Puzzle::PreOpen();
        // The assistance is off while the discs are still to be turned, and PreClose() turns it on
        // again whatever the outcome.
        level_.app.platform.turn(Platform::DragAssistance, won());
    }
    void PreClose() override {
        let_go();
        Puzzle::PreClose();
        level_.app.platform.turn(Platform::DragAssistance, true);
    }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    void show() override {
        for (int disc = 0; disc < Rules::discs; ++disc) level_.scene[circle(disc)].angle = rules_.angle[disc];
    }

    float radius(int disc) const { return level_.scene[circle(disc)].width / 2; }
    Point cursor() const { return level_.scene.to_local(level_.scene[grip], level_.engine.pointer.at()); }
    // This may jump by a full turn where the bearing passes from pi to -pi. The picture is the
    // same either way, and Rules::turn() takes the surplus off.
    float swept() const { return bearing(cursor()) - bearing(gripped_at_); }

    std::optional<Move> best_move() const override {
        const auto disc = rules_.first_wrong();
        if (!disc) return std::nullopt;
        constexpr int steps = 6;
        // A little inside the rim, so that the suggested grip lands on this disc.
        const float reach = radius(*disc) - 16;
        Move move{grip};
        // Seven points on an arc, from bearing zero to the missing turn: for a missing 1.5 they
        // lie .25 apart.
        for (int i = 0; i <= steps; ++i) {
            const float to = rules_.missing(*disc) * static_cast<float>(i) / steps;
            move.along.push_back(level_.scene.world(level_.scene[grip])({reach * std::sin(to), reach * std::cos(to)}));
        }
        return move;
    }

    void StartDrag() {
        if (!playable()) return;
        // The discs run from the outside in, so a later match replaces an earlier one. A grip
        // beyond the outermost leaves held_ empty, and the drag and drop that follow do nothing.
        for (int disc = 0; disc < Rules::discs; ++disc)  // the innermost that reaches that far
            if (std::hypot(gripped_at_.x, gripped_at_.y) <= radius(disc)) held_ = disc;
        if (!held_) return;
        sound("level2/sfx/aud_disc1");
        level_.audio.PlayAudio(Audio::Sfx, grinding, true);
    }

    void DuringDrag() {
        // Only the picture turns here. The rules keep the angle from before the drag, to which the
        // whole sweep is added each time.
        if (held_) level_.scene[circle(*held_)].angle = rules_.angle[*held_] + swept();
    }

    void EndDrag() {
        if (!held_) return;
        // Must come before let_go(), which forgets the disc.
        rules_.turn(*held_, swept());
        let_go();
        sound("level2/sfx/aud_disc2");
        save();
        show();
        if (solved()) Win();
    }

    void let_go() {
        // The exchange empties held_ and tells whether a disc was held, so a second call does not
        // stop the sound again.
        if (std::exchange(held_, std::nullopt)) level_.audio.StopAudio(Audio::Sfx, grinding, 0);
    }

    // Also after a skip: the discs glide into their exact places.
    void celebrate(engine::End end) override {
        let_go();
        sound("level2/sfx/aud_win_photos_2");
        for (int disc = 0; disc < Rules::discs; ++disc) {
            const float from = rules_.angle[disc];
            // The tween ends at the start plus the shortest turn, not at the goal's own number.
            // From 3.0 to a goal of -3.12 it goes on by about .16 instead of almost a full turn
            // back.
            level_.engine.motion.tween(circle(disc), engine::Angle,
                                       {{0, 0, from}, {settle_time, engine::SlowEnd, from + rules_.missing(disc)}});
        }
        // The rules take the exact goal at once, and the tweens above already have their numbers.
        rules_.angle = Rules::goal;
        save();
        level_.engine.motion.after(2 * settle_time, std::move(end));
    }

    Rules rules_;
    Point gripped_at_;
    std::optional<int> held_;
};
}  // namespace

std::unique_ptr<Puzzle> make_discs(Level& level, const Owner& owner) { return std::make_unique<Discs>(level, owner); }

}  // namespace game
