// Adds up all that sounds. It knows no device: who wants to hear it asks for the next stretch.
#pragma once

#include "engine/sounds.hpp"

#include <cstdint>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace desktop {

constexpr int sound_rate = 44100;
using Samples = std::vector<std::int16_t>;  // left and right in turn
using Clip = std::shared_ptr<const Samples>;

// May be used by several threads at once.
class Mixer {
public:
    using Channel = engine::Sound::Channel;

    // A voice is there at once, so that it can be stopped or paused, and silent until its clip is given.
    int start(Channel, std::string path, bool loop, float fade);
    void give(int voice, Clip);  // none: nothing will ever be heard of it
    bool wants(int voice) const;

    // An empty path means every voice of every channel.
    void stop(Channel, std::string_view path, float fade);
    void pause(Channel, std::string_view path, bool paused);
    void volume(Channel, float);

    void mix(std::int16_t* out, std::size_t frames);  // two samples each
    std::size_t voices() const;

private:
    struct Voice {
        int number;
        Channel channel;
        std::string path;
        bool loop;
        float gain, change;  // of loudness, and how much of it comes or goes in each frame
        Clip clip = {};
        std::size_t at = 0;
        bool paused = false, ends = false;

        bool is(Channel c, std::string_view p) const { return p.empty() || (channel == c && path == p); }
    };

    struct Volume {
        float now, wanted;
    };
    void add(Voice&, std::size_t frames);

    mutable std::mutex lock_;
    std::vector<Voice> voices_;
    Volume volumes_[4] = {{1, 1}, {1, 1}, {1, 1}, {1, 1}};
    std::vector<float> sum_;
    int last_ = 0;
};

}  // namespace desktop
