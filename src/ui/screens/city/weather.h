// Rain and snow over the city. Asking for the weather that it has already changes nothing.
#pragma once
#include <vector>

#include "engine/scene/node.h"

class Sprite;

enum class Weather { notDrawn, dry, rain };  // of the login, in the hero's notes

class CityWeather : public Node {
public:
    // It rains in one city only, after half of the logins.
    static bool rainsIn(int cityId);

    void ShowCityWeather(int cityId);
    void closeRainEffect();

private:
    std::vector<Sprite*> m_raindrops;  // children; they are used in turn
    size_t nextDrop = 0;
    Node* snow = nullptr;

    void setRain(bool rains);
    void setSnow(bool snows);
    void showRaindrops();
};
