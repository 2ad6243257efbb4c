// What the bot makes of the screen and of the next event's hint.
#include "game/cheater/bot.hpp"
#include "game/cheater/messages.hpp"
#include "game/cheater/runner.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "game/shared/trace.hpp"

#include <utility>

namespace game {

namespace {
constexpr engine::Point beside_the_zone{0, 0}, middle{512, 360};
// One patience serves two counts: steps without success and presses on the same target.
constexpr int patience = 10, skips_before_solving = 2, most_moves = 400;

// The innermost place the hint names, to be compared with the place on screen. The reference
// points into the hint.
const std::string& place_of(const Hint& hint) {
    return !hint.subzz.empty() ? hint.subzz : !hint.zz.empty() ? hint.zz : hint.room;
}
template <class W> bool shown(const Level& level) {
    const W* widget = level.interface.find<W>();
    return widget && widget->shown();
}
}  // namespace

// Deals with whatever lies over the play. False when nothing does.
bool Bot::clear_the_screen() {
    const auto* video = level_.interface.find<VideoDialog>();
    const auto* page = level_.interface.find<TutorialBox>();
    if (level_.service<Dialogs>().shown("common")) {
        for (const char* answer : {"center", "right", "left"})  // the most harmless one first
            if (hand_.press(std::string("dialog_common_button_") + answer)) break;
    } else if (video && !video->GetDialogVideoActive().empty()) {
        debug_trace("video");
        key('S');
    } else if (hand_.answer_dialogs(level_)) {
        if (page && page->IsActive()) debug_trace("туториал");
    } else if (shown<CompletionDialog>(level_)) {
        click_on("obj_int_dialog_ho_button");
    } else if (shown<HintDialog>(level_)) {
        click_on("obj_int_dialog_hint_teleport");
        // The count towards a new try begins again after the jump, so that the bot does not start
        // over as soon as it arrives.
        clicks_before_new_try_ = 1;
    } else if (hand_.press("obj_int_blackbartext_transpanent")) {
        debug_trace("remark");  // it may lie over what comes next
    } else if (!keeps_the_player_waiting(level_)) {
        // The one way to false, and so to pursue: nothing was pressed, the player is not kept
        // waiting and no note is open.
        if (!level_.notes.open()) return false;
        hand_.click(middle);  // what is held close is taken, or read to its end
    }
    // Also reached when the player is kept waiting and nothing could be pressed; the step then
    // passes with waiting alone.
    return true;
}

// A challenge on screen goes before the event itself, and an event without a hint is left to the
// hint button. With a hint, the step is counted first, so a count of nine becomes ten here and
// leads to start_over.
void Bot::pursue(const std::string& event) {
    if (const std::string challenge = challenge_on_screen(event); !challenge.empty()) return win(challenge);
    if (event.starts_with("get_collect_")) return complete(level_.service<ProgressRunner>().ProgressFind());
    const auto record = level_.story.hints.find(event);
    if (record == level_.story.hints.end()) return HintAction();
    CountClick(true);
    if (clicks_before_new_try_ == patience) start_over(event, record->second);
    else follow(event, record->second);
}

// Where the deed is in sight the bot does it; the way there is asked of the hint button.
void Bot::follow(const std::string& event, const Hint& hint) {
    const bool there = level_.place_on_screen() == place_of(hint);
    if (event.starts_with("dlg_") && there)  // a talk begins at its speaker, and goes on at a press anywhere
        return hand_.press(hint.use_place) ? void() : hand_.click({500, 500});
    // The name is copied into the deed, which runs later from the queue.
    if (hint.zz_gate.starts_with("inv") && !there)  // no hint reports a pointer at an item
        return BotInvObjShow(hint.zz_gate, [this, item = hint.zz_gate] { click_on(item); });
    // Other clicks, and those whose place is not on screen, fall through to HintAction at the end.
    if (hint.type == "click" && there && (hint.for_fun || !hint.zz_gate.empty())) return click_on(hint.use_place);
    if (hint.type == "use" && there) {
        press_hint();
        return then(.5, [this, hint] {
            // The hint button was pressed for show; a target left standing would be clicked by the
            // next HintAction. The drag follows half a second later, when the bar has scrolled to
            // the item.
            console_.hint_target = false;
            BotInvObjShow(hint.inv_obj, [this, hint] { BotTryObjUse(hint.inv_obj, hint.use_place); });
        });
    }
    // A press that finds nothing to take it returns false, and the next way is tried.
    if (hint.type == "win" && hint.zz_gate.starts_with("gmg_") && hand_.press(hint.zz_gate)) return;
    if (hint.type == "win" && !hint.subzz.empty() && hand_.press(hint.subzz_gate)) return;
    HintAction();
}

// Ten steps have led to nothing: it leaves what is open, and comes again.
void Bot::start_over(const std::string& event, const Hint& hint) {
    debug_trace("Reset");
    hand_.click(beside_the_zone);
    if (event.starts_with("dlg_")) return then(1, [this, gate = hint.zz_gate] { click_on(gate); });
    // Here one click beside the zone is not enough, so a second follows after a second's wait.
    if (hint.type == "use" && hint.zz.empty() && level_.subroom.IsInSubRoom())
        return then(1, [this] { hand_.click(beside_the_zone); });
    // The two returns above leave the count at ten; the next CountClick then takes it to 0, so
    // they do not start over twice running.
    clicks_before_new_try_ = 0;
    if (event.starts_with("win_")) then(1, [this] { HintAction(); });
}

// Works over two steps: one call presses the hint button, and a later one clicks the target the
// console has noted by then. Taking the target clears the flag, so a hint is not followed twice.
void Bot::HintAction() {
    // After ten counted presses without a target this call does nothing but begin the count anew.
    if (clicks_before_new_try_ == patience) return CountClick(false);
    if (!std::exchange(console_.hint_target, false)) return press_hint(), CountClick(true);
    const std::string target = console_.target_name;
    CountClick(false);
    if (target.starts_with("obj_int_frame_subroom_button")) return hand_.click(beside_the_zone);
    // Counts how often in a row the same target came up: A, A, B gives 1, 2, 1.
    clicks_before_skip_ = std::exchange(hint_name_, target) == target ? clicks_before_skip_ + 1 : 1;
    if (clicks_before_skip_ == patience) {
        clicks_before_skip_ = 0;
        // Ten presses on one target have not moved the story, so the first event still open,
        // tutorials aside, is completed by force. The target is clicked afterwards all the same.
        const std::vector<std::string> names = level_.service<ProgressRunner>().GetProgressNames();
        const auto stuck = std::ranges::find_if(names, [this](const std::string& name) {
            return !level_.progress.IsEventDone(name) && !name.starts_with("tutorial_");
        });
        if (stuck != names.end()) complete(static_cast<std::size_t>(stuck - names.begin()));
        if (level_.subroom.IsInSubRoom()) key('H'), hand_.click(beside_the_zone);
    }
    click_on(target);
}

void Bot::CountClick(bool counts) {
    // Nine becomes ten, but ten becomes 0, so the count never passes patience.
    clicks_before_new_try_ = counts && clicks_before_new_try_ < patience ? clicks_before_new_try_ + 1 : 0;
}

// The position must lie within the progress names, as it is used as an index without a check.
void Bot::complete(std::size_t position) {
    ProgressRunner& runner = level_.service<ProgressRunner>();
    level_.engine.messages.send(BotUsedRunner{runner.GetProgressNames()[position]});
    runner.ProgressExecute(position, position);
}

// ---- puzzles and hidden-object scenes

// One that fills the screen has to be won whatever comes next; a mere lock only when its turn has come.
std::string Bot::challenge_on_screen(const std::string& next) const {
    const std::string here = level_.place_on_screen(), &game = level_.service<MiniGames>().GetCurrentMgName();
    for (const auto& [event, challenge] : level_.story.challenges)
        if ((challenge->owner.place == here || "deploy_" + challenge->owner.place == here) &&
            !level_.progress.IsEventDone(event) &&
            (event == next || challenge->owner.name == game || here.starts_with("ho_")))
            return event;
    return {};
}

void Bot::win(const std::string& event) {
    const Challenge& challenge = *level_.story.challenges.at(event);
    // With skipping on, the first two calls for an event may skip and the third solves. BotBreak
    // sets the count back when the story moves on. A call counts even if neither kind of skip
    // fits, and then solves at once.
    const bool skips = level_.app.platform.value("bot.skip") != "0" && skips_on_event_++ < skips_before_solving;
    const bool mini_game = challenge.owner.name == level_.service<MiniGames>().GetCurrentMgName();
    if (skips && mini_game && allows(level_.app.record, Help::Skip)) {
        debug_trace("Skip MG.." + event);
        key('S');
        then(1, [this] { click_on("obj_int_button_skip_button"); });
    } else if (skips && challenge.owner.place.starts_with("ho_")) {
        debug_trace("Skip HO...");
        key(' ');
        then(1, [this] { hand_.press("obj_int_dialog_ho_button"); });
    } else {
        solve(event, most_moves);
    }
}

// Makes one move a round and queues the next round, so a whole puzzle is played within a single
// step of the run. It ends when the challenge is won or gone, or after 400 rounds, at least 120
// seconds of waiting.
void Bot::solve(const std::string& event, int tries) {
    if (challenge_on_screen(event) != event || tries == 0 || shown<CompletionDialog>(level_)) return;
    // A round spent on a dialog or on waiting makes no move but still uses up a try.
    if (!hand_.answer_dialogs(level_) && !keeps_the_player_waiting(level_))
        if (const std::optional<Move> move = level_.story.challenges.at(event)->next_move()) hand_.make(*move);
    // Queued rather than called, so that the hand finishes its move first and BotStop can end the
    // chain by clearing the deeds.
    then(.3, [this, event, tries] { solve(event, tries - 1); });
}

}  // namespace game
