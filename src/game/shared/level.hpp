// All that lives as long as a level does, and goes whole when the next one comes.
#pragma once

#include "engine/engine.hpp"
#include "game/shared/cursor.hpp"
#include "game/shared/events.hpp"
#include "game/shared/interface.hpp"
#include "game/shared/place.hpp"

#include <map>
#include <memory>
#include <span>
#include <vector>

namespace game {

class App;
class Audio;
class Captions;
class Items;
class Notes;
class ProgressStore;
class Room;
class Story;
class SubRoom;
namespace story {
struct Chapter;
struct Walk;
}  // namespace story

class Level {
public:
    Level(App&, std::string name);

    // Rooms, scenes and mini-games, in the order of their loading. A module bears the name of its scene object.
    void add(std::string name, std::unique_ptr<Module>);
    // A screen of the menu that a chapter shows over its play. It is no room of the level, and has no `Load`.
    void add_screen(std::string name, std::unique_ptr<Module>);
    // Zones with hooks of their own; whoever adds one keeps it alive.
    void add_place(const std::string& name, Place* place) { places_[name] = place; }
    Place* place(std::string_view name) const;
    std::string place_on_screen() const;  // an open item, else a zone, else the room
    const std::vector<std::string>& room_names() const { return room_names_; }

    // Makes the modules ready, loads the profile's progress, replays what has happened, and enters the saved room
    // or else the start room. `key` is the number of the developer key that led here.
    void LevelLoad(const std::string& progress_type, const std::string& start_room,
                   std::span<const story::Walk> walkthrough, const std::string& key = {});
    // The menu records no room and replays nothing. `origin` is "" at the start of the game, else "game" or "extra".
    void MenuLoad(const std::string& origin);
    void replay_collectibles();  // they belong to the player, not to the story

    bool loading() const { return engine.loading(); }
    void UpdateGameMode();
    void UpdatePerformanceMode();
    void SaveInterfaceTimers();  // how far the hint and skip buttons have recharged
    void bind(engine::Object&, std::function<void()> press,
              int cursor);       // how the pointer looks over what can be pressed
    void SetCursor(int cursor);  // for scenes: unless the game mode keeps such help from the player

    // A service is a class made from the level, at the first call. This header need not know it.
    template <class Service> Service& service() {
        if (Service* found = services_.find<Service>()) return *found;
        return services_.add(std::make_shared<Service>(*this));
    }

private:
    ByType services_;  // stands before the members that are made from it

public:
    const std::string name;  // "level1"
    App& app;
    engine::Engine& engine;
    engine::Scene& scene;
    Events events;
    // The services that nearly everybody calls.
    Room& room;
    SubRoom& subroom;
    ProgressStore& progress;
    Audio& audio;
    Items& items;
    Notes& notes;
    Captions& captions;
    Story& story;
    Interface interface;
    const story::Chapter* chapter = nullptr;  // none in a level that tells no story
    bool is_inmenunow = false;
    std::map<std::string, std::string, std::less<>> relations;  // of each module the room that it leads out to, or ""

private:
    void make_stage();
    void park(std::string name, std::unique_ptr<Module>);
    void InitLevelModules();
    void load_player();
    void tell_troubles();
    void jump(const std::string& key, std::span<const story::Walk>);

    std::vector<std::string> room_names_, screens_;
    std::map<std::string, std::unique_ptr<Module>, std::less<>> modules_;
    std::map<std::string, Place*, std::less<>> places_;
};

}  // namespace game
