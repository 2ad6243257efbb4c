/*
 * Gives a challenge a place of its own, apart from the rooms, and ties its outcome to the story.
 * add_venue() builds the scene first and then adds the module, whose Init makes the challenge,
 * sets what follows a win, and adds the exit, the prize and the hints. Later hooks are passed on
 * to the challenge. What has been won or taken is read from the level's progress, not kept here,
 * so a load finds it again. Under the replay policy the exit is erased and none of the ties to the
 * story are made.
 */
#include "game/levels/common/story/venue.hpp"

#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/gates.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/app.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {

using story::short_name;

class VenueModule : public Module {
public:
    VenueModule(Level& level, const story::Venue& row, Owner owner)
        : level_(level), row_(row), owner_(std::move(owner)) {}

    void Init() override {
        challenge_ = row_.make(level_, owner_);
        // The story gets a bare pointer; the module owns the challenge, which exists only from
        // Init on, so no other hook may run before it.
        level_.story.challenges[challenge_->event()] = challenge_.get();
        // There is no scene between the win and what follows it, so the end is called at once.
        challenge_->play = [](const std::function<void()>& end) { end(); };
        // After a win a replay returns to the menu, a finale plays if there is one, and otherwise
        // the player goes on to leads_to, or back to the room if that is empty. With taken_by and
        // no finale nothing happens yet: the player stays until the prize is pressed.
        challenge_->after = [this] {
            if (challenge_->replay()) level_.app.LevelSwitch("menu", "extra");
            else if (row_.finale.event) play_finale();
            else if (!row_.taken_by) level_.room.GotoRoom(story::or_else(row_.leads_to, row_.room.text));
        };
        // Leaves before any hint, relation or prize is set up, so a replay does not touch the
        // story.
        if (challenge_->replay()) return level_.scene.erase(exit_name());
        if (owner_.place.starts_with("mg_")) level_.interface.get<ItemView>().PreviousLoc(owner_.place, row_.room.text);
        level_.relations[owner_.place] = row_.room.text;
        if (level_.chapter && level_.chapter->start_room == owner_.place) {  // no gate leads here, and none away
            level_.story.hints[challenge_->event()] = {.type = "win", .room = owner_.place, .zz = owner_.place};
            return;
        }
        add_exit();
        if (!row_.finale.event) add_prize();
        level_.story.hints[challenge_->event()] = {.type = "win",
                                                   .room = row_.room.text,
                                                   .zz = owner_.place,
                                                   .zz_gate = gate_of(row_),
                                                   .use_place = gate_of(row_)};
        // The finale's event gets the same hint as the win, so the way still leads here while only
        // the finale is missing.
        if (row_.finale.event) level_.story.hints[row_.finale.event.text] = level_.story.hints[challenge_->event()];
    }

    void PreOpen() override {
        challenge_->PreOpen();
        // The shade is set to 0 before the venue is shown, as its finale starts as soon as it has
        // opened.
        if (finale_is_due()) level_.story.apply(story::shade(row_.name, 0));
    }
    void Open() override {
        challenge_->Open();
        if (finale_is_due()) play_finale();
    }
    void PreClose() override { challenge_->PreClose(); }
    void Close() override { challenge_->Close(); }
    void Reset() override { challenge_->Reset(); }
    void Skip() override { challenge_->Skip(); }
    void HoComplete() override { challenge_->HoComplete(); }

private:
    // Asks only whether the challenge is won. A player who left between the win and the end of the
    // finale gets the finale on the next opening.
    bool finale_is_due() const {
        return row_.finale.event && !challenge_->replay() && level_.progress.IsEventDone(challenge_->event());
    }

    void play_finale() {
        const story::Click& scene = row_.finale;
        // The steps need a room to run in, so the one that the venue belongs to is looked up by
        // name; if none fits, no finale plays.
        for (StoryRoom* room : level_.story.rooms())
            if (room->row().name == row_.room.text)
                level_.story.run(scene.play, *room, [this, &scene, room] {
                    level_.story.apply(story::shade(row_.name, 0));
                    // Marked done before it is raised, so subscribers that ask the progress find
                    // it there.
                    level_.progress.SetEventDone(scene.event);
                    level_.events.CallEventHandler(scene.event);
                    level_.story.run(scene.then, *room);
                });
    }

    // For an owner named "safe" and a taken_by whose short name is "key" this is "spr_safe_key";
    // without taken_by it is "spr_safe_win".
    std::string prize() const {
        return "spr_" + owner_.name + "_" + (row_.taken_by ? short_name(row_.taken_by) : "win");
    }

    std::string exit_name() const { return "grm_" + owner_.name + "_" + short_name(row_.room); }

    // The scene file may give it another place.
    void add_exit() {
        const std::string name = exit_name();
        // The arrow is made only when the scene has no exit of that name. Input and the binding
        // below are set for either kind.
        if (!level_.scene.find(name)) {
            engine::Object& exit = level_.scene.create(engine::Kind::Object, name, owner_.place);
            exit.picture = "shape:arrow to=down";
            exit.x = 512, exit.y = 626;
            exit.width = 84, exit.height = 44;
            level_.scene.set_z(exit, 50);
        }
        level_.scene[name].input = true;
        level_.service<Gates>().bind(name, row_.room.text);
    }

    // A load also replays what has only been started, so each subscriber looks whether it is done.
    void add_prize() {
        // The event that settles the venue: taking the prize if it has to be taken, otherwise the
        // win itself. Everything that the prize changes hangs on this one.
        const std::string last = story::or_else(row_.taken_by, challenge_->event());
        const auto once_done = [this, last](const std::function<void()>& change, std::string_view place) {
            level_.events.AddSubscriber(
                last,
                [this, last, change] {
                    if (level_.progress.IsEventDone(last)) change();
                },
                place);
        };
        const auto give = [this, last] {
            // As with pick-ups, a piece is added to its whole and anything else goes into the bar
            // as it is.
            if (const story::PieceItem* whole = level_.story.piece_item(last))
                level_.story.add_piece(*whole, last, prize());
            else level_.interface.get<Inventory>().InventoryItemAdd(row_.gives, prize());
            level_.story.mark_items();
        };
        if (row_.gives) once_done(give, "instant");
        once_done(
            [this] {
                level_.scene.erase(gate_of(row_));
                level_.story.apply(row_.end);
            },
            row_.leads_to ? "instant" : row_.room);  // the map and the hints must know of the way it has opened
        level_.events.AddSubscriber(
            "update_game_mode_" + owner_.name,
            [this] {
                const bool sparkles = allows(level_.app.record, Help::AreaSparkles);
                level_.items.TurnChildGfx({owner_.place}, owner_.place,
                                          sparkles ? "assets/levels/common/fx/sparkle_effect" : "");
            },
            owner_.place);
        // From here on only for a prize that has to be pressed.
        if (!row_.taken_by) return;
        once_done([this] { level_.scene.erase("gfx_" + short_name(prize())); }, owner_.place);
        // The win has its own hint already; this one points at the prize, for the time between
        // winning and taking.
        level_.story.hints[last] = {.type = "click",
                                    .room = row_.room.text,
                                    .zz = owner_.place,
                                    .zz_gate = gate_of(row_),
                                    .use_place = prize()};
        level_.bind(
            level_.scene[prize()],
            [this, last] {
                // The prize may lie in sight before the win, so presses are ignored until then,
                // and again once it has been taken.
                if (!level_.progress.IsEventDone(challenge_->event()) || level_.progress.IsEventDone(last)) return;
                challenge_->hand_over([this, last] {
                    // Has to come before the event is raised: once_done() looks at the progress
                    // and would otherwise change nothing. The room is entered last, when gate and
                    // bar have had their event.
                    level_.progress.SetEventDone(last);
                    level_.events.CallEventHandler(last);
                    if (row_.gives || level_.story.piece_item(last)) level_.items.GetItem();  // the mask is only put on
                    level_.room.GotoRoom(row_.room);
                });
            },
            CURSOR_GET);
        level_.scene[prize()][engine::Pointing::Enter] = [this] { level_.SetCursor(CURSOR_GET); };
    }

    Level& level_;
    const story::Venue& row_;
    const Owner owner_;
    std::unique_ptr<Challenge> challenge_;
};

}  // namespace

// A replay gets names of its own, so that it can stand beside the story's venue: "mg_safe" becomes
// the place "mg_safe_scr". The scene file is still read from the folder of the plain name, and the
// suffix is handed to it along with the short name.
void add_venue(Level& level, const story::Venue& row, const std::string& chapter, Policy policy) {
    const std::string suffix = policy == Policy::Replay ? "_scr" : "";
    const Owner owner{short_name(row.name) + suffix, row.name.text + suffix, policy};
    build_venue(
        level, SceneFile(level.app.folders.assets / "levels" / chapter / row.name.text, {short_name(row.name), suffix}),
        owner.place);
    // Added after the scene is built, as Init looks up the exit and the prize in it.
    level.add(owner.place, std::make_unique<VenueModule>(level, row, owner));
}

}  // namespace game
