// The developers' panel on phones, where there are no keys: commands, where the game stands, and its frame rate.
#pragma once

#include "engine/messages.hpp"
#include "game/cheater/cheater_ios/log_window.hpp"
#include "game/cheater/cheater_ios/panel_lists.hpp"

namespace game {

class DebugPanel {
public:
    explicit DebugPanel(Level&);

private:
    void bind_commands();
    void command(const std::string& button, std::function<void()> act);
    void fold_or_unfold();
    bool is_on(const char* which) const;  // these two outlast the level
    void flip(const char* which);
    void level_key(int key);
    void hightlight();
    void label_switches();

    void CheIOS_fps();
    void CheIOS_checkFps();
    void CheIOS_fpsChange();
    void place_counter(bool outside);

    Level& level_;
    engine::Object& area_;  // what folds away; built before the parts below, which bind its objects
    PanelLists lists_;
    LogWindow log_;
    double fps_ = 0;
    engine::Messages::Subscription frame_rate_;
};

}  // namespace game
