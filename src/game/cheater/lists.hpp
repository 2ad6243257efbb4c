// The console's lists of events, rooms and sounds: pages of five columns, which scroll by one column at a time.
#pragma once

#include "engine/object.hpp"

#include <map>
#include <string>
#include <vector>

namespace game {

class Level;

class ConsoleLists {
public:
    static constexpr int LINE_MAX_COUNT = 35, COLUMN_MAX_COUNT = 5;
    static constexpr float RECORD_WIDTH = 160;

    // `close` puts the open list away, after a row has acted.
    ConsoleLists(Level&, std::function<void()> close);

    void Show(const std::string& type, int scroll = 0);  // "progress", "room" or "music"

private:
    struct Row {
        std::string text;
        std::array<float, 3> colour = {1, 1, 1};
        engine::Handler act = {};
    };
    std::vector<Row> events() const;
    std::vector<Row> rooms() const;
    std::vector<Row> sounds() const;

    void CreateRecord(const std::string& type, int number, const Row&);
    void ProgressMouseOver(int number, bool over);
    void ProgressCheckDown();

    Level& level_;
    const std::function<void()> close_;
    std::map<std::string, int> column_;  // by how many columns each list is scrolled
    bool is_show_done_ = false;
};

}  // namespace game
