// Signing in, and the two steps of recovering a password.
#pragma once

#include "game/dialogs/dialog.hpp"
#include "game/dialogs/port/field.hpp"

namespace game {

// Each press except "forgot" ends in Close(), which drops what was typed.
class SignIn : public Dialog {
public:
    static constexpr const char* id = "signin";

    explicit SignIn(Level&);
    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string& provider) override;
    void Close() override;

private:
    Field name_, password_;
};

// The first step of recovery: it asks for the mail address, and the answer to its request opens
// ResetPassword. Pressing back sends nothing.
class Forgot : public Dialog {
public:
    static constexpr const char* id = "forgot";

    explicit Forgot(Level&);
    void Open(const std::string&) override { mail_.focus(); }
    void ButtonMouseDown(const std::string& button, const std::string&) override;
    void Close() override;

private:
    Field mail_;
};

// The second step has no field and sends nothing; whichever button is pressed, it just closes.
class ResetPassword : public Dialog {
public:
    static constexpr const char* id = "resetpassword";

    explicit ResetPassword(Level&);
    void Open(const std::string&) override {}
    void ButtonMouseDown(const std::string&, const std::string&) override { Close(); }
};

}  // namespace game
