// Three wheels that pick a date: each is dragged, or pressed above or below its middle row.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class BirthdayChange : public Dialog {
public:
    static constexpr const char* id = "birthdaychange";
    static constexpr int start_year = 1890, current_year = 2021;

    explicit BirthdayChange(Level&);
    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string&) override;

private:
    struct Wheel {
        std::string name;
        int first, last;
        float at = static_cast<float>(first);  // the number in the middle row; between two while it is dragged
    };
    void add(Wheel&);
    void turn_to(Wheel&, float at);

    Wheel day_{"day", 1, 31}, month_{"month", 1, 12}, year_{"year", start_year, current_year};
    float cursor_y_ = 0;
};

}  // namespace game
