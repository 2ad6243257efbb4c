// Tells that the platform has forced the full screen, or refused a screen mode.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class ScreenModeNotice : public Dialog {
public:
    static constexpr const char* id = "togglescreen";
    explicit ScreenModeNotice(Level&);

    void Open(const std::string& msg_type) override;  // "wide", or anything else for the full screen
    void ButtonMouseDown(const std::string&, const std::string&) override { Close(); }
    void Close() override;
};

}  // namespace game
