/*
 * Reads a shape's description, a name and key=value words parted by spaces, and paints from it. A
 * fill becomes a single pixel; any other name gets a plain area that darkens downwards.
 */
#include "desktop/shapes.hpp"

#include <charconv>
#include <cmath>
#include <map>
#include <string>

namespace desktop {

namespace {
// The first word without "=" is the name and later ones are ignored; of two equal keys the last
// one counts.
struct Words {
    std::string name;
    std::map<std::string, std::string, std::less<>> values;

    explicit Words(std::string_view s) {
        // Drops six characters without comparing them, so the description must come with its
        // prefix.
        s.remove_prefix(std::min(s.size(), std::string_view("shape:").size()));
        for (std::size_t at = 0; at < s.size();) {
            const std::size_t end = std::min(s.find(' ', at), s.size());
            const std::string_view word = s.substr(at, end - at);
            at = end + 1;
            if (const auto equals = word.find('='); equals != word.npos) values[std::string(word.substr(0, equals))] = word.substr(equals + 1);
            else if (!word.empty() && name.empty()) name = word;
        }
    }
    // A value that is no number reads as 0, not as the default, which is for absent keys.
    float number(std::string_view key, float otherwise) const {
        const auto found = values.find(key);
        return found == values.end() ? otherwise : std::strtof(found->second.c_str(), nullptr);
    }
    Colour colour(std::string_view key, Colour otherwise) const {
        const auto found = values.find(key);
        if (found == values.end()) return otherwise;
        const std::string& s = found->second;
        unsigned v = 0;
        // Hexadecimal digits with or without "#"; "ff8000" gives 1, 0.5 and 0. With no digits v
        // stays 0, which is black.
        std::from_chars(s.data() + (s[0] == '#'), s.data() + s.size(), v, 16);
        return {static_cast<float>(v >> 16 & 255) / 255, static_cast<float>(v >> 8 & 255) / 255, static_cast<float>(v & 255) / 255, 1};
    }
};
}  // namespace

Pixels paint(std::string_view description, int width, int height, float scale) {
    const Words words(description);
    if (words.name == "fill") {
        // The size asked for is ignored, so the caller has to stretch the pixel.
        Pixels one(1, 1);
        Colour c = words.colour("colour", {0, 0, 0, 1});
        c.a = words.number("alpha", 1);
        one.data[0] = packed(c);
        one.opaque = c.a >= 1;
        return one;
    }
    Pixels out(width, height);
    (void)scale;
    const Colour c = words.colour("colour", {0.4f, 0.28f, 0.2f, 1});
    // The factor falls from 1 in the top row to 0.75 halfway and nearly 0.5 at the bottom.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) out.row(y)[x] = packed(c * (1 - 0.5f * static_cast<float>(y) / static_cast<float>(height)));
    out.opaque = true;
    return out;
}

}  // namespace desktop
