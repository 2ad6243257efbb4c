/*
 * Builds text buttons, check boxes and sliders out of single layout objects, by hanging pictures
 * and captions on them as children. The children take no input, so the pointer meets the control
 * itself, and make_button or the slider's own handlers answer it. A slider keeps its value as the
 * knob's x in the track's space, from 0 to slider_width. Each movement by hand goes through
 * ScrollSet, which moves the knob and tells the owner, while place moves it silently.
 */
#include "game/interface/controls.hpp"

#include "game/interface/button.hpp"

#include <algorithm>
#include <utility>

namespace game {

using namespace engine;

namespace {
struct Ink {
    float red, green, blue;
};
constexpr Ink highlight{1, .72f, .36f}, resting{.95f, .89f, .76f}, resting_choice{.55f, .85f, .77f};
constexpr float box_size = 36, caption_gap = 12, header_width = 190;

void colour(Object& text, Ink ink) { text.red = ink.red, text.green = ink.green, text.blue = ink.blue; }

Object& add_part(Scene& scene, Object& control, std::string name, const char* picture, Point size, float x = 0) {
    Object& part = scene.create(Kind::Sprite, std::move(name), &control);
    part.picture = picture;
    part.width = size.x, part.height = size.y;
    part.x = x;
    // A part that took input would catch the pointer in place of its control, where the handlers
    // are bound.
    part.input = false;
    return part;
}

// The words move from the line into a text of their own, so that they lie above the other parts.
Object& add_caption(Scene& scene, Object& control, std::string name, Ink ink) {
    Object& caption = scene.create(Kind::Text, std::move(name), &control);
    caption.text = std::exchange(control.text, "");
    caption.text_size = control.text_size;
    // Letters of size 24 are moved down by 2.
    caption.y = control.text_size / 12;  // letters without descenders would ride high
    caption.input = false;
    colour(caption, ink);
    return caption;
}
}  // namespace

void make_text_button(Engine& engine, const std::string& name, std::function<void()> press) {
    Object& control = engine.scene[name];
    const Point size{control.width, control.height};
    control.input = true;
    add_part(engine.scene, control, "spr_" + name, "shape:plate", size);
    // Starts unseen; the hover fade of make_button brings it in.
    add_part(engine.scene, control, "spr_" + name + "_focus", "shape:plate lit=1", size).alpha = 0;
    add_caption(engine.scene, control, "txt_" + name, resting);
    make_button(
        engine,
        {.area = name, .glow = "spr_" + name + "_focus", .press = std::move(press), .in = Linear, .out = Linear});
}

void enable_button(Engine& engine, const std::string& name, bool enabled) {
    Object& control = engine.scene[name];
    control.input = enabled;
    control.red = control.green = control.blue = enabled ? 1 : .5f;
}

void make_check(Engine& engine, const std::string& name, Check kind, std::function<void()> press) {
    Scene& scene = engine.scene;
    const std::string control_name = "dialog_" + name, box = "spr_dialog_" + name + "_check";
    Object& control = scene[control_name];
    const bool round = kind == Check::Choice;
    // Positions count from the control's centre, so this sets the box flush with its left end: for
    // a width of 300, x is -132 and the box reaches from -150 to -114.
    const float x = (box_size - control.width) / 2;
    const Ink ink = round ? resting_choice : resting;
    control.input = true;
    add_part(scene, control, box + "_focus", "shape:glow alpha=0.9", {box_size * 2, box_size * 2}, x).alpha = 0;
    add_part(scene, control, box, round ? "shape:button" : "shape:slot", {box_size, box_size}, x);
    add_part(scene, control, box + "_light", round ? "shape:gem" : "shape:tick", {box_size, box_size}, x);
    Object& caption = add_caption(scene, control, "txt_" + control_name, ink);
    // A text is placed by its centre, so half its width is added. With the box at -132 and words
    // 100 wide, the centre is -52 and the words begin at -102, which is 12 beyond the box.
    caption.x = x + box_size / 2 + caption_gap + engine.text_size(caption).x / 2;
    make_button(engine, {.area = control_name,
                         .glow = box + "_focus",
                         .press = std::move(press),
                         .in = Linear,
                         .out = Linear,
                         .hover = [&scene, name, ink](bool over) {
                             colour(scene["txt_dialog_" + name], over ? highlight : ink);
                             // Looked up at each hover, because a layout need not have this extra
                             // object.
                             if (Object* more = scene.find("obj_dialog_" + name + "_focus"))
                                 more->active = more->visible = over;
                         }});
}

// The names are built from one another in the order in which the class declares them, so that
// order must stay: "sound" gives "dialog_sound_scroll", then "dialog_sound_scroll_slider", then
// "spr_dialog_sound_scroll_slider". The handlers keep `this`, so the slider must stay where it is
// for as long as they can be called.
Slider::Slider(Engine& engine, std::string name, Hooks hooks)
    : engine_(engine),
      name_(std::move(name)),
      track_("dialog_" + name_ + "_scroll"),
      handle_(track_ + "_slider"),
      knob_("spr_" + handle_),
      hooks_(std::move(hooks)) {
    Scene& scene = engine.scene;
    Object& track = scene[track_];
    track.input = true;
    // Reaches 16 beyond both ends of the track, from -16 to 234, so that 0 and the full value are
    // easy to hit; ScrollSet clamps what lies outside.
    track.input_rect = Rect{-16, -18, slider_width + 32, 36};
    add_part(scene, track, "spr_" + track_, "shape:groove", {slider_width + 18, 18}, slider_width / 2);
    add_part(scene, track, "spr_" + track_ + "_filled", "shape:fill colour=e0a850", {0, 4});
    Object& header = add_caption(scene, track, "txt_dialog_" + name_ + "_header", resting);
    // Makes the words begin 190 to the left of the track whatever their length: a header 80 wide
    // has its centre at -150.
    header.x = engine.text_size(header).x / 2 - header_width;
    Object& knob = add_part(scene, track, knob_, "", {});
    // The glow and the cap hang on the knob and move with it. The handle is a separate object on
    // the track that takes the input, so move_knob has to move both.
    add_part(scene, knob, knob_ + "_focus", "shape:glow alpha=0.9", {70, 70}).alpha = 0;
    add_part(scene, knob, knob_ + "_cap", "shape:button colour=8a2e22", {32, 32});
    Object& handle = scene.create(Kind::Object, handle_, &track);
    handle.width = handle.height = 38;

    track[Pointing::Press] = [this] { ScrollDown(); };
    for (Object* part : {&track, &handle}) {  // a hand that came down beside the knob may drag on as well
        part->drag = true;
        (*part)[Pointing::Drag] = [this] { ScrollDrag(); };
        (*part)[Pointing::Drop] = [this] { ScrollDrop(); };
        (*part)[Pointing::Enter] = [this] { hover(true); };
        (*part)[Pointing::Leave] = [this] { hover(false); };
    }
    // Remembers where the knob was gripped, so that it does not jump under the pointer. Gripped at
    // 105 with the knob at 100, the offset is 5, and a drag to 125 puts the knob at 120.
    handle[Pointing::Press] = [this] { slider_offx_ = pointer_x() - engine_.scene[handle_].x; };
}

float Slider::pointer_x() const { return engine_.scene.to_local(engine_.scene[track_], engine_.pointer.at()).x; }

void Slider::place(float part) { move_knob(std::clamp(part, 0.f, 1.f) * slider_width); }

void Slider::move_knob(float x) {
    engine_.scene[handle_].x = engine_.scene[knob_].x = x;
    Object& filled = engine_.scene["spr_" + track_ + "_filled"];
    // The fill is placed by its centre too: for x = 100 it is 100 wide around 50, and so runs from
    // the track's start to the knob.
    filled.x = x / 2, filled.width = x;
}

void Slider::ScrollSet(float x) {
    // Clamped before use, so the hook gets 0 to 1 however far the pointer strays: 109 gives .5,
    // and 300 gives 1.
    x = std::clamp(x, 0.f, slider_width);
    move_knob(x);
    // Called without a test, so this hook must be given; the other three may be left empty.
    hooks_.ScrollSet(x / slider_width);
}

void Slider::ScrollDown() {
    // A press on the track brings the knob's centre to the pointer, so a drag that follows must
    // not keep the offset of an earlier grip.
    slider_offx_ = 0;
    ScrollSet(pointer_x());
    if (hooks_.pressed) hooks_.pressed();
}

void Slider::ScrollDrag() {
    // The pointer may leave the area during a drag, and hover(false) then sets the default cursor,
    // so the hand is set again at each step.
    engine_.pointer.cursor = CURSOR_HAND;
    ScrollSet(pointer_x() - slider_offx_);
    if (hooks_.dragged) hooks_.dragged();
}

void Slider::ScrollDrop() {
    // Reports the final value once more before `dropped` is called, so that hook can rely on the
    // owner having it.
    ScrollSet(engine_.scene[knob_].x);
    if (hooks_.dropped) hooks_.dropped();
}

void Slider::hover(bool over) {
    engine_.pointer.cursor = over ? CURSOR_HAND : CURSOR_DEFAULT;
    fade_to(engine_, knob_ + "_focus", over ? 1 : 0, .3f);
    // The header is made by the constructor, but the text without a suffix is there only if the
    // layout has it, hence the lookup.
    for (const char* text : {"_header", ""})
        if (Object* words = engine_.scene.find("txt_dialog_" + name_ + text))
            colour(*words, over ? highlight : resting);
}

}  // namespace game
