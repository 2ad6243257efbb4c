// The strategy guide: a book over the game, with the way through every chapter and the answers of its puzzles.
#pragma once

#include "game/interface/guide_book.hpp"
#include "game/interface/widget.hpp"

namespace game {

class StrategyGuide : public Widget {
public:
    static constexpr int contents = -1, blank = 0;  // the other pages count from 1

    StrategyGuide(Level&, float z);

    void StrategyGuideShow();  // at the page that the player saw last
    void Show(int page);       // one that the book does not have is the contents
    void Hide();
    bool isActive() const { return active_; }      // from the start of its coming to the start of its going
    bool shown() const { return root().visible; }  // until it has faded

    std::string document = "guide/strategy_guide";  // read at the first opening; the chapters' own pages follow it

private:
    void ButtonGuide_Click();
    void ButtonNextMouseDown();
    void ButtonPrevMouseDown();
    void ImageShow(std::size_t slot);
    void ImageHide();

    bool bind_book();  // false when the document is broken
    void make_entries();
    void turn_to(int page);
    void build_page();
    void fill_page(const GuideBook::Page&);
    void fade_page(float alpha, engine::Curve, engine::End);
    int last_page() const { return static_cast<int>(book_->pages.size()); }

    std::optional<GuideBook> book_;
    int current_page_num_ = contents;
    std::string page_object_;  // the one on screen
    bool active_ = false;
};

}  // namespace game
