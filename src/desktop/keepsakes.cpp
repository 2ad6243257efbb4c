/*
 * Gives the game a painter that turns a picture into the bytes of a PNG, and a documents folder
 * when none is set. Each picture is laid on a stage built for that one call, drawn by a view at
 * the size of the file and encoded in memory. An empty string stands for failure.
 */
#include "desktop/keepsakes.hpp"

#include "desktop/view.hpp"
#include "game/platform/keepsakes.hpp"

#include <SDL2/SDL_image.h>

#include <cstdlib>
#include <fstream>

namespace desktop {

namespace fs = std::filesystem;

namespace {
constexpr int file_width = 1920, file_height = 1080;
constexpr double patience = 60;

// Desktops note it in "user-dirs.dirs", as XDG_DOCUMENTS_DIR="$HOME/Dokumente".
fs::path documents_folder() {
    const char *home = std::getenv("HOME"), *config = std::getenv("XDG_CONFIG_HOME");
    if (!home || !*home) return {};
    std::ifstream folders((config && *config ? fs::path(config) : fs::path(home) / ".config") / "user-dirs.dirs");
    constexpr std::string_view key = "XDG_DOCUMENTS_DIR=\"", at_home = "$HOME";
    for (std::string line; std::getline(folders, line);) {
        if (!line.starts_with(key)) continue;
        // With HOME=/home/me, "$HOME/Dokumente" becomes /home/me/Dokumente. A path that is not
        // absolute even then is passed over, and the search goes on.
        std::string folder = line.substr(key.size(), line.rfind('"') - key.size());
        if (folder.starts_with(at_home)) folder.replace(0, at_home.size(), home);
        if (folder.starts_with('/')) return folder;
    }
    return fs::path(home) / "Documents";
}

std::string as_png(const Pixels& drawn) {
    // This memory stream cannot grow, so there is room for the raw pixels and 64 KiB more. Should
    // that run out, saving fails and the result is empty.
    std::string bytes(drawn.data.size() * 4 + (1 << 16), '\0');
    // The surface borrows the pixels, and its format ignores their top byte, so no alpha reaches
    // the file.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(drawn.data.data()), drawn.w,
                                                              drawn.h, 32, drawn.w * 4, SDL_PIXELFORMAT_RGB888);
    SDL_RWops* out = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    const bool saved = surface && out && IMG_SavePNG_RW(surface, out, 0) == 0;
    bytes.resize(saved ? static_cast<std::size_t>(SDL_RWtell(out)) : 0);
    if (out) SDL_RWclose(out);
    SDL_FreeSurface(surface);
    return bytes;
}
}  // namespace

// On a stage of its own, since the window's pictures are made for the window's size.
std::string paint_file(const fs::path& assets, const engine::Texts& texts, const std::string& picture, int width,
                       int height) {
    engine::Engine stage(0);
    stage.texts = texts;
    stage.settings.widescreen = true;
    engine::Object& whole = stage.scene.create(engine::Kind::Sprite, "spr_keepsake", &stage.scene.root());
    whole.picture = picture;
    whole.x = 512, whole.y = 384;
    whole.width = 1366, whole.height = 768;
    Pictures pictures(assets, stage.texts);
    View view(stage, pictures);
    view.resize(width, height);
    return view.draw(0, patience).areas.empty() ? "" : as_png(view.window());
}

void offer_keepsakes(game::App& app) {
    if (app.platform.value("documents").empty()) app.platform.set("documents", documents_folder());
    // The painter holds its own copies, so it does not depend on `app` later.
    game::keepsake_painter = [assets = app.folders.assets, texts = app.engine.texts](const std::string& picture) {
        return paint_file(assets, texts, picture, file_width, file_height);
    };
}

}  // namespace desktop
