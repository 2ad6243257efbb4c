/*
 * Shows the secret room at chosen points of a run, without playing up to them. enter() writes the
 * profile, the progress and the found things first and switches to the level afterwards, so that
 * the level starts from that record. The other helpers build on it: unmask() uncovers a location's
 * things, and win() presses the last one. Fixed sights come from a static list, while those for
 * locations and tutorial pages are added in loops.
 */
#include "game/levels/common/secret/run.hpp"
#include "game/levels/common/tutorial.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
using namespace game::secret;

// A run in which so many tasks are done and the next one has been announced.
void enter(const Stage& stage, const char* room, int done = 0, bool announced = true, int mode = game::Advanced) {
    // tasks[done] is read below as the task in hand, so done must stay under the number of tasks.
    // With done = 5, tasks 0 to 4 are finished and task 5 is next.
    stage.app.profiles.add("Ann");
    game::ProfileRecord& record = stage.app.record;
    game::Progress& progress = record.progress["secret"];
    record.gamemode = mode;
    progress.common.currentroom = room;
    for (int i = 0; i < done; ++i) {
        game::ProgressEntry& entry = progress.events[event_of(tasks[i].name)];
        entry.done = entry.start = true;
        for (const Thing& thing : things(tasks[i].name)) record.secret.found.insert(thing.id);
    }
    progress.events[event_of(tasks[done].name)].start = announced;
    // Each finished task counts for 97 seconds, so four of them give a clock of 388.
    record.secret.curr_time = 97. * done;
    if (done > 0) record.secret.achiev = {"win_secret"};
    stage.app.LevelSwitch("secretroom");
    stage.pass(1.4);
}

// Every thing of the location at once, for whoever places them.
void unmask(const Stage& stage, const char* room) {
    enter(stage, room);
    for (const Task& task : tasks)
        for (const Thing& thing : things(task.name, room))
            for (const auto& [look, alpha] : {std::pair{thing.picture(), 1.f}, {thing.twin(), 0.f}}) {
                // A tween still running on the object would go on changing its alpha and undo the
                // value set next.
                stage.app.engine.motion.stop_tweens(look);
                stage.level().scene[look].alpha = alpha;
            }
}

void win(const Stage& stage) {
    enter(stage, locations[0].room, 5);
    // front() needs at least one thing of the last task not yet found. Five finished tasks put
    // just their own things into the found set.
    const Thing last = left(stage.app.record.secret, last_task).front();
    stage.level().scene[last.picture()][engine::Pointing::Press]();
}

const Sights listed = {
    {"secret_task", [](const Stage& stage) { enter(stage, locations[0].room, 1, false); }},
    {"secret_last_task", [](const Stage& stage) { enter(stage, locations[3].room, 5, false); }},
    {"secret_late_in_a_run", [](const Stage& stage) { enter(stage, locations[1].room, 4); }},
    {"secret_won", win},
    {"secret_travel",
     [](const Stage& stage) {
         stage.app.record.secret.found = {"adjacentward2_secret_crystals_1", "breakup_secret_crystals_1"};
         enter(stage, locations[0].room);
         stage.press("obj_int_button_hint_button");
     }},
};

// The bool exists so that its initialiser runs at program start, where loops can add sights that a
// plain list would have to spell out.
const bool locations_and_pages = [] {
    for (const Location& row : locations) {
        // Capturing by reference works because row refers to an element of locations itself, not
        // to a copy that ends with the loop.
        sights().push_back({row.room, [&row](const Stage& stage) { enter(stage, row.room); }});
        sights().push_back(
            {row.room + std::string("_unmasked"), [&row](const Stage& stage) { unmask(stage, row.room); }});
    }
    for (int page = 1; page <= 6; ++page) {
        const std::string id = "tutorial_page_" + std::to_string(page) + "_secret";
        // Here id is copied, since the string ends with this turn of the loop while the sight is
        // arranged later.
        sights().push_back({id, [id](const Stage& stage) {
                                enter(stage, locations[1].room, 0, true, game::Casual);
                                stage.level().service<game::Tutorial>().TutorialShow(id);
                            }});
    }
    return true;
}();
}  // namespace

}  // namespace tools
