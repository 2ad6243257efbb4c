/*
 * Keeps the map button in its corner with a swinging arrow, and opens the map when
 * Event_ButtonMap_Click arrives. The handler first clears away what lies over the room, then has
 * the marks set, and shows the map last, before any tutorial page.
 */
#include "game/interface/int_button_map.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/int_map.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

MapButton::MapButton(Level& level, float z)
    : Widget(level, "int_button_map", z, Seen::InPlay, Notch::Shrinks),
      place_(keep_in_corner(engine_, "int_button_map_impl", -30)) {
    make_button(engine_, {.area = "obj_int_button_map_button",
                          .glow = "spr_int_button_map_button_focus",
                          .press = [this] { engine_.messages.send(Event_ButtonMap_Click{}); }});
    on<Event_ButtonMap_Click>([this](const auto&) { ButtonMap_Click(); });
    scene_["spr_int_button_map_button_arrow"].looping = true;  // so that the window may rest while it swings
    // clang-format off
    motion_.tween("spr_int_button_map_button_arrow", engine::Angle,
                  {{0, 1, 0}, {1, 3, .2f}, {2, 3, -.15f}, {3, 3, .32f}, {4, 3, -.08f}, {5.5f, 3, .3f}, {5.7f, 3, .4f}, {6.8f, 2, 0}},
                  {.loop = true});
    // clang-format on
}

void MapButton::ButtonMap_Click() {
    // When the room takes the press for later, nothing below may happen yet; the callback runs
    // this whole method again.
    if (level_.room.press_on_arrival(name, [this] { ButtonMap_Click(); })) return;
    level_.audio.PlayAudio(Audio::Sfx, "common/audio/aud_openmap");
    level_.items.HideDeployInv();
    level_.subroom.CloseSubRoomAll();
    level_.service<Talks>().StopDialogTimer();
    // The marks are set before the map comes up, so that it does not appear with old ones.
    level_.service<MapMarks>().MapSetTask();
    // A level may have no map; the other steps are taken all the same.
    if (auto* map = level_.interface.find<Map>()) map->Show();
    if (level_.progress.common().chapter == "level1") level_.service<Tutorial>().TutorialShow("tutorial_page_13");
}

}  // namespace game
