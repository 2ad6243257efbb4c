/*
 * Checks what a gate does to the cursor, the tooltip and the glow of the "_focus" object that
 * belongs to it. Tests run an object's Enter and Leave handlers by hand or call Gates directly,
 * let time go by with pass(), and then read the engine. The cursor is one value shared by all
 * objects, so it has to be back at its default before the next object is looked at. Game modes
 * take part as well, since they decide whether other things change the cursor and whether gates
 * glow.
 */
#include "game/levels/common/gates.hpp"
#include "game/interface/int_popup.hpp"
#include "game/shared/progress.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

#include <regex>

using namespace game;
using engine::Pointing;

TEST(Gates, EveryOneHasItsCursorItsLightAndItsName) {
    for (const story::Chapter* chapter : chapters()) {
        Player player({}, chapter->name.text);
        engine::Engine& engine = player.engine;
        // The pointer is taken far off the picture, so that no real hovering mixes with the
        // handlers called below.
        engine.pointer.move({-500, -500});
        player.pass(3);
        std::vector<engine::Object*> gates;
        // Lights bear the name of their gate with "_focus" added and would match the pattern too,
        // so they are left out.
        engine.scene.each([&, gate = std::regex("g(zz|rm|ho|mg)_.*")](engine::Object& object) {
            if (std::regex_match(object.name, gate) && !object.name.ends_with("_focus")) gates.push_back(&object);
        });
        ASSERT_FALSE(gates.empty());
        for (engine::Object* gate : gates) {
            SCOPED_TRACE(gate->name);
            if (!(*gate)[Pointing::Press]) continue;  // leads nowhere yet
            ASSERT_TRUE((*gate)[Pointing::Enter]) << "Gates::bind makes a gate";
            (*gate)[Pointing::Enter]();
            player.pass(.5);
            const std::string name = player.app.level->interface.get<Tooltip>().shown();
            // shown() gives the key of the text, not its words; a key without words in the table
            // is what this finds.
            EXPECT_TRUE(engine.texts.has(name)) << "it needs the text \"" << name << "\"";
            EXPECT_NE(engine.pointer.cursor, CURSOR_DEFAULT);
            EXPECT_EQ(engine.scene[gate->name + "_focus"].alpha, 1);
            (*gate)[Pointing::Leave]();
            EXPECT_EQ(engine.pointer.cursor, CURSOR_DEFAULT);
            player.pass(2);
        }
    }
}

TEST(Gates, TheLightOfAnOpenWayBlinksAlsoAfterThePointerWasThere) {
    Player player;
    Gates& gates = player.app.level->service<Gates>();
    const std::string gate = "grm_hotelroom_corridor", light = gate + "_focus";
    // Looks at the light for five seconds in steps of .1. It has to be seen both at exactly 0 and
    // at exactly 1, so a steady light and a dark one both count as not blinking.
    const auto blinks = [&] {
        player.pass(.5);
        float low = 1, high = 0;
        for (int i = 0; i < 50; ++i) {
            player.pass(.1);
            low = std::min(low, player.engine.scene[light].alpha),
            high = std::max(high, player.engine.scene[light].alpha);
        }
        return low == 0 && high == 1;
    };
    gates.GrmLightOn("rm_hotelroom");
    EXPECT_FALSE(blinks()) << "the door is locked";
    // This call takes the name of the light, not of the room, and makes it blink though the door
    // is locked.
    gates.GrmEventLightOn(light);
    EXPECT_TRUE(blinks());
    // The pointer only interrupts the blinking. Leaving brings it back, because the light is still
    // switched on until GrmEventLightOff().
    gates.GateMouseEnter(CURSOR_UP, "corridor", gate);
    EXPECT_FALSE(blinks());
    gates.GateMouseLeave(gate);
    EXPECT_TRUE(blinks());
    gates.GrmEventLightOff(light);
    EXPECT_FALSE(blinks());
}

TEST(Gates, OutsideTheMainStoryPlacesHaveNamesOfTheirOwn) {
    Player player;
    player.engine.measure = [](const engine::Object&) { return engine::Point{40, 20}; };  // looks no words up
    player.engine.pointer.move({-500, -500});
    for (const auto& [progress, text] :
         {std::pair{"std", "pop_x"}, {"scr", "pop_x"}, {"ext", "pop_x_ce"}, {"secret", "pop_x_ce"}}) {
        player.pass(3);
        // The progress is set by hand, which changes the name looked for without a change of
        // level.
        player.app.level->progress.current = progress;
        player.app.level->service<Gates>().PopupShow("x");
        player.pass(.5);
        EXPECT_EQ(player.app.level->interface.get<Tooltip>().shown(), text);
    }
}

TEST(Gates, WithoutHelpOnlyTheyChangeThePointerAndNothingGlows) {
    Player player;
    engine::Engine& engine = player.engine;
    // No Leave is sent, so the cursor is put back here; otherwise the next thing would seem to
    // have set it.
    const auto cursor_over = [&](const std::string& object) {
        engine.scene[object][Pointing::Enter]();
        return std::exchange(engine.pointer.cursor, CURSOR_DEFAULT);
    };
    const char* things[] = {"spr_roomdoor_postcard", "obj_window_use_cane", "spr_hotelroom_collect_morph_item"};
    for (const int mode : {Casual, Hardcore, Custom}) {
        player.app.record.gamemode = mode;
        // Both switches are off in all three modes, yet Casual still changes the cursor over
        // things: they count in Custom alone.
        player.app.record.gamemode_custom.cursor = player.app.record.gamemode_custom.sparkle_area = false;
        player.app.level->UpdateGameMode();
        for (const char* thing : things) EXPECT_EQ(cursor_over(thing) != CURSOR_DEFAULT, mode == Casual) << thing;
        EXPECT_EQ(cursor_over("gzz_hotelroom_window"), CURSOR_LOUPE);
        EXPECT_EQ(engine.scene["gzz_hotelroom_window_focus"].visible, mode != Custom);
    }
}

TEST(Gates, NothingLeavesItsCursorBehindThoughTheHelpWasSwitchedOffMeanwhile) {
    for (const story::Chapter* chapter : chapters()) {
        Player player({}, chapter->name.text);
        // Names are kept instead of pointers, and each is looked up again before use, so nothing
        // here has to outlive what a handler does to the scene.
        std::vector<std::string> things;
        const std::function<void(const engine::Object&)> collect = [&](const engine::Object& above) {
            for (engine::Object* thing : above.children) {
                if ((*thing)[Pointing::Enter] && (*thing)[Pointing::Leave]) things.push_back(thing->name);
                collect(*thing);
            }
        };
        collect(player.engine.scene.level());
        collect(player.engine.scene["int_map"]);
        for (const std::string& thing : things) {
            player.app.record.gamemode = Casual;
            player.engine.scene[thing][Pointing::Enter]();
            // The mode changes between Enter and Leave. A Leave that first asked whether help is
            // on would keep the cursor that Enter had set.
            player.app.record.gamemode = Hardcore;
            player.engine.scene[thing][Pointing::Leave]();
            EXPECT_EQ(player.engine.pointer.cursor, CURSOR_DEFAULT) << thing;
        }
    }
}
