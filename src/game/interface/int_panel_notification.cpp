/*
 * Shows queued news one at a time on a single sliding panel. State runs Hidden, Showing, Shown,
 * Hiding and back to Hidden; Show starts the panel only from Hidden and otherwise leaves the news
 * in the queue. The end of the slide in starts a timer that calls Hide, and the end of the slide
 * out fetches the next news. A press takes the same way out early and sends an event with the
 * type.
 */
#include "game/interface/int_panel_notification.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/reveal.hpp"
#include "game/shared/trace.hpp"

namespace game {

namespace {
constexpr double DELAY_TIME = 4;
const std::string panel = "int_panel_notification_impl_root", storage = "int_panel_notification_storage",
                  timer = "tmr_int_panel_notification";
const Reveal slide = {.group = "int_panel_notification",
                      .moved = panel,
                      .property = engine::X,
                      .hidden = -128,
                      .shown = 128,
                      .seconds = .6f,
                      .in = engine::SlowEnd,
                      .out = engine::SlowStart};
}  // namespace

NotificationPanel::NotificationPanel(Level& level, float z)
    : Widget(level, "int_panel_notification", z, Seen::InPlay, Notch::ShrinksAndCrops),
      edge_(keep_at_edge(engine_, "int_panel_notification_impl", {0, -1})) {
    root().visible = root().active = root().input = false;
    // The type is pasted into object names here and in show_next, so a new type needs its own
    // objects in the scene and an entry in this list.
    for (const std::string type : {"achievement", "coin"}) {
        const std::string button = "_int_panel_notification_" + type + "_goto";
        make_button(engine_, {.area = "btn" + button,
                              .glow = "spr" + button + "_focus",
                              .press = [this] { MouseDown(); },
                              .in = engine::SlowBoth,
                              .out = engine::SlowBoth});
    }
    on<Event_PanelNotification_Click>([](const auto& click) {
        debug_trace("Notification Panel Clicked. Notification type: " + click.notification_type);
    });
}

void NotificationPanel::Show(const std::string& type, const std::string& text_id, const Params& params) {
    queue_.push_back({type, text_id, params});
    if (state_ == Hidden) show_next();
}

// The queue must not be empty: Show has just pushed, and Hide checks first. The news is copied
// before pop_front, which destroys the element.
void NotificationPanel::show_next() {
    const News news = queue_.front();
    queue_.pop_front();
    state_ = Showing;
    current_type_ = news.type;
    scene_.attach("obj_int_panel_notification_" + news.type, panel);
    engine::Object& text = scene_["txt_int_panel_notification_" + news.type];
    text.text = news.text_id;
    text.params = news.params;
    fit_text(engine_, text, {136, 70}, 22);
    reveal(engine_, slide, [this] {
        state_ = Shown;
        // The 4 s count from the end of the slide in, when Hide begins to work, and not from the
        // call of Show.
        motion_.timer(timer, DELAY_TIME, [this] { Hide(); });
    });
}

void NotificationPanel::Hide() {
    if (state_ != Shown) return;
    state_ = Hiding;
    motion_.stop(timer);
    conceal(engine_, slide, [this] {
        state_ = Hidden;
        // The content goes back to storage before the next news is attached, or a coin and an
        // achievement would lie on the panel together. It needs current_type_, which show_next
        // overwrites.
        scene_.attach("obj_int_panel_notification_" + current_type_, storage);
        if (!queue_.empty()) show_next();
    });
}

void NotificationPanel::MouseDown() {
    Hide();
    engine_.messages.send(Event_PanelNotification_Click{current_type_});
}

}  // namespace game
