// A scene in which covers are opened two at a time, to find the things beneath them that are alike.
#pragma once

#include "game/levels/common/search/search.hpp"

namespace game {

class PairSearch : public Search {
public:
    PairSearch(Level&, const Owner&, const search::Pairs&);

    std::optional<Move> next_move() const override;
    void PreOpen() override;

protected:
    void find(const Item&, FindLook) override;
    bool makes_sense() const override;
    void restore() override;

private:
    // The halves lie pair by pair, as the first items do.
    struct Half {
        std::string pair, task, object, cover;
        const search::Cover* row;
        bool in_the_way = false;  // the cover, once it has slid aside
    };
    enum Direction { OLD_TO_NEW, NEW_TO_OLD };

    void lay_open(engine::Object&);
    bool would_hide_something(const Half&);

    void TaskComplete(const Half&);
    void begin_couple(const Half&);
    void right_couple(const Half&);
    void wrong_couple(const Half&);
    void set_open(const Half*);
    void MoveCoveringObjects(const Half&, Direction, float seconds);
    void turn_box(const search::Cover&, Direction, bool at_once);
    void uncover(const Half&);
    void forget_wrong_couple();
    void put_aside(const std::string& pair, float seconds);

    std::string picture_of(const std::string& pair, int number) const;
    void show(const std::string& picture, float x, float seconds);
    void merge(const std::string& pair);
    void TaskPanelUpdate(float seconds);
    int completed_couples() const;
    bool all_found() const { return completed_couples() == static_cast<int>(rows_.pairs.size()); }

    const search::Pairs& rows_;
    std::vector<Half> halves_;
    const Half* open_ = nullptr;              // the first of a couple that waits for its second
    const std::string counter_, other_half_;  // the panel's words
};

}  // namespace game
