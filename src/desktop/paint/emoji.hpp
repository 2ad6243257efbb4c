// The colour pictures of a font, cut out and brought to any size.
#pragma once

#include "desktop/paint/pixels.hpp"

#include <mutex>
#include <string>
#include <string_view>
#include <vector>

typedef struct _TTF_Font TTF_Font;

namespace desktop {

class Emoji {
public:
    // Throws when the font is missing.
    explicit Emoji(const std::string& font);
    ~Emoji();
    Emoji(const Emoji&) = delete;
    Emoji& operator=(const Emoji&) = delete;

    // One picture, or a small group of those that follow each other without a blank, as large as fits the place.
    // Empty where the font has none. May be called from several threads.
    Pixels draw(std::string_view group, int width, int height);
    bool has(std::string_view group);

private:
    Pixels glyph(const std::string& one);
    TTF_Font* font_;
    std::mutex one_at_a_time_;
};

// Cuts "🔑🗝️" into its pictures; those made of several characters stay whole.
std::vector<std::string> single_pictures(std::string_view group);

}  // namespace desktop
