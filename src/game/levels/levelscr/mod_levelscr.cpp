/*
 * Builds the level in which a mini-game or scene is replayed, out of the venues of all chapters.
 * replay() writes the wanted room into the "scr" progress and switches the level; start_levelscr()
 * then sets up the interface, adds the venues and loads the level with a list of events. That list
 * and the public names come from the same walk over the chapters, each_venue(), so their order
 * agrees.
 */
#include "game/levels/levelscr/mod_levelscr.hpp"

#include "game/interface/int_achievements.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_collectibles.hpp"
#include "game/interface/int_button_info.hpp"
#include "game/interface/int_button_lock.hpp"
#include "game/interface/int_button_menu.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_character.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_dialog_story.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_itempanel.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_panel_notification.hpp"
#include "game/interface/int_pause.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/story/venue.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

namespace game {

namespace {

// The venues of a chapter are gone through twice, once for each kind, which puts every "mg" before
// the first "ho" without sorting. A venue with another prefix is passed over.
void each_venue(const std::function<void(const story::Chapter&, const story::Venue&)>& visit) {
    for (const story::Chapter* chapter : chapters())
        for (const std::string_view kind : {"mg", "ho"})
            for (const story::Venue* venue : chapter->venues)
                if (GetObjectPrefix(venue->name) == kind) visit(*chapter, *venue);
}

// There is no hint, no map and no guide; nothing is carried, and nothing can be skipped.
void add_replay_hud(Interface& hud) {
    hud.add<PauseVeil>(10000000);
    hud.add<MenuButton>(21);
    hud.add<SkipButton>(12);
    hud.add<InfoButton>(9);
    hud.add<ResetButton>(9);
    hud.add<Inventory>(9);
    hud.add<TaskPanel>(10);
    hud.add<HintMarker>(11);
    hud.add<CompletionDialog>(9);
    hud.add<PinButton>(0);
    hud.add<LockVeil>(1501);
    hud.add<ZoneFrame>(8);
    hud.add<ItemPanel>(13);
    hud.add<Tooltip>(14);
    hud.add<CaptionBar>(1500);
    hud.add<MessageDialog>(16);
    hud.add<VideoDialog>(17);
    hud.add<StoryDialog>(18);
    hud.add<NotificationPanel>(0);
    hud.add<Conversation>(8);
    hud.add<TutorialBox>(20);
    hud.add<WindowStack>(WindowStack::usual_z);
    hud.add<ItemView>(9);
    hud.add<AchievementPopup>(25);
    hud.add<PieceCounter>(25);
    hud.add<JarCounter>(25);
    for (const char* widget : {"int_button_skip", "int_inventory"}) {
        hud.WidgetSetVisible(widget, false);
        hud.WidgetSetInput(widget, false);
    }
}

// For the developers' lists; there is no way through them, so no hint follows it.
std::span<const story::Walk> replay_events() {
    // Built on the first call and kept for good: the walks below are given the c_str() of these
    // strings, so the list must be full before they are made and must not change afterwards.
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all;
        for (const std::string& replay : replay_names()) {
            const std::string name(GetObjectName(replay));
            // A scene gives two events, its opening and then its win; a mini-game gives the win
            // alone.
            if (GetObjectPrefix(replay) == "ho") all.push_back("opn_" + name);
            all.push_back("win_" + name);
        }
        return all;
    }();
    static const std::vector<story::Walk> events = [] {
        std::vector<story::Walk> all;
        for (const std::string& name : names) all.push_back({name.c_str()});
        return all;
    }();
    return events;
}

}  // namespace

// The suffix sets a replay apart from the venue it is made of: "mg_light" becomes "mg_light_scr".
std::vector<std::string> replay_names() {
    std::vector<std::string> names;
    each_venue([&](const auto&, const story::Venue& venue) { names.push_back(std::string(venue.name) + "_scr"); });
    return names;
}

// The record is filled in before the switch, so that it already speaks of this replay when the new
// level reads it. The name should be one of replay_names().
void replay(App& app, const std::string& name) {
    app.record.currentprogress = "scr";
    ProgressCommon& common = app.record.progress["scr"].common;
    common.gamestart = true;
    common.currentroom = name;
    common.chapter = "levelscr";
    app.LevelSwitch("levelscr");
}

void start_levelscr(Level& level, const std::string& key) {
    add_replay_hud(level.interface);
    level.service<Port>().fixUI();
    // Each venue goes in with the name of its own chapter, not that of this level.
    each_venue([&](const story::Chapter& chapter, const story::Venue& venue) {
        add_venue(level, venue, chapter.name.text, Policy::Replay);
    });
    // The hints and the load below share one list. A span owns nothing, but the list behind it is
    // static and outlives the level.
    level.service<Hints>().walkthrough = replay_events();
    // The first room stands in as the starting one. front() needs a list that is not empty, so
    // this has to come after the venues have been added.
    level.LevelLoad("scr", level.room_names().front(), replay_events(), key);
    level.audio.begin_rotation();
}

}  // namespace game
