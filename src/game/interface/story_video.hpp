// A film of the story over the whole screen, which a press skips once it has run for a while.
#pragma once

#include "game/interface/widget.hpp"

#include <functional>
#include <string>
#include <vector>

namespace game {

class StoryVideo : public Widget {
public:
    StoryVideo(Level&, float z);

    // `end` comes once, whether the film ran out or was skipped. Ambience and music give way to it and come back.
    void PlayDialogVideo(const std::string& video, std::function<void(bool skipped)> end, float skip_delay = 3);
    bool playing() const { return !video_.empty(); }

private:
    void finish(bool skipped);

    std::string video_, home_;
    std::vector<std::string> ambience_;
    std::function<void(bool)> end_;
};

}  // namespace game
