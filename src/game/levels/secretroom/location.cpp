/*
 * Prepares one location of the secret room and starts its play. The constructor builds the venue,
 * which has to be there before Init looks up the start object and the gates in the scene. Init
 * also registers every task with the search. Each Open brings the sparkles up to date and then
 * either shows the first tutorial page or starts the task.
 */
#include "game/levels/secretroom/location.hpp"

#include "game/levels/common/gates.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/secret/secret_search.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"

namespace game {

SecretLocation::SecretLocation(Level& level, const secret::Location& row)
    : level_(level), row_(row), short_name_(GetObjectName(row.room)) {
    build_venue(level, SceneFile(level.app.folders.assets / "levels" / level.name / row.room), row.room);
}

void SecretLocation::Init() {
    SecretSearch& search = level_.service<SecretSearch>();
    level_.scene["obj_" + short_name_ + "_timer_start"][engine::Pointing::Press] = [&search] { search.resume_clock(); };
    for (const secret::Task& task : secret::tasks) search.SecretroomhAddObj(row_.room, task.name);

    // Each location is tried, this one too; a gate that the scene lacks is passed over.
    for (const secret::Location& other : secret::locations)  // the scene file says which ways there are
        if (const std::string gate = "grm_" + short_name_ + "_" + std::string(GetObjectName(other.room));
            level_.scene.find(gate))
            level_.service<Gates>().bind(gate, other.room);

    const auto update_sparkles = [this] {
        const bool on = allows(level_.app.record, Help::SceneSparkles);
        level_.items.TurnChildGfx({row_.room}, row_.room, on ? "assets/levels/common/fx/sparkle_effect" : "");
    };
    level_.events.AddSubscriber("update_game_mode_" + short_name_, update_sparkles, row_.room);
}

void SecretLocation::PreOpen() { level_.audio.EnvPlay({row_.ambience}, 2.5f); }

void SecretLocation::Open() {
    level_.events.CallEventHandler("update_game_mode_" + short_name_);
    const std::string page = "tutorial_page_1_secret";
    // Comparing addresses finds the first location only because row_ refers to the table's own
    // row; a copy would not match. When the page is shown, no task starts here: the tutorial is
    // given its own start_task for that.
    Tutorial& tutorial = level_.service<Tutorial>();
    // It must not take the place of a page whose answer the search waits for.
    if (&row_ == secret::locations && tutorial.due(page) && !level_.interface.get<TutorialBox>().IsActive())
        tutorial.TutorialShow(page);
    else level_.service<SecretSearch>().StartMorhpTask();
}

}  // namespace game
