/*
 * Carries a board from opening to win. `PreOpen` loads the saved state, presses pass only while
 * `playable`, and `hold` locks input during a move, then tests `solved`. `Win` runs celebration,
 * `play`, the event and `after` in turn, each from the callback of the one before.
 */
#include "game/levels/common/story/puzzle.hpp"

#include "game/levels/common/achievements.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

// In a replay the event may be done from earlier play, so only `won_` counts there.
bool Puzzle::won() const { return won_ || (!replay() && level_.progress.IsEventDone(event())); }
void Puzzle::save() { entry().state = state(); }

std::optional<Move> Puzzle::next_move() const { return playable() ? best_move() : std::nullopt; }

void Puzzle::announce() {
    if (!won()) begin_visit();
}

void Puzzle::begin_visit() {
    // `announce` and `PreOpen` can both come here; the name check keeps the second from starting
    // the visit again.
    if (!is_mini_game() || level_.service<MiniGames>().GetCurrentMgName() == owner.name) return;
    level_.service<MiniGames>().MiniGameShow(owner.name);
    level_.service<Achievements>().PassingMgStart(owner.name);
}

void Puzzle::end_visit() {
    if (!is_mini_game()) return;
    level_.service<MiniGames>().MiniGameHide(owner.name);
    level_.service<Achievements>().PassingMgStop(owner.name);
}

void Puzzle::lay_out() {
    load(entry().state);
    // Writes back what `load` made of the text, so a refused state does not stay stored.
    save();
    show();
}

void Puzzle::PreOpen() {
    shown_ = true;
    // Has to come before `running`, which stays false while `won_` is left from the last round.
    if (replay()) entry().state.clear(), won_ = false;
    if (running()) begin_visit();
    lay_out();
}

void Puzzle::Open() {
    // A board saved as solved before its event was done has no move left to trigger the win.
    if (playable() && solved()) Win();
}

void Puzzle::PreClose() {
    // Also where a developer's tool has marked it as won meanwhile.
    if (running() || level_.service<MiniGames>().GetCurrentMgName() == owner.name) end_visit();
    shown_ = false;
}

void Puzzle::Reset() {
    if (playable() && is_mini_game()) reset();
}

void Puzzle::reset() {
    entry().state.clear();
    lay_out();
}

void Puzzle::Skip() {
    if (playable() && is_mini_game()) skip();
}

void Puzzle::on_press(const std::string& object, std::function<void()> press) {
    const auto guarded = [this, press = std::move(press)] {
        if (playable()) press();
    };
    level_.bind(level_.scene[object], guarded, CURSOR_HAND);
}

// A load also replays what has only been started.
void Puzzle::once_won(std::string_view place, std::function<void()> change) {
    const auto guarded = [this, change = std::move(change)] {
        if (level_.progress.IsEventDone(event())) change();
    };
    level_.events.AddSubscriber(event(), guarded, place);
}

void Puzzle::hold(double seconds, engine::End then) {
    held_ = true;
    level_.items.Lock(true);
    level_.engine.motion.after(seconds, [this, then = std::move(then)] {
        // Cleared before `then`, which may hold again; `playable` is then false and the later
        // timer tests for the win.
        held_ = false;
        level_.items.Lock(false);
        if (then) then();
        if (playable() && solved()) Win();
    });
}

void Puzzle::Win() {
    if (won()) return;
    // Set at once, because the event is done only after `play`, and a second call must return
    // until then.
    won_ = true;
    sound(win_sound());
    end_visit();
    level_.items.Lock(true);
    celebrate([this] {
        level_.items.Lock(false);
        play([this] {
            // Has to precede the handlers, since those from `once_won` run only if the event is
            // done.
            level_.progress.SetEventDone(event());
            // What belongs to an item would else wait for its next opening.
            level_.events.CallEventHandler(event(), story::is_item(owner.place) ? GetObjectName(owner.place) : "");
            if (is_mini_game()) level_.service<Achievements>().PassingMgWin(owner.name);
            after();
        });
    });
}

void Puzzle::sound(const std::string& path) { level_.audio.PlayAudio(Audio::Sfx, path); }

void Puzzle::write(const std::string& text_object, int number) {
    engine::Object& text = level_.scene[text_object];
    text.text = std::to_string(number);
    text.raw = true;
}

}  // namespace game
