/*
 * Hands the panel its lists of named actions, built anew on each call; no action runs until its
 * row is pressed. The actions write into the level's progress and the achievement record, call the
 * services behind a dialog or the back key, or trace text. They hold the level or its platform by
 * reference, so a list must not outlive its level. Collecting calls the event handlers as well as
 * marking progress, while awards are only entered in the record.
 */
#include "game/cheater/cheater_ios/tools.hpp"

#include "game/cheater/runner.hpp"
#include "game/dialogs/port/back_key.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/trace.hpp"

#include <algorithm>

namespace game {

namespace {
// clang-format off
constexpr const char* test_pictures[] = {
    "assets/marketing/id_1_test/1", "assets/marketing/templates/id_1_test/1",
    "id_1_test/assets/marketing/id_1_test/1", "assets/marketing/id_1_test/promo_1/1",
};
// The name and the second argument, handed to the platform's placement call as they stand.
constexpr std::pair<const char*, const char*> placements[] = {
    {"test_placement", ""}, {"complete_hour1", ""}, {"complete_hour2", ""}, {"complete_hour3", ""}, {"complete_hour4", ""},
    {"unlock_new_location", "test_room"}, {"start_game", "1"}, {"after_outro_std", ""}, {"after_outro_ext", ""},
};
// clang-format on

void collect(Level& level, const Collection& set, int first) {
    // Numbers run from first to the count inclusive: with a count of 10 and a first of 2 that is 2
    // to 10, and item 1 is left as it was.
    for (int number = first; number <= set.count; ++number) {
        const std::string event = set.event(number);
        // Without this a second press would call the handlers again for items that are already
        // collected.
        if (level.progress.IsCollected(event)) continue;
        // Marked before the handler is called, so the handler already finds the item collected.
        level.progress.SetCollected(event);
        level.events.CallEventHandler(event);  // it leaves its room
    }
}

void award_all(Level& level, std::string_view but) {
    // The award named by the second parameter is not added, but neither is it taken away if it was
    // there before.
    for (const Achievement& award : achievement_list())
        if (award.name != but) level.app.record.achievements.done.emplace(award.name);
}

// Enters just the awards that are on both lists: a name here that achievement_list() does not have
// is passed over, and so is an award that is not named here.
void getAllAchivements(Level& level) {
    // clang-format off
    static constexpr std::string_view names[] = {
        "not_skip_mg_0", "not_skip_mg_1", "not_skip_mg_2", "not_skip_mg_3", "not_skip_mg_4",
        "not_hint_ho_0", "not_hint_ho_1", "not_hint_ho_2", "not_hint_ho_3", "not_hint_ho_4",
        "ho_three_1", "ho_three_2", "ho_three_3", "ho_three_obj_three", "ho_five_obj_five", "ho_ten_obj_ten",
        "ho_ten_min", "ho_one_min", "mg_one_min", "get_collect2_2", "get_collect_2",
    };
    // clang-format on
    for (const Achievement& award : achievement_list())
        if (std::ranges::count(names, award.name)) level.app.record.achievements.done.emplace(award.name);
}

void trace_progress(Level& level) {
    // One line for each event, quoted and with a comma after it; events with other prefixes are
    // left out.
    for (const std::string& event : level.service<ProgressRunner>().GetProgressNames())
        if (const std::string_view kind = GetObjectPrefix(event); kind == "opn" || kind == "use" || kind == "win")
            debug_trace('"' + event + "\",");
}

// Tries one path after the other, to see which of them the marketing pictures are found under.
void test_mark(Level& level) {
    engine::Object* mark = level.scene.find("spr_test_mark");
    if (!mark) {
        mark = &level.scene.create(engine::Kind::Sprite, "spr_test_mark", &level.scene.root());
        // The middle of the 1024 by 768 screen, and without input, so that the picture takes no
        // press itself.
        mark->x = 512, mark->y = 384, mark->width = mark->height = 256, mark->input = false;
        level.scene.set_z(*mark, 999);
    }
    // The taps are counted on the object itself, so the count ends with it. Tap 1 shows index 0,
    // tap 4 index 3, and from tap 5 on the last picture stays while the traced id goes on
    // counting.
    const auto taps = static_cast<std::size_t>(++mark->user);
    debug_trace("test_mark");
    debug_trace("id:" + std::to_string(taps));
    mark->picture = test_pictures[std::min(taps, std::size(test_pictures)) - 1];
}
}  // namespace

bool is_earlier_panel(const Level& level) { return level.app.platform.value("panel.edition") == "earlier"; }

std::vector<ListEntry> earlier_tools_list(Level& level) {
    return {{"testFunc", [] { debug_trace("public.testFunc() is run"); }},
            {"AndroidBack", [&level] { level.service<BackKey>().pressed(); }},
            {"getAllAchivements", [&level] { getAllAchivements(level); }}};
}

std::vector<ListEntry> tools_list(Level& level) {
    // clang-format off
    return {
        {"testFunc", [] { debug_trace("public.testFunc() is run"); }},
        {"AndroidBack", [&level] { level.service<BackKey>().pressed(); }},
        {"getAllCollect", [&level] { collect(level, jars, 1), collect(level, morphs, 1); }},
        {"getAllCollectWithoutFirst", [&level] { collect(level, jars, 2), collect(level, morphs, 2); }},
        {"getAllAch", [&level] { debug_trace("getAllAch"), award_all(level, ""); }},
        {"getAllAchWithoutFirst", [&level] { debug_trace("getAllAchWithoutFirst"), award_all(level, "ho_one_min"); }},
        {"getAllPuzzlesWithoutFirst", [&level] { collect(level, puzzle_pieces, 2), debug_trace("!!!You get all Puzzles without first!"); }},
        {"getAllPuzzles", [&level] { collect(level, puzzle_pieces, 1), debug_trace("!!!You get all Puzzles!"); }},
        {"signIn", [&level] { debug_trace("signIn"), level.service<PortDialog>().Show("signin"); }},
        {"get_in_log_all_progress_port", [&level] { trace_progress(level); }},
        {"count ho win 4", [&level] { debug_trace("count ho win 4"), level.app.record.achievements.count["win_ho"] = 4; }},
        {"test_mark", [&level] { test_mark(level); }},
    };
    // clang-format on
}

std::vector<ListEntry> placement_list(Level& level) {
    std::vector<ListEntry> entries;
    // The row is copied into the action; being a pair of pointers to literals, it stays valid
    // after this function returns.
    for (const auto& row : placements)
        entries.push_back({row.first, [&platform = level.app.platform, row] {
                               platform.placement(row.first, row.second);
                               // The desktop's stand-in for the module has answered as soon as it has been told.
                               if (platform.consent() && platform.value("marketing") == "1")
                                   debug_trace(std::string("marketing callback ") + row.first);
                           }});
    return entries;
}

}  // namespace game
