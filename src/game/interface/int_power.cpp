/*
 * Runs a light gauge whose film goes backwards: frame 0 is full and frame 150 is empty. Update
 * works out a frame from the walkthrough and the events done, keeps it in the saved progress, and
 * step_to moves the film there one frame at a time, with the bar of light and the groove
 * following. Apart from that, the mini-game calls fade a panel in and out and light its numbered
 * marks; MinigameShow must come before CountUpdate, as the marks' names contain the mini-game's
 * name.
 */
#include "game/interface/int_power.hpp"

#include "game/interface/button.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
constexpr float step_time = .05f, fade_time = .3f;
constexpr int marks = 6;
const std::string meter = "vid_int_power_lost", filling = "vid_int_power_filling",
                  level_of_light = "spr_int_power_level";

// clang-format off
constexpr std::pair<std::string_view, std::array<std::string_view, 4>> events[] = {
    {"level1", {"opn_highway", "clk_key_pond", "see_corridor_1", "see_cellar_outro"}},
    {"level2", {"opn_attic", "get_body", "get_pole", "see_conference_room_outro_2"}},
    {"level3", {"opn_ownersstudy", "win_feature_5", "win_feature_6"}},
};
// clang-format on
}  // namespace

PowerGauge::PowerGauge(Level& level, float z) : Widget(level, "int_power", z, Seen::InPlay, Notch::Ignored) {
    scene_.attach(name, "obj_int_inventory_power");
    scene_[meter].frame = frame;  // empty, until a chapter fills it
    step_to(frame);
}

// Moves one frame towards the target and calls itself again by timer until step is 0. The whole
// scale takes 150 * .05 = 7.5 s. At frame 75 the light is scaled to 1 - 75 / 150 = .5.
void PowerGauge::step_to(int target) {
    engine::Object& video = scene_[meter];
    const int step = (target > video.frame) - (target < video.frame);
    video.frame += step;
    scene_[level_of_light].scale_x = 1 - static_cast<float>(video.frame) / frame;
    scene_["spr_int_power_back"].visible = video.frame < frame;  // an empty groove would only puzzle the player
    if (step) motion_.timer("tmr_int_power", step_time, [this, target] { step_to(target); });
    else motion_.stop("tmr_int_power");
}

void PowerGauge::Up(float index) {
    // The scale is turned round here: .3 gives frame 150 - 45 = 105, and anything above 1 gives 0.
    step_to(static_cast<int>(std::lround(frame - std::clamp(index, 0.f, 1.f) * frame)));
}

void PowerGauge::Up() {
    scene_[filling].visible = true;
    scene_[meter].visible = false;
    motion_.play(filling, "", [this] {
        scene_[filling].visible = false;
        scene_[meter].visible = true;
        scene_[meter].frame = 0;
        // The film is already at 0, so this call just brings the light and the groove into line
        // and stops a stepping that was under way.
        step_to(0);
    });
}

// Counts the "get_" events since the last milestone done, up to the first one not done. With 4
// such events and 1 done it gives 1 * 150 / 4 = 37, so the light wanes as things are taken.
// Nothing comes back for a chapter without a row, for a stretch without "get_" events, or once the
// milestones are all done.
std::optional<int> PowerGauge::target(std::span<const story::Walk> walkthrough) const {
    const auto* chapter =
        std::ranges::find_if(events, [&](const auto& row) { return row.first == level_.progress.common().chapter; });
    if (chapter == std::end(events)) return std::nullopt;
    int count = 0, done = 0;
    for (const story::Walk& walk : walkthrough) {
        const std::string_view event = walk.event;
        const bool is_done = level_.progress.IsEventDone(event);
        // This stands before the milestone test, so a milestone such as "get_body" counts as one
        // of the things on the way to itself.
        if (event.find("get_") != event.npos) ++count, done += is_done;
        if (!std::ranges::count(chapter->second, event)) continue;
        if (!is_done) return count ? std::optional(done * frame / count) : std::nullopt;
        count = done = 0;
    }
    return std::nullopt;
}

void PowerGauge::Update(std::span<const story::Walk> walkthrough, bool load) {
    const std::optional<int> reached = target(walkthrough);
    // Without a target the gauge stays as it is, even on a load with a saved value.
    if (!reached) return;
    int& power = level_.progress.common().power;
    if (!load) power = *reached;
    step_to(std::min(power, frame));
}

void PowerGauge::HidePower(std::function<void()> end) {
    scene_["anm_int_power_flash"].visible = true;
    motion_.play("anm_int_power_flash", "DoAnim", [this, end = std::move(end)] {
        scene_["anm_int_power_flash"].visible = false;
        if (end) end();
    });
    // The layers vanish half a second into the flash, and nothing here brings them back.
    motion_.after(.5, [this] { scene_["obj_int_power_layers"].visible = false; });
}

void PowerGauge::MinigameShow(const std::string& minigame) {
    mg_name_ = minigame;
    fade_to(engine_, "obj_int_power_" + minigame, 1, fade_time);
}

void PowerGauge::MinigameHide(const std::string& minigame) {
    mg_name_.clear();
    power_count_ = 0;
    fade_to(engine_, "obj_int_power_" + minigame, 0, fade_time);
}

engine::Object* PowerGauge::mark(int number) const {
    return scene_.find("vid_int_power_" + mg_name_ + "_" + std::to_string(number));
}

// Between resets the count only rises: from 2 to 4 it lights marks 3 and 4, and a lower count
// other than 0 changes nothing. Marks that the scene lacks are passed over.
void PowerGauge::CountUpdate(int count) {
    if (count == 0) {
        power_count_ = 0;
        for (int number = 1; number <= marks; ++number)
            if (engine::Object* lit = mark(number)) lit->visible = lit->active = false;
    }
    while (power_count_ < count)
        if (engine::Object* lit = mark(++power_count_)) {
            lit->visible = lit->active = true;
            motion_.tween(lit->name, engine::Alpha, {{0, 0, 0}, {fade_time, 0, 1}});
        }
}

}  // namespace game
