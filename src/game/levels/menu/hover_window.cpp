/*
 * Shows a framed title and description beside the pointer while it rests on a bound object, and
 * fades them out when it leaves. The window itself holds just names and sizes; all that changes
 * lives in the scene, so one constant can serve many objects.
 */
#include "game/levels/menu/hover_window.hpp"

#include "game/interface/framed_box.hpp"
#include "game/shared/cursor.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
constexpr float WindowShow_ANIM_TIME = .3f, GRID_MID = 2;

// Above the pointer. On a narrow screen it keeps away from the sides.
engine::Point place_for(engine::Point pointer, float height, float screen) {
    float x = std::clamp(pointer.x, 0.f, screen);
    // With a screen of 1024, a pointer at 900 lies beyond 840 and is moved left by 180 to 720; one
    // at 100 is moved right by 190 to 290. Wider screens keep the pointer's x.
    if (screen <= 1024 && x >= std::ceil(screen / 1.22f)) x -= std::ceil(screen / 5.7f);
    else if (screen <= 1024 && x <= std::ceil(screen / 5.12f)) x += std::ceil(screen / 5.39f);
    // With a height of 260, a pointer at 500 gives 370. One at 300 gives 170, which is less than
    // the height, so 130 is taken instead.
    const float y = pointer.y - height / 2;
    return {x, y < height ? height / 2 : y};
}
}  // namespace

void HoverWindow::bind(engine::Engine& engine, const std::string& object, std::string title_id,
                       std::string description_id) const {
    // The texts are copied into the handler, but the window and the engine are not: both must
    // outlive the scene's use of it.
    engine.scene[object][engine::Pointing::Enter] = [=, this, &engine] {
        WindowShow(engine, title_id, description_id);
    };
    engine.scene[object][engine::Pointing::Leave] = [this, &engine] { WindowHide(engine); };
}

void HoverWindow::WindowShow(engine::Engine& engine, const std::string& title_id,
                             const std::string& description_id) const {
    engine.pointer.cursor = CURSOR_LOUPE;
    engine.scene[title].text = title_id;
    engine.scene[description].text = description_id;
    FrameGridSet(engine.scene, frame, size, {{corner.x, GRID_MID}, {corner.y, GRID_MID}});
    engine::Object& root = engine.scene[std::string("obj_") + frame];
    const engine::Point at = place_for(engine.pointer.at(), size.y, engine.width);
    root.x = at.x, root.y = at.y;
    root.active = root.visible = true;
    engine.motion.tween(root.name, engine::Alpha, {{0, 0, 0}, {WindowShow_ANIM_TIME, engine::SlowEnd, 1}});
}

void HoverWindow::WindowHide(engine::Engine& engine) const {
    engine::Object& root = engine.scene[std::string("obj_") + frame];
    // The root is switched off at the end of the fade and not before, or there would be nothing to
    // see of it.
    engine.motion.tween(root.name, engine::Alpha, {{0, 0, 1}, {WindowShow_ANIM_TIME, engine::SlowEnd, 0}},
                        {.end = [&root] { root.active = root.visible = false; }});
    engine.pointer.cursor = CURSOR_DEFAULT;
}

}  // namespace game
