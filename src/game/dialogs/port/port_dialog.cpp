/*
 * Decides what a name means, a message box or a dialog, and lets boxes asked for through Show()
 * follow one another. Show() raises a flag with the first box and queues later ones; SystemBox
 * reports back through box_closed(), which brings up the next. The rest handles the transparent
 * sheet over the screen, which fades out on a press. The first Show() also starts listening for
 * sign-in results, which go to Account.
 */
#include "game/dialogs/port/port_dialog.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/account.hpp"
#include "game/dialogs/port/back_key.hpp"
#include "game/dialogs/port/messages.hpp"
#include "game/dialogs/port/phone.hpp"
#include "game/dialogs/port/port_common.hpp"
#include "game/dialogs/port/system_box.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

#include <utility>

namespace game {

namespace {
constexpr double DIALOG_HIDE_ANIM_TIME = .35;
constexpr float ANIM_TIME = .3f;
const std::string root_obj = "port_dialog";
}  // namespace

// PortCommon comes first because its root object is the parent of what PortDialog creates.
void start_port(Level& level) {
    level.service<PortCommon>();
    level.service<Phone>();
    level.service<PortDialog>();
    if (level.app.platform.name() == "android") level.service<BackKey>();
}

PortDialog::PortDialog(Level& level) : level_(level) {
    engine::Scene& scene = level.scene;
    scene.set_z(scene.create(engine::Kind::Object, root_obj, level.service<PortCommon>().root_obj), 9);
    // The layer starts hidden, by the same path that ends a fade-out.
    EventAnimEnd("hide");
    engine::Object& sheet = scene.create(engine::Kind::Object, "port_obj_dialog_transpanent", root_obj);
    sheet.input_rect = engine::Rect{-4000, -4000, 8000, 8000};
    sheet[engine::Pointing::Press] = [this] { MouseDown(); };
}

void PortDialog::JustInit() {
    // Show() calls this each time, so the flag keeps the subscription from being made again.
    if (std::exchange(initialized_, true)) return;
    signed_in_ = level_.engine.messages.on<SignInResult>(
        [this](const SignInResult& told) { level_.service<Account>().Handle_CallBackInfo(told.result); });
}

void PortDialog::Show(const std::string& name) {
    JustInit();
    if (SystemBox::knows(name)) {
        // exchange() raises the flag and tells whether it was up already; if so, the name waits.
        if (std::exchange(system_is_show_, true)) queue_.push_back(name);
        else show_box(name);
    } else if (Dialogs& dialogs = level_.service<Dialogs>(); dialogs.find(name)) {
        // The lookup above guards this call, so an unknown name is dropped.
        dialogs.DialogWindowShow(name);
    }
}

void PortDialog::show_box(const std::string& box) { level_.service<Dialogs>().DialogWindowShow(SystemBox::id, box); }

void PortDialog::box_closed() {
    // This is read before the pop. If one box waits, the queue is empty afterwards but the flag
    // stays up, so a Show() during the .35 seconds queues behind it instead of jumping ahead.
    system_is_show_ = !queue_.empty();
    if (queue_.empty()) return;
    // `next` is a copy, as the front is popped right after the timer is set.
    level_.service<Port>().callFuncTimer(DIALOG_HIDE_ANIM_TIME, [this, next = queue_.front()] { show_box(next); });
    queue_.pop_front();
}

void PortDialog::SetData(const std::string& name, Configuration data) {
    if (Dialog* dialog = level_.service<Dialogs>().find(name)) dialog->data = std::move(data);
}

// ---- the layer

void PortDialog::Hide() {
    // Input ends at once, so presses during the fade already go past the sheet; the object itself
    // is switched off when the fade ends.
    level_.scene[root_obj].input = false;
    level_.engine.motion.tween(root_obj, engine::Alpha, {{0, 0, 1}, {ANIM_TIME, 0, 0}},
                               {.end = [this] { EventAnimEnd("hide"); }});
}

void PortDialog::EventAnimEnd(const std::string& event) {
    if (event != "show" && event != "hide") return;
    engine::Object& root = level_.scene[root_obj];
    root.input = root.active = root.visible = event == "show";
}

}  // namespace game
