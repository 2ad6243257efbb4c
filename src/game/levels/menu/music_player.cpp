/*
 * Plays one track at a time and shows it on the buttons, each of which has an idle and a playing
 * sprite. The number of the chosen track is the whole state; 0 stands for none, which is why the
 * tracks count from 1.
 */
#include "game/levels/menu/music_player.hpp"

#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
std::string path_of(int track) { return "rm_extra_track/track_" + std::to_string(track); }
}  // namespace

void MusicPlayer::play_any() {
    // The random track is not noted in is_playing, so stop() leaves it alone.
    level_.audio.PlayAudio(Audio::Mus, path_of(level_.engine.whole(1, tracks)), true);
    for (int track = 1; track <= tracks; ++track) set_look(track, false);
}

void MusicPlayer::BtnMusicPlay(int track) {
    // Noted before stop() clears it. While 2 plays, pressing 2 ends in silence, and pressing 3
    // stops 2 and starts 3.
    const bool was_playing = is_playing == track;
    stop();
    if (was_playing) return;
    is_playing = track;
    set_look(track, true);
    level_.audio.PlayAudio(Audio::Mus, path_of(track), true);
}

void MusicPlayer::stop() {
    if (!is_playing) return;
    level_.audio.StopAudio(Audio::Mus, path_of(is_playing), .2f);
    set_look(is_playing, false);
    is_playing = 0;
}

void MusicPlayer::set_look(int track, bool playing) {
    const std::string look = "spr_extra_music_" + std::to_string(track);
    level_.scene[look].alpha = playing ? 0 : 1;
    level_.scene[look + "_play"].alpha = playing ? 1 : 0;
}

}  // namespace game
