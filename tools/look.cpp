// Shows a room or a zone as the player would see it, for those who furnish it:
//   look zz_window window.png                 at the start of the story
//   look rm_corridor corridor.png use_cork    when everything before "use_cork" has been done
//   look deploy_inv_postcard card.png         an item that opens
#include "desktop/window.hpp"
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <unistd.h>
#include <algorithm>
#include <cstdio>
#include <stdexcept>

int main(int count, char** words) {
    if (count < 3) return std::fprintf(stderr, "look PLACE FILE.png [EVENT]\n"), 2;
    const std::string place = words[1], file = words[2], until = count > 3 ? words[3] : "see_hotelroom_1";
    const auto story = game::chapters().front()->walkthrough();
    if (std::none_of(story.begin(), story.end(), [&](const auto& step) { return step.event == until; }))
        return std::fprintf(stderr, "\"%s\" is no event of the story.\n", until.c_str()), 2;
    int result = 0;
    const auto profiles = std::filesystem::temp_directory_path() / ("look-" + std::to_string(getpid()));
    try {
        engine::Engine engine(1);
        desktop::Window window(engine, engine::assets(), 1024, 768);
        game::App app(engine, {engine::assets(), profiles});
        const auto pass = [&](int frames) {
            while (frames-- > 0) window.frame();
        };
        app.developer_keys["F12"] = {game::chapters().front()->name.text, until, place.starts_with("rm_") ? place : ""};
        app.Start(game::chapters().front()->name.text, "12");
        pass(60);
        if (!engine.scene.find(place)) throw std::runtime_error("There is no place \"" + place + "\".");
        for (game::StoryRoom* room : app.level->story.rooms())
            for (const game::story::Zone& zone : room->row().zones)
                if (zone.name == place && zone.name != room->row().name) {
                    app.level->room.GotoRoom(room->row().name);
                    pass(80);
                    room->open(place);
                }
        if (game::story::is_item(place)) app.level->items.ShowDeployInv(game::story::short_name(place));
        app.level->interface.get<game::CaptionBar>().Hide();
        pass(60);
        engine.scene["int_notice"].visible = false;
        pass(2);
        window.save(file);
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        result = 1;
    }
    std::filesystem::remove_all(profiles);
    return result;
}
