// Owns one object of each type and finds it by that type, so that a holder need not know what it holds.
#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

namespace game {

class ByType {
public:
    ByType() = default;
    ByType(const ByType&) = delete;
    ~ByType() {
        while (!held_.empty()) held_.pop_back();  // the later ones may lean on the earlier ones
    }

    template <class T> T& add(std::shared_ptr<T> object) {
        held_.push_back({&typeid(T), object});
        return *object;
    }
    template <class T> void remove() {
        std::erase_if(held_, [](const Held& held) { return *held.type == typeid(T); });
    }
    template <class T> T* find() const {
        for (const Held& held : held_)
            if (*held.type == typeid(T)) return static_cast<T*>(held.object.get());
        return nullptr;
    }

private:
    struct Held {
        const std::type_info* type;
        std::shared_ptr<void> object;
    };
    std::vector<Held> held_;
};

}  // namespace game
