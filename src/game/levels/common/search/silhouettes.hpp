// A scene whose panel shows outlines in boxes. Each box frees a piece, and the pieces together are the last find.
#pragma once

#include "game/levels/common/search/search.hpp"

namespace game {

class SilhouetteSearch : public Search {
public:
    SilhouetteSearch(Level&, const Owner&, const search::Silhouettes&);

    std::optional<Move> next_move() const override;
    void Open() override;

protected:
    void find(const Item&, FindLook) override;
    bool makes_sense() const override;
    void restore() override;

private:
    void add_box(const search::Box&, engine::Object& panel);
    std::string cover_of(const search::Box&) const;
    std::string silhouette_of(std::string_view task) const { return thing(task) + "_shadow"; }
    const search::Box* box_of(std::string_view task) const;
    bool IsBoxOpen(const search::Box&) const;
    bool all_placed() const;
    bool by_itself() const { return rows_.by_itself && !replay(); }

    void PartsysCreating(const Item&);
    void TaskPanelHandle(const std::string& task);
    void free_piece(const search::Box&);
    void place(const search::Box&);
    void let_arrive(const search::Box&);
    void finish();

    const search::Silhouettes& rows_;
};

}  // namespace game
