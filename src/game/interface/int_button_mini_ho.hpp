// The tag that slides into a zone while a few pieces are searched for there: what to find, and how many are found.
#pragma once

#include "game/interface/widget.hpp"

#include <functional>
#include <string>
#include <vector>

namespace game {

struct MiniSearch {
    std::string event;                // "get_canepart"
    std::string zone;                 // "openwindow": the pieces lie in "zz_openwindow", "spr_openwindow_win" is won
    std::string picture;              // an object that shows what to look for
    std::vector<std::string> pieces;  // all of them, in the order of the hints
    bool last_is_whole = false;       // it is not counted: the tag shows it once the others are found
    float height = -60;
    bool dialog = true;
    std::function<void()> then = {};  // what the room does of its own when all is found
};

class MiniSearchPanel : public Widget {
public:
    MiniSearchPanel(Level&, float z);

    void Show(MiniSearch);
    void Hide();
    // A piece of the search on show was pressed. `room_picture` is what one saw of it from the room.
    void MiniHoTaskFind(const std::string& piece, const std::string& room_picture = {});
    // Erases "<base>_<n>" for each piece found, by the last character of the piece's name.
    void UpdateLocation(const std::string& event, const std::string& base);
    void ask_for_whole();  // shown in place of the count, once the others are found

private:
    bool found(const std::string& piece) const;
    std::size_t count() const;
    void show_count();
    void RefreshHint();
    void test_completion(bool keep_lock);
    void DialogHo_Show();
    void DialogHo_Hide();

    MiniSearch search_;
    float hidden_x_ = 0;
};

}  // namespace game
