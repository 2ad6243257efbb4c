// The longest frame at 1920 x 1080, drawing included, while a box with words comes up for the first time. To stay under
// 16 ms.
#include "bench/after_the_opening.hpp"
#include "desktop/view.hpp"
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <benchmark/benchmark.h>

#include <unistd.h>
#include <chrono>

namespace {
using game::Level;
constexpr double frame = 1 / 60.;

// Processor time that the calling thread alone has used, in milliseconds. The starting point means
// nothing, so only the difference between two calls on one thread tells anything.
double thread_ms() {
    timespec used;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return static_cast<double>(used.tv_sec) * 1e3 + static_cast<double>(used.tv_nsec) / 1e6;
}

// Each round builds engine, pictures, view and app anew, so that pictures kept in memory by an
// earlier round cannot shorten the first showing. The box is opened through a plain function
// pointer, which is why the openers below capture nothing.
void opening(benchmark::State& state, void (*open)(Level&)) {
    const auto players = std::filesystem::temp_directory_path() / ("bench-" + std::to_string(getpid()));
    for (auto _ : state) {
        engine::Engine engine(1);
        desktop::Pictures pictures(engine::assets(), engine.texts);
        desktop::View view(engine, pictures);
        view.resize(1920, 1080);
        engine.width = view.visible_width();
        game::App app(engine, {engine::assets(), players});
        app.profiles.add("Player");
        start_after_the_opening(app);
        // Three seconds of game time in steps of a tenth, drawn as well, so that the room's own
        // first pictures are not charged to the box.
        for (int i = 0; i < 30; ++i) engine.step(.1), view.draw(.1, 5);

        std::chrono::duration<double> longest{};
        // 45 frames are three quarters of a second of game time. The opening call lies inside the
        // first timed frame, so what it does at once counts too.
        for (int i = 0; i < 45; ++i) {
            const auto start = std::chrono::steady_clock::now();
            // This thread's share goes into own_ms, which keeps the largest value over all frames
            // and is not set back between rounds.
            const double used = thread_ms();
            if (i == 0) open(*app.level);
            engine.step(frame);
            view.draw(frame);
            // On a busy machine the clock counts the work of others too.
            state.counters["own_ms"] = std::max(state.counters["own_ms"].value, thread_ms() - used);
            longest = std::max<decltype(longest)>(longest, std::chrono::steady_clock::now() - start);
        }
        // The time of a round is its longest frame, in seconds, and not the sum. With frames of 4,
        // 11 and 6 ms the round counts as 11 ms.
        state.SetIterationTime(longest.count());
    }
    std::filesystem::remove_all(players);
}

void caption(Level& level) { level.interface.get<game::CaptionBar>().Show("bbt_window_use_cane"); }
void message(Level& level) { level.interface.get<game::MessageDialog>().Show("str_tutorial_page_8"); }
void tooltip(Level& level) { level.interface.get<game::Tooltip>().Show("pop_window"); }
void page(Level& level) { level.service<game::Tutorial>().TutorialShow("tutorial_page_2"); }
void task(Level& level) { level.interface.get<game::TaskDialog>().Show({"lvl1_1_after_intro", "new_task"}); }
void travel(Level& level) { level.interface.get<game::HintDialog>().Show("rm_corridor"); }
void map(Level& level) { level.interface.get<game::Map>().Show(); }
void guide(Level& level) { level.interface.get<game::StrategyGuide>().Show(3); }
void buttons(Level& level) { level.service<game::MiniGames>().MiniGameShow("symbol"); }

// Setting this constant registers the benchmarks before main begins. Only the first entry spells
// out std::pair, with &caption, because the type of the whole list is deduced from it; the bare
// braces after it are then converted.
const bool registered = [] {
    for (const auto& [name, open] : {std::pair{"opening/caption", &caption},
                                     {"opening/message", message},
                                     {"opening/tooltip", tooltip},
                                     {"opening/task", task},
                                     {"opening/travel", travel},
                                     {"opening/map", map},
                                     {"opening/guide", guide},
                                     {"opening/mini_game_buttons", buttons},
                                     {"opening/tutorial_page", page}})
        benchmark::RegisterBenchmark(name, opening, open)
            ->UseManualTime()
            ->Iterations(3)
            ->Unit(benchmark::kMillisecond);
    return true;
}();
}  // namespace
