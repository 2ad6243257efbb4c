// Sounds worked out instead of recorded: short ones by kind, and quiet loops for places and music.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace desktop {

constexpr int sound_rate = 44100;
using Samples = std::vector<std::int16_t>;  // left and right in turn

// The path's words tell the kind: "sfx/aud_xx_use_cane" refuses, "env/aud_shore_env" is the sea.
// Two paths of one kind may differ a little; one path always sounds the same.
Samples effect_sound(std::string_view path);
Samples ambience_loop(std::string_view path);
Samples music_loop(std::string_view path);

}  // namespace desktop
