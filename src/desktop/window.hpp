// The window on the screen: its size, its mouse and keys, and the way of each frame onto it.
#pragma once

#include "desktop/cursors.hpp"
#include "desktop/gamma.hpp"
#include "desktop/view.hpp"

#include <string>

struct SDL_Window;
union SDL_Event;

namespace desktop {

class Window {
public:
    // Throws with a message for the player when there is no display.
    Window(engine::Engine&, const std::filesystem::path& assets, int width, int height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Hands on what happened, steps the engine, shows what changed, and rests until the next frame is due.
    // False when the window has been closed.
    bool frame();
    void save(const std::string& file);  // waits for pictures that are still being painted
    void title(const std::string&);
    void tell(const std::string&) const;  // in a box that waits until it has been read

private:
    bool handle(const SDL_Event&);
    void resized();
    engine::Point mouse(int x, int y) const;
    bool set_full_screen(bool on);  // false when it is refused
    void show(std::vector<Area>);
    void serve_developers(double now);  // counts frames, and saves the picture that was asked for

    engine::Engine& engine_;
    SDL_Window* window_ = nullptr;
    Pictures pictures_;
    View view_;
    Cursors cursors_;
    Gamma gamma_;
    Area small_;  // where the window was before it took the whole screen
    double last_ = 0, due_ = 0, awake_until_ = 0;

    double speed_ = 1, counted_since_ = 0;
    int frames_ = 0;
    std::filesystem::path screenshot_;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace desktop
