// A scene whose panel is a strip of pictures. Only what is seen in the strip's window can be found.
#pragma once

#include "game/levels/common/search/search.hpp"

namespace game {

class StripSearch : public Search {
public:
    StripSearch(Level&, const Owner&, const search::Scene&);

protected:
    void find(const Item&, FindLook) override;
    void restore() override;

private:
    std::string picture_of(const Item& item) const { return own("spr", "taskpanel_" + item.task); }
    void TaskPanelUpdate(float seconds);  // closes the gaps
};

}  // namespace game
