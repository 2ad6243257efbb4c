/*
 * Keeps the players and their states in memory and lets one background thread write them to disk.
 * The Store reads the folder before that thread starts; afterwards save() just changes memory,
 * sets `wanted` and wakes the writer, and finish() waits until it has made its pass. `mutex`
 * guards the players, but the writer lets go of it during slow disk work; `writing` then keeps
 * others from adding or removing players. Files that are damaged or refused are renamed, not
 * overwritten, and messages for the player gather until troubles() fetches them.
 */
#include "engine/profiles.hpp"

#include "engine/files.hpp"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <condition_variable>
#include <cstdint>
#include <cstdio>
#include <mutex>
#include <optional>
#include <set>
#include <string_view>
#include <system_error>
#include <thread>
#include <utility>

// The folder holds for each player, known by a number, NUMBER.save and NUMBER.backup, the state before it. Both name
// their player, so there is no list that could be lost. "current" holds the number of the one who plays.

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view save_word = "adventure-save ";
constexpr int save_version = 1;

fs::path put_aside(const fs::path& path, const std::string& why) {
    for (int count = 1;; ++count) {
        // The new ending replaces the old one, so 7.save and 7.backup both aim at 7.damaged-1; the
        // second gets 7.damaged-2. symlink_status also sees a link that leads nowhere, so its name
        // counts as taken.
        const fs::path aside = fs::path(path).replace_extension("." + why + "-" + std::to_string(count));
        if (fs::exists(fs::symlink_status(aside))) continue;
        fs::rename(path, aside);
        return aside;
    }
}

// Three lines: word, version and checksum; the player's name; the state.
std::string pack(const std::string& name, const std::string& state) {
    // The checksum covers name and state. The name's line ends at the first line break, so the
    // name must not contain one; is_name() sees to that.
    const std::string body = name + '\n' + state;
    std::uint64_t sum = 14695981039346656037u;  // FNV-1a
    for (const unsigned char c : body) sum = (sum ^ c) * 1099511628211u;
    char head[32];
    std::snprintf(head, sizeof head, "%d %016llx\n", save_version, static_cast<unsigned long long>(sum));
    return std::string(save_word) + head + body;
}

bool is_name(const std::string& name) {
    // As unsigned, bytes from 128 up pass, so letters in UTF-8 are allowed; as signed ones they
    // could be negative and count as control characters. The limit of 1000 is in bytes.
    const auto is_control = [](unsigned char c) { return c < ' '; };
    return !name.empty() && name.size() <= 1000 && std::none_of(name.begin(), name.end(), is_control);
}

struct Save {
    std::string name, state;  // of a damaged one as far as they can be told
    bool whole = false, newer = false;

    explicit Save(const std::string& bytes) {
        if (!bytes.starts_with(save_word)) return;
        int version = 0;
        std::from_chars(bytes.data() + save_word.size(), bytes.data() + bytes.size(), version);
        newer = version > save_version;
        // Without any line break `head` is npos, head + 1 wraps to 0, and the second search fails
        // as well, so one test covers both.
        const auto head = bytes.find('\n'), line = bytes.find('\n', head + 1);
        if (line == bytes.npos) return;
        name = bytes.substr(head + 1, line - head - 1);
        state = bytes.substr(line + 1);
        // Packing the parts again and comparing all bytes checks word, version, checksum and form
        // in one go. A save of another version is therefore not whole. The name is judged
        // afterwards, as the comparison needs it unchanged.
        whole = bytes == pack(name, state);
        if (!is_name(name)) name.clear();
    }
};

}  // namespace

struct Profiles::Store {
    struct Player {
        int number;
        std::string name, state;  // "" when nothing is saved yet
        // Memory is ahead of the disk for this player.
        bool unsaved = false;
        bool keeps_backup = false;  // which cannot be read just now, and so is not replaced either
    };

    const fs::path folder;
    std::optional<OpenFile> lock;  // none when nothing may be written

    std::mutex mutex;  // for all below. While the writer is writing, no player comes or goes
    // Serves both sides: it wakes the writer for work or the stop, and those who wait for the
    // writer to finish.
    std::condition_variable changed;
    std::vector<Player> players;
    // `current` may name nobody, as 0 does; playing() then takes the first player. `last` is the
    // highest number met so far, from which add() counts on.
    int current = 0, last = 0;
    bool missing = false;
    bool wanted = false, writing = false, stop = false;

    // Guards the messages apart from `mutex`, so that tell() can be called with or without that
    // one held.
    std::mutex telling;
    std::vector<std::string> troubles;
    std::set<std::string> lasting;
    // Used in write() alone, which runs either in the writer during a pass or under hold_still(),
    // so not in two threads at once.
    bool failing = false;

    std::thread writer;

    explicit Store(fs::path where) : folder(std::move(where)) {
        try {
            fs::create_directories(folder);
            lock.emplace(folder / "lock", O_RDWR | O_CREAT);
            // LOCK_NB returns at once instead of waiting for the other game. Other failures of
            // flock leave the lock in place, so a file system that cannot lock still gets its
            // saves.
            if (::flock(lock->file, LOCK_EX | LOCK_NB) < 0 && errno == EWOULDBLOCK) {
                lock.reset();
                tell("The game is open twice. This one cannot save: please go on in the other, "
                     "or close both and start again.");
            }
        } catch (const std::system_error& e) {
            cannot_save(e);
        }
        // Read even without the lock, so the players are there to go on with, though nothing is
        // written.
        try {
            find_players();
        } catch (const std::system_error& e) {
            if (lock) cannot_save(e);
        }
        writer = std::thread([this] { write_wanted(); });
    }

    ~Store() {
        {
            std::lock_guard hold(mutex);
            // The writer leaves on `stop` even if something is wanted; ~Profiles therefore calls
            // finish() first.
            stop = true;
        }
        changed.notify_all();
        writer.join();
    }

    void tell(std::string trouble) {
        std::lock_guard hold(telling);
        troubles.push_back(std::move(trouble));
    }

    // For what is met again at every look into the folder.
    void tell_once(const std::string& trouble) {
        std::lock_guard hold(telling);
        if (lasting.insert(trouble).second) troubles.push_back(trouble);
    }

    void cannot_save(const std::system_error& e) {
        // Nothing sets the lock again, so the Store writes no more from here on.
        lock.reset();
        tell("Nothing can be saved in " + folder.string() + " (" + e.code().message() + ").");
    }

    fs::path file(int number, const char* kind) const { return folder / (std::to_string(number) + kind); }

    void find_players() {
        // A set, since .save and .backup give the same number, and so that players come in the
        // order of their numbers.
        std::set<int> numbers;
        for (const auto& entry : fs::directory_iterator(folder)) {
            const std::string name = entry.path().filename().string();
            int number = 0;
            std::from_chars(name.data(), name.data() + name.size(), number);
            if (number <= 0 || number > 1'000'000) continue;
            // Reads just the leading digits, so 7.damaged-1 also raises `last` to 7 and a new
            // player does not get the number of such leftovers. The exact comparison below keeps
            // these files, and names like 07.save, out of the list.
            last = std::max(last, number);
            if (entry.path() == file(number, ".save") || entry.path() == file(number, ".backup"))
                numbers.insert(number);
        }
        // Tried one by one, so that an unreadable player does not hide the others.
        for (const int number : numbers) try {
                Player player = recover(number);
                if (!player.name.empty()) players.push_back(std::move(player));
            } catch (const std::system_error& e) {
                missing = true;
                tell("The saved game " + file(number, ".save").string() + " cannot be read (" + e.code().message() +
                     "). It was left as it is, and its player is missing until it can.");
            }
        find_current();
    }

    void find_current() {
        std::optional<std::string> note;
        try {
            note = read_file(folder / "current");
        } catch (const std::system_error& e) {
            tell("It cannot be read who played last (" + e.code().message() +
                 "). Please see that you play under your own name.");
        }
        if (!note) return;
        std::from_chars(note->data(), note->data() + note->size(), current);
        // The text must be exactly the number written out again; "7x" would be read as 7 but fails
        // here. Without the lock the number read is kept and the file is left alone.
        if (*note == std::to_string(current) || !lock) return;
        current = 0;
        put_aside(folder / "current", "damaged");
        tell("It was lost who played last. Please see that you play under your own name.");
    }

    // The newest state on disk that is whole and not refused. What is damaged or refused is put aside. Throws, with
    // all left in its place, when the file that matters cannot be read: that is no damage.
    Player recover(int number, const std::set<std::string>& refused = {}) {
        const fs::path newest = file(number, ".save"), backup = file(number, ".backup");
        Player player{number, "", ""};
        const auto usable = [&](const Save& save) { return save.whole && !refused.contains(save.state); };
        // The newest is read outside the try: if that throws, nothing has been moved yet.
        std::pair<fs::path, std::optional<std::string>> files[] = {{newest, read_file(newest)}, {backup, {}}};
        try {
            files[1].second = read_file(backup);
        } catch (const std::system_error& e) {
            // An unreadable backup can be borne only while the newest save is usable; otherwise it
            // may be the one that matters.
            if (!usable(Save(files[0].second.value_or("")))) throw;
            player.keeps_backup = true;
            tell_once("The backup " + backup.string() + " cannot be read (" + e.code().message() +
                      "). It was left as it is; the saved game itself is whole.");
        }
        bool found = false;
        std::string told;
        for (const auto& [path, bytes] : files) {
            if (!bytes) continue;
            Save save(*bytes);
            const bool good = usable(save);
            // The first file lends its name even if damaged, until a good one gives a better. The
            // newest comes first, so a good backup supplies the state only when the newest is not
            // usable; otherwise it stays untouched.
            if (player.name.empty() || (good && !found)) player.name = save.name;
            if (good && !std::exchange(found, true)) player.state = std::move(save.state);
            if (good) continue;
            told += save.newer ? " A saved game comes from a newer version of the game" : " A saved game was damaged";
            // Without the lock the file is named but not moved.
            told +=
                " and is kept as " + (lock ? put_aside(path, save.newer ? "newer" : "damaged") : path).string() + ".";
        }
        if (!told.empty())
            tell_once((player.name.empty() ? "A player" : player.name) + ":" + told +
                      (player.state.empty() ? " No other one was found."
                                            : " The game goes on from the newest one that is whole."));
        return player;
    }

    // Tells whether the state is on disk now. It works on the player it is given and touches
    // nothing that `mutex` guards, so the writer can call it unlocked.
    bool write(const Player& player) {
        if (!lock) return false;
        try {
            const Player on_disk = recover(player.number);  // what was damaged meanwhile is not overwritten either
            replace_file(file(player.number, ".save"), pack(player.name, player.state),
                         on_disk.keeps_backup ? fs::path() : file(player.number, ".backup"));
            failing = false;
        } catch (const std::system_error& e) {
            // One message for a row of failures; a success makes the next failure worth telling
            // again.
            if (!std::exchange(failing, true))
                tell(player.name + ": the game cannot be saved (" + e.code().message() +
                     "). What was saved before is still there.");
        }
        return !failing;
    }

    void write_wanted() {
        std::unique_lock hold(mutex);
        while (true) {
            changed.wait(hold, [&] { return wanted || stop; });
            if (stop) return;
            // Cleared before the pass, so a save() that comes during it brings another one.
            wanted = false;
            // While this is set, players are neither added nor removed, so the loop and its
            // reference survive the unlocked stretch below.
            writing = true;
            for (Player& player : players) {
                // The flag goes down before the copy is written: a newer state that arrives
                // meanwhile raises it again and is not lost.
                if (!std::exchange(player.unsaved, false)) continue;
                const Player taken = player;
                hold.unlock();
                const bool written = write(taken);
                hold.lock();
                // Tried again with the next pass that is wanted, not at once, so a full disk does
                // not keep the thread spinning.
                if (!written) player.unsaved = true;
            }
            writing = false;
            changed.notify_all();
        }
    }

    std::unique_lock<std::mutex> hold_still() {
        std::unique_lock hold(mutex);
        changed.wait(hold, [&] { return !writing; });
        // The lock is handed to the caller. The writer needs it to begin, so no pass starts while
        // it is held.
        return hold;
    }

    auto find(const std::string& name) {
        return std::find_if(players.begin(), players.end(), [&](const Player& player) { return player.name == name; });
    }

    Player* playing() {
        for (Player& player : players)
            if (player.number == current) return &player;
        return players.empty() ? nullptr : &players.front();
    }

    void choose(int number) {
        current = number;
        if (lock) try {
                replace_file(folder / "current", std::to_string(number));
            } catch (const std::system_error&) {  // the next save tells that the disk is full
            }
    }
};

Profiles::Profiles(fs::path folder) : store_(std::make_unique<Store>(std::move(folder))) {}

// The Store's own end would drop what is unsaved.
Profiles::~Profiles() { finish(); }

std::vector<std::string> Profiles::names() const {
    std::lock_guard hold(store_->mutex);
    std::vector<std::string> names;
    for (const auto& player : store_->players) names.push_back(player.name);
    return names;
}

std::string Profiles::current() const {
    std::lock_guard hold(store_->mutex);
    const auto* player = store_->playing();
    return player ? player->name : "";
}

// Set while the Store is built and not changed after that, so it is read without the mutex.
bool Profiles::somebody_missing() const { return store_->missing; }

bool Profiles::add(const std::string& name) {
    const auto hold = store_->hold_still();
    if (!is_name(name) || store_->find(name) != store_->players.end()) return false;
    Store::Player player{++store_->last, name, ""};
    // Written at once with an empty state, so the name is on disk before the first save. If that
    // fails the player still counts as added, and a later pass tries again.
    player.unsaved = !store_->write(player);
    store_->players.push_back(player);
    return true;
}

bool Profiles::remove(const std::string& name) {
    const auto hold = store_->hold_still();
    const auto player = store_->find(name);
    if (player == store_->players.end()) return false;
    const int number = player->number;
    try {
        // Thrown here so that the missing lock ends in the same message as a failure of the disk.
        if (!store_->lock) throw std::system_error(std::make_error_code(std::errc::operation_not_permitted));
        // The newest goes last: a player half removed still has it.
        for (const char* kind : {".save.new", ".backup", ".save"}) fs::remove(store_->file(number, kind));
        sync_folder(store_->folder);
    } catch (const std::system_error& e) {
        store_->tell(name + " cannot be deleted (" + e.code().message() + ").");
        return false;
    }
    store_->players.erase(player);
    // `current` must not stay on a removed number; the first player left takes over, or 0 when
    // there is none.
    if (number == store_->current) store_->choose(store_->players.empty() ? 0 : store_->players.front().number);
    return true;
}

bool Profiles::remove_all() {
    bool gone = true;
    // names() returns a copy, so players can go during the loop. &= does not cut short, so one
    // failure does not spare the rest.
    for (const std::string& name : names()) gone &= remove(name);
    std::error_code fault;
    for (const auto& entry : fs::directory_iterator(store_->folder, fault)) {
        const std::string ending = entry.path().extension();
        if (ending.starts_with(".damaged-") || ending.starts_with(".newer-")) gone &= fs::remove(entry.path(), fault);
    }
    return gone;
}

bool Profiles::select(const std::string& name) {
    std::lock_guard hold(store_->mutex);
    const auto player = store_->find(name);
    if (player == store_->players.end()) return false;
    store_->choose(player->number);
    return true;
}

void Profiles::save(std::string state) {
    {
        std::lock_guard hold(store_->mutex);
        auto* player = store_->playing();
        if (!player) return;
        // Returns without waiting for the disk. Of several saves before the writer gets its turn,
        // the last one is written.
        player->state = std::move(state);
        player->unsaved = store_->wanted = true;
    }
    store_->changed.notify_all();
}

bool Profiles::finish() {
    std::unique_lock hold(store_->mutex);
    const auto unsaved = [&] {
        const auto& players = store_->players;
        return std::any_of(players.begin(), players.end(), [](const auto& player) { return player.unsaved; });
    };
    if (unsaved()) store_->wanted = true;  // also what failed before
    store_->changed.notify_all();
    // Waits for one pass, not for success: if the disk still refuses, the result is false and the
    // states stay marked as unsaved.
    store_->changed.wait(hold, [&] { return !store_->wanted && !store_->writing; });
    return !unsaved();
}

bool Profiles::load(const std::function<bool(const std::string& state)>& accept) {
    std::set<std::string> refused;
    while (true) {
        // A copy taken under the mutex, which is free again when `accept` runs, so `accept` may
        // call back into this class.
        const auto state = [&]() -> std::string {
            std::lock_guard hold(store_->mutex);
            const auto* player = store_->playing();
            return player ? player->state : "";
        }();
        if (state.empty()) return false;
        if (accept(state)) return true;
        // Refused states add up, so recover() can pass over the newest and then the backup too.
        refused.insert(state);
        finish();  // so that what was refused is on disk, to be put aside
        const auto hold = store_->hold_still();
        auto* player = store_->playing();
        // If finish() could not write it, the refused state must not reach the disk later.
        player->unsaved = false;
        try {
            player->state = store_->recover(player->number, refused).state;
        } catch (const std::system_error&) {
            // An empty state makes the next round return false, with the files left in their
            // place.
            player->state.clear();
        }
    }
}

std::vector<std::string> Profiles::troubles() {
    std::lock_guard hold(store_->telling);
    // Hands the messages over once. `lasting` stays, so what tell_once() has told does not come
    // back.
    return std::exchange(store_->troubles, {});
}

}  // namespace engine
