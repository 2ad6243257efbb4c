// Counting and casing text in any script. All text is UTF-8; bytes that are no part of a character stay as they are.
#pragma once

#include <string>
#include <string_view>

namespace engine {

inline bool starts_character(char byte) { return (byte & 0xC0) != 0x80; }  // the rest of one begins with the bits 10
std::size_t characters(std::string_view);

std::string lower_case(std::string_view);
std::string upper_case(std::string_view);

}  // namespace engine
