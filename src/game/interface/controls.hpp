// The buttons, check boxes and sliders of dialogs and screens. Each is one line of a layout, which gives its place,
// its size and its text; its parts and its look under the pointer are made here.
#pragma once

#include "engine/engine.hpp"

#include <string>

namespace game {

// Gives the line `control` a plate, the light "spr_<control>_focus" and the caption "txt_<control>".
void make_text_button(engine::Engine&, const std::string& control, std::function<void()> press);
void enable_button(engine::Engine&, const std::string& control, bool enabled);  // one that is not is greyed

// A box at the left end of the line "dialog_<name>" with the words "txt_dialog_<name>" beside it. Its mark,
// "spr_dialog_<name>_check_light", is left to the caller. A choice among several is round.
enum class Check { Switch, Choice };
void make_check(engine::Engine&, const std::string& name, Check, std::function<void()> press);

// The line "dialog_<name>_scroll" stands at the left end of the track; its text is written in front of it.
class Slider {
public:
    static constexpr float slider_width = 218;

    struct Hooks {
        std::function<void(float part)> ScrollSet;  // 0 to 1
        std::function<void()> pressed = {}, dragged = {}, dropped = {};
    };
    Slider(engine::Engine&, std::string name, Hooks);
    Slider(const Slider&) = delete;

    void place(float part);  // shows it and tells nobody

private:
    void ScrollDown();
    void ScrollDrag();
    void ScrollDrop();
    void ScrollSet(float x);
    void move_knob(float x);
    void hover(bool over);
    float pointer_x() const;

    engine::Engine& engine_;
    const std::string name_, track_, handle_, knob_;
    const Hooks hooks_;
    float slider_offx_ = 0;
};

}  // namespace game
