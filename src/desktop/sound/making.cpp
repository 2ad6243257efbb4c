#include "desktop/sound/making.hpp"

#include "desktop/sound/recipes.hpp"
#include "desktop/sound/tune.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {
// In decibels, as it is heard while the player has not touched the volumes: a room lies well below the music, and what
// the player does lies above it.
constexpr float deed = -20, music = -27, place = -37;

float loudness(float heard, engine::Sound::Channel channel) {
    return heard - 20 * std::log10(engine::Sounds().volume(channel));
}
}  // namespace

Samples make_sound(const Kind& kind, engine::Sound::Channel channel, std::string_view name,
                   const std::filesystem::path& tunes) {
    for (const auto recipes : {signs(), deeds(), happenings(), places()}) {
        const auto found = std::ranges::find(recipes, kind.name, &Recipe::name);
        if (found == recipes.end()) continue;
        const bool loops = recipes.data() == places().data();
        Tape tape(found->seconds, loops, name);
        found->make(tape);
        return tape.finished(loudness((loops ? place : deed) + found->louder, channel));
    }
    return Tune(tunes / (kind.name + ".txt")).play(loudness(music, channel), kind.seconds);
}

}  // namespace desktop
