// The cities on the sea map, each a picture with a name plate. A city shows once the hero has found it.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/ui/widget.h"

struct CITYINFO;

std::string cityIconPath(const CITYINFO& city);

class CityIcons : public Node {
public:
    // Without a function a touch goes to the sea.
    explicit CityIcons(const std::function<void(int cityId)>& touched = nullptr);

    Widget* buttonOf(int cityId) const;  // null for a city that is not on the map
    void showNear(Point ship);

    // A city that has just been found lights up for two seconds. Then the function runs, with its place on
    // the screen.
    void lightUp(int cityId, std::function<void(Point onScreen)> then);

private:
    struct City {
        RefPtr<Widget> button, namePlate;
    };

    std::map<int, City> cities;
};
