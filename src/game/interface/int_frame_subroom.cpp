#include "game/interface/int_frame_subroom.hpp"

#include "game/interface/button.hpp"
#include "game/shared/level.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>

namespace game {

using engine::Kind;

namespace {
constexpr float corner = 68, border_w = 80, border_h = 70;

}  // namespace

ZoneFrame::ZoneFrame(Level& level, float z) : Widget(level, "int_frame_subroom", z) {
    engine::Scene& scene = level.scene;
    engine::Object& root = this->root();
    root.visible = root.input = false;  // the template itself is never seen
    engine::Object& skin = scene.create(Kind::Object, "int_frame_subroom_impl", &root);
    scene.create(Kind::Grid, "grd_int_frame_subroom", &skin).picture = "shape:frame";
    engine::Object& corner_point = scene.create(Kind::Object, "pnt_int_frame_subroom_rgt_top", &skin);
    engine::Object& button = scene.create(Kind::Sprite, "obj_int_frame_subroom_button", &corner_point);
    button.picture = "shape:close";
    button.width = button.height = 52;
    engine::Object& focus = scene.create(Kind::Sprite, "spr_int_frame_subroom_button_focus", &button);
    focus.width = focus.height = 60;
    focus.alpha = 0;
    focus.input = false;
    on<Event_FrameSubroom_Click>([this](const auto&) { level_.subroom.CloseSubRoom(); });
}

void ZoneFrame::Show(const std::string& zone, const std::string& kind) {
    engine::Scene& scene = scene_;
    engine::Object* inside = scene.find(zone);
    const engine::Object* original = scene.find("int_frame_subroom");
    if (!inside || !original) return;
    zone_ = zone;
    const std::string suffix = "_" + zone;
    scene.erase("int_frame_subroom" + suffix);
    engine::Object& copy = scene.clone(*original, *inside, suffix);
    copy.x = copy.y = 0;
    copy.visible = copy.active = copy.input = true;
    scene.set_z(copy, kind == "under_frame" ? -5 : 100);

    const bool framed = kind != "not_frame";
    engine::Object& grid = scene["grd_int_frame_subroom" + suffix];
    grid.visible = framed;
    grid.input = false;  // the zone beneath is played through it
    scene["spr_int_frame_subroom_button_focus" + suffix].picture = framed ? "shape:glow" : "shape:glow colour=ffd890";

    make_button(engine_, {.area = "obj_int_frame_subroom_button" + suffix,
                          .glow = "spr_int_frame_subroom_button_focus" + suffix,
                          .press = [this] { click(); }});
}

void ZoneFrame::Construct(float width, float height, std::optional<engine::Point> button) {
    engine::Scene& scene = scene_;
    const float w = std::max(width + border_w, 2 * corner + 1), h = std::max(height + border_h, 2 * corner + 1);
    engine::Object& grid = scene["grd_int_frame_subroom_" + zone_];
    grid.width = w, grid.height = h;
    grid.points.clear();
    for (float y : {-h / 2, -h / 2 + corner, h / 2 - corner, h / 2})
        for (float x : {-w / 2, -w / 2 + corner, w / 2 - corner, w / 2}) grid.points.push_back({x, y});
    engine::Object& anchor = scene["pnt_int_frame_subroom_rgt_top_" + zone_];
    anchor.x = button ? button->x : w / 2;
    anchor.y = button ? button->y : -h / 2;
}

void ZoneFrame::Hide(const std::string& zone) { scene_.erase("int_frame_subroom_" + zone); }

void ZoneFrame::click() {
    if (!block_) engine_.messages.send(Event_FrameSubroom_Click{});
}

}  // namespace game
