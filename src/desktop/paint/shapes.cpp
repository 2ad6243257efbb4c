/*
 * Turns a description such as "NAME key=value" into pixels, and answers questions about it without
 * painting. Each Shapes object enters its table in one shared map while static objects are being
 * built; after that the functions here only read the map. They parse the description into Words
 * and look up its name, with "fill" and the names known to set handled beside the map. Painting
 * takes one sample for each pixel first and then, for shapes of a higher fineness, samples again
 * where neighbours differ.
 */
#include "desktop/paint/shapes.hpp"

#include "desktop/paint/painting.hpp"
#include "desktop/paint/set/set.hpp"

#include <cmath>
#include <stdexcept>

namespace desktop {

namespace {
// In a function, because the tables of the painters' files sign in before main, in any order.
std::map<std::string, Shape, std::less<>>& known() {
    static std::map<std::string, Shape, std::less<>> shapes;
    return shapes;
}
}  // namespace

Shapes::Shapes(std::initializer_list<Shape> table) {
    // Names are shared by all tables. A second shape of the same name throws, and from a table at
    // namespace scope, which is built before main, that ends the program at the start.
    for (const Shape& shape : table)
        if (!known().emplace(shape.name, shape).second)
            throw std::logic_error(std::string("two shapes are called ") + shape.name);
}

std::vector<std::string> shape_names() {
    std::vector<std::string> names;
    for (const auto& [name, shape] : known()) names.push_back(name);
    return names;
}

bool casts_shadow(std::string_view description) {
    const Words words(description);
    const auto found = known().find(words.name);
    return found != known().end() && (found->second.kind == Shape::Thing || found->second.kind == Shape::Surface ||
                                      words.has("pose"));  // then it is a person in the room, and not a portrait
}

bool covers_its_box(std::string_view description) {
    const auto found = known().find(Words(description).name);
    // A name that is not in the map can still be one of set's, and those count as covering their
    // box, just as paint() gives them the kind Place.
    if (found == known().end()) return set::exists(Words(description).name);
    return found->second.kind == Shape::Place || found->second.kind == Shape::Surface;
}

std::string shape_fault(std::string_view description) {
    std::string fault;
    std::set<std::string> asked;
    Words words(description);
    // Must be set before the first lookup: the checks below read from these two which keys were
    // asked for and what was wrong with a value.
    words.fault = &fault, words.asked = &asked;
    if (description.find(" shape:") != description.npos) return "states that are shapes need \" | \" between them";
    const auto found = known().find(words.name);
    // "fill" has no painter to run, so the keys that paint() reads for it are asked for by hand. A
    // new key there has to be named here too, or it is reported as useless.
    if (words.name == "fill") words.colour("colour", {}), words.number("alpha", 1);
    else if (found == known().end() && set::exists(words.name)) fault = set::fault_of(words);
    else if (found == known().end()) return "there is no shape \"" + words.name + "\"";
    else found->second.painter({words, 64, 64})({0, 0});  // only the painter knows its keys, and which are colours
    // Runs after the painter was built, since a key counts as useful only once something has asked
    // for it. An earlier fault is kept.
    for (const auto& [key, value] : words.values)
        if (fault.empty() && !asked.contains(key)) fault = "it has no use for " + key + "=" + value;
    return fault;
}

Pixels paint(std::string_view description, int width, int height, float scale) {
    const Words words(description);
    if (words.name == "fill") {
        // One pixel is enough for an even colour, so the caller gets a 1 x 1 picture whatever
        // width and height say.
        Pixels one(1, 1);
        Colour c = words.colour("colour", {0, 0, 0, 1});
        c.a = words.number("alpha", 1);
        one.data[0] = packed(c);
        one.opaque = c.a >= 1;
        return one;
    }
    const auto found = known().find(words.name);
    if (found == known().end() && !set::exists(words.name)) return {};
    const Shape shape = found == known().end() ? Shape{"", set::paint_set, Shape::Place} : found->second;
    const Sheet sheet{words, static_cast<float>(width) / scale, static_cast<float>(height) / scale, scale};
    const Painter painter = shape.painter(sheet);
    const auto at = [&](int x, int y, float in_x, float in_y) {
        // From window pixels to design pixels around the middle of the sheet: at width 200 and
        // scale 2 the sheet is 100 wide, and the centre of pixel 0 lies at 0.25 - 50 = -49.75.
        return painter({(static_cast<float>(x) + in_x) / scale - sheet.w / 2,
                        (static_cast<float>(y) + in_y) / scale - sheet.h / 2});
    };
    constexpr int band = 16;
    const auto each_row = [&](const std::function<void(int)>& row) {
        // Rounded up, so that the last, shorter band is not lost: 40 rows make 3 parts, the third
        // with rows 32 to 39. A row callback writes to its own row only.
        share((height + band - 1) / band, [&](int part) {
            for (int y = part * band; y < std::min(height, (part + 1) * band); ++y) row(y);
        });
    };
    Pixels rough(width, height);
    // Taken from the kind and not from the pixels, so painters of these two kinds have to fill
    // their whole box.
    rough.opaque = shape.kind == Shape::Place || shape.kind == Shape::Surface;
    each_row([&](int y) {
        for (int x = 0; x < width; ++x) rough.row(y)[x] = packed(at(x, y, 0.5f, 0.5f));
    });
    if (shape.fineness == 1) return rough;
    // Only where neighbours differ is there an edge that needs a closer look.
    const auto differ = [](std::uint32_t a, std::uint32_t b) {
        int most = 0;
        // Compares the four bytes one by one; a difference of 14 still passes as even, 15 is an
        // edge.
        for (int c = 0; c < 32; c += 8)
            most = std::max(most, std::abs(static_cast<int>(a >> c & 255) - static_cast<int>(b >> c & 255)));
        return most > 14;
    };
    // A copy, because the second pass compares with neighbours from the first. Refining in place
    // would make a pixel depend on which rows were done before it.
    Pixels out = rough;
    const float step = 1 / static_cast<float>(shape.fineness),
                count = static_cast<float>(shape.fineness * shape.fineness);
    each_row([&](int y) {
        const std::uint32_t *here = rough.row(y), *above = rough.row(std::max(0, y - 1)),
                            *below = rough.row(std::min(height - 1, y + 1));
        for (int x = 0; x < width; ++x) {
            const std::uint32_t p = here[x];
            if (!differ(p, above[x]) && !differ(p, below[x]) && !differ(p, here[std::max(0, x - 1)]) &&
                !differ(p, here[std::min(width - 1, x + 1)]))
                continue;
            Colour sum{0, 0, 0, 0};
            for (int i = 0; i < shape.fineness; ++i)
                for (int k = 0; k < shape.fineness; ++k) {
                    // Samples sit in the middle of their cells: a fineness of 3 puts them at 1/6,
                    // 1/2 and 5/6 of the pixel each way, nine in all.
                    const Colour c =
                        at(x, y, (static_cast<float>(k) + 0.5f) * step, (static_cast<float>(i) + 0.5f) * step);
                    sum = {sum.r + c.r * c.a, sum.g + c.g * c.a, sum.b + c.b * c.a, sum.a + c.a};
                }
            // Colour is averaged by alpha, so clear samples do not darken an edge: 3 opaque red
            // samples of 9 give pure red with alpha 1/3. Without any alpha there is nothing to
            // divide by.
            out.row(y)[x] = sum.a > 0 ? packed({sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / count}) : 0;
        }
    });
    return out;
}

}  // namespace desktop
