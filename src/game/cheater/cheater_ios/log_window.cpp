/*
 * Shows the latest trace entries in a window that scrolls by a dragged handle. Opening it directs
 * the trace into a store shared by all levels and builds text objects from what the store holds;
 * hiding it erases them again. Entries that arrive while it is open appear at the next opening.
 */
#include "game/cheater/cheater_ios/log_window.hpp"

#include "engine/characters.hpp"
#include "game/cheater/faces.hpp"
#include "game/shared/level.hpp"
#include "game/shared/trace.hpp"

#include <algorithm>

namespace game {

using engine::Object;

namespace {
const std::string window = "wnd_dialog_cheater_log_win", lines = "txt_dialog_cheater_log_text",
                  handle = "spr_dialog_cheater_scroll_log_drag";
constexpr std::size_t most_kept = 5000, between_entries = 2, line_length = 100;
constexpr float min_y_log_cur_pos = 135, max_y_log_cur_pos = 716, min_y_scroll_pos = -276;
constexpr float line_height = 20, half_width = 370, height_in_sight = 620;

KeptTrace log_text;  // outlasts the levels

// Moves a cut forward to the start of a character, so that none of several bytes is split.
std::size_t character_at(std::string_view text, std::size_t byte) {
    while (byte < text.size() && !engine::starts_character(text[byte])) ++byte;
    return byte;
}
}  // namespace

void KeptTrace::add(std::string_view entry) {
    std::string text;
    for (const char c : entry) c == '\t' ? text += "    " : text += c;
    // A long entry keeps its last 4998 bytes at most. With the 2 counted between entries it just
    // fits into 5000, so the loop below never drops the entry just added.
    if (constexpr std::size_t most = most_kept - between_entries; text.size() > most)
        text.erase(0, character_at(text, text.size() - most));
    // The size is taken before the text is moved away.
    length_ += text.size() + between_entries;
    entries_.push_back(std::move(text));
    for (; length_ > most_kept; entries_.pop_front()) length_ -= entries_.front().size() + between_entries;
}

LogWindow::LogWindow(Level& level) : level_(level) {
    level.scene[handle][engine::Pointing::Drag] = [this] { CheIOS_LogScrollDrag(); };
    Object& sight = level.scene["dialog_cheater_log_sight"];
    sight.crop = {-half_width, 0, 2 * half_width, height_in_sight};
    sight.cropped = true;
}

void LogWindow::toggle() { level_.scene[window].visible ? CheIOS_LogHide() : CheIOS_LogShow(); }

// Each line is an object of its own, since a text of several lines would be centred.
void LogWindow::CheIOS_LogShow() {
    // The function captures nothing and writes to log_text, so it may still be called when this
    // window is gone.
    redirect_trace([](std::string_view entry) { log_text.add(entry); });
    show(level_.scene[window], true);
    Object& page = level_.scene[lines];
    for (std::string_view rest : log_text.entries())
        while (!rest.empty()) {
            // Ends at a line break, after about 100 bytes or with the entry, whichever comes
            // first: 250 plain letters give lines of 100, 100 and 50.
            const std::size_t end = std::min({rest.find('\n'), character_at(rest, line_length), rest.size()});
            const std::size_t number = page.children.size();
            Object& line = level_.scene.create(engine::Kind::Text, lines + "_" + std::to_string(number), &page);
            line.y = line_height * (static_cast<float>(number) + .5f), line.text_size = 16;
            write_from(level_.engine, line, std::string(rest.substr(0, end)), -half_width);
            // The line break goes too, where there is one; a line cut for its length has none.
            rest.remove_prefix(end + rest.substr(end).starts_with('\n'));
        }
}

void LogWindow::CheIOS_LogHide() {
    show(level_.scene[window], false);
    // Handle and page both return to the top, so that they agree at the next opening.
    level_.scene[handle].y = min_y_scroll_pos;
    Object& page = level_.scene[lines];
    page.y = 0;
    while (!page.children.empty()) level_.scene.erase(*page.children.back());
}

void LogWindow::CheIOS_LogScrollDrag() {
    const float way =
        std::clamp(level_.engine.pointer.at().y, min_y_log_cur_pos, max_y_log_cur_pos) - min_y_log_cur_pos;
    Object& page = level_.scene[lines];
    // What does not fit in sight: 50 lines take 1000, which hides 380. With the pointer halfway
    // down its range the page moves up by 190. Up to 31 lines fit, and the page stays put.
    const float hidden = std::max(0.f, line_height * static_cast<float>(page.children.size()) - height_in_sight);
    level_.scene[handle].y = min_y_scroll_pos + way;
    page.y = -hidden * way / (max_y_log_cur_pos - min_y_log_cur_pos);
}

}  // namespace game
