// What a scene holds besides plain finds: pieces to be put in place, things that move at a press, and notes.
#include "game/levels/common/search/search.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Pointing;

namespace {
constexpr float lifted_z = 1000, flight_home = .25f, note_flight = .3f, note_z = 60;
}  // namespace

// ---- Pieces

void Search::bind(const Piece& piece, std::function<void()> placed) {
    // Every piece's place is gathered here and read only at a drop, so a piece bound early is also
    // weighed against the places of those bound after it.
    places_.push_back(piece.place);
    engine::Object& object = scene_[piece.object];
    // A piece that vanishes gets no press of its own, since hand_out starts its drag.
    if (!piece.vanishes)
        bind(
            piece.object, [] {}, CURSOR_HAND);
    // The z is taken at binding, while the piece still lies at rest, but the home is taken anew at
    // each lift. The shadow's alpha is kept too, so that put_back can restore it.
    object[Pointing::DragStart] = [this, piece, z = object.z] {
        engine::Object& taken = scene_[piece.object];
        lifted_ = {piece, {taken.x, taken.y}, z, scene_[piece.shadow].alpha};
        sound("aud_take_inventory");
        scene_.set_z(taken, lifted_z);
        scene_[piece.shadow].alpha = 0;
    };
    // lifted_ is emptied before placed() runs, because the piece is then no longer in the hand and
    // must not be sent home.
    object[Pointing::Drop] = [this, piece, placed = std::move(placed)] {
        if (!lifted_) return;
        if (playable() && lies_in_place(piece)) {
            level_.engine.pointer.cursor = CURSOR_DEFAULT;
            lifted_.reset();
            return placed();
        }
        level_.items.WrongApply();
        put_back();
    };
}

// Touching its place is enough, unless it was plainly aimed at the place next to that.
bool Search::lies_in_place(const Piece& piece) const {
    // With the piece touching both A and B, its middle decides: over A it fits A, over B it does
    // not, and over neither place it still fits A. The find comes first, so a place that has been
    // erased counts as a miss.
    const engine::Pointer& pointer = level_.engine.pointer;
    const engine::Object& object = scene_[piece.object];
    const auto aimed_at = [&, middle = scene_.position_in(object, scene_.root())](const std::string& place) {
        return pointer.covers(scene_[place], middle);
    };
    return scene_.find(piece.place) && pointer.overlap(object, scene_[piece.place]) &&
           (aimed_at(piece.place) || std::ranges::none_of(places_, aimed_at));
}

// On its way home it can't be taken, or that would become its home.
void Search::put_back() {
    // Needs a filled lifted_, which Drop has checked. The exchange empties it at once, and the
    // copy in `was` lives on in the end of the flight.
    const Lifted was = *std::exchange(lifted_, {});
    level_.engine.pointer.cursor = CURSOR_DEFAULT;
    engine::Object& object = scene_[was.piece.object];
    object.input = false;
    // A piece that vanishes is unseen from here on, yet its flight still runs, as its end restores
    // the z and the shadow.
    if (was.piece.vanishes) object.alpha = 0;
    motion_.tween(object.name, engine::Position, {{0, 0, object.x, object.y}, {flight_home, engine::SlowEnd, was.home}},
                  {.end = [this, was] {
                      scene_[was.piece.object].input = !was.piece.vanishes;
                      scene_.set_z(scene_[was.piece.object], was.z);
                      scene_[was.piece.shadow].alpha = was.shadow;
                  }});
}

// The input is locked while the source's clip plays; then the piece appears under the pointer,
// already being dragged. The handlers keep a reference to the row, so the rows must outlive the
// clip.
void Search::hand_out(const search::Preparation& row) {
    lock();
    sound(row.from.sound);
    run(row.from.clip, [this, &row] {
        unlock();
        motion_.show_frame(scene_[named(row.from.clip.object)], 0);
        engine::Object& piece = scene_[named(row.piece)];
        // A flight home from an earlier drop may still be running and would pull the piece out of
        // the hand.
        motion_.stop_tweens(piece.name);
        reveal(piece.name);
        const engine::Point hand = scene_.to_local(scene_[owner.place], level_.engine.pointer.at());
        piece.x = hand.x, piece.y = hand.y;
        level_.engine.pointer.start_drag(piece);
        level_.engine.pointer.cursor = CURSOR_NULL;
    });
}

void Search::prepare(const search::Preparation& row) {
    lock();
    prepare_begin(row);
    searches_.UnmarkTask(owner.name, row.task.text);
    sound(row.sound);
    run(row.clip, [this, &row] {
        unlock();
        prepare_end(row);
    });
}

// Both the piece and its place go before the clip starts, so neither is seen beneath it or can be
// used again.
void Search::prepare_begin(const search::Preparation& row) {
    for (story::Name gone : {row.piece, row.place, row.shadow}) scene_.erase(named(gone));
    apply(row.begin);
}

// Only now does the task's object appear, and the source stops taking presses, since its piece has
// been used.
void Search::prepare_end(const search::Preparation& row) {
    for (const Item& item : items_)
        if (row.task == item.task) reveal(item.object);
    scene_[named(row.from.object)].input = false;
    apply(row.end);
}

// ---- Diversions

void Search::divert(const search::Diversion& row) {
    const auto remark = [this, &row] {
        if (row.caption) level_.captions.ShowBbt(named(row.caption));
    };
    if (row.caption_first) remark();
    lock();
    sound(row.sound);
    apply(row.begin);
    run(row.clip, [this, &row, remark] {
        unlock();
        if (!row.caption_first) remark();
        // A diversion that happens once is written to the record and stays as its clip left it.
        // Any other goes back to its first frame, ready for the next press.
        if (row.once) remember(row.once, true);
        else motion_.show_frame(scene_[named(row.clip.object)], 0);
        apply(row.end);
    });
}

// ---- Notes

std::string Search::big_of(const search::Note& row) const { return named(story::big_of(row)); }

// There are three kinds: the big picture is an item, so the note is spread out and left open; the
// small one is an item, so the note counts on closing; or neither is, and only then does the
// pointer show a loupe.
void Search::bind(const search::Note& row) {
    const std::string small = named(row.small), big = big_of(row);
    const bool stays_open = item_of(big), counts = stays_open || item_of(small);
    bind(
        small, [this, &row, stays_open] { stays_open ? spread_note(row) : turn_note(row); },
        counts ? CURSOR_DEFAULT : CURSOR_LOUPE);
    if (!stays_open) bind(big, [this, &row] { turn_note(row); });
    engine::Object& close_up = scene_[big];
    close_up.input = close_up.active = false;
    close_up.alpha = 0;
    scene_.set_z(close_up, note_z);
}

void Search::turn_note(const search::Note& row) {
    const std::string small = named(row.small);
    // One handler serves both ways: with open_note_ null the press opens, otherwise it closes. The
    // first press passes no item on; the second passes the small picture's item, if it has one,
    // and that is found .3 seconds later, after the unlock.
    const bool opens = !open_note_;
    open_note_ = opens ? &row : nullptr;
    scene_[small].input = !opens;
    level_.notes.NoteScale(small, big_of(row), row.sound.text);
    lock();
    motion_.after(note_flight, [this, counts = opens ? nullptr : item_of(small)] {
        unlock();
        if (counts) find(*counts);
    });
}

void Search::spread_note(const search::Note& row) {
    engine::Object &small = scene_[named(row.small)], &big = scene_[big_of(row)];
    lock();
    sound(row.sound ? row.sound : "aud_clk_paper");
    small.input = false;
    big.active = true;
    reveal(big.name);
    // The small picture's place is converted to the coordinates of the big one's parent, so the
    // note seems to grow out of it. The unlock hangs on the last of three tweens of equal length.
    motion_.tween(big.name, engine::Position,
                  {{0, 0, scene_.position_in(small, *big.parent)}, {note_flight, engine::SlowBoth, big.x, big.y}});
    motion_.tween(big.name, engine::Scale, {{0, 0, 0, 0}, {note_flight, engine::SlowBoth, 1, 1}});
    motion_.tween(small.name, engine::Alpha, {{0, 0, 1}, {note_flight, 0, 0}}, {.end = [this] { unlock(); }});
}

void Search::close_notes() {
    open_note_ = nullptr;
    for (const search::Note& row : rows_.notes) {
        const std::string small = named(row.small), big = big_of(row);
        // The big picture's item goes before the small one's, as in bind. A note already found is
        // erased whole; one that is no item, or not yet found, is folded up and can be opened
        // again.
        const Item* item = item_of(big) ? item_of(big) : item_of(small);
        if (item && found(*item)) scene_.erase(small), scene_.erase(big);
        else level_.notes.NoteScaleClose(small, big);
    }
}

}  // namespace game
