/*
 * Reads the options, builds engine, window, sound and app in that order, and draws frames until
 * the window ends or a screenshot is saved. The later objects hold on to the earlier ones, so the
 * order of their declarations matters: they are destroyed in reverse. The exit code tells how it
 * went.
 */
#include "desktop/keepsakes.hpp"
#include "desktop/options.hpp"
#include "desktop/paint/set/set.hpp"
#include "desktop/sound/sound.hpp"
#include "desktop/window.hpp"
#include "engine/report.hpp"
#include "game/cheater/unattended.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/values.hpp"

#include <SDL2/SDL_misc.h>
#include <chrono>
#include <cstdio>
#include <exception>

int main(int count, char** words) {
    const desktop::Options options = desktop::read_options(count, words);
    // Help, the version and wrong options have been answered by now, so no window opens for them.
    if (options.exit_code >= 0) return options.exit_code;
    desktop::set::use_assets(options.assets);
    try {
        engine::Engine engine;
        engine.settings.developer = options.developer;
        if (options.developer) engine::hear_reports(game::Handle_Script_Error);  // a phone's own log has them, too
        desktop::Window window(engine, options.assets, options.width, options.height);
        desktop::Sound sound(engine.sounds, options.assets);
        sound.tells = options.developer;
        sound.open_device();
        std::optional<game::UnattendedRun> bot;
        // The bot comes before the app because its own profiles take the place of the player's.
        if (game::UnattendedRun::asked_for(engine, options.assets, options.configuration)) bot.emplace(engine);
        game::App app(engine, {options.assets, bot ? bot->profiles : options.profiles}, options.configuration);
        app.platform.browser = [](const std::string& address) { return SDL_OpenURL(address.c_str()) == 0; };
        sound.chapter = [&app] { return app.level ? app.level->name : std::string(); };
        desktop::offer_keepsakes(app);
        window.title(engine.texts.find("window_title"));
        app.Start();

        using Clock = std::chrono::steady_clock;
        const auto due = Clock::now() + std::chrono::duration<double>(options.after);
        while (window.frame())
            if (!options.screenshot.empty() && Clock::now() >= due) {
                // At least one frame has been drawn by now, even with a wait of 0.
                window.save(options.screenshot);
                break;
            }
        // With a bot, its verdict decides the exit code, and the message to the player below is
        // passed over.
        if (bot) {
            std::puts(bot->verdict().c_str());
            return bot->exit_code();
        }
        if (!app.profiles.finish())
            window.tell("What you played last could not be saved. The game goes on from what was saved before.");
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
    return 0;
}
