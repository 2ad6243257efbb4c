// What hangs on a door is there until the door has opened, though the door that opens is another picture.
#include "engine/words.hpp"
#include "game/interface/int_lock.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <cmath>

using engine::Object;

namespace {

// A look at the place on the screen, to be compared with the one a frame later.
class Glance {
public:
    explicit Glance(Player& player)
        : place_(player.app.level->place_on_screen()),
          busy_(player.app.level->interface.get<game::LockVeil>().shown()) {
        if (const Object* place = player.engine.scene.find(place_)) look(player.engine.scene, *place);
    }

    void note_what_rests(std::set<std::string>& names) const {
        if (!busy_)
            for (const auto& [name, seen] : seen_) names.insert(name);
    }

    // Things that went together with what they lay in, while that seems to be there still. What goes at the end of a
    // scene is meant to, and so is what was only there for the scene.
    std::set<std::string> lost_since(const Glance& before, const std::set<std::string>& resting) const {
        std::set<std::string> lost;
        if (place_ != before.place_ || !busy_) return lost;
        for (const auto& [name, old] : before.seen_) {
            const auto wearer = before.seen_.find(old.worn_by);
            if (wearer == before.seen_.end() || !resting.contains(old.worn_by) || seen_.contains(name) ||
                seen_.contains(old.worn_by))
                continue;
            const Seen* instead = nullptr;
            bool still_seen = false;
            for (const auto& [next, now] : seen_) {
                const bool fresh = !before.seen_.contains(next);
                if (fresh && next.starts_with("anm_") && now.shows(wearer->second, 4) &&
                    now.height == wearer->second.height)
                    instead = &now;
                else if (now.shows(old, 20) || (fresh && now.covers(old)))
                    still_seen = true;  // a hollow may be filled by now
            }
            if (instead && !still_seen) lost.insert(name + " on " + old.worn_by);
        }
        return lost;
    }

private:
    struct Seen {
        std::string picture, worn_by;
        engine::Point at;
        float height;
        bool covers(const Seen& other) const { return std::hypot(at.x - other.at.x, at.y - other.at.y) < 20; }
        bool shows(const Seen& other, float near) const {
            return std::hypot(at.x - other.at.x, at.y - other.at.y) < near &&
                   engine::same_thing(picture, other.picture);
        }
    };

    void look(const engine::Scene& scene, const Object& o) {
        if (!o.visible || o.alpha <= 0) return;
        std::string picture(engine::first_picture(o.picture));
        if (picture.starts_with("imprint:")) picture.erase(0, 8);
        if (!picture.empty() && picture != "none" && !o.name.starts_with("gfx_"))
            seen_[o.name] = {picture, o.parent->name, scene.world(o)({}), o.height};
        for (const Object* child : o.children) look(scene, *child);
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
    EXPECT_THAT(lost, testing::IsEmpty());
}

}  // namespace
