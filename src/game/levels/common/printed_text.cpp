/*
 * Prints a text through a chain of timers, one letter at a time. ShowLetter calls itself until the
 * words run out, and ShowText finishes the print, early or on time, and runs the callback.
 */
#include "game/levels/common/printed_text.hpp"

#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

void PrintedText::PrintText(const std::string& obj, const std::string& text_id, double time,
                            std::function<void()> end) {
    // A print still running on this object is completed first, callback included.
    ShowText(obj);
    prints_[obj] = {text_id, time, std::move(end)};
    level_.scene.create(engine::Kind::Timer, "tmr_" + obj, obj);
    // While printing, the object holds the words themselves; ShowText puts the text id back and
    // clears this.
    level_.scene[obj].raw = true;
    ShowLetter(obj, 0);
}

void PrintedText::ShowLetter(const std::string& obj, std::size_t shown) {
    const Print& print = prints_.at(obj);
    const std::string words = level_.engine.texts.find(print.text_id);
    if (shown >= words.size()) return ShowText(obj);
    std::size_t next = shown + 1;
    while (next < words.size() && (words[next] & 0xC0) == 0x80) ++next;  // never half a letter
    level_.scene[obj].text = words.substr(0, next);
    // The wait follows the bytes: a two-byte letter among ten bytes with a time of 3 waits 0.6.
    level_.engine.motion.timer("tmr_" + obj,
                               print.time * static_cast<double>(next - shown) / static_cast<double>(words.size()),
                               [this, obj, next] { ShowLetter(obj, next); });
}

void PrintedText::ShowText(const std::string& obj) {
    // Taken out before the callback runs, so that the callback may start a new print on the same
    // object.
    const auto print = prints_.extract(obj);
    if (!print) return;
    level_.scene.erase("tmr_" + obj);
    level_.audio.StopAudio(Audio::Sfx, "common/audio/aud_global_task_print");
    level_.scene[obj].text = print.mapped().text_id;
    level_.scene[obj].raw = false;
    if (print.mapped().func_end) print.mapped().func_end();
}

}  // namespace game
