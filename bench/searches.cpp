// How fast a replay starts, with the scenes and mini-games of all chapters built behind it.
#include "engine/assets.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <benchmark/benchmark.h>

#include <unistd.h>

// To stay under 100 ms, as a chapter does.
static void start_of_a_replay(benchmark::State& state) {
    const auto players = std::filesystem::temp_directory_path() / ("bench-replay-" + std::to_string(getpid()));
    {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), players});
        app.profiles.add("Player");
        for (auto _ : state) {
            game::replay(app, "ho_sparoom_scr");
            engine.step(1 / 60.);
        }
        app.profiles.finish();
    }
    std::filesystem::remove_all(players);
}
BENCHMARK(start_of_a_replay)->Unit(benchmark::kMillisecond);
