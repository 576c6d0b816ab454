// Things on their way into the safe box and out of it: how many, to whom, the question and the request.
#pragma once
#include "ui/screens/bank/account.h"
#include "ui/screens/bank/deposit_picker.h"
#include "ui/screens/bank/member_picker.h"

namespace wire {
struct DepositItem;
struct DepositItemResult;
struct WithdrawItem;
struct WithdrawItemResult;
}  // namespace wire

namespace bank {

class ItemTransfers : public ScreenPart {
public:
    // `changed` runs when the account's box has other things in it.
    ItemTransfers(
        UIBasicLayer& bank, BankAccount& account, MemberPicker& members, std::function<void()> changed);

    void pickDeposit();
    void take(const BankItem& stored);
    void give(const BankItem& stored);

private:
    static const ReplyTable<ItemTransfers> replies;

    BankAccount& account;
    MemberPicker& members;
    std::function<void()> m_changed;
    UIBankSafeBox m_pSafeBox;
    BankItem m_pItemChoice;  // the withdrawal that is under way, and who gets it
    std::string m_sTargetName;

    void depositItem(const BankItem& carried);
    void askHowManyToTake(const BankItem& stored, std::function<void(const BankItem&)> chosen);
    void askAboutGift(const BankItem& item, const Member& receiver);
    void withdrawItem(const BankItem& item, const Member& receiver);

    void deposited(const wire::DepositItemResult& reply, const wire::DepositItem& asked);
    void depositRefused(int code);
    void withdrawn(const wire::WithdrawItemResult& reply, const wire::WithdrawItem& asked);
    void withdrawalRefused(int code, const wire::WithdrawItem& asked);
};

}  // namespace bank
