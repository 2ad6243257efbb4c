/*
 * Fills a few fixed scene objects with whichever page is wanted, so that turning a page means
 * fading one object out, refilling it and fading it in. The buttons, the entries of the contents
 * and Show all end in turn_to, which settles the number, and build_page then does the filling.
 * Both read the book, so Show binds it before it turns to a page. The current number is shared by
 * all of them and goes into the player's record with each page built.
 */
#include "game/interface/int_strategy_guide.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/int_button_guide.hpp"
#include "game/interface/int_window.hpp"
#include "game/interface/reveal.hpp"
#include "game/levels/common/guide_pages.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Object;
using engine::Point;

namespace {
// The mount is a margin on each side of a picture: one of 416 by 290 lies on a mount of 460 by
// 334.
constexpr float PAGE_CHANGE_ANIM_TIME = .2f, letters = 25, title_letters = 34, mount = 22;
constexpr Point text_room{420, 530}, title_room{420, 48}, contents_room{420, 540};
constexpr std::size_t entries_in_a_column = 18;
const Reveal fade{.group = "int_strategy_guide_impl", .seconds = .6f, .in = engine::Linear, .out = engine::Linear};

// Where the pictures of a page lie on its right half, by their number: the fewer, the larger.
struct PageLayout {
    // The picture alone, without its mount. The slots are the centres of the pictures, and those
    // beyond the number of pictures are not read.
    Point size;
    Point slots[GuideDocument::most_images];
};
// clang-format off
constexpr PageLayout PAGE_CONTENT_DATA[] = {
    {},
    {{416, 290}, {{0, -20}}},
    {{370, 238}, {{0, -160}, {0, 135}}},
    {{264, 154}, {{-50, -210}, {50, -10}, {-50, 190}}},
    {{200, 170}, {{-113, -135}, {113, -135}, {-113, 110}, {113, 110}}},
    {{200, 140}, {{-113, -205}, {113, -205}, {-113, -10}, {113, -10}, {0, 185}}},
    {{200, 140}, {{-113, -205}, {113, -205}, {-113, -10}, {113, -10}, {-113, 185}, {113, 185}}},
};
// clang-format on

std::string own(const std::string& prefix, const std::string& thing) { return prefix + "_int_strategy_guide_" + thing; }
std::string slot_name(std::size_t slot) { return "page_image_" + std::to_string(slot + 1); }
void switch_on(Object& object, bool on) { object.active = object.visible = object.input = on; }
// The margin counts on both sides, hence twice in each direction.
void resize(Object& object, Point size, float margin = 0) {
    object.width = size.x + 2 * margin, object.height = size.y + 2 * margin;
}
// Hands back the same object, so that the call can stand inside fit_text.
Object& print(Object& text, const std::string& words, const char* font = "ink") {
    text.raw = true;
    text.text = words;
    text.font = font;
    return text;
}
}  // namespace

// Wires up the buttons and leaves the book switched off. Nothing is read yet: the first Show does
// that.
StrategyGuide::StrategyGuide(Level& level, float z)
    : Widget(level, "int_strategy_guide", z, Seen::Always, Notch::Ignored) {
    // One word gives all the names: "next" presses btn_int_strategy_guide_button_next and lights
    // spr_int_strategy_guide_button_next_focus.
    const auto bind = [this](const std::string& which, std::function<void()> press,
                             std::function<void(bool)> hover = {}) {
        make_button(engine_, {.area = own("btn", "button_" + which),
                              .glow = own("spr", "button_" + which + "_focus"),
                              .press = std::move(press),
                              .hover = std::move(hover)});
    };
    const auto whiten = [this](bool over) {
        if (Object& label = scene_[own("txt", "button_toc")]; over) label.red = label.green = label.blue = 1;
    };
    bind("close", [this] { Hide(); });
    bind(
        "toc", [this] { turn_to(contents); }, whiten);
    bind("next", [this] { ButtonNextMouseDown(); });
    bind("prev", [this] { ButtonPrevMouseDown(); });
    // The slots are bound once for all pages. A handler keeps only its slot number, and the
    // picture is looked up when it is needed, so refilling a page needs no new binding.
    for (std::size_t slot = 0; slot < GuideDocument::most_images; ++slot)
        make_button(engine_, {own("obj", slot_name(slot)), own("grd", slot_name(slot) + "_focus"),
                              [this, slot] { ImageShow(slot); }});
    make_button(engine_, {.area = own("wnd", "image"), .press = [this] { ImageHide(); }, .cursor = CURSOR_DOWN});
    scene_.detach(scene_[own("wnd", "image")]);
    scene_[fade.group].cached = true;
    switch_on(root(), false);
    on<Event_ButtonGuide_Click>([this](const auto&) { ButtonGuide_Click(); });
}

// The room may keep the press for later. It is given this same method to call then, so that the
// click starts over, and neither the sound nor the timer is touched before that.
void StrategyGuide::ButtonGuide_Click() {
    if (level_.room.press_on_arrival("int_button_guide", [this] { ButtonGuide_Click(); })) return;
    level_.audio.PlayAudio(Audio::Sfx, "aud_menu_click");
    // Hide starts this timer again when the book has faded. Show does not stop it, so whoever
    // opens the book by another way has to see to that.
    level_.service<Talks>().StopDialogTimer();
    StrategyGuideShow();
}

// The record counts from the contents, so that it holds nothing negative.
void StrategyGuide::StrategyGuideShow() { Show(level_.app.record.strategy_guide_page + contents); }

// Puts all three page objects into the same dark, switched-off state first, whatever an earlier
// showing left behind.
void StrategyGuide::Show(int page) {
    active_ = true;
    for (const char* type : {"toc", "page", "empty"}) {
        // A fade still under way would go on changing the alpha that is cleared below.
        motion_.stop_tweens(own("obj", type));
        switch_on(scene_[own("obj", type)], false);
        scene_[own("obj", type)].alpha = 0;
    }
    // With no page on screen turn_to builds at once, instead of fading out a page first.
    page_object_.clear();
    if (!book_ && !bind_book()) page = contents;  // the pages have other numbers now
    turn_to(page);
    switch_on(root(), true);
    reveal(engine_, fade);
}

// A second call finds the flag down and does nothing. The root stays visible until the fade ends,
// so shown() outlasts isActive().
void StrategyGuide::Hide() {
    if (!std::exchange(active_, false)) return;
    conceal(engine_, fade, [this] {
        switch_on(root(), false);
        level_.service<Talks>().PlayDialogTimer();
    });
}

// Leaves a book in place even when the document cannot be read: one with a heading only, to which
// the chapters still add their pages. As Show tests for a book, the reading is tried once.
bool StrategyGuide::bind_book() {
    const std::filesystem::path& assets = level_.app.folders.assets;
    const std::optional<GuideDocument> read = read_guide(assets, document);
    GuideDocument whole = read.value_or(GuideDocument{engine_.texts.find("str_guide_contents"), {}, {}});
    int number = 0;
    for (const story::Chapter* chapter : chapters()) add_guide_pages(whole, *chapter, ++number, engine_.texts, assets);
    book_.emplace(whole);
    return read.has_value();
}

// Once, and as many as the book has: they move closer together, and then take the other page from its picture.
void StrategyGuide::make_entries() {
    const std::size_t count = book_->toc.size();
    // This runs at every arrival at the contents. The first clone tells that the work is done; a
    // second pass would also shift the model again.
    if (count == 0 || scene_.find(own("obj", "toc_chapter_1"))) return;
    // Up to 18 entries stand in one column. Beyond that the columns come in pairs, one half for
    // each page: 36 entries make 2 columns of 18 rows, 37 make 4 columns of 10 rows.
    const std::size_t columns = count <= entries_in_a_column ? 1 : ((count - 1) / (2 * entries_in_a_column) + 1) * 2,
                      rows = (count + columns - 1) / columns;
    Object &model = scene_[own("obj", "toc_chapter")], &picture = scene_[own("spr", "toc_mount")];
    // Rows are 60 apart until they no longer fit: 9 rows just fill the 540, and 18 rows are 30
    // apart.
    Point cell{contents_room.x, std::min(60.f, contents_room.y / static_cast<float>(rows))};
    if (columns > 1) {
        picture.visible = false;
        // The grid spans both pages and is centred between them. With two columns the cell is as
        // wide as the distance from picture to model, so the columns land exactly on those two
        // places.
        cell.x = 2 * (model.x - picture.x) / static_cast<float>(columns);
        model.x = (model.x + picture.x) / 2;
    }
    // Steps from the centre of a row of things: -0.5 and 0.5 for two, -1, 0 and 1 for three.
    const auto from_middle = [](std::size_t i, std::size_t of) {
        return static_cast<float>(i) - static_cast<float>(of - 1) / 2;
    };
    for (std::size_t i = 0; i < count; ++i) {
        const std::string number = "_" + std::to_string(i + 1), part = "toc_chapter" + number;
        Object& entry = scene_.clone(model, *model.parent, number);
        // Columns fill downward: with 10 rows, entry 12 goes to column 1, row 2, both counted from
        // 0.
        entry.x += cell.x * from_middle(i / rows, columns), entry.y += cell.y * from_middle(i % rows, rows);
        entry.visible = true;
        const Point size = fit_text(engine_, print(scene_[own("txt", part)], book_->toc[i].text),
                                    {std::min(cell.x, contents_room.x), cell.y}, columns > 1 ? 23 : 28);
        // Only the words take the press, not the whole cell, so the area follows the size that the
        // text came out at.
        entry.input_rect = centred(size);
        Object& light = scene_[own("spr", "toc_chapter_focus" + number)];
        resize(light, {size.x * 1.5f, size.y * 1.8f});
        make_button(engine_, {entry.name, light.name, [this, i] { turn_to(book_->toc[i].page); }});
    }
}

// The contents lead straight to page 1, past the blank page. After the last page the number is too
// high, and turn_to makes it the contents.
void StrategyGuide::ButtonNextMouseDown() {
    turn_to(current_page_num_ == contents ? 1 : current_page_num_ == blank ? contents : current_page_num_ + 1);
}

// Goes round the other way, from the contents to the last page. In a book without pages that is 0,
// the blank one.
void StrategyGuide::ButtonPrevMouseDown() {
    turn_to(current_page_num_ == contents ? last_page() : current_page_num_ <= 1 ? contents : current_page_num_ - 1);
}

// A number outside the book becomes the contents: with 30 pages, 31 gives -1. The number changes
// at once, but page_object_ still names the old page until the fade-out ends and build_page
// replaces it.
void StrategyGuide::turn_to(int page) {
    current_page_num_ = page < contents || page > last_page() ? contents : page;
    if (page_object_.empty()) return build_page();
    scene_[page_object_].input = false;
    fade_page(0, engine::SlowStart, [this] {
        // This has to come before build_page: from one page to the next both use the same object,
        // which would otherwise be switched off just after it was filled.
        switch_on(scene_[page_object_], false);
        build_page();
    });
}

// Shows the object for current_page_num_, but leaves its input off until it has faded in, so that
// nothing on a half-seen page can be pressed.
void StrategyGuide::build_page() {
    const int number = current_page_num_;
    const GuideBook::Page* page = number > blank ? &book_->pages[static_cast<std::size_t>(number - 1)] : nullptr;
    page_object_ = own("obj", page ? "page" : number == blank ? "empty" : "toc");
    scene_[page_object_].active = scene_[page_object_].visible = true;
    // Contents are stored as 0, the blank page as 1 and page 5 as 6; StrategyGuideShow takes the
    // one off again.
    level_.app.record.strategy_guide_page = number - contents;
    const std::string title = page ? page->header : number == blank ? "" : book_->toc_header;
    fit_text(engine_, print(scene_[own("txt", "title")], title), title_room, title_letters);
    // The blank page counts as the first, so page 1 of 30 reads "2/31".
    print(scene_[own("txt", "count")],
          number == contents ? "" : std::to_string(number + 1) + "/" + std::to_string(last_page() + 1));
    if (page) fill_page(*page);
    if (number == contents) make_entries();
    fade_page(1, engine::SlowEnd, [this] { scene_[page_object_].input = true; });
}

void StrategyGuide::fill_page(const GuideBook::Page& page) {
    Object& text = print(scene_[own("txt", "page")], page.text, "ink list");
    const Point size = fit_text(engine_, text, text_room, letters);
    text.draw_offset = {size.x / 2, size.y / 2};  // its upper left corner stays, however long it is

    // The number of pictures picks the layout, so a page may have at most 6, the last row of the
    // table.
    const PageLayout& layout = PAGE_CONTENT_DATA[page.images.size()];
    for (std::size_t i = 0; i < GuideDocument::most_images; ++i) {
        Object& slot = scene_[own("obj", slot_name(i))];
        // Slots that this page does not need are switched off, as they still hold what an earlier
        // page put there.
        switch_on(slot, i < page.images.size());
        if (!slot.visible) continue;
        slot.x = layout.slots[i].x, slot.y = layout.slots[i].y;
        slot.picture = "shape:map_mount";
        slot.input_rect = centred(layout.size);
        resize(slot, layout.size, mount);
        resize(scene_[own("grd", slot_name(i) + "_focus")], layout.size, mount);
        Object& picture = scene_[own("spr", slot_name(i))];
        resize(picture, layout.size);
        picture.picture = page.images[i].src;
        Object& caption = print(scene_[own("txt", slot_name(i))], page.images[i].caption, "ink italic");
        fit_text(engine_, caption, {layout.size.x + mount, 32}, 20);
        // The caption hangs under the picture: at a height of 290 its middle is 170 below that of
        // the picture, just past the mount's edge at 167.
        caption.y = layout.size.y / 2 + 25;
    }
}

// Starts from the alpha of the moment, so that turning back halfway through a fade does not make
// the page jump.
void StrategyGuide::fade_page(float alpha, engine::Curve curve, engine::End end) {
    motion_.tween(page_object_, engine::Alpha,
                  {{0, 0, scene_[page_object_].alpha}, {PAGE_CHANGE_ANIM_TIME, curve, alpha}}, {.end = std::move(end)});
}

// The window starts from the place of the pressed slot, which is turned into world coordinates
// because the slot lies within the page.
void StrategyGuide::ImageShow(std::size_t slot) {
    level_.interface.get<WindowStack>().Show(
        {.window_name = own("wnd", "image"),
         .window_pos_beg = scene_.world(scene_[own("obj", slot_name(slot))])({}),
         .func = [this, slot] { scene_[own("spr", "image")].picture = scene_[own("spr", slot_name(slot))].picture; }});
}

void StrategyGuide::ImageHide() { level_.interface.get<WindowStack>().Hide(own("wnd", "image")); }

}  // namespace game
