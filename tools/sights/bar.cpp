/*
 * Defines one sight, which plays the corridor at "use_jackhalf".
 */
#include "tools/sights/sight.hpp"

namespace tools {

static const Sights listed = {
    {"bar_with_many_items", [](const Stage& stage) { stage.play("rm_corridor", "use_jackhalf"); }},
};

}  // namespace tools
