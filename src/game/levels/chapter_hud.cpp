// The widgets of a chapter, with their place in the drawing order. Of equal z the later one lies on top.
#include "game/interface/int_achievements.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_all_collectibles.hpp"
#include "game/interface/int_button_collectibles.hpp"
#include "game/interface/int_button_guide.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_info.hpp"
#include "game/interface/int_button_lock.hpp"
#include "game/interface/int_button_map.hpp"
#include "game/interface/int_button_menu.hpp"
#include "game/interface/int_button_mini_ho.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_button_task.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_character.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_dialog_story.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_itempanel.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_panel_notification.hpp"
#include "game/interface/int_pause.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_power.hpp"
#include "game/interface/int_slider.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/level.hpp"

namespace game {

// Adds the widgets one after another, each with its z, so that both the numbers and the order of
// the lines decide what covers what. The level's chapter has to be set beforehand: without one
// there is no power gauge, map or room slider, and code that wants one of those has to allow for
// its absence.
void add_chapter_hud(Level& level) {
    Interface& hud = level.interface;
    hud.add<ItemView>(9);
    hud.add<Inventory>(9);
    hud.add<PinButton>(0);
    hud.add<TaskButton>(1);
    // Compared by address, so the chapter has to be the very object that chapters() lists; the
    // first of them goes without a gauge.
    if (level.chapter && level.chapter != chapters().front()) hud.add<PowerGauge>(1);
    hud.add<InfoButton>(9);
    hud.add<ResetButton>(9);
    hud.add<HintButton>(11);
    hud.add<SkipButton>(12);
    hud.add<HintDialog>(0);
    hud.add<TaskDialog>(20);
    hud.add<GuideButton>(20);
    hud.add<MapButton>(20);
    hud.add<MenuButton>(21);
    if (level.chapter) hud.add<Map>(26);
    hud.add<StrategyGuide>(28);

    hud.add<TaskPanel>(10);
    hud.add<ItemPanel>(16);
    // Has the hint button's 11 too, and by its later place the marker comes over the button.
    hud.add<HintMarker>(11);
    hud.add<CompletionDialog>(22);
    hud.add<MiniSearchPanel>(18);

    hud.add<AchievementPopup>(18);
    hud.add<BonusTab>(18);
    hud.add<PieceCounter>(18);
    hud.add<JarCounter>(18);
    hud.add<MorphCounter>(18);

    // One more than the caption bar's 1500, so the veil covers captions although it is added
    // before them.
    hud.add<LockVeil>(1501);
    // Stays under the shared layer of the play's widgets, which widget.cpp puts at 8.5.
    hud.add<ZoneFrame>(8);
    if (level.chapter) hud.add<RoomSlider>(-1);

    hud.add<CaptionBar>(1500);
    hud.add<Tooltip>(27);
    hud.add<MessageDialog>(26);
    hud.add<VideoDialog>(26);
    // Equal to the menu button's 21, so by its later place this dialog covers the button.
    hud.add<StoryDialog>(21);
    hud.add<NotificationPanel>(0);
    hud.add<Conversation>(9);
    hud.add<TutorialBox>(27);
    hud.add<PauseVeil>(10000000);

    // Last in line, so it covers whatever has the same z.
    hud.add<WindowStack>(WindowStack::usual_z);
}

}  // namespace game
