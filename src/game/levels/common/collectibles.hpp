// The three sets of things that hide in the rooms. What is found belongs to the player, and outlasts a new game.
#pragma once

#include <string>
#include <string_view>

namespace game {

class Level;

struct Collection {
    std::string_view prefix;  // of its events
    int count;

    std::string event(int number) const { return std::string(prefix) + std::to_string(number); }
    int number_of(std::string_view event) const;  // from 1; 0 for what is none of this set
};
inline constexpr Collection jars{"get_collect_item_", 13}, puzzle_pieces{"get_collect2_item_", 20},
    morphs{"get_collect_morph_item_", 27};

// Finding what is of no set, or is found already, does nothing. Jars and morphing objects are those of the room
// where the play is; the room itself lets a piece vanish.
class Collectibles {
public:
    explicit Collectibles(Level&);

    void CollectItemMorphing() { flicker("_collect", "_item"); }
    void GetCollectItem(int number);
    bool IsGetCollectibles(std::string_view event) const { return found(jars, event); }
    void CollectiblesLoad() { load(jars); }
    int CollectiblesGetDoneItems() const { return count(jars); }

    void GetCollect2Done(const std::string& event);
    bool IsGetCollect2(std::string_view event) const { return found(puzzle_pieces, event); }
    void Collectibles2Load() { load(puzzle_pieces); }
    int Collectibles2GetDoneItems() const { return count(puzzle_pieces); }

    void MorphItemMorphing() { flicker("_morph", "_morph_item"); }
    void GetMorphItem(const std::string& event);
    bool IsGetMorph(std::string_view event) const { return found(morphs, event); }
    void MorphLoad() { load(morphs); }
    int MorphGetDoneItems() const { return count(morphs); }

private:
    bool found(const Collection&, std::string_view event) const;
    int count(const Collection&) const;
    void load(const Collection&);
    bool take(const Collection&, const std::string& event, const char* tutorial_page);
    bool teaches() const;
    std::string in_room(const char* prefix, const std::string& suffix) const;
    void flicker(const std::string& group, const std::string& item);
    void hold_still(const std::string& item);
    void count_next_piece();

    Level& level_;
    int pieces_waiting_ = 0;  // found, but not shown on their counter yet
    bool counting_pieces_ = false;
};

}  // namespace game
