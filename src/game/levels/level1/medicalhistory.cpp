// The medical history: a book to leaf through, with a caduceus hidden behind its last page.
#include "game/interface/button.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/puzzle_rules.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_item.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
constexpr int first_page = 2, last_page = 5;  // the cover is page 1
constexpr float half_turn_time = .25f;
// The progress entry of read_through does double duty: its state holds the current page from the
// first turn on, long before the event itself is done.
const std::string opened = "clk_medicalhistory_1", read_through = "clk_medicalhistory_2";

std::string own_name(const std::string& prefix, const std::string& thing) {
    return prefix + "_deploy_inv_medicalhistory_" + thing;
}
std::string front(int page) { return own_name("anm", "page_" + std::to_string(page)); }
// Front and back share the number of the leaf, not of the opening: back(3) ends in page_3_ago and
// is seen at page 4, beside front(4).
std::string back(int page) { return front(page) + "_ago"; }
std::string arrow(int by) { return own_name("spr", by < 0 ? "arrow_left" : "arrow_right"); }

// At page c the front of leaf c lies on the right, and the back of leaf c - 1 on the left.
class Pages : public Challenge {
public:
    explicit Pages(Level& level) : Challenge(level, {"medicalhistory", "deploy_inv_medicalhistory"}) {}

    void bind() {
        for (int by : {-1, 1})
            make_button(level_.engine, {.area = arrow(by),
                                        .glow = arrow(by) + "_light",
                                        .press = [this, by] { Medicalhistory_Click(by); },
                                        .seconds = .2f,
                                        .in = engine::Linear,
                                        .out = engine::Linear});
        // Each opening pairs front(page) with back(page - 1), so pages 2 to 5 take in fronts 2 to
        // 5 and backs 1 to 4. The two pivots are shifted opposite ways because the sides lie on
        // opposite sides of the spine.
        for (int page = first_page; page <= last_page; ++page) {  // leaves turn about the spine
            level_.scene[front(page)].pivot.x = -level_.scene[front(page)].width / 2;
            level_.scene[back(page - 1)].pivot.x = level_.scene[back(page - 1)].width / 2;
        }
    }

    std::optional<Move> next_move() const override {
        // The way on is the right arrow at pages 2 to 4; before the book is opened, and at page 5,
        // there is no move to show.
        return level_.progress.IsEventDone(opened) && page() < last_page ? std::optional(Move{arrow(1)}) : std::nullopt;
    }

    void show_icon() {
        // The item may be absent from the scene, so it is looked up with find and passed over when
        // there is none. The pictures are numbered by page, from 2 to 5.
        if (engine::Object* item = level_.scene.find("inv_medicalhistory"))
            item->picture =
                "assets/levels/level1/inv_deploy/inv_medicalhistory/inv/inv_medicalhistory" + std::to_string(page());
    }

    // Draws the whole book from the saved page, whatever was on the scene before, so it serves for
    // the first opening, for a later one and for the end of a turn.
    void Medicalhistory_Update() {
        // Read before the loop, whose variable hides the method page().
        const int shown = page();
        show_icon();
        for (int page = first_page; page <= last_page; ++page)
            for (const std::string& side : {front(page), back(page - 1)}) lay(side, page == shown);
        for (int by : {-1, 1}) level_.scene[arrow(by)].alpha = can_turn(by) ? 1 : .3f;
        const bool at_end = shown == last_page;
        level_.scene[own_name("obj", "caduceus")].input = at_end;
        // Reaching page 5 is what completes the event. Leafing back takes the input from the
        // caduceus again but does not undo the event.
        if (at_end) level_.progress.SetEventDone(read_through);
        // Who has leafed back is shown the way, not a thing that is out of sight.
        level_.story.hints["get_caduceus"].get_obj = at_end ? own_name("spr", "caduceus") : arrow(1);
    }

private:
    int page() const {
        // One number from 2 to 5 is accepted; if there is none to be read, as before the first
        // turn, the book stands at page 2.
        const auto saved = read_numbers(level_.progress.entry(read_through).state, 1, first_page, last_page);
        return saved ? saved->front() : first_page;
    }
    // At page 2 a step of -1 would give 1, the cover, and at page 5 a step of 1 would give 6; both
    // are refused.
    bool can_turn(int by) const { return page() + by >= first_page && page() + by <= last_page; }

    // What is laid last lies on top.
    void lay(const std::string& side, bool seen) {
        engine::Object& leaf = level_.scene[side];
        leaf.visible = seen;
        // A turn leaves the risen leaf at width 0, so the scale has to be put back before the leaf
        // can be seen again.
        leaf.scale_x = 1;
        level_.scene.set_z(leaf, seen ? 10 : 0);
    }

    void Medicalhistory_Click(int by) {
        // Without the flag a second click would start new tweens on leaves that are still moving.
        if (turning_ || !can_turn(by)) return;
        const int from = page(), to = from + by;
        // Stored before the motion, so a book closed in the middle of a turn opens at the new
        // page. From here on page() gives the new page, which is why from was taken first.
        level_.progress.entry(read_through).state = write_numbers({to});
        // From 2 to 3, front(2) rises and back(2) falls over front(3), which is laid first. From 3
        // to 2, back(2) rises and front(2) falls, over back(1).
        const std::string rising = by > 0 ? front(from) : back(from - 1), falling = by > 0 ? back(from) : front(to);
        lay(by > 0 ? front(to) : back(to - 1), true);
        lay(rising, true);
        lay(falling, true);
        // This has to follow lay(), which sets the scale to 1; otherwise the falling side would
        // show at full width at once.
        level_.scene[falling].scale_x = 0;
        turning_ = true;
        level_.items.Lock(true);
        level_.audio.PlayAudio(Audio::Sfx, "level1/sfx/aud_clk_medicalhistory_2");
        engine::Motion& motion = level_.engine.motion;
        // The rising side narrows to nothing in the first .25 s. The falling side waits at 0 for
        // as long, then widens until .5 s, so the two look like one leaf.
        motion.tween(rising, engine::ScaleX, {{0, 0, 1}, {half_turn_time, engine::SlowStart, 0}});
        motion.tween(falling, engine::ScaleX,
                     {{0, 0, 0}, {half_turn_time, 0, 0}, {2 * half_turn_time, engine::SlowEnd, 1}}, {.end = [this] {
                         // The flag and the lock are released together, and the update then hides
                         // the sides that were turned away.
                         turning_ = false;
                         level_.items.Lock(false);
                         Medicalhistory_Update();
                     }});
    }

    bool turning_ = false;
};

class MedicalHistory : public StoryItem {
public:
    MedicalHistory(Level& level, const story::Room& row) : StoryItem(level, row), pages_(level) {}

    void Init() override {
        StoryItem::Init();
        pages_.bind();  // takes the right arrow over from its row
        // The table keeps a pointer to a member of this item, so the item has to live as long as
        // the challenge is in use.
        level_.story.challenges[read_through] = &pages_;
        level_.events.AddSubscriber(
            opened + "_beg", [this] { pages_.Medicalhistory_Update(); }, item());
        level_.events.AddSubscriber(opened, [this] { pages_.show_icon(); });
    }

    void PreOpen() override {
        StoryItem::PreOpen();
        // Until the book has been opened its pages are left alone; the subscriber to the _beg
        // event lays them out when that moment comes.
        if (level_.progress.IsEventDone(opened)) pages_.Medicalhistory_Update();
    }

private:
    Pages pages_;
};

std::unique_ptr<StoryRoom> make_medicalhistory(Level& level, const story::Room& row) {
    return std::make_unique<MedicalHistory>(level, row);
}
}  // namespace

// clang-format off
constexpr story::Room story::medicalhistory = {
    .name = "deploy_inv_medicalhistory",
    .zones = {
        {.name = "deploy_inv_medicalhistory", .gate = "inv_medicalhistory",
         .clicks = {
             {.event = "clk_medicalhistory_1", .place = "spr_deploy_inv_medicalhistory_clk_medicalhistory_1",
              .begin = {erase("spr_deploy_inv_medicalhistory_clk_medicalhistory_1"),
                        raise(Visible, "obj_deploy_inv_medicalhistory_arrow", "obj_deploy_inv_medicalhistory_left")},
              .play = {fade("obj_deploy_inv_medicalhistory_arrow", 0, 1, .3f, .6f),
                       move("obj_deploy_inv_medicalhistory_book", -230, 0, 0, 0, .3f).with_it(),
                       clip("anm_deploy_inv_medicalhistory_page_1_before", "page_1").with_it(),
                       fade("anm_deploy_inv_medicalhistory_page_1_before", 1, 0, .4f, .2f).with_it(),
                       fade("obj_deploy_inv_medicalhistory_left", 0, 1, .4f, .2f).with_it()},
              .end = {place("obj_deploy_inv_medicalhistory_book", 0, 0), lower(Visible, "anm_deploy_inv_medicalhistory_page_1_before"),
                      raise(Input, "obj_deploy_inv_medicalhistory_arrow")}},
             // Done by leafing to the last page.
             {.event = "clk_medicalhistory_2", .place = "spr_deploy_inv_medicalhistory_arrow_right", .needs = done("clk_medicalhistory_1"),
              .end = {raise(Visible, "anm_deploy_inv_medicalhistory_page_5"), raise(Input, "obj_deploy_inv_medicalhistory_caduceus")}},
         },
         .pick_ups = {{"get_caduceus"}},
         .last_of = {.events = {"get_caduceus"}}},
    },
    .make = make_medicalhistory,
};
// clang-format on

}  // namespace game
