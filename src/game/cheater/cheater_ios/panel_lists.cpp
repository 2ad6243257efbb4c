/*
 * Turns a vector of named actions into rows under one list object, scrolls them behind a cropped
 * frame and shades them by typed text. CheIOS_list_update() is the centre: it throws the old list
 * away, makes the new rows, fills rows_ and works out the scroll ratio value_, which dragging then
 * uses. The filter reads names back from the rows' text objects by way of rows_, so the two must
 * be kept in step. The keys are made once, in the constructor, and shown for the progress list
 * only. What was typed lasts until CheIOS_clk() empties it.
 */
#include "game/cheater/cheater_ios/panel_lists.hpp"

#include "game/cheater/cheater_ios/tools.hpp"
#include "game/cheater/faces.hpp"
#include "game/cheater/runner.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
const std::string frame = "obj_dialog_cheater_list_full", list = "obj_dialog_cheater_list",
                  handle = "spr_dialog_cheater_scroll", keyboard = "obj_dialog_cheater_keyboard";
constexpr float row_height = 32, rows_in_sight = 16, list_top = -233, handle_way = 474, key_pitch = 54;
constexpr std::size_t longest_filter = 15;
constexpr std::string_view key_rows[] = {"1234567890", "qwertyuiop", "asdfghjkl_", "zxcvbnm"};

// clang-format off
constexpr struct { const char* part; float red, green, blue; } word_colours[] = {
    {"win_", 1, .7f, .7f}, {"opn_", 1, .7f, .7f}, {"vid_", .7f, .7f, 1}, {"clk_", .7f, .7f, 1}, {"use_", .7f, 1, .7f},
    {"mg_", 1, .7f, .7f},  {"ho_", .7f, .7f, 1},
};
// clang-format on

bool has(const std::string& text, std::string_view part) { return text.find(part) != text.npos; }
std::string key_name(char key) { return "wnd_cheater_ios_keyboard_" + (key == '\b' ? "back" : std::string(1, key)); }
}  // namespace

PanelLists::PanelLists(Level& level) : level_(level) {
    level.scene[handle][Pointing::Drag] = [this] { CheIOS_drag(); };
    Object& sight = level.scene["obj_dialog_cheater_full"];
    // Rows are centred on their y, so the crop begins half a row above list_top: from -249 to 263,
    // which is just 16 rows of 32.
    sight.crop = {-120, list_top - row_height / 2, 240, rows_in_sight * row_height};
    sight.cropped = true;
    make_keys();
}

void PanelLists::CheIOS_progress_update() {
    ProgressRunner& runner = level_.service<ProgressRunner>();
    std::vector<ListEntry> entries;
    for (const std::string& event : runner.GetProgressNames()) {
        // Done events are pushed too, without an action, so that entries.size() stays the event's
        // index in the full list. ProgressFind is asked at the press, not while the list is built.
        const auto run = [&runner, last = entries.size()] { runner.ProgressExecute(runner.ProgressFind(), last); };
        entries.push_back({event, level_.progress.IsEventDone(event) ? engine::Handler() : run});
    }
    CheIOS_list_update(entries, "progress");
}

void PanelLists::CheIOS_room_update() {
    std::vector<ListEntry> entries;
    for (const std::string& room : level_.service<ProgressRunner>().GetRoomNames())
        entries.push_back({room, [this, room] { level_.service<ProgressRunner>().go_to(room); }});
    CheIOS_list_update(entries, "room");
}

void PanelLists::CheIOS_list_update(const std::vector<ListEntry>& entries, const std::string& type, bool stays) {
    engine::Scene& scene = level_.scene;
    // The old list goes first, because the new one takes the same name.
    if (Object* old = scene.find(list)) scene.erase(*old);
    scene.create(Kind::Object, list, "obj_dialog_cheater_full").y = list_top;
    rows_.clear();
    // The number in a name counts entries, the place counts rows: if the first of three has no
    // action, the others are named _2 and _3 but begin at the top.
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (entries[i].callFunc) add_row("_dialog_cheater_" + type + "_" + std::to_string(i + 1), entries[i], stays);

    // Hidden height over the handle's way. 20 rows leave 4 out of sight, and 4 * 32 / 474 is about
    // .27; with 16 rows or fewer it is 0 and the scroll bar is hidden.
    value_ = std::max(0.f, static_cast<float>(rows_.size()) - rows_in_sight) * row_height / handle_way;
    scene[handle].y = 0;
    show(scene["obj_dialog_cheater_scroll_full"], value_ > 0);
    show(scene[frame], true);
    show(scene[keyboard], type == "progress");
    if (type == "progress") filter();
}

void PanelLists::add_row(const std::string& name, const ListEntry& entry, bool stays) {
    engine::Scene& scene = level_.scene;
    Object& row = scene.create(Kind::Object, "obj" + name, list);
    row.y = row_height * static_cast<float>(rows_.size());
    rows_.push_back(name);

    Object& back = scene.create(Kind::Sprite, "spr" + name, &row);
    back.picture = "shape:fill colour=3c444c";
    back.width = 240, back.height = row_height;
    back[Pointing::Press] = [this, act = entry.callFunc, stays] {
        act();
        if (!stays) CheIOS_clk();
    };
    // The row is already counted in rows_ here, so the second, the fourth and so on are grey; a
    // win event is tinted wherever it stands.
    if (has(entry.name, "win_")) paint(back, 1, .7f, .7f);
    else if (rows_.size() % 2 == 0) paint(back, .5f, .5f, .5f);

    Object& text = scene.create(Kind::Text, "txt" + name, &row);
    text.text_size = 17, text.input = false;
    write_from(level_.engine, text, entry.name, -110);
    // Looked for anywhere in the name, and the first entry wins: win_ho_1 takes the colour of
    // win_, not that of ho_.
    const auto colour = std::ranges::find_if(word_colours, [&](const auto& row) { return has(entry.name, row.part); });
    if (colour != std::end(word_colours)) paint(text, colour->red, colour->green, colour->blue);
}

void PanelLists::CheIOS_clk() {
    filter_.clear();
    show(level_.scene[frame], false);
    show(level_.scene[keyboard], false);
}

void PanelLists::CheIOS_drag() {
    // The pointer may leave the handle's way; the clamp keeps the list from running past either
    // end. With the pointer at 257 the way is 237, half of 474, and a list of 20 rows moves up by
    // 64.
    const float way = std::clamp(level_.engine.pointer.at().y - 20, 0.f, handle_way);
    level_.scene[handle].y = way;
    level_.scene[list].y = list_top - way * value_;
}

// ---- the keyboard

void PanelLists::make_keys() {
    engine::Scene& scene = level_.scene;
    // This key is not in key_rows: only its press is bound here, and no face is made for it.
    scene[key_name('\b')][Pointing::Press] = [this] { tap('\b'); };
    for (std::size_t row = 0; row < std::size(key_rows); ++row)
        for (std::size_t column = 0; column < key_rows[row].size(); ++column) {
            const char key = key_rows[row][column];
            Object& face = scene.create(Kind::Sprite, key_name(key), keyboard);
            face.picture = "shape:fill colour=4a5560";
            face.width = face.height = key_pitch - 4;
            face.x = key_pitch * static_cast<float>(column), face.y = key_pitch * static_cast<float>(row);
            face[Pointing::Press] = [this, key] { tap(key); };
            Object& label = scene.create(Kind::Text, "txt_" + face.name, &face);
            label.input = false;
            write(label, {key});
        }
}

void PanelLists::tap(char key) {
    level_.audio.PlayAudio(Audio::Sfx, is_earlier_panel(level_) ? "assets/levels/common/keyboard/aud_enter_name"
                                                                : "assets/levels/common/port/keyboard/aud_enter_name");
    level_.engine.motion.tween(key_name(key), engine::Colour,
                               {{0, 0, 1, 1, 1}, {.15f, 0, .6f, .6f, .6f}, {.3f, 0, 1, 1, 1}});
    // A sixteenth character is dropped, and the back key on an empty text changes nothing.
    if (key != '\b' && filter_.size() < longest_filter) filter_ += key;
    if (key == '\b' && !filter_.empty()) filter_.pop_back();
    filter();
}

// Shades the rows that do not match, unless none does.
void PanelLists::filter() {
    engine::Scene& scene = level_.scene;
    // An empty filter is found in every text, so all rows stay bright.
    const auto matches = [&](const std::string& row) { return has(scene["txt" + row].text, filter_); };
    const auto found = std::ranges::count_if(rows_, matches);
    for (const std::string& row : rows_) {
        const float light = found == 0 || matches(row) ? 1 : .3f;
        // The parent of plate and text is painted, so both keep the colours that add_row() gave
        // them.
        paint(scene["obj" + row], light, light, light);
    }
    Object& count = scene["txt_dialog_cheater_keyboard_info"];
    write(scene["txt_dialog_cheater_keyboard"], filter_);
    write(count, filter_.empty() ? "" : found ? "Found: " + std::to_string(found) : "Not Found");
    paint(count, 1, found ? 1 : 0, 0);
}

}  // namespace game
