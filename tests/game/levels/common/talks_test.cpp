// Conversations, films, and the pause that holds them.
#include "game/levels/common/talks.hpp"
#include "game/interface/int_dialog_character.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_pause.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;
using engine::Kind;
using testing::ElementsAre;

namespace {

// On a phone, in the first room, where a porter stands and a film of 6 s waits.
struct Talking : testing::Test, Player {
    engine::Scene& scene = engine.scene;
    // Callbacks add a word here as they run, so one comparison checks which of them ran, how often
    // and in what order.
    std::vector<std::string> trace;

    Talking() {
        app.platform.set("platform", "android");
        app.platform.set_consent(true);
        save();
        app.Start("level1");
        settle();
        engine.texts.load(app.folders.assets / "samples" / "porter");
        scene.create(Kind::Sprite, "spr_porter", "rm_hotelroom");
        // The dialog stays hidden until a talk needs it. Its man and maid hang under the
        // characters object, so either can be brought forward among its siblings.
        scene.create(Kind::Object, "dlg_hotelroom_porter", "rm_hotelroom").visible = false;
        scene.create(Kind::Object, "obj_hotelroom_porter_characters", "dlg_hotelroom_porter");
        for (const char* who : {"obj_hotelroom_porter_man", "obj_hotelroom_porter_maid"})
            scene.create(Kind::Object, who, "obj_hotelroom_porter_characters");
        // Nine seconds is longer than a test stays on the first phrase, so if this film has
        // stopped by the second phrase, the change of phrase stopped it and not its own end.
        scene.create(Kind::Video, "vid_hotelroom_porter_1", "obj_hotelroom_porter_man").seconds = 9;
        for (const char* film : {"vid_film", "vid_next"}) scene.create(Kind::Video, film, "rm_hotelroom").seconds = 6;
    }

    // Looked up at each call and not kept as a reference, since a test that leaves for the menu
    // finds another level in app.level afterwards.
    Level& level() { return *app.level; }
    Talks& talks() { return level().service<Talks>(); }
    bool locked() { return level().interface.get<LockVeil>().shown(); }
    // The sizeof counts the closing null, 21 for 20 letters, and so skips the underscore too:
    // "str_hotelroom_porter_1" gives "1". A text shorter than that makes substr throw, so ask
    // while a porter's phrase is set.
    std::string phrase() { return scene["txt_int_dialog_character"].text.substr(sizeof "str_hotelroom_porter"); }
    // Keeps the pointer and not a copy of the word, so pass a literal or something that outlives
    // the callback.
    std::function<void()> notes(const char* word) {
        return [this, word] { trace.push_back(word); };
    }
    // The end callback notes the bare name for a film that ran out and adds " skipped" for one cut
    // short, so a second ending would show as a second entry.
    Film film(const char* video = "vid_film") {
        return {video,
                [this, video](bool skipped) { trace.push_back(video + std::string(skipped ? " skipped" : "")); }};
    }
    // The second after the press lets the next phrase or the closing fade finish. A failed ASSERT
    // leaves this function but not the test that called it.
    void go_on() {
        ASSERT_TRUE(press("obj_int_dialog_character_input"));
        pass(1);
    }
    // Searches from the newest call back, because other platform requests may have come after the
    // last analytics event. Empty if there was none.
    std::string last_event() {
        for (auto call = app.platform.calls().rbegin(); call != app.platform.calls().rend(); ++call)
            if (call->request == Platform::Analytics) return call->what;
        return "";
    }
    // Take the ambience before the talk or film starts, as it is silent meanwhile. The press on
    // the window comes last because it acts on the room and would disturb the checks above it.
    void expect_play_goes_on(const std::vector<std::string>& ambience) {
        EXPECT_FALSE(locked());
        EXPECT_TRUE(scene.takes_input(scene["int_inventory"]));
        EXPECT_EQ(scene["int_play"].alpha, 1);
        EXPECT_EQ(level().audio.GetAudio(Audio::Env), ambience);
        EXPECT_EQ(level().audio.GetAudio(Audio::MusEnv).size(), 1u);
        EXPECT_TRUE(level().audio.GetAudio(Audio::Voc).empty());
        EXPECT_TRUE(press("gzz_hotelroom_window"));
    }
};

// max_number is an upper bound: three are allowed, but the porter has words for two, so the second
// click ends the talk. The event's subscriber runs before the end callback, and the event already
// counts as done by then.
TEST_F(Talking, AConversationGoesPhraseByPhraseAndEndsWithItsEvent) {
    const auto ambience = level().audio.GetAudio(Audio::Env);
    level().events.AddSubscriber("dlg_hotelroom_porter_end", notes("subscriber"));
    talks().DialogCharacterStart({.speaker = "porter",
                                  .max_number = 3,
                                  .dialog_character_loc = "spr_porter",
                                  .dialog_character_no_skip = true,
                                  .click = notes("click"),
                                  .end = [&] { trace.push_back(done("dlg_hotelroom_porter") ? "end" : "too early"); }});
    // At .45 s the fade still refuses a press, and at .75 s the phrase is up and takes one.
    // Shifting either wait may land on the wrong side of the fade.
    pass(.45);
    EXPECT_FALSE(press("obj_int_dialog_character_input")) << "it still fades in";
    EXPECT_FALSE(press("gzz_hotelroom_window"));
    pass(.3);
    EXPECT_EQ(phrase(), "1");
    // The porter in the room vanishes while he speaks in the dialog, and must be back once it is
    // over.
    EXPECT_EQ(scene["spr_porter"].alpha, 0);
    for (const char* button : {"obj_int_button_menu", "obj_int_button_all_collectibles_button"})
        EXPECT_FALSE(press(button));
    EXPECT_FALSE(scene.shown(scene["int_inventory"]));
    EXPECT_TRUE(engine.motion.playing("vid_hotelroom_porter_1"));
    EXPECT_THAT(level().audio.GetAudio(Audio::Voc), ElementsAre("level1/voc/aud_hotelroom_porter_1_voc"));
    EXPECT_TRUE(level().audio.GetAudio(Audio::MusEnv).empty());
    EXPECT_FALSE(press("obj_int_dialog_character_skip"));
    go_on();
    EXPECT_EQ(phrase(), "2");
    EXPECT_FALSE(engine.motion.playing("vid_hotelroom_porter_1"));
    go_on();
    EXPECT_EQ(phrase(), "2") << "there is no third";
    EXPECT_THAT(trace, ElementsAre("click", "click", "subscriber", "end"));
    EXPECT_EQ(scene["spr_porter"].alpha, 1);
    EXPECT_THAT(last_event(), testing::EndsWith("porter no"));
    expect_play_goes_on(ambience);
}

TEST_F(Talking, ASkippedOneEndsAlikeAndAnotherMayFollowAtOnce) {
    const auto ambience = level().audio.GetAudio(Audio::Env);
    const Talk second{.speaker = "porter", .max_number = 2, .end = notes("end")};
    // The first talk's end starts the second from within its own closing, so the dialog must be
    // ready for a new talk by the time it calls end. "skip" is noted once, since the second talk
    // has no skip callback.
    talks().DialogCharacterStart({.speaker = "porter", .max_number = 3, .skip = notes("skip"), .end = [&] {
                                      talks().DialogCharacterStart(second);
                                  }});
    // Both rounds press the same button: the first skips the outer talk, the second the one that
    // its end began. Each waits 1.2 s for the fade.
    for (int i = 0; i < 2; ++i) {
        pass(1.2);
        ASSERT_TRUE(press("obj_int_dialog_character_skip"));
    }
    pass(1);
    EXPECT_THAT(trace, ElementsAre("skip", "end"));
    EXPECT_TRUE(done("dlg_hotelroom_porter"));
    EXPECT_EQ(app.record.achievements.custom["no_skip_dialog"], 2);
    EXPECT_THAT(last_event(), testing::EndsWith("porter yes"));
    expect_play_goes_on(ambience);
}

TEST_F(Talking, EachQuestionIsAskedOnceAndAnsweredByItsOwnPhrase) {
    talks().DialogCharacterStart({.speaker = "porter", .max_number = 4, .icon = "porter", .continue_visible = false});
    // The two lists run side by side: choice 1 is phrase 3 with the road, choice 2 is phrase 1
    // with the key. A chosen entry leaves both, so the rest move up.
    talks().frases = {3, 1};
    talks().icons = {"road", "key"};
    // With 30 as second argument the choices cannot be pressed yet after one second, and a click
    // on the phrase fetches them early. The later call without it has them ready within 1.2 s.
    talks().DialogCharacterShowDialogQuestions(2, 30);
    pass(1);
    EXPECT_FALSE(press("spr_int_dialog_character_choise_1"));
    go_on();  // brings the questions at once
    go_on();
    EXPECT_EQ(phrase(), "1") << "no way past them";
    EXPECT_FALSE(press("spr_int_dialog_character_choise_3"));
    ASSERT_TRUE(press("spr_int_dialog_character_choise_2"));
    pass(1.5);
    EXPECT_EQ(phrase(), "answer_1");
    // While a question is left the prompt asks for another choice. After the last answer it turns
    // into the usual one, and the next click ends the talk.
    EXPECT_EQ(scene["txt_int_dialog_character_continue"].text, "str_int_dialog_character_choise_question");
    EXPECT_THAT(talks().icons, ElementsAre("road"));

    talks().DialogCharacterShowDialogQuestions(1);
    pass(1.2);
    // The road has moved up to first place since the key was used, so choice 1 now leads to
    // answer_3.
    ASSERT_TRUE(press("spr_int_dialog_character_choise_1"));
    pass(1.5);
    EXPECT_EQ(phrase(), "answer_3");
    EXPECT_EQ(scene["txt_int_dialog_character_continue"].text, "str_int_dialog_character_continue");
    go_on();
    EXPECT_FALSE(talks().talking());
}

TEST_F(Talking, OfSeveralCharactersOneStandsInTheLight) {
    // The arguments are the speaker, who steps back and who steps forward. Nobody steps back at
    // first, hence the empty name.
    talks().DialogCharacterChangeCharacters("porter", "", "man");
    talks().DialogCharacterChangeCharacters("porter", "man", "maid");
    pass(.4);
    const engine::Object &man = scene["obj_hotelroom_porter_man"], &maid = scene["obj_hotelroom_porter_maid"];
    EXPECT_EQ(maid.parent->children.back(), &maid);
    // The values are compared exactly, so the change has to be complete within .4 s: the man
    // dimmed to .4 at plain size, the maid at full light and 1.05 times as large.
    EXPECT_THAT((std::array{man.red, man.scale_x, maid.red, maid.scale_x}), ElementsAre(.4f, 1, 1, 1.05f));
}

TEST_F(Talking, RowsLiftTheirLockForATalkOrAFilm) {
    static constexpr story::Step steps[] = {story::talk("porter", 1, "spr_porter"), story::film("vid_film"),
                                            story::wait(1)};
    // Locked beforehand as during a sequence. That the phrase and the skip button can be pressed
    // at all shows the lock is lifted for them.
    level().items.Lock(true);
    level().story.run(steps, *level().story.rooms().front(), notes("end"));
    pass(1);
    go_on();
    // With the second inside go_on this makes five since the click, late enough for the skip
    // button and still within the film's 6 s.
    pass(4);
    ASSERT_TRUE(press("obj_int_dialog_video_skip"));
    // The lock is back as soon as the film is gone, while the last row still waits its second.
    EXPECT_TRUE(locked());
    pass(1.1);
    EXPECT_THAT(trace, ElementsAre("end"));
}

TEST_F(Talking, AFilmCanBeSkippedAfterAWhileAndEndsOnceEvenInItsLastFrame) {
    const auto ambience = level().audio.GetAudio(Audio::Env);
    // Seconds left of the film when skip is pressed: 3.8 + 2.2 - left, so .06 means a press at
    // 5.94 s. The small values step through the last frames, where the skip and the natural end
    // could both fire.
    for (const double left : {2., .06, .045, .03, .015, 0.}) {
        SCOPED_TRACE(left);
        trace.clear();
        talks().PlayDialogVideo(film());
        pass(3.8);
        EXPECT_FALSE(press("obj_int_dialog_video_skip"));
        EXPECT_FALSE(press("gzz_hotelroom_window"));
        EXPECT_TRUE(level().audio.GetAudio(Audio::Env).empty());
        pass(2.2 - left);
        // The result is ignored, since at the very end the button may be gone already.
        press("obj_int_dialog_video_skip");
        pass(4);
        ASSERT_EQ(trace.size(), 1u);
        // Between these two either outcome will do, depending on the frame. What must hold is a
        // single ending, and an analytics event that agrees with it.
        if (left == 2 || left == 0) {
            EXPECT_EQ(trace[0], left == 0 ? "vid_film" : "vid_film skipped");
        }
        EXPECT_THAT(last_event(), testing::EndsWith(trace[0] == "vid_film" ? "vid_film no" : "vid_film yes"));
    }
    EXPECT_GT(app.record.achievements.custom["no_skip_vid"], 0);
    expect_play_goes_on(ambience);
}

TEST_F(Talking, AFilmWaitsForTheOneThatPlays) {
    const auto ambience = level().audio.GetAudio(Audio::Env);
    talks().PlayDialogVideo(film());
    pass(1);
    talks().PlayDialogVideo(film("vid_next"));
    // Nine seconds in, the first film has ended at six and the second is on. By thirteen both are
    // through, as 6 + 6 is 12.
    pass(8);
    EXPECT_TRUE(scene.shown(scene["vid_next"]));
    pass(4);
    EXPECT_THAT(trace, ElementsAre("vid_film", "vid_next"));
    expect_play_goes_on(ambience);
}

TEST_F(Talking, InTheBackgroundAllStandsStillAndOnlyWhatRanGoesOn) {
    talks().PlayDialogVideo(film());
    pass(1);
    engine.messages.send(ApplicationPaused{});
    // Sent twice on purpose: a repeated pause must not need a second resume.
    engine.messages.send(ApplicationPaused{});
    pass(10);
    EXPECT_TRUE(trace.empty());
    EXPECT_TRUE(scene["obj_int_pause_pause"].visible);
    engine.messages.send(ApplicationResumed{});
    // One second had played before the pause, so six are enough for the five that are left.
    pass(6);
    EXPECT_THAT(trace, ElementsAre("vid_film"));
    EXPECT_FALSE(scene["obj_int_pause_pause"].visible);
    EXPECT_FALSE(scene["int_dialog_character"].active);

    engine.motion.pause_level(true);  // as the options do
    engine.messages.send(ApplicationPaused{});
    engine.messages.send(ApplicationResumed{});
    // Coming back lifts the pause that going away had set, and not one that another holder had set
    // before.
    EXPECT_TRUE(engine.motion.level_paused());
}

TEST_F(Talking, AFilmInsideAnotherObjectStandsStillUntilNobodyHoldsIt) {
    scene.create(Kind::Object, "obj_film", "rm_hotelroom");
    scene.attach("vid_film", "obj_film");
    VideoDialog& dialog = level().interface.get<VideoDialog>();
    // Shown by its outer object and not by the video's own name, so the pause has to reach a film
    // further down.
    dialog.Show("obj_film");
    engine.motion.play("vid_film", "", notes("end"));
    pass(1);
    engine.messages.send(ApplicationPaused{});
    dialog.Pause(true);  // by the options
    pass(10);
    engine.messages.send(ApplicationResumed{});
    pass(10);
    EXPECT_TRUE(trace.empty());
    // The application has let go already, so this is the last hold. Of 6 s one has played: after
    // 4.8 more it is at 5.8 and still runs, after another .4 it has ended.
    dialog.Pause(false);
    pass(4.8);
    EXPECT_TRUE(trace.empty());
    pass(.4);
    EXPECT_THAT(trace, ElementsAre("end"));
}

TEST_F(Talking, SoundsGoOnWhenAFilmHasFadedOutUnderWhoeverHeldIt) {
    VideoDialog& dialog = level().interface.get<VideoDialog>();
    dialog.Show("vid_film");
    pass(1);
    dialog.Hide();
    dialog.Pause(true);  // by the options, which the back key opens
    // The fade would be over within this second, so the dialog is released when nothing of it is
    // on screen. The sounds must start again even then.
    pass(1);
    level().audio.PlayAudio(Audio::Sfx, "aud_menu_click");
    pass(9);
    EXPECT_TRUE(engine.sounds.playing("aud_menu_click")) << "held";
    dialog.Pause(false);
    pass(9);
    EXPECT_FALSE(engine.sounds.playing("aud_menu_click"));
}

TEST_F(Talking, APhoneStaysAwakeUntilAFilmEndsOrIsLeftByTheMenu) {
    // Tells what was asked for last, or an empty string if nothing was.
    const auto awake = [&] {
        std::string last;
        for (const Platform::Call& call : app.platform.calls())
            if (call.request == Platform::KeepAwake) last = call.what;
        return last;
    };
    talks().PlayDialogVideo(film());
    pass(1);
    EXPECT_EQ(awake(), "on");
    pass(7);
    EXPECT_EQ(awake(), "off");
    talks().PlayDialogVideo(film("vid_next"));
    pass(1);
    EXPECT_EQ(awake(), "on");
    // Left in the middle of the film, whose own end therefore never comes to let the phone sleep.
    // Leaving must do that itself.
    engine.messages.send(Event_ButtonMenu_Click{});
    pass(1);
    ASSERT_TRUE(press("dialog_options_button_left"));
    pass(1);
    EXPECT_EQ(level().name, "menu");
    EXPECT_EQ(awake(), "off");
}

TEST_F(Talking, AFilmsLinesComeAndGoUnderIt) {
    const engine::Object& line = scene["txt_int_dialog_video_subtitle"];
    const auto say = [&](const Event_Subtitle& what) { engine.messages.send(what), pass(.15); };
    talks().PlayDialogVideo(film());
    pass(1);
    say({true, "str_hotelroom_porter_1"});
    // Half faded in after .15 s and complete by .35 s. A second line that comes while the first is
    // up swaps the words at once and keeps full alpha.
    EXPECT_NEAR(line.alpha, .5, .1);
    pass(.2);
    EXPECT_TRUE(line.alpha == 1 && scene.shown(line));
    say({true, "str_hotelroom_porter_2"});
    EXPECT_EQ(line.text, "str_hotelroom_porter_2");
    EXPECT_EQ(line.alpha, 1) << "one follows the other without a break";
    say({false});
    pass(.2);
    EXPECT_EQ(line.alpha, 0);
}

TEST_F(Talking, TheScreenCanBeClearedOfAZoneAndGetItBack) {
    level().subroom.GotoSubRoom("zz_window");
    settle();
    talks().HideCurrentInterface();
    pass(.4);
    EXPECT_EQ(scene["zz_window"].alpha, 0);
    // A zone that has faded out must not leave its button working unseen.
    EXPECT_FALSE(press("obj_int_frame_subroom_button_zz_window"));
    talks().ShowCurrentInterface();
    pass(.4);
    EXPECT_EQ(scene["zz_window"].alpha, 1);
    EXPECT_TRUE(press("obj_int_frame_subroom_button_zz_window"));
}

}  // namespace
