/*
 * Runs a matching game in which covers are opened one after the other and each second one is
 * judged against the first. TaskComplete locks the input, uncovers the pressed half and passes it
 * to begin_couple, right_couple or wrong_couple, chosen by open_; each of these unlocks again
 * after a time of its own. A right couple is entered through Search, and when all pairs are found
 * the last thing can be taken. restore builds the same picture from the record, using zero seconds
 * to set things without motion.
 */
#include "game/levels/common/search/pairs.hpp"

#include "game/interface/button.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

using engine::SlowBoth;

namespace {
// merge_time includes the fade: the pictures stand still until .3 and slide together from there to
// .7.
constexpr float cover_time = .4f, fade_time = .3f, merge_time = .7f;
// A wrong pair starts to close at .4 and is covered at .8, so the input comes back only after the
// covers are at rest.
constexpr float wrong_time = 1;  // that a wrong pair holds the input
constexpr float left = -170, middle = 0, right = 170, picture_y = 6, picture_size = 66;  // on the panel
// Counted from the second press. The closing starts .4 later, so its keys are shortened by that:
// in full sight until 2 - .4 - .3 = 1.3, gone at 2 - .4 = 1.6.
constexpr float memory_time = 2;  // that both things of a wrong pair are seen, unless the player goes on before
// What is uncovered is seen for a moment only when it does not match.
constexpr float least_size = 132, light_size = 2.2f, uncovered_z = 40;
constexpr const char* slide_sound = "level1/sfx/aud_ho_slide";
}  // namespace

PairSearch::PairSearch(Level& level, const Owner& owner, const search::Pairs& rows)
    : Search(level, owner, rows.scene),
      rows_(rows),
      counter_(own("txt", "taskpanel")),
      other_half_(own("txt", "other_half")) {
    engine::Object& panel = make_panel("obj_int_taskpanel_" + owner.name);
    const auto add_picture = [&](const std::string& of, const std::string& name) {
        engine::Object& picture = likeness(of, name, panel, picture_size);
        picture.picture.insert(0, "dark:");
        picture.y = picture_y;
        picture.alpha = 0;
    };
    // A pair "heart" gives the tasks "heart_1" and "heart_2", each with its thing, its cover and a
    // dark picture for the panel. The hint of either half names both covers, its own first.
    for (const search::Pair& pair : rows.pairs) {
        const std::string name = pair.name.text;
        for (int number : {1, 2}) {
            const std::string task = name + "_" + std::to_string(number), cover = thing(task) + "_cover";
            halves_.push_back({name, task, thing(task), cover, number == 1 ? &pair.first : &pair.second});
            add(task, thing(task));
            tasks_.back().hint = {{cover, thing(name + (number == 1 ? "_2" : "_1")) + "_cover"}};
            lay_open(scene_[thing(task)]);
            add_picture(thing(task), picture_of(name, number));
        }
    }
    // The pointer tells a cover in every game mode: without it nobody could know what moves.
    const auto bind_openly = [this](const std::string& object, std::function<void()> press, Cursor cursor) {
        bind(object, std::move(press));
        scene_[object][engine::Pointing::Enter] = [this, cursor] { level_.engine.pointer.cursor = cursor; };
    };
    // The handlers hold references into halves_, so they are bound only when the list is complete:
    // a later push_back could move the halves.
    for (const Half& half : halves_)
        bind_openly(
            half.cover, [this, &half] { TaskComplete(half); }, CURSOR_HAND);
    for (const search::Diversion& row : rows.scene.diversions)
        scene_[named(row.place)][engine::Pointing::Enter] = [this] { level_.engine.pointer.cursor = CURSOR_HAND; };

    const std::string last = thing(rows.last);
    // Added after all the halves, and it must remain the last item, because the handler reads
    // items_.back() at the press and not here.
    add(rows.last.text, last);
    bind_openly(
        last, [this] { find(items_.back(), {}); }, CURSOR_GET);
    scene_[last].input = false;
    add_picture(last, last + "_shadow");
    // This has to wait until the covers and the last thing are bound, for the test looks at which
    // objects have a press handler.
    for (Half& half : halves_) half.in_the_way = half.row->open && would_hide_something(half);

    for (const std::string& name : {counter_, other_half_}) {
        engine::Object& words = scene_.create(engine::Kind::Text, name, &panel);
        words.y = 5;
        words.text = name == counter_ ? "str_int_taskpanel_pattern_couples" : "str_taskpanel_other_half_ho";
        words.text_size = 24;
        words.text_width = name == counter_ ? 560 : 260;
        words.input = false;
    }
    scene_[other_half_].alpha = 0;
}

// Large and lit, before all that stands around, and whole on the screen.
void PairSearch::lay_open(engine::Object& object) {
    // The thing itself takes no press: its cover does, and the halves are found by pairs.
    object.input = false;
    scene_.set_z(object, uncovered_z);
    // The longer side is brought up to 132: 44 by 60 is enlarged 2.2 times to 96.8 by 132, while
    // 200 by 90 stays as it is. The 1 in the inner max keeps a thing without size from dividing by
    // zero.
    const float larger = std::max(1.f, least_size / std::max({object.width, object.height, 1.f}));
    object.width *= larger, object.height *= larger;
    // The middle is kept half a width from either side: at 132 wide, an x of 20 becomes 66. The
    // clamp needs a thing no wider than 1024.
    object.x = std::clamp(object.x, object.width / 2, 1024 - object.width / 2);
    object.y = std::max(object.y, object.height / 2);
    engine::Object& light = scene_.create(engine::Kind::Sprite, object.name + "_light", &object);
    light.picture = "shape:glow";
    light.width = light.height = std::max(object.width, object.height) * light_size;
    light.blend = 2;
    light.input = false;
    scene_.set_z(light, -100);  // behind its picture
}

// Another cover, a note or the last thing: what is pressed sooner or later.
bool PairSearch::would_hide_something(const Half& half) {
    // The cover is put at its open place only for the test, as overlap works on the objects
    // themselves, and is moved back before anything is drawn.
    engine::Object& cover = scene_[half.cover];
    const engine::Point closed{cover.x, cover.y};
    cover.x = half.row->open.x, cover.y = half.row->open.y;
    const bool hides = std::ranges::any_of(cover.parent->children, [&](engine::Object* other) {
        return other != &cover && (*other)[engine::Pointing::Press] && level_.engine.pointer.overlap(cover, *other);
    });
    cover.x = closed.x, cover.y = closed.y;
    return hides;
}

// Two halves make one couple, so the count of found halves is divided by two, and an odd one would
// be dropped.
int PairSearch::completed_couples() const {
    return static_cast<int>(std::ranges::count_if(halves_, [this](const Half& half) { return found(half.task); })) / 2;
}

// ---- The rule

void PairSearch::TaskComplete(const Half& half) {
    if (&half == open_ || found(half.task)) return;
    lock();
    // This comes before uncover because open_ is not yet the pressed half: if that half belongs to
    // the last wrong couple, it is faded out here too, and uncover must have the last word.
    forget_wrong_couple();
    uncover(half);
    // The same half pressed twice was turned away above, so equal names here mean the two
    // different halves of one pair.
    if (!open_) begin_couple(half);
    else if (open_->pair == half.pair) right_couple(half);
    else wrong_couple(half);
}

// The old half is forgotten before the new one is remembered, so the record holds at most one open
// half. The panel is told the pair's name, or an empty one when nothing is open.
void PairSearch::set_open(const Half* half) {
    if (open_) remember(open_->task, false);
    open_ = half;
    if (open_) remember(open_->task, true);
    level_.interface.get<TaskPanel>().choose = open_ ? open_->pair : "";
}

void PairSearch::begin_couple(const Half& half) {
    set_open(&half);
    scene_[half.cover].input = false;
    // The picture on the left is number 1 whichever half was pressed, so merge and wrong_couple
    // can find it by the pair alone.
    show(picture_of(half.pair, 1), left, fade_time);
    TaskPanelUpdate(fade_time);
    // Half a second outlasts the .4 of the sliding cover.
    motion_.after(.5, [this] { unlock(); });
}

void PairSearch::right_couple(const Half& half) {
    scene_[half.cover].input = false;
    fade_to(level_.engine, other_half_, 0, fade_time / 2, SlowBoth);
    merge(half.pair);
    // The halves are entered only half a second later, so this couple is not yet counted and one
    // is added: with two couples done, a fright set after 3 plays now.
    for (const search::Fright& fright : rows_.frights)
        if (fright.after_pairs == completed_couples() + 1) sound(fright.sound), run(fright.clip, {});
    motion_.after(.5, [this, &half] {
        // open_ is cleared first, which also takes the half's mark out of the record before both
        // halves are found. The second find is silent, so that the couple sounds once.
        set_open(nullptr);
        Search::find({half.pair + "_1", thing(half.pair + "_1")});
        Search::find({half.pair + "_2", thing(half.pair + "_2")}, {.sound = false});
        scene_[thing(rows_.last)].input = all_found();
        unlock();
    });
    // It runs at .7, after the finds at .5, because put_aside and all_found ask what is found. The
    // input is already free by then, so another couple may have been begun.
    motion_.after(merge_time, [this, pair = half.pair] {
        put_aside(pair, fade_time);
        TaskPanelUpdate(fade_time);
        if (all_found() && !found(rows_.last)) show(thing(rows_.last) + "_shadow", middle, fade_time);
    });
}

void PairSearch::wrong_couple(const Half& half) {
    // The first half is held by reference before set_open clears open_; it lives in halves_, so it
    // stays valid for the timer below.
    const Half& first = *open_;
    set_open(nullptr);
    scene_[first.cover].input = true;
    fade_to(level_.engine, picture_of(first.pair, 1), 0, fade_time, SlowBoth);
    TaskPanelUpdate(fade_time);
    // The second cover needs .4 to slide off; only then do both go back. The first cover takes
    // presses again at once, but the lock holds them until wrong_time.
    motion_.after(cover_time, [this, &first, &half] {
        sound("aud_clk_wrong");
        MoveCoveringObjects(first, NEW_TO_OLD, cover_time);
        MoveCoveringObjects(half, NEW_TO_OLD, cover_time);
    });
    motion_.after(wrong_time, [this] { unlock(); });
}

void PairSearch::find(const Item& item, FindLook look) {
    Search::find(item, look);
    // This takes the last thing's picture off the panel. right_couple calls Search::find directly,
    // so the halves pass this by and merge fades their pictures.
    fade_to(level_.engine, item.object + "_shadow", 0, fade_time, SlowBoth);
}

// What Search proposes goes first. Otherwise it is the mate of the open half, or with none open
// the first cover whose half is not yet found.
std::optional<Move> PairSearch::next_move() const {
    if (const std::optional<Move> move = Search::next_move(); move || !playable()) return move;
    for (const Half& half : halves_)
        if (open_ ? half.pair == open_->pair && &half != open_ : !found(half.task)) return Move{half.cover};
    return {};
}

// ---- The covers

void PairSearch::uncover(const Half& half) {
    if (half.row->open) level_.audio.StopAudio(Audio::Sfx, slide_sound);
    sound(slide_sound);
    MoveCoveringObjects(half, OLD_TO_NEW, cover_time);
}

// A cover stays where it has slid to, unless it would hide something there: then it goes with its pair.
void PairSearch::put_aside(const std::string& pair, float seconds) {
    // A found half's cover fades out, and that of a half not yet found is brought back to full
    // sight, which matters when restore runs over a scene already played.
    for (const Half& half : halves_)
        if (half.in_the_way && half.pair == pair) fade_to(level_.engine, half.cover, found(half.task) ? 0 : 1, seconds);
}

void PairSearch::forget_wrong_couple() {
    for (const Half& half : halves_)
        if (&half != open_ && !found(half.task)) fade_to(level_.engine, half.object, 0, fade_time);
}

// What lies beneath is drawn only while its cover is off, so that no outline of a cover can give it away.
void PairSearch::MoveCoveringObjects(const Half& half, Direction direction, float seconds) {
    // Zero seconds sets the end state directly, without tweens, as restore needs. Otherwise each
    // picture is moved or faded from the start that the row gives, not from where it stands now.
    const search::Cover& row = *half.row;
    const bool opens = direction == OLD_TO_NEW;
    // `in` fades from 0 to 1, its opposite from 1 to 0, so one call serves both lists and both
    // directions.
    const auto fade = [&](const std::string& object, bool in) {
        if (seconds == 0) scene_[object].alpha = in;
        else motion_.tween(object, engine::Alpha, {{0, 0, in ? 0.f : 1.f}, {seconds, SlowBoth, in ? 1.f : 0.f}});
    };
    // It is there at once, and stays in sight for a while after a wrong pair, to be remembered.
    if (seconds == 0) scene_[half.object].alpha = opens;
    else if (opens) motion_.tween(half.object, engine::Alpha, {{0, 0, 0}, {seconds / 8, 0, 1}});
    else
        motion_.tween(half.object, engine::Alpha,
                      {{0, 0, 1}, {memory_time - cover_time - fade_time, 0, 1}, {memory_time - cover_time, 0, 0}});
    for (story::Name object : row.appear) fade(named(object), opens);
    for (story::Name object : row.disappear) fade(named(object), !opens);
    if (row.opening.object) turn_box(row, direction, seconds == 0);
    if (!row.open) return;
    const story::At from = opens ? row.closed : row.open, to = opens ? row.open : row.closed;
    if (seconds == 0) scene_[half.cover].x = to.x, scene_[half.cover].y = to.y;
    else motion_.tween(half.cover, engine::Position, {{0, 0, from.x, from.y}, {seconds, SlowBoth, to.x, to.y}});
}

// A box may be closed while it still opens: then the opening must not come to its end.
void PairSearch::turn_box(const search::Cover& row, Direction direction, bool at_once) {
    // The clip that plays belongs to this direction; the picture shown at rest is the first frame
    // of the opposite clip. An opened box therefore rests on the closing clip's start.
    const search::Clip plays = direction == OLD_TO_NEW ? row.opening : row.closing;
    const std::string moving = named(plays.object),
                      resting = named((direction == OLD_TO_NEW ? row.closing : row.opening).object);
    const auto only = [this](const std::string& seen, const std::string& unseen) {
        motion_.stop(unseen);
        scene_[unseen].alpha = 0;
        scene_[seen].alpha = 1;
        motion_.show_frame(scene_[seen], 0);
    };
    if (at_once) return only(resting, moving);
    only(moving, resting);
    // The names and the helper are captured by value, since this call is long over when the clip
    // ends.
    motion_.play(moving, plays.name, [=] { only(resting, moving); });
}

// ---- The panel

std::string PairSearch::picture_of(const std::string& pair, int number) const {
    return thing(pair) + "_shadow_" + std::to_string(number);
}

void PairSearch::show(const std::string& picture, float x, float seconds) {
    scene_[picture].x = x;
    fade_to(level_.engine, picture, 1, seconds, SlowBoth);
}

// The second picture fades in on the right while the first waits on the left; then both slide to
// the middle and fade out.
void PairSearch::merge(const std::string& pair) {
    show(picture_of(pair, 2), right, fade_time);
    for (const auto& [number, x] : {std::pair(1, left), {2, right}})
        motion_.tween(picture_of(pair, number), engine::X,
                      {{0, 0, x}, {fade_time, 0, x}, {merge_time, SlowBoth, middle}},
                      {.end = [this, picture = picture_of(pair, number)] {
                          fade_to(level_.engine, picture, 0, fade_time, SlowBoth);
                      }});
    // The sparks start as the pictures meet and erase themselves when they have faded. Their name
    // contains the pair's, so two couples in quick succession don't share one object.
    motion_.after(merge_time, [this, name = own("fx", pair)] {
        engine::Object& sparks = scene_.create(engine::Kind::Particles, name, "obj_int_taskpanel_" + owner.name);
        sparks.picture = "assets/interface/resources/ho_collect_effect";
        sparks.y = picture_y;
        sparks.blend = 2;
        sparks.red = .8f, sparks.green = .4f;
        sparks.input = false;
        scene_.set_z(sparks, 1);
        motion_.tween(name, engine::Alpha, {{0, 0, 1}, {.4f, 0, 1}, {.7f, 0, 0}},
                      {.end = [this, name] { scene_.erase(name); }});
    });
}

// Counts whole pairs only, and keeps out of the way of a couple that was begun meanwhile.
void PairSearch::TaskPanelUpdate(float seconds) {
    engine::Object& counter = scene_[counter_];
    counter.params[3] = level_.engine.texts.find("str_taskpanel_couple_ho");
    // The number is of couples still to be found: of 5 pairs with 2 done it says 3.
    counter.params[4] = std::to_string(static_cast<int>(rows_.pairs.size()) - completed_couples());
    counter.alpha = all_found() ? 0 : 1;
    // The other words come when the counter has shrunk, and are gone before it has grown.
    const float now = scene_[other_half_].alpha;
    // With .3 seconds the other words wait until .3 and are full at .6, while on the way out they
    // are gone after .1. Both start from the present alpha, so an interrupted fade doesn't jump.
    if (open_) motion_.tween(other_half_, engine::Alpha, {{0, 0, now}, {seconds, 0, now}, {2 * seconds, SlowBoth, 1}});
    else motion_.tween(other_half_, engine::Alpha, {{0, 0, now}, {seconds / 3, 0, 0}});
    const float to = open_ ? 0 : 1;
    motion_.tween(counter_, engine::Scale, {{0, 0, counter.scale_x, counter.scale_y}, {seconds, SlowBoth, to, to}});
}

// ---- Coming back

bool PairSearch::makes_sense() const {
    // A couple is entered as a whole, so one found half without the other can't come from play,
    // and neither can the last thing before all pairs.
    const auto half_found = [this](const Half& half) { return found(half.pair + "_1") != found(half.pair + "_2"); };
    return Search::makes_sense() && std::ranges::none_of(halves_, half_found) && (all_found() || !found(rows_.last));
}

void PairSearch::restore() {
    Search::restore();
    for (const Half& half : halves_) {
        // The first half that is remembered but not found becomes the open one; the mark of any
        // other is cleared below, so only one is left waiting.
        if (!open_ && !found(half.task) && remembers(half.task)) open_ = &half;
        const bool open = &half == open_ || found(half.task);
        remember(half.task, &half == open_);
        MoveCoveringObjects(half, open ? OLD_TO_NEW : NEW_TO_OLD, 0);
        scene_[half.cover].input = !open;
        put_aside(half.pair, 0);
    }
    if (open_) show(picture_of(open_->pair, 1), left, 0);
    if (all_found()) show(thing(rows_.last) + "_shadow", middle, 0);
    scene_[thing(rows_.last)].input = all_found();
    // Frights are not played again after a load: those that stay are put on their last frame if
    // enough couples are done.
    for (const search::Fright& fright : rows_.frights)
        if (fright.stays && fright.after_pairs <= completed_couples())
            motion_.show_frame(scene_[named(fright.clip.object)], story::last);
    TaskPanelUpdate(0);
}

void PairSearch::PreOpen() {
    Search::PreOpen();
    // restore sets open_ without telling the panel, so the same half is set once more: its mark is
    // renewed and the panel learns the pair's name.
    set_open(open_);
}

}  // namespace game
