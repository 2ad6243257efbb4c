/*
 * Shows three draggable columns of numbers and makes a date of the rows in their middle. Each
 * wheel's `at` holds its state: press, drag and drop all go through turn_to, which limits it and
 * shifts the rows to match. The change button fits the day to the month and hands the date to
 * MyAccount.
 */
#include "game/dialogs/port/birthday.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/my_account.hpp"
#include "game/dialogs/port/port_layout.hpp"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

namespace game {

using engine::Object;
using engine::Pointing;

namespace {
constexpr float row_height = 48;
const std::string row_template = "txt_dialog_birthdaychange_scc";

std::string two_digits(int number) { return (number < 10 ? "0" : "") + std::to_string(number); }
}  // namespace

BirthdayChange::BirthdayChange(Level& level) : Dialog(level, id) {
    SetDialogBackSize(scene_, "dialog_birthdaychange", 600, 420);
    add_button("change"), add_button("cancel");
    SetButtonWidth(engine_, "dialog_birthdaychange_button_change",
                   SetButtonWidth(engine_, "dialog_birthdaychange_button_cancel"));
    for (Wheel* wheel : {&day_, &month_, &year_}) add(*wheel);
}

void BirthdayChange::add(Wheel& wheel) {
    Object& column = scene_["scc_dialog_birthdaychange_" + wheel.name];
    column.crop = {-column.width / 2, -column.height / 2, column.width, column.height};
    column.cropped = column.drag = true;
    Object& rows = scene_.create(engine::Kind::Object, "obj_dialog_birthdaychange_" + wheel.name, &column);
    for (int number = wheel.first; number <= wheel.last; ++number) {
        Object& row = scene_.clone(scene_[row_template], rows, "_" + wheel.name + "_" + std::to_string(number));
        row.text = &wheel == &month_ ? two_digits(number) : std::to_string(number);
        row.raw = row.visible = true;
        // The first number lies at 0 and the others 48 apart; turn_to moves only their parent.
        row.y = static_cast<float>(number - wheel.first) * row_height;
    }
    column[Pointing::Press] = [this] { cursor_y_ = engine_.pointer.at().y; };
    column[Pointing::Release] = [this, &wheel, name = column.name] {
        // Let go 96 below the middle, the wheel moves on by 96 / 48 = 2 rows, from 10 to 12.
        turn_to(wheel, wheel.at + std::round(scene_.to_local(scene_[name], engine_.pointer.at()).y / row_height));
    };
    column[Pointing::Drag] = [this, &wheel] {
        const float y = engine_.pointer.at().y;
        // The exchange stores the new position while handing out the old one, so each call adds
        // only the latest movement. If y falls by 24, the wheel gains half a row.
        turn_to(wheel, wheel.at + (std::exchange(cursor_y_, y) - y) / row_height);
    };
    // Settles on a whole number, as the casts in ButtonMouseDown would cut off a fraction.
    column[Pointing::Drop] = [this, &wheel] { turn_to(wheel, std::round(wheel.at)); };
}

void BirthdayChange::turn_to(Wheel& wheel, float at) {
    const float first = static_cast<float>(wheel.first);
    wheel.at = std::clamp(at, first, static_cast<float>(wheel.last));
    // For day 3 this gives (1 - 3) * 48 = -96, which brings the row lying at 96 to the middle.
    scene_["obj_dialog_birthdaychange_" + wheel.name].y = (first - wheel.at) * row_height;
}

// Only the year is set; day and month stay where they were left.
void BirthdayChange::Open(const std::string&) { turn_to(year_, current_year); }

void BirthdayChange::ButtonMouseDown(const std::string& button, const std::string&) {
    if (button == "change") {
        using namespace std::chrono;
        const int y = static_cast<int>(year_.at), m = static_cast<int>(month_.at);
        // The last day of the chosen month, leap years included: for February 2021 it is 28, so a
        // day of 31 becomes 28.
        const unsigned days = static_cast<unsigned>((year(y) / m / last).day());
        turn_to(day_, std::min(day_.at, static_cast<float>(days)));
        dialogs_.get<MyAccount>().change(
            "birthday", std::to_string(y) + "-" + two_digits(m) + "-" + two_digits(static_cast<int>(day_.at)));
    }
    Close();
}

}  // namespace game
