// Out of reach, with village.h. The governor's office. The server knows nothing of it: its figures are fixed,
// and an investment is checked and then goes nowhere.
#pragma once
#include "ui/common/typing/amount_dialog.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class VillageOffice : public ScreenPart {
public:
    explicit VillageOffice(UIBasicLayer& village);

private:
    static const ButtonTable<VillageOffice> buttons;

    AmountDialog amountDialog{screen};

    void flushVillageOffice();
    static void flushVillageRank(Widget* view);
    void askForAmount();
    bool accepts(int64_t amount);
};
