// The screen of the cart as the player sees it. It is dealt anew at every opening, so nothing of it is saved.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_corridor/turns_rules.hpp"
#include "game/shared/level.hpp"

#include <numbers>

namespace game {

namespace {
using Rules = TurnsRules;

// Indexed by place, not by symbol: places 0 to 4 run along the left side, 5 to 9 along the right.
constexpr engine::Point coors_beg_items[Rules::symbols] = {{-140, -165}, {-193, -96}, {-217, -16}, {-206, 67},
                                                           {-167, 140},  {136, -166}, {189, -97},  {213, -16},
                                                           {202, 66},    {163, 139}};
constexpr float flash_time = 1, fade_time = .25f;

std::string sprite(const std::string& thing) { return "spr_cart_turns_" + thing; }
std::string sprite(const std::string& thing, int number) { return sprite(thing + std::to_string(number)); }

class Turns : public Puzzle {
public:
    Turns(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int symbol : Rules::in_order) on_press(sprite("sumbol", symbol), [this, symbol] { Click(symbol); });
    }

private:
    void load(const std::string&) override { rules_ = Rules::dealt(level_.engine.random); }
    std::string state() const override { return {}; }
    bool solved() const override { return rules_.solved(); }
    // Needs an unsolved board, since best_pick() looks up the pair at the current step.
    std::optional<Move> best_move() const override { return Move{sprite("sumbol", rules_.best_pick())}; }

    void show() override {
        show_picks();
        ask();
    }

    // The sign on the button is the one source of a symbol's picture, so questions and answers
    // match the buttons.
    std::string sign_of(int symbol) const { return level_.scene[sprite("sign", symbol)].picture; }

    // Redraws the buttons and the answers from the rules. A used symbol takes no input and is
    // dimmed; with blue left alone, .6 in red and green also gives it a bluish tint.
    void show_picks() {
        for (int place = 0; place < Rules::symbols; ++place) {
            const int symbol = rules_.places[place];
            engine::Object& button = level_.scene[sprite("sumbol", symbol)];
            button.x = coors_beg_items[place].x, button.y = coors_beg_items[place].y;
            button.input = !rules_.used(symbol);
            button.red = button.green = button.input ? 1 : .6f;
            level_.scene[sprite("sign", symbol)].alpha = button.input ? 1 : .35f;
        }
        // Sides without a pick yet are blanked, which also clears both after settle() has emptied
        // the answers.
        for (std::size_t side = 0; side < 2; ++side)
            level_.scene[sprite("ans", static_cast<int>(side) + 1)].picture =
                side < rules_.answers.size() ? sign_of(rules_.answers[side]) : "";
    }

    void ask() {
        for (int i = 0; i < 2; ++i) {
            engine::Object& question = level_.scene[sprite("ques", i + 1)];
            // The test for solved must come first: at step 5 there is no pair left, and asked()
            // would read past the end of couples.
            question.picture = solved() ? "" : sign_of(rules_.asked()[i]);
            // Tilts the question by a random multiple of 18 degrees, so a 5 gives a quarter turn.
            question.angle = static_cast<float>(level_.engine.whole(-100, 100)) * std::numbers::pi_v<float> / 10;
        }
        level_.engine.motion.tween(sprite("cursor"), engine::Alpha, {{0, 0, 0}, {1, 0, 1}, {2, 0, 0}}, {.loop = true});
    }

    // The first pick just shows up among the answers. The second is judged at once, but the rules
    // stay as they are for the length of the flash, so the player sees both answers beside the
    // lamp before settle() clears them.
    void Click(int symbol) {
        if (!rules_.pick(symbol)) return;
        show_picks();
        sound("level1/sfx/aud_mmg_clk1");
        if (rules_.answers.size() < 2) return;
        // Has to be kept before settle(), which empties the answers it is judged by.
        const bool right = rules_.right();
        sound(right ? "level1/sfx/aud_mmg_clk2" : "level1/sfx/aud_wrong_mmg");
        level_.engine.motion.tween(sprite(right ? "lamp_green" : "lamp_red"), engine::Alpha,
                                   {{0, 0, 0}, {flash_time / 2, 0, 1}, {flash_time, 0, 0}});
        if (!right) fade_over();
        hold(flash_time, [this, right] {
            // After a mistake the same pair is still asked, so the question is left as it stands
            // and only the buttons are redrawn at their new places.
            rules_.settle(level_.engine.random);
            show_picks();
            if (right) ask();
        });
    }

    // A mistake deals the buttons anew: they fade out where they are, and in again at their new places.
    void fade_over() {
        // With a flash of 1 and a fade of .25, a button is opaque until .75, gone at 1, just when
        // settle() moves it, and back at 1.25.
        for (int symbol : Rules::in_order)
            level_.engine.motion.tween(
                sprite("sumbol", symbol), engine::Alpha,
                {{0, 0, 1}, {flash_time - fade_time, 0, 1}, {flash_time, 0, 0}, {flash_time + fade_time, 0, 1}});
    }

    // The white lamp peaks at .5 and 1.5 seconds; the caller's end is handed to the tween.
    void celebrate(engine::End end) override {
        level_.engine.motion.tween(sprite("lamp_white"), engine::Alpha,
                                   {{0, 0, 0}, {.5f, 0, 1}, {1, 0, 0}, {1.5f, 0, 1}, {2, 0, 0}}, {.end = end});
    }

    Rules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_turns(Level& level, const Owner& owner) { return std::make_unique<Turns>(level, owner); }

}  // namespace game
