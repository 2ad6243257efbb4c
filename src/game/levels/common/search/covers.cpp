/*
 * Clears a scene of numbered covers, lets the pieces beneath be taken, and offers the whole once
 * they are gathered. The constructor enters all of these as items of Search. Each find goes
 * through Search first and then TaskPanelUpdate, which works out from what is found what may be
 * pressed next. restore ends in the same call, so a loaded scene follows the same rules.
 */
#include "game/levels/common/search/covers.hpp"

#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
std::string piece(int number, const char* what = "") { return "piece_" + std::to_string(number) + what; }
}  // namespace

CoverSearch::CoverSearch(Level& level, const Owner& owner, const search::Covers& rows)
    : Search(level, owner, rows.scene),
      rows_(rows),
      whole_(rows.last_object ? named(rows.last_object) : thing(rows.last)) {
    // The handler copies items_.back(), so it must be bound right after its own add. The input
    // stays off until TaskPanelUpdate or reveal brings the thing within reach.
    const auto add_out_of_reach = [this](const std::string& task, const std::string& object, Cursor cursor) {
        add(task, object);
        bind(
            object, [this, item = items_.back()] { find(item, {}); }, cursor);
        scene_[object].input = false;
    };
    for (int i = 1; i <= rows.covers; ++i) add(piece(i, "_cover"), thing(piece(i, "_cover")));
    for (int i = 1; i <= rows.pieces; ++i) {
        add_out_of_reach(piece(i, "_item"), thing(piece(i, "_item")), CURSOR_HAND);
        scene_[thing(piece(i))].alpha = 0;
    }
    add_out_of_reach(rows.last.text, whole_, CURSOR_GET);
    scene_[whole_].alpha = 0;
    engine::Object& panel = make_panel("obj_int_taskpanel_" + owner.name);
    scene_.create(engine::Kind::Text, own("txt", "taskpanel"), &panel).input = false;
}

int CoverSearch::left(int of, const char* what) const {
    int number = 0;
    for (int i = 1; i <= of; ++i) number += !found(piece(i, what));
    return number;
}

bool CoverSearch::has_own_panel() const { return left(rows_.covers, "_cover") == 0; }

// The search has to record the item before the panel is brought up to date, since the panel asks
// found().
void CoverSearch::find(const Item& item, FindLook look) {
    Search::find(item, look);
    for (int i = 1; i <= rows_.pieces; ++i)
        if (item.task == piece(i, "_item")) {
            lock();
            motion_.tween(thing(piece(i)), engine::Alpha, {{0, 0, 0}, {.3f, 0, 1}}, {.end = [this] { unlock(); }});
        }
    TaskPanelUpdate();
}

void CoverSearch::TaskPanelUpdate() {
    for (int i = 1; i <= rows_.pieces; ++i)
        scene_[thing(piece(i, "_item"))].input = found(piece(i, "_cover")) && !found(piece(i, "_item"));
    // While a cover is left the list is shown by name, and the rest does not apply.
    if (!has_own_panel()) return;
    show_own_panel();
    const int pieces = left(rows_.pieces, "_item");
    // In a replay the last part of the name is cut off, so "a_b_c" uses the words of "a_b".
    const std::string scene = replay() ? owner.name.substr(0, owner.name.rfind('_')) : owner.name;
    engine::Object& text = scene_[own("txt", "taskpanel")];
    text.text = "str_" + scene + (pieces ? "_task" : "_final");
    text.params[0] = std::to_string(pieces);
    if (pieces || found(rows_.last)) return;
    reveal(whole_);
    apply(rows_.end);
}

// A piece can't be found under a cover that is still there, nor the last thing in a scene that is
// not done.
bool CoverSearch::makes_sense() const {
    for (int i = 1; i <= rows_.pieces; ++i)
        if (found(piece(i, "_item")) && !found(piece(i, "_cover"))) return false;
    return Search::makes_sense() && (entry().done || !found(rows_.last));
}

void CoverSearch::restore() {
    Search::restore();
    for (int i = 1; i <= rows_.pieces; ++i) scene_[thing(piece(i))].alpha = found(piece(i, "_item"));
    TaskPanelUpdate();
}

}  // namespace game
