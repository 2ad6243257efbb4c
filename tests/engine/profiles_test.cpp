/*
 * Exercises engine::Profiles on a real temporary folder, and game::read and game::write on text in
 * memory. Most profile tests save through one Profiles object, change the files behind its back,
 * then open another on the same folder and check which state loads, what troubles() tells and
 * whether the damaged bytes still lie on disk. Objects that must write the same folder run one
 * after the other, because one opened while another lives cannot save. The kill test adds a forked
 * child that reports finished saves through a pipe. The record tests check the round trip, a list
 * of refused texts and random edits.
 */
#include "engine/profiles.hpp"
#include "game/shared/record.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include <fstream>
#include <limits>
#include <random>

namespace {

namespace fs = std::filesystem;
using engine::Profiles;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// A file that cannot be opened gives an empty string, the same as an empty file.
std::string bytes_of(const fs::path& file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

// Replaces what the file held. The temporary stream is closed at the end of the statement, so the
// bytes are on disk before the caller goes on.
void put(const fs::path& file, const std::string& bytes) { std::ofstream(file, std::ios::binary) << bytes; }

// The callback accepts whatever it is handed, so a state can only be turned down by Profiles
// itself. The condition is evaluated first, so the state is already filled in when it is returned.
std::string loaded(Profiles& profiles) {
    std::string state;
    return profiles.load([&](const std::string& s) {
        state = s;
        return true;
    })
               ? state
               : "(none)";
}

struct ProfilesTest : testing::Test {
    fs::path folder = [] {
        // In memory, where writing takes no time, a kill hits the moments between two steps far more often.
        const fs::path memory = "/dev/shm";
        // mkdtemp writes over the six X in place, so it needs a string that can be changed and
        // that lives until the path is made from it.
        std::string name = ((fs::exists(memory) ? memory : fs::temp_directory_path()) / "profiles-XXXXXX").string();
        return fs::path(::mkdtemp(name.data()));
    }();
    // Runs after the test body, when the Profiles objects local to the test are already gone and
    // no longer write here.
    ~ProfilesTest() override { fs::remove_all(folder); }

    // Waits after each state, so that each reaches the disk: after {"a", "b"} the first player has
    // "b" in 1.save and "a" in 1.backup. The result of add is ignored, because a test may play the
    // same player in several rounds.
    void play(const std::string& name, std::initializer_list<const char*> states) {
        Profiles profiles(folder);
        profiles.add(name);
        ASSERT_TRUE(profiles.select(name));
        for (const char* state : states) {
            profiles.save(state);
            ASSERT_TRUE(profiles.finish());
        }
        ASSERT_THAT(profiles.troubles(), IsEmpty());
    }

    // The file that holds these bytes now, which a trouble has to name.
    std::string kept(const std::string& bytes) const {
        // The lock is skipped because an empty one would match when empty bytes are looked for.
        // The sentence returned when nothing matches is neither part of a trouble nor an existing
        // path, so the checks built on it fail.
        for (const auto& entry : fs::directory_iterator(folder))
            if (entry.path().filename() != "lock" && entry.is_regular_file() && bytes_of(entry.path()) == bytes)
                return entry.path().string();
        return "no file that holds the damaged bytes";
    }
};

TEST_F(ProfilesTest, EveryDamageLeavesTheStateBeforeItAndIsKeptAndTold) {
    play("Anna", {"{\"rooms\":1}", "{\"rooms\":2}"});
    const std::string good = bytes_of(folder / "1.save"), before = bytes_of(folder / "1.backup");

    // Damage to the file as a whole: zeros of the right length, something added, the content
    // twice, the bare state without its first line, and a number too large for 64 bits. The
    // explicit length 5 keeps the zero byte inside the string.
    std::vector<std::string> damages{std::string(good.size(), '\0'),
                                     good + "x",
                                     good + good,
                                     "{\"rooms\":2}",
                                     std::string("\xff\xfe\0\n\n", 5),
                                     std::string(100'000, '\n'),
                                     "adventure-save 99999999999999999999 \n"};
    // For each byte, one file cut off just before it and one with a single bit of it flipped. The
    // bit moves along with i: byte 10 has bit 2 flipped, the value 4. The cut at 0 gives an empty
    // file.
    for (std::size_t i = 0; i < good.size(); ++i) {
        damages.push_back(good.substr(0, i));
        damages.push_back(good);
        damages.back()[i] ^= static_cast<char>(1 << i % 8);
    }
    // Still well-formed and just as long, {"rooms":9}, so neither the length nor the syntax gives
    // it away.
    damages.push_back(good);
    damages.back().replace(good.find("\":2"), 3, "\":9");  // by hand

    for (const std::string& damage : damages) {
        SCOPED_TRACE(testing::PrintToString(damage.substr(0, 200)));
        // Clears the lock, the note of who plays and what the round before set aside, so kept()
        // can only find the file of this round.
        for (const auto& entry : fs::directory_iterator(folder)) fs::remove(entry);
        put(folder / "1.save", damage);
        put(folder / "1.backup", before);
        {
            Profiles profiles(folder);
            ASSERT_EQ(loaded(profiles), "{\"rooms\":1}");
            ASSERT_THAT(profiles.troubles(), ElementsAre(AllOf(HasSubstr("Anna"), HasSubstr(kept(damage)))));
            // Reading the troubles takes them away, so each is told once.
            ASSERT_THAT(profiles.troubles(), IsEmpty());
            // No finish() here: the end of the scope has to bring this state to disk, which the
            // next object checks.
            profiles.save("on");
        }
        Profiles again(folder);
        ASSERT_EQ(loaded(again), "on");
        ASSERT_THAT(again.troubles(), IsEmpty());
        ASSERT_TRUE(fs::exists(kept(damage)));
    }
}

TEST_F(ProfilesTest, SavesOfANewerGameAreSetAsideWholeAndNothingSetAsideIsOverwritten) {
    // Each round sets two files aside, so the third ends at number 6, as the last check expects.
    for (int round = 1; round <= 3; ++round) {
        play("Anna", {"a", "b"});
        std::vector<std::string> newer;
        for (const char* file : {"1.save", "1.backup"}) {
            std::string bytes = bytes_of(folder / file);
            // Raises the version in the first line of the file from 1 to 2. The round number added
            // at the end makes the bytes differ from round to round, so kept() cannot find a file
            // set aside earlier.
            bytes.replace(bytes.find(" 1 "), 3, " 2 ");
            put(folder / file, bytes + std::to_string(round));
            newer.push_back(bytes + std::to_string(round));
        }
        Profiles profiles(folder);
        EXPECT_THAT(profiles.names(), ElementsAre("Anna"));  // her name is still there, with nothing saved
        EXPECT_EQ(loaded(profiles), "(none)");
        // A single trouble has to name both files.
        EXPECT_THAT(profiles.troubles(), ElementsAre(AllOf(HasSubstr("Anna"), HasSubstr("newer version"),
                                                           HasSubstr(kept(newer[0])), HasSubstr(kept(newer[1])))));
        profiles.save("anew");
        EXPECT_TRUE(profiles.finish());
    }
    EXPECT_TRUE(fs::exists(folder / "1.newer-6"));
}

TEST_F(ProfilesTest, AStateThatTheGameRefusesGivesWayToTheOneBefore) {
    play("Anna", {"good", "bad"});
    Profiles profiles(folder);
    const auto accept = [](const std::string& state) { return state == "good"; };
    // Must be read before load, which moves the refused file away.
    const std::string refused = bytes_of(folder / "1.save");
    EXPECT_TRUE(profiles.load(accept));
    EXPECT_THAT(profiles.troubles(), ElementsAre(AllOf(HasSubstr("Anna"), HasSubstr(kept(refused)))));

    // The refused state was never waited for, yet it must end in a file of its own as well, the
    // second one set aside as damaged. After that "good" is accepted again.
    profiles.save("worse");  // still in hand
    EXPECT_TRUE(profiles.load(accept));
    EXPECT_THAT(profiles.troubles(), ElementsAre(HasSubstr("1.damaged-2")));
    EXPECT_FALSE(profiles.load([](const std::string&) { return false; }));
    EXPECT_THAT(profiles.names(), ElementsAre("Anna"));

    // The first object is still open, so this one cannot set a refused file aside. It must not
    // offer the same file again and again.
    Profiles second(folder);  // may move nothing, and still comes to an end
    EXPECT_FALSE(second.load([](const std::string&) { return false; }));
}

TEST_F(ProfilesTest, WhatIsDamagedWhileTheGameRunsIsNotOverwrittenEither) {
    play("Anna", {"a", "b"});
    Profiles profiles(folder);
    // The object is already open, so it can only notice this when a save is about to replace the
    // file. Two saves follow, but just one trouble may come of it.
    put(folder / "1.save", "by hand");
    profiles.save("c");
    EXPECT_TRUE(profiles.finish());
    profiles.save("d");
    EXPECT_TRUE(profiles.finish());
    EXPECT_THAT(profiles.troubles(), ElementsAre(HasSubstr(kept("by hand"))));
}

TEST_F(ProfilesTest, PlayersOfAnyNameKeepTheirOrderAndTheirStates) {
    // Names that would lead out of the folder, clash with a save or not work as a file name: 1000
    // bytes is beyond the 255 that common Linux file systems allow, and \xff\xfe is not valid
    // UTF-8.
    const std::vector<std::string> names{"../../etc/passwd",     ".", "/",        "Zoë 🔑", "1.save",
                                         std::string(1000, 'n'), " ", "\xff\xfe", "Anna"};
    {
        Profiles profiles(folder / "made" / "anew");
        EXPECT_EQ(profiles.current(), "");
        EXPECT_EQ(loaded(profiles), "(none)");
        // With nobody selected a save is no failure, and the players added below must not come to
        // own it.
        profiles.save("nobody plays");
        EXPECT_TRUE(profiles.finish());
        for (const auto& name : names) {
            EXPECT_TRUE(profiles.add(name));
            EXPECT_FALSE(profiles.add(name));
            EXPECT_TRUE(profiles.select(name));
            EXPECT_EQ(loaded(profiles), "(none)");
            profiles.save("state of " + name);
            EXPECT_EQ(loaded(profiles), "state of " + name);
        }
        // The empty name is what current() returns when nobody plays, so no player may have it.
        EXPECT_FALSE(profiles.add(""));
        EXPECT_FALSE(profiles.add("two\nlines"));
        EXPECT_FALSE(profiles.select("nobody"));
        // Neither the first nor the last player, so a reopened folder that fell back on either
        // would be noticed.
        EXPECT_TRUE(profiles.select("Zoë 🔑"));
    }
    Profiles profiles(folder / "made" / "anew");
    EXPECT_EQ(profiles.names(), names);
    EXPECT_EQ(profiles.current(), "Zoë 🔑");
    for (const auto& name : names) {
        EXPECT_TRUE(profiles.select(name));
        EXPECT_EQ(loaded(profiles), "state of " + name);
    }
    // The loop above ended with Anna selected. Removing the current player passes the turn to the
    // first in the list.
    EXPECT_TRUE(profiles.remove("Anna"));  // who plays
    EXPECT_FALSE(profiles.remove("Anna"));
    EXPECT_EQ(profiles.current(), names[0]);
    // A player added again under an old name must not find the state of the removed one.
    EXPECT_TRUE(profiles.add("Anna"));
    EXPECT_TRUE(profiles.select("Anna"));
    EXPECT_EQ(loaded(profiles), "(none)");
    for (const auto& name : names) EXPECT_TRUE(profiles.remove(name));
    EXPECT_EQ(profiles.current(), "");
    EXPECT_THAT(profiles.troubles(), IsEmpty());
    for (const auto& entry : fs::directory_iterator(folder / "made" / "anew"))
        EXPECT_THAT(entry.path().filename(), testing::AnyOf("lock", "current"));
}

TEST_F(ProfilesTest, WithoutTheNoteOfWhoPlaysNoPlayerIsLost) {
    play("Anna", {"a"});
    play("Bert", {"b"});
    // An empty note, no number, a number with something behind it and one that overflows. "2x"
    // must not be read as 2, since the fallback is the first player, whose state is "a".
    for (const char* note : {"", "x", "2x", "99999999999999999999"}) {
        put(folder / "current", note);
        Profiles profiles(folder);
        EXPECT_THAT(profiles.names(), ElementsAre("Anna", "Bert"));
        EXPECT_EQ(loaded(profiles), "a");
        EXPECT_THAT(profiles.troubles(), ElementsAre(HasSubstr("who played last")));
        EXPECT_TRUE(fs::exists(kept(note)));
    }
}

TEST_F(ProfilesTest, AFailedWriteIsToldOnceAndMadeUpForLater) {
    play("Anna", {"old"});
    // Twice the limit set below, so the write fails on its way.
    const std::string large(100'000, 'x');
    Profiles profiles(folder);
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    // Writing past the limit raises SIGXFSZ, which ends the process by default. Ignored, it lets
    // the write fail with an error instead.
    const auto signal = std::signal(SIGXFSZ, SIG_IGN);
    // Only the soft limit is lowered; with the hard one untouched, the usual value can be put back
    // without privileges.
    const rlimit full{50'000, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    for (int i = 0; i < 3; ++i) {
        profiles.save(large);
        EXPECT_FALSE(profiles.finish());
    }
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, signal);

    EXPECT_THAT(profiles.troubles(), ElementsAre(AllOf(HasSubstr("Anna"), HasSubstr("cannot be saved"))));
    EXPECT_EQ(loaded(profiles), large);

    // Opened while the first object still holds the folder, so it reads "old" from disk but its
    // own saves fail.
    Profiles second(folder);  // sees what is on disk, and changes nothing there
    EXPECT_THAT(second.troubles(), ElementsAre(HasSubstr("twice")));
    EXPECT_EQ(loaded(second), "old");
    second.save("of the second game");
    EXPECT_FALSE(second.finish());
    EXPECT_TRUE(second.add("Bert")) << "who may play, unsaved";
    EXPECT_FALSE(second.remove("Anna"));

    // No new save is needed: finish() tries again to write the state that failed before.
    EXPECT_TRUE(profiles.finish());
    Profiles third(folder);
    EXPECT_EQ(loaded(third), large);
    EXPECT_THAT(third.names(), ElementsAre("Anna"));
}

TEST_F(ProfilesTest, WhatCannotBeOpenedIsToldAndLeftAlone) {
    play("Anna", {"a", "b"});
    play("Bert", {"c"});
    // The real save is parked under a name that Profiles does not list, and put back later to show
    // that it was not harmed.
    fs::rename(folder / "1.save", folder / "elsewhere");
    fs::create_symlink("1.save", folder / "1.save");  // leads to itself, which stops even the administrator
    {
        Profiles profiles(folder);
        EXPECT_THAT(profiles.names(), ElementsAre("Bert"));
        EXPECT_THAT(profiles.troubles(), ElementsAre(HasSubstr("1.save")));
        // The name in the unreadable file is not known, so a second Anna is allowed. She must not
        // take number 1, or she would replace the link; in the end all three players are there.
        EXPECT_TRUE(profiles.add("Anna"));
    }
    EXPECT_TRUE(fs::is_symlink(folder / "1.save"));
    fs::rename(folder / "elsewhere", folder / "1.save");
    Profiles profiles(folder);
    EXPECT_THAT(profiles.names(), ElementsAre("Anna", "Bert", "Anna"));

    // A regular file stands where the folder would have to be, so nothing can be created in it.
    // Players can still be added, only unsaved.
    Profiles nowhere(folder / "2.save");
    EXPECT_THAT(nowhere.troubles(), ElementsAre(HasSubstr("Nothing can be saved")));
    EXPECT_TRUE(nowhere.add("Anna"));
    EXPECT_FALSE(nowhere.finish());
}

// Numbered, and of a length and filling that show a mixture of two.
std::string numbered(int number) {
    // The number 30 gives "30 " and then 30 * 97 = 2910 times the letter 'e', as 30 % 26 is 4.
    return std::to_string(number) + ' ' +
           std::string(static_cast<std::size_t>(number) * 97 % 50'000, static_cast<char>('a' + number % 26));
}

// Reads the number up to the space, builds the whole text anew from it and compares. A missing
// state reads as 0 and fails the comparison too.
int number_of(Profiles& profiles) {
    const std::string state = loaded(profiles);
    const int number = std::atoi(state.c_str());
    EXPECT_EQ(state, numbered(number));
    return number;
}

// Two players in turn, odd and even.
[[noreturn]] void save_until_killed(const fs::path& folder, int number, int report) {
    Profiles profiles(folder);
    while (true) {
        ++number;
        profiles.select(number % 2 ? "Odd" : "Even");
        profiles.save(numbered(number));
        if (number % 5 == 0) continue;  // the next save comes while this one is written
        // A number goes into the pipe only after finish() has succeeded, so the parent may rely on
        // what it reads. _exit leaves without running the test framework's cleanup in the child,
        // and the parent notices, since the child did not die by a signal.
        if (!profiles.finish() || ::write(report, &number, sizeof number) != sizeof number) ::_exit(1);
    }
}

TEST_F(ProfilesTest, KillingLosesNothingThatWasSaved) {
    {
        // This object must be gone before the first fork, so that its states are written and the
        // child can take the folder.
        Profiles profiles(folder);
        for (const char* name : {"Odd", "Even"}) {
            ASSERT_TRUE(profiles.add(name) && profiles.select(name));
            profiles.save(numbered(*name == 'O' ? 1 : 2));
        }
    }
    std::mt19937 random(std::random_device{}());
    // The highest number found on disk, from which the next child counts on, and the last one a
    // child has reported.
    int newest = 2, confirmed = 2;
    for (int kill = 0; kill < 200; ++kill) {
        int ends[2];
        ASSERT_EQ(::pipe(ends), 0);
        const pid_t child = ::fork();
        ASSERT_GE(child, 0);
        if (child == 0) save_until_killed(folder, newest, ends[1]);
        ::close(ends[1]);
        if (kill % 4 > 0) {  // the others are killed while they start
            ASSERT_EQ(::read(ends[0], &confirmed, sizeof confirmed), static_cast<ssize_t>(sizeof confirmed));
        }
        ::usleep(random() % 10'000);
        ::kill(child, SIGKILL);
        int status = 0;
        ::waitpid(child, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status));
        // Reads the reports still in the pipe. It ends because both write ends are closed: the
        // parent's by hand, the child's by its death.
        for (int number; ::read(ends[0], &number, sizeof number) == sizeof number;) confirmed = number;
        ::close(ends[0]);

        Profiles profiles(folder);
        ASSERT_THAT(profiles.names(), ElementsAre("Odd", "Even"));
        // Neighbouring numbers belong to different players. With 11 confirmed, Odd must hold at
        // least 11 and Even at least 10, although the child did not wait for 10. More may be
        // found, as a save can be complete before its report.
        for (const int number : {confirmed - 1, confirmed}) {
            ASSERT_TRUE(profiles.select(number % 2 ? "Odd" : "Even"));
            const int found = number_of(profiles);
            ASSERT_GE(found, number);
            newest = std::max(newest, found);
        }
        ASSERT_THAT(profiles.troubles(), IsEmpty());
    }
}

game::ProfileRecord full_record() {
    game::ProfileRecord record;
    record.project_name = "The \"house\" \\ Zoë 🔑\n";
    // The length keeps the zero byte, which would otherwise end the text after "1".
    record.project_version = std::string("1\0.2", 4);
    record.gamemode = game::Custom;
    record.gamemode_custom = {false, false, false, false, false, false, false, false, false, 15.1, 90};
    record.inventory_autohide = true;
    record.currentprogress = "secret";
    for (const char* type : game::progress_types) {
        game::Progress& progress = record.progress[type];
        // A third has no finite decimal form, so the timer comes back equal only if enough digits
        // are written.
        progress.common = {true, true, "level1", "rm_hotelroom", "lvl1_1_after_intro", 1.0 / 3, 7, {"a", "b"}, {"b"}};
        progress.events["get_pliers"].done = true;
        progress.events["use_cane"];
        progress.events["win_clock"] = {true, true,         {{"task", "object"}, {"task", ""}}, {"x", "y"}, 1234.5, 0.1,
                                        true, "3,1;2\t{[\""};
    }
    record.bbt = {{"str_a", 1}, {"str_b", 12}};
    record.wrongapply = {{"str_c", 3}};
    record.collectibles = {"c1"};
    record.collectibles2 = {"c2", "c3"};
    record.morph = {"m"};
    record.investigation = 4;
    return record;
}

TEST(RecordTest, ComesBackAsItWasWritten) {
    EXPECT_EQ(game::read(game::write(full_record())), full_record());
    game::ProfileRecord first;
    // Each type needs its entry, even an empty one: a text without "std" is refused further down.
    for (const char* type : game::progress_types) first.progress[type];
    EXPECT_EQ(game::read(game::write(first)), first);

    game::ProfileRecord odd = full_record();  // what slips in by calculation must not cost the player the save
    // JSON has no NaN, 1.0000001 lies just outside the range, and \xff is not valid UTF-8. The
    // record must still be readable, with the timer brought back to 1.
    odd.progress["std"].common.hinttimer = std::numeric_limits<double>::quiet_NaN();
    odd.progress["std"].events["win_clock"].skiptimer = 1.0000001;
    odd.progress["std"].events["win_clock"].state = "\xff";
    ASSERT_TRUE(game::read(game::write(odd)));
    EXPECT_EQ(game::read(game::write(odd))->progress["std"].events["win_clock"].skiptimer, 1);
}

TEST(RecordTest, RefusesWhatNoGameCouldHaveWrittenAndIgnoresWhatALaterOneAdds) {
    const std::string good = game::write(full_record());
    // Changes the first occurrence only. If the text to replace is missing, the expectation names
    // it before replace throws.
    const auto with = [&](const std::string& from, const std::string& to) {
        std::string text = good;
        const auto at = text.find(from);
        EXPECT_NE(at, text.npos) << from;
        return text.replace(at, from.size(), to);
    };
    EXPECT_EQ(game::read(with("{", "{\"later\":[{}],")), full_record());
    EXPECT_EQ(game::read(with("\"std\":{", "\"later\":{},\"std\":{")), full_record());
    // Among these, gamemode 4 is one past Custom, 18446744073709551615 would turn into -1 if cut
    // down to an int, 1e999 overflows a double, and 1e300 fits a double but no integer. The long
    // rows of brackets would exhaust the stack of a reader that follows nesting without a limit.
    for (const std::string& bad : {std::string(),
                                   std::string("null"),
                                   std::string("[]"),
                                   std::string("{}"),
                                   good.substr(0, good.size() - 1),
                                   good + "}",
                                   with("\"gamemode\":3", "\"gamemode\":4"),
                                   with("\"gamemode\":3", "\"gamemode\":-1"),
                                   with("\"gamemode\":3", "\"gamemode\":1.5"),
                                   with("\"gamemode\":3", "\"gamemode\":\"3\""),
                                   with("\"gamemode\":3", "\"gamemode\":18446744073709551615"),
                                   with("\"investigation\":4", "\"investigation\":1e999"),
                                   with("\"str_b\":12", "\"str_b\":1e300"),
                                   with("\"str_b\":12", "\"str_b\":true"),
                                   with("\"skiptimer\":0.1", "\"skiptimer\":1.1"),
                                   with("\"skiptimer\":0.1", "\"skiptimer\":null"),
                                   with("\"done\":true", "\"done\":1"),
                                   with("\"std\":{", "\"sdt\":{"),
                                   with("\"currentprogress\":\"secret\"", "\"currentprogress\":\"x\""),
                                   with("\"found\":[[", "\"found\":[[\"one\"],["),
                                   with("\"get_pliers\":{", "\"get_pliers\":3,\"x\":{"),
                                   with("Zo", "Zo\xff"),
                                   std::string(500'000, '['),
                                   "{\"progress\":" + std::string(500'000, '[') + std::string(500'000, ']') + "}"})
        EXPECT_FALSE(game::read(bad)) << bad.substr(0, 2000);
}

TEST(RecordTest, AnyTextIsRefusedOrReadWhole) {
    const std::string good = game::write(full_record());
    // The fixed seed gives the same 5000 texts on each run, so a failure can be repeated.
    std::mt19937 random(1);
    int taken = 0;
    for (int i = 0; i < 5'000; ++i) {
        std::string text = good;
        for (auto changes = 1 + random() % 3; changes > 0; --changes) {
            const auto at = random() % text.size(), length = random() % 20;
            switch (random() % 4) {
                case 0: text[at] = static_cast<char>(random()); break;
                // Characters that carry meaning in JSON, with t, f and n as the beginnings of
                // true, false and null, reach deeper into the reader than random bytes do.
                case 1: text[at] = "0-9e.,:[]{}\"\\tfn"[random() % 16]; break;
                case 2: text.erase(at, length); break;
                case 3: text.insert(at, good.substr(random() % good.size(), length)); break;
            }
        }
        const auto record = game::read(text);
        if (!record) continue;
        ++taken;
        // Whatever is accepted must survive another writing and reading unchanged.
        ASSERT_EQ(game::read(game::write(*record)), record) << text;
    }
    // Without this, a reader that refuses everything would pass.
    EXPECT_GT(taken, 100);
}

}  // namespace
