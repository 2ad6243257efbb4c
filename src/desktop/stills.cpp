#include "desktop/stills.hpp"

#include "engine/report.hpp"
#include "game/levels/common/scenery/scenery.hpp"

namespace desktop {

Still Stills::find(const std::string& name, float width, float height) {
    const std::string backdrop = "back_" + name;
    const engine::Object* back = running_.find(backdrop);
    if (!back) {
        const auto [built, fresh] = built_.try_emplace(name);
        if (fresh && !game::build_place(built->second, assets_, name))
            engine::report("the picture \"place:" + name + "\": no level has that place");
        back = built->second.find(backdrop);
    }
    if (!back || back->width <= 0 || back->height <= 0) return {};
    const float zoom = std::max(width / back->width, height / back->height);
    return {back->parent, {zoom, 0, 0, zoom, -back->x * zoom, -back->y * zoom}};
}

}  // namespace desktop
