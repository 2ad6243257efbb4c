/*
 * Turns the rows of a hidden-object scene into tasks, items and press handlers, and keeps the
 * scene in step with its saved record. A press passes bind()'s playable() gate and reaches find(),
 * which hands the find to Searches and then applies the row's changes. PreOpen() checks and
 * restores the record on its first call only, before it hands the tasks to the panel. busy_ shuts
 * out presses for a while, and complete_, set by HoComplete(), for good. The rows are held by
 * reference and the handlers point into them, so they have to outlive the scene.
 */
#include "game/levels/common/search/search.hpp"

#include "game/levels/common/achievements.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <set>
#include <utility>

namespace game {

namespace {
// Searches::TaskPanelHide() stops the music by this same path, written out there, so the two have
// to change together.
constexpr const char* music = "mus_env/aud_ho_mus_env";
// The name of a replayed scene ends with this. named() cuts it off the scene's name and puts it
// into the story's names.
constexpr std::string_view replay_suffix = "_scr";

bool in_an_item(const Owner& owner) { return owner.place.starts_with("inv_"); }  // the room's music plays on
}  // namespace

Search::Search(Level& level, const Owner& owner, const search::Scene& rows)
    : Challenge(level, owner),
      scene_(level.scene),
      motion_(level.engine.motion),
      searches_(level.service<Searches>()),
      rows_(rows) {
    // The finds come first, since the preparations below look for their task among items_ and
    // tasks_.
    for (const search::Find& row : rows.finds) add(row);
    for (const search::Preparation& row : rows.preparations) {
        const Piece piece{named(row.piece), named(row.place), named(row.shadow), static_cast<bool>(row.from.object)};
        bind(piece, [this, &row] { prepare(row); });
        bind(piece.place, [this, &row] {
            if (row.remark) level_.captions.ShowBbtAbout(named(row.place), named(row.remark));
        });
        scene_[piece.object].input = scene_[piece.object].drag = !piece.vanishes;
        if (piece.vanishes) {
            scene_[piece.object].alpha = 0;
            bind(
                named(row.from.object), [this, &row] { hand_out(row); }, CURSOR_HAND);
        }
        // What the preparation leads to stays unseen and shut. next_move() reads the same input
        // flag and so does not hint at it too early.
        for (const Item& item : items_)
            if (row.task == item.task) scene_[item.object].visible = scene_[item.object].input = false;
        for (Task& task : tasks_)
            if (row.task == task.name) {
                task.marked = true;
                task.hint.insert(task.hint.begin(),
                                 {piece.place, piece.vanishes ? named(row.from.object) : piece.object});
            }
    }
    for (const search::Diversion& row : rows.diversions)
        bind(
            named(row.place), [this, &row] { divert(row); }, CURSOR_HAND);
    for (const search::Note& row : rows.notes) bind(row);
    scene_["spr_" + owner.name + "_win"].visible = false;
}

// ---- What is found

void Search::add(const search::Find& row) {
    // The count starts at 0 because add_item() raises it for each object: a row with three objects
    // ends at 3, and a row with none gets one object named after its task.
    tasks_.push_back({.name = row.task.text, .count = 0});
    if (row.in) tasks_.back().hint.push_back({named(row.in)});
    if (row.objects.size() == 0) add_item({row.task.text, thing(row.task), &row});
    for (story::Name object : row.objects) add_item({row.task.text, named(object), &row});
    if (row.in) tasks_.back().behind = items_.back().object;
}

// Such an item has no row, so find() records it and has no changes to apply.
void Search::add(const std::string& task, const std::string& object) {
    tasks_.push_back({.name = task, .count = 0});
    add_item({task, object});
}

// The pointer gives nothing away over what is hidden.
void Search::add_item(Item item) {
    // Counts for the task pushed last, so the task has to be in tasks_ before its items.
    Task& task = tasks_.back();
    ++task.count;
    task.hint.push_back({item.object});
    for (const search::Note& note : rows_.notes)
        if (big_of(note) == item.object) task.hint.back().push_back(named(note.small));
    // The item is copied into the handler. items_ still grows after this, and a reference into it
    // could be left dangling. find() is virtual, so the press reaches the kind's own version.
    bind(item.object, [this, item] { find(item); });
    items_.push_back(std::move(item));
}

void Search::bind(const std::string& object, std::function<void()> press, Cursor cursor) {
    scene_[object].input = true;
    scene_[object][engine::Pointing::Press] = [this, press = std::move(press)] {
        if (playable()) press();
    };
    scene_[object][engine::Pointing::Enter] = [this, cursor] { level_.SetCursor(cursor); };
    scene_[object][engine::Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
}

void Search::find(const Item& item, FindLook look) {
    // A second press must not record the find twice: the panel's countdown would drop too far, and
    // makes_sense() would refuse the record.
    if (found(item)) return;
    // The last find runs HoComplete() inside this call, so complete_ may already be set when the
    // changes below are applied.
    searches_.HoTaskFind(item.object, item.task, owner.place, look);
    if (!item.row) return;
    apply(item.row->then);
    for (story::Name picture : item.row->fades)
        motion_.tween(named(picture), engine::Alpha, {{0, 0, 1}, {.3f, engine::SlowStart, 0}});
}

bool Search::found(const Item& item) const {
    const auto& list = entry().found;
    return std::ranges::find(list, std::pair(item.task, item.object)) != list.end();
}

const Search::Item* Search::item_of(const std::string& object) const {
    const auto item = std::ranges::find(items_, object, &Item::object);
    return item == items_.end() ? nullptr : &*item;
}

std::optional<Move> Search::next_move() const {
    if (!playable()) return {};
    // From the most pressing to the least: a piece in the hand, an open note, a preparation, an
    // object in reach, and last a note that is itself the find.
    if (lifted_) return Move{lifted_->piece.place};
    const auto in_reach = [this](const Item& item) { return !found(item) && scene_[item.object].input; };
    if (open_note_) {
        for (const Item& item : items_)
            if (item.row && item.row->in == open_note_->small.text && in_reach(item)) return Move{item.object};
        return Move{big_of(*open_note_)};
    }
    for (const search::Preparation& row : rows_.preparations)
        if (!unmarked(row.task.text))
            return row.from.object ? Move{named(row.from.object)} : Move{named(row.piece), named(row.place)};
    for (const Item& item : items_)
        if (in_reach(item)) return Move{item.row && item.row->in ? named(item.row->in) : item.object};
    for (const search::Note& note : rows_.notes)
        if (const Item* item = item_of(big_of(note)); item && !found(*item)) return Move{named(note.small)};
    return {};
}

// ---- Coming and going

void Search::PreOpen() {
    if (!in_an_item(owner)) start_music();
    if (rows_.tutorial && !replay()) level_.service<Tutorial>().TutorialShow(rows_.tutorial.text);
    if (!std::exchange(restored_, true)) {
        const std::string opened = "opn_" + owner.name;
        // A replay begins anew, and so does a first visit or a record that cannot be right.
        // makes_sense() is asked last, when there is a record to judge.
        if (replay() || !level_.progress.IsEventDone(opened) || !makes_sense()) {
            searches_.InitHo(owner.name);
            // InitHo() empties the finds and the unmarked steps but not this.
            entry().state.clear();
            for (const Task& task : tasks_)
                if (task.marked) searches_.SetMarkedTask(owner.name, task.name);
        }
        if (in_an_item(owner)) level_.progress.entry(opened).done = true;  // nobody hears of it as of a new location
        else if (!level_.progress.IsEventDone(opened)) level_.progress.SetEventDone(opened);
        restore();
    }
    if (has_own_panel()) show_own_panel();
    // TaskPanelShow() changes its own copy. tasks_ keeps the full counts and short names, from
    // which a later opening works out what is left.
    searches_.TaskPanelShow(tasks_, owner.place);
}

void Search::start_music() {
    Audio& audio = level_.audio;
    audio.StopMusEnv();
    audio.StopAll(Audio::Mus, 2.5f);
    if (rows_.theme) audio.PlayMusEnv(music, true);
    else audio.PlayAudio(Audio::Mus, music, true, .2f);
    if (rows_.alone && !rows_.ambience) audio.StopAllEnv();
    else if (rows_.alone) audio.EnvPlay({sound_path(rows_.ambience)}, 2.5f);
    else if (rows_.ambience) audio.PlayAudio(Audio::Env, sound_path(rows_.ambience), true, .2f);
}

bool Search::makes_sense() const {
    // Refuses an object this scene does not have, one filed under another task, one listed twice,
    // and a find whose preparation is still marked.
    std::set<std::string> objects;
    for (const auto& [task, object] : entry().found) {
        const Item* item = item_of(object);
        if (!item || item->task != task || !objects.insert(object).second) return false;
    }
    for (const search::Preparation& row : rows_.preparations)
        if (found(row.task) && !unmarked(row.task.text)) return false;
    // The last find sets done in the same call, so a full list without it is wrong: 12 of 12 needs
    // done, 11 of 12 does not.
    return objects.size() < items_.size() || entry().done;
}

void Search::restore() {
    // Erases the found objects. The rows' changes follow, and pictures that find() fades over .3
    // seconds are simply erased.
    searches_.ProcessHoStart(owner.name);
    for (const Item& item : items_) {
        if (!item.row || !found(item)) continue;
        apply(item.row->then);
        for (story::Name picture : item.row->fades) scene_.erase(named(picture));
    }
    for (const search::Preparation& row : rows_.preparations)
        if (unmarked(row.task.text)) prepare_begin(row), prepare_end(row);
    for (const search::Diversion& row : rows_.diversions)
        if (row.once && remembers(row.once)) apply(row.end);
    close_notes();
}

void Search::Open() {
    // Only a damaged save leads into a scene that is won; its prize has been given with the load.
    if (!replay() && entry().done) return motion_.after(0, after);
    level_.service<Achievements>().PassingHoStart(owner.place);
}

void Search::PreClose() {
    if (lifted_) {
        level_.engine.pointer.stop_drag();
        put_back();
    }
    if (rows_.ambience_outside) level_.audio.EnvPlay({rows_.ambience_outside.text}, 2.5f);
    searches_.TaskPanelHide();
}

void Search::Close() {
    if (!in_an_item(owner)) {
        level_.audio.StopAll(Audio::Mus, 2.5f);
        level_.audio.PlayMusEnv();
    }
    level_.service<Achievements>().PassingHoStop(owner.place);
    close_notes();
    if (!panel_.empty()) level_.interface.get<TaskPanel>().ShowTextPanel(panel_);
}

void Search::HoComplete() {
    // From now on playable() is false and unlock() leaves the items locked.
    complete_ = true;
    // The last thing may have been found in a note.
    if (const search::Note* note = std::exchange(open_note_, nullptr))
        level_.notes.NoteScale(named(note->small), big_of(*note), note->sound.text, false);
    level_.service<Achievements>().PassingHoWin(owner.place);
}

// ---- What the kinds build with

std::string Search::named(std::string_view story_name) const {
    // In a replay of attic_scr, scene is _attic, and spr_attic_key becomes spr_attic_scr_key. The
    // underscore added for the search lets obj_attic match at its end, while spr_attics_key stays
    // as it is.
    std::string name(story_name);
    if (!replay()) return name;
    const std::string scene = "_" + owner.name.substr(0, owner.name.size() - replay_suffix.size());
    if (const auto at = (name + "_").find(scene + "_"); at != name.npos) name.insert(at + scene.size(), replay_suffix);
    return name;
}

// A replay asks for files of its own: of sounds that bear the scene's name, and of those that only the bonus chapter's
// scenes have.
std::string Search::sound_path(std::string_view story_path) const {
    constexpr std::string_view bonus = "levelext/sfx/";
    std::string own = named(story_path);
    if (replay() && own.starts_with(bonus) && (own + "_").find("_ho_") != own.npos)
        own.replace(0, bonus.size(), "levelscr/sfx/");
    return own;
}

void Search::sound(std::string_view path) {
    if (!path.empty()) level_.audio.PlayAudio(Audio::Sfx, sound_path(path));
}

void Search::apply(story::List<story::Change> changes) {
    for (story::Change change : changes) {
        // The change is a copy whose names are swapped for pointers into this array, so they hold
        // only until the end of the loop's pass.
        std::array<std::string, std::tuple_size_v<decltype(change.objects)>> names;
        for (std::size_t i = 0; i < names.size(); ++i)
            change.objects[i] = (names[i] = named(change.objects[i])).c_str();
        level_.story.apply(change);
    }
}

void Search::run(search::Clip clip, engine::End end) {
    // Without a clip the end runs inside this call, so a caller has to be ready for it beforehand.
    if (clip.object) motion_.play(named(clip.object), clip.name, std::move(end), true);
    else if (end) end();
}

void Search::reveal(const std::string& name) {
    engine::Object& object = scene_[name];
    object.visible = object.input = true;
    object.alpha = 1;
}

void Search::lock() {
    // A flag and not a count: one unlock() ends the lock, however often lock() was called.
    busy_ = true;
    level_.items.Lock(true);
}

void Search::unlock() {
    busy_ = false;
    if (!complete_) level_.items.Lock(false);
}

// The saved state is words, each with a blank after it.
bool Search::remembers(std::string_view word) const {
    return (" " + entry().state).find(" " + std::string(word) + " ") != std::string::npos;
}

void Search::remember(std::string_view word, bool is_so) {
    std::string& state = entry().state;
    // The blank put in front shifts the text by one, so the blank found before a word has the
    // index of the word itself in state. In "lamp door " that is 5 for door, and erasing 5 letters
    // leaves "lamp ".
    const auto at = (" " + state).find(" " + std::string(word) + " ");
    if (is_so && at == state.npos) state.insert(0, std::string(word) + " ");
    if (!is_so && at != state.npos) state.erase(at, word.size() + 1);
}

engine::Object& Search::make_panel(std::string name) {
    panel_ = std::move(name);
    return scene_.create(engine::Kind::Object, panel_);
}

void Search::show_own_panel() { level_.interface.get<TaskPanel>().HideTextPanel(panel_); }

engine::Object& Search::likeness(const std::string& of, const std::string& name, engine::Object& parent, float size) {
    if (engine::Object* painted = scene_.find(name)) {  // the scene file has a picture for it, kept below the screen
        scene_.attach(*painted, parent);
        painted->x = painted->y = 0;
        return *painted;
    }
    const engine::Object& model = scene_[of];
    engine::Object& picture = scene_.create(engine::Kind::Sprite, name, &parent);
    picture.picture = model.picture;
    // The longer side becomes size: 200 by 100 fitted to 50 gives 50 by 12.5. The 1 keeps an
    // object without a size from a division by zero.
    const float fit = size / std::max({model.width, model.height, 1.f});
    picture.width = model.width * fit, picture.height = model.height * fit;
    picture.input = false;
    return picture;
}

}  // namespace game
