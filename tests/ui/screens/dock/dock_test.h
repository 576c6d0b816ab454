// The player at the dock of Kingsmouth, with 50,000 silver, 560 of 620 supplies and 26 of 60 sailors, of whom
// 20 are required. The automatic purchase is off.
#pragma once
#include "core/doors/loading.h"
#include "data/models/city.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/framework/lists.h"
#include "ui/screens/dock/port.h"
#include "wire/sailing.h"

class DockTest : public ScreenTest {
protected:
    static constexpr int KINGSMOUTH = 3, HAVENSTAD = 4;

    WeakPtr<UIPort> dock;
    std::optional<SCENE_TAG> destination;  // where the player went

    DockTest() {
        AutoBuy::turn(false);
        hero().lastCityId = KINGSMOUTH;
        hero().bornCityId = 1;
        owns({.coins = 50000, .golds = 120});
        CityData::getInstance().licenseCityIds = {KINGSMOUTH, HAVENSTAD, 2, 7};
        hang(doors::placeExists, [](SCENE_TAG) { return true; });
        hang(doors::sceneLoading, [this](SCENE_TAG place, const auto&) {
            destination = place;
            return make<Node>();
        });
    }

    // These members take the place of the practice server's.
    void fleetHas(const std::string& members) {
        answers<wire::GetVisitedCitiesResult>(R"({"$like": "GetVisitedCitiesResult", )" + members + "}");
    }

    void enter() {
        if (dock) dock->remove();
        dock = &open<UIPort>();
        seconds(2.1);
    }
};
