// How fast the game steps, loads and plays without its window.
#include "engine/assets.hpp"
#include "engine/engine.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <benchmark/benchmark.h>

#include <unistd.h>

namespace {
constexpr double frame = 1 / 60.;

struct Folder {  // of players who exist for this run only
    std::filesystem::path path = std::filesystem::temp_directory_path() / ("bench-" + std::to_string(getpid()));
    ~Folder() { std::filesystem::remove_all(path); }
};

void every_chapter(benchmark::internal::Benchmark* bench) {
    bench->DenseRange(0, static_cast<int>(game::chapters().size()) - 1);
}
const char* chapter(const benchmark::State& state) {
    return game::chapters()[static_cast<std::size_t>(state.range())]->name.text;
}
}  // namespace

// One step of 5,000 objects in 50 rooms with 500 tweens, one room shown. To stay under 30 µs.
static void step_of_a_large_scene(benchmark::State& state) {
    engine::Engine engine(1);
    engine::Scene& scene = engine.scene;
    engine::Object& hub = scene.create(engine::Kind::Object, "hub", "level");
    hub.visible = hub.active = hub.input = false;
    for (int r = 0; r < 50; ++r) {
        const std::string room = "room" + std::to_string(r);
        scene.create(engine::Kind::Object, room, r ? "hub" : "level");
        for (int i = 0; i < 99; ++i) {
            engine::Object& object = scene.create(engine::Kind::Sprite, room + "_" + std::to_string(i), room);
            object.x = static_cast<float>(i % 10) * 100, object.y = static_cast<float>(i / 10) * 70;
            object.width = object.height = 60;
            if (i % 10) continue;
            using namespace engine;
            engine.motion.tween(object.name, i % 20 ? Alpha : Position,
                                {{0, 0, 0, 0}, {1, SlowBoth, 1, 50}, {2, SlowEnd, 0, 0}}, {.loop = true});
        }
    }
    float x = 0;
    for (auto _ : state) {
        engine.pointer.move({x = x < 1000 ? x + 1 : 0, 300});
        engine.step(frame);
    }
    state.counters["objects"] = static_cast<double>(scene.size());
    state.counters["tweens"] = static_cast<double>(engine.motion.tweens());
}
BENCHMARK(step_of_a_large_scene)->Unit(benchmark::kMicrosecond);

// From the request to the first frame of a chapter. To stay under 100 ms.
static void level_load(benchmark::State& state) {
    const Folder players;
    engine::Engine engine(1);
    game::App app(engine, {engine::assets(), players.path});
    app.profiles.add("Player");
    for (auto _ : state) {
        app.Start(chapter(state));
        engine.step(frame);
    }
}
BENCHMARK(level_load)->Apply(every_chapter)->Unit(benchmark::kMillisecond);

// A second of the first room. 500 times real time is 2 ms.
static void a_second_of_play(benchmark::State& state) {
    const Folder players;
    engine::Engine engine(1);
    game::App app(engine, {engine::assets(), players.path});
    app.profiles.add("Player");
    app.Start(chapter(state));
    for (int i = 0; i < 60 * 40; ++i) {  // the film runs out, and what asks to be read is put away
        if (i % 60 == 0) engine.pointer.press({512, 330}), engine.pointer.release({512, 330});
        engine.step(frame);
    }
    float x = 0;
    for (auto _ : state)
        for (int i = 0; i < 60; ++i) {
            engine.pointer.move({x = x < 1000 ? x + 5 : 0, 400});
            engine.step(frame);
        }
}
BENCHMARK(a_second_of_play)->Apply(every_chapter)->Unit(benchmark::kMillisecond);
