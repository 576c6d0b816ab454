// A pad of digits that slides in over a view: its "panel_numpad", with "button_0" to "button_9" and
// "button_del". It belongs to a screen, which shows the digits and wires the confirming button. They stay
// until take(), also while the pad is closed. A screen whose view has no pad calls ui::showNumpad.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/ui/widget.h"

class NumberPad {
public:
    static constexpr const char* SHARED_VIEW = "common/navrelUI_common_numpad.csb";  // the one of showNumpad

    // Where the pad stands while it is open and closed, and how long it takes from one to the other.
    struct Slide {
        Point open = {0, 0}, closed = {0, -160};
        double seconds = 0.4;
    };

    std::string digits;
    std::function<void()> beforeKey, changed;  // the first may set the digits

    // A "panel_mask_numpad" or "panel_numpad_mask" of the view is the backdrop, which shows as long as the
    // pad does.
    void open(Widget* view, const Slide& slide);
    void close(Widget* view, const Slide& slide);

    static int64_t amountOf(const std::string& digits);  // more digits than fit give the largest

    int64_t take();            // the amount typed, then empty again
    std::string text() const;  // with thousands separators

private:
    void append(char digit);
    void erase();
};

namespace ui {

// Goes on typing the amount in a label of the owner. The function is not called once the label has gone.
void showNumpad(Node& owner, Widget* target, std::function<void(int64_t amount)> typed = nullptr);

}  // namespace ui
