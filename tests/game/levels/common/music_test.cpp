/*
 * Checks which music and voices sound, and when. The fixture is itself a Player, so a test starts
 * and stops sounds through Audio, lets seconds go by with skip(), and asks GetAudio() for the
 * names playing. The waits are exact: a track has to be silent one second before its turn and
 * sound when the turn comes.
 */
#include "game/shared/audio.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;
using testing::ElementsAre;

namespace {

struct Music : testing::Test, Player {
    Audio& audio = app.level->audio;
    // Steps of one second let each thing that falls due happen in its own step.
    void skip(int seconds) {
        while (seconds-- > 0) engine.step(1);
    }
    std::string track() const {
        const auto tracks = audio.GetAudio(Audio::MusEnv);
        return tracks.empty() ? "" : tracks.back();
    }
};

TEST_F(Music, AGivenTimeHoldsForTheFirstTurnAndAStopMayLetTheNextOneCome) {
    audio.PlayMusEnv("theme", true, 20);
    // The 20 given above holds for the first pause; the next lasts 96 seconds. A stop without
    // `true` ends the turns, so even 200 seconds stay silent.
    for (const int turn : {20, 96}) {
        audio.StopMusEnv(true);
        skip(turn - 1);
        EXPECT_EQ(track(), "");
        skip(1);
        EXPECT_EQ(track(), "theme");
    }
    audio.StopMusEnv();
    skip(200);
    EXPECT_EQ(track(), "");
}

TEST(MusicAfterALoad, IsWhatThePlaceAsksFor) {
    for (const auto& [level, event] : {std::pair{"level2", "see_top_1"}, {"level3", "see_creepycarousel_1"}}) {
        SCOPED_TRACE(event);
        Player first({}, level);
        // Play ends as soon as the event is done, since the callback then gives false. The second
        // player gets nothing but the saved profile.
        first.play(first.walkthrough(), [&](const std::string& done) { return done != event; });
        first.save();
        const Player again(first.profiles, level);
        EXPECT_THAT(again.app.level->audio.GetAudio(Audio::MusEnv), ElementsAre("mus_env/aud_danger_theme_mus_env"));
    }
}

TEST_F(Music, TheTracksOfASearchTakeTurns) {
    audio.StopMusEnv();
    audio.PlayMusEnvHO(3);
    for (const auto& [number, seconds] : {std::pair{"1", 71}, {"2", 88}, {"1", 71}}) {
        EXPECT_EQ(track(), "mus_env/aud_ho_" + std::string(number) + "_mus_env");
        skip(seconds);
    }
}

TEST_F(Music, DangerNeverSoundsTheSameTwiceAndStopsOtherMusic) {
    audio.PlayMusMystery();
    std::set<std::string> heard;
    std::string last;
    for (int i = 0; i < 40; ++i) {
        audio.PlayMusDanger();
        // One element means that each new track replaces the one before, and the mystery music
        // too. `last` starts empty, so the first track passes.
        ASSERT_THAT(audio.GetAudio(Audio::Mus), ElementsAre(testing::Ne(last)));
        heard.insert(last = audio.GetAudio(Audio::Mus).front());
    }
    EXPECT_THAT(heard, ElementsAre("aud_scary1_mus", "aud_scary2_mus", "aud_scary3_mus", "aud_scary4_mus"));
}

TEST_F(Music, WhatPlaysOnceLetsTheNextTurnComeAndALoopHoldsItBack) {
    audio.PlayMusEnv("theme", true);
    audio.PlayMusDanger();
    audio.StopMusEnv(true);
    skip(96);
    EXPECT_EQ(track(), "theme");
    audio.PlayAudio(Audio::Mus, "of_the_room", true);
    audio.StopMusEnv(true);
    // The loop holds the turn back far beyond the 96 seconds that were enough above. Once it
    // stops, the track comes within a second.
    skip(200);
    EXPECT_EQ(track(), "");
    audio.StopAllMus();
    skip(1);
    EXPECT_EQ(track(), "theme");
}

TEST_F(Music, OneVoiceCanBeSpared) {
    for (const char* voice : {"a", "b", "a"}) audio.PlayAudio(Audio::Voc, voice);
    audio.StopAllVoc("b");
    EXPECT_THAT(audio.GetAudio(Audio::Voc), ElementsAre("b"));
    // "a" was started twice, so the sound engine is asked as well whether both have ended.
    EXPECT_FALSE(engine.sounds.playing("a"));
}

}  // namespace
