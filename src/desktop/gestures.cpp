#include "desktop/gestures.hpp"

#include "desktop/paint/painting.hpp"

#include <cmath>
#include <initializer_list>
#include <string_view>

namespace desktop {

using engine::Object;
using engine::Transform;

namespace {
constexpr float pi = 3.14159265f;

bool says(std::string_view name, std::initializer_list<std::string_view> words) {
    for (const std::string_view word : words)
        if (name.find(word) != name.npos) return true;
    return false;
}

Transform turned(float angle) { return {std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), 0, 0}; }

// Swings around one edge, as doors and lids do, until it stands nearly edge on.
Transform swung(const Object& o, float part, bool lid) {
    const float angle = part * 1.25f, narrow = std::cos(angle), lean = 0.22f * std::sin(angle);
    const float w = o.width / 2, h = o.height / 2;
    return lid ? Transform{1, 0, -lean, narrow, -lean * h, -h * (1 - narrow)}
               : Transform{narrow, lean, 0, 1, -w * (1 - narrow), lean * w};
}
}  // namespace

Gesture gesture(const Object& o, std::size_t states, double time) {
    const bool plays = !o.clip.empty();
    if (o.kind != engine::Kind::Animation && !plays) return {};
    if (plays && o.looping) {  // breathes now and then, in few steps
        const int seed = static_cast<int>(o.name.size()) + static_cast<int>(o.x);
        const float at = static_cast<float>(std::fmod(time + 5 * chance(seed, 3), 5));
        if (at > 1.5f || o.width * o.height > 60000) return {};
        const float size = 1 + 0.02f * std::sin(std::floor(at * 15) / 15 / 1.5f * pi);
        return {{size, 0, 0, 1 / size, 0, 0}, 0};
    }
    const float part = plays          ? o.progress
                       : o.frames > 1 ? std::min(1.f, static_cast<float>(o.frame) / static_cast<float>(o.frames - 1))
                                      : 0;
    const bool refuses = says(o.clip, {"hh", "xx"}) || (!plays && says(o.name, {"_hh", "_xx"}));
    if (refuses) {
        if (!plays) return {};
        Transform shake = turned(0.05f * std::sin(part * 6 * pi) * (1 - part));
        shake.x = 5 * std::sin(part * 8 * pi) * (1 - part);
        return {shake, 0};
    }
    const bool opens = says(o.clip, {"open", "door", "cap", "lid"}) || (!plays && says(o.name, {"_open"}));
    if (opens && states == 1) {
        const float eased = part * part * (3 - 2 * part);
        return {swung(o, eased, says(o.clip + o.name, {"cap", "lid", "box", "chest"})), 0};
    }
    if (!plays || o.width > 420) return {};  // what fills a close-up would swell over its frame
    const float swell = std::sin(part * pi), size = 1 + 0.13f * swell;
    Transform grown = turned(0.07f * std::sin(part * 4 * pi) * (1 - part));
    grown = grown * Transform{size, 0, 0, size, 0, 0};
    return {grown, 0.8f * swell};
}

}  // namespace desktop
