#include "desktop/options.hpp"
#include "desktop/sound.hpp"
#include "desktop/window.hpp"
#include "game/shared/app.hpp"

#include <chrono>
#include <cstdio>
#include <exception>

int main(int count, char** words) {
    const desktop::Options options = desktop::read_options(count, words);
    if (options.exit_code >= 0) return options.exit_code;
    try {
        engine::Engine engine;
        desktop::Window window(engine, options.assets, options.width, options.height);
        desktop::Sound sound(options.assets);
        engine.sounds.speaker = &sound;
        game::App app(engine, {options.assets, options.profiles});
        app.Start("level1");
        window.frame();
        window.title(engine.texts.find("window_title"));

        using Clock = std::chrono::steady_clock;
        const auto due = Clock::now() + std::chrono::duration<double>(options.after);
        while (window.frame())
            if (!options.screenshot.empty() && Clock::now() >= due) {
                window.save(options.screenshot);
                break;
            }
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
    return 0;
}
