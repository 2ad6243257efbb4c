#include "game/levels/common/key_tasks.hpp"

#include "game/levels/common/progress.hpp"
#include "game/shared/level.hpp"

namespace game {

void KeyTasks::KeyTaskAdd(const std::string& task, std::function<void()>) {
    level_.progress.common().task_current = task;
}
void KeyTasks::KeyTaskDone(bool) {}
void KeyTasks::KeyUpdate() {}
std::string KeyTasks::current() const { return level_.progress.common().task_current; }

}  // namespace game
