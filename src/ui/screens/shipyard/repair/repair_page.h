// The shipyard's first page: the fleet or the dock with each ship's durability, and the three repairs.
#pragma once
#include "ui/common/ships/repair_rules.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace shipyard {

class RepairPage : public ScreenPart {
public:
    explicit RepairPage(UIBasicLayer& yard);

    void show(const wire::GetFleetAndDockShipsResult& ships);
    void hide();  // it opens on the fleet again
    void callOffEquipmentRepair();

private:
    static const ButtonTable<RepairPage> buttons;
    static const ReplyTable<RepairPage> replies;

    wire::Owned<wire::GetFleetAndDockShipsResult> m_fleetAndDockShips;
    RepairList list = RepairList::fleet;

    Widget* view() const;
    ShipList listed() const;
    const wire::ShipDefine* findShip(int id) const;

    void updatePageView_1(bool keepsPlace);
    void fillRow(Widget* row, const wire::ShipDefine& ship, int position);
    void toggleDropdown();
    void chooseList(RepairList chosen);
    void showDetails(int shipId);

    void repairAll();
    void askToRepair();
    void askToRestore(int shipId);
    void askToRestoreAll();
    void askToPayForRestoring(const ShipList& ships, int shipId);
    void repairEquipment(Widget& button);

    void repaired(const wire::RepairAllShipsResult& result);
    void restored(const wire::RepairShipResult& result);
};

}  // namespace shipyard
