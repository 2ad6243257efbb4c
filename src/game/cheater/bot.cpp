// The bot's run: its start, its steps and their limit, and its end.
#include "game/cheater/bot.hpp"

#include "game/cheater/messages.hpp"
#include "game/cheater/runner.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/trace.hpp"

#include <charconv>
#include <utility>

namespace game {

namespace {
constexpr int most_steps_on_an_event = 30;
}

int BotStartLevel(const Platform& platform) {
    const std::string text = platform.value("bot.start");
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc{} && end == text.data() + text.size() ? std::max(0, number) : 0;
}

Bot::Bot(Level& level, Cheater& console)
    : level_(level), console_(console), hand_(level.engine), autostart_(BotStartLevel(level.app.platform)) {
    level.engine.messages.send(TestMode{});  // a run does not outlive its level
    if (autostart_) StartTimer(.5, [this] { BotForceStart(); });
}

void Bot::BotForceStart() {
    if (!level_.is_inmenunow) return BotStart();
    if (App& app = level_.app; app.profiles.current().empty() && app.profiles.add("Bot")) app.ProfileSet("Bot", true);
    const auto& keys = level_.app.developer_keys;
    const auto found = keys.find("F" + std::to_string(autostart_));
    if (found != keys.end() && level_.app.levels.contains(found->second.level)) return key(KeyF1 + autostart_ - 1);
    debug_trace("BotLog: bot.start = " + std::to_string(autostart_) + " names no level");
    BotStop(false);
}

void Bot::toggle() { running_ ? BotStop(false) : BotStart(); }

void Bot::BotStart() {
    debug_trace("BotStart");
    level_.engine.messages.send(TestMode{std::clamp(level_.app.platform.number("bot.speed", 5), 1., 100.)});
    running_ = true;
    ++run_;
    steps_.clear();
    BotStep();
}

void Bot::BotStop(bool arrived) {
    debug_trace("BotStop");
    running_ = false;
    ++run_;
    deeds_.clear();
    while (hand_.step()) {  // it does not keep the button held
    }
    level_.engine.messages.send(TestMode{});
    level_.engine.messages.send(BotStopped{arrived, arrived && level_.chapter ? level_.chapter->goal.text : event_});
    if (autostart_) level_.engine.quit = true;
}

// A chapter's end is the run's only where no other chapter follows.
bool Bot::at_the_end() const {
    const std::string room = level_.room.GetCurrent();
    const story::Chapter* chapter = level_.chapter;
    if (room == "rm_credits" || level_.room.GetCurrentRoom() == "rm_credits") return true;
    if (!chapter || !chapter->next || level_.app.levels.contains(chapter->next.text)) return false;
    return chapter->last_room ? chapter->last_room == room : level_.progress.IsEventDone(chapter->goal);
}

void Bot::BotStep() {
    std::string event = level_.service<ProgressRunner>().next_event();
    if (at_the_end() || event.empty()) {
        debug_trace("BotLog: BotStep: GameOver, last lucky step do for progress '" + event_ + "'");
        const bool had_something_to_play = !level_.service<Hints>().walkthrough.empty();
        return BotStop(at_the_end() || had_something_to_play);
    }
    // What has no hint happens by itself, on the way to the next thing that has one.
    if (!level_.story.hints.contains(event) && !event.starts_with("get_collect_") && !keeps_the_player_waiting(level_))
        if (const std::string_view hinted = level_.service<Hints>().next_event(); !hinted.empty()) event = hinted;
    if (BotBreak(event)) return;
    if (!clear_the_screen()) pursue(event);
    carry_out();
}

// Every step counts, also one that only waits: so no run goes on for ever.
bool Bot::BotBreak(const std::string& event) {
    const std::size_t done = level_.service<ProgressRunner>().ProgressFind();
    if (std::exchange(done_before_, done) != done) steps_.clear(), skips_on_event_ = 0;
    event_ = event;
    if (steps_[event]++ < most_steps_on_an_event) return false;
    debug_trace("Game Block.." + event);
    BotStop(false);
    return true;
}

// One movement of the hand in each frame, then the step's next deed; when none is left, the wait for the next step.
void Bot::carry_out() {
    if (hand_.step()) return StartTimer(0, [this] { carry_out(); });
    if (deeds_.empty()) return StartTimer(BOT_STEP_WAIT, [this] { BotStep(); });
    StartTimer(deeds_.front().first, [this, deed = deeds_.front().second] { deed(), carry_out(); });
    deeds_.pop_front();
}

void Bot::then(double seconds, std::function<void()> deed) { deeds_.emplace_back(seconds, std::move(deed)); }

void Bot::StartTimer(double seconds, std::function<void()> end) {
    level_.engine.motion.after(seconds, [this, run = run_, end = std::move(end)] {
        if (run == run_) end();
    });
}

}  // namespace game
