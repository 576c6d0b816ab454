// The places of the game, and where the player is.
#pragma once

enum class SCENE_TAG : int {
    none,  // on the way, and where an event has a scene to itself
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
    login = 28,
    landWarrior = 29,  // the maze
    guidedSea = 30,
};

// The tag that the place's screen has among the children of the running scene. Nothing else there has one.
constexpr int layerTag(SCENE_TAG place) {
    return int(place) + 100;
}

// Read from the running scene. The sea is `sea`, whichever way led to it.
SCENE_TAG currentPlace();
