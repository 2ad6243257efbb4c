/*
 * Wires the main menu's buttons to their actions, puts the scene into its starting state at each
 * entry, and keeps the gear turning while the room is open. Init binds the presses, fills in the
 * texts and makes the snow. PreOpen closes the sub menu, starts the gear and sends the event that
 * switches the snow; PreClose ends the gear's motion. Some presses go through after_tap, which
 * delays them by half a second, and sub_menu_active_ tells Back what to do.
 */
#include "game/levels/menu/rm_menu.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/menu_commands.hpp"
#include "game/dialogs/options.hpp"
#include "game/dialogs/port/phone.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/interface/button.hpp"
#include "game/interface/controls.hpp"
#include "game/interface/int_button_guide.hpp"
#include "game/levels/menu/snowfall.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/room.hpp"

namespace game {

using namespace engine;

namespace {
const std::string gear = "spr_menu_but_gear", gear_timer = "tmr_gear", snow = "menu_snow";
constexpr float tap_delay = .5f, pressed_scale = 1.1f, gear_step = 45 * 3.14f / 180;
constexpr const char* stores[] = {"appstore", "google_play", "amazon"};

void set_present(Object& object, bool present) {
    object.active = object.visible = object.input = present;
    object.alpha = present ? 1 : 0;
}
}  // namespace

void MainMenu::Init() {
    bind_buttons();
    show_sub_menu(false);
    set_present(scene_["menu_but_my_profile"], false);

    const auto words = [this](const char* id) { return engine_.texts.find(id); };
    const std::string title = words("window_title_ce");
    set_words("txt_menu_sub_menu_version_txt", words("txt_sub_menu_version") + " " + app_.version());
    // A space is added before the title but none after it, so the second text has to bring its own
    // space or punctuation.
    set_words("txt_menu_sub_menu_info_txt", words("txt_sub_menu_info_1") + " " + title + words("txt_sub_menu_info_2"));
    set_words("txt_menu_but_sequel", words("str_btn_sneakpeak_like") + "\n" + title + "?");

    make_snowfall(engine_, snow);
    // The flakes must exist before this event is sent, as let_it_snow goes through the children of
    // the group. Mode 0 lets it snow; any other value hides the group and stops each flake.
    level_.events.AddSubscriber("update_performance_mode_menu",
                                [this] { let_it_snow(engine_, snow, engine_.settings.performance_mode == 0); });
}

void MainMenu::bind_buttons() {
    const auto options = [this]() -> OptionsDialog& { return level_.service<Dialogs>().get<OptionsDialog>(); };
    Level& level = level_;
    // clang-format off
    const std::pair<const char*, std::function<void()>> buttons[] = {
        {"menu_but_play",            [this] { after_tap("menu_but_play", [this] { MenuPlay(level_); }); }},
        {"menu_but_extra",           [this] { after_tap("menu_but_extra", [this] { MenuExtra(level_); }); }},
        {"menu_but_options",         [this] { click(), MenuOptions(level_); }},
        {"menu_but_profile",         [this] { click(), MenuProfile(level_); }},
        {"menu_but_credits",         [&level] { MenuCredits(level); }},
        {"menu_but_quit",            [this] { click(), MenuQuit(level_); }},
        {"menu_but_guide",           [this] { engine_.messages.send(Event_ButtonGuide_Click{}); }},
        {"menu_but_sequel",          [this] { click(), MenuSneakPeak(level_); }},
        {"menu_but_save50",          [this] { click(), level_.room.GotoRoom("rm_moregames"); }},
        {"menu_but_moregames",       [this] { after_tap("", [this] { more_games(); }); }},
        {"menu_but_crosspromo",      [this] { click(), open_page(app_, "crosspromo.playmenu"); }},
        {"menu_but_personaldata",    [this] { click(), personal_data(); }},
        {"menu_but_support",         [options] { options().SupportDown(); }},
        {"menu_but_terms",           [options] { options().TermsDown(); }},
        {"menu_but_privacy",         [options] { options().PolicyDown(); }},
        {"spr_menu_but_back_button", [this] { closeGearSubMenu(); }},
    };
    // clang-format on
    for (const auto& [button, press] : buttons) make_text_button(engine_, button, press);
    make_button(engine_, {"menu_but_gear", "spr_menu_but_gear_focus", [this] { openGearSubMenu(); }});
}

// The shield keeps a second tap away until the action has run.
void MainMenu::after_tap(const std::string& pressed, std::function<void()> action) {
    // The name is captured by copy, because the second call comes half a second later, when the
    // caller's string may be gone.
    const auto scale = [this, pressed](float to) { scene_[pressed].scale_x = scene_[pressed].scale_y = to; };
    click();
    scale(pressed_scale);
    // The button goes back from 1.1 to 1 before the action runs, since the action may leave the
    // room or hide the button.
    level_.service<Port>().TapDownTimer(tap_delay, [scale, action = std::move(action)] {
        scale(1);
        action();
    });
}

void MainMenu::PreOpen() {
    scene_["obj_menu_ce_buttons_left"].input = true;
    scene_["spr_menu_but_extra_active"].visible = true;
    scene_["spr_menu_but_extra_active"].alpha = 1;
    set_present(scene_["obj_menu_ce_buttons_right"], true);
    scene_["spr_menu_logo_ce"].visible = true;
    motion_.stop("vid_menu_window_menu");
    level_.audio.PlayAudio(Audio::Mus, "aud_main_theme_mus", true);
    level_.audio.EnvPlay({"aud_mainmenu_env"}, 0);
    show_sub_menu(false);
    gearOverAngle();

    const Platform& platform = app_.platform;
    // On pc both offers are shown, on devices both are hidden; on any other platform, such as mac,
    // they stay as the layout has them.
    if (platform.name() == "pc" || platform.inDevices())
        for (const char* offer : {"menu_but_save50", "menu_but_sequel"})
            set_present(scene_[offer], !platform.inDevices());
    // Has to come before the event below, which reads the setting: on android the value becomes 1
    // at each entry, whatever it was, and so no snow falls.
    if (platform.name() == "android") engine_.settings.performance_mode = 1;
    if (platform.name() == "ios")
        motion_.timer("tmr_menu_performance", .5, [this] { app_.platform.ask(Platform::PerformanceWarning); });
    level_.events.CallEventHandler("update_performance_mode_menu");
}

void MainMenu::Open() {
    tell_what_has_opened();
    level_.service<Phone>().menu_opened();
}

void MainMenu::PreClose() {
    // Turn and rest start each other in gearOverAngle, so both are stopped; whichever went on
    // would set the gear going again after the room is left.
    motion_.stop_tweens(gear, Angle);
    motion_.stop(gear_timer);
}

bool MainMenu::Back() {
    if (sub_menu_active_) closeGearSubMenu();
    else MenuQuit(level_);
    return true;
}

// One piece of news at an opening, and each once. There is only one box: where the start has put a question into it,
// the news waits for the next opening.
void MainMenu::tell_what_has_opened() {
    Dialogs& dialogs = level_.service<Dialogs>();
    if (dialogs.shown("common")) return;
    // Shows the box if gamewin is set, gamestart is clear and told is still false, and returns
    // whether it did. When both stories qualify, the first opening shows "bonusunlock" and stops
    // there; at the next, that flag is set, so the second call runs and shows "secretunlock".
    const auto tell = [&](const char* story, bool& told, const char* box) {
        const ProgressCommon& common = app_.record.progress[story].common;
        if (!common.gamewin || common.gamestart || told) return false;
        dialogs.DialogWindowShow("common", box);
        // told refers to the flag in the record, so saving at once keeps the news from coming
        // again after a restart.
        told = true;
        app_.save();
        return true;
    };
    if (!tell("std", app_.record.bonusunlock, "bonusunlock")) tell("ext", app_.record.secretunlock, "secretunlock");
}

void MainMenu::more_games() {
    // On pc a store is drawn by index, 0 to 2: 1 gives
    // "moregames_url.premium.default.google_play". The platform is asked in either case, on pc
    // after the page.
    if (app_.platform.name() == "pc")
        open_page(app_,
                  std::string("moregames_url.premium.default.") + stores[engine_.whole(0, std::size(stores) - 1)]);
    app_.platform.ask(Platform::MoreGames);
}

void MainMenu::personal_data() {
    if (app_.platform.inDevices()) level_.service<PortDialog>().Show("personaldata");
    else level_.service<Dialogs>().DialogWindowShow("common", "personaldata");
}

// ---- the gear

void MainMenu::openGearSubMenu() {
    after_tap("menu_but_gear", [this] { show_sub_menu(true); });
}

void MainMenu::closeGearSubMenu() {
    after_tap("spr_menu_but_back_button", [this] { show_sub_menu(false); });
}

void MainMenu::show_sub_menu(bool open) {
    sub_menu_active_ = open;
    set_present(scene_["menu_port_hub_sub_menu"], open);
}

// An eighth of a turn, and a rest where the layout has a timer for it.
void MainMenu::gearOverAngle() {
    const Object* wheel = scene_.find(gear);
    if (!wheel) return;
    // Without the timer object the next step follows at once: a full turn of eight steps takes
    // about 8 seconds, and about 12 with the rests.
    const auto rest = [this] {
        if (scene_.find(gear_timer)) motion_.timer(gear_timer, .5, [this] { gearOverAngle(); });
        else gearOverAngle();
    };
    // The angle is read anew at each step and not wrapped here, so the steps add up: 0, then .785,
    // then 1.57 radians.
    motion_.tween(gear, Angle, {{0, 0, wheel->angle}, {1, SlowBoth, wheel->angle + gear_step}}, {.end = rest});
}

}  // namespace game
