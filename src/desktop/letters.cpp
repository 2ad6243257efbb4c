#include "desktop/letters.hpp"

#include <SDL2/SDL_ttf.h>

#include <sstream>
#include <stdexcept>
#include <utility>
#include <vector>

namespace desktop {

namespace {
struct Face {
    const char *style, *file, *package;
};
constexpr Face faces[] = {
    {"Regular", "/usr/share/fonts/opentype/ebgaramond/EBGaramond12-Regular.otf", "fonts-ebgaramond"},
    {"Bold", "/usr/share/fonts/opentype/ebgaramond/EBGaramond12-Bold.otf", "fonts-ebgaramond"},
    {"Italic", "/usr/share/fonts/opentype/ebgaramond/EBGaramond12-Italic.otf", "fonts-ebgaramond"},
    {"Digits", "/usr/share/fonts/truetype/dejavu/DejaVuSerif.ttf", "fonts-dejavu-core"},
};
constexpr int measure = 60;         // the size of letters at which lines are broken
constexpr const char* dash = "- ";  // begins an item of a list
}  // namespace

Letters::Letters() {
    if (TTF_Init() != 0) throw std::runtime_error(std::string("No letters can be drawn: ") + TTF_GetError());
    for (const auto& [style, file, package] : faces) {
        TTF_Font* font = TTF_OpenFont(file, 26);
        if (!font)
            throw std::runtime_error(std::string("The font ") + file + " is missing. The package " + package +
                                     " brings it.");
        TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
        fonts_[style] = font;
    }
}

Letters::~Letters() {
    for (const auto& [style, font] : fonts_) TTF_CloseFont(font);
    TTF_Quit();
}

namespace {
int width_of(TTF_Font* font, const std::string& words) {
    int width = 0;
    TTF_SizeUTF8(font, words.c_str(), &width, nullptr);
    return width;
}

// Evening out the lines asks for the same few widths again and again, and shaping them is what takes the time.
struct Ruler {
    TTF_Font* font;
    std::unordered_map<std::string, int> known = {};
    int operator()(const std::string& words) {
        const auto [entry, fresh] = known.try_emplace(words);
        return fresh ? entry->second = width_of(font, words) : entry->second;
    }
};

// How much of a word that is too long for any line goes into one: the way to a file breaks behind a slash.
std::size_t part_that_fits(Ruler& ruler, const std::string& word, int width) {
    std::size_t fits = word.size();
    while (fits > 1 && ruler(word.substr(0, fits)) > width) do
            --fits;
        while (fits > 1 && (word[fits] & 0xC0) == 0x80);  // never within a character
    const std::size_t slash = word.rfind('/', fits - 1);
    return fits < word.size() && slash != word.npos && slash > 0 ? slash + 1 : fits;
}

// Breaks between words so that no line is longer than that. A width of 0 leaves only the breaks of the text itself.
std::vector<std::string> lines_of(Ruler& ruler, const std::string& words, int width) {
    std::vector<std::string> lines;
    std::istringstream text(words);
    for (std::string paragraph; std::getline(text, paragraph);) {
        std::istringstream rest(paragraph);
        std::string line;
        for (std::string word; width && rest >> word;) {
            const std::string longer = line.empty() ? word : line + " " + word;
            if (!line.empty() && ruler(longer) > width) lines.push_back(std::exchange(line, word));
            else line = longer;
            for (std::size_t part; (part = part_that_fits(ruler, line, width)) < line.size(); line.erase(0, part))
                lines.push_back(line.substr(0, part));
        }
        lines.push_back(width ? line : paragraph);
    }
    return lines;
}
}  // namespace

Pixels Letters::plain(const std::string& words, const std::string& style, int size, int width) {
    if (words.empty()) return {};
    const std::lock_guard hold(one_at_a_time_);
    const bool bold = style.find("bold") != style.npos || style.find("title") != style.npos,
               italic = style.find("italic") != style.npos;
    const bool list = style.find("list") != style.npos;
    // A font that is given another size forgets all its letters, so each size has one of its own.
    const auto sized = [this](std::string_view face, int points) {
        TTF_Font*& font = fonts_[std::string(face) + std::to_string(points)];
        for (const auto& [name, file, package] : faces)
            if (!font && name == face && (font = TTF_OpenFont(file, points)))
                TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
        return font ? font : fonts_[std::string(face)];
    };
    const char* face = bold ? "Bold" : italic ? "Italic" : "Regular";
    TTF_Font* font = sized(face, measure);
    // Lines break at the same words in every window, and are about equally long.

    int room = width * measure / std::max(1, size);
    Ruler ruler{font};
    if (list && room) room -= ruler(dash);
    std::vector<std::string> lines = lines_of(ruler, words, room);
    if (room && lines.size() > 1 && !list)
        for (std::vector<std::string> tighter = lines; tighter.size() == lines.size() && room > measure;
             room -= measure / 2) {
            lines = std::move(tighter);
            tighter = lines_of(ruler, words, room - measure / 2);
        }
    font = sized(face, std::max(6, size));
    const int skip = TTF_FontLineSkip(font) * 21 / 20;
    // The book face's 1 looks like an I and its 0 like an o: codes and counters need digits that leave no doubt.
    const auto face_of = [&](const std::string& line) {
        if (line.find_first_of("0123456789") == line.npos || line.find_first_not_of("0123456789 /:+-=.,%") != line.npos)
            return font;
        return sized("Digits", std::max(6, size * 4 / 5));
    };
    // The items of a list stand a little apart, and their further lines hang behind the dash.
    const auto indent = [&](const std::string& line) {
        return list && !line.starts_with(dash) ? width_of(font, dash) : 0;
    };
    int widest = 1, low = 0;
    std::vector<int> tops;
    for (const std::string& line : lines) {
        widest = std::max(widest, indent(line) + width_of(face_of(line), line));
        if (list && low && line.starts_with(dash)) low += size / 3;
        tops.push_back(std::exchange(low, low + skip));
    }
    Pixels out(widest + 2, low + size / 4);
    for (std::size_t i = 0; i < lines.size(); ++i) {
        TTF_Font* face = face_of(lines[i]);
        SDL_Surface* drawn =
            lines[i].empty() ? nullptr : TTF_RenderUTF8_Blended(face, lines[i].c_str(), {255, 255, 255, 255});
        if (!drawn) continue;
        const int left = list ? indent(lines[i]) : std::max(0, (out.w - drawn->w) / 2),
                  top = tops[i] + std::max(0, TTF_FontAscent(font) - TTF_FontAscent(face));
        for (int y = 0; y < std::min(drawn->h, out.h - top); ++y) {
            const auto* from = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(drawn->pixels) +
                                                                      static_cast<std::ptrdiff_t>(y) * drawn->pitch);
            for (int x = 0; x < std::min(drawn->w, out.w - left); ++x)
                out.row(y + top)[x + left] |= (from[x] >> 24) * 0x01010101u;
        }
        SDL_FreeSurface(drawn);
    }
    return out;
}

Picture Letters::write(const std::string& words, const std::string& font, int size, int width) {
    Written& known = written_[words + '\n' + font + '\n' + std::to_string(size) + ' ' + std::to_string(width)];
    known.used = frame_;
    if (known.picture) return known.picture;
    const Pixels letters = plain(words, font, size, width);
    const int margin = std::max(3, size / 5);
    auto out = std::make_shared<Pixels>(letters.w + 2 * margin, letters.h + 2 * margin);
    if (font.find("ink") == font.npos) {
        for (int y = 0; y < letters.h; ++y)
            for (int x = 0; x < letters.w; ++x) out->row(y + margin)[x + margin] = letters.row(y)[x] & 0xff000000u;
        blur(*out, static_cast<float>(size) / 11);
        for (std::uint32_t& p : out->data) p = std::min(230u, (p >> 24) * 5 / 2) << 24;
    }
    for (int y = 0; y < letters.h; ++y)
        for (int x = 0; x < letters.w; ++x) {
            std::uint32_t& below = out->row(y + margin)[x + margin];
            const std::uint32_t ink = letters.row(y)[x] & 255;
            below = ink * 0x010101u | (ink + (below >> 24) * (255 - ink) / 255) << 24;
        }
    add_smaller(*out);
    return known.picture = out;
}

void Letters::next_frame() {
    if (++frame_ % 600) return;
    std::erase_if(written_, [&](const auto& entry) { return entry.second.used < frame_ - 600; });
}

}  // namespace desktop
