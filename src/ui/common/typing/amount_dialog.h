// The dialog in which an investment, a tax rate or gold for a depot is typed, on a pad that slides in from
// below.
#pragma once
#include "ui/common/typing/amount_field.h"

class UIBasicLayer;

class AmountDialog {
public:
    enum class Purpose { investment, taxRate, depot };

    explicit AmountDialog(UIBasicLayer& screen) : screen(screen) {}

    // The dialog keeps a number that `accepts` says yes to, for another try, until its screen closes it.
    // After a no it starts at 0 again. The label, if any, shows the digits too.
    void InitNumPad(Purpose purpose, std::function<bool(int64_t)> accepts, Widget* label = nullptr);
    void close();

private:
    UIBasicLayer& screen;
    AmountField amount;
};
