// The safe box of an account: the grid of its slots, the card of a stored thing, and buying one more slot.
#pragma once
#include "ui/framework/tables.h"
#include "ui/screens/bank/item_transfers.h"

namespace wire {
struct ExpandBank;
struct ExpandBankResult;
}  // namespace wire

namespace bank {

class SafePage : public ScreenPart {
public:
    SafePage(UIBasicLayer& bank, BankAccount& account, MemberPicker& members);

    void open();
    void close();

private:
    static const ButtonTable<SafePage> buttons;
    static const ReplyTable<SafePage> replies;

    BankAccount& account;
    ItemTransfers m_transfers;

    void updateItemView();
    void itemInfoForItemView(Widget* slot, int index);
    void openSlot(Widget& slot);

    void pickDeposit() { m_transfers.pickDeposit(); }

    void askToExpand();
    void expanded(const wire::ExpandBankResult& reply, const wire::ExpandBank& asked);
    void expansionRefused(int code);
};

}  // namespace bank
