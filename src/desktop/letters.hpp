// Written words as pictures: white letters with a soft dark edge, to be tinted and read on any ground.
#pragma once

#include "desktop/layers.hpp"

#include <chrono>
#include <future>
#include <map>
#include <mutex>
#include <string>
#include <unordered_map>

typedef struct _TTF_Font TTF_Font;

namespace desktop {

class Letters {
public:
    // Throws when the font is missing.
    Letters();
    ~Letters();
    Letters(const Letters&) = delete;
    Letters& operator=(const Letters&) = delete;

    // `font` may say "bold" or "italic"; "ink", for paper, has no edge; "list" sets items that begin with "- " flush
    // left. Sizes are window pixels; a width of 0 never breaks the line.
    Picture write(const std::string& words, const std::string& font, int size, int width);
    // The same without an edge and without keeping it; from any thread.
    Pixels plain(const std::string& words, const std::string& font, int size, int width);

    // How large that would be, to a pixel or two, at a fraction of its cost.
    engine::Point extent(const std::string& words, const std::string& font, int size, int width);

    // After so many seconds `write` begins no new text and gives nothing: what is left comes with the next frames.
    void next_frame(double seconds);

private:
    struct Written {
        Picture picture;
        long used = 0;
    };
    using Font = std::shared_future<TTF_Font*>;
    Font& sized(std::string_view face, int points);
    Font& figures(int size);

    std::map<std::string, Font> fonts_;
    std::map<std::string, std::unordered_map<std::string, int>> widths_;  // of each face: the words it has measured
    std::mutex one_at_a_time_;
    std::unordered_map<std::string, Written> written_;
    long frame_ = 0;
    std::chrono::time_point<std::chrono::steady_clock, std::chrono::duration<double>> until_;
};

}  // namespace desktop
