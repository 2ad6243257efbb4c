// A few words with up to three answers. Which boxes there are stands in one table, in message_box.cpp.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

// The player wants to keep the picture that the extras show.
struct Event_Keep_Confirmed {};

class MessageBox : public Dialog {
public:
    static constexpr const char* id = "common";
    explicit MessageBox(Level&);

    void Open(const std::string& type) override;  // shows the text "str_dialog_common_<type>"
    void ButtonMouseDown(const std::string& side, const std::string&) override;
    void Close() override;

    void set_params(std::string param0, std::string param1);  // for "%0" and "%1" of the texts that follow
    const std::string& current() const { return current_; }

private:
    std::string current_;
};

// The secret room as if it had never been entered, but for its win.
void ResetSecretroom(Level&);

}  // namespace game
