#include "game/dialogs/port/port_dialog.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/account.hpp"
#include "game/dialogs/port/back_key.hpp"
#include "game/dialogs/port/phone.hpp"
#include "game/dialogs/port/port_common.hpp"
#include "game/dialogs/port/system_box.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr double DIALOG_HIDE_ANIM_TIME = .35;
constexpr std::string_view port_dialogs[] = {"gdpr",           "privacy",        "signin",
                                             "forgot",         "resetpassword",  "myaccount",
                                             "passwordchange", "birthdaychange", "crosspromo"};
}  // namespace

void start_port(Level& level) {
    level.service<PortCommon>();
    level.service<Phone>();
    level.service<Account>();
    if (level.app.platform.name() == "android") level.service<BackKey>();
}

void PortDialog::Show(const std::string& name) {
    Dialogs& dialogs = level_.service<Dialogs>();
    if (std::ranges::count(port_dialogs, name)) return dialogs.DialogWindowShow(name);
    if (!SystemBox::knows(name)) return;
    if (std::exchange(system_is_show_, true)) queue_.push_back(name);
    else dialogs.DialogWindowShow(SystemBox::id, name);
}

void PortDialog::box_closed() {
    system_is_show_ = !queue_.empty();
    if (queue_.empty()) return;
    level_.service<Port>().callFuncTimer(DIALOG_HIDE_ANIM_TIME, [this, next = queue_.front()] {
        level_.service<Dialogs>().DialogWindowShow(SystemBox::id, next);
    });
    queue_.pop_front();
}

}  // namespace game
