/*
 * Draws three paged lists, of events, rooms and sounds, as columns of coloured plates. Show()
 * gathers the rows of one type, clears what hung in its hub and creates only the records of the
 * open page, remembering in column_ how many columns were skipped. The arrows and the switch for
 * done events go through Show() again. A press on an event or a room runs its action and then
 * close_; sounds are for reading only. Hovering over an event shades the page up to it.
 */
#include "game/cheater/lists.hpp"

#include "game/cheater/faces.hpp"
#include "game/cheater/runner.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
constexpr float row_height = 20, shade = .75f;

using Colour = std::array<float, 3>;
// From the scale of 0 to 255 to that of 0 to 1, in which the other colours here are given.
constexpr Colour bytes(float red, float green, float blue) { return {red / 255, green / 255, blue / 255}; }
constexpr Colour done_colour{1, 1, .8f};
// clang-format off
constexpr std::pair<std::string_view, Colour> colours[] = {
    {"get", bytes(200, 255, 230)}, {"use", bytes(200, 230, 255)}, {"clk", bytes(250, 230, 230)},
    {"win", bytes(255, 190, 190)}, {"dlg", bytes(255, 230, 180)}, {"see", bytes(255, 180, 150)},
    {"ho", {1, 1, .95f}},          {"mg", {1, .95f, 1}},          {"rm", {1, .95f, .95f}},
};
// clang-format on

Colour colour_of(const std::string& name) {
    for (const auto& [prefix, colour] : colours)
        if (prefix == GetObjectPrefix(name)) return colour;
    // Names with a prefix that is not in the table stay white.
    return {1, 1, 1};
}
}  // namespace

ConsoleLists::ConsoleLists(Level& level, std::function<void()> close) : level_(level), close_(std::move(close)) {
    for (const std::string type : {"progress", "room", "music"})
        for (const auto& [side, by] : {std::pair{"left", -1}, std::pair{"right", 1}})
            level.bind(
                level.scene["obj_cheater_" + type + "_arrow_" + side],
                [this, type, by = by] { Show(type, column_[type] + by); }, by < 0 ? CURSOR_LEFT : CURSOR_RIGHT);
    bind_face(
        level.engine, "spr_cheater_progress_check_back", [this] { ProgressCheckDown(); }, .9f);
}

std::vector<ConsoleLists::Row> ConsoleLists::events() const {
    ProgressRunner& runner = level_.service<ProgressRunner>();
    const std::vector<std::string> names = runner.GetProgressNames();
    std::vector<Row> rows;
    // The action keeps the index in the full list, not the row's place: with the first two events
    // done and hidden, the top row carries index 2. ProgressFind is asked at the press, since
    // progress may have moved on by then.
    for (std::size_t i = 0; i < names.size(); ++i)
        if (const bool done = level_.progress.IsEventDone(names[i]); !done || is_show_done_)
            rows.push_back({names[i], done ? done_colour : colour_of(names[i]),
                            [&runner, i] { runner.ProgressExecute(runner.ProgressFind(), i); }});
    return rows;
}

std::vector<ConsoleLists::Row> ConsoleLists::rooms() const {
    std::vector<Row> rows;
    for (const std::string& name : level_.service<ProgressRunner>().GetRoomNames())
        rows.push_back({name, colour_of(name), [this, name] { level_.service<ProgressRunner>().go_to(name); }});
    return rows;
}

std::vector<ConsoleLists::Row> ConsoleLists::sounds() const {
    std::vector<Row> rows;
    // These rows get no action, so CreateRecord() binds nothing to their plates.
    for (const Audio::Kind kind : {Audio::Sfx, Audio::Env, Audio::MusEnv})
        for (const std::string& path : level_.audio.GetAudio(kind)) rows.push_back({path});
    return rows;
}

void ConsoleLists::Show(const std::string& type, int scroll) {
    const std::vector<Row> rows = type == "progress" ? events() : type == "room" ? rooms() : sounds();
    column_[type] = scroll;
    Object& hub = level_.scene["cheater_" + type + "_names"];
    while (!hub.children.empty()) level_.scene.erase(*hub.children.back());
    // Columns keep their place in the whole list, so the hub is moved left by those skipped.
    hub.x = -RECORD_WIDTH * static_cast<float>(scroll);

    const int count = static_cast<int>(rows.size());
    int last = std::min(count, LINE_MAX_COUNT * (scroll + COLUMN_MAX_COUNT));
    // If a page held 60 of 61 rows, the 61st would be drawn as well and the right arrow stay
    // hidden. Events keep to the page.
    if (type != "progress" && last + 1 == count) ++last;  // one name is not worth another page
    for (int i = LINE_MAX_COUNT * scroll; i < last; ++i) CreateRecord(type, i + 1, rows[static_cast<std::size_t>(i)]);
    show(level_.scene["obj_cheater_" + type + "_arrow_left"], scroll > 0);
    show(level_.scene["obj_cheater_" + type + "_arrow_right"], last < count);
}

void ConsoleLists::CreateRecord(const std::string& type, int number, const Row& row) {
    engine::Scene& scene = level_.scene;
    const int columns_before = (number - 1) / LINE_MAX_COUNT;
    const std::string column = "cheater_" + type + "_column_" + std::to_string(columns_before + 1),
                      name = "cheater_" + type + "_" + std::to_string(number);
    if (!scene.find(column))
        scene.create(Kind::Object, column, "cheater_" + type + "_names").x =
            RECORD_WIDTH * static_cast<float>(columns_before);

    Object& back = scene.create(Kind::Sprite, "spr_" + name, column);
    back.picture = "shape:fill colour=f0f0f0";
    back.width = type == "music" ? 360 : RECORD_WIDTH, back.height = row_height;
    back.y = row_height * static_cast<float>((number - 1) % LINE_MAX_COUNT);
    paint(back, row.colour[0], row.colour[1], row.colour[2]);

    Object& text = scene.create(Kind::Text, "txt_" + name, column);
    text.y = back.y, text.text_size = 15, text.input = false;
    text.font = "ink";
    paint(text, 0, 0, 0);
    // The plate is centred in its column, so its left edge lies half its width to the left; the
    // words begin 3 further in.
    write_from(level_.engine, text, row.text, 3 - back.width / 2);

    if (!row.act) return;
    bind_face(level_.engine, back.name, [this, act = row.act] { act(), close_(); });
    if (type != "progress") return;
    // These replace the two hover handlers that bind_face() has just set, so they must come after
    // it; the press stays bound.
    back[Pointing::Enter] = [this, number] { ProgressMouseOver(number, true); };
    back[Pointing::Leave] = [this, number] { ProgressMouseOver(number, false); };
}

// Shades all the rows that a press would run. Colours are set anew, since the page may have changed meanwhile.
void ConsoleLists::ProgressMouseOver(int number, bool over) {
    // Set here because the hover handlers of bind_face(), which would do it, are replaced for
    // these rows.
    level_.engine.pointer.cursor = over ? CURSOR_HAND : CURSOR_DEFAULT;
    level_.scene["spr_cheater_progress_arrow_left"].red = over ? 0 : 1;
    // Begins with the first row of the open page, since no records are made for the columns before
    // it.
    for (int i = LINE_MAX_COUNT * column_["progress"] + 1; i <= number; ++i) {
        const std::string name = "cheater_progress_" + std::to_string(i);
        const Object* text = level_.scene.find("txt_" + name);
        // The page may have been rebuilt with fewer rows; then there is nothing further to colour.
        if (!text) return;
        const Colour colour = level_.progress.IsEventDone(text->text) ? done_colour : colour_of(text->text);
        const float part = over ? shade : 1;
        paint(level_.scene["spr_" + name], colour[0] * part, colour[1] * part, colour[2] * part);
    }
}

void ConsoleLists::ProgressCheckDown() {
    is_show_done_ = !is_show_done_;
    level_.scene["txt_cheater_progress_check"].text = is_show_done_ ? "cheater_hide_done" : "cheater_show_done";
    Show("progress");
}

}  // namespace game
