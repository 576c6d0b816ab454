// Lets the player pick what goes into the safe box, from the bag, kind by kind.
#pragma once
#include <functional>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/screens/bank/safe_items.h"

namespace wire {
struct GetItemsToSellResult;
}

class UIBankSafeBox : public ScreenPart {
public:
    using Picked = std::function<void(const BankItem&)>;

    UIBankSafeBox(UIBasicLayer& bank, Picked picked);

    void getFirstResult(bool isAdmin);  // opens it; a plain member of a guild is warned
    void close();

private:
    static const ReplyTable<UIBankSafeBox> replies;

    Picked m_fnPicked;

    void askFor(int kind);
    void updateView(const wire::GetItemsToSellResult& bag);
};
