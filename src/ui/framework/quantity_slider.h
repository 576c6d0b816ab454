// Lets the player choose a number from 1 to a maximum, with a slider, a "button_plus" and a "button_minus"
// that lie in one panel. These widgets keep the controller alive; a screen needs to hold it only to set it.
#pragma once
#include <functional>

#include "ui/framework/thing_cells.h"

class UINavrelSlider : public Object {
public:
    using Changed = std::function<void(int number)>;

    // Starts at the maximum. `changed` is called at once and after every change by the player. The panel's
    // "label_num" shows the number, and its "button_no" puts it away. A second controller of the same panel
    // replaces the first.
    static RefPtr<UINavrelSlider> create(Widget* panel, int maximum, Changed changed = nullptr);

    int getCurrentNumber() const { return m_currentNumber; }

    int getMaxPercent() const { return m_maxNumber; }  // the maximum; while it is 0, so is the number

    void setEnableZero(bool enable);  // for the minus button; a drag ends at 1

    // These two tell nobody. The number is cut to its range, and a maximum below 1 is ignored.
    void setCurrentNumber(int number);
    void setMaxPercent(int maximum);

    // These two call `changed`.
    void choose(int number);
    void initSliderNum(int maximum);  // starts anew

private:
    int m_maxNumber = 0, m_currentNumber = 0;
    bool m_enableZero = false;
    Changed m_numberCallback;
    WeakPtr<Widget> m_panel;
    WeakPtr<Slider> m_slider;

    int lowest() const { return m_enableZero ? 0 : 1; }

    void showButtons();
    void sliderEvent();
    void step(int by);
};

namespace ui {

struct QuantityQuestion {
    std::string title;          // a text key, or a finished text
    ShownThing thing;           // its amount is the maximum
    bool tellsMaximum = false;  // "3/25" in place of "x3"
};

// The slider as a dialog (dialog.h). The thing's picture opens its details.
Widget* askQuantity(Node& owner, const QuantityQuestion& question, std::function<void(int count)> yes);

}  // namespace ui
