/*
 * Shows the jars found so far, each by a found and an unfound look. Update() sets both from the
 * collectibles and lets a jar that is new since the last opening appear by a fade, during which
 * the input is locked. Only a jar that is fully there answers the pointer.
 */
#include "game/levels/menu/rm_collectibles.hpp"

#include "game/levels/common/collectibles.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/menu/hover_window.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr float reveal_time = .6f;
constexpr HoverWindow window = {"collectibles_window",
                                "txt_collectibles_window_pop_text",
                                "txt_collectibles_window_description",
                                {166, 130},
                                {334, 240}};

std::string found_look(int jar) { return "anm_collectibles_item_" + std::to_string(jar) + "_1"; }
std::string unfound_look(int jar) { return "anm_collectibles_item_light_" + std::to_string(jar) + "_1"; }
}  // namespace

void JarsBoard::Init() {
    bind_button("obj_collectibles_btn_exit", "spr_collectibles_btn_exit_focus", [this] { Hide(); });
    bind_button("obj_collectibles_btn_close", "anm_collectibles_btn_close_focus", [this] { Hide(); });
    for (int jar = 1; jar <= jars.count; ++jar)
        window.bind(engine_, found_look(jar), "str_collectibles_jar_" + std::to_string(jar),
                    "str_collectibles_jar_description_" + std::to_string(jar));
}

void JarsBoard::Update() {
    const Collectibles& collectibles = level_.service<Collectibles>();
    for (int jar = 1; jar <= jars.count; ++jar) {
        // Found and revealed are kept apart: a jar found in play stays unfound on the shelf until
        // its fade has begun here.
        const bool found = collectibles.IsGetCollectibles(jars.event(jar)), shown = found && revealed(jars.event(jar));
        set_look(found_look(jar), shown);
        set_look(unfound_look(jar), !shown);
        scene_[found_look(jar)].input = shown;
        // Must follow set_look(), which stops fades of the same sprites, and the line above, which
        // keeps the jar deaf until the fade is over.
        if (found && !shown) ShowAnimPartCollect(jar);
    }
    const int sum = collectibles.CollectiblesGetDoneItems();
    scene_["txt_collectibles_count"].params = {std::to_string(sum), std::to_string(jars.count)};
    show_way_to_missing("txt_collectibles_missing", sum < jars.count);
}

void JarsBoard::ShowAnimPartCollect(int jar) {
    // Marked at the start, so a fade that is broken off is not repeated: the next opening shows
    // the jar at once.
    set_revealed(jars.event(jar));
    // Jars that appear together all take the same .6 s, so their unlocks also fall together.
    level_.items.Lock(true);
    // Key times count from the start. The old look stands full until .1 and is gone at .6, while
    // the jar rises from the first moment, so the two overlap.
    motion_.tween(unfound_look(jar), engine::Alpha, {{0, 0, 1}, {.1f, 0, 1}, {reveal_time, 0, 0}});
    motion_.tween(found_look(jar), engine::Alpha, {{0, 0, 0}, {reveal_time, 0, 1}}, {.end = [this, jar] {
                      level_.items.Lock(false);
                      scene_[found_look(jar)].input = true;
                  }});
}

}  // namespace game
