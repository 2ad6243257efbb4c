/*
 * Each frame walks the scene's tree from the root, handing down place, tint, clip and mask, and
 * collects flat layers in the order in which they are painted. Those are compared with the layers
 * of the frame before, and just the areas that differ are painted again. Pictures may come late:
 * layer() asks for them and either leaves the thing out, hides its whole box, or has the frame put
 * off. After painting, prepare() asks for what may be seen soon, in the sizes that layer() will
 * want. resize() has to come before the first draw(), as it makes the window's pixels.
 */
#include "desktop/view.hpp"

#include "desktop/effects.hpp"
#include "desktop/foresight.hpp"
#include "desktop/gestures.hpp"
#include "desktop/movement.hpp"
#include "engine/words.hpp"

#include <cmath>
#include <utility>

namespace desktop {

using engine::Kind;
using engine::Object;
using engine::Point;
using engine::Transform;

namespace {
constexpr float design_width = 1024, design_height = 768, widest = 1366;

int whole(float v) { return static_cast<int>(std::lround(v)); }

// The nearest eighth of a turn as 1 to 8, so that 0 stays free for "no shadow". The second % is
// for negative angles: -90 degrees is -2, becomes 6, and gives 7.
int eighth_of(float angle) { return 1 + (whole(angle / 0.785398f) % 8 + 8) % 8; }

constexpr float behind = -100;  // the z from which a child lies behind its parent's own picture, as behind a lid

// Spreads the frames evenly over the states: with 4 frames and 2 states, frames 0 and 1 show the
// first, 2 and 3 the second. A frame out of range counts as the nearest one. Callers that index
// with the result check first that there are states.
std::size_t state_of(const Object& o, std::size_t states) {
    const int frames = std::max(1, o.frames), frame = std::clamp(o.frame, 0, frames - 1);
    return std::min(states - 1, static_cast<std::size_t>(frame) * states / static_cast<std::size_t>(frames));
}

// What a box of the screen has its words on.
bool is_frame(const std::string& state) { return state.starts_with("shape:panel") || state.starts_with("shape:label"); }

// A shape that is large is a place or a close-up, not a thing in it.
bool has_shadow(const Pictures::State& state, float width, const engine::Pose& pose) {
    return state.casts_shadow && (width < 420 || pose != engine::Pose{} || !state.name.starts_with("shape:"));
}
}  // namespace

View::View(engine::Engine& engine, Pictures& pictures)
    : engine_(engine), pictures_(pictures), stills_(engine.scene, pictures.assets()) {
    engine.measure = [this](const Object& text) {
        return letters_.extent(text.raw ? text.text : engine_.texts.find(text.text, text.params), text.font,
                               static_cast<int>(text.text_size), static_cast<int>(text.text_width));
    };
}

// The function given to the engine holds this view, so it must not outlive it.
View::~View() { engine_.measure = {}; }

// The design is fitted whole and centred, and a wide window shows more at its sides. 1920 x 1080
// gives the scale 1.40625 and puts the design's left edge at 240; with widescreen about 1365 units
// are visible and the whole window is used, without it 1024, from pixel 240 to 1680.
void View::resize(int width, int height) {
    const float w = static_cast<float>(width), h = static_cast<float>(height);
    scale_ = std::min(w / design_width, h / design_height);
    visible_width_ = std::clamp(w / scale_, design_width, engine_.settings.widescreen ? widest : design_width);
    to_window_ = {scale_, 0, 0, scale_, (w - design_width * scale_) / 2, (h - design_height * scale_) / 2};
    const int half = whole(visible_width_ * scale_ / 2), top = whole(to_window_.y);
    shown_ = {std::max(0, width / 2 - half), top, std::min(width, width - width / 2 + half),
              std::min(height, top + whole(design_height * scale_))};
    window_ = Pixels(width, height);
    pictures_.set_scale(scale_);
    all_new_ = true;
}

Point View::to_design(int x, int y) const {
    // The half aims at the middle of the pixel, not at its corner.
    return to_window_.inverse()({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
}

Changes View::draw(double seconds, double patience) {
    time_ += seconds;
    pictures_.next_frame();
    spare_until_ = Clock::now() + std::chrono::duration<double>(patience);
    letters_.next_frame(patience);
    // build() starts from nothing, so it can run again in the same frame once missing pictures
    // have come.
    build();
    if (pictures_.wait(patience)) build();
    if (must_wait_ && pictures_.wait(patience)) build();  // behind a mask, it has only now been asked for
    // Leaves before_, all_new_ and the window as they are, so the next frame is still compared
    // with what is really shown.
    if (must_wait_) return {{}, false};
    const Changes found = all_new_ ? Changes{{{0, 0, window_.w, window_.h}}, false} : changes(before_, layers_);
    all_new_ = false;
    for (const Area& area : found.areas) desktop::draw(layers_, window_, area, crew_);
    // From here on before_ describes what the window holds; the old layers are cleared by the next
    // build().
    std::swap(before_, layers_);
    prepare();
    return found;
}

void View::build() {
    layers_.clear();
    ground_ = nullptr;
    must_wait_ = false;
    unframed_ = nullptr;
    Above above;
    above.place = to_window_;
    above.clip = shown_;
    visit(engine_.scene.root(), above);
}

// Works on a copy of what comes from above, so nothing set here reaches the siblings. The order
// matters: place and tint first, then the idle movement, then crop and mask, so that a crop moves
// along with its object. Whatever hides the object hides all its children too.
void View::visit(const Object& o, const Above& above) {
    if (!o.visible || o.alpha <= 0) return;
    Above here = above;
    here.group = o.parent;
    here.place = above.place * engine::local(o);
    here.tint = above.tint * Colour{o.red, o.green, o.blue};
    here.tint.a = above.tint.a * std::min(1.f, o.alpha);
    here.moving |= o.moving > 0;
    here.idles |= o.looping && o.clip.empty();  // its owner says that nobody waits for this movement
    here.adds |= o.blend == 2;
    here.in_level |= &o == &engine_.scene.level();
    here.active &= o.active;
    if (o.looping && !o.clip.empty()) move(o, here);
    if (o.cropped) {
        // The transform lays a unit square over the crop, and its bounds in the window narrow the
        // clip that came from above.
        here.clip = bounds(here.place * Transform{o.crop.w, 0, 0, o.crop.h, o.crop.x, o.crop.y}, 1, 1, here.clip);
        if (here.clip.empty()) return;
    }
    if (!o.mask.empty() && !set_mask(o, here)) return;
    const auto add_all = [&] {
        // Stops at the first child that is not behind, and so counts on the children being in
        // order of z.
        auto child = o.children.begin();
        for (; child != o.children.end() && (*child)->z <= behind; ++child) visit(**child, here);
        add_itself(o, here);
        for (; child != o.children.end(); ++child) (*child)->worn ? visit_worn(**child, o, here) : visit(**child, here);
    };
    if (o.cached) as_one(here, add_all);
    else add_all();
    // The box with the missing frame has been passed, so what follows outside it may be shown
    // again.
    if (unframed_ == &o) unframed_ = nullptr;
}

// A gesture that changes nothing must not count as movement, or a thing at rest would lose its
// place on whole pixels.
void View::Above::follow(const Transform& t) {
    if (t.a == 1 && t.b == 0 && t.c == 0 && t.d == 1 && t.x == 0 && t.y == 0) return;
    place = place * t;
    moving = true;
    idles = false;
}

// `worn` is the number of the wearer's first states in which the thing is seen: with 2 it shows in
// states 0 and 1 and is gone from state 2 on. It follows the wearer's gesture, as add_picture()
// does for the wearer itself, so both stay together.
void View::visit_worn(const Object& o, const Object& wearer, Above here) {
    const States& states = pictures_.states(wearer.picture);
    const std::size_t shown = states.empty() ? 0 : state_of(wearer, states.size());
    if (states.empty() || static_cast<int>(shown) >= o.worn || states[shown]->name == "none") return;
    here.follow(gesture(wearer, states.size()));
    visit(o, here);
}

// What is added fades as one picture, so that nothing shows through what lies over it.
void View::as_one(Above& here, const std::function<void()>& add_all) {
    if (here.tint.a >= 1) return add_all();
    Layer group;
    // add_all reads this same `here`, so its alpha has to be taken out before the call; otherwise
    // the parts would fade once by themselves and again as a group.
    group.tint.a = std::exchange(here.tint.a, 1);
    // The layers so far are put aside, so that add_all fills an empty list; they come back when
    // the group is taken out.
    std::vector<Layer> others = std::exchange(layers_, {});
    add_all();
    group.group = std::make_shared<const std::vector<Layer>>(std::exchange(layers_, std::move(others)));
    for (const Layer& layer : *group.group) group.clip = around(group.clip, layer.area());
    layers_.push_back(std::move(group));
}

void View::add_itself(const Object& o, const Above& here) {
    if (!o.picture.empty() && o.kind != Kind::Text && o.kind != Kind::Entry) add_looks(o, here);
    if (o.looping && lives(here)) add_air(o, here);
    if (!o.text.empty() && o.kind != Kind::Video)  // a film says its lines one by one
        add_words(here, o.raw ? o.text : engine_.texts.find(o.text, o.params), o.font, o.text_size, o.text_width,
                  o.draw_offset);
}

void View::add_looks(const Object& o, const Above& here) {
    const States& states = pictures_.states(o.picture);
    if (states.empty()) return;
    if (here.stills && (states[0]->effect || o.kind == Kind::Particles)) return;
    if (here.stills && o.name.find("grm_") != o.name.npos && states[0]->name.starts_with("shape:arrow"))
        return;  // leads nowhere
    if (states[0]->effect) return add_effect(o, here, states[0]->name);
    if (o.kind == Kind::Particles) return add_effect(o, here, "effect:effects_ho");
    if (o.kind == Kind::Video) return add_film(o, here, states);
    // A grid with points is instead one picture, stretched from its first point to its last.
    if (o.kind != Kind::Grid || o.points.empty()) return add_picture(o, here, states);
    const Point from = o.points.front(), to = o.points.back();
    add(here, *states[0], {{(from.x + to.x) / 2, (from.y + to.y) / 2}, to.x - from.x, to.y - from.y});
}

// Asks for the picture in the size it has in the window, and lays it there. Nothing comes back
// when it is thinner than half a pixel, not made yet, or in a box whose frame is missing; a
// missing picture may also set must_wait_ or unframed_ for the rest of the build.
std::optional<Layer> View::layer(const Above& here, Pictures::State& state, Spot spot) {
    float across = std::hypot(here.place.a, here.place.b), down = std::hypot(here.place.c, here.place.d);
    if (across * spot.w < 0.5f || down * spot.h < 0.5f) return {};
    // At scale 1.4 the limit is 1.75: a thing growing to 1.2 times its size (1.68) keeps the
    // picture made for 1.4, one at 1.3 times (1.82) gets its own.
    if (const float at_rest = scale_ * here.zoom; here.moving && std::max(across, down) < at_rest * 1.25f)
        across = down = at_rest;   // one picture serves the whole way
    Pictures::Size size{1, 1, 0};  // enough for a single colour
    const bool fill = state.fill && spot.pose.rest != engine::Pose::OnSideWall;
    if (!fill) size = {whole(across * spot.w), whole(down * spot.h), 0, spot.pose, here.zoom};
    // The direction of the shadow belongs to the picture asked for, so a turning thing needs no
    // more than eight of them in one size.
    if (here.in_level && has_shadow(state, spot.w, spot.pose))
        size.shadow = eighth_of(std::atan2(-here.place.b, here.place.a));
    Layer layer{pictures_.find(state, size, here.moving),
                {},
                here.tint,
                here.adds,
                here.clip,
                here.mask,
                here.mask_place,
                here.idles};
    must_wait_ |= !layer.picture && (here.in_film || (state.backdrop && spot.w * here.zoom > 420));
    // Remembers the parent of the frame, not the frame, so that its other children and their words
    // are held back until visit() leaves that parent.
    if (!layer.picture && !unframed_ && !here.in_level && is_frame(state.name)) unframed_ = here.group;
    if (!layer.picture || unframed_) return {};
    if (fill) {
        layer.place =
            here.place * Transform{spot.w, 0, 0, spot.h, spot.middle.x - spot.w / 2, spot.middle.y - spot.h / 2};
        return layer;
    }
    // The picture may have been made for another size, and has a margin for its shadow.
    const int made_w = layer.picture->w - 2 * layer.picture->margin,
              made_h = layer.picture->h - 2 * layer.picture->margin;
    // Only the part inside the margin is fitted to the spot. A picture 220 wide with a margin of
    // 10 has 200 inside; on a spot of 100 it is halved, and 5 of margin hang over at either side.
    const float sx = spot.w / static_cast<float>(made_w), sy = spot.h / static_cast<float>(made_h);
    const float pw = static_cast<float>(layer.picture->w), ph = static_cast<float>(layer.picture->h);
    layer.place = here.place * Transform{sx, 0, 0, sy, spot.middle.x - pw * sx / 2, spot.middle.y - ph * sy / 2};
    const bool straight = here.place.b == 0 && here.place.c == 0 && here.place.a > 0 && here.place.d > 0;
    // Rounding needs a picture that matches pixel for pixel. One made for another size must be
    // scaled, and a moving one would hop from pixel to pixel.
    if (straight && made_w == size.w && made_h == size.h && !here.moving) {
        const Point middle = here.place(spot.middle);  // at rest it lies on whole pixels, as crisp as it was made
        layer.place = {1, 0, 0, 1, std::round(middle.x - pw / 2), std::round(middle.y - ph / 2)};
    }
    if (size.shadow) {
        layer.tint = layer.tint * light_on(here.place(spot.middle));
    } else if (layer.picture->opaque && spot.w > 420) {
        // A large opaque picture becomes the ground that lights the things painted after it, so a
        // backdrop has to come before what stands on it.
        ground_ = layer.picture;
        ground_place_ = layer.place;
    }
    return layer;
}

// What stands in a dark corner of its place is darker than what stands under the lamp, and has its colour.
Colour View::light_on(Point at) const {
    if (!ground_ || ground_->smaller.empty()) return {1, 1, 1, 1};
    // One pixel of a much smaller copy stands for the light of a whole neighbourhood, where a
    // pixel of the full picture would give some detail.
    const Pixels& small = ground_->smaller.back();
    const Point in = ground_place_.inverse()(at);
    const auto within = [](float at, int large, int small_size) {
        const float size = static_cast<float>(small_size);
        // Keeps to the middles of the outermost pixels: in a copy 4 wide, a thing beyond the left
        // edge reads at 0.5, one beyond the right edge at 3.5.
        return std::clamp(at / static_cast<float>(large) * size, 0.5f, size - 0.5f);
    };
    const Colour there = colour_at(small, within(in.x, ground_->w, small.w), within(in.y, ground_->h, small.h));
    // The floor of 0.15 keeps the division below from zero and black corners from swallowing
    // things: there the level is about 0.71, and from a brightest part of about 0.5 upwards it is
    // 1.
    const float most = std::max({there.r, there.g, there.b, 0.15f}), level = std::min(1.f, 0.58f + 0.85f * most);
    const auto part = [&](float v) { return level * mix(1, std::min(1.f, (v + 0.08f) / most), 0.32f); };
    return {part(there.r), part(there.g), part(there.b), 1};
}

void View::add(const Above& here, Pictures::State& state, Spot spot, float alpha) {
    // A place is no picture to be looked up but a scene to be visited; substr(6) takes off
    // "place:". Its alpha goes into the tint, which as_one() then applies to the whole.
    if (state.place) {
        Above fading = here;
        fading.tint.a *= alpha;
        return add_place(fading, state.name.substr(6), spot);
    }
    std::optional<Layer> added = layer(here, state, spot);
    if (!added) return;
    added->tint.a *= alpha;
    // Lights that breathe all the time need no more steps than one can see.
    if (state.name.starts_with("shape:glow")) added->tint.a = std::ceil(added->tint.a * 32) / 32, added->idles = true;
    layers_.push_back(std::move(*added));
}

void View::add_picture(const Object& o, Above here, const States& states) {
    if (o.width <= 0 || o.height <= 0) return;
    Pictures::State& state = *states[state_of(o, states.size())];
    if (state.name == "none") return;  // among several states, one that shows nothing
    here.follow(gesture(o, states.size()));
    add(here, state, {o.draw_offset, o.width, o.height, o.pose});
}

void View::add_place(Above here, const std::string& name, Spot spot) {
    // Building a place is slow, so a new one is begun only while the frame has time to spare;
    // known ones are shown regardless.
    if (!stills_.knows(name) && Clock::now() > spare_until_) return;  // it comes with one of the next frames
    const Still still = stills_.find(name, spot.w, spot.h);
    // Two stills deep is the end, or a place that shows itself would be visited without end.
    if (!still.place || here.stills > 1) return;  // a place may show itself
    const Transform box{spot.w, 0, 0, spot.h, spot.middle.x - spot.w / 2, spot.middle.y - spot.h / 2};
    here.clip = bounds(here.place * box, 1, 1, here.clip);
    if (here.clip.empty()) return;
    // First to the middle of the spot, then the scaling that brings the backdrop's own middle
    // there. The zoom is kept apart from the place, as layer() needs it to know the size at rest.
    here.place = here.place * Transform{1, 0, 0, 1, spot.middle.x, spot.middle.y} * still.to_middle;
    here.zoom *= still.to_middle.a;
    here.in_level = true;
    ++here.stills;
    // The still's backdrop becomes the ground while it is visited; without putting the old one
    // back, it would light the things that follow outside the still.
    const auto around = std::pair(ground_, ground_place_);
    as_one(here, [&] {
        for (const Object* thing : still.place->children) visit(*thing, here);
    });
    std::tie(ground_, ground_place_) = around;
}

void View::add_film(const Object& o, Above here, const States& stills) {
    if (o.width <= 0 || o.height <= 0) return;
    // "@outside" among the stills changes the place in which the following ones are seen.
    struct Shot {
        Pictures::State *picture, *place;
    };
    std::vector<Shot> all;
    Pictures::State* place = &pictures_.state("shape:stage");
    for (Pictures::State* still : stills) {
        if (still->name[0] == '@') place = &pictures_.state("shape:" + still->name.substr(1));
        else all.push_back({still, place});
    }
    if (all.empty()) return;
    const float part = !o.clip.empty() ? o.progress : static_cast<float>(state_of(o, 100)) / 99;
    // Whole part: which shot; rest: how far into it. With 4 shots, 0.73 of the film gives 2.92, so
    // shot 2 is at 0.92 and shot 3 already covers it by (0.92 - 0.82) / 0.18 = 0.56. The 0.001
    // keeps the end of the film from pointing past the last shot.
    const float at = std::min(part * static_cast<float>(all.size()), static_cast<float>(all.size()) - 0.001f);
    const std::size_t now = static_cast<std::size_t>(at);
    const float in = at - static_cast<float>(now),
                next = now + 1 < all.size() ? std::clamp((in - 0.82f) / 0.18f, 0.f, 1.f) : 0;
    const bool staged = o.width > 420;
    here.clip = bounds(here.place * Transform{o.width, 0, 0, o.height, -o.width / 2, -o.height / 2}, 1, 1, here.clip);
    here.in_level = true, here.in_film = staged;
    for (std::size_t i = now; i <= now + (next > 0); ++i) {
        // The coming shot has a negative age, from -0.18 up to 0, so its slow approach runs on
        // without a jump when it becomes the current one.
        const float alpha = i == now ? 1 : next, age = i == now ? in : in - 1;
        const float closer = 1 + 0.09f * std::floor(age * 90) / 90;  // slowly, in steps too small to see
        if (all[i].picture->place) {
            Above closing_in = here;
            // A coming shot starts at 0.983 of its size; the extra 0.02 makes that 1.003, so no
            // edge of the place shows inside the film.
            closing_in.place = here.place * Transform{closer + 0.02f, 0, 0, closer + 0.02f, 0, 0};
            closing_in.moving = true;
            add(closing_in, *all[i].picture, {{}, o.width, o.height}, alpha);
            continue;
        }
        // Two shots in the same place share one stage, which stays still while only the pictures
        // on it change.
        if (staged && (i == now || all[i].place != all[now].place))
            add(here, *all[i].place, {{}, o.width, o.height}, alpha);
        const float leaves = i == now && next > 0 ? 1 - next : 1;
        const Spot spot = staged ? Spot{{0, o.height * 0.06f}, o.width * 0.6f * closer, o.height * 0.46f * closer}
                                 : Spot{{}, o.width * closer, o.height * closer};
        Above closing_in = here;
        closing_in.moving = true;
        add(closing_in, *all[i].picture, spot, alpha * leaves);
    }
    std::size_t lines = 0;
    while (engine_.texts.has(o.text + "_" + std::to_string(lines + 1))) ++lines;
    const std::size_t each = lines && all.size() % lines == 0 ? all.size() / lines : 1;  // so many pictures to a line
    const std::string line = o.text + "_" + std::to_string(now / each + 1);
    if (o.text.empty() || !engine_.texts.has(line)) return;
    // The caption lies over the film, and takes neither shadow nor light from the place in it.
    here.in_level = false;
    const float low = o.height * 0.5f - 62;
    add(here, pictures_.state("shape:caption"), {{0, low}, o.width, 92});
    add_words(here, engine_.texts.find(line), "", 28, std::min(o.width, design_width) * 0.8f, {0, low});
}

void View::add_effect(const Object& o, Above here, const std::string& effect) {
    if (!here.active) return;
    const auto [seen, fresh] = effects_.try_emplace(o.name, Seen{time_, time_});
    // Unseen for more than 0.3 seconds, the burst starts anew; shorter gaps leave its age alone.
    // The clock goes by the object's name, so objects of one name share it.
    if (!fresh && seen->second.last < time_ - 0.3) seen->second.first = time_;
    seen->second.last = time_;
    const float w = o.width > 0 ? o.width : 120, h = o.height > 0 ? o.height : 120;
    here.moving = true;
    here.in_level = false;
    here.idles = effect == "effect:sparkle_effect" || effect == "effect:ho_effect";
    const float star = std::min({w, h, here.idles ? 130 : w});  // one on an arch is no larger than one on a chest
    const unsigned place = static_cast<unsigned>(std::hash<std::string>{}(o.name));
    if (here.idles && o.blend == 2)
        add(here, pictures_.state("shape:glow colour=ffd890"), {{}, w * 1.5f, h * 1.5f}, waiting_glow(time_));
    for (const Spark& spark : sparks(effect, time_ - seen->second.first, time_, place)) {
        Above one = here;
        const float sine = std::sin(spark.angle), cosine = std::cos(spark.angle);
        // A spark's place is given in parts of the object's width and height, and it turns about
        // its own middle.
        one.place = here.place * Transform{cosine, sine, -sine, cosine, spark.at.x * w, spark.at.y * h};
        one.adds |= spark.adds;
        const float size = spark.size * star;
        add(one, pictures_.state(spark.picture), {{}, size, size}, spark.alpha);
    }
}

// Scenery moves in its place and in a film, and stands still in a picture of a place.
bool View::lives(const Above& here) { return here.stills == (here.in_film ? 1 : 0); }

// Scenery has a clock of its own, which stands while it is stilled: alone, with its group or by the player's wish.
double View::moved(const Object& o, const Above& here) {
    const bool stilled = !here.active || engine_.settings.performance_mode != 0 ||
                         (here.in_level && !here.in_film && engine_.motion.level_paused());
    Seen& seen = effects_.try_emplace(o.name, Seen{time_, time_}).first->second;
    // The time since the last look is added only when not stilled, but `last` moves on regardless,
    // so a pause is not made up for afterwards. A second call in the same frame adds nothing,
    // which lets build() run again and move() and add_air() share one clock.
    if (!stilled) seen.moved += time_ - seen.last;
    seen.last = time_;
    return seen.moved;
}

// With all that lies in it.
void View::move(const Object& o, Above& here) {
    if (!lives(here)) return;
    const Idle now = idle(o, moved(o, here));
    // Light that merely flickers does not count as moving, so the picture stays on its whole
    // pixels.
    here.tint.a *= now.light;
    here.idles = true;
    if (const Transform& t = now.turn; t.a != 1 || t.b != 0 || t.c != 0 || t.d != 1 || t.y != 0)
        here.place = here.place * t, here.moving = true;
}

void View::add_air(const Object& o, Above here) {
    const std::vector<Bit> bits = air(o, moved(o, here));
    here.in_level = false;
    for (const Bit& bit : bits) {
        Above one = here;
        one.adds |= bit.adds;
        // Only growing bits need one picture for many sizes; those that just drift have one size
        // anyway.
        one.moving |= bit.grown != 1;
        one.place = here.place * Transform{bit.grown, 0, 0, bit.grown, bit.at.x, bit.at.y};
        add(one, pictures_.state(std::string(bit.picture)), {{}, bit.w, bit.h}, bit.alpha);
    }
}

void View::add_words(const Above& here, const std::string& words, const std::string& font, float text_size, float width,
                     Point middle) {
    // Letters are drawn at the size in which they are seen, but for those that just grow or shrink.
    const float size = here.moving ? scale_ : std::hypot(here.place.a, here.place.b);
    if (words.empty() || size <= 0) return;
    const Picture picture = letters_.write(words, font, whole(text_size * size), whole(width * size));
    // The words are asked for even while their box waits for its frame, so writing them need not
    // wait as well.
    if (!picture || unframed_) return;
    const float pw = static_cast<float>(picture->w), ph = static_cast<float>(picture->h);
    Layer layer{picture,
                here.place * Transform{1 / size, 0, 0, 1 / size, middle.x - pw / size / 2, middle.y - ph / size / 2},
                here.tint,
                here.adds,
                here.clip,
                here.mask,
                here.mask_place,
                false};
    // Here the letters were written in just the size they are seen in, so they can be laid down
    // unscaled, on whole pixels.
    if (!here.moving && here.place.b == 0 && here.place.c == 0) {
        const Point at = here.place(middle);
        layer.place = {1, 0, 0, 1, std::round(at.x - pw / 2), std::round(at.y - ph / 2)};
    }
    layers_.push_back(std::move(layer));
}

// False when there is nothing to be seen through.
bool View::set_mask(const Object& o, Above& here) {
    // The mask is another object of the scene, found by name. It is placed by its own position in
    // the world, not by that of the object, so the object can move behind a mask that stays.
    const Object* shape = engine_.scene.find(o.mask);
    if (!shape || shape->picture.empty()) return false;
    const States& states = pictures_.states(shape->picture);
    if (states.empty()) return false;
    Above there;
    there.place = to_window_ * engine_.scene.world(*shape);
    const auto cut =
        layer(there, *states[state_of(*shape, states.size())], {shape->draw_offset, shape->width, shape->height});
    if (!cut) return false;
    here.clip = bounds(cut->place, static_cast<float>(cut->picture->w), static_cast<float>(cut->picture->h), here.clip);
    here.mask = cut->picture;
    here.mask_place = cut->place;
    return true;
}

// Has the pictures made that may be shown soon.
void View::prepare() {
    // Runs every half second, or in the very next frame when prepared_at_ was set to -1 because
    // time ran out.
    if (time_ < prepared_at_ + 0.5) return;
    prepared_at_ = time_;
    // Bursts and scenery unseen for over a second are forgotten; scenery that returns later starts
    // its clock from zero.
    std::erase_if(effects_, [&](const auto& entry) { return entry.second.last < time_ - 1; });
    pictures_.new_plan();
    spare_until_ = Clock::now() + std::chrono::milliseconds(2);
    const Foresight soon = foresee(engine_.scene);
    // In order of need, as the 2 milliseconds for reading new pictures may be used up on the way.
    for (const Object* place : soon.shown) prepare(*place, {scale_, scale_}, true, 1);
    for (const Object* place : soon.one_press_away) prepare(*place, {scale_, scale_}, true, 1);
    for (const Object* widget : soon.widgets) prepare(*widget, {scale_, scale_}, false, 1);
}

// Has to reckon size, shadow and zoom as layer() will at rest, or the picture made ahead is not
// the one asked for later. A scale near zero or in motion is passed over, so a thing that is still
// folded up is made in its full size.
void View::prepare(const Object& o, Point scale, bool in_level, float zoom) {
    if (std::abs(o.scale_x) > 0.05f && !o.moving) scale.x *= std::abs(o.scale_x);
    if (std::abs(o.scale_y) > 0.05f && !o.moving) scale.y *= std::abs(o.scale_y);
    for (const Object* child : o.children) prepare(*child, scale, in_level, zoom);
    if (o.picture.empty() || o.width <= 0 || o.height <= 0 || o.kind == Kind::Text || o.kind == Kind::Entry) return;
    if (!pictures_.knows(o.picture) && Clock::now() > spare_until_) {
        prepared_at_ = -1;  // the next frame goes on with it
        return;
    }
    const States& states = pictures_.states(o.picture);
    if (o.kind == Kind::Video) {  // of a film, what is seen now and what follows
        // A film with a clip looks at the current picture and the next, one without a clip at its
        // first. Only places are prepared here, and not from within a scaled still.
        const auto now = static_cast<std::size_t>(o.clip.empty() ? 0 : o.progress * static_cast<float>(states.size()));
        for (std::size_t i = now; i < std::min(states.size(), now + (o.clip.empty() ? 1 : 2)); ++i)
            if (states[i]->place && zoom == 1) prepare_still(*states[i], o.width, o.height);
        return;
    }
    for (Pictures::State* state : states) {
        // Single colours need just one pixel, and effects and places have no picture of their own
        // to make.
        if (state->fill || state->effect || state->place || state->name == "none") continue;
        const int shadow = in_level && has_shadow(*state, o.width, o.pose) ? eighth_of(o.angle) : 0;
        pictures_.prepare(*state, {whole(scale.x * o.width), whole(scale.y * o.height), shadow, o.pose, zoom});
    }
}

void View::prepare_still(const Pictures::State& state, float w, float h) {
    if (!stills_.knows(state.name.substr(6)) && Clock::now() > spare_until_) return void(prepared_at_ = -1);
    const Still still = stills_.find(state.name.substr(6), w, h);
    if (!still.place) return;
    const float zoom = still.to_middle.a;
    for (const Object* thing : still.place->children)
        if (thing->kind != Kind::Video) prepare(*thing, {scale_ * zoom, scale_ * zoom}, true, zoom);
}

}  // namespace desktop
