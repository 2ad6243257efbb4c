// The 2D engine under the game. It opens no window and has no clock: somebody steps it.
#pragma once

#include "engine/flights.hpp"
#include "engine/messages.hpp"
#include "engine/motion.hpp"
#include "engine/pointer.hpp"
#include "engine/settings.hpp"
#include "engine/sounds.hpp"
#include "engine/texts.hpp"

#include <random>

namespace engine {

// Told when the window has another size; with both false, when it could not take the mode that was asked for.
struct ScreenModeChanged {
    bool togglefullscreen = true, togglewidescreen = true;
};
struct ApplicationClosing {};
struct DeveloperKey {
    int key = 0;
};

enum class ScreenMode { Full, Wide };

class Engine {
public:
    explicit Engine(unsigned seed = std::random_device{}()) : random(seed) {}

    Scene scene;
    Motion motion{scene};
    Pointer pointer{scene};
    Flights flights{scene, pointer};
    Sounds sounds;
    Messages messages;
    Texts texts;
    Settings settings;
    std::mt19937 random;
    float width = 1024;  // of what is seen, in design pixels; the height is always 768

    // A mode that is refused leaves the old one. Either way ScreenModeChanged is sent before this returns.
    void set_screen(ScreenMode, bool on);
    std::function<bool(ScreenMode, bool on)> screen;  // the window's; without one every mode can be had

    // How large a text is drawn, in design pixels, also before it is shown. Without a window it is a good guess.
    Point text_size(const Object&) const;
    std::function<Point(const Object&)> measure;

    // Keys go to the text entry that has the focus; "\n" is Enter and "\b" the backspace key.
    void type(std::string_view keys);
    std::string focus;              // name of the entry
    std::size_t entry_length = 20;  // characters that an entry takes
    bool entry_selected = false;    // its text is only offered, and gives way to the first key
    std::function<void()> typed, entered;

    int whole(int from, int to) { return std::uniform_int_distribution(from, to)(random); }

    // Takes effect once the running callback has returned: the scene goes whole, then `start` builds the next level.
    // A second request in the same step is ignored.
    void switch_level(std::function<void()> start);
    bool loading() const { return loading_; }
    std::function<void()> present;  // the window's: shows the old scene once more, to stay while the next is built

    void step(double seconds);

    bool quit = false;

private:
    void reload();
    std::function<void()> next_level_;
    bool loading_ = false;
};

}  // namespace engine
