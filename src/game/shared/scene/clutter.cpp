/*
 * Replaces a clutter line of a scene file by a scatter of picture lines. clutter_of first gathers
 * what the file already shows and which small things lie in the same place, then choice_of turns
 * the line's words into candidate pictures. Points are drawn and sorted from far to near, and each
 * gets a picture, a size and a turn; layer_among gives its z or rejects the spot. The same file
 * and the same counts in used give the same pieces, and used is updated for the next call.
 */
#include "game/shared/scene/clutter.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <random>
#include <sstream>

namespace game {

using engine::Point;

namespace {
// Marks before a picture: "-" lies flat, the rest stands upright; "<" is smaller than most things, ">" larger.
constexpr const char* marks = "-<>";
// clang-format off
const std::map<std::string_view, std::string_view> kinds = {
    {"attic", ">📦 >🧺 🕰️ 📻 ⚱️ <🪔 🧸 👢 🎩 📚 🪆 ☎️ >🪣 <🕯️ 🖼️ >🥁 👜 ->🎻 ->🌂 -📜 -🧦 -🧶 -🎺"},
    {"bath", "<🧼 >🪣 >🧺 <🕯️ 🫙 >🪴 <🦆 ⚱️ -<🧽 -🪥 -<🪒 -<🪮 -<🐚 -🩴 -🧦 -🌿"},
    {"medical", "⚗️ 🔬 🫙 ⚖️ >🪣 💀 <🥛 📚 ⏳ -💉 -🩺 -🧪 -<🩹 -🌡️ -🦴 -📋 -🧤 -✂️ -🩻"},
    {"tools", ">🧰 >🪣 >🛢️ >📦 <🥫 <🪔 🧱 🪵 🥾 -🔨 -🔧 -🪛 ->🪚 -⚙️ -<🔩 -⛓️ -🗜️ -🪝 -<🧲 -📏 -🖌️"},
    {"kitchen", "🫖 <☕ 🍯 <🥫 <🧂 <🍷 🥣 🫙 🍞 🧀 <🧅 <🍎 <🍐 >🧺 -🍳 -🥄 -🔪 -🥖 -🥕 -<🧄"},
    {"toys", "🧸 🪆 <🎲 >🥁 🚂 🎠 🎁 ⚽ <♟️ ⛵ 🐎 <🦆 -<🪀 -🪁 -<🖍️ -🎺 -<🃏 -🧶"},
    {"study", "📚 📕 📗 <🕯️ ⏳ 🕰️ ☎️ 📷 <☕ 🏆 🗃️ >🔭 ⚖️ -📜 -🖋️ -📰 -<👓 -🔍 -📖 -<✉️ -🪶"},
    {"travel", ">🎒 >💼 👜 👒 🎩 👢 👞 📷 📻 🥾 ->🌂 -🗺️ -<🧭 -🧣 -🧤 -<🎫 -<🕶️"},
    {"shore", "🪨 🪵 >🪣 >🛢️ 🥾 >🧺 🌾 >📦 -<🐚 ->⚓ ->🛟 -🐟 -🪢 -🦀 -🎣 -🪶 -🦴"},
    {"forest", "🪨 🪵 <🍄 🌾 <🌱 🪺 <🌰 <🐌 -🍂 -🌿 -<🍁 -🪶 -🦴 -🥀"},
    {"winter", "🪨 🪵 >🛷 🥾 >🪣 🧊 >📦 🌾 ⛸️ -🧤 -🧣 ->🎿 -🏒 -🪓"},
    {"fair", "🎠 >🥁 🎩 🍿 🧸 🎁 🎳 🏆 🎯 🔮 <🎲 -🎭 -<🎟️ -🎺 -<🍭 -<🃏 -🪄"},
    {"mine", "🪨 🪵 >🛢️ >🪣 >📦 ⛑️ <🪔 🥾 🧱 💀 ->⛏️ -⛓️ -🧨 -⚙️ -🔦 -🪢 -🦴"},
    {"occult", "<🕯️ 💀 🔮 ⚱️ ⏳ <🪔 ⚗️ >🗿 📕 <🍄 -📜 -🦴 -🪶 -📿 -🗡️ -🥀 -<🧿"},
    {"washing", "👕 👖 👗 👚 👘 🩳 👔 🧦 🩱 🧣"},
    {"spa", "🍶 🥣 <🥚 -🌿 🍐 🍑 🥥 ☕ -🪭 🔔 📕 🏮 -🥢 🥛 <🫒 -🪶 🎐"},
    {"tropics", "🥭 🍌 🍹 -🪭 🧉 🏮 -🪶 🍈 🪇 -📿 🦪 🍶 🎎 ☕ 🪺 📕"},
    {"beach", "🩴 🩳 🩱 👙 🥽 🕶️ 🧢 🏐 🪁 👒 -🪭"},
    {"treasure", "👑 🏆 📿 🪙 💰 shape:goblet"},
    {"drift", "🥾 🍾 <🥫 🍶 🪵 🦑 <🦐 🪣 -⛓️ 🏮 <🪔 🥣 🪞 👢 🎳 🎻 🥁 -🖼️ 🫙 🪆 👞 🧸"},
    {"keepsakes", "🔔 🎲 ♟️ <🕯️ 🧵 🎁 🍶 ☕ 🪀 🪈 -📜 🎱 🎳 ⚽ 🪇 📗 🏮 🧢"},
    {"music", "🎻 🎷 🪕 🪘 🪗 🎺 🥁 🪇 🪈 📯 🔔 -🎼"},
    {"sewing", "🧵 🧶 -🪡 ✂️ 🧷 🎀 👒 👗 🪆 -📏 🧺"},
    {"feast", "🍾 🥂 🎂 🍰 🧁 🍬 🍭 🎈 🎁 🍇 🍍 -🎊"},
    {"garden", "🪴 🌻 🌷 🍄 🪻 🌵 🎃 🧺 🐌 -🌿 -🍂 🪺 🪵"},
};
// clang-format on
constexpr float largest_small_thing = 170, least_free = 28, free_part = 0.55f;

std::vector<std::string> words_of(std::string_view text) {
    std::istringstream in{std::string(text)};
    return {std::istream_iterator<std::string>(in), {}};
}

// Without the marks that do not change which thing it is.
std::string bare(std::string picture) {
    // "->🎻" becomes "🎻". The text is also cut at the variation selector, so a picture is
    // recognised with or without it.
    picture.erase(0, picture.find_first_not_of(marks));
    return picture.substr(0, picture.find("\uFE0F"));
}

std::vector<std::string> choice_of(const SceneLine& line, const std::string& shown_already, const SceneFile& file) {
    std::vector<std::string> all;
    for (const std::string& word : words_of(line.picture)) {
        const auto kind = kinds.find(word);
        // Lower-case letters alone make a word the name of a kind; anything else, such as
        // shape:goblet with its colon, stands for itself.
        const bool name = std::all_of(word.begin(), word.end(), [](char c) { return c >= 'a' && c <= 'z'; });
        if (kind == kinds.end() && name) {
            engine::report(file.path().string() + ": there is no clutter of the kind \"" + word + "\"");
            continue;
        }
        for (std::string& one : words_of(name ? kind->second : word))
            if (shown_already.find(bare(one)) == shown_already.npos) all.push_back(std::move(one));
    }
    return all;
}

struct SmallThing {
    Point at, size;
    float z;
    bool above;  // the clutter, as the file has it
};

// Both are boxes around their middles, and touching edges do not count: sizes 60 and 40 at a
// distance of 50 give 100 < 100, which is no overlap; at 49 they overlap if the other axis agrees.
bool overlap(Point at, float size, Point other, Point other_size) {
    return std::abs(at.x - other.x) * 2 < size + other_size.x && std::abs(at.y - other.y) * 2 < size + other_size.y;
}

// The z of a piece there: over the rims of small things, and under their middles. None where that cannot be.
std::optional<float> layer_among(const std::vector<SmallThing>& things, Point at, float size, float z) {
    float over = z;
    bool beneath = false;
    for (const SmallThing& thing : things) {
        // The part that must stay free: 49.5 of a thing 90 wide, but 28 of one 40 wide, where the
        // share alone would give 22.
        const Point middle{std::max(least_free, thing.size.x * free_part),
                           std::max(least_free, thing.size.y * free_part)};
        if (overlap(at, size, thing.at, middle)) {
            if (!thing.above) return {};
            beneath = true;
        } else if (at.y > thing.at.y && overlap(at, size, thing.at, thing.size)) {
            // Only a piece further down the picture is lifted over a rim. Beside a thing at z 2,
            // clutter at 2 goes to 2.1, while clutter at 5 stays at 5.
            over = std::max(over, thing.z + 0.1f);
        }
    }
    // Lying under one thing's middle outweighs every rim, since lifting could bring the piece over
    // that middle.
    return beneath ? z : over;
}
}  // namespace

// line must be an element of file.lines() and not a copy, because its address is compared to tell
// which of two lines with equal z comes later. Its size and clutter must be set.
std::vector<SceneLine> clutter_of(const SceneLine& line, const SceneFile& file, std::map<std::string, int>& used) {
    const auto [place, middle] = file.whereabouts(line);
    const float z = line.z.value_or(0);
    std::string shown_already;
    std::vector<SmallThing> things;
    for (const SceneLine& other : file.lines()) {
        if (other.clutter) continue;
        const auto there = file.whereabouts(other);
        // What is asked for in a scene may lie in one of its close-ups.
        if (there.place == place || !other.name.starts_with("deco_")) shown_already += other.picture;
        const Point size = other.size.value_or(Point{90, 90});
        if (there.place != place || std::max(size.x, size.y) > largest_small_thing) continue;
        if (other.name.starts_with("deco_") || (!other.size && other.picture.empty())) continue;
        const float other_z = other.z.value_or(0);
        things.push_back({there.at, size, other_z, other_z > z || (other_z == z && &other > &line)});
    }
    std::vector<std::string> choice = choice_of(line, shown_already, file);
    // Also keeps the remainder by choice.size() below from dividing by zero.
    if (choice.empty()) return {};

    // Seeded without the owner's name, so that a scene and its replay look alike.
    std::minstd_rand dice(static_cast<unsigned>(std::abs(middle.x * 31 + middle.y * 17 + line.size->x)) + 1);
    // Each call takes one number from dice, so adding or dropping a draw changes what follows for
    // the whole line. Both ends can occur, as the remainder runs from 0 to 999.
    const auto between = [&](float from, float to) {
        return from + (to - from) * static_cast<float>(dice() % 1000) / 999;
    };
    for (std::size_t i = choice.size(); i > 1; --i) std::swap(choice[i - 1], choice[dice() % i]);
    // Stable, so that pictures used equally often keep their shuffled order. The counts go by the
    // text with its marks, so "<🪔" and "🪔" are counted apart.
    std::stable_sort(choice.begin(), choice.end(), [&](const auto& a, const auto& b) { return used[a] < used[b]; });

    const bool heap = line.clutter->heap;
    std::vector<Point> places;  // each the loneliest of a few tries, which spreads them without rows
    for (int i = 0; i < line.clutter->count; ++i) {
        Point best;
        float most_room = -1;
        for (int attempt = 0; attempt < 5; ++attempt) {
            Point at{between(-0.5f, 0.5f), between(-0.5f, 0.5f)};
            // In the middle the full height is used; at x = 0.5 or -0.5 the root is that of 0.1,
            // so about 0.32 of the height, on the same bottom edge.
            if (heap) at.y = 0.5f - (at.y + 0.5f) * std::sqrt(1 - 3.6f * at.x * at.x);  // highest in the middle
            at = {at.x * line.size->x, at.y * line.size->y};
            float room = 1e9f;
            for (const Point& other : places) room = std::min(room, std::hypot(at.x - other.x, at.y - other.y));
            if (room > most_room) most_room = room, best = at;
        }
        places.push_back(best);
    }
    std::stable_sort(places.begin(), places.end(), [](Point a, Point b) { return a.y < b.y; });

    std::vector<SceneLine> pieces;
    for (const Point& place : places) {
        // Counted by pieces, not places: a rejected spot does not use up its picture, and a count
        // beyond the choice starts over.
        const std::string& picture = choice[pieces.size() % choice.size()];
        const bool lies = !heap && picture.starts_with('-');
        // A place 40 below the middle gives 1.1; from 100 on it stays at 1.25.
        const float nearer = 1 + std::clamp(place.y / 400, -0.25f, 0.25f);
        const float own = picture.find('<') != picture.npos ? 0.68f : picture.find('>') != picture.npos ? 1.2f : 1;
        const float size = std::round(line.clutter->size * between(0.78f, 1.25f) * own * nearer);
        // What was thrown there lies anyhow; what stands is not quite straight.
        const float turn = heap ? between(-75, 75) : lies ? between(-35, 35) : between(-5, 5);
        // The place is the foot of the piece: one of size 80 that stands has its middle 40 higher,
        // one that lies 20.
        const float above_foot = heap ? size * 0.35f : size * (lies ? 0.25f : 0.5f);
        const Point from_middle{std::round(place.x), std::round(place.y - above_foot)};
        // A turned square reaches beyond its side, so one of 80 is tested as 104.
        const float turned_size = size * (lies || heap ? 1.3f : 1);
        const auto layer = layer_among(things, {middle.x + from_middle.x, middle.y + from_middle.y}, turned_size, z);
        if (!layer) continue;
        SceneLine& piece = pieces.emplace_back(line);
        piece.clutter.reset();
        piece.name += "_" + std::to_string(pieces.size());
        piece.picture = picture.substr(std::min(picture.size(), picture.find_first_not_of(marks)));
        ++used[picture];
        piece.rest = heap ? engine::Pose::Hangs : lies ? engine::Pose::Lies : engine::Pose::Stands;
        piece.at = Point{line.at.value_or(Point{}).x + from_middle.x, line.at.value_or(Point{}).y + from_middle.y};
        piece.size = Point{size, size};
        piece.turn = turn;
        piece.z = layer;
        piece.kind = engine::Kind::Sprite;
    }
    return pieces;
}

}  // namespace game
