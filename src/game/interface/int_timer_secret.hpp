// The clock of the secret room: h:mm:ss on five rolling strips. Once a second it puts its time into the record.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class SecretClock : public Widget {
public:
    SecretClock(Level&, float z);

    void SetTimer();  // to the time of the record
    void StartTimer();
    void PauseTimer();  // the second that has begun is still booked at its end
    bool running() const;

private:
    double seconds() const;
    void Time();
    void cycle_end();

    double held_ = 0;  // the time while it stands
    engine::Messages::Subscription place_;
};

}  // namespace game
