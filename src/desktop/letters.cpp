#include "desktop/letters.hpp"

#include <SDL2/SDL_ttf.h>

#include <stdexcept>

namespace desktop {

namespace {
const std::string folder = "/usr/share/fonts/opentype/ebgaramond/";
}

Letters::Letters() {
    if (TTF_Init() != 0) throw std::runtime_error(std::string("No letters can be drawn: ") + TTF_GetError());
    for (const char* style : {"Regular", "Bold", "Italic"}) {
        const std::string file = folder + "EBGaramond12-" + style + ".otf";
        TTF_Font* font = TTF_OpenFont(file.c_str(), 26);
        if (!font) throw std::runtime_error("The font " + file + " is missing. The package fonts-ebgaramond brings it.");
        TTF_SetFontWrappedAlign(font, TTF_WRAPPED_ALIGN_CENTER);
        TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
        fonts_[style] = font;
    }
}

Letters::~Letters() {
    for (const auto& [style, font] : fonts_) TTF_CloseFont(font);
    TTF_Quit();
}

Pixels Letters::plain(const std::string& words, const std::string& style, int size, int width) {
    if (words.empty()) return {};
    const std::lock_guard hold(one_at_a_time_);
    const bool bold = style.find("bold") != style.npos || style.find("title") != style.npos, italic = style.find("italic") != style.npos;
    TTF_Font* font = fonts_[bold ? "Bold" : italic ? "Italic" : "Regular"];
    TTF_SetFontSize(font, std::max(6, size));
    SDL_Surface* drawn = TTF_RenderUTF8_Blended_Wrapped(font, words.c_str(), {255, 255, 255, 255}, static_cast<Uint32>(std::max(0, width)));
    if (!drawn) return {};
    Pixels out(drawn->w, drawn->h);
    for (int y = 0; y < out.h; ++y) {
        const auto* from = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(drawn->pixels) + static_cast<std::ptrdiff_t>(y) * drawn->pitch);
        for (int x = 0; x < out.w; ++x) out.row(y)[x] = (from[x] >> 24) * 0x01010101u;
    }
    SDL_FreeSurface(drawn);
    return out;
}

Picture Letters::write(const std::string& words, const std::string& font, int size, int width) {
    Written& known = written_[words + '\n' + font + '\n' + std::to_string(size) + ' ' + std::to_string(width)];
    known.used = frame_;
    if (known.picture) return known.picture;
    const Pixels letters = plain(words, font, size, width);
    const int margin = std::max(3, size / 5);
    auto out = std::make_shared<Pixels>(letters.w + 2 * margin, letters.h + 2 * margin);
    for (int y = 0; y < letters.h; ++y)
        for (int x = 0; x < letters.w; ++x) out->row(y + margin)[x + margin] = letters.row(y)[x] & 0xff000000u;
    blur(*out, static_cast<float>(size) / 11);
    for (std::uint32_t& p : out->data) p = std::min(230u, (p >> 24) * 5 / 2) << 24;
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
