/*
 * Defines one sight, which plays "rm_demo" at the event "clk_separatesell_jane".
 */
#include "tools/sights/sight.hpp"

namespace tools {

static const Sights listed = {
    {"chapter_end", [](const Stage& stage) { stage.play("rm_demo", "clk_separatesell_jane"); }},
};

}  // namespace tools
