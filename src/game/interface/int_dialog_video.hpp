// Shows a film over the whole screen, with a skip button that may come late. Playing it is the caller's business.
#pragma once

#include "game/interface/delayed_skip.hpp"
#include "game/interface/widget.hpp"

namespace game {

// For a film whose lines are not part of its pictures.
struct Event_Subtitle {
    bool show;
    std::string text_id = {};
};

class VideoDialog : public Widget {
public:
    VideoDialog(Level&, float z);
    ~VideoDialog() override;

    // Ignored while another film is up; one that is fading out gives way. `skip` runs once at most.
    void Show(const std::string& object, bool block_input = false, std::function<void()> skip = {},
              float skip_time = 0);
    void Hide();
    void Pause(bool held);  // the film, whatever it is made of, and all that is heard. It goes on when nobody holds it
    void SkipClick();
    // The film's object until it has faded out, else "".
    const std::string& GetDialogVideoActive() const { return object_current_; }
    bool playing() const { return !object_current_.empty() && !closing_; }

private:
    void put_back();

    DelayedSkip skip_;
    std::string object_current_, home_;
    std::function<void()> skip_func_;
    bool closing_ = false, skipped_ = false;
    int held_ = 0;
};

}  // namespace game
