/*
 * One static table of chapters feeds both the map of level starters and the test of which progress
 * may stand in which level. The menu, the replays and the secret room are no chapters, so both
 * functions name them by hand.
 */
#include "game/levels/levels.hpp"

#include "game/levels/level1/mod_level1.hpp"
#include "game/levels/level2/mod_level2.hpp"
#include "game/levels/level3/mod_level3.hpp"
#include "game/levels/levelext/mod_levelext.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/levels/secretroom/mod_secretroom.hpp"

namespace game {

std::span<const story::Chapter* const> chapters() {
    static constexpr const story::Chapter* all[] = {&story::chapter_1, &story::chapter_2, &story::chapter_3,
                                                    &story::chapter_ext};
    return all;
}

bool belongs_to(std::string_view level, std::string_view progress) {
    for (const story::Chapter* chapter : chapters())
        if (chapter->name == level) return chapter->progress == progress;
    // No chapter can be asked about these three: "levelscr" goes with "scr" alone, and "menu" just
    // with an empty progress.
    for (const auto& [extra, its_own] : {std::pair{"levelscr", "scr"}, {"secretroom", "secret"}, {"menu", ""}})
        if (level == extra) return progress == its_own;
    return true;  // it may come with a later version
}

std::map<std::string, LevelStart> all_levels() {
    std::map<std::string, LevelStart> levels;
    // The starter keeps the bare pointer, which stays good because the chapters are globals.
    for (const story::Chapter* chapter : chapters())
        levels[chapter->name.text] = [chapter](Level& level, const std::string& key) {
            start_chapter(level, *chapter, key);
        };
    levels["menu"] = start_menu;
    levels["levelscr"] = start_levelscr;
    levels["secretroom"] = start_secretroom;
    return levels;
}

}  // namespace game
