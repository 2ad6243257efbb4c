/*
 * Adds the last room of a chapter and passes the saved game on from it. PreOpen readies the
 * picture and the music, Open starts the next chapter, and Close leaves by the way meant for rooms
 * without the interface. The names come from the chapter's row.
 */
#include "game/levels/common/story/chapter_end.hpp"

#include "game/levels/common/boards.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {

class ChapterEnd : public Module {
public:
    ChapterEnd(Level& level, const story::Chapter& chapter)
        : level_(level), room_(chapter.last_room.text), own_(story::short_name(room_)) {}

    void Init() override { level_.story.hints["opn_" + own_] = {.room = room_}; }

    void PreOpen() override {
        level_.scene["spr_" + own_ + "_ce"].visible = true;
        hide_play_hud(level_);
        engine::Object& room = level_.scene[room_];
        // With all three colours at zero the room itself is drawn black.
        room.red = room.green = room.blue = 0;
        // What is still playing is stopped first, so that the main theme sounds alone.
        level_.audio.StopMusEnv();
        level_.audio.StopAllMus();
        level_.audio.StopAllEnv();
        level_.audio.PlayAudio(Audio::Mus, "aud_main_theme_mus", true);
    }

    void Open() override {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        begin_next_chapter(level_);
    }

    void Close() override { ExitRmWithoutInterface(level_); }

private:
    Level& level_;
    // The order matters: own_ is made from room_, and members are initialised as they are
    // declared.
    const std::string room_, own_;
};

}  // namespace

void begin_next_chapter(Level& level) {
    const std::string next = level.chapter->next.text;
    // If the next chapter is not among the app's levels, nothing is changed and the player stays
    // where he is.
    if (!level.app.levels.contains(next)) return;
    level.engine.pointer.cursor = CURSOR_DEFAULT;
    level.progress.common().chapter = next;
    // The room belongs to the chapter that ends, so its name is cleared before the switch.
    level.progress.common().currentroom.clear();
    level.app.LevelSwitch(next);
}

void add_chapter_end(Level& level, const story::Chapter& chapter) {
    const std::string room = chapter.last_room.text;
    build_venue(level, SceneFile(level.app.folders.assets / "levels" / level.name / room), room);
    level.add(room, std::make_unique<ChapterEnd>(level, chapter));
}

}  // namespace game
