// What rooms and the HUD need while the player picks things up and tries them somewhere.
#pragma once

#include "engine/object.hpp"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Level;

class Items {
public:
    explicit Items(Level& level) : level_(level) {}

    void Lock(bool locked);
    void GetItem();          // the sound of taking something
    void GetInvObjectSfx();  // and that of lifting it out of the bar

    // Gives an item what it has no handler of its own for: its name under the pointer, its close-up at a press, and
    // the story's uses at a drop.
    void bind_item(engine::Object& item);

    // The first that takes the dropped item ends the trial.
    void UseItem(const std::vector<std::function<bool()>>& candidates);

    // Whether the item lies on the target, which must be part of what the player looks at: an open item, else a
    // zone, else the room. Never while a zone flies or a note is held close.
    // Without `takes_it` also a target that takes no input yet.
    bool ApplyObj(std::string_view item, std::string_view target, bool takes_it = true) const;

    // The close-up of an item that opens. A second press on such an item puts the close-up away.
    void ShowDeployInv(const std::string& item);
    void HideDeployInv();

    // Something dragged within the scene was dropped in the wrong place.
    void WrongApply();
    void WrongApplyTracker();

    // An object appears in its place: where it stands, or flying in from `angle` (0 from above, clockwise).
    struct Flight {
        bool flies = false;
        float angle = 0, distance = 150, seconds = 1;
        float scale = -1;
    };
    void ItemFly(std::string_view object, std::function<void()> end, Flight);
    void ItemFly(std::string_view object, std::function<void()> end = {}) { ItemFly(object, std::move(end), Flight{}); }

    // Layers of a picture that follow the cursor, the nearer ones further. Takes and gives the smoothed place.
    struct Layer {
        std::string object;
        float x, y, depth, wide;
    };
    engine::Point AnimForCur(const std::vector<Layer>&, engine::Point smoothed);

    // Two pictures take turns as long as `group` is there.
    void Flicker(const std::string& group, const std::string& picture, const std::string& replacement);

    // A find rises out of the picture and is gone.
    void PlayEffectHO(const std::string& object, std::function<void()> end = {});

    // Sets the picture of every sparkle ("gfx_") below the parents. The first call for a room remembers them.
    void TurnChildGfx(const std::vector<std::string>& parents, const std::string& room, const std::string& picture);

private:
    void wrong(const std::string& text);

    Level& level_;
    std::vector<std::pair<std::string, std::vector<std::string>>> sparkles_;
};

}  // namespace game
