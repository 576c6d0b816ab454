// The cities on the sea map, and what a sail race or a tavern's tip adds to them: an icon, and a line of
// arrows. A city shows once the hero has found it.
#pragma once
#include <map>

#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class RouteArrows;
struct CITYINFO;
class UISailManage;

std::string cityIconPath(const CITYINFO& city);

class CityMarkers : public ScreenPart {
public:
    CityMarkers(UISailManage& sea, Node& world);
    ~CityMarkers() override;

    void checkCity(Point ship);
    void openfindNewCity(int cityId);  // it lights up, and then the HUD tells of it

private:
    struct City {
        RefPtr<Widget> button, namePlate;
        RefPtr<Widget> racingIcon;  // null until it is needed
    };

    static const EventTable<CityMarkers> events;

    UISailManage& sea;
    RefPtr<Node> layer;
    RefPtr<RouteArrows> m_routeArrows;
    std::map<int, City> cities;

    void initCityData();
    void cityTouched(int cityId);

    void showRacingIcon(int cityId, bool shown);
    void InitRacingCityImage();
    void FlushRacingAfterGiveUp();
    void InitCityRoad();
};
