/*
 * Fits the backdrop of a named place into a requested size, taking the running scene first, then
 * scenes built earlier, and building and keeping a new one only when both lack it.
 */
#include "desktop/stills.hpp"

#include "engine/report.hpp"
#include "game/levels/common/scenery/scenery.hpp"

namespace desktop {

constexpr std::string_view untouched = "untouched/";

// A still that a room shows stands in that room's file, and was built with it.
const engine::Object* Stills::backdrop(const std::string& name) const {
    if (const engine::Object* back = running_.find("back_" + name)) return back;
    for (const auto& [place, scene] : built_)
        if (const engine::Object* back = scene.find("back_" + name)) return back;
    return nullptr;
}

Still Stills::find(const std::string& name, float width, float height) {
    const engine::Object* back = backdrop(name);
    if (!back) {
        const std::string place = name.substr(name.starts_with(untouched) ? untouched.size() : 0);
        // The entry stays even when building fails, so a bad name is neither built nor reported
        // again, and knows() answers true for it from then on.
        const auto [built, fresh] = built_.try_emplace(name);
        if (fresh && !game::build_place(built->second, assets_, place))
            engine::report("the picture \"place:" + name + "\": no level has that place");
        back = built->second.find("back_" + place);
    }
    if (!back || back->width <= 0 || back->height <= 0) return {};
    // The larger ratio covers the whole size: a 1000 x 800 backdrop in 500 x 300 gets max(0.5,
    // 0.375) = 0.5, and 50 at the top and bottom stick out.
    const float zoom = std::max(width / back->width, height / back->height);
    return {back->parent, {zoom, 0, 0, zoom, -back->x * zoom, -back->y * zoom}};
}

}  // namespace desktop
