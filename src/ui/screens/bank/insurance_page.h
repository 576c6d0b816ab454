// The player's insurance with its countdown, or what one is good for while there is none.
#pragma once
#include <optional>

#include "ui/framework/replies.h"
#include "ui/screens/bank/insurance_dialog.h"

namespace wire {
struct BuyInsuranceResult;
struct GetBankInfoResult;
}  // namespace wire

namespace bank {

class InsurancePage : public ScreenPart {
public:
    explicit InsurancePage(UIBasicLayer& bank);

    void hear(const wire::GetBankInfoResult& info);  // whichever page is open
    void enterInsuranceModule();
    void close();

private:
    static const ButtonTable<InsurancePage> buttons;
    static const ReplyTable<InsurancePage> replies;

    InsuranceOffer m_offer;
    std::optional<BankInsuranceStatus> m_pInsuranceTime;
    bool m_hasBought = false;  // during this visit
    InsuranceDialog m_dialog{screen};

    Widget* view() const;
    void setStatus(const BankInsuranceStatus& status);
    void showMyInsuranceInfo();
    void insuranceLeftTime();  // one second less

    void openDialog() { m_dialog.openInsuranceInsure(m_offer); }

    void askToChangePlan();
    void bought(const wire::BuyInsuranceResult& reply);
};

}  // namespace bank
