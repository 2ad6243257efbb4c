/*
 * Shows the extras menu for a profile that is filled in by hand, and two finds within a chapter.
 * The helper writes progress, collectibles and awards into the record, switches to the menu and
 * then works through a list of presses. The record is filled before the switch, so the menu starts
 * with it. The last two sights play a level instead and press or call up what they show.
 */
#include "game/interface/int_achievements.hpp"
#include "game/levels/common/awards.hpp"
#include "game/levels/common/collectibles.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

using namespace game;

// The extras of somebody who has come far, after these presses.
static Sight extras(const std::string& name, std::vector<std::string> presses, std::string rests_on = {},
                    Configuration configuration = {}) {
    // Copies its arguments, because the sight is arranged long after the list has been built.
    const auto arrange = [=](const Stage& stage) {
        ProfileRecord& record = stage.app.record;
        stage.app.profiles.add("Ann");
        record.progress["std"].common.chapter = "level3";
        // The ending of the name decides whether both stories count as won: "pieces" and
        // "pieces_won" have the same presses and differ in this alone. Renaming a sight can
        // therefore change its picture.
        record.progress["std"].common.gamewin = record.progress["ext"].common.gamewin = name.ends_with("_won");
        for (int jar : {1, 2, 3, 4, 6, 7, 8, 10, 12}) record.collectibles.insert(jars.event(jar));
        // Nine pieces are found; 7, 8 and 11 are missing.
        for (int piece : {1, 2, 3, 4, 5, 6, 9, 10, 12}) {
            record.collectibles2.insert(puzzle_pieces.event(piece));
            // Piece 12 is found but left out of the achievements' show set, so the record holds
            // one piece that differs from the other eight.
            if (piece != 12) record.achievements.show.insert(puzzle_pieces.event(piece));
        }
        // These are positions in the awards table, so reordering that table changes which awards
        // are done here.
        for (int award : {0, 1, 4, 5, 6, 8, 11, 12, 14, 15, 16}) record.achievements.done.emplace(awards[award].id);
        stage.app.LevelSwitch("menu", "extra");
        stage.pass(1);
        // The pause follows each press, which gives a page time to open before a button on it is
        // pressed, as with "btn_extra_music" and then "btn_extra_music_2".
        for (const std::string& button : presses) stage.press(button), stage.pass(1.3);
        // With no name given, the pointer is left where the presses have put it.
        if (!rests_on.empty()) stage.point_at(rests_on);
    };
    return {"extras_" + name, arrange, std::move(configuration)};
}

static const Sights listed = {
    extras("wallpapers", {}),
    extras("conceptart", {"btn_extra_conceptart"}),
    extras("screensaver", {"btn_extra_screensaver", "btn_extra_set"}),
    extras("music", {"btn_extra_music", "btn_extra_music_2"}),
    extras("bonus_chapter", {"btn_extra_bonus_chapter"}),
    extras("on_a_phone_won", {"btn_extra_bonus_chapter"}, "", {{"platform", "android"}}),
    extras("replayho", {"btn_extra_replayho"}),
    extras("replaymg_won", {"btn_extra_replaymg"}, "btn_extra_replaymg_play"),
    extras("achievements", {"btn_extra_achievements"}, "spr_achievements_fin_5_ho_withouthint"),
    extras("jars_won", {"btn_extra_collectibles"}, "anm_collectibles_item_1_1"),
    extras("pieces", {"btn_extra_collectibles_2"}),
    extras("pieces_won", {"btn_extra_collectibles_2"}),
    extras("pieces_near", {"btn_extra_collectibles_2", "obj_collectibles2_lvl_2"}),
    extras("pieces_whole", {"btn_extra_collectibles_2", "obj_collectibles2_lvl_1"}),
    {"extras_fan_and_achievement",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "use_cane");
         stage.press("obj_int_button_all_collectibles_button");
         stage.level().interface.get<AchievementPopup>().Show("not_skip_ho_2");
     }},
    {"extras_find",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "use_cane");
         // Set after play and before the press, so the find is made in this mode.
         stage.app.UpdateGameMode(Advanced);
         stage.press("spr_hotelroom_collect_morph_item");
     }},
};

}  // namespace tools
