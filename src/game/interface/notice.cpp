/*
 * Shows short messages one at a time. Show() queues a sheet, and unfold() writes the front one
 * into the scene objects and fades them in. A press runs put_away(), which fades them out, drops
 * the front sheet and unfolds the next. The front sheet leaves the queue only when its fade-out
 * has ended, so one shown meanwhile waits its turn.
 */
#include "game/interface/notice.hpp"

#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

using engine::Kind;

Notice::Notice(Level& level, float z) : Widget(level, "int_notice", z) {
    engine::Scene& scene = level.scene;
    engine::Object& root = this->root();
    root.x = 512, root.y = 330;
    root.visible = root.input = false;
    engine::Object& sheet = scene.create(Kind::Sprite, "spr_int_notice", &root);
    sheet.picture = "shape:panel";
    sheet.width = 560;
    sheet.input_rect = engine::Rect{-2000, -2000, 4000, 4000};  // reading comes first
    sheet[engine::Pointing::Press] = [this] { put_away(); };
    engine::Object& header = scene.create(Kind::Text, "txt_int_notice_header", &root);
    header.text_size = 30;
    header.red = 1, header.green = .82f, header.blue = .5f;
    engine::Object& text = scene.create(Kind::Text, "txt_int_notice", &root);
    text.text_width = 480;
    for (engine::Object* words : {&header, &text}) words->input = false;
}

void Notice::Show(const std::string& header, const std::string& text, std::function<void()> end) {
    sheets_.push_back({header, text, std::move(end)});
    if (sheets_.size() == 1) unfold();
}

void Notice::unfold() {
    scene_["txt_int_notice_header"].text = sheets_.front().header;
    engine::Object& text = scene_["txt_int_notice"];
    text.text = sheets_.front().text;
    text.raw = sheets_.front().header == "str_dialog_common_corrupt";  // a trouble comes in words
    text.y = sheets_.front().header.empty() ? 0 : 16;
    // The paper grows with its text: 60 high gives the least height, 210, and 200 gives 310. The
    // header then stands at 43 - 155 = -112, which is 43 below the top edge.
    const float height = std::max(210.f, engine_.text_size(text).y + 110);
    scene_["spr_int_notice"].height = height;
    scene_["txt_int_notice_header"].y = 43 - height / 2;
    engine::Object& root = scene_["int_notice"];
    root.visible = true;
    root.input = false;
    motion_.tween("int_notice", engine::Alpha, {{0, 0, 0}, {.5f, engine::SlowBoth, 1}},
                  {.end = [this] { scene_["int_notice"].input = true; }});
}

void Notice::put_away() {
    // Input goes first, so that a second press during the fade cannot drop two sheets.
    scene_["int_notice"].input = false;
    motion_.tween("int_notice", engine::Alpha, {{0, 0, 1}, {.3f, engine::SlowBoth, 0}}, {.end = [this] {
                      // Copied, because pop_front() destroys the sheet. It is called last, so that
                      // a Show() from it finds the queue settled.
                      const auto end = sheets_.front().end;
                      sheets_.pop_front();
                      scene_["int_notice"].visible = false;
                      if (!sheets_.empty()) unfold();
                      if (end) end();
                  }});
}

}  // namespace game
