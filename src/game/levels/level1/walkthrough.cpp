// The way through the first chapter. An item's pick-up stands before its uses: the order is also that of the replay.
#include "game/levels/level1/mod_level1.hpp"

namespace game::story {

namespace {
// clang-format off
constexpr Walk steps[] = {
    {"opn_hotelroom"}, {"see_intro_1"}, {"see_hotelroom_1"},
    {"get_postcard", "rm_hotelroom", {"opn_hotelroom"}}, {"clk_postcard_1"}, {"get_hotelsymbol1"},
    {"get_hotelsymbol2", "rm_hotelroom", {"opn_hotelroom"}},
    {"get_amuletsurf1", "rm_hotelroom", {"opn_hotelroom"}},
    {"get_hotelsymbol3", "rm_hotelroom", {"opn_hotelroom"}},
    {"use_hotelsymbol", "rm_hotelroom", {"get_hotelsymbol1", "get_hotelsymbol2", "get_hotelsymbol3"}},
    {"clk_minidoor", "rm_hotelroom", {"use_hotelsymbol"}},
    {"win_symbol", "rm_hotelroom", {"clk_minidoor"}},
    {"get_amuletcomb1", "rm_hotelroom", {"opn_hotelroom"}},
    {"get_cane", "rm_hotelroom", {"win_symbol"}},
    {"clk_window", "rm_hotelroom", {"opn_hotelroom"}},
    {"use_cane", "rm_hotelroom", {"get_cane", "clk_window"}},
    {"get_spasymbol", "rm_hotelroom", {"use_cane"}},
    {"use_spasymbol", "rm_hotelroom", {"get_spasymbol"}},
    {"opn_sparoom"}, {"win_sparoom"}, {"use_doorkey"},

    {"opn_corridor"}, {"see_corridor_1"}, {"see_corridor_1_jane"}, {"get_childalbum"}, {"get_patternedlockfragment"},
    {"use_patternedlockfragment"}, {"clk_childalbum_1"}, {"clk_childalbum_2"}, {"clk_childalbum_3"}, {"get_password"}, {"use_password"},
    {"win_password"}, {"get_familyphoto"}, {"use_familyphoto"}, {"get_fuse1"}, {"get_corkscrew"}, {"use_corkscrew"}, {"get_cork"}, {"use_cork"},
    {"get_knob2"}, {"get_knob1"}, {"use_knob1"}, {"use_knob2"}, {"win_turns"}, {"get_rubberglove"}, {"use_rubberglove"}, {"get_fuse2"},
    {"use_fuse1"}, {"use_fuse2"}, {"win_light"}, {"see_corridor_3"},

    {"opn_hall"}, {"see_hall_1"}, {"get_amuletmountain"}, {"use_amuletmountain"}, {"get_insectspray"}, {"get_jackspring"}, {"use_insectspray"},
    {"get_janefigurine"}, {"use_janefigurine"}, {"get_boutonniere"}, {"use_boutonniere"}, {"opn_abandonedstuff"}, {"win_abandonedstuff"},
    {"get_jackbase"}, {"use_pairedfigurine"}, {"get_lamplever"}, {"clk_lamplever"}, {"use_lamplever"}, {"get_magnet"}, {"get_jackhalf"},
    {"see_portrait_spider"}, {"use_magnet"}, {"get_valve"}, {"use_valve"}, {"get_jackknob"}, {"use_jackhalf"}, {"use_jackspring"},
    {"use_jackknob"}, {"clk_jackbase_1"}, {"clk_jackbase_2"}, {"clk_jackbase_3"}, {"get_jack"}, {"use_jack"},

    {"opn_strangeroom"}, {"see_strangeroom_vid"}, {"see_strangeroom_storm"}, {"get_surfmast"}, {"use_surfmast"}, {"get_scoopnet"},
    {"get_amuletsurf2"}, {"use_scoopnet"}, {"get_amuletclown"}, {"use_amuletclown"}, {"get_windingtoy"}, {"use_windingtoy"},
    {"get_procedureroomkey"}, {"get_bridgeadjuster"}, {"use_procedureroomkey"}, {"get_pliers"}, {"use_pliers_1"}, {"get_amuletcomb2"},
    {"use_amuletcomb1"}, {"use_amuletcomb2"}, {"win_scallops"}, {"get_brush"}, {"get_amuletsurf3"}, {"use_brush"}, {"get_antenna"},
    {"get_amuletsurf4"}, {"clk_dreamcatchers"}, {"get_lightningrodbase"}, {"use_antenna"}, {"get_lightningrod"}, {"use_lightningrod"},
    {"get_amuletsurf5"}, {"use_bridgeadjuster"}, {"use_amuletsurf"}, {"clk_surferstand"}, {"opn_vacationscarythings"},
    {"win_vacationscarythings"}, {"use_improvisedlever"}, {"win_bridgeactivation"}, {"see_strangeroom_bridge"},

    {"opn_shore"}, {"see_shore_1"}, {"get_paddle"}, {"use_paddle"}, {"get_flowers"}, {"use_flowers"}, {"get_morpheusstatuette2"},
    {"get_morpheusstatuette1"}, {"clk_stairs"}, {"use_morpheusstatuette1"}, {"use_morpheusstatuette2"}, {"win_locktable"}, {"get_flask"},
    {"use_flask"}, {"get_hotwater"}, {"use_hotwater"}, {"opn_procedureroom"}, {"win_procedureroom"}, {"use_sedative"}, {"get_ladder"},
    {"use_ladder"}, {"win_rescuersbox"}, {"get_sparekey"}, {"use_sparekey"}, {"see_shore_singleroom"},

    {"opn_separatesell"}, {"get_ventilationpart1"}, {"get_medicalhistory"}, {"clk_medicalhistory_1"}, {"clk_medicalhistory_2"}, {"get_caduceus"},
    {"use_caduceus"}, {"clk_washstand_photo_1"}, {"clk_washstand_photo_2"}, {"get_ventilationpart3"}, {"clk_wall"}, {"use_pliers_2"},
    {"get_ventilationpart2"}, {"clk_ventilationpdoor"}, {"use_ventilationpart"}, {"win_ventilation"}, {"get_fan"}, {"clk_sharpblade"},
    {"get_sharpblade"}, {"use_sharpblade"}, {"get_doctorfigurine"}, {"use_doctorfigurine"}, {"get_improvisedcrowbar"},
    {"use_improvisedcrowbar"}, {"see_outro_1"},

    // Nothing waits for these.
    {"clk_separatesell_jane"}, {"get_janering"}, {"clk_note_max"}, {"get_collect_morph_item_1"}, {"get_collect_morph_item_2"},
    {"get_collect_morph_item_3"}, {"get_collect_morph_item_4"}, {"get_collect_morph_item_5"}, {"get_collect_morph_item_6"},
    {"get_collect_item_2"}, {"get_collect_item_3"}, {"get_collect_item_8"}, {"get_collect_item_1"},
};
// clang-format on
}  // namespace

// The span points into the static table, so it stays valid for the whole run, and its length
// follows the table when a step is added. Whoever moves a step must keep it behind those its own
// list names: `use_cane` lists `get_cane` and `clk_window`, and `get_cane` in turn lists
// `win_symbol`, all of which stand above it. Most steps carry no such list, so for them the
// position in the table is the one thing here that tells their order. The five `get_amuletsurf`
// steps, for instance, begin in the hotel room and end long after it, yet all precede
// `use_amuletsurf`.
std::span<const Walk> walkthrough_1() { return steps; }

}  // namespace game::story
