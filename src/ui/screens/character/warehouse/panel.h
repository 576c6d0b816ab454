// Out of reach: no screen adds it. The player's warehouses as a layer for a screen to add, in place of the
// market's window: the cities, what lies in the chosen one, and what it costs.
#pragma once
#include "ui/framework/tables.h"
#include "ui/screens/character/warehouse/deposit.h"

namespace wire {
struct ExpandWarehouseResult;
struct GetItemsDetailInfoResult;
struct GetWarehouseItemsResult;
struct WarehouseOprationResult;
}  // namespace wire

class UICenterLocal : public UIBasicLayer {
public:
    static RefPtr<UICenterLocal> createLocal();

    void onEnter() override;

private:
    static const ButtonTable<UICenterLocal> buttons;
    static const ReplyTable<UICenterLocal> replies;

    WarehouseStock m_stock;
    WarehouseDeposit m_deposit{*this, m_stock};
    int m_chosenCity = 0;  // its place in the stock

    Widget* view() const;
    bool isInChosenCity() const;

    void openCenterLocal();
    void stockTold(const wire::GetWarehouseItemsResult& reply);
    void flushCityButton();
    void changeMinorButtonState(int city);
    void updateCityGoods();
    void updateLocalCapacity();
    void showHelpInfomation();

    void openGoodInfo(const ItemData& entry);
    void detailsTold(const wire::GetItemsDetailInfoResult& reply);
    void askToTake(const ItemData& entry);
    void askToTakeAll();
    void showDropItem(const ItemData& entry);
    void operated(const wire::WarehouseOprationResult& reply);
    void operationRefused(int code);

    void askToExpand();
    void expanded(const wire::ExpandWarehouseResult& reply);
    void expansionRefused(int code);
};
