// Plays the level by itself, as somebody would who follows the hints: one deed every few seconds, by mouse and keys.
#pragma once

#include "game/cheater/hand.hpp"

#include <map>

namespace game {

class Platform;
struct Cheater;
struct Hint;

// The configuration's "bot.start": the number of the key that begins the level to play. 0 for none.
int BotStartLevel(const Platform&);

class Bot {
public:
    static constexpr double BOT_STEP_WAIT = 4;

    Bot(Level&, Cheater& console);
    void toggle();

private:
    // The run.
    void BotForceStart();
    void BotStart();
    void BotStop(bool arrived);
    void BotStep();
    bool at_the_end() const;
    bool BotBreak(const std::string& event);
    void carry_out();
    void then(double seconds, std::function<void()> deed);  // within this step, once the hand rests
    void StartTimer(double seconds, std::function<void()> end);

    // What a step does.
    bool clear_the_screen();
    void pursue(const std::string& event);
    void follow(const std::string& event, const Hint&);
    void start_over(const std::string& event, const Hint&);
    void HintAction();
    void CountClick(bool counts);
    void complete(std::size_t position);
    std::string challenge_on_screen(const std::string& next_event) const;  // by the event that wins it, or ""
    void win(const std::string& event);
    void solve(const std::string& event, int tries);

    // Mouse, keys and items.
    void key(int code);
    void click_on(const std::string& object);
    void press_hint();
    void BotInvObjShow(const std::string& item, std::function<void()> in_view);
    void BotTryObjUse(const std::string& item, const std::string& place);
    int BotClickLogger(const std::string& item);
    void TryObjDragDrop(const std::string& item, const std::string& place);
    void drop_on(const std::string& item, const std::string& place, const engine::Handler& own);

    Level& level_;
    Cheater& console_;
    Hand hand_;
    const int autostart_;
    bool running_ = false;
    int run_ = 0;  // what an earlier run left waiting does not come
    std::deque<std::pair<double, std::function<void()>>> deeds_;

    std::string event_;                 // that the last step was spent on
    std::map<std::string, int> steps_;  // spent on each event since the story last went on
    std::size_t done_before_ = 0;
    int skips_on_event_ = 0;
    int clicks_before_new_try_ = 0;
    std::string hint_name_;  // the target that was pressed last
    int clicks_before_skip_ = 0;
    std::string tried_item_;
    int tries_in_a_row_ = 0;
    std::map<std::string, int> found_switched_off_;
    bool dropped_ = false;  // the item of the last drag
};

}  // namespace game
