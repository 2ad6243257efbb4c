// A board that is played until it is solved. Its rules are a class of their own; this is what all puzzles share.
#pragma once

#include "engine/motion.hpp"
#include "game/levels/common/story/challenge.hpp"

namespace game {

class Puzzle : public Challenge {
public:
    using Challenge::Challenge;

    // Whether its story has come far enough. Set by the place that holds it.
    std::function<bool()> uncovered = [] { return true; };
    void announce();  // while it is on screen, what hides it has been opened
    // False for a mere lock: no info, reset or skip, no stopwatch, and hints go on inside it.
    virtual bool is_mini_game() const { return true; }

    std::optional<Move> next_move() const final;
    void PreOpen() override;  // shows the board as it was left
    void Open() override;     // a win that was cut short is played to its end
    void PreClose() override;
    void Reset() final;
    void Skip() final;

protected:
    virtual void load(const std::string& state) = 0;  // what makes no sense gives the start state
    virtual std::string state() const = 0;
    virtual void show() = 0;  // puts every piece where the rules have it
    virtual bool solved() const = 0;
    virtual std::optional<Move> best_move() const = 0;
    virtual void reset();                               // to the start state; a game in stages keeps those that are won
    virtual void skip() { Win(); }                      // shows the solution on its way to `Win`
    virtual void celebrate(engine::End end) { end(); }  // the board's own sign of the win, before its place's
    virtual const char* win_sound() const { return "aud_win_mg"; }

    void on_press(const std::string& object, std::function<void()> press);  // heard only while it can be played
    void once_won(std::string_view place, std::function<void()> change);    // made there, also after a load
    void save();
    // Locks input while pieces move. `then` may hold again; once all rests, a solved board is won.
    void hold(double seconds, engine::End then = {});
    void Win();  // once

    void sound(const std::string& path);
    void write(const std::string& text_object, int number);

    bool playable() const { return running() && !held_; }
    bool won() const;

private:
    bool running() const { return shown_ && uncovered() && !won(); }
    void lay_out();
    void begin_visit();
    void end_visit();

    // The lock is a plain switch that anybody may release, so the board has marks of its own.
    bool shown_ = false, held_ = false, won_ = false;
};

}  // namespace game
