// For tests of a puzzle on the screen: goes to its board, leaves it, loads the game anew.
#pragma once

#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

// What only a remark answers: a press of the place, or an item that is dropped there and stays in the bar.
struct Try {
    // A gate beginning with "inv_" is an item to open, any other is pressed. With no item the
    // place is pressed; with no place, going through the gate must bring the remark by itself.
    const char *before, *room, *gate, *item, *place, *remark;  // "" for none
};

// begin sets name and event, which entry(), board(), enter() and leave() rely on, so it comes
// first. Steps end with settle, so the next one meets a screen at rest.
struct Boards : testing::Test {
    Player player;
    std::string chapter = "level1", name, event;

    game::Level& level() { return *player.app.level; }
    engine::Scene& scene() { return player.engine.scene; }
    game::ProgressEntry& entry() { return level().progress.entry(event); }
    game::Challenge& board() { return *level().story.challenges.at(event); }
    std::string announced() { return level().service<game::MiniGames>().GetCurrentMgName(); }
    bool locked() { return level().interface.get<game::LockVeil>().shown(); }

    void jump(const std::string& before, const std::string& room) {
        // The jump goes by the F12 developer key: its entry names the chapter, the event to stand
        // just before and the room, and Start with "12" uses it.
        player.app.developer_keys["F12"] = {chapter, before, room};
        player.app.Start(chapter, "12");
        player.settle();
    }
    void begin(const std::string& puzzle, const std::string& room) {
        name = puzzle, event = "win_" + puzzle;
        jump(event, room);
        enter();
    }
    void enter() {
        const game::Hint way = level().story.hints.at(event);
        // Gates are tried from the outside in, and just while the board is not yet on screen. One
        // that cannot be pressed is passed over; the assertion below decides.
        for (const std::string& gate : {way.zz_gate, way.subzz_gate, way.use_place})
            if (level().place_on_screen() != board().owner.place && player.press(gate)) player.settle();
        ASSERT_EQ(level().place_on_screen(), board().owner.place);
    }
    void leave() {
        // A board inside an opened item is left by closing the item, one in a zone by closing all
        // zones, and one that fills a room by going to the room named in its hint.
        if (board().owner.place.starts_with("deploy_")) player.open_item("");
        else if (level().subroom.IsInSubRoom()) level().subroom.CloseSubRoomAll();
        else level().room.GotoRoom(level().story.hints.at(event).room);
        player.settle();
    }
    void reload() {
        player.app.LevelSwitch(chapter);
        player.settle();
    }
    void press(const std::string& object) {
        // A failed assertion returns from press alone; the test that called it goes on.
        ASSERT_TRUE(player.press(object)) << object;
        player.settle();
    }
    void expect_remark(const Try& one) {
        SCOPED_TRACE(one.remark);
        jump(one.before, one.room);
        if (std::string_view(one.gate).starts_with("inv_")) player.open_item(one.gate);
        else if (*one.gate) press(one.gate);
        EXPECT_TRUE(!*one.place || (*one.item ? player.drag(one.item, one.place) : player.press(one.place)));
        player.settle();
        EXPECT_EQ(level().interface.get<game::CaptionBar>().shown(), one.remark);
        // A remark must not use the item up.
        EXPECT_TRUE(!*one.item || level().interface.get<game::Inventory>().has(one.item));
    }
    void move(int times) {
        while (times-- > 0) {
            // Asked anew each time, since it depends on the state the last move left. A board with
            // no next move fails here, so times must stay below what wins it.
            const auto next = board().next_move();
            ASSERT_TRUE(next && player.make(*next));
            player.settle();
        }
    }
};

struct Case {
    const char *name, *room, *level = "level1";
    int moves = 3;  // that change its state, and do not win it yet
};
// GoogleTest finds this by argument-dependent lookup, so it must stay in the namespace of Case;
// failures then show the name, not raw bytes.
inline void PrintTo(const Case& c, std::ostream* out) { *out << c.name; }

// What holds for every mini-game (game/levels/mini_games_test.cpp). A chapter's tests name its cases.
struct MiniGame : Boards, testing::WithParamInterface<Case> {
    void SetUp() override {
        chapter = GetParam().level;
        // If the board is not reached, the fatal failure inside SetUp keeps the test's body from
        // running.
        begin(GetParam().name, GetParam().room);
    }
};
