// Plays each chapter with its pictures drawn: a door that stays shut to the eye still lets a test's press through.
#include "desktop/view.hpp"
#include "engine/assets.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <numeric>

struct InSight : testing::TestWithParam<const game::story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, InSight, every_chapter());

TEST_P(InSight, IsWhateverHasToBePickedUp) {
    constexpr int shrunk = 4, least = 200 / (shrunk * shrunk);  // pixels: a key or a needle has few
    Player player({}, GetParam()->name.text);
    desktop::Pictures pictures(engine::assets(), player.engine.texts);
    desktop::View view(player.engine, pictures);
    view.resize(1024 / shrunk, 768 / shrunk);
    std::vector<std::string> hidden;
    int seen = 0;
    player.aims_at = [&](const std::string& name) {
        engine::Object& thing = player.engine.scene[name];
        if (!name.starts_with("spr_") || thing.picture.empty() || thing.alpha == 0) return;
        const auto frame = [&](bool with_it) {
            thing.visible = with_it;
            view.draw(0, 60);
            return view.window().data;
        };
        const auto without = frame(false), with = frame(true);
        const int differ =
            std::inner_product(with.begin(), with.end(), without.begin(), 0, std::plus{}, std::not_equal_to{});
        if (differ < least) hidden.push_back(name + " shows " + std::to_string(differ));
        ++seen;
    };
    player.play(player.walkthrough());
    EXPECT_GT(seen, 30);
    EXPECT_THAT(hidden, testing::IsEmpty());
}
