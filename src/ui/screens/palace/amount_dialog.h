// The dialog in which an investment or a tax rate is typed, on a pad that slides in from below.
#pragma once
#include "ui/common/number_pad.h"
#include "ui/screens/palace/page.h"

namespace palace {

class AmountDialog {
public:
    enum class Purpose { investment, taxRate };

    explicit AmountDialog(UIBasicLayer& screen) : screen(screen) {}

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

}  // namespace palace
