// The chapter's first screen: John wakes in a pressure chamber that fills with water, and has only its levers.
#include "game/interface/int_slider.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/level2/mg_releasefrompressurechamber/lever_rules.hpp"
#include "game/levels/level2/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <numbers>

namespace game {

namespace {
using Rules = LeverRules;

// Indexed by position less one. A lever goes from -0.8 to a quarter turn at the first press, to 0
// at the second, and back to -0.8 at the third.
constexpr float angles[] = {-.8f, -std::numbers::pi_v<float> / 2, 0};  // by position
constexpr float coors_pointer[Rules::stages] = {285, 398, 512, 623, 741};
constexpr float turn_time = .5f, pointer_time = .6f;

// Each press changes and saves the rules first, and the picture catches up during a hold. When the
// hold ends, show() puts every lever, arrow, lamp and light where the rules have it, so the tweens
// need not be exact.
class Levers : public Puzzle {
public:
    Levers(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int n = 1; n <= Rules::levers; ++n)
            for (const std::string& area : {lever(n), numbered("obj", "center_arrow_", n)})
                on_press(area, [this, n] { Click(n); });
        engine::Object& beams = level.scene[own("obj", "beams")];
        beams.crop = {-beams.width / 2, -beams.height / 2, beams.width, beams.height};
        beams.cropped = true;
        // A replay stops here: it leaves the ward's lock on the map alone and does not make the
        // puzzle wait for the intro.
        if (replay()) return;
        uncovered = [this] { return level_.progress.IsEventDone("see_intro_2"); };
        keep_the_ward_shut();
    }

    void PreOpen() override {
        level_.audio.EnvPlay({"level2/env/aud_underwater_env"}, .5f);
        if (auto* slider = level_.interface.find<RoomSlider>()) slider->InitSlider(owner.place);
        // Until the intro has been seen the screen is dark, and intro_over() lifts that again.
        if (!uncovered()) {
            level_.service<Talks>().SetDark(true);
            level_.engine.motion.timer(own("tmr", "intro_2"), .001, [this] { SeeIntro_2(); });  // once the place moves
        }
        Puzzle::PreOpen();
    }

    // Only a developer's jump leads into a chamber that is open already, and it has no exit.
    void Open() override { won() ? after() : Puzzle::Open(); }

private:
    std::string numbered(const char* prefix, const char* thing, int n) const {
        return own(prefix, thing + std::to_string(n));
    }
    std::string lever(int n) const { return numbered("spr", "lever", n); }
    std::string arrow(int n) const { return numbered("anm", "arrow", n); }
    float angle(int n) const { return angles[rules_.position(n) - 1]; }
    // A solved game is at level 6, which has no place of its own, so the pointer stays at the
    // fifth, 741.
    float pointer_x() const { return coors_pointer[std::min(rules_.level, Rules::stages) - 1]; }

    // ---- The beginning of the chapter

    void keep_the_ward_shut() {
        MapMarks& map = level_.service<MapMarks>();
        // The lambdas outlive this call, but map refers to the service itself and not to a local
        // object.
        const auto begin = [this, &map] {
            level_.progress.SetEventDone("opn_ward");
            map.VisitMapRoom("ward");
            map.LockMapRoom("ward", true);
        };
        // The lock is worked out from the progress when the event arrives, so the ward opens only
        // if this puzzle's own event is recorded as done by then.
        const auto unlock = [this, &map] { map.LockMapRoom("ward", !level_.progress.IsEventDone(event())); };
        level_.events.AddSubscriber("beg_level2", begin, "instant");
        level_.events.AddSubscriber(event(), unlock, "instant");
    }

    void SeeIntro_2() {
        level_.audio.PlayAudio(Audio::Voc, "level2/voc/aud_intro_lvl2_voc");
        sound("level2/sfx/aud_intro_lvl2");
        // The flag that the video hands over is ignored: however it ends, the chapter goes on
        // through intro_over().
        level_.service<Talks>().PlayDialogVideo({own("vid", "intro_2"), [this](bool) { intro_over(); }});
    }

    void intro_over() {
        level_.service<Talks>().SetDark(false);
        // Recorded before the handlers are called, so that those who ask the progress, as
        // uncovered does, already find the intro done.
        level_.progress.SetEventDone("see_intro_2");
        level_.events.CallEventHandler("see_intro_2");
        level_.captions.ShowBbt("bbt_releasefrompressurechamber_after_intro_2");
        level_.story.key_task("lvl2_1_after_intro");
        announce();
    }

    // ---- The levers

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto n = rules_.best_press();
        return n ? std::optional(Move{lever(*n)}) : std::nullopt;
    }

    void show() override {
        for (int n = 1; n <= Rules::levers; ++n) {
            level_.scene[lever(n)].angle = level_.scene[arrow(n)].angle = angle(n);
            // The arrow of a resting lever is wholly transparent, and that of a flat or upright
            // one opaque.
            level_.scene[arrow(n)].alpha = rules_.position(n) != Rules::Rests;
        }
        level_.scene[own("anm", "pointer")].x = pointer_x();
        show_lamps();
        LightUse(false);
    }

    void show_lamps() {
        // Lamps stand for finished stages: at level 3 the first two are on, and at level 6 all
        // five.
        for (int stage = 1; stage <= Rules::stages; ++stage)
            level_.scene[numbered("anm", "lamp_light", stage)].visible =
                level_.scene[numbered("spr", "symbol_light", stage)].visible = stage < rules_.level;
    }

    // A sign is heard when a lever lights it, not while it stays lit or comes back with a load.
    void LightUse(bool by_a_lever) {
        for (int sign : {0, 1}) {
            engine::Object& light = level_.scene[numbered("anm", "light_use_", sign + 1)];
            // The object's own visibility is the only memory of whether the sign was lit, so it
            // must be read before it is overwritten.
            const bool was_lit = light.visible;
            light.visible = rules_.lit(sign);
            if (!light.visible) continue;
            // A lit sign means that the puzzle is not solved, so the level is within the table
            // here.
            const Rules::Crossing at = Rules::asked[rules_.level - 1][sign];
            // The anchors are named by row and column as two digits: row 3 and column 5 give
            // light_use35.
            level_.scene.attach(light.name, numbered("obj", "light_use", 10 * at.row + at.column));
            if (by_a_lever && !was_lit) sound("level2/sfx/aud_mg_glow1");
        }
    }

    // Call it after the rules have changed: it starts from what is drawn now and ends at what the
    // rules say.
    void swing(int n) {
        engine::Motion& motion = level_.engine.motion;
        for (const std::string& object : {lever(n), arrow(n)})
            motion.tween(object, engine::Angle, {{0, 0, level_.scene[object].angle}, {turn_time, 0, angle(n)}});
        const float alpha = rules_.position(n) != Rules::Rests;
        motion.tween(arrow(n), engine::Alpha, {{0, 0, level_.scene[arrow(n)].alpha}, {turn_time, 0, alpha}});
    }

    void Click(int n) {
        rules_.press(n);
        // Saved before the lever has turned, so a game left in mid-turn keeps the press. If that
        // press completed the stage, Rules::read() makes the step that the hold below would have
        // made.
        save();
        LightUse(true);
        sound("level2/sfx/aud_mg_move1");
        swing(n);
        hold(turn_time, [this] { rules_.stage_complete() ? next_stage() : show(); });
    }

    void next_stage() {
        // Taken before the level grows, since pointer_x() depends on it.
        const float from = pointer_x();
        rules_.next_stage();
        save();
        show_lamps();
        // The new stage has put all levers back to rest, so each swings there from wherever it is
        // drawn. The lights are left alone, and the two signs stay lit until show() runs after the
        // hold.
        for (int n = 1; n <= Rules::levers; ++n) swing(n);
        sound("level2/sfx/aud_mg_move2");
        sound("level2/sfx/aud_mg_lamp");
        level_.engine.motion.tween(own("anm", "pointer"), engine::X, {{0, 0, from}, {pointer_time, 0, pointer_x()}});
        // The pointer's time is the longer one, .6 against .5, so the levers have finished turning
        // when show() sets them.
        hold(pointer_time, [this] { show(); });
    }

    void skip() override {
        // A fresh set of rules with only the level given: the levers rest, and the level past the
        // last stage counts as solved.
        rules_ = {.level = Rules::stages + 1};
        save();
        show();
        Win();
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::releasefrompressurechamber = {
    .name = "mg_releasefrompressurechamber",
    .room = "rm_ward",
    .make = make_game<Levers>,
};
// clang-format on

}  // namespace game
