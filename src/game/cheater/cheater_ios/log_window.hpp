// The trace on the phone's own screen. From its first opening on, the newest lines are kept for it.
#pragma once

#include <deque>
#include <string>
#include <string_view>

namespace game {

class Level;

// At most 5000 characters; old entries go whole, and of one that is too long by itself the end stays.
class KeptTrace {
public:
    void add(std::string_view entry);
    const std::deque<std::string>& entries() const { return entries_; }

private:
    std::deque<std::string> entries_;
    std::size_t length_ = 0;
};

class LogWindow {
public:
    explicit LogWindow(Level&);

    void toggle();
    void CheIOS_LogHide();

private:
    void CheIOS_LogShow();
    void CheIOS_LogScrollDrag();

    Level& level_;
};

}  // namespace game
