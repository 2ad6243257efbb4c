// The zoom zones that lie open over the room, one on top of the other.
#pragma once

#include "engine/object.hpp"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Level;

// How a zone opens. Each may be left out: it flies from the cursor to the middle, with its frame over its edge.
struct ZoneOpening {
    std::string frame = "over_frame";  // or "under_frame", or "not_frame": a close button alone
    std::optional<engine::Point> from, to, button;
};

class SubRoom {
public:
    explicit SubRoom(Level& level) : level_(level) {}

    void GotoSubRoom(std::string_view zone, ZoneOpening = {});
    void CloseSubRoom(std::function<void()> gone = {});  // told once it has flown out
    void CloseSubRoomAll();
    bool IsInSubRoom() const { return !list_zz_.empty(); }
    std::string GetCurrentSubRoom() const { return list_zz_.empty() ? "" : list_zz_.back(); }
    const std::vector<std::string>& GetListSubRoom() const { return list_zz_; }
    bool IsAnim() const { return flying_ > 0; }

private:
    struct Open {
        std::string name;
        engine::Point from, to;
        std::function<void()> gone = {};
    };
    void prepare_flight(bool closing);
    void fly_in(const Open&, const ZoneOpening&);
    void close(const std::string& zone, bool lights_up);
    void fly_out(const Open&, bool lights_up);
    void landed(const std::string& zone);
    void give_back_the_room();
    Open* on_screen(std::string_view zone);

    Level& level_;
    std::vector<std::string> list_zz_;  // what the play knows: a closing zone is gone at once
    std::vector<Open> on_screen_;
    int flying_ = 0;
};

}  // namespace game
