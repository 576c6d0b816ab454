// The pad on which silver is typed into a label of the fort. Each opening starts empty and reports to its own
// function, so no amount reaches a question that it was not typed for.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/nationwar/amounts.h"

namespace nationwar {

using AmountTyped = std::function<void(int64_t amount)>;

class CoinPad : public ScreenPart {
public:
    using ScreenPart::ScreenPart;

    void showNumpad(Widget& label, AmountTyped typed);  // not called once the label has gone

private:
    NumberPad m_pad;
};

}  // namespace nationwar
