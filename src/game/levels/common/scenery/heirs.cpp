/*
 * Finds the story changes at which one object takes the place of another, and moves what lies on
 * the old one over to the new. find_heirs goes through each room twice and files the heirs under
 * the change that triggers them; hand_on carries out one such row in the scene. The result is
 * keyed by the addresses of the changes, so the rooms must outlive it.
 */
#include "game/levels/common/scenery/heirs.hpp"

#include "engine/report.hpp"
#include "game/levels/common/story/walk_rows.hpp"

#include <algorithm>
#include <set>
#include <vector>

namespace game {

using engine::Object;
using story::Change;
using story::Mention;
using story::Step;

namespace {
constexpr unsigned seen = story::Visible | story::Opaque;

// The name must be a reference into change.objects, because the first object of a Replace is
// recognised by its address.
bool hides(const Change& change, const story::Name& name) {
    if (change.kind == Change::Erase) return true;
    return change.flags & seen &&
           (change.kind == Change::Lower || (change.kind == Change::Replace && &name == change.objects.data()));
}

// Handlers of children count too, at any depth.
bool takes_a_press(const Object& object) {
    return object.on[static_cast<std::size_t>(engine::Pointing::Press)] ||
           std::ranges::any_of(object.children, [](const Object* child) { return takes_a_press(*child); });
}

// Strips the prefix throughout the subtree, so "imprint:key" becomes "key".
void fill_hollows(Object& object) {
    constexpr std::string_view hollow = "imprint:";
    if (object.picture.starts_with(hollow)) object.picture.erase(0, hollow.size());
    for (Object* child : object.children) fill_hollows(*child);
}
}  // namespace

Heirs find_heirs(std::span<const Heir> heirs, std::span<const story::Room* const> rooms) {
    Heirs found;
    std::set<std::string> taking_over;
    // The heir is a copy, so fitted can differ between the changes that one row is filed under.
    const auto add = [&](const Change& change, Heir heir, const std::string& event) {
        heir.fitted = event.starts_with("use_");
        taking_over.insert(heir.name);
        found[&change].push_back(std::move(heir));
    };
    for (const story::Room* room : rooms) {
        // Filled completely before the second pass, since an heir may appear later in the event
        // than the old object goes.
        std::map<std::string, std::set<std::string>> come;  // in each event
        walk(*room, {.change =
                         [&](const Change& change, const Mention& where) {
                             for (const story::Name& name : change.objects) {
                                 if (!name || hides(change, name) || !(change.flags & seen)) continue;
                                 come[where.event].insert(name.text);
                                 for (const Heir& heir : heirs)
                                     if (name == heir.name) add(change, heir, where.event);
                             }
                         },
                     .step =
                         [&](const Step& step, const Mention& where) {
                             // A clip also brings an object in, but files no heir here; such a
                             // handover is found only by the second pass.
                             if (step.kind == Step::Clip) come[where.event].insert(step.object.text);
                         }});
        come.erase("");  // a remark hides a thing for a moment only
        // The second pass files the heir under the change that hides the old object, provided the
        // heir comes in the same event.
        walk(*room, {.change = [&](const Change& change, const Mention& where) {
            for (const story::Name& name : change.objects)
                for (const Heir& heir : heirs)
                    if (name && name == heir.from && hides(change, name) && come.contains(where.event) &&
                        come[where.event].contains(heir.name))
                        add(change, heir, where.event);
        }});
    }
    // A row that matched in no room is reported, as it would otherwise go unnoticed.
    for (const Heir& heir : heirs)
        if (!taking_over.contains(heir.name))
            engine::report("\"" + heir.name + "\" never takes over from \"" + heir.from + "\"");
    return found;
}

void hand_on(engine::Scene& scene, const Heir& row) {
    const Object* from = scene.find(row.from);
    Object* heir = scene.find(row.name);
    // Either object may be absent from the scene, and then nothing moves.
    if (!from || !heir) return;
    // Loops over a copy, because move_into changes the list of children being read.
    for (Object* thing : std::vector(from->children)) {
        if (thing->name.starts_with("gfx_") || takes_a_press(*thing)) continue;  // belongs to what could be done there
        scene.move_into(*thing, *heir);  // an open box is higher than the shut one
        thing->worn = row.wears;
        if (row.fitted) fill_hollows(*thing);
    }
}

}  // namespace game
