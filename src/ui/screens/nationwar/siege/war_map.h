// The sea before the besieged city, and the city itself with its volleys. Its points are those of the sea
// map.
#pragma once
#include "engine/scene/scene.h"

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
    void updateBySecond(double delay);  // the city's volley, after so many seconds
    void countryWarStop();

private:
    WarManage& battle;
    Image* m_city = nullptr;

    void shoot(Point from, Point to);  // for the eye alone
    void fireVolley();
    void volleyLands();
};
