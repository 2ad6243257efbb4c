// Makes the sounds that nobody has recorded.
#pragma once

#include "desktop/sound/kinds.hpp"
#include "desktop/sound/mixer.hpp"

namespace desktop {

// One name always sounds the same; two of one kind may differ a little.
Samples make_sound(const Kind&, engine::Sound::Channel, std::string_view name, const std::filesystem::path& tunes);

}  // namespace desktop
