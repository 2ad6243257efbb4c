// Review mode: holds the level, lets a tester put notes on the screen, and has a picture of it all saved.
#pragma once

#include "engine/engine.hpp"

namespace game {

class Level;

class Review {
public:
    explicit Review(Level&);

    void ReviewMode();  // the first time it begins; then it asks for the picture, and ends once that is saved
    void resize_mark(float more);  // the one that is being dragged
    bool reviewmode_enabled() const { return enabled_; }

private:
    void begin();
    void ReviewMark();
    engine::Object& copy(const char* kind, const std::string& part);
    void ReviewBackUpdate();
    void ReviewTextEditingDone();
    void bind_drag(int note, const char* part);
    void ReviewLinkUpdatePos(int note);
    void ReleaseReview();

    Level& level_;
    engine::Scene& scene_;
    bool enabled_ = false, review_text_editing_ = false;
    bool held_play_ = false;                               // else something held it before, and goes on doing so
    int review_mark_count_ = 0, review_mark_dragged_ = 0;  // notes count from 1
    engine::Messages::Subscription saved_;
};

}  // namespace game
