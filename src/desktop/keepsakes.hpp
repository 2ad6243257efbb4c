// Lets the game hand pictures to the player: paints them as files, and knows the user's documents folder.
#pragma once

#include "game/shared/app.hpp"

namespace desktop {

// A folder that the configuration names stays.
void offer_keepsakes(game::App&);

// The bytes of a PNG file that the picture fills; "" when there can be none.
std::string paint_file(const std::filesystem::path& assets, const engine::Texts&, const std::string& picture, int width,
                       int height);

}  // namespace desktop
