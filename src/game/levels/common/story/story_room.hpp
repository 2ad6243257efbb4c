// A room that its rows describe: binds presses, subscribes to events, and plays what the rows say.
#pragma once

#include "game/levels/common/story/rows.hpp"
#include "game/shared/place.hpp"

#include <functional>
#include <memory>
#include <set>
#include <span>
#include <string>
#include <vector>

namespace game {

class Level;
class Puzzle;

class StoryRoom : public Module {
public:
    StoryRoom(Level&, const story::Room&);
    ~StoryRoom() override;

    void Init() override;
    void PreOpen() override;
    void Open() override;
    void PreClose() override;
    void Close() override;
    void Reset() override;
    void Skip() override;

    void open(const std::string& zone);  // the way its row says
    const story::Room& row() const { return row_; }
    Level& level() { return level_; }
    // "aud_cry_env" lies with the level's other sounds of its kind; a name with a folder stands for itself, and
    // "/aud_clk_paper" lies in no folder.
    std::string path(std::string_view kind, std::string_view name) const;

    std::string waiting_to_be_taken() const;  // out of an open item: what is said there goes along with it
    void look_for_scenes();                   // whether one that waits can play now

protected:
    bool is_item() const { return home_ != name_; }
    virtual void happen(const std::string& event);  // tells those who subscribe to it
    virtual void leave(const story::Zone&);         // nothing is left to do there
    virtual void erase_gate(const story::Zone&);

    Level& level_;
    const story::Room& row_;
    const std::string name_;
    std::string home_;  // where what happens here waits to be seen: the room, or "inv_postcard"

    std::unique_ptr<Puzzle> puzzle_;  // that lies in the place itself, not in one of its zones

private:
    struct ZonePlace;

    void bind(const std::string& object, std::function<void()> press, int cursor);
    void on(std::string_view event, std::function<void()> handler, bool at_once = false);
    void changes(const std::string& event, const std::function<void()>& begin, const std::function<void()>& end);
    void perform(std::span<const story::Step>, std::function<void()> end = {});  // under the input lock, one at a time
    void add(const story::Zone&, const story::PickUp&);
    void add(const story::Zone&, const story::Use&);
    const story::Zone* zone_dropped_on(const story::Zone&, const std::string& item) const;
    bool too_early(const story::Zone&, const story::Use&);
    void add(const story::Zone&, const story::Together&);
    void add(const story::Zone&, const story::Click&);
    void add(const story::Zone&, const story::Collectible&);
    void add_search(const story::Zone&);
    void add_feedback(const std::string& place, const story::Feedback&);
    void add_note(const story::Zone&, const story::Note&);
    std::unique_ptr<Puzzle> make_puzzle(const story::Zone&);
    void add_puzzle(const story::Zone&, Puzzle&);
    void add_last_of(const story::Zone&);
    void add_modes();
    void mark_on_map();

    void give(const story::Zone&, const story::PickUp&);
    void lay_out_search(const story::Zone&);
    void show_search(const story::Zone&);
    void hide_search(const story::Zone&);
    void find(const story::Zone&, const std::string& piece);
    bool searching(const story::Zone&) const;
    bool is_over(const story::Click&) const;
    void play(const story::Zone&, const story::Click&);
    bool use(const story::Zone&, const story::Use&);
    void collect(const story::Zone&, const story::Collectible&);
    const story::Together* finished_by(const story::Zone&, std::string_view event) const;
    bool nothing_left(const story::Zone&) const;
    void close_if_last(const story::Zone&, std::string_view event);
    const story::Note* note_behind(const story::Zone&, std::string_view object) const;
    void hint(const story::Zone&, std::string_view event, std::string type, std::string get_obj, std::string inv_obj,
              std::string use_place);

    const std::string folder_;
    std::vector<std::unique_ptr<ZonePlace>> zones_;
    bool busy_ = false;  // a scene of this room plays; a stray release of the lock must not start another
    bool first_visit_ = false;
    std::set<const story::Click*> beside_;  // scenes during which the player goes on
};

}  // namespace game
