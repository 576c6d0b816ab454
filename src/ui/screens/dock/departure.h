// The ways out of port under sail: freely, or by autopilot to a city. Each is checked, and then confirmed by
// the player.
#pragma once
#include <functional>
#include <string>

#include "ui/screens/dock/fleet.h"

class UIBasicLayer;

class Departure {
public:
    Departure(UIBasicLayer& dock, const FleetInPort& fleet) : screen(dock), fleet(fleet) {}

    void setOff();
    void sailTo(int cityId);

    std::optional<int> isCanAutomatic(int cityId) const;  // the days to it; none without a route
    void report(const std::string& key);

private:
    UIBasicLayer& screen;
    const FleetInPort& fleet;

    std::string wayText(const char* key, int cityId, int days) const;
    std::optional<int> isCanSea(int cityId);  // the days; none when the player has been told why not
    void tell(Obstacle obstacle);
    void leaveFreely();
    void leaveFor(int cityId);
};
