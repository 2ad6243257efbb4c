#include "desktop/gestures.hpp"

#include "desktop/movement.hpp"
#include "engine/words.hpp"

#include <cmath>

namespace desktop {

using engine::Object;
using engine::says;
using engine::Transform;

namespace {
constexpr float pi = 3.14159265f;

// "hh" is how a thing says that it lacks something; "hhdoor" is the door that does.
bool refusal(std::string_view name) {
    for (const std::string_view word : engine::words_of(name))
        if (word.starts_with("hh") || word == "xx") return true;
    return false;
}

// Swings around one edge, as doors and lids do, until it stands nearly edge on.
Transform swung(const Object& o, float part, bool lid) {
    const bool fills_its_frame = !lid && o.height > 400;  // and would hang out of it at the foot
    const float angle = part * 1.25f, narrow = std::cos(angle),
                lean = (fills_its_frame ? 0.05f : 0.22f) * std::sin(angle);
    const float w = o.width / 2, h = o.height / 2;
    return lid ? Transform{1, 0, -lean, narrow, -lean * h, -h * (1 - narrow)}
               : Transform{narrow, lean, 0, 1, -w * (1 - narrow), lean * w};
}
}  // namespace

Transform gesture(const Object& o, std::size_t states) {
    const bool plays = !o.clip.empty();
    if (o.looping || (o.kind != engine::Kind::Animation && !plays)) return {};
    const float part = plays          ? o.progress
                       : o.frames > 1 ? std::min(1.f, static_cast<float>(o.frame) / static_cast<float>(o.frames - 1))
                                      : 0;
    const bool refuses = refusal(plays ? o.clip : o.name);
    if (refuses) {
        if (!plays) return {};
        Transform shake = turned(0.05f * std::sin(part * 6 * pi) * (1 - part));
        shake.x = 5 * std::sin(part * 8 * pi) * (1 - part);
        return shake;
    }
    const bool opens = o.picture.starts_with("shape:door_leaf") ||
                       says(plays ? o.clip : o.name, {"open", "opened", "opening", "opendoor", "opencap"}) ||
                       says(o.clip, {"door", "doors", "minidoor", "cap", "closedcap", "startcap", "lid"});
    if (opens && states == 1) {
        const float eased = part * part * (3 - 2 * part);
        return swung(o, eased, says(o.clip + "_" + o.name, {"cap", "lid", "box", "chest"}));
    }
    if (!plays || o.width > 420) return {};                     // what fills a close-up would swell over its frame
    if (o.picture.find(" pose=") != o.picture.npos) return {};  // people act for themselves
    const float size = 1 + 0.13f * std::sin(part * pi);
    return turned(0.07f * std::sin(part * 4 * pi) * (1 - part)) * Transform{size, 0, 0, size, 0, 0};
}

}  // namespace desktop
