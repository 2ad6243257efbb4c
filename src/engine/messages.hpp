// News between parts that do not know each other. A message is a struct, named after the news, with its payload.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <typeindex>
#include <vector>

namespace engine {

class Messages {
public:
    // The subscription lasts as long as what `on` returns.
    using Subscription = std::shared_ptr<void>;

    template <class Message> [[nodiscard]] Subscription on(std::function<void(const Message&)> handler) {
        auto heard = std::make_shared<std::function<void(const void*)>>(
            [handler = std::move(handler)](const void* message) { handler(*static_cast<const Message*>(message)); });
        handlers_.push_back({typeid(Message), heard});
        return heard;
    }

    // Handlers run at once, in the order of subscribing; each may send, subscribe and unsubscribe.
    template <class Message> void send(const Message& message) {
        std::erase_if(handlers_, [](const Entry& entry) { return entry.handler.expired(); });
        const std::vector<Entry> now = handlers_;
        for (const Entry& entry : now)
            if (entry.type == typeid(Message))
                if (const auto handler = entry.handler.lock()) (*handler)(&message);
    }

private:
    struct Entry {
        std::type_index type;
        std::weak_ptr<std::function<void(const void*)>> handler;
    };
    std::vector<Entry> handlers_;
};

}  // namespace engine
