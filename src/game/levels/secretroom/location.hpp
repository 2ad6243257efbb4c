// One of the four locations of the secret room. They differ only in their scene files and their ambience.
#pragma once

#include "game/levels/common/secret/run.hpp"
#include "game/shared/place.hpp"

namespace game {

class Level;

class SecretLocation : public Module {
public:
    SecretLocation(Level&, const secret::Location&);

    void Init() override;
    void PreOpen() override;
    void Open() override;

private:
    Level& level_;
    const secret::Location& row_;
    const std::string short_name_;  // "breakup_secret"
};

}  // namespace game
