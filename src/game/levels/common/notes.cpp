#include "game/levels/common/notes.hpp"

#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr float flight_time = .3f;

std::string sound_of(const std::string& small, bool opening) {
    if (small == "spr_hotelroom_sedative") return "level1/sfx/aud_xx_clk_small_bottle";
    if (small == "spr_stand_foto" || small == "spr_chestofdrawers_photo_min") return "level1/sfx/aud_clk_photo";
    return opening ? "aud_clk_paper" : "aud_clk_paper2";
}
std::string big_of(const std::string& small) { return "spr_" + std::string(GetObjectName(small)) + "_big"; }
}  // namespace

void Notes::NoteScale(const std::string& small, std::string big) {
    if (big.empty()) big = big_of(small);
    engine::Scene& scene = level_.scene;
    engine::Motion& motion = level_.engine.motion;
    const engine::Object* little = scene.find(small);
    engine::Object& close = scene[big];
    const bool opening = !open_;
    level_.items.Lock(true);
    level_.audio.PlayAudio(Audio::Sfx, sound_of(small, opening));
    const engine::Point there{close.x, close.y};
    if (opening) {
        home_ = little && close.parent ? scene.position_in(*little, *close.parent) : there;
        close.alpha = 1;
        close.visible = close.active = close.input = true;
        close.input_rect = engine::Rect{-1000, -1000, 2000, 2000};
        level_.captions.ShowBbt("bbt_" + std::string(GetObjectName(small)));
    }
    const float from = opening ? 1.f : 0.f, to = 1 - from;
    for (const std::string& name : {small, small + "_shadow"}) motion.tween(name, engine::Alpha, {{0, 0, from}, {flight_time, 0, to}});
    motion.tween(big, engine::Position, {{0, 0, opening ? home_ : there}, {flight_time, engine::SlowBoth, opening ? there : home_}});
    motion.tween(big, engine::Scale, {{0, 0, to, to}, {flight_time, engine::SlowBoth, from, from}}, {.end = [this, big, there, opening] {
        level_.items.Lock(false);
        open_ = opening;
        if (opening) return;
        engine::Object& object = level_.scene[big];
        object.input = object.active = false;
        object.alpha = 0;
        level_.engine.motion.stop_tweens(big, engine::Position);
        object.x = there.x, object.y = there.y;
    }});
}

void Notes::NoteScaleClose(const std::string& small, std::string big) {
    if (big.empty()) big = big_of(small);
    open_ = false;
    engine::Object& little = level_.scene[small];
    little.input = true;
    little.alpha = level_.scene[small + "_shadow"].alpha = 1;
    engine::Object& close = level_.scene[big];
    close.input = false;
    close.alpha = 0;
}

}  // namespace game
