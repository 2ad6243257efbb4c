/*
 * Flies a note between its small picture and its close-up, with the same tweens run forwards or
 * backwards. open_ changes only when a flight ends, and it decides whether the next NoteScale
 * opens or closes. places_ remembers where each close-up rests, since its position is altered on
 * the way. NoteScaleClose reaches the closed state without a flight.
 */
#include "game/levels/common/notes.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
constexpr float flight_time = .3f;
}  // namespace

bool Notes::open() const { return open_.contains(level_.room.GetCurrent()); }

void Notes::NoteScale(const std::string& small, std::string big, const std::string& sound, bool locks) {
    // GetObjectName drops the prefix, which is put back here: "spr_desk_note" gives "desk_note"
    // and then "spr_desk_note_big".
    if (big.empty()) big = "spr_" + std::string(GetObjectName(small)) + "_big";
    engine::Scene& scene = level_.scene;
    engine::Motion& motion = level_.engine.motion;
    const engine::Object* little = scene.find(small);
    engine::Object& close = scene[big];
    const bool opening = !open();
    if (locks) level_.items.Lock(true);
    level_.audio.PlayAudio(Audio::Sfx, !sound.empty() ? sound : opening ? "aud_clk_paper" : "aud_clk_paper2");
    // Where it stands open; in the middle of a flight it is not there.
    const engine::Point there = places_.try_emplace(big, engine::Point{close.x, close.y}).first->second;
    if (opening) {
        // The flight starts from the small picture, measured in the coordinates of the close-up's
        // parent. Without a small picture or a parent the close-up grows on the spot.
        home_ = little && close.parent ? scene.position_in(*little, *close.parent) : there;
        close.alpha = 1;
        close.visible = close.active = close.input = true;
        // Far larger than the picture, so that a press beside the note reaches it as well.
        close.input_rect = engine::Rect{-1000, -1000, 2000, 2000};
        level_.captions.ShowBbt("bbt_" + std::string(GetObjectName(small)));
    }
    // Opening fades the small picture from 1 to 0 while the close-up scales from 0 to 1; closing
    // swaps the ends.
    const float from = opening ? 1.f : 0.f, to = 1 - from;
    for (const std::string& name : {small, small + "_shadow"})
        if (scene.find(name)) motion.tween(name, engine::Alpha, {{0, 0, from}, {flight_time, 0, to}});
    motion.tween(big, engine::Position,
                 {{0, 0, opening ? home_ : there}, {flight_time, engine::SlowBoth, opening ? there : home_}});
    // The room is captured at the start, so the note is filed under the room it was opened in even
    // if another is current when the flight ends.
    motion.tween(big, engine::Scale, {{0, 0, to, to}, {flight_time, engine::SlowBoth, from, from}},
                 {.end = [this, big, there, opening, locks, room = level_.room.GetCurrent()] {
                     if (locks) level_.items.Lock(false);
                     if (opening) return void(open_[room] = big);
                     open_.erase(room);
                     engine::Object& object = level_.scene[big];
                     object.input = object.active = false;
                     object.alpha = 0;
                     // The position tween lasts as long as this one, so it is stopped before the
                     // resting place is restored, or it could still move the picture.
                     level_.engine.motion.stop_tweens(big, engine::Position);
                     object.x = there.x, object.y = there.y;
                 }});
}

void Notes::NoteScaleClose(const std::string& small, std::string big) {
    if (big.empty()) big = small + "_big";
    // Where rooms fade into each other, the next one is on screen by now.
    std::erase_if(open_,
                  [&](const auto& note) { return note.first == level_.room.GetCurrent() || note.second == big; });
    engine::Object& little = level_.scene[small];
    little.input = true;
    little.alpha = 1;
    if (engine::Object* shadow = level_.scene.find(small + "_shadow")) shadow->alpha = 1;
    engine::Object& close = level_.scene[big];
    close.input = false;
    close.alpha = 0;
}

void Notes::put_away(const std::string& small, const std::string& big) {
    if (const engine::Object& close = level_.scene[big]; close.visible && close.alpha > 0) NoteScaleClose(small, big);
}

}  // namespace game
