// A hidden-object scene with a list of words. The other kinds build on it, and bring a panel of their own.
#pragma once

#include "game/levels/common/search/rows.hpp"
#include "game/levels/common/searches.hpp"
#include "game/levels/common/story/challenge.hpp"

namespace game {

class Search : public Challenge {
public:
    Search(Level&, const Owner&, const search::Scene&);

    std::optional<Move> next_move() const override;
    void PreOpen() override;
    void Open() override;
    void PreClose() override;
    void Close() override;
    void HoComplete() override;

protected:
    // One object that counts for a task.
    struct Item {
        std::string task, object;
        const search::Find* row = nullptr;
    };
    // Something to be dragged to its place.
    struct Piece {
        std::string object, place, shadow = {};
        bool vanishes = false;  // after a miss; else it flies home
    };

    void add(const search::Find&);                                 // its line, and the press on each of its objects
    void add(const std::string& task, const std::string& object);  // the same for a task without a row
    void bind(const std::string& object, std::function<void()> press, Cursor = CURSOR_DEFAULT);
    void bind(const Piece&, std::function<void()> placed);

    virtual void find(const Item&, FindLook = {});
    virtual bool makes_sense() const;  // what the record holds
    virtual void restore();            // once in a level: makes the objects what the record says

    std::string named(std::string_view story_name) const;
    std::string thing(std::string_view task) const { return own("spr", std::string(task)); }
    void apply(story::List<story::Change>);
    void sound(std::string_view path);
    std::string sound_path(std::string_view story_path) const;
    void run(search::Clip, engine::End);
    void reveal(const std::string& object);  // seen, and open to a press
    void lock();
    void unlock();  // never once the scene is complete: the dialog does that
    bool playable() const { return !busy_ && !complete_; }

    bool found(std::string_view task) const { return searches_.found(owner.name, task) > 0; }
    bool found(const Item&) const;
    bool unmarked(const std::string& step) const { return searches_.IsUnmarkedTask(owner.name, step); }
    bool remembers(std::string_view word) const;
    void remember(std::string_view word, bool);

    engine::Object& make_panel(std::string name);  // is shown in place of the words
    virtual bool has_own_panel() const { return !panel_.empty(); }
    void show_own_panel();
    // What the panel shows of an object: the same picture, fitted into a square.
    engine::Object& likeness(const std::string& of, const std::string& name, engine::Object& parent, float size);

    engine::Scene& scene_;
    engine::Motion& motion_;
    Searches& searches_;
    std::vector<Task> tasks_;
    std::vector<Item> items_;

private:
    void add_item(Item);
    void prepare(const search::Preparation&);
    void hand_out(const search::Preparation&);
    void prepare_begin(const search::Preparation&);
    void prepare_end(const search::Preparation&);
    void divert(const search::Diversion&);
    bool lies_in_place(const Piece&) const;
    void put_back();  // what is lifted
    void start_music();

    std::string big_of(const search::Note&) const;
    const Item* item_of(const std::string& object) const;
    void bind(const search::Note&);
    void turn_note(const search::Note&);
    void spread_note(const search::Note&);
    void close_notes();

    const search::Scene& rows_;
    std::string panel_;
    std::vector<std::string> places_;  // of all pieces
    struct Lifted {
        Piece piece;
        engine::Point home;
        float z, shadow;
    };
    std::optional<Lifted> lifted_;
    const search::Note* open_note_ = nullptr;
    bool restored_ = false, busy_ = false, complete_ = false;
};

// For a Venue's row: `.make = scene_of_kind<PairSearch, rows>`.
template <class Kind, const auto& rows> std::unique_ptr<Challenge> scene_of_kind(Level& level, const Owner& owner) {
    return std::make_unique<Kind>(level, owner, rows);
}

}  // namespace game
