// What leads into a room, a scene, a mini-game or a zone: its press, its light under the pointer, and its name.
#pragma once

#include "game/shared/cursor.hpp"
#include "game/shared/subroom.hpp"

#include <set>
#include <string>

namespace game {

class Gates {
public:
    explicit Gates(Level& level) : level_(level) {}

    // Makes the object a gate to the place "rm_hall", "ho_sparoom", "mg_light" or "zz_stand", whose name in words is
    // "pop_hall". Whether it takes input is left as it is.
    void bind(const std::string& gate, const std::string& place, ZoneOpening = {});

    // By the short name of the target.
    void GotoRm(const std::string& name, bool recorded = true) { go("rm_" + name, recorded); }
    void GotoHo(const std::string& name, bool recorded = true) { go("ho_" + name, recorded); }
    void GotoMg(const std::string& name, bool recorded = true) { go("mg_" + name, recorded); }
    void GotoZz(const std::string& name, ZoneOpening = {});

    void GateMouseEnter(Cursor, const std::string& text, const std::string& gate);
    void GateMouseLeave(const std::string& gate);

    // The light of a way to another room, "<gate>_focus", blinks while the way is open. A way that takes presses when
    // it is bound is open from the start.
    void GrmLightOn(std::string_view room);
    void GrmEventLightOn(const std::string& light);
    void GrmEventLightOff(const std::string& light);

    // "hall" shows "pop_hall"; outside the main story and its replays, "pop_hall_ce".
    void PopupShow(const std::string& text);
    void PopupHide();

private:
    void go(const std::string& place, bool recorded);
    void highlight(const std::string& gate, float alpha);

    void blink(const std::string& light);

    Level& level_;
    std::set<std::string> lit_;
};

}  // namespace game
