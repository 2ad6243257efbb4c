/*
 * Drives a game from outside: time moves in fixed steps, the pointer moves and presses, and a
 * chapter can be started at a given event. It also holds the one list to which the other sights
 * add themselves. Pointer calls end by passing a little time, so the game can answer before the
 * next call.
 */
#include "tools/sights/sight.hpp"

#include "game/levels/common/tutorial.hpp"
#include "game/levels/levels.hpp"

#include <stdexcept>

namespace tools {

// A local static is built on first call, so lists in other files can append during start-up in
// whatever order they are initialised.
std::vector<Sight>& sights() {
    static std::vector<Sight> all;
    return all;
}

void Stage::pass(double seconds) const {
    constexpr double step = 1 / 30.;
    // Time is rounded up to whole steps: .05 seconds takes two steps of 1/30.
    for (; seconds > 0; seconds -= step) app.engine.step(step);
}

void Stage::play(const std::string& room, const std::string& event) const {
    for (const game::story::Chapter* chapter : game::chapters())
        for (const game::story::Walk& walk : chapter->walkthrough()) {
            const std::string_view name = walk.event;
            // With no event given, rows that merely open or see something are passed over, and the
            // first other row is taken.
            if (event.empty() ? name.starts_with("opn_") || name.starts_with("see_") : name != event) continue;
            app.developer_keys["F12"] = {chapter->name.text, walk.event.text, room};
            app.Start(chapter->name.text, "12");
            app.engine.step(0);
            level().service<game::Tutorial>().TutorialSetShown("tutorial_page_1");  // it would lie over the sight
            return pass(1.2);
        }
    // Reached when no chapter has a matching row, so a misspelt event stops here instead of
    // showing a wrong picture.
    throw std::runtime_error("\"" + event + "\" is no event of the story.");
}

void Stage::point_at(const std::string& object) const {
    app.engine.pointer.move(app.engine.scene.world(app.engine.scene[object])({}));
    pass(.05);
}

void Stage::press(const std::string& object) const {
    point_at(object);
    app.engine.pointer.press(app.engine.pointer.at());
    app.engine.pointer.release(app.engine.pointer.at());
    pass(.05);
}

}  // namespace tools
