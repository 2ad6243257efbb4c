/*
 * Judges how the player wins hidden-object scenes and mini-games and hands out the awards. A
 * stopwatch per name is started or resumed, paused with its seconds put in the record, and taken
 * away at the win, when the time and the use of hints or skips decide what is earned. Wins raise
 * counters in the profile, which give an award on reaching a row's threshold. Each award goes into
 * the profile's set of those done, and only a new entry there is announced.
 */
#include "game/levels/common/achievements.hpp"

#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <algorithm>

namespace game {

namespace {
// clang-format off
constexpr Achievement achievements[] = {
    {"not_skip_mg_1", "win_mg", 3}, {"not_skip_mg_2", "win_mg", 5}, {"not_skip_mg_3", "win_mg", 10}, {"not_skip_mg_4", "win_mg", 28},
    {"not_skip_ho_1", "win_ho", 3}, {"not_skip_ho_2", "win_ho", 5}, {"not_skip_ho_3", "win_ho", 10}, {"not_skip_ho_4", "win_ho", 15},
    {"ho_three_1", "ho_3", 3},      {"ho_three_2", "ho_3", 5},      {"ho_three_3", "ho_3", 10},
    {"ho_three_obj_three"},         {"ho_five_obj_five"},           {"ho_ten_obj_ten"},
    {"ho_ten_min"},                 {"ho_one_min"},                 {"mg_one_min"},
    {"getsecretroom"},
};
// clang-format on

// So many finds within as many seconds.
constexpr std::pair<std::size_t, std::string_view> quick_finds[] = {
    {3, "ho_three_obj_three"}, {5, "ho_five_obj_five"}, {10, "ho_ten_obj_ten"}};
constexpr double minute = 60;
constexpr int mini_game_won = 15;  // the analytics event

std::string stopwatch(const std::string& name) { return "tmr_achiev_" + name; }
}  // namespace

std::span<const Achievement> achievement_list() { return achievements; }

void Achievements::CheckGiveCustomAchiev(std::string_view name) {
    if (std::ranges::find(achievements, name, &Achievement::name) == std::end(achievements)) return;
    // emplace reports whether the name is new, so a repeated award ends here before anything is
    // shown or sent.
    if (!level_.app.record.achievements.done.emplace(name).second) return;
    if (level_.progress.common().chapter == "level1" && level_.progress.IsEventStart("see_tutorial"))
        level_.service<Tutorial>().TutorialShow("tutorial_page_18");
    level_.engine.messages.send(Event_Achievement_Earned{std::string(name)});
}

void Achievements::count(std::string_view counter) {
    // A new counter starts at 0 and rises by one, so comparing for equality cannot step over a
    // threshold: the fifth win_mg gives not_skip_mg_2, the sixth nothing. A counter that no row
    // names is just kept.
    const int value = ++level_.app.record.achievements.count[std::string(counter)];
    for (const Achievement& row : achievements)
        if (row.counter == counter && row.threshold == value) CheckGiveCustomAchiev(row.name);
}

bool Achievements::counts() const { return level_.progress.current != "scr"; }

std::string Achievements::scene_name(std::string_view scene) const {
    return std::string(GetObjectName(scene.empty() ? level_.room.GetCurrent() : std::string(scene)));
}
std::string Achievements::game_name(std::string_view name) const {
    return name.empty() ? scene_name({}) : std::string(name);
}

// It hangs in the level and not in the room, which stands still while one of its zones is open.
void Achievements::start(const std::string& name) {
    if (!counts()) return;
    if (level_.scene.find(stopwatch(name))) return level_.engine.motion.pause(stopwatch(name), false);
    level_.scene.create(engine::Kind::Timer, stopwatch(name), &level_.scene.level());
    // A new stopwatch goes on from the seconds that stop() put in the record, so one left at 40
    // seconds continues from 40 even when its object is gone.
    level_.engine.motion.count_up(stopwatch(name), level_.progress.entry("win_" + name).time_passing);
}

void Achievements::stop(const std::string& name) {
    const auto seconds = time(name);
    if (!seconds) return;
    level_.progress.entry("win_" + name).time_passing = *seconds;
    level_.engine.motion.pause(stopwatch(name), true);
}

std::optional<double> Achievements::time(const std::string& name) const {
    if (!level_.scene.find(stopwatch(name))) return std::nullopt;
    return level_.engine.motion.passed(stopwatch(name));
}

std::optional<double> Achievements::finish(const std::string& name) {
    // Taken first, since the seconds go with the stopwatch.
    const auto seconds = time(name);
    if (seconds) level_.scene.erase(stopwatch(name));
    finds_.erase(name);
    return seconds;
}

void Achievements::PassingHoStart(std::string_view scene) { start(scene_name(scene)); }
void Achievements::PassingHoStop(std::string_view scene) { stop(scene_name(scene)); }
void Achievements::PassingMgStart(std::string_view name) { start(game_name(name)); }
void Achievements::PassingMgStop(std::string_view name) { stop(game_name(name)); }

// The first finds of a run count from the scene's beginning, later ones from the first find of their series.
void Achievements::PassingHoCheck(std::string_view scene) {
    const std::string name = scene_name(scene);
    const auto now = time(name);
    // Without a stopwatch, as in a replay, finds are not timed.
    if (!now) return;
    std::vector<double>& finds = finds_[name];
    finds.push_back(*now);
    for (const auto& [series, award] : quick_finds) {
        // The table rises, so too few finds for one series are too few for the rest.
        if (finds.size() < series) break;
        // With finds at 10, 11, 12 and 12.5 seconds, the third looks back to 0 and fails for the
        // series of three; the fourth looks back to finds[1], which is 11, and 1.5 seconds are
        // quick enough.
        const double since = finds.size() == series ? 0 : finds[finds.size() - series];
        if (*now - since <= static_cast<double>(series)) CheckGiveCustomAchiev(award);
    }
}

void Achievements::PassingHoWin(std::string_view scene) {
    if (!counts()) return;
    const std::string name = scene_name(scene);
    // Counted before the time is looked at, so a win without hints counts even where no stopwatch
    // ran.
    if (!level_.progress.entry("win_" + name).hint_clk) count("win_ho");
    const auto seconds = finish(name);
    if (!seconds) return;
    // A run of quick wins: 180 seconds still lengthen it, anything longer puts it back to 0.
    if (*seconds <= 3 * minute) count("ho_3");
    else level_.app.record.achievements.count["ho_3"] = 0;
    if (*seconds > 10 * minute) CheckGiveCustomAchiev("ho_ten_min");
    if (*seconds < minute) CheckGiveCustomAchiev("ho_one_min");
}

void Achievements::PassingMgWin(std::string_view given) {
    if (!counts()) return;
    const std::string name = game_name(given);
    // Comes before the check for a skip, so that a skipped game loses its stopwatch as well.
    const auto seconds = finish(name);
    const bool skipped = level_.progress.entry("win_" + name).skip_clk;
    if (level_.app.platform.inDevices())
        level_.app.platform.analytics(mini_game_won, name + (skipped ? " yes" : " no"));
    if (skipped) return;
    count("win_mg");
    if (seconds && *seconds <= minute) CheckGiveCustomAchiev("mg_one_min");
}

}  // namespace game
