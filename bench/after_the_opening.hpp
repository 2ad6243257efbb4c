// Starts a chapter just after its opening film, where the player first has something to do.
#pragma once

#include "game/levels/levels.hpp"

inline void start_after_the_opening(game::App& app, std::size_t number = 0) {
    const game::story::Chapter& chapter = *game::chapters()[number];
    for (const game::story::Walk& walk : chapter.walkthrough()) {
        if (!std::string_view(walk.event).starts_with("get_")) continue;
        app.developer_keys["F12"] = {chapter.name.text, walk.event.text, ""};
        return app.Start(chapter.name.text, "12");
    }
}
