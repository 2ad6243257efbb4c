// The frame and the close button around an open zoom zone. Every zone on screen carries a copy of its own.
#pragma once

#include "game/interface/widget.hpp"

#include <optional>
#include <string>

namespace game {

struct Event_FrameSubroom_Click {};

class ZoneFrame : public Widget {
public:
    ZoneFrame(Level&, float z);

    void Show(const std::string& zone, const std::string& kind);
    // The close button stands at the frame's top right corner, or where the zone wants it.
    void Construct(float width, float height, std::optional<engine::Point> button);
    void Hide(const std::string& zone);
    void ButtonCloseClick();  // on the button, or beside the zone
    void BlockClose(bool block) { block_ = block; }

private:
    void show_one_seal();

    std::string zone_;
    bool block_ = false;
};

}  // namespace game
