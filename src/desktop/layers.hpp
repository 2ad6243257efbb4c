// The list of pictures that make up a frame, and the drawing of the parts of it that have changed.
#pragma once

#include "desktop/crew.hpp"
#include "desktop/paint/pixels.hpp"
#include "engine/scene.hpp"

#include <memory>

namespace desktop {

using Picture = std::shared_ptr<const Pixels>;

struct Area {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool empty() const { return left >= right || top >= bottom; }
    long size() const { return empty() ? 0 : static_cast<long>(right - left) * (bottom - top); }
    bool operator==(const Area&) const = default;
};
// Where a picture of that size lies, as far as `within` shows it.
Area bounds(const engine::Transform& place, float width, float height, const Area& within);
Area common(const Area&, const Area&);
Area around(const Area&, const Area&);

// One picture as it lies on the window. A picture of one single pixel fills its place with its colour. Or several
// layers that fade as one, so that nothing shows through what lies over it.
struct Layer {
    Picture picture;
    engine::Transform place;  // from pixels of the picture to pixels of the window
    Colour tint{1, 1, 1, 1};
    bool adds = false;  // adds its light to what lies below
    Area clip;
    Picture mask;  // only where this picture lies
    engine::Transform mask_place;
    bool idles = false;  // a twinkle or a breath, nothing that anybody waits for
    std::shared_ptr<const std::vector<Layer>> group = nullptr;

    Area area() const {
        return group ? clip : bounds(place, static_cast<float>(picture->w), static_cast<float>(picture->h), clip);
    }
    bool operator==(const Layer&) const;
};

// What of the window differs between two frames: a few areas; and whether only idling things did it.
struct Changes {
    std::vector<Area> areas;
    bool idle = true;
};
Changes changes(const std::vector<Layer>& before, const std::vector<Layer>& now);

// Draws the layers, first to last, within the area.
void draw(const std::vector<Layer>&, Pixels& window, const Area&, Crew&);

}  // namespace desktop
