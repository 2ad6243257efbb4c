// The developers' console over every level: tells where the game stands, and answers the developers' keys.
#pragma once

#include "game/cheater/bot.hpp"
#include "game/cheater/lists.hpp"
#include "game/cheater/review.hpp"
#include "game/cheater/text_console.hpp"
#include "game/shared/cheater/hook.hpp"

namespace game {

class Console : public Cheater {
public:
    explicit Console(Level&);

    void UpdateRoom(const std::string& room) override;
    void StartUpdateSubroom(const std::string& zone) override;
    void UpdateLock(bool locked) override;

private:
    void InitButtons();
    void HotKey(int key);
    void HandleAltF1();
    void ButDown();
    void ShowFPS(bool on);
    void ButtonDown(const std::string& list);  // opens it, or closes it when it is open; "" closes all
    void HeightChange();
    void SkipVideo();
    void SoundOnOff();
    void trace_next_event(bool only_the_use) const;

    Level& level_;
    engine::Scene& scene_;
    engine::Object& root_;  // built before the parts below, which bind its objects
    ConsoleLists lists_;
    TextConsole text_;
    Review review_;
    Bot bot_;
    bool is_ipad_ = false, sound_is_on_ = true, shows_fps_ = false;
    double fps_ = 0;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace game
