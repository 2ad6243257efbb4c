// The terms of use and the privacy policy, to be scrolled by their text or by the thumb beside it.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class Documents : public Dialog {
public:
    static constexpr const char* id = "privacy";

    explicit Documents(Level&);
    void show(const std::string& type);  // "terms" or "policy"

    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string&, const std::string&) override { Close(); }
    void Close() override;

private:
    void bind_drag(const std::string& object, bool thumb);
    void scroll_to(float y);

    std::string type_ = "policy";
    float beyond_ = 0;  // how much of the text lies outside the view
    float cursor_y_ = 0;
};

}  // namespace game
