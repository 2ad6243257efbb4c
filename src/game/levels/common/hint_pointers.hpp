// The rings of light with which a hint points: at a thing of the scene, or at an item in the bar.
#pragma once

#include "engine/object.hpp"

#include <string>
#include <vector>

namespace game {

class Level;

class HintPointers {
public:
    explicit HintPointers(Level& level) : level_(level) {}

    // False for a target that does not exist, or has its pointer already. A pointer goes by itself within 3 s.
    bool show(const std::string& target);
    void remove_last();
    void remove(const std::string& target);

    std::vector<std::string> targets() const;  // in the order of their showing

private:
    void at_object(const engine::Object& target);
    void at_item(engine::Object& item);
    engine::Object& make(const std::string& target, engine::Object& parent, const char* picture, float size);

    Level& level_;
    std::vector<std::string> targets_;  // some may have gone with what they hung in
    std::string last_;
};

}  // namespace game
