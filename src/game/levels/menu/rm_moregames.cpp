/*
 * Gives each entry of the Link table a button that opens its store page, and adds one more that
 * leads back to the main menu. Init makes the buttons, PreOpen stops the menu's ambience, and a
 * press goes through ChangeURL, which turns the entry into a key of the configuration.
 */
#include "game/levels/menu/rm_moregames.hpp"

#include "game/dialogs/menu_commands.hpp"
#include "game/interface/button.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
// The addresses are configured: "store_link.<id>.mac_ce" and "store_link.<id>.win_ce".
constexpr const char* Link[] = {"station", "forest", "lake",  "summit",   "fairground", "porch",
                                "mine",    "cave",   "attic", "workshop", "waterfall"};
}  // namespace

void StoreLinks::Init() {
    const auto add = [this](const std::string& area, const std::string& id, std::function<void()> press) {
        make_button(engine_, {.area = area,
                              .glow = "spr_moregames_button_" + id + "_focus",
                              .press = std::move(press),
                              .in = engine::Linear,
                              .out = engine::Linear});
    };
    // The id is part of the area's name, the glow's name and the link's key, so a new entry needs
    // all three.
    for (const std::string id : Link) add("btn_moregames_button_" + id, id, [this, id] { ChangeURL(id); });
    add("spr_moregames_button_main_menu", "main_menu", [this] { level_.room.GotoRoom("rm_menu"); });
}

void StoreLinks::PreOpen() {
    level_.audio.StopAudio(Audio::Env, "aud_mainmenu_env", .2f);
    scene_["obj_moregames_collectors_edition"].visible = true;
}

bool StoreLinks::Back() {
    level_.room.GotoRoom("rm_menu");
    return true;
}

void StoreLinks::ChangeURL(const std::string& id) {
    // "cave" becomes "store_link.cave.mac_ce" on mac; every other platform takes the .win_ce key.
    open_page(app_, "store_link." + id + (app_.platform.name() == "mac" ? ".mac_ce" : ".win_ce"));
}

}  // namespace game
