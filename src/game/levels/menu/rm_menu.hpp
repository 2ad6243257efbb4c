// The main menu: the hotel by night, the buttons, and a small menu of legal matters behind a gear.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class MainMenu : public Screen {
public:
    explicit MainMenu(Level& level) : Screen(level, "rm_menu") {}

    void Init() override;
    void PreOpen() override;
    void Open() override;
    void PreClose() override;
    bool Back() override;

    void openGearSubMenu();
    void closeGearSubMenu();

private:
    void bind_buttons();
    void after_tap(const std::string& pressed, std::function<void()> action);
    void show_sub_menu(bool open);
    void gearOverAngle();
    void more_games();
    void personal_data();
    void tell_what_has_opened();

    bool sub_menu_active_ = false;
};

}  // namespace game
