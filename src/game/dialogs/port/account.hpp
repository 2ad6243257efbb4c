// Waits for the platform behind the spinner, never for long, and tells the player what came of it.
#pragma once

#include "engine/messages.hpp"

#include <optional>
#include <string>

namespace game {

class Level;

class Account {
public:
    explicit Account(Level& level) : level_(level) {}

    // `done` comes only when the account service says so; every other answer, and none, brings a box.
    void change(std::string kind, std::string value, std::function<void()> done = {});
    void again();   // what failed last
    void forget();  // it, with whatever was typed for it
    void ReConnect();
    void Handle_CallBackInfo(const std::string& result);  // of a sign-in

private:
    void wait();
    void stop_waiting(const std::string& box);

    struct Change {
        std::string kind, value;
        std::function<void()> done;
    };
    Level& level_;
    std::optional<Change> change_;
    unsigned waits_ = 0;  // an answer that comes too late belongs to an earlier one
    engine::Messages::Subscription restored_;
};

}  // namespace game
