// A page of buttons, each of which opens a page of the store in the browser.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class StoreLinks : public Screen {
public:
    explicit StoreLinks(Level& level) : Screen(level, "rm_moregames") {}

    void Init() override;
    void PreOpen() override;
    bool Back() override;

private:
    void ChangeURL(const std::string& id);
};

}  // namespace game
