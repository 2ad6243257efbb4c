// Texts that appear letter by letter.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace game {

class Level;

class PrintedText {
public:
    explicit PrintedText(Level& level) : level_(level) {}

    void PrintText(const std::string& obj, const std::string& text_id, double time = 3, std::function<void()> end = {});
    void ShowText(const std::string& obj);  // all of it at once; nothing when none is being printed there

private:
    void ShowLetter(const std::string& obj, std::size_t bytes_shown);

    struct Print {
        std::string text_id;
        double time;
        std::function<void()> func_end;
    };
    Level& level_;
    std::map<std::string, Print> prints_;
};

}  // namespace game
