// The silver of an account: in, out against a fee, and from the guild's account to a member.
#pragma once
#include "ui/common/typing/amount_field.h"
#include "ui/framework/tables.h"
#include "ui/screens/bank/account.h"
#include "ui/screens/bank/member_picker.h"

namespace wire {
struct DepositMoney;
struct DepositMoneyResult;
struct WithdrawMoney;
struct WithdrawMoneyResult;
}  // namespace wire

namespace bank {

class CurrencyPage : public ScreenPart {
public:
    CurrencyPage(UIBasicLayer& bank, BankAccount& account, MemberPicker& members);

    void flushMyCoinGold();  // opens it
    void showHaveNoGuild();  // in its place
    void close();

private:
    static const ButtonTable<CurrencyPage> buttons;
    static const ReplyTable<CurrencyPage> replies;

    BankAccount& account;
    MemberPicker& members;
    AmountField m_typed;
    std::string m_sTargetName;  // of the gift that is under way

    Widget* view() const;
    void updateMoneyView();
    void hideTakeButton();

    void deposit();
    void take();
    void give();
    void askAboutFee(int64_t amount, const Member& receiver);
    void offerLargest(const Member& receiver);

    void deposited(const wire::DepositMoneyResult& reply, const wire::DepositMoney& asked);
    void withdrawn(const wire::WithdrawMoneyResult& reply, const wire::WithdrawMoney& asked);
    void withdrawalRefused(int code, const wire::WithdrawMoney& asked);
    bool playsMainTask();
};

}  // namespace bank
