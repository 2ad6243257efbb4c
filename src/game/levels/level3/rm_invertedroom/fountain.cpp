// The fountain's search as the player sees it. A panel at the zone's edge says what is asked for.
#include "game/levels/level3/rm_invertedroom/fountain.hpp"

#include "game/interface/int_dialog_ho.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/level3/rm_invertedroom/fountain_rules.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
// Panel positions are x values: it travels 184 units between hidden and shown. Times are in
// seconds, and find_time is how long a found thing stays in the scene before show erases it.
constexpr float panel_in = -222, panel_out = -406, slide_time = .6f, find_time = .4f, fade_time = .4f;

// FountainRules decides what counts as a find, and this class turns its state into pictures. A
// press goes to Click, which changes the rules, saves, updates the counter and starts the effect;
// after a pause show rebuilds the scene from the rules. Because show reads nothing but the rules,
// it serves a loaded game as well as a fresh find.
class Fountain : public Puzzle {
public:
    Fountain(Level& level, const Owner& owner) : Puzzle(level, owner) {
        // All ten things take presses from the start, though just one task is asked for at a time;
        // the rules turn the others down in Click.
        for (int task = 0; task < FountainRules::task_count; ++task)
            for (const int number : {1, 2})
                on_press(thing(task, number), [this, task, number] { Click(task, number); });
        engine::Object& edge = level.scene[own("obj", "edge")];  // the panel comes out from under the frame
        edge.cropped = true;
        // The crop is measured from the middle of the object, hence the negative halves: a width
        // of 100 gives a strip from -50 to 50.
        edge.crop = {-edge.width / 2, -edge.height / 2, edge.width, edge.height};
    }

    bool is_mini_game() const override { return false; }

    void Open() override {
        // After a win the panel stays away, here and in PreClose, since celebrate has already sent
        // it out.
        if (!won()) slide_panel(panel_out, panel_in);
        Puzzle::Open();
    }
    void PreClose() override {
        if (!won()) slide_panel(panel_in, panel_out);
        Puzzle::PreClose();
    }

private:
    // Task 0 with number 1 gives the name for "boat_1". The task must be below task_count, so
    // callers have to rule out the solved state, where task is 5.
    std::string thing(int task, int number) const {
        return own("spr", FountainRules::tasks[static_cast<std::size_t>(task)] + ("_" + std::to_string(number)));
    }

    void load(const std::string& state) override { rules_ = FountainRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        // The solved test comes first because wanted() still answers 1 after the last task, and
        // thing would then read past the list of names.
        return solved() ? std::nullopt : std::optional(Move{thing(rules_.task, rules_.wanted())});
    }

    // Erases what has been found, then points the panel at the next thing. The panel borrows the
    // picture of the wanted object itself, and the hint is moved to its position.
    void show() override {
        engine::Scene& scene = level_.scene;
        for (int task = 0; task < FountainRules::task_count; ++task)
            for (const int number : {1, 2})
                if (rules_.found(task, number)) scene.erase(thing(task, number));
        // Placed after the loop so that the last pair is still erased, and before thing() is
        // called with a task that doesn't exist.
        if (solved()) return;
        const engine::Object& wanted = scene[thing(rules_.task, rules_.wanted())];
        scene[own("spr", "panel_picture")].picture = wanted.picture;
        engine::Object& hint = scene[own("obj", "hint")];
        hint.x = wanted.x, hint.y = wanted.y;
        // Here a first of 0 means that a new task has begun, so the counter reads 0/2; compare
        // Click, where it means a pair was just completed.
        count(rules_.first ? 1 : 0);
    }

    void count(int found) {
        engine::Object& text = level_.scene[own("txt", "panel_ho_count")];
        text.text = std::to_string(found) + "/2";
        text.raw = true;
    }

    void Click(int task, int number) {
        // find both tests and records, so a press on a wrong or already found thing ends here with
        // nothing saved, counted or played.
        if (!rules_.find(task, number)) return;
        save();
        // The second find resets first to 0 and moves on to the next task, so 0 stands for a full
        // pair here. The player sees 2/2 until show runs and sets 0/2 for the next task.
        count(rules_.first ? 1 : 2);
        // The effect needs the thing still in the scene, which is why erasing it is left to the
        // show after the pause.
        level_.items.PlayEffectHO(thing(task, number));
        sound("aud_clk_ho_sfx2");
        hold(find_time, [this] { show(); });
    }

    const char* win_sound() const override { return "aud_win_miniho"; }
    // The panel starts to slide out and end is called at once, without waiting for the .6 seconds
    // of the slide.
    void celebrate(engine::End end) override {
        slide_panel(panel_in, panel_out);
        end();
    }

    // Starts at the given x and not at the panel's present one, so from has to match where the
    // panel stands or it will jump.
    void slide_panel(float from, float to) {
        level_.engine.motion.tween(own("spr", "panel"), engine::X,
                                   {{0, engine::SlowEnd, from}, {slide_time, engine::SlowEnd, to}});
    }

    FountainRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_fountain(Level& level, const Owner& owner) {
    return std::make_unique<Fountain>(level, owner);
}

namespace {
// What else drifts in the water counts as gone, and is seen to fade while the dialog comes up.
void let_things_fade(Level& level) {
    // The room's row hides this board when the puzzle ends, just before offer_ship is called, so
    // it must be made visible again for the fade to be seen. The closing callback keeps a
    // reference to the object, which therefore has to stay in the scene until the fade is over.
    engine::Object& things = level.scene["obj_fountain_lvl3_items"];
    things.visible = true;
    level.engine.motion.tween(things.name, engine::Alpha, {{0, 0, 1}, {fade_time, 0, 0}},
                              {.end = [&things] { things.visible = false; }});
}
}  // namespace

// Runs as the last step of the puzzle in the room's row. The event is marked done first, while its
// handler waits for the dialog's callback, so the saved progress and the visible result come at
// different moments.
void offer_ship(StoryRoom& room) {
    Level& level = room.level();
    let_things_fade(level);
    level.progress.SetEventDone("get_ship");  // at once: a game that is left at the dialog has the ship when it goes on
    level.items.Lock(true);                   // until the dialog stands
    // The callback hands over the item and closes the zone before the handler of get_ship runs,
    // and hides the dialog last. It holds the level by reference, so the level must outlive the
    // dialog.
    level.interface.get<CompletionDialog>().Show("spr_fountain_lvl3_win", "", [&level] {
        level.items.GetItem();
        level.subroom.CloseSubRoom();
        level.events.CallEventHandler("get_ship");
        level.interface.get<CompletionDialog>().Hide();
    });
}

}  // namespace game
