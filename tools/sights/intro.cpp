// The stills of the film that opens the story.
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
Sight still(int number) {
    return {"intro_" + std::to_string(number), [number](const Stage& stage) {
                stage.play("rm_hotelroom", "see_intro_1");
                stage.pass(4 * number - 4);
            }};
}
const Sights intro = {still(1), still(2), still(3), still(4), still(5)};
}  // namespace

}  // namespace tools
