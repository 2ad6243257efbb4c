/*
 * Reads a tune from a text file and plays it. Reader goes through the file line by line and fills
 * the parts, their lines of tones and the turns in which the parts are played; play then walks
 * turns, lines and tones, and lays each note into a Tape. Heights are half tones from a4, and
 * times are counted in bars until play turns them into seconds. In the file a "part" comes first,
 * then its "chords", then the instruments that lean on them, and "play" after the parts it names.
 */
#include "desktop/sound/tune.hpp"

#include "desktop/sound/instruments.hpp"
#include "engine/report.hpp"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace desktop {

namespace {
using Words = std::vector<std::string>;

// An empty piece in the middle is kept, but not one after the last separator: "a||b" gives three
// pieces, "a|" only one.
Words split(const std::string& text, char at) {
    Words parts;
    std::istringstream in(text);
    for (std::string part; std::getline(in, part, at);) parts.push_back(part);
    return parts;
}
Words words_of(const std::string& text) {
    std::istringstream in(text);
    return Words(std::istream_iterator<std::string>(in), {});
}

// "f#" or "bb" at the start, in half tones above c; `at` moves behind it.
int class_of(const std::string& name, std::size_t& at) {
    constexpr int above_c[] = {9, 11, 0, 2, 4, 5, 7};  // a to g
    if (at >= name.size() || std::tolower(name[at]) < 'a' || std::tolower(name[at]) > 'g')
        throw std::invalid_argument("\"" + name + "\" is no tone");
    int height = above_c[std::tolower(name[at++]) - 'a'];
    // Each further sign moves the height by one: "f#" is 5 and 1, "bb" is 11 less 1. "cb" gives
    // -1, so the result may leave the octave, and a caller that needs 0 to 11 has to wrap it.
    for (; at < name.size() && (name[at] == '#' || name[at] == 'b'); ++at) height += name[at] == '#' ? 1 : -1;
    return height;
}

float tone_of(const std::string& name) {
    std::size_t at = 0;
    const int height = class_of(name, at);
    if (at + 1 != name.size() || !std::isdigit(static_cast<unsigned char>(name[at])))
        throw std::invalid_argument("\"" + name + "\" wants an octave, as in \"a4\"");
    // "a4" gives 0, and "c5" gives 0 - 9 + 12 = 3. The octave is a single digit.
    return static_cast<float>(height - 9 + 12 * (name[at] - '4'));
}

// Classes are half tones above c, from 0 to 11, so these defaults are a, c and e.
struct Chord {
    int root = 9;
    std::vector<int> classes{9, 0, 4};
};
Chord chord_of(const std::string& name) {
    static const std::map<std::string, std::vector<int>> kinds{
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},     {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"dim", {0, 3, 6}},   {"aug", {0, 4, 8}},   {"sus", {0, 5, 7}},
        {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}}, {"5", {0, 7}},        {"add9", {0, 2, 4, 7}}};
    std::size_t at = 0;
    const int root = (class_of(name, at) + 12) % 12;
    // All that follows the root must be a known kind: "am7" has the root 9 and the kind "m7",
    // which gives the classes 9, 0, 4 and 7.
    const auto kind = kinds.find(name.substr(at));
    if (kind == kinds.end()) throw std::invalid_argument("\"" + name + "\" is no chord");
    Chord chord{root, {}};
    for (const int step : kind->second) chord.classes.push_back((root + step) % 12);
    return chord;
}
// Its tones from `lowest` on upward.
float tone_of(const Chord& chord, float lowest, std::size_t number, bool root) {
    for (float height = lowest;; ++height) {
        // Changes a height counted from a into a class counted from c; the 120 keeps the remainder
        // from being negative. For a minor from -29 upward, number 0 is the e at -29, 1 the a at
        // -24 and 2 the c at -21. Numbers past the chord's size go on in the next octave.
        const int in_octave = (static_cast<int>(height) + 9 + 120) % 12;
        const bool in = root ? in_octave == chord.root : std::ranges::count(chord.classes, in_octave) > 0;
        if (in && number-- == 0) return height;
    }
}

// Both numbers are shares of a bar, from 0 to 1.
struct Slot {
    float at, length;
    std::string word;
};
// The words of a bar share it evenly, and the parts of "c5,d5" their word.
std::vector<Slot> slots_of(const std::string& bar) {
    std::vector<Slot> slots;
    const Words words = words_of(bar);
    // An empty bar has no words, and the 1 keeps the division from failing.
    const float share = 1 / static_cast<float>(std::max<std::size_t>(1, words.size()));
    for (std::size_t i = 0; i < words.size(); ++i) {
        const Words parts = split(words[i], ',');
        // In "a4 c5,d5 - ." each word has a quarter, so c5 begins at 0.25 and d5 at 0.375, an
        // eighth each.
        const float part = share / static_cast<float>(parts.size());
        for (std::size_t k = 0; k < parts.size(); ++k)
            slots.push_back({share * static_cast<float>(i) + part * static_cast<float>(k), part, parts[k]});
    }
    return slots;
}
}  // namespace

// Carries the current part and its chords from line to line, which is why the order of the lines
// matters. All the work is done in the constructor.
class Tune::Reader {
public:
    Reader(Tune& tune, const std::filesystem::path& file) : tune_(tune) {
        std::ifstream in(file);
        // The tune then has no turns, and play returns no samples.
        if (!in) {
            engine::report(file.string() + ": cannot be read");
            return;
        }
        int number = 0;
        for (std::string line; std::getline(in, line);) {
            ++number;
            const Words words = words_of(line);
            if (words.empty() || words[0][0] == '#') continue;
            // A bad line costs only itself: its fault, a failed number or a missing word included,
            // is reported with the line number, and reading goes on.
            try {
                read(words, line);
            } catch (const std::exception& fault) {
                engine::report(file.string() + ":" + std::to_string(number) + ": " + fault.what());
            }
        }
        if (tune.turns_.empty()) engine::report(file.string() + ": a \"play\" line must say what is played");
    }

private:
    void read(const Words& words, const std::string& line) {
        // Keeps the text as written behind the first word, because the bars and commas in it still
        // have to be split.
        const std::string rest = line.substr(line.find(words[0]) + words[0].size());
        // Numbers out of range are pulled to the nearest limit, so a tempo of 500 becomes 300, and
        // play never divides by zero.
        if (words[0] == "tempo") tune_.tempo_ = std::clamp(std::stof(rest), 20.f, 300.f);
        else if (words[0] == "bar") tune_.bar_ = std::clamp(std::stof(rest), 1.f, 12.f);
        else if (words[0] == "hall") tune_.hall_ = std::clamp(std::stof(rest), 0.f, 1.f);
        else if (words[0] == "part") part_ = &tune_.parts_[words.at(1)];
        else if (words[0] == "play") play(rest);
        else if (!part_) throw std::invalid_argument("\"part\" must come first");
        else if (words[0] == "chords") chords(rest);
        else tones(instrument(words[0]), words.at(1), rest);
    }

    static const Instrument* instrument(const std::string& name) {
        const Instrument* found = find_instrument(name);
        if (!found) throw std::invalid_argument("there is no instrument \"" + name + "\"");
        return found;
    }

    // "a b a, clarinet for flute, celesta for harp"
    void play(const std::string& text) {
        const Words pieces = split(text, ',');
        Turn turn;
        for (std::size_t i = 1; i < pieces.size(); ++i) {
            const Words words = words_of(pieces[i]);
            if (words.size() != 3 || words[1] != "for") throw std::invalid_argument("expected \", harp for flute\"");
            // The key is the instrument written in the part, the value the one that plays in its
            // place.
            turn.instead[instrument(words[2])] = instrument(words[0]);
        }
        for (const std::string& part : words_of(pieces.at(0))) {
            // Only known parts get into a turn, so play can look them up without a failure. Each
            // turn of this line gets its own copy of the replacements.
            if (!tune_.parts_.contains(part)) throw std::invalid_argument("there is no part \"" + part + "\"");
            turn.part = part;
            tune_.turns_.push_back(turn);
        }
    }

    void chords(const std::string& text) {
        chords_.clear();
        for (const std::string& bar : split(text, '|')) {
            chords_.emplace_back();
            // "am f" gives two chords, beginning at 0 and at 0.5 of the bar.
            for (const Slot& slot : slots_of(bar)) chords_.back().emplace_back(slot.at, chord_of(slot.word));
            // heights relies on at least one chord in each bar.
            if (chords_.back().empty()) throw std::invalid_argument("a bar without a chord");
        }
        part_->bars = chords_.size();
    }

    void tones(const Instrument* instrument, const std::string& volume, std::string text) {
        Line line{instrument, 1, {}};
        // A first word such as "80%" is the volume, here 0.8, and is cut from the text. Without
        // the sign the volume stays 1, and the word belongs to the notes.
        if (volume.ends_with('%')) {
            line.volume = std::stof(volume) / 100;
            text = text.substr(text.find('%') + 1);
        }
        const bool same = text.find('=') != text.npos;
        const Words bars = split(same ? text.substr(text.find('=') + 1) : text, '|');
        // After "=" the bars are a pattern that must fit a whole number of times: two bars fit
        // under eight chords, and the sixth bar then takes the second of them. Without it, the
        // counts must be equal.
        if (part_->bars % bars.size() || (!same && bars.size() != part_->bars))
            throw std::invalid_argument(std::to_string(bars.size()) + " bars, where the chords have " +
                                        std::to_string(part_->bars));
        for (std::size_t bar = 0; bar < part_->bars; ++bar)
            for (const Slot& slot : slots_of(bars[bar % bars.size()])) add(line, bar, slot);
        // Added only when all its bars could be read, so a faulty line leaves no half of itself
        // behind.
        part_->lines.push_back(std::move(line));
    }

    void add(Line& line, std::size_t bar, const Slot& slot) const {
        // A dot makes the tone or pause before it longer, even over the bar line. With nothing
        // before it, it begins a pause of its own.
        if (slot.word == "." && !line.tones.empty()) line.tones.back().length += slot.length;
        else line.tones.push_back({static_cast<float>(bar) + slot.at, slot.length, heights(line, bar, slot)});
    }

    std::vector<float> heights(const Line& line, std::size_t bar, const Slot& slot) const {
        std::vector<float> heights;
        // A tone without heights takes its time but makes no sound.
        if (slot.word == "-" || slot.word == ".") return heights;
        const Chord* chord = nullptr;
        // Takes the last chord that has begun by then; the small margin covers the rounding of
        // shares such as thirds. With "am f", a slot at 0.25 gets am and one at 0.5 gets f.
        for (const auto& [at, begins] : chords_[bar])
            if (!chord || at <= slot.at + 0.001f) chord = &begins;
        const float lowest = line.instrument->lowest;
        // "r+e5" sounds the root and a named tone together. Digits count chord tones upward from
        // the lowest of the instrument, not from the root, and "*" takes as many as the chord has.
        for (const std::string& word : split(slot.word, '+'))
            if (word == "r") heights.push_back(tone_of(*chord, lowest, 0, true));
            else if (word == "*")
                for (std::size_t i = 0; i < chord->classes.size(); ++i)
                    heights.push_back(tone_of(*chord, lowest, i, false));
            else if (word.size() == 1 && word[0] >= '1' && word[0] <= '9')
                heights.push_back(tone_of(*chord, lowest, static_cast<std::size_t>(word[0] - '1'), false));
            else heights.push_back(tone_of(word));
        return heights;
    }

    Tune& tune_;
    Part* part_ = nullptr;
    std::vector<std::vector<std::pair<float, Chord>>> chords_;  // of each bar, and where in it they begin
};

Tune::Tune(const std::filesystem::path& file) { Reader(*this, file); }

// With `seconds` above zero the tune is stretched to that length and ends; otherwise it keeps its
// own tempo and makes a ring.
Samples Tune::play(float loudness, float seconds) const {
    constexpr float last_tone = 3.5f;  // rings on at the end; a film may be that far ahead of its music
    std::size_t bars = 0;
    for (const Turn& turn : turns_) bars += parts_.at(turn.part).bars;
    if (!bars) return {};
    // 60 seconds over 20 bars give (60 - 3.5) / 20, or 2.825 seconds a bar. For very short lengths
    // half the time is kept for the bars: 5 seconds leave 2.5, not 1.5. In a ring, 4 beats at a
    // tempo of 120 take 2 seconds.
    const float length =
        seconds > 0 ? std::max(seconds - last_tone, seconds / 2) / static_cast<float>(bars) : bar_ * 60 / tempo_;
    Tape tape(seconds > 0 ? seconds : length * static_cast<float>(bars), seconds <= 0, "tune");
    float from = 0;
    for (const Turn& turn : turns_) {
        const Part& part = parts_.at(turn.part);
        for (const Line& line : part.lines) {
            const auto other = turn.instead.find(line.instrument);
            const Instrument& instrument = other == turn.instead.end() ? *line.instrument : *other->second;
            for (const Tone& tone : line.tones) {
                // Tones on the first beat of a bar have a whole number as their place, and the
                // others are played a little softer.
                const bool first = tone.at == std::floor(tone.at);
                // Nobody plays quite in time, or each tone alike.
                const float at = from + tone.at * length + tape.any(0, 0.012f),
                            volume = line.volume * (first ? 1.f : 0.86f) * tape.any(0.9f, 1.05f);
                // The heights of one tone share the time and volume drawn above, so a chord is
                // struck together.
                for (const float height : tone.heights)
                    tape.add(at, note(instrument, height, tone.length * length), volume, instrument.side);
            }
        }
        // Moves on only after all lines of the part, since they sound at the same time.
        from += length * static_cast<float>(part.bars);
    }
    // Has to follow the last note and come before finished, which measures the loudness with the
    // hall in it.
    tape.echo(hall_, 1.8f);
    return tape.finished(loudness);
}

}  // namespace desktop
