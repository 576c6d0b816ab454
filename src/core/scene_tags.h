// The places that the loading screen leads to (scene_loader.h).
#pragma once

enum class SCENE_TAG : int {
    city = 2,
    market = 3,
    shipyard = 4,
    tavern = 5,
    palace = 6,
    bank = 7,
    dock = 8,
    sea = 9,  // leaving a city
    battle = 10,
    characterCentre = 11,
    guidedCity = 18,
    guidedPalace = 19,
    guidedMarket = 20,
    guidedSkills = 21,
    resumeAtSea = 22,
    guidedDock = 23,
    guidedShipyard = 24,
    guidedTavern = 25,
    nationWar = 26,
    tileMap = 27,
};

// The tag that the place's screen has among the children of the running scene.
constexpr int layerTag(SCENE_TAG place) {
    return int(place) + 100;
}

inline constexpr int GUIDED_SEA_LAYER_TAG = 1009;
