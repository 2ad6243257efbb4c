/*
 * Offers a way to the room a hint points to. Show() keeps the room's name, chooses its picture and
 * caption and reveals the group; a press on the picture or its button travels there, and the other
 * areas only close it. Either way Hide() has the Hints service remove the hint's effects.
 */
#include "game/interface/int_dialog_hint.hpp"

#include "game/interface/button.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/reveal.hpp"
#include "game/levels/common/hints.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {
const Reveal fade{.group = "obj_int_dialog_hint_root", .in = engine::SlowEnd, .out = engine::SlowEnd};
}

HintDialog::HintDialog(Level& level, float z) : Widget(level, "int_dialog_hint", z, Seen::InPlay, Notch::Ignored) {
    const auto travel = [this] { MouseDown(); };
    const auto close = [this] { Hide(); };
    make_button(engine_, {"obj_int_dialog_hint_teleport", "spr_int_dialog_hint_teleport_focus", travel});
    make_button(engine_, {"obj_int_dialog_hint_teleport_frame", "", travel});
    make_button(engine_, {"obj_int_dialog_hint_teleport_close", "spr_int_dialog_hint_teleport_close_focus", close});
    scene_["obj_int_dialog_hint_outside"][engine::Pointing::Press] = close;
}

void HintDialog::Show(const std::string& room) {
    room_ = room;
    // Where the artist has painted no small picture, the room itself is shown in small.
    const std::string painted = "levels/" + level_.progress.common().chapter + "/" + room + "/miniback";
    // The file is looked up with its ".png" ending, while the picture is named without it.
    const bool exists = std::filesystem::exists(level_.app.folders.assets / (painted + ".png"));
    scene_["spr_int_dialog_hint"].picture = exists ? "assets/" + painted : "place:" + room;
    engine::Object& words = scene_["txt_int_dialog_hint_room_name"];
    // The caption's id ends in "_ce" unless the current progress is "std".
    words.text = "pop_" + std::string(GetObjectName(room)) + (level_.progress.current == "std" ? "" : "_ce");
    fit_text(engine_, words, {400, 44}, 32);
    reveal(engine_, fade);
    scene_[fade.group].input = true;
}

void HintDialog::Hide() {
    // If the dialog is not open there is no fade to wait for, so the effects are removed at once;
    // otherwise they stay until it has faded out.
    if (!scene_[fade.group].input) return level_.service<Hints>().DeleteHintFx();
    conceal(engine_, fade, [this] {
        room_.clear();
        level_.service<Hints>().DeleteHintFx();
    });
}

void HintDialog::MouseDown() {
    // The room's name is used before Hide(), whose callback clears it.
    level_.room.GotoRoom(room_);
    Hide();
    room_.clear();
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_teleport");
}

}  // namespace game
