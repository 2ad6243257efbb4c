// Finds the place behind a "place:" picture: the running level's own, or else one built for the purpose.
#pragma once

#include "engine/scene.hpp"

#include <filesystem>
#include <map>

namespace desktop {

struct Still {
    const engine::Object* place = nullptr;
    engine::Transform to_middle;  // lets its backdrop fill the size, around the point 0, 0
};

class Stills {
public:
    Stills(const engine::Scene& running, std::filesystem::path assets)
        : running_(running), assets_(std::move(assets)) {}

    // A name that no level knows is reported, once.
    Still find(const std::string& name, float width, float height);

    bool knows(const std::string& name) const { return backdrop(name) || built_.contains(name); }

private:
    const engine::Object* backdrop(const std::string& name) const;

    const engine::Scene& running_;
    const std::filesystem::path assets_;
    std::map<std::string, engine::Scene> built_;
};

}  // namespace desktop
