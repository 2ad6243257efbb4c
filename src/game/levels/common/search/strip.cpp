/*
 * Runs a scene whose panel is a row of pictures with five slots in view, and opens a hidden object
 * to a press only once its picture stands in one of them. The constructor makes the pictures and
 * shuts the objects; TaskPanelUpdate() then puts the remaining pictures on their slots and opens
 * those in view. A find fades its picture, erases it and calls TaskPanelUpdate() again, so the
 * rest move up.
 */
#include "game/levels/common/search/strip.hpp"

namespace game {

namespace {
constexpr float TASKPANEL_LEFT = -250, TASKPANEL_DIFF = 120;
constexpr int TASKPANEL_COUNT = 5;
constexpr float slide_time = .4f;
}  // namespace

StripSearch::StripSearch(Level& level, const Owner& owner, const search::Scene& rows) : Search(level, owner, rows) {
    engine::Object& strip = make_panel(own("obj", "taskpanel"));
    // -250 + 120 * 4 / 2 is -10, the middle of the window, so the strip moves by 10.
    strip.x = -(TASKPANEL_LEFT + TASKPANEL_DIFF * (TASKPANEL_COUNT - 1) / 2);  // the window's middle is the panel's
    strip.y = 4;
    strip.cropped = true;
    strip.crop = {TASKPANEL_LEFT - TASKPANEL_DIFF / 2, -60, TASKPANEL_DIFF * TASKPANEL_COUNT, 120};
    for (int slot = 0; slot < TASKPANEL_COUNT; ++slot) {
        engine::Object& card = scene_.create(engine::Kind::Sprite, own("spr", "card" + std::to_string(slot)), &strip);
        card.picture = "shape:card";
        card.x = TASKPANEL_LEFT + TASKPANEL_DIFF * static_cast<float>(slot);
        card.width = 106, card.height = 80;
        card.input = false;
    }
    for (const Item& item : items_) {
        likeness(item.object, picture_of(item), strip, 68);
        scene_[item.object].input = false;
    }
}

void StripSearch::restore() {
    Search::restore();
    for (const Item& item : items_)
        if (found(item)) scene_.erase(picture_of(item));
    TaskPanelUpdate(0);
}

void StripSearch::find(const Item& item, FindLook look) {
    Search::find(item, look);
    motion_.tween(picture_of(item), engine::Alpha, {{0, 0, 1}, {.4f, 0, 1}, {.6f, 0, 0}}, {.end = [this, item] {
                      scene_.erase(picture_of(item));
                      TaskPanelUpdate(slide_time);
                  }});
}

// A picture's slot is the number of pictures before it, so slides that overtake each other still end on their slots.
void StripSearch::TaskPanelUpdate(float seconds) {
    int slot = -1;
    for (const Item& item : items_) {
        engine::Object* picture = scene_.find(picture_of(item));
        if (!picture) continue;
        const float x = TASKPANEL_LEFT + TASKPANEL_DIFF * static_cast<float>(++slot);
        // A found picture that is still fading keeps its slot but is not moved or opened.
        if (found(item)) continue;
        // Asks found() again on arrival, since the object may have been found during the slide.
        const auto arrive = [this, &item, in_window = slot < TASKPANEL_COUNT] {
            if (in_window && !found(item)) scene_[item.object].input = true;
        };
        if (seconds == 0) picture->x = x, arrive();
        else
            motion_.tween(picture->name, engine::X, {{0, 0, picture->x}, {seconds, engine::SlowBoth, x}},
                          {.end = arrive});
    }
}

}  // namespace game
