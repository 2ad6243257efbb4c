// The four pieces of the soundtrack that can be listened to among the extras.
#pragma once

#include <string>

namespace game {

class Level;

class MusicPlayer {
public:
    static constexpr int tracks = 4;
    explicit MusicPlayer(Level& level) : level_(level) {}

    void play_any();               // in the background, with every button idle
    void BtnMusicPlay(int track);  // plays it over and over, or stops it when it is the one that plays
    void stop();

private:
    void set_look(int track, bool playing);

    Level& level_;
    int is_playing = 0;  // none
};

}  // namespace game
