// The game as a whole: what outlives its levels. Somebody gives it an engine and steps that.
#pragma once

#include "engine/engine.hpp"
#include "engine/profiles.hpp"
#include "game/platform/platform.hpp"
#include "game/shared/messages.hpp"
#include "game/shared/record.hpp"

#include <deque>
#include <filesystem>
#include <map>
#include <memory>
#include <string>

namespace game {

class Level;

struct Folders {
    std::filesystem::path assets, profiles;
};

// Builds a level's rooms and loads it.
using LevelStart = std::function<void(Level&, const std::string& parameter)>;

class App {
public:
    App(engine::Engine&, Folders, const Configuration& overrides = {});
    ~App();

    // Leaves what runs and begins the named level, once the running callback has returned.
    void Start(const std::string& level = "menu", const std::string& parameter = {});
    void LevelSwitch(const std::string& level, const std::string& parameter = {});

    bool load();  // the current player's record, replacing the one in memory; false when none could be read
    void save();
    void save_changes();  // for the menu, where a player may only have looked round

    // A fresh record, and a fresh part of it. What was won once stays won.
    void ProfileInit();
    void ProgressReset(const std::string& type);
    // Selects a player, or with "" asks for one where there is none. Unless `fresh`, the record is the saved one.
    bool ProfileSet(const std::string& name, bool fresh = false);
    void UpdateGameMode(int mode);
    void play(const std::string& type);  // leaves for the chapter in which that part of the story stands

    void ApplicationClose();  // what only the HUD knows goes into the record
    void save_settings();
    std::string version() const { return platform.value("version"); }

    // What the player has to be told of saves and settings, the oldest first. It goes to the terminal at once.
    void tell(const std::string& trouble);
    void gather_troubles();
    std::deque<std::string> troubles;

    engine::Engine& engine;
    const Folders folders;
    Platform platform;
    engine::Profiles profiles;
    ProfileRecord record;
    std::unique_ptr<Level> level;
    std::string resetprogress;           // the part of the story that was, or is about to be, begun anew
    bool is_enabled_show_window = true;  // a refused screen mode may open its notice

    std::map<std::string, LevelStart> levels;  // by name

    struct DeveloperKey {
        std::string level, prg_elem, startroom;
    };
    std::map<std::string, DeveloperKey> developer_keys;  // "F1" to "F12"

private:
    void subscribe();
    void ProjectVersion() const;
    bool expansion_files_ready();
    void show_loading();
    void ProfileCheck();
    void screen_mode_changed(const engine::ScreenModeChanged&);
    void closing();
    void developer_key(int key);
    void open_bonus_chapter();
    std::vector<engine::Messages::Subscription> subscriptions_;
};

// "  Ann " is "Ann". Other white space stays.
std::string ProfileNameTrim(std::string name);

}  // namespace game
