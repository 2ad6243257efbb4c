// A scene that is cleared cover by cover, to gather the pieces beneath into one thing.
#pragma once

#include "game/levels/common/search/search.hpp"

namespace game {

class CoverSearch : public Search {
public:
    CoverSearch(Level&, const Owner&, const search::Covers&);

protected:
    void find(const Item&, FindLook) override;
    bool makes_sense() const override;
    void restore() override;
    bool has_own_panel() const override;  // the covers are found by their names

private:
    int left(int of, const char* what) const;
    void TaskPanelUpdate();

    const search::Covers& rows_;
    const std::string whole_;
};

}  // namespace game
