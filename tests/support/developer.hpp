// A player with --developer, who also reads the trace.
#pragma once

#include "game/cheater/messages.hpp"
#include "game/cheater/runner.hpp"
#include "game/shared/log.hpp"
#include "game/shared/trace.hpp"
#include "tests/support/player.hpp"

// While this lives, the trace's lines are kept here.
struct Trace : std::vector<std::string> {
    // The redirect below captures this, so the trace writes into this very object for as long as
    // it lives.
    Trace() {
        game::redirect_trace([this](std::string_view line) { emplace_back(line); });
    }
    Trace(const Trace&) = delete;
    // The redirect goes before the vector does, or the next traced line would be appended to a
    // dead object.
    ~Trace() {
        game::redirect_trace({});
        game::enable_log(false);
    }
};

struct Developer : Player {
    // Player has already started its level when this body runs, so the same level is entered once
    // more with the developer setting and the platform in place.
    explicit Developer(const std::string& platform = "pc") {
        engine.settings.developer = true;
        app.platform.set("platform", platform);
        app.LevelSwitch(app.level->name);
        settle();
    }

    game::Level& level() { return *app.level; }
    game::ProgressRunner& runner() { return level().service<game::ProgressRunner>(); }
    std::string text(const std::string& object) { return engine.scene[object].text; }
    // Two frames run first, as .02 s is a little more than one sixtieth.
    void key(int code) {
        pass(.02);
        engine.messages.send(engine::DeveloperKey{code});
    }
    bool press_all(const std::string& start, const std::vector<std::string>& ends) {
        return std::ranges::all_of(ends,
                                   [&](const std::string& end) { return press(start + end) && (pass(.2), true); });
    }

    Trace trace;
};
