// What a room, a scene, a mini-game or a zoom zone may do when the player comes, goes, resets or skips.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct Place {
    virtual ~Place() = default;
    virtual void PreOpen() {}
    virtual void Open() {}
    virtual void PreClose() {}
    virtual void Close() {}
    virtual void Reset() {}
    virtual void Skip() {}
    virtual void HoComplete() {}
    virtual bool Back() { return false; }  // the back key; a screen that has a way of its own out of it says true
};

// Rooms, scenes and mini-games are built by their level. `Init` runs before the profile is loaded, `Load` after
// the events that it holds have been queued.
struct Module : Place {
    virtual void Init() = 0;
    virtual void Load() {}
    virtual void SwitchFrase(std::string_view /*dialog*/, int /*phrase*/) {}
};

// "rm_hall" gives "hall"; a name without "_" gives nothing.
inline std::string_view GetObjectName(std::string_view name) {
    const auto at = name.find('_');
    return at == name.npos ? std::string_view{} : name.substr(at + 1);
}
inline std::string_view GetObjectPrefix(std::string_view name) {
    const auto at = name.find('_');
    return at == name.npos ? std::string_view{} : name.substr(0, at);
}

}  // namespace game
