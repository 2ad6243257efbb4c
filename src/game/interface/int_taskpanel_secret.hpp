// How a run of the secret room stands: a light for each task that is done, and four badges.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class SecretPanel : public Widget {
public:
    SecretPanel(Level&, float z);

    void UpdateProgressPanel();
    void UpdateAchievpanel();             // each badge looks earned, still possible, or missed
    void miss(const std::string& badge);  // for the rest of this run

    void ShowAnim(engine::End = {});
    void HideAnim(engine::End = {});

private:
    void slide(float to, engine::Curve, engine::End);
};

}  // namespace game
