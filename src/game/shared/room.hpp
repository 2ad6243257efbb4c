// Which room is on screen, and how one gives way to the next.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace game {

class Level;

class Room {
public:
    explicit Room(Level& level) : level_(level) {}

    // Records the room, runs what waited for it, and switches the picture. Screens over the play are not recorded.
    void GotoRoom(std::string_view room, bool recorded = true);
    void GotoStartRoom(std::string_view start_room);

    std::string GetCurrent() const { return current_; }       // on screen, whatever brought it there; "" for none
    std::string GetCurrentRoom() const { return recorded_; }  // where the play is
    std::string GetPrevRoom() const { return previous_; }

    void before_first_open(std::string room, std::function<void()>);  // runs once, just before that room's `Open`

    void SetAutosave(bool on) { autosave_ = on; }
    void SetCurrentRoomActive(bool);
    void SetCurrentRoomInput(bool);
    bool switching() const { return switching_; }
    // During a switch, what a button of the HUD was pressed for waits for the arrival. Gone if that begins a scene.
    bool press_on_arrival(const std::string& button, std::function<void()> press);

    bool VIA_BLACK_SCREEN = true;  // else one room fades into the next

private:
    void Switch(const std::string& to);
    void half_way(const std::string& from, const std::string& to);
    void cross_fade(const std::string& from, const std::string& to);
    void park(const std::string& from);
    void bring(const std::string& to, bool active);
    void arrive(const std::string& to);
    void veil(float from, float to, std::function<void()> end);

    Level& level_;
    std::string current_, recorded_, previous_;
    std::string awaited_;
    std::function<void()> at_awaited_;
    std::function<void()> pressed_meanwhile_;
    bool autosave_ = false, switching_ = false;
};

}  // namespace game
