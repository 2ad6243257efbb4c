// What comes out of the mixer, heard without a device.
#include "desktop/sound/sound.hpp"

#include "engine/assets.hpp"
#include "engine/engine.hpp"
#include "engine/reports_aside.hpp"
#include "tests/support/player.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <cstdlib>
#include <fstream>

using engine::Sound;

namespace {
// On the scale of next(), where 1 is full level. It comes to about three steps of a 16-bit sample,
// so rounding in the mixer does not count as sound.
constexpr float silence = 0.0001f;
constexpr Sound::Channel channels[] = {Sound::Effect, Sound::Ambience, Sound::Soundtrack, Sound::Voice};

// The mean of the next stretch, where 1 is the loudest that there is.
float next(desktop::Sound& sound, double seconds) {
    // The mixer writes left and right in turn. Doubling after the cast keeps the number of samples
    // even, and the stretch must hold at least one frame, since the sum is divided by that number
    // below.
    std::vector<std::int16_t> heard(static_cast<std::size_t>(seconds * desktop::sound_rate) * 2);
    // Mixing is what moves the sound's time on, so the tests also call next() merely to let a fade
    // or a change of volume go by.
    sound.mixer.mix(heard.data(), heard.size() / 2);
    double sum = 0;
    for (const double sample : heard) sum += sample * sample;
    return static_cast<float>(std::sqrt(sum / static_cast<double>(heard.size())) / 32768);
}
// Waits until the sounds asked for are made and then listens. next() alone does not wait, so with
// it a sound still in the making could be missed.
float hear(desktop::Sound& sound, double seconds) {
    sound.finish();
    return next(sound, seconds);
}

class Loudspeaker : public testing::Test {
protected:
    engine::Engine engine;
    // Made after the engine and destroyed before it, because it is built on the engine's sounds.
    desktop::Sound sound{engine.sounds, engine::assets()};

    // Effects sound once, whereas what is played on the other channels goes round until it is
    // stopped.
    void play(Sound::Channel channel, const std::string& path, float fade = 0) {
        engine.sounds.play({channel, path, channel != Sound::Effect, fade});
    }
    // The tenth of a second lets the new volumes arrive in the mixer before a test goes on.
    void mute() {
        for (const auto channel : channels) engine.sounds.volume(channel, 0);
        next(sound, 0.1);
    }
};
}  // namespace

TEST_F(Loudspeaker, AVolumeHoldsForWhatFadesInAndForWhatComesLater) {
    const std::string sea = "level1/env/aud_shore_env";
    play(Sound::Ambience, sea, 2.5f);
    // Four seconds outlast the fade of 2.5, so the level measured next is the full one.
    hear(sound, 4);
    const float at_first = next(sound, 16);  // once around the loop
    engine.sounds.volume(Sound::Ambience, engine.sounds.volume(Sound::Ambience) / 2);
    next(sound, 1);
    // The same length is heard before and after, so the loud and quiet places of the loop weigh
    // alike and only the halved volume is left in the quotient.
    EXPECT_NEAR(next(sound, 16) / at_first, 0.5f, 0.02f);

    engine.sounds.stop(Sound::Ambience, sea);
    next(sound, 1);
    // After one of its two seconds the fade is half way. If its rest overrode the volume set
    // below, the sea would come up again within the five seconds heard.
    play(Sound::Ambience, sea, 2);
    hear(sound, 1);
    engine.sounds.volume(Sound::Ambience, 0);  // while it comes up
    next(sound, 0.1);
    EXPECT_LT(next(sound, 5), silence);
}

TEST_F(Loudspeaker, WhatWasStoppedWhileMutedIsGone) {
    mute();
    play(Sound::Soundtrack, "aud_main_theme_mus", 2.5f);
    play(Sound::Ambience, "aud_mainmenu_env");
    hear(sound, 1);
    play(Sound::Soundtrack, "mus_env/aud_track1_mus_env", 2.5f);
    engine.sounds.stop(Sound::Ambience, "aud_mainmenu_env", 2.5f);
    // Longer than both fades of 2.5 seconds, so the old theme and the ambience must have given up
    // their voices although nothing of them could be heard.
    hear(sound, 3);
    EXPECT_EQ(sound.mixer.voices(), 1u) << "only the new music goes on";
    engine.sounds.pause(true);
    engine.sounds.stop_all();
    // Counted without mixing anything in between: the voice must be gone at once, since a fade
    // would never advance while it is held.
    EXPECT_EQ(sound.mixer.voices(), 0u) << "what is held does not wait for its fade";
}

TEST_F(Loudspeaker, WhatIsStoppedBeforeItWasMadeIsNeverHeard) {
    play(Sound::Soundtrack, "aud_main_theme_mus");
    engine.sounds.stop(Sound::Soundtrack, "aud_main_theme_mus");
    // hear() finishes whatever is still being made, so a sound that came up late in spite of the
    // stop would be caught.
    EXPECT_LT(hear(sound, 1), silence);
    EXPECT_EQ(sound.mixer.voices(), 0u);
}

TEST_F(Loudspeaker, AnEffectDoesNotWaitForTheLoopsThatAreBeingMade) {
    // With the loops muted, whatever is heard below can only be the effect.
    engine.sounds.volume(Sound::Ambience, 0);
    next(sound, 0.1);
    // Sixty different paths, so one finished loop does not serve for the next and there is plenty
    // in line before the effect.
    for (int place = 0; place < 60; ++place) play(Sound::Ambience, "aud_bees_env" + std::to_string(place));
    play(Sound::Effect, "sfx/aud_use_doorkey");
    float heard = 0;
    const auto start = std::chrono::steady_clock::now(), late = start + std::chrono::seconds(10);
    // Asks again and again instead of calling finish(), which would wait for the loops too and
    // hide a late effect. The deadline keeps a failure from hanging the test.
    while (heard < 0.001f && std::chrono::steady_clock::now() < late) {
        heard = next(sound, 0.01);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_GT(heard, 0.001f);
    engine.sounds.stop_all();  // what is not made yet need not be made any more
    const auto before = std::chrono::steady_clock::now();
    sound.finish();
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(10));
}

TEST_F(Loudspeaker, MusicLiesWellAboveThePlacesAndEffectsAboveTheMusic) {
    // Gives the level in decibels below full, so 0.1 becomes -20. Effects are short and are
    // measured over 0.4 seconds, loops over twelve. The half second after the stop keeps one sound
    // out of the next measurement.
    const auto loudness = [&](Sound::Channel channel, const std::string& path) {
        play(channel, path);
        hear(sound, 0.1);
        const float heard = next(sound, channel == Sound::Effect ? 0.4 : 12);
        engine.sounds.stop(channel, path);
        next(sound, 0.5);
        return 20 * std::log10(heard);
    };
    // Both begin beyond what can be measured: levels lie below 0, and -99 is far under anything
    // audible, so the first piece sets both.
    float quietest_music = 0, loudest_music = -99;
    for (const char* piece : {"aud_main_theme_mus", "mus_env/aud_ho_mus_env", "mus_env/aud_mg_mus"}) {
        const float level = loudness(Sound::Soundtrack, piece);
        quietest_music = std::min(quietest_music, level), loudest_music = std::max(loudest_music, level);
    }
    // Six decibels are about half the amplitude, measured against the quietest piece of music.
    for (const char* place : {"level1/env/aud_corridor_env", "level1/env/aud_shore_env", "level2/env/aud_ward_env"})
        EXPECT_LT(loudness(Sound::Ambience, place), quietest_music - 6) << place;
    for (const char* effect : {"level1/sfx/aud_use_cork", "aud_take_inventory", "level1/sfx/aud_xx_use_cane"})
        EXPECT_GT(loudness(Sound::Effect, effect), loudest_music) << effect;
}

TEST(SoundOfTheGame, IsSilentOnEveryScreenAndAfterARestartWhenAllIsMuted) {
    // Both players use this folder, so the second one starts with what the first has saved.
    const auto players = fresh_folder();
    // Lets the game and the mixer take turns for five seconds, because the game may start sounds
    // some time after the level has come up.
    const auto listen = [](Player& player, desktop::Sound& sound) {
        float loudest = 0;
        for (int i = 0; i < 5; ++i) {
            player.pass(1);
            loudest = std::max(loudest, hear(sound, 1));
        }
        return loudest;
    };
    {
        Player player(players, "menu");
        desktop::Sound sound(player.engine.sounds, player.app.folders.assets);
        player.app.LevelSwitch("level1");
        // Shows that there is something to hear before muting. Without it, a game that played
        // nothing would pass the rest.
        EXPECT_GT(listen(player, sound), 0.005f);
        for (const auto channel : channels) player.engine.sounds.volume(channel, 0);
        next(sound, 0.1);
        for (const char* level : {"menu", "level2"}) {
            player.app.LevelSwitch(level);
            EXPECT_LT(listen(player, sound), silence) << level;
        }
        // The volumes have to be written before the block ends, as the player after it knows them
        // only from the folder.
        player.app.save_settings();
    }
    Player player(players, "menu");
    desktop::Sound sound(player.engine.sounds, player.app.folders.assets);
    player.app.LevelSwitch("level1");
    EXPECT_LT(listen(player, sound), silence);
    // Muted sounds keep running at volume zero instead of being left out.
    EXPECT_GT(sound.mixer.voices(), 0u) << "it can be raised again at any time";
    std::filesystem::remove_all(players);
}

TEST(Recordings, ThatCannotBeReadAreToldWithTheirPathAndReplaced) {
    const auto assets = fresh_folder();
    std::filesystem::create_directories(assets / "audio/sfx");
    // Has the name of a recording but only text in it, so opening it works and decoding fails.
    std::ofstream(assets / "audio/sfx/aud_use_cork.ogg") << "no sound at all";
    std::filesystem::copy(engine::assets() / "sounds.txt", assets);
    // SDL's dummy driver opens without any hardware. It is set before open_device(), which would
    // otherwise look for a real one.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Reports reports;
    engine::Engine engine;
    {
        desktop::Sound sound(engine.sounds, assets);
        sound.open_device();
        engine.sounds.play({Sound::Effect, "sfx/aud_use_cork"});
        sound.finish();
        // What is found on another thread is held back until it is passed on, so without this call
        // the list could still be empty.
        engine::pass_on_reports();
        EXPECT_THAT(reports, testing::ElementsAre(testing::HasSubstr("audio/sfx/aud_use_cork.ogg")));
        // The effect sounds all the same, made in place of the unreadable recording.
        EXPECT_EQ(sound.mixer.voices(), 1u);
    }
    std::filesystem::remove_all(assets);
}
