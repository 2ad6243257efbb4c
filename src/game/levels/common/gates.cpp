#include "game/levels/common/gates.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/hints.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
constexpr float highlight_time = .3f;

// A way to another room points out of the picture by the edge that it lies at.
Cursor cursor_for(std::string_view kind, engine::Point at) {
    if (kind != "rm") return CURSOR_LOUPE;
    return at.y > 580 ? CURSOR_DOWN : at.x < 160 ? CURSOR_LEFT : at.x > 864 ? CURSOR_RIGHT : CURSOR_UP;
}

// A gate's own picture is its sparkle or its look, which must not go with the pointer; so every gate has a twin.
void add_twin(engine::Scene& scene, engine::Object& gate) {
    if (scene.find(gate.name + "_focus")) return;
    engine::Object& glow = scene.create(engine::Kind::Sprite, gate.name + "_focus", &gate);
    glow.picture = "shape:glow alpha=0.3";
    glow.blend = 2;
    glow.width = gate.width * 1.4f, glow.height = gate.height * 1.4f;
    glow.alpha = 0;
    glow.input = false;
}
}  // namespace

void Gates::bind(const std::string& gate, const std::string& place, ZoneOpening opening) {
    engine::Object* object = level_.scene.expect(gate);
    if (!object) return;
    add_twin(level_.scene, *object);
    const std::string kind(GetObjectPrefix(place)), name(GetObjectName(place));
    if (kind == "rm" && object->visible && object->input) lit_.insert(gate + "_focus");
    const Cursor cursor = cursor_for(kind, {object->x, object->y});
    (*object)[engine::Pointing::Enter] = [=, this] { GateMouseEnter(cursor, name, gate); };
    (*object)[engine::Pointing::Leave] = [=, this] { GateMouseLeave(gate); };
    (*object)[engine::Pointing::Press] = [=, this] { kind == "zz" ? GotoZz(name, opening) : go(place, true); };
}

void Gates::go(const std::string& place, bool recorded) {
    level_.service<Hints>().DeleteHintFx();
    level_.room.GotoRoom(place, recorded);
}

void Gates::GotoZz(const std::string& name, ZoneOpening opening) {
    level_.service<Hints>().DeleteHintFx();
    level_.subroom.GotoSubRoom("zz_" + name, std::move(opening));
}

void Gates::GateMouseEnter(Cursor cursor, const std::string& text, const std::string& gate) {
    level_.engine.pointer.cursor = cursor;
    highlight(gate, 1);
    PopupShow(text);
}

void Gates::GateMouseLeave(const std::string& gate) {
    level_.engine.pointer.cursor = CURSOR_DEFAULT;
    highlight(gate, 0);
    PopupHide();
}

void Gates::highlight(const std::string& gate, float alpha) {
    const std::string light = level_.scene.find(gate + "_focus") ? gate + "_focus" : gate;
    fade_to(level_.engine, light, alpha, highlight_time, engine::Linear, [this, light, alpha] {
        if (alpha == 0 && lit_.contains(light)) blink(light);
    });
}

void Gates::GrmLightOn(std::string_view room) {
    for (const std::string& light : lit_)
        if (light.starts_with("grm_" + std::string(GetObjectName(room)) + "_")) {
            level_.scene[light].visible = level_.scene[light].active = true;
            blink(light);
        }
}

void Gates::GrmEventLightOn(const std::string& light) {
    lit_.insert(light);
    blink(light);
}

void Gates::GrmEventLightOff(const std::string& light) {
    lit_.erase(light);
    level_.engine.motion.tween(light, engine::Alpha, {{0, 0, level_.scene[light].alpha}, {.1f, 0, 0}});
}

void Gates::blink(const std::string& light) {
    const float d = 1.5f + static_cast<float>(level_.engine.whole(0, 99)) / 100;
    level_.engine.motion.tween(light, engine::Alpha,
                               {{0, 0, 0}, {d / 2, 0, 1}, {d, 0, 1}, {1.5f * d, 0, 0}, {1.8f * d, 0, 0}},
                               {.loop = true});
}

void Gates::PopupShow(const std::string& text) {
    const std::string& type = level_.progress.current;
    if (auto* tooltip = level_.interface.find<Tooltip>())
        tooltip->Show("pop_" + text + (type == "std" || type == "scr" ? "" : "_ce"));
}

void Gates::PopupHide() {
    if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->Hide();
}

}  // namespace game
