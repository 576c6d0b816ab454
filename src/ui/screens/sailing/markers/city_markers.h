// The cities on the sea map, and what a sail race or a tavern's tip adds to them: an icon, and a line of
// arrows.
#pragma once
#include <map>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

class CityIcons;
class RouteArrows;
class UISailManage;

class CityMarkers : public ScreenPart {
public:
    CityMarkers(UISailManage& sea, Node& world);
    ~CityMarkers() override;

    void checkCity(Point ship);
    void openfindNewCity(int cityId);  // it lights up, and then the HUD tells of it

private:
    static const ReplyTable<CityMarkers> replies;

    UISailManage& sea;
    RefPtr<CityIcons> icons;
    RefPtr<RouteArrows> m_routeArrows;
    std::map<int, RefPtr<Widget>> racingIcons;  // by city, made when first needed

    void cityTouched(int cityId);

    void showRacingIcon(int cityId);
    void InitRacingCityImage();
    void InitCityRoad();
};
