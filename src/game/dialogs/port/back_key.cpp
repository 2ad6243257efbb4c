#include "game/dialogs/port/back_key.hpp"

#include "game/interface/int_lock.hpp"
#include "game/interface/int_window.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

BackKey::BackKey(Level& level) : level_(level) {
    subscription_ = level.engine.messages.on<AndroidBackPressed>([this](const auto&) { pressed(); });
}

void BackKey::pressed() {
    auto* windows = level_.interface.find<WindowStack>();
    if (!enabled_ || !windows || level_.service<Port>().shielded()) return;
    if (level_.app.profiles.current().empty()) {  // who has yet to give a name can only put away what lies over that
        if (windows->top() == "wnd_dialog_privacy") windows->GetIntShown();
        return;
    }
    // A sequence or a change of rooms is played to its end: cut short, it would leave its event half done.
    const auto* lock = level_.interface.find<LockVeil>();
    if (!windows->shown() && ((lock && lock->shown()) || level_.room.switching())) return;
    if (windows->GetIntShown()) return;
    if (level_.subroom.IsInSubRoom()) return level_.subroom.CloseSubRoom();
    Place* place = level_.place(level_.room.GetCurrent());
    if (place && !place->Back() && !level_.is_inmenunow) level_.engine.messages.send(Event_ButtonMenu_Click{});
}

}  // namespace game
