// What a run of the secret room asks for, where, and what the record says of it.
#pragma once

#include "game/shared/record.hpp"

#include <string>
#include <string_view>

namespace game::secret {

struct Location {
    const char *room, *ambience;
};
struct Task {
    const char* name;
    int quantity;  // in each location
};
struct Badge {
    const char* id;
    double limit = 0;  // seconds at which it is missed; 0 is never
};

// clang-format off
inline constexpr Location locations[] = {
    {"rm_adjacentward2_secret", "level2/env/aud_adjacentward2_env"},  // a run begins here
    {"rm_breakup_secret",       "level2/env/aud_breakup_env"},
    {"rm_invertedroom_secret",  "level2/env/aud_invertedroom_env"},
    {"rm_parkentrance_secret",  "level2/env/aud_parkentrance_env"},
};
inline constexpr Task tasks[] = {
    {"crystals", 1},
    {"zuduzevazs_portraits", 2},
    {"travelling_bags", 3},
    {"sculls", 4},
    {"formaline_jars", 5},
    {"faceless_strider", 2},  // only one of all these has to be found
};
inline constexpr Badge badges[] = {{"win_secret"}, {"no_hint"}, {"less_6minutes", 360}, {"less_12minutes", 720}};
// clang-format on
inline constexpr std::string_view last_task = std::end(tasks)[-1].name;

// One thing to be found. It changes between its picture, which takes the press, and a twin that looks harmless.
struct Thing {
    std::string room;
    std::string id;  // "breakup_secret_sculls_3", as the record keeps it
    std::string picture() const { return "spr_" + id; }
    std::string twin() const { return "spr_" + id + "_morph"; }
};

std::string event_of(std::string_view task);

// In the order of the locations; without a room, those of all four.
std::vector<Thing> things(std::string_view task, std::string_view room = {});
std::vector<Thing> left(const SecretRecord&, std::string_view task, std::string_view room = {});

// A new run. The best time and the badges that were earned stay.
void ResetSecretroom(SecretRecord&);

}  // namespace game::secret
