// The strategy guide: its document, its pages, and whether what it tells is true.
#include "engine/assets.hpp"
#include "engine/report.hpp"
#include "game/interface/int_strategy_guide.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/guide_pages.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"
#include "game/levels/level1/rm_separatesell/ventilation_rules.hpp"
#include "tests/support/small_house.hpp"

#include <fstream>
#include <regex>

using namespace game;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Checks the strategy guide on three levels: the document as it is parsed and bound into a book,
// the widget that turns the book's pages, and the pages made from the chapters' own data. The
// fixture writes a document into the profiles folder, opens the guide by its button and sums up in
// on_screen what can be pressed. The tests after it need no player: they build guides straight
// from the chapters and play the moves that the texts tell against the rules of the puzzles.
struct TheGuide : SmallHouse {
    // The guide gets the path without its .txt ending. A document is read once in a level, so this
    // must come before the guide is first opened there.
    void write(const std::string& lines) {
        std::ofstream(player.profiles / "book.txt") << lines;
        guide().document = player.profiles / "book";
    }
    StrategyGuide& guide() const { return widget<StrategyGuide>(); }
    // The .7 seconds let the fade end, since a sheet that is still coming or going refuses
    // presses.
    void press(const std::string& object) {
        EXPECT_TRUE(player.press(object)) << object;
        player.pass(.7);
    }
    void open() { press("obj_int_button_guide"); }
    void button(const std::string& which) { press("btn_int_strategy_guide_button_" + which); }
    void entry(int number) { press("obj_int_strategy_guide_toc_chapter_" + std::to_string(number)); }
    std::string text(const std::string& which) const { return scene["txt_int_strategy_guide_" + which].text; }
    int& saved() { return player.app.record.strategy_guide_page; }
    // "toc", "empty" or the number of the page
    std::string on_screen() const {
        // The count includes the contents as its first sheet, so "3/9" is page 2; stoi stops at
        // the slash. If two sheets took input at once, both would be in the result and the
        // comparison would fail.
        std::string seen;
        for (const std::string type : {"toc", "empty", "page"})
            if (scene.takes_input(scene["obj_int_strategy_guide_" + type]))
                seen += type == "page" ? std::to_string(std::stoi(text("count")) - 1) : type;
        return seen;
    }
};

// A book of odd cases: Nowhere is an entry without a chapter, Hollow a chapter without a page,
// Twice the name of two chapters, and the last page lists seven images.
constexpr const char* small_book = "title Book\nentry One\nentry Nowhere\nentry Twice\nentry Hollow\n"
                                   "chapter One\npage\n- a\n- b\nimage x.y.png\nimage plain\nimage place:rm_hall\n"
                                   "chapter Twice\npage\n- c\nchapter Hollow\nchapter Twice\npage\n- d\n"
                                   "image 1\nimage 2\nimage 3\nimage 4\nimage 5\nimage 6\nimage 7\n";

TEST_F(TheGuide, IsBoundFromItsDocument) {
    write(small_book);
    const GuideBook book(read_guide(player.profiles, "./book").value());
    std::vector<int> links;
    for (const GuideBook::Entry& entry : book.toc) links.push_back(entry.page);
    // One leads to page 1 and Nowhere to 0, which is no page. Twice leads to the later chapter of
    // that name, page 3. Hollow has no page of its own and leads to the one that follows it, also
    // 3.
    EXPECT_THAT(links, ElementsAre(1, 0, 3, 3));
    ASSERT_EQ(book.pages.size(), 3u);
    EXPECT_EQ(book.pages[0].text, "- a\n- b");
    EXPECT_EQ(book.pages[1].text, "- c");
    std::vector<std::string> pictures;
    for (const auto& image : book.pages[0].images) pictures.push_back(image.src);
    // File names lose .png and get the screens folder beside the document, but a dot inside the
    // name stays. A place: source is kept as it is.
    EXPECT_THAT(pictures, ElementsAre("./screens/x.y", "./screens/plain", "place:rm_hall"));
    // Seven images are listed and six are kept.
    EXPECT_EQ(book.pages[2].images.size(), 6u);
}

TEST_F(TheGuide, TurnsItsPagesInARingAndRemembersTheLastOne) {
    write(small_book);
    open();
    EXPECT_EQ(on_screen() + text("title") + text("count"), "tocBook");
    // Going back from the contents leads to the last page. Its number is not fixed here, but both
    // halves of its count must equal the saved number.
    button("prev");
    const std::string last = on_screen();
    EXPECT_EQ(text("count"), std::to_string(saved()) + "/" + std::to_string(saved()));
    // Each row is a button and what must be on the screen after it. The rows depend on their
    // order: the first starts from the last page, where next closes the ring.
    const std::pair<const char*, std::string> turns[] = {{"next", "toc"}, {"next", "1"},   {"next", "2"},
                                                         {"prev", "1"},   {"prev", "toc"}, {"prev", last},
                                                         {"toc", "toc"},  {"toc", "toc"}};
    for (const auto& [which, page] : turns) {
        button(which);
        EXPECT_EQ(on_screen(), page) << which;
    }
    for (const char* away : {"next", "prev"}) {
        // The second entry is Nowhere, which opens the empty sheet without a title. Both arrows
        // lead from there to the contents.
        entry(2);
        EXPECT_EQ(on_screen() + text("title") + text("count").substr(0, 2), "empty1/");
        button(away);
        EXPECT_EQ(on_screen(), "toc");
    }
    // These presses skip the helper and its wait. Each must count, so three of them lead from the
    // contents to page 3.
    for (int i = 0; i < 3; ++i) player.press("btn_int_strategy_guide_button_next");  // faster than the pages fade
    player.pass(.5);
    EXPECT_EQ(on_screen() + text("title") + text("page"), "3Twice- d");

    button("close");
    write("title Another\n");
    open();
    EXPECT_EQ(on_screen() + text("page"), "3- d") << "the document is read once in a level";
}

TEST_F(TheGuide, ShowsTheContentsForASavedPageBeyondItsEnd) {
    // A saved number can be larger than the book, for instance when the document has become
    // shorter. Opening must also put the stored number right.
    saved() = 5000;
    open();
    EXPECT_EQ(on_screen(), "toc");
    EXPECT_EQ(saved(), 0);
}

TEST_F(TheGuide, ShowsTheContentsOfTheChaptersWhenItsDocumentIsBroken) {
    for (const char* lines : {"", "title T\npage\n", "title T\nchapter C\n- no page\n", "title T\n\x01\xff <toc>\n"}) {
        // The document is read once in a level, so each broken one needs a level of its own.
        player.app.LevelSwitch("house");
        player.pass(1.2);
        write(lines);
        saved() = 3;
        int reports = 0;
        // hear_reports returns the listener it replaces. That one is put back before the counter
        // goes out of scope, as the new listener holds a reference to it.
        const auto before = engine::hear_reports([&](const std::string&) { ++reports; });
        open();
        engine::hear_reports(before);
        EXPECT_EQ(reports, 1) << lines;
        EXPECT_EQ(on_screen(), "toc");
        // Without a usable document the guide still has the pages made from the chapters, and the
        // first entry leads to them.
        entry(1);
        EXPECT_THAT(text("page"), HasSubstr("POSTCARD"));
    }
}

TEST_F(TheGuide, KeepsEveryPressFromThePlayAndGoesByTheBackKeyAfterItsPicture) {
    write(small_book);
    guide().Show(1);
    EXPECT_FALSE(player.press("gmg_hall_light") || player.press("btn_int_strategy_guide_button_next")) << "coming";
    player.pass(.7);
    // The first page has three images, so the fourth place must not take a press.
    EXPECT_FALSE(player.press("obj_int_strategy_guide_page_image_4"));
    WindowStack& windows = widget<WindowStack>();
    press("obj_int_strategy_guide_page_image_3");
    EXPECT_EQ(scene["spr_int_strategy_guide_image"].picture, "place:rm_hall");
    press("wnd_int_strategy_guide_image");
    EXPECT_FALSE(windows.shown());
    press("obj_int_strategy_guide_page_image_1");
    // GetIntShown does more than ask: each call closes the topmost window and tells whether there
    // was one. The first takes the picture and leaves the guide, the second takes the guide.
    // isActive has to stand to the right of it, to be read after the closing.
    EXPECT_TRUE(windows.GetIntShown() && guide().isActive());
    EXPECT_TRUE(windows.GetIntShown() && !guide().isActive());
    player.pass(.4);
    EXPECT_FALSE(player.press("gmg_hall_light")) << "going";
    player.pass(.3);
    EXPECT_TRUE(player.press("gmg_hall_light"));
}

TEST(GuideOfAChapter, IsWrittenFromTheRowsAloneWhereNobodyGaveItWords) {
    engine::Texts texts;
    texts.load(engine::assets() / "strings");
    GuideDocument guide;
    // The empty folder holds no guide.txt, so the steps must be worded from the chapter's rows
    // alone.
    add_guide_pages(guide, *chapters().front(), 1, texts, fresh_folder());
    ASSERT_EQ(guide.toc.size(), 7u);
    EXPECT_EQ(guide.toc[1], "Chapter One: Corridor");
    std::string all;
    // The bar between the pages keeps a sentence from being found across the end of one page and
    // the start of the next.
    for (const auto& page : guide.chapters[0].pages) all += page.text + "|";
    for (const char* step : {"Take the POSTCARD.", "Postcard, in your bar: ", "Take the FLOWER EMBLEM.",
                             "Use the CANE.", "Spa room: Find everything that is asked for. You get the DOOR KEY."})
        EXPECT_THAT(all, HasSubstr(step));
}

// A chapter without the file gives an empty table, so loops over it do nothing.
engine::Table words_of(const story::Chapter& chapter) {
    engine::Table words;
    const auto file = engine::assets() / "levels" / chapter.name.text / "guide.txt";
    if (std::filesystem::exists(file)) engine::read_table(file, words);
    return words;
}

TEST(GuideOfAChapter, SpeaksOfEventsAndShowsPlacesThatThereAre) {
    engine::Texts texts;
    texts.load(engine::assets() / "strings");
    GuideDocument guide = read_guide(engine::assets(), "guide/strategy_guide").value();
    int number = 0;
    for (const story::Chapter* chapter : chapters()) {
        add_guide_pages(guide, *chapter, ++number, texts, engine::assets());
        for (const auto& [key, words] : words_of(*chapter)) {
            // A key is an event, with or without a part after a dot: "win_symbol.answer" belongs
            // to win_symbol. Each event must occur in the chapter's walkthrough, or its words
            // would stand for nothing.
            const std::string event = key.substr(0, key.find('.'));
            EXPECT_TRUE(std::ranges::any_of(chapter->walkthrough(), [&](auto& walk) { return walk.event == event; }))
                << key;
        }
    }
    // A set, so that a place shown on several pages is built once.
    std::set<std::string> places;
    const GuideBook book(guide);
    for (const GuideBook::Page& page : book.pages)
        for (const auto& image : page.images)
            if (image.src.starts_with("place:")) places.insert(image.src.substr(image.src.find_last_of(":/") + 1));
    for (const std::string& place : places) {
        // A new scene for each place keeps the object names of one from meeting those of another.
        engine::Scene scene;
        EXPECT_TRUE(build_place(scene, engine::assets(), place)) << place;
    }
}

// What the answer of a puzzle says after `from`, as the places of its words in the list.
std::vector<int> told(const std::string& puzzle, const std::string& from, const std::vector<std::string>& known) {
    std::string answer = words_of(*chapters().front()).at("win_" + puzzle + ".answer");
    // Cuts the answer up to and including the phrase, so that words before it are not taken for
    // moves. The phrase must occur in the answer.
    answer.erase(0, answer.find(from) + from.size());
    for (char& c : answer) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    std::vector<int> numbers;
    const std::regex letters("[a-z]+");
    // Words that are not in the list are passed over, so the answer may be written as sentences.
    // Order and repeats are kept.
    for (std::sregex_iterator word(answer.begin(), answer.end(), letters), end; word != end; ++word)
        if (const auto found = std::ranges::find(known, word->str()); found != known.end())
            numbers.push_back(static_cast<int>(found - known.begin()));
    return numbers;
}

TEST(GuideOfAChapter, ItsListsOfMovesSolveThePuzzles) {
    // The first place in the list only shifts the count: sunflower becomes tile 1 and owl tile 8.
    SymbolRules tiles;
    for (int tile :
         told("symbol", "this order", {"", "sunflower", "rose", "tulip", "moon", "star", "snail", "fish", "owl"}))
        EXPECT_TRUE(tiles.press(tile));
    EXPECT_TRUE(tiles.solved());

    VentilationRules latch;
    // The places 0 to 3 are used as values of Direction and must keep its order. The numbers
    // follow, so "one" is at 4 and 4 - 3 gives 1.
    const auto moves =
        told("ventilation", "step each", {"left", "right", "up", "down", "one", "two", "three", "four", "five"});
    // The answer names a number and then a direction: "two up" is read as 5, 2 and becomes
    // slide({2, up}). The bound i + 1 also holds for an empty list.
    for (std::size_t i = 0; i + 1 < moves.size(); i += 2)
        EXPECT_TRUE(latch.slide({moves[i] - 3, static_cast<VentilationRules::Direction>(moves[i + 1])}));
    EXPECT_TRUE(latch.solved());
}

}  // namespace
