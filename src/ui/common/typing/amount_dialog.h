// The dialog in which an investment, a tax rate or gold for a depot is typed, on a pad that slides in from
// below.
#pragma once
#include "ui/common/typing/number_pad.h"

class UIBasicLayer;

class AmountDialog {
public:
    enum class Purpose { investment, taxRate, depot };

    explicit AmountDialog(UIBasicLayer& screen) : screen(screen) {}

    WeakPtr<Widget> editedLabel;  // one more that shows the digits, for as long as they are typed

    // When `accepts` says no to the number, the dialog stays and starts at 0 again.
    void InitNumPad(Purpose purpose, std::function<bool(int64_t)> accepts);
    void close();

private:
    UIBasicLayer& screen;
    NumberPad pad;

    Widget* view() const;
    void showPalaceNumPad();
    void hidePad();
    bool startsMoving();  // false while the pad still moves
};
