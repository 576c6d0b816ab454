// Draws one of several ids, each by its weight. The first has one chance more than that.
#pragma once
#include <vector>

struct RndWeightItem {
    int id = 0, weight = 0;
};

struct RndWeightGenerater {
    std::vector<RndWeightItem> items;

    int RandomResult() const;  // -1 when there is none
};
