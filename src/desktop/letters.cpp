#include "desktop/letters.hpp"

#include "desktop/lines.hpp"
#include "desktop/paint/fonts.hpp"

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
constexpr int line_skip = 105;      // in hundredths of the size
constexpr const char* dash = "- ";  // begins an item of a list

// Letters are drawn the first time they are wanted. That takes long for a whole alphabet, so it is done beforehand.
TTF_Font* opened(const char* file, int points) {
    std::unique_lock hold(font_library);
    TTF_Font* font = TTF_OpenFont(file, points);
    hold.unlock();
    if (!font) return nullptr;
    TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
    std::string alphabet;
    for (char letter = ' '; letter <= '~'; ++letter) alphabet += letter;
    SDL_FreeSurface(TTF_RenderUTF8_Shaded(font, alphabet.c_str(), {255, 255, 255, 255}, {0, 0, 0, 255}));
    return font;
}
}  // namespace

Letters::Letters() {
    // The font library asks this while it draws. The first answer may be wrong when several threads want it, and the
    // library then reads beside its letters.
    SDL_HasSSE2();
    if (const std::lock_guard hold(font_library); TTF_Init() != 0)
        throw std::runtime_error(std::string("No letters can be drawn: ") + TTF_GetError());
    for (const auto& [style, file, package] : faces) sized(style, measure);
    for (const auto& [style, file, package] : faces)
        if (!sized(style, measure).get())
            throw std::runtime_error(std::string("The font ") + file + " is missing. The package " + package +
                                     " brings it.");
}

Letters::~Letters() {
    for (const auto& [style, font] : fonts_) font.wait();
    const std::lock_guard hold(font_library);
    for (const auto& [style, font] : fonts_) TTF_CloseFont(font.get());
    TTF_Quit();
}

namespace {
int width_of(TTF_Font* font, const std::string& words) {
    int width = 0;
    TTF_SizeUTF8(font, words.c_str(), &width, nullptr);
    return width;
}

// The book face's 1 looks like an I and its 0 like an o. Figures are set in one that leaves no doubt.
struct Run {
    std::string words;
    bool figures;
};
std::vector<Run> runs_of(const std::string& line) {
    constexpr const char *digits = "0123456789", *within = "0123456789/:+-=.,%";
    if (line.find_first_of(digits) == line.npos) return {{line, false}};
    if (line.find_first_not_of(within + std::string(" ")) == line.npos) return {{line, true}};
    std::vector<Run> runs;
    for (std::size_t at = 0, from; at < line.size();) {
        from = std::min(line.find_first_of(digits, at), line.size());
        if (from > at) runs.push_back({line.substr(at, from - at), false});
        at = line.find_last_of(digits, std::min(line.find_first_not_of(within, from), line.size()) - 1) + 1;
        if (from == line.size()) break;
        runs.push_back({line.substr(from, at - from), true});
    }
    return runs;
}

// Shaping is what takes the time, so a line is as wide as its words, and each of them is shaped once.
struct Ruler {
    TTF_Font *font, *figures;
    std::unordered_map<std::string, int>& known;
    int word(const std::string& one) {
        const auto [entry, fresh] = known.try_emplace(one);
        if (fresh)
            for (const Run& run : runs_of(one)) entry->second += width_of(run.figures ? figures : font, run.words);
        return entry->second;
    }
    int operator()(const std::string& words) {
        int width = 0;
        for (std::size_t from = 0;; width += word(" ")) {
            const std::size_t to = words.find(' ', from);
            if (to != from) width += word(words.substr(from, to - from));
            if (to == words.npos) return width;
            from = to + 1;
        }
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

// Lines break at the same words in every window, and are about equally long.
std::vector<std::string> even_lines(Ruler& ruler, const std::string& words, int size, int width, bool list) {
    int room = width * measure / std::max(1, size);
    if (list && room) room -= ruler(dash);
    std::vector<std::string> lines = lines_of(ruler, words, room);
    if (!room || lines.size() < 2 || list) return lines;
    for (std::vector<std::string> tighter = lines; tighter.size() == lines.size() && room > measure;
         room -= measure / 2) {
        lines = std::move(tighter);
        tighter = lines_of(ruler, words, room - measure / 2);
    }
    return lines;
}

bool says(const std::string& style, const char* word) { return style.find(word) != style.npos; }
const char* face_for(const std::string& style) {
    return says(style, "bold") || says(style, "title") ? "Bold" : says(style, "italic") ? "Italic" : "Regular";
}

// Where each line begins, and last where the text ends. The items of a list stand a little apart.
std::vector<int> tops_of(const std::vector<std::string>& lines, int size, bool list) {
    std::vector<int> tops;
    int low = 0;
    for (const std::string& line : lines) {
        if (list && low && line.starts_with(dash)) low += size / 3;
        tops.push_back(std::exchange(low, low + (std::max(6, size) * line_skip + 50) / 100));
    }
    tops.push_back(low + size / 4);
    return tops;
}
}  // namespace

// A font that is given another size forgets all its letters, so each size has one of its own.
Letters::Font& Letters::sized(std::string_view face, int points) {
    Font& font = fonts_[std::string(face) + std::to_string(points)];
    if (font.valid()) return font;
    const auto known = std::find_if(std::begin(faces), std::end(faces), [&](const Face& f) { return f.style == face; });
    return font = std::async(std::launch::async, opened, known->file, points).share();
}

Letters::Font& Letters::figures(int size) { return sized("Digits", std::max(6, size * 4 / 5)); }

engine::Point Letters::extent(const std::string& words, const std::string& style, int size, int width) {
    if (words.empty()) return {};
    const std::lock_guard hold(one_at_a_time_);
    const bool list = says(style, "list");
    Ruler ruler{sized(face_for(style), measure).get(), figures(measure).get(), widths_[face_for(style)]};
    const std::vector<std::string> lines = even_lines(ruler, words, size, width, list);
    int widest = 0;
    for (const std::string& line : lines)
        widest = std::max(widest, (list && !line.starts_with(dash) ? ruler(dash) : 0) + ruler(line));
    return {static_cast<float>(widest * std::max(6, size) / measure + 3),
            static_cast<float>(tops_of(lines, size, list).back())};
}

Pixels Letters::plain(const std::string& words, const std::string& style, int size, int width) {
    if (words.empty()) return {};
    const std::lock_guard hold(one_at_a_time_);
    const bool list = says(style, "list");
    Ruler ruler{sized(face_for(style), measure).get(), figures(measure).get(), widths_[face_for(style)]};
    const std::vector<std::string> lines = even_lines(ruler, words, size, width, list);
    TTF_Font *font = sized(face_for(style), std::max(6, size)).get(), *digits = figures(size).get();
    if (!font || !digits) return {};
    // The further lines of a list's item hang behind the dash.
    const auto indent = [&](const std::string& line) {
        return list && !line.starts_with(dash) ? width_of(font, dash) : 0;
    };
    struct Piece {
        std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> drawn;
        int left, drop;
    };
    std::vector<std::vector<Piece>> set;
    std::vector<int> widths;
    for (const std::string& line : lines) {
        set.emplace_back(), widths.push_back(0);
        for (const Run& run : runs_of(line)) {
            if (run.words.empty()) continue;
            TTF_Font* face = run.figures ? digits : font;
            SDL_Surface* drawn = TTF_RenderUTF8_Shaded(face, run.words.c_str(), {255, 255, 255, 255}, {0, 0, 0, 255});
            if (!drawn) continue;
            set.back().push_back(
                {{drawn, SDL_FreeSurface}, widths.back(), std::max(0, TTF_FontAscent(font) - TTF_FontAscent(face))});
            widths.back() += drawn->w;
        }
    }
    int widest = 1;
    for (std::size_t i = 0; i < lines.size(); ++i) widest = std::max(widest, indent(lines[i]) + widths[i]);
    const std::vector<int> tops = tops_of(lines, size, list);
    Pixels out(widest + 2, tops.back());
    for (std::size_t i = 0; i < lines.size(); ++i)
        for (const Piece& piece : set[i]) {
            const SDL_Surface* drawn = piece.drawn.get();
            const int left = piece.left + (list ? indent(lines[i]) : std::max(0, (out.w - widths[i]) / 2)),
                      top = tops[i] + piece.drop;
            for (int y = 0; y < std::min(drawn->h, out.h - top); ++y) {
                const auto* cover = static_cast<const std::uint8_t*>(drawn->pixels) + y * drawn->pitch;
                std::uint32_t* to = out.row(y + top) + left;
                for (int x = 0; x < std::min(drawn->w, out.w - left); ++x) to[x] |= cover[x] * 0x01010101u;
            }
        }
    return out;
}

Picture Letters::write(const std::string& words, const std::string& font, int size, int width) {
    Written& known = written_[words + '\n' + font + '\n' + std::to_string(size) + ' ' + std::to_string(width)];
    known.used = frame_;
    if (known.picture || std::chrono::steady_clock::now() > until_) return known.picture;
    for (const Font& one : {sized(face_for(font), std::max(6, size)), figures(size)})
        if (one.wait_until(until_) != std::future_status::ready) return {};
    const Pixels letters = plain(words, font, size, width);
    const int margin = std::max(3, size / 5);
    auto out = std::make_shared<Pixels>(letters.w + 2 * margin, letters.h + 2 * margin);
    if (!says(font, "ink")) {
        const int reach = std::max(1, (size * 6 + 55) / 110), all = out->w * out->h, rim = reach * out->w;
        std::vector<std::uint8_t> edge(static_cast<std::size_t>(all + 2 * rim)), along = edge;
        for (int y = 0; y < letters.h; ++y)
            std::copy_n(letters.row(y), letters.w, edge.data() + rim + (y + margin) * out->w + margin);
        for (int round = 0; round < 3; ++round) {  // the margin keeps the lines apart
            blur_line(edge.data() + rim, 1, reach, along.data() + rim, all);
            blur_line(along.data() + rim, out->w, reach, edge.data() + rim, all);
        }
        for (int i = 0; i < all; ++i)
            out->row(0)[i] = std::min(230u, edge[static_cast<std::size_t>(rim + i)] * 5u / 2) << 24;
    }
    for (int y = 0; y < letters.h; ++y)
        lay_line(letters.row(y), {256, 256, 256, 256}, false, out->row(y + margin) + margin, letters.w);
    add_smaller(*out);
    return known.picture = out;
}

void Letters::next_frame(double seconds) {
    until_ = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    if (++frame_ % 600) return;
    std::erase_if(written_, [&](const auto& entry) { return entry.second.used < frame_ - 600; });
}

}  // namespace desktop
