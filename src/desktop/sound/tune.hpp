// A piece of music as it is written down in assets/tunes, whose README says how.
#pragma once

#include "desktop/sound/mixer.hpp"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace desktop {

struct Instrument;

class Tune {
public:
    // What cannot be read is reported, and left out.
    explicit Tune(const std::filesystem::path& file);

    // Goes round at its own pace; with a length it comes to an end by then.
    Samples play(float loudness, float seconds = 0) const;

private:
    struct Tone {
        float at, length;  // in bars
        std::vector<float> heights;
    };
    struct Line {
        const Instrument* instrument;
        float volume;
        std::vector<Tone> tones;
    };
    struct Part {
        std::size_t bars = 0;
        std::vector<Line> lines;
    };
    struct Turn {
        std::string part;
        std::map<const Instrument*, const Instrument*> instead;
    };
    class Reader;

    float tempo_ = 80, bar_ = 4, hall_ = 0.25f;
    std::map<std::string, Part> parts_;
    std::vector<Turn> turns_;
};

}  // namespace desktop
