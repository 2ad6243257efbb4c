/*
 * Builds the objects of a scene file in the engine's scene. build_layout goes through the lines in
 * file order: kind_of picks the kind, shape copies the values that the line states, tint sets the
 * colour, and set_flags raises and then lowers states. What a line does not state mostly stays as
 * the object had it.
 */
#include "game/shared/scene/layout.hpp"

#include "game/shared/place.hpp"
#include "game/shared/scene/flags.hpp"
#include "game/shared/scene/movements.hpp"

#include <numbers>

namespace game {

using engine::Kind;
using engine::Object;

// A kind stated by the line wins over the prefix of the name. line may be null, and then the name
// alone decides.
Kind kind_of(const std::string& name, const SceneLine* line) {
    if (line && line->kind) return *line->kind;
    const std::string_view prefix = GetObjectPrefix(name);
    if (prefix == "spr" || prefix == "inv" || prefix == "gfx") return Kind::Sprite;
    if (prefix == "anm") return Kind::Animation;
    if (prefix == "vid") return Kind::Video;
    if (prefix == "txt") return Kind::Text;
    if (prefix == "tmr") return Kind::Timer;
    if (prefix == "pfx") return Kind::Particles;
    if (prefix == "grd") return Kind::Grid;
    return Kind::Object;
}

void tint(Object& object, const std::string& light) {
    if (light.empty()) return;
    // "ff8000" gives 1, 0.502 and 0. Text that does not begin as a hexadecimal number reads as 0,
    // which is black.
    const long colour = std::strtol(light.c_str(), nullptr, 16);
    object.red = static_cast<float>(colour >> 16 & 255) / 255;
    object.green = static_cast<float>(colour >> 8 & 255) / 255;
    object.blue = static_cast<float>(colour & 255) / 255;
}

void set_flags(Object& object, unsigned flags, bool on) {
    if (flags & story::Visible) object.visible = on;
    if (flags & story::Active) object.active = on;
    if (flags & story::Input) object.input = on;
    if (flags & story::Drag) object.drag = on;
    if (flags & story::Opaque) object.alpha = on ? 1.f : 0.f;
}

void shape(engine::Scene& scene, Object& object, const SceneLine& line) {
    if (line.at) object.x = line.at->x, object.y = line.at->y;
    if (line.size) object.width = line.size->x, object.height = line.size->y;
    if (line.scale) object.scale_x = line.scale->x, object.scale_y = line.scale->y;
    if (line.rect) object.input_rect = line.rect;
    if (line.turn) object.angle = *line.turn * std::numbers::pi_v<float> / 180;
    if (line.alpha) object.alpha = *line.alpha;
    if (line.seconds) object.seconds = *line.seconds;
    if (line.frames) object.frames = *line.frames;
    if (line.blend) object.blend = *line.blend;
    if (line.letters) object.text_size = *line.letters;
    if (line.wrap) object.text_width = *line.wrap;
    // The eye is stored as a share of the size, hence the test for zero. A deep of 50 becomes 0.1
    // and one of 450 becomes 0.5, so it stays below 1 however large it gets.
    if (object.width > 0 && object.height > 0)
        object.pose = {line.rest, line.eye.x / object.width, line.eye.y / object.height, line.deep / (450 + line.deep)};
    if (line.front) {
        object.cropped = true;
        // Keeps the lowest part, counted from the middle: a front of 0.25 on an object 100 by 200
        // gives left -50, top 50, width 100 and height 50.
        object.crop = {-object.width / 2, object.height * (0.5f - *line.front), object.width,
                       object.height * *line.front};
    }
    if (line.z) scene.set_z(object, *line.z);
    if (!line.picture.empty()) object.picture = line.picture == "none" ? "" : line.picture;
    if (!line.moves.empty()) {
        if (line.picture.empty()) object.picture.clear();
        set_moving(object, *find_movement(line.moves));
    }
    if (line.text.starts_with('=')) object.text = line.text.substr(1), object.raw = true;
    else if (!line.text.empty()) object.text = line.text;
}

void build_layout(engine::Scene& scene, const SceneFile& file, Object& parent) {
    for (const SceneLine& line : file.lines()) {
        // line.in is looked up among what exists by now, so a container must come before its
        // contents in the file.
        Object& object =
            scene.create(kind_of(line.name, &line), line.name, line.in.empty() ? &parent : scene.expect(line.in));
        shape(scene, object, line);
        tint(object, line.light);
        const bool group = object.kind == Kind::Object && !line.size;
        object.input =
            group || line.name.starts_with("obj_") || line.name.starts_with("btn_") || line.on & story::Input;
        // A parent's off was applied on its own turn, so it is asked for again here; otherwise a
        // child would switch its input back on.
        if (object.input)  // a press needs input all the way up
            for (Object* above = object.parent; above && file.find(above->name); above = above->parent)
                above->input = !(file.find(above->name)->off & story::Input);
        // Off comes last, so a state named in both ends up off.
        set_flags(object, line.on, true);
        set_flags(object, line.off, false);
    }
}

}  // namespace game
