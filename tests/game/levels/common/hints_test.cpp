// Where the hint button points, by the player's place and the hint's record.
#include "game/levels/common/hints.hpp"

#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "tests/support/small_house.hpp"

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Six places get a thing named after them, and the bar gets two items, so that the records below
// have something real to name. A record whose thing is not in the scene would be passed over.
struct Hinting : SmallHouse {
    Hinting() {
        for (const char* place : {"rm_hall", "rm_corridor", "mg_light", "zz_a", "zz_b", "deploy_inv_postcard"})
            thing("spr_" + std::string(place), place, {120, 90});
        for (const char* item : {"inv_cane", "inv_postcard"}) bar().InventoryItemAdd(item);
    }
    // Gives the targets right after the press, before any time goes by; the result is empty when
    // the button pointed at nothing.
    std::vector<std::string> ask() {
        EXPECT_TRUE(player.press("obj_int_button_hint_button"));
        return pointed();
    }
    std::vector<std::string> pointed() const { return service<Hints>().pointers.targets(); }
    // A reference into the level's own story, so what a test writes here is what Hints reads at
    // the next press.
    std::map<std::string, Hint, std::less<>>& records() const { return level().story.hints; }
};

const Hint in_hall{.type = "get", .room = "rm_hall", .get_obj = "spr_rm_hall"};
const Hint in_corridor{.type = "get", .room = "rm_corridor", .get_obj = "spr_rm_corridor"};

// The places of `way` are entered in order before the button is pressed. `pointers` are the
// targets expected then, and `recharges` says whether the press used up the button's charge.
struct Case {
    const char* name;
    Hint hint;
    std::vector<std::string> way, pointers;
    bool recharges;
};
// googletest finds this by its name and prints a case by its title in failures.
void PrintTo(const Case& c, std::ostream* out) { *out << c.name; }

// clang-format off
const Hint in_a{.type = "use", .room = "rm_hall", .zz = "zz_a", .zz_gate = "gzz_hall_a", .inv_obj = "inv_cane", .use_place = "spr_zz_a"};
// A record names each gate on its way: the hall, through gzz_hall_a into zz_a, then through
// gzz_a_b into zz_b, where the place to click is.
const Hint in_b{.type = "click", .room = "rm_hall", .zz = "zz_a", .zz_gate = "gzz_hall_a", .subzz = "zz_b", .subzz_gate = "gzz_a_b", .use_place = "spr_zz_b"};
// An item that opens counts as a zone: its gate is the item in the bar, and the room is the view
// itself.
const Hint in_item{.type = "get", .room = "int_deploy_inv", .zz = "deploy_inv_postcard", .zz_gate = "inv_postcard", .get_obj = "spr_deploy_inv_postcard"};
// Here the gate is itself the goal, so pointing at it recharges. The prize lies behind the same
// gate, and for it the gate is just a step on the way.
const Hint game{.type = "win", .room = "rm_hall", .zz = "mg_light", .zz_gate = "gmg_hall_light", .use_place = "gmg_hall_light"};
const Hint prize{.type = "click", .room = "rm_hall", .zz = "mg_light", .zz_gate = "gmg_hall_light", .use_place = "spr_mg_light"};
// The charge is spent when the goal itself is pointed at, not for a gate or a button that leads
// out. For in_a the first press shows gzz_hall_a for nothing; once in zz_a, the cane and its place
// are shown together and the button recharges.
const Case cases[] = {
    {"a thing in the room",       in_hall, {},                      {"spr_rm_hall"},                        true},
    {"out of a zone",             in_hall, {"zz_c"},                {"obj_int_frame_subroom_button_zz_c"},  false},
    {"from within an item",       in_hall, {"deploy_inv_postcard"}, {"spr_rm_hall"},                        true},
    {"the gate of a zone",        in_a,    {},                      {"gzz_hall_a"},                         false},
    {"out of the wrong zone",     in_a,    {"zz_c"},                {"obj_int_frame_subroom_button_zz_c"},  false},
    {"out of a zone too deep",    in_a,    {"zz_a", "zz_b"},        {"obj_int_frame_subroom_button_zz_b"},  false},
    {"an item and its place",     in_a,    {"zz_a"},                {"inv_cane", "spr_zz_a"},               true},
    {"the gate of an inner zone", in_b,    {"zz_a"},                {"gzz_a_b"},                            false},
    {"in an inner zone",          in_b,    {"zz_a", "zz_b"},        {"spr_zz_b"},                           true},
    {"an item that opens",        in_item, {"rm_corridor"},         {"inv_postcard"},                       false},
    {"in the open item",          in_item, {"deploy_inv_postcard"}, {"spr_deploy_inv_postcard"},            true},
    {"a mini-game",               game,    {},                      {"gmg_hall_light"},                     true},
    {"the way to its prize",      prize,   {},                      {"gmg_hall_light"},                     false},
    {"its prize",                 prize,   {"mg_light"},            {"spr_mg_light"},                       true},
};
// clang-format on

struct HintTable : Hinting, testing::WithParamInterface<Case> {};
INSTANTIATE_TEST_SUITE_P(Of, HintTable, testing::ValuesIn(cases));

TEST_P(HintTable, PointsAndRecharges) {
    const Case& c = GetParam();
    records()["first"] = c.hint;
    for (const std::string& place : c.way) go(place);
    EXPECT_EQ(ask(), c.pointers);
    EXPECT_EQ(widget<HintButton>().charging(), c.recharges);
    player.pass(1);
    for (const std::string& target : c.pointers) {
        EXPECT_TRUE(scene.shown(scene["obj_hint_" + target]));
        // The pointer's own origin, taken to the world, has to fall on its target.
        EXPECT_TRUE(player.engine.pointer.covers(scene[target], scene.world(scene["obj_hint_" + target])({})));
    }
    // An open item has to be closed when the hint lies elsewhere, and its place in the bar has to
    // hold it once, neither lost nor doubled.
    EXPECT_EQ(widget<ItemView>().IsOnScreen(), c.pointers.back() == "spr_deploy_inv_postcard");
    EXPECT_EQ(bar().count("inv_postcard"), 1);
    // Three seconds after the press the pointers have gone by themselves.
    player.pass(2);
    EXPECT_THAT(pointed(), IsEmpty());
}

TEST_F(Hinting, IsRefusedWhileRechargingAndWithoutHintsAndCountsAgainstTheScene) {
    records()["first"] = in_hall;
    level().progress.entry("win_hall");
    player.app.UpdateGameMode(Hardcore);
    EXPECT_THAT(ask(), IsEmpty());
    player.pass(.6);
    EXPECT_EQ(message(), "hnt_hardcore");
    // A press in a mode without hints does not count against the scene; the one below, refused
    // because the button recharges, does.
    EXPECT_FALSE(level().progress.entry("win_hall").hint_clk);
    player.settle();

    player.app.UpdateGameMode(Advanced);
    // Starts the recharging directly, so that no hint has to be spent first.
    widget<HintButton>().Reload(1);
    EXPECT_THAT(ask(), IsEmpty());
    player.pass(.6);
    EXPECT_EQ(message(), "hnt_not_ready");
    EXPECT_TRUE(level().progress.entry("win_hall").hint_clk);
}

TEST_F(Hinting, PassesOverWhatIsDoneGoneOrOutOfReach) {
    Hints& hints = service<Hints>();
    EXPECT_THAT(ask(), IsEmpty()) << "nothing to hint at";
    EXPECT_FALSE(widget<HintButton>().charging());

    records()["second"] = in_corridor;
    // Puts a record in as "first" and asks which one is next. "second" can be reached from the
    // hall, so it is the answer whenever "first" is passed over.
    const auto next_with = [&](const Hint& first) { return records()["first"] = first, hints.next_event(); };
    EXPECT_EQ(next_with(in_a), "first");
    // Each removal takes away one thing that the next record needs: the item to use, the inner
    // gate, the item to open, the thing to get. They add up, as nothing is put back.
    bar().InventoryItemRemove("inv_cane");
    EXPECT_EQ(next_with(in_a), "second");
    scene.erase("gzz_a_b");
    EXPECT_EQ(next_with(in_b), "second");
    bar().InventoryItemRemove("inv_postcard");
    EXPECT_EQ(next_with(in_item), "second");
    scene.erase("spr_rm_hall");
    EXPECT_EQ(next_with(in_hall), "second");

    // By now "first" has lost its thing, and "second" lies behind this door, so no record is left.
    scene["grm_hall_corridor"].input = false;
    EXPECT_EQ(hints.next_event(), "") << "through a shut door";
    scene["grm_hall_corridor"].input = true;
    go("mg_light");
    EXPECT_EQ(hints.next_event(), "second");
    go("rm_shore");
    EXPECT_EQ(hints.next_event(), "") << "out of a trap";
}

TEST_F(Hinting, OffersTravelOnceAndTravels) {
    records()["first"] = in_corridor;
    go("zz_a");
    EXPECT_THAT(ask(), IsEmpty());
    // The goal is in another room. The press leaves the zone, points at nothing and keeps its
    // charge, and the dialog offers the journey.
    player.pass(.6);
    EXPECT_FALSE(level().subroom.IsInSubRoom());
    EXPECT_FALSE(widget<HintButton>().charging());
    EXPECT_EQ(scene["txt_int_dialog_hint_room_name"].text, "pop_corridor");
    // A dialog that started again would be seen with an alpha below 1 here.
    ask();
    EXPECT_EQ(scene["obj_int_dialog_hint_root"].alpha, 1) << "it does not come a second time";

    ASSERT_TRUE(player.press("obj_int_dialog_hint_teleport_close"));
    player.pass(.4);
    EXPECT_FALSE(widget<HintDialog>().shown());
    // Refusing is not for good: the next press offers the journey again, and taking it brings the
    // player to where the thing can be pointed at.
    ask();
    ASSERT_TRUE(player.press("obj_int_dialog_hint_teleport_frame"));
    player.settle();
    EXPECT_THAT(ask(), ElementsAre("spr_rm_corridor"));
}

TEST_F(Hinting, KeepsTheBarOpenThatItPointsIntoAndItsPointerGoesWithThePlace) {
    records()["first"] = in_item;
    bar().InventoryAutoHideSet(true);
    // The first round shuts the bar and the press has to open it. In the second the bar is still
    // open after three seconds. Two presses follow each other in both, which works as an item that
    // opens costs no charge, and a single pointer has to be left.
    for (int i = 0; i < 2; ++i) {  // into a closed bar, then into an open one
        if (i == 0) bar().InventoryClose();
        player.pass(3);
        EXPECT_EQ(bar().open(), i == 1);
        ask();
        EXPECT_THAT(ask(), ElementsAre("inv_postcard"));
        player.pass(1);
        EXPECT_TRUE(bar().open());
    }
    level().subroom.GotoSubRoom("zz_a");
    // No time goes by here: entering another place takes the pointers away at once.
    EXPECT_THAT(pointed(), IsEmpty());
}

}  // namespace
