/*
 * Turns a string of emoji into one image. The string is cut into single pictures, each is rendered
 * through SDL_ttf at the font's own bitmap size and trimmed to its visible part, and the results
 * are scaled and laid side by side into the wanted place. Two locks are at work: the shared
 * font_library guards opening and closing, the object's own mutex guards work with the open font.
 * That mutex is not recursive, so draw holds no lock itself and leaves it to glyph, picture by
 * picture.
 */
#include "desktop/paint/emoji.hpp"

#include "desktop/paint/fonts.hpp"

#include <SDL2/SDL_ttf.h>

#include <cmath>
#include <stdexcept>

namespace desktop {

namespace {
constexpr int only_size = 109;  // the font holds bitmaps of this one size
constexpr std::string_view skin = "🏼";

// Decodes one UTF-8 character and moves `at` past it. The lead byte alone tells how many bytes
// follow; malformed text is not rejected.
char32_t next_letter(std::string_view text, std::size_t& at) {
    // Past the end this gives zero and leaves `at` where it is, so a character that is cut short
    // cannot lead beyond the text.
    const auto byte = [&] { return at < text.size() ? static_cast<unsigned char>(text[at++]) : 0u; };
    const unsigned first = byte();
    const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
    // The mask strips the length bits of the lead byte. The bytes e2 83 a3 give 2, then 0x83, then
    // 0x20e3.
    char32_t letter = more ? first & (0x3fu >> more) : first;
    for (int i = 0; i < more; ++i) letter = letter << 6 | (byte() & 0x3f);
    return letter;
}

// The bounds start inside out, so the first visible pixel sets all four. Alpha up to 24 of 255
// counts as empty.
Pixels cut_out(const SDL_Surface& drawn) {
    int left = drawn.w, top = drawn.h, right = 0, bottom = 0;
    const auto at = [&](int x, int y) {
        // The pitch is in bytes and may be more than the width needs, hence the step through char
        // before the cast.
        return reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(drawn.pixels) +
                                                      static_cast<std::ptrdiff_t>(y) * drawn.pitch)[x];
    };
    for (int y = 0; y < drawn.h; ++y)
        for (int x = 0; x < drawn.w; ++x)
            if (at(x, y) >> 24 > 24)
                left = std::min(left, x), right = std::max(right, x + 1), top = std::min(top, y),
                bottom = std::max(bottom, y + 1);
    // Nothing visible was found, and the bounds are still inside out.
    if (left >= right) return {};
    Pixels out(right - left, bottom - top);
    for (int y = 0; y < out.h; ++y)  // the font's bitmaps have their colours multiplied already
        for (int x = 0; x < out.w; ++x) out.row(y)[x] = at(x + left, y + top);
    return out;
}

// The same picture with a natural skin tone for the first of its people, or for all of them.
std::string with_skin(std::string_view one, bool all) {
    std::string out;
    for (std::size_t at = 0; at < one.size();) {
        const std::size_t from = at;
        const char32_t letter = next_letter(one, at);
        // The tone has just been put behind the letter, so a presentation selector that followed
        // the letter is dropped.
        if (letter == 0xfe0f && out.ends_with(skin)) continue;
        out += one.substr(from, at - from);
        // The first character gets the tone whatever it is; glyph finds out by measuring whether
        // the font can join the two.
        if (from == 0 || (all && (letter == U'👨' || letter == U'👩' || letter == U'🧑'))) out += skin;
    }
    return out;
}
}  // namespace

// Each character either goes to the end of the last picture or begins a new one.
std::vector<std::string> single_pictures(std::string_view group) {
    std::vector<std::string> all;
    // What the previous character left open: a joiner that binds whatever comes next, or the first
    // half of a flag.
    bool joined = false, half_flag = false;
    for (std::size_t at = 0; at < group.size();) {
        const std::size_t from = at;
        const char32_t letter = next_letter(group, at);
        const bool flag = letter >= 0x1f1e6 && letter <= 0x1f1ff;
        // Variation selector, joiner, keycap, skin tones and the tags of regional flags all change
        // the picture before them.
        const bool belongs = letter == 0xfe0f || letter == 0x200d || letter == 0x20e3 ||
                             (letter >= 0x1f3fb && letter <= 0x1f3ff) || (letter >= 0xe0020 && letter <= 0xe007f) ||
                             joined || (flag && half_flag);
        // With no picture before it, even a joiner or selector has to begin one, since back()
        // needs an element.
        if (belongs && !all.empty()) all.back() += group.substr(from, at - from);
        else all.emplace_back(group.substr(from, at - from));
        // Flags are pairs of letters. Of four in a row the second closes the first flag and the
        // third opens another, which makes two pictures.
        half_flag = flag && !half_flag;
        joined = letter == 0x200d;
    }
    return all;
}

Emoji::Emoji(const std::string& font) {
    const std::lock_guard hold(font_library);
    font_ = TTF_OpenFont(font.c_str(), only_size);
    if (!font_)
        throw std::runtime_error("The picture font " + font +
                                 " is missing. The package fonts-noto-color-emoji brings it.");
}
// No other thread may still be drawing with this object: only the library's lock is taken here,
// not the object's own.
Emoji::~Emoji() {
    const std::lock_guard hold(font_library);
    TTF_CloseFont(font_);
}

Pixels Emoji::glyph(const std::string& one) {
    const std::lock_guard hold(one_at_a_time_);
    const auto width = [&](const std::string& letters) {
        int w = 0;
        TTF_SizeUTF8(font_, letters.c_str(), &w, nullptr);
        return w;
    };
    // The plain form stands unless a toned one is no wider. Both toned forms are measured against
    // the plain one, and the one with all people toned is tried last, so it wins where both fit.
    std::string best = one;
    for (const bool all : {false, true})  // where there is no skin, the font sets the tone beside the picture
        if (const std::string toned = with_skin(one, all); width(toned) <= width(one)) best = toned;
    SDL_Surface* drawn = TTF_RenderUTF8_Blended(font_, best.c_str(), {255, 255, 255, 255});
    // An empty result makes draw skip this picture.
    if (!drawn) return {};
    Pixels made = cut_out(*drawn);
    SDL_FreeSurface(drawn);
    return made;
}

// Asks for the first character of each picture only. An empty group counts as present.
bool Emoji::has(std::string_view group) {
    const std::lock_guard hold(one_at_a_time_);
    for (const std::string& one : single_pictures(group)) {
        std::size_t at = 0;
        const char32_t first = next_letter(one, at);
        // A lone ASCII character is refused even if the font has a glyph for it; a digit with its
        // keycap is longer than one byte and passes.
        if ((first < 0x80 && one.size() == 1) || !TTF_GlyphIsProvided32(font_, first)) return false;
    }
    return true;
}

Pixels Emoji::draw(std::string_view group, int width, int height) {
    const std::vector<std::string> pictures = single_pictures(group);
    Pixels out(width, height);
    if (pictures.empty()) return out;
    // Several stand in one or two rows, overlapping a little, those behind first.
    const int count = static_cast<int>(pictures.size()), rows = count > 3 && width < 2 * height ? 2 : 1,
              columns = (count + rows - 1) / rows;
    // Five pictures in a square place make 2 rows of (5 + 1) / 2 = 3 columns.
    const float w = static_cast<float>(width), h = static_cast<float>(height);
    // Neighbours are 1 / 1.25 = 0.8 of a cell apart. Three columns in a width of 130 give cells of
    // 130 / 2.6 = 50, beginning at 0, 40 and 80 and ending at 130.
    const float overlap = 1.25f, cell_w = columns > 1 ? w / (static_cast<float>(columns - 1) / overlap + 1) : w;
    const float cell_h = rows > 1 ? h / (1 / overlap + 1) : h;
    for (int i = 0; i < count; ++i) {
        const Pixels one = glyph(pictures[static_cast<std::size_t>(i)]);
        if (!one.w) continue;
        // The last row may hold fewer; the inset centres it. With five pictures and cells of 50 it
        // holds two and moves in by 20.
        const int row = i / columns, in_row = row == rows - 1 ? count - row * columns : columns;
        const float inset = static_cast<float>(columns - in_row) * cell_w / overlap / 2;
        const float x = inset + static_cast<float>(i % columns) * cell_w / overlap,
                    y = static_cast<float>(row) * cell_h / overlap;
        // Fills its place; its shape may give way a little for that.
        const float across = cell_w / static_cast<float>(one.w), down = cell_h / static_cast<float>(one.h),
                    least = std::min(across, down);
        // Either side may grow to 1.2 times the even scale. A picture of 100 by 100 in a cell of
        // 150 by 100 becomes 120 by 100.
        const float sx = std::min(across, least * 1.2f), sy = std::min(down, least * 1.2f);
        const int pw = std::max(1, static_cast<int>(std::lround(sx * static_cast<float>(one.w)))),
                  ph = std::max(1, static_cast<int>(std::lround(sy * static_cast<float>(one.h))));
        // What is left of the cell is shared evenly between both sides.
        lay(pw > one.w ? enlarged(one, pw, ph) : resized(one, pw, ph), out,
            static_cast<int>(std::lround(x + (cell_w - static_cast<float>(pw)) / 2)),
            static_cast<int>(std::lround(y + (cell_h - static_cast<float>(ph)) / 2)));
    }
    return out;
}

}  // namespace desktop
