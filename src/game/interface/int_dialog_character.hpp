// What a conversation looks like: the phrase in its frame, the speaker's plate, and a panel of questions to ask.
#pragma once

#include "game/interface/widget.hpp"

#include <vector>

namespace game {

class Conversation : public Widget {
public:
    static constexpr const char* stage = "obj_int_dialog_character_scene";  // holds the speaker's close-up
    static constexpr std::size_t slots = 3;

    struct Phrase {
        std::string text_id;
        bool continue_visible = true;  // else the label asks for a question
    };
    struct Question {
        std::string text_id, icon;
    };

    Conversation(Level&, float z);

    // A speaker's first phrase fades the whole in; a further one only changes the text, and keeps the two callbacks.
    void Show(const std::string& speaker, Phrase, std::function<void()> click = {}, std::function<void()> skip = {});
    void Hide();
    void ContinueClick();
    void SkipClick();
    const std::string& speaker() const { return object_current_; }  // "" once it has faded out

    void offer_skip(bool offered);
    void show_plate(const std::string& icon);
    // The panel slides in after the delay, or at a press before that. It has gone again when `chosen` hears the slot.
    void ask(const std::vector<Question>&, float delay, std::function<void(std::size_t slot)> chosen);

    std::function<void()> next, skipped;  // for whoever runs the talk

private:
    void change_text();
    void set_text();
    void hidden();
    void bring_questions();
    void choose(std::size_t slot);
    void clear_questions();
    float panel_x() const;
    void WideScreenUpdate();

    std::string object_current_;
    Phrase phrase_;
    std::function<void()> click_func_, skip_func_;
    std::function<void(std::size_t)> chosen_;  // while a question is to be asked
    bool closing_ = false, skipped_ = false;
};

}  // namespace game
