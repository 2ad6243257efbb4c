// The four jigsaw puzzles, one for each chapter. Pieces fall into place when their puzzle is looked at closely.
#pragma once

#include "game/levels/menu/board.hpp"

namespace game {

class PiecesBoard : public Board {
public:
    explicit PiecesBoard(Level& level) : Board(level, "rm_collectibles2") {}
    void Init() override;

private:
    void Update() override;
    void cut_out(const std::string& look, int piece);

    int chapter_in_use() const;
    bool reached(int panel) const;
    bool found(int piece) const;
    bool shown(int piece) const;
    bool complete(int panel) const;

    void CheckSubroom(int panel);
    void OpenSubroom(int panel);
    void CloseSubroom();
    void fly(int panel, bool out, engine::End);
    void ShowAnimPart(int panel, int piece);
    void ShowLevel(int panel);
    void set_complete(int panel, bool);

    int open_ = 0;  // the panel whose close-up is open
};

}  // namespace game
