/*
 * Builds a level from a small constexpr chapter and plain sprites, and enters it through the same
 * App that a real chapter uses. The constructor registers a builder under "house", resets the
 * progress and then switches, which runs the builder. In place of real rooms and zones stand
 * modules that write their Reset and Skip calls into trace, so a test can see what the game did to
 * them and in which order. go and thing work on that finished level.
 */
#include "tests/support/small_house.hpp"

#include "game/interface/int_dialog.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/items.hpp"

using namespace game;

namespace {
// clang-format off
constexpr story::Room hall = {.name = "rm_hall", .ways = {"grm_hall_corridor"}};
constexpr story::Room corridor = {.name = "rm_corridor", .ways = {"grm_corridor_hall", "grm_corridor_shore"}};
constexpr story::Room shore = {.name = "rm_shore"};
constexpr story::Venue light = {.name = "mg_light", .room = "rm_hall"};
// "second" needs "first" and is also the goal, so the chapter has one step that has to wait for
// another.
constexpr story::Walk steps[] = {
    {"opn_hall"}, {"first", "rm_hall"}, {"second", "rm_corridor", {"first"}}, {"use_pliers"}, {"use_pliers_2"},
};
constexpr story::Chapter house = {
    .name = "house", .progress = "std", .start_room = "rm_hall", .goal = "second",
    .rooms = {&hall, &corridor, &shore}, .venues = {&light},
    .walkthrough = [] { return std::span<const story::Walk>(steps); },
};
// clang-format on

struct Traced : Module {
    // Refers to the fixture's own list, so all places write into one trace in the order of the
    // calls.
    std::vector<std::string>& trace;
    std::string name;
    Traced(std::vector<std::string>& trace, std::string name) : trace(trace), name(std::move(name)) {}
    void Init() override {}
    void Reset() override { trace.push_back("Reset " + name); }
    void Skip() override { trace.push_back("Skip " + name); }
};
}  // namespace

SmallHouse::SmallHouse() {
    // The builder is stored and runs at LevelSwitch below, once player has already started its
    // default chapter.
    player.app.levels["house"] = [this](Level& level, const std::string&) {
        level.chapter = &house;
        add_chapter_hud(level);
        for (const char* place :
             {"rm_hall", "rm_corridor", "rm_shore", "mg_light", "zz_a", "zz_b", "zz_c", "deploy_inv_postcard"}) {
            level.add(place, std::make_unique<Traced>(trace, place));
            // Zones and the close-up are given a size, 600 by 400; rooms and the mini-game keep
            // theirs.
            if (place[0] == 'z' || place[0] == 'd') scene[place].width = 600, scene[place].height = 400;
        }
        for (const char* gate : {"grm_hall_corridor", "gzz_hall_a", "gzz_hall_c", "gmg_hall_light"})
            thing(gate, "rm_hall", {200, 200});
        thing("gzz_a_b", "zz_a");
        thing("grm_corridor_hall", "rm_corridor"), thing("grm_corridor_shore", "rm_corridor");
        // Comes after the places and gates have been made, so that loading finds them in the
        // scene.
        level.LevelLoad("std", "rm_hall", steps);
    };
    player.app.ProgressReset("std");
    // Set after the reset and before the switch, so that the level is built with this mode in
    // force.
    player.app.record.gamemode = Advanced;
    player.app.LevelSwitch("house");
    player.pass(1);
}

engine::Object& SmallHouse::thing(const std::string& name, const std::string& place, engine::Point at) {
    // The new object becomes a child of place, which therefore has to exist before.
    engine::Object& object = scene.create(engine::Kind::Sprite, name, place);
    object.x = at.x, object.y = at.y;
    object.width = object.height = 60;
    return object;
}

void SmallHouse::go(const std::string& place) {
    // mg_light has no branch of its own: a mini-game is entered like a room.
    if (place.starts_with("zz_")) level().subroom.GotoSubRoom(place);
    else if (place.starts_with("deploy_")) level().items.ShowDeployInv(std::string(GetObjectName(place)));
    else level().room.GotoRoom(place);
    player.pass(1.2);
}

std::string SmallHouse::message() const { return widget<MessageDialog>().shown() ? scene["txt_int_dialog"].text : ""; }
