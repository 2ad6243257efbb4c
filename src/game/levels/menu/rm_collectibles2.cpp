/*
 * Shows four pictures made of puzzle pieces, each as a small panel and as a close-up that flies
 * out of it. Update() sets everything from the record. A press on a panel then runs through
 * CheckSubroom(), OpenSubroom() and fly() to the reveal of new pieces, and the last of these leads
 * to the whole picture. Flights and reveals lock the input and hand on to each other through their
 * end callbacks, so every path has to end in an unlock.
 */
#include "game/levels/menu/rm_collectibles2.hpp"

#include "game/levels/common/collectibles.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
// The division drops a remainder: the count must be a multiple of four, or the last pieces would
// belong to no panel.
constexpr int panels = 4, per_panel = puzzle_pieces.count / panels;
constexpr float flight_time = .3f, reveal_time = .5f;

// The replays and the secret room count like the bonus chapter, so no panel is closed while one of
// them is in use.
constexpr std::pair<std::string_view, int> levels_numbers[] = {{"level1", 1},   {"level2", 2},   {"level3", 3},
                                                               {"levelext", 4}, {"levelscr", 4}, {"secretroom", 4}};

// Pieces are numbered on across the panels: the second begins at per_panel + 1.
std::vector<int> pieces_of(int panel) {
    std::vector<int> pieces;
    for (int k = 1; k <= per_panel; ++k) pieces.push_back((panel - 1) * per_panel + k);
    return pieces;
}

std::string named(const char* before, int panel, const std::string& after = {}) {
    return before + std::to_string(panel) + after;
}
std::string panel_of(int panel) { return named("obj_collectibles2_lvl_", panel); }
std::string close_up(int panel) { return named("obj_zz_collectibles2_", panel); }
std::string whole_picture(int panel) { return named("anm_collectibles2_", panel, "_all"); }
std::string invitation(int panel) { return named("txt_collectibles2_lvl_", panel, "_new"); }
// The piece keeps its running number here: panel 2 with piece 9 gives
// "spr_collectibles2_2_puzzle_9".
std::string large(int panel, int piece) { return named("spr_collectibles2_", panel, named("_puzzle_", piece)); }
std::string small(int panel, int piece) { return large(panel, piece) + "_mini"; }
}  // namespace

void PiecesBoard::Init() {
    // This button goes back one step, from the close-up to the board or from the board to where it
    // was opened. The next one leaves from either.
    bind_button("obj_collectibles2_btn_exit", "spr_collectibles2_btn_exit_focus",
                [this] { open_ ? CloseSubroom() : Hide(); });
    bind_button("obj_collectibles2_btn_close", "anm_collectibles2_btn_close_focus", [this] { Hide(); });
    for (int panel = 1; panel <= panels; ++panel) {
        engine::Object& area = scene_[panel_of(panel)];
        area[engine::Pointing::Press] = [this, panel] { CheckSubroom(panel); };
        area[engine::Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
        area[engine::Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
        for (const int piece : pieces_of(panel))
            cut_out(large(panel, piece), piece), cut_out(small(panel, piece), piece);
    }
}

// Each piece is the whole picture, seen through its own outline.
void PiecesBoard::cut_out(const std::string& look, int piece) {
    engine::Object& picture = scene_[look];
    engine::Object& outline = scene_.create(engine::Kind::Sprite, look + "_outline", &picture);
    // Outlines are numbered within a panel, so the first piece of each panel gets number 1 again.
    outline.picture = named("shape:jigsaw piece=", (piece - 1) % per_panel + 1);
    outline.width = picture.width, outline.height = picture.height;
    // It serves as a mask and is not to be drawn itself.
    outline.visible = false;
    picture.mask = outline.name;
}

void PiecesBoard::Update() {
    // The board can be left with a close-up still open, so each opening starts from none, and the
    // loop hides them all.
    open_ = 0;
    for (int panel = 1; panel <= panels; ++panel) {
        scene_[close_up(panel)].visible = scene_[close_up(panel)].input = false;
        set_look(panel_of(panel) + "_state", reached(panel));
        int sum = 0, new_ones = 0;
        for (const int piece : pieces_of(panel)) {
            set_look(large(panel, piece), shown(piece));
            set_look(small(panel, piece), shown(piece));
            // Truth values add up as 0 or 1: with five found and three of them shown, sum is 5 and
            // new_ones is 2.
            sum += found(piece), new_ones += found(piece) && !shown(piece);
        }
        set_look(invitation(panel), new_ones > 0);
        scene_[named("txt_collectibles2_lvl_", panel, "_count")].params = {std::to_string(sum),
                                                                           std::to_string(per_panel)};
        // Goes by the pieces shown, not found: a picture whose last piece is new stays in pieces
        // until its close-up is opened.
        set_complete(panel, complete(panel));
    }
    show_way_to_missing("txt_collectibles2_missing",
                        level_.service<Collectibles>().Collectibles2GetDoneItems() < puzzle_pieces.count);
}

int PiecesBoard::chapter_in_use() const {
    const std::string& chapter = app_.record.progress[app_.record.currentprogress].common.chapter;
    for (const auto& [level, number] : levels_numbers)
        if (level == chapter) return number;
    // A chapter that is not in the table, such as an empty name, leaves the first panel.
    return 1;
}

bool PiecesBoard::reached(int panel) const {
    const ProgressCommon &story = app_.record.progress["std"].common, &bonus = app_.record.progress["ext"].common;
    // The first three panels count as reached once the story is won; the fourth needs the bonus
    // chapter won or at least begun.
    return panel <= chapter_in_use() || (panel < panels ? story.gamewin : bonus.gamewin || bonus.gamestart);
}

bool PiecesBoard::found(int piece) const {
    return level_.service<Collectibles>().IsGetCollect2(puzzle_pieces.event(piece));
}
bool PiecesBoard::shown(int piece) const { return found(piece) && revealed(puzzle_pieces.event(piece)); }
bool PiecesBoard::complete(int panel) const {
    return std::ranges::all_of(pieces_of(panel), [this](int piece) { return shown(piece); });
}

// Not the same test as reached(): a won story opens the fourth panel too, even before the bonus
// chapter has begun.
void PiecesBoard::CheckSubroom(int panel) {
    auto& progress = app_.record.progress;
    if (progress["ext"].common.gamewin || progress["std"].common.gamewin || panel <= chapter_in_use())
        OpenSubroom(panel);
}

void PiecesBoard::OpenSubroom(int panel) {
    // The close-up counts as open only when it has arrived, and the reveals wait for that as well,
    // so they are seen at full size.
    fly(panel, true, [this, panel] {
        open_ = panel;
        set_look(invitation(panel), false);
        for (const int piece : pieces_of(panel))
            if (found(piece) && !shown(piece)) ShowAnimPart(panel, piece);
    });
}

void PiecesBoard::CloseSubroom() {
    fly(open_, false, [this] { open_ = 0; });
}

void PiecesBoard::fly(int panel, bool out, engine::End end) {
    const std::string flier = close_up(panel);
    // Both ends of the flight are given in the coordinates of this screen, whatever the panel's
    // own parent is.
    const engine::Point home = scene_.position_in(scene_[panel_of(panel)], scene_[name]), middle{512, 384};
    // Outwards the scale goes from 0 to 1, on the way back from 1 to 0.
    const float from = out ? 0 : 1, to = 1 - from;
    scene_[flier].visible = true;
    level_.items.Lock(true);
    motion_.tween(flier, engine::Position,
                  {{0, 0, out ? home : middle}, {flight_time, engine::SlowBoth, out ? middle : home}});
    // Position and scale take equally long, so one end callback is enough for both.
    motion_.tween(flier, engine::Scale, {{0, 0, from, from}, {flight_time, engine::SlowBoth, to, to}},
                  {.end = [this, flier, out, end = std::move(end)] {
                      // Unlocked before end() is called, because that may begin reveals, which
                      // lock again. The other way round, the input would be free while they run.
                      level_.items.Lock(false);
                      scene_[flier].visible = scene_[flier].input = out;
                      end();
                  }});
}

// Reveals that begin together end in the same step: each of them frees the input, or each goes on to the whole picture.
void PiecesBoard::ShowAnimPart(int panel, int piece) {
    // Marked before the fade, so that when the last two pieces appear together both ends find the
    // panel complete. Marked at the end, the first would free the input while the second went on
    // to the picture.
    set_revealed(puzzle_pieces.event(piece));
    level_.items.Lock(true);
    motion_.tween(small(panel, piece), engine::Alpha, {{0, 0, 0}, {reveal_time, 0, 1}});
    motion_.tween(large(panel, piece), engine::Alpha, {{0, 0, 0}, {reveal_time, 0, 1}}, {.end = [this, panel] {
                      if (complete(panel)) ShowLevel(panel);
                      else level_.items.Lock(false);
                  }});
}

void PiecesBoard::ShowLevel(int panel) {
    // Stays unseen for the first .5 s and is full at 1 s. The lock taken by the reveal holds until
    // then.
    motion_.tween(whole_picture(panel), engine::Alpha, {{0, 0, 0}, {reveal_time, 0, 0}, {2 * reveal_time, 0, 1}},
                  {.end = [this, panel] {
                      level_.items.Lock(false);
                      set_complete(panel, true);
                  }});
}

// The whole picture comes to life: the eye drifts into it and back.
void PiecesBoard::set_complete(int panel, bool whole) {
    set_look(whole_picture(panel), whole);
    set_look(named("spr_collectibles2_lvl_", panel, "_done"), whole);
    engine::Object &frame = scene_[whole_picture(panel)], &view = scene_[frame.name + "_view"];
    // The crop has the unscaled size of the view, centred on the origin: a view of 400 by 300
    // gives a corner at -200, -150. It does not grow with the view's scale.
    frame.crop = {-view.width / 2, -view.height / 2, view.width, view.height};
    frame.cropped = true;
    // Done for an incomplete picture too, or the movement would run on after a change to a player
    // who lacks pieces.
    motion_.stop_tweens(view.name);
    view.scale_x = view.scale_y = 1;
    if (!whole) return;
    view.looping = true;  // nobody waits for this movement
    // Nine seconds in and nine back; it ends at the scale it began with, so the loop shows no
    // jump.
    motion_.tween(view.name, engine::Scale,
                  {{0, 0, 1, 1}, {9, engine::SlowBoth, 1.12f, 1.12f}, {18, engine::SlowBoth, 1, 1}}, {.loop = true});
}

}  // namespace game
