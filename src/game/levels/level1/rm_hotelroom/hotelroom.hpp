// What the first room does beside its rows: the film that begins the story.
#pragma once

#include "game/levels/common/story/story_room.hpp"

namespace game {

class Hotelroom : public StoryRoom {
public:
    using StoryRoom::StoryRoom;
    void Init() override;
    void PreOpen() override;

private:
    void hide_all();
    void see_intro();
    void intro_over(bool skipped);
};

std::unique_ptr<StoryRoom> make_hotelroom(Level&, const story::Room&);

}  // namespace game
