// The HUD over the play. It knows no widget: a level adds those it wants, and callers find them by their type.
#pragma once

#include "engine/report.hpp"
#include "game/shared/by_type.hpp"

#include <string>
#include <string_view>

namespace game {

class Level;

class Interface {
public:
    static constexpr const char* originhub = "qv_interface_internal";  // what the widgets hang in
    static constexpr const char* top = "int_top";                      // for what flies over them

    explicit Interface(Level&);

    template <class W> W& add(float z) {
        W& widget = widgets_.add(std::make_shared<W>(level_, z));
        widget.fit_to_device();
        return widget;
    }
    // Before the level ends; not from within the widget itself.
    template <class W> void WidgetRemove() {
        if (W* widget = find<W>()) erase_root(widget->name);
        widgets_.remove<W>();
    }
    template <class W> W* find() const { return widgets_.find<W>(); }  // null in a level without it
    // For a widget that the level must have. One that was forgotten is reported and made.
    template <class W> W& get() {
        if (W* widget = find<W>()) return *widget;
        engine::report(std::string("the level has no widget ") + typeid(W).name());
        return add<W>(0);
    }

    // By the name of the widget's root, such as "int_inventory"; nothing happens in a level without it. A fade takes
    // 0.6 s.
    void WidgetSetVisible(std::string_view widget, bool visible, bool fade = false);
    void WidgetSetInput(std::string_view widget, bool input);
    void InterfaceSetVisible(bool visible, bool fade = false) { WidgetSetVisible(originhub, visible, fade); }
    void InterfaceSetInput(bool input);  // the pause veil stays within reach

private:
    void erase_root(const std::string& widget);

    Level& level_;
    ByType widgets_;
};

}  // namespace game
