/*
 * Gives an unwatched bot run a scratch folder for its profiles, and collects two kinds of engine
 * message until the bot stops. The subscriptions fill the list of events done through the runner
 * and the stop message; the verdict is put together from those two alone. Without a stop message
 * the run counts as cut short.
 */
#include "game/cheater/unattended.hpp"

#include "game/cheater/bot.hpp"

namespace game {

namespace {
std::filesystem::path scratch_folder() {
    for (std::random_device dice;;) {
        // create_directory gives false when the name exists already, so another number is drawn; a
        // real failure throws and ends the loop.
        const auto folder = std::filesystem::temp_directory_path() / ("adventure-bot-" + std::to_string(dice()));
        if (std::filesystem::create_directory(folder)) return folder;
    }
}
}  // namespace

bool UnattendedRun::asked_for(const engine::Engine& engine, const std::filesystem::path& assets,
                              const Configuration& overrides) {
    return engine.settings.developer && BotStartLevel(Platform(assets / "config.txt", {}, overrides)) > 0;
}

UnattendedRun::UnattendedRun(engine::Engine& engine)
    : profiles(scratch_folder()),
      subscriptions_{
          engine.messages.on<BotUsedRunner>([this](const auto& used) { through_runner_.push_back(used.event); }),
          engine.messages.on<BotStopped>([this](const auto& stopped) { end_ = stopped; }),
      } {}

UnattendedRun::~UnattendedRun() {
    // With an error code, remove_all reports a failed deletion without throwing out of the
    // destructor.
    std::error_code left_behind;
    std::filesystem::remove_all(profiles, left_behind);
}

std::string UnattendedRun::verdict() const {
    if (!end_) return "The game was closed before the bot had finished.";
    if (!end_->arrived)
        return end_->event.empty() ? "The bot found nothing to play." : "The bot gave up at " + end_->event + ".";
    std::string words = "The bot arrived at the end. Events completed through the runner instead of by input: " +
                        std::to_string(through_runner_.size());
    for (const std::string& event : through_runner_) words += "\n  " + event;
    return words;
}

}  // namespace game
