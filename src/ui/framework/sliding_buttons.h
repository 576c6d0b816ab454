// The buttons of a building that swing in from the right edge of the window, one after the other:
//
//     const ui::SlidingButtons MAIN_BUTTONS = {{{"button_role"}, {"button_items", 0.05}}};
//     MAIN_BUTTONS.slideIn(view);
//
// They keep their height. Either slide takes the place of what a button was doing.
#pragma once
#include <vector>

class Widget;

namespace ui {

struct SlidingButtons {
    struct Entry {
        const char* path;
        double delay = 0;
    };

    std::vector<Entry> buttons;
    float margin = 50;     // from the edge, at rest
    float overshoot = 50;  // beyond that, before it comes to rest

    void slideIn(Widget* view, double delay = 0) const;
    void slideOut(Widget* view, double delay = 0) const;
};

}  // namespace ui
