// Shows a place, a widget or a dialog as the player would see it, for those who furnish it.
#include "desktop/window.hpp"
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/trace.hpp"
#include "tools/sights/sight.hpp"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <set>

namespace {

using namespace game::story;
using tools::Sight;
using tools::Stage;

constexpr const char* usage =
    "look [--wide] PLACE FILE.png [EVENT]   a room, zone, close-up, scene, mini-game or listed sight; as the player\n"
    "                                       first finds it, or when everything before EVENT has been done\n"
    "look [--wide] --all FOLDER [WORD]      all of them, or those that belong to a room with WORD in its name or have\n"
    "                                       it in their own; and a sheet for each room with its close-ups\n"
    "look --list\n";

struct Subject {
    Sight sight;
    std::string room = {};  // on whose sheet it belongs
};

// Where the story first comes to a room: the event after its opening and its scenes.
std::string arrival(const Chapter& chapter, std::string_view room) {
    // there is set at the end of a round, so the opening itself is not returned. With opn_hall,
    // see_hall, get_key, the first sets it, the second is skipped for its see_, and get_key is the
    // answer. A room that is never opened gives "".
    bool there = false;
    for (const Walk& walk : chapter.walkthrough()) {
        const std::string_view event = walk.event;
        if (there && !event.starts_with("see_") && !event.ends_with("_anim")) return walk.event.text;
        there |= event == "opn_" + short_name(room);
    }
    return {};
}

// Where an item lies in the bar and has something left to do inside.
std::string first_use_of(const Chapter& chapter, const Room& item) {
    // Gathers the events that change or advance something inside the item, with its pick-ups and
    // uses. The walkthrough then decides which of them comes first, whatever their order in the
    // item.
    std::set<std::string> own;
    walk(item, {.change = [&](const Change&, const Mention& where) { own.insert(where.event); },
                .step = [&](const Step&, const Mention& where) { own.insert(where.event); }});
    for (const Zone& zone : item.zones) {
        for (const PickUp& row : zone.pick_ups) own.insert(row.event.text);
        for (const Use& row : zone.uses) own.insert(row.event.text);
    }
    for (const Walk& walk : chapter.walkthrough())
        if (own.contains(walk.event.text)) return walk.event.text;
    return {};
}

void open_zone(const Stage& stage, game::StoryRoom& room, std::string_view name) {
    for (const Zone& zone : room.row().zones) {
        if (zone.name != name) continue;
        // The outer zone is opened first, by recursion: for a zone inside zz_a, zz_a opens and
        // then the zone itself. Each gets .7 s before the next. A name that the room does not have
        // opens nothing.
        if (zone.inside) open_zone(stage, room, zone.inside);
        room.open(zone.name.text);
        stage.pass(.7);
    }
}

// Lists what can be shown without running any of it; the play happens when a subject's arrange is
// called. A given until replaces the usual moment for all of them.
std::vector<Subject> subjects(const std::string& until) {
    std::vector<Subject> all;
    const auto add = [&](const Chapter& chapter, Name place, Name room, Name start,
                         std::function<void(const Stage&)> open, const std::string& usual = {}) {
        // A chapter may begin in a scene or mini-game instead of a room. That place is shown just
        // before it is won: a start in mg_light gives "win_light".
        const bool opening_game = place == chapter.start_room.text && place != room.text;
        const std::string event = !until.empty()   ? until
                                  : !usual.empty() ? usual
                                  : opening_game   ? "win_" + short_name(place)
                                                   : arrival(chapter, room);
        // Everything is captured by value, because arrange runs long after add has returned.
        const auto arrange = [=](const Stage& stage) {
            stage.app.record.gamemode = game::Advanced;  // no tutorial in the way
            stage.app.save();
            stage.play(start.text, event);
            if (open) open(stage);
            stage.level().interface.get<game::CaptionBar>().Hide();
            // Without this check a story that has moved elsewhere would yield a picture of the
            // wrong place under this name. The exception reaches main, which prints it and returns
            // 1.
            const engine::Object* shown = stage.level().scene.find(place);
            if (!shown || !stage.level().scene.shown(*shown))
                throw std::runtime_error("\"" + std::string(place) + "\" is not open when \"" + event +
                                         "\" comes next.");
        };
        all.push_back({{place.text, arrange}, room.text});
    };
    for (const Chapter* chapter : game::chapters()) {
        for (const Room* room : chapter->rooms) {
            if (is_item(*room)) {
                // Items of all chapters share the room name "items", and so end up on one sheet.
                add(
                    *chapter, room->name, "items", {},
                    [=](const Stage& stage) { stage.level().items.ShowDeployInv(short_name(room->name)); },
                    first_use_of(*chapter, *room));
                continue;
            }
            add(*chapter, room->name, room->name, room->name, {});
            // A zone that bears its room's name is skipped, as the room has just been added under
            // it.
            for (const Zone& zone : room->zones)
                if (zone.name != room->name)
                    add(*chapter, zone.name, room->name, room->name, [room, &zone](const Stage& stage) {
                        // The built room exists only once the stage has loaded its level, so it is
                        // sought then, by the address of its row.
                        for (game::StoryRoom* built : stage.level().story.rooms())
                            if (&built->row() == room) open_zone(stage, *built, zone.name);
                    });
        }
        for (const Venue* venue : chapter->venues) add(*chapter, venue->name, venue->room, venue->name, {});
    }
    // Listed sights have no room, so they get a picture but no place on a sheet.
    for (const Sight& sight : tools::sights()) all.push_back({sight});
    return all;
}

void show(const Sight& sight, const std::string& file, bool wide) {
    // Declared before the engine and the app, so it is destroyed after them and the folder goes
    // when they no longer use it. Each picture thus starts from an empty folder, although the path
    // stays the same throughout the process.
    struct Scratch {
        std::filesystem::path path = std::filesystem::temp_directory_path() / ("look-" + std::to_string(getpid()));
        ~Scratch() { std::filesystem::remove_all(path); }
    } const players;
    engine::Engine engine(1);
    // Set before the app is built, so that it is in force from the start.
    engine.settings.developer = sight.developer;
    desktop::Window window(engine, engine::assets(), wide ? 1366 : 1024, 768);
    game::App app(engine, {engine::assets(), players.path}, sight.configuration);
    app.profiles.add("Player");
    const Stage stage{app};
    sight.arrange(stage);
    stage.pass(1);
    window.save(file);
}

// Three pictures a row, at half their size.
void make_sheet(const std::vector<std::string>& files, const std::string& sheet_file, bool wide) {
    // Half of 1366, 1024 and 768. The number of rows is rounded up, so 4 pictures take (4 + 2) / 3
    // = 2 rows.
    const int w = wide ? 683 : 512, h = 384, count = static_cast<int>(files.size());
    SDL_Surface* sheet = SDL_CreateRGBSurfaceWithFormat(0, w * 3, h * ((count + 2) / 3), 32, SDL_PIXELFORMAT_RGB888);
    for (int i = 0; i < count; ++i) {
        SDL_Surface* loaded = IMG_Load(files[static_cast<std::size_t>(i)].c_str());
        // The stretch needs both surfaces in the same 32-bit format, whatever the loaded file has.
        SDL_Surface* picture = SDL_ConvertSurface(loaded, sheet->format, 0);
        // Fills row by row: picture 4 goes to column 4 % 3 = 1 and row 4 / 3 = 1.
        const SDL_Rect to{i % 3 * w, i / 3 * h, w, h};
        SDL_SoftStretchLinear(picture, nullptr, sheet, &to);
        SDL_FreeSurface(picture), SDL_FreeSurface(loaded);
    }
    // The outcome is kept until the sheet has been freed, so that a failed save does not leak it.
    const bool saved = IMG_SavePNG(sheet, sheet_file.c_str()) == 0;
    SDL_FreeSurface(sheet);
    if (!saved) throw std::runtime_error(sheet_file + " cannot be written: " + SDL_GetError());
}

void show_all(const std::filesystem::path& folder, const std::string& word, bool wide) {
    std::filesystem::create_directories(folder);
    std::map<std::string, std::vector<std::string>> sheets;
    for (const auto& [sight, room] : subjects({})) {
        // An empty word is found in any name, so leaving it out shows everything.
        if (sight.name.find(word) == word.npos && room.find(word) == word.npos) continue;
        const std::string file = folder / (sight.name + ".png");
        show(sight, file, wide);
        if (!room.empty()) sheets[room].push_back(file);
    }
    for (const auto& [room, files] : sheets) make_sheet(files, folder / ("sheet_" + room + ".png"), wide);
}

}  // namespace

// The try covers the whole body, so any std::exception ends in its message and 1. Wrong usage
// returns 2.
int main(int count, char** arguments) try {
    game::redirect_trace([](std::string_view) {});  // it would stand above what is listed
    std::vector<std::string> words(arguments + 1, arguments + count);
    // Taken out before the words are counted, so it may stand anywhere among them.
    const bool wide = std::erase(words, "--wide");
    if (words.size() == 1 && words[0] == "--list") {
        for (const Subject& subject : subjects({})) std::puts(subject.sight.name.c_str());
        return 0;
    }
    if (words.size() < 2) return std::fputs(usage, stderr), 2;
    // A missing third word becomes "", which means the usual moment for one place and no filter
    // for --all. Further words are dropped.
    words.resize(3);
    // The 0 leaves a driver that is already set in the environment as it is. It has to happen
    // before show opens a window.
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 0);  // nobody needs to see its window
    if (words[0] == "--all") return show_all(words[1], words[2], wide), 0;
    // The first subject with that name is shown. EVENT has no effect on a listed sight, which
    // brings its own arrangement.
    for (const Subject& subject : subjects(words[2]))
        if (subject.sight.name == words[0]) return show(subject.sight, words[1], wide), 0;
    throw std::runtime_error("There is nothing named \"" + words[0] + "\". --list tells what there is.");
} catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
}
