/*
 * Changes the case of UTF-8 text one character at a time: with_case() cuts out its bytes, joins
 * them to a code, lets the C library change that and has append() write it back. The result may be
 * longer or shorter than the text.
 */
#include "engine/characters.hpp"

#include <locale.h>
#include <wctype.h>

#include <algorithm>

namespace engine {

namespace {
void append(std::string& text, wint_t code) {
    const int more = code < 0x80 ? 0 : code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    // For the code 0xE9 `more` is 1: the first byte is 0xC0 | 3 = 0xC3, the second 0x80 | 0x29 =
    // 0xA9.
    text += static_cast<char>(more ? 0xFF80 >> more | code >> 6 * more : code);
    for (int i = more - 1; i >= 0; --i) text += static_cast<char>(0x80 | (code >> 6 * i & 0x3F));
}

std::string with_case(std::string_view text, wint_t (*change)(wint_t, locale_t)) {
    static const locale_t scripts = [] {  // whatever the player's own locale is
        const locale_t all = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return all ? all : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    std::string changed;
    for (std::size_t at = 0, length; at < text.size(); at += length) {
        const auto lead = static_cast<unsigned char>(text[at]);
        for (length = 1; lead >= 0x80 && at + length < text.size() && !starts_character(text[at + length]);) ++length;
        // A character cut short or without its first byte doesn't have the length that its lead
        // asks for, and is copied unchanged.
        if (length != (lead < 0x80 ? 1u : lead < 0xC0 ? 0u : lead < 0xE0 ? 2u : lead < 0xF0 ? 3u : 4u)) {
            changed += text.substr(at, length);
            continue;
        }
        wint_t code = length == 1 ? lead : lead & 0x7F >> length;
        for (std::size_t i = 1; i < length; ++i) code = code << 6 | (text[at + i] & 0x3F);
        append(changed, change(code, scripts));
    }
    return changed;
}
}  // namespace

std::size_t characters(std::string_view text) {
    return static_cast<std::size_t>(std::ranges::count_if(text, starts_character));
}

std::string lower_case(std::string_view text) { return with_case(text, towlower_l); }
std::string upper_case(std::string_view text) { return with_case(text, towupper_l); }

}  // namespace engine
