/*
 * Turns each menu entry into a dialog, a change of room or a page in the browser. Most only name
 * their target; playing, the credits and the pages first look at the state they are called in.
 */
#include "game/dialogs/menu_commands.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/levels/common/boards.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

void MenuPlay(Level& level) {
    // A story that has been started or won leads to a choice of what to play; an untouched one
    // goes straight to the mode for a new game.
    const ProgressCommon& story = level.app.record.progress["std"].common;
    if (story.gamestart || story.gamewin) level.service<Dialogs>().DialogWindowShow("playchoice");
    else level.service<Dialogs>().DialogWindowShow("gamemode", "newgame");
}

void MenuCredits(Level& level) {
    // With no current room the credits are entered as an ordinary room. Otherwise they are entered
    // without the interface, and the open subrooms are closed after that.
    if (level.room.GetCurrentRoom().empty()) return level.room.GotoRoom("rm_credits");
    EnterRmWithoutInterface(level, "rm_credits");
    level.subroom.CloseSubRoomAll();
}

void MenuOptions(Level& level) { level.service<Dialogs>().DialogWindowShow("options", "menu"); }
void MenuQuit(Level& level) { level.service<Dialogs>().DialogWindowShow("common", "quit"); }
void MenuExtra(Level& level) { level.room.GotoRoom("rm_extra"); }
void MenuProfile(Level& level) { level.service<Dialogs>().DialogWindowShow("profile"); }
void MenuSneakPeak(Level& level) { level.room.GotoRoom("rm_sequel"); }

void open_page(App& app, const std::string& key) {
    const engine::Texts& texts = app.engine.texts;
    const std::string address = app.platform.value(key);
    // The word "empty" in the configuration counts as no address, just like a blank value.
    if (address.empty() || address == "empty") app.tell(texts.find("str_trouble_no_address"));
    else if (!app.platform.open_address(address)) app.tell(texts.find("str_trouble_no_page", {&address, 1}));
}

}  // namespace game
