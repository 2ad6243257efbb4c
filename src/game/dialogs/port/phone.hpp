// The platform's side of the phone layer on a desktop: router, connection and account service, each answering after a
// moment as the configuration says. Nothing leaves the machine.
#pragma once

#include "engine/messages.hpp"

#include <string>

namespace game {

class Level;

class Phone {
public:
    explicit Phone(Level&);

    void menu_opened();  // the platform's start-up checks, and the dialogs that it was told to show

    // What is typed stays in the request: only its kind is noted. The answer "never" does not come.
    void sign_in(const std::string& provider);  // "" for name and password; answered by SignInResult
    void change_account(const std::string& kind, const std::string& value,
                        std::function<void(const std::string& answer)>);

private:
    void answer(const std::string& key, std::function<void(const std::string&)>);

    Level& level_;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace game
