/*
 * Runs review mode as a cycle: ReviewMode begins it, each press on the sheet makes a note, and a
 * second ReviewMode asks for a screenshot whose arrival ends it. A note is a mark, a box, a text
 * and a link between them, tied together only by the number in their names. Only the newest note
 * can be in typing, and review_text_editing_ says whether it is. Everything made here hangs under
 * one sheet, which is erased at the end.
 */
#include "game/cheater/review.hpp"

#include "game/cheater/messages.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <cmath>
#include <utility>

namespace game {

using engine::Kind;
using engine::Object;
using engine::Point;
using engine::Pointing;

namespace {
const std::string field = "obj_cheater_review_field", caption = "txt_cheater_review_field";
constexpr float picture_size = 64, half_box = 150, box_distance = 186, padding = 12;

// For "spr", "mark" and 2 this gives spr_cheater_review_field_mark_2. Creating, finding and
// erasing a part all go through here, so that the names agree.
std::string name_of(const char* kind, const std::string& part, int note) {
    return kind + ("_cheater_review_field_" + part) + "_" + std::to_string(note);
}

// With review_1.png and review_2.png present it gives review_3.png. If the folder cannot be read,
// exists answers false and the first name is taken, so the loop ends.
std::filesystem::path unused_file(const std::filesystem::path& folder) {
    std::error_code unreadable;  // saving will tell
    for (int number = 1;; ++number)
        if (auto file = folder / ("review_" + std::to_string(number) + ".png"); !exists(file, unreadable)) return file;
}
}  // namespace

Review::Review(Level& level) : level_(level), scene_(level.scene) {}

void Review::ReviewMode() {
    if (!enabled_) return begin();
    // Typing ends first, so that the picture shows a finished note, or none if it was left empty.
    ReviewTextEditingDone();
    // Subscribed before the request goes out, so that an answer sent at once is not missed.
    saved_ = level_.engine.messages.on<ScreenshotSaved>([this](const auto&) { ReleaseReview(); });
    level_.engine.messages.send(SaveScreenshot{unused_file(level_.app.folders.profiles / "reviews")});
}

void Review::begin() {
    enabled_ = true;
    scene_.level().active = false;
    // Asked before the pause below, which would make the answer useless.
    held_play_ = !level_.engine.motion.level_paused();
    level_.engine.motion.pause_level(true);  // what flies or fades, and a sequence between two steps, waits as well
    Object& sheet = scene_.create(Kind::Object, field, &scene_.root());
    const Object& model = scene_["obj_cheater_default_review_field"];
    sheet.input_rect = model.input_rect;
    scene_.set_z(sheet, model.z);
    sheet[Pointing::Press] = [this] { ReviewMark(); };
    // The caption belongs to the layout and is only borrowed: ReleaseReview hangs it back before
    // the sheet is erased, so the next review finds it again.
    scene_.attach(caption, field);
    level_.engine.motion.tween(caption, engine::Alpha, {{0, 0, .5f}, {1.5f, 0, 1}, {3, 0, .5f}}, {.loop = true});
}

// A part of the newest note, as the layout's model of it looks.
Object& Review::copy(const char* kind, const std::string& part) {
    const Object& model = scene_[kind + ("_cheater_default_review_field_" + part)];
    Object& object = scene_.create(model.kind, name_of(kind, part, review_mark_count_), field);
    object.picture = model.picture;
    object.width = model.width, object.height = model.height;
    object.text_size = model.text_size, object.text_width = model.text_width;
    // The parts take no presses while the note is typed; bind_drag turns that on for the mark and
    // the box afterwards.
    object.raw = true, object.input = false;
    scene_.set_z(object, model.z);
    return object;
}

void Review::ReviewMark() {
    // One note at a time: a press elsewhere neither ends the typing nor starts another.
    if (review_text_editing_) return;
    engine::Engine& engine = level_.engine;
    // Counted up first, because copy puts this number into the names.
    ++review_mark_count_;
    const Point at = engine.pointer.at();
    Object &mark = copy("spr", "mark"), &back = copy("spr", "back"), &text = copy("ted", "text");
    mark.x = at.x;
    // The box goes towards the middle of the screen: a press at 600 puts it at 414, one at 512
    // puts it at 698. The distance of 186 less the half box of 150 leaves 36, just past the mark's
    // own 32.
    back.x = text.x = at.x + (at.x > 512 ? -box_distance : box_distance);
    mark.y = back.y = text.y = at.y;
    engine.motion.tween(mark.name, engine::Colour, {{0, 0, 1, 0, 0}, {.3f, 0, 1, 1, 1}, {.6f, 0, 1, 0, 0}},
                        {.loop = true});
    copy("spr", "link");

    // Has to be set before ReviewBackUpdate, which returns at once when nothing is being typed.
    review_text_editing_ = true;
    engine.focus = text.name;
    engine.entry_length = 400;
    engine.entry_selected = false;
    engine.typed = [this] { ReviewBackUpdate(); };
    engine.entered = [this] { ReviewTextEditingDone(); };
    ReviewBackUpdate();
}

// The box grows with its words.
void Review::ReviewBackUpdate() {
    if (!review_text_editing_) return;
    const Object& text = scene_[name_of("ted", "text", review_mark_count_)];
    // An empty text still gets the height of one line. With a text size of 20 that is 24, plus 12
    // of padding, so the 64 high picture is scaled to .5625.
    const float high = text.text.empty() ? text.text_size * 1.2f : level_.engine.text_size(text).y;
    scene_[name_of("spr", "back", review_mark_count_)].scale_y = (high + padding) / picture_size;
    ReviewLinkUpdatePos(review_mark_count_);
}

void Review::ReviewTextEditingDone() {
    // Enter, ReviewMode and ReleaseReview may all call this; the exchange lets only the first call
    // for a note do the work.
    if (!std::exchange(review_text_editing_, false)) return;
    const int note = review_mark_count_;
    // A copy, not a reference, since the object is erased on the next line and its values are
    // still needed below.
    const Object typed = scene_[name_of("ted", "text", note)];
    scene_.erase(typed.name);
    level_.engine.focus.clear();
    level_.engine.typed = level_.engine.entered = {};
    // A note without words disappears, but its number is not given out again.
    if (typed.text.empty()) {
        for (const char* part : {"mark", "back", "link"}) scene_.erase(name_of("spr", part, note));
        return;
    }
    const Object& mark = scene_[name_of("spr", "mark", note)];
    level_.engine.motion.tween(mark.name, engine::Colour, {{0, 0, mark.red, mark.green, mark.blue}, {.3f, 0, 1, 0, 0}});
    bind_drag(note, "mark"), bind_drag(note, "back");
    Object& text = scene_.create(Kind::Text, name_of("txt", "text", note), field);
    text.x = typed.x, text.y = typed.y;
    text.text = typed.text, text.text_size = typed.text_size, text.text_width = typed.text_width;
    text.raw = true, text.input = false;
    scene_.set_z(text, typed.z);
}

// Dragging the box carries its text along, while dragging the mark leaves both where they are; the
// link is drawn anew either way. Only a mark is remembered as dragged, so resize_mark leaves boxes
// alone.
void Review::bind_drag(int note, const char* part) {
    engine::Pointer& pointer = level_.engine.pointer;
    Object& object = scene_[name_of("spr", part, note)];
    const bool mark = std::string_view(part) == "mark";
    object.input = object.drag = true;
    object[Pointing::DragStart] = [this, &pointer, mark, note] {
        pointer.cursor = CURSOR_NULL;
        review_mark_dragged_ = mark ? note : 0;
    };
    object[Pointing::Drag] = [this, &pointer, &object, mark, note] {
        object.x = pointer.at().x, object.y = pointer.at().y;
        if (Object& text = scene_[name_of("txt", "text", note)]; !mark) text.x = object.x, text.y = object.y;
        ReviewLinkUpdatePos(note);
    };
    object[Pointing::Drop] = [this, &pointer] {
        pointer.cursor = CURSOR_DEFAULT;
        review_mark_dragged_ = 0;
    };
}

void Review::resize_mark(float more) {
    if (!review_mark_dragged_) return;
    Object& mark = scene_[name_of("spr", "mark", review_mark_dragged_)];
    mark.scale_y = mark.scale_x += more;
    ReviewLinkUpdatePos(review_mark_dragged_);
}

// A band between the two edges that face each other.
void Review::ReviewLinkUpdatePos(int note) {
    const Object &mark = scene_[name_of("spr", "mark", note)], &back = scene_[name_of("spr", "back", note)];
    Point from{mark.x, mark.y}, to{back.x, back.y};
    // The larger distance decides which edges face each other. A mark at (100, 100) of scale 1 and
    // a box at (286, 100) differ more in x, so the band runs from 132 to 136: its middle is 134
    // and its width 4.
    if (std::abs(to.x - from.x) > std::abs(to.y - from.y)) {
        const float side = to.x > from.x ? 1 : -1;
        from.x += side * picture_size / 2 * mark.scale_x, to.x -= side * half_box;
    } else {
        const float side = to.y > from.y ? 1 : -1;
        from.y += side * picture_size / 2 * mark.scale_y, to.y -= side * picture_size / 2 * back.scale_y;
    }
    Object& link = scene_[name_of("spr", "link", note)];
    link.x = (from.x + to.x) / 2, link.y = (from.y + to.y) / 2;
    link.width = std::hypot(to.x - from.x, to.y - from.y);
    link.angle = -std::atan2(to.y - from.y, to.x - from.x);
}

void Review::ReleaseReview() {
    ReviewTextEditingDone();  // one may have been begun meanwhile
    saved_.reset();
    enabled_ = false;
    // Erasing the sheet takes the dragged object away before its Drop could restore the cursor.
    if (level_.engine.pointer.dragged()) level_.engine.pointer.cursor = CURSOR_DEFAULT;
    review_mark_dragged_ = 0;
    level_.engine.motion.stop_tweens(caption);
    scene_.attach(caption, "hub_cheater_default");
    scene_.erase(field);
    scene_.level().active = true;
    if (held_play_) level_.engine.motion.pause_level(false);
}

}  // namespace game
