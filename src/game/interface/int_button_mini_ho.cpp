/*
 * Runs a small search inside a zone of a room. Show() takes the search, attaches the tag to the
 * zone and slides it in; MiniHoTaskFind() records each piece pressed, and test_completion() ends
 * the search when none is left. The list of finds lives in the progress entry of the event and not
 * in the panel, so a search can be shown again and goes on where it stood. At the end the event is
 * marked done, the tag slides out and the event's handler is called, with a dialog in between if
 * the search asks for one.
 */
#include "game/interface/int_button_mini_ho.hpp"

#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_effects.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr float MOVE_ANIM_TIME = .6f, MOVE_ANIM_POS_X = 150, above_bottom = 55, beyond_edge = 65;
constexpr const char *whole = "obj_int_button_mini_ho_root", *tag = "obj_int_button_mini_ho",
                     *finds = "obj_int_button_mini_ho_items";
}  // namespace

MiniSearchPanel::MiniSearchPanel(Level& level, float z)
    : Widget(level, "int_button_mini_ho", z, Seen::InPlay, Notch::Ignored) {
    root().input = false;
    // The root stays out of the scene's tree until Show() attaches it to a zone, and Hide() takes
    // it out again.
    scene_.detach(root());
}

// Finds are stored as pairs, with the piece's name second; the first half is ignored here.
bool MiniSearchPanel::found(const std::string& piece) const {
    const auto& list = level_.progress.entry(search_.event).found;
    return std::ranges::any_of(list, [&](const auto& find) { return find.second == piece; });
}

std::size_t MiniSearchPanel::count() const {
    return static_cast<std::size_t>(
        std::ranges::count_if(search_.pieces, [this](const std::string& piece) { return found(piece); }));
}

// A whole that comes last is left out of the total: four pieces with last_is_whole, two of them
// found, give "2/3".
void MiniSearchPanel::show_count() {
    engine::Object& text = scene_["txt_int_button_mini_ho_count"];
    text.raw = true;
    text.text = std::to_string(count()) + "/" + std::to_string(search_.pieces.size() - search_.last_is_whole);
}

// Only the last piece may be missing for this: with four pieces it takes three finds. The list
// must not be empty, as its last entry is read in any case.
void MiniSearchPanel::ask_for_whole() {
    const bool gathered = search_.last_is_whole && count() + 1 >= search_.pieces.size();
    scene_["txt_int_button_mini_ho_count"].visible = !gathered;
    if (const engine::Object* last = scene_.find(search_.pieces.back()); last && gathered)
        scene_["spr_int_button_mini_ho_picture"].picture = last->picture;
}

void MiniSearchPanel::Show(MiniSearch search) {
    search_ = std::move(search);
    level_.audio.PlayAudio(Audio::Sfx, "aud_opn_miniho");
    engine::Object& zone = scene_["zz_" + search_.zone];
    scene_.attach(name, zone.name);
    engine::Object& crop = scene_["obj_int_button_mini_ho_crop"];
    crop.y = search_.height;
    crop.cropped = true;
    // The cropped area is centred on x and twice as high as the zone: a zone of 400 by 300 gives
    // {-200, -300, 400, 600}.
    crop.crop = {-zone.width / 2, -zone.height, zone.width, 2 * zone.height};
    engine::Object& all = scene_[whole];
    all.y = zone.height / 2 - above_bottom;
    all.visible = all.active = true;
    all.alpha = 1;

    const engine::Object& model = scene_[search_.picture];
    engine::Object& picture = scene_["spr_int_button_mini_ho_picture"];
    picture.picture = model.picture;
    picture.draw_offset = model.draw_offset;
    show_count();
    // This comes before the found pieces are erased, because it copies its picture from the last
    // piece while that is still in the scene.
    ask_for_whole();
    for (const std::string& piece : search_.pieces)
        if (found(piece)) scene_.erase(piece);
    RefreshHint();
    // The tag waits beyond the zone's left edge: for a width of 400 it starts at -265 and slides
    // to -115.
    hidden_x_ = -beyond_edge - zone.width / 2;
    motion_.tween(tag, engine::X, {{0, 0, hidden_x_}, {MOVE_ANIM_TIME, engine::SlowEnd, hidden_x_ + MOVE_ANIM_POS_X}});
    // All pieces may have been found earlier without the event being done, so completion is tested
    // here too. No lock was taken on this path, hence true.
    test_completion(true);
}

void MiniSearchPanel::Hide() {
    // The list is copied, since erasing a child changes the one that belongs to the parent.
    const std::vector<engine::Object*> children = scene_[finds].children;
    for (engine::Object* child : children)
        if (GetObjectPrefix(child->name) == "pfx") scene_.erase(*child);
    // It starts from where the tag is now, so hiding it halfway through its slide makes no jump.
    motion_.tween(tag, engine::X, {{0, 0, scene_[tag].x}, {MOVE_ANIM_TIME, engine::SlowEnd, hidden_x_}},
                  {.end = [this] {
                      engine::Object& all = scene_[whole];
                      all.visible = all.active = false;
                      all.alpha = 0;
                      scene_.detach(root());
                  }});
}

void MiniSearchPanel::MiniHoTaskFind(const std::string& piece, const std::string& room_picture) {
    // A second press on a piece that is still fading ends here, and the piece is not recorded
    // twice.
    if (found(piece)) return;
    level_.items.Lock(true);
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_ho_sfx1");
    level_.progress.entry(search_.event).found.emplace_back("", piece);
    show_count();
    // The items stay locked until the fade ends. The callback also runs if the piece is erased
    // before that, or the lock would remain.
    motion_.tween(piece, engine::Alpha, {{0, 0, 1}, {.5f, 0, 0}},
                  {.end = [this] { test_completion(false); }, .end_if_erased = true});
    if (engine::Object* object = scene_.expect(piece)) {
        add_burst_within(scene_, "pfx_" + std::string(GetObjectName(piece)) + "_mini_ho", *object, scene_[finds]);
        object->input = false;
        scene_.move_into(*object, scene_[finds]);
    }
    RefreshHint();
    scene_.erase(room_picture);
}

// The hint points to the first piece not yet found, in the order of the list. Events with the
// prefix "get" keep it in get_obj, others in use_place. With nothing left the hint stays as it
// was.
void MiniSearchPanel::RefreshHint() {
    const auto next = std::ranges::find_if(search_.pieces, [this](const std::string& piece) { return !found(piece); });
    if (next == search_.pieces.end()) return;
    Hint& hint = level_.story.hints[search_.event];
    (GetObjectPrefix(search_.event) == "get" ? hint.get_obj : hint.use_place) = *next;
}

void MiniSearchPanel::test_completion(bool keep_lock) {
    if (count() < search_.pieces.size()) {
        if (!keep_lock) level_.items.Lock(false);
        return;
    }
    if (level_.progress.IsEventDone(search_.event)) return;
    // The event is marked done before anything is shown, so a further call stops at the test above
    // and the ending runs once.
    level_.progress.SetEventDone(search_.event);
    if (search_.dialog) return DialogHo_Show();
    level_.items.Lock(false);
    Hide();
    // Without a dialog the room's own callback runs before the event's handler; in DialogHo_Hide()
    // it runs after it.
    if (search_.then) search_.then();
    level_.events.CallEventHandler(search_.event);
}

// The dialog frees the input when it has grown.
void MiniSearchPanel::DialogHo_Show() {
    level_.interface.get<CompletionDialog>().Show("spr_" + search_.zone + "_win", {}, [this] { DialogHo_Hide(); });
    level_.audio.PlayAudio(Audio::Sfx, "aud_win_miniho");
}

void MiniSearchPanel::DialogHo_Hide() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_get_inv_sfx");
    Hide();
    level_.events.CallEventHandler(search_.event);
    level_.interface.get<CompletionDialog>().Hide();
    if (search_.then) search_.then();
}

void MiniSearchPanel::UpdateLocation(const std::string& event, const std::string& base) {
    if (event.empty()) return;
    // Only the last character counts, so a piece whose name ends in "_3" erases base + "_3". Empty
    // names are passed over because they have no last character.
    for (const auto& [task, piece] : level_.progress.entry(event).found)
        if (engine::Object* picture = piece.empty() ? nullptr : scene_.find(base + "_" + piece.back()))
            scene_.erase(*picture);
}

}  // namespace game
