// The sums of the statistics page.
#pragma once
#include <cstdint>

// How far a total has come within its level, from 0 to 1. `totalAt` gives the total at which a level begins.
double levelFraction(int64_t total, int64_t level, int64_t (*totalAt)(int level));
int64_t nextLevelTotal(int64_t level, int64_t (*totalAt)(int level));

// A nation's goodwill in whole steps. The least ill will already counts as -1.
int relationShown(int value);
