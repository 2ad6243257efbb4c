// The HUD over the play: its widgets and the tree they hang in.
#pragma once

#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/notice.hpp"
#include "game/interface/story_video.hpp"

namespace game {

class Interface {
public:
    explicit Interface(Level&);

    engine::Object& add_root(const std::string& widget, float z);

    // By the name of the widget's root, such as "int_inventory". With a fade it takes 0.6 s.
    void WidgetSetVisible(std::string_view widget, bool visible, bool fade = false);
    void WidgetSetInput(std::string_view widget, bool input);

private:
    Level& level_;

public:
    ZoneFrame frame;
    ItemView view;
    Inventory inventory;
    Notice notice;
    CaptionBar captions;
    LockVeil lock;
    StoryVideo video;
};

// What the pointer looks like, in the order of their pictures.
enum Cursor {
    CURSOR_NULL,
    CURSOR_DEFAULT,
    CURSOR_LOUPE,
    CURSOR_GET,
    CURSOR_HAND,
    CURSOR_USE,
    CURSOR_DOWN,
    CURSOR_UP,
    CURSOR_LEFT,
    CURSOR_RIGHT,
    CURSOR_FINGER,
    CURSOR_DIALOG,
    CURSOR_LOCK
};

}  // namespace game
