/*
 * Fills a level with screens from one table, in which each row pairs a factory with a flag.
 * start_menu() makes the whole menu: interface, way of entry, all screens, then MenuLoad().
 * add_menu_modules() adds just the flagged ones to the level of a chapter, which has its own
 * interface. A new screen needs no more than a row in the table.
 */
#include "game/levels/menu/mod_menu.hpp"

#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_pause.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/menu/rm_achievements.hpp"
#include "game/levels/menu/rm_collectibles.hpp"
#include "game/levels/menu/rm_collectibles2.hpp"
#include "game/levels/menu/rm_credits.hpp"
#include "game/levels/menu/rm_extra.hpp"
#include "game/levels/menu/rm_intro.hpp"
#include "game/levels/menu/rm_menu.hpp"
#include "game/levels/menu/rm_moregames.hpp"
#include "game/levels/menu/rm_sequel.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {

// A row holds a plain function pointer, so the table can be constexpr and no screen exists before
// a level asks for it.
struct Entry {
    std::unique_ptr<Screen> (*make)(Level&);
    bool in_chapters = false;  // can also be opened in the middle of the play
};
// One such function arises for each type of screen, all with the same signature, as the table
// requires.
template <class S> std::unique_ptr<Screen> make(Level& level) { return std::make_unique<S>(level); }

// clang-format off
constexpr Entry screens[] = {
    {make<Intro>},
    {make<MainMenu>},
    {make<StoreLinks>},
    {make<Credits>, true},
    {make<SneakPeek>},
    {make<Extras>},
    {make<AchievementsBoard>, true},
    {make<JarsBoard>, true},
    {make<PiecesBoard>, true},
};
// clang-format on

void add_menu_hud(Interface& hud) {
    hud.add<WindowStack>(WindowStack::usual_z);
    hud.add<PauseVeil>(666);
    hud.add<VideoDialog>(3);
    hud.add<HintMarker>(4);
    hud.add<StrategyGuide>(5);
    hud.add<Tooltip>(6);
    hud.add<ZoneFrame>(8);
    hud.add<CaptionBar>(1500);
    hud.add<LockVeil>(1501);
}

void add_screens(Level& level, bool in_chapter) {
    for (const Entry& entry : screens) {
        // In a chapter this leaves the credits and the three boards.
        if (in_chapter && !entry.in_chapters) continue;
        std::unique_ptr<Screen> screen = entry.make(level);
        // Copied out first, because the pointer is moved away in the same call that needs the
        // name. From there on the level owns the screen.
        const std::string name = screen->name;
        if (in_chapter) level.add_screen(name, std::move(screen));
        else level.add(name, std::move(screen));
    }
}

}  // namespace

void start_menu(Level& level, const std::string& parameter) {
    add_menu_hud(level.interface);
    // Stored before any screen is made, so that each finds it whenever it looks.
    level.service<Menu>().enter_from = parameter;
    add_screens(level, false);
    level.MenuLoad(parameter);
}

void add_menu_modules(Level& level) { add_screens(level, true); }

}  // namespace game
