/*
 * Fills and pages through a book of notes, twelve bookmarks with one to four pages each.
 * AddNoteDiary records a note in the shared progress; opening the book runs refresh, which copies
 * those notes into unlocked_ and sets which ones are drawn. select_tab then lays out the tabs, and
 * show_page the sheets, arrows and flags for new notes; both run again when another bookmark is
 * opened. Scene objects are found by names built from bookmark, page and note.
 */
#include "game/interface/int_diary.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_button_diary.hpp"
#include "game/interface/reveal.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

namespace {
using Page = std::vector<std::string>;
using Bookmark = std::vector<Page>;

// clang-format off
const std::vector<Bookmark> bookmarks = {
    {{"ray_photo", "ray_1"}, {"ray_2", "ray_3", "ray_4", "ray_5"}, {"ray_6", "ray_7", "ray_8", "ray_9"}, {"ray_10", "ray_11"}},
    {{"ben_photo", "ben_cross", "ben_1", "ben_2"}, {"ben_3"}},
    {{"may_photo", "may_cross", "may_1"}},
    {{"christian_photo", "christian_cross", "christian_1", "christian_2"}, {"christian_3"}},
    {{"cassandra_photo", "cassandra_cross", "cassandra_1", "cassandra_2"}, {"cassandra_3", "cassandra_4", "cassandra_5"}},
    {{"james_photo", "james_1", "james_2"}, {"james_3", "james_4"}},
    {{"molly_photo", "molly_cross", "molly_1", "molly_2"}, {"molly_3"}},
    // The bonus chapter.
    {{"sam_photo", "sam_1", "sam_2"}},
    {{"joanna_photo", "joanna_1"}},
    {{"lucas_photo", "lucas_1"}},
    {{"alfred_photo", "alfred_1"}},
    {{"jerome_photo", "jerome_1"}},
};
// clang-format on
constexpr int bookmark_count = 12, first_bonus_bookmark = 8;
constexpr float SHOW_ANIM_TIME = 1;

// Bookmarks and pages count from 1, so the lookups subtract one: notes_on(2, 1) reads
// bookmarks[1][0], the page that begins with "ben_photo".
int page_count(int bookmark) { return static_cast<int>(bookmarks[bookmark - 1].size()); }
const Page& notes_on(int bookmark, int page) { return bookmarks[bookmark - 1][page - 1]; }

std::string tab(int bookmark, const std::string& prefix = "obj") {
    return prefix + "_diary_bookmark_" + std::to_string(bookmark);
}
// sheet(2, 1) is "obj_diary_bookmark_2_page_1", and the object of a note on it adds the note's
// name, as in "obj_diary_bookmark_2_page_1_ben_1".
std::string sheet(int bookmark, int page) { return tab(bookmark) + "_page_" + std::to_string(page); }

bool holds_any(const Page& page, const std::set<std::string>& notes) {
    return std::ranges::any_of(page, [&](const std::string& note) { return notes.contains(note); });
}
bool holds_any(int bookmark, const std::set<std::string>& notes) {
    return std::ranges::any_of(bookmarks[bookmark - 1], [&](const Page& page) { return holds_any(page, notes); });
}

// Words on paper cast no shadow.
void write_in_ink(engine::Object& object) {
    if (object.kind == engine::Kind::Text) object.font = "ink";
    for (engine::Object* child : object.children) write_in_ink(*child);
}
}  // namespace

void AddNoteDiary(Level& level, const std::string& note) {
    ProgressCommon& common = level.progress.common();
    // A note already known stops here, so it is neither marked as new again nor listed twice in
    // the order.
    if (!common.diary_note.insert(note).second) return;
    common.diary_new.insert(note);
    level.progress.entry("diary_order").state += note + "\n";
}

Diary::Diary(Level& level, float z) : Widget(level, "int_diary", z, Seen::InPlay, Notch::Ignored) {
    root().active = root().visible = root().input = false;
    for (int i = 1; i <= bookmark_count; ++i) {
        scene_[tab(i) + "_page"].visible = false;
        write_in_ink(scene_[tab(i) + "_page"]);
        for (int page = 1; page <= page_count(i); ++page) scene_[sheet(i, page)].alpha = 0;
        engine::Object& button = scene_[tab(i) + "_button"];
        // Tabs take no press until select_tab finds an unlocked note behind them.
        button.input = false;
        button[engine::Pointing::Press] = [this, i] { open_bookmark(i); };
    }
    write_in_ink(scene_["txt_diary_numerator_page"]);
    const auto control = [this](const std::string& what, std::function<void()> press) {
        make_button(engine_, {.area = "obj_diary_" + what,
                              .glow = "spr_diary_add_" + what,
                              .press = std::move(press),
                              .in = engine::Linear,
                              .out = engine::Linear});
    };
    // The range is kept by show_page, which gives an arrow input only when the page it leads to
    // exists and holds an unlocked note.
    control("arrow_left", [this] { --page_, show_page(); });
    control("arrow_right", [this] { ++page_, show_page(); });
    control("close", [this] { DiaryShow(); });
    on<Event_ButtonDiary_Click>([this](const auto&) { DiaryShow(); });
}

void Diary::Show() {
    root().alpha = 0;
    level_.items.HideDeployInv();
    refresh();
    level_.items.Lock(true);
    reveal(engine_, {.group = name, .seconds = SHOW_ANIM_TIME}, [this] {
        level_.items.Lock(false);
        show = true;
    });
}

void Diary::Hide() {
    level_.items.Lock(true);
    conceal(engine_, {.group = name, .seconds = SHOW_ANIM_TIME}, [this] {
        level_.items.Lock(false);
        show = false;
    });
}

void Diary::refresh() {
    const std::string& type = level_.progress.current;
    for (const std::string group : {"std", "ext"}) scene_["obj_diary_bookmark_" + group].visible = type == group;
    const std::set<std::string>& notes = level_.progress.common().diary_note;
    // Pages are drawn from this copy, so a note added while the book is open appears at the next
    // opening.
    unlocked_.insert(notes.begin(), notes.end());
    for (int i = 1; i <= bookmark_count; ++i)
        for (int page = 1; page <= page_count(i); ++page)
            for (const std::string& note : notes_on(i, page))
                scene_[sheet(i, page) + "_" + note].alpha = unlocked_.contains(note);
    // Only the first opening chooses: bookmark 8 for "ext", otherwise 1. Later ones return to the
    // bookmark and page left open.
    if (!bookmark_) bookmark_ = type == "ext" ? first_bonus_bookmark : 1;
    select_tab();
    show_page();
}

void Diary::open_bookmark(int bookmark) {
    bookmark_ = bookmark, page_ = 1;
    select_tab();
    show_page();
}

void Diary::select_tab() {
    scene_.attach("spr_diary_bookmark_over", tab(bookmark_));
    for (int i = 1; i <= bookmark_count; ++i) {
        // A tab can be pressed only if it has an unlocked note and is not the open one. The open
        // tab keeps its name if it has notes; a tab without them shows no name and takes no press.
        const bool known = holds_any(i, unlocked_), offered = known && i != bookmark_;
        scene_.set_z(scene_[tab(i)], i == bookmark_);
        scene_[tab(i, "txt") + "_name"].visible = known;
        scene_[tab(i) + "_button"].input = offered;
        scene_[tab(i) + "_page"].visible = !offered;
    }
}

bool Diary::page_has_notes(int page) const {
    // The range test must come first, since notes_on indexes without checking. On page 1 the left
    // arrow asks for page 0 and gets false.
    return page >= 1 && page <= page_count(bookmark_) && holds_any(notes_on(bookmark_, page), unlocked_);
}

void Diary::show_page() {
    // Each arrow looks just one page away, so a page without unlocked notes blocks the way to
    // those behind it.
    scene_["obj_diary_arrow_left"].input = page_has_notes(page_ - 1);
    scene_["obj_diary_arrow_right"].input = page_has_notes(page_ + 1);
    engine::Object& number = scene_["txt_diary_numerator_page"];
    number.raw = true, number.text = std::to_string(page_);
    for (int page = 1; page <= page_count(bookmark_); ++page) scene_[sheet(bookmark_, page)].alpha = page == page_;
    // A reference into the progress, so a note erased here stays seen at later openings. Erasing
    // comes before the flags are set: with ben_1 and ben_3 new, showing page 1 drops ben_1, but
    // bookmark 2 keeps its flag until page 2 has been shown.
    std::set<std::string>& unseen = level_.progress.common().diary_new;
    for (const std::string& note : notes_on(bookmark_, page_)) unseen.erase(note);
    for (int i = 1; i <= bookmark_count; ++i) scene_[tab(i, "spr") + "_flag"].alpha = holds_any(i, unseen);
}

}  // namespace game
