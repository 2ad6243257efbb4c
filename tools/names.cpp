// Lists every name that the game knows, also those that it derives: objects, events, items, texts and sounds.

#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/level.hpp"
#include "game/shared/trace.hpp"
#include "tools/story_search.hpp"

#include <iostream>

using namespace game::story;

// Adds what it finds to the caller's set, so a name that several chapters or rooms share is kept
// once. Some fields may be empty; they go in as they are, and main leaves the empty string out
// when it prints.
static void collect(game::Level& level, std::set<std::string>& names) {
    level.scene.each([&](engine::Object& object) { names.insert({object.name, object.picture}); });
    for (const std::string& event : level.events.names()) names.insert(event);
    for (const auto& [event, hint] : level.story.hints) names.insert({event, hint.inv_obj});
    for (game::StoryRoom* room : level.story.rooms()) {
        // One refusal gives two names, the caption and the sound's path, both worked out from the
        // row and the place. Uses and feedback rows share this, so the two kinds of refusal are
        // named alike.
        const auto remark = [&](const Feedback& row, const std::string& place) {
            names.insert({caption_of(row, place), room->path("sfx", refusal_of(row, place))});
        };
        names.insert({room->path("env", "aud_" + short_name(room->row().name) + "_env"),
                      "bbt_" + short_name(room->row().name) + "_opn"});
        walk(room->row(), {.step = [&](const Step& step, const Mention&) {
                 // Whatever is neither Sound nor Voice falls to "env", so a new kind of step would
                 // be named there too unless it gets a case here.
                 const char* kind = step.kind == Step::Sound ? "sfx" : step.kind == Step::Voice ? "voc" : "env";
                 names.insert({step.object.text, step.clip.text, room->path(kind, step.object)});
             }});
        for (const Zone& zone : room->row().zones) {
            for (const Use& row : zone.uses) {
                // The sound's name comes from the event: "use_cane" asks for "aud_use_cane".
                names.insert(room->path("sfx", "aud_" + std::string(row.event)));
                remark(row.without, place_of(row, zone));
            }
            for (const Click& row : zone.clicks)
                names.insert(room->path("sfx", or_else(row.sound, "aud_" + std::string(row.event))));
            // A row may cover several places, and each of them gets its own caption and refusal.
            for (const Feedback& row : zone.feedback)
                for (Name place : row.places) remark(row, place.text);
            for (const Note& row : zone.notes) names.insert("bbt_" + short_name(row.small));
        }
    }
}

int main() {
    // Has to stay ahead of the loop, so that it is in force while the levels are built.
    game::redirect_trace([](std::string_view) {});  // a build has nothing to tell of it
    std::set<std::string> names;
    // The temporary StorySearch lives until this whole statement ends, so its level is still there
    // while collect reads it. Keeping the reference from level() for a later statement would leave
    // it dangling.
    for (const Chapter* chapter : game::chapters()) collect(tools::StorySearch(*chapter).level(), names);
    // The set is sorted, so the list comes out in the same order for the same names.
    for (const std::string& name : names)
        if (!name.empty()) std::cout << name << '\n';
}
