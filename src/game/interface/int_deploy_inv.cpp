#include "game/interface/int_deploy_inv.hpp"

#include "game/shared/level.hpp"

#include <cmath>
#include <utility>

namespace game {

using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
constexpr float show_anim_time = .5f, mouse_over_anim_time = .5f;
const std::string root = "obj_int_deploy_inv_root", back = "spr_int_deploy_inv_back";
}  // namespace

ItemView::ItemView(Level& level, float z) : level_(level) {
    engine::Scene& scene = level.scene;
    Object& group = scene.create(Kind::Object, root, &level.interface.add_root("int_deploy_inv", z));
    group.x = 512, group.y = 326;
    group.visible = group.active = group.input = false;

    Object& out = scene.create(Kind::Sprite, "int_deploy_inv_exit", &group);
    out.picture = "shape:fill colour=04050c alpha=0.86";
    out.width = 3000, out.height = 1600;
    Object& way = scene.create(Kind::Sprite, "int_deploy_inv_exit_focus", &group);
    way.picture = "shape:arrow to=down";
    way.y = 306;
    way.width = 64, way.height = 40;
    scene.create(Kind::Sprite, back, &group).picture = "shape:panel";
    Object& close = scene.create(Kind::Sprite, "spr_int_deploy_inv_close", &group);
    close.picture = "shape:close";
    close.width = close.height = 52;
    Object& glow = scene.create(Kind::Sprite, "spr_int_deploy_inv_close_focus", &close);
    glow.picture = "shape:glow";
    glow.width = glow.height = 60;

    const auto leads_out = [this](Object& object, const std::string& focus, int cursor) {
        engine::Motion& motion = level_.engine.motion;
        object[Pointing::Press] = [this] { level_.items.HideDeployInv(); };
        const auto light = [this, &motion, focus](float to, int curve) {
            const float from = level_.scene[focus].alpha;
            motion.tween(focus, engine::Alpha, {{0, 0, from}, {std::abs(to - from) * mouse_over_anim_time, curve, to}});
        };
        object[Pointing::Enter] = [this, light, cursor] {
            level_.engine.pointer.cursor = cursor, light(1, engine::SlowEnd);
        };
        object[Pointing::Leave] = [this, light] {
            level_.engine.pointer.cursor = CURSOR_DEFAULT, light(0, engine::SlowStart);
        };
    };
    leads_out(out, way.name, CURSOR_DOWN);
    leads_out(scene[back], way.name, CURSOR_DOWN);
    leads_out(close, glow.name, CURSOR_HAND);
    for (Object* focus : {&way, &glow}) focus->alpha = 0, focus->input = false;
}

void ItemView::Show(const std::string& item) {
    engine::Scene& scene = level_.scene;
    const Object* view = scene.find("deploy_" + item);
    if (!view || IsOnScreen()) return;
    show_obj_ = view->name;
    Object& frame = scene[back];
    frame.width = view->width + 56, frame.height = view->height + 56;
    scene["spr_int_deploy_inv_close"].x = view->width / 2 + 22;
    scene["spr_int_deploy_inv_close"].y = -view->height / 2 - 22;
    scene.attach(show_obj_, back);
    scene[show_obj_].x = scene[show_obj_].y = 0;
    scene[show_obj_].input = false;
    scene[root].active = scene[root].visible = true;
    if (Place* place = level_.place(show_obj_)) place->PreOpen();
    fade(0, 1, &ItemView::shown);
}

void ItemView::Hide() {
    if (!IsOnScreen() || leaving_) return;
    leaving_ = true;
    if (Place* place = level_.place(show_obj_)) place->PreClose();
    fade(1, 0, &ItemView::hidden);
}

void ItemView::fade(float from, float to, void (ItemView::*end)()) {
    level_.items.Lock(true);
    level_.scene[root].cached = true;
    level_.engine.motion.tween(root, engine::Alpha,
                               {{0, engine::SlowBoth, from}, {show_anim_time, engine::SlowBoth, to}},
                               {.end = [this, end] {
                                   level_.items.Lock(false);
                                   level_.scene[root].cached = false;
                                   (this->*end)();
                               }});
}

void ItemView::shown() {
    level_.scene[root].input = true;
    level_.scene[show_obj_].input = level_.scene[show_obj_].active = true;
    if (Place* place = level_.place(show_obj_)) place->Open();
}

void ItemView::hidden() {
    engine::Scene& scene = level_.scene;
    const std::string view = std::exchange(show_obj_, "");
    leaving_ = false;
    scene[root].active = scene[root].visible = scene[root].input = false;
    scene.attach(view, "room_hub");
    scene[view].input = scene[view].active = false;
    if (Place* place = level_.place(view)) place->Close();
}

}  // namespace game
