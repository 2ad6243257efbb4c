/*
 * Puts a copy of one template frame around each open zone and lets only the topmost be closed.
 * Show clones the template into the zone and keeps the zone's name; Construct then sizes the copy
 * shown last, so it has to follow its Show. The objects of a copy are found by their template name
 * plus "_" and the zone. A press on the button goes out as an event, and the handler set in the
 * constructor closes the zone.
 */
#include "game/interface/int_frame_subroom.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/shared/level.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
constexpr GridSkin skin{.w = {.corner = 68, .mid = 1, .border = 80}, .h = {.corner = 68, .mid = 1, .border = 70}};
constexpr float rail = 35;  // as broad as the frame is painted
constexpr float seal_time = .3f;
}  // namespace

ZoneFrame::ZoneFrame(Level& level, float z) : Widget(level, "int_frame_subroom", z, Seen::Always, Notch::Ignored) {
    root().visible = root().input = false;  // the template itself is never seen
    on<Event_FrameSubroom_Click>([this](const auto&) { level_.subroom.CloseSubRoom(); });
}

void ZoneFrame::Show(const std::string& zone, const std::string& kind) {
    engine::Object* inside = scene_.find(zone);
    if (!inside) return;
    zone_ = zone;
    const std::string suffix = "_" + zone;
    // A zone shown again loses its old copy first, or two sets of objects would bear the same
    // names.
    scene_.erase(name + suffix);
    engine::Object& copy = scene_.clone(root(), *inside, suffix);
    copy.x = copy.y = 0;
    copy.visible = copy.active = copy.input = true;
    scene_.set_z(copy, kind == "under_frame" ? -5 : 100);

    const bool framed = kind != "not_frame";
    engine::Object& grid = scene_["grd_" + name + suffix];
    grid.visible = grid.input = framed;
    const std::string glow = "spr_int_frame_subroom_button_focus" + suffix;
    scene_[glow].picture = framed ? "shape:glow" : "shape:glow colour=ffd890";
    make_button(engine_, {.area = "obj_int_frame_subroom_button" + suffix, .glow = glow, .press = [this] {
                              ButtonCloseClick();
                          }});
    show_one_seal();
}

// A press closes the zone on top, so the zones below it show no seal of their own.
void ZoneFrame::show_one_seal() {
    // The last zone in the list counts as the top one. The other seals turn deaf at once, while
    // their picture still takes the .3 seconds to fade.
    const std::vector<std::string>& open = level_.subroom.GetListSubRoom();
    for (const std::string& zone : open)
        if (engine::Object* seal = scene_.find("pnt_int_frame_subroom_rgt_top_" + zone)) {
            seal->input = zone == open.back();
            fade_to(engine_, seal->name, seal->input ? 1 : 0, seal_time);
        }
}

void ZoneFrame::Construct(float width, float height, std::optional<engine::Point> button) {
    const std::string suffix = "_" + zone_;
    // The rectangle lies around the origin, so -all.x is the right edge and -all.y the lower one.
    // At 800 by 600, x is -400 and the right rail reaches from 365 to 400.
    const engine::Rect all =
        centred(FrameGridSet(scene_, name + suffix, GetParamsForGrid(skin, {width, height}), skin));
    scene_["grd_" + name + suffix].input_rect = engine::Rect{};  // it lies over the zone: only its rails take presses
    scene_["obj_int_frame_subroom_top" + suffix].input_rect = {all.x, all.y, all.w, rail};
    scene_["obj_int_frame_subroom_bot" + suffix].input_rect = {all.x, -all.y - rail, all.w, rail};
    scene_["obj_int_frame_subroom_lft" + suffix].input_rect = {all.x, all.y, rail, all.h};
    scene_["obj_int_frame_subroom_rgt" + suffix].input_rect = {-all.x - rail, all.y, rail, all.h};
    engine::Object& anchor = scene_["pnt_int_frame_subroom_rgt_top" + suffix];
    anchor.x = button ? button->x : -all.x;
    anchor.y = button ? button->y : all.y;
}

// The seal below comes back only if the list has already dropped this zone, since the last name in
// it decides.
void ZoneFrame::Hide(const std::string& zone) {
    scene_.erase(name + "_" + zone);
    show_one_seal();
}

void ZoneFrame::ButtonCloseClick() {
    if (!block_) engine_.messages.send(Event_FrameSubroom_Click{});
}

}  // namespace game
