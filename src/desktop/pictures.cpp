/*
 * Turns what an object's picture says into named states and keeps each state's pictures by size. A
 * lookup returns what is there, or the nearest fit, and orders what is missing; orders gather
 * without a lock and are passed on to a queue sorted by need. Helper threads draw from that queue
 * and put results in a list, which the calling side takes over at the next frame or after a wait.
 * Only the calling side touches the variants, so they need no lock, while the queue and the lists
 * shared with helpers do. Old pictures are forgotten once their memory passes a limit.
 */
#include "desktop/pictures.hpp"

#include "desktop/paint/finish.hpp"
#include "desktop/paint/posing.hpp"
#include "desktop/paint/shapes.hpp"
#include "desktop/paint/writing.hpp"
#include "engine/report.hpp"

#include <SDL2/SDL_image.h>

#include <malloc.h>
#include <unistd.h>

#include <chrono>
#include <cmath>
#include <sstream>
#include <utility>

namespace desktop {

namespace {
// Plans stop short of the whole limit, which leaves 35 million bytes for pictures nobody planned.
constexpr std::size_t most_bytes = 165'000'000, most_planned = 130'000'000;
constexpr int large = 200'000;  // pixels of a picture that takes long enough to be sketched first

// The path goes first, then trailing digits and signs, then all up to the last underscore:
// "a/spr_key_2" gives "key". Where rfind finds nothing, npos + 1 is 0 and nothing is removed.
std::string last_word(std::string_view name) {
    name.remove_prefix(name.rfind('/') + 1);
    while (!name.empty() && !std::isalpha(static_cast<unsigned char>(name.back()))) name.remove_suffix(1);
    name.remove_prefix(name.rfind('_') + 1);
    return std::string(name);
}

// Four bytes a pixel, and a third more for the copies: 300 pixels count as 1600 bytes.
std::size_t bytes_of(const Pixels& p) { return p.data.size() * 16 / 3; }  // with its smaller copies

// "dark:" of "dark:🕴️", if it is one of those.
std::string_view prefix_of(std::string_view name, std::initializer_list<std::string_view> known) {
    // The view returned is that of the known prefix, not of the name, so it outlives a temporary
    // name.
    for (const std::string_view prefix : known)
        if (name.starts_with(prefix)) return prefix;
    return {};
}
std::string_view treatment_of(std::string_view name) {
    return prefix_of(
        name,
        {"imprint:", "dark:", "ghost:", "photo:", "framed:", "sketch:", "fresh:", "carved:", "drawn:", "shadow:"});
}
std::string_view paper_of(std::string_view name) {
    return prefix_of(name, {"note:", "print:", "news:", "sign:", "plate:"});
}

// An empty picture means failure, and the caller must provide something else. Only a file that
// exists but cannot be read is reported here.
Pixels from_file(const std::string& path, int w, int h) {
    SDL_Surface* file = IMG_Load(path.c_str());
    if (!file) {
        if (std::filesystem::exists(path)) engine::report(path + ": cannot be read as a picture: " + IMG_GetError());
        return {};
    }
    SDL_Surface* plain = SDL_ConvertSurfaceFormat(file, SDL_PIXELFORMAT_ARGB8888, 0);
    Pixels read(plain->w, plain->h);
    // The colours are multiplied by their opacity before resizing, so that clear pixels do not
    // bleed their colour into the edges.
    SDL_PremultiplyAlpha(plain->w, plain->h, SDL_PIXELFORMAT_ARGB8888, plain->pixels, plain->pitch,
                         SDL_PIXELFORMAT_ARGB8888, read.data.data(), plain->w * 4);
    SDL_FreeSurface(plain);
    SDL_FreeSurface(file);
    return resized(read, w, h);
}
}  // namespace

Pictures::Pictures(std::filesystem::path assets, const engine::Texts& texts)
    : assets_(std::move(assets)),

      texts_(texts),
      vocabulary_(assets_ / "pictures.txt"),
      emoji_("/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf") {
    mallopt(M_MMAP_THRESHOLD, 1 << 16);  // else the room of forgotten pictures stays, in gaps that fit few new ones
    mallopt(M_ARENA_MAX, 4);             // and what is smaller would stay with each of a dozen threads
    // The first keeps itself free for what is wanted at once.
    const unsigned helpers = std::clamp(std::thread::hardware_concurrency() / 2, 2u, 4u);
    // There are two to four helpers, and only the one with index 0 is kept to urgent work.
    for (unsigned i = 0; i < helpers; ++i)
        helpers_.emplace_back([this, i](std::stop_token stop) { work(stop, i == 0); });
}

Pictures::~Pictures() {
    // All are told to stop before any is joined, so they finish side by side. Clearing the list
    // joins them while the lock and the queue still exist.
    for (std::jthread& helper : helpers_) helper.request_stop();
    wake_.notify_all();
    helpers_.clear();
}

// Finds the names of the states behind an object's picture.
std::vector<std::string> Pictures::read(const std::string& picture) const {
    if (picture.empty()) return {};
    // Splits at the first bar and reads both sides again, so the order is kept and a treatment in
    // front holds for its own side only.
    if (const auto bar = picture.find(" | "); bar != picture.npos) {
        std::vector<std::string> states = read(picture.substr(0, bar));
        for (std::string& state : read(picture.substr(bar + 3))) states.push_back(std::move(state));
        return states;
    }
    if (picture.starts_with("shape:") || picture == "none") return {picture};
    if (const std::string_view treatment = treatment_of(picture); !treatment.empty()) {
        // The treatment goes before every state it covers: "dark:🔒 🔓" becomes "dark:🔒" and
        // "dark:🔓".
        std::vector<std::string> states = read(picture.substr(treatment.size()));
        for (std::string& state : states)
            if (state != "none") state.insert(0, treatment);
        return states;
    }
    if (const std::string paper(paper_of(picture)); !paper.empty()) {
        const std::string words = picture.substr(paper.size());
        // The state's name holds the words themselves, not the id, so the helpers need not look up
        // texts while they draw.
        return {paper + (words.starts_with('=') ? words.substr(1) : texts_.find(words))};
    }
    std::string things = picture;
    // A position past the end counts as plain, so a name of one letter is still a name.
    const auto plain = [&](std::size_t i) {
        return i >= picture.size() || static_cast<unsigned char>(picture[i]) < 0x80;
    };
    if (plain(0) && plain(1) && picture[0] != '@' && !picture.starts_with("place:") &&
        !picture.starts_with("none ")) {  // a name; "7️⃣" is a picture that begins with a 7
        std::error_code none;
        // The folder is dropped from the name because assets_ already leads there.
        const std::string within = picture.substr(prefix_of(picture, {"assets/"}).size());
        const auto file = assets_ / (within.ends_with(".png") ? within : within + ".png");
        if (std::filesystem::is_regular_file(file, none)) return {"file:" + file.string()};
        const std::string name = picture.substr(picture.rfind('/') + 1);
        for (const char* effect : {"sparkle_effect", "ho_effect", "fx_flash", "fx_smoke", "effects_ho",
                                   "ho_shape_effect", "ho_collect_effect"})
            if (name == effect) return {"effect:" + name};
        // An explicit file is kept even when it is missing, so that fault_of can report it by its
        // path.
        if (picture.ends_with(".png")) return {"file:" + file.string()};
        things = vocabulary_.picture(picture);
        if (things.empty()) things = name.starts_with("grm_") ? "🚪" : "tag:" + last_word(picture);
        // A tag is returned whole, since the splitting at spaces below would break up its words.
        if (things.starts_with("tag:")) return {things};
        // The vocabulary may answer with a shape, a treatment or the like, which has to be read in
        // turn.
        if (things.find(':') != things.npos) return read(things);
    }
    std::vector<std::string> states;
    std::istringstream words(things);
    for (std::string word; words >> word;) states.push_back(word);
    return states;
}

const std::vector<Pictures::State*>& Pictures::states(const std::string& picture) {
    const auto known = meanings_.find(picture);
    if (known != meanings_.end()) return known->second;
    // References into an unordered_map survive later insertions, which is what lets callers keep
    // this list and the State pointers in it.
    std::vector<State*>& states = meanings_[picture];
    for (const std::string& name : read(picture)) states.push_back(&state(name, picture));
    return states;
}

void Pictures::check(State& state) {
    // Several helpers may draw sizes of one state together; the flag lets just the first of them
    // check it.
    if (state.checked.test_and_set()) return;
    if (const std::string fault = fault_of(state.name); !fault.empty())
        engine::report("the picture \"" + state.read_from + "\": " + fault);
}

// An empty answer means no fault. Treatments are peeled off one by one until the state beneath can
// be judged.
std::string Pictures::fault_of(const std::string& state) {
    if (const std::string_view treatment = treatment_of(state); !treatment.empty()) {
        const std::string of = state.substr(treatment.size());
        return of.starts_with("place:") ? "a place is only shown as it is" : fault_of(of);
    }
    if (state.starts_with("tag:")) return "assets/pictures.txt has no picture for its word";
    if (state.starts_with("shape:")) return shape_fault(state);
    if (state.starts_with('@')) return shape_fault("shape:" + state.substr(1));
    if (state.starts_with("file:"))
        return std::filesystem::is_regular_file(state.substr(5)) ? "" : "there is no file " + state.substr(5);
    if (state == "none" || !paper_of(state).empty() || !prefix_of(state, {"effect:", "place:"}).empty()) return {};
    return emoji_.has(state) ? "" : "the font has no \"" + state + "\"";
}

Pictures::State& Pictures::state(const std::string& name, const std::string& read_from) {
    State& state = states_[name];
    // An empty name marks an entry just made. All traits are set here, before any job can point to
    // the state, because helpers read it without the lock.
    if (!state.name.empty()) return state;
    state.name = name;
    state.read_from = read_from;
    state.fill = name.starts_with("shape:fill");
    state.place = name.starts_with("place:");
    state.backdrop = name.starts_with("shape:") && covers_its_box(name);
    state.effect = name.starts_with("effect:");
    state.casts_shadow = prefix_of(name, {"imprint:", "ghost:", "sketch:", "carved:", "drawn:", "shadow:"}).empty() &&
                         (!name.starts_with("shape:") || casts_shadow(name));
    return state;
}

namespace {
// Adding a size may move the vector, so a reference or pointer to another variant of this state
// does not outlive a call that adds one.
Pictures::Variant& variant(Pictures::State& state, Pictures::Size size) {
    for (Pictures::Variant& v : state.variants)
        if (v.size == size) return v;
    return state.variants.emplace_back(Pictures::Variant{size, nullptr, 0, false});
}
}  // namespace

void Pictures::order(State& state, Variant& v, Need need) {
    // A repeated order for later says nothing new. A more urgent repeat is let through, as it may
    // have to raise a job that was put off.
    if (v.ordered && need == Later) return;
    orders_.push_back({&state, v.size, scale_, need, std::exchange(v.ordered, true)});
}

// All at once: while the helpers come and go, each look at their list may cost a wait.
void Pictures::pass_on_orders() {
    if (orders_.empty()) return;
    const std::lock_guard hold(lock_);
    for (const Job& order : std::exchange(orders_, {})) {
        if (order.again) {  // what was meant for later is wanted now
            const auto put_off = [&](const Job& j) {
                return j.state == order.state && j.size == order.size && j.need == Later;
            };
            // The need is changed in the job itself, because the helper looks at it when done to
            // decide whether to count urgent_ down.
            if (const auto begun = std::find_if(begun_.begin(), begun_.end(), put_off); begun != begun_.end())
                begun->need = order.need, ++urgent_;
            const auto waiting = std::find_if(jobs_.begin(), jobs_.end(), put_off);
            // Nothing was put off: the job is already urgent, already raised above, or done.
            if (waiting == jobs_.end()) continue;
            jobs_.erase(waiting);
        }
        // The queue stays sorted by need, and a new job goes behind its equals, so those are
        // served in the order they came.
        const auto behind =
            std::partition_point(jobs_.begin(), jobs_.end(), [&](const Job& j) { return j.need <= order.need; });
        jobs_.insert(behind, order);
        urgent_ += order.need != Later;
    }
    wake_.notify_all();
}

Picture Pictures::find(State& state, Size size, bool passing) {
    size.w = std::max(1, size.w), size.h = std::max(1, size.h);
    Variant& exact = variant(state, size);
    // A size counts as lasting when it was also asked for in the frame before. This must be worked
    // out before asked is overwritten.
    const bool lasting = !passing && exact.asked >= frame_ - 1;
    exact.asked = frame_;
    if (exact.picture) return exact.picture;
    if (state.fill)  // one pixel: what it covers must not be seen first
        return exact.picture = std::make_shared<Pixels>(draw(state.name, size, scale_));
    Variant* best = nullptr;
    for (Variant& v : state.variants) {
        // A picture with a shadow never stands in for one without, but the shadow's direction may
        // differ.
        if (!v.picture || !v.size.shadow != !size.shadow || v.size.pose != size.pose) continue;
        // Proportions may differ by an eighth at most: for 100 by 100, one of 50 by 56 will do and
        // one of 50 by 57 will not.
        if (std::abs(v.size.w * size.h - v.size.h * size.w) * 8 > v.size.w * size.h)
            continue;  // a door is no tall cupboard
        // While the best is too narrow a wider one wins; after that the narrowest that is wide
        // enough. For 100, the widths 60, 240, 120 lead to 120.
        if (!best || (best->size.w < size.w ? v.size.w > best->size.w : v.size.w >= size.w && v.size.w < best->size.w))
            best = &v;
    }
    // What grows or shrinks passes through many sizes. Only one that lasts is worth a picture of its own.
    const bool poor = !best || static_cast<float>(best->size.w) < 0.6f * static_cast<float>(size.w);
    const bool slow = size.w * size.h > large;
    if (lasting || poor) order(state, exact, !poor ? Later : slow ? Backdrop : Thing);
    // The sketch has a quarter of the width and height, so a sixteenth of the pixels, and the zoom
    // shrinks along with it. Adding it may move the variants, so exact must not be used from here
    // on.
    if (!best && slow && state.backdrop)
        order(state, variant(state, {size.w / 4, size.h / 4, size.shadow, size.pose, size.zoom / 4}), Sketch);
    if (!best) return nullptr;
    best->asked = frame_;
    return best->picture;
}

void Pictures::prepare(State& state, Size size) {
    size.w = std::max(1, size.w), size.h = std::max(1, size.h);
    if (planned_ > most_planned) return;  // there must be room for what comes unforeseen
    Variant& v = variant(state, size);
    // Each size is counted once a plan, however often it is prepared.
    if (std::exchange(v.planned, plan_) != plan_) planned_ += static_cast<std::size_t>(size.w) * size.h * 16 / 3;
    v.asked = frame_;
    order(state, v, Later);
}

void Pictures::new_plan() {
    ++plan_;
    planned_ = 0;
    // Passed on first, so that what was ordered a moment ago is dropped with the rest.
    pass_on_orders();
    const std::lock_guard hold(lock_);
    // Jobs for later are all at the back of the sorted queue. Clearing the flag allows them to be
    // ordered again.
    for (; !jobs_.empty() && jobs_.back().need == Later; jobs_.pop_back())
        variant(*jobs_.back().state, jobs_.back().size).ordered = false;
}

bool Pictures::busy() {
    pass_on_orders();
    const std::lock_guard hold(lock_);
    return !begun_.empty() || !jobs_.empty() || !made_.empty();
}

void Pictures::take_over() {
    std::vector<Made> made;
    {
        // The lock is held for the swap alone, so helpers do not wait for the bookkeeping below.
        const std::lock_guard hold(lock_);
        made.swap(made_);
    }
    for (Made& m : made) {
        bytes_ += bytes_of(*m.picture);
        Variant& v = variant(*m.state, m.size);
        // A picture made anew replaces the old one, whose bytes must leave the sum.
        if (v.picture) bytes_ -= bytes_of(*v.picture);
        v.picture = std::move(m.picture);
        v.ordered = true;
    }
}

bool Pictures::wait(double seconds) {
    pass_on_orders();
    {
        std::unique_lock hold(lock_);
        // Finished pictures count as missed too, since they still have to be taken over.
        if (!urgent_ && made_.empty()) return false;
        // Only urgent work is waited for. When the time runs out, whatever is ready is still
        // taken.
        made_one_.wait_for(hold, std::chrono::duration<double>(seconds), [&] { return !urgent_; });
    }
    take_over();
    return true;
}

void Pictures::set_scale(float scale) {
    if (scale == scale_) return;
    scale_ = scale;
    // Orders not passed on hold the old scale, so they go into the queue and are cleared with it.
    pass_on_orders();
    const std::lock_guard hold(lock_);
    // Only waiting jobs are taken off the count; those begun are counted down by their helpers.
    for (const Job& job : jobs_) urgent_ -= job.need != Later;
    jobs_.clear();
    // Sizes without a picture go, and their ordered flags with them, so they can be ordered at the
    // new scale.
    for (auto& [name, state] : states_) std::erase_if(state.variants, [](const Variant& v) { return !v.picture; });
}

void Pictures::next_frame() {
    ++frame_;
    take_over();
    // The sixteenth on top keeps a store near its limit from being searched every frame.
    if (frame_ % 256 == 0 || bytes_ > most_bytes + most_bytes / 16) forget_old();
}

void Pictures::forget_old() {
    for (auto& [name, state] : states_)
        std::erase_if(state.variants,
                      [&](const Variant& v) { return !v.picture && !v.ordered && v.asked < frame_ - 2; });
    const std::lock_guard hold(lock_);
    // The age falls from 36000 frames over 9000 and 2250 down to 8, until enough is freed. What
    // was asked for in the last 8 frames stays, even if the limit is still passed.
    for (long age = 36000; bytes_ > most_bytes && age > 2; age /= 4)
        for (auto& [name, state] : states_)
            std::erase_if(state.variants, [&](const Variant& v) {
                if (!v.picture || v.asked >= frame_ - age) return false;
                bytes_ -= bytes_of(*v.picture);
                // Holding on to the picture here keeps its memory from being given back while the
                // frame waits.
                forgotten_.push_back(v.picture);
                return true;
            });
    if (!forgotten_.empty()) wake_.notify_all();
}

void Pictures::work(std::stop_token stop, bool urgent_only) {
    // Frames come first; on Linux this holds for this thread and those it starts.
    [[maybe_unused]] const int before = nice(urgent_only ? 2 : 10);
    // Work for later must wait until urgent_ is zero, which includes urgent jobs still being
    // drawn.
    const auto has_work = [&] { return !jobs_.empty() && (jobs_.front().need != Later || (!urgent_only && !urgent_)); };
    while (!stop.stop_requested()) {
        std::unique_lock hold(lock_);
        if (!wake_.wait(hold, stop, [&] { return has_work() || !forgotten_.empty(); })) return;
        if (const std::vector<Picture> forgotten = std::exchange(forgotten_, {}); !forgotten.empty()) {
            // The pictures taken out are released on leaving this block, after the lock is free.
            hold.unlock();
            continue;
        }
        // A list keeps this iterator valid while other helpers add and remove theirs. Unlocked,
        // only the fields that never change are read; the need is read under the lock.
        const auto job = begun_.insert(begun_.end(), jobs_.front());
        jobs_.pop_front();
        hold.unlock();
        check(*job->state);
        Made made{job->state, job->size, std::make_shared<Pixels>(draw(job->state->name, job->size, job->scale))};
        hold.lock();
        made_.push_back(std::move(made));
        // The last urgent job frees the helpers that were held back from work for later, so they
        // must be woken.
        if (job->need != Later && !--urgent_) wake_.notify_all();
        begun_.erase(job);
        made_one_.notify_all();
    }
}

Pixels Pictures::plain(const std::string& state, int w, int h, float scale) {
    if (const std::string_view treatment = treatment_of(state); !treatment.empty()) {
        const std::string of = state.substr(treatment.size());
        // Returned as the font draws it, without the ageing that a bare emoji gets at the end.
        if (treatment == "fresh:") return emoji_.draw(of, w, h);
        if (treatment == "imprint:") return imprint(plain(of, w, h, scale));
        if (treatment == "dark:") return dark_figure(plain(of, w, h, scale));
        if (treatment == "ghost:") return ghost(plain(of, w, h, scale));
        if (treatment == "carved:") return carved(plain(of, w, h, scale));
        if (treatment == "drawn:") return drawn(plain(of, w, h, scale));
        if (treatment == "shadow:") return shadow(plain(of, w, h, scale));
        if (treatment == "sketch:") return sketch(plain(of, w, h, scale));
        // These two take a function instead of a finished picture, so they can ask for the subject
        // at a size of their own.
        const auto subject = [&](int width, int height) { return plain(of, width, height, scale); };
        return treatment == "photo:" ? photograph(subject, w, h) : framed(subject, w, h);
    }
    if (const std::string_view paper = paper_of(state); !paper.empty())
        return written(letters_, paper, state.substr(paper.size()), w, h, scale);
    if (state.starts_with("tag:")) return written(letters_, "tag:", state.substr(4), w, h, scale);
    if (state.starts_with("shape:")) return paint(state, w, h, scale);
    if (state.starts_with("file:")) {
        Pixels read = from_file(state.substr(5), w, h);
        if (read.w > 0) return read;
        // A file that gave no picture is replaced by a tag with the last word of its name.
        return written(letters_, "tag:", last_word(std::filesystem::path(state).stem().string()), w, h, scale);
    }
    return aged(emoji_.draw(state, w, h), scale);
}

Pixels Pictures::draw(const std::string& state, Size size, float scale) {
    const auto flat = [&](int w, int h) { return plain(state, w, h, scale * size.zoom); };
    Pixels out = posed(flat, size.w, size.h, size.pose, size.shadow);
    // The result has at least one pixel, even when nothing was drawn.
    if (out.w == 0) out = Pixels(1, 1);
    if (out.w > 1) add_smaller(out);
    return out;
}

}  // namespace desktop
