// How fast the game goes from the main menu into the story, and back. Each to stay under 100 ms.
#include "engine/assets.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <benchmark/benchmark.h>

#include <unistd.h>

// From the request, with its save, to the first frame of the other level. The way back is not timed.
static void change_of_levels(benchmark::State& state, bool into_the_story) {
    const auto players = std::filesystem::temp_directory_path() / ("bench-menu-" + std::to_string(getpid()));
    {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), players});
        app.profiles.add("Player");
        const auto go = [&](bool story) {
            story ? app.play("std") : app.LevelSwitch("menu", "game");
            engine.step(1 / 60.);
            if (app.level->is_inmenunow == story) state.SkipWithError("the level did not change");
        };
        for (auto _ : state) {
            state.PauseTiming();
            go(!into_the_story);
            state.ResumeTiming();
            go(into_the_story);
        }
        app.profiles.finish();
    }
    std::filesystem::remove_all(players);
}
BENCHMARK_CAPTURE(change_of_levels, play, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(change_of_levels, back_to_the_menu, false)->Unit(benchmark::kMillisecond);
