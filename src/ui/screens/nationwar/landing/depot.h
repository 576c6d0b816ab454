// The depot that the attacking nation has built before the city: its menu, the repair of the fleet, and
// fresh sailors.
#pragma once
#include "ui/common/ships/repair_desk.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetAvailCrewNumResult;
struct GetFleetAndDockShipsResult;
}  // namespace wire

namespace nationwar {

class DepotRepair : public RepairDesk {
public:
    explicit DepotRepair(UIBasicLayer& landing);

    void initRepairView();

private:
    static const ButtonTable<DepotRepair> buttons;
    static const ReplyTable<DepotRepair> replies;

    void flushWarPanelFleetInfo(const wire::GetFleetAndDockShipsResult& ships);
};

class Depot : public ScreenPart {
public:
    enum class State { notBuilt, open, closed };  // it closes when the city falls

    explicit Depot(UIBasicLayer& landing);

    State state = State::notBuilt;

private:
    static const ButtonTable<Depot> buttons;
    static const ReplyTable<Depot> replies;

    DepotRepair repair{screen};

    void enter();
    void initDepotView();
    void berthsTold(const wire::GetAvailCrewNumResult& crew);
    void berthsRefused(const Reply& reply);
    void initHireSalorView();
};

}  // namespace nationwar
