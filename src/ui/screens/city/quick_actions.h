// What the hints on the fleet and the bag offer, without a walk to a building: repairs, sailors, a larger
// bag.
#pragma once
#include "ui/screens/city/buildings.h"
#include "ui/screens/city/hints.h"

namespace wire {
struct GetCrewResult;
struct GetFleetAndDockShipsResult;
}  // namespace wire

class QuickActions : public CityPart {
public:
    QuickActions(CityVisit& visit, Buildings& buildings, Hints& hints);

private:
    static const ButtonTable<QuickActions> buttons;

    Buildings& buildings;
    Hints& hints;

    void explainDamage();
    void askForQuickRepair();
    void offerRepair(const wire::GetFleetAndDockShipsResult& fleet);
    void explainCrewShortage();
    void openFastHire();
    void crewHired(const wire::GetCrewResult& reply);
    void explainOverweight();
};
