// The platform's message boxes: a title, a text and up to three buttons, from one table.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class SystemBox : public Dialog {
public:
    static constexpr const char* id = "system";
    static bool knows(std::string_view box);
    static bool sends_again(std::string_view box);  // offers to send the account's change once more

    explicit SystemBox(Level&);
    void Open(const std::string& box) override;
    void ButtonMouseDown(const std::string& position, const std::string&) override;
    void Close() override;
    const std::string& current() const { return current_; }

private:
    struct Box;
    static const Box* find(std::string_view box);
    void put_away();

    void Update();
    void AnotherUser_Retry();
    void ResumeSaveContent();
    void ReConnect();
    void TrySignErrorOk();
    void LoadData();
    void DeleteData();

    std::string current_;
};

}  // namespace game
