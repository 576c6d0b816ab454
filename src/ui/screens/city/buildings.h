// The ways into the city's buildings, and who is kept from them. What they look like is in scenery.h.
#pragma once
#include "ui/screens/city/guard.h"

enum class SCENE_TAG : int;

class Buildings : public CityPart {
public:
    Buildings(CityVisit& visit, CityGuard& guard);

    bool mayEnterShipyard();  // else it says why

private:
    static const ButtonTable<Buildings> buttons;

    CityGuard& guard;

    void enterGuarded(SCENE_TAG building);
    void enterShipyard();
    void enterBank(Widget& touched);
    bool isVillageWithout(const char* notice);
};
