#include "game/shared/app.hpp"

#include "engine/report.hpp"
#include "game/levels/common/audio.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/log.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
constexpr const char* version = "0.1";
}

std::string ProfileNameTrim(std::string name) {
    name.erase(0, name.find_first_not_of(' '));
    name.erase(name.find_last_not_of(' ') + 1);
    return name;
}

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
    ProfileInit();
    if (!load()) save();
    subscribe();
}

App::~App() = default;

void App::Start(const std::string& name, const std::string& parameter) {
    enable_log(engine.settings.developer);
    if (!level) ProjectVersion();
    const auto found = levels.find(name);
    if (found == levels.end()) return engine::report("there is no level \"" + name + "\"");
    engine.switch_level([this, name, start = found->second, parameter] {
        level.reset();
        level = std::make_unique<Level>(*this, name);
        start(*level, parameter);
    });
}

// At the launch alone, for those who read the log.
void App::ProjectVersion() const {
    const std::string stars(92, '*'), edition = engine.settings.developer ? "COLLECTORS CHEATER " : "COLLECTORS ";
    for (const std::string& line :
         {stars,
          "Project < " + engine.texts.find("window_title_ce") + " > version: " + version + " ( " + edition + ").",
          stars})
        LogTrace(line);
}

void App::LevelSwitch(const std::string& name, const std::string& parameter) {
    save();  // the next level reads the record from the store
    Start(name, parameter);
}

void App::subscribe() {
    auto& bus = engine.messages;
    subscriptions_ = {
        bus.on<Event_ButtonMenu_Click>([this](const auto&) {
            if (record.currentprogress == "scr") LevelSwitch("menu", "extra");
        }),
        bus.on<engine::DeveloperKey>([this](const engine::DeveloperKey& pressed) { developer_key(pressed.key); }),
        bus.on<engine::ApplicationClosing>([this](const auto&) {
            if (level && !level->is_inmenunow) save();
            profiles.finish();
        }),
    };
}

void App::developer_key(int key) {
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
    record.progress["ext"] = {};
    record.progress["ext"].common.chapter = "levelext";
    record.progress["ext"].common.currentroom = "rm_porch";
}

// ---- the player's record

bool App::load() {
    std::optional<ProfileRecord> loaded;
    profiles.load([&](const std::string& state) {
        loaded = read(state);
        return loaded.has_value();
    });
    if (loaded) record = std::move(*loaded);
    return loaded.has_value();
}

void App::save() {
    if (profiles.current().empty()) profiles.add("Player");  // the disk may have been full at the start
    profiles.save(write(record));
}

void App::ProfileInit() {
    record = {};
    record.project_name = engine.texts.find("window_title_ce");
    record.project_version = version;
    for (const char* type : progress_types) ProgressReset(type);
}

void App::ProgressReset(const std::string& type) {
    const bool won = record.progress[type].common.gamewin;
    record.progress[type] = {};
    ProgressCommon& common = record.progress[type].common;
    common.gamewin = won;
    common.chapter = type == "std" ? "level1" : type == "ext" ? "levelext" : type == "scr" ? "levelscr" : "secretroom";
    record.inventory_autohide = false;
    record.investigation = 1;
}

bool App::ProfileSet(const std::string& name, bool fresh) {
    if (!profiles.select(name)) return false;
    ProfileInit();
    if (!fresh) load();
    save();
    return true;
}

void App::UpdateGameMode(int mode) {
    record.gamemode = mode;
    if (level) level->UpdateGameMode();
}

}  // namespace game
