#include "game/levels/common/scenery/heirs.hpp"

#include "engine/words.hpp"
#include "game/levels/common/story/walk_rows.hpp"

#include <algorithm>
#include <cmath>
#include <vector>

namespace game {

using engine::Object;
using story::Change;
using story::Mention;
using story::Step;

namespace {
constexpr unsigned seen = story::Visible | story::Opaque;

bool wears_something(const Object& object) {
    return std::any_of(object.children.begin(), object.children.end(),
                       [](const Object* child) { return !child->picture.empty() && !child->name.starts_with("gfx_"); });
}

bool takes_the_place(const engine::Scene& scene, const Object& next, const Object& before) {
    if (!next.name.starts_with("anm_") || !next.parent ||
        !engine::same_thing(engine::first_picture(next.picture), engine::first_picture(before.picture)))
        return false;
    const engine::Point at = scene.position_in(next, *before.parent);
    return std::max({std::abs(at.x - before.x), std::abs(at.y - before.y), std::abs(next.height - before.height)}) < 4;
}

// The opening door may show something there itself, such as the key in its hole.
bool has_own_at(const Object& heir, const Object& thing) {
    return std::any_of(heir.children.begin(), heir.children.end(), [&](const Object* own) {
        return !own->worn && !own->picture.empty() && own->z > -100 &&
               std::max(std::abs(own->x - thing.x), std::abs(own->y - thing.y)) < 20;
    });
}

bool hides(const Change& change, const story::Name& name) {
    if (change.kind == Change::Erase) return true;
    return change.flags & seen &&
           (change.kind == Change::Lower || (change.kind == Change::Replace && &name == change.objects.data()));
}
}  // namespace

Heirs find_heirs(engine::Scene& scene, std::span<const story::Room* const> rooms) {
    struct Row {
        std::vector<std::pair<std::string, const Change*>> gone;
        std::vector<std::string> come;
    };
    Heirs heirs;
    for (const story::Room* room : rooms) {
        std::map<std::string, Row> rows;
        walk(*room, {.change =
                         [&](const Change& change, const Mention& where) {
                             Row& row = rows[where.event];
                             for (const story::Name& name : change.objects) {
                                 if (!name) break;
                                 if (hides(change, name)) row.gone.emplace_back(name.text, &change);
                                 else if (change.flags & seen) row.come.push_back(name.text);
                             }
                         },
                     .step =
                         [&](const Step& step, const Mention& where) {
                             if (step.kind == Step::Clip) rows[where.event].come.push_back(step.object.text);
                         }});
        for (const auto& [event, row] : rows) {
            if (event.empty()) continue;
            for (const auto& [name, change] : row.gone) {
                const Object* before = scene.find(name);
                const bool passing = std::ranges::count(row.come, name) > 0;  // only there while something happens
                if (passing || !before || !before->parent || !wears_something(*before) || before->picture.empty())
                    continue;
                const auto next = std::ranges::find_if(row.come, [&](const std::string& next) {
                    const Object* heir = scene.find(next);
                    return heir && takes_the_place(scene, *heir, *before);
                });
                if (next != row.come.end()) heirs[change].push_back({name, *next, event.starts_with("use_")});
            }
        }
    }
    return heirs;
}

void hand_on(engine::Scene& scene, const Heir& row) {
    const Object* gone = scene.find(row.gone);
    Object* heir = scene.find(row.name);
    if (!gone || !heir) return;
    for (Object* thing : std::vector(gone->children)) {
        if (thing->input || thing->name.starts_with("gfx_") || has_own_at(*heir, *thing))
            continue;  // belongs to what could be done there
        scene.attach(*thing, *heir);
        thing->worn = true;
        constexpr std::string_view hollow = "imprint:";
        if (row.fitted && thing->picture.starts_with(hollow)) thing->picture.erase(0, hollow.size());
    }
}

}  // namespace game
