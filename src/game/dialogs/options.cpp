/*
 * Builds the options window from two tables, one of volume sliders and one of switches, and keeps
 * its widgets in step with the engine. Slider hooks write to the engine as they move, while a
 * click on a switch goes through dialogs_ and is handled by CheckDown. Open reads the current
 * values into the widgets and pauses voices, flights and a film; Close releases them and saves the
 * record and the settings. Whether the play is held as well hangs on over_level_, which Open takes
 * from its sender.
 */
#include "game/dialogs/options.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/menu_commands.hpp"
#include "game/dialogs/port/documents.hpp"
#include "game/dialogs/start_up.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

namespace game {

using engine::Engine;
using engine::ScreenMode;
using engine::Sound;

namespace {
// The order counts: the constructor adds the sliders in this order, and Open expects the slider of
// volumes[i] at sliders_[i]. The name serves both the slider's scene object and its sample's path.
constexpr std::pair<const char*, Sound::Channel> volumes[] = {
    {"mus", Sound::Soundtrack}, {"env", Sound::Ambience}, {"sfx", Sound::Effect}, {"voc", Sound::Voice}};
constexpr float darkest = .5f;  // gamma at the left end of its slider; it is one more at the right

// One row for each switch: `lit` turns a setting into the state of the light, `set` turns a wanted
// state back into the setting. The two must mirror each other. Cursor and perfmode store the
// opposite of their light, so switching perfmode off writes 1, and any mode but 0 reads as dark.
struct Switch {
    const char* name;
    bool (*lit)(const engine::Settings&);
    void (*set)(Engine&, bool lit);
};
// clang-format off
constexpr Switch switches[] = {
    {"fullscreen", [](auto& s) { return s.fullscreen; },            [](Engine& e, bool on) { e.set_screen(ScreenMode::Full, on); }},
    {"widescreen", [](auto& s) { return s.widescreen; },            [](Engine& e, bool on) { e.set_screen(ScreenMode::Wide, on); }},
    {"cursor",     [](auto& s) { return !s.system_cursor; },        [](Engine& e, bool on) { e.settings.system_cursor = !on; }},
    {"perfmode",   [](auto& s) { return s.performance_mode == 0; }, [](Engine& e, bool on) { e.settings.performance_mode = !on; }},
};
// clang-format on

const std::string sample = "common/ad_temp_";
}  // namespace

OptionsDialog::OptionsDialog(Level& level) : Dialog(level, id) {
    for (const char* button : {"left", "center", "right", "gamemode", "credits"}) add_button(button);
    for (const Switch& row : switches)
        make_check(engine_, std::string("options_") + row.name, Check::Switch,
                   [this, check = row.name] { dialogs_.ButtonMouseDown(name, "check", check); });
    for (const auto& [slider, channel] : volumes) add_volume(slider, channel);
    // Added last because Open reaches gamma as sliders_.back(). A part of 0.25 sets a gamma of
    // 0.75, and Open subtracts `darkest` to get 0.25 again.
    sliders_.emplace_back(engine_, "options_gamma",
                          Slider::Hooks{[this](float part) { engine_.settings.gamma = darkest + part; }});
}

// The hooks outlive this call, so they copy the channel and the path and refer only to the
// engine's sounds. The samples play on the slider's own channel, which lets the player hear the
// volume that is being set.
void OptionsDialog::add_volume(const std::string& slider, Sound::Channel channel) {
    engine::Sounds& sounds = engine_.sounds;
    const std::string path = sample + slider;
    sliders_.emplace_back(
        engine_, "options_" + slider,
        Slider::Hooks{
            .ScrollSet = [&sounds, channel](float part) { sounds.volume(channel, part); },
            .pressed = [&sounds,
                        channel] { sounds.play({.channel = channel, .path = sample + "clk", .sample = true}); },
            .dragged =
                [&sounds, channel, path] {
                    // While the sample still sounds, a further call leaves it alone instead of
                    // starting it over; once it has ended, the next movement plays it again.
                    if (!sounds.playing(path)) sounds.play({.channel = channel, .path = path, .sample = true});
                },
            .dropped = [&sounds, channel, path] { sounds.stop(channel, path); }});
}

void OptionsDialog::Open(const std::string& sender_name) {
    // Set first, because the buttons, the way to the menu and the hold on the play depend on it
    // below. Close reads it again to release just what was held here.
    over_level_ = sender_name == "game";
    scene_["txt_dialog_options_info"].params[0] = app_.version();
    show_game_mode();
    ButtonsSet({.left = over_level_, .center = !over_level_, .right = over_level_});
    scene_["txt_dialog_options_button_left"].text = searching() ? "str_extra_header" : "str_dialog_options_menu";
    enable_button(engine_, "dialog_options_button_left", over_level_ && app_.levels.contains("menu"));
    for (std::size_t i = 0; i < std::size(volumes); ++i) sliders_[i].place(engine_.sounds.volume(volumes[i].second));
    sliders_.back().place(engine_.settings.gamma - darkest);
    CheckSet();
    if (over_level_) hold_play(true);
    hold_sounds(true);
    level_.service<Port>().Scale(false);
    engine::Object& credits = scene_["dialog_options_button_credits"];
    // The credits can't be reached while a film is active, nor in a scene without rm_credits.
    credits.active = credits.visible = credits.input = film().empty() && scene_.find("rm_credits");
}

bool OptionsDialog::searching() const { return app_.record.currentprogress == "secret"; }

void OptionsDialog::show_game_mode() {
    // The game mode is used directly as an index, so gamemode_types must follow the order of its
    // values.
    scene_["txt_dialog_options_button_gamemode_mode"].text =
        std::string("str_dialog_") + gamemode_types[static_cast<std::size_t>(app_.record.gamemode)];
}

void OptionsDialog::hold_play(bool held) {
    engine_.messages.send(Event_Play_Held{held});
    engine_.motion.pause_level(held);
}

// The music goes on, so that its slider can be heard; under a film nothing does.
void OptionsDialog::hold_sounds(bool held) {
    for (const std::string& voice : level_.audio.GetAudio(Audio::Voc)) engine_.sounds.pause(Sound::Voice, voice, held);
    engine_.flights.pause(held);
    if (auto* video = level_.interface.find<VideoDialog>()) video->Pause(held);
}

std::string OptionsDialog::film() const {
    const auto* video = level_.interface.find<VideoDialog>();
    return video ? video->GetDialogVideoActive() : "";
}

void OptionsDialog::ButtonMouseDown(const std::string& button, const std::string& check) {
    if (button == "check") {
        CheckDown(check);
    } else if (button == "gamemode") {
        dialogs_.DialogWindowShow("gamemode", "options");
    } else if (button == "credits") {
        MenuCredits(level_);
        // Closes through dialogs_ as a click on "right" would; the name falls through to Close
        // and, not being "left", does not lead to the menu.
        dialogs_.ButtonMouseDown(name, "right");
    } else {
        Close(button);
    }
}

void OptionsDialog::CheckSet() {
    for (const Switch& row : switches)
        scene_[std::string("spr_dialog_options_") + row.name + "_check_light"].alpha = row.lit(engine_.settings);
}

void OptionsDialog::CheckDown(const std::string& check) {
    // Stays set while the switch and CheckFps do their work, so that code they reach can ask
    // is_changed() which one is being flipped. It is cleared before the lights are drawn anew.
    is_changed_ = check;
    // An unknown name matches no row and changes nothing. The new state is the opposite of the
    // setting itself, not of what the light shows.
    for (const Switch& row : switches)
        if (row.name == check) row.set(engine_, !row.lit(engine_.settings));
    if (check == "perfmode") level_.service<StartUp>().CheckFps();
    is_changed_.clear();
    CheckSet();
}

// Whichever way it closes, the play is let go: after the back key, too, the buttons must recharge again.
void OptionsDialog::Close(const std::string& button) {
    hold_sounds(false);
    app_.save();
    app_.save_settings();
    level_.UpdatePerformanceMode();
    hide();
    if (over_level_) hold_play(false);
    level_.service<Port>().Scale(true);
    // Only "left" goes on to the menu. Every other name, the empty one from Close() included, ends
    // here with everything saved and released.
    if (button != "left") return;
    app_.ApplicationClose();
    engine_.pointer.cursor = CURSOR_DEFAULT;
    app_.LevelSwitch("menu", searching() ? "extra" : "game");
}

void OptionsDialog::open_document(const std::string& type) {
    dialogs_.button_click_sound();
    dialogs_.get<Documents>().show(type);
}

void OptionsDialog::SupportDown() {
    dialogs_.button_click_sound();
    app_.platform.ask(Platform::Support);
    open_page(app_, "address.support");
}

}  // namespace game
