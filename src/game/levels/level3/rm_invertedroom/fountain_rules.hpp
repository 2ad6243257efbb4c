// The fountain's search: five kinds of thing in a fixed order, two of each.
#pragma once

#include <array>
#include <string>

namespace game {

struct FountainRules {
    static constexpr std::array<const char*, 5> tasks{"boat", "dusk", "flask", "shell", "waterlilly"};
    static constexpr int task_count = static_cast<int>(tasks.size());

    int task = 0;   // all before it are complete
    int first = 0;  // which of its two, 1 or 2, has been found; 0 for neither

    bool find(int of_task, int number);  // false for what is not asked for now
    bool found(int of_task, int number) const { return of_task < task || (of_task == task && number == first); }
    int wanted() const { return first == 1 ? 2 : 1; }
    bool solved() const { return task == task_count; }

    static FountainRules read(const std::string&);
    std::string write() const;
    bool operator==(const FountainRules&) const = default;
};

}  // namespace game
