/*
 * Plays a film over the whole screen, with a skip text that comes after a delay. PlayDialogVideo()
 * silences music and ambience, borrows the film object from its place in the scene and hangs it in
 * the widget. Its natural end, a press on skip, or the start of another film all lead to finish(),
 * which takes the film back, restores the sound and reports whether it was skipped.
 */
#include "game/interface/story_video.hpp"

#include "game/interface/int_blackbartext.hpp"
#include "game/levels/common/audio.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

using engine::Kind;

StoryVideo::StoryVideo(Level& level, float z) : Widget(level, "int_dialog_video", z) {
    engine::Scene& scene = level.scene;
    engine::Object& root = this->root();
    root.x = 512, root.y = 384;
    root.visible = root.input = false;
    engine::Object& dark = scene.create(Kind::Sprite, "spr_int_dialog_video_back", &root);
    dark.picture = "shape:fill colour=000000";
    dark.width = 3000, dark.height = 1600;  // takes every press while the film runs
    engine::Object& skip = scene.create(Kind::Text, "txt_int_dialog_video_skip", &root);
    skip.text = "str_common_skip";
    skip.x = 400, skip.y = 362;
    skip.width = 140, skip.height = 44;
    skip[engine::Pointing::Press] = [this] { finish(true); };
    scene.set_z(skip, 10);
}

void StoryVideo::PlayDialogVideo(const std::string& video, std::function<void(bool)> end, float skip_delay) {
    engine::Scene& scene = scene_;
    // The film before is closed first, so its object goes home and its `end` is called before
    // home_ and end_ are overwritten.
    if (playing()) finish(true);
    level_.interface.get<CaptionBar>().Hide();
    // Noted before it is stopped, so that finish() can start it again.
    ambience_ = level_.audio.GetAudio(Audio::Env);
    level_.audio.StopMusEnv();
    level_.audio.StopAll(Audio::Env, .5f);
    video_ = video;
    end_ = std::move(end);
    engine::Object& root = scene["int_dialog_video"];
    motion_.stop_tweens("int_dialog_video");  // of the film before, which may still fade
    root.visible = root.input = true;
    root.alpha = 1;
    if (engine::Object* film = scene.find(video)) {
        home_ = film->parent ? film->parent->name : "";
        scene.attach(*film, root);
        film->x = film->y = 0;
        film->visible = film->active = true;
        film->alpha = 1;
    }
    engine::Object& skip = scene["txt_int_dialog_video_skip"];
    skip.alpha = 0;
    skip.input = false;
    // With a delay of 2 the text stays unseen for 2 seconds and is full at 2.5. It can be pressed
    // from second 2, when it begins to appear.
    motion_.tween(skip.name, engine::Alpha, {{0, 0, 0}, {skip_delay, 0, 0}, {skip_delay + .5f, 0, 1}});
    motion_.after(skip_delay, [this] { scene_["txt_int_dialog_video_skip"].input = true; });
    motion_.play(video, "", [this] { finish(false); });
}

void StoryVideo::finish(bool skipped) {
    if (!playing()) return;
    engine::Scene& scene = scene_;
    // Emptied before anything else, so that the film is no longer taken as playing when something
    // below comes back here.
    const std::string video = std::exchange(video_, "");
    motion_.stop(video);  // its own end must not come as well
    if (skipped)          // or the film would talk on
        for (const Audio::Kind kind : {Audio::Voc, Audio::Sfx}) level_.audio.StopAll(kind, .2f);
    if (engine::Object* film = scene.find(video)) {
        film->visible = false;
        scene.attach(video, home_);
    }
    scene["int_dialog_video"].input = false;
    scene["txt_int_dialog_video_skip"].input = false;
    level_.interface.WidgetSetVisible("int_dialog_video", false, true);
    level_.audio.EnvPlay(ambience_, 2);
    level_.audio.PlayMusEnv();
    // Called last and taken out of end_ first, so that it may start the next film without its new
    // end_ being wiped.
    if (const auto end = std::exchange(end_, {})) end(skipped);
}

}  // namespace game
