// The remarks that rooms, scenes and items make.
#pragma once

#include <string>

namespace game {

class Level;

class Captions {
public:
    explicit Captions(Level& level) : level_(level) {}

    // With several variants ("<text>_1", "<text>_2" ...) they come in turn, or at random without the same one twice.
    // Nothing is shown where the game mode has captions off.
    void ShowBbt(const std::string& text, int variants = 1, bool random = false, const std::string& icon = {}) {
        ShowBbtAbout("", text, variants, random, icon);
    }
    // One that asks for something to be done to an object, and goes when that has been done away with.
    void ShowBbtAbout(const std::string& object, const std::string& text, int variants = 1, bool random = false,
                      const std::string& icon = {});

private:
    Level& level_;
};

}  // namespace game
