/*
 * Swaps the surrounding room's music and ambience for the puzzle's own before it opens, and brings
 * them back before it closes.
 */
#include "game/levels/common/story/puzzle_room.hpp"

#include "game/interface/int_slider.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

void PuzzleRoom::PreOpen() {
    Audio& audio = level_.audio;
    audio.StopMusEnv();
    audio.StopAll(Audio::Mus, 2.5f);
    audio.StopAudio(Audio::Env, sounds_.outside, 1);
    if (!sounds_.own.empty()) audio.EnvPlay({sounds_.own}, sounds_.own_fade);
    audio.PlayAudio(Audio::Mus, sounds_.music, true, .2f);
    // Without a slider, or when a subclass answers false to `tells_slider`, the room opens just
    // the same.
    if (auto* slider = level_.interface.find<RoomSlider>(); slider && tells_slider())
        slider->InitSlider("mg_" + owner.name);
    Puzzle::PreOpen();
}

void PuzzleRoom::PreClose() {
    level_.audio.StopAudio(Audio::Mus, sounds_.music, .5f);
    level_.audio.EnvPlay({sounds_.outside}, 2.5f);
    level_.audio.PlayMusEnv();
    Puzzle::PreClose();
}

}  // namespace game
