// Small things that make a touch screen bearable, on every platform: a shield against a second tap, the pinch zoom.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace game {

class Level;

class Port {
public:
    explicit Port(Level&);

    // The shield takes every press. Its periods are not counted: the first one to end lifts it.
    void TapDownLocker(bool up);
    void TapDown(double seconds = .7) { TapDownTimer(seconds, {}); }
    void TapDownTimer(double seconds, std::function<void()> then);
    bool shielded() const;
    // Its time also runs while the level is paused, as it is below the options.
    void callFuncTimer(double seconds, std::function<void()> then);

    // Only a hidden-object scene can be zoomed. Without a room, the one where the play is.
    void Scale(bool enable, std::string_view room = {});
    void fixUI();  // fills the gap below the HUD on the one phone that leaves one

    // For fingers, which cannot hover: a press does first what hovering did, and nothing ends it.
    void InventoryPopupInit(const std::string& parent);  // for all that lies directly in it
    void InventoryPopupItem(const std::string& object);  // only where hovering did something

    bool topParentIsStorage(const std::string& object) const;  // it is there, but hangs below nothing that is shown
    void DebugEndTimer();                                      // as a timer's end: the trace tells when

    bool TaskPanelActive = false;  // on a tablet, lets other rooms be zoomed too

private:
    Level& level_;
};

}  // namespace game
