#include "game/interface/int_blackbartext.hpp"

#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr float anim_time = .5f;
constexpr float line_height = 27;
constexpr std::size_t line_length = 100;  // bytes of text that fit on a line
}  // namespace

CaptionBar::CaptionBar(Level& level, float z) : Widget(level, "int_blackbartext", z) {
    engine::Scene& scene = level.scene;
    engine::Object& root = this->root();
    root.input = false;
    engine::Object& skin = scene.create(engine::Kind::Object, "int_blackbartext_impl", &root);
    skin.x = 512;
    skin.y = -540;
    skin.alpha = 0;

    // Hangs down from above the screen; a longer text pulls more of it in.
    engine::Object& bar = scene.create(engine::Kind::Animation, "anm_int_blackbartext", &skin);
    bar.picture = "shape:caption";
    bar.width = 1400, bar.height = 600;
    bar.y = 300;
    bar.input = false;

    engine::Object& text = scene.create(engine::Kind::Text, "txt_int_blackbartext", &skin);
    text.y = 540 + 34;
    text.text_width = 860;
    text.input = false;
    text.red = .95f, text.green = .89f, text.blue = .76f;

    engine::Object& icon = scene.create(engine::Kind::Sprite, "spr_int_blackbartext_icon", &skin);
    icon.x = -470, icon.y = 540 + 34;
    icon.width = icon.height = 52;
    icon.input = false;

    engine::Object& catcher = scene.create(engine::Kind::Object, "obj_int_blackbartext_transpanent", &skin);
    catcher.y = 540 + 34;
    catcher.width = 780, catcher.height = 70;
    catcher[engine::Pointing::Press] = [this] { Hide(); };
}

void CaptionBar::Show(const std::string& text_id, std::vector<std::string> params) {
    text_ = text_id;
    params_ = std::move(params);
    if (!already_shown_) return show_caption();
    waiting_ = true;
    scene_["int_blackbartext"].input = false;
    fade(0, &CaptionBar::hidden);
}

void CaptionBar::show_caption() {
    already_shown_ = true;
    waiting_ = false;
    scene_["int_blackbartext"].input = false;
    const std::size_t length = engine_.texts.find(text_, params_).size();
    scene_["anm_int_blackbartext"].y = 300 + line_height * static_cast<float>(length / line_length);
    engine::Object& text = scene_["txt_int_blackbartext"];
    text.text = text_;
    std::copy_n(params_.begin(), std::min(params_.size(), text.params.size()), text.params.begin());
    fade(1, &CaptionBar::ready);
}

void CaptionBar::Hide() {
    if (!already_shown_) return;
    already_shown_ = waiting_ = false;
    scene_["int_blackbartext"].input = false;
    fade(0, &CaptionBar::hidden);
}

void CaptionBar::hidden() {
    if (waiting_) show_caption();
}

void CaptionBar::ready() { scene_["int_blackbartext"].input = true; }

void CaptionBar::fade(float to, void (CaptionBar::*end)()) {
    const float from = scene_["int_blackbartext_impl"].alpha;
    motion_.tween("int_blackbartext_impl", engine::Alpha,
                  {{0, 0, from}, {std::abs(to - from) * anim_time, engine::SlowBoth, to}},
                  {.end = [this, end] { (this->*end)(); }});
}

}  // namespace game
