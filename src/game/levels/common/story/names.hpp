// What a row need not say, because its event, its zone and its room say it already.
#pragma once

#include "game/levels/common/story/rows.hpp"
#include "game/shared/place.hpp"

#include <string>

namespace game::story {

inline std::string short_name(std::string_view name) { return std::string(GetObjectName(name)); }
inline std::string or_else(Name given, std::string derived) {
    return given ? std::string(given.text) : std::move(derived);
}

// "use_pliers_2" is about the pliers: a number tells places apart, not things.
inline std::string thing_of(std::string_view event) {
    std::string thing = short_name(event);
    const auto at = thing.rfind('_');
    if (at != thing.npos && thing.find_first_not_of("0123456789", at + 1) == thing.npos) thing.erase(at);
    return thing;
}

// "deploy_inv_postcard" is the close-up of "inv_postcard", which is a postcard.
inline bool is_item(std::string_view place) { return place.starts_with("deploy_inv_"); }
inline bool is_item(const Room& room) { return is_item(room.name); }
inline std::string thing_in(const Room& room) { return short_name(short_name(room.name)); }

// What the names of a place's things go on with: "stand" in "zz_stand". The close-up of an item keeps its whole name.
inline std::string part_of(const Zone& zone) {
    return is_item(zone.name) ? std::string(zone.name.text) : short_name(zone.name);
}

inline std::string object_of(const PickUp& row, const Zone& zone) {
    return or_else(row.object, "spr_" + part_of(zone) + "_" + short_name(row.event));
}
inline std::string item_of(const PickUp& row) { return or_else(row.item, "inv_" + short_name(row.event)); }
inline std::string sparkle_of(const PickUp& row, const Zone& zone) {
    return "gfx_" + part_of(zone) + "_" + short_name(row.event);
}

inline std::string item_of(const SmallSearch& row) { return or_else(row.item, "inv_" + short_name(row.event)); }
inline std::string prize_of(const Zone& zone) { return "spr_" + part_of(zone) + "_win"; }
inline std::string sample_of(const Zone& zone) { return "spr_" + part_of(zone) + "_panel"; }

inline std::string item_of(const Use& row) { return or_else(row.item, "inv_" + thing_of(row.event)); }
inline std::string place_of(const Use& row, const Zone& zone) {
    return or_else(row.place, "obj_" + part_of(zone) + "_" + std::string(row.event));
}
inline std::string place_of(const Click& row, const Zone& zone) {
    return or_else(row.place, "obj_" + part_of(zone) + "_" + std::string(row.event));
}
inline std::string big_of(const Note& row) { return or_else(row.big, "spr_" + short_name(row.small) + "_big"); }

// "obj_stand_use_cork" is refused with "bbt_stand_use_cork".
inline std::string caption_of(const Feedback& row, const std::string& place) {
    return or_else(row.caption, "bbt_" + short_name(place));
}
inline std::string refusal_of(const Feedback& row, const std::string& place) {
    if (row.sound) return row.sound.text;
    const auto at = place.find("_use_");
    return "aud_xx_" + (at == place.npos ? short_name(place) : place.substr(at + 1));
}

// The first set lies in the room and flickers, so does the morphing one; pieces of the second lie in zones.
inline std::string object_of(const Collectible& row, const Zone& zone) {
    const std::string place = "spr_" + part_of(zone);
    const std::string_view event = row.event;
    if (event.starts_with("get_collect2_")) return place + "_" + short_name(event);
    return place + (event.starts_with("get_collect_morph_") ? "_collect_morph_item" : "_collect_item");
}
inline std::string group_of(const Collectible& row, const Zone& zone) {
    const std::string_view event = row.event;
    if (event.starts_with("get_collect2_")) return object_of(row, zone);
    return "obj_" + part_of(zone) + (event.starts_with("get_collect_morph_") ? "_morph" : "_collect");
}

inline std::string gate_of(const Venue& row) {
    return "g" + std::string(GetObjectPrefix(row.name)) + "_" + short_name(row.room) + "_" + short_name(row.name);
}
inline std::string win_of(const Venue& row) { return "win_" + short_name(row.name); }

// "gho_hotelroom_sparoom" in "rm_hotelroom" leads to "ho_sparoom". Nothing for what is no gate to another room.
inline std::string behind(std::string_view gate, std::string_view room) {
    const std::string start = "_" + short_name(room) + "_";
    if (gate.size() < 3 + start.size() || gate[0] != 'g' || gate.substr(3, start.size()) != start) return {};
    const std::string_view kind = gate.substr(1, 2);
    if (kind != "ho" && kind != "mg" && kind != "rm") return {};
    return std::string(kind) + "_" + std::string(gate.substr(3 + start.size()));
}

}  // namespace game::story
