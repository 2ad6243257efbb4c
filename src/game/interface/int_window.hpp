// Modal windows, one above the other, over a veil that keeps every press from the game.
#pragma once

#include "game/interface/widget.hpp"

#include <map>
#include <string>
#include <vector>

namespace game {

class WindowStack : public Widget {
public:
    static constexpr float usual_z = 664;

    WindowStack(Level&, float z);

    struct Request {
        std::string window_name;  // an object "wnd_...", counted from its middle, that hangs nowhere meanwhile
        engine::Point window_pos_beg = {512, 384}, window_pos_end = {512, 384};
        std::function<void()> func = {};   // runs also when the window is up already
        std::function<void()> close = {};  // what the back key does, if it is more than to hide it
    };
    void Show(const Request&);
    void Hide(const std::string& window_name);

    // The back key: closes the top window, or else the topmost thing over the play. False when there was none.
    bool GetIntShown();

    bool shown() const { return !list_.empty(); }
    std::string top() const { return shown() ? list_.back() : ""; }
    bool has(const std::string& window_name) const;

private:
    struct Typing {
        std::string focus;
        std::size_t entry_length;
        bool entry_selected;
        std::function<void()> typed, entered;
    };
    void shade(const std::string& window, bool dark);
    void take_keys(const std::string& window);
    void give_keys_back(const std::string& window);
    bool close_overlay();

    std::vector<std::string> list_;  // the bottom one first
    std::map<std::string, engine::Point> position_;
    std::map<std::string, std::function<void()>> close_;
    std::map<std::string, Typing> typing_below_;  // by the window that has come over it
};

}  // namespace game
