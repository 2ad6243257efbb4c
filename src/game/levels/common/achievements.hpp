// Awards for ways of playing, and the stopwatches and counters by which they are judged.
#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Level;

// Sent once in a profile's life for each award. Several may come in one step: whoever shows them lines them up.
struct Event_Achievement_Earned {
    std::string name;
};

struct Achievement {
    std::string_view name;
    std::string_view counter = {};  // none: a test of its own gives it
    int threshold = 1;
};
std::span<const Achievement> achievement_list();

// Scenes are named by their place ("ho_sparoom"), mini-games by their own name ("light"); either may be left out
// for the room on screen. Replays earn nothing, whoever calls.
class Achievements {
public:
    explicit Achievements(Level& level) : level_(level) {}

    void CheckGiveCustomAchiev(std::string_view name);
    void CountGetCollect() { count("get_collect"); }
    void CountGetMorphCollect() { count("get_morph_collect"); }

    void PassingHoStart(std::string_view scene = {});  // starts or resumes its stopwatch
    void PassingHoStop(std::string_view scene = {});   // pauses it, and keeps the time in the record
    void PassingHoCheck(std::string_view scene = {});  // one find
    void PassingHoWin(std::string_view scene = {});

    void PassingMgStart(std::string_view name = {});
    void PassingMgStop(std::string_view name = {});
    void PassingMgWin(std::string_view name = {});

private:
    bool counts() const;
    std::string scene_name(std::string_view scene) const;
    std::string game_name(std::string_view name) const;
    void count(std::string_view counter);
    void start(const std::string& name);
    void stop(const std::string& name);
    std::optional<double> time(const std::string& name) const;
    std::optional<double> finish(const std::string& name);

    Level& level_;
    std::map<std::string, std::vector<double>> finds_;  // of each scene in this level: its time at each find
};

}  // namespace game
