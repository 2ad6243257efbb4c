#include "desktop/view.hpp"

#include <cmath>

namespace desktop {

using engine::Kind;
using engine::Object;
using engine::Transform;

namespace {
constexpr float design_width = 1024, design_height = 768, widest = 1366;

int whole(float v) { return static_cast<int>(std::lround(v)); }
float length(float x, float y) { return std::sqrt(x * x + y * y); }

std::size_t state_of(const Object& o, std::size_t states) {
    const int frames = std::max(1, o.frames);
    const int frame = std::clamp(o.frame, 0, frames - 1);
    return std::min(states - 1, static_cast<std::size_t>(frame) * states / static_cast<std::size_t>(frames));
}
}  // namespace

View::View(engine::Engine& engine, Pictures& pictures, Letters& letters) : engine_(engine), pictures_(pictures), letters_(letters) {}

void View::resize(int width, int height) {
    const float w = static_cast<float>(width), h = static_cast<float>(height);
    scale_ = std::min(w / design_width, h / design_height);
    visible_width_ = std::clamp(w / scale_, design_width, widest);
    to_window_ = {scale_, 0, 0, scale_, (w - design_width * scale_) / 2, (h - design_height * scale_) / 2};
    const int half = whole(visible_width_ * scale_ / 2), top = whole(to_window_.y);
    shown_ = {std::max(0, width / 2 - half), top, std::min(width, width - width / 2 + half), std::min(height, top + whole(design_height * scale_))};
    window_ = Pixels(width, height);
    pictures_.scale = scale_;
    all_new_ = true;
    prepared_size_ = 0;
}

engine::Point View::to_design(int x, int y) const {
    return to_window_.inverse()({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
}

std::vector<Area> View::draw(double seconds, double patience) {
    time_ += seconds;
    pictures_.next_frame();
    letters_.next_frame();
    build();
    if (pictures_.wait(patience)) build();
    std::vector<Area> areas = all_new_ ? std::vector{Area{0, 0, window_.w, window_.h}} : changes(before_, layers_);
    all_new_ = false;
    for (const Area& area : areas) desktop::draw(layers_, window_, area);
    std::swap(before_, layers_);
    prepare();
    return areas;
}

void View::build() {
    layers_.clear();
    Above above;
    above.place = to_window_;
    above.clip = shown_;
    visit(engine_.scene.root(), above);
}

void View::visit(const Object& o, const Above& above) {
    if (!o.visible || o.alpha <= 0) return;
    Above here = above;
    here.place = above.place * engine::local(o);
    here.tint = above.tint * Colour{o.red, o.green, o.blue};
    here.tint.a = above.tint.a * std::min(1.f, o.alpha);
    here.moving = above.moving || o.moving;
    here.adds = above.adds || o.blend == 2;
    here.in_level = above.in_level || &o == &engine_.scene.level();
    if (o.cropped) {
        Layer frame{std::make_shared<Pixels>(1, 1), here.place * Transform{o.crop.w, 0, 0, o.crop.h, o.crop.x, o.crop.y}, {}, false, here.clip, nullptr, {}};
        here.clip = frame.bounds();
        if (here.clip.empty()) return;
    }
    if (o.kind == Kind::Text || o.kind == Kind::Entry) {
        add_words(o, here);
    } else if (!o.picture.empty() && o.width > 0 && o.height > 0) {
        const std::vector<std::string>& states = pictures_.states(o.picture);
        if (!states.empty()) add(o, here, states[state_of(o, states.size())], o.width, o.height);
    }
    for (const Object* child : o.children) visit(*child, here);
}

void View::add(const Object& o, const Above& here, const std::string& state, float width, float height, float alpha) {
    const float across = length(here.place.a, here.place.b), down = length(here.place.c, here.place.d);
    if (across * width < 0.5f || down * height < 0.5f) return;
    const bool fill = state.starts_with("shape:fill"), thing = !state.starts_with("shape:");
    Pictures::Size size{1, 1, 0};
    if (!fill) size = {whole(across * width), whole(down * height), 0};
    if (thing && here.in_level) size.shadow = 1 + (whole(std::atan2(-here.place.b, here.place.a) / 0.785398f) + 8) % 8;
    Layer layer;
    layer.picture = pictures_.find(state, size);
    if (!layer.picture) return;
    layer.tint = here.tint;
    layer.tint.a *= alpha;
    layer.adds = here.adds;
    layer.clip = here.clip;
    layer.mask = here.mask;
    layer.mask_place = here.mask_place;
    const float pw = static_cast<float>(layer.picture->w), ph = static_cast<float>(layer.picture->h);
    const engine::Point centre = here.place(o.draw_offset);
    const bool straight = here.place.b == 0 && here.place.c == 0 && here.place.a > 0 && here.place.d > 0;
    if (fill) {
        layer.place = here.place * Transform{width, 0, 0, height, o.draw_offset.x - width / 2, o.draw_offset.y - height / 2};
    } else {
        const int made_w = layer.picture->w - 2 * layer.picture->margin, made_h = layer.picture->h - 2 * layer.picture->margin;
        const float sx = width / static_cast<float>(made_w), sy = height / static_cast<float>(made_h);
        layer.place = here.place * Transform{sx, 0, 0, sy, o.draw_offset.x - pw * sx / 2, o.draw_offset.y - ph * sy / 2};
        if (straight && made_w == size.w && made_h == size.h && !here.moving)  // at rest it lies on whole pixels, and is as crisp as it was made
            layer.place = {1, 0, 0, 1, std::round(centre.x - pw / 2), std::round(centre.y - ph / 2)};
    }
    layers_.push_back(std::move(layer));
}

void View::add_words(const Object& o, const Above& here) {
    if (o.text.empty()) return;
    const std::string words = o.raw ? o.text : engine_.texts.find(o.text, o.params);
    const float size = scale_ * (here.moving ? 1 : length(here.place.a, here.place.b) / scale_);
    if (size <= 0) return;
    Layer layer;
    layer.picture = letters_.write(words, o.font, whole(o.text_size * size), whole(o.text_width * size));
    layer.tint = here.tint;
    layer.adds = here.adds;
    layer.clip = here.clip;
    layer.mask = here.mask;
    layer.mask_place = here.mask_place;
    const float pw = static_cast<float>(layer.picture->w), ph = static_cast<float>(layer.picture->h);
    layer.place = here.place * Transform{1 / size, 0, 0, 1 / size, o.draw_offset.x - pw / size / 2, o.draw_offset.y - ph / size / 2};
    if (!here.moving && here.place.b == 0 && here.place.c == 0) {
        const engine::Point centre = here.place(o.draw_offset);
        layer.place = {1, 0, 0, 1, std::round(centre.x - pw / 2), std::round(centre.y - ph / 2)};
    }
    layers_.push_back(std::move(layer));
}

// Has the pictures of all objects made that may be shown soon.
void View::prepare() {
    if (engine_.scene.size() == prepared_size_ || time_ < prepared_at_ + 0.5) return;
    prepared_size_ = engine_.scene.size();
    prepared_at_ = time_;
    engine_.scene.each([&](const Object& o) {
        if (o.picture.empty() || o.width <= 0 || o.height <= 0) return;
        float across = scale_, down = scale_;
        bool in_level = false;
        for (const Object* up = &o; up; up = up->parent) {
            if (std::abs(up->scale_x) > 0.05f && !up->moving) across *= std::abs(up->scale_x);
            if (std::abs(up->scale_y) > 0.05f && !up->moving) down *= std::abs(up->scale_y);
            in_level = in_level || up == &engine_.scene.level();
        }
        for (const std::string& state : pictures_.states(o.picture))
            if (!state.starts_with("shape:fill") && !state.starts_with("effect:"))
                pictures_.prepare(state, {whole(across * o.width), whole(down * o.height), state.starts_with("shape:") || !in_level ? 0 : 1});
    });
}

}  // namespace desktop
