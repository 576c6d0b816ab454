// Buying an insurance: the amount, the plan, the days and the delegation, with the premium that they come to.
#pragma once
#include <vector>

#include "ui/common/typing/amount_field.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/bank/insurance_rules.h"

namespace bank {

struct InsuranceOffer {
    std::vector<InsurancePlan> plans;  // in the server's order
    bool delegateActived = false;      // the delegation can be covered
};

class InsuranceDialog : public ScreenPart {
public:
    explicit InsuranceDialog(UIBasicLayer& bank);

    void openInsuranceInsure(const InsuranceOffer& offer);

private:
    static const ButtonTable<InsuranceDialog> buttons;

    std::vector<InsurancePlan> m_vInsuranceItems;  // not empty while it is open
    int m_iPlanIndex = 0, m_iDayIndex = 0;
    bool m_bProtectDelegate = false;
    AmountField m_amount;

    Widget* view() const;
    InsuranceOrder order() const;
    void offerDelegation(bool allowed);
    void insureBtn_func(int planStep, int dayStep);
    void changeCostByRatioAndTime();
    void buy();
    void close();
};

}  // namespace bank
