// A game with a bare menu and bare chapters, for looking at the dialogs and at what leads from one level to the next.
#pragma once

#include "engine/assets.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/message_box.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "tests/support/make_player.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

// Each test gets a folder of its own, and launch builds the game over it; a second launch shows
// what the first one saved there. After launch no level exists yet, so enter or menu_of has to
// come before level(), dialogs() and windows(). Simulated time moves through pass, which the
// helpers call after a press or a dialog so that what they set going has happened by the time a
// test looks.
struct Shell : testing::Test {
    const std::filesystem::path folder = fresh_folder();
    std::unique_ptr<engine::Engine> engine;
    std::unique_ptr<game::App> app;

    // The app goes first, while the folder it was given is still there.
    ~Shell() override {
        app.reset();
        std::filesystem::remove_all(folder);
    }

    // Starts the game, or starts it again, and runs no level yet.
    void launch(const game::Configuration& configuration = {}) {
        struct Bare : game::Module {
            void Init() override {}
        };
        // The old app goes before its engine: it was built on a reference to it, and the next line
        // destroys that engine. The folder stays, and the saves in it.
        app.reset();
        engine = std::make_unique<engine::Engine>(3);
        app = std::make_unique<game::App>(*engine, game::Folders{engine::assets(), folder}, configuration);
        app->levels["menu"] = [](game::Level& level, const std::string& origin) {
            level.interface.add<game::WindowStack>(game::WindowStack::usual_z);
            for (const char* room : {"rm_intro", "rm_menu", "rm_extra", "rm_credits"})
                level.add(room, std::make_unique<Bare>());
            level.MenuLoad(origin);
        };
        // The name is what Start takes; the type is the key of the progress in the record, so
        // level1 is read back with common("std"). The type is captured by copy because the
        // function runs when the level starts, long after this loop.
        for (const auto& [name, type] :
             {std::pair{"level1", "std"}, {"levelext", "ext"}, {"levelscr", "scr"}, {"secretroom", "secret"}})
            app->levels[name] = [progress = type](game::Level& level, const std::string&) {
                game::add_chapter_hud(level);
                for (const char* room : {"rm_one", "mg_two"}) level.add(room, std::make_unique<Bare>());
                level.add_screen("rm_credits", std::make_unique<Bare>());
                level.LevelLoad(progress, "rm_one", {});
            };
    }
    void enter(const std::string& name, const std::string& parameter = {}) {
        // A chapter started with no player reports that the save doesn't exist, so one is made
        // here; menu_of adds its own.
        if (name != "menu") make_player(*app);
        app->Start(name, parameter);
        pass(1);
    }
    // The main menu, with these players; the first one plays.
    void menu_of(std::initializer_list<const char*> players, const game::Configuration& configuration = {}) {
        launch(configuration);
        for (const char* player : players) app->profiles.add(player), app->ProfileSet(player, true);
        // Taken from the front of the list, which therefore must not be empty.
        app->ProfileSet(*players.begin());
        enter("menu", "game");
    }

    void pass(double seconds) {
        // Steps are whole, so time is rounded up: pass(.12) makes three steps, .15 seconds in all.
        for (; seconds > 0; seconds -= .05) engine->step(.05);
        read_texts(engine->scene.root());
    }
    void read_texts(const engine::Object& object) {  // a text without words is reported
        // What hangs on a hidden object is skipped with it.
        if (!object.visible) return;
        if (!object.raw && object.kind == engine::Kind::Text) engine->texts.find(object.text);
        for (const engine::Object* child : object.children) read_texts(*child);
    }
    engine::Point point(const std::string& name, float x = 0) { return engine->scene.world(object(name))({x, 0}); }
    // False when something else lies on top at that point, even if the object itself is visible.
    bool reachable(const std::string& name) { return engine->pointer.hit(point(name)) == &object(name); }
    void press_at(engine::Point at) {
        engine->pointer.press(at);
        engine->pointer.release(at);
        pass(.4);
    }
    void press(const std::string& name) {
        // An expectation, not an assertion: the press is made all the same and goes to whatever is
        // on top there.
        EXPECT_TRUE(reachable(name)) << name;
        press_at(point(name));
    }
    void show(const std::string& dialog, const std::string& param = {}) {
        dialogs().DialogWindowShow(dialog, param);
        pass(.4);
    }
    void back_key() {
        windows().GetIntShown();
        pass(.4);
    }
    // "options", or "box reset"; "" when no window is up.
    std::string top() {
        // "wnd_dialog_options" becomes "options". The message box asks different questions under
        // one window name, so the current one is added to tell them apart.
        const std::string window = windows().top();
        if (window == "wnd_dialog_common") return "box " + dialogs().get<game::MessageBox>().current();
        return window.empty() ? "" : window.substr(std::string_view("wnd_dialog_").size());
    }

    game::Level& level() { return *app->level; }
    engine::Object& object(const std::string& name) { return engine->scene[name]; }
    game::Dialogs& dialogs() { return level().service<game::Dialogs>(); }
    game::WindowStack& windows() { return level().interface.get<game::WindowStack>(); }
    game::ProgressCommon& common(const char* type) { return app->record.progress[type].common; }
};
