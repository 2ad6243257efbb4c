/*
 * Lays a button over the dialog's area; a press looks up the address stored under "crosspromo."
 * and the link type, then closes.
 */
#include "game/dialogs/port/cross_promo.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/interface/button.hpp"
#include "game/shared/app.hpp"

namespace game {

CrossPromo::CrossPromo(Level& level) : Dialog(level, id) {
    make_button(engine_, {.area = "obj_dialog_crosspromo", .press = [this] { dialogs_.ButtonMouseDown(id, ""); }});
}

void CrossPromo::Open(const std::string&) {
    // Any other link type leaves the frame as the layout has it.
    if (linktype == "endgame") scene_["spr_dialog_crosspromo_frame_endgame"].visible = true;
}

void CrossPromo::ButtonMouseDown(const std::string&, const std::string&) {
    (void)app_.platform.open_address(app_.platform.value("crosspromo." + linktype));  // without one the tap only closes
    Close();
}

}  // namespace game
