/*
 * Puts a tutorial page on screen when it is due, and acts on the player's answer. TutorialShow
 * asks due, which weighs the settings, the game mode and the record of earlier answers, and notes
 * the page in currentpage_; the click that follows reaches Tutorial_Click, which marks that page
 * as shown. In the secret room the pages are also steps of the search: its clock is paused while a
 * page is up, and go_on or resume_search sets it going again. That room has a record of its own,
 * so refusing the tutorial there does not silence it elsewhere.
 */
#include "game/levels/common/tutorial.hpp"

#include "game/levels/common/chapter.hpp"
#include "game/shared/app.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <utility>

namespace game {

using Click = Event_Tutorial_Click;

namespace {
// In the tutorial's entry of the record, `unmark` holds the pages that were answered, and `state` one of these once the
// player has had enough.
constexpr const char *no_pages = "no", *noskip_pages = "skipall";

// What some pages speak of may be switched off. The first of these don't come then; the others have words without it.
constexpr std::pair<std::string_view, Help> pages_about[] = {{"tutorial_page_4", Help::Hint}},
                                            pages_that_mention[] = {{"tutorial_page_2", Help::AreaSparkles},
                                                                    {"tutorial_page_6", Help::SceneSparkles},
                                                                    {"tutorial_page_10", Help::PlusMarks},
                                                                    {"tutorial_page_13", Help::Tasks}};

// A page without a row in the table is never switched off. With hints off, tutorial_page_4 is not
// due at all; with area sparkles off, tutorial_page_2 still comes, but with the words
// "str_tutorial_page_2_plain".
bool switched_off(std::span<const std::pair<std::string_view, Help>> pages, std::string_view id,
                  const ProfileRecord& record) {
    return std::ranges::any_of(pages, [&](const auto& row) { return row.first == id && !allows(record, row.second); });
}

std::string secret_page(int number) { return "tutorial_page_" + std::to_string(number) + "_secret"; }
}  // namespace

Tutorial::Tutorial(Level& level)
    : level_(level),
      answers_(level.engine.messages.on<Click>([this](const Click& click) { Tutorial_Click(click.button_id); })) {
    // Without a chapter, or a tutorial in it, no pages are loaded here, and due turns down any
    // page that find does not know.
    if (level.chapter && level.chapter->tutorial) pages = level.chapter->tutorial();
}

bool Tutorial::secret() const { return level_.progress.current == "secret"; }
ProgressEntry& Tutorial::record() const {
    return level_.progress.entry(secret() ? "see_tutorial_secret" : "see_tutorial");
}
bool Tutorial::shown(const std::string& page) const { return record().unmark.contains(page); }
void Tutorial::TutorialSetShown(const std::string& page) { record().unmark.insert(page); }

// The pointer leads into `pages` and holds only as long as that list is left alone.
const TutorialPage* Tutorial::find(const std::string& id) const {
    const auto page = std::find_if(pages.begin(), pages.end(), [&](const TutorialPage& p) { return p.id == id; });
    return page == pages.end() ? nullptr : &*page;
}

bool Tutorial::due(const std::string& id) const {
    if (!level_.interface.find<TutorialBox>() || !allows(level_.app.record, Help::Tutorial)) return false;
    // Pages come only in the "std" mode and in the secret room.
    if (level_.progress.current != "std" && !secret()) return false;
    const std::string refused = record().state;
    const TutorialPage* page = find(id);
    // After "no" nothing comes any more; after "skipall" only the pages marked `noskip` still do.
    if (!page || shown(id) || refused == no_pages || (refused == noskip_pages && !page->noskip)) return false;
    return !switched_off(pages_about, id, level_.app.record);
}

void Tutorial::TutorialShow(const std::string& id) {
    if (!due(id)) return;
    auto* box = level_.interface.find<TutorialBox>();
    // due has already found both the box and the page, so neither pointer can be null here.
    const TutorialPage* page = find(id);
    // Skipping everything is offered only until the player has refused in one way or the other,
    // and never in the secret room.
    box->offer_skip_all(!secret() && record().state.empty());
    const std::string words = "str_" + id + (switched_off(pages_that_mention, id, level_.app.record) ? "_plain" : "");
    if (box->text() == words && !box->waiting()) return;  // it is being read
    currentpage_ = id;
    box->TutorialShow(words, id == "tutorial_page_1" || id == secret_page(1), {page->posx, page->posy}, page->arrows);
    if (secret()) search.pause_clock();
}

void Tutorial::Tutorial_Click(Click::Button button) {
    // In the secret room any page may be the first, after a change of the game mode; and the clock waits for it.
    if (button == Click::Empty && !record().start && !secret()) return;
    // This is a copy because a page shown from go_on writes its own id into currentpage_.
    const std::string page = currentpage_;
    // The exchange marks the tutorial as started and tells whether it was so before, so `first` is
    // true for a single answer per record.
    const bool first = !std::exchange(record().start, true);
    if (button == Click::No || button == Click::SkipAll) {
        record().state = button == Click::No ? no_pages : noskip_pages;
        record().done = true;
    }
    level_.interface.get<TutorialBox>().TutorialHide();
    TutorialSetShown(page);  // before the search goes on, which would ask for this very page again
    // Only Yes leads on to a further page. Any other button just closes this one, and in the
    // secret room lets the search continue.
    if (button == Click::Yes) go_on(page, first);
    else if (secret()) resume_search(page);
}

void Tutorial::go_on(const std::string& answered, bool first) {
    if (!secret()) {
        // It does not matter which page was answered, only that it was the first answer and that
        // this is the first chapter.
        if (first && level_.progress.common().chapter == "level1") TutorialShow("tutorial_page_2");
    } else if (answered == secret_page(1)) {
        // Pages 1 to 3 each bring the next, and page 4 starts the task. Pages 5 and 6 stand alone:
        // they start the clock and change the stage.
        search.show_counter();
        TutorialShow(secret_page(2));
    } else if (answered == secret_page(2)) {
        TutorialShow(secret_page(3));
    } else if (answered == secret_page(3)) {
        TutorialShow(secret_page(4));
    } else if (answered == secret_page(4)) {
        search.start_task();
    } else if (answered == secret_page(5)) {
        search.start_clock();
    } else if (answered == secret_page(6)) {
        search.change_stage();
    }
}

void Tutorial::resume_search(const std::string& answered) {
    // No further page will lead up to the task from here, so it is started whichever page was
    // closed. Pages 5 and 6 then take the same step as in go_on.
    search.start_task();
    if (answered == secret_page(5)) search.start_clock();
    if (answered == secret_page(6)) search.change_stage();
}

}  // namespace game
