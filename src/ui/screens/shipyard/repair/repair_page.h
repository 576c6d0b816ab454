// The shipyard's first page: the fleet or the dock with each ship's durability, and the three repairs.
#pragma once
#include "ui/common/ships/repair_desk.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetFleetAndDockShipsResult;
}

namespace shipyard {

class RepairPage : public RepairDesk {
public:
    explicit RepairPage(UIBasicLayer& yard);

    void show(const wire::GetFleetAndDockShipsResult& ships);
    void hide();  // it opens on the fleet again

private:
    static const ButtonTable<RepairPage> buttons;

    void updatePageView_1();
    void toggleDropdown();
    void chooseList(RepairList chosen);
    void repairEquipment(Widget& button);
};

}  // namespace shipyard
