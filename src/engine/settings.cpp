/*
 * Turns the player's settings into lines of text and back, both driven by one table of names,
 * ranges, getters and setters. Saving builds the text from the getters; loading parses and checks
 * the whole text before the first setter runs, so a damaged file changes nothing. Disk errors that
 * arrive as std::system_error become sentences for the player.
 */
#include "engine/settings.hpp"

#include "engine/engine.hpp"
#include "engine/files.hpp"

#include <charconv>
#include <map>
#include <sstream>

namespace engine {

namespace {
// The file holds lines of "name = number".
struct Field {
    const char* name;
    // Both ends are allowed. Switches travel as 0 or 1, and their setters take anything above 0 as
    // on.
    float least, most;
    float (*get)(const Engine&);
    void (*set)(Engine&, float);
};
// The channel is a template argument so that the lambdas capture nothing and can become plain
// function pointers.
template <Sound::Channel channel> constexpr Field volume(const char* name) {
    return {name, 0, 1, [](const Engine& e) { return e.sounds.volume(channel); },
            [](Engine& e, float value) { e.sounds.volume(channel, value); }};
}
// clang-format off
constexpr Field fields[] = {
    volume<Sound::Soundtrack>("soundtrack"),
    volume<Sound::Ambience>("env"),
    volume<Sound::Effect>("sfx"),
    volume<Sound::Voice>("voice"),
    {"gamma", .5f, 1.5f,        [](const Engine& e) -> float { return e.settings.gamma; },            [](Engine& e, float v) { e.settings.gamma = v; }},
    {"fullscreen", 0, 1,        [](const Engine& e) -> float { return e.settings.fullscreen; },       [](Engine& e, float v) { e.set_screen(ScreenMode::Full, v > 0); }},
    {"widescreen", 0, 1,        [](const Engine& e) -> float { return e.settings.widescreen; },       [](Engine& e, float v) { e.set_screen(ScreenMode::Wide, v > 0); }},
    {"system_cursor", 0, 1,     [](const Engine& e) -> float { return e.settings.system_cursor; },    [](Engine& e, float v) { e.settings.system_cursor = v > 0; }},
    {"performance_mode", 0, 1,  [](const Engine& e) -> float { return e.settings.performance_mode > 0; }, [](Engine& e, float v) { e.settings.performance_mode = v > 0; }},
};
// clang-format on

std::string written(const Engine& engine) {
    std::string text;
    for (const Field& field : fields) {
        char number[32];
        text += std::string(field.name) + " = ";
        // to_chars writes the shortest form that reads back as the same float, whatever the
        // locale, and adds no closing zero; hence the append by pointers.
        text.append(number, std::to_chars(number, std::end(number), field.get(engine)).ptr) += '\n';
    }
    return text;
}

// All or nothing. Names that a later version adds are passed over.
bool take(Engine& engine, const std::string& text) {
    std::map<std::string, float> values;
    std::istringstream words(text);
    // Clearing number matters for a file cut off after "gamma =": a read at the end of the stream
    // leaves the string untouched, and the previous line's number would pass for this one.
    for (std::string name, equals, number; words >> name; number.clear()) {
        words >> equals >> number;
        const char* end = number.data() + number.size();
        const auto read = std::from_chars(number.data(), end, values[name]);
        // The number must be used up to its end, so "0.5x" is refused. Unknown names must have
        // this form too; of a repeated name the last value counts.
        if (equals != "=" || read.ec != std::errc{} || read.ptr != end) return false;
    }
    // Asked as "not within" so that "nan", which from_chars accepts, is refused along with a gamma
    // of 2.
    for (const Field& field : fields)
        if (const auto found = values.find(field.name);
            found != values.end() && !(found->second >= field.least && found->second <= field.most))
            return false;
    // Runs in table order, whatever the order in the file. A name the file lacks keeps its present
    // value.
    for (const Field& field : fields)
        if (values.contains(field.name)) field.set(engine, values[field.name]);
    // A file without a single entry counts as damaged.
    return !values.empty();
}
}  // namespace

std::string load_settings(Engine& engine, const std::filesystem::path& file) try {
    const std::optional<std::string> text = read_file(file);
    // A missing file and a good one both give the empty answer.
    if (!text || take(engine, *text)) return {};
    return "The settings in " + file.string() + " were damaged. Sound and screen are as they were at first.";
} catch (const std::system_error& e) {
    return "The settings in " + file.string() + " cannot be read (" + e.code().message() + ").";
}

std::string save_settings(const Engine& engine, const std::filesystem::path& file) try {
    // An unchanged file is not written again; a missing one never equals the text and so is made.
    if (const std::string text = written(engine); read_file(file) != text) replace_file(file, text);
    return {};
} catch (const std::system_error& e) {
    return "The settings cannot be saved in " + file.string() + " (" + e.code().message() + ").";
}

}  // namespace engine
