// The battle with the spirit: the amulet shoots balls into its chain, and three stages of it have to be broken up.
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/common/story/puzzle_rules.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/levelext/mg_spirit/chain_rules.hpp"
#include "game/levels/levelext/rooms.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/trace.hpp"

#include <map>

namespace game {

namespace {
using engine::Object;
using engine::Point;

// Eighteen destroyed balls win a stage however the chain stands at that moment, and the number of
// stages won runs from 0 to 3.
constexpr int stages = 3, balls_per_stage = 18;
constexpr float story_tick = .033f, replay_tick = 1 / 60.f;
// This slide_time is the amulet's way to the pointer; Chain::slide_time, which is longer, is that
// of a shot ball into its gap.
constexpr float fade_time = .3f, pause_time = .35f, light_time = .6f, reload_time = .5f, aim_period = .01f,
                slide_time = .12f;
constexpr float bar_step = 13, replay_spin = .04f;  // pixels for a ball; radians for a point of the path
constexpr const char* rolling = "levelext/env/aud_move_ball";

// The replay is twice as fast; for that its amulet follows the pointer, and needs no rest between two shots.
class Battle : public PuzzleRoom {
public:
    // The base has to be built before the chain, because tick() asks it whether this is a replay.
    // The chain keeps a function that points back to this room, so a Battle must stay where it was
    // built.
    Battle(Level& level, const Owner& owner)
        : PuzzleRoom(level, owner,
                     {.outside = "levelext/env/aud_depths_env", .music = "mus_env/aud_danger_theme_mus_env"}),
          chain_(tick(), [this] { return any_colour(); }) {
        on_press(field(), [this] { FireNewBall(); });
        // In a replay, entering the field starts a timer that renews itself, and leaving it is
        // what stops the amulet from following. In the story the amulet moves on a press alone.
        level.scene[field()][engine::Pointing::Enter] = [this] {
            level_.SetCursor(CURSOR_HAND);
            if (replay()) follow_pointer();
        };
        level.scene[field()][engine::Pointing::Leave] = [this] {
            level_.engine.pointer.cursor = CURSOR_DEFAULT;
            motion().stop(own("tmr", "arrow"));
        };
        // The crop is measured from the bar's middle, hence the negative half height. Its x is
        // only a start here: show_bar() moves it, and the cropping has to be on for that to be
        // seen.
        Object& bar = level.scene[own("spr", "bar_add")];
        bar.cropped = true;
        bar.crop = {0, -bar.height / 2, bar.width, bar.height};
    }

    void PreOpen() override {
        level_.app.platform.turn(Platform::DragAssistance, false);
        PuzzleRoom::PreOpen();
    }
    // The chain is stopped before the base closes the room, so that no tick or rolling sound
    // outlasts it. Drag assistance, turned off in PreOpen(), comes back on last.
    void PreClose() override {
        stop_chain();
        PuzzleRoom::PreClose();
        level_.app.platform.turn(Platform::DragAssistance, true);
    }

private:
    engine::Motion& motion() { return level_.engine.motion; }
    // The chain is given this once, in the constructor, while the timer and the glides ask for it
    // each time. The three have to agree: a ball's glide lasts exactly until the next tick is due.
    float tick() const { return replay() ? replay_tick : story_tick; }
    int any_colour() { return level_.engine.whole(1, Chain::colours); }
    std::string field() const { return own("obj", "back"); }
    std::string loaded_ball() const { return own("spr", "amulet_ball"); }
    std::string flying_ball() const { return own("spr", "flying_ball"); }
    std::string sprite(int id) const { return own("spr", "ball_", id); }
    const Object& model(int colour) const { return level_.scene[own("spr", "colour_", colour)]; }
    // Given in the coordinates of the balls' hub, the same that Chain::path() is drawn in, so that
    // a shot and the chain can be compared directly.
    Point muzzle() const {
        return level_.scene.position_in(level_.scene[loaded_ball()], level_.scene[own("obj", "ballshub")]);
    }

    // Only the stages won and the loaded colour last: every visit begins its stage afresh.
    void load(const std::string& state) override {
        // The limits 0 and 5 serve both numbers, so the tighter ones are checked below: a state
        // with 4 stages won, or with colour 0, is dropped whole for no wins and colour 1. Colour 0
        // must not get through, since show() looks up a name at loaded_ - 1.
        const auto saved = read_numbers(state, 2, 0, Chain::colours);
        const bool sound = saved && saved->front() <= stages && saved->back() > 0;
        wins_ = sound ? saved->front() : 0;
        loaded_ = sound ? saved->back() : 1;
    }
    std::string state() const override { return write_numbers({wins_, loaded_}); }
    bool solved() const override { return wins_ == stages; }

    std::optional<Move> best_move() const override {
        if (!can_shoot()) return std::nullopt;
        // Only the x steers, because a press moves the amulet sideways and nothing else; the 300
        // merely gives the point a height. The move is handed over in world coordinates, as the
        // pointer has them.
        const Point aim{chain_.best_aim(loaded_, muzzle().y), 300};
        return Move{field(), {}, {level_.scene.world(level_.scene[own("obj", "ballshub")])(aim)}};
    }

    // The old timer, balls and shot go first, because StartGame() refuses to start while the chain
    // has balls. The bar is set without a fade, as there is nothing yet to fade from.
    void show() override {
        stop_chain();
        clear_balls(0);
        drop_shot();
        constexpr const char* names[] = {"blue", "green", "yellow", "purple", "red"};
        debug_trace(std::to_string(loaded_) + " " + names[loaded_ - 1]);
        show_loaded_ball();
        balls_points_ = balls_per_stage;
        show_bar(0);
        StartGame();
    }

    // ---- The chain

    void StartGame() {
        // Both show() and the pause after a stage lead here, so a chain that already has balls is
        // left alone; otherwise a second start would add a ball out of turn. A solved board stays
        // empty.
        if (!playable() || solved() || !chain_.balls.empty()) return;
        if (chain_.shot) chain_.shot->at.y = level_.scene[flying_ball()].y;  // it has flown on through the pause
        appear(chain_.add_ball());
        level_.audio.PlayAudio(Audio::Env, rolling, true);
        await_tick();
    }

    void await_tick() {
        motion().timer(own("tmr", "gametimer"), tick(), [this] { MoveBalls(); });
    }

    // The timer goes by its name, so this also takes back a tick that was asked for a moment ago,
    // which end_stage() relies on.
    void stop_chain() {
        motion().stop(own("tmr", "gametimer"));
        level_.audio.StopAudio(Audio::Env, rolling, .5f);
    }

    template <class Widget> bool shows() const {
        const Widget* widget = level_.interface.find<Widget>();
        return widget && widget->shown();
    }
    bool covered() const {
        return shows<MessageDialog>() || shows<TaskDialog>() || shows<Map>() || shows<StrategyGuide>();
    }

    // Nobody loses while they read: once the last shot has landed, the chain waits until it can be seen again.
    void MoveBalls() {
        if (!chain_.shot && covered()) return await_tick();
        // The order below matters. New balls must be entered in shown_ before any is burst or
        // glides, since both look them up by id, and a ball may be shot in and destroyed in one
        // and the same tick.
        const Chain::News news = chain_.tick();
        if (news.lost) return Loser();
        if (news.added) appear(*news.added);
        // This reads where the flying ball is, so it has to come before drop_shot() erases that
        // ball.
        if (news.inserted) slide_in(*news.inserted);
        // The chain clears its shot when it has landed or has flown out; the sprite follows here.
        // With no shot in the air this finds nothing and does no harm.
        if (!chain_.shot) drop_shot();
        for (const Chain::Ball& ball : news.destroyed) burst(ball);
        for (const Chain::Ball& ball : chain_.balls) glide(ball);
        // The next tick is asked for before a stage can end, so that end_stage() cancels it. The
        // other way round the chain would tick on through the pause.
        await_tick();
        if (news.destroyed.empty()) return;
        // More balls can burst than are still wanted: with 2 left and 3 destroyed the count stops
        // at 0 and not at -1, and the comparison with 0 below still ends the stage.
        balls_points_ = std::max(0, balls_points_ - static_cast<int>(news.destroyed.size()));
        show_bar(fade_time);
        if (balls_points_ == 0) end_stage(wins_ + 1);
    }

    // The model lends its picture and its width for both sides, so the ball is square. It takes no
    // input, so that presses go to the field and not to the balls above it.
    Object& make_ball(const std::string& name, int colour, const std::string& hub, Point at) {
        Object& ball = level_.scene.create(engine::Kind::Sprite, name, own("obj", hub));
        ball.picture = model(colour).picture;
        ball.width = ball.height = model(colour).width;
        ball.x = at.x, ball.y = at.y;
        ball.input = false;
        return ball;
    }

    void appear(const Chain::Ball& ball) {
        // The position is noted as 0, where the sprite is put; should the chain have moved the
        // ball further within the same tick, glide() sees the difference and brings it up.
        shown_[ball.id] = {&make_ball(sprite(ball.id), ball.colour, "ballshub", Chain::path().front()), 0};
        motion().tween(sprite(ball.id), engine::Alpha, {{0, 0, 0}, {fade_time, 0, 1}});
        motion().tween(sprite(ball.id), engine::Scale, {{0, 0, 0, 0}, {fade_time, 0, 1, 1}});
    }

    void slide_in(const Chain::Ball& ball) {
        sound("levelext/sfx/aud_boss_clk2");
        const Object& flying = level_.scene[flying_ball()];
        const Point from{flying.x, flying.y};
        // The ball's final position is noted at once although the sprite is still at the shot's
        // place. So glide() leaves the slide below alone until the chain moves the ball on.
        shown_[ball.id] = {&make_ball(sprite(ball.id), ball.colour, "ballshub", from), ball.pos};
        motion().tween(sprite(ball.id), engine::Position,
                       {{0, 0, from}, {Chain::slide_time, 0, Chain::path()[ball.pos]}});
    }

    void glide(const Chain::Ball& ball) {
        auto& [object, pos] = shown_.at(ball.id);
        // The new position is stored and the old one compared in one go: a ball that stands still
        // gets no new tween, which would cut short a slide. One that moves starts from where its
        // sprite is now, so it does not jump if the last tween was unfinished.
        if (std::exchange(pos, ball.pos) == ball.pos) return;
        motion().tween(object->name, engine::Position, {{0, 0, object->x, object->y}, {tick(), 0, Chain::path()[pos]}});
        if (replay()) object->angle += replay_spin;
    }

    // The sprite is erased when the alpha tween ends. The name is captured by value, since the
    // object, and its own name with it, is gone by the end of that call.
    void vanish(const Object& ball, float seconds) {
        motion().tween(ball.name, engine::Scale, {{0, 0, ball.scale_x, ball.scale_y}, {seconds, 0, 0, 0}});
        motion().tween(ball.name, engine::Alpha, {{0, 0, ball.alpha}, {seconds, 0, 0}},
                       {.end = [this, name = ball.name] { level_.scene.erase(name); }});
    }

    void burst(const Chain::Ball& ball) {
        // The entry leaves shown_ at once, while the sprite lives on until it has faded. The ball
        // must still be in the map: an empty node has no mapped value to read.
        vanish(*shown_.extract(ball.id).mapped().object, fade_time);
        // The ball's id in the name keeps the flashes of three balls burst together apart, so that
        // each is tweened and erased by itself.
        Object& flash = level_.scene.clone(level_.scene[own("spr", "ball_light")],
                                           level_.scene[own("obj", "fireballshub")], "_" + std::to_string(ball.id));
        flash.x = Chain::path()[ball.pos].x, flash.y = Chain::path()[ball.pos].y;
        motion().tween(flash.name, engine::Scale, {{0, 0, .8f, .8f}, {fade_time, 0, 1.2f, 1.2f}});
        motion().tween(flash.name, engine::Alpha, {{0, 0, 0}, {fade_time / 2, 0, .7f}, {fade_time, 0, 0}},
                       {.end = [this, name = flash.name] { level_.scene.erase(name); }});
    }

    // The map is emptied before the fades begin, so no later tick touches these sprites. A shot in
    // the air is left alone: it may fly on through a pause and meet the next chain.
    void clear_balls(float seconds) {
        for (const auto& [id, ball] : std::exchange(shown_, {})) vanish(*ball.object, seconds);
        chain_.balls.clear();
    }

    // ---- The amulet

    void ArrowAnim() {
        Object& amulet = level_.scene[own("spr", "amulet")];
        amulet.x = level_.scene.to_local(*amulet.parent, level_.engine.pointer.at()).x;
    }

    // The shot leaves from there at once, while the amulet is still seen to come.
    Point slide_to_pointer() {
        Object& amulet = level_.scene[own("spr", "amulet")];
        // The amulet is put at its goal for a moment, so that muzzle() can be measured there, and
        // the tween then starts it again from its old x. Measuring before the move would shoot
        // from the old place.
        const float before = amulet.x;
        ArrowAnim();
        const Point there = muzzle();
        motion().tween(amulet.name, engine::X, {{0, 0, before}, {slide_time, engine::SlowEnd, amulet.x}});
        return there;
    }

    void follow_pointer() {
        ArrowAnim();
        motion().timer(own("tmr", "arrow"), aim_period, [this] { follow_pointer(); });
    }

    bool reloading() const { return level_.engine.motion.playing(own("tmr", "reload")); }
    bool can_shoot() const { return !solved() && !reloading() && chain_.can_shoot(); }

    // The rest after a press is no input lock: its release would also end that of a loss.
    void FireNewBall() {
        if (reloading()) return;
        // This is asked before the reload timer starts, because can_shoot() counts that timer and
        // would otherwise say no to every shot in the story. A press that cannot shoot still moves
        // the amulet there, and costs the rest.
        const bool shoots = can_shoot();
        if (!replay()) motion().timer(own("tmr", "reload"), reload_time);
        const Point from = replay() ? muzzle() : slide_to_pointer();
        if (!shoots) return;
        sound("levelext/sfx/aud_boss_clk1");
        // The chain reckons the shot's flight for itself, while the sprite gets a tween over the
        // same time to the same end. Both must start from the same point, or the ball would be
        // seen to hit elsewhere than it does.
        chain_.shoot(loaded_, from);
        make_ball(flying_ball(), loaded_, "fireballshub", from);
        motion().tween(flying_ball(), engine::Y, {{0, 0, from.y}, {Chain::flight_time, 0, Chain::flight_end}});
        motion().play(own("anm", "for_amulet"), "for_amulet");
        // The next colour is drawn only after the chain and the sprite have taken the old one. It
        // is saved at once, so that leaving and coming back does not deal another.
        loaded_ = any_colour();
        save();
        show_loaded_ball();
    }

    void drop_shot() {
        chain_.shot.reset();
        if (Object* ball = level_.scene.find(flying_ball())) level_.scene.erase(*ball);
    }

    void show_loaded_ball() {
        level_.scene[loaded_ball()].picture = model(loaded_).picture;
        motion().tween(loaded_ball(), engine::Scale, {{0, 0, 0, 0}, {fade_time, engine::SlowBoth, 1, 1}});
    }

    // ---- Stages

    void show_bar(float seconds) {
        const Object& bar = level_.scene[own("spr", "bar_add")];
        Object& marker = level_.scene[own("spr", "bar_detector")];
        // The edge moves 13 pixels to the right for each ball destroyed: with 18 left it lies 234
        // left of the bar's right end, with 15 left 195, and with none exactly on it.
        const float edge = bar.width / 2 - bar_step * static_cast<float>(balls_points_);
        // The crop window is as wide as the bar, so an x of edge - width puts its right side on
        // the edge, where the marker goes too. Both start from where they are now, so a change in
        // mid-move does not jump.
        motion().tween(bar.name, engine::CropX, {{0, 0, bar.crop.x}, {seconds, 0, edge - bar.width}});
        motion().tween(marker.name, engine::X, {{0, 0, marker.x}, {seconds, 0, edge}});
        // With nothing destroyed yet the marker is hidden; the comparison gives an alpha of 0 or
        // 1.
        marker.alpha = balls_points_ < balls_per_stage;
        for (int stage = 1; stage <= stages; ++stage)
            level_.scene[own("spr", "stage_", stage)].visible = stage <= wins_;
    }

    // After the pause the next try begins, or with all stages the board is won.
    void end_stage(int wins) {
        // This is set first because solved() reads it, and the save, the count and StartGame()
        // after the pause all depend on the new number. Calling with the old number begins the
        // same stage again, with all 18 balls to destroy.
        wins_ = wins;
        save();
        stop_chain();
        clear_balls(fade_time);
        balls_points_ = solved() ? 0 : balls_per_stage;
        if (!solved()) show_bar(fade_time);
        hold(pause_time, [this] { StartGame(); });
    }

    void Loser() {
        // A lost tick has asked for no next one, but the sound still has to stop. The light
        // flashes twice within .8 seconds, apart from the attack, whose own length sets how long
        // the board is held.
        stop_chain();
        clear_balls(fade_time);
        motion().tween(own("spr", "amulet_lose_light"), engine::Alpha,
                       {{0, 0, 0}, {.2f, 0, .6f}, {.4f, 0, 0}, {.6f, 0, .6f}, {.8f, 0, 0}});
        sound("levelext/sfx/aud_boss_attack");
        Object& attack = level_.scene[own("anm", "wrong")];
        attack.alpha = 1;
        motion().play(attack.name, "wrong");
        motion().tween(attack.name, engine::Scale, {{0, 0, 1, 1}, {attack.seconds, engine::SlowStart, 2.2f, 2.2f}});
        // The number of stages won is handed on unchanged, so a loss costs only the progress
        // within this stage. The next chain comes after the attack and then pause_time as well.
        hold(attack.seconds, [this, &attack] {
            attack.alpha = 0;
            end_stage(wins_);
        });
    }

    void reset() override { end_stage(wins_); }
    // All three stages count as won at once, so the balls on the path fade and StartGame() finds a
    // solved board.
    void skip() override { end_stage(stages); }

    void celebrate(engine::End end) override {
        motion().tween(own("spr", "light"), engine::Alpha, {{0, 0, 0}, {light_time, 0, .6f}}, {.end = std::move(end)});
    }

    // An entry must not outlive its sprite, as it holds a bare pointer; that is why burst() and
    // clear_balls() take it out before the sprite starts to fade. The position is the one last
    // drawn or being glided to, not the one the chain has now.
    struct Shown {
        Object* object;
        int pos;
    };
    Chain chain_;
    std::map<int, Shown> shown_;  // the chain's balls, by id
    // The colour counts from 1 like the chain's, and both numbers are what state() saves, in this
    // order.
    int wins_ = 0, loaded_ = 1;
    int balls_points_ = balls_per_stage;  // still to destroy
};

// For good: after the film come the credits.
void hide_hud(StoryRoom& room) { room.level().service<Talks>().InterfaceSetVisible(false); }
}  // namespace

// clang-format off
constexpr story::Venue story::spirit = {
    .name = "mg_spirit",
    .room = "rm_depths",
    .finale = {.event = "see_outro_lvl4",
               .play = {call(hide_hud), score({}, .5f), voice("aud_see_outro_4_voc"), sound("aud_see_outro_4"), film("vid_spirit_outro_lvl4")},
               .then = {go("rm_credits")}},
    .make = make_game<Battle>,
};
// clang-format on

}  // namespace game
