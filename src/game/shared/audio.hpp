// What sounds in a place: effects, voices, the ambience of a room, and music that goes on by itself.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class Level;

class Audio {
public:
    enum Kind { Sfx, Env, Mus, MusEnv, Voc };

    explicit Audio(Level& level) : level_(level) {}

    // Paths lie below assets/audio/. A loop that sounds already goes on undisturbed.
    void PlayAudio(Kind, std::string_view path, bool loop = false, float fade = 0);
    void StopAudio(Kind, std::string_view path, float fade = 0);
    void StopAll(Kind, float fade, std::string_view spared = {});
    void StopAllEnv(std::string_view spared = {}) { StopAll(Env, .5f, spared); }
    void StopAllMus(std::string_view spared = {}) { StopAll(Mus, 2.5f, spared); }
    void StopAllVoc(std::string_view spared = {}) { StopAll(Voc, .5f, spared); }
    void EnvPlay(const std::vector<std::string>& paths,
                 float fade = 0);  // these and no others; what goes on has no break
    // A given track plays first; then the rotation takes over with tracks of its own choice.
    void PlayMusEnv(std::string_view track = {}, bool again = false, float seconds = 0);
    void begin_rotation();                       // as a level begins: what its first place has asked for plays on
    void StopMusEnv(bool continuation = false);  // with it only the track stops, and the next one comes in its time
    void PlayMusEnvHO(int track = 0);            // the two tracks of a search by turns; 0 begins with either
    void PlayMusDanger() { play_one_of_four("aud_scary", last_danger_); }
    void PlayMusMystery() { play_one_of_four("aud_mystery", last_mystery_); }
    std::vector<std::string> GetAudio(Kind kind) const { return playing_[kind]; }

private:
    int draw(int count, int& last);  // from 1, never the last one again
    void play_one_of_four(const std::string& name, int& last);

    Level& level_;
    std::vector<std::string> playing_[5];
    bool music_lasts_ = false;  // the one that was started last: it is a loop
    int last_track_ = 0, last_danger_ = 0, last_mystery_ = 0;
};

}  // namespace game
