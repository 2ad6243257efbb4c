/*
 * Records finds of the three sets and shows them. take() is the gate for all three: it refuses a
 * wrong or repeated find and marks a good one as collected, so a count made after it includes the
 * new find. Jars and morphing objects then freeze and play an effect, after which the event's
 * handlers run; pieces only line up for their counter. Loading calls the handlers of what was
 * collected before.
 */
#include "game/levels/common/collectibles.hpp"

#include "game/interface/int_button_collectibles.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
constexpr const char* piece_timer = "tmr_int_collectibles2_give";
constexpr double between_pieces = 4.8;  // a counter has come and gone by then
}  // namespace

int Collection::number_of(std::string_view name) const {
    // Compares whole names, so "get_collect_item_14" with 13 jars, or a number written "01", gives
    // 0.
    if (name.starts_with(prefix))
        for (int number = 1; number <= count; ++number)
            if (name == event(number)) return number;
    return 0;
}

Collectibles::Collectibles(Level& level) : level_(level) {
    level.scene.create(engine::Kind::Timer, piece_timer, "cmn_timers");
}

bool Collectibles::found(const Collection& set, std::string_view event) const {
    return set.number_of(event) && level_.progress.IsCollected(event);
}

int Collectibles::count(const Collection& set) const {
    int sum = 0;
    for (int number = 1; number <= set.count; ++number) sum += level_.progress.IsCollected(set.event(number));
    return sum;
}

void Collectibles::load(const Collection& set) {
    for (int number = 1; number <= set.count; ++number)
        if (level_.progress.IsCollected(set.event(number))) level_.events.CallEventHandler(set.event(number));
}

std::string Collectibles::in_room(const char* prefix, const std::string& suffix) const {
    // With "attic" from GetObjectName, the prefix "obj_" and the suffix "_collect_item" make
    // "obj_attic_collect_item".
    return prefix + std::string(GetObjectName(level_.room.GetCurrentRoom())) + suffix;
}

void Collectibles::flicker(const std::string& group, const std::string& item) {
    level_.items.Flicker(in_room("obj_", group), in_room("obj_", "_collect" + item),
                         in_room("obj_", "_replace" + item));
}

// What is caught shows its true shape.
void Collectibles::hold_still(const std::string& item) {
    for (const auto& [look, alpha] : {std::pair{"_collect", 1.f}, {"_replace", 0.f}}) {
        const std::string name = in_room("obj_", look + item);
        // The flicker has to stop first, or it would go on changing the alpha set below.
        level_.engine.motion.stop_tweens(name, engine::Alpha);
        level_.scene[name].alpha = alpha;
        level_.scene[name].input = false;
    }
}

bool Collectibles::teaches() const {
    return level_.progress.common().chapter == "level1" && level_.progress.IsEventStart("see_tutorial");
}

bool Collectibles::take(const Collection& set, const std::string& event, const char* tutorial_page) {
    if (!set.number_of(event) || level_.progress.IsCollected(event)) return false;
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_morphing");
    if (teaches()) level_.service<Tutorial>().TutorialShow(tutorial_page);
    level_.progress.SetCollected(event);
    return true;
}

void Collectibles::GetCollectItem(int number) {
    const std::string event = jars.event(number);
    if (!take(jars, event, "tutorial_page_20")) return;
    hold_still("_item");
    // The event is copied, for the effect may end after this call has returned. A second click
    // until then is refused, as the jar is collected already, though its event is not marked as
    // done here until the effect ends.
    level_.items.PlayEffectHO(in_room("spr_", "_collect_item"), [this, event] {
        level_.progress.SetEventDone(event);
        level_.events.CallEventHandler(event);
    });
    if (auto* counter = level_.interface.find<JarCounter>()) counter->announce(count(jars));
}

void Collectibles::GetCollect2Done(const std::string& event) {
    if (!take(puzzle_pieces, event, "tutorial_page_23")) return;
    ++pieces_waiting_;
    if (!counting_pieces_) count_next_piece();
}

// Shows one waiting piece and calls itself again after 4.8 seconds. With a second piece found
// meanwhile, the next call shows it; the one after finds none waiting and clears the flag, so a
// later find shows at once. The number announced is the total at that moment, not the piece's
// place in the line.
void Collectibles::count_next_piece() {
    counting_pieces_ = pieces_waiting_ > 0;
    if (!counting_pieces_) return;
    --pieces_waiting_;
    level_.engine.motion.timer(piece_timer, between_pieces, [this] { count_next_piece(); });
    if (auto* counter = level_.interface.find<PieceCounter>()) counter->announce(count(puzzle_pieces));
}

void Collectibles::GetMorphItem(const std::string& event) {
    if (!take(morphs, event, "tutorial_page_26")) return;
    if (teaches()) level_.service<Tutorial>().TutorialSetShown("tutorial_page_25");
    level_.service<Achievements>().CountGetMorphCollect();
    // Done at once, unlike a jar's event; only the handlers wait for the effect.
    level_.progress.SetEventDone(event);
    hold_still("_morph_item");
    level_.items.PlayEffectHO(in_room("spr_", "_collect_morph_item"),
                              [this, event] { level_.events.CallEventHandler(event); });
    if (auto* counter = level_.interface.find<MorphCounter>()) counter->announce(count(morphs));
}

}  // namespace game
