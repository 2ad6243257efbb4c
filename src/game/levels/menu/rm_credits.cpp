/*
 * Clones a line of text into one column for each numbered credits string, scrolls the column
 * upward, fades the screen and leaves it. `PreOpen` notes the room underneath, holds the play
 * there and marks a finished story as won; `Open` builds the lines on the first visit and starts
 * the scroll. The end of the scroll and the quit button both come to `leave`, where `open_` lets
 * the first through and turns a second away. `Close` gives the play back and returns the column to
 * its rest.
 */
#include "game/levels/menu/rm_credits.hpp"

#include "game/interface/button.hpp"
#include "game/levels/common/boards.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>
#include <utility>

namespace game {

using namespace engine;

namespace {
struct Track {
    const char* path;
    float seconds;
};
constexpr Track namePlayEnv[] = {{"aud_final_mus", 99}};

struct Ending {
    const char *progress, *outro;
};
constexpr Ending endings[] = {{"std", "see_outro_3"}, {"ext", "see_outro_lvl4"}};

const std::string column = "obj_credits_screens", music_timer = "tmr_credits_musenv";
constexpr Point column_rest{512, 410};
constexpr float first_line = 320, body_line = 30, heading_line = 50, border = 20, scroll_time = 190, fade_time = 2;

// In the string table " /" ends a line.
std::string with_line_ends(std::string words) {
    // Three characters go, the two of the mark and the one behind it, so a mark inside a text
    // needs a space after it: "A / B" becomes "A\nB". At the very end `replace` takes what is
    // left.
    for (std::size_t at; (at = words.find(" /")) != words.npos;) words.replace(at, 3, "\n");
    return words;
}

// Counts line ends, not lines: "A / B /" gives 2, and a text without a mark still takes up 1.
float lines_in(const std::string& words) {
    return static_cast<float>(std::max<std::ptrdiff_t>(1, std::ranges::count(words, '\n')));
}
}  // namespace

void Credits::Init() {
    engine_.pointer.cursor = CURSOR_DEFAULT;
    make_button(engine_, {.area = "obj_credits_btn_quit",
                          .glow = "spr_credits_btn_quit_focus",
                          .press = [this] { Exit(); },
                          .in = Linear,
                          .out = Linear,
                          .hover =
                              [this](bool over) {
                                  if (over) level_.audio.PlayAudio(Audio::Sfx, "aud_menter_menu");
                              }});
}

void Credits::PreOpen() {
    current_room_ = level_.room.GetCurrentRoom();
    if (level_.subroom.IsInSubRoom()) scene_["subroom"].input = false;
    if (!current_room_.empty()) hold_play(true);
    scene_["spr_credits_logo_ce"].visible = true;
    level_.audio.StopMusEnv();
    CreditsPlayEnv(0);

    // At once, so that a story counts as won even if the game is closed now.
    const std::string& type = app_.record.currentprogress;
    if (mark_won()) app_.platform.placement("after_outro_" + type);
    if (type != "std" && type != "ext") return;
    app_.save();
    app_.save_settings();
}

void Credits::Open() {
    // The lines are clones that stay in the scene, so a second build would double them.
    if (!std::exchange(init_complete_, true)) CreateScreen();
    scene_[name].input = open_ = true;
    scroll();
}

void Credits::PreClose() { level_.audio.StopMusEnv(); }

void Credits::Close() {
    open_ = false;
    level_.audio.StopAllMus();
    // Otherwise the timer would start the music again after the screen has closed.
    motion_.stop(music_timer);
    for (const Track& track : namePlayEnv) level_.audio.StopAudio(Audio::Env, track.path, 2.5f);
    if (!current_room_.empty()) {
        hold_play(false);
        level_.audio.PlayMusEnv();
    }
    if (level_.subroom.IsInSubRoom()) scene_["subroom"].input = true;
    motion_.stop_tweens(column);
    scene_[column].x = column_rest.x, scene_[column].y = column_rest.y;
}

void Credits::hold_play(bool held) { held ? hide_play_hud(level_) : ExitRmWithoutInterface(level_); }

void Credits::CreditsPlayEnv(std::size_t index) {
    const Track& track = namePlayEnv[index % std::size(namePlayEnv)];
    level_.audio.StopAllMus();
    level_.audio.EnvPlay({track.path}, .5f);
    // The index keeps growing and is wrapped on use; with one track, that track starts anew every
    // 99 seconds.
    motion_.timer(music_timer, track.seconds, [this, index] { CreditsPlayEnv(index + 1); });
}

// ---- the lines

void Credits::CreateScreen() {
    float y = first_line;
    // The numbers must run without a gap, since the first one missing ends the credits.
    for (int number = 1; engine_.texts.has("credits_text_" + std::to_string(number)); ++number) add_line(number, y);
    heiht_all_ = y - first_line;
    for (const char* model : {"obj_credits_screen_1", "obj_credits_screen_2"})
        scene_[model].visible = false, scene_[model].alpha = 0;
}

// A title with a body, or else a heading. Every text hangs down from its line.
void Credits::add_line(int number, float& y) {
    const std::string id = "credits_text_" + std::to_string(number), suffix = "_clone_" + std::to_string(number);
    const auto put = [&](const std::string& text, const std::string& words_id) {
        const std::string words = with_line_ends(engine_.texts.find(words_id));
        // For a text of nothing but line ends, npos + 1 is 0 and the text becomes empty. The count
        // returned below is of the untrimmed words, so a closing line end still adds to the
        // height.
        set_words(text + suffix, words.substr(0, words.find_last_not_of('\n') + 1));
        Object& object = scene_[text + suffix];
        object.y += engine_.text_size(object).y / 2;
        return lines_in(words);
    };
    if (engine_.texts.has(id + "_1")) {
        scene_.clone(scene_["obj_credits_screen_2"], scene_[column], suffix).y = y;
        put("txt_credits_2", id);
        // The body alone sets the height, not the title: three lines take 3 * 30 + 20 = 110.
        y += body_line * put("txt_credits_2_1", id + "_1") + border;
    } else {
        // A heading has the border on both sides: with y at 320 it is put at 340, and after one
        // line the next entry starts at 340 + 50 + 20 = 410.
        scene_.clone(scene_["obj_credits_screen_1"], scene_[column], suffix).y = y += border;
        y += heading_line * put("txt_credits_1", id) + border;
    }
}

void Credits::scroll() {
    const auto fade = [this] {
        motion_.tween(name, Alpha, {{0, 0, 1}, {fade_time, 0, 0}}, {.end = [this] { leave(); }});
    };
    // The time is fixed, so longer credits move faster: a height of 3000 goes from 410 to -3500,
    // about 21 units a second.
    motion_.tween(column, Y, {{0, 0, column_rest.y}, {scroll_time, 0, 500 - heiht_all_ - 1000}}, {.end = fade});
}

// ---- the way out

bool Credits::Back() {
    Exit();
    return true;
}

void Credits::Exit() {
    if (!open_) return;
    scene_[name].input = false;
    leave();
    click();
}

void Credits::leave() {
    if (!std::exchange(open_, false)) return;
    // When the player quits during the last fade, that fade must not go on to its own end.
    motion_.stop_tweens(name, Alpha);
    motion_.stop_tweens(column);  // or its end would begin the last fade behind the player's back
    level_.audio.StopAllMus();
    if (!mark_won()) return level_.room.GotoRoom(current_room_.empty() ? "rm_menu" : current_room_);
    app_.save_settings();
    engine_.pointer.cursor = CURSOR_DEFAULT;
    app_.LevelSwitch("menu", "game");
}

// False while the story that is being played has not come to its end.
bool Credits::mark_won() {
    for (const auto& [type, outro] : endings) {
        Progress& story = app_.record.progress[type];
        const auto seen = story.events.find(outro);
        // An event that was never recorded counts as not done, and must be ruled out before `done`
        // is read.
        if (app_.record.currentprogress != type || seen == story.events.end() || !seen->second.done) continue;
        story.common.gamewin = true;
        story.common.gamestart = false;
        return true;
    }
    return false;
}

}  // namespace game
