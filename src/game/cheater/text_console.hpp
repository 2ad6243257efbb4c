// The console's line of text, with a keyboard on the screen. What is typed is only ever compared with names.
#pragma once

#include <string>

namespace game {

class Level;

class TextConsole {
public:
    explicit TextConsole(Level&);

    void listen(bool on);  // to the real keyboard as well

private:
    void InitKeyboard();
    void toggle_keyboard();
    void Update();
    void ShiftDown();
    void Switch();
    void type(const std::string& symbol);
    void Backspace();
    void ConsoleDown();
    std::string obey(const std::string& line);

    Level& level_;
    bool letters_ = true, shift_ = false;
};

}  // namespace game
