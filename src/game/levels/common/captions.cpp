/*
 * Works out which text a remark shows, from its variant and the kind of play, and hands it to the
 * caption bar.
 */
#include "game/levels/common/captions.hpp"

#include "game/interface/int_blackbartext.hpp"
#include "game/shared/app.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

void Captions::ShowBbtAbout(const std::string& object, const std::string& text, int variants, bool random,
                            const std::string& icon) {
    ProfileRecord& record = level_.app.record;
    if (!allows(record, Help::Captions)) return;
    const std::string& type = level_.progress.current;
    const std::string suffix = type == "ext" ? "_ce" : type == "scr" ? "_sc" : "";
    level_.scene["spr_int_blackbartext_icon"].picture =
        icon.empty() ? "" : "assets/levels/common/character_icon/" + icon;
    std::string number;
    if (variants > 1) {
        // Kept in the profile for each text. In turn it holds the variant to show next, so three
        // variants come as 1, 2, 3, 1; at random it holds the one shown last.
        int& counter = record.bbt.try_emplace(text, 1).first->second;
        int shown = counter;
        if (random) {
            while (shown == counter) shown = level_.engine.whole(1, variants);
            counter = shown;
        } else {
            counter = shown >= variants ? 1 : shown + 1;
        }
        number = "_" + std::to_string(shown);
    }
    std::string id = text + number + suffix;
    if (type == "scr" && !level_.engine.texts.has(id)) {  // a replay without words of its own has the story's
        id = text + number;
        // Erasing four characters leaves one underscore: "a_scr_b_1" becomes "a_b_1", and
        // "a_b_1_ce" is the last resort.
        if (const auto at = id.find("_scr_"); at != id.npos) id.erase(at, 4);
        if (!level_.engine.texts.has(id)) id += "_ce";
    }
    level_.interface.get<CaptionBar>().Show(id, {}, object);
}

}  // namespace game
