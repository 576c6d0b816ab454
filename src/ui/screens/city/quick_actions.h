// What the hints on the fleet and the bag offer, without a walk to a building: repairs, sailors, a larger
// bag.
#pragma once
#include "ui/screens/city/buildings.h"
#include "ui/screens/city/hints.h"

class QuickRepair;

class QuickActions : public CityPart {
public:
    QuickActions(CityVisit& visit, Buildings& buildings, Hints& hints);
    ~QuickActions() override;

private:
    static const ButtonTable<QuickActions> buttons;

    Buildings& buildings;
    Hints& hints;
    RefPtr<QuickRepair> repair;

    void explainDamage();
    void askForQuickRepair();
    void explainCrewShortage();
    void openFastHire();
    void crewHired(const wire::GetCrewResult& reply);
    void explainOverweight();
};
