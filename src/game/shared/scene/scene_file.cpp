/*
 * Turns scene files into a list of lines that can be found by name, with places worked out from
 * feet, grids and the things below. A text line is multiplied if it has a range, read word by word
 * and entered under its name; a fault is reported and reading goes on with the next line. Lines
 * may lean on earlier ones, so their order counts. Once all are read, clutter is replaced by its
 * pieces, and only then do deep things and those on side walls get their eye.
 */
#include "game/shared/scene/scene_file.hpp"

#include "engine/report.hpp"
#include "game/shared/scene/clutter.hpp"
#include "game/shared/scene/flags.hpp"
#include "game/shared/scene/movements.hpp"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <fstream>
#include <utility>

namespace game {

namespace {
using engine::Kind;

constexpr float farthest = 20000, largest = 4000;  // in design pixels; a larger picture could not be painted in time

struct Fault {
    std::string what;
};

// Takes one line apart from front to back. It keeps only a view of the text, which must outlive
// it; the faults it throws begin with the current key.
class Words {
public:
    explicit Words(std::string_view line) : rest_(line) {}

    std::string key;  // whose values are being read

    std::string_view next() {
        const std::string_view word = peek();
        rest_.remove_prefix(word.size());
        return word;
    }
    std::string word() {
        if (peek().empty()) throw fault("needs a value");
        return std::string(next());
    }
    float number(float least = -farthest, float most = farthest) {
        const std::string text = word();
        const std::optional<float> value = as_number(text);
        if (!value) throw fault("needs a number, found \"" + text + "\"");
        // Written as a negation so that "nan", which from_chars accepts, is refused too: any
        // comparison with it is false.
        if (!(*value >= least && *value <= most))
            throw fault("must lie between " + std::to_string(static_cast<int>(least)) + " and " +
                        std::to_string(static_cast<int>(most)) + ", found " + text);
        return *value;
    }
    // "size 180" gives 180 by 180, "size 190 380" takes both. A second number outside the range is
    // a fault and not taken for the next key.
    engine::Point one_or_two(float least, float most) {
        const float first = number(least, most);
        return {first, as_number(peek()) ? number(least, most) : first};
    }
    float number_or(float otherwise) { return as_number(peek()) ? number() : otherwise; }
    std::string colour() {
        const std::string text = word();
        if (text.size() != 6 || text.find_first_not_of("0123456789abcdef") != text.npos)
            throw fault("needs a colour such as ffe1c8, found \"" + text + "\"");
        return text;
    }
    template <class Value> Value one_of(std::initializer_list<std::pair<std::string_view, Value>> known) {
        const std::string text = word();
        std::string names;
        for (const auto& [name, value] : known) {
            if (name == text) return value;
            names += (names.empty() ? "" : ", ") + std::string(name);
        }
        throw fault("does not know \"" + text + "\", only " + names);
    }
    std::string movement() {
        const std::string text = word();
        if (!find_movement(text)) throw fault("does not know \"" + text + "\"");
        return text;
    }
    unsigned flag() {
        using namespace story;
        return one_of<Flag>(
            {{"visible", Visible}, {"active", Active}, {"input", Input}, {"opaque", Opaque}, {"drag", Drag}});
    }
    Kind kind() {
        return one_of<Kind>({{"sprite", Kind::Sprite},
                             {"animation", Kind::Animation},
                             {"video", Kind::Video},
                             {"text", Kind::Text},
                             {"entry", Kind::Entry},
                             {"timer", Kind::Timer},
                             {"particles", Kind::Particles},
                             {"grid", Kind::Grid}});
    }
    std::string rest() {
        if (peek().empty()) throw fault("needs a value");
        // Emptying rest_ makes the next key empty, which ends the loop in read_line. The cut at
        // the end also drops the "\r" of a file with Windows line ends.
        const std::string_view all = std::exchange(rest_, {});
        return std::string(all.substr(0, all.find_last_not_of(blanks) + 1));
    }

private:
    static constexpr const char* blanks = " \t\r";

    std::string_view peek() {
        // With nothing but blanks left the search gives npos, and remove_prefix must not go beyond
        // the size; the minimum turns that into "drop all".
        rest_.remove_prefix(std::min(rest_.size(), rest_.find_first_not_of(blanks)));
        return rest_.substr(0, rest_.find_first_of(blanks));
    }
    // The whole word has to be a number: "12px" is none, so an optional value is left unread
    // there.
    static std::optional<float> as_number(std::string_view text) {
        float value = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        return error == std::errc{} && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
    }
    Fault fault(const std::string& what) const { return {"\"" + key + "\" " + what}; }

    std::string_view rest_;
};

// With owner "light" and suffix "_scr", "spr_light_lamp" has from = 4 and to = 9, and the suffix
// goes in at 9. "spr_lighthouse" stays, as an "h" follows the owner. Without any "_" from wraps
// round to 0, and the name is left alone.
std::string renamed(std::string name, const SceneFile::Variant& variant) {
    const std::size_t from = name.find('_') + 1, to = from + variant.owner.size();
    if (from > 0 && name.compare(from, variant.owner.size(), variant.owner) == 0 &&
        (to == name.size() || name[to] == '_'))
        name.insert(to, variant.suffix);
    return name;
}

constexpr engine::Point room_eye{512, 330}, zone_eye{0, -420};  // a close-up is seen from above

// Where things stand on it. Painted furniture shows its top within its picture, a deep front above it.
engine::Point top_of(const SceneLine& below) {
    // Needs both place and size. A thing at height 500 and 200 high has its top at 500 - 76 = 424;
    // with deep 50 it is 500 - 100 - 4 = 396.
    return {below.at->x, below.at->y - below.size->y * (below.deep > 0 ? 0.5f : 0.38f) - below.deep * 0.08f};
}

// "spr_cell{1..3} text ={}" is three lines. Any other line is itself.
std::vector<std::string> repeated(const std::string& text) {
    const std::size_t open = text.find('{'), close = text.find('}');
    if (open == text.npos) return {text};
    int first = 0, last = 0;
    // At most three characters are read for each bound, so a slip of the pen cannot ask for more
    // than about a thousand lines.
    if (close == text.npos || std::sscanf(text.c_str() + open, "{%3d..%3d}", &first, &last) != 2 || last < first)
        throw Fault{"a repeated line needs a range such as {1..25} in its name"};
    std::vector<std::string> lines;
    for (int number = first; number <= last; ++number) {
        std::string line = text.substr(0, open) + "{}" + text.substr(close + 1);
        // The range itself has become "{}" by now, so name and values are filled alike. Digits
        // bring in no new braces, so the search comes to an end.
        for (std::size_t at; (at = line.find("{}")) != line.npos;) line.replace(at, 2, std::to_string(number));
        lines.push_back(std::move(line));
    }
    return lines;
}

// `index` counts the copies of a repeated line.
SceneLine read_line(const std::string& text, int index, const SceneFile& earlier, const SceneFile::Variant& variant) {
    Words words(text);
    SceneLine line;
    // Kept aside because `front` overwrites the whole line, name included.
    const std::string own_name = line.name = renamed(std::string(words.next()), variant);
    std::optional<engine::Point> foot, step;
    for (std::string& key = words.key; !(key = words.next()).empty();) {
        // Braces evaluate from left to right, so X is read before Y; as arguments in round
        // brackets the order would be open.
        if (key == "at") line.at = engine::Point{words.number(), words.number()};
        else if (key == "foot") foot = engine::Point{words.number(), words.number()};
        else if (key == "upon") {
            const std::string name = renamed(words.word(), variant);
            const SceneLine* below = earlier.find(name);
            if (!below || !below->at || !below->size)
                throw Fault{"\"upon\" needs an earlier line with a place and a size, found \"" + name + "\""};
            // The foot counts in the same coordinates as the thing below, hence the line also goes
            // into that one's parent unless it has named its own by now.
            foot = engine::Point{top_of(*below).x + words.number(), top_of(*below).y + words.number_or(0)};
            if (line.in.empty()) line.in = below->in;
        } else if (key == "grid") {
            // At least 1, since it divides. With "grid 3 60 60" the fifth copy has index 4: column
            // 1, row 1, so it moves by 60, 60.
            const int columns = static_cast<int>(words.number(1));
            step = engine::Point{words.number() * static_cast<float>(index % columns),
                                 words.number() * static_cast<float>(index / columns)};
        } else if (key == "lies") line.rest = engine::Pose::Lies;
        else if (key == "wall") line.rest = engine::Pose::OnSideWall;
        else if (key == "deep") line.deep = words.number(0, 250);
        else if (key == "clutter" || key == "heap")
            line.clutter = {static_cast<int>(words.number(1, 200)), words.number(8, 300), key == "heap"};
        else if (key == "front") {
            const std::string name = renamed(words.word(), variant);
            const SceneLine* whole = earlier.find(name);
            if (!whole) throw Fault{"\"front\" needs an earlier line, found \"" + name + "\""};
            // Values written before `front` are lost in this copy, those written after it replace
            // the copied ones.
            line = *whole;
            line.name = own_name;
            line.inherits.clear();
            line.front = words.number(0, 1);
        } else if (key == "size") line.size = words.one_or_two(0, largest);
        else if (key == "scale") line.scale = words.one_or_two(-20, 20);
        else if (key == "rect")
            line.rect = engine::Rect{words.number(), words.number(), words.number(0), words.number(0)};
        else if (key == "in") line.in = renamed(words.word(), variant);
        else if (key == "from") line.from = words.word();
        else if (key == "until") line.until = words.word();
        else if (key == "inherits") {
            line.inherits = renamed(words.word(), variant);
            line.wears = static_cast<int>(words.number_or(SceneLine::all));
        } else if (key == "light") line.light = words.colour();
        else if (key == "moves") line.moves = words.movement();
        else if (key == "text") line.text = words.word();
        else if (key == "letters") line.letters = words.number(4, 300);
        else if (key == "wrap") line.wrap = words.number(0, largest);
        else if (key == "z") line.z = words.number();
        else if (key == "turn") line.turn = words.number();
        else if (key == "alpha") line.alpha = words.number(0, 1);
        else if (key == "seconds") line.seconds = words.number(0, 3600);
        else if (key == "frames") line.frames = static_cast<int>(words.number(1));
        else if (key == "blend") line.blend = static_cast<int>(words.number(0, 2));
        else if (key == "kind") line.kind = words.kind();
        else if (key == "on") line.on |= words.flag();
        else if (key == "off") line.off |= words.flag();
        else if (key == "picture") line.picture = words.rest();
        else if (key == "backdrop") line.backdrop = words.rest();
        else throw Fault{"unknown word \"" + key + "\""};
    }
    // Checked after the loop, so that `size` may follow `foot`; the next step reads the size
    // without asking again.
    if ((foot || line.clutter) && !line.size) throw Fault{"what stands or is cluttered needs its \"size\""};
    if (foot) {
        // Places are middles: "foot 300 560 size 120" puts it at 300, 500. What lies flat has its
        // middle on the foot itself.
        line.at = engine::Point{foot->x, foot->y - (line.rest == engine::Pose::Lies ? 0 : line.size->y / 2)};
        if (line.rest == engine::Pose::Hangs) line.rest = engine::Pose::Stands;
    }
    if (step && !line.at) throw Fault{"\"grid\" needs the place of the first"};
    // Comes last, so that a grid moves places that were worked out from a foot as well.
    if (step) line.at->x += step->x, line.at->y += step->y;
    return line;
}

}  // namespace

SceneFile::SceneFile(std::filesystem::path path, const Variant& variant) : path_(std::move(path)) {
    std::error_code no_folder;
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(path_, no_folder))
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    // A plain file cannot be opened as a folder, and this error tells the two apart. A path that
    // does not exist ends here too and yields no lines.
    if (no_folder) files = {path_};
    // A folder is listed in no certain order, but `upon`, `front` and doubled names depend on
    // which line came earlier.
    std::sort(files.begin(), files.end());
    for (const std::filesystem::path& file : files) read(file, variant);
    spread_clutter();
    for (SceneLine& line : lines_) {
        if (line.rest != engine::Pose::OnSideWall && line.deep == 0) continue;
        const auto [place, at] = whereabouts(line);
        const engine::Point eye = place.starts_with("zz_") ? zone_eye : room_eye;
        // Seen from the thing's own middle: in a room, one at 200, 400 gets 512 - 200 = 312 and
        // 330 - 400 = -70.
        line.eye = {eye.x - at.x, eye.y - at.y};
    }
}

// Builds a second list, because clutter_of still looks things up in the old one. The cluttered
// line itself is dropped for its pieces, and `used` is shared by all of them. Positions shift, so
// by_name_ has to be built anew afterwards.
void SceneFile::spread_clutter() {
    std::vector<SceneLine> all;
    std::map<std::string, int> used;
    for (const SceneLine& line : lines_) {
        if (!line.clutter) all.push_back(line);
        else
            for (SceneLine& piece : clutter_of(line, *this, used)) all.push_back(std::move(piece));
    }
    lines_ = std::move(all);
    by_name_.clear();
    for (std::size_t i = 0; i < lines_.size(); ++i) by_name_.emplace(lines_[i].name, i);
}

SceneFile::Whereabouts SceneFile::whereabouts(const SceneLine& line) const {
    const auto is_place = [](const std::string& name) { return name.starts_with("zz_") || name.starts_with("still_"); };
    Whereabouts found;
    const SceneLine* outermost = &line;
    for (std::size_t steps = 0; steps < lines_.size(); ++steps) {  // things may lie in each other by mistake
        // Each place counts from the middle of what holds it, so a thing at 10, -20 in one at 100,
        // 50 is at 110, 30.
        if (outermost->at) found.at.x += outermost->at->x, found.at.y += outermost->at->y;
        if (is_place(outermost->in)) return {outermost->in, found.at};
        const SceneLine* above = find(outermost->in);
        if (!above) break;
        outermost = above;
    }
    // No parent named the place, so the outermost name is tried, longest beginning first:
    // "spr_stand_box_lid" asks for "zz_stand_box", then "zz_stand". The bare "zz" is never asked
    // for, and without a match the place stays "", the room.
    const std::string zone = "zz" + outermost->name.substr(std::min(outermost->name.find('_'), outermost->name.size()));
    for (std::size_t end = zone.rfind('_'); end > 2 && end != zone.npos; end = zone.rfind('_', end - 1))
        if (find(zone.substr(0, end))) return {zone.substr(0, end), found.at};
    return found;
}

// A room without a file stands as its rows place it.
void SceneFile::read(const std::filesystem::path& file, const Variant& variant) {
    std::ifstream in(file);
    std::string text;
    // Counts blank lines and remarks too, so that a report names the right line.
    for (int number = 1; std::getline(in, text); ++number) {
        const std::size_t first = text.find_first_not_of(" \t\r");
        if (first == text.npos || text[first] == '#') continue;
        try {
            for (int index = 0; const std::string& copy : repeated(text)) {
                SceneLine line = read_line(copy, index++, *this, variant);
                // The index is the place that push_back is about to fill, so the two belong
                // together. Of two equal names the first stays, even across files. A fault in one
                // copy of a repeated line keeps the copies before it and skips those after it.
                if (!by_name_.emplace(line.name, lines_.size()).second)
                    throw Fault{"\"" + line.name + "\" is placed a second time"};
                lines_.push_back(std::move(line));
            }
        } catch (const Fault& fault) {
            engine::report(file.string() + ":" + std::to_string(number) + ": " + fault.what);
        }
    }
}

// The pointer goes into lines_ and is good only until that list grows or is replaced.
const SceneLine* SceneFile::find(const std::string& name) const {
    const auto found = by_name_.find(name);
    return found == by_name_.end() ? nullptr : &lines_[found->second];
}

}  // namespace game
