// The search of the secret room: which task is on, the blinking of its things, the finds, and the win.
#pragma once

#include "game/levels/common/secret/run.hpp"

namespace game {

class Level;

class SecretSearch {
public:
    explicit SecretSearch(Level& level) : level_(level) {}

    void SecretroomhAddObj(std::string_view room, std::string_view task);  // hides its things, and makes a press a find
    void MorphingSecretLoad();  // the first task that is not done becomes current; what was found goes
    void StartMorhpTask();      // announces the current task, or goes on with it in the location on screen
    void ChangeStage();
    void DefaultMorphItemSecret();  // nothing but twins is seen

    std::function<void(const SecretRecord&)> won;  // once the run is saved

    void resume_clock();  // for whoever has held it; between two tasks and after the win it stays still

private:
    SecretRecord& record() const;
    void SrartMorphItemSecret();
    void MakeSecretHint(std::string_view room, const std::string& task);
    void update_counter(const std::string& task);

    void MorphItemMorphingSecret(const secret::Thing&);
    void blink(const secret::Thing&, float from, float hold, float to,
               void (SecretSearch::*next)(const secret::Thing&));
    void stay(const secret::Thing&);
    void fade(const secret::Thing&);
    float draw_seconds();

    void GetSecretMorph(const secret::Thing&, const std::string& task);
    void found(const secret::Thing&, const std::string& task);
    void SetDoneSecretMorph(const secret::Thing&, std::string_view task);
    void StartLastStage();
    void WinSecretRoom();

    Level& level_;
};

}  // namespace game
