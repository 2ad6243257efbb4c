/*
 * Reads a scene file into a list of lines that can be looked up by name. The first word of a line
 * is the name, and the key words after it take their values until the line ends. A bad line throws
 * a Fault, which the constructor's loop catches and reports with path and line number, so the
 * lines after it are still read. The list keeps the order of the file, and a map beside it holds
 * the place of a name in the list.
 */
#include "game/levels/common/scenery/scene_file.hpp"

#include "engine/report.hpp"

#include <charconv>
#include <fstream>
#include <sstream>

namespace game {

namespace {
struct Fault {
    std::string what;
};

class Words {
public:
    explicit Words(const std::string& line) : in_(line) {}
    bool next(std::string& word) { return static_cast<bool>(in_ >> word); }
    std::string word(const std::string& key) {
        std::string word;
        if (!next(word)) throw Fault{"\"" + key + "\" needs a value"};
        return word;
    }
    // The number has to use up the whole word, so "12px" is refused instead of being read as 12.
    float number(const std::string& key) {
        const std::string text = word(key);
        float value = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        if (error != std::errc{} || end != text.data() + text.size())
            throw Fault{"\"" + key + "\" needs a number, found \"" + text + "\""};
        return value;
    }
    // Looks one word ahead, because a width may be followed by a height or by the next key. In
    // "size 180 picture x" the word "picture" is no number, so the position goes back and read()
    // meets it as a key.
    std::optional<float> maybe_number() {
        const auto before = in_.tellg();
        std::string text;
        float value = 0;
        if (in_ >> text) {
            const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
            if (error == std::errc{} && end == text.data() + text.size()) return value;
        }
        // A stream that has failed ignores a seek, so the failure is cleared first.
        in_.clear();
        in_.seekg(before);
        return std::nullopt;
    }
    // Takes spaces and further key words along with the value, so nothing after it on the line is
    // read as a key.
    std::string rest(const std::string& key) {
        std::string text;
        std::getline(in_ >> std::ws, text);
        if (text.empty()) throw Fault{"\"" + key + "\" needs a value"};
        return text;
    }

private:
    std::istringstream in_;
};

SceneLine read(const std::string& text) {
    Words words(text);
    SceneLine line;
    words.next(line.name);
    for (std::string key; words.next(key);) {
        if (key == "at") {
            const float x = words.number(key);
            line.at = engine::Point{x, words.number(key)};
        } else if (key == "size") {
            const float w = words.number(key);
            // "size 180" gives 180 by 180, "size 180 90" gives 180 by 90.
            line.size = engine::Point{w, words.maybe_number().value_or(w)};
        } else if (key == "in") line.in = words.word(key);
        else if (key == "light") line.light = words.word(key);
        else if (key == "text") line.text = words.word(key);
        else if (key == "z") line.z = words.number(key);
        else if (key == "turn") line.turn = words.number(key);
        else if (key == "seconds") line.seconds = words.number(key);
        else if (key == "frames") line.frames = static_cast<int>(words.number(key));
        else if (key == "on") line.on += words.word(key) + " ";
        else if (key == "off") line.off += words.word(key) + " ";
        else if (key == "picture") line.picture = words.rest(key);
        else if (key == "backdrop") line.backdrop = words.rest(key);
        else
            throw Fault{
                "unknown word \"" + key +
                "\"; known are at, size, in, light, text, z, turn, seconds, frames, on, off, picture, backdrop"};
    }
    return line;
}
}  // namespace

SceneFile::SceneFile(std::filesystem::path path) : path_(std::move(path)) {
    std::ifstream in(path_);
    if (!in) return;  // a room without a file stands as its rows place it
    std::string text;
    for (int number = 1; std::getline(in, text); ++number) {
        // The test for an empty line comes first, since the second one would otherwise index with
        // npos.
        if (text.find_first_not_of(" \t\r") == text.npos || text[text.find_first_not_of(" \t")] == '#') continue;
        try {
            SceneLine line = read(text);
            if (by_name_.contains(line.name)) throw Fault{"\"" + line.name + "\" is placed a second time"};
            // An index and not a pointer, as the list moves its lines when it grows. It has to be
            // taken before the line is added.
            by_name_[line.name] = lines_.size();
            lines_.push_back(std::move(line));
        } catch (const Fault& fault) {
            engine::report(path_.string() + ":" + std::to_string(number) + ": " + fault.what);
        }
    }
}

// Null for a name without a line. The pointer leads into lines_ and is good for as long as that
// list is unchanged.
const SceneLine* SceneFile::find(const std::string& name) const {
    const auto found = by_name_.find(name);
    return found == by_name_.end() ? nullptr : &lines_[found->second];
}

}  // namespace game
