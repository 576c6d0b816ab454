// The question that comes before the bank takes a fee or a price.
#pragma once
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"

namespace bank {

// Besides the usual two answers its view may have a yes of the given name and a "button_cancel". They belong
// to the question like those, so that no button spends anything once it is gone.
inline void askAboutCost(
    Node& owner, const CostQuestion& question, const char* otherYes, const UICommon::Answer& yes) {
    UICommon& popUps = UICommon::openCommonView(owner);
    ui::flushSilverConfirmView(popUps, question, yes);
    Widget* view = popUps.getViewRoot("common/navrelUI_common_confirmcoin.csb");
    popUps.onAnswer(view, otherYes, yes);
    popUps.onAnswer(view, "button_cancel");
}

}  // namespace bank
