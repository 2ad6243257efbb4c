/*
 * Lays a board over the extras or over a running room, and tells the two apart by whether there is
 * a current room. PreOpen() puts the board's own track in place of the music and then has the
 * derived class set its looks through Update(); Close() takes the track away again.
 */
#include "game/levels/menu/board.hpp"

#include "game/interface/button.hpp"
#include "game/levels/common/boards.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
constexpr const char* music = "mus_env/aud_ho_mus_env";
}

// Only one track is heard at a time. What gives way here is stopped in full, so that it can be started again.
void Board::PreOpen() {
    // Asked before the music is stopped, as the answer could be lost afterwards. Close() starts
    // the rotation again only if it was running here.
    rotation_held_ = motion_.playing("tmr_mus_env");
    level_.audio.StopMusEnv();
    level_.audio.StopAllMus();
    level_.audio.PlayAudio(Audio::MusEnv, music, true);
    Update();
}

void Board::Close() {
    level_.audio.StopAudio(Audio::MusEnv, music, .2f);
    if (rotation_held_) level_.audio.PlayMusEnv();
    if (in_play()) ExitRmWithoutInterface(level_);
}

// In play the current room is still the one beneath the board, so going to it leads back into the
// play.
void Board::Hide() { level_.room.GotoRoom(in_play() ? level_.room.GetCurrentRoom() : "rm_extra"); }

bool Board::in_play() const { return !level_.room.GetCurrentRoom().empty(); }

void Board::bind_button(const std::string& area, const std::string& glow, std::function<void()> press) {
    make_button(engine_,
                {.area = area, .glow = glow, .press = std::move(press), .in = engine::Linear, .out = engine::Linear});
}

void Board::set_look(const std::string& object, bool seen) {
    // A fade that is still running would write over the alpha set here.
    motion_.stop_tweens(object, engine::Alpha);
    scene_[object].alpha = seen ? 1 : 0;
}

bool Board::revealed(const std::string& what) const { return app_.record.achievements.show.contains(what); }
void Board::set_revealed(const std::string& what) { app_.record.achievements.show.insert(what); }

void Board::show_way_to_missing(const std::string& line, bool missing) {
    scene_[line].visible = missing && app_.record.progress["std"].common.gamewin;
}

}  // namespace game
