// The spinner over everything while the platform works.
#pragma once

namespace game {

class Level;

class PortLoading {
public:
    explicit PortLoading(Level&);
    void Show();
    void Hide();
    bool shown() const;

private:
    Level& level_;
};

}  // namespace game
