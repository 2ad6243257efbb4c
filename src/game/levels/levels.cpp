#include "game/levels/levels.hpp"

#include "game/levels/level1/mod_level1.hpp"
#include "game/levels/level2/mod_level2.hpp"
#include "game/levels/level3/mod_level3.hpp"
#include "game/levels/levelext/mod_levelext.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/levels/secretroom/mod_secretroom.hpp"

#include <cstdlib>

namespace game {

std::span<const story::Chapter* const> chapters() {
    // DRAFT=level2 adds a chapter that is still being written.
    static const std::vector<const story::Chapter*> all = [] {
        std::vector<const story::Chapter*> list = {&story::chapter_1};
        const std::string_view drafts = std::getenv("DRAFT") ? std::getenv("DRAFT") : "";
        for (const story::Chapter* draft : {&story::chapter_2, &story::chapter_3, &story::chapter_ext})
            if (drafts.find(draft->name.text) != drafts.npos) list.push_back(draft);
        return list;
    }();
    return all;
}

std::map<std::string, LevelStart> all_levels() {
    std::map<std::string, LevelStart> levels;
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
