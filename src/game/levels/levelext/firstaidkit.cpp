/*
 * Runs a search for twelve objects inside a story item and pays for it with inv_salammoniac. Init
 * builds the search and registers it with the level's story under its event and its owner's name.
 * While searching_ is set, the item's opening and closing calls are passed on to the search;
 * show_search raises that flag, from PreOpen or from the registered puzzle, and Close lowers it.
 * Init has to come first, since later calls use search_ without asking whether it holds anything.
 */
#include "game/levels/levelext/firstaidkit.hpp"

#include "game/interface/int_inventory.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/search/strip.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_item.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <utility>

namespace game {

namespace {

// clang-format off
constexpr search::Scene contents = {
    .finds = {
        {"obj_1", {"spr_firstaidkit_ho_obj_1"}},   {"obj_2", {"spr_firstaidkit_ho_obj_2"}},   {"obj_3", {"spr_firstaidkit_ho_obj_3"}},
        {"obj_4", {"spr_firstaidkit_ho_obj_4"}},   {"obj_5", {"spr_firstaidkit_ho_obj_5"}},   {"obj_6", {"spr_firstaidkit_ho_obj_6"}},
        {"obj_7", {"spr_firstaidkit_ho_obj_7"}},   {"obj_8", {"spr_firstaidkit_ho_obj_8"}},   {"obj_9", {"spr_firstaidkit_ho_obj_9"}},
        {"obj_10", {"spr_firstaidkit_ho_obj_10"}}, {"obj_11", {"spr_firstaidkit_ho_obj_11"}}, {"obj_12", {"spr_firstaidkit_ho_obj_12"}},
    },
};
// clang-format on

// One find at a time: input comes back when its picture has left the strip.
class KitSearch : public StripSearch {
public:
    using StripSearch::StripSearch;

protected:
    void find(const Item& item, FindLook look) override {
        StripSearch::find(item, look);
        lock();
        motion_.after(.6, [this] { unlock(); });
    }
};

class FirstAidKit : public StoryItem {
public:
    using StoryItem::StoryItem;

    void Init() override {
        search_.emplace(level_, Owner{"firstaidkit", item()}, contents);
        const std::string won = search_->event();
        // The story keeps a bare pointer into search_, so the search must not be built anew while
        // this entry is in use.
        level_.story.challenges[won] = &*search_;
        level_.story.puzzles[search_->owner.name] = [this] { show_search(), search_->Open(); };
        // The first zone is read without a check, so the row needs at least one.
        Hint& hint = level_.story.hints[won] = way_to(row_, *row_.zones.begin());
        hint.type = "win";
        // A load also replays a search that has only been started.
        const auto reward = [this, won] {
            if (!level_.progress.IsEventDone(won)) return;
            level_.interface.get<Inventory>().InventoryItemAdd("inv_salammoniac", "spr_firstaidkit_win");
        };
        level_.events.AddSubscriber(won, reward, "instant");
        StoryItem::Init();
    }

    void PreOpen() override {
        // Before the caduceus is used, or once the search is won, searching_ stays false and Open
        // leaves the search alone.
        if (level_.progress.IsEventDone("use_caduceus_lvl4") && !level_.progress.IsEventDone(search_->event()))
            show_search();
    }
    void Open() override {
        if (searching_) search_->Open();
    }
    void PreClose() override {
        if (searching_) search_->PreClose();
    }
    void Close() override {
        // The flag is cleared as it is read, so a second Close without a new opening does not
        // close the search again.
        if (std::exchange(searching_, false)) search_->Close();
        StoryItem::Close();
    }
    void HoComplete() override { search_->HoComplete(); }

private:
    void show_search() {
        searching_ = true;
        search_->PreOpen();
    }

    std::optional<KitSearch> search_;
    bool searching_ = false;
};

}  // namespace

std::unique_ptr<StoryRoom> make_firstaidkit(Level& level, const story::Room& row) {
    return std::make_unique<FirstAidKit>(level, row);
}

}  // namespace game
