// What all system dialogs share: a window laid out by "assets/dialogs/<name>.txt", and the way of its presses.
#pragma once

#include "engine/engine.hpp"
#include "game/platform/platform.hpp"

#include <string>

namespace game {

class App;
class Dialogs;
class Level;

class Dialog {
public:
    Dialog(const Dialog&) = delete;
    virtual ~Dialog() = default;

    // Runs when the window has been put up, and again for every further request while it is up.
    virtual void Open(const std::string& param) = 0;
    virtual void ButtonMouseDown(const std::string& button, const std::string& param) = 0;
    virtual void Close() { hide(); }  // also what the back key does

    const std::string name;  // "options"; its window is "wnd_dialog_options"
    Configuration data;      // what the platform has handed over for it

protected:
    Dialog(Level&, std::string name);

    void hide();

    // Makes a button of the layout's line "dialog_<name>_<control>", which gives its place, size and text. A press
    // clicks and comes to ButtonMouseDown.
    void add_button(const std::string& control, const std::string& button, const std::string& param = {});
    void add_button(const std::string& side) { add_button("button_" + side, side); }

    struct Sides {
        bool left = false, center = false, right = false;
    };
    void ButtonsSet(Sides);  // which of "dialog_<name>_button_left", "_center" and "_right" are there

    Level& level_;
    App& app_;
    Dialogs& dialogs_;
    engine::Engine& engine_;
    engine::Scene& scene_;
};

}  // namespace game
