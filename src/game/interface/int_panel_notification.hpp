// A small panel that slides in from the left with a piece of news. Others wait their turn.
#pragma once

#include "game/interface/widget.hpp"

#include <array>
#include <deque>

namespace game {

struct Event_PanelNotification_Click {
    std::string notification_type;
};

class NotificationPanel : public Widget {
public:
    NotificationPanel(Level&, float z);

    using Params = std::array<std::string, 5>;

    void Show(const std::string& type, const std::string& text_id, const Params& = {});  // "achievement" or "coin"
    void Hide();  // only once it has come to rest

private:
    void show_next();
    void MouseDown();

    struct News {
        std::string type, text_id;
        Params params;
    };
    std::deque<News> queue_;
    std::string current_type_;
    enum { Hidden, Showing, Shown, Hiding } state_ = Hidden;
    engine::Messages::Subscription edge_;
};

}  // namespace game
