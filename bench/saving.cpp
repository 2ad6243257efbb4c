// What a save costs the frame in which it is asked for; the disk is another thread's.
#include "engine/assets.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <benchmark/benchmark.h>
#include <unistd.h>

static void SavingAFinishedStory(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / ("bench-saving-" + std::to_string(getpid()));
    {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), folder});
        app.profiles.add("Player");
        for (int i = 0; i < 1000; ++i) app.record.progress["std"].events["use_thing_" + std::to_string(i)].done = true;
        for (auto _ : state) app.save();
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(SavingAFinishedStory)->Unit(benchmark::kMillisecond)->UseRealTime();
