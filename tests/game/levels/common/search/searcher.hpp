// A player in a level of nothing but hidden-object scenes and the bare rooms outside them.
#pragma once

#include "engine/assets.hpp"
#include "game/interface/int_effects.hpp"
#include "game/levels/common/searches.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/venue.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

// Plays one hidden-object scene on its own. The constructor registers a level that holds the
// scene's venue and a bare room, loads the test strings and enters the level, so a finished
// Searcher is ready to play. Tests make moves with step and find, and compare what can be seen
// before and after with seen and changed. The panel, countdown and progress entry are looked up
// through app.level on every call, because reload switches the level under them.
class Searcher : public Player {
public:
    // `folder` holds the scene's own; it may be a chapter's name.
    explicit Searcher(const game::story::Venue& venue, const std::string& folder = "level1")
        : Player({}, "levelscr"), name(game::story::short_name(venue.name)), win("win_" + name) {
        // This runs again on each reload, after the constructor's arguments are gone, so folder is
        // copied, while venue is held by reference and must outlive the player. The walk keeps a
        // bare pointer into win.
        app.levels["searches"] = [&venue, folder, walk = game::story::Walk{win.c_str()}](game::Level& level, auto&) {
            game::add_chapter_hud(level);
            level.scene.create(engine::Kind::Object, venue.room.text, "room_hub");
            level.scene.create(engine::Kind::Object, gate_of(venue), venue.room);
            // The room outside is bare, so the first object of each closing change gets a sprite
            // here for the change to act on.
            for (const game::story::Change& change : venue.end)
                level.scene.create(engine::Kind::Sprite, change.objects[0].text, venue.room);
            game::add_venue(level, venue, folder, game::Policy::Story);
            level.LevelLoad(folder == "levelext" ? "ext" : "std", venue.name.text, std::span(&walk, 1));
        };
        engine.texts.load(made_up() / "strings");
        reload();
    }
    static std::filesystem::path made_up() {
        return std::filesystem::canonical(engine::assets()).parent_path() / "tests/game/levels/common/search/scenes";
    }

    void reload() {
        app.LevelSwitch("searches");
        pass(.7);
        settle();
    }
    bool step() {  // the next right move, and all that follows from it
        const auto move = app.level->story.challenges.at(win)->next_move();
        const bool made = move && make(*move);
        pass(1.6);
        return made;
    }
    bool find(const std::string& thing, double wait = 1.6) {
        const bool pressed = press("spr_" + name + "_" + thing);
        pass(wait);
        return pressed;
    }
    engine::Object& thing(const std::string& thing) { return engine.scene["spr_" + name + "_" + thing]; }
    game::ProgressEntry& entry() { return app.level->progress.entry(win); }
    int countdown() { return app.level->service<game::Searches>().countdown(); }
    game::TaskPanel& panel() { return app.level->interface.get<game::TaskPanel>(); }

    std::set<std::string> hinted() {  // all that many hints in a row point at
        std::set<std::string> all;
        const auto heard = engine.messages.on<game::Command_Effect_ShowHoHint>([&](const auto& command) {
            for (const auto& target : command.hint) all.insert(target.obj_name);
        });
        for (int i = 0; i < 300; ++i) panel().ShowHoHint();
        return all;
    }

    // What can be seen of the scene and its panel, and what of it takes a press.
    std::map<std::string, std::string> seen() const {
        std::map<std::string, std::string> all;
        const std::function<void(const engine::Object&)> look = [&](const engine::Object& o) {
            // Returning here skips the children too, so nothing under a hidden or mostly
            // transparent object is listed. The height test below leaves out one object but still
            // looks at its children.
            if (!o.visible || o.alpha < .5f || std::abs(o.scale_x) < .5f || o.name.ends_with("_focus")) return;
            const engine::Point at = engine.scene.position_in(o, *engine.scene.find("root"));
            if (at.y < 800)
                all[o.name] = std::to_string(std::lround(at.x)) + " " + std::to_string(std::lround(at.y)) + " " +
                              o.text + o.params[0] + o.params[4] + " " + std::to_string(o.red) +
                              (o.input ? " pressable" : "") + (o.drag ? " draggable" : "");
            for (const engine::Object* child : o.children) look(*child);
        };
        look(*engine.scene.find("ho_" + name));
        look(*engine.scene.find("int_taskpanel"));
        return all;
    }

    // Works on its own copy of the earlier look, striking off what is still there, so that the
    // rest is what has gone. A new object shows an empty former look, and an empty result means
    // that nothing changed.
    std::string changed(std::map<std::string, std::string> before) const {
        std::string told;
        for (const auto& [object, look] : seen()) {
            if (before[object] != look) told += object + ": " + before[object] + " -> " + look + "; ";
            before.erase(object);
        }
        for (const auto& [object, look] : before) told += object + " is gone; ";
        return told;
    }

    // The order matters: win is built from name.
    const std::string name, win;
};
