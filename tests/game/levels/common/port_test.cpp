// The phone layer, pressed as a finger would.
#include "game/shared/port.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/cross_promo.hpp"
#include "game/dialogs/port/documents.hpp"
#include "game/dialogs/port/messages.hpp"
#include "game/dialogs/port/port_common.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/port/port_loading.hpp"
#include "game/dialogs/port/system_box.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <fstream>

using namespace game;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// A player on an Android phone. The platform is named after the Player has built its first level,
// so the constructor enters that level again to have it built for the phone. The two references
// point into `player`, which therefore has to be declared first.
struct OnAPhone : testing::Test {
    Player player;
    Platform& platform = player.app.platform;
    engine::Scene& scene = player.engine.scene;

    OnAPhone() {
        platform.set("platform", "android");
        player.app.LevelSwitch(level().name);
        player.settle();
    }
    // Asked for anew on each use, because LevelSwitch() changes the level.
    Level& level() { return *player.app.level; }
    // Shows a box or dialog the way the platform does, by name, and gives it .4 seconds to come
    // up.
    void show(const std::string& name) {
        level().service<PortDialog>().Show(name);
        player.pass(.4);
    }
    void press(const std::string& object, double wait = .8) {
        EXPECT_TRUE(player.press(object)) << object;
        player.pass(wait);
    }
    void back() {
        player.engine.messages.send(AndroidBackPressed{});
        player.pass(.8);
    }
    // The box or dialog on top, "" for none.
    std::string top() {
        const std::string window = level().interface.get<WindowStack>().top();
        // The boxes share one window, so its name alone can't tell them apart and the box itself
        // is asked. Other windows give their name without the prefix: "wnd_dialog_profile" becomes
        // "profile".
        if (window == "wnd_dialog_system") return level().service<Dialogs>().get<SystemBox>().current();
        return window.empty() ? "" : window.substr(std::string("wnd_dialog_").size());
    }
    // What was asked of the platform in one kind of request, oldest first.
    std::vector<std::string> asked(Platform::Request request) const {
        std::vector<std::string> all;
        for (const Platform::Call& call : platform.calls())
            if (call.request == request) all.push_back(call.what);
        return all;
    }
    // The account dialog comes up with a box over it, which has to be closed before the dialog can
    // be pressed.
    void open_account() {
        show("myaccount");
        player.pass(.5);
        EXPECT_EQ(top(), "account_info");
        press("dialog_system_button_center");
    }
};

}  // namespace

TEST_F(OnAPhone, EveryBoxHasItsButtonsAndEachLeadsSomewhere) {
    // Captions are written left|center|right, with nothing for a button that is hidden:
    // "Back||Update" has no middle one. `then` is what lies on top after the press, "" for
    // nothing.
    const struct {
        const char *box, *captions, *pressed, *then;
    } cases[] = {
        {"serverversion", "Back||Update", "right", ""},
        {"anotheruser", "|Update|", "center", ""},
        {"login_choice", "Cancel||Continue", "right", ""},
        {"contentsaveerror", "Back||Try again", "right", "contentsaveerror"},
        {"netexit", "Back||Try again", "right", "serverexit"},
        {"serverexit", "Back||Try again", "left", ""},
        {"connectrestored", "|OK|", "center", ""},
        {"mail_notfound", "|OK|", "center", ""},
        {"mail_used", "Cancel||Try again", "left", ""},
        {"mail_wrong", "Cancel||Try again", "right", "contentsaveerror"},
        {"mail_changed", "|OK|", "center", ""},
        {"name_used", "|OK|", "center", ""},
        {"personaldata", "Show data||Delete data", "left", "loaddata"},
        {"loaddata", "|OK|", "center", ""},
        {"try_sign_error", "|OK|", "center", "signin"},
        {"account_info", "|OK|", "center", ""},
    };
    for (const auto& row : cases) {
        show(row.box);
        ASSERT_EQ(top(), row.box);
        std::string captions;
        for (const std::string side : {"left", "center", "right"}) {
            if (scene["dialog_system_button_" + side].visible)
                captions += player.engine.texts.find(scene["txt_dialog_system_button_" + side].text);
            captions += side == "right" ? "" : "|";
        }
        EXPECT_EQ(captions, row.captions) << row.box;
        // Six seconds are enough for a request without an answer to run out, so "netexit" ends at
        // "serverexit" here.
        press(std::string("dialog_system_button_") + row.pressed, 6);
        EXPECT_EQ(top(), row.then) << row.box;
        EXPECT_FALSE(level().service<PortLoading>().shown()) << row.box;
        // Whatever came up is closed, so that the next row starts with nothing on top.
        if (*row.then) back();
    }
    // Two boxes offer "Update", but the whole table may ask for the store page just once.
    EXPECT_EQ(asked(Platform::StorePage).size(), 1u);
}

TEST_F(OnAPhone, BoxesWaitTheirTurn) {
    // The unknown name is passed over and doesn't hold up the queue. A box asked for twice comes
    // twice, each time in its turn.
    for (const char* name : {"name_used", "no_such_box", "mail_notfound", "name_used"}) show(name);
    std::vector<std::string> seen;
    for (; !top().empty(); press("dialog_system_button_center")) seen.push_back(top());
    EXPECT_THAT(seen, ElementsAre("name_used", "mail_notfound", "name_used"));
    EXPECT_FALSE(level().service<PortDialog>().system_is_show());
}

TEST_F(OnAPhone, WhatWaitsNeverCoversAQuestion) {
    for (const char* name : {"personaldata", "name_used"}) show(name);
    // The right button brings up a question in a dialog of its own while "name_used" still waits.
    press("dialog_system_button_right", 2);
    EXPECT_EQ(top(), "common");
    press("dialog_common_button_right", 2);
    // Answering the question doesn't call up the waiting box. The queue moves on when the next box
    // is closed.
    EXPECT_EQ(top(), "");
    show("mail_notfound");
    press("dialog_system_button_center");
    EXPECT_EQ(top(), "name_used") << "after the next box";
}

TEST_F(OnAPhone, ABoxOfTheAccountReplacesTheOneThatIsUp) {
    // The three calls come without any time between them, so they meet before the first has
    // finished coming up.
    for (const char* name : {"myaccount", "name_used", "mail_notfound"}) level().service<PortDialog>().Show(name);
    player.pass(.2);
    EXPECT_EQ(top(), "name_used");
    player.pass(.5);
    // By .7 seconds the account's box has pushed "name_used" aside for good, while "mail_notfound"
    // keeps its place in the queue.
    EXPECT_EQ(top(), "account_info");
    press("dialog_system_button_center");
    EXPECT_EQ(top(), "mail_notfound") << "what waits comes up, what was replaced does not";
    press("dialog_system_button_center");
    EXPECT_EQ(top(), "myaccount");
}

TEST_F(OnAPhone, ThePlatformReachesEveryDialogAndHandsThemData) {
    PortDialog& port = level().service<PortDialog>();
    for (const char* dialog : {"options", "profile", "signin"}) {
        // The data is handed over before the dialog is shown and has to be there once it is up.
        port.SetData(dialog, {{"from", "platform"}});
        show(dialog);
        EXPECT_EQ(top(), dialog);
        EXPECT_EQ(level().service<Dialogs>().find(dialog)->data.at("from"), "platform");
        back();
    }
    // An unknown name may be given data and be shown; neither brings anything up.
    port.SetData("no_such_dialog", {});
    show("no_such_dialog");
    EXPECT_EQ(top(), "");
}

TEST_F(OnAPhone, ASheetOverEverythingGoesAtAPress) {
    PortDialog& port = level().service<PortDialog>();
    const engine::Object& sheet = scene["port_dialog"];
    for (const bool up : {false, true}) {
        // The sheet takes presses once the platform says that its "show" animation has ended.
        // Before that, the same point belongs to something else.
        if (up) port.EventAnimEnd("show");
        EXPECT_EQ(player.engine.pointer.hit({512, 384})->name == "port_obj_dialog_transpanent", up);
    }
    press("port_obj_dialog_transpanent", .1);
    // While the sheet fades it can still be seen but takes no more presses; it is switched off
    // only afterwards.
    EXPECT_FALSE(sheet.input);
    EXPECT_TRUE(sheet.visible);
    player.pass(.3);
    EXPECT_FALSE(sheet.visible || sheet.active);
}

TEST_F(OnAPhone, AConnectionThatComesBackEndsTheWait) {
    // With the network up, trying again ends in "connectrestored"; without this setting the table
    // above ends in "serverexit".
    platform.set("network", "up");
    show("netexit");
    press("dialog_system_button_right", .5);
    EXPECT_TRUE(level().service<PortLoading>().shown());
    player.pass(6);
    EXPECT_EQ(top(), "connectrestored");
    press("dialog_system_button_center");
    // The wait has to be called off when the connection is back, or its time-out would put a
    // second box here.
    EXPECT_EQ(top(), "") << "and no word of a time-out";
}

TEST_F(OnAPhone, SigningInGoesByItsAnswerAndKeepsNoPassword) {
    // An answer that never comes and one that makes no sense leave nothing on top, just like a
    // completed sign-in. After "canceled" the dialog itself stays up.
    const std::pair<const char*, const char*> cases[] = {
        {"complete", ""}, {"never", ""}, {"nonsense", ""}, {"error", "try_sign_error"}, {"canceled", "signin"}};
    for (const auto& [answer, then] : cases) {
        platform.set("account.signin", answer);
        show("signin");
        press("spr_dialog_signin_password_well", .1);
        player.engine.type("sécret");
        player.pass(.1);
        // Stars count characters, not bytes: the word has six characters, though its é takes two
        // bytes in UTF-8. The object with the real text has to stay hidden.
        EXPECT_EQ(scene["txt_dialog_signin_password_typed"].text, "******|");
        EXPECT_FALSE(scene.shown(scene["ted_dialog_signin_password"]));
        press("dialog_signin_button_signin", 2);
        EXPECT_EQ(top(), then) << answer;
        // The password is wiped after every answer, also when the dialog stays open for another
        // try.
        EXPECT_EQ(scene["ted_dialog_signin_password"].text, "");
        if (*then) back();
    }
    show("signin");
    press("dialog_signin_button_apple");
    // The requests are noted without the password, so the list holds nothing but the way of
    // signing in.
    EXPECT_THAT(asked(Platform::Account),
                ElementsAre("signin", "signin", "signin", "signin", "signin", "signin apple"));
}

TEST_F(OnAPhone, AnOldSystemLacksItsOwnWayOfSigningIn) {
    platform.set("platform", "ios");
    // The button is missing just for a system that is read as older than 13. The bare "12" is not
    // read that way, so it keeps the button.
    for (const auto& [system, there] : {std::pair{"System 12.4", false}, {"System 13.0", true}, {"12", true}}) {
        platform.set("device.system", system);
        show("signin");
        EXPECT_EQ(scene["dialog_signin_button_apple"].visible, there) << system;
    }
}

TEST_F(OnAPhone, OnlyWhatTheAccountServiceTookIsToldAsChanged) {
    open_account();
    // "done" has to come last: every round starts by checking that no address is set yet, and this
    // answer sets one.
    const std::pair<const char*, const char*> cases[] = {
        {"failed", "contentsaveerror"}, {"mail_used", "mail_used"}, {"never", "serverexit"}, {"done", "mail_changed"}};
    for (const auto& [answer, box] : cases) {
        EXPECT_EQ(scene["txt_dialog_myaccount_mail"].text, "str_myaccount_not_specified");
        platform.set("account.change", answer);
        press("spr_dialog_myaccount_mail_well", .1);
        player.engine.type("jane@example.org");
        // The wait is long because of "never", which turns into "serverexit" only when the time is
        // up.
        press("dialog_myaccount_button_mail", 6);
        EXPECT_EQ(top(), box);
        back();
    }
    EXPECT_EQ(scene["txt_dialog_myaccount_mail"].text, "jane@example.org");

    const std::size_t requests = asked(Platform::Account).size();
    press("dialog_myaccount_button_female", 2);
    // The mark shows the choice by hanging on the chosen button.
    EXPECT_EQ(scene["grd_dialog_myaccount_sex_choice"].parent->name, "dialog_myaccount_button_female");
    EXPECT_EQ(asked(Platform::Account).size(), requests) << "nobody is told of it";

    press("dialog_myaccount_button_password");
    // Nothing has been typed, so the dialog has to stay up and take the password below.
    press("dialog_passwordchange_button_ok");
    EXPECT_EQ(top(), "passwordchange") << "there is none yet";
    player.engine.type("sécret");
    player.pass(.1);
    EXPECT_EQ(scene["txt_dialog_passwordchange_password_typed"].text, "******|");
    press("dialog_passwordchange_button_ok", 2);
    EXPECT_EQ(scene["txt_dialog_myaccount_status"].text, "str_myaccount_changed_password");
    EXPECT_EQ(scene["ted_dialog_passwordchange_password"].text, "");
    EXPECT_EQ(asked(Platform::Account).back(), "password") << "what was typed is not noted";

    press("dialog_myaccount_button_birthday");
    // The first drag goes far beyond the end of the days and stops at the 31st; the second moves
    // the months by one, from January to February. There is no 31 February, so the day falls back
    // to 28.
    player.make({"", "", {{372, 368}, {372, -3000}}});  // to the last day
    player.make({"", "", {{502, 368}, {502, 318}}});    // one month on
    press("dialog_birthdaychange_button_change", 2);
    EXPECT_EQ(scene["txt_dialog_myaccount_birthday"].text, "2021-02-28");
}

TEST_F(OnAPhone, AChangeThatWasGivenUpIsNeverSentByAnotherBox) {
    open_account();
    for (const char* answer : {"mail_used", "failed", "mail_notfound"}) {
        platform.set("account.change", answer);
        press("spr_dialog_myaccount_mail_well", .1);
        player.engine.type("jane@example.org");
        press("dialog_myaccount_button_mail", 2);
        back();
        EXPECT_EQ(top(), "myaccount");
        // From here the service would accept a change. If the address given up above were still
        // kept, trying again would send it and it would show in the dialog.
        platform.set("account.change", "done");
        show("contentsaveerror");
        press("dialog_system_button_right", 2);
        // Trying again from a box that wasn't opened by a change asks for the content, not for the
        // change that failed before.
        EXPECT_EQ(asked(Platform::Account).back(), "content") << answer;
        EXPECT_EQ(scene["txt_dialog_myaccount_mail"].text, "str_myaccount_not_specified");
    }
}

TEST_F(OnAPhone, APasswordIsOnlySaidToBeOnItsWayWhenItIs) {
    show("signin");
    // The sign-in dialog stays underneath, so back() returns to it and the link can be pressed
    // again for the second answer.
    for (const auto& [answer, then] : {std::pair{"mail_notfound", "mail_notfound"}, {"done", "resetpassword"}}) {
        platform.set("account.change", answer);
        press("txt_dialog_signin_forgot");
        player.engine.type("jane@example.org");
        press("dialog_forgot_button_send", 2);
        EXPECT_EQ(top(), then);
        back();
    }
}

TEST_F(OnAPhone, DocumentsScrollWithinTheirEnds) {
    level().service<Dialogs>().get<Documents>().show("policy");
    player.pass(.4);
    const engine::Object &text = scene["obj_dialog_privacy"], &thumb = scene["obj_dialog_privacy_scroll_button"];
    // Pulling down at the very top moves nothing, while pulling up by 100 moves the text by 100.
    player.make({"", "", {{500, 200}, {500, 600}}});
    EXPECT_EQ(text.y, 0);
    player.make({"", "", {{500, 500}, {500, 400}}});
    EXPECT_NEAR(text.y, -100, 1);
    const engine::Point grip = scene.world(thumb)({});
    // The thumb is dragged far past the end and has to stop at 520.
    player.make({"", "", {grip, {grip.x, 2000}}});
    EXPECT_FLOAT_EQ(thumb.y, 520);
    const std::size_t paragraphs = text.children.size();
    back();
    EXPECT_THAT(asked(Platform::DragAssistance), ElementsAre("on", "off", "on"))
        << "at the level's start, then for the documents";
    level().service<Dialogs>().get<Documents>().show("terms");
    // The same objects serve each document. The new text starts at the top though the last one was
    // scrolled to its end, and the smaller number of paragraphs shows that the old ones are gone.
    EXPECT_EQ(text.y, 0);
    EXPECT_LT(text.children.size(), paragraphs);
    EXPECT_EQ(scene["txt_dialog_privacy_title"].text, "TERMS OF USE");
}

TEST_F(OnAPhone, ThePromotionOpensItsPageOnlyWhenThatIsSafe) {
    // The link type is the second half of the setting's name, here "crosspromo.endgame".
    level().service<Dialogs>().get<CrossPromo>().linktype = "endgame";
    // A press closes the dialog for each of the four, but just the https address goes on to the
    // browser.
    for (const char* address : {"", "empty", "file:///etc/passwd", "https://example.org"}) {
        platform.set("crosspromo.endgame", address);
        show("crosspromo");
        press("obj_dialog_crosspromo");
        EXPECT_EQ(top(), "");
    }
    EXPECT_THAT(asked(Platform::Browser), ElementsAre("https://example.org"));
}

TEST_F(OnAPhone, DeletingOnesDataLeavesNothingOfIt) {
    bool in_menu = false;
    // The menu becomes a function that only notes that it was entered, as deleting the data leads
    // there.
    player.app.levels["menu"] = [&](Level&, const std::string&) { in_menu = true; };
    platform.set_consent(true);
    player.save();
    // A damaged copy of a profile also holds the player's name, so deleting the profile alone
    // would not be enough.
    std::ofstream(player.profiles / "player-1.damaged-1") << "Player";
    // The first round answers "right", which changes nothing: the second still finds the player
    // outside the menu. "left" deletes.
    for (const char* answer : {"right", "left"}) {
        EXPECT_FALSE(in_menu);
        show("personaldata");
        press("dialog_system_button_right");
        press(std::string("dialog_common_button_") + answer);
    }
    // The profiles have to finish their pending work before the folder is looked through.
    player.app.profiles.finish();
    EXPECT_TRUE(in_menu);
    EXPECT_FALSE(platform.consent());
    EXPECT_THAT(player.app.profiles.names(), IsEmpty());
    for (const auto& entry : std::filesystem::directory_iterator(player.profiles)) {
        std::ifstream in(entry.path());
        EXPECT_THAT(std::string(std::istreambuf_iterator<char>(in), {}), testing::Not(HasSubstr("Player")))
            << entry.path();
    }
}

TEST_F(OnAPhone, TheBackKeyClosesWhatLiesOnTopAndLeavesASequenceAlone) {
    press("gzz_hotelroom_stand");
    // Each back() undoes a single layer: the box first, then the zone, and with nothing left to
    // close it opens the options, which the next one closes.
    player.settle();
    show("name_used");
    back();
    EXPECT_TRUE(level().subroom.IsInSubRoom());
    // While the items are locked the key does nothing, so a running sequence isn't cut short; the
    // same press works once they are released.
    level().items.Lock(true);
    back();
    EXPECT_TRUE(level().subroom.IsInSubRoom());
    level().items.Lock(false);
    back();
    EXPECT_FALSE(level().subroom.IsInSubRoom());
    back();
    EXPECT_EQ(top(), "options");
    back();
    EXPECT_EQ(top(), "");
}

TEST_F(OnAPhone, APressNamesAnItemAndHoveringDoesNothing) {
    level().interface.get<Inventory>().InventoryItemAdd("inv_cane");
    player.settle();
    const engine::Point item = scene.world(scene["inv_cane"])({});
    // Waits .6 seconds before asking, so that a name has time to appear.
    const auto named = [this] { return player.pass(.6), level().interface.get<Tooltip>().shown(); };
    player.engine.pointer.move(item);
    EXPECT_EQ(named(), "");
    player.engine.pointer.press(item), player.engine.pointer.release(item);
    EXPECT_EQ(named(), "pop_inv_cane");
    player.pass(2);
    // The name goes by itself, as no hovering pointer could end it.
    EXPECT_EQ(named(), "");
}

// What would happen on hovering is put in front of the press. "both" then tells "hover press",
// "hovered" only "hover" and "pressed" only "press", and none of them has an Enter handler any
// more.
TEST_F(OnAPhone, TouchingStandsInForHoveringThroughoutAGroup) {
    std::string told;
    engine::Object& group = scene.create(engine::Kind::Object, "group", "int_top");
    for (const std::string name : {"both", "hovered", "pressed"}) {
        engine::Object& object = scene.create(engine::Kind::Object, name, &group);
        if (name != "pressed") object[engine::Pointing::Enter] = [&] { told += "hover "; };
        if (name != "hovered") object[engine::Pointing::Press] = [&] { told += "press "; };
    }
    Port& port = level().service<Port>();
    // Called for an object without an Enter handler, this has to leave its press as it is:
    // "pressed" still tells just one "press" below.
    port.InventoryPopupItem("pressed");  // which has nothing to show
    port.InventoryPopupInit("group");
    for (const char* name : {"both", "hovered", "pressed"}) {
        EXPECT_FALSE(scene[name][engine::Pointing::Enter]);
        scene[name][engine::Pointing::Press]();
    }
    EXPECT_EQ(told, "hover press hover press ");
    // An object under "int_top" doesn't count as being in storage, and neither does an unknown
    // name. After detach() the group has no parent, and then it does.
    EXPECT_FALSE(port.topParentIsStorage("both") || port.topParentIsStorage("nothing"));
    scene.detach(group);
    EXPECT_TRUE(port.topParentIsStorage("both"));
}

TEST_F(OnAPhone, RemindersFallAtSevenInTheEvening) {
    constexpr int hour = 3600, day = 24 * hour;
    // The wait is what is left until 19:00: nine hours at ten o'clock, none at seven sharp, and 23
    // at eight, when the evening's hour has passed. It is added to the 3 days of the first
    // reminder as to the 90 of the last.
    for (const auto& [now, wait] : {std::pair{10 * hour, 9 * hour}, {19 * hour, 0}, {20 * hour, 23 * hour}}) {
        const std::vector<Reminder> reminders = Handler_AbsenceGame(now);
        ASSERT_EQ(reminders.size(), 6u);
        EXPECT_EQ(reminders.front().time, 3 * day + wait);
        EXPECT_EQ(reminders.back().time, 90 * day + wait);
    }
    // At seven sharp the wait is 0, so the times are whole days: 3 * 86400 = 259200 and 6 * 86400
    // = 518400.
    platform.set("device.clock", std::to_string(19 * hour));
    player.engine.messages.send(ApplicationPaused{});
    EXPECT_THAT(asked(Platform::Notifications),
                ElementsAre(testing::StartsWith("absence_game_3 259200, absence_game_6 518400")));
}

TEST_F(OnAPhone, WhatThePlatformAsksOfIt) {
    PortCommon& port = level().service<PortCommon>();
    // The names "default" and "test" and a full address are sorted into kinds, and the address
    // itself is kept back from a player in each case.
    for (const auto& [host, kind] :
         {std::pair{"default", "E_DEV"}, {"https://live.example.org", "live"}, {"test", "test"}}) {
        platform.set("server.host", host);
        EXPECT_EQ(port.GetTypeServer(), kind);
        EXPECT_EQ(port.GetUrlServer(), "") << "only developers see it";
    }
    EXPECT_EQ(port.GetUserId(), "UNKNOWN");
    EXPECT_EQ(port.GetLastTriggerNotDone(), "see_hotelroom_1");
    EXPECT_FLOAT_EQ(GetRescaleParam(platform, {1080, 1920}).x, .75f);
    int checked = 0;
    port.CheckConnections([&] { ++checked; });
    player.engine.messages.send(ApplicationLoadingComplete{});
    // The callback has run exactly once by the time the loading is complete.
    EXPECT_EQ(checked, 1);
    EXPECT_TRUE(port.IsGameStarted());

    for (const auto& [name, next] :
         {std::pair{"levelscr", "win_bridgeactivation_scr"}, {"secretroom", "opn_adjacentward2_secret"}}) {
        player.app.LevelSwitch(name);
        player.settle();
        // The service is fetched again because `port` belongs to the level that LevelSwitch() has
        // replaced.
        EXPECT_EQ(level().service<PortCommon>().GetLastTriggerNotDone(), next);
    }
}
