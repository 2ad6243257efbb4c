// All that there is besides the story: galleries, music, replays, and the ways to the boards, the bonus chapter and
// the secret room. It shows one page at a time.
#pragma once

#include "game/levels/menu/music_player.hpp"
#include "game/levels/menu/screen.hpp"

#include <vector>

namespace game {

class Extras : public Screen {
public:
    explicit Extras(Level&);

    void Init() override;
    void PreOpen() override;
    void Open() override;
    void Close() override { music_.stop(); }
    bool Back() override;

private:
    struct Page {
        std::string name;                   // "wallpapers"
        int MAX_COUNT = 1;                  // of its items
        const char* box = nullptr;          // of a gallery: asks whether its item is to be kept
        std::string replays = {};           // "ho" or "mg"
        std::vector<std::string> loc = {};  // of a replay page: its places in the story
        int current_number = 1;
    };
    Page& page(std::string_view name);

    void bind_buttons();
    void StartAnims();
    void next_slide();

    void ShowScreen(Page&);
    void set_up(const Page&);
    void show_item(const Page&);
    void show_locks();
    void close_the_gap();
    void SetTransitions();
    void set_transition(const std::string& current);
    void ArrowClick(int step);
    void play_track(int track);

    void ButtonSetClick();
    void play_bonus_chapter();
    void ReplayPlay(const Page&);
    void SecretRoomPlay();
    void keep_item();
    void message(const std::string& box);

    std::string picture_of(const Page&) const;
    bool won(const char* progress) const;

    std::vector<Page> pages_;
    Page* current_screen;
    MusicPlayer music_;
    engine::Messages::Subscription answers_;
};

}  // namespace game
