// Plays what the engine wants to be heard: a recording where there is one, else a sound of its own making.
#pragma once

#include "desktop/sound/kinds.hpp"
#include "desktop/sound/mixer.hpp"
#include "desktop/sound/worker.hpp"
#include "engine/sounds.hpp"

#include <filesystem>
#include <list>

namespace desktop {

class Sound : public engine::Speaker {
public:
    // Follows the engine's sounds as long as it lives.
    Sound(engine::Sounds&, std::filesystem::path assets);
    ~Sound() override;

    // Without a sound device it says so once, and the game stays silent.
    void open_device();

    void start(const engine::Sound&) override;
    void stop(const engine::Sound* one, float fade) override;
    void pause(const engine::Sound* one, bool paused) override;
    void volume(engine::Sound::Channel, float) override;

    Mixer mixer;
    void finish();  // waits until all that was started can be heard

    std::function<std::string()> chapter = [] { return std::string(); };  // has a music of its own
    bool tells = false;  // developers which file would be heard instead

private:
    const Kind& kind_of(const engine::Sound&) const;
    Clip clip(const engine::Sound&, const Kind&);
    Clip recording(const std::string& path) const;
    Clip kept(const std::string& path);
    void keep(const std::string& path, const Clip&);

    struct Device {
        bool open = false;
        ~Device();
    };

    engine::Sounds& sounds_;
    const std::filesystem::path assets_;
    const Kinds kinds_{assets_ / "sounds.txt"};
    Device device_;

    std::mutex lock_;  // for the effects that were made last, the newest first
    std::list<std::pair<std::string, Clip>> kept_;

    // What is short never waits for what is long. They go first: until then they need all of the above.
    Worker effects_, loops_;
};

}  // namespace desktop
