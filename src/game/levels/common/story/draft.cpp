/*
 * Makes a puzzle out of a single button whose press calls Win. The same class serves inside a zone
 * and as a place of its own; own_place_ decides where the button sits and whether it can be
 * covered.
 */
#include "game/levels/common/story/draft.hpp"

#include "game/shared/level.hpp"

namespace game {

namespace {
class Draft : public Puzzle {
public:
    Draft(Level& level, const Owner& owner, bool own_place) : Puzzle(level, owner), own_place_(own_place) {
        engine::Object& button = level.scene.create(engine::Kind::Sprite, own("spr", "draft"), owner.place);
        button.picture = "🧩";
        button.width = button.height = 60;
        // In a place of its own the button sits at 512, 384; otherwise at 180, -150 within its
        // owner's place.
        button.x = own_place ? 512 : 180, button.y = own_place ? 384 : -150;
        level.scene.set_z(button, 900);
        on_press(button.name, [this] { Win(); });
    }

private:
    void load(const std::string&) override {}
    // There is nothing between untouched and won, so no state is saved or loaded.
    std::string state() const override { return {}; }
    void show() override {
        engine::Object& button = level_.scene[own("spr", "draft")];
        button.visible = button.input = uncovered() && !won();
    }
    // Calling show again takes the button away once the puzzle is won; end follows at once, as
    // there is nothing to watch.
    void celebrate(engine::End end) override { show(), end(); }
    // No arrangement solves it: the win comes from the press alone.
    bool solved() const override { return false; }
    bool uncovered() const override { return own_place_ || Puzzle::uncovered(); }
    std::optional<Move> best_move() const override { return Move{own("spr", "draft")}; }

    const bool own_place_;
};
}  // namespace

std::unique_ptr<Puzzle> make_draft_puzzle(Level& level, const Owner& owner) {
    return std::make_unique<Draft>(level, owner, false);
}
std::unique_ptr<Challenge> make_draft_venue(Level& level, const Owner& owner) {
    return std::make_unique<Draft>(level, owner, true);
}

}  // namespace game
