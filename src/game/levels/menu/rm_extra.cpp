// The pages of the extras, and how one gives way to the next. What their buttons offer is in rm_extra_offers.cpp.
#include "game/levels/menu/rm_extra.hpp"

#include "game/dialogs/message_box.hpp"
#include "game/interface/button.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/lights.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/levels/menu/transitions.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr float quick = .2f, slow = .4f;
constexpr double slide_time = 3;
constexpr const char* picture = "spr_extra_picture";
// These pages have a panel of their own; the others share the one picture. `ShowScreen` and
// `SetTransitions` fade between the two by this list.
constexpr const char* panel_pages[] = {"music", "replayho", "replaymg"};

std::string panel_of(const std::string& page) { return "obj_extra_" + page + "_list"; }
bool has_panel(const std::string& page) { return std::ranges::count(panel_pages, page); }
// Where the page shows its item.
std::string view_of(const std::string& page) {
    return page.starts_with("replay") ? "spr_extra_" + page + "_miniback" : picture;
}

// Sight and input are set apart, because a button may be seen and yet take no press, as
// "btn_extra_play" does on the galleries.
void offer(engine::Object& button, bool visible, bool input) { button.visible = visible, button.input = input; }

// Collects the replays of one kind without their ending: "ho_desk_scr" would be kept as "ho_desk".
// `ReplayPlay` puts "_scr" back on before it starts one.
std::vector<std::string> places(std::string_view kind) {
    std::vector<std::string> found;
    for (const std::string& replay : replay_names())
        if (GetObjectPrefix(replay) == kind) found.push_back(replay.substr(0, replay.rfind("_scr")));
    return found;
}
}  // namespace

// `current_screen` and the buttons' handlers hold pointers and references into `pages_`, so the
// vector must not grow or be reordered after this. The order matters too: the first page is the
// one shown at the start, and `close_the_gap` measures the distance between the first two.
Extras::Extras(Level& level)
    : Screen(level, "rm_extra"),
      pages_{{"wallpapers", 10, "setwallpaper"},
             {"conceptart", 10, "saveart"},
             {"screensaver", 4, "setscreen"},
             {"music", MusicPlayer::tracks},
             {"bonus_chapter"},
             {.name = "replayho", .replays = "ho", .loc = places("ho")},
             {.name = "replaymg", .replays = "mg", .loc = places("mg")}},
      current_screen(&pages_.front()),
      music_(level),
      answers_(engine_.messages.on<Event_Keep_Confirmed>([this](const auto&) { keep_item(); })) {
    // A replay page has as many items as places were found; with none it keeps the default of 1.
    for (Page& one : pages_)
        if (!one.loc.empty()) one.MAX_COUNT = static_cast<int>(one.loc.size());
}

// The name must be that of an existing page, as the result of the search is used without a check.
Extras::Page& Extras::page(std::string_view wanted) { return *std::ranges::find(pages_, wanted, &Page::name); }

void Extras::Init() {
    bind_buttons();
    StartAnims();
    set_up(*current_screen);
}

void Extras::bind_buttons() {
    const auto bind = [this](const std::string& button, const std::string& look, std::function<void()> press) {
        make_button(engine_, {.area = "btn_extra_" + button,
                              .glow = "spr_extra_" + look,
                              .press = std::move(press),
                              .in = engine::Linear,
                              .out = engine::Linear});
    };
    for (Page& one : pages_) {
        bind(one.name, one.name + "_pointer", [this, &one] { ShowScreen(one); });
        // Pages without replays need just the button that opens them.
        if (one.replays.empty()) continue;
        bind(one.name + "_play", one.name + "_frame_focus", [this, &one] { ReplayPlay(one); });
        bind(one.name + "_button", one.name + "_button_focus", [this, &one] { ReplayPlay(one); });
    }
    for (const auto& [button, board] : {std::pair<std::string, const char*>{"achievements", "rm_achievements"},
                                        {"collectibles", "rm_collectibles"},
                                        {"collectibles_2", "rm_collectibles2"}})
        bind(button, button + "_pointer", [this, room = board] { level_.room.GotoRoom(room); });
    bind("secretroom", "secretroom_pointer", [this] { SecretRoomPlay(); });
    bind("mainmenu", "mainmenu_focus", [this] {
        level_.room.GotoRoom("rm_menu");
        // Forgets the replay page, so that `SetTransitions` has nothing to bring back on the next
        // visit.
        set_transition("");
    });
    bind("change_lft", "change_lft_focus", [this] { ArrowClick(-1); });
    bind("change_rgt", "change_rgt_focus", [this] { ArrowClick(1); });
    // One handler serves all three buttons; it decides by the current page what the press means.
    for (const std::string action : {"play", "set", "save"})
        bind(action, action + "_focus", [this] { ButtonSetClick(); });
    for (int track = 1; track <= MusicPlayer::tracks; ++track) {
        const std::string button = "music_" + std::to_string(track);
        bind(button, button + "_focus", [this, track] { play_track(track); });
    }
}

void Extras::StartAnims() {
    AnimateAmbientLight(engine_, "spr_extra_light");
    next_slide();
}

// A screensaver's picture has several states.
void Extras::next_slide() {
    engine::Object& view = scene_[picture];
    // Wraps round: with three states the frames go 0, 1, 2, 0. With a single state the frame stays
    // 0.
    view.frame = (view.frame + 1) % view.frames;
    motion_.timer("tmr_extra_slide", slide_time, [this] { next_slide(); });
}

void Extras::PreOpen() {
    // Has to come before `SetTransitions`, which reads this record: a fresh one means that no
    // replay page is reopened.
    if (level_.service<Menu>().enter_from.empty()) Transitions{}.keep(app_.record);
    show_locks();
    music_.play_any();
    if (app_.platform.name() != "pc") {
        offer(scene_["btn_extra_screensaver"], false, false);
        close_the_gap();
    }
    SetTransitions();
}

// The buttons of the pages stand evenly, also without the one that is not offered.
void Extras::close_the_gap() {
    // Takes the step from the first two buttons, which must both be on offer, and hands out
    // heights to the visible ones in order. With buttons at 100, 140, 180 and 220 and the third
    // hidden, the fourth moves to 180. Doing it again on the next visit changes nothing.
    const auto button = [this](const Page& one) -> engine::Object& { return scene_["btn_extra_" + one.name]; };
    const float pitch = button(pages_[1]).y - button(pages_[0]).y;
    float y = button(pages_[0]).y;
    for (const Page& one : pages_)
        if (engine::Object& next = button(one); next.visible) next.y = std::exchange(y, y + pitch);
}

void Extras::Open() { level_.audio.EnvPlay({"rm_extra_track/aud_extra_env"}, .5f); }

bool Extras::Back() {
    level_.room.GotoRoom("rm_menu");
    return true;
}

void Extras::SetTransitions() {
    Transitions kept = Transitions::of(app_.record);
    if (kept.current.empty()) return;
    Page& replays = page("replay" + kept.current);
    // The number comes from the saved record, so it is brought into range before it is used as an
    // index into `loc`.
    replays.current_number = std::clamp(kept.entry(), 1, replays.MAX_COUNT);
    // At once: the black screen is about to go, and would show another page give way to this one.
    current_screen = &replays;
    set_up(replays);
    // `set_up` sets what is visible but not the alpha, so the alphas are put here to where the
    // fades of `ShowScreen` would have left them.
    for (const std::string one : panel_pages) scene_[panel_of(one)].alpha = one == replays.name ? 1 : 0;
    scene_[picture].alpha = 0;
}

void Extras::set_transition(const std::string& current) {
    // The whole record is read and written back, so the numbers remembered for the replays outlast
    // a change of page.
    Transitions kept = Transitions::of(app_.record);
    kept.current = current;
    kept.keep(app_.record);
}

// Fades the old page out, swaps the contents while the picture is gone, then fades the new page
// in; .2 + .4 seconds in all. The items stay locked throughout, so no second change can begin from
// a press on them. `current_screen` moves on at the very end, which is why the steps before are
// given `next`.
void Extras::ShowScreen(Page& next) {
    if (&next == current_screen) return;
    const auto fade = [this](const std::string& object, float from, float to, float seconds, engine::End end = {}) {
        motion_.tween(object, engine::Alpha, {{0, 0, from}, {seconds, 0, to}}, {.end = std::move(end)});
    };
    level_.items.Lock(true);
    for (const std::string one : panel_pages)
        fade(panel_of(one), scene_[panel_of(one)].alpha, 0, one == "music" ? quick : slow);
    // This fade also serves as the clock for the swap, so it runs even when the picture is already
    // at alpha 0. `fade` is captured by value because the local one is gone by the time the end is
    // called.
    fade(picture, scene_[picture].alpha, 0, quick, [this, &next, fade] {
        // Empty for a page without replays, which clears the memory of the last replay page.
        set_transition(next.replays);
        set_up(next);
        for (const std::string one : panel_pages) fade(panel_of(one), 0, one == next.name ? 1 : 0, slow);
        fade(picture, 0, has_panel(next.name) ? 0 : 1, slow, [this, &next] {
            current_screen = &next;
            level_.items.Lock(false);
        });
    });
}

void Extras::set_up(const Page& shown) {
    const auto is = [&](const char* name) { return shown.name == name; };
    scene_["txt_extra_title"].text = "str_extra_" + shown.name;
    for (const Page& one : pages_) {
        const bool here = &one == &shown;
        scene_["spr_extra_" + one.name + "_chosen"].visible = here;
        if (has_panel(one.name)) offer(scene_[panel_of(one.name)], here, here);
        if (!one.replays.empty()) offer(scene_["btn_extra_" + one.name + "_button"], here, here);
    }
    for (const char* arrow : {"btn_extra_change_lft", "btn_extra_change_rgt"})
        offer(scene_[arrow], !is("bonus_chapter"), !is("bonus_chapter"));
    const bool saves = is("wallpapers") || is("conceptart");
    // On a gallery this button is seen but takes no press; the set or save button does the work
    // there.
    offer(scene_["btn_extra_play"], !is("music"), is("bonus_chapter") || !shown.replays.empty());
    offer(scene_["btn_extra_set"], is("screensaver"), is("screensaver"));
    offer(scene_["btn_extra_save"], saves, saves);
    show_locks();
    show_item(shown);
}

void Extras::show_item(const Page& shown) {
    const std::string number = std::to_string(shown.current_number);
    engine::Object& counter = scene_["txt_extra_play"];
    // A raw text is shown as it stands, such as "3/10"; otherwise the text is the name of a string
    // to look up.
    counter.raw = shown.name != "bonus_chapter";
    counter.text = counter.raw ? number + "/" + std::to_string(shown.MAX_COUNT) : "str_extra_play";
    engine::Object& caption = scene_["txt_extra_caption"];
    caption.visible = shown.name != "music";
    // The music page has neither caption nor picture, and `picture_of` must not be asked for one.
    if (!caption.visible) return;
    // Numbers count from 1 and `loc` from 0. A gallery's caption is found by number, as
    // "str_extra_wallpapers_3", a replay's by the name of its place.
    caption.text = shown.loc.empty() ? "str_extra_" + shown.name + "_" + number
                                     : "pop_" + std::string(GetObjectName(shown.loc[shown.current_number - 1]));
    if (shown.name == "bonus_chapter" && won("ext")) caption.text += "_won";
    scene_[view_of(shown.name)].picture = picture_of(shown);
}

// The galleries' pictures are lines of the layout that are never seen themselves.
std::string Extras::picture_of(const Page& shown) const {
    if (!shown.loc.empty()) return "place:" + shown.loc[shown.current_number - 1];
    return scene_["spr_extra_" + shown.name + "_" + std::to_string(shown.current_number)].picture;
}

void Extras::show_locks() {
    for (const char* lock : {"spr_extra_replayho_frame_lock", "spr_extra_replaymg_frame_lock"})
        scene_[lock].visible = !won("ext");
}

void Extras::ArrowClick(int step) {
    Page& shown = *current_screen;
    // Counts from 0 for the remainder, then back from 1. Of 10 items, a step on from 10 gives 20 %
    // 10 + 1 = 1. A step back from 1 gives 9 % 10 + 1 = 10; without the added count the remainder
    // would be negative.
    const int next = (shown.current_number - 1 + step + shown.MAX_COUNT) % shown.MAX_COUNT + 1;
    if (shown.name == "music") return play_track(next);
    const std::string view = view_of(shown.name);
    level_.items.Lock(true);
    // The item changes between the two fades, while its view cannot be seen, and the lock holds
    // until the second has ended.
    motion_.tween(view, engine::Alpha, {{0, 0, 1}, {quick, 0, 0}}, {.end = [this, &shown, next, view] {
                      shown.current_number = next;
                      show_item(shown);
                      motion_.tween(view, engine::Alpha, {{0, 0, 0}, {quick, 0, 1}},
                                    {.end = [this] { level_.items.Lock(false); }});
                  }});
}

void Extras::play_track(int track) {
    // Noted here also for the numbered buttons, so that the arrows go on from the track chosen
    // last.
    page("music").current_number = track;
    music_.BtnMusicPlay(track);
}

}  // namespace game
