// The sea before the besieged city, and the city itself with its volleys. Its points are those of the sea
// map.
#pragma once
#include "engine/scene/scene.h"
#include "ui/screens/nationwar/siege/siege_rules.h"

class Image;
class WarManage;
struct CITY_WAR_POSITION;

class UINationWarMap : public Layer {
public:
    static constexpr double FLIGHT_SECONDS = 1;  // of a ball
    static constexpr int SHIP_Z = 1, EFFECT_Z = 2, OVERLAY_Z = 99;

    static RefPtr<UINationWarMap> createWarMapLayer(WarManage& battle, const CITY_WAR_POSITION& anchorage);

    UINationWarMap(WarManage& battle, const CITY_WAR_POSITION& anchorage);

    Image* getCityImage() const { return m_city; }

    void updateCityButton(int64_t durability, int64_t maximum);
    void shootAtCity(Point from);

    // The city's volley, after so many seconds. By then the next turn may have come, so it brings what its
    // own turn did to the fleets.
    void updateBySecond(double delay, std::vector<nationwar::SiegeFleet> fleets);
    void countryWarStop();

private:
    WarManage& battle;
    Image* m_city = nullptr;

    void shoot(Point from, Point to);  // for the eye alone
    void fireVolley();
    void volleyLands(const std::vector<nationwar::SiegeFleet>& fleets);
};
