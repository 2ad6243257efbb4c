// The players' saved states on disk. A file is written whole or not at all, and a damaged one is never lost.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Profiles {
public:
    explicit Profiles(std::filesystem::path folder);
    ~Profiles();  // writes what is still waiting

    // Players in the order of their making. A name is never a file name.
    std::vector<std::string> names() const;
    std::string current() const;    // "" when there is no player
    bool somebody_missing() const;  // a save is there that could not be read at the start
    // False for a name that is empty, over 1000 bytes, not one line or taken. A player whom the disk does not take
    // can play all the same, and is written as soon as it does.
    bool add(const std::string& name);
    bool remove(const std::string& name);  // of the current player: the first one left is current
    bool remove_all();                     // also what was put aside
    bool select(const std::string& name);

    // Takes the state over at once; a thread of its own writes it, so that no frame waits for the disk.
    void save(std::string state);
    // Waits until all is on disk, and tries again what failed before. False when it fails (disk full, no rights).
    bool finish();

    // Gives the newest state that is whole and that `accept` takes: the one in hand, else the file, else its
    // backup. What is refused is put aside under a name of its own and told in `troubles`. False when none is left,
    // or when nothing was saved yet.
    bool load(const std::function<bool(const std::string& state)>& accept);

    // In words for the player, each told once: which save was damaged or comes from a newer version, where it lies
    // now, and what was recovered instead.
    std::vector<std::string> troubles();

private:
    struct Store;
    std::unique_ptr<Store> store_;
};

}  // namespace engine
