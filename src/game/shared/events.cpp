#include "game/shared/events.hpp"

#include <algorithm>

namespace game {

void Events::AddSubscriber(std::string_view event, std::function<void()> handler, std::string_view place) {
    subscribers_[std::string(event)].push_back({std::string(place.empty() ? "instant" : place), std::move(handler)});
}

void Events::AddSubscribersToQueue(std::string_view event) {
    const auto found = subscribers_.find(event);
    if (found == subscribers_.end()) return;
    for (std::size_t i = 0; i < found->second.size(); ++i) queue_.push_back({&found->second, i});
}

void Events::CallRoomEventHandlers(std::string_view place) {
    // A handler may raise events of its own, which run entries out of the middle of the queue. Looking from the
    // front again after each one passes over none that matches.
    for (;;) {
        const auto next = std::find_if(queue_.begin(), queue_.end(), [&](const Waiting& waiting) {
            const std::string& where = (*waiting.event)[waiting.number].place;
            return where == place || where == "instant";
        });
        if (next == queue_.end()) return;
        const auto handler = (*next->event)[next->number].handler;
        queue_.erase(next);
        if (handler) handler();
    }
}

void Events::CallEventHandler(std::string_view event, std::string_view place) {
    AddSubscribersToQueue(event);
    CallRoomEventHandlers(place.empty() ? room_on_screen_() : std::string(place));
}

std::size_t Events::subscriptions() const {
    std::size_t count = 0;
    for (const auto& [event, list] : subscribers_) count += list.size();
    return count;
}

std::vector<std::string> Events::names() const {
    std::vector<std::string> all;
    for (const auto& [event, list] : subscribers_) all.push_back(event);
    return all;
}

}  // namespace game
