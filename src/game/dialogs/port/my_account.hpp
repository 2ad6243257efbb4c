// The player's account. It shows what the account service holds, never what was only asked for. The sex alone is a mere
// mark on the screen: nobody is told of it.
#pragma once

#include "game/dialogs/dialog.hpp"
#include "game/dialogs/port/field.hpp"

namespace game {

class MyAccount : public Dialog {
public:
    static constexpr const char* id = "myaccount";

    explicit MyAccount(Level&);
    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string& sex) override;
    void Close() override;

    void change(const std::string& kind, const std::string& value);  // and says so once it is done

private:
    void show();
    void TryChangeSex(const std::string& sex);
    void show_information(bool open);

    Field mail_;
    std::string current_sex_ = "other";
};

class PasswordChange : public Dialog {
public:
    static constexpr const char* id = "passwordchange";

    explicit PasswordChange(Level&);
    void Open(const std::string&) override { password_.focus(); }
    void ButtonMouseDown(const std::string& button, const std::string&) override;
    void Close() override;

private:
    Field password_;
};

}  // namespace game
