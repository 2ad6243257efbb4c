// The question whether the game may keep personal data, before anything else happens.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class Consent : public Dialog {
public:
    static constexpr const char* id = "gdpr";

    explicit Consent(Level&);
    void ask(std::function<void()> accepted);

    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string&) override;
    void Close() override {}  // there is no way on without an answer, so the back key leaves it up

private:
    void Accept();

    std::function<void()> accepted_;
};

}  // namespace game
