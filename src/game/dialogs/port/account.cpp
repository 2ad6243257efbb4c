/*
 * Sends requests to the platform while taps are locked and a loading sign shows. An answer, a
 * restored connection or the timer ends the wait, each through stop_waiting, which also shows the
 * box it is given. The last change stays in change_ until it succeeds or is given up, so that
 * again() can repeat it.
 */
#include "game/dialogs/port/account.hpp"

#include "game/dialogs/port/messages.hpp"
#include "game/dialogs/port/phone.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/port/port_loading.hpp"
#include "game/dialogs/port/system_box.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

#include <utility>

namespace game {

namespace {
constexpr double patience = 5;
const std::string timer = "tmr_internet_reconnect";
}  // namespace

void Account::Handle_CallBackInfo(const std::string& result) {
    if (result == "error") level_.service<PortDialog>().Show("try_sign_error");
    else if (result == "canceled" || result == "unknown") level_.service<PortDialog>().Show("signin");
}

void Account::wait() {
    // Counted up at the start and at the end of a wait. If a request is sent at 1 and the timer
    // ends it at 2, the late answer still carries 1 and is dropped.
    ++waits_;
    level_.scene.erase(timer);
    level_.scene.create(engine::Kind::Timer, timer, "cmn_timers");
    level_.engine.motion.timer(timer, patience, [this] {
        forget();
        stop_waiting("serverexit");
    });
    level_.service<Port>().TapDownLocker(true);
    level_.service<PortLoading>().Show();
}

void Account::stop_waiting(const std::string& box) {
    ++waits_;
    level_.scene.erase(timer);
    restored_.reset();
    level_.service<PortDialog>().Show(box);
    level_.service<Port>().TapDownLocker(false);
    level_.service<PortLoading>().Hide();
}

void Account::ReConnect() {
    // Subscribed before the request goes out, so that a connection restored at once is not missed.
    restored_ = level_.engine.messages.on<ConnectionRestored>([this](const auto&) { stop_waiting("connectrestored"); });
    wait();
    level_.engine.messages.send(Reconnect{});
}

void Account::change(std::string kind, std::string value, std::function<void()> done) {
    change_ = Change{std::move(kind), std::move(value), std::move(done)};
    again();
}

void Account::again() {
    if (!change_) change_ = Change{"content", "", {}};  // the platform's own save
    wait();
    level_.service<Phone>().change_account(
        change_->kind, change_->value, [this, asked = waits_](const std::string& answer) {
            if (asked != waits_) return;
            if (answer != "done") {
                const std::string box = SystemBox::knows(answer) ? answer : "contentsaveerror";
                // Kept only for a box that offers to send again.
                if (!SystemBox::sends_again(box)) forget();
                return stop_waiting(box);
            }
            stop_waiting("");
            // Copied out before forget() destroys it, and called last, so that it may start
            // another change without losing it.
            const std::function<void()> done = change_ ? change_->done : nullptr;
            forget();
            if (done) done();
        });
}

void Account::forget() { change_.reset(); }

}  // namespace game
