// Finds dead ends in a chapter by its rows alone: does in any order whatever can be done, without playing it.
#pragma once

#include "engine/engine.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/shared/app.hpp"

#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace tools {

// The events that send the player where there is no way back: into a trap, or out of the chapter.
std::set<std::string> last_steps(const game::story::Chapter&);

class StorySearch {
public:
    explicit StorySearch(const game::story::Chapter&);
    ~StorySearch();

    // All that can be done when the player never does `left_out`.
    std::set<std::string> reach(const std::string& left_out = {});
    // What would close a needed thing away for good, and rows that stand in the wrong order. Empty when all is well.
    // Each event costs a start of the level, so the work can be shared: this looks at every `shares`th event.
    std::vector<std::string> faults(unsigned share = 0, unsigned shares = 1);
    std::set<std::string> all_events() const;
    game::Level& level() { return *app_->level; }

private:
    struct Deed {
        std::string event, room;
        std::function<bool()> possible;
        std::vector<std::string> takes;  // pick-ups and scenes that run along with it
    };
    void begin();
    void look_at(const game::story::Room&);
    bool within(std::string_view object, std::string_view place) const;
    bool can_enter(const game::story::Room&, const game::story::Zone&) const;
    bool can_enter(const std::string& room) const;
    void find_open_rooms();
    std::vector<std::string> faults_of_walkthrough() const;
    void happen(const Deed&);

    const game::story::Chapter& chapter_;
    std::filesystem::path profiles_;
    std::unique_ptr<engine::Engine> engine_;
    std::unique_ptr<game::App> app_;
    std::vector<Deed> deeds_;
    std::map<const game::story::Room*, std::vector<std::string>> ways_;
    std::vector<std::pair<std::string, std::string>> passages_;  // events that leave all behind, and where they lead
    std::set<std::string> open_rooms_;                           // as things stand
};

}  // namespace tools
