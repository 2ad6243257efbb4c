/*
 * Builds the map of one chapter: first what its layout file places, then an area for each room
 * that the file left out, then the trails between rooms. Each area gets its frames, its name and a
 * set of markers, all found later by names made from the room's key and suffix. The order matters,
 * since areas are looked up by name before a default is made, and trails need both of their ends.
 */
#include "game/interface/map_sheet.hpp"

#include "game/levels/common/chapter.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

#include <cmath>

namespace game {

using engine::Kind;
using engine::Object;

namespace {
constexpr engine::Rect field{40, 105, 944, 490};  // where the rooms lie
constexpr float widest = 236, aspect = .64f, marker_offset = 2;

// The margin is added on every side of the area, and z is counted from the area.
struct Layer {
    const char *suffix, *picture;
    float margin, z, alpha;
    int blend;
};
// clang-format off
constexpr Layer layers[] = {
    {"_focus", "shape:map_mount lit=1",                22, -100, 0, 0},
    {"_mount", "shape:map_mount",                      22, -101, 1, 0},
    {"_on",    "shape:fill colour=ffd180 alpha=0.3",    0,    0, 0, 2},
    {"_off",   "shape:fill colour=2a1c10 alpha=0.93",   0,    0, 1, 0},
};
// clang-format on

// Two rows, there and back again.
Object& default_area(engine::Scene& scene, const MapRoom& room, std::size_t number, std::size_t of, Object& screen) {
    // Seven rooms give 4 columns: rooms 0 to 3 run to the right, and 4 to 6 run back to the left
    // below them. Room 4 lands in column 3, at x = 40 + 236 * 3.5 = 866. There has to be at least
    // one room, or this divides by zero.
    const std::size_t columns = (of + 1) / 2, row = number / columns, step = number % columns;
    const float pitch = field.w / static_cast<float>(columns);
    Object& area = scene.create(Kind::Sprite, room.area(), &screen);
    area.x = field.x + pitch * (static_cast<float>(row ? columns - 1 - step : step) + .5f);
    // Neighbours in a row are shifted 12 up and down in turn, so the row does not look ruled.
    area.y = field.y + field.h * (row ? .73f : .23f) + (step % 2 ? -12.f : 12.f);
    area.width = std::min(widest, pitch * .72f);
    area.height = area.width * aspect;
    return area;
}

void furnish(engine::Scene& scene, const MapRoom& room, Object& area, const std::string& words) {
    // A picture given by the layout file is kept.
    if (area.picture.empty()) area.picture = "place:rm_" + room.key;
    area.input = false;
    scene.set_z(area, 2);
    for (const Layer& row : layers) {
        Object& layer = scene.create(Kind::Sprite, area.name + row.suffix, &area);
        layer.picture = row.picture;
        layer.width = area.width + 2 * row.margin, layer.height = area.height + 2 * row.margin;
        layer.alpha = row.alpha, layer.blend = row.blend;
        layer.input = false;
        scene.set_z(layer, row.z);
    }
    Object& label = scene.create(Kind::Text, room.label(), &area);
    label.text = words;
    label.font = "ink";
    label.y = area.height / 2 + 31;
    tint(label, "3a2412");

    // The markers hang beside the area and not in it, at z 3, which puts them over areas at 2 and
    // trails at 1.
    Object& markers = scene.clone(scene["obj_map_marker"], *area.parent, room.suffix);
    markers.x = area.x, markers.y = area.y + marker_offset;
    markers.visible = true;
    scene.set_z(markers, 3);
    const auto to_corner = [&](const char* part, float side) {
        Object& marker = scene[room.marker(part)];
        // Side 1 is the upper right corner and -1 the upper left, each 4 inside the edge.
        marker.x = side * (area.width / 2 - 4), marker.y = -area.height / 2;
    };
    for (const char* part : {"blocked", "task", "no_task"}) to_corner(part, 1);
    to_corner("player_place", -1);
}

void add_trail(engine::Scene& scene, const std::string& name, const Object& one, const Object& other) {
    // The upper room becomes the start, whichever way round the two are given.
    const auto& [from, to] = std::minmax(one, other, [](const Object& a, const Object& b) { return a.y < b.y; });
    // If the rooms are further apart than one is high, the trail starts beneath the name so as not
    // to cross it; otherwise it runs from middle to middle.
    const float below = to.y - from.y > from.height ? from.height / 2 + 54 : 0;  // the name of the upper room
    const float start = from.x + (below && to.x < from.x - from.width ? -from.width / 3 : 0);
    const float across = to.x - start, down = to.y - from.y - below;
    Object& trail = scene.create(Kind::Sprite, name, from.parent);
    trail.picture = "shape:map_trail";
    // The sprite is placed by its middle. From (200, 200), 100 high, to (200, 460) below is 104
    // and down is 156, so it lies at y = 382 with a width of 156.
    trail.x = start + across / 2, trail.y = from.y + below + down / 2;
    trail.width = std::hypot(across, down), trail.height = 60;
    // y grows downward, so down is negated for the angle.
    trail.angle = std::atan2(-down, across);
    trail.input = false;
    scene.set_z(trail, 1);
}
}  // namespace

std::vector<MapRoom> draw_map_sheet(Level& level, Object& parent) {
    engine::Scene& scene = level.scene;
    const story::Chapter& chapter = *level.chapter;
    const bool bonus = chapter.progress == "ext";
    const char last = std::string_view(chapter.name).back();
    const std::string number(1, last >= '1' && last <= '9' ? last : '4');  // the bonus chapter has no number
    const auto on_map = [&](std::string_view room) {
        return MapRoom{story::short_name(room), "_screen_" + number + "_" + story::short_name(room)};
    };
    Object& screen = scene.create(Kind::Object, "obj_map_screen_" + number, &parent);
    build_layout(scene, SceneFile(level.app.folders.assets / "levels" / chapter.name.text / "map.txt"), screen);
    // Only the children from the layout file exist as yet, so the areas made further on are not
    // touched.
    for (Object* words : screen.children) words->font = "ink";

    std::vector<MapRoom> rooms;
    // Items are listed among the rooms of a chapter but get no place on the map.
    for (const story::Room* room : chapter.rooms)
        if (!story::is_item(*room)) rooms.push_back(on_map(room->name));
    for (std::size_t i = 0; i < rooms.size(); ++i) {
        // The index counts placed rooms too, so a default area keeps its slot however many the
        // file places.
        Object* placed = scene.find(rooms[i].area());
        furnish(scene, rooms[i], placed ? *placed : default_area(scene, rooms[i], i, rooms.size(), screen),
                "pop_" + rooms[i].key + (bonus ? "_ce" : ""));
    }
    for (const story::Room* room : chapter.rooms)
        for (const std::string& gate : story::ways_of(*room)) {
            const MapRoom here = on_map(room->name), there = on_map(story::behind(gate, room->name));
            const Object *from = scene.find(here.area()), *to = scene.find(there.area());
            // Both directions of a way give the same name, so the gate from the other side finds
            // the trail and adds no second one.
            const std::string trail =
                "spr_map_way_" + std::min(here.key, there.key) + "_" + std::max(here.key, there.key);
            // A gate from or to something without an area, such as an item, draws nothing.
            if (from && to && !scene.find(trail)) add_trail(scene, trail, *from, *to);
        }
    return rooms;
}

}  // namespace game
