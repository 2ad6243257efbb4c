// What takes the screen away from the play for a while: conversations, and the films of the story.
#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

class Level;

// In "rm_porch" the speaker "alice" is seen as "dlg_porch_alice" and says "str_porch_alice_1" and on, with the voice
// "aud_porch_alice_1_voc" and, where the scene has it, the video "vid_porch_alice_1".
struct Talk {
    std::string speaker;
    int max_number = 1;                     // one more than it has phrases, answers included
    std::string dialog_character_loc = {};  // the speaker's figure in the room, which fades out meanwhile
    std::string icon = {};                  // a plate with this character's picture and name slides in
    bool func_after_frase = false;          // the room's SwitchFrase hears of every phrase
    bool continue_visible = true;           // else the label asks for a question
    bool dialog_character_no_skip = false;
    std::function<void()> click = {}, skip = {}, end = {};
};

struct Film {
    std::string video;
    std::function<void(bool skipped)> end = {}, skip = {};  // one of them comes, once; without `skip` it is `end`
    float skip_delay = 3;
    bool block_input = true;
};

class Talks {
public:
    explicit Talks(Level& level) : level_(level) {}

    // At its end, skipped or not, "dlg_<room>_<speaker>" is done.
    void DialogCharacterStart(Talk);
    bool talking() const { return talk_.has_value(); }

    // Offers the first `count` of the open questions, up to three. Each is asked once:
    // "str_<room>_<speaker>_question_7" is answered by the phrase "..._answer_7".
    void DialogCharacterShowDialogQuestions(int count, float delay = 1);
    std::vector<int> frases;
    std::vector<std::string> icons;  // one for each of them

    // In a talk with several: brings one to the front, and the others into the shade. `current` may be "".
    void DialogCharacterChangeCharacters(const std::string& speaker, const std::string& current,
                                         const std::string& next);

    // Ambience and music give way to the film and come back. One that is asked for during another follows it.
    void PlayDialogVideo(Film);

    // While the map or the guide is open: the named timer, or those that time the scenes of the room on screen.
    void StopDialogTimer(const std::string& timer = {}) { set_timers(timer, false); }
    void PlayDialogTimer(const std::string& timer = {}) { set_timers(timer, true); }

    void SetDark(bool dark);                 // the place on screen and the HUD, until a chapter's opening film is over
    void InterfaceSetVisible(bool visible);  // the bar and the buttons of the play
    void HideCurrentInterface();             // them, and the zone on screen; a room only loses its input
    void ShowCurrentInterface();

private:
    void DialogCharacterShow(const std::string& answer = {});
    void DialogCharacterSkipClick();
    void DialogCharacterHide();
    void DialogCharacterStopAllVid();
    void DialogCharacterChoiceClk(std::size_t slot);
    void closed();
    void start_film();
    void end_film(bool skipped);
    void set_timers(const std::string& timer, bool active);

    Level& level_;
    std::optional<Talk> talk_;
    std::string id_;    // "porch_alice"
    std::string home_;  // where the close-up waits
    int phrase_ = 0;
    std::deque<Film> films_;  // the first one plays
    unsigned films_over_ = 0;
    std::vector<std::string> ambience_;
};

}  // namespace game
