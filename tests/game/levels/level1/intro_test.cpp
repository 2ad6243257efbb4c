// The film that opens the story.
#include "tests/support/make_player.hpp"
#include "tests/support/player.hpp"

#include "engine/assets.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/shared/progress.hpp"

#include <gmock/gmock.h>

TEST(Intro, HidesTheButtonsAndFallsSilentWhenItIsSkipped) {
    const auto profiles = fresh_folder();
    engine::Engine engine{7};
    // Sounds last twenty seconds here, far longer than the seven the test runs. They are still
    // heard after five, and their silence at the end can only come from the skip.
    engine.sounds.effect_seconds = engine.sounds.voice_seconds = 20;
    game::App app(engine, {engine::assets(), profiles});
    make_player(app);
    const auto pass = [&](int seconds) {
        for (int i = 0; i < seconds * 60; ++i) engine.step(1 / 60.);
    };
    // One flag stands for both states. While the film runs its two sounds play, the four buttons
    // take no input and the event is not done; afterwards each of these is the other way round,
    // hence the comparisons for inequality.
    const auto expect_film = [&](bool runs) {
        for (const char* button : {"int_button_hint", "int_button_map", "int_button_guide", "int_button_menu"})
            EXPECT_NE(engine.scene.takes_input(engine.scene[button]), runs) << button;
        for (const char* sound : {"level1/voc/aud_see_intro_1_voc", "level1/sfx/aud_see_intro_1"})
            EXPECT_EQ(engine.sounds.playing(sound), runs) << sound;
        EXPECT_NE(app.level->progress.IsEventDone("see_intro_1"), runs);
    };
    app.Start("level1");
    pass(5);
    expect_film(true);
    app.level->interface.get<game::VideoDialog>().SkipClick();
    pass(2);
    expect_film(false);
    app.profiles.finish();
    std::filesystem::remove_all(profiles);
}
