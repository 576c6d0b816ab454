// The shipyard, entered as from the city's offer of a repair.
#pragma once
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/screens/shipyard/shipyard.h"

class YardTest : public ScreenTest {
protected:
    UIShipyard& enter() {
        hero().lastCityId = 3;
        hero().hasLicence = hero().canUseLicence = 1;
        return open<UIShipyard>(true);
    }
};
