/*
 * Turns the rows of the story and the lines of the scene files into objects of a scene. For a
 * room, a Builder first makes the room and its zones, then collects the names that the rows speak
 * of, makes those things, and last adds what stands in the file alone. Parents and anchors are
 * made on demand, so a thing may be asked for before its turn comes. What the code guesses is set
 * first, and the scene file is laid over it. The functions at the end build the rooms of a level,
 * a single place by name, or an inventory item made of pieces.
 */
#include "game/levels/common/scenery/scenery.hpp"

#include "engine/report.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/scene/layout.hpp"
#include "game/shared/scene/movements.hpp"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <set>

namespace game {

using engine::Kind;
using engine::Object;
using engine::Point;
using story::Change;
using story::Mention;
using story::Zone;

namespace {

// True for names such as "gzz_..." or "grm_...", with the underscore at index 3. The length is
// tested first so that name[3] exists, and "gfx_" has the same form but means an effect.
bool is_gate(std::string_view name) {
    return name.size() > 3 && name[0] == 'g' && name[3] == '_' && !name.starts_with("gfx");
}

// Who lies over whom, unless the scene file says otherwise.
float layer_of(const std::string& name, bool taken) {
    if (name.starts_with("gfx_") || is_gate(name)) return 6;
    if (taken) return 4;
    return name.starts_with("obj_") ? 3 : 2;
}

// Builds one room and is then done with. It keeps references to the room and the states, so both
// have to outlive build(); the file it owns itself, and the line pointers used below lead into it.
class Builder {
public:
    Builder(engine::Scene& scene, const story::Room& room, const std::map<std::string, FirstState>& states,
            SceneFile file)
        : scene_(scene), room_(room), states_(states), file_(std::move(file)) {}

    // The order matters. Places come first because things are attached to them; collect() has to
    // be complete before make() runs, as the latter asks its maps what a thing lies in, what hides
    // it and whether it needs input. Decorations come last, so that a line whose thing has already
    // been made is not drawn twice.
    void build() {
        make_place(room_.name.text, !story::is_item(room_));
        for (const Zone& zone : room_.zones)
            if (zone.name != room_.name) make_place(zone.name.text, false);
        for (const SceneLine& line : file_.lines())
            if (line.name.starts_with("still_") && line.name != room_.name) make_place(line.name, true);
        collect();
        for (const std::string& name : order_) make(name);
        for (const SceneLine& line : file_.lines()) {  // what no row speaks of only makes the place pleasant
            // The scene is shared by the rooms of a level. A decoration that is already there,
            // though neither the rows of this room nor place_for() had it made, must come from
            // another room.
            if (!scene_.find(line.name)) make_decoration(line);
            else if (line.name.starts_with("deco_") && !things_.contains(line.name) && !asked_for_.contains(line.name))
                engine::report(file_.path().string() + ": \"" + line.name + "\" also stands in another place");
        }
    }

private:
    // What the rows say of a thing: the zone it lies in, and the place or thing that its row is about.
    struct Thing {
        std::string owner, anchor;
        bool taken = false, pressed = false;
    };
    static constexpr const char* decor = "decor";  // as an anchor: moves for beauty only, and is not drawn here

    // The longest name of a zone that the thing's own name begins with; else the zone whose row speaks of it.
    std::string owner_of(const std::string& name, const Zone* speaks) const {
        // The underscore keeps "stand" from claiming "standing_lamp". With zones "desk" and
        // "desk_drawer", "desk_drawer_key" fits both and goes to "desk_drawer", whatever the order
        // of the zones.
        const std::string rest = is_gate(name) ? name.substr(4) : story::short_name(name);
        std::string owner, longest;
        for (const Zone& zone : room_.zones) {
            const std::string short_name = story::part_of(zone);
            if (rest.starts_with(short_name + "_") && short_name.size() > longest.size())
                longest = short_name, owner = zone.name.text;
        }
        return !owner.empty() ? owner : speaks ? speaks->name.text : room_.name.text;
    }

    // The first mention settles the order of making, the owner and the anchor; later ones can only
    // add that the thing is taken or pressed. So collect() has to name a thing with its own place
    // before a row that names it beside another. Names with "inv_" and "int_" are passed over, and
    // a thing is not its own anchor, or place() would ask for it while placing it.
    void mention(const std::string& name, const Zone* zone, const std::string& anchor, bool taken = false,
                 bool pressed = false) {
        if (name.empty() || name.starts_with("inv_") || name.starts_with("int_")) return;
        auto [thing, fresh] = things_.try_emplace(name);
        if (fresh) {
            order_.push_back(name);
            thing->second.owner = owner_of(name, zone);
            thing->second.anchor = anchor == name ? "" : anchor;
        }
        thing->second.taken |= taken;
        thing->second.pressed |= pressed;
    }

    void collect() {
        // First whatever has a place of its own, then what goes along with it.
        for (const Zone& zone : room_.zones) {
            if (zone.gate) mention(zone.gate.text, nullptr, "", false, true);
            for (const auto& row : zone.uses) {
                mention(place_of(row, zone), &zone, "", false, true);
                for (story::Name place : row.without.places)
                    mention(place.text, &zone, place_of(row, zone), false, true);
            }
            // A click that waits for something is left to the walk over the changes further down,
            // unless another row names its place.
            for (const auto& row : zone.clicks)
                if (row.waits_for.always()) mention(place_of(row, zone), &zone, "", false, true);
            for (const auto& row : zone.feedback)
                for (story::Name place : row.places) mention(place.text, &zone, "", false, true);
            for (const auto& row : zone.notes) {
                mention(row.small.text, &zone, "", true, true);
                mention(big_of(row), &zone, "", true, false);
                // Has to be filled before the pick-ups below, which look up here whether their
                // object is the big picture of a note.
                close_ups_[big_of(row)] = row.small.text;
            }
            for (const auto& row : zone.pick_ups) {
                mention(object_of(row, zone), &zone, "", true, true);
                mention(sparkle_of(row, zone), &zone, object_of(row, zone));
                const auto small = close_ups_.find(object_of(row, zone));
                // The sparkle lies in the object and so goes when that goes. If the object is a
                // close-up, which starts without being seen, the sparkle lies in the small picture
                // from which it grows.
                inside_[sparkle_of(row, zone)] =
                    small == close_ups_.end() ? object_of(row, zone) : small->second;  // hidden with it
            }
            for (const auto& row : zone.collectibles) {
                const std::string object = object_of(row, zone), group = group_of(row, zone);
                if (group != object) mention(group, &zone, "", false, false);
                mention(object, &zone, group == object ? "" : group, true, true);
                if (group != object) inside_[object] = group;
            }
            if (zone.search.event) {
                for (story::Name piece : zone.search.pieces) mention(piece.text, &zone, "", true, true);
                mention(zone.search.whole.text, &zone, "", true, true);
                // The prize, the sample and the whole are made now but stay invisible; start()
                // reads that from unseen_.
                for (const std::string& name : {prize_of(zone), sample_of(zone), std::string(zone.search.whole)})
                    mention(name, &zone, ""), unseen_.insert(name);
            }
            if (zone.puzzle.board) mention(zone.puzzle.board.text, &zone, "", false, true);
        }
        for (const std::string& gate : story::ways_of(room_)) {
            mention(gate, nullptr, "", false, true);
            mention(gate + "_focus", nullptr, gate);
            inside_[gate + "_focus"] = gate;
        }
        // Comes after the last entry of inside_. What holds other things gets input in make(),
        // even if no row has it pressed.
        for (const auto& [thing, above] : inside_) groups_.insert(above);
        for (const SceneLine& line : file_.lines())
            if (!line.in.empty()) groups_.insert(line.in);
        // Only a thing that no row above has named gets this anchor, as the first mention counts.
        for (story::Name object : room_.decor) mention(object.text, nullptr, decor);
        walk(room_, {.change =
                         [&](const Change& change, const Mention& where) {
                             for (story::Name name : change.objects) mention(name.text, where.zone, where.anchor);
                         },
                     .step =
                         [&](const story::Step& step, const Mention& where) {
                             // The comparison relies on the order of the step kinds: those up to
                             // Fly have an object that is made here. A film is only noted as
                             // unseen.
                             if (step.kind <= story::Step::Fly) mention(step.object.text, where.zone, where.anchor);
                             if (step.kind == story::Step::Film) unseen_.insert(step.object.text);
                         }});
    }

    // The place is the parent to which things are attached, and the picture behind it is a child
    // of its own named "back_" plus the name. let_move() finds that child by this name to learn
    // how large the place is.
    void make_place(const std::string& name, bool is_room) {
        const SceneLine* line = file_.find(name);
        Object& place = scene_.create(Kind::Object, name);
        Object& back = scene_.create(Kind::Sprite, "back_" + name, &place);
        back.picture = line && !line->backdrop.empty() ? line->backdrop : is_room ? "shape:room" : "shape:wall";
        back.input = false;
        scene_.set_z(back, -10);
        if (is_room) {
            // A room counts from its top left, so its backdrop has to be moved to the middle at
            // 512, 384. A zone counts from its centre and its backdrop stays at the origin;
            // without a size in the file it is 720 by 480.
            place.pivot = {512, 384};
            back.x = 512, back.y = 384;
            back.width = 1366, back.height = 768;
        } else {
            const Point size = line && line->size ? *line->size : Point{720, 480};
            place.width = back.width = size.x;
            place.height = back.height = size.y;
        }
    }

    // For a line that no row speaks of. The defaults are set before shape(), so that the file can
    // replace them. A text or a group starts without picture and with size 0, other things as a
    // square of 90 with their own name as picture.
    Object* make_decoration(const SceneLine& line) {
        Object* parent = place_for(line.in.empty() ? owner_of(line.name, nullptr) : line.in);
        Object& object = scene_.create(kind_of(line.name, &line), line.name, parent);
        object.picture = line.name;
        object.input = false;
        object.width = object.height = 90;
        if (object.kind == Kind::Text || line.name.starts_with("obj_"))
            object.picture.clear(), object.width = object.height = 0;
        // Without input on the group, a press would not reach the things that lie in it.
        if (line.name.starts_with("obj_") && !line.size) object.input = true;  // a group
        shape(scene_, object, line);
        hang(object, line);
        const std::string within = file_.whereabouts(line).place;
        tint(object,
             line.light.empty() ? light_of(within.empty() ? owner_of(line.name, nullptr) : within) : line.light);
        start(object, &line);
        return &object;
    }

    // On a door that opens it swings along.
    void hang(Object& object, const SceneLine& line) const {
        if (const SceneLine* wearer = file_.find(line.in);
            wearer && !wearer->inherits.empty() && line.name.starts_with("deco_"))
            object.worn = SceneLine::all;
    }

    // Made first when it is not there yet.
    Object* place_for(const std::string& name) {
        // The rows go before the file: a thing that they know is made by make(), with its flags
        // and anchor, and only others as decoration. A name is made on request just once. If a
        // lies in b and b in a, the second request for a name not yet there falls through to the
        // report, and the room serves as parent.
        if (Object* found = scene_.find(name)) return found;
        const SceneLine* line = file_.find(name);
        if ((line || things_.contains(name)) && asked_for_.insert(name).second)  // else it would lie in itself
            return things_.contains(name) ? make(name) : make_decoration(*line);
        engine::report(file_.path().string() + ": things lie in \"" + name + "\", which is nowhere");
        return scene_.find(room_.name);
    }

    // The light of the place itself, else that of the room, else an empty string.
    std::string light_of(const std::string& place) const {
        const SceneLine *line = file_.find(place), *room = file_.find(room_.name.text);
        return line && !line->light.empty() ? line->light : room ? room->light : "";
    }

    // A first place for what the file does not know: things to take below, places to use them above.
    Point spot(const std::string& owner, bool taken) {
        // Counts separately for each owner and for things taken or not. In a room the eighth thing
        // to take has number 7, so column 2 and row 1, and lands at 170 + 340 + 40 = 550, 590 - 50
        // = 540. Number 15 is back at the first spot, as there are five columns and three rows.
        const int number = spots_[owner + (taken ? "1" : "0")]++;
        const float column = static_cast<float>(number % 5), row = static_cast<float>(number / 5 % 3);
        if (owner == room_.name && !story::is_item(room_))
            return {170 + column * 170 + 40 * row, taken ? 590 - 50 * row : 330 - 90 * row};
        return {-250 + column * 125 + 50 * row, taken ? 150 - 45 * row : -110 + 70 * row};
    }

    // Makes a thing once and returns the same object when asked again, which lets place() and
    // place_for() call it ahead of its turn. The size and place guessed from the rows come first,
    // then look(), then the file's line, so the later one wins. The object gets its parent only
    // near the end, because the parent can still change on the way.
    Object* make(const std::string& name) {
        if (Object* made = scene_.find(name)) return made;
        const Thing thing = things_[name];
        const SceneLine* line = file_.find(name);
        // What the file says goes first, then what the rows put it into, and last the zone or room
        // that owns it.
        std::string above = line && !line->in.empty() ? line->in : inside_.contains(name) ? inside_[name] : thing.owner;
        Object* parent = place_for(above);

        Object& object = scene_.create(kind_of(name, line), name);
        object.input = thing.pressed || groups_.contains(name);  // a press needs input all the way up
        // A group that is not pressed itself has no size of its own; place() leaves it at 0 too.
        const bool only_holds_others = name.starts_with("obj_") && !thing.pressed;
        object.width = object.height = only_holds_others ? 0 : thing.taken ? 66 : 110;
        object.z = close_ups_.contains(name) ? 20 : layer_of(name, thing.taken);
        const bool lies_within = line && !line->in.empty();
        if (!line || !line->at) place(object, thing, *parent, lies_within);
        look(object, thing);
        if (name.starts_with("gfx_") && story::is_item(room_) && parent->parent) {
            // What is finished waits for one more press, and glows until then. It may itself be a mere click area.
            object.blend = 2;
            // The parent's own position is counted from the grandparent, so it can be copied as it
            // is once the effect moves up one level. Something lying directly in a place without a
            // parent is left alone.
            object.x = parent->x, object.y = parent->y;
            object.width = parent->width, object.height = parent->height;
            parent = parent->parent;
        }
        if (line) shape(scene_, object, *line), hang(object, *line);
        else if (thing.anchor.empty() && name.find("_use_") != name.npos)
            object.picture = "imprint:" + name;  // of what belongs there
        // Has to follow shape(), since let_move() looks at the clip and at whether it loops, and
        // keeps a place that the file has given.
        if (std::find(room_.decor.begin(), room_.decor.end(), name) != room_.decor.end())
            let_move(object, line, *parent);
        tint(object, line && !line->light.empty() ? line->light : light_of(thing.owner));
        start(object, line);
        scene_.attach(object, *parent);
        if (is_gate(name)) paint_gate(object, *parent, line);
        return &object;
    }

    // At the place that it belongs to, else at one of its own; within another thing, in the middle of that.
    void place(Object& object, const Thing& thing, const Object& parent, bool lies_within) {
        if (inside_.contains(object.name) || thing.anchor == decor) return;
        // stands_for_zone() is more than a question: when it says yes, it has already placed the
        // object. It is not asked when the file names a parent.
        if (lies_within ? thing.anchor.empty() || seen_from_afar(object) : stands_for_zone(object)) return;
        const Object* anchor = things_.contains(thing.anchor) ? make(thing.anchor) : nullptr;
        if (anchor == &parent) return;
        // The anchor may hang on another parent, so its position is converted into that of this
        // one. If the anchor is not among the collected things, or there is none, the thing gets
        // the next free spot.
        const Point at = anchor ? scene_.position_in(*anchor, parent) : spot(thing.owner, thing.taken);
        object.x = at.x, object.y = at.y;
        if (anchor && object.width > 0) object.width = anchor->width, object.height = anchor->height;
    }

    // "spr_hotelroom_zz_stand_knob" is what one sees of the stand's knob from the room.
    static bool seen_from_afar(const Object& object) { return object.name.find("_zz_") != object.name.npos; }

    // Puts what belongs to a zone, but is seen from the room, in small rows below the zone's gate.
    // Number 5 has column 1 and row 1, so it stands at the gate's x - 40 + 28 and y + 40 + 22. The
    // first zone with a gate whose name fits is taken. The count uses the bare zone name as key
    // and so does not mix with those of spot().
    bool stands_for_zone(Object& object) {
        if (!seen_from_afar(object)) return false;
        const std::string whose = object.name.substr(object.name.find("_zz_") + 4);
        for (const Zone& zone : room_.zones) {
            if (!zone.gate || !whose.starts_with(story::short_name(zone.name))) continue;
            const Object* gate = make(zone.gate.text);
            const int number = spots_[zone.name.text]++;
            object.x = gate->x - 40 + static_cast<float>(number % 4) * 28;
            object.y = gate->y + 40 + static_cast<float>(number / 4) * 22;
            object.width = object.height = 34;
            return true;
        }
        return false;
    }

    // Runs after place() and so replaces the size taken over from an anchor: a sparkle stays 60
    // wide however large its object is. Gates get no picture here, because paint_gate() needs to
    // see whether the file gave one.
    void look(Object& object, const Thing& thing) {
        const std::string& name = object.name;
        if (name.starts_with("gfx_")) {
            object.picture = "assets/levels/common/fx/sparkle_effect";
            object.width = object.height = 60;
        } else if (name.ends_with("_focus")) {
            object.picture = "shape:glow";
            object.width = object.height = 130;
            object.alpha = 0;
        } else if (!name.starts_with("obj_") && !is_gate(name) && thing.anchor != decor) {
            object.picture = name;
        }
        // Stands after the choice of picture, so that the big picture of a note is 330 wide in
        // whichever case it fell.
        if (close_ups_.contains(name)) object.width = object.height = 330;
    }

    // As its name says, unless the scene file does.
    void let_move(Object& object, const SceneLine* line, const Object& parent) const {
        // A looping clip names the movement, else the object's own name does. Without a movement,
        // or with "picture none" in the file, the object stays as it is.
        const Movement* movement = object.looping ? find_movement(object.clip) : movement_of_name(object.name);
        if (!movement || (line && line->picture == "none")) return;
        if (!line || line->picture.empty()) object.picture.clear();
        set_moving(object, *movement);
        // Once the file gives a position, a size or a picture, the movement keeps to that and is
        // not spread over the backdrop.
        if (line && (line->at || line->size || !line->picture.empty())) return;
        // Size 0 remains for movements that are placed by other means, and for a lamp's light
        // outside a close-up.
        object.width = object.height = 0;
        const Object* whole = scene_.find("back_" + parent.name);
        const bool close_up = parent.name.starts_with("zz_");
        if (!whole || movement->place == Movement::Placed || (movement->place == Movement::UnderTheLamp && !close_up))
            return;
        object.x = whole->x, object.y = whole->y;
        object.width = whole->width, object.height = whole->height;
        if (movement->place == Movement::Everywhere) return scene_.set_z(object, line && line->z ? *line->z : 5);
        // A close-up has its light from the upper left.
        object.x -= 0.22f * whole->width, object.y -= 0.2f * whole->height;
        object.width *= 0.6f, object.height *= 0.7f;
    }

    // The later steps win: first the states worked out from the rows, then what has to stay
    // hidden, then the file's "on" and "off". A thing that waits for an event is hidden last, so
    // that "on" in the file cannot show it too early.
    void start(Object& object, const SceneLine* line) {
        const auto set = [&](unsigned flags, bool on) { set_flags(object, flags, on); };
        if (const auto state = states_.find(object.name); state != states_.end()) {
            set(state->second.raised, true);
            set(state->second.lowered, false);
        }
        if (unseen_.contains(object.name)) set(story::Visible, false);
        if (close_ups_.contains(object.name)) set(story::Input | story::Active | story::Opaque, false);
        if (!line) return;
        set(line->on, true);
        set(line->off, false);
        // show_in_its_time() makes it visible when the event is done.
        if (!line->from.empty()) set(story::Visible, false);
    }

    // A gate is a click area with a sparkle. The thing that one sees is painted beneath it, and stays when the gate
    // of a zone goes; the look of a way elsewhere comes and goes with its gate.
    void paint_gate(Object& gate, Object& parent, const SceneLine* line) {
        const bool zone = gate.name.starts_with("gzz_");
        // The look of a zone's gate is a sibling and needs the gate's position; that of another
        // way is a child of the gate and lies at 0, 0.
        Object& thing = scene_.create(Kind::Sprite, "look_" + gate.name, zone ? &parent : &gate);
        thing.x = zone ? gate.x : 0, thing.y = zone ? gate.y : 0;
        thing.width = gate.width, thing.height = gate.height;
        // Has to be read before the gate's own picture is replaced by the effect below. Without a
        // picture in the file the gate's name serves as one.
        thing.picture = line && line->picture == "none" ? "" : gate.picture.empty() ? gate.name : gate.picture;
        thing.input = false;
        thing.pose = gate.pose;
        thing.angle = gate.angle;
        // The turn goes over to the thing that is seen, and the gate with its effect stays
        // upright.
        gate.angle = 0;
        const std::string_view kind = std::string_view(gate.name).substr(0, 3);
        gate.picture = kind == "grm"   ? ""
                       : kind == "gho" ? "assets/levels/common/fx/ho_effect"
                                       : "assets/levels/common/fx/sparkle_effect";
        tint(thing, light_of(parent.name));
        // One layer below the z that the file gives the gate, else at -1, which is under the
        // layers of layer_of() and above the backdrop at -10.
        scene_.set_z(thing, line && line->z ? *line->z - 1 : -1);
    }

    engine::Scene& scene_;
    const story::Room& room_;
    const std::map<std::string, FirstState>& states_;
    SceneFile file_;
    std::map<std::string, Thing> things_;
    std::map<std::string, std::string> inside_;
    std::map<std::string, std::string> close_ups_;  // big pictures, and the small ones they grow from
    std::set<std::string> groups_;                  // what other things lie in
    std::set<std::string> unseen_;                  // until they are called for: films, and what a search ends with
    std::set<std::string> asked_for_;
    std::map<std::string, int> spots_;
    std::vector<std::string> order_;
};

}  // namespace

// An item to look into has its scene under "inv_deploy", by the name of the thing in it; a room
// has it directly under the level.
std::filesystem::path scene_of(const std::filesystem::path& level, const story::Room& room) {
    return level / (story::is_item(room) ? "inv_deploy/" + story::thing_in(room) : room.name.text);
}

namespace {
// An event that takes time is done at its end; a load raises all that were, and puzzles that were only begun.
void show_in_its_time(Level& level, const SceneLine& line, std::span<const story::Walk> walkthrough) {
    // Works the answer out from the progress and not from the event that called it, so it may run
    // repeatedly and in a different order. With from A and until B, the thing shows after A and
    // goes after B; when a load raises both, it ends up hidden either way. The names are copied
    // because the line does not live as long as the subscription, while the level is held by
    // reference and has to.
    const auto show = [&level, name = line.name, from = line.from, until = line.until] {
        const auto done = [&](const std::string& event) { return level.progress.IsEventDone(event); };
        level.scene[name].visible = (from.empty() || done(from)) && (until.empty() || !done(until));
    };
    for (const std::string& event : {line.from, line.until}) {
        if (event.empty()) continue;
        // Only a report: the subscription is made all the same.
        if (std::ranges::none_of(walkthrough, [&](const story::Walk& walk) { return walk.event == event; }))
            engine::report("\"" + line.name + "\" waits for \"" + event + "\", which never happens");
        for (const char* moment : {"", "_end"}) level.events.AddSubscriber(event + moment, show);
    }
}
}  // namespace

// The first states are worked out once over all the given rooms, as a row in one may change a
// thing in another. Heirs are gathered from the files on the way and matched with the rows at the
// end, when the last file has been read.
void build_scenery(Level& level, std::span<const story::Room* const> rooms, std::span<const story::Walk> walkthrough) {
    const auto states = first_states(rooms, walkthrough);
    std::vector<Heir> heirs;
    for (const story::Room* room : rooms) {
        SceneFile file(scene_of(level.app.folders.assets / "levels" / level.name, *room));
        for (const SceneLine& line : file.lines()) {
            if (!line.inherits.empty()) heirs.push_back({line.name, line.inherits, line.wears});
            show_in_its_time(level, line, walkthrough);
        }
        // The file is given away here, so the loop over its lines has to come before.
        Builder(level.scene, *room, states, std::move(file)).build();
    }
    // The result is keyed by pointers to the rows' changes, so the rooms have to outlive the
    // level's story.
    level.story.heirs = find_heirs(heirs, rooms);
}

// A place without rows: the room has just a name, and what stands in it comes from the lines of
// the file. The room and the empty states are temporaries that the Builder refers to; they last
// until the end of this statement, so build() has to be called within it.
void build_venue(Level& level, SceneFile file, const std::string& name) {
    Builder(level.scene, {.name = name.c_str()}, {}, std::move(file)).build();
}

// Builds one place by name without a running level. The name of a zone builds the whole room
// around it, with the first states of its chapter. If no chapter knows the name, the first level
// folder with a subfolder of that name is used as a place without rows. False means that nothing
// was built.
bool build_place(engine::Scene& scene, const std::filesystem::path& assets, const std::string& name) {
    for (const story::Chapter* chapter : chapters())
        for (const story::Room* room : chapter->rooms) {
            const auto named = [&](const Zone& zone) { return zone.name == name; };
            if (room->name != name && std::none_of(room->zones.begin(), room->zones.end(), named)) continue;
            SceneFile file(scene_of(assets / "levels" / chapter->name.text, *room));
            Builder(scene, *room, first_states(chapter->rooms, chapter->walkthrough()), std::move(file)).build();
            return true;
        }
    // With an error code, a levels folder that is not there gives an empty loop instead of an
    // exception.
    std::error_code none;
    // An empty name is refused, because joined to the path it would give the level's folder itself
    // and match at once.
    for (const auto& level : std::filesystem::directory_iterator(assets / "levels", none))
        if (!name.empty() && std::filesystem::is_directory(level.path() / name, none)) {
            Builder(scene, {.name = name.c_str()}, {}, SceneFile(level.path() / name)).build();
            return true;
        }
    return false;
}

// Makes an inventory item that is found in pieces: a mark for each piece, a counter and, if the
// row has one, the whole. Marks and whole start with alpha 0, and nothing here raises it. There
// are as many pieces as the row has events, and the names and pictures of the marks count from 1.
void build_piece_item(Level& level, const story::PieceItem& row) {
    Object& item = level.scene.create(Kind::Sprite, row.item.text, "int_inventory_items_hub");
    item.width = item.height = 84;
    const int pieces = static_cast<int>(row.events.size());
    for (int i = 1; i <= pieces; ++i) {
        Object& mark = level.scene.create(Kind::Sprite, row.marks.text + std::to_string(i), &item);
        // Two lie side by side, more in a ring; above the counter, to be seen also when they are alone.
        const float turn =
            6.2831853f * (static_cast<float>(i - 1) / static_cast<float>(pieces) - (pieces == 2 ? 0.25f : 0));
        // Two pieces have turns of -90 and 90 degrees and lie at -18, -6 and 18, -6. Of three, the
        // first is on top at 0, -22 and the others at about 15.6, 2 and -15.6, 2.
        mark.x = 18 * std::sin(turn), mark.y = -6 - 16 * std::cos(turn);
        mark.width = mark.height = 40;
        // Replaces the places just worked out: both halves lie in the same middle and are larger.
        if (pieces == 2 && row.whole)  // a half is never seen beside the other
            mark.x = 0, mark.y = -10, mark.width = mark.height = 66;
        mark.picture = row.pictures.text + std::to_string(i);
        mark.alpha = 0;
        mark.input = false;
    }
    Object& counter = level.scene.create(Kind::Animation, row.counter.text, &item);
    // One frame more than pieces, as none found is a state too: three pieces count from 0 to 3.
    counter.frames = pieces + 1;
    counter.x = 18, counter.y = 36;  // in the corner, to leave the pieces in sight
    counter.width = 56, counter.height = 30;
    counter.picture = "shape:label";
    counter.text = "str_hud_pieces";
    counter.params = {"0", std::to_string(pieces)};
    counter.text_size = 25;
    counter.input = false;
    if (!row.whole) return;
    Object& whole = level.scene.create(Kind::Sprite, row.whole.text, &item);
    // As large as the item and with its picture, so that it covers the item exactly.
    whole.width = whole.height = 84;
    whole.picture = row.item.text;
    whole.alpha = 0;
    whole.input = false;
}

}  // namespace game
