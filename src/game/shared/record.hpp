// What a profile remembers. Nobody keeps a pointer into it: a load replaces it whole.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace game {

// One story event. The entry of a scene's or puzzle's win event holds its state as well.
struct ProgressEntry {
    bool done = false, start = false;
    std::vector<std::pair<std::string, std::string>> found;  // of a scene: task and object
    std::set<std::string> unmark;                            // of a scene: tasks that can be found now
    double time_passing = 0, skiptimer = 0;                  // of a puzzle: stopwatch, recharge still to wait (1 to 0)
    bool skip_clk = false;
    // Each owner writes and checks it in a form of its own: a puzzle, a scene, the bar (its order), the tutorial, the
    // extras, the diary and the medical history. A change made here for puzzles breaks the saves of the others.
    std::string state;
    bool hint_clk = false;  // of a scene: the hint button was used
    bool operator==(const ProgressEntry&) const = default;
};

struct ProgressCommon {
    bool gamestart = false, gamewin = false;
    std::string chapter = "level";
    std::string currentroom;  // "" when none is saved
    std::string task_current;
    double hinttimer = 0;  // part of the recharge still to wait
    int power = 0;
    std::set<std::string> diary_note, diary_new;
    bool operator==(const ProgressCommon&) const = default;
};

struct Progress {
    ProgressCommon common;
    std::map<std::string, ProgressEntry, std::less<>> events;
    bool operator==(const Progress&) const = default;
};

enum GameMode { Casual, Advanced, Hardcore, Custom };
inline constexpr std::array gamemode_types{"casual", "advanced", "hardcore", "custom"};

struct GameModeCustom {
    bool skip = true, hint = true, cursor = true, plus_inv = true, sparkle_area = true, sparkle_ho = true,
         tutorial = true, tasks = true, text = true;
    double hint_value = 60, skip_value = 60;
    bool operator==(const GameModeCustom&) const = default;
};

struct AchievementRecord {
    std::map<std::string, int, std::less<>> count;   // "win_mg", "win_ho", "ho_3", "get_collect", "get_morph_collect"
    std::map<std::string, int, std::less<>> custom;  // skipped: "no_skip_vid" videos, "no_skip_dialog" conversations
    std::set<std::string, std::less<>> done, show;   // awards that are earned; that the extras' board has revealed
    bool operator==(const AchievementRecord&) const = default;
};

struct SecretRecord {
    bool game = false;                    // the search of the current task is under way
    double best_time = 0, curr_time = 0;  // seconds; no best time before the first win
    std::string curren_task, curren_object;
    std::set<std::string, std::less<>> achiev, lost;  // badges: earned for good; no longer to be had in this run
    std::set<std::string, std::less<>> found;         // objects of this run
    bool operator==(const SecretRecord&) const = default;
};

inline constexpr std::array progress_types{"std", "ext", "scr", "secret"};

struct ProfileRecord {
    std::string project_name, project_version;  // of the game that made it; stored, not read
    int gamemode = Casual;
    GameModeCustom gamemode_custom;
    bool inventory_autohide = false;
    std::string currentprogress = "std";
    std::map<std::string, Progress, std::less<>> progress;                  // one for each of the four types
    std::map<std::string, int, std::less<>> bbt, wrongapply;                // captions: the variant shown last
    std::set<std::string, std::less<>> collectibles, collectibles2, morph;  // events of what was collected
    int investigation = 1;
    AchievementRecord achievements;
    SecretRecord secret;
    bool bonusunlock = false, secretunlock = false;  // the player has been told that they are open
    int strategy_guide_page = 0;                     // the one shown last, counted from the contents
    bool operator==(const ProfileRecord&) const = default;
};

std::string write(const ProfileRecord&);
// Nothing when the text is no record, or holds values that no game could have written.
std::optional<ProfileRecord> read(const std::string& text);

}  // namespace game
