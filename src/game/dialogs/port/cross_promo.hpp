// A picture that tells of another game. Any tap puts it away, and opens its page where one is configured.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class CrossPromo : public Dialog {
public:
    static constexpr const char* id = "crosspromo";

    explicit CrossPromo(Level&);
    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string&, const std::string&) override;

    std::string linktype = "empty";  // set before it is shown
};

}  // namespace game
