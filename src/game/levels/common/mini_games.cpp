#include "game/levels/common/mini_games.hpp"

#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_info.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/levels/common/audio.hpp"
#include "game/levels/common/progress.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
template <class Button> void set_shown(Interface& hud, bool shown) {
    if (Button* button = hud.find<Button>()) shown ? button->Show() : button->Hide();
}

// "zz_stand" is "stand", and "deploy_inv_book" is "book".
std::string name_of(std::string_view place) {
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
}

bool MiniGames::MiniGameShow(std::string name) {
    level_.audio.PlayAudio(Audio::Sfx, level_.room.GetCurrent().starts_with("mg_") ? "aud_opn_mg" : "aud_opn_mmg");
    current_ = or_room(std::move(name));
    ProgressEntry& entry = level_.progress.entry("win_" + current_);
    const bool begins = !entry.start;
    if (begins) entry.start = true, entry.skiptimer = 1;
    swap_buttons(true);
    if (auto* skip = level_.interface.find<SkipButton>()) skip->Reload(entry.skiptimer);
    return begins;
}

bool MiniGames::MiniGameHide(std::string name) {
    const std::string event = "win_" + or_room(std::move(name));
    const bool unfinished = level_.progress.IsEventStart(event) && !level_.progress.IsEventDone(event);
    if (current_.empty()) return unfinished;  // it was left already, and the buttons must not flash up again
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

void MiniGames::ButtonInfo_Click() {}

void MiniGames::ButtonReset_Click() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_task");
    if (Place* place = level_.place(target())) place->Reset();
}

void MiniGames::ButtonSkip_Click(bool skip_ready) {
    if (!allows(level_.app.record, Help::Skip)) return;
    if (!skip_ready) return;
    level_.audio.PlayAudio(Audio::Sfx, "aud_skip");
    const std::string where = target();
    level_.progress.entry("win_" + (current_.empty() ? name_of(where) : current_)).skip_clk = true;
    if (Place* place = level_.place(where)) place->Skip();
    if (auto* skip = level_.interface.find<SkipButton>()) skip->Discharge();
}

}  // namespace game
