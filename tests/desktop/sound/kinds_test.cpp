// Names and the sounds that they stand for, as assets/sounds.txt has them.
#include "desktop/sound/kinds.hpp"
#include "desktop/sound/recipes.hpp"
#include "desktop/sound/tune.hpp"
#include "engine/assets.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <unistd.h>

#include <algorithm>
#include <fstream>
#include <set>

using desktop::Kinds;

// Words in a path compete. "aud_xx_use_key" holds the word key and must still come out as refuse,
// while "aud_xx_pressurechamberdesk_scr_clk_bell" also holds xx and is a bell, so xx does not
// settle it alone. "aud_clk_chainsaw_hh" must not become chain merely because chainsaw begins that
// way.
TEST(Kinds, AreToldByWhatHappensAndThenByWholeWords) {
    const Kinds kinds(engine::assets() / "sounds.txt");
    const struct {
        const char *path, *kind;
    } effects[] = {
        // right moves, whatever the thing is called
        {"level2/sfx/aud_use_picklock", "key"},
        {"levelext/sfx/aud_use_lockknob", "gears"},
        {"level1/sfx/aud_clk_window", "door"},
        {"levelext/sfx/aud_use_bellows", "puff"},
        {"level2/sfx/aud_see_adjacentward_falling_asleep", "asleep"},
        {"level1/sfx/aud_use_cork", "fit"},
        {"level2/sfx/aud_xx_pressurechamberdesk_scr_clk_bell", "bell"},
        {"levelext/sfx/aud_ho_ladle_xx", "chain"},
        // wrong ones
        {"levelext/sfx/aud_xx_use_batwings", "refuse"},
        {"level1/sfx/aud_xx_use_key", "refuse"},
        {"aud_clk_chainsaw_hh", "refuse"},
        // what is won
        {"aud_win_mg", "win"},
        {"level3/sfx/aud_insidebooth_win", "win"},
        // what the story makes a point of
        {"level2/sfx/aud_funicular_ride", "ride"},
        {"level3/sfx/aud_use_gunwithblanks", "shot"},
        {"level3/sfx/aud_see_breakup_dynamite", "blast"},
        {"levelext/sfx/aud_see_depths_ghost", "spectre"},
    };
    for (const auto& [path, kind] : effects) EXPECT_EQ(kinds.of("effects", path).name, kind) << path;
    const struct {
        const char *path, *kind;
    } places[] = {{"level1/env/aud_bees_env", "bees"},
                  {"levelext/env/aud_boiling_env", "boiling"},
                  {"level1/env/aud_cry_env", "crying"},
                  {"level2/env/aud_pulse_jane_env", "pulse"},
                  {"level1/env/aud_corridor_env", "room"}};
    for (const auto& [path, kind] : places) EXPECT_EQ(kinds.of("places", path).name, kind) << path;
    // One track number has the colours of each chapter.
    EXPECT_NE(kinds.of("level1", "mus_env/aud_track1_mus_env").name,
              kinds.of("level2", "mus_env/aud_track1_mus_env").name);
}

// Gathers what can be made, from recipes and from tunes, in one set of names, then looks up there
// what the rules ask for. It checks one way only: a recipe or tune that no rule names passes.
TEST(Kinds, CanAllBeMadeAndEveryTuneCanBeRead) {
    std::set<std::string> known;
    // insert gives false for a name that is there already, so a name that comes twice, in one list
    // or in two, fails here.
    for (const auto recipes : {desktop::signs(), desktop::deeds(), desktop::happenings(), desktop::places()})
        for (const desktop::Recipe& recipe : recipes) EXPECT_TRUE(known.insert(recipe.name).second) << recipe.name;
    for (const auto& file : std::filesystem::directory_iterator(engine::assets() / "tunes"))
        if (file.path().extension() == ".txt") {
            const desktop::Tune tune(file.path());  // a fault in it is reported, and fails the test
            // A tune goes by its file name without .txt and shares the set with the recipes, so
            // neither may take a name of the other.
            EXPECT_TRUE(known.insert(file.path().stem()).second) << file << " is called like a sound";
        }
    const Kinds kinds(engine::assets() / "sounds.txt");
    for (const Kinds::Rule& rule : kinds.rules()) EXPECT_TRUE(known.contains(rule.kind.name)) << rule.kind.name;
}

TEST(Tunes, TellWhatIsWrongInThemAndPlayTheRest) {
    // The process number keeps two test runs at the same time from writing to one file.
    const auto file = std::filesystem::temp_directory_path() / ("tune-" + std::to_string(getpid()) + ".txt");
    // The unnamed stream closes at the end of this statement, so the file is whole when Tune reads
    // it. The tune's fourth, fifth, sixth and ninth lines are faulty.
    std::ofstream(file) << "tempo 120\npart a\nchords Am | F\nkazoo a4 | c5\nflute a4 | h5\nharp a4 | c5 | e5\n"
                           "flute a4 . | c5,d5 e5\nplay a, piano for flute\nplay b\n";
    Reports reports;
    const desktop::Tune tune(file);
    using testing::HasSubstr;
    // Exactly these four and in this order, so the good lines between them must pass unreported.
    EXPECT_THAT(reports,
                testing::ElementsAre(HasSubstr(":4: there is no instrument \"kazoo\""), HasSubstr(":5: \"h5\""),
                                     HasSubstr(":6: 3 bars"), HasSubstr(":9: there is no part \"b\"")));
    // Two channels times four seconds: eight beats at 120 a minute last half a second each.
    EXPECT_EQ(tune.play(-20).size(), 2u * 4 * desktop::sound_rate) << "two bars of four at 120";
    EXPECT_EQ(tune.play(-20, 7).size(), 2u * 7 * desktop::sound_rate) << "as long as its film";
    std::filesystem::remove(file);
}
