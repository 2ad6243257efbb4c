// The hall of winners at the fair: balloons cover the medals that free the first prize.
#include "game/levels/common/search/covers.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game {

namespace {
// The bars before the first prize rise when the last medal has come to its place.
class HallOfWinners : public CoverSearch {
public:
    using CoverSearch::CoverSearch;

private:
    void find(const Item& item, FindLook look) override {
        const bool was_barred = barred();
        CoverSearch::find(item, look);
        if (was_barred && !barred()) lift_bars();
    }

    void restore() override {
        CoverSearch::restore();
        scene_[bars_].visible = barred();
    }

    bool barred() const { return scene_[own("obj", "full")].visible; }

    void lift_bars() {
        constexpr float after = .35f, there = 1;
        engine::Object& bars = scene_[bars_];
        bars.cropped = true;  // they vanish at the upper edge of the niche
        bars.crop = {-bars.width / 2, -bars.height / 2, bars.width, bars.height};
        const auto shift = [&](engine::Property property, float from, float by, engine::End end = {}) {
            motion_.tween(bars_, property, {{after, 0, from}, {there, engine::SlowBoth, from + by}}, {std::move(end)});
        };
        shift(engine::CropY, bars.crop.y, bars.height);
        shift(engine::Y, bars.y, -bars.height, [&bars] { bars.visible = false; });
    }

    const std::string bars_ = own("spr", "bars");
};
}  // namespace

namespace story {
// clang-format off
static constexpr search::Covers rows = {
    .scene = {.theme = true},
    .last = "golf", .last_object = "spr_inhallofwinners_golf_club",
    .end = {lower(Opaque | Visible | Input, "obj_inhallofwinners_full")},
};

constexpr Venue inhallofwinners = {
    .name = "ho_inhallofwinners",
    .room = "rm_creepycarousel",
    .gives = "inv_golfclub",
    .make = scene_of_kind<HallOfWinners, rows>,
};
// clang-format on
}  // namespace story

}  // namespace game
