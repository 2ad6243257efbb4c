/*
 * Writes the tasks of a scene into a fixed set of text lines and follows each find until it has
 * vanished. CompleteTask counts a find at once, but its line is rewritten, and the scene declared
 * done, by a callback that runs when the animation ends. Such a callback can outlive the list, so
 * each Show gets a number for it to compare. If the level has a TaskHeader, the panel moves with
 * the tabs and finds fly to their lines; without one they fade where they lie.
 */
#include "game/interface/int_taskpanel.hpp"

#include "engine/report.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/log.hpp"
#include "game/shared/room.hpp"

#include <algorithm>

namespace game {

namespace {
struct Ink {
    float red, green, blue;
};
struct Inks {
    Ink open, marked, completed;
    const char* completed_font;  // dark letters within a dark edge would be a blot
};
// SetTask picks between the two sets by whether the level has a TaskHeader.
constexpr Inks alone{{1, 1, 1}, {.7804f, .60392f, .42352f}, {.02745f, .09019f, .10588f}, "ink"},
    under_tabs{{1, .89411f, .78f}, {1, .705882f, .368627f}, {.552941f, .454902f, .443137f}, ""};
constexpr float from_the_tabs = -15, top_without_tabs = 714, bottom_without_tabs = 888;
constexpr float MOVE_ANIM_TIME = .6f, MOVE_ANIM_POS_Y_TOP = 720, MOVE_ANIM_POS_Y_BOT = 838;
constexpr int space_key = 32;
constexpr const char* body = "obj_int_taskpanel_impl_root";
constexpr const char* collect = "obj_int_taskpanel_collect";  // under tabs: above the HUD, and leaves with the panel

std::string of_line(const char* prefix, std::size_t line) {
    return prefix + ("_int_taskpanel_task_" + std::to_string(line + 1));
}

// In columns that are read downward. A list that is longer than usual has more of them, and smaller letters.
struct Columns {
    // Lines divided by count gives the lines of one column: 3 for the usual list, 4 for the long
    // one. Height and width are the steps from line to line and from column to column.
    std::size_t lines;
    float count, height, width, letters;
};
constexpr Columns usual{12, 4, 26, 160, 22}, many{20, 5, 21, 140, 19};

// Under tabs a find flies to its line, which then flashes. Its sparks trail behind.
void fly_to_line(engine::Engine& engine, const std::string& object, std::size_t line, engine::End end) {
    engine::Scene& scene = engine.scene;
    scene.move_into(scene[object], scene[collect]);
    // A task beyond the last written line has no text to fly to, so its find goes to the middle of
    // the panel.
    const bool written = scene.find(of_line("txt", line));
    const std::string sparks = object + "_effect", target = written ? of_line("txt", line) : body;
    add_burst(scene, sparks, scene[object], scene[collect]);
    engine.flights.start({.type = engine::Flight::SceneToTaskPanel,
                          .obj_name = sparks,
                          .toobj_name = target,
                          .end_trig = [&scene, sparks] { scene.erase(sparks); }});
    engine.flights.start(
        {.type = engine::Flight::SceneToTaskPanel,
         .obj_name = object,
         .toobj_name = target,
         .red_time = .2f,
         .end_trig = [&engine, line, written, end = std::move(end)] {
             // The flash is brightest .3 s after the landing, and that is when the end runs, so
             // the line changes its look under the light.
             if (written)
                 engine.motion.tween(of_line("spr", line), engine::Alpha, {{0, 0, 0}, {.3f, 0, 1}, {.6f, 0, 0}});
             engine.motion.after(.3, end);
         }});
}
}  // namespace

TaskPanel::TaskPanel(Level& level, float z) : Widget(level, "int_taskpanel", z, Seen::InPlay, Notch::ShrinksAndCrops) {
    // Looked up here once, while slide and fly_to_line use this object whenever there are tabs.
    // The TaskHeader therefore has to exist before the panel.
    if (level_.interface.find<TaskHeader>()) scene_.create(engine::Kind::Object, collect, Interface::top);
    on<Command_TaskPanel_DecreaseZ>([this](const auto&) { scene_.set_z(root(), root().z - 1); });
    on<Command_TaskPanel_IncreaseZ>([this](const auto&) { scene_.set_z(root(), root().z + 1); });
    // In developer mode the space key ends the scene, but only while the panel is up in a room
    // whose prefix is "ho".
    on<engine::DeveloperKey>([this](const engine::DeveloperKey& pressed) {
        if (engine_.settings.developer && pressed.key == space_key && shown_ &&
            GetObjectPrefix(level_.room.GetCurrentRoom()) == "ho")
            engine_.messages.send(Event_DialogHo_Show{});
    });
}

// Replaces the whole list, also when another is still up. Finds of the old one may be fading yet,
// and the new number makes their callbacks leave these lines alone.
void TaskPanel::Show(std::vector<Task> tasks) {
    lines_.clear();
    for (Task& task : tasks) lines_.push_back({std::move(task)});
    shown_ = true;
    ++showings_;
    choose.clear();
    scene_[body].active = scene_[body].visible = true;
    // 12 tasks still fit the usual columns; the 13th brings 5 columns of 4.
    const Columns& columns = lines_.size() > usual.lines ? many : usual;
    const std::size_t high = columns.lines / static_cast<std::size_t>(columns.count);
    // Goes through the lines of the layout, not of the list, so that lines left over from a longer
    // list are emptied.
    for (std::size_t i = 0; engine::Object* text = scene_.find(of_line("txt", i)); ++i) {
        engine::Object& glow = scene_[of_line("spr", i)];
        text->x = glow.x = columns.width * (static_cast<float>(i / high) - (columns.count - 1) / 2);
        text->y = glow.y = columns.height * (static_cast<float>(i % high) - static_cast<float>(high - 1) / 2) + 3;
        text->text_size = columns.letters;
        text->text.clear();
        if (i < lines_.size()) SetTask(i);
    }
    slide(MOVE_ANIM_POS_Y_BOT, MOVE_ANIM_POS_Y_TOP, engine::SlowEnd, [this] { scene_[body].input = true; });
}

// Input goes at once, but the panel stays visible until it is down. The list is kept; a find that
// ends from now on sees shown_ and does nothing more.
void TaskPanel::Hide() {
    if (!shown_) return;
    shown_ = false;
    scene_[body].input = false;
    slide(MOVE_ANIM_POS_Y_TOP, MOVE_ANIM_POS_Y_BOT, engine::SlowStart,
          [this] { scene_[body].active = scene_[body].visible = false; });
}

// The caller sets shown_ first, since it tells the direction here. The given heights hold only
// without tabs: beside moving tabs the panel takes their path, and beside resting ones it goes
// from where it is to heights of its own.
void TaskPanel::slide(float from, float to, engine::Curve curve, engine::End end) {
    std::vector<engine::Key> keys{{0, 0, from}, {MOVE_ANIM_TIME, curve, to}};
    const float y = scene_["int_taskpanel_impl"].y;
    if (const auto* tabs = level_.interface.find<TaskHeader>(); tabs && (shown_ ? tabs->shown() : tabs->hiding())) {
        // Finds on their way leave with the panel, 854 - 676 = 178 down. On showing, the distance
        // is 0, which puts their layer back.
        const float away = shown_ ? 0 : TaskHeader::MOVE_ANIM_POS_Y_BOT - TaskHeader::MOVE_ANIM_POS_Y_TOP;
        motion_.tween(collect, engine::Y, {{0, 0, 0}, {MOVE_ANIM_TIME, engine::SlowStart, away}});
        // Under tabs the panel comes to rest at 661 instead of 720, so its body is set 59 lower to
        // make up for it.
        keys = shown_ ? TaskHeader::rising(from_the_tabs) : TaskHeader::dropping(y, from_the_tabs);
        // It slides to another height, but is seen where it always is.
        if (shown_) scene_[body].y = MOVE_ANIM_POS_Y_TOP - (TaskHeader::MOVE_ANIM_POS_Y_TOP + from_the_tabs);
    } else if (tabs) {  // which stay where they are
        keys = {{0, 0, y}, {MOVE_ANIM_TIME, curve, shown_ ? top_without_tabs : bottom_without_tabs}};
        if (shown_) scene_[body].y = 0;
    }
    motion_.tween("int_taskpanel_impl", engine::Y, std::move(keys), {.end = std::move(end)});
}

// An unknown name is reported and gives the size of the list, which the callers must test before
// they use it as an index.
std::size_t TaskPanel::index(std::string_view task_id) const {
    const auto found = std::ranges::find(lines_, task_id, &Line::name);
    if (found == lines_.end()) engine::report("the task panel does not list \"" + std::string(task_id) + "\"");
    return static_cast<std::size_t>(found - lines_.begin());
}

// 0 means found, but also not listed.
int TaskPanel::left(std::string_view task_id) const {
    const std::size_t i = index(task_id);
    return i < lines_.size() ? lines_[i].count : 0;
}

// Tasks beyond the last line of the layout only carry steps of the scene, and are not written. Neither are those of a
// scene with a panel of its own, which need no words.
void TaskPanel::SetTask(std::size_t i) {
    engine::Object* text = scene_.find(of_line("txt", i));
    if (!text || !scene_["obj_int_taskpanel"].visible) return;
    const Line& line = lines_[i];
    const Inks& inks = level_.interface.find<TaskHeader>() ? under_tabs : alone;
    // A mark goes before completion: a marked line keeps its colour and bold letters even at a
    // count of 0.
    const Ink ink = line.marked ? inks.marked : line.count < 1 ? inks.completed : inks.open;
    text->red = ink.red, text->green = ink.green, text->blue = ink.blue;
    text->font = line.marked ? "bold" : line.count < 1 ? inks.completed_font : "";  // dim and thin, it would look done
    // The number is shown only while more than one is left.
    text->text = line.count > 1 ? "str_int_taskpanel_pattern_multiple" : "str_int_taskpanel_pattern";
    text->params[3] = engine_.texts.find(line.name);
    text->params[4] = std::to_string(line.count);
}

void TaskPanel::SetTaskMark(std::string_view task_id, bool marked) {
    const std::size_t i = index(task_id);
    if (i == lines_.size()) return;
    lines_[i].marked = marked;
    SetTask(i);
}

void TaskPanel::CompleteTask(const std::string& room, const std::string& task_id, const std::string& object,
                             FindLook look) {
    const std::size_t i = index(task_id);
    if (i == lines_.size()) return;
    // While the level loads, nothing is to be seen of a find: with its object gone, both
    // animations are passed over and the end runs directly.
    if (level_.loading()) scene_.erase(object);
    scene_[object].input = false;
    // The count falls now, so that left() and the hints know of the find while it is still fading.
    // It stops at 0.
    lines_[i].count = std::max(0, lines_[i].count - 1);
    // Keeps the scene from ending too early. After two quick finds of a task with count 2, the
    // count is 0 and fading 2; the first end leaves 1, and only the second can send the event.
    ++lines_[i].fading;
    const auto end = [this, room, object, i, showing = showings_] {
        scene_.erase(object);
        // The object is erased in any case, but after another Show the index would point into a
        // different list.
        if (!shown_ || showing != showings_) return;  // the scene has been left meanwhile
        --lines_[i].fading;
        SetTask(i);
        if (std::ranges::all_of(lines_, [](const Line& line) { return !line.count && !line.fading; }))
            engine_.messages.send(Event_DialogHo_Show{room});
    };
    auto* header = level_.interface.find<TaskHeader>();
    // Brings the tasks to the front if the inventory covers them, so that the line is seen when
    // the find lands.
    if (header) header->MouseDown(TaskHeader::Tab::Tasks);
    if (header && scene_.find(object)) fly_to_line(engine_, object, i, end);
    else if (look.animation && scene_.find(object)) CompleteTaskAnim(object, i, look.sound, end);
    else end();
}

// The find stays whole for half a second and is gone after one, while its line glows and dims in
// the same second.
void TaskPanel::CompleteTaskAnim(const std::string& object, std::size_t line, bool sound, engine::End end) {
    if (sound) level_.audio.PlayAudio(Audio::Sfx, "aud_clk_ho_sfx2");
    engine::Object& found = scene_[object];
    scene_.move_into(found, scene_[Interface::top]);
    const std::string burst = "pfx_int_taskpanel_collect_" + object;
    add_burst_within(scene_, burst, found, scene_[Interface::top]);
    motion_.after(1, [this, burst] { scene_.erase(burst); });
    // The end has to run even if something else erases the object, or the line would count as
    // fading for ever and the scene would not finish.
    motion_.tween(object, engine::Alpha, {{0, 0, 1}, {.5f, 0, 1}, {1, 0, 0}},
                  {.end = std::move(end), .end_if_erased = true});
    if (scene_.find(of_line("spr", line)))
        motion_.tween(of_line("spr", line), engine::Alpha,
                      {{0, 0, 0}, {.7f, engine::SlowEnd, 1}, {1, engine::SlowEnd, 0}});
}

// Takes the things of one group only, the first in which anything can be pressed. With {a, b} and
// {c}, where a takes no input and b does, the answer is b alone.
std::vector<std::string> TaskPanel::clickable(const Task& task) const {
    std::vector<std::string> objects;
    if (!scene_[task.behind].input) return objects;
    for (const auto& group : task.hint) {
        for (const std::string& thing : group)
            if (const engine::Object* object = scene_.find(thing); object && object->input) objects.push_back(thing);
        if (!objects.empty()) break;
    }
    return objects;
}

void TaskPanel::ShowHoHint() {
    if (!shown_) return;
    std::vector<std::vector<std::string>> candidates;
    // Set by an open task that has hints of which none can be pressed now. It tells "not from
    // here" apart from "nothing to show" when no candidate is found.
    bool out_of_reach = false;
    for (const Line& line : lines_) {
        // Without a choice, finished tasks are passed over. With one, the name alone decides, and
        // the underscores keep it to whole words: "key" fits "tsk_key_left", but not
        // "tsk_keys_left".
        if (choose.empty() ? line.count == 0 : line.name.find("_" + choose + "_") == line.name.npos) continue;
        if (auto objects = clickable(line); !objects.empty()) candidates.push_back(std::move(objects));
        else out_of_reach |= choose.empty() && !line.hint.empty();
    }
    if (candidates.empty()) {
        if (out_of_reach) engine_.messages.send(Event_HoHint_NoObjects{});
        else LogTrace("Warning! No available tasks for hinterface.");
        return;
    }
    Command_Effect_ShowHoHint command;
    // Both ends of the range can come up, hence the - 1; the return above makes sure that there is
    // a candidate. One task is drawn, and all its objects are shown together.
    const int chosen = engine_.whole(0, static_cast<int>(candidates.size()) - 1);
    for (const std::string& object : candidates[static_cast<std::size_t>(chosen)]) {
        // The objects lie under different parents, so their places are given as seen from the
        // root.
        const engine::Point at = scene_.position_in(scene_[object], scene_.root());
        command.hint.push_back({object, at.x, at.y});
    }
    engine_.messages.send(command);
}

// Hiding this object also stops SetTask from writing lines, while counts and marks are still kept.
// The scene's own panel hangs on the body and so slides along with it.
void TaskPanel::HideTextPanel(std::string_view own) {
    scene_["obj_int_taskpanel"].visible = false;
    scene_.attach(own, body);
}

// Does not write the lines itself. Call it before the Show of a list that needs its words, as
// SetTask passes over them while the text panel is hidden.
void TaskPanel::ShowTextPanel(std::string_view own) {
    scene_["obj_int_taskpanel"].visible = true;
    if (engine::Object* panel = scene_.expect(own)) scene_.detach(*panel);
}

}  // namespace game
