/*
 * Turns names of scene objects into pointer movements and plays them one at a time. Pressing and
 * dragging by name look for a free point at the moment of the call and append to planned_; step()
 * takes from its front, so deeds come out in the order in which they were planned.
 * answer_dialogs() chooses what to press by asking the interface which dialog is up.
 * keeps_the_player_waiting() stands apart and plans nothing.
 */
#include "game/cheater/hand.hpp"

#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_character.hpp"
#include "game/interface/int_dialog_secret.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/interface/int_trouble.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

using engine::Point;
using engine::Pointer;

std::optional<Point> Hand::find_point(const std::string& name) const {
    const engine::Object* object = engine_.scene.find(name);
    if (!object || !engine_.scene.takes_input(*object)) return {};
    // Without an input area of its own the object's size counts, centred on its origin.
    const engine::Rect area = object->input_rect.value_or(
        engine::Rect{-object->width / 2, -object->height / 2, object->width, object->height});
    const engine::Transform world = engine_.scene.world(*object);
    for (int ring = 0; ring <= 10; ++ring)  // from the middle outward
        for (int i = -ring; i <= ring; ++i)
            for (int k = -ring; k <= ring; ++k) {
                // Only the edge of the square is new; its inside was tried by the smaller rings.
                // The steps are .049 of the size, so the tenth ring reaches .01 and .99 and stays
                // just inside the area.
                if (std::max(std::abs(i), std::abs(k)) != ring) continue;
                const Point at = world({area.x + area.w * (.5f + .049f * static_cast<float>(i)),
                                        area.y + area.h * (.5f + .049f * static_cast<float>(k))});
                // A point counts only if the pointer would hit this very object there, so a thing
                // that is partly covered is pressed where it shows.
                if (at.x >= 0 && at.x < 1024 && at.y >= 0 && at.y < 768 && engine_.pointer.hit(at) == object) return at;
            }
    return {};
}

void Hand::click(Point at) {
    planned_.push_back({&Pointer::press, at});
    planned_.push_back({&Pointer::release, at});
}

bool Hand::press(const std::string& object) {
    const auto at = find_point(object);
    if (!at) return false;
    planned_.push_back({&Pointer::move, *at});
    click(*at);
    return true;
}

bool Hand::drag(const std::string& object, const std::string& onto) {
    // Both ends are looked for now, and nothing is planned unless both are found.
    const auto from = find_point(object), to = find_point(onto);
    if (from && to) drag_along({*from, *to});
    return from && to;
}

// The way needs at least one point; make() sees to that.
void Hand::drag_along(const std::vector<Point>& way) {
    constexpr int movements = 20;
    planned_.push_back({&Pointer::move, way.front()});
    planned_.push_back({&Pointer::press, way.front()});
    for (std::size_t leg = 1; leg < way.size(); ++leg)
        for (int i = 1; i <= movements; ++i) {
            const Point from = way[leg - 1], to = way[leg];
            // The last part is exactly 1, so each leg ends on its point. From x 100 to x 200 the
            // pointer goes to 105, 110 and so on.
            const float part = static_cast<float>(i) / movements;
            planned_.push_back({&Pointer::move, {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part}});
        }
    planned_.push_back({&Pointer::release, way.back()});
}

bool Hand::make(const Move& move) {
    // A given way goes before the names, and is not checked for anything to press.
    if (!move.along.empty()) return drag_along(move.along), true;
    return move.onto.empty() ? press(move.object) : drag(move.object, move.onto);
}

// The order of the questions is the order of precedence: the first dialog found up is dealt with,
// and the rest wait for a later call.
bool Hand::answer_dialogs(const Level& level) {
    const Interface& hud = level.interface;
    if (const auto* trouble = hud.find<TroubleBox>(); trouble && trouble->shown())
        return press("int_trouble_button"), true;
    // Here the result is that of the press: any other window gives false, and nothing beneath it
    // is answered.
    if (const auto* windows = hud.find<WindowStack>(); windows && windows->shown())
        return press("obj_dialog_crosspromo");  // the only window that the story brings up
    if (const auto* guide = hud.find<StrategyGuide>(); guide && guide->shown())
        return press("btn_int_strategy_guide_button_close"), true;
    const auto* page = hud.find<TutorialBox>();
    const auto* message = hud.find<MessageDialog>();
    const auto* talk = hud.find<Conversation>();
    if (page && (page->IsActive() || page->waiting())) return press("obj_int_tutorial_buttons_left"), true;
    if (const auto* task = hud.find<SecretDialog>(); task && task->shown())
        return press("obj_int_dialog_secret_button"), true;
    if (message && message->shown())
        return press("obj_dialog_transpanent") || press("obj_dialog_transpanent_focus"), true;
    if (const auto* map = hud.find<Map>(); map && map->shown()) return press("obj_map_btn_close"), true;
    if (const auto* task = hud.find<TaskDialog>(); task && task->shown()) return press("obj_int_dialog_task"), true;
    if (!talk || talk->speaker().empty()) return false;
    // If there is a choice the first one is taken; otherwise the talk is continued.
    if (!press("spr_int_dialog_character_choise_1")) press("obj_int_dialog_character_continue");
    return true;
}

bool Hand::step() {
    if (planned_.empty()) return false;
    (engine_.pointer.*planned_.front().what)(planned_.front().at);
    planned_.pop_front();
    return true;
}

bool keeps_the_player_waiting(Level& level) {
    // Each of these three may be absent from the interface, and then holds nobody up.
    const auto* lock = level.interface.find<LockVeil>();
    const auto* video = level.interface.find<VideoDialog>();
    const auto* bar = level.interface.find<Inventory>();
    return level.room.switching() || level.subroom.IsAnim() || level.service<Port>().shielded() ||
           (lock && lock->shown()) || (video && !video->GetDialogVideoActive().empty()) ||
           (bar && (bar->flights() > 0 || !bar->dragging().empty()));
}

}  // namespace game
