/*
 * Sends the changed areas of a frame through a table into a copy that is kept between calls, so
 * each change has to be reported.
 */
#include "desktop/gamma.hpp"

#include <cmath>

namespace desktop {

const Pixels& Gamma::apply(float gamma, const Pixels& frame, std::vector<Area>& changed) {
    const Area whole{0, 0, frame.w, frame.h};
    if (gamma != gamma_) {
        gamma_ = gamma;
        // At gamma 2, 64 becomes 255 * sqrt(64 / 255), about 128; 0 and 255 stay.
        for (std::size_t i = 0; i < curve_.size(); ++i)
            curve_[i] = static_cast<std::uint8_t>(std::lround(255 * std::pow(static_cast<float>(i) / 255, 1 / gamma)));
        changed = {whole};
    }
    // The copy falls behind here, but leaving 1 counts as a new gamma and redraws all.
    if (gamma == 1) return frame;
    if (shown_.w != frame.w || shown_.h != frame.h) shown_ = Pixels(frame.w, frame.h), changed = {whole};
    for (const Area& area : changed)
        for (int y = area.top; y < area.bottom; ++y) {
            const std::uint32_t* from = frame.row(y);
            std::uint32_t* to = shown_.row(y);
            for (int x = area.left; x < area.right; ++x) {
                const std::uint32_t p = from[x];
                to[x] = (p & 0xff000000u) | curve_[p >> 16 & 255] << 16 | curve_[p >> 8 & 255] << 8 | curve_[p & 255];
            }
        }
    return shown_;
}

}  // namespace desktop
