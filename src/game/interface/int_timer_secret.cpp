/*
 * Counts the time of a run with a stopwatch timer and shows it on five strips of digits behind a
 * cropped window one cell high. Time() rolls the strips and starts a cycle of one second;
 * cycle_end() books the time, gives up the badges whose limit has passed, and calls Time() again
 * while the stopwatch runs. While it stands, held_ is the time, so SetTimer() has to come before
 * StartTimer() if a stored time is to count.
 */
#include "game/interface/int_timer_secret.hpp"

#include "game/interface/edge.hpp"
#include "game/interface/int_taskpanel_secret.hpp"
#include "game/levels/common/secret/run.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <cmath>

namespace game {

namespace {
// The cycle is a timer too, so that it keeps step with the seconds.
constexpr const char *stopwatch = "tmr_int_timer_secret", *cycle = "tmr_int_timer_secret_cycle";
constexpr float cell = 24, roll_time = .3f;
constexpr double rounding = 1e-6;  // a sum of frames may fall a hair short of the second at which its cycle ends

// Its cells read 0, 1 ... and 0 again. It rests on the last 0; the first is only where the roll to 1 begins.
struct Strip {
    const char* sprite;
    int unit, base;  // seconds for one step, and steps in a round
    float top;       // its y at the first cell

    float y_of(int step) const { return top - cell * static_cast<float>(step); }
    // For the minutes strip 754 s give 754 / 60 = 12, then 12 % 10 = 2, and y = 103 - 2 * 24 = 55.
    // A digit 0 gives cell 10, at y = -137.
    float GetCoordTime(double seconds) const {
        const int digit = static_cast<int>(seconds + rounding) / unit % base;
        return y_of(digit == 0 ? base : digit);
    }
};
constexpr Strip strips[] = {{"spr_int_timer_scr_digit_1", 3600, 10, 103},
                            {"spr_int_timer_scr_digit_2", 600, 6, 54},
                            {"spr_int_timer_scr_digit_3", 60, 10, 103},
                            {"spr_int_timer_scr_digit_4", 10, 6, 54},
                            {"spr_int_timer_scr_digit_5", 1, 10, 103}};
constexpr const Strip& ticking = strips[3];

void write_digits(engine::Scene& scene, const Strip& strip) {
    for (int step = 0; step <= strip.base; ++step) {
        engine::Object& digit = scene.clone(scene["txt_int_timer_scr_digit"], scene[strip.sprite],
                                            "_" + std::to_string(strip.unit) + "_" + std::to_string(step));
        // The cell lies opposite to the strip's own offset, so the two cancel out and the digit
        // stands in the window when the strip is at y_of(step).
        digit.y = -strip.y_of(step);
        digit.raw = true;
        digit.text = std::to_string(step % strip.base);
    }
}
}  // namespace

SecretClock::SecretClock(Level& level, float z)
    : Widget(level, "int_timer_secret", z, Seen::InPlay, Notch::Ignored),
      place_(keep_at_edge(engine_, name, {.x = 66, .wide = -20})) {
    for (const Strip& strip : strips) write_digits(scene_, strip);
    engine::Object& window = scene_["obj_int_timer_secret_window"];
    window.crop = {-window.width / 2, -cell / 2, window.width, cell};
    window.cropped = true;
    stands_with_play(stopwatch);
}

bool SecretClock::running() const { return motion_.playing(stopwatch); }
double SecretClock::seconds() const { return running() ? motion_.passed(stopwatch) : held_; }

void SecretClock::SetTimer() {
    held_ = level_.app.record.secret.curr_time;
    if (running()) motion_.set_passed(stopwatch, held_);
    for (const Strip& strip : strips) {
        // A roll still under way would carry the strip off again.
        motion_.stop_tweens(strip.sprite);
        scene_[strip.sprite].y = strip.GetCoordTime(held_);
    }
}

void SecretClock::StartTimer() {
    if (running()) return;
    level_.audio.PlayAudio(Audio::Sfx, "secretroom/sfx/aud_bell_timer");
    motion_.count_up(stopwatch, held_);
    Time();
}

void SecretClock::PauseTimer() {
    // Has to be read before the stop, after which seconds() returns the old held_.
    held_ = seconds();
    motion_.stop(stopwatch);
}

void SecretClock::Time() {
    for (const Strip& strip : strips) {
        float& y = scene_[strip.sprite].y;
        const float to = strip.GetCoordTime(seconds());
        if (std::abs(y - to) < 1) continue;
        // The strip jumps from the last 0 to the first, which looks the same. The roll to 1 then
        // covers one cell, from 103 to 79 on the seconds strip, instead of running back across the
        // whole strip.
        if (std::abs(y - strip.y_of(strip.base)) < 1) y = strip.top;
        if (&strip == &ticking) level_.audio.PlayAudio(Audio::Sfx, "secretroom/sfx/aud_timer1");
        motion_.tween(strip.sprite, engine::Y, {{0, 0, y}, {roll_time, 0, to}});
    }
    motion_.timer(cycle, 1, [this] { cycle_end(); });
}

void SecretClock::cycle_end() {
    // If the clock was paused meanwhile, this books the time held at the pause, and the chain of
    // cycles ends below.
    const double time = level_.app.record.secret.curr_time = seconds() + rounding;
    for (const secret::Badge& badge : secret::badges)
        if (badge.limit > 0 && time >= badge.limit) level_.interface.get<SecretPanel>().miss(badge.id);
    if (running()) Time();
}

}  // namespace game
