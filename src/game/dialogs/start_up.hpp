// What is looked at when the main menu first opens: the screen, then the sound device, then the player.
#pragma once

namespace game {

class Level;

class StartUp {
public:
    explicit StartUp(Level& level) : level_(level) {}

    void run();
    void SoundDeviceCheck();
    bool is_sounddevicechecked() const { return is_sounddevicechecked_; }

    // The frame rate is watched for a second after a player has been loaded, or until a setting changes it.
    void watch_fps();
    void CheckFps();

private:
    Level& level_;
    bool launched_ = false;  // this menu is the game's first
    bool is_sounddevicechecked_ = false;
};

}  // namespace game
