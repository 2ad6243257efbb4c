// Turns the scene's tree into the layers of a frame, and draws what differs from the frame before.
#pragma once

#include "desktop/letters.hpp"
#include "desktop/pictures.hpp"
#include "engine/engine.hpp"

#include <unordered_map>

namespace desktop {

class View {
public:
    View(engine::Engine&, Pictures&, Letters&);

    // The part of the window that shows the game, and how the 1024 x 768 pixels of the design lie in it.
    void resize(int width, int height);
    engine::Point to_design(int x, int y) const;
    float visible_width() const { return visible_width_; }

    // Draws the next frame and says what of it has changed. `patience` is how long it may wait for missing pictures.
    std::vector<Area> draw(double seconds, double patience = 0.006);
    const Pixels& window() const { return window_; }

private:
    // What an object has from those above it.
    struct Above {
        engine::Transform place;
        Colour tint{1, 1, 1, 1};
        Area clip;
        bool moving = false, adds = false, in_level = false;
        Picture mask;
        engine::Transform mask_place;
    };
    void build();
    void visit(const engine::Object&, const Above&);
    void add(const engine::Object&, const Above& here, const std::string& state, float width, float height, float alpha = 1);
    void add_words(const engine::Object&, const Above& here);
    void prepare();

    engine::Engine& engine_;
    Pictures& pictures_;
    Letters& letters_;
    Pixels window_;
    std::vector<Layer> layers_, before_;
    engine::Transform to_window_;
    Area shown_;
    float scale_ = 1, visible_width_ = 1024;
    bool all_new_ = true;
    double time_ = 0, prepared_at_ = -1;
    std::size_t prepared_size_ = 0;
};

}  // namespace desktop
