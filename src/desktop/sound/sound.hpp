// Plays what the engine wants to be heard: a recording where there is one, else a sound of its own making.
#pragma once

#include "engine/sounds.hpp"

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <thread>

struct Mix_Chunk;

namespace desktop {

// All work with sound is done by a thread of its own, so that no frame waits for it.
class Sound : public engine::Speaker {
public:
    // Without a sound device it says so once, and stays silent.
    explicit Sound(std::filesystem::path assets);
    ~Sound() override;
    bool device() const { return thread_.joinable(); }

    void start(const engine::Sound&) override;
    void stop(const engine::Sound* one, float fade) override;
    void pause(const engine::Sound* one, bool paused) override;
    void volume(engine::Sound::Channel, float) override;

private:
    using Clip = std::shared_ptr<Mix_Chunk>;
    struct Order {
        enum Kind { Start, Stop, Pause, Volume } kind;
        engine::Sound::Channel channel = engine::Sound::Effect;
        std::string path = {};
        bool loop = false;
        float value = 0;  // seconds of fading, or loudness
        bool sample = false;
    };
    struct Playing {
        engine::Sound::Channel channel;
        std::string path;
        Clip clip;
        int on;
    };

    void order(Order);
    void order(Order::Kind, const engine::Sound* one, float value);
    void work(std::stop_token);
    void carry_out(const Order&);
    Clip clip(const Order&);

    const std::filesystem::path assets_;
    std::map<std::string, Clip> effects_;
    std::vector<Playing> playing_;
    float volumes_[4] = {1, 0.6f, 0.5f, 1};

    std::mutex lock_;
    std::condition_variable_any wake_;
    std::deque<Order> orders_;
    std::jthread thread_;
};

}  // namespace desktop
