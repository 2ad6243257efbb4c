// Notes, newspapers, signs and labels with words that can be read.
#pragma once

#include "desktop/letters.hpp"

#include <string_view>

namespace desktop {

// `kind` is "note:", "print:", "news:", "sign:", "plate:" or "tag:". The words are as large as fits; " / " breaks a
// line.
Pixels written(Letters&, std::string_view kind, std::string words, int width, int height, float scale);

}  // namespace desktop
