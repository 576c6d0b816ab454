/*
 * Stores goods from the player's holds through a chain of requests and dialogs. askForGoods
 * requests the goods, the reply fills a chooser, a pick leads to the question of quantity, and the
 * chosen count is sent to the server. Success starts the chain again, so the chooser is refilled
 * from a new reply. The stock belongs to the panel and is only read here, to decide whether a
 * warning comes first.
 */
#include "ui/screens/character/warehouse/deposit.h"

#include "net/requests/items.h"
#include "net/requests/warehouse.h"
#include "ui/common/details/item.h"
#include "ui/common/dialogs/item_chooser.h"
#include "ui/framework/quantity_slider.h"
#include "wire/items.h"
#include "wire/warehouse.h"

const ReplyTable<WarehouseDeposit> WarehouseDeposit::replies = {
    on<wire::GetPersonalItemResult>(&WarehouseDeposit::updatePersonalItemView, "TIP_CENTER_GET_ITEM_FAIL"),
    onDone<wire::SaveItemsToWarehouseResult>(&WarehouseDeposit::stored, "TIP_CENTER_LOCAL_DEPOSIT_FAIL"),
};

WarehouseDeposit::WarehouseDeposit(UIBasicLayer& panel, const WarehouseStock& stock)
    : ScreenPart(panel), stock(stock) {
    use(replies);
}

void WarehouseDeposit::askForGoods() {
    request::getPersonalItems(int(ThingKind::goods), false, &screen);
}

void WarehouseDeposit::updatePersonalItemView(const wire::GetPersonalItemResult& holds) {
    // Leaving the chooser requests the warehouse again, so that the panel is redrawn with what was
    // stored.
    ui::openItemChooser(screen, {.title = "TIP_CENTER_LOCAL_DEPOSIT_TITLE",
                                    .subtitle = "TIP_CENTER_LOCAL_DEPOSIT_SUBTITLE",
                                    .tabs = {ThingKind::goods},
                                    .left = [this] { request::getWarehouseItems(&screen); }});
    ui::fillItemChooser(
        screen, choicesOf(holds), [this](const Choice& picked) { depositItem(picked.thing); },
        [this](const Choice& picked) { ui::flushGoodsDetail(screen, picked.thing.id); });
    if (holds.n_goods == 0) UIInform::openConfirmYes(screen, "TIP_CENTER_LOCAL_GET_PERSONAL_NO_ITEM");
}

// The warning goes by the whole stack, however few are to be stored.
void WarehouseDeposit::depositItem(const ui::ShownThing& goods) {
    // The goods are captured by value, since the answer arrives after this method has returned.
    ui::askQuantity(screen, {"TIP_BANK_DEPOSIT_TITLE", goods}, [this, goods](int count) {
        const auto store = [=, this] {
            request::saveItemsToWarehouse(goods.id, int(goods.kind), count, &screen);
        };
        if (!stock.wouldOverflow(goods.id, goods.amount)) return store();
        UIInform::openConfirmYesOrNO(
            screen, {"TIP_CENTER_LOCAL_DEPOSIT_EXCEED_TITLE", "TIP_CENTER_LOCAL_DEPOSIT_EXCEED_DESC"}, store);
    });
}

void WarehouseDeposit::stored() {
    UIInform::openViewAutoClose(screen, "TIP_CENTER_LOCAL_DEPOSIT_SUCCESS");
    askForGoods();
}
