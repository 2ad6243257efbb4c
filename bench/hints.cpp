// How fast the hint button finds the next thing to do.
#include "game/levels/common/hints.hpp"

#include "engine/assets.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <benchmark/benchmark.h>

#include <unistd.h>

// The last of 250 events; of those before it every fifth has lost its target and the others are done.
// To stay under 100 µs.
static void hint_among_250_events(benchmark::State& state) {
    const auto players = std::filesystem::temp_directory_path() / ("bench-hints-" + std::to_string(getpid()));
    {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), players});
        app.profiles.add("Player");
        app.Start(game::chapters().front()->name.text);
        engine.step(1 / 60.);
        game::Level& level = *app.level;
        const std::string room = level.room.GetCurrent();
        std::vector<std::string> names;
        for (int i = 1; i <= 250; ++i) names.push_back("get_something_" + std::to_string(i));
        std::vector<game::story::Walk> walkthrough;
        for (const std::string& name : names) {
            walkthrough.push_back({name.c_str()});
            const bool last = name == names.back();
            level.story.hints[name] = {.type = "get", .room = room, .get_obj = last ? room : "spr_gone"};
            level.progress.entry(name).done = walkthrough.size() % 5 != 0;
        }
        game::Hints& hints = level.service<game::Hints>();
        hints.walkthrough = walkthrough;
        for (auto _ : state)
            if (hints.next_event() != names.back()) state.SkipWithError("the wrong event");
    }
    std::filesystem::remove_all(players);
}
BENCHMARK(hint_among_250_events)->Unit(benchmark::kMicrosecond);
