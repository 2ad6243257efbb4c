// Reads a set's file: one line for a solid or a row of them, a lamp, the air, the sky.
#include "desktop/paint/set/set.hpp"
#include "engine/assets.hpp"

#include <fstream>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace desktop::set {

namespace {
// The words of one line. Each can be taken once, so that what is left over is a slip of the pen.
class Line {
public:
    // Everything from the first # on is dropped. Each remaining word is split at its first equals
    // sign, so row=4,0,0,2 is kept under the key row wherever it stands in the line, and a key
    // given twice keeps its last value.
    explicit Line(const std::string& text) {
        std::istringstream in(text.substr(0, text.find('#')));
        for (std::string word; in >> word;)
            if (const auto equals = word.find('='); equals == word.npos) plain_.push_back(word);
            else keys_[word.substr(0, equals)] = word.substr(equals + 1);
    }
    // Taken plain words stay in plain_, so this tells a blank line from a full one only before
    // reading starts; read() asks it right after taking when= and unless=.
    bool empty() const { return plain_.empty() && keys_.empty(); }
    std::string word() {
        if (next_ == plain_.size()) throw std::runtime_error("too few words");
        return plain_[next_++];
    }
    float number() { return as_number(word()); }
    // Braces fix the order from left to right, so the three words are surely taken as x, y and z.
    // Arguments in round brackets would give no such promise.
    Vec place() { return {number(), number(), number()}; }
    Colour colour() {
        // The six lower-case digits are checked before std::stoul sees them, because its own
        // exceptions are logic errors, which the handler in read() does not catch.
        const std::string text = word();
        if (text.size() != 6 || text.find_first_not_of("0123456789abcdef") != text.npos)
            throw std::runtime_error(text + " is no colour");
        return light_of(hex(static_cast<unsigned>(std::stoul(text, nullptr, 16))));
    }
    Colour light() {
        // The colour is taken in a statement of its own, since the two sides of a multiplication
        // may be worked out in either order and the strength stands after the colour.
        const Colour tint = colour();
        return tint * number();
    }
    std::string text(const std::string& key) {
        // Taking the key out of the map is what lets finish() report the keys that nobody asked
        // for. A missing key and one with nothing after its equals sign look the same here.
        auto found = keys_.extract(key);
        return found ? found.mapped() : "";
    }
    // Empty when the key is missing.
    std::vector<float> numbers(const std::string& key, std::size_t count) {
        std::vector<float> all;
        std::istringstream in(text(key));
        // An empty piece between two commas reaches as_number() and is a fault, while a missing
        // key yields no pieces at all and so an empty list.
        for (std::string one; std::getline(in, one, ',');) all.push_back(as_number(one));
        if (!all.empty() && all.size() != count)
            throw std::runtime_error(key + " wants " + std::to_string(count) + " numbers");
        return all;
    }
    float number(const std::string& key, float otherwise) {
        const auto all = numbers(key, 1);
        return all.empty() ? otherwise : all[0];
    }
    std::optional<Point> point(const std::string& key) {
        const auto all = numbers(key, 2);
        return all.empty() ? std::nullopt : std::optional(Point{all[0], all[1]});
    }
    void finish() const {
        // Must come after each key the line may carry has been asked for; a key asked for later
        // would be reported here as unknown.
        if (next_ < plain_.size()) throw std::runtime_error("what is " + plain_[next_] + "?");
        if (!keys_.empty()) throw std::runtime_error("what is " + keys_.begin()->first + "?");
    }

private:
    static float as_number(const std::string& text) {
        char* end = nullptr;
        const float value = std::strtof(text.c_str(), &end);
        // strtof stops at the first character it can't use, so 1.5m leaves the m behind and is
        // refused. Empty text needs its own test, because there the end already points at the
        // closing zero.
        if (text.empty() || *end) throw std::runtime_error(text + " is no number");
        return value;
    }
    std::vector<std::string> plain_;
    std::map<std::string, std::string> keys_;
    std::size_t next_ = 0;
};

// Turns the solid in the plane of two of the set's axes.
void turn(Solid& solid, float Vec::*a, float Vec::*b, float degrees) {
    // A positive angle swings axis a towards axis b: at 90 degrees in x and y, an across of (1, 0,
    // 0) becomes (0, 1, 0). The centre stays where it is.
    const float angle = degrees * std::numbers::pi_v<float> / 180, c = std::cos(angle), s = std::sin(angle);
    for (Vec* axis : {&solid.across, &solid.up, &solid.deep}) {
        // Both new parts need both old ones, so the axis is copied before its first part is
        // overwritten.
        const Vec was = *axis;
        axis->*a = was.*a * c - was.*b * s;
        axis->*b = was.*a * s + was.*b * c;
    }
}

Vec cross(Vec a, Vec b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

Solid between_two_points(Line& line, Solid::Form form) {
    // The words are two end points and then the full thickness, which is halved because a solid
    // keeps half sizes. The solid's own y runs from the first point to the second.
    const Vec from = line.place(), to = line.place();
    const float radius = line.number() / 2;
    Solid solid;
    solid.form = form;
    solid.centre = (from + to) * 0.5f, solid.half = {radius, length(to - from) / 2, radius};
    solid.up = unit(to - from);
    // The helper axis must not lie along the rod, or the cross product would shrink to nothing;
    // hence the y axis for rods that run mostly into the picture. An upright rod gets across (1,
    // 0, 0) and then deep (0, 0, 1), the same axes as an unturned box.
    solid.across = unit(cross(solid.up, std::abs(solid.up.z) > 0.9f ? Vec{0, 1, 0} : Vec{0, 0, 1}));
    solid.deep = cross(solid.across, solid.up);
    return solid;
}

Solid within_a_box(Line& line, const std::string& kind) {
    static const std::map<std::string, Solid::Form> forms = {{"box", Solid::Box},
                                                             {"post", Solid::Post},
                                                             {"wheel", Solid::Post},
                                                             {"ball", Solid::Ball},
                                                             {"roof", Solid::Roof}};
    Solid solid;
    // Cut-outs are looked up before the forms, so a name found in both would give a flat figure.
    solid.cutout = cutout_called(kind);
    if (!solid.cutout && !forms.contains(kind)) throw std::runtime_error("what is " + kind + "?");
    solid.form = solid.cutout ? Solid::Flat : forms.at(kind);
    for (float Vec::*axis : {&Vec::x, &Vec::y, &Vec::z}) {
        // The two ends may come in either order: 2 and -1 give the middle 0.5 and the half size
        // 1.5.
        const float from = line.number(), to = line.number();
        solid.centre.*axis = (from + to) / 2, solid.half.*axis = std::abs(to - from) / 2;
    }
    const auto hole = line.numbers("hole", 4);
    // Figures spread over their own x, and holes and wheels run through their own depth. If the
    // box is longer in z than in x, its axes are therefore exchanged: half sizes of 0.1 in x and 3
    // in z become 3 across and 0.1 deep.
    const bool sideways = solid.half.x < solid.half.z && (solid.cutout || !hole.empty() || kind == "wheel");
    if (sideways) {
        std::swap(solid.half.x, solid.half.z);
        solid.across = {0, 0, 1}, solid.deep = {-1, 0, 0};
    }
    // A post's length is its own y, so a wheel needs its thin direction there. A cut-out without
    // height lies flat, and its figure then reaches along the depth instead of upward.
    if (kind == "wheel" || (solid.cutout && solid.half.y == 0)) {
        std::swap(solid.half.y, solid.half.z);
        std::swap(solid.up, solid.deep);
    }
    // The file gives a hole in the set's metres, while pass_hole() counts from the solid's centre.
    // For a wall from 0 to 6 in x and 0 to 3 in y, hole=1,2,0,2.1 becomes middle -1.5, half 0.5,
    // low -1.5 and high 0.6.
    if (!hole.empty())
        solid.hole = {(hole[0] + hole[1]) / 2 - (sideways ? solid.centre.z : solid.centre.x),
                      (hole[1] - hole[0]) / 2,
                      hole[2] - solid.centre.y,
                      hole[3] - solid.centre.y,
                      line.number("every", 0),
                      line.number("round", 0) > 0};
    return solid;
}

void add(Set& set, Solid solid) {
    // The seed comes from the place alone, so a solid keeps it from one reading to the next. It
    // lies between 0 and 996: a centre of (1, 0.5, 2) gives 225.
    solid.seed = static_cast<int>(std::abs(solid.centre.x * 37 + solid.centre.z * 91 + solid.centre.y * 13)) % 997;
    // A post may be wider at its top than at its foot, and the bounds have to hold the wider end.
    // Each corner goes through the solid's own axes, so this must come after the last turn.
    const float wide = std::max(1.f, solid.top);
    for (const float x : {-wide, wide})
        for (const float y : {-1.f, 1.f})
            for (const float z : {-wide, wide})
                solid.bounds.add(solid.centre + solid.outward({solid.half.x * x, solid.half.y * y, solid.half.z * z}));
    set.solids.push_back(solid);
}

// The places at which a line stands, from its own on.
std::vector<Vec> copies(Line& line) {
    const auto row = line.numbers("row", 4), rows = line.numbers("rows", 4);
    std::vector<Vec> all = {{}};
    for (const auto& repeat : {row, rows}) {
        // The places found so far are copied, because the loop adds to the list it would otherwise
        // be walking through. The second repeat thus multiplies the first: 4 in row and 3 in rows
        // make 12 places.
        const std::vector<Vec> first = all;
        // Counting starts at 1 since the line's own place is already in the list: row=4,0,0,2
        // yields the depths 0, 2, 4 and 6.
        for (float i = 1; !repeat.empty() && i < repeat[0]; ++i)
            for (const Vec& one : first) all.push_back(one + Vec{repeat[1], repeat[2], repeat[3]} * i);
    }
    return all;
}

void read_solid(Set& set, Line& line, const std::string& kind) {
    Solid solid = kind == "rod"    ? between_two_points(line, Solid::Post)
                  : kind == "spar" ? between_two_points(line, Solid::Box)
                                   : within_a_box(line, kind);
    const std::string stuff = line.word();
    solid.stuff = stuff_called(stuff);
    if (!solid.stuff) throw std::runtime_error("what is " + stuff + "?");
    solid.colour = line.colour();
    solid.scale = line.number("scale", 1), solid.shine = line.number("shine", 0), solid.gloss = line.number("gloss", 0);
    solid.snow = line.number("snow", 0), solid.top = line.number("top", 1), solid.thick = line.number("thick", 0.04f);
    solid.count = line.point("count").value_or(Point{1, 1});
    // A solid that shines casts no shadow unless the line asks for one with shadow=1.
    solid.casts = line.number("shadow", solid.shine > 0 ? 0 : 1) > 0;
    // These three turns go about the set's axes and not the solid's, so their order matters: the
    // last one swings the solid with its tilt and lean already in it.
    turn(solid, &Vec::x, &Vec::y, line.number("tilt", 0));
    turn(solid, &Vec::y, &Vec::z, line.number("lean", 0));
    turn(solid, &Vec::x, &Vec::z, line.number("turn", 0));
    const bool twin = line.number("twin", 0) > 0;
    const float vary = line.number("vary", 0), stray = line.number("stray", 0);
    const auto places = copies(line);
    // The leftovers are checked before the first solid is added, so that a slip in the line leaves
    // none of its row in the set.
    line.finish();
    // Numbers for the luck start from the solid's place, so each reading gives the same
    // variations. Within the line every piece raises the count, a twin included, and so draws its
    // own.
    int count = static_cast<int>(std::abs(solid.centre.x * 10 + solid.centre.z * 7));
    for (const Vec& offset : places)
        for (int side = 0; side <= int{twin}; ++side) {
            Solid one = solid;
            // The count is raised once, when the lambda is made, and kept in n; the four draws for
            // a piece differ only in `which`. A chance of 0.5 becomes 0, which changes nothing.
            const auto luck = [&, n = ++count](int which) { return 2 * chance(n, which) - 1; };
            one.half = solid.half * (1 + vary * luck(0));
            // The centre rises by as much as the half height grew, so an upright piece keeps its
            // foot on the floor: a half height going from 1 to 1.2 lifts it by 0.2. Straying is
            // sideways and in depth only.
            one.centre = solid.centre + offset + Vec{stray * luck(1), one.half.y - solid.half.y, stray * luck(2)};
            one.colour = solid.colour * (1 + vary * luck(3));
            // The twin is a mirror image across x = 0. Its axes are mirrored along with its
            // centre, so that a piece leaning outward on one side leans outward on the other as
            // well.
            if (side == 1)
                for (Vec* v : {&one.centre, &one.across, &one.up, &one.deep}) v->x = -v->x;
            add(set, one);
        }
}

void read_lamp(Set& set, Line& line) {
    Lamp lamp{line.place(), line.light(), line.number("reach", 1.5f), line.number("halo", 0),
              line.number("shadow", 0) > 0};
    const bool twin = line.number("twin", 0) > 0;
    const auto places = copies(line);
    // As with solids, this stands before the first lamp is stored, so a faulty line adds none.
    line.finish();
    for (const Vec& offset : places) {
        Lamp one = lamp;
        one.at = lamp.at + offset;
        set.lamps.push_back(one);
        // The list holds a copy already, so flipping x here touches only the twin that may follow.
        one.at.x = -one.at.x;
        if (twin) set.lamps.push_back(one);
    }
}

void read_line(Set& set, Line& line) {
    const std::string kind = line.word();
    if (kind == "lamp") {
        read_lamp(set, line);
    } else if (kind == "beam") {
        set.beams.push_back({{line.number(), line.number()},
                             {line.number(), line.number()},
                             line.number(),
                             line.number(),
                             line.light()});
    } else if (kind == "sky") {
        set.sky = {line.colour(),           line.colour(),           line.point("moon"),
                   line.point("bolt"),      line.number("stars", 0), line.number("clouds", 0),
                   line.number("aurora", 0)};
    } else if (kind == "air") {
        // The two colours and the sight must be given, in this order. The rest fall back to 0, so
        // a second air line also wipes out the weather of the first.
        set.shade = line.colour(), set.haze = line.colour(), set.sight = line.number();
        set.mist = line.number("mist", 0), set.flakes = line.number("flakes", 0);
        set.rain = line.number("rain", 0), set.motes = line.number("motes", 0);
    } else {
        // Any other first word is tried as a solid, and within_a_box() throws if it knows no such
        // form or cut-out.
        read_solid(set, line, kind);
    }
    line.finish();
}

std::filesystem::path assets_folder = engine::assets();

std::filesystem::path file_of(std::string_view name) { return assets_folder / "sets" / (std::string(name) + ".txt"); }
}  // namespace

void use_assets(const std::filesystem::path& folder) { assets_folder = folder; }

Set read(std::istream& in, const Words& asked) {
    Set set;
    int number = 0;
    for (std::string text; std::getline(in, text);) {
        // Skipped lines count too, so that the number in a fault is the one an editor shows.
        ++number;
        Line line(text);
        // Both are taken before the line is looked at, or finish() would report them as unknown
        // words.
        const std::string when = line.text("when"), unless = line.text("unless");
        const bool wanted = when.empty() || asked.number(when, 0) > 0, unwanted = asked.number(unless, 0) > 0;
        if (line.empty() || !wanted || unwanted) continue;
        // A fault ends its own line only; it is noted with the line's number and reading goes on.
        try {
            read_line(set, line);
        } catch (const std::runtime_error& fault) {
            set.faults.push_back("line " + std::to_string(number) + ": " + fault.what());
        }
    }
    // Both groups keep the order of the file among themselves.
    std::stable_partition(set.lamps.begin(), set.lamps.end(), [](const Lamp& lamp) { return lamp.casts; });
    // Nearest first, by the front of the bounds that add() worked out; solids that begin at the
    // same depth stay in the order of the file.
    std::stable_sort(set.solids.begin(), set.solids.end(),
                     [](const Solid& a, const Solid& b) { return a.bounds.low.z < b.bounds.low.z; });
    return set;
}

Set load(const Words& asked) {
    // If the file can't be opened, the first getline fails and the set comes back without solids
    // or faults, so exists() is the one to ask beforehand.
    std::ifstream in(file_of(asked.name));
    return read(in, asked);
}

bool exists(std::string_view name) { return std::filesystem::is_regular_file(file_of(name)); }

// Reads the whole file afresh for the wanted keys, so lines that when= or unless= leave out are
// not checked.
std::string fault_of(const Words& asked) {
    for (const char* of_the_camera : {"x", "y", "high", "bright", "patch"}) asked.number(of_the_camera, 0);
    const Set set = load(asked);
    return set.faults.empty() ? "" : file_of(asked.name).string() + ", " + set.faults.front();
}

}  // namespace desktop::set
