/*
 * Shows the rooms as areas on a sheet, with marks for their state, and lets the player travel by
 * pressing one. Show refreshes the marks and the player's figure before it fades the page in;
 * Close fades it out, and closed clears up afterwards. During both fades a blocker takes the
 * presses. Pressing a room lights it up, and letting go sets off for it.
 */
#include "game/interface/int_map.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/interface/reveal.hpp"
#include "game/levels/common/boards.hpp"
#include "game/levels/common/gates.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <utility>

namespace game {

using engine::Pointing;

namespace {
constexpr float hover_time = .3f, lit_time = 2, bonus_delay = .01f;
constexpr const char *page = "int_map_impl", *blocker = "int_map_input", *room_layer = "obj_int_map_impl_room",
                     *player = "obj_map_marker_player", *press_timer = "tmr_map_port_click";
constexpr const char* boards[] = {"achievements", "collectibles", "collectibles2"};
const Reveal fade{.group = page};

void switch_on(engine::Object& object, bool on) { object.active = object.visible = object.input = on; }
}  // namespace

Map::Map(Level& level, float z)
    : Widget(level, "int_map", z, Seen::InPlay, Notch::Ignored), rooms_(draw_map_sheet(level, scene_[room_layer])) {
    const auto bind = [this](const std::string& button, std::function<void()> press) {
        make_button(engine_, {.area = "obj_map_btn_" + button,
                              .glow = "spr_map_btn_" + button + "_focus",
                              .press = std::move(press),
                              .in = engine::Linear,
                              .out = engine::Linear});
    };
    bind("close", [this] {
        Close();
        level_.service<MapMarks>().MapLeave();
    });
    for (const std::string board : boards) bind("bonus_" + board, [this, board] { go_to_board("rm_" + board); });
    // The handlers hold references to the elements of rooms_, so that list must not grow, shrink
    // or be replaced after this.
    for (const MapRoom& room : rooms_) {
        const auto hover = [this, &room](bool over) {
            engine_.pointer.cursor = CURSOR_DEFAULT;
            if (over) level_.SetCursor(CURSOR_HAND);
            fade_to(engine_, room.area() + "_focus", over ? 1 : 0, hover_time);
        };
        engine::Object& area = scene_[room.area()];
        area[Pointing::Enter] = [hover] { hover(true); };
        area[Pointing::Leave] = [hover] { hover(false); };
        area[Pointing::Press] = [this, &room] { light(room); };
        area[Pointing::Release] = [this, &room] { travel(room); };
    }
    for (const char* words : {"task", "no_task", "player"}) scene_[std::string("txt_map_legend_") + words].font = "ink";
    scene_[page].cached = true;
}

bool Map::shown() const { return scene_[page].visible; }

// The blocker alone guards the fades. The level's lock is a plain switch: to lift it at the end of the fade would set
// free a scene of the story that began when the close-ups were put away.
void Map::Show() {
    open_ = true;
    switch_on(scene_[room_layer], true);
    scene_[page].input = false;
    scene_[blocker].input = true;
    const bool tells_tasks = allows(level_.app.record, Help::Tasks);
    scene_["spr_map_legend_task"].visible = scene_["txt_map_legend_task"].visible = tells_tasks;
    scene_["txt_map_legend_no_task"].text = tells_tasks ? "str_map_legend_no_task" : "str_map_legend_open";
    for (const MapRoom& room : rooms_) mark(room);
    place_player();
    for (const std::string board : boards)
        scene_["obj_map_btn_bonus_" + board].visible = scene_.find("rm_" + board) != nullptr;
    reveal(engine_, fade, [this] {
        scene_[blocker].input = false;
        // The ambience is noted only once the page is fully in. A map closed earlier has none
        // noted and leaves the sound as it is.
        ambience_ = level_.audio.GetAudio(Audio::Env);
    });
    if (auto* hint = level_.interface.find<HintDialog>()) hint->Hide();
    if (auto* captions = level_.interface.find<CaptionBar>()) captions->Hide();
}

void Map::mark(const MapRoom& room) {
    const MapMarks::Marks marks = level_.service<MapMarks>().of(room.key);
    // A room never visited shows only its cover and the undiscovered mark. One visited but locked
    // shows its label and the blocked mark and takes no press. An open one shows exactly one of
    // the two task marks.
    const bool open = marks.visited && !marks.locked;
    // After a load a room only catches up with the story when it is entered; its picture must not wait for that.
    if (marks.visited) level_.events.CallRoomEventHandlers("rm_" + room.key);
    scene_[room.area()].input = open;
    scene_[room.area() + "_off"].visible = scene_[room.marker("undiscovered")].visible = !marks.visited;
    scene_[room.label()].visible = marks.visited;
    scene_[room.marker("blocked")].visible = marks.visited && marks.locked;
    scene_[room.marker("task")].visible = open && marks.task;
    scene_[room.marker("no_task")].visible = open && !marks.task;
}

void Map::place_player() {
    std::string here = level_.service<MapMarks>().pos_player();
    // A game that was loaded in a scene or mini-game has not come there through its room.
    if (const auto out = level_.relations.find(level_.room.GetCurrent());
        out != level_.relations.end() && !out->first.starts_with("rm_") && !out->second.empty())
        here = GetObjectName(out->second);
    // If no room on the sheet has this key, the figure stays as it was.
    for (const MapRoom& room : rooms_)
        if (room.key == here) {
            scene_.attach(player, room.marker("player_place"));
            scene_[player].visible = true;
        }
}

void Map::light(const MapRoom& room) {
    // The room lit before goes dark first, since lit_ remembers only one and its light would
    // otherwise stay on.
    put_out_light();
    lit_ = room.area();
    level_.SetCursor(CURSOR_HAND);
    level_.service<Gates>().PopupShow(room.key);
    scene_[lit_ + "_on"].alpha = 1;
    motion_.timer(press_timer, lit_time, [this] { put_out_light(); });
}

void Map::put_out_light() {
    // An empty name means that nothing is lit. This makes the call harmless from the timer, from
    // Close and from light alike.
    if (lit_.empty()) return;
    motion_.stop(press_timer);
    level_.SetCursor(CURSOR_DEFAULT);
    level_.service<Gates>().PopupHide();
    // The exchange hands out the old name for the picture and clears lit_ in the same step.
    scene_[std::exchange(lit_, "") + "_on"].alpha = 0;
}

void Map::travel(const MapRoom& room) {
    const std::string to = "rm_" + room.key;
    // Nobody walks out of a conversation that has begun behind the map.
    if (level_.room.GetCurrent() != to && !level_.service<Talks>().talking()) level_.room.GotoRoom(to);
    Close();
}

void Map::go_to_board(const std::string& board) {
    if (level_.service<Talks>().talking()) return Close();
    // The map closes a moment after the board has been asked for, not before. During a
    // conversation it closes at once and no board opens.
    motion_.timer("tmr_map_btn_bonus", bonus_delay, [this] { Close(); });
    EnterRmWithoutInterface(level_, board);
}

void Map::Close() {
    // Only the first Close after a Show gets through, so the fade and what follows it run once.
    if (!std::exchange(open_, false)) return;
    put_out_light();  // its timer is about to stand still with the page
    if (auto* tips = level_.interface.find<TutorialBox>()) tips->withdraw("str_tutorial_page_13");
    scene_[blocker].input = true;
    conceal(engine_, fade, [this] { closed(); });
}

// This waits for the end of the fade: the rooms must stay visible until the page is gone, and the
// blocker must hold until then.
void Map::closed() {
    switch_on(scene_[room_layer], false);
    scene_[blocker].input = false;
    level_.service<Talks>().PlayDialogTimer();
    // The noted sound is taken out as it is played, so the next closing can't bring back an old
    // one.
    if (!ambience_.empty()) level_.audio.EnvPlay(std::exchange(ambience_, {}));
}

}  // namespace game
