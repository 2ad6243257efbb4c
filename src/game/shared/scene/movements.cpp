/*
 * Looks up how scenery moves in one fixed table, either by the way that a scene file writes or by
 * the words of an object's name, and puts the result on an object as a looping clip. Both lookups
 * hand out pointers into that table, which stay valid as long as the program runs and must not be
 * freed.
 */
#include "game/shared/scene/movements.hpp"

#include "engine/words.hpp"

#include <algorithm>

namespace game {

namespace {
// clang-format off
constexpr Movement movements[] = {
    {"snow",     "snow", Movement::Everywhere},
    {"dust",     "dust", Movement::Everywhere},
    {"rain",     "rain storm", Movement::Everywhere},
    {"drops",    "drop drops", Movement::Everywhere},
    {"fog",      "fog mist", Movement::Everywhere},
    {"clouds",   "sky cloud clouds"},
    {"glitter",  "water waves"},
    {"steam",    "steam smoke"},
    {"glows",    "light shine ray beam", Movement::UnderTheLamp},
    {"flickers", "lamp flame fire torch candle garland spotlight"},
    {"sways",    "palm foliage leaves branches flower flowers"},
    {"swings",   "web chain chains wire cloth curtain dreamcircles dreamcatchers key flag"},
    {"breathes", "jane john tony man doctor dog octopus bullfinch"},
    {"bobs",     "duck ship paperboat lily boards garbage bucket"},
    {"burns",    "flames"},
    {"circles",  "horse"},
    {"turns",    "wheel propeller"},
    {"rests",    "dark"},
};
// clang-format on
}  // namespace

const Movement* find_movement(std::string_view way) {
    const auto found =
        std::find_if(std::begin(movements), std::end(movements), [&](const Movement& m) { return m.way == way; });
    return found == std::end(movements) ? nullptr : found;
}

const Movement* movement_of_name(std::string_view name) {
    const std::vector<std::string_view> words = engine::words_of(name);
    // From the back, so that the last known word decides: "anm_lamp_smoke" finds smoke first and
    // gets steam, not flickers. Unknown words are passed over.
    for (auto word = words.rbegin(); word != words.rend(); ++word)
        for (const Movement& movement : movements) {
            const std::vector<std::string_view> known = engine::words_of(movement.words);
            if (std::find(known.begin(), known.end(), *word) != known.end()) return &movement;
        }
    return nullptr;
}

void set_moving(engine::Object& object, const Movement& movement) {
    // A name ending in "dark" finds its match in this row and stays still, although an earlier
    // word such as "lamp" would have moved it.
    if (movement.way == std::string_view("rests")) return;
    object.clip = movement.way;  // which the window acts out; nobody waits for its end
    object.looping = true;
    const bool light = object.clip == "glows" || object.clip == "flickers";
    if (light && object.picture.empty()) object.picture = "shape:glow alpha=0.3", object.blend = 2;
}

}  // namespace game
