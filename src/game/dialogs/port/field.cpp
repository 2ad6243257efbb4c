/*
 * Joins a hidden entry, which holds what is typed, with a visible text drawn in its place. The
 * constructor keeps the entry's first text as the prompt and starts draw(), which sets its own
 * timer again each time; so the visible text follows the entry without being told of changes. A
 * press on the well gives the entry the focus, and take() hands out the text and empties both.
 */
#include "game/dialogs/port/field.hpp"

#include "game/interface/button.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Kind;
using engine::Object;

// The entry itself is never drawn: a text beside it shows what may be seen.
Field::Field(engine::Engine& engine, const std::string& name, Secrecy secrecy)
    : engine_(engine),
      entry_("ted_" + name),
      shown_("txt_" + name + "_typed"),
      timer_("tmr_" + name),
      secrecy_(secrecy) {
    Object& entry = engine.scene[entry_];
    entry.kind = Kind::Entry;
    entry.visible = false;
    prompt_ = std::exchange(entry.text, "");
    Object& well = engine.scene.create(Kind::Sprite, "spr_" + name + "_well", entry.parent);
    well.picture = "shape:slot";
    well.x = entry.x, well.y = entry.y, well.width = entry.width, well.height = entry.height;
    Object& shown = engine.scene.create(Kind::Text, shown_, &well);
    shown.raw = true;
    shown.input = false;
    shown.text_size = 22;
    engine.scene.create(Kind::Timer, timer_, &well);
    make_button(engine, {.area = well.name, .press = [this] { focus(); }});
    draw();
}

void Field::focus() {
    engine_.focus = entry_;
    engine_.entry_length = 34;
    engine_.entered = {};
}

bool Field::empty() const { return engine_.scene[entry_].text.empty(); }

std::string Field::take() {
    // Another field's focus is left alone.
    if (engine_.focus == entry_) engine_.focus.clear();
    engine_.scene[shown_].text.clear();
    return std::exchange(engine_.scene[entry_].text, "");
}

void Field::draw() {
    const std::string& typed = engine_.scene[entry_].text;
    const bool focused = engine_.focus == entry_;
    Object& shown = engine_.scene[shown_];
    // Counts characters, not bytes: UTF-8 continuation bytes are skipped, so a letter of two bytes
    // shows one star.
    if (secrecy_ == Secret)
        shown.text.assign(
            static_cast<std::size_t>(std::ranges::count_if(typed, [](char c) { return (c & 0xC0) != 0x80; })), '*');
    else shown.text = typed;
    // The prompt stands in for an empty entry, even a secret one, and is drawn at half strength.
    if (typed.empty()) shown.text = engine_.texts.find(prompt_);
    if (focused) shown.text += "|";
    shown.alpha = typed.empty() ? .5f : 1;
    engine_.motion.timer(timer_, .03, [this] { draw(); });
}

}  // namespace game
