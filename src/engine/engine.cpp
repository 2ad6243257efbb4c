/*
 * Steps the parts of the engine in turn and replaces one level by another. A request made through
 * switch_level() is only stored; step() carries it out in reload(), before or after the parts have
 * moved, so a callback keeps the scene it is running in. Typed keys and screen modes come in from
 * outside and are answered through callbacks and messages.
 */
#include "engine/engine.hpp"

#include "engine/characters.hpp"
#include "engine/reports_aside.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

Point Engine::text_size(const Object& text) const {
    if (measure) return measure(text);
    const std::string words = text.raw ? text.text : texts.find(text.text, text.params);
    // Twenty bytes at size 30 make a width of 252; within a text_width of 100 that is 3 lines, so
    // 100 by 108.
    const float width = static_cast<float>(words.size()) * text.text_size * .42f;
    const float lines = text.text_width > 0 ? std::ceil(width / text.text_width) : 1;
    return {text.text_width > 0 ? std::min(width, text.text_width) : width, lines * text.text_size * 1.2f};
}

void Engine::type(std::string_view keys) {
    Object* entry = scene.find(focus);
    if (!entry || entry->kind != Kind::Entry) return;
    for (std::size_t at = 0; at < keys.size();) {
        std::size_t next = at + 1;
        while (next < keys.size() && !starts_character(keys[next])) ++next;
        const std::string_view key = keys.substr(at, next - at);
        at = next;
        if (key == "\n") {
            // The handler is copied because it may itself replace `entered`. The keys after Enter
            // are dropped, as the entry may be gone by then.
            if (const auto handler = entered) handler();
            return;
        }
        if (std::exchange(entry_selected, false)) entry->text.clear();
        if (key == "\b") {
            while (!entry->text.empty() && !starts_character(entry->text.back())) entry->text.pop_back();
            if (!entry->text.empty()) entry->text.pop_back();
        } else if (static_cast<unsigned char>(key[0]) >= ' ' && characters(entry->text) < entry_length) {
            entry->text += key;
        }
        if (typed) typed();
    }
}

void Engine::set_screen(ScreenMode mode, bool on) {
    bool& setting = mode == ScreenMode::Full ? settings.fullscreen : settings.widescreen;
    if (setting == on) return;
    // Set before `screen` is asked, so the window already finds the new value; a refusal puts the
    // old one back.
    setting = on;
    const bool forced = mode == ScreenMode::Full && settings.forced_fullscreen;
    const bool taken = !forced && (!screen || screen(mode, on));
    if (!taken) setting = !on;
    messages.send(ScreenModeChanged{taken && mode == ScreenMode::Full, taken && mode == ScreenMode::Wide});
}

void Engine::switch_level(std::function<void()> start) {
    if (!next_level_) next_level_ = std::move(start);
}

void Engine::reload() {
    // Emptied first, so that a switch_level() made by start() itself is kept and carried out at
    // the next check.
    const std::function<void()> start = std::exchange(next_level_, {});
    if (present) present();
    motion.clear();
    flights.clear();
    pointer.clear();
    sounds.stop_all();
    flights.pause(false);
    sounds.pause(false);
    focus.clear();
    typed = entered = {};
    scene.clear();
    loading_ = true;
    start();
    loading_ = false;
    scene.bury();
}

void Engine::step(double seconds) {
    pass_on_reports();
    if (next_level_) reload();
    motion.step(seconds);
    flights.step(seconds);
    sounds.step(seconds);
    pointer.step(seconds);
    scene.bury();
    if (next_level_) reload();
}

}  // namespace engine
