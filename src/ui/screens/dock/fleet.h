// The fleet as it lies at the dock, and what keeps it there.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "ui/common/cities/city_flag.h"

namespace wire {
struct GetVisitedCitiesResult;
}

// Supplies, or sailors.
struct Stock {
    int aboard = 0, room = 0;

    int share(int percent) const;  // of the room
    int percentOf(int amount) const;
};

// Why the fleet does not leave, and in which way the player is told.
struct Obstacle {
    enum Kind { notice, report, lastDay, debt };

    Kind kind;
    const char* key = "";  // of the first two
};

struct FleetInPort {
    Stock supply, crew;
    int costPerSupply = 0, costPerSailor = 0;
    int enduranceDays = 0;  // that the supplies last
    int shipSpeed = 0, secondsPerSailDay = 0;
    bool hasWreck = false;
    bool isUnfit = false;  // its speed, steering, attack or defence is below 0
    bool isBagOverfull = false, isHoldOverfull = false;
    std::vector<VisitedCity> cities;

    static FleetInPort of(const wire::GetVisitedCitiesResult& reply);

    // Each gives the first obstacle in its own order: to a free departure, to the choice of a destination,
    // and to the departure for it.
    std::optional<Obstacle> obstacleToSetOff(int64_t coins) const;
    std::optional<Obstacle> obstacleToChoice(int64_t coins) const;
    std::optional<Obstacle> obstacleToAutopilot(int64_t coins) const;

    std::optional<int> daysBetween(int fromCityId, int toCityId) const;  // none without a route
};
