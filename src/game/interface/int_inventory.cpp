/*
 * Keeps the player's items in a bar that slides in when there is a reason and out when none is
 * left. An add raises the stock, makes a slot for the first of its name and may start a flight;
 * the flight's landing runs the caller's callback and asks the bar to close. Every wish to close
 * goes through Hide and a short delay to close_if_free, which alone decides. In a level with tabs
 * the bar opens by hovering and also moves along with the task panel. The order of the items is
 * written to the progress, so that a load can restore it.
 */
#include "game/interface/int_inventory.hpp"

#include "game/interface/int_button_lock.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <utility>

namespace game {

using engine::Flight;
using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
// The bar has other measures in a level where it shares its place with the task panel.
struct Measures {
    float item_position_offset, show_pos_y, hide_pos_y, show_anim_time, item_scale, item_scale_focus;
};
constexpr Measures alone{85, 708, 781, .4f, .79f, .86f}, under_tabs{110, 714, 803, .6f, .7f, .8f};
constexpr float below_the_tabs = 37;
const TaskHeader* tabs(const Level& level) { return level.interface.find<TaskHeader>(); }
const Measures& measures(const Level& level) { return tabs(level) ? under_tabs : alone; }

constexpr float morph_time = .3f;
constexpr double stays_open = 10, closes_after = .1;

const std::string skin = "int_inventory_impl", countdown = "int_inventory_timer_active_portable",
                  short_timer = "tmr_int_inventory_items_move", items_hub = "int_inventory_items_hub";

// The items, each with a blank after it, in the order in which they came.
void remember_order(Level& level, const std::vector<std::string>& items) {
    // Two items a and b are kept as "a b ". known_order splits at blanks, so an item name must not
    // contain one.
    std::string& order = level.progress.entry("int_inventory").state;
    order.clear();
    for (const std::string& item : items) order += item + " ";
}
std::vector<std::string> known_order(Level& level) {
    std::istringstream order(level.progress.entry("int_inventory").state);
    return {std::istream_iterator<std::string>(order), {}};
}

SlotStrip::Looks looks(const Level& level) {
    constexpr int most_under_tabs = 5;  // more of those wider slots would run beneath the buttons in the corners
    const int window = level.engine.settings.inventory_window;
    const Measures& m = measures(level);
    // With tabs a window of 7 is cut to 5, and one of 4 stays 4.
    return {"int_inventory",        tabs(level) ? std::min(window, most_under_tabs) : window,
            m.item_position_offset, m.item_scale,
            m.item_scale_focus,     tabs(level) != nullptr};
}
}  // namespace

Inventory::Inventory(Level& level, float z)
    : Widget(level, "int_inventory", z, Seen::InPlay, Notch::ShrinksAndCrops), strip_(engine_, looks(level), hooks()) {
    scene_["spr_int_inventory"][Pointing::Press] = [this] { Show(true); };
    // The well in the template serves as the first slot, so copies start at 1. At a pitch of 85
    // the third well stands at 170.
    for (int i = 1; i < strip_.looks.window; ++i)
        scene_.clone(scene_["spr_int_inventory_well"], scene_["obj_int_inventory"], std::to_string(i)).x =
            strip_.looks.pitch * static_cast<float>(i);
    // The wider bar grows to both sides, so the buttons left and right of it each give way by
    // half.
    const float more = strip_.widened_by();
    scene_["obj_int_inventory_task"].x -= more / 2;
    scene_["obj_int_inventory_diary"].x -= more / 2;
    scene_["obj_int_inventory_lock"].x += more / 2;
    on<Command_Inventory_IncreaseZ>([this](const auto&) { scene_.set_z(root(), root().z + 1); });
    on<Command_Inventory_DecreaseZ>([this](const auto&) { scene_.set_z(root(), root().z - 1); });
    if (tabs(level_)) share_place_with_tabs();
}

SlotStrip::Hooks Inventory::hooks() {
    return {.arrow = [this](int direction) { ArrowClick(direction); },
            .hovered =
                [this](bool over) {
                    // Without tabs the bar doesn't open by hovering, so a pointer that leaves must
                    // not close it either.
                    if (!tabs(level_)) return;
                    if (over) asked_for_ = true;
                    else Hide(false);
                },
            .lifted =
                [this] {
                    if (!tabs(level_)) level_.items.GetInvObjectSfx();
                },
            .back_home = [this] { Hide(false); },
            .moved =
                [this] {
                    // Slots that have come to rest free the arrows, perhaps before the timer of
                    // wait_for_slots does.
                    slid();
                    moving_ = false;
                }};
}

// There the bar rests out of sight but for a handle, and is open while the pointer is over it.
void Inventory::share_place_with_tabs() {
    scene_[skin].y = under_tabs.hide_pos_y;
    Object& handle = scene_.create(Kind::Sprite, "spr_int_inventory_header", "obj_int_inventory_impl_root");
    handle.picture = "shape:plaque";
    handle.x = 512, handle.y = -48, handle.width = 220, handle.height = 26;
    // Hovering opens the bar here. With the press left in place, a click on the open bar would
    // close it under the pointer.
    scene_["spr_int_inventory"][Pointing::Press] = {};

    for (const char* part :
         {"spr_int_inventory", "spr_int_inventory_header", "obj_int_inventory_btn_left", "obj_int_inventory_btn_right"})
        for (const Pointing what : {Pointing::Enter, Pointing::Leave})
            scene_[part][what] = [this, what, own = scene_[part][what]] {
                if (own) own();
                if (what == Pointing::Leave) Hide(false);
                else if (is_opened_) asked_for_ = true;
                else Show(true);
            };
    const auto dive = [this](bool tabs_come) {
        // The flag changes before the movement, so a Show during the dive already sees where the
        // bar is going.
        is_opened_ = tabs_come;
        const float to = tabs_come ? TaskHeader::MOVE_ANIM_POS_Y_TOP + below_the_tabs : under_tabs.hide_pos_y;
        auto keys = TaskHeader::dropping(scene_[skin].y, below_the_tabs);
        // The last key is replaced, because this bar ends at a height of its own: just below the
        // tabs, or back at its hiding place.
        keys.back() = {TaskHeader::MOVE_ANIM_TIME_END, tabs_come ? engine::SlowEnd : engine::SlowStart, to};
        motion_.tween(skin, engine::Y, keys, {.end = [this] {
                          // After a dive down is_opened_ is false and Show slides the bar up
                          // again. After a dive up Show only ends in Hide, which a pinned bar
                          // ignores.
                          if (!is_autohide_) Show();  // a pinned bar comes back up
                      }});
        // The handle is switched by what the tabs are when the time is up, not by what they were
        // when the dive began.
        motion_.after(TaskHeader::MOVE_ANIM_TIME_BEG, [this] {
            Object& header = scene_["spr_int_inventory_header"];
            header.active = header.visible = header.input = !tabs(level_)->shown();
        });
    };
    on<Command_Inventory_ShowForTaskHeader>([dive](const auto&) { dive(true); });
    on<Command_Inventory_HideForTaskHeader>([dive](const auto&) { dive(false); });
}

void Inventory::Switch() {
    if (auto* header = level_.interface.find<TaskHeader>()) header->MouseDown(TaskHeader::Tab::Inventory);
}

int Inventory::count(std::string_view item) const {
    const auto found = stock_.find(item);
    return found == stock_.end() ? 0 : found->second.count;
}

// ---- opening and closing

void Inventory::Show(bool asked_for) {
    asked_for_ = asked_for;
    // The bar opens only if it is closed and has a reason: a flight, the pin or a request. In any
    // other case the call turns into a wish to close, which is why a second press on an open bar
    // shuts it.
    if (is_opened_ || !(flights() > 0 || !is_autohide_ || asked_for)) return Hide(false);
    scene_["spr_int_inventory"].input = tabs(level_) != nullptr;  // there it must feel the pointer all the way up
    // Until slid clears this flag, a bar without tabs takes no press, so a double click can't open
    // and close it in one go.
    deaf_ = true;
    // The ten seconds start here in case no animation ends, and start anew in slid.
    motion_.timer(countdown, stays_open, [this] { Hide(false); });
    is_opened_ = true;
    slide(measures(level_).show_pos_y, engine::SlowEnd);
}

void Inventory::Hide() {
    motion_.timer(short_timer, closes_after, [this] { close_if_free(); });
}

// Something still under way keeps the bar open: a request, a flight, the pin, a dragged item or
// the tabs. Nothing here tries again later, so whoever ends such a state has to call Hide, as
// landed and the back_home hook do.
void Inventory::close_if_free() {
    if (!is_opened_ || asked_for_ || flights() > 0 || !is_autohide_ || !dragging().empty()) return;
    if (tabs(level_) && tabs(level_)->shown()) return;
    is_opened_ = false;
    slide(measures(level_).hide_pos_y, engine::SlowStart);
}

void Inventory::slide(float to, int curve) {
    // It starts from where the bar is now, so turning round halfway makes no jump.
    const float from = scene_[skin].y;
    motion_.tween(skin, engine::Y, {{0, 0, from}, {measures(level_).show_anim_time, curve, to}},
                  {.end = [this] { slid(); }});
}

// The first end of an animation after an opening: the bar listens again, and its time runs from here.
void Inventory::slid() {
    // Slides, slots and landings all report here, and the flag lets only the first of them
    // through. Later ones must not prolong the stay.
    if (!deaf_) return;
    deaf_ = false;
    scene_["spr_int_inventory"].input = true;
    motion_.timer(countdown, stays_open, [this] { Hide(false); });
}

// Switching autohide on doesn't close the bar by itself; it only lets the next Hide succeed.
// Switching it off with at_once puts the bar in place without a slide.
void Inventory::InventoryAutoHideSet(bool autohide, bool at_once) {
    is_autohide_ = autohide;
    if (auto* pin = level_.interface.find<PinButton>()) pin->SetLock(autohide);
    if (autohide || !at_once) return;
    is_opened_ = true;
    // A slide still running would go on writing y and pull the bar away from the place set below.
    motion_.stop_tweens(skin, engine::Y);
    scene_[skin].y = measures(level_).show_pos_y;
}

// ---- the window of slots

void Inventory::ArrowClick(int direction) {
    if (moving_) return;
    strip_.page(direction);
    wait_for_slots();
}

void Inventory::InventoryShowObject(std::string_view item) {
    if (strip_.show(item)) wait_for_slots();
}

void Inventory::wait_for_slots() {
    moving_ = true;
    motion_.timer(short_timer, SlotStrip::ITEM_MOVE_ANIM_TIME, [this] { moving_ = false; });
}

// ---- items come and go

void Inventory::InventoryItemAdd(std::string_view item, std::string_view from, std::string_view picture,
                                 std::function<void()> end) {
    engine::Scene& scene = scene_;
    Object* picked = scene.find(from);
    // The picture is read now, because the object may be erased a few lines on and the new slot
    // still needs its looks.
    const std::string seen = picked ? picked->picture : "";
    if (picked) picked->input = false;
    const Cheater* console = cheater(level_);
    // During a load or a run of the cheat console nothing flies: the object goes at once, and the
    // callback runs in this very call instead of at a landing.
    if (picked && (level_.loading() || (console && console->is_progress_executing_now))) {
        scene.erase(*picked);
        picked = nullptr;
    }
    const std::string name(item);
    stock_[name].end = end;
    // Only the first of a name gets a slot. A second raises the count to 2 and just brings the
    // existing slot into view.
    if (++stock_[name].count == 1) make_slot(name, seen);
    else strip_.show(name);
    // A load brings the items in the order of the walkthrough, and the player knows them in another.
    if (level_.loading()) strip_.arrange(known_order(level_));
    else remember_order(level_, strip_.items());
    if (picked) fly_in(name, *picked, picture);
    else if (end) end();
    // This comes after fly_in, which has already counted its flight; that flight is the reason for
    // which Show opens the bar. An item that came without one leaves a closed, unpinned bar
    // closed.
    Show();
    strip_.lay_out();
    wait_for_slots();
}

void Inventory::make_slot(const std::string& name, const std::string& picture) {
    // An object that already bears the item's name becomes the slot's item; otherwise a sprite is
    // made in the hub.
    Object* item = scene_.find(name);
    if (!item) {  // it looks like what was picked up, or else as its name says
        item = &scene_.create(Kind::Sprite, name, items_hub);
        item->picture = picture.empty() || picture.starts_with("spr_") ? name : picture;
        item->width = item->height = 84;
    }
    item->drag = true;
    level_.items.bind_item(*item);
    strip_.add(*item, true);
}

void Inventory::InventoryItemRemove(std::string_view item) {
    const std::string name(item);
    // An unknown item ends the call here, so removing one twice does no harm.
    if (!stock_.erase(name)) return;
    // Using up the item in hand ends the request that held the bar open for it.
    if (dragging() == name) asked_for_ = false;
    strip_.remove(name, items_hub);
    // A load must not overwrite the stored order, as later adds of the same load still sort by it.
    if (!level_.loading()) remember_order(level_, strip_.items());
    wait_for_slots();
    Hide();
}

// ---- flights

void Inventory::fly_in(const std::string& name, Object& picked, std::string_view picture) {
    engine::Scene& scene = scene_;
    const std::string thing(GetObjectName(picked.name)), sub = strip_.part("sub", name);
    // The running number keeps the containers apart when two of the same item are in the air
    // together.
    const std::string container =
        "fly_int_inventory_" + std::string(GetObjectName(name)) + "_" + std::to_string(++flown_);
    Object& flying = scene.create(Kind::Object, container, "int_top");
    flying.input = false;
    // The place is measured before the object changes its parent. The container then takes that
    // place and the object sits at its zero, so nothing jumps on the screen.
    const engine::Point at = scene.position_in(picked, *flying.parent);
    flying.x = at.x, flying.y = at.y;
    picked.x = picked.y = 0;
    scene.attach(picked, flying);
    ++flights_;
    // The add has already raised the count, so 1 means a new slot. Its content stays shrunk to
    // nothing until the flight brings it; a further one of the same name leaves the visible item
    // alone.
    const bool first = count(name) == 1;
    if (first) scene[sub].scale_x = scene[sub].scale_y = 0;

    const Object& item = scene[name];
    Object& morph = scene.create(Kind::Sprite, picked.name + "_morph", &flying);
    morph.picture = picture.empty() ? item.picture : std::string(picture);
    morph.width = item.width, morph.height = item.height;
    morph.scale_x = morph.scale_y = 0;
    scene.set_z(morph, 1000);
    Object& flash = scene.create(Kind::Particles, "fx_" + thing + "_top", &flying);
    flash.picture = "assets/levels/common/fx/inv/fx_flash";
    flash.width = flash.height = 150;
    scene.set_z(flash, 1001);

    // What was picked up shrinks while the item's picture grows over it in the same .3 seconds.
    // Only then does the container set off for the slot.
    motion_.tween(picked.name, engine::Scale, {{0, 0, picked.scale_x, picked.scale_y}, {morph_time, 0, 0, 0}});
    motion_.tween(
        morph.name, engine::Scale, {{0, 0, 0, 0}, {morph_time, 0, 1, 1}},
        {.end = [this, name, sub, container, first, thing, picked = picked.name] {
            Object& smoke = scene_.create(Kind::Particles, "fx_" + thing + "_bot", container);
            smoke.picture = "assets/levels/common/fx/inv/fx_smoke";
            smoke.width = smoke.height = 150;
            engine_.flights.start({.type = Flight::SceneToInventory,
                                   .obj_name = container,
                                   .toobj_name = sub,
                                   .show = first,
                                   .end_trig = [this, name, picked, container] { landed(name, picked, container); }});
        }});
}

void Inventory::landed(const std::string& item, const std::string& picked, const std::string& container) {
    slid();
    scene_.erase(picked);
    // The item may have been removed while it flew, and then no callback is left. The callback is
    // copied before the call, because it may itself remove the item and with it the stored one.
    if (const auto stock = stock_.find(item); stock != stock_.end())
        if (const auto end = stock->second.end) end();
    // The flight counts until the callback is done, so the bar can't close while it runs.
    flights_ = std::max(0, flights_ - 1);
    scene_.erase(container);
    // This Hide takes no argument and so leaves a request to stay open in force.
    Hide();
}

}  // namespace game
