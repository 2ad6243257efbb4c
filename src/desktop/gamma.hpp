// The player's brightness, laid over the finished frame.
#pragma once

#include "desktop/layers.hpp"

#include <array>
#include <vector>

namespace desktop {

class Gamma {
public:
    // The frame as it is to be shown: at 1, the very same. When `gamma` is new, `changed` grows to all of the frame.
    const Pixels& apply(float gamma, const Pixels& frame, std::vector<Area>& changed);

private:
    float gamma_ = 1;
    std::array<std::uint8_t, 256> curve_{};
    Pixels shown_;
};

}  // namespace desktop
