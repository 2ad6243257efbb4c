/*
 * Shows the map and the strategy guide, at several points of the chapters and from the menu. The
 * map's sights play to a room and an event and then mostly leave the opening to open_map, which
 * settles mode and tutorial before it presses the button. The guide is reached by its button or by
 * asking the widget for a page.
 */
#include "game/interface/int_strategy_guide.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/tutorial.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

using namespace game;

// Works on a level that is already playing. The mode and the tutorial page come before the press,
// so that the map opens in that mode and the page counts as shown.
static void open_map(const Stage& stage, int mode = Casual) {
    stage.app.UpdateGameMode(mode);
    stage.level().service<Tutorial>().TutorialSetShown("tutorial_page_13");
    stage.press("obj_int_button_map_button");
    stage.pass(.5);
}

static Sight map_of(const char* chapter, const char* room, const char* event) {
    // The room and the event are kept as pointers, so pass literals; the chapter is copied into
    // the sight's name at once.
    return {std::string("map_of_") + chapter, [=](const Stage& stage) {
                stage.play(room, event);
                open_map(stage);
            }};
}

// The menu builds the places for the occasion; a chapter shows its own.
static Sight guide_page(int page) {
    // The two seconds let the menu come up before its guide is asked for the page.
    return {"guide_page_" + std::to_string(page), [page](const Stage& stage) {
                stage.app.Start("menu");
                stage.pass(2);
                stage.level().interface.get<StrategyGuide>().Show(page);
            }};
}

static const Sights listed = {
    {"map_at_the_start",
     [](const Stage& stage) {
         stage.play();
         // Pressed directly and not through open_map, so the mode and the tutorial stay as play
         // has left them.
         stage.press("obj_int_button_map_button");
     }},
    {"map_late",
     [](const Stage& stage) {
         stage.play("rm_shore", "use_flask");
         // The lock is set before the map opens, so the map is drawn with it.
         stage.level().service<MapMarks>().LockMapRoom("corridor", true);
         open_map(stage);
         stage.point_at("spr_map_screen_1_hall");
     }},
    {"map_without_tasks",
     [](const Stage& stage) {
         stage.play("rm_shore", "use_flask");
         open_map(stage, Hardcore);
     }},
    map_of("level2", "rm_insidestation", "use_fishingrod"),
    map_of("level3", "rm_breakup", "use_goblet1"),
    map_of("levelext", "rm_mine", "use_scroll"),
    {"guide_contents",
     [](const Stage& stage) {
         stage.play();
         stage.press("obj_int_button_guide");
         stage.pass(1);
         // Waits for the guide to open first, since the pointer needs its contents page to be
         // there.
         stage.point_at("obj_int_strategy_guide_toc_chapter_3");
     }},
    {"guide_picture",
     [](const Stage& stage) {
         stage.play();
         stage.level().interface.get<StrategyGuide>().Show(3);
         stage.pass(1);
         stage.press("obj_int_strategy_guide_page_image_3");
     }},
    guide_page(1),
    guide_page(5),
    guide_page(16),
    guide_page(22),
};

}  // namespace tools
