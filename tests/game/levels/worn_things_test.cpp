// What hangs on a door is there until the door has opened, though the door that opens is another picture.
#include "game/interface/int_lock.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <algorithm>

using engine::Object;

namespace {

constexpr const char* meant_to_go[] = {
    "deco_sparoom_flame",        // is found with its match
    "deco_bed_cover",            // gives way to the clasp beneath it,
    "deco_bed_hollow",           // which holds the doctor
    "deco_desk_no_handle",       // the drawer that opens has its handle
    "deco_diagrams_spider",      // flees from the duster
    "deco_invertedpicture_gap",  // her face fills it
    "deco_hugemonument_teeth",   // the mouth opens
    "deco_miningcamp_padlock",   // falls off
};

// A look at the place on the screen, to be compared with the one a frame later.
class Glance {
public:
    explicit Glance(Player& player)
        : place_(player.app.level->place_on_screen()),
          busy_(player.app.level->interface.get<game::LockVeil>().shown()) {
        if (const Object* place = player.engine.scene.find(place_))
            for (const Object* thing : place->children) look(player.engine.scene, *thing, "");
    }

    void note_what_rests(std::set<std::string>& names) const {
        if (!busy_)
            for (const auto& [name, seen] : seen_) names.insert(name);
    }

    // Things that went together with what they hung on, while another picture came in its stead and nothing in theirs.
    // What goes at the end of a scene is meant to, and so is what was only there for the scene.
    std::set<std::string> lost_since(const Glance& before, const std::set<std::string>& resting) const {
        std::set<std::string> lost;
        if (place_ != before.place_ || !busy_) return lost;
        const auto comes_over = [&](const Seen& gone, float most) {
            return std::ranges::any_of(seen_, [&](const auto& now) {
                return !before.seen_.contains(now.first) && now.second.shares_with(gone) > most;
            });
        };
        for (const auto& [name, thing] : before.seen_) {
            const auto wearer = before.seen_.find(thing.hangs_on);
            if (wearer == before.seen_.end() || !resting.contains(thing.hangs_on) || seen_.contains(name) ||
                seen_.contains(thing.hangs_on))
                continue;
            if (comes_over(wearer->second, .4f) && !comes_over(thing, .4f)) lost.insert(name + " on " + thing.hangs_on);
        }
        return lost;
    }

private:
    struct Seen {
        std::string hangs_on;  // the outermost picture that it lies in
        float left, top, right, bottom;

        float area() const { return (right - left) * (bottom - top); }
        // The part of what both cover together that each of them covers.
        float shares_with(const Seen& other) const {
            const float w = std::min(right, other.right) - std::max(left, other.left),
                        h = std::min(bottom, other.bottom) - std::max(top, other.top);
            return w <= 0 || h <= 0 ? 0 : w * h / (area() + other.area() - w * h);
        }
    };

    void look(const engine::Scene& scene, const Object& o, const std::string& hangs_on) {
        if (!o.visible || o.alpha <= 0) return;
        const bool to_be_pressed = o.on[static_cast<std::size_t>(engine::Pointing::Press)] != nullptr;
        const bool shows = !o.picture.empty() && !o.name.starts_with("gfx_") && !(to_be_pressed && !hangs_on.empty());
        if (shows) {
            const engine::Point at = scene.world(o)({});
            seen_[o.name] = {hangs_on, at.x - o.width / 2, at.y - o.height / 2, at.x + o.width / 2,
                             at.y + o.height / 2};
        }
        for (const Object* child : o.children) look(scene, *child, shows && hangs_on.empty() ? o.name : hangs_on);
    }

    std::string place_;
    bool busy_;
    std::map<std::string, Seen> seen_;
};

struct WornThings : testing::TestWithParam<const game::story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, WornThings, every_chapter());

TEST_P(WornThings, StayUntilWhatWearsThemOpens) {
    Player player({}, GetParam()->name.text);
    std::set<std::string> lost, resting;
    Glance before(player);
    player.after_each_frame = [&] {
        Glance now(player);
        lost.merge(now.lost_since(before, resting));
        now.note_what_rests(resting);
        before = std::move(now);
    };
    player.play(player.walkthrough(), [&](const std::string&) { return player.app.level->chapter == GetParam(); });
    for (const std::string thing : meant_to_go)
        std::erase_if(lost, [&](const std::string& one) { return one.starts_with(thing + " on "); });
    EXPECT_THAT(lost, testing::IsEmpty());
}

}  // namespace
