/*
 * Walks the level and the root's other children and collects the places that their gates and items
 * lead to. The candidates are made from an object's name alone, and count only if the scene has an
 * object so named. The lists hold bare pointers, so they are good only as long as those objects
 * live.
 */
#include "desktop/foresight.hpp"

#include <algorithm>

namespace desktop {

using engine::Object;

namespace {
// A gate is named after both its ends: "gzz_hall_desk" leads to "zz_desk", and perhaps on to "zz_desk_2".
std::vector<std::string> ways_from(const std::string& name) {
    if (name.starts_with("inv_")) return {"deploy_" + name};
    std::vector<std::string> places;
    // Each underscore behind the prefix is tried in turn: "gzz_old_hall_desk" gives "zz_hall_desk"
    // and "zz_desk", each also with "_2".
    for (const char* gate : {"gzz_", "grm_", "gho_", "gmg_"})
        for (std::size_t at = name.find('_', 4); name.starts_with(gate) && at != name.npos; at = name.find('_', at + 1))
            for (const char* inner : {"", "_2"}) places.push_back(name.substr(1, 2) + name.substr(at) + inner);
    return places;
}

void follow(const engine::Scene& scene, const Object& o, std::vector<const Object*>& found) {
    if (!o.visible && o.name.ends_with("_hub")) return;  // where things wait that are not in play
    for (const std::string& name : ways_from(o.name))
        if (const Object* place = scene.find(name);
            place && std::find(found.begin(), found.end(), place) == found.end())
            found.push_back(place);
    for (const Object* child : o.children) follow(scene, *child, found);
}
}  // namespace

Foresight foresee(engine::Scene& scene) {
    Foresight soon;
    for (const Object* o : scene.level().children)
        if (o->visible) soon.shown.push_back(o);
    for (const Object* o : scene.root().children)
        if (o != &scene.level()) soon.widgets.push_back(o);
    for (const auto* part : {&soon.shown, &soon.widgets})
        for (const Object* o : *part) follow(scene, *o, soon.one_press_away);
    return soon;
}

}  // namespace desktop
