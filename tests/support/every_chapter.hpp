// For tests that hold for every chapter; each chapter is a test of its own, so that they run side by side.
#pragma once

#include "game/levels/levels.hpp"

#include <gtest/gtest.h>

namespace game::story {
inline void PrintTo(const Chapter* chapter, std::ostream* out) { *out << chapter->name.text; }
}  // namespace game::story

inline auto every_chapter() { return testing::ValuesIn(game::chapters().begin(), game::chapters().end()); }
