// The other way to pick a destination: the visited cities as a list, each with its days at sea.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/dock/departure.h"

class AutopilotList : public UIBasicLayer {
public:
    AutopilotList(const FleetInPort& fleet, Departure& departure);

    void onEnter() override;

private:
    static const ButtonTable<AutopilotList> buttons;

    Departure& departure;
    std::vector<VisitedCity> cities;  // but the one that the fleet is in
    std::optional<int> chosenCityId;

    void showCities();
    void showCity(Widget* row, const VisitedCity& city);
    void choose(const Widget& row);
    void confirm();
};
