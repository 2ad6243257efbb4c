/*
 * Takes a typed line, from the real keyboard or from the one drawn on the screen, and carries it
 * out as a command. Both keyboards edit the text of the same field object, which is the only place
 * the line is kept. ConsoleDown reads it from there, and obey runs it through ProgressRunner and
 * returns the answer to show.
 */
#include "game/cheater/text_console.hpp"

#include "engine/characters.hpp"
#include "game/cheater/faces.hpp"
#include "game/cheater/runner.hpp"
#include "game/shared/level.hpp"
#include "game/shared/log.hpp"
#include "game/shared/room.hpp"

#include <algorithm>

namespace game {

using engine::Kind;
using engine::Object;

namespace {
const std::string field = "ted_cheater_execute", keys = "cheater_console_keyboard_keys";
constexpr std::size_t longest_line = 60;

// By layout, then by shift, then by row. A blank stands for a key that types nothing of its own.
// clang-format off
constexpr std::string_view labels[2][2][4] = {
    {{"1234567890 ", "#/{}()*:\"", " []+=-_; ", " , ."}, {"1234567890 ", "#\\{}()*:'", " []+=-_; ", " , ."}},
    {{"qwertyuiop ", "asdfghjkl",  " zxcvbnm ", " , ."}, {"QWERTYUIOP ", "ASDFGHJKL",  " ZXCVBNM ", " , ."}},
};
// clang-format on
constexpr float key_pitch = 56, row_starts[] = {-280, -252, -224, -224};

// Rows and keys count from 0 in the code and from 1 in the names: row 0, key 10 ends in _1_11,
// which is how the layout's own keys are bound below.
std::string key_name(std::size_t row, std::size_t key) {
    return keys + "_" + std::to_string(row + 1) + "_" + std::to_string(key + 1);
}
}  // namespace

TextConsole::TextConsole(Level& level) : level_(level) {
    level.scene[field].raw = true;
    level.bind(
        level.scene["spr_cheater_execute_field"], [this] { listen(true); }, CURSOR_HAND);
    bind_face(level.engine, "spr_cheater_console_clear", [this] { level_.scene[field].text.clear(); });
    bind_face(
        level.engine, "spr_cheater_console_keyboard", [this] { toggle_keyboard(); }, .9f);
    InitKeyboard();
}

// The keys that type are made here; the five others stand in the layout.
void TextConsole::InitKeyboard() {
    engine::Scene& scene = level_.scene;
    for (std::size_t row = 0; row < 4; ++row)
        for (std::size_t key = 0; key < labels[1][0][row].size(); ++key) {
            // The plain letters decide which keys exist. The other label sets need their blanks in
            // the same places, since Update looks up a text object for every label that is not
            // blank.
            if (labels[1][0][row][key] == ' ') continue;
            const std::string name = key_name(row, key);
            Object& face = scene.create(Kind::Sprite, "spr_" + name, keys);
            face.picture = "shape:fill colour=4a5560";
            face.width = face.height = key_pitch - 4;
            // The space bar fills the room between comma and full stop, so the full stop stands at
            // -224 + 56 * 8 = 224.
            const float beyond_space = row == 3 && key == 3 ? 5 : 0;
            face.x = row_starts[row] + key_pitch * (static_cast<float>(key) + beyond_space);
            face.y = key_pitch * static_cast<float>(row);
            Object& label = scene.create(Kind::Text, "txt_" + name, &face);
            label.raw = true, label.input = false;
            // The label is read at the time of the press, so whatever Update last wrote on the key
            // is what it types.
            bind_face(level_.engine, face.name, [this, &label] { type(label.text); });
        }
    const std::pair<const char*, engine::Handler> special[] = {
        {"_1_11", [this] { Backspace(); }},
        {"_3_1", [this] { ShiftDown(); }},
        {"_3_9", [this] { ConsoleDown(), toggle_keyboard(); }},
        {"_4_1", [this] { Switch(); }},
        {"_4_3", [this] { type(" "); }},
    };
    for (const auto& [position, press] : special) bind_face(level_.engine, "spr_" + keys + position, press);
    Update();
}

void TextConsole::listen(bool on) {
    engine::Engine& engine = level_.engine;
    // Closing this console must not take the keyboard from another entry, such as a review note.
    if (!on && engine.focus != field) return;
    engine.focus = on ? field : "";
    engine.entry_length = longest_line;
    engine.entry_selected = false;
    // These handlers are shared by the whole engine, so those of an earlier entry are dropped
    // before Enter is bound to this one.
    engine.typed = engine.entered = {};
    if (on) engine.entered = [this] { ConsoleDown(); };
}

void TextConsole::toggle_keyboard() {
    Object& keyboard = level_.scene[keys];
    show(keyboard, !keyboard.visible);
    // The keyboard starts with small letters each time it is opened, however it was left.
    letters_ = true, shift_ = false;
    Update();
}

void TextConsole::Update() {
    for (std::size_t row = 0; row < 4; ++row)
        for (std::size_t key = 0; const char label : labels[letters_][shift_][row]) {
            if (label != ' ') level_.scene["txt_" + key_name(row, key)].text = label;
            ++key;
        }
    write(level_.scene["txt_" + keys + "_4_1"], letters_ ? "123" : "abc");
}

void TextConsole::ShiftDown() {
    shift_ = !shift_;
    Update();
}

void TextConsole::Switch() {
    letters_ = !letters_, shift_ = false;
    Update();
}

// Shift holds for one key only. The symbol may be a reference to the key's own label, which
// ShiftDown rewrites, so it has to be added first.
void TextConsole::type(const std::string& symbol) {
    std::string& text = level_.scene[field].text;
    // Counted in characters and not in bytes, so an accented letter takes one place of the 60.
    if (engine::characters(text) < longest_line) text += symbol;
    if (shift_) ShiftDown();
}

// Removes a whole character: the bytes that continue it go first, then the one that starts it. An
// empty text stays as it is.
void TextConsole::Backspace() {
    std::string& text = level_.scene[field].text;
    while (!text.empty() && !engine::starts_character(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

void TextConsole::ConsoleDown() {
    const std::string line = level_.scene[field].text;
    LogTrace("Code executed: " + line);
    write(level_.scene["txt_cheater_execute_answer"], obey(line));
}

// Splits at the first blank only, so "room hall" gives the command "room" and the name "hall", and
// a name may itself contain blanks. Names are looked up before anything runs, so an unknown one
// changes nothing and gets its own answer.
std::string TextConsole::obey(const std::string& line) {
    const std::size_t blank = line.find(' ');
    // Without a blank, npos + 1 would wrap to 0 and make the whole line the name, hence the test.
    const std::string command = line.substr(0, blank), name = blank == line.npos ? "" : line.substr(blank + 1);
    const auto answer = [&](const char* id) { return level_.engine.texts.find(id, {&name, 1}); };
    ProgressRunner& runner = level_.service<ProgressRunner>();
    if (command == "room") {
        if (!std::ranges::count(runner.GetRoomNames(), name)) return answer("cheater_no_room");
        runner.go_to(name);
        return answer("cheater_went");
    }
    if (command != "event") return answer("cheater_commands");
    const std::vector<std::string> events = runner.GetProgressNames();
    const auto event = std::ranges::find(events, name);
    if (event == events.end()) return answer("cheater_no_event");
    // Everything not yet done up to the named event is completed with it. If the name lies before
    // the first open event, the range is empty and no event is marked, yet the answer is the same.
    runner.ProgressExecute(runner.ProgressFind(), static_cast<std::size_t>(event - events.begin()));
    return answer("cheater_ran");
}

}  // namespace game
