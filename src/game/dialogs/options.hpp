// Volumes, brightness, screen, cursor and game mode. Over a level it holds the play, and offers the way to the menu.
#pragma once

#include "game/dialogs/dialog.hpp"
#include "game/interface/controls.hpp"

#include <deque>

namespace game {

class OptionsDialog : public Dialog {
public:
    static constexpr const char* id = "options";
    explicit OptionsDialog(Level&);

    void Open(const std::string& sender_name) override;  // "menu" or "game"
    void ButtonMouseDown(const std::string& button, const std::string& check) override;
    void Close() override { Close(""); }

    void CheckSet();  // the lights of the switches, from what the engine really does
    void show_game_mode();
    const std::string& is_changed() const { return is_changed_; }  // the switch that is being flipped just now

    void TermsDown() { open_document("terms"); }
    void PolicyDown() { open_document("policy"); }
    void SupportDown();

private:
    void add_volume(const std::string& slider, engine::Sound::Channel);
    void CheckDown(const std::string& check);
    void Close(const std::string& button);
    void hold_play(bool held);
    void hold_sounds(bool held);
    std::string film() const;  // the story video under the dialog, or ""
    bool searching() const;    // in the secret room, from which the way leads back to the extras
    void open_document(const std::string& type);

    std::deque<Slider> sliders_;  // the volumes, then gamma
    std::string is_changed_;
    bool over_level_ = false;
};

}  // namespace game
