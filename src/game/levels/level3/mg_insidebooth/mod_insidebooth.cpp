// The works inside the ticket booth: a cable runs over four disks to the winch that lifts the park's gate.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level3/mg_insidebooth/disk_rules.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using Rules = DiskRules;

constexpr float eighth = .785f, turn_time = .3f;
constexpr const char* ticking = "level3/env/aud_mg_insidebooth_env";

class Booth : public PuzzleRoom {
public:
    Booth(Level& level, const Owner& owner) : PuzzleRoom(level, owner, {.outside = "level3/env/aud_parkentrance_env"}) {
        for (int number = 1; number <= Rules::disks; ++number)
            on_press(disk(number), [this, number] { ClickButtonAng(number); });
        const engine::Object& gate = level.scene[own("spr", "gate")];
        engine::Object& window = level.scene[own("obj", "window")];
        window.cropped = true;  // the gate rises out of sight
        window.crop = {-gate.width / 2, -gate.height / 2, gate.width, gate.height};
    }

    void PreOpen() override {
        PuzzleRoom::PreOpen();
        level_.audio.PlayAudio(Audio::Env, ticking);
    }
    void PreClose() override {
        level_.audio.StopAudio(Audio::Env, ticking, .5f);
        PuzzleRoom::PreClose();
    }

private:
    std::string disk(int number) const { return own("spr", "disk_", number); }
    float angle_of(int number) const { return static_cast<float>(rules_.states[number - 1] - 1) * eighth; }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        if (solved()) return std::nullopt;
        return Move{disk(rules_.joined() + 1)};
    }

    void show() override {
        for (int number = 1; number <= Rules::disks; ++number) level_.scene[disk(number)].angle = angle_of(number);
        show_current(rules_.joined());
    }

    void show_current(int joined) {
        for (int number = 1; number <= Rules::disks; ++number)
            for (const char* piece : {"current_", "link_"})  // on the disk, and from it to the next
                level_.scene[own("spr", piece, number)].visible = number <= joined;
    }

    void ClickButtonAng(int number) {
        const float from = angle_of(number);
        show_current(std::min(rules_.joined(), number - 1));
        rules_.turn(number);
        save();
        sound("level3/sfx/aud_mmg_move2");
        level_.engine.motion.tween(disk(number), engine::Angle, {{0, 0, from}, {turn_time, 0, from - eighth}});
        hold(turn_time, [this] { show(); });
    }

    void skip() override {
        std::ranges::fill(rules_.states, 1);
        save();
        show();
        Win();
    }

    void celebrate(engine::End end) override {
        sound("level3/sfx/aud_insidebooth_win");
        engine::Motion& motion = level_.engine.motion;
        engine::Object& running = level_.scene[own("anm", "add")];
        running.alpha = 1;
        level_.scene[own("anm", "mechanism")].alpha = 0;
        motion.tween(own("spr", "winch"), engine::Angle, {{0, 0, 0}, {running.seconds, engine::SlowBoth, -9}});
        motion.tween(own("spr", "gate"), engine::Y, {{0, 0, 0}, {running.seconds, engine::SlowBoth, -130}});
        motion.play(running.name, "add", std::move(end));
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::insidebooth = {
    .name = "mg_insidebooth",
    .room = "rm_parkentrance",
    .end = {erase("spr_parkentrance_grid"), raise(Shown, "grm_parkentrance_creepycarousel"),
            light("grm_parkentrance_creepycarousel_focus")},
    .make = make_game<Booth>,
};
// clang-format on

}  // namespace game
