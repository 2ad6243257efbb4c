/*
 * Works out which gears turn when three loose ones are set on a board of ten pegs. A dragged gear
 * goes through place_under to find a peg and through put to take it, and directions then floods
 * outward from the drive along meshing pairs, so solved need only look for a gear left at 0. The
 * whole state is place_of and engaged, and write and read carry both through a saved string. While
 * engaged is false the flood doesn't start, whatever stands next to the drive.
 */
#include "game/levels/level3/rm_adjacentward2/gears_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
// Both are in the same units as the pegs: INACCURACY is the gap or overlap at which two gears
// still mesh, and peg_radius widens the reach of a gear that is being set down.
constexpr float INACCURACY = 5, peg_radius = 10;
float distance(engine::Point a, engine::Point b) { return std::hypot(a.x - b.x, a.y - b.y); }
}  // namespace

// Rims touch when the centres lie as far apart as the two radii together. The drive (47) on peg 9
// and gear 4 (36) on peg 8 are 83 apart, an exact fit; 78 to 88 would also pass.
bool GearRules::mesh(float distance, float radii) { return std::abs(distance - radii) <= INACCURACY; }
// A gear's own place counts as taken too, so it can't be put back where it already stands.
bool GearRules::free(int place) const { return std::ranges::count(place_of, place) == 0; }

// Takes the lowest numbered free peg within reach, not the nearest. Gear 0 reaches 32 + 10 = 42
// units from its middle, gear 2 reaches 70.
std::optional<int> GearRules::place_under(int gear, engine::Point middle) const {
    for (int place = 0; place < places; ++place)
        if (free(place) && distance(middle, pegs[place]) <= radius[gear] + peg_radius) return place;
    return std::nullopt;
}

bool GearRules::put(int gear, int place) {
    // Gears 3 to 5 are fixed, and a place holds one gear. A refusal leaves the board and engaged
    // as they were.
    if (gear >= loose || !free(place)) return false;
    place_of[gear] = place;
    return engaged = true;
}

// The first path that reaches a gear decides its sense, so a ring of gears never jams.
void GearRules::pass_on(int gear, std::array<int, gears>& directions) const {
    // Gears that already have a sense are skipped, which ends the recursion even in a ring. Each
    // place_of entry must be a real place here, since it indexes pegs.
    for (int other = 0; other < gears; ++other)
        if (!directions[other] &&
            mesh(distance(pegs[place_of[gear]], pegs[place_of[other]]), radius[gear] + radius[other])) {
            directions[other] = -directions[gear];
            pass_on(other, directions);
        }
}

std::array<int, GearRules::gears> GearRules::directions() const {
    std::array<int, gears> all{};
    // The drive's sense is given, and the others alternate from it: with the loose gears on their
    // goal places, gear 4 gets 1, gear 3 gets -1, gear 2 gets 1, and so on.
    all[drive] = -1;
    if (engaged) pass_on(drive, all);
    return all;
}

// Tests the motion and not the goal places, so another layout that links all six gears would count
// as well.
bool GearRules::solved() const { return std::ranges::count(directions(), 0) == 0; }

std::optional<GearRules::Step> GearRules::best_step() const {
    // A move packs gear and place into one number, gear * places + place: 27 is gear 2 to place 7.
    // The result of put tells the search whether the move was allowed.
    const auto move = first_move(*this, loose * places,
                                 [](GearRules& board, int move) { return board.put(move / places, move % places); });
    return move ? std::optional(Step{*move / places, *move % places}) : std::nullopt;
}

// The places of the loose gears, then whether one has been moved.
GearRules GearRules::read(const std::string& state) {
    const auto numbers = read_numbers(state, loose + 1, 0, places - 1);
    // Without the moved flag the saved places are ignored and the starting board is returned.
    if (!numbers || numbers->back() != 1) return {};
    GearRules rules;
    // Lifts the loose gears off their starting places first. Otherwise a save with gear 0 on place
    // 3 would be refused, because gear 1 starts there.
    std::fill_n(rules.place_of.begin(), loose, -1);
    // Going through put turns down two gears on one place, or a loose gear on places 7 to 9, and
    // sets engaged again.
    for (int gear = 0; gear < loose; ++gear)
        if (!rules.put(gear, (*numbers)[gear])) return {};
    return rules;
}

// Same order as read expects, with engaged written as 0 or 1: the starting board gives 5, 3, 0, 0.
std::string GearRules::write() const { return write_numbers({place_of[0], place_of[1], place_of[2], engaged}); }

}  // namespace game
