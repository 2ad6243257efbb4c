// What the extras offer: pictures to keep, and other levels to play once the story has opened them.
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/message_box.hpp"
#include "game/levels/levels.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/levels/menu/rm_extra.hpp"
#include "game/levels/menu/transitions.hpp"
#include "game/platform/keepsakes.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
// "A | B" gives A and B.
std::vector<std::string> states_of(std::string picture) {
    // Each round takes off the front state with its bar, and what remains at the end is the last
    // one. A picture without a bar gives itself, and an empty one gives one empty state, so the
    // result has at least one entry and `front()` may be used on it.
    constexpr std::string_view bar = " | ";
    std::vector<std::string> states;
    for (std::size_t at; (at = picture.find(bar)) != picture.npos; picture.erase(0, at + bar.size()))
        states.push_back(picture.substr(0, at));
    states.push_back(picture);
    return states;
}
}  // namespace

bool Extras::won(const char* progress) const { return app_.record.progress[progress].common.gamewin; }

void Extras::message(const std::string& box) { level_.service<Dialogs>().DialogWindowShow("common", box); }

void Extras::ButtonSetClick() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_click_menu");
    // A gallery's press just asks; `keep_item` runs later, when the answer comes as
    // `Event_Keep_Confirmed`.
    if (current_screen->box) message(current_screen->box);
    else if (current_screen->name == "bonus_chapter") play_bonus_chapter();
}

void Extras::play_bonus_chapter() {
    if (!won("std")) return message("unlockextra");
    // Winning sets `gamewin` and clears `gamestart`, so a chapter that is won and not begun again
    // gets the message, while one under way is played on.
    if (won("ext") && !app_.record.progress["ext"].common.gamestart) return message("finishext");
    app_.record.currentprogress = "ext";
    engine_.pointer.cursor = CURSOR_DEFAULT;
    app_.play("ext");
}

void Extras::ReplayPlay(const Page& replays) {
    if (!won("ext")) return message("unlock_mg_and_ho");
    Transitions kept = Transitions::of(app_.record);
    // Stored before the level changes, so that `SetTransitions` can reopen the extras at this very
    // item.
    kept.current = replays.replays;
    kept.entry() = replays.current_number;
    kept.keep(app_.record);
    engine_.pointer.cursor = CURSOR_DEFAULT;
    replay(app_, replays.loc[replays.current_number - 1] + "_scr");
}

void Extras::SecretRoomPlay() {
    if (!won("ext")) return message("unlocksecret");
    // Set before the question below, so the secret room is already the current progress while the
    // player is being asked.
    app_.record.currentprogress = "secret";
    if (app_.record.progress["secret"].common.gamestart) return message("continuesecret");
    // Comes after the test for a game under way, so only a finished room is reset. Its win is
    // taken back as well, or it would still count as won while it is played anew.
    if (won("secret")) {
        ResetSecretroom(level_);
        app_.record.progress["secret"].common.gamewin = false;
    }
    engine_.pointer.cursor = CURSOR_DEFAULT;
    app_.play("secret");
}

// A screensaver is a folder of pictures, for the system's own slide show.
void Extras::keep_item() {
    const Page& gallery = *current_screen;
    const std::string item =
        engine_.texts.find("str_extra_file_" + gallery.name) + " " + std::to_string(gallery.current_number);
    const std::filesystem::path folder = engine_.texts.find("window_title");
    const std::vector<std::string> pictures = states_of(picture_of(gallery));
    MessageBox& box = level_.service<Dialogs>().get<MessageBox>();
    try {
        if (gallery.name != "screensaver") {
            // The file's name is taken from the path that `keep_picture` returns, and the box gets
            // its words before it is shown.
            box.set_params(folder, keep_picture(app_.platform, pictures.front(), folder / item).filename());
            return message("kept");
        }
        // The pictures are numbered from 1 inside a folder named after the item: two states give
        // files "1" and "2".
        for (std::size_t i = 0; i < pictures.size(); ++i)
            keep_picture(app_.platform, pictures[i], folder / item / std::to_string(i + 1));
        box.set_params(folder, item);
        message("keptscreen");
    } catch (const std::system_error& fault) {
        // A failure to write ends up here as a message with the system's reason instead of leaving
        // the handler.
        box.set_params(fault.code().message(), "");
        message("notkept");
    }
}

}  // namespace game
