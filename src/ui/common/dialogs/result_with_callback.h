// A list of what taking a thing apart gives. Every button and every icon closes it.
#pragma once
#include <functional>
#include <vector>

#include "core/things.h"

struct Yield {
    std::vector<ThingAmount> items;
    int sailorCoins = 0;
};

namespace ui {

void showYield(const Yield& yield);

// Before the player agrees: it can be declined, and keeps the amounts of the items secret.
void previewYield(const Yield& yield, std::function<void()> agreed);

}  // namespace ui
