// Several threads may use different fonts at once, but one alone may open or close any: it changes what they share.
#pragma once

#include <mutex>

namespace desktop {

inline std::mutex font_library;

}  // namespace desktop
