/*
 * Opens an SDL window and runs the engine in it, one frame() at a time. Events go through handle()
 * to the engine's pointer, text entry and messages; then the engine is stepped, view_ draws, and
 * show() copies the changed areas through gamma_ onto the window's surface. The engine calls back
 * through its `screen` and `present` functions, which the constructor sets and the destructor
 * takes away.
 */
#include "desktop/window.hpp"

#include "engine/report.hpp"
#include "game/cheater/messages.hpp"
#include "game/platform/platform.hpp"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <cctype>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <stdexcept>
#include <thread>
#include <utility>

namespace desktop {

namespace {
constexpr double longest_step = 0.05, stays_awake = 0.5;

// Letters and digits go by their capital's code. 0 for a key that means nothing to the developers' tools.
int developer_code(SDL_Keycode key) {
    switch (key) {
        case SDLK_TAB: return game::KeyTab;
        case SDLK_PAUSE: return game::KeyPause;
        case SDLK_KP_PLUS: return game::KeyPadPlus;
        case SDLK_KP_MINUS: return game::KeyPadMinus;
        case SDLK_PLUS:
        case SDLK_EQUALS: return game::KeyPlus;
        case SDLK_MINUS: return game::KeyMinus;
        case SDLK_BACKQUOTE: return game::KeyGrave;
        default: break;
    }
    // Both sets of codes must run in a row from F1 for this: F5 lies 4 above SDLK_F1 and so gives
    // KeyF1 + 4.
    if (key >= SDLK_F1 && key <= SDLK_F12) return game::KeyF1 + (key - SDLK_F1);
    // isalnum is only defined for the values of an unsigned char, and SDL's codes go far beyond
    // them, so the bound is tested first. The key a, 97, becomes 65.
    return key == ' ' || (key < 128 && std::isalnum(key)) ? std::toupper(key) : 0;
}

double now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

SDL_Window* open(int width, int height) {
    // Without a display the library falls back to drawing where nobody sees it, unless that was asked for.
    const bool shown = SDL_Init(SDL_INIT_VIDEO) == 0 &&
                       (SDL_getenv("SDL_VIDEODRIVER") || std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0);
    if (!shown)
        throw std::runtime_error("There is no display to open a window on. Start the game within a desktop, or with "
                                 "xvfb-run from the package xvfb.");
    // Pictures are ready when they reach the screen, so the plain way there is the cheapest; not every system has it.
    if (std::strcmp(SDL_GetCurrentVideoDriver(), "x11") == 0) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // On a narrow display the buttons at the edges would lie outside. The dummy driver's display is made up.
    if (SDL_Rect display; std::strcmp(SDL_GetCurrentVideoDriver(), "dummy") != 0 &&
                          std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0 &&
                          SDL_GetDisplayBounds(0, &display) == 0)
        width = std::min(width, display.w), height = std::min(height, display.h);
    SDL_Window* window = SDL_CreateWindow("", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                          SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) throw std::runtime_error(std::string("No window could be opened: ") + SDL_GetError());
    SDL_SetWindowMinimumSize(window, 320, 240);
    return window;
}
}  // namespace

Window::Window(engine::Engine& engine, const std::filesystem::path& assets, int width, int height)
    : engine_(engine),
      window_(open(width, height)),
      pictures_(assets, engine.texts),
      view_(engine, pictures_),
      cursors_(pictures_) {
    // Engine::set_screen calls this after changing its setting, and puts the setting back when
    // false is returned. For the wide mode the window itself stays as it is; only the measures are
    // taken again.
    engine.screen = [this](engine::ScreenMode mode, bool on) {
        if (mode == engine::ScreenMode::Full && !set_full_screen(on)) return false;
        resized();
        return true;
    };
    // Engine::reload calls this before it clears the scene, so the old picture stays on the window
    // while the next level is built.
    engine.present = [this] { show(view_.draw(0).areas); };
    // The handlers last only as long as these subscriptions are held. The second one just keeps
    // the file name, since the message can arrive in the middle of an engine step;
    // serve_developers() saves the picture after the frame is drawn.
    subscriptions_ = {
        engine.messages.on<game::TestMode>([this](const auto& mode) { speed_ = mode.speed; }),
        engine.messages.on<game::SaveScreenshot>([this](const auto& asked) { screenshot_ = asked.file; }),
    };
    const std::string icon = assets / "icon.png";
    if (SDL_Surface* picture = IMG_Load(icon.c_str())) {
        SDL_SetWindowIcon(window_, picture);
        SDL_FreeSurface(picture);
    } else {
        engine::report("The window has no icon: " + icon + " cannot be read");
    }
    resized();
    last_ = due_ = counted_since_ = now();
}

// Both functions hold this window's address and the engine is not owned here, so they are emptied
// before anything is destroyed.
Window::~Window() {
    engine_.screen = {};
    engine_.present = {};
    SDL_DestroyWindow(window_);
    SDL_Quit();
}

void Window::title(const std::string& words) { SDL_SetWindowTitle(window_, words.c_str()); }

void Window::tell(const std::string& words) const {
    std::fprintf(stderr, "%s\n", words.c_str());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_WARNING, SDL_GetWindowTitle(window_), words.c_str(), window_);
}

void Window::resized() {
    // SDL makes a new surface after a change of size, and the old pointer is no longer valid, so
    // the surface is asked for at each use and not kept.
    const SDL_Surface* surface = SDL_GetWindowSurface(window_);
    if (!surface) return;
    view_.resize(surface->w, surface->h);
    cursors_.resize(pictures_.scale());
    engine_.width = view_.visible_width();
}

engine::Point Window::mouse(int x, int y) const {
    int width = 1, height = 1;  // the mouse counts in the desktop's pixels, which may be larger than the window's
    SDL_GetWindowSize(window_, &width, &height);
    // On a desktop that doubles its pixels, a window 800 wide has a surface of 1600, and an x of
    // 100 becomes 200 before to_design() takes it.
    return view_.to_design(x * view_.window().w / width, y * view_.window().h / height);
}

bool Window::handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: engine_.messages.send(engine::ApplicationClosing{}); return false;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                resized();
                engine_.messages.send(engine::ScreenModeChanged{});
            } else if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) {  // as a phone's game goes to the background
                engine_.messages.send(game::ApplicationPaused{});
            } else if (event.window.event == SDL_WINDOWEVENT_RESTORED) {
                engine_.messages.send(game::ApplicationResumed{});
            } else if (event.window.event == SDL_WINDOWEVENT_EXPOSED) {
                // The desktop has lost what the window showed. The last picture is copied again in
                // whole, without drawing anew.
                show({{0, 0, view_.window().w, view_.window().h}});
            }
            break;
        case SDL_MOUSEMOTION: engine_.pointer.move(mouse(event.motion.x, event.motion.y)); break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) engine_.pointer.press(mouse(event.button.x, event.button.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) engine_.pointer.release(mouse(event.button.x, event.button.y));
            break;
        case SDL_TEXTINPUT: engine_.type(event.text.text); break;
        case SDL_KEYDOWN: {
            // Backspace and Enter don't arrive as SDL_TEXTINPUT, so they are passed on as the
            // characters that Engine::type() knows. This stands before the test for repeats, so
            // that a held backspace goes on deleting.
            if (event.key.keysym.sym == SDLK_BACKSPACE) engine_.type("\b");
            if (event.key.keysym.sym == SDLK_RETURN && !(event.key.keysym.mod & KMOD_ALT)) engine_.type("\n");
            // From here on a held key counts once; otherwise holding F11 would switch the screen
            // back and forth.
            if (event.key.repeat) break;
            const SDL_Keycode key = event.key.keysym.sym;
            if (key == SDLK_F11 || (key == SDLK_RETURN && (event.key.keysym.mod & KMOD_ALT))) {
                engine_.set_screen(engine::ScreenMode::Full, !engine_.settings.fullscreen);
            } else if (key == SDLK_ESCAPE) {
                engine_.messages.send(game::AndroidBackPressed{});  // heard on that platform only
            } else if (engine_.settings.developer) {
                const bool typed = key < 128 && engine_.scene.find(engine_.focus);  // it is meant for the entry
                if (key == SDLK_F1 && (event.key.keysym.mod & KMOD_ALT)) engine_.messages.send(game::AltF1{});
                else if (!typed && developer_code(key))
                    engine_.messages.send(engine::DeveloperKey{developer_code(key)});
            }
            break;
        }
        default: break;
    }
    return true;
}

// Sizes the window itself as well, since not every desktop has somebody who does it when asked for the full screen.
bool Window::set_full_screen(bool on) {
    if (on) {
        SDL_Rect whole;
        if (SDL_GetDisplayBounds(std::max(0, SDL_GetWindowDisplayIndex(window_)), &whole) != 0) return false;
        int x = 0, y = 0, w = 0, h = 0;
        SDL_GetWindowPosition(window_, &x, &y);
        SDL_GetWindowSize(window_, &w, &h);
        small_ = {x, y, x + w, y + h};
        SDL_SetWindowPosition(window_, whole.x, whole.y);
        SDL_SetWindowSize(window_, whole.w, whole.h);
        // A refusal falls through to the lines below, which put back the size and place just kept
        // in small_.
        if (SDL_SetWindowFullscreen(window_, SDL_WINDOW_FULLSCREEN_DESKTOP) == 0) return true;
    } else if (SDL_SetWindowFullscreen(window_, 0) != 0) {
        return false;
    }
    SDL_SetWindowSize(window_, small_.right - small_.left, small_.bottom - small_.top);
    SDL_SetWindowPosition(window_, small_.left, small_.top);
    // Reached after leaving the full screen, which succeeded, and after a refused entry, which did
    // not; hence the result !on.
    return !on;
}

bool Window::frame() {
    SDL_Event event;
    const double at = now();
    while (SDL_PollEvent(&event)) {
        if (!handle(event)) return false;
        awake_until_ = at + stays_awake;
    }
    const double passed = std::min(at - last_, 0.25);  // after a long halt the game goes on where it was
    last_ = at;
    // Long frames are cut up: 0.12 seconds at speed 1 become steps of 0.05, 0.05 and 0.02. A
    // callback that sets `quit` ends the loop before the next step.
    for (double left = passed * speed_; left > 0 && !engine_.quit; left -= longest_step)
        engine_.step(std::min(left, longest_step));
    if (engine_.quit) return engine_.messages.send(engine::ApplicationClosing{}), false;
    const Changes changes = view_.draw(passed);
    show(changes.areas);
    cursors_.show(engine_.pointer.cursor, engine_.settings.system_cursor);
    if (engine_.settings.developer) serve_developers(at);
    if (!changes.idle) awake_until_ = at + stays_awake;

    // Where nothing but a twinkle moves, every other frame is enough until something happens.
    const bool rests = at > awake_until_;
    // A frame is due 1/60 second after the last, or 2/60 at rest. The lower bound lets the
    // schedule lag by one frame at most, so a slow stretch isn't followed by a burst of hurried
    // frames.
    due_ = std::max(due_ + (rests ? 2 : 1) / 60., now() - 1 / 60.);
    const int free = static_cast<int>((due_ - now()) * 1000);
    // Given a null event, SDL leaves what has come in the queue, where the next frame() polls it.
    // That frame is made due at once, so a click at rest is answered without waiting out the
    // pause.
    if (rests && free > 0 && SDL_WaitEventTimeout(nullptr, free)) {
        due_ = now();
        return true;
    }
    std::this_thread::sleep_for(std::chrono::duration<double>(due_ - now()));
    return true;
}

void Window::serve_developers(double at) {
    ++frames_;
    if (const double span = at - counted_since_; span >= .5) {
        engine_.messages.send(game::FrameRate{std::exchange(frames_, 0) / span});
        counted_since_ = at;
    }
    if (screenshot_.empty()) return;
    // The name is cleared before the attempt, so a failure is reported once and not tried again at
    // each frame.
    const std::filesystem::path file = std::exchange(screenshot_, {});
    try {
        std::filesystem::create_directories(file.parent_path());
        save(file.string());
    } catch (const std::exception& fault) {  // the notes stay on the screen, for another try
        return void(std::fprintf(stderr, "%s\n", fault.what()));
    }
    std::fprintf(stderr, "Saved %s\n", file.c_str());
    engine_.messages.send(game::ScreenshotSaved{});
}

void Window::show(std::vector<Area> areas) {
    const Pixels& drawn = gamma_.apply(engine_.settings.gamma, view_.window(), areas);
    if (areas.empty()) return;
    SDL_Surface* surface = SDL_GetWindowSurface(window_);
    // After a resize that resized() hasn't handled yet, the picture and the surface differ in
    // size, and copying could write outside the surface.
    if (!surface || surface->w != drawn.w || surface->h != drawn.h) return;
    std::vector<SDL_Rect> rects;
    for (const Area& area : areas) {
        const SDL_Rect rect{area.left, area.top, area.right - area.left, area.bottom - area.top};
        // The target is found in bytes: with 4 bytes a pixel and a pitch of 3200, the corner at x
        // 10, y 2 lies at 2 * 3200 + 10 * 4 = 6440. The pitch may be more than the pixels of a row
        // need.
        SDL_ConvertPixels(
            rect.w, rect.h, SDL_PIXELFORMAT_ARGB8888, drawn.row(rect.y) + rect.x, drawn.w * 4, surface->format->format,
            static_cast<char*>(surface->pixels) + rect.y * surface->pitch + rect.x * surface->format->BytesPerPixel,
            surface->pitch);
        rects.push_back(rect);
    }
    SDL_UpdateWindowSurfaceRects(window_, rects.data(), static_cast<int>(rects.size()));
}

void Window::save(const std::string& file) {
    std::vector<Area> areas = view_.draw(0, 30).areas;
    const Pixels& drawn = gamma_.apply(engine_.settings.gamma, view_.window(), areas);
    show(areas);
    // The surface borrows the drawn pixels without copying them. RGB888 ignores the top byte of
    // each, so the picture is saved without transparency.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(drawn.data.data()), drawn.w,
                                                              drawn.h, 32, drawn.w * 4, SDL_PIXELFORMAT_RGB888);
    if (IMG_SavePNG(surface, file.c_str()) != 0)
        throw std::runtime_error(file + " cannot be written: " + SDL_GetError());
    SDL_FreeSurface(surface);
}

}  // namespace desktop
