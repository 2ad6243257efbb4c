/*
 * Shows the logos one after another, then asks for consent where it is needed, plays the film and
 * goes on to the menu. Each step starts the next from the end of its fade, timer or dialog, so the
 * chain runs by callbacks alone. `counter_` holds the place among the logos: `UpdateLogoToNextRes`
 * loads one and moves it on, and `last_logo` reads it to choose between another logo and the way
 * to the film. On a device the start may first have to wait until the platform allows it.
 */
#include "game/levels/menu/rm_intro.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/consent.hpp"
#include "game/interface/button.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_pause.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

namespace game {

using namespace engine;

namespace {
// The last one is the logo that moves. Each has the lines "spr_intro_back_<key>" and "spr_intro_logo_<key>" in the
// layout, which give its sizes and what stands in for its two files.
constexpr const char* logos[] = {"studio", "sound"};

const std::string logo = "obj_intro_logo", anims = "obj_intro_anims", film = "vid_intro_video",
                  consent_back = "spr_dialog_gdpr_back", badge = "spr_intro_video_ce";
constexpr float logo_fade = .8f, logo_hold = 2.5f;
constexpr double badge_at = 68;
constexpr Point widest{1366, 768};
constexpr int analytics_start = 2, analytics_film = 3;
}  // namespace

void Intro::Init() {
    Object& other = scene_.create(Kind::Sprite, "empty_obj", Interface::originhub);  // out of sight, to be at hand
    other.picture = painted("ce", "");
    other.y = -50;
    // Centred on the logo's own position, 683 to either side and 384 up and down, so a press
    // beside the sign also counts.
    scene_[logo].input_rect = Rect{-widest.x / 2, -widest.y / 2, widest.x, widest.y};
    if (app_.platform.name() == "android") engine_.settings.performance_mode = 1;
    UpdateLogoToNextRes();
    scene_.create(Kind::Timer, "tmr_intro_gamecanstart", name);
}

void Intro::Open() {
    if (game_can_start()) IntroLogoShow();
    else IsGameCanStartTimer();
    if (app_.platform.inDevices()) app_.platform.analytics(analytics_start);
}

void Intro::Close() {
    // Must be back at 0 before the call below, which then loads the first logo again for another
    // visit.
    counter_ = 0;
    scene_[anims].active = scene_[anims].visible = false;
    UpdateLogoToNextRes();
}

bool Intro::game_can_start() const {
    // Outside devices there is no waiting; on a device any value but "0" lets the game begin.
    return !app_.platform.inDevices() || app_.platform.value("game_can_start") != "0";
}

void Intro::IsGameCanStartTimer() {
    // Asked again every half second, until the answer lets `Open` begin the logos.
    if (game_can_start()) return Open();
    motion_.timer("tmr_intro_gamecanstart", .5, [this] { IsGameCanStartTimer(); });
}

// ---- the logos

bool Intro::last_logo() const { return counter_ == std::size(logos); }

std::string Intro::painted(const std::string& file, std::string stand_in) const {
    const std::string path = "levels/menu/rm_intro/" + file;
    std::error_code none;
    return std::filesystem::exists(app_.folders.assets / (path + ".png"), none) ? "assets/" + path : stand_in;
}

void Intro::UpdateLogoToNextRes() {
    // There must be a logo left: callers either ask `last_logo` first or have set the counter to
    // 0.
    const std::string key = logos[counter_++];
    const auto take = [&](const char* sprite, const std::string& part) -> Object& {
        const Object& model = scene_["spr_intro_" + part + key];
        Object& shown = scene_[sprite];
        shown.picture = painted(part + key, model.picture);
        shown.width = model.width, shown.height = model.height;
        return shown;
    };
    Object& back = take("spr_intro_logo_back", "back_");
    // Each axis is scaled on its own to fill the widest screen: a back 683 wide gets a scale of 2.
    back.scale_x = widest.x / back.width, back.scale_y = widest.y / back.height;
    // The last logo is drawn by the moving parts, so its still picture is emptied once the sizes
    // are taken.
    if (Object& sign = take("spr_intro_logo", "logo_"); last_logo()) sign.picture.clear();

    Object& area = scene_[logo];
    area.input = false;
    area[Pointing::Press] = [this] { IntroLogoHide(); };
    area.alpha = 0;
    area.active = true;
}

void Intro::IntroLogoShow() {
    motion_.tween(logo, Alpha, {{0, 0, 0}, {logo_fade, 0, 1}}, {.end = [this] { IntroLogoActivate(); }});
    if (!last_logo()) return;
    level_.audio.PlayAudio(Audio::Sfx, "aud_picture");
    // The parts are seen during the fade but stay inactive until `IntroLogoActivate`.
    scene_[anims].visible = true;
}

void Intro::IntroLogoActivate() {
    if (last_logo()) {
        scene_[anims].active = true;
        motion_.play("anm_intro_logo_sound_strings", "strings");
    }
    // Opened only after the fade in, so a press can cut the hold short but not the fade.
    scene_[logo].input = true;
    // Going from 1 to 1 changes nothing to see; it is a wait of 2.5 seconds whose end hides the
    // logo. Without a press a logo takes .8 + 2.5 + .8 = 4.1 seconds.
    motion_.tween(logo, Alpha, {{0, 0, 1}, {logo_hold, 0, 1}}, {.end = [this] { IntroLogoHide(); }});
}

// The fade takes the place of the hold, whose end never comes when a press has cut it short.
void Intro::IntroLogoHide() {
    const auto next = [this] {
        if (!last_logo()) {
            UpdateLogoToNextRes();
            IntroLogoShow();
        } else if (app_.platform.inDevices() && app_.platform.consent()) {
            IntroVideoPlay();
        } else {
            gdprShow();
        }
    };
    // A second press would start the fade over from full alpha.
    scene_[logo].input = false;
    motion_.tween(logo, Alpha, {{0, 0, 1}, {logo_fade, 0, 0}}, {.end = next});
}

// ---- consent

void Intro::gdprShow() {
    scene_[consent_back].y = 50;
    fade_to(engine_, consent_back, 1, .3f);
    level_.service<Dialogs>().get<Consent>().ask([this] { gdprAcceptNextStep(); });
}

void Intro::gdprAcceptNextStep() {
    if (app_.platform.name() == "android") level_.interface.get<PauseVeil>().Hide();
    fade_to(engine_, consent_back, 0, .6f);
    IntroVideoPlay();
}

// ---- the film

void Intro::IntroVideoPlay() {
    // Skipping and playing to the end meet in `IntroVideoEnd`; the flag tells them apart for the
    // analytics.
    level_.interface.get<VideoDialog>().Show("obj_intro_video", true, [this] { IntroVideoEnd(true); });
    motion_.play(film, "", [this] { IntroVideoEnd(false); });
    level_.audio.PlayAudio(Audio::Sfx, "aud_preintro");
    level_.audio.PlayAudio(Audio::Voc, "aud_preintro_voc");
    scene_[badge].alpha = 0;
    motion_.timer("tmr_intro_badge", badge_at, [this] { fade_to(engine_, badge, 1, .5f); });  // waits with the film
}

void Intro::IntroVideoEnd(bool skip) {
    level_.interface.get<VideoDialog>().Hide();
    motion_.pause(film, true);  // skipped in its last moments, it would end once more while it fades
    scene_.attach("tmr_intro_videoend", "cmn_timers");
    level_.audio.StopAudio(Audio::Sfx, "aud_preintro", .2f);
    level_.audio.StopAudio(Audio::Voc, "aud_preintro_voc", .2f);
    if (app_.platform.inDevices()) {
        app_.platform.analytics(analytics_film, skip ? "yes" : "no");
        app_.platform.set("loading_screen", "allowed");  // a device keeps its own picture up until here
    }
    // The paused film stays in place for these .6 seconds, and is stopped just before the room
    // changes.
    motion_.timer("tmr_intro_videoend", .6, [this] {
        motion_.stop(film);
        level_.room.GotoRoom("rm_menu");
    });
}

}  // namespace game
