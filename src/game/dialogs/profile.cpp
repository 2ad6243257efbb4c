/*
 * Shows the players as rows of names and hands what is chosen to the app. A press on a row only
 * moves the marker and current_; the left button hides the dialog and sets the marked player,
 * while the other two open the dialogs for adding and deleting. The rows are a copy of the store's
 * names, so Open has to run after the store has changed, and DelProfile calls it for that reason.
 */
#include "game/dialogs/profile.hpp"

#include "game/dialogs/addprofile.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/interface/button.hpp"
#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"

namespace game {

namespace {
constexpr float lift_at_opening = 13, lift_at_press = 15;  // of the marker, which hangs below its own point
std::string row_name(std::size_t row) { return "txt_dialog_profile_names_" + std::to_string(row); }
}  // namespace

ProfileDialog::ProfileDialog(Level& level) : Dialog(level, id) {
    for (const char* side : {"left", "center", "right"}) add_button(side);
    for (std::size_t row = 1; row <= profiles_count; ++row) {
        // The row travels as text, since ButtonMouseDown takes strings, and is turned back there
        // by std::stoul.
        const std::string number = std::to_string(row);
        scene_[row_name(row)].raw = true;
        make_button(engine_, {.area = row_name(row),
                              .glow = "spr_dialog_profile_names_" + number + "_focus",
                              .press = [this, number] { dialogs_.ButtonMouseDown(name, "name", number); }});
    }
}

// Whatever is done here reads a record anew, and what changed in the menu must not be lost by that.
void ProfileDialog::Open(const std::string&) {
    app_.save_changes();
    const std::vector<std::string> names = app_.profiles.names();
    for (std::size_t row = 1; row <= profiles_count; ++row) {
        engine::Object& text = scene_[row_name(row)];
        // With three players, rows 4 to 8 are emptied and take no press, so a press on a row can
        // only mark an existing player.
        text.input = row <= names.size();
        text.text = text.input ? names[row - 1] : "";
        // When no name matches the store's current one, current_ stays at the row it had.
        if (text.input && text.text == app_.profiles.current()) current_ = row;
    }
    NameDown(current_, lift_at_opening);
    scene_["spr_dialog_profile_names_focus"].visible = !names.empty();
    enable_button(engine_, "dialog_profile_button_center", names.size() < profiles_count);
}

void ProfileDialog::ButtonMouseDown(const std::string& button, const std::string& row) {
    if (button == "name") {
        NameDown(std::stoul(row), lift_at_press);
    } else if (button == "left") {
        OkDown();
    } else if (button == "center") {
        dialogs_.get<AddProfileDialog>().is_fromdialogprofile = true;
        dialogs_.DialogWindowShow("addprofile", "add");
    } else {
        dialogs_.DialogWindowShow("common", "delprofile");
    }
}

void ProfileDialog::NameDown(std::size_t row, float lift) {
    current_ = row;
    engine::Object& marker = scene_["spr_dialog_profile_names_focus"];
    marker.x = scene_[row_name(row)].x;
    marker.y = scene_[row_name(row)].y - lift;
}

// Gives an empty name when the marked row lies past the last player, as it does when none are
// left.
std::string ProfileDialog::marked() const {
    const std::vector<std::string> names = app_.profiles.names();
    return current_ <= names.size() ? names[current_ - 1] : "";
}

void ProfileDialog::OkDown() {
    hide();
    app_.ProfileSet(marked());
}

// The store keeps the current player, or makes the first one current when that one goes.
void ProfileDialog::DelProfile() {
    app_.profiles.remove(marked());
    // Has to follow the removal, because marked() reads current_. Row 1 is only the fallback: Open
    // moves on to the store's current player if it finds that name.
    current_ = 1;
    if (app_.profiles.names().empty()) {
        dialogs_.get<AddProfileDialog>().is_fromdialogprofile = true;
        dialogs_.DialogWindowShow("addprofile", "new");
    } else {
        app_.ProfileSet(app_.profiles.current());
    }
    Open();
}

}  // namespace game
