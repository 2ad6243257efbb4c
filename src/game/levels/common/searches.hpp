// Keeps the books of hidden-object scenes: what is found, what can be found now, and what follows the last find.
#pragma once

#include "game/interface/int_itempanel.hpp"
#include "game/interface/int_taskpanel.hpp"

namespace game {

class Level;
struct ProgressEntry;

struct Event_HoItem_Found {
    std::string item;  // has been put in its place
};

// `scene` is a name without its prefix, "sparoom". `room` has one: "ho_sparoom", or "inv_firstaidkit" for a search
// within an item; "" is the room on screen.
class Searches {
public:
    explicit Searches(Level&);

    void InitHo(std::string_view scene);
    void ProcessHoStart(std::string_view scene);  // erases what has been found
    void HoTaskFind(const std::string& object, const std::string& task, const std::string& room = {}, FindLook = {});
    int found(std::string_view scene, std::string_view task) const;

    // A marked task needs something done before it can be found.
    void SetMarkedTask(std::string_view scene, const std::string& task);
    void UnmarkTask(std::string_view scene, const std::string& task);
    bool IsUnmarkedTask(std::string_view scene, const std::string& task) const;

    // The panel takes the inventory's place, and lists what is left of the tasks.
    void TaskPanelShow(std::vector<Task>, const std::string& room = {});
    void TaskPanelHide();
    int countdown() const { return countdown_; }

    // A scene whose loose things are dragged to their places: the drop of each calls `HoItemFind`, and the scene's
    // `HoComplete` asks the panel to `TryCompleteHo`.
    void ItemPanelItemAdd(std::vector<LooseItem>&, const std::string& item) const;  // unless it is in its place
    void ItemPanelShow(std::vector<LooseItem>);
    void ItemPanelHide();
    void HoItemFind(std::string item);

private:
    void ItemPanelItemRemove(const std::string& item);
    void replace_inventory(bool replaced);
    std::string scene_of(const std::string& room) const;
    ProgressEntry& entry(std::string_view scene) const;
    std::string TaskPanelGetTaskId(std::string_view scene, std::string_view task) const;
    void TaskPanelTaskComplete(const std::string& room, const std::string& task, const std::string& object, FindLook);
    void mark_won(const std::string& scene);
    std::string exitroom(const std::string& scene) const;  // a search within an item has none
    void DialogHo_Show(const std::string& room);
    void DialogHo_Hide(const std::string& scene);

    Level& level_;
    int countdown_ = 0;  // finds still needed in the scene whose panel was shown last
    int items_left_ = 0;
    std::vector<engine::Messages::Subscription> subscriptions_;
};

}  // namespace game
