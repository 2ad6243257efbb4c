// Three bare rooms under the whole HUD, for tests that must not depend on what a chapter holds.
//
//   rm_hall <-> rm_corridor -> rm_shore (no way back), mg_light     zones: zz_a with zz_b inside, and zz_c
#pragma once

#include "game/interface/int_inventory.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

class SmallHouse : public testing::Test {
protected:
    SmallHouse();  // in the advanced mode, which has hints and no tutorial

    game::Level& level() const { return *player.app.level; }
    template <class W> W& widget() const { return level().interface.get<W>(); }
    template <class S> S& service() const { return level().service<S>(); }
    game::Inventory& bar() const { return widget<game::Inventory>(); }

    engine::Object& thing(const std::string& name, const std::string& place, engine::Point at = {});
    void go(const std::string& place);  // a room, a zone, or "deploy_inv_postcard"
    bool heard(const char* sound) const { return player.engine.sounds.playing(sound); }
    std::string message() const;  // the text id in the message dialog, "" when none is up

    Player player;
    engine::Scene& scene = player.engine.scene;
    std::vector<std::string> trace;  // "Reset zz_a", "Skip mg_light"
};
