// Which helps the player's game mode allows.
#pragma once

namespace game {

struct ProfileRecord;

enum class Help { Hint, Skip, Tasks, Cursor, PlusMarks, Captions, Tutorial, AreaSparkles, SceneSparkles };

bool allows(const ProfileRecord&, Help);

}  // namespace game
