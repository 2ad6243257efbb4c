// How many jars, puzzle pieces and morphing objects have been found. Each slides in from the right edge: alone after
// a find, or together from the bonus tab.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class CollectionCounter : public Widget {
public:
    void announce(int count);             // after a find: within the open fan, or else in the tab's place
    void Show(int count, bool from_all);  // unless it is a part of the fan, it leaves again by itself
    void Hide();
    bool shown() const { return show_; }

protected:
    struct Look {
        const char* name;        // "collectibles", as in "int_button_collectibles"
        const char* count_text;  // the object that shows the number
        int total;
        float MOVE_ANIM_POS_X_BEG, MOVE_ANIM_POS_X_END;
        const char* board = nullptr;  // where a press leads; without one it takes none
        const char* sound = nullptr;  // of its sliding
    };
    CollectionCounter(Level&, float z, const Look&);

private:
    void GoCollectibles();
    void slide(float x, engine::Curve, engine::End);
    void hide_after(double seconds);
    void set_pressable(bool);

    const Look look_;
    const std::string body_, group_, timer_;
    engine::Messages::Subscription place_;
    bool show_ = false;
};

struct JarCounter : CollectionCounter {
    JarCounter(Level&, float z);
};
struct PieceCounter : CollectionCounter {
    PieceCounter(Level&, float z);
};
struct MorphCounter : CollectionCounter {
    MorphCounter(Level&, float z);
};

}  // namespace game
