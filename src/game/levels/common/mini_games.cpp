/*
 * Opens and closes mini-games on the HUD and answers their buttons. MiniGameShow and MiniGameHide
 * share current_, the name of the open game, and keep the state of the skip button in the progress
 * entry "win_<name>" between visits. The button handlers ask target() for the place to act on, and
 * take the name from that place when no game is open.
 */
#include "game/levels/common/mini_games.hpp"

#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_info.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
// A HUD without this button is left as it is.
template <class Button> void set_shown(Interface& hud, bool shown) {
    if (Button* button = hud.find<Button>()) shown ? button->Show() : button->Hide();
}

// "zz_stand" is "stand", and "deploy_inv_book" is "book".
std::string name_of(std::string_view place) {
    // Each GetObjectName takes off one prefix, so "deploy_inv_book" becomes "inv_book" and then
    // "book".
    return std::string(GetObjectName(place.starts_with("deploy_") ? GetObjectName(place) : place));
}
}  // namespace

std::string MiniGames::or_room(std::string name) const {
    return name.empty() ? std::string(GetObjectName(level_.room.GetCurrent())) : name;
}

void MiniGames::swap_buttons(bool playing) {
    Interface& hud = level_.interface;
    set_shown<HintButton>(hud, !playing);
    set_shown<InfoButton>(hud, playing);
    set_shown<ResetButton>(hud, playing);
    set_shown<SkipButton>(hud, playing);
    // The rules may still be on display when the game closes, so they go with its buttons.
    if (auto* rules = hud.find<MessageDialog>(); rules && rules->shown() && !playing) rules->Hide();
}

bool MiniGames::MiniGameShow(std::string name) {
    level_.audio.PlayAudio(Audio::Sfx, level_.room.GetCurrent().starts_with("mg_") ? "aud_opn_mg" : "aud_opn_mmg");
    current_ = or_room(std::move(name));
    ProgressEntry& entry = level_.progress.entry("win_" + current_);
    const bool begins = !entry.start;
    // Only the first visit sets the timer to 1; later ones reload whatever the entry holds.
    if (begins) entry.start = true, entry.skiptimer = 1;
    swap_buttons(true);
    if (auto* skip = level_.interface.find<SkipButton>()) skip->Reload(entry.skiptimer);
    return begins;
}

bool MiniGames::MiniGameHide(std::string name) {
    name = or_room(std::move(name));
    const std::string event = "win_" + name;
    // A game whose event is already marked done counts as finished here, and its skip time is then
    // not stored.
    const bool unfinished = level_.progress.IsEventStart(event) && !level_.progress.IsEventDone(event);
    if (name != current_) return unfinished;  // it is not open, and the buttons are not its own
    current_.clear();
    if (auto* skip = level_.interface.find<SkipButton>(); skip && unfinished)
        level_.progress.entry(event).skiptimer = skip->GetTime();
    swap_buttons(false);
    return unfinished;
}

// A puzzle lies in the open zone, else in the open item, else in the room on screen.
std::string MiniGames::target() const {
    return level_.subroom.IsInSubRoom() ? level_.subroom.GetCurrentSubRoom() : level_.place_on_screen();
}

// A replay has the rules of its original, and a game in stages has those of the stage that it is in.
std::string MiniGames::rules_of(const std::string& name) const {
    const auto game = level_.story.challenges.find("win_" + name);
    const std::string stage = game == level_.story.challenges.end() ? "" : game->second->GetInfo();
    // With a stage "two", "lock_scr" loses its last four characters and gives "ifo_lock_two".
    // Without a stage it stays "ifo_lock_scr" if that text exists, else it falls back to
    // "ifo_lock".
    const bool borrowed = name.ends_with("_scr") && (!stage.empty() || !level_.engine.texts.has("ifo_" + name));
    return "ifo_" + name.substr(0, name.size() - (borrowed ? 4 : 0)) + (stage.empty() ? "" : "_" + stage);
}

void MiniGames::ButtonInfo_Click() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_task");
    MessageDialog& dialog = level_.interface.get<MessageDialog>();
    dialog.catch_focus();
    dialog.Show(rules_of(current_.empty() ? name_of(target()) : current_));
    level_.audio.PlayAudio(Audio::Sfx, "aud_hint_txt_sfx");
}

void MiniGames::ButtonReset_Click() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_task");
    if (Place* place = level_.place(target())) place->Reset();
}

void MiniGames::ButtonSkip_Click(bool skip_ready) {
    // Both refusals return before anything is recorded or discharged, so a press that is turned
    // down costs the player nothing.
    if (!allows(level_.app.record, Help::Skip)) return level_.interface.get<MessageDialog>().Show("str_skip_hardcore");
    if (!skip_ready) return level_.interface.get<MessageDialog>().Show("hnt_not_ready");
    level_.audio.PlayAudio(Audio::Sfx, "aud_skip");
    const std::string where = target();
    // The name is needed before Skip() runs: a game that is being won calls MiniGameHide, which
    // clears current_.
    level_.progress.entry("win_" + (current_.empty() ? name_of(where) : current_)).skip_clk = true;
    if (Place* place = level_.place(where)) place->Skip();
    if (auto* skip = level_.interface.find<SkipButton>()) skip->Discharge();
}

}  // namespace game
