/*
 * Moves values through time: tweens lead an object's properties from key to key, and runs count
 * the seconds of clips, timers and waits. step() moves the tweens, then the runs, and gathers what
 * has ended in due_; after that it calls the ends, sorted by the order numbers handed out at the
 * start. An end may start, stop or clear things, so those loops go by index and work on local
 * copies. Objects are held by plain pointer; the scene's erasing hook leads to forget(), which
 * takes these pointers out again.
 */
#include "engine/motion.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

// Maps 0 to 0 and 1 to 1 on each curve, so a stretch meets its keys exactly. Halfway, SlowStart
// gives 0.25, SlowEnd 0.75 and SlowBoth 0.5; an unknown curve runs straight.
float ease(int curve, float p) {
    switch (curve) {
        case SlowStart: return p * p;
        case SlowEnd: return p * (2 - p);
        case SlowBoth: return p * p * (3 - 2 * p);
        default: return p;
    }
}

namespace {
// Writes the values into the properties in the order of their bits.
template <class Visit> void each_value(Object& o, int property, Visit visit) {
    // The index counts the bits that are set, not their places: for Red | Blue, red gets 0 and
    // blue gets 1. Keys and tweens hold three values, so a property may have three bits at most.
    int i = 0;
    if (property & X) visit(o.x, i++);
    if (property & Y) visit(o.y, i++);
    if (property & Z) visit(o.z, i++);
    if (property & ScaleX) visit(o.scale_x, i++);
    if (property & ScaleY) visit(o.scale_y, i++);
    if (property & Angle) visit(o.angle, i++);
    if (property & Alpha) visit(o.alpha, i++);
    if (property & Red) visit(o.red, i++);
    if (property & Green) visit(o.green, i++);
    if (property & Blue) visit(o.blue, i++);
    if (property & CropX) visit(o.crop.x, i++);
    if (property & CropY) visit(o.crop.y, i++);
}
}  // namespace

// The hook captures `this`, so the Motion must stay at its address for as long as the scene may
// call it.
Motion::Motion(Scene& scene) : scene_(scene) {
    scene.erasing = [this](Object& object) { forget(object); };
}

void Motion::clear() {
    tweens_.clear();
    runs_.clear();
    due_.clear();
    level_paused_ = false;
}

void Motion::write(Tween& t) const {
    const float length = t.to_time - t.from_time;
    // A stretch without length counts as done, which avoids dividing by zero. From 10 to 20
    // between seconds 1 and 3, a time of 1.5 gives a part of 0.25; SlowStart makes that 0.0625 and
    // the value 10.625.
    const float part = length > 0 ? std::clamp((t.passed - t.from_time) / length, 0.f, 1.f) : 1;
    const float eased = t.curve ? ease(t.curve, part) : part;
    Object& o = *t.object;
    switch (t.property) {  // the common ones without a walk over all properties
        case Alpha: o.alpha = t.from[0] + (t.to[0] - t.from[0]) * eased; return;
        case Position:
            o.x = t.from[0] + (t.to[0] - t.from[0]) * eased;
            o.y = t.from[1] + (t.to[1] - t.from[1]) * eased;
            return;
        case Angle: o.angle = t.from[0] + (t.to[0] - t.from[0]) * eased; return;
        default:
            each_value(o, t.property, [&](float& value, int i) { value = t.from[i] + (t.to[i] - t.from[i]) * eased; });
            if (t.property & Z) scene_.set_z(o, o.z);
    }
}

// Steps over every stretch that has passed; false when the last key lies behind.
bool Motion::enter_stretch(Tween& t) const {
    // One long step may pass several keys. A fresh tween has both times at 0, so it takes its
    // first key here too.
    while (t.passed >= t.to_time) {
        if (t.next == t.keys.size()) {
            if (!t.loop || t.to_time <= 0) return false;
            // to_time is now the last key's time, the length of the loop. With keys at 0 and 2, a
            // time of 2.5 becomes 0.5, and the walk starts from the first key's values, not from
            // where the object once stood.
            t.passed = std::fmod(t.passed, t.to_time);
            t.next = 0;
            t.to_time = 0;
            std::copy_n(t.keys[0].values, 3, t.to);
        }
        const Key& key = t.keys[t.next++];
        t.from_time = t.to_time;
        t.to_time = key.time;
        std::copy_n(t.to, 3, t.from);
        std::copy_n(key.values, 3, t.to);
        t.curve = static_cast<std::uint8_t>(key.curve);
    }
    return true;
}

void Motion::tween(std::string_view name, Property property, std::vector<Key> keys, TweenOptions options) {
    Object* object = scene_.expect(name);
    if (!object || keys.empty()) {
        // The end goes through a wait of 0 seconds, so it comes in a step and not inside this
        // call.
        if (options.end) after(0, std::move(options.end));
        return;
    }
    stop_tweens(name, property);
    Tween t{.object = object,
            .property = property,
            .loop = options.loop,
            .end_if_erased = options.end_if_erased,
            .order = ++orders_,
            .keys = std::move(keys),
            .end = std::move(options.end)};
    // The present values go into `to`, because enter_stretch() turns the old target into the start
    // of the next stretch. Relative keys become absolute: with x at 100, a key of 20 becomes 120.
    each_value(*object, property, [&](float& value, int i) {
        t.to[i] = value;
        if (options.relative)
            for (Key& key : t.keys) key.values[i] += value;
    });
    if (t.keys[0].time <= 0) std::copy_n(t.keys[0].values, 3, t.to);
    enter_stretch(t);
    // Shows the start at once. If no key lies ahead, these are the final values already, and the
    // end follows in a later step.
    write(t);
    ++object->moving;
    tweens_.push_back(std::move(t));
}

void Motion::stop_tweens(std::string_view name, int properties) {
    Object* object = scene_.find(name);
    if (!object) return;
    if (object->moving)
        std::erase_if(tweens_, [&](Tween& t) {
            // One shared bit is enough and the tween goes whole: stopping X also halts the y of a
            // Position tween.
            if (t.object != object || !(t.property & properties)) return false;
            --object->moving;
            if (t.end_if_erased && t.end) after(0, std::move(t.end));
            return true;
        });
    drop_ends(*object, properties);
}

// Of what has ended in this very step and was to be told yet; `property` is 0 for clips and timers.
void Motion::drop_ends(const Object& object, int property) {
    // The entry stays and just loses its end, because step() may be walking over due_ by index; it
    // skips the empty ones.
    for (Due& due : due_)
        if (due.object == &object && (property ? (due.property & property) != 0 : !due.property) && !due.end_if_erased)
            due.end = {};
}

void Motion::drop_run(const Object& object) {
    // The end is moved out before its run is erased, and handed on afterwards, since after() adds
    // to runs_ and would upset the pointer and the filter.
    End last;
    if (Run* run = run_of(&object)) {
        if (run->end_if_erased) last = std::move(run->end);
        std::erase_if(runs_, [&](const Run& r) { return r.object == &object; });
    }
    if (last) after(0, std::move(last));
    drop_ends(object, 0);
}

Motion::Run* Motion::run_of(const Object* object) {
    const auto found = std::find_if(runs_.begin(), runs_.end(), [&](const Run& r) { return r.object == object; });
    // Waits have no object, so a search for null would find one of them; testing `object` rules
    // that out. The pointer holds until runs_ changes.
    return object && found != runs_.end() ? &*found : nullptr;
}

void Motion::start(Object* object, double length, End end, bool loop, bool end_if_erased, double passed) {
    if (object) drop_run(*object);
    runs_.push_back({object, passed, length, ++orders_, loop, false, end_if_erased, std::move(end)});
}

void Motion::play(std::string_view name, std::string_view clip, End end, bool end_if_erased) {
    Object* object = scene_.expect(name);
    if (!object) {
        if (end) after(0, std::move(end));
        return;
    }
    object->clip = clip.empty() ? "DoAnim" : clip;
    object->progress = 0;
    object->frame = 0;
    object->looping = false;
    start(object, object->seconds, std::move(end), false, end_if_erased);
}

void Motion::loop(std::string_view name, std::string_view clip) {
    play(name, clip);
    if (Object* object = scene_.find(name)) object->looping = run_of(object)->loop = true;
}

void Motion::stop(std::string_view name) {
    Object* object = scene_.find(name);
    if (!object) return;
    drop_run(*object);
    object->clip.clear();
    object->looping = false;
}

void Motion::pause(std::string_view name, bool paused) {
    if (Run* run = run_of(scene_.find(name))) run->paused = paused;
}

void Motion::show_frame(Object& object, int frame) {
    const int last = std::max(0, object.frames - 1);
    object.frame = std::clamp(frame, 0, last);
    Run* run = object.kind == Kind::Timer ? nullptr : run_of(&object);
    if (!run) return;
    // Frame 25 of 101 in a clip of 4 seconds gives a progress of 0.25 and a passed time of 1. A
    // frame past the end sets the full length and takes the loop off, so the run ends at its next
    // move instead of wrapping.
    object.progress = last > 0 ? static_cast<float>(object.frame) / static_cast<float>(last) : 1;
    run->passed = run->length * object.progress;
    if (frame > last) run->loop = object.looping = false;
}

void Motion::timer(std::string_view name, double seconds, End end, double passed) {
    Object* object = scene_.expect(name);
    if (!object) {
        if (end) after(seconds, std::move(end));
        return;
    }
    // A timer of 1 second that ended at 1.04 and is started from its own end begins at 0.04, so
    // lateness does not add up. The end of a tween has a property other than 0 and does not count.
    if (ending_ && ending_->object == object && !ending_->property && seconds > 0) passed += ending_->over;
    start(object, seconds, std::move(end), false, false, passed);
}

double Motion::passed(std::string_view timer) const {
    const Run* run = run_of(scene_.find(timer));
    return run ? run->passed : 0;
}

double Motion::left(std::string_view timer) const {
    const Run* run = run_of(scene_.find(timer));
    return run ? std::max(0.0, run->length - run->passed) : 0;
}

void Motion::set_passed(std::string_view timer, double seconds) {
    if (Run* run = run_of(scene_.find(timer))) run->passed = seconds;
}

bool Motion::playing(std::string_view name) const {
    const Run* run = run_of(scene_.find(name));
    return run && !run->paused;
}

void Motion::after(double seconds, End end) { start(nullptr, seconds, std::move(end), false, false); }

// What an erased object was doing goes with it, but for the ends that somebody must hear of.
void Motion::forget(Object& object) {
    // This has to come first: without its object the entry no longer matches in the calls below,
    // which would drop its end.
    for (Due& due : due_)
        if (due.object == &object) due.object = nullptr;  // it has ended already, and says so
    stop_tweens(object.name);
    drop_run(object);
}

bool Motion::held(const Object* object) const {
    if (!level_paused_) return false;
    for (; object; object = object->parent)
        if (object == &scene_.level()) return true;
    return false;
}

// Gathers the ends without calling them, so runs_ does not grow and references into it hold during
// the walk. Runs that go on are moved to the front in place.
void Motion::collect_runs(double seconds) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < runs_.size(); ++i) {
        Run& run = runs_[i];
        bool ended = false;
        const bool unseen = run.end_if_erased && !scene_.shown(*run.object);  // parked on the way; its story goes on
        const bool stands =
            run.paused || (run.object ? held(run.object) || (!unseen && !scene_.running(*run.object))
                                      : level_paused_ && run.length > 0);  // what is due at once waits for nobody
        if (!stands) {
            run.passed += seconds;
            if (run.loop && run.length > 0) run.passed = std::fmod(run.passed, run.length);
            ended = run.passed >= run.length;
            if (Object* o = run.object; o && o->kind != Kind::Timer) {
                o->progress = run.length > 0 ? std::min(1.f, static_cast<float>(run.passed / run.length)) : 1;
                o->frame = static_cast<int>(std::lround(o->progress * static_cast<float>(o->frames - 1)));
                if (ended) {
                    o->clip.clear();
                    if (o->vanishes) o->visible = false;
                }
            }
        }
        if (ended) {
            if (run.end)
                due_.push_back(
                    {run.order, run.object, 0, run.passed - run.length, run.end_if_erased, std::move(run.end)});
        } else {
            if (kept != i) runs_[kept] = std::move(run);
            ++kept;
        }
    }
    runs_.resize(kept, Run{nullptr, 0, 0, 0});
}

void Motion::step(double seconds) {
    const float passed = static_cast<float>(seconds);
    for (std::size_t i = 0; i < tweens_.size();) {
        Tween& t = tweens_[i];
        if (level_paused_ && held(t.object)) {
            ++i;
            continue;
        }
        t.passed += passed;
        const bool running = t.passed < t.to_time || enter_stretch(t);
        write(t);
        if (running) {
            ++i;
            continue;
        }
        --t.object->moving;
        if (t.end)
            due_.push_back({t.order, t.object, t.property, t.passed - t.to_time, t.end_if_erased, std::move(t.end)});
        // The last tween fills the gap and i stays, so that it gets its turn too. Its new place
        // does no harm, as ends are sorted by number.
        if (i + 1 != tweens_.size()) t = std::move(tweens_.back());
        tweens_.pop_back();
    }
    collect_runs(seconds);
    // A timer that its own end has started again may be over once more within this very step.
    for (int round = 0; !due_.empty() && round < 1000; ++round) {
        std::sort(due_.begin(), due_.end(), [](const Due& a, const Due& b) { return a.order < b.order; });
        // Higher numbers belong to what the ends of this round have started; older runs had their
        // turn in collect_runs().
        const std::uint64_t newest = orders_;
        for (std::size_t i = 0; i < due_.size(); ++i) {
            if (!due_[i].end) continue;
            // A copy, since the end may call clear() and empty due_ while ending_ still points
            // here.
            const Due due{due_[i].order, due_[i].object, due_[i].property, due_[i].over, false, {}};
            const End end = std::move(due_[i].end);
            due_[i].end = {};
            ending_ = &due;
            end();
            ending_ = nullptr;
        }
        due_.clear();
        for (std::size_t i = 0; i < runs_.size();) {
            Run& run = runs_[i];
            // A wait of 0 seconds that an end has set is left for the next step, or it could go
            // round in here.
            if (run.order <= newest || run.length <= 0 || run.passed < run.length || !run.end) {
                ++i;
                continue;
            }
            due_.push_back({run.order, run.object, 0, run.passed - run.length, run.end_if_erased, std::move(run.end)});
            runs_.erase(runs_.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
}

}  // namespace engine
