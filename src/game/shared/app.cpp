/*
 * Ties together the engine, the platform, the stored profiles and the level that runs. A change of
 * level is handed to the engine as a callback, which destroys the old level before it builds the
 * new one; the record lives in App and so carries over. LevelSwitch saves that record before it
 * calls Start, while Start alone does not. Choosing a player goes through ProfileSet and
 * ProfileCheck, which open a dialog in the running level when there is no player or no readable
 * record. Troubles with saves and settings all pass through tell.
 */
#include "game/shared/app.hpp"

#include "engine/report.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/options.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/start_up.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"
#include "game/shared/log.hpp"
#include "game/shared/room.hpp"
#include "game/shared/scene/layout.hpp"
#include "game/shared/trace.hpp"

#include <algorithm>
#include <iostream>

namespace game {

namespace {
constexpr const char* settings_file = "settings.txt";

// A save that was only looked at stays as it is: a later version may know more of it.
bool changed(App& app) {
    // The stored state is read and written again before the comparison, so that a mere difference
    // in form is no change. If read refuses it, `saved` stays empty.
    std::string saved;
    app.profiles.load([&](const std::string& state) {
        if (const auto record = read(state)) saved = write(*record);
        return true;
    });
    return write(app.record) != saved;
}
}  // namespace

std::string ProfileNameTrim(std::string name) {
    // For a name of spaces alone the first search gives npos, and erase(0, npos) empties it. The
    // second search then gives npos too, and npos + 1 is 0, which is a valid place in an empty
    // string.
    name.erase(0, name.find_first_not_of(' '));
    name.erase(name.find_last_not_of(' ') + 1);
    return name;
}

// The initialisers and the body write `this->folders` because the parameter of that name has been
// moved from. The member is declared before platform and profiles, so it is ready when they are
// built from it.
App::App(engine::Engine& engine, Folders folders, const Configuration& overrides)
    : engine(engine),
      folders(std::move(folders)),
      platform(this->folders.assets / "config.txt", this->folders.profiles, overrides),
      profiles(this->folders.profiles),
      levels(all_levels()),
      developer_keys{{"F1", {"level1", "", ""}},
                     {"F2", {"level2", "", ""}},
                     {"F3", {"level3", "", ""}},
                     {"F4", {"levelext", "", ""}},
                     {"F5", {"secretroom", "", ""}}} {
    for (const char* table : {"strings", "strings_ce"})
        if (std::filesystem::exists(this->folders.assets / table)) engine.texts.load(this->folders.assets / table);
    // Comes after the texts, from which it takes the title, and before load(), which replaces the
    // record only if a saved one can be read.
    ProfileInit();
    load();
    if (platform.value("forced_fullscreen") == "1") {
        engine.set_screen(engine::ScreenMode::Full, true);
        engine.settings.forced_fullscreen = true;
    }
    tell(engine::load_settings(engine, this->folders.profiles / settings_file));
    gather_troubles();
    subscribe();
}

// Defined here because the unique_ptr needs the complete Level to destroy it, and the header only
// declares that class.
App::~App() = default;

void App::Start(const std::string& name, const std::string& parameter) {
    enable_log(engine.settings.developer);
    if (!expansion_files_ready()) return;
    // Only the first start finds no level, so later ones do not log the version again.
    if (!level) ProjectVersion();
    const auto found = levels.find(name);
    if (found == levels.end()) return engine::report("there is no level \"" + name + "\"");
    if (level && (!platform.inDevices() || platform.value("loading_screen") == "allowed")) show_loading();
    // The callback outlives this call, so it holds copies of the name, the parameter and the start
    // function.
    engine.switch_level([this, name, start = found->second, parameter] {
        if (level) platform.turn(Platform::DragAssistance, true);  // a board that is left by the menu has not done so
        // The explicit reset matters: assigning the result of make_unique alone would build the
        // new level while the old one still stood.
        level.reset();
        resetprogress.clear();
        level = std::make_unique<Level>(*this, name);
        start_port(*level);
        start(*level, parameter);
        CheaterReset(*level);
    });
}

// Until they are there, nothing but the loading picture can be shown; the platform starts the game again then.
bool App::expansion_files_ready() {
    if (platform.name() != "android") return true;
    const std::string state = platform.value("expansion_files");
    debug_trace(state);
    // Only these two states hold the game back; a key that is not set counts as ready.
    if (state != "download" && state != "error") return true;
    show_loading();
    if (state == "download")
        for (const Platform::Request touch : {Platform::MultiTouch, Platform::LevelZoom}) platform.turn(touch, false);
    return false;
}

// It goes with the scene that it covers.
void App::show_loading() {
    // Start can be called again before the level has changed; the picture is then not built a
    // second time.
    if (!engine.scene.find("spr_common_loading"))
        build_layout(engine.scene, SceneFile(folders.assets / "interface" / "loading.txt"), engine.scene.root());
}

// At the launch alone, for those who read the log.
void App::ProjectVersion() const {
    const std::string stars(92, '*');
    // Each word brings its own space: with both switches on, the line ends in "( COLLECTORS SURVEY
    // CHEATER ).".
    std::string edition = "COLLECTORS ";
    if (platform.value("survey") == "1") edition += "SURVEY ";
    if (engine.settings.developer) edition += "CHEATER ";
    for (const std::string& line :
         {stars,
          "Project < " + engine.texts.find("window_title_ce") + " > version: " + version() + " ( " + edition + ").",
          stars})
        debug_trace(line);
}

void App::LevelSwitch(const std::string& name, const std::string& parameter) {
    save();  // the next level reads the record from the store
    Start(name, parameter);
}

void App::subscribe() {
    auto& bus = engine.messages;
    subscriptions_ = {
        bus.on<Event_ButtonMenu_Click>([this](const auto&) {
            // In this part of the story the button leaves for the menu at once, and no options are
            // opened.
            if (record.currentprogress == "scr") LevelSwitch("menu", "extra");
            else if (level) level->service<Dialogs>().DialogWindowShow("options", "game");
        }),
        bus.on<engine::DeveloperKey>([this](const engine::DeveloperKey& pressed) { developer_key(pressed.key); }),
        bus.on<engine::ScreenModeChanged>([this](const auto& change) { screen_mode_changed(change); }),
        bus.on<engine::ApplicationClosing>([this](const auto&) { closing(); }),
    };
}

void App::screen_mode_changed(const engine::ScreenModeChanged& change) {
    LogTrace(LogLevel::message, "the screen is " + std::to_string(static_cast<int>(engine.width)) + " wide");
    if (!level) return;
    Dialogs& dialogs = level->service<Dialogs>();
    OptionsDialog* options = dialogs.shown("options") ? &dialogs.get<OptionsDialog>() : nullptr;
    // With neither flag set, the change counts as refused. The notice is "wide" only if the open
    // options name "widescreen" as what was changed; with the options closed it is "full". When
    // is_enabled_show_window is off, a refusal goes on below, where the options still get their
    // CheckSet but CheckFps is left out.
    if (!change.togglefullscreen && !change.togglewidescreen && is_enabled_show_window) {
        LogTrace(LogLevel::warning, "a screen mode was refused");
        return dialogs.DialogWindowShow("togglescreen",
                                        options && options->is_changed() == "widescreen" ? "wide" : "full");
    }
    if (options) options->CheckSet();
    if (is_enabled_show_window) level->service<StartUp>().CheckFps();
}

void App::ApplicationClose() {
    if (level && !level->is_inmenunow) level->SaveInterfaceTimers();
}

void App::closing() {
    // Has to come before the save, since it puts the interface's timers into the record.
    ApplicationClose();
    if (level) level->is_inmenunow ? save_changes() : save();
    save_settings();
    profiles.finish();
    // Gathered after finish(), so that a trouble which arises there is still told.
    gather_troubles();
    subscriptions_.clear();
}

void App::save_settings() { tell(engine::save_settings(engine, folders.profiles / settings_file)); }

void App::tell(const std::string& trouble) {
    // gather_troubles may hand over the same list many times; what still stands in `troubles` is
    // not printed again.
    if (trouble.empty() || std::ranges::count(troubles, trouble)) return;
    std::cerr << trouble << '\n';
    troubles.push_back(trouble);
}

void App::gather_troubles() {
    for (const std::string& trouble : profiles.troubles()) tell(trouble);
}

void App::developer_key(int key) {
    // Key 116 gives 116 - 111 = 5, so "F5" starts secretroom with the parameter "5". Other keys
    // make names such as "F-26", which the map does not hold.
    constexpr int before_f1 = 111;
    if (!engine.settings.developer) return;
    const std::string number = std::to_string(key - before_f1);
    if (const auto found = developer_keys.find("F" + number); found != developer_keys.end())
        LevelSwitch(found->second.level, number);
    if (key == 'U' && level && level->room.GetCurrent() == "rm_menu") open_bonus_chapter();
}

// As if the story had just been won. The next save keeps it.
void App::open_bonus_chapter() {
    ProgressCommon& story = record.progress["std"].common;
    story.gamestart = false;
    story.gamewin = true;
    record.currentprogress = "ext";
    // Wipes what this part held before, so the chapter and the room have to be set afterwards.
    record.progress["ext"] = {};
    record.progress["ext"].common.chapter = "levelext";
    record.progress["ext"].common.currentroom = "rm_porch";
}

// ---- the player's record

bool App::load() {
    // A state is first read into this local, so that a failure leaves the record in memory as it
    // was. Callers that want a fresh one then call ProfileInit beforehand.
    std::optional<ProfileRecord> loaded;
    const auto stands_in_its_chapter = [](const auto& story) {
        return belongs_to(story.second.common.chapter, story.first);
    };
    profiles.load([&](const std::string& state) {
        loaded = read(state);
        // One part of the story that stands in a foreign chapter spoils the whole state. The reset
        // keeps a refused state from being taken for a loaded one below.
        if (loaded && !std::ranges::all_of(loaded->progress, stands_in_its_chapter)) loaded.reset();
        return loaded.has_value();
    });
    if (loaded) record = std::move(*loaded);
    return loaded.has_value();
}

void App::save() { profiles.save(write(record)); }

void App::save_changes() {
    if (changed(*this)) save();
}

void App::ProfileInit() {
    // Earlier wins go with the old record here; ProgressReset carries gamewin over only within the
    // same record.
    record = {};
    record.project_name = engine.texts.find("window_title_ce");
    record.project_version = version();
    for (const char* type : progress_types) ProgressReset(type);
}

void App::ProgressReset(const std::string& type) {
    const bool won = record.progress[type].common.gamewin;
    record.progress[type] = {};
    ProgressCommon& common = record.progress[type].common;
    common.gamewin = won;
    // A type other than the first three gets "secretroom", without a check.
    common.chapter = type == "std" ? "level1" : type == "ext" ? "levelext" : type == "scr" ? "levelscr" : "secretroom";
    resetprogress = type;
    // These two belong to the whole record, so resetting one part of the story changes them for
    // the others too.
    record.inventory_autohide = false;
    record.investigation = 1;
}

bool App::ProfileSet(const std::string& name, bool fresh) {
    LogTrace("a player is chosen");
    // A failed choice is an error only while there is a current player, and then the record is
    // left untouched. With no player at all it goes on, so that ProfileCheck can ask for one.
    if (!profiles.select(name) && !profiles.current().empty()) return false;
    ProfileInit();
    if (!fresh) ProfileCheck();
    save();
    return true;
}

// What could not be loaded has been put aside by then, so that the fresh record overwrites nothing.
void App::ProfileCheck() {
    // The record is loaded even when no level runs; only the dialogs and the modes below need one.
    const bool loaded = load();
    if (!level) return;
    Dialogs& dialogs = level->service<Dialogs>();
    if (profiles.current().empty()) {
        LogTrace("there is no player");
        dialogs.DialogWindowShow("addprofile", "new");
    } else if (!loaded) {
        LogTrace(LogLevel::error, "the player's record cannot be loaded");
        dialogs.DialogWindowShow("common", "corrupt");
    } else {
        level->UpdateGameMode();
        level->UpdatePerformanceMode();
        level->service<StartUp>().watch_fps();
    }
}

void App::play(const std::string& type) {
    ProgressCommon& common = record.progress[type].common;
    // Checked before gamestart is set, so that an unknown chapter leaves the record alone. The
    // flag in turn is set before LevelSwitch, which saves it.
    if (!levels.contains(common.chapter)) return tell(engine.texts.find("str_trouble_no_chapter"));
    common.gamestart = true;
    LevelSwitch(common.chapter);
}

void App::UpdateGameMode(int mode) {
    // The record comes first, because the call to the level does not carry the mode.
    record.gamemode = mode;
    if (level) level->UpdateGameMode();
}

}  // namespace game
