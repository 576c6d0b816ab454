// A list of ships with their durability and the repairs of their hulls, in the shipyard and at a war's depot.
// Its view has "button_repair" and the row template "panel_ship_1". The screen hands it each list of ships,
// also the one that it asks for after a repair.
#pragma once
#include "ui/common/ships/repair_rules.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetFleetAndDockShipsResult;
struct ShipDefine;
}  // namespace wire

class RepairDesk : public ScreenPart {
protected:
    RepairDesk(UIBasicLayer& screen, const char* file) : ScreenPart(screen), file(file) {}

    wire::Owned<wire::GetFleetAndDockShipsResult> m_fleetAndDockShips;
    RepairList list = RepairList::fleet;

    Widget* view() const;
    ShipList listed() const;
    bool needsRepair() const;

    void listShips(const char* place);
    void repairAll();

private:
    const char* const file;

    const wire::ShipDefine* findShip(int id) const;
    void fillRow(Widget* row, const wire::ShipDefine& ship, int position);
    void showDetails(int shipId);

    void askToRepair();
    void askToRestore(int shipId);
    void askToRestoreAll();
    void askToPayForRestoring(const ShipList& ships, int shipId);

    void listAgain();
};
