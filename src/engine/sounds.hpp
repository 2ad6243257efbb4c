// What should be heard. The engine keeps the list and its clock; a speaker, where there is one, follows it.
#pragma once

#include "engine/motion.hpp"

#include <string>
#include <vector>

namespace engine {

struct Sound {
    enum Channel { Effect, Ambience, Soundtrack, Voice } channel = Effect;
    std::string path;  // below assets/audio/, without an ending
    bool loop = false;
    float fade = 0;       // seconds in which it comes up
    End end = {};         // when it has been heard to its end
    bool sample = false;  // a short effect that lets a channel be heard, beside whatever plays there
};

// Hears of every change. The window implements it with the sound device.
struct Speaker {
    virtual ~Speaker() = default;
    virtual void start(const Sound&) = 0;
    virtual void stop(const Sound* one, float fade) = 0;  // none: all of them
    virtual void pause(const Sound* one, bool paused) = 0;
    virtual void volume(Sound::Channel, float) = 0;
};

class Sounds {
public:
    // One path may play twice. A new soundtrack takes the place of the old one.
    void play(Sound);
    void stop(Sound::Channel, std::string_view path, float fade = 0);
    void stop_all(float fade = 0);
    void pause(bool paused);  // all of them
    void pause(Sound::Channel, std::string_view path, bool paused);
    void volume(Sound::Channel, float);
    float volume(Sound::Channel channel) const { return volumes_[channel]; }
    bool playing(std::string_view path) const;

    void step(double seconds);

    Speaker* speaker = nullptr;
    bool device = true;                              // false on a machine that cannot play any
    float effect_seconds = 1.5f, voice_seconds = 3;  // how long a sound without a file of its own counts as heard

private:
    struct Playing {
        Sound sound;
        double left;
        bool paused = false;
    };

    std::vector<Playing> playing_;
    float volumes_[4] = {1, 0.6f, 0.5f, 1};
    bool paused_ = false;
};

}  // namespace engine
