/*
 * Shows the first entry in the application's list of troubles; its button removes that entry and
 * calls Show() again, until the list is empty and the box disappears. The play and the HUD stay
 * inactive for as long as an entry is left.
 */
#include "game/interface/int_trouble.hpp"

#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr float above_text = 92, below_text = 112;
}  // namespace

TroubleBox::TroubleBox(Level& level, float z) : Widget(level, "int_trouble", z, Seen::Always, Notch::Ignored) {
    scene_.attach(root(), scene_.root());  // out of reach of whatever hides, locks or pauses the HUD
    root().visible = false;
    scene_["txt_int_trouble"].raw = true;
    make_text_button(engine_, "int_trouble_button", [this] {
        level_.app.troubles.pop_front();
        Show();
    });
}

void TroubleBox::Show() {
    const auto& troubles = level_.app.troubles;
    root().visible = !troubles.empty();
    scene_.level().active = scene_[Interface::originhub].active = troubles.empty();  // a film waits meanwhile
    if (troubles.empty()) return;
    engine::Object& text = scene_["txt_int_trouble"];
    text.text = troubles.front();
    // Heights are counted from the middle of the box. Words 60 high give half = (92 + 60 + 112) /
    // 2 = 132, so the text lies at 92 + 30 - 132 = -10 and the button at 66.
    const float words = std::max(60.f, engine_.text_size(text).y), half = (above_text + words + below_text) / 2;
    scene_["spr_int_trouble"].height = 2 * half;
    scene_["txt_int_trouble_header"].y = 60 - half;
    text.y = above_text + words / 2 - half;
    scene_["int_trouble_button"].y = half - 66;
}

}  // namespace game
