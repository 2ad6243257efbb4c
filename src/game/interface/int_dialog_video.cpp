/*
 * Borrows a film object from the scene, lays it over the screen and returns it to its former
 * parent after a fade-out. Show moves the film in and offers the skip once the fade-in ends; Hide
 * starts the fade-out and put_back finishes it. object_current_ is set for that whole span,
 * closing_ only for the fade-out. Pause counts its holders separately, so a hold can outlast the
 * film.
 */
#include "game/interface/int_dialog_video.hpp"

#include "game/interface/button.hpp"

#include "game/interface/framed_box.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

namespace {
constexpr float fade_time = .6f, subtitle_fade_time = .3f, subtitle_letters = 28;
constexpr engine::Point subtitle_room{820, 90};
const std::string subtitle = "txt_int_dialog_video_subtitle";
}  // namespace

VideoDialog::VideoDialog(Level& level, float z)
    : Widget(level, "int_dialog_video", z, Seen::Always, Notch::Ignored), skip_(engine_, name, [this] {
          // Only the skip button counts here; a direct call of SkipClick leaves the number alone.
          ++level_.app.record.achievements.custom["no_skip_vid"];
          SkipClick();
      }) {
    root().x = 512, root().y = 384;
    root().visible = root().active = root().input = false;
    root().alpha = 0;
    on<Event_Subtitle>([this](const Event_Subtitle& line) {
        if (line.show) {
            scene_[subtitle].text = line.text_id;
            fit_text(engine_, scene_[subtitle], subtitle_room, subtitle_letters);
        }
        fade_to(engine_, subtitle, line.show ? 1 : 0, subtitle_fade_time, engine::SlowBoth);
    });
}

// A film that is left by the menu never ends.
VideoDialog::~VideoDialog() {
    Platform& platform = level_.app.platform;
    // KeepAwake is switched on in Show and off in put_back, and object_current_ is non-empty for
    // just that time, so it tells whether the switch is still on.
    if (!object_current_.empty() && platform.inDevices()) platform.turn(Platform::KeepAwake, false);
}

void VideoDialog::Show(const std::string& object, bool block_input, std::function<void()> skip, float skip_time) {
    if (closing_) put_back();
    if (!object_current_.empty()) return;
    if (Platform& platform = level_.app.platform; platform.inDevices()) {
        platform.turn(Platform::KeepAwake, true);
        platform.analytics(11, object);
    }
    level_.interface.WidgetSetInput("int_inventory", false);
    root().visible = root().active = root().input = true;
    skip_.prepare(skip_time);
    object_current_ = object;
    skip_func_ = std::move(skip);
    if (engine::Object* film = scene_.expect(object)) {
        // Read before attach changes the parent, and kept as a name so that a parent that is gone
        // by put_back is simply not found.
        home_ = film->parent ? film->parent->name : "";
        film->z = -1000;
        scene_.attach(*film, root());
        film->x = film->y = 0;
        film->visible = true;
        // A hold left from an earlier film keeps this one still until it is released.
        film->active = held_ == 0;
        film->alpha = 1;
    }
    scene_["obj_int_dialog_video_input"].input = block_input;
    fade_to(engine_, name, 1, fade_time, engine::SlowBoth, [this] { skip_.offer(); });
}

void VideoDialog::Hide() {
    level_.interface.WidgetSetInput("int_inventory", true);
    if (object_current_.empty() || std::exchange(closing_, true)) return;
    skip_.withdraw();
    skip_func_ = {};
    fade_to(engine_, name, 0, fade_time, engine::SlowBoth, [this] { put_back(); });
}

// The film goes back unseen to where it waited, which is how a loaded game finds it too.
void VideoDialog::put_back() {
    if (Platform& platform = level_.app.platform; platform.inDevices()) {
        platform.turn(Platform::KeepAwake, false);
        platform.analytics(12, object_current_ + (skipped_ ? " yes" : " no"));
    }
    if (engine::Object* film = scene_.find(object_current_)) {
        film->visible = false;
        if (engine::Object* home = scene_.find(home_)) scene_.attach(*film, *home);
        else scene_.detach(*film);
    }
    object_current_.clear();
    closing_ = skipped_ = false;
    root().visible = root().active = root().input = false;
}

// Whoever holds a film that is fading out lets go of the sounds when it has long gone.
void VideoDialog::Pause(bool held) {
    // A new hold needs a film, a release needs only an open hold. With two holders held_ is 2, and
    // the first release leaves 1, so film and sounds stay paused.
    if (held ? object_current_.empty() : held_ == 0) return;
    held_ += held ? 1 : -1;
    if (engine::Object* film = scene_.find(object_current_)) film->active = held_ == 0;
    engine_.sounds.pause(held_ > 0);
}

void VideoDialog::SkipClick() {
    if (object_current_.empty()) return;
    skipped_ = true;
    // The function is taken out first: it runs once, and a Hide called from inside it cannot
    // destroy it by clearing skip_func_.
    if (const auto skip = std::exchange(skip_func_, {})) skip();
}

}  // namespace game
