/*
 * Builds a menu screen's scene from its files and gives the screens their click sound and a way to
 * set words.
 */
#include "game/levels/menu/screen.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

namespace game {

Screen::Screen(Level& level, std::string screen)
    : name(std::move(screen)),
      level_(level),
      app_(level.app),
      engine_(level.engine),
      scene_(level.scene),
      motion_(level.engine.motion) {
    // Goes by the member, since the constructor's parameter has been moved from by now.
    build_layout(scene_, SceneFile(app_.folders.assets / "levels" / "menu" / name),
                 scene_.create(engine::Kind::Object, name));
}

void Screen::click() { level_.service<Dialogs>().button_click_sound(); }

void Screen::set_words(const std::string& text, std::string words) {
    scene_[text].text = std::move(words);
    scene_[text].raw = true;
}

}  // namespace game
