#include "game/levels/secretroom/mod_secretroom.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/message_box.hpp"
#include "game/interface/int_achievements.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_menu.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_dialog_secret.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_morph_secret.hpp"
#include "game/interface/int_pause.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_taskpanel_secret.hpp"
#include "game/interface/int_timer_secret.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/secret/secret_search.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/levels/secretroom/location.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {

// clang-format off
constexpr story::Walk walkthrough[] = {
    {"opn_adjacentward2_secret"}, {"opn_breakup_secret"}, {"opn_invertedroom_secret"}, {"opn_parkentrance_secret"},
    {"get_crystals_secret"}, {"get_zuduzevazs_portraits_secret"}, {"get_travelling_bags_secret"},
    {"get_sculls_secret"}, {"get_formaline_jars_secret"}, {"get_faceless_strider_secret"},
};

constexpr TutorialPage pages[] = {
    {.id = "tutorial_page_1_secret", .posx = 512, .posy = 200, .noskip = true},     // what this place is
    {"tutorial_page_2_secret", 650, 325, {{350, 500, 1.7f}}},                       // the counter
    {"tutorial_page_3_secret", 450, 450, {{220, 600, 2.1f}}},                       // the clock
    {"tutorial_page_4_secret", 512, 384, {{350, 600, 2.9f}, {650, 600, -2.9f}}},    // the badges
    {"tutorial_page_5_secret", 650, 325, {{350, 500, 1.7f}}},                       // the first find
    {"tutorial_page_6_secret", 512, 384, {{512, 600, 3.14f}}},                      // the first task that is done
};
// clang-format on

void add_hud(Interface& hud) {
    hud.add<PauseVeil>(10000000);
    hud.add<MenuButton>(21);
    hud.add<HintButton>(11);
    hud.add<SkipButton>(12);
    hud.add<LockVeil>(1501);
    hud.add<CaptionBar>(1500);
    hud.add<MessageDialog>(22);
    hud.add<AchievementPopup>(18);
    hud.add<WindowStack>(WindowStack::usual_z);
    hud.add<Tooltip>(21);
    hud.add<TutorialBox>(27);
    hud.add<HintDialog>(6);  // over the counter, which reaches into it
    hud.add<SecretPanel>(5);
    hud.add<SecretCounter>(5);
    hud.add<SecretClock>(5);
    hud.add<SecretDialog>(22);
}

std::string time_text(double seconds) {
    const int s = static_cast<int>(seconds);
    return std::to_string(s / 3600) + ":" + std::to_string(s / 60 % 60) + ":" + std::to_string(s % 60);
}

// The award that comes with the win is seen above the box's veil. A press on it would open the board beneath the box.
void show_win(Level& level, const SecretRecord& run) {
    level.scene.attach("int_achievements", Interface::top);
    level.scene["int_achievements"].input = false;
    Dialogs& dialogs = level.service<Dialogs>();
    dialogs.get<MessageBox>().set_params(time_text(run.curr_time), time_text(run.best_time));
    dialogs.DialogWindowShow("common", "winsecrteroom");
}

void set_up_tutorial(Level& level) {
    SecretSearch& search = level.service<SecretSearch>();
    Tutorial& tutorial = level.service<Tutorial>();
    tutorial.pages = pages;
    tutorial.search = {
        .show_counter = [&level] { level.interface.get<SecretCounter>().Show(); },
        // The pages may have come in the middle of a task, after a change of the game mode.
        .start_task = [&search] { search.StartMorhpTask(), search.resume_clock(); },
        .change_stage = [&search] { search.ChangeStage(); },
        .start_clock = [&search] { search.resume_clock(); },
        .pause_clock = [&level] { level.interface.get<SecretClock>().PauseTimer(); },
    };
}

}  // namespace

void start_secretroom(Level& level, const std::string& key) {
    add_hud(level.interface);
    level.service<Hints>().walkthrough = walkthrough;
    for (const secret::Location& row : secret::locations)
        level.add(row.room, std::make_unique<SecretLocation>(level, row));
    add_menu_modules(level);
    level.LevelLoad("secret", secret::locations[0].room, walkthrough, key);

    // The location opens only when the black screen has gone, after all of this.
    if (!key.empty()) secret::ResetSecretroom(level.app.record.secret);  // a developer's key begins the level anew
    auto& search = level.service<SecretSearch>();
    search.won = [&level](const SecretRecord& run) { show_win(level, run); };
    search.MorphingSecretLoad();
    set_up_tutorial(level);
    level.audio.PlayMusEnv();
    level.interface.get<SecretClock>().SetTimer();
    level.interface.get<SecretPanel>().UpdateAchievpanel();
    level.app.record.secret.game = false;
}

}  // namespace game
