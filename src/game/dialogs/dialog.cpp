/*
 * Builds a dialog's window from its layout file and links its buttons to the level's Dialogs,
 * which hands each press back to the dialog by name.
 */
#include "game/dialogs/dialog.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

namespace game {

Dialog::Dialog(Level& level, std::string dialog)
    : name(std::move(dialog)),
      level_(level),
      app_(level.app),
      dialogs_(level.service<Dialogs>()),
      engine_(level.engine),
      scene_(level.scene) {
    // The window comes first because the layout is built into it. The parameter has been moved
    // from by now, so the member is used.
    engine::Object& window = scene_.create(engine::Kind::Object, "wnd_dialog_" + name);
    build_layout(scene_, SceneFile(app_.folders.assets / "dialogs" / (name + ".txt")), window);
}

void Dialog::hide() { dialogs_.DialogWindowHide(name); }

void Dialog::add_button(const std::string& control, const std::string& button, const std::string& param) {
    make_text_button(engine_, "dialog_" + name + "_" + control,
                     [this, button, param] { dialogs_.ButtonMouseDown(name, button, param); });
}

void Dialog::ButtonsSet(Sides sides) {
    // A side that the layout lacks is skipped; one that is switched off is neither seen nor
    // pressed.
    for (const auto& [side, there] : {std::pair{"left", sides.left}, {"center", sides.center}, {"right", sides.right}})
        if (engine::Object* button = scene_.find("dialog_" + name + "_button_" + side))
            button->active = button->visible = button->input = there;
}

}  // namespace game
