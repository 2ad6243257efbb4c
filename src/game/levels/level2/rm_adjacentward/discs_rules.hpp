// The safe behind the x-rays: three discs about one middle, each turned freely until its right sign is at the top.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct DiscsRules {
    static constexpr int discs = 3;  // from the outside in
    static constexpr std::array<float, discs> goal{1.5f, 1.85f, -3.12f};
    static constexpr std::array<float, discs> tolerance{.16f, .22f, .35f};  // about half a sign's width on each
    std::array<float, discs> angle{};  // radians, counter-clockwise, from -pi to pi

    void turn(int disc, float by);
    float missing(int disc) const;  // the shortest turn to its goal
    std::optional<int> first_wrong() const;
    bool solved() const { return !first_wrong(); }

    static DiscsRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
