// A missing thing never stops the game, and always fails a test: whatever the engine reports is a failure.
#include "engine/report.hpp"
#include "engine/reports_aside.hpp"
#include "game/shared/trace.hpp"

#include <gtest/gtest.h>

namespace {
struct Strict : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::hear_reports([told = std::set<std::string>()](const std::string& fault) mutable {
            if (told.insert(fault).second) ADD_FAILURE() << fault;
        });
        game::redirect_trace([](std::string_view) {});  // a test that reads it listens itself
    }
    void OnTestEnd(const testing::TestInfo&) override { engine::pass_on_reports(); }  // of the pictures' threads
};
}  // namespace

int main(int count, char** words) {
    testing::InitGoogleTest(&count, words);
    testing::UnitTest::GetInstance()->listeners().Append(new Strict);
    return RUN_ALL_TESTS();
}
