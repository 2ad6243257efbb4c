// The phone panel's one scrolling list, and the keyboard with which events are looked for in it.
#pragma once

#include "engine/object.hpp"

namespace game {

class Level;

struct ListEntry {
    std::string name;
    std::function<void()> callFunc;  // none: it gets no row
};

class PanelLists {
public:
    explicit PanelLists(Level&);

    // Builds it and shows it. A press on a row closes it, unless it `stays`.
    void CheIOS_list_update(const std::vector<ListEntry>&, const std::string& type, bool stays = false);
    void CheIOS_progress_update();
    void CheIOS_room_update();
    void CheIOS_clk();  // puts list and keyboard away

private:
    void add_row(const std::string& name, const ListEntry&, bool stays);
    void CheIOS_drag();
    void make_keys();
    void tap(char key);  // '\b' takes the last character away
    void filter();

    Level& level_;
    float value_ = 0;  // how far the list moves for each pixel of its handle
    std::string filter_;
    std::vector<std::string> rows_;  // their names without "obj" or "txt"
};

}  // namespace game
