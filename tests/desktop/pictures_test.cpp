// What pictures mean, and that every object of the game has one that can be shown.
#include "desktop/pictures.hpp"

#include "desktop/cursors.hpp"
#include "desktop/stills.hpp"
#include "engine/assets.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "tests/support/player.hpp"
#include "tests/support/reports.hpp"

#include <SDL2/SDL_image.h>
#include <gmock/gmock.h>
#include <unistd.h>

#include <fstream>

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

// Looks up pictures as the game's view would need them, without painting them, so that those which
// cannot be shown are reported. The engine it is built from must outlive it, as its parts are made
// from the engine's texts and scene.
struct Studio {
    explicit Studio(engine::Engine& engine)
        : pictures(engine::assets(), engine.texts), stills(engine.scene, engine::assets()) {}

    void read(const std::string& picture) {
        // One picture can have several states, and each is checked. A place is also looked up
        // among the stills by its name, after the six letters of "place:".
        for (desktop::Pictures::State* state : pictures.states(picture)) {
            pictures.check(*state);
            if (state->place) stills.find(state->name.substr(6), 100, 100);
        }
    }

    desktop::Pictures pictures;
    desktop::Stills stills;
};

std::vector<std::string> level_names() {
    std::vector<std::string> names;
    for (const auto& [name, start] : game::all_levels()) names.push_back(name);
    return names;
}

struct EveryLevel : testing::TestWithParam<std::string> {};

// Real pictures, in a folder that is not called "assets".
struct RealPictures : testing::Test {
    // A folder of its own for each test, removed again by the destructor.
    const std::filesystem::path assets = fresh_folder();
    void save(const std::filesystem::path& file, int w, int h) {
        std::filesystem::create_directories((assets / file).parent_path());
        // Opening the file for writing is enough to create it empty.
        std::ofstream(assets / "pictures.txt");
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, w, h, 32, SDL_PIXELFORMAT_ARGB8888);
        SDL_FillRect(surface, nullptr, 0xffffffff);
        ASSERT_EQ(IMG_SavePNG(surface, (assets / file).c_str()), 0);
        SDL_FreeSurface(surface);
    }
    ~RealPictures() override { std::filesystem::remove_all(assets); }
};

}  // namespace

// Whatever cannot be shown is reported, and that fails the test.
TEST_P(EveryLevel, HasAPictureForEveryObjectItemAndChange) {
    using namespace game::story;
    Player player({}, GetParam());
    Studio studio(player.engine);
    player.engine.scene.each([&](const engine::Object& o) {
        // Texts and entries are passed over.
        if (o.kind != engine::Kind::Text && o.kind != engine::Kind::Entry) studio.read(o.picture);
    });
    const Chapter* chapter = player.app.level->chapter;
    // A level without a chapter has no story to walk through, so its objects are all there is to
    // check.
    if (!chapter) return;
    // The objects above show the level as it starts. Items picked up, pictures that a change
    // brings and what a venue gives come up later in the play, so they are read from the story
    // itself.
    for (const Room* room : chapter->rooms) {
        for (const Zone& zone : room->zones)
            for (const PickUp& row : zone.pick_ups) studio.read(item_of(row));
        walk(*room, {.change = [&](const Change& change, const Mention&) {
            if (change.kind == Change::Picture) studio.read(change.picture.text);
        }});
    }
    for (const Venue* venue : chapter->venues)
        if (venue->gives) studio.read(venue->gives.text);
}
// The level's name becomes the end of the test's name, where GoogleTest takes letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(Pictures, EveryLevel, testing::ValuesIn(level_names()),
                         [](const auto& info) { return info.param; });

// The clutter keeps clear of the pictures that its scene file names. This also knows those that come from a word.
TEST(Pictures, NothingThatCanBeFoundInASceneHasATwinAmongItsDecoration) {
    Player player({}, "levelscr");
    Studio studio(player.engine);
    std::map<std::pair<std::string, std::string>, std::string> found, decoration;  // by scene and picture
    player.engine.scene.each([&](const engine::Object& o) {
        // Climbs to the nearest parent whose name begins with ho_; an object outside such a scene
        // ends at null and is left out.
        const engine::Object* place = &o;
        while (place && !place->name.starts_with("ho_")) place = place->parent;
        if (!place || o.kind == engine::Kind::Text || studio.pictures.states(o.picture).empty()) return;
        // Just the first state is compared, the picture's name after words have been looked up.
        const std::string& picture = studio.pictures.states(o.picture).front()->name;
        if (picture.find(':') != picture.npos || picture == "none") return;  // furniture may stand twice
        // The sign U+FE0F asks for the coloured form of a character. Cut off, so that the same
        // picture with and without it counts as one.
        const std::pair key{place->name, picture.substr(0, picture.find("\uFE0F"))};
        if (o.name.starts_with("deco_")) decoration[key] = o.name;
        else if (o.name.starts_with("spr_")) found[key] = o.name;
    });
    // With nothing found the loop below would pass without a single comparison.
    ASSERT_FALSE(found.empty());
    for (const auto& [key, name] : found) EXPECT_FALSE(decoration.contains(key)) << name << " and " << decoration[key];
}

TEST_F(RealPictures, AreFoundByTheWayThatRowsName) {
    save("levels/x/cane.png", 8, 8);
    const engine::Texts texts;
    desktop::Pictures pictures(assets, texts);
    // The way may begin with "assets/" although the folder has another name, and the ending may be
    // left out: all three lead to the same file.
    for (const char* name : {"assets/levels/x/cane", "assets/levels/x/cane.png", "levels/x/cane"})
        EXPECT_EQ(pictures.states(name).at(0)->name, "file:" + (assets / "levels/x/cane.png").string()) << name;
}

TEST_F(RealPictures, OfACursorKeepTheirProportions) {
    save("cursors/cursor.png", 24, 48);
    save("cursors/cursor_down.png", 64, 16);
    const engine::Texts texts;
    desktop::Pictures pictures(assets, texts);
    const desktop::Cursors cursors(pictures);
    const auto tall = cursors.draw(game::CURSOR_DEFAULT), wide = cursors.draw(game::CURSOR_DOWN);
    // The files are 24 by 48 and 64 by 16, so one must stay twice as high as wide and the other
    // four times as wide as high, whatever size they are drawn at.
    EXPECT_EQ(tall.picture.h, 2 * tall.picture.w);
    EXPECT_EQ(wide.picture.w, 4 * wide.picture.h);
    // The point that presses lies halfway across the cursor, and inside it from top to bottom.
    EXPECT_EQ(wide.x, wide.picture.w / 2);
    EXPECT_LT(wide.y, wide.picture.h);
}

TEST(Pictures, WhatCannotBeShownIsReported) {
    // On the left a picture, on the right a part of the one report that it must cause.
    const std::pair<const char*, std::string> cases[] = {
        {"shape:bde", "no shape \"bde\""},
        {"shape:bed colour=red", "colour=red is no colour"},
        {"shape:fill colour=12345", "colour=12345 is no colour"},
        {"shape:box | shape:box open=yes", "open=yes is no number"},
        {"shape:bed color=ff0000", "no use for color"},
        {"shape:hall hihg=300", "no use for hihg"},
        {"shape:box shape:cork", "need \" | \" between"},
        {"photo:shape:bde", "no shape"},
        {"shape:jane pose=dances", "nobody can do pose=dances"},
        {"shape:john pose=carries with=jnae", "nobody is called jnae"},
        {"spr_hall_qqq", "no picture for its word"},
        {"🔒 shape:cork colour=ffffff", "the font has no \"colour=ffffff\""},
        {"note:str_unheard_of", "no words"},
        {"place:rm_nowhere", "no level has that place"},
        {"framed:place:rm_hotelroom", "only shown as it is"},
        {"@nowhere 🚙", "no shape"},
        {"assets/levels/level1/rm_hall/spr_hall_key.png",
         "no file " + engine::assets().string() + "/levels/level1/rm_hall/spr_hall_key.png"},
    };
    engine::Engine engine(1);
    Studio studio(engine);
    for (const auto& [picture, complaint] : cases) {
        // Made anew for each case, so that it holds the reports of this picture alone.
        Reports reports;
        studio.read(picture);
        // Read a second time on purpose: ElementsAre wants exactly one report, so a fault must not
        // be told again.
        studio.read(picture);
        EXPECT_THAT(reports, ElementsAre(HasSubstr(complaint))) << picture;
    }
}

TEST(Pictures, ADamagedFileIsReportedAndItsNameStandsInItsPlace) {
    // The number of the process keeps test runs at the same time from sharing the file.
    const auto file = std::filesystem::temp_directory_path() / ("spr_lamp_" + std::to_string(getpid()) + ".png");
    // The eight bytes that open a PNG file are right, so the file looks like a picture until it is
    // decoded.
    std::ofstream(file) << "\x89PNG\r\n\x1a\n and then nothing of use";
    engine::Engine engine(1);
    Studio studio(engine);
    Reports reports;
    const std::string name = studio.pictures.states(file.string()).at(0)->name;
    // Finding the file causes no report yet; the damage comes out when it is drawn.
    EXPECT_THAT(reports, IsEmpty());
    const desktop::Pixels drawn = studio.pictures.draw(name, {80, 80}, 1);
    EXPECT_THAT(reports, AllOf(Not(IsEmpty()), Each(HasSubstr(file.string()))));
    // Some nearly opaque pixel shows that the drawing was not left empty.
    EXPECT_TRUE(std::ranges::any_of(drawn.data, [](std::uint32_t pixel) { return pixel >> 24 > 200; }));
    std::filesystem::remove(file);
}
