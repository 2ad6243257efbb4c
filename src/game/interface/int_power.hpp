// The gauge on the inventory bar of the later chapters, and the marks that count a mini-game's steps. It needs the bar.
#pragma once

#include "game/interface/widget.hpp"
#include "game/levels/common/story/rows.hpp"

#include <span>

namespace game {

class PowerGauge : public Widget {
public:
    static constexpr int frame = 150;  // the full scale

    PowerGauge(Level&, float z);

    void Up();             // fills it
    void Up(float index);  // to that part, 0 to 1
    void Down() { step_to(frame); }
    // By the things taken on the way to the next milestone; with `load`, to what was saved instead.
    void Update(std::span<const story::Walk>, bool load);
    void HidePower(std::function<void()> end = {});  // for good

    // The panel "obj_int_power_<mini-game>" comes from the mini-game's scene.
    void MinigameShow(const std::string& minigame);
    void MinigameHide(const std::string& minigame);
    void CountUpdate(int count);  // lights the marks up to that one; 0 puts all out

private:
    std::optional<int> target(std::span<const story::Walk>) const;
    void step_to(int target);
    engine::Object* mark(int number) const;

    std::string mg_name_;
    int power_count_ = 0;
};

}  // namespace game
