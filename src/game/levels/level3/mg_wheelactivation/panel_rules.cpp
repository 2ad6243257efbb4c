#include "game/levels/level3/mg_wheelactivation/panel_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <numeric>

namespace game {

namespace {
using Rules = PanelRules;

constexpr std::pair<int, int> neighbours[] = {{1, 2}, {2, 3}, {3, 4}, {1, 4}, {4, 5}, {5, 6}, {6, 7}, {4, 7}};

int side(int number) { return (number > Rules::red) - (number < Rules::red); }

template <class Numbers> int number_of(const Numbers& all, auto found) {
    return static_cast<int>(found - all.begin()) + 1;
}

template <class Places> bool each_once(Places places) {
    Places in_order;
    std::iota(in_order.begin(), in_order.end(), 1);
    return std::ranges::is_permutation(places, in_order);
}

// Which group's button lies on each place: all that the search has to tell apart.
struct Groups {
    std::array<int, Rules::buttons> on_place{};
    bool solved() const { return on_place == std::array{1, 1, 1, 0, -1, -1, -1}; }
    auto operator<=>(const Groups&) const = default;
};

Groups groups_of(const Rules& rules) {
    Groups groups;
    for (int button = 1; button <= Rules::buttons; ++button)
        groups.on_place[rules.button_at[button - 1] - 1] = side(button);
    return groups;
}

std::pair<int, int> best_buttons(const Rules& rules) {
    const auto trade = [](Groups& groups, int move) {
        std::swap(groups.on_place[neighbours[move].first - 1], groups.on_place[neighbours[move].second - 1]);
        return true;
    };
    const auto [here, there] = neighbours[first_move(groups_of(rules), std::ssize(neighbours), trade).value()];
    const auto on = [&](int place) { return number_of(rules.button_at, std::ranges::find(rules.button_at, place)); };
    return on(here) == Rules::red ? std::pair{on(there), on(here)} : std::pair{on(here), on(there)};
}

// Where a sector belongs while the first one stays.
int home_of(const Rules& rules, int sector) { return (rules.sector_at[0] + sector - 2) % Rules::sectors + 1; }

int stray_sector(const Rules& rules) {
    for (int sector = 1; sector <= Rules::sectors; ++sector)
        if (rules.sector_at[sector - 1] != home_of(rules, sector)) return sector;
    return 0;
}
}  // namespace

Rules::Outcome PanelRules::flip(int number) {
    if (on[number - 1]) return Refused;
    const int first = std::exchange(waiting, waiting ? 0 : number);
    if (first && first != partner(number)) return on[first - 1] = false, Wrong;
    on[number - 1] = true;
    return first ? Right : Waits;
}

bool PanelRules::trade_buttons(int a, int b) {
    const std::pair<int, int> places = std::minmax(button_at[a - 1], button_at[b - 1]);
    if (a == red || side(a) == side(b) || !std::ranges::count(neighbours, places)) return false;
    std::swap(button_at[a - 1], button_at[b - 1]);
    return true;
}

bool PanelRules::stage_solved() const {
    switch (stage) {
        case Sectors: return !stray_sector(*this);
        case Switches: return std::ranges::count(on, true) == switches;
        case Rings: return groups_of(*this).solved();
        case Circles: return std::ranges::count(steps, upright) == circles;
        default: return true;
    }
}

void PanelRules::reset_stage() {
    const PanelRules fresh;
    if (stage == Sectors) sector_at = fresh.sector_at;
    if (stage == Switches) on = fresh.on, waiting = 0;
    if (stage == Rings) button_at = fresh.button_at, red_placed = false;
    if (stage == Circles) steps = fresh.steps;
}

void PanelRules::solve_stage() {
    if (stage == Sectors) std::iota(sector_at.begin(), sector_at.end(), 1);
    if (stage == Switches) on.fill(true), waiting = 0;
    if (stage == Rings) button_at = {5, 6, 7, 4, 1, 2, 3}, red_placed = true;
    if (stage == Circles) steps.fill(upright);
}

std::pair<int, int> PanelRules::best_choice() const {
    if (stage == Sectors) {
        const int stray = stray_sector(*this);
        return {stray, number_of(sector_at, std::ranges::find(sector_at, home_of(*this, stray)))};
    }
    if (stage == Switches) return {waiting ? partner(waiting) : number_of(on, std::ranges::find(on, false)), 0};
    if (stage == Rings) return best_buttons(*this);
    return {number_of(steps, std::ranges::find_if(steps, [](int step) { return step != upright; })), 0};
}

PanelRules PanelRules::read(const std::string& state) {
    const auto saved = read_numbers(state, 3 + sectors + switches + buttons + circles, 0, 8);
    if (!saved) return {};
    auto next = saved->begin();
    PanelRules rules;
    rules.stage = *next++, rules.waiting = *next++, rules.red_placed = *next++;
    const auto fill = [&](auto& numbers) {
        for (auto& number : numbers) number = *next++;
    };
    fill(rules.sector_at), fill(rules.on), fill(rules.button_at), fill(rules.steps);

    bool sound = rules.stage <= Circles && each_once(rules.sector_at) && each_once(rules.button_at) &&
                 !std::ranges::count(rules.steps, 0);
    for (int number = 1; number <= switches; ++number)  // only the waiting one is on without its partner
        sound &= (rules.on[number - 1] && !rules.on[partner(number) - 1]) == (number == rules.waiting);
    return sound ? rules : PanelRules{};
}

std::string PanelRules::write() const {
    std::vector<int> numbers{stage, waiting, red_placed};
    const auto add = [&](const auto& more) { numbers.insert(numbers.end(), more.begin(), more.end()); };
    add(sector_at), add(on), add(button_at), add(steps);
    return write_numbers(numbers);
}

}  // namespace game
