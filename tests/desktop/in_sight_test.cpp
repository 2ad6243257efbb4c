// Plays with the pictures drawn: a door that stays shut to the eye still lets a test's press through.
#include "desktop/paint/emoji.hpp"
#include "desktop/view.hpp"
#include "engine/assets.hpp"
#include "game/levels/common/secret/run.hpp"
#include "tests/game/levels/common/search/searcher.hpp"
#include "tests/support/every_chapter.hpp"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

namespace {

// Draws the engine's scene into a small window and compares pixels to tell how much of an object a
// player can see and press. It keeps a reference to the engine, which must outlive it. view_ is
// built from pictures_ and so has to stay declared after it.
class Eye {
public:
    explicit Eye(engine::Engine& engine, int shrunk)
        : engine_(engine), pictures_(engine::assets(), engine.texts), view_(engine, pictures_), shrunk_(shrunk) {
        view_.resize(1024 / shrunk, 768 / shrunk);
    }

    // The points of the screen where a thing is seen, in design pixels.
    std::vector<engine::Point> see(engine::Object& thing) {
        const auto frame = [&](bool with_it) {
            thing.visible = with_it;
            // A sharper picture that comes between the two would look like a difference. It is asked for in the second
            // frame that shows the thing, and made in its own time.
            for (int calm = 0; calm < 2; ++calm) {
                // Two draws in a row must find nothing pending. A busy one sets calm to -1, which
                // the loop's own step turns into 0, so the count starts afresh.
                view_.draw(0, 60);
                if (!pictures_.busy()) continue;
                calm = -1;
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
            return view_.window().data;
        };
        // The frame without the thing comes first, so that the thing is left visible, even if it
        // was hidden before the call.
        const auto without = frame(false), with = frame(true);
        std::vector<engine::Point> seen;
        // The window's pixels lie row by row: in one that is 256 wide, index 300 is column 44 of
        // row 1.
        for (int i = 0; i < static_cast<int>(with.size()); ++i)
            if (differ(with[static_cast<std::size_t>(i)], without[static_cast<std::size_t>(i)]))
                seen.push_back(view_.to_design(i % view_.window().w, i / view_.window().w));
        return seen;
    }
    // One point of the small window stands for a square of design pixels: shrunk by 4, 13 points
    // make 208.
    float area(std::size_t points) const { return static_cast<float>(points) * static_cast<float>(shrunk_ * shrunk_); }

    // What is wrong with the place of something that is looked for. Empty when it is fair.
    std::string unfair(engine::Object& thing, bool takes_press) {
        const std::vector<engine::Point> seen = see(thing);
        std::vector<engine::Object*> over;  // all that may lie over it, also the HUD
        // Climbs from the thing to the root and hides the siblings that come after it, or after
        // one of its parents, in their lists. Those that were hidden already are not noted, so the
        // loop that restores them does not bring them to light.
        for (engine::Object* o = &thing; o->parent; o = o->parent) {
            const auto& siblings = o->parent->children;
            for (auto next = std::find(siblings.begin(), siblings.end(), o) + 1; next != siblings.end(); ++next)
                if (std::exchange((*next)->visible, false)) over.push_back(*next);
        }
        const std::size_t whole = see(thing).size();
        for (engine::Object* o : over) o->visible = true;

        std::string faults;
        // A thing that would not be seen even when uncovered counts as 0 %, without a division by
        // zero. With 30 of 80 points left the part is 37 %, which is a fault.
        const auto part = 100 * seen.size() / std::max<std::size_t>(1, whole);
        if (part < 50) faults += " is seen by " + std::to_string(part) + " %";
        // A press that lands on a direct child counts for the thing as well.
        const auto pressed = std::ranges::count_if(seen, [&](engine::Point at) {
            const engine::Object* hit = engine_.pointer.hit(at);
            return hit && (hit == &thing || hit->parent == &thing);
        });
        // This is 288 design pixels, half of a square of 24. Shrunk by 4 it takes 18 points,
        // shrunk by 2 it takes 72.
        constexpr float least = 24 * 24 / 2;
        if (takes_press && area(static_cast<std::size_t>(pressed)) < least)
            faults += " takes a press on " + std::to_string(static_cast<int>(area(static_cast<std::size_t>(pressed)))) +
                      " pixels";
        const engine::Point at = engine_.scene.position_in(thing, engine_.scene.root());
        // Stricter than the count above: here the thing itself must answer, not a child.
        if (takes_press && engine_.pointer.hit(at) != &thing) faults += " does not answer in its middle";
        // A tenth of the size may stick out. Something 100 wide passes with its middle at x = 45,
        // but not at x = 30.
        if (at.x - thing.width * .4f < 0 || at.x + thing.width * .4f > 1024 || at.y - thing.height * .4f < 0)
            faults += " lies beyond the screen";
        return faults.empty() ? "" : thing.name + faults;
    }

    // The things in a picture, whatever their colour and however they are shown: "🪣", "shape:bottle".
    std::set<std::string> things_in(const std::string& picture) {
        std::set<std::string> things;
        if (picture.empty()) return things;
        // A state with a shape gives the shape without its keys: "shape:bottle colour=ff0000"
        // becomes "shape:bottle". With no space in the name, the huge count takes everything to
        // the end. Other states are split into single pictures after their last colon, or from the
        // start if they have none, and a negative first byte marks a character beyond ASCII.
        for (const desktop::Pictures::State* state : pictures_.states(picture)) {
            const std::size_t shape = state->name.find("shape:");
            if (shape != std::string::npos) things.insert(state->name.substr(shape, state->name.find(' ') - shape));
            else
                for (const std::string& one : desktop::single_pictures(state->name.substr(state->name.rfind(':') + 1)))
                    if (one[0] < 0) things.insert(one);  // else these are words
        }
        return things;
    }

private:
    // Red, green and blue are compared one by one, and the top byte is left out. 100 against 114
    // still passes as equal, 115 does not.
    static bool differ(std::uint32_t a, std::uint32_t b) {  // more than by a faint shadow
        for (int c = 0; c < 24; c += 8)
            if (std::abs(static_cast<int>(a >> c & 255) - static_cast<int>(b >> c & 255)) > 14) return true;
        return false;
    }

    engine::Engine& engine_;
    desktop::Pictures pictures_;
    desktop::View view_;
    const int shrunk_;
};

}  // namespace

struct InSight : testing::TestWithParam<const game::story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, InSight, every_chapter());

TEST_P(InSight, IsWhateverHasToBePickedUp) {
    constexpr float least = 200;  // pixels: a key or a needle has few
    Player player({}, GetParam()->name.text);
    Eye eye(player.engine, 4);
    std::vector<std::string> hidden;
    int seen = 0;
    std::set<std::string> searched;  // of the small searches within zones
    for (const game::story::Room* room : GetParam()->rooms)
        for (const game::story::Zone& zone : room->zones)
            for (const game::story::Name piece : zone.search.pieces) searched.insert(piece.text);
    // Called during the walkthrough with the name of what the player aims at, so things are judged
    // in the state that the play has reached. Things without a picture or with alpha 0 have
    // nothing to measure.
    player.aims_at = [&](const std::string& name) {
        engine::Object& thing = player.engine.scene[name];
        if (!name.starts_with("spr_") || thing.picture.empty() || thing.alpha == 0) return;
        // Pieces of a zone's search must pass the full test; the other sprites need only show
        // enough pixels.
        if (searched.contains(name))
            if (const std::string fault = eye.unfair(thing, true); !fault.empty()) hidden.push_back(fault);
        const float area = eye.area(eye.see(thing).size());
        if (area < least) hidden.push_back(name + " shows " + std::to_string(area));
        ++seen;
    };
    player.play(player.walkthrough());
    // Without this the test would also pass if the callback were hardly ever called.
    EXPECT_GT(seen, 30);
    EXPECT_THAT(hidden, testing::IsEmpty());
}

TEST(SecretRun, ShowsWhatItAsksFor) {
    using namespace game::secret;
    std::vector<std::string> faults;
    for (const Location& location : locations) {
        Player player;
        // The room is put into the record before the switch, so that it is there when the level
        // starts.
        player.app.record.progress["secret"].common.currentroom = location.room;
        player.app.LevelSwitch("secretroom");
        player.settle();
        Eye eye(player.engine, 2);
        for (const Task& task : tasks)
            for (const Thing& thing : things(task.name, location.room)) {
                // A tween still at work could undo the alpha that is set below. The twin is made
                // transparent so that the picture is judged without it. Pictures shown for earlier
                // tasks stay up in the same room.
                player.engine.motion.stop_tweens(thing.picture());
                player.engine.scene[thing.twin()].alpha = 0;
                engine::Object& picture = player.engine.scene[thing.picture()];
                picture.alpha = 1;
                picture.input = true;
                if (const std::string fault = eye.unfair(picture, true); !fault.empty()) faults.push_back(fault);
            }
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}

// All that takes a press in a hidden-object scene, whenever it comes to light, and what lies beneath the covers of
// pairs.
TEST_P(InSight, IsWhateverAHiddenObjectSceneAsksFor) {
    std::set<std::string> wanted{"🏺", "🧩", "shape:jigsaw"};  // the collections' things, and the chapter's items
    std::set<std::string> items;
    {
        Player player({}, GetParam()->name.text);
        for (const auto& [event, hint] : player.app.level->story.hints) items.insert(hint.inv_obj);
    }
    std::vector<std::string> faults;
    for (const game::story::Venue* venue : GetParam()->venues) {
        if (!std::string_view(venue->name).starts_with("ho_")) continue;
        Searcher player(*venue, GetParam()->name.text);
        Eye eye(player.engine, 2);
        engine::Scene& scene = player.engine.scene;
        // The items were gathered as picture names, since it takes an eye to split them into
        // things. Later venues merge the same ones again, which changes nothing.
        for (const std::string& item : items) wanted.merge(eye.things_in(item));
        std::set<std::string> looked_at, asked_for;
        // True if the object and its whole chain of parents have an alpha of exactly 1. Something
        // half faded in is passed over and can be judged at a later look.
        const auto opaque = [](const engine::Object* o) {
            while (o && o->alpha == 1) o = o->parent;
            return !o;
        };
        const auto look = [&](bool uncovered) {
            // Gathered before the first is judged, because unfair switches visibility on and off
            // while it works.
            std::vector<engine::Object*> things;
            scene.each([&](engine::Object& o) {
                if (!o.name.starts_with("spr_" + player.name) || !scene.shown(o) || !opaque(&o)) return;
                // After a pair is uncovered this takes the things that have a cover, whether or
                // not they take a press; otherwise it takes those that do.
                if (uncovered ? scene.find(o.name + "_cover") != nullptr : o.input) things.push_back(&o);
            });
            for (engine::Object* thing : things) {
                // A thing is judged the first time it comes to light and not again.
                if (!looked_at.insert(thing->name).second) continue;
                asked_for.merge(eye.things_in(thing->picture));
                if (const std::string fault = eye.unfair(*thing, thing->input); !fault.empty()) faults.push_back(fault);
            }
        };
        look(false);
        // Noted before the first move, so that the comparison at the end uses the decoration as
        // the scene began.
        std::map<std::string, std::string> decoration;
        scene.each([&](engine::Object& o) {
            if (o.name.starts_with("deco_" + player.name)) decoration[o.name] = o.picture;
        });
        const bool pairs = player.engine.scene.find("txt_" + player.name + "_other_half");
        while (const auto move = player.app.level->story.challenges.at(player.win)->next_move()) {
            player.make(*move), player.pass(.45);
            look(true);  // before a pair is gone
            player.pass(1.2);
            look(false);
        }
        // The loop also ends when no move is offered, so this makes sure that the scene was really
        // solved.
        EXPECT_TRUE(player.entry().done) << player.name;
        EXPECT_GE(looked_at.size(), 12u) << player.name;
        // A thing gets one complaint at most, with the list before the story. A twin is a fault
        // only in scenes of pairs, where it could be taken for the other half.
        std::set<std::string> shown;
        for (const auto& [name, picture] : decoration)
            for (const std::string& thing : eye.things_in(picture)) {
                if (asked_for.contains(thing)) faults.push_back(name + " shows what the list asks for: " + thing);
                else if (wanted.contains(thing)) faults.push_back(name + " shows what the story asks for: " + thing);
                else if (!shown.insert(thing).second && pairs) faults.push_back(name + " has a twin: " + thing);
            }
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}
