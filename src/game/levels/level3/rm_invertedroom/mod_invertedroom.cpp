// The fourth room: an attic that stands on its head. John comes back to it again and again, for every tool that the
// fairground asks of him is walled up here.
#include "game/levels/level3/rm_invertedroom/fountain.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Feedback without_paws = {.caption = "bbt_stairs_lvl3_use_bearpaw", .sound = "aud_xx_use_bearpaw",
                                   .play = {clip("anm_stairs_lvl3_hh_door", "hh_door")}};

// Rows tie together by event and object names, so a renamed string must change wherever it occurs.
// In the crack, clk_drivesystempart opens the way for use_drivesystempart, which uncovers the
// shovel and the gem; get_shovel then shows the place for the chisel, and the chisel frees the
// pedal. The two paws go in either order, and the door step belongs to both together. In the
// fountain, .end hides the board before offer_ship fades it. The ball is erased after the first
// visit and again on later entries. Including rooms.hpp, with its extern declaration, gives this
// constant external linkage.
constexpr Room invertedroom = {
    .name = "rm_invertedroom",
    .ways = {"grm_invertedroom_breakup"},
    .decor = {"obj_invertedroom_anim", "obj_invertedroom_anim_2", "anm_invertedpicture_light", "anm_stairs_lvl3_light", "anm_crack_light_all",
              "anm_fountain_lvl3_water", "anm_fountain_lvl3_floating_duck", "anm_fountain_lvl3_floating_ship", "anm_fountain_lvl3_floating_paperboat",
              "anm_fountain_lvl3_floating_lily", "anm_fountain_lvl3_water2", "anm_fountain_lvl3_light", "anm_invertedroom_water"},
    .zones = {
        {.name = "rm_invertedroom",
         .clicks = {
             {.event = "clk_plane_anim", .place = "obj_invertedroom_clk_plane", .for_fun = true,
              .begin = {erase("obj_invertedroom_clk_plane")},
              .play = {clip("anm_invertedroom_plane", "plane"), slide("anm_invertedroom_plane", 900, -330, 1.6f).eased(1).with_it()},
              .end = {erase("anm_invertedroom_plane")}},
         },
         .collectibles = {{"get_collect_item_11"}, {"get_collect_morph_item_17"}}},

        {.name = "zz_invertedpicture", .gate = "gzz_invertedroom_invertedpicture",
         .pick_ups = {
             {.event = "get_bearpaw2", .changes = {erase("spr_invertedroom_invertedpicture_paw_bear")}},
             {.event = "get_chisel", .changes = {erase("spr_invertedroom_invertedpicture_picture_open_chisel")}},
         },
         .uses = {
             {.event = "use_bearhead",
              .begin = {erase("obj_invertedpicture_use_bearhead", "anm_invertedpicture_hh_bear")},
              .play = {now(raise(Opaque, "anm_invertedpicture_use_bear")), clip("anm_invertedpicture_use_bear", "use_bear"),
                       fade("spr_invertedpicture_hatch", 1, 0, .3f, .9f).with_it()},
              .end = {raise(Input, "spr_invertedpicture_bearpaw2"), raise(Active, "gfx_invertedpicture_bearpaw2"), raise(Opaque, "anm_invertedpicture_use_bear"),
                      frame(last, "anm_invertedpicture_use_bear"), erase("spr_invertedpicture_hatch", "spr_invertedroom_invertedpicture_cap")},
              .without = {.play = {clip("anm_invertedpicture_hh_bear", "hh_bear")}}},
             {.event = "use_picturepart",
              .begin = {erase("obj_invertedpicture_use_picturepart", "anm_invertedpicture_hh_picture")},
              .play = {now(raise(Opaque, "anm_invertedpicture_use_part_picture")), clip("anm_invertedpicture_use_part_picture", "use_part_picture"),
                       slide("anm_invertedpicture_use_part_picture", -104, 0, .8f).eased(3)},
              .end = {raise(Input, "spr_invertedpicture_chisel"), raise(Active, "gfx_invertedpicture_chisel"), frame(last, "anm_invertedpicture_use_part_picture"),
                      place("anm_invertedpicture_use_part_picture", -204, 0),
                      raise(Opaque, "anm_invertedpicture_use_part_picture", "spr_invertedroom_invertedpicture_picture_open"),
                      erase("spr_invertedroom_invertedpicture_picture")},
              .without = {.play = {clip("anm_invertedpicture_hh_picture", "hh_picture")}}},
         },
         .last_of = {.events = {"get_chisel"}}},

        {.name = "zz_stairs_lvl3", .gate = "gzz_invertedroom_stairs_lvl3",
         .pick_ups = {{.event = "get_tongs", .changes = {erase("spr_invertedroom_stairs_forceps")}}},
         .uses = {
             {.event = "use_hammer_lvl3",
              .begin = {erase("obj_stairs_lvl3_use_hammer_lvl3", "anm_stairs_lvl3_hh_wall"), raise(Opaque, "spr_stairs_lvl3_tongs", "anm_stairs_lvl3_use_hummer")},
              .play = {clip("anm_stairs_lvl3_use_hummer", "use_hummer"), fade("spr_stairs_lvl3_plaster", 1, 0, .3f, .9f).with_it()},
              .end = {raise(Input, "spr_stairs_lvl3_tongs"), raise(Active, "gfx_stairs_lvl3_tongs"), frame(last, "anm_stairs_lvl3_use_hummer"),
                      erase("spr_stairs_lvl3_plaster", "spr_invertedroom_stairs_crack")},
              .without = {.sound = "aud_xx_use_hammer", .play = {clip("anm_stairs_lvl3_hh_wall", "hh_wall")}}},
             {.event = "use_bearpaw2",
              .begin = {erase("obj_stairs_lvl3_use_bearpaw2")},
              .play = {clip("anm_stairs_lvl3_use_paw_down", "use_paw_dawn")},
              .end = {frame(last, "anm_stairs_lvl3_use_paw_down"), raise(Opaque, "spr_invertedroom_stairs_paw_down")},
              .without = without_paws},
             {.event = "use_bearpaw1",
              .begin = {erase("obj_stairs_lvl3_use_bearpaw1")},
              .play = {clip("anm_stairs_lvl3_use_paw_up", "use_paw_up")},
              .end = {frame(last, "anm_stairs_lvl3_use_paw_up"), raise(Opaque, "spr_invertedroom_stairs_paw_up")},
              .without = without_paws},
         },
         .together = {
             {.events = {"use_bearpaw2", "use_bearpaw1"},
              .play = {sound("aud_opn_bearpaw"), now(replace(Opaque, "anm_stairs_lvl3_hh_door", "anm_stairs_lvl3_open_door")),
                       clip("anm_stairs_lvl3_open_door", "open_door")},
              .end = {raise(Shown, "gho_invertedroom_endlessstairs"), raise(Opaque, "spr_invertedroom_stairs_patch_ho"),
                      erase("spr_invertedroom_stairs_paw_down", "spr_invertedroom_stairs_paw_up")}},
         },
         .last_of = {.events = {"use_bearpaw2", "use_bearpaw1"}}},

        {.name = "zz_crack", .gate = "gzz_invertedroom_crack",
         .clicks = {
             {.event = "clk_drivesystempart",
              .begin = {erase("obj_crack_clk_drivesystempart")},
              .play = {clip("anm_crack_old_spring", "old_spring")},
              .end = {raise(Input, "obj_crack_use_drivesystempart"), erase("anm_crack_old_spring")}},
         },
         .pick_ups = {
             {.event = "get_fireextinguisherpart", .changes = {erase("spr_invertedroom_crack_fire_extinguisher")}},
             {.event = "get_shovel",
              .changes = {erase("spr_crack_shovel_over", "spr_invertedroom_crack_shovel"), raise(Shown, "obj_crack_use_chisel")}},
             {.event = "get_gem1"},
             {.event = "get_pedal", .changes = {erase("spr_invertedroom_crack_pedal")}},
         },
         .uses = {
             {.event = "use_tongs",
              .begin = {erase("obj_crack_use_tongs", "anm_crack_hh_fire_extinguisher")},
              .play = {now(raise(Opaque, "anm_crack_use_nippers")), clip("anm_crack_use_nippers", "use_nippers")},
              .end = {raise(Input, "spr_crack_fireextinguisherpart"), raise(Active, "gfx_crack_fireextinguisherpart"), erase("anm_crack_use_nippers")},
              .then = {take("get_fireextinguisherpart")},
              .without = {.play = {clip("anm_crack_hh_fire_extinguisher", "hh_fire_extinguisher")}}},
             {.event = "use_drivesystempart", .needs = done("clk_drivesystempart"),
              .begin = {erase("obj_crack_use_drivesystempart", "anm_crack_hh_door")},
              .play = {now(raise(Opaque, "anm_crack_open_door")), clip("anm_crack_open_door", "open_door")},
              .end = {raise(Input, "spr_crack_shovel", "spr_crack_gem1"), raise(Active, "gfx_crack_shovel", "gfx_crack_gem1"),
                      raise(Opaque, "spr_invertedroom_crack_open_shielf"), erase("anm_crack_open_door")},
              .without = {.play = {clip("anm_crack_hh_door", "hh_door")}, .lacks = {{"clk_drivesystempart", "bbt_crack_old_spring"}}}},
             {.event = "use_chisel", .needs = done("get_shovel"),
              .begin = {erase("obj_crack_use_chisel", "anm_crack_hh_pedal")},
              .play = {now(raise(Opaque, "anm_crack_use_chisel")), clip("anm_crack_use_chisel", "use_chisel")},
              .end = {raise(Visible | Input, "spr_crack_pedal"), raise(Active, "gfx_crack_pedal"), place("spr_invertedroom_crack_pedal", -63, 68),
                      erase("anm_crack_use_chisel", "spr_invertedroom_crack_wall")},
              .without = {.play = {clip("anm_crack_hh_pedal", "hh_pedal")}}},
         },
         .last_of = {.events = {"get_pedal"}}},

        {.name = "zz_fountain_lvl3", .gate = "gzz_invertedroom_fountain_lvl3",
         .pick_ups = {{.event = "get_ship", .object = "spr_fountain_lvl3_win"}},
         .last_of = {.events = {"get_ship"}},
         .puzzle = {.name = "fountain_lvl3", .make = make_fountain, .board = "obj_fountain_lvl3_items",
                    .end = {lower(Opaque | Visible | Input, "obj_fountain_lvl3_items"), raise(Visible | Input, "spr_fountain_lvl3_win"),
                            erase("anm_invertedroom_fountain_1", "spr_invertedroom_fountain")},
                    .then = {call(offer_ship)}},
         .opening = {now(loop("anm_fountain_lvl3_floating_ship"))}},
    },
    .entering = {now(erase("anm_invertedroom_ball")).when(done("opn_invertedroom"))},
    .first_visit = {lock(), sound("aud_clk_ball"), clip("anm_invertedroom_ball", "ball"), slide("anm_invertedroom_ball", 120, -520, 1.4f).eased(1).with_it(),
                    unlock(), now(erase("anm_invertedroom_ball"))},
};

// clang-format on
}  // namespace game::story
