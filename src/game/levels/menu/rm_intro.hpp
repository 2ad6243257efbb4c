// What comes before the main menu: the logos, the question of consent, and a film.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class Intro : public Screen {
public:
    explicit Intro(Level& level) : Screen(level, "rm_intro") {}

    void Init() override;
    void Open() override;
    void Close() override;

private:
    void IsGameCanStartTimer();
    void UpdateLogoToNextRes();
    void IntroLogoShow();
    void IntroLogoActivate();
    void IntroLogoHide();
    void gdprShow();
    void gdprAcceptNextStep();
    void IntroVideoPlay();
    void IntroVideoEnd(bool skip);

    bool game_can_start() const;
    bool last_logo() const;
    std::string painted(const std::string& file, std::string stand_in) const;

    std::size_t counter_ = 0;  // the logo that is prepared or on screen, from 1
};

}  // namespace game
