// What the hint and the skip button share: a glass that empties when it is used and takes its time to fill again.
#pragma once

#include "game/interface/widget.hpp"
#include "game/shared/help.hpp"

namespace game {

class RechargeButton : public Widget {
public:
    // The recharge goes on while the button is hidden.
    void Show();
    void Hide();
    bool shown() const { return shown_; }

    // `part` of the full time is still to wait: 1 is all of it, and less than a second is none.
    void Reload(double part);
    void Discharge();        // it has been used: a flash, then the whole recharge
    double GetTime() const;  // the part still to wait
    double GetTimeFull() const { return full_; }
    double GetTimeRemain() const;
    bool charging() const { return charging_; }

protected:
    RechargeButton(Level&, std::string name, float z, Help, int developer_key);

    virtual void MouseDown() = 0;
    virtual void ready(bool waited) = 0;  // whenever it takes on its ready look

private:
    std::string own(const char* prefix, const char* part = "") const { return prefix + name + part; }
    void set_shown(const std::string& object, bool);
    double full_time() const;
    void follow_game_mode();
    void tick();
    void ChangeToStatic(bool waited);

    const Help help_;
    const engine::Messages::Subscription place_;
    double full_ = 0;  // of the last recharge
    bool charging_ = false, shown_;
};

}  // namespace game
