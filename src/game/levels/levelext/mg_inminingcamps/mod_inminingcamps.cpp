// The galleries of the mine, seen only as far as the lantern shines. Arrows lead from junction to junction.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/levelext/mg_inminingcamps/maze_rules.hpp"
#include "game/levels/levelext/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
using Rules = MazeRules;
using engine::Point;

constexpr float speed = 200, bridge_height = 30, fade_time = .5f;
constexpr float on_the_ground = 10, over_bridges = 30;  // the walker's z
// The lower number stands first, as in the pair that Click looks up. The causeway raises the
// walker's z like a bridge, but his path over it has no arch.
constexpr std::pair<int, int> bridges[] = {{1, 2}, {7, 8}, {14, 15}}, causeway{3, 4};
constexpr const char* footsteps = "levelext/sfx/aud_footstep";

// The rules change at once on a press, and the picture catches up: Click walks and saves first,
// then moves the darkness, the arrows and the man together along the gallery. The arrows are
// hidden until they arrive.
class Maze : public PuzzleRoom {
public:
    Maze(Level& level, const Owner& owner) : PuzzleRoom(level, owner, {.outside = "levelext/env/aud_mine_env"}) {
        for (int way = Rules::Up; way <= Rules::Left; ++way) on_press(arrow(way), [this, way] { Click(way); });
        level.scene[own("obj", "galleries")].mask = dark();
    }

private:
    std::string arrow(int way) const { return own("obj", "arrow_", way); }
    std::string arrows() const { return own("obj", "arrows"); }
    std::string man() const { return own("obj", "man"); }
    std::string dark() const { return own("obj", "dark"); }  // its picture is what the darkness spares
    std::string exit_mark() const { return own("spr", "end"); }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto way = rules_.best_direction();
        if (!way) return std::nullopt;
        return Move{arrow(*way)};
    }

    void show() override {
        show_arrows(true);
        face(Rules::Right);
        for (const std::string& follower : {dark(), arrows(), man()}) put(follower, rules_.position());
    }

    void put(const std::string& object, Point at) { level_.scene[object].x = at.x, level_.scene[object].y = at.y; }

    // Once the exit is reached no arrow comes back, even when standing is true. can_walk tries the
    // step on a copy, so the walker stays where he is.
    void show_arrows(bool standing) {
        for (int way = Rules::Up; way <= Rules::Left; ++way)
            level_.scene[arrow(way)].visible = standing && !solved() && rules_.can_walk(way);
    }

    // All four pictures of the man stay in place, and the comparison gives alpha 1 to one of them
    // and 0 to the rest.
    void face(int direction) {
        for (int way = Rules::Up; way <= Rules::Left; ++way)
            level_.scene[own("obj", "man_", way)].alpha = way == direction;
    }

    void fade(const std::string& object, float from, float to) {
        level_.engine.motion.tween(object, engine::Alpha, {{0, 0, from}, {fade_time, 0, to}});
    }

    void Click(int way) {
        const Rules before = rules_;
        if (!rules_.walk(way)) return;
        save();
        const Point from = before.position(), to = rules_.position();
        // The sum of both distances is used, not the slant. From 1 to 2 it is 254 + 9 = 263, which
        // takes about 1.3 seconds.
        const float seconds = (std::abs(to.x - from.x) + std::abs(to.y - from.y)) / speed;
        // Sorting the two numbers makes a gallery the same pair in both directions, so one entry
        // in bridges serves the way there and back.
        const std::pair<int, int> gallery = std::minmax(before.junction, rules_.junction);
        const bool bridge = std::ranges::count(bridges, gallery);
        // The y axis points down, so taking 30 off lifts the middle of the path: between 1 and 2
        // it is (189, 254.5) instead of (189, 284.5).
        const Point halfway{(from.x + to.x) / 2, (from.y + to.y) / 2 - (bridge ? bridge_height : 0)};

        show_arrows(false);
        face(way);
        if (bridge || gallery == causeway) level_.scene.set_z(level_.scene[man()], over_bridges);
        if (solved()) fade(exit_mark(), 1, 0);
        level_.audio.PlayAudio(Audio::Sfx, footsteps, true);
        level_.engine.motion.loop(own("anm", "m_", way));
        for (const std::string& follower : {dark(), arrows(), man()})
            level_.engine.motion.tween(follower, engine::Position,
                                       {{0, 0, from}, {seconds / 2, 0, halfway}, {seconds, 0, to}});
        // Everything that was started for the walk is ended here: the loop goes back to its first
        // frame, the man to his usual z, and the footsteps fade.
        hold(seconds, [this, way] {
            level_.engine.motion.stop(own("anm", "m_", way));
            level_.engine.motion.show_frame(level_.scene[own("anm", "m_", way)], 0);
            level_.scene.set_z(level_.scene[man()], on_the_ground);
            level_.audio.StopAudio(Audio::Sfx, footsteps, .2f);
            show_arrows(true);
        });
    }

    // The darkness jumps to the exit at once, while the man fades out where he stands. Only then
    // does show move him, so that he is not seen to jump, and he fades in at the exit. His arrows
    // stay hidden because the rules already count as solved.
    void skip() override {
        rules_.junction = Rules::exit;  // the record keeps the one that was walked to
        show_arrows(false);
        put(dark(), rules_.position());
        for (const std::string& object : {exit_mark(), man()}) fade(object, 1, 0);
        hold(fade_time, [this] {
            show();
            fade(man(), 0, 1);
            hold(2 * fade_time);
        });
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::inminingcamps = {
    .name = "mg_inminingcamps",
    .room = "rm_mine",
    .leads_to = "rm_waterfall",
    .end = {raise(Shown, "grm_mine_waterfall"), light("grm_mine_waterfall_focus")},
    .make = make_game<Maze>,
};
// clang-format on

}  // namespace game
