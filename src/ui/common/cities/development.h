// The directions in which a mayor can develop a city.
#pragma once
#include <iterator>

#include "ui/common/details/legend.h"

struct DevelopmentDirection {
    const char *picture, *name, *announcement;  // the last two are text keys
    Legend legend;

    // By the server's number, from 1. Any other gives the row for a city without one, which has no legend.
    static constexpr DevelopmentDirection of(int number) {
        constexpr DevelopmentDirection ALL[] = {
            {"res/palace_developway/city_no.png", "TIP_PALACE_NOT_RANK", "TIP_PALACE_NO_DEVELOP_WAY", {}},
            {"res/palace_developway/city_population.png", "TIP_PALACE_CITY_DIRECTION_POPULATION",
                "TIP_PALACE_DEVELOP_POPULATION", Legend::cityPopulation},
            {"res/palace_developway/city_trade.png", "TIP_PALACE_CITY_DIRECTION_TRADE",
                "TIP_PALACE_DEVELOP_TRADE", Legend::cityTrade},
            {"res/palace_developway/city_manufacture.png", "TIP_PALACE_CITY_DIRECTION_MAKING",
                "TIP_PALACE_DEVELOP_MAKE", Legend::cityManufacture},
        };
        return ALL[number >= 0 && number < std::ssize(ALL) ? number : 0];
    }
};
