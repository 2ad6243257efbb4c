// Turns the scene's tree into the layers of a frame, and draws what differs from the frame before.
#pragma once

#include "desktop/letters.hpp"
#include "desktop/pictures.hpp"
#include "desktop/stills.hpp"
#include "engine/engine.hpp"

#include <optional>
#include <unordered_map>

namespace desktop {

class View {
public:
    View(engine::Engine&, Pictures&);  // while it lives, the engine measures texts by its letters
    ~View();

    void resize(int width, int height);
    // How the 1024 x 768 pixels of the design lie in the window, and how much of its width is seen.
    engine::Point to_design(int x, int y) const;
    float visible_width() const { return visible_width_; }

    // Draws the next frame and says what of it has changed. `patience` is how long it may wait for missing pictures,
    // and how long it begins new texts and stills.
    // While a place has not even the sketch of its backdrop, or a film not all of its still, the frame before stays.
    // A box of the screen appears with its frame, never as bare words.
    Changes draw(double seconds, double patience = 0.002);
    const Pixels& window() const { return window_; }

private:
    // What an object has from those above it.
    struct Above {
        const engine::Object* group = nullptr;
        engine::Transform place;
        Colour tint{1, 1, 1, 1};
        Area clip;
        bool moving = false, adds = false, in_level = false, active = true, idles = false;
        bool in_film = false;  // where nobody may be missing
        float zoom = 1;        // of the still that it is a part of
        int stills = 0;        // how many of them lie within each other here
        Picture mask;
        engine::Transform mask_place;
        void follow(const engine::Transform& gesture);
    };
    // Where a picture lies within its object.
    using States = std::vector<Pictures::State*>;
    struct Spot {
        engine::Point middle;
        float w, h;
        engine::Pose pose = {};
    };

    void build();
    void visit(const engine::Object&, const Above&);
    void visit_worn(const engine::Object&, const engine::Object& wearer, Above);
    void as_one(Above&, const std::function<void()>& add_all);
    void add_itself(const engine::Object&, const Above&);
    void add_looks(const engine::Object&, const Above&);
    std::optional<Layer> layer(const Above&, Pictures::State&, Spot);
    void add(const Above&, Pictures::State&, Spot, float alpha = 1);
    void add_picture(const engine::Object&, Above, const States&);
    void add_place(Above, const std::string& name, Spot);
    void add_film(const engine::Object&, Above, const States& stills);
    void add_effect(const engine::Object&, Above, const std::string& effect);
    void add_air(const engine::Object&, Above);
    static bool lives(const Above&);
    void move(const engine::Object&, Above&);
    double moved(const engine::Object&, const Above&);
    void add_words(const Above&, const std::string& words, const std::string& font, float size, float width,
                   engine::Point middle);
    bool set_mask(const engine::Object&, Above&);
    Colour light_on(engine::Point at) const;
    void prepare();
    void prepare(const engine::Object&, engine::Point scale, bool in_level, float zoom);
    void prepare_still(const Pictures::State&, float w, float h);

    engine::Engine& engine_;
    Pictures& pictures_;
    Letters letters_;
    Stills stills_;
    Pixels window_;
    Crew crew_;
    std::vector<Layer> layers_, before_;
    Picture ground_;  // the backdrop of what is being drawn
    engine::Transform ground_place_;
    engine::Transform to_window_;
    Area shown_;
    float scale_ = 1, visible_width_ = 1024;
    bool all_new_ = true;
    bool must_wait_ = false;
    const engine::Object* unframed_ = nullptr;  // a box whose frame is still being painted
    double time_ = 0, prepared_at_ = -1;
    using Clock = std::chrono::steady_clock;
    std::chrono::time_point<Clock, std::chrono::duration<double>> spare_until_;  // for what is read the first time
    struct Seen {
        double first, last, moved = 0;
    };
    std::unordered_map<std::string, Seen> effects_;  // since when each burst is seen, and how long scenery has moved
};

}  // namespace desktop
