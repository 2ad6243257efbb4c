/*
 * Draws the eye to objects in two ways: hint rings that mark where something is, and particle
 * bursts laid over something found. HintMarker listens for Command_Effect_ShowHoHint and runs one
 * ring for each target, erased by a timer after three seconds. The two free functions need no
 * widget: add_burst places a burst over an object, and add_burst_within builds on it, masking the
 * sparks with the object's outline.
 */
#include "game/interface/int_effects.hpp"

#include "game/interface/int_itempanel.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr float seconds = 3, scale = 1.4f;
constexpr float reach = 1.5f;  // of the sparks within a thing, by its size: they come as far as its corners
}  // namespace

HintMarker::HintMarker(Level& level, float z) : Widget(level, "int_effects", z, Seen::InPlay, Notch::Ignored) {
    scene_.create(engine::Kind::Object, "int_effects_impl", &root()).input = false;
    on<Command_Effect_ShowHoHint>([this](const Command_Effect_ShowHoHint& command) {
        for (const auto& target : command.hint) HoHintShowAnim(target);
    });
}

void HintMarker::HoHintShowAnim(const Command_Effect_ShowHoHint::Target& target) {
    const std::string marker = "anm_int_effects_ho_hint_" + target.obj_name,
                      timer = "tmr_int_effects_ho_hint_" + target.obj_name;
    // The ring is named after its target, so a second hint while it is still there reuses it and
    // begins the animation anew.
    if (!scene_.find(marker)) {
        engine::Object& ring = scene_.create(engine::Kind::Animation, marker, "int_effects_impl");
        ring.picture = "shape:hint_ring";
        ring.x = target.pos_x, ring.y = target.pos_y;
        // The scale tween works on this size: 420 across at first, 140 once settled.
        ring.width = ring.height = 100;
        ring.red = .8667f, ring.green = .2549f, ring.blue = .4f;
        ring.input = false;
        engine::Object& stars = scene_.create(engine::Kind::Sprite, marker + "_light", &ring);
        stars.picture = ring.picture;
        stars.width = stars.height = 100;
        stars.blend = 2;
        scene_.create(engine::Kind::Timer, timer, &ring);
    }
    if (target.itempanel) {
        if (auto* panel = level_.interface.find<ItemPanel>()) panel->ShowObject(target.obj_name);
        // The ring becomes a child of the target's own object, so its position is now relative to
        // that and goes to zero.
        scene_.attach(marker, target.obj_name);
        scene_[marker].x = scene_[marker].y = 0;
    }
    // It closes in from afar, which draws the eye there from wherever it was.
    motion_.tween(marker, engine::Scale, {{0, 0, 3 * scale, 3 * scale}, {.5f, engine::SlowEnd, scale, scale}});
    motion_.tween(marker, engine::Angle, {{0, 0, 0}, {seconds, engine::SlowEnd, -4}});
    // Full strength from .3 s to 2.6 s, then out at 3 s, the moment the timer erases the ring.
    motion_.tween(marker, engine::Alpha, {{0, 0, 0}, {.3f, 0, 1}, {seconds - .4f, 0, 1}, {seconds, 0, 0}});
    motion_.timer(timer, seconds, [this, marker] { scene_.erase(marker); });
}

engine::Object& add_burst(engine::Scene& scene, const std::string& name, const engine::Object& found,
                          engine::Object& parent) {
    engine::Object& burst = scene.create(engine::Kind::Particles, name, &parent);
    // The two may hang under different parents, so the position is translated into the coordinates
    // of the burst's parent.
    const engine::Point at = scene.position_in(found, parent);
    burst.picture = "assets/interface/resources/effects_ho";
    burst.x = at.x + found.draw_offset.x, burst.y = at.y + found.draw_offset.y;
    // 2.2 times the longer side, kept between 130 and 260: 40 gives 130, 100 gives 220, 200 gives
    // 260.
    burst.width = burst.height = std::clamp(2.2f * std::max(found.width, found.height), 130.f, 260.f);
    burst.blend = 2;
    burst.input = false;
    // Above the found object and at least 10: a z of 3 gives 10, a z of 12 gives 13.
    scene.set_z(burst, std::max(10.f, found.z + 1));
    return burst;
}

void add_burst_within(engine::Scene& scene, const std::string& name, const engine::Object& found,
                      engine::Object& parent) {
    engine::Object& burst = add_burst(scene, name, found, parent);
    if (found.picture.empty()) return;
    engine::Object& outline = scene.clone(found, burst, "_outline");
    const engine::Point at = scene.position_in(found, burst);
    outline.x = at.x - found.pivot.x, outline.y = at.y - found.pivot.y;
    // Hidden itself, the clone only lends its shape as the mask.
    outline.visible = false;
    burst.mask = outline.name;
    // This replaces the clamped size. A square of 100 has a diagonal of about 141, which 150
    // covers.
    burst.width = burst.height = reach * std::max(found.width, found.height);
}

}  // namespace game
