// Captions, messages, tooltips, tutorial pages, films and conversations.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_pause.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

using namespace game;

namespace {
// In the first room before that event, with a zone or an item open, and with no page in the way.
void in_room(const Stage& stage, const std::string& event, const std::string& open = {}) {
    stage.play("rm_hotelroom", event);
    // Advanced mode covers the opening of the place and the second after it, which keeps tutorial
    // pages away. Casual is set again before the caller shows what it came for.
    stage.app.record.gamemode = Advanced;
    // The prefix decides how the place is opened: "zz_" is a zone to go to and "inv_" an item to
    // unfold. An empty name matches neither and leaves the player in the room.
    if (open.starts_with("zz_")) stage.level().subroom.GotoSubRoom(open);
    if (open.starts_with("inv_")) stage.level().items.ShowDeployInv(open);
    stage.pass(1);
    stage.app.record.gamemode = Casual;
}

// The lambda copies the pointers, not the text behind them, so event and open must be literals or
// otherwise outlive the list.
Sight page(int number, const char* event, const char* open = "") {
    const std::string id = "tutorial_page_" + std::to_string(number);
    return {id, [=](const Stage& stage) {
                in_room(stage, event, open);
                // The page's mark is taken away before it is shown. This matters for page 1, which
                // Stage::play has just set as shown.
                stage.level().progress.entry("see_tutorial").unmark.erase(id);
                stage.level().service<Tutorial>().TutorialShow(id);
            }};
}

// A scene asks for its page itself.
Sight search_page(int number, const char* scene) {
    // The scene goes in as the room, with no event, so the first chapter starts just after its
    // opening but in that scene.
    return {"tutorial_page_" + std::to_string(number), [=](const Stage& stage) { stage.play(scene); }};
}

// The first chapter has nobody to talk to.
void talk_to_the_porter(const Stage& stage) {
    in_room(stage, "get_postcard");
    // The sample texts are loaded before the conversation starts, because its lines come from
    // them.
    stage.app.engine.texts.load(stage.app.folders.assets / "samples" / "porter");
    // The porter's sprite is made by hand and must exist before the conversation with that speaker
    // begins.
    engine::Object& porter = stage.level().scene.create(engine::Kind::Sprite, "dlg_hotelroom_porter");
    porter.picture = "shape:porter pose=stands";
    porter.x = -220, porter.y = 40;
    porter.width = 220, porter.height = 550;
    stage.level().service<Talks>().DialogCharacterStart({.speaker = "porter", .max_number = 5, .icon = "porter"});
}
}  // namespace

// The number becomes part of the sight's name, as in "tutorial_page_14", so it has to be different
// in each row. Rows with a zone or an item show the page over that open place.
static const Sights listed = {
    page(1, "see_hotelroom_1"),
    page(2, "see_hotelroom_1"),
    page(3, "get_postcard", "zz_roomdoor"),
    page(4, "get_hotelsymbol2"),
    page(5, "use_hotelsymbol", "zz_wardrobe"),
    page(6, "win_sparoom"),
    page(7, "use_doorkey"),
    page(8, "win_symbol", "zz_wardrobe"),
    page(9, "win_symbol", "zz_wardrobe"),
    page(10, "clk_postcard_1"),
    page(11, "clk_postcard_1", "inv_postcard"),
    page(26, "get_hotelsymbol2"),
    search_page(14, "ho_abandonedstuff"),
    search_page(15, "ho_sparoom"),
    search_page(16, "ho_procedureroom"),
    search_page(17, "ho_vacationscarythings"),
    {"talk_caption",
     [](const Stage& stage) {
         in_room(stage, "get_hotelsymbol2", "zz_wardrobe");
         stage.level().interface.get<CaptionBar>().Show("bbt_wardrobe_use_hotelsymbol");
     }},
    {"talk_message",
     [](const Stage& stage) {
         in_room(stage, "get_postcard");
         MessageDialog& dialog = stage.level().interface.get<MessageDialog>();
         dialog.catch_focus();
         dialog.Show("ifo_rescuersbox");
     }},
    {"talk_gate_under_pointer",
     [](const Stage& stage) {
         in_room(stage, "get_postcard");
         // The pointer is moved there but not pressed, so the gate shows how it looks when
         // hovered.
         stage.point_at("gzz_hotelroom_stand");
     }},
    {"talk_pause",
     [](const Stage& stage) {
         in_room(stage, "get_postcard");
         stage.app.engine.messages.send(Event_Pause_Show{});
     }},
    {"talk_film",
     [](const Stage& stage) {
         in_room(stage, "get_postcard");
         stage.level().service<Talks>().PlayDialogVideo({"vid_hotelroom_intro"});
         // The film is given 4.5 seconds, so that the picture is taken from well inside it and not
         // from its start.
         stage.pass(4.5);
     }},
    {"talk_conversation", talk_to_the_porter},
    {"talk_questions",
     [](const Stage& stage) {
         talk_to_the_porter(stage);
         Talks& talks = stage.level().service<Talks>();
         // The phrase numbers are set before the questions are shown, and the 3 passed below
         // matches their count. Change both together.
         talks.frases = {1, 2, 3};
         talks.DialogCharacterShowDialogQuestions(3);
         stage.pass(1);
     }},
};

}  // namespace tools
