// Who changes what when a story event happens, and what still waits for its place to be entered.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Events {
public:
    explicit Events(std::function<std::string()> room_on_screen) : room_on_screen_(std::move(room_on_screen)) {}

    // `place` is a room, a zone ("zz_..."), an item whose close-up opens ("inv_..."), or "instant".
    void AddSubscriber(std::string_view event, std::function<void()> handler, std::string_view place = "instant");

    // Queues the event's subscribers; those of the place, or of the room on screen, and the instant ones run at once.
    void CallEventHandler(std::string_view event, std::string_view place = {});

    void AddSubscribersToQueue(std::string_view event);
    void CallRoomEventHandlers(std::string_view place);

    std::size_t waiting() const { return queue_.size(); }
    std::size_t subscriptions() const;
    std::vector<std::string> names() const;

private:
    struct Subscriber {
        std::string place;
        std::function<void()> handler;
    };
    std::map<std::string, std::vector<Subscriber>, std::less<>> subscribers_;
    struct Waiting {
        const std::vector<Subscriber>* event;
        std::size_t number;
    };
    std::vector<Waiting> queue_;
    std::function<std::string()> room_on_screen_;
};

}  // namespace game
