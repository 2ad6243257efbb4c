/*
 * Reads a text file, makes a scene object of each line that isn't empty, and scrolls them inside a
 * cropped view. show() must set the type before the window opens, because Open builds the path and
 * the title from it. Open also measures the text into beyond_, on which dragging and the thumb
 * depend, and scroll_to alone moves text and thumb, so the two stay in step.
 */
#include "game/dialogs/port/documents.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/port_layout.hpp"
#include "game/shared/app.hpp"

#include <algorithm>
#include <fstream>
#include <utility>

namespace game {

using engine::Object;
using engine::Pointing;

namespace {
constexpr float view_height = 530, bottom_margin = 100, paragraph_gap = 12, thumb_top = 22, thumb_bottom = 520;
const std::string content = "obj_dialog_privacy", line_template = "txt_dialog_privacy";

// A file that can't be opened gives no lines, just like an empty one; Open then shows a notice
// instead.
std::vector<std::string> lines_of(const std::filesystem::path& document) {
    std::vector<std::string> lines;
    std::ifstream in(document);
    for (std::string line; std::getline(in, line);)
        if (!line.empty()) lines.push_back(line);
    return lines;
}
}  // namespace

Documents::Documents(Level& level) : Dialog(level, id) {
    add_button("close");
    SetDialogBackSize(scene_, "dialog_privacy", 1024, 713);
    Object& view = scene_["obj_dialog_privacy_view"];
    // The layout must give the drag area an input rectangle, as it is read here without a check.
    view.crop = *scene_["obj_dialog_privacy_drag"].input_rect;
    view.cropped = true;
    bind_drag("obj_dialog_privacy_drag", false);
    bind_drag("obj_dialog_privacy_scroll_button", true);
}

void Documents::show(const std::string& type) {
    type_ = type;
    dialogs_.DialogWindowShow(id);
}

void Documents::Open(const std::string&) {
    app_.platform.turn(Platform::DragAssistance, false);
    std::vector<std::string> lines = lines_of(app_.folders.assets / "documents/en" / (type_ + ".txt"));
    if (lines.empty()) lines = {engine_.texts.find("str_document_missing")};
    // The lines of the last opening go first, since the new ones are numbered from 1 again and
    // would repeat their names.
    Object& layer = scene_[content];
    while (!layer.children.empty()) scene_.erase(*layer.children.back());
    float y = 0;
    for (int number = 1; const std::string& words : lines) {
        Object& line = scene_.clone(scene_[line_template], layer, "_" + std::to_string(number++));
        const bool heading = words.starts_with("# ");
        line.text = words.substr(heading ? 2 : 0);
        line.raw = line.visible = true;
        // The larger size is set before the line is measured, so that its height fits the heading.
        if (heading) line.green = .82f, line.blue = .5f, line.text_size += 4, y += paragraph_gap;
        const float height = engine_.text_size(line).y;
        line.y = y + height / 2;
        y += height + paragraph_gap;
    }
    // Text that ends at 1000 leaves 1000 + 100 - 530 = 570 to scroll; a short one leaves 0 and
    // stays put.
    beyond_ = std::max(0.f, y + bottom_margin - view_height);
    scroll_to(0);
    Object& title = scene_["txt_dialog_privacy_title"];
    title.text = engine_.texts.find("str_" + type_ + "_title");
    title.raw = true;
    for (char& letter : title.text) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
}

void Documents::Close() {
    app_.platform.turn(Platform::DragAssistance, true);
    hide();
}

// The text goes with the finger; the thumb moves it the other way, and as much faster as it is longer than the view.
void Documents::bind_drag(const std::string& name, bool thumb) {
    Object& object = scene_[name];
    object.drag = true;
    object[Pointing::Press] = [this] { cursor_y_ = engine_.pointer.at().y; };
    object[Pointing::Drag] = object[Pointing::Drop] = [this, thumb] {
        const float moved = engine_.pointer.at().y - std::exchange(cursor_y_, engine_.pointer.at().y);
        // With 1060 beyond the view, moving the thumb by 10 shifts the text by -20.
        scroll_to(scene_[content].y + (thumb ? -moved * beyond_ / view_height : moved));
    };
}

void Documents::scroll_to(float y) {
    y = scene_[content].y = std::clamp(y, -beyond_, 0.f);
    // Halfway through the text the thumb stands at 22 + 498 / 2 = 271. The test avoids dividing by
    // zero when everything fits.
    scene_["obj_dialog_privacy_scroll_button"].y =
        thumb_top + (beyond_ > 0 ? (thumb_bottom - thumb_top) * -y / beyond_ : 0);
}

}  // namespace game
