// The windows of an exploration. What the last argument holds is held until the window has closed, however it
// goes.
#pragma once
#include <functional>

#include "core/hold.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/findings.h"

inline constexpr _E_WINDOWS _UI_SAIL_EXPLORE_SHIP_ACTION{139};
inline constexpr _E_WINDOWS _UI_SAIL_EXPLORE_EVENTS{143};
inline constexpr _E_WINDOWS _UI_SAIL_SEARCH_RESULT{145};
inline constexpr _E_WINDOWS _UI_SAIL_SCOUT_RESULT{146};
inline constexpr _E_WINDOWS _UI_NEW_LAND_SPACE{149};
inline constexpr _E_WINDOWS _UI_EXPLORE_SALVAGE_RESULT{155};
inline constexpr _E_WINDOWS _UI_SAIL_EXPLORE_INFO{157};
inline constexpr _E_WINDOWS _UI_PROFICIENCY_LEVER_UP{158};
inline constexpr _E_WINDOWS _UI_SAIL_FLOATING{159};
inline constexpr _E_WINDOWS _UI_EXPLORE_WARN{165};

void explainExploring();
void explainSalvaging();

// The crew at work: a bar fills, and then the result is due. The window stays under that one until it is
// closed.
void showCrewAtWork(CONFIRM_INDEX_EXPLORE kind, std::function<void()> resultDue);

// Something has happened to the crew: a banner warns of it. What it was is told while the whole game stands
// still.
struct Incident {
    int id = 0, sailorChange = 0, supplyChange = 0;
};

void warnOfIncident(std::function<void()> warned);
void showIncident(const Incident& incident);

// A salvage: from open water, from floating goods or from a wreck.
void showHaul(const Haul& haul, const Hold& hold);
void showFloatingGoods(int64_t coins, std::function<void()> read, const Hold& hold);
void showWreck(const Haul& haul, const Hold& hold);

void showLandscape(int landscapeId, const Hold& hold);  // and then that it is new in the handbook

// The way into a maze, found by a search or marked on the map. To enter hands the hold on.
struct Entrance {
    int mazeId = 0;
    int64_t noteId = 0;  // of the maze's note that marks it, or 0
    bool isMarked = false;
    bool isEmptied = false;  // its treasure has been taken
};

void showEntrance(
    const Entrance& entrance, std::function<void(bool enters, const Hold&)> answered, const Hold& hold);
void showNothingFound(CONFIRM_INDEX_EXPLORE kind, GuideDirection nearby, const Hold& hold);
