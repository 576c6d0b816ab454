// Out of reach, with the warehouse panel that it belongs to. Storing goods from the holds: their list, and
// how many of one.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/character/warehouse/stock.h"

namespace wire {
struct GetPersonalItemResult;
}

class WarehouseDeposit : public ScreenPart {
public:
    WarehouseDeposit(UIBasicLayer& panel, const WarehouseStock& stock);

    void askForGoods();

private:
    static const ReplyTable<WarehouseDeposit> replies;

    const WarehouseStock& stock;

    void updatePersonalItemView(const wire::GetPersonalItemResult& holds);
    void depositItem(const ui::ShownThing& goods);
    void stored();
};
