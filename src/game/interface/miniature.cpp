/*
 * Fills a frame with the room's painted picture if that file exists, otherwise with a shrunken,
 * inert clone of the room, cut to the frame.
 */
#include "game/interface/miniature.hpp"

#include "game/levels/common/progress.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

void show_miniature(Level& level, const std::string& room, engine::Object& frame) {
    engine::Scene& scene = level.scene;
    while (!frame.children.empty()) scene.erase(*frame.children.back());
    const std::string painted = "levels/" + level.progress.common().chapter + "/" + room + "/miniback";
    frame.picture = std::filesystem::exists(level.app.folders.assets / (painted + ".png")) ? "assets/" + painted : "";
    const engine::Object* original = scene.find(room);
    if (!frame.picture.empty() || !original) return;

    engine::Object& copy = scene.clone(*original, frame, "_in_" + frame.name);
    // A room is 1024 by 768, measured from its top left corner. A frame 192 high gives a scale of
    // .25 and an offset of -128, -96, which centres the copy.
    copy.scale_x = copy.scale_y = frame.height / 768;
    copy.x = -512 * copy.scale_x, copy.y = -384 * copy.scale_y;
    copy.alpha = 1;
    copy.visible = true;
    copy.active = copy.input = false;
    frame.crop = {-frame.width / 2, -frame.height / 2, frame.width, frame.height};
    frame.cropped = true;
}

}  // namespace game
