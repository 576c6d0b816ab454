// The city's information, where its trade licence is sold.
#pragma once
#include "ui/screens/palace/info_view.h"
#include "ui/screens/palace/player_cards.h"
#include "ui/screens/palace/tax_rates.h"

namespace palace {

// The page owns its sheet alone. The cards, cities and taxes are references, and their owner must
// keep them alive longer.
class InfoPage : public Page {
public:
    InfoPage(Visit& visit, PlayerCards& cards, NationCities& cities, TaxRates& taxes);

    void open() override;
    void palaceTold() override;
    void friendsTold() override;

private:
    static const ButtonTable<InfoPage> buttons;

    PlayerCards& cards;
    NationCities& cities;
    TaxRates& taxes;
    // The screen comes from a base class, which is built before this member.
    CitySheet sheet{screen, INFO_SHEET};

    void showPalaceInfo();
    void showLicence();
    void showTaxRate();
    void offerLicence();
};

}  // namespace palace
