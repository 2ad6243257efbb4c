// What all widgets share: a root in the HUD, a layout below it, and subscriptions that go when the widget goes.
#pragma once

#include "engine/engine.hpp"
#include "game/shared/cursor.hpp"

namespace game {

class Level;

// Each widget says where it is made whether it can be seen during talks and films, which clear the play's own HUD.
enum class Seen { InPlay, Always };
// One phone has a notch, and a bar of its own at the foot: the widgets along the edges make room for them.
enum class Notch { Ignored, Shrinks, ShrinksAndCrops };
// From the options, which hold the play while they are open. What counts time in the HUD has to stand still with it.
struct Event_Play_Held {
    bool held = true;
};

class Widget {
public:
    Widget(const Widget&) = delete;
    virtual ~Widget() = default;

    void fit_to_device();  // once it is made

    const std::string name;  // of its root object, "int_inventory"

protected:
    // Builds "assets/interface/<name>.txt" below the root, where there is such a file.
    Widget(Level&, std::string name, float z, Seen, Notch);

    void stands_with_play(const std::string& object);  // the widget's root, or one clock in it

    engine::Object& root() const { return scene_[name]; }
    template <class Message> void on(std::function<void(const Message&)> handler) {
        subscriptions_.push_back(engine_.messages.on<Message>(std::move(handler)));
    }

    Level& level_;
    engine::Engine& engine_;
    engine::Scene& scene_;
    engine::Motion& motion_;

private:
    const Notch notch_;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace game
