/*
 * Paints words on a ground, such as paper or brass, and returns the finished sheet. The entry
 * point looks up the look for the kind, turns " / " into line breaks, has the ground painted and
 * lays the words over it. A newspaper is split further, into headline, story and columns of
 * unreadable print, each stacked below the last.
 */
#include "desktop/paint/writing.hpp"

#include "desktop/paint/painting.hpp"
#include "desktop/paint/shapes.hpp"

#include <cmath>

namespace desktop {

namespace {
struct Kind {
    std::string_view name, ground, font;
    unsigned ink;
};
constexpr Kind kinds[] = {
    {"note:", "shape:paper", "italic", 0x241c38},         {"print:", "shape:paper", "", 0x22180f},
    {"news:", "shape:paper colour=d2c8b0", "", 0x1c1814}, {"sign:", "shape:boards wood=5a3c28", "bold", 0xf2e3c2},
    {"plate:", "shape:brass", "bold", 0x2a1a08},          {"tag:", "shape:tag", "italic", 0x381f14},
};

// Writes the words into the middle of the area. What is too small to be read is written large and shrunk.
void write(Letters& letters, Pixels& sheet, const std::string& words, const std::string& font, Area area, Colour ink) {
    const int w = area.right - area.left, h = area.bottom - area.top;
    if (words.empty() || area.empty()) return;
    constexpr int least = 14;
    // Narrow areas are laid out enlarged: a width of 80 gives 3, so the text is set 240 wide and
    // shrunk later.
    const int finer = std::max(1, 240 / w);
    std::size_t longest = 1;  // no word is to be broken
    for (std::size_t from = 0, to; from < words.size(); from = to + 1)
        to = std::min(words.find_first_of(" \n", from), words.size()), longest = std::max(longest, to - from);
    const float room = static_cast<float>(w * h * finer * finer) / static_cast<float>(words.size());
    // The smallest of three limits: two thirds of the height, the width shared among the longest
    // word's letters, and the area per character. "KEEP OUT" on 240 by 120 gives 80, 76 and 73, so
    // 73.
    int size = std::min({h * finer * 2 / 3, w * finer * 8 / 5 / static_cast<int>(longest + 1),
                         static_cast<int>(std::sqrt(room * 1.5f))});
    Pixels lines = letters.plain(words, font, std::max(size, least), w * finer);
    while (lines.h > h * finer && size > least) lines = letters.plain(words, font, size = size * 9 / 10, w * finer);
    // Undoes the enlargement, or shrinks further when the lines are too tall even at the least
    // size.
    const float fit = std::min({1.f / static_cast<float>(finer), static_cast<float>(h) / static_cast<float>(lines.h)});
    lines = resized(lines, static_cast<int>(static_cast<float>(lines.w) * fit),
                    static_cast<int>(static_cast<float>(lines.h) * fit));
    for (int y = 0; y < lines.h; ++y)
        for (int x = 0; x < lines.w; ++x) {
            // The root strengthens faint edges: an opacity of 0.25 becomes 0.5.
            ink.a = std::sqrt(opacity(lines, x, y)) *
                    (0.8f + 0.2f * noise(static_cast<float>(x) / 9, static_cast<float>(y) / 9));
            lines.row(y)[x] = packed(ink);
        }
    lay(lines, sheet, area.left + (w - lines.w) / 2, area.top + (h - lines.h) / 2);
}

// A rule, and below it three columns of print too small to read.
void add_columns(Pixels& sheet, Area area, Colour ink) {
    if (area.empty()) return;
    Pixels print(area.right - area.left, area.bottom - area.top);
    // The added pixel lets three columns span the whole width and keeps the divisor below from
    // being zero.
    const int line = std::max(2, sheet.h / 48), column = print.w / 3 + 1;
    for (int y = 0; y < print.h; ++y)
        for (int x = 0; x < print.w; ++x) {
            // Both coordinates are divided by the line height, so a whole block is either print or
            // a gap between words.
            const bool word =
                y > 2 * line && y % line < line / 2 && x % column < column - line && chance(x / line, y / line) > 0.2f;
            ink.a = y <= line / 4 ? 0.8f : word ? 0.25f + 0.35f * chance(x, y / line) : 0;
            print.row(y)[x] = packed(ink);
        }
    lay(print, sheet, area.left, area.top);
}
}  // namespace

Pixels written(Letters& letters, std::string_view name, std::string words, int w, int h, float scale) {
    // The name must be one of the table's, colon included, as the result is used without a test.
    const Kind& kind = *std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& k) { return k.name == name; });
    // Two of the three characters go and the third becomes the break.
    for (std::size_t at; (at = words.find(" / ")) != words.npos;) words.erase(at, 2)[at] = '\n';
    Pixels sheet = paint(kind.ground, w, h, scale);
    const Colour ink = hex(kind.ink);
    const Area inside{w / 10, h / 9, w - w / 10, h - h / 9};
    if (name != "news:") return write(letters, sheet, words, std::string(kind.font), inside, ink), sheet;

    const std::size_t headline = std::min(words.find('\n'), words.size());
    // Without a break all is headline; the bound keeps substr from starting past the end.
    const std::string story = words.substr(std::min(headline + 1, words.size()));
    // With a height of 300, the headline ends at 96 and the story at 210; without a story the
    // headline gets until 135.
    const int below_headline = h * (story.empty() ? 45 : 32) / 100,
              below_story = story.empty() ? below_headline : h * 70 / 100;
    write(letters, sheet, words.substr(0, headline), "bold", {inside.left, h / 14, inside.right, below_headline}, ink);
    write(letters, sheet, story, "", {inside.left, below_headline, inside.right, below_story}, ink);
    add_columns(sheet, {inside.left, below_story + h / 60, inside.right, h - h / 14}, ink);
    return sheet;
}

}  // namespace desktop
