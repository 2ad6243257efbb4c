// How soon places are seen at 1920 x 1080, and what that costs. These run in real time, as a window would.
#include "bench/after_the_opening.hpp"
#include "desktop/view.hpp"
#include "engine/assets.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <benchmark/benchmark.h>

#include <sys/resource.h>
#include <unistd.h>
#include <chrono>
#include <thread>

namespace {
double now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }
double processor_seconds() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

// A chapter with 200 more rooms in a row, each with a backdrop of its own.
struct Screen {
    explicit Screen(std::size_t chapter = 0) {
        view.resize(1920, 1080);
        engine.width = view.visible_width();
        start_after_the_opening(app, chapter);
        engine.step(0);
        for (int i = 0; i < 200; ++i) add_room(i);
    }
    ~Screen() { std::filesystem::remove_all(players); }

    void add_room(int number) {
        const std::string name = std::to_string(number);
        engine::Object& room = engine.scene.create(engine::Kind::Object, "rm_" + name, "room_hub");
        engine::Object& back = engine.scene.create(engine::Kind::Sprite, "back_rm_" + name, &room);
        back.picture = "shape:room lamp=" + std::to_string(300 + number);
        back.x = 512, back.y = 384, back.width = 1366, back.height = 768;
        engine.scene.create(engine::Kind::Object, "grm_" + name + "_" + std::to_string(number + 1), &room);
    }

    // True when something was drawn.
    bool frame(double length = 1 / 60.) {
        const double start = now();
        engine.step(length);
        const bool drawn = !view.draw(length).areas.empty();
        frames.push_back(now() - start);
        std::this_thread::sleep_for(std::chrono::duration<double>(length - frames.back()));
        return drawn;
    }
    void until_all_is_painted(double at_least) {
        for (double end = now() + at_least; now() < end; frame())
            if (pictures.busy()) end = std::max(end, now() + 0.6);  // every half second there may be more to foresee
    }

    void tell(benchmark::State& state) {
        std::sort(frames.begin(), frames.end());
        rusage usage;
        getrusage(RUSAGE_SELF, &usage);
        state.counters["peak_MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
        state.counters["longest_ms"] = frames.back() * 1000;
        state.counters["usual_ms"] = frames[frames.size() / 2] * 1000;
        state.counters["percent_over_16_ms"] =
            100. * static_cast<double>(frames.end() - std::upper_bound(frames.begin(), frames.end(), 0.016)) /
            static_cast<double>(frames.size());
    }

    const std::filesystem::path players =
        std::filesystem::temp_directory_path() / ("painting-" + std::to_string(getpid()));
    engine::Engine engine{1};
    desktop::Pictures pictures{engine::assets(), engine.texts};
    desktop::View view{engine, pictures};
    game::App app{engine, {engine::assets(), players}};
    std::vector<double> frames;  // how long each took
};
}  // namespace

// From nothing to the first picture of a room. To stay under 500 ms.
static void first_picture(benchmark::State& state) {
    for (auto _ : state) {
        const double start = now();
        Screen screen;
        while (!screen.frame()) {
        }
        state.SetIterationTime(now() - start);
    }
}
BENCHMARK(first_picture)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

// Each room of a chapter at the 30 frames a second of a window at rest. To stay under 10 % of a core with its
// scenery moving, and under 3 % with it stilled.
static void at_rest(benchmark::State& state, bool stilled) {
    Screen screen(static_cast<std::size_t>(state.range()));
    game::Level& level = *screen.app.level;
    screen.engine.settings.performance_mode = stilled;
    for (const game::story::Room* room : level.chapter->rooms) {
        if (game::story::is_item(*room)) continue;
        level.room.GotoRoom(room->name);
        screen.until_all_is_painted(5);  // and the scene that some begin with is over
        const double start = now(), used = processor_seconds();
        for (int i = 0; i < 90; ++i) screen.frame(1 / 30.);
        state.counters[room->name.text] = 100 * (processor_seconds() - used) / (now() - start);
    }
    for (auto _ : state) {
    }
}
BENCHMARK_CAPTURE(at_rest, moving, false)->DenseRange(0, static_cast<int>(game::chapters().size()) - 1)->Iterations(1);
BENCHMARK_CAPTURE(at_rest, stilled, true)->DenseRange(0, static_cast<int>(game::chapters().size()) - 1)->Iterations(1);

// Through every room and scene of the chapter, and twenty more. To stay under 400 MB, and no frame over 16 ms.
static void a_long_walk(benchmark::State& state) {
    Screen screen;
    std::vector<std::string> way = screen.app.level->room_names();
    std::erase_if(way, [](const std::string& name) { return name.starts_with("deploy_"); });
    std::erase(way, screen.app.level->chapter->last_room.text);  // it would load the next chapter
    for (int i = 0; i < 20; ++i) way.push_back("rm_" + std::to_string(i));
    screen.until_all_is_painted(1);
    screen.frames.clear();
    for (auto _ : state)
        for (const std::string& room : way) {
            screen.app.level->room.GotoRoom(room);
            screen.until_all_is_painted(1.2);
        }
    screen.tell(state);
}
BENCHMARK(a_long_walk)->Iterations(1)->Unit(benchmark::kSecond);

// Into every room, zone, scene and mini-game of a chapter, and out again. No frame over 16 ms, and all chapters in one
// run under 400 MB.
static void entering(benchmark::State& state) {
    Screen screen(static_cast<std::size_t>(state.range()));
    game::Level& level = *screen.app.level;
    screen.until_all_is_painted(1);
    screen.frames.clear();
    const auto stay = [&](double seconds) {
        for (const double end = now() + seconds; now() < end;) screen.frame();
    };
    for (auto _ : state) {
        for (const game::story::Room* room : level.chapter->rooms) {
            if (game::story::is_item(*room)) continue;
            level.room.GotoRoom(room->name), stay(.8);
            for (const game::story::Zone& zone : room->zones)
                if (zone.gate && !zone.inside)
                    level.subroom.GotoSubRoom(zone.name), stay(.6), level.subroom.CloseSubRoom(), stay(.6);
        }
        for (const game::story::Venue* venue : level.chapter->venues) level.room.GotoRoom(venue->name), stay(1.2);
    }
    screen.tell(state);
}
BENCHMARK(entering)
    ->DenseRange(0, static_cast<int>(game::chapters().size()) - 1)
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

// Whole stills that close in and fade into each other are the most there is to draw. No frame over 16 ms.
static void the_opening_film(benchmark::State& state) {
    Screen screen;
    screen.until_all_is_painted(1);
    screen.frames.clear();
    screen.app.level->service<game::Talks>().PlayDialogVideo(
        {"vid_" + std::string(game::GetObjectName(game::chapters().front()->start_room)) + "_intro"});
    for (auto _ : state) screen.frame();
    screen.tell(state);
}
BENCHMARK(the_opening_film)->Iterations(600)->Unit(benchmark::kMillisecond);
