/*
 * Runs a scene in which finds open boxes in a panel, and each open box gives a piece to drag to
 * its place. A find is recorded by Search::find(), its outline fades, and once the tasks of its
 * box are all found the cover slides off and the piece is freed. place() swaps the dropped piece
 * for its part and unmarks the box's step. When no step is left, finish() brings out the last
 * object. The finds and the unmarked steps are the saved state, from which restore() rebuilds the
 * panel.
 */
#include "game/levels/common/search/silhouettes.hpp"

#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

using search::Box;

namespace {
constexpr float box_width = 168, box_height = 88, box_y = 1, cover_gone_y = 129, silhouette_size = 50, last_size = 66;
constexpr float slide_time = .15f;  // of a dropped piece into its hollow
}  // namespace

SilhouetteSearch::SilhouetteSearch(Level& level, const Owner& owner, const search::Silhouettes& rows)
    : Search(level, owner, rows.scene), rows_(rows) {
    engine::Object& panel = make_panel("obj_int_taskpanel_" + owner.name);
    for (const Box& box : rows.boxes) add_box(box, panel);
    // Added after the boxes, so that items_.back() is the last object; place() and Open() count on
    // that. The press is opened along with it, hence the next line shuts it until finish().
    add(rows.last.text, named(rows.last_object));
    scene_[named(rows.last_object)].input = false;
    likeness(named(rows.last_object), silhouette_of(rows.last), panel, last_size).visible = false;
    Task& last = tasks_.back();
    last.marked = true;
    for (const Box& box : rows.boxes) last.hint.insert(last.hint.end() - 1, {named(box.place), named(box.piece)});
    // A count of 0 adds nothing to the panel's countdown, so the steps are tracked without holding
    // up the end. last is not to be used after this, as tasks_ may move in memory.
    for (const Box& box : rows.boxes) tasks_.push_back({.name = box.step.text, .count = 0});
}

void SilhouetteSearch::add_box(const Box& box, engine::Object& panel) {
    // box has to be an element of rows_.boxes, for its address gives its number. Three boxes stand
    // at -168, 0 and 168, two at -84 and 84.
    const float number = static_cast<float>(&box - rows_.boxes.begin());
    const float x = box_width * (number - static_cast<float>(rows_.boxes.size() - 1) / 2);
    engine::Object& piece = scene_[named(box.piece)];
    scene_.attach(piece, panel);
    piece.x = x, piece.y = box_y;
    scene_.set_z(piece, 0);
    bind(Piece{piece.name, named(box.place)}, [this, &box] { place(box); });
    piece.input = piece.drag = scene_[named(box.place)].input = scene_[named(box.part)].visible = false;

    engine::Object& cover = scene_.create(engine::Kind::Sprite, cover_of(box), &panel);
    cover.picture = "shape:card";
    cover.x = x, cover.y = box_y;
    cover.width = box_width - 4, cover.height = box_height;
    cover.input = false;
    scene_.set_z(cover, 1);
    // From -1 on, three outlines stand at -52, 0 and 52 from the box's middle.
    for (float side = -1; story::Name task : box.tasks) {
        // A task that the scene's own rows brought along keeps its item and row.
        if (std::ranges::find(items_, task.text, &Item::task) == items_.end()) add(task.text, thing(task));
        engine::Object& outline = likeness(thing(task), silhouette_of(task), panel, silhouette_size);
        outline.x = x + side++ * (silhouette_size + 2), outline.y = box_y;
        outline.red = outline.green = outline.blue = 0;
        scene_.set_z(outline, 2);
    }
}

std::string SilhouetteSearch::cover_of(const Box& box) const {
    return thing("shadowbox" + std::to_string(&box - rows_.boxes.begin() + 1));
}

const Box* SilhouetteSearch::box_of(std::string_view task) const {
    for (const Box& box : rows_.boxes)
        for (story::Name listed : box.tasks)
            if (listed == task) return &box;
    return nullptr;
}

bool SilhouetteSearch::IsBoxOpen(const Box& box) const {
    return std::ranges::all_of(box.tasks, [this](story::Name task) { return found(task); });
}

bool SilhouetteSearch::all_placed() const {
    return std::ranges::all_of(rows_.boxes, [this](const Box& box) { return unmarked(box.step.text); });
}

void SilhouetteSearch::find(const Item& item, FindLook look) {
    if (found(item)) return;
    Search::find(item, look);
    // Finds that belong to no box end here; TaskPanelHandle() would follow a null pointer for
    // them.
    if (!box_of(item.task)) return;
    PartsysCreating(item);
    TaskPanelHandle(item.task);
}

// A light flies from the find to its silhouette.
void SilhouetteSearch::PartsysCreating(const Item& item) {
    engine::Object& panel = scene_["int_taskpanel_impl"];
    engine::Object& light = scene_.create(engine::Kind::Particles, own("pfx", item.task), &panel);
    light.picture = "assets/levels/common/fx/ho_shape_effect";
    light.input = false;
    motion_.tween(light.name, engine::Position,
                  {{0, 0, scene_.position_in(scene_[item.object], panel)},
                   {.9f, engine::SlowBoth, scene_.position_in(scene_[silhouette_of(item.task)], panel)}});
    motion_.tween(light.name, engine::Alpha, {{0, 0, 1}, {.8f, 0, 1}, {.9f, 0, 0}},
                  {.end = [this, name = light.name] { scene_.erase(name); }});
}

void SilhouetteSearch::TaskPanelHandle(const std::string& task) {
    const Box& box = *box_of(task);
    const bool opens = IsBoxOpen(box);
    lock();
    motion_.tween(silhouette_of(task), engine::Alpha, {{0, 0, 1}, {.9f, 0, 1}, {1.1f, engine::SlowStart, 0}});
    // The outline waits .9 seconds for the light and is gone at 1.1. A cover then needs .4 more,
    // so an opening box locks for 1.5.
    motion_.after(opens ? 1.5 : 1.1, [this] { unlock(); });
    if (!opens) return;
    motion_.tween(cover_of(box), engine::Y, {{0, 0, box_y}, {1.1f, 0, box_y}, {1.5f, engine::SlowBoth, cover_gone_y}});
    free_piece(box);
}

void SilhouetteSearch::free_piece(const Box& box) {
    scene_[named(box.piece)].input = scene_[named(box.piece)].drag = scene_[named(box.place)].input = true;
}

// The piece is gone at once. Until its part has faded in, a likeness slides from the hand into the hollow.
void SilhouetteSearch::let_arrive(const Box& box) {
    // Reads the piece's position, so place() calls this before it erases the piece.
    const engine::Object &piece = scene_[named(box.piece)], &part = scene_[named(box.part)];
    engine::Object& arriving = scene_.create(engine::Kind::Sprite, part.name + "_arrives", part.parent);
    arriving.picture = part.picture;
    arriving.width = part.width, arriving.height = part.height;
    arriving.red = part.red, arriving.green = part.green, arriving.blue = part.blue;
    arriving.input = false;
    scene_.set_z(arriving, part.z);
    motion_.tween(arriving.name, engine::Position,
                  {{0, 0, scene_.position_in(piece, *part.parent)}, {slide_time, engine::SlowEnd, part.x, part.y}});
    motion_.tween(arriving.name, engine::Alpha, {{0, 0, 1}, {box.seconds, 0, 1}},
                  {.end = [this, name = arriving.name] { scene_.erase(name); }});
}

void SilhouetteSearch::place(const Box& box) {
    lock();
    let_arrive(box);
    scene_.erase(named(box.place));
    scene_.erase(named(box.piece));
    // Has to come before all_placed(), which reads these steps.
    searches_.UnmarkTask(owner.name, box.step.text);
    sound(box.sound);
    scene_[named(box.part)].visible = true;
    scene_[named(box.part)].alpha = 0;
    const bool last = all_placed();
    if (last) searches_.UnmarkTask(owner.name, rows_.last.text);
    // Here the last find needs no press and is recorded before the part has faded in and the clip
    // has run. If it completes the scene, unlock() below leaves the items locked.
    if (last && by_itself()) finish(), Search::find(items_.back());
    const auto stands = [this, last] {
        if (!last) return unlock();
        run(rows_.clip, [this] {
            unlock();
            if (!by_itself()) finish();
        });
    };
    // The end runs even when the part is erased midway; otherwise the lock would not be lifted.
    motion_.tween(named(box.part), engine::Alpha, {{0, 0, 0}, {box.seconds, 0, 1}},
                  {.end = stands, .end_if_erased = true});
}

void SilhouetteSearch::finish() {
    // restore() comes here without having run the clip, so its last frame is set outright.
    motion_.show_frame(scene_[named(rows_.clip.object)], story::last);
    reveal(named(rows_.last_object));
    scene_[silhouette_of(rows_.last)].visible = !by_itself();  // else the empty panel would not say what is left to do
    apply(rows_.end);
}

bool SilhouetteSearch::makes_sense() const {
    // No piece can be placed from a closed box, nor the last object found before all pieces are
    // in.
    const auto too_early = [this](const Box& box) { return unmarked(box.step.text) && !IsBoxOpen(box); };
    return Search::makes_sense() && std::ranges::none_of(rows_.boxes, too_early) &&
           (all_placed() || !found(rows_.last));
}

void SilhouetteSearch::restore() {
    Search::restore();
    for (const Box& box : rows_.boxes) {
        for (story::Name task : box.tasks) scene_[silhouette_of(task)].visible = !found(task);
        if (!IsBoxOpen(box)) continue;
        scene_[cover_of(box)].visible = false;
        free_piece(box);
        if (!unmarked(box.step.text)) continue;
        scene_.erase(named(box.place));
        scene_.erase(named(box.piece));
        scene_[named(box.part)].visible = true;
    }
    if (all_placed()) finish();
}

void SilhouetteSearch::Open() {
    Search::Open();
    // Not done in restore(), because PreOpen() sets the countdown only after it. A find already
    // recorded is passed over by Search::find().
    if (by_itself() && all_placed()) Search::find(items_.back());
}

std::optional<Move> SilhouetteSearch::next_move() const {
    if (const std::optional<Move> move = Search::next_move(); move || !playable()) return move;
    // The pieces come when the base has nothing to offer. The last object does not get in the way,
    // as its input is off until finish().
    for (const Box& box : rows_.boxes)
        if (!unmarked(box.step.text)) return Move{named(box.piece), named(box.place)};
    return {};
}

}  // namespace game
