#include "game/interface/int_blackbartext.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>
#include <ranges>

namespace game {

namespace {
constexpr float anim_time = .5f;
constexpr float bar_y = 300, line_height = 27;
constexpr std::size_t line_length = 100;  // bytes of text for which the bar comes a line further down
constexpr float margin = 22, icon_width = 56, letters = 25;
constexpr double watch_time = .1, reading_time = 1.5;
const std::string skin = "int_blackbartext_impl", anywhere = "obj_int_blackbartext_anywhere",
                  watch_timer = "tmr_int_blackbartext", reading_timer = "tmr_int_blackbartext_read";
}  // namespace

CaptionBar::CaptionBar(Level& level, float z) : Widget(level, "int_blackbartext", z, Seen::Always, Notch::Ignored) {
    root().input = false;
    make_button(engine_, {.area = "obj_int_blackbartext_transpanent", .press = [this] { Hide(); }});
    scene_[anywhere][engine::Pointing::Press] = [this] { pressed_anywhere(); };
    engine_.pointer.overhear.push_back(anywhere);
}

void CaptionBar::Show(const std::string& text_id, std::vector<std::string> params, const std::string& about) {
    text_ = text_id;
    about_ = about;
    params_ = std::move(params);
    if (already_shown_) fade_out();
    else show_caption();
    watch();
}

void CaptionBar::show_caption() {
    already_shown_ = true;
    root().input = scene_[anywhere].input = false;
    motion_.stop(reading_timer);
    engine::Object &text = scene_["txt_int_blackbartext"], &bar = scene_["anm_int_blackbartext"];
    text.text = text_;
    text.params = {};
    std::copy_n(params_.begin(), std::min(params_.size(), text.params.size()), text.params.begin());
    bar.y = bar_y + line_height * static_cast<float>(engine_.texts.find(text_, params_).size() / line_length);

    // In the middle of that part of the plate which is on the screen, beside the speaker's icon.
    const engine::Object& plate = scene_["spr_int_blackbartext"];
    const float top = std::max(-scene_[skin].y, bar.y - plate.height / 2), height = bar.y + plate.height / 2 - top;
    const float icon = scene_["spr_int_blackbartext_icon"].picture.empty() ? 0 : icon_width;
    fit_text(engine_, text, {plate.width - 2 * margin - icon, height - 4}, letters);
    text.x = icon / 2, text.y = top + height / 2 + 1;

    if (ShowExtended) ShowExtended(text_);
    fade_to(engine_, skin, 1, anim_time, engine::SlowBoth, [this] {
        root().input = true;
        motion_.timer(reading_timer, reading_time, [this] { scene_[anywhere].input = true; });
    });
}

// Whoever goes on has read it. A remark that this press brings first takes its place.
void CaptionBar::pressed_anywhere() {
    if (level_.interface.get<LockVeil>().shown()) return;
    motion_.after(0, [this] {
        if (root().input) Hide();
    });
}

void CaptionBar::Hide() {
    if (!already_shown_) return;
    already_shown_ = false;
    fade_out();
}

// What lies over each other on the screen, the lowest first.
std::vector<std::string> CaptionBar::places() const {
    std::vector<std::string> all = level_.subroom.GetListSubRoom();
    all.insert(all.begin(), level_.room.GetCurrent());
    if (const auto* view = level_.interface.find<ItemView>(); view && view->IsOnScreen())
        all.push_back(view->GetCurrentName());
    if (level_.service<Talks>().talking()) all.emplace_back("a talk");
    return all;
}

// It has lost its subject once something new has come over its place, or that place has gone. To step back out of a
// close-up takes nothing away; and what is only coming up now was said about the place where the player arrives.
void CaptionBar::watch() {
    if (!already_shown_) return;
    const std::vector<std::string> now = places();
    const bool on_the_way = level_.room.switching(), coming_up = !root().input;
    if (coming_up || (on_the_way && said_on_the_way_)) {
        said_in_ = now;
        said_on_the_way_ = on_the_way;
    } else if (on_the_way || !std::ranges::equal(now, said_in_ | std::views::take(now.size()))) {
        return Hide();
    }
    if (!about_.empty() && !scene_.find(about_)) return Hide();
    motion_.timer(watch_timer, watch_time, [this] { watch(); });
}

void CaptionBar::fade_out() {
    root().input = false;
    fade_to(engine_, skin, 0, anim_time, engine::SlowBoth, [this] {
        if (already_shown_) show_caption();
    });
}

}  // namespace game
