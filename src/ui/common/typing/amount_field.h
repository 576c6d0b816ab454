// An amount in a view, and the pad that slides in to type it. A tap on the label opens the pad; its OK and a
// tap beside it close it. Such taps are ignored while it moves.
#pragma once
#include "ui/common/typing/number_pad.h"

class AmountField {
public:
    // Starts anew in a view that has just been opened. `closed` runs whenever the pad starts to leave.
    void attach(Widget* view, const char* label, int64_t amount = 0, std::function<void()> closed = nullptr);

    int64_t amount() const { return NumberPad::amountOf(m_pad.digits); }

    int64_t take();  // and the field reads 0 again
    void openPad();
    void closePad();

    void echoIn(Widget* label) { m_echo = label; }  // shows the digits too, until the amount is taken

private:
    NumberPad m_pad;
    WeakPtr<Widget> m_view, m_label, m_echo;
    std::function<void()> m_closed;
    bool m_isOpen = false;

    bool isMoving() const;
    void setMoving(bool opens);
    void showAmount();
};
