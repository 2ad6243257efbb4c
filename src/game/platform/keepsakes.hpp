// Pictures that the player takes out of the game, into the folder that the configuration names as "documents".
#pragma once

#include "game/platform/platform.hpp"

namespace game {

// The game cannot paint. Whoever shows it puts here what makes a picture the bytes of a PNG file; "" is a failure.
inline std::function<std::string(const std::string& picture)> keepsake_painter;

// Writes "<documents>/<name>.png", or "<name> (2).png" and so on where that is taken by something else; a file that
// holds this very picture will do. Gives the file. A failure is thrown as std::system_error, and leaves no file.
std::filesystem::path keep_picture(const Platform&, const std::string& picture, const std::filesystem::path& name);

}  // namespace game
