// What things are made of. Brass is the same brass everywhere; a tint that one file alone needs stands in that file.
#pragma once

#include "desktop/paint/painting.hpp"

namespace desktop {

// For shapes that are worked out point by point.
namespace colours {
constexpr Colour brass = hex(0xc8964a), steel = hex(0xa8adb8), oak = hex(0x7a4c2e);
constexpr Colour nothing{0, 0, 0, 0};
}  // namespace colours

// For shapes that are put together of parts, which lie in more shade (assembled.hpp).
namespace assembled {

struct Material {
    Colour colour;
    float gloss = 0.3f;
};

constexpr Material steel{hex(0xb4bac4), 0.8f}, iron{hex(0x62666e), 0.5f}, brass{hex(0xd0a050), 0.8f},
    copper{hex(0xc4703c), 0.7f}, gold{hex(0xd8ac54), 0.8f};
constexpr Material wood{hex(0xb07c48), 0.15f}, oak{hex(0x8a5c34), 0.3f}, walnut{hex(0x6a4226), 0.3f};
constexpr Material leather{hex(0xb06434), 0.35f}, linen{hex(0xeee8d8), 0.1f}, paper{hex(0xf0e2bc), 0},
    twine{hex(0xe4dcc0), 0}, hemp{hex(0xcca868), 0.1f};
constexpr Material ivory{hex(0xece2c8), 0.3f}, skin{hex(0xe8bc98), 0.3f};
constexpr Material red{hex(0xb8402e), 0.6f}, white{hex(0xf4f0e4), 0.4f}, dark{hex(0x1c1a1c), 0}, ink{hex(0x2c2440), 0};
constexpr Material nothing{{0, 0, 0, 0}, 0};  // cuts a hole into all parts before it

}  // namespace assembled

}  // namespace desktop
