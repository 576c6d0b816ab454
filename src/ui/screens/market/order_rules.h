// Orders: what one comes to, what may be ordered, and how its time is told.
#pragma once
#include <string>
#include <vector>

#include "ui/screens/market/prices.h"

namespace market {

inline constexpr int64_t HIGHEST_ORDER_PRICE = 1'000'000'000;
inline constexpr int SHORTEST_ORDER = 1, USUAL_ORDER = 3, LONGEST_ORDER = 7;  // in days

struct OrderTerms {
    int amount = 0;
    int64_t price = 0;
    int64_t tax = 0, fee = 0;
    double averageCost = 0;  // of what is to be sold

    int64_t taxAmount() const;
    double cost() const;     // of a buy order
    int64_t income() const;  // of a sell order
    int64_t profit() const;
};

std::vector<int> orderableIds(ThingKind kind);  // for a buy order
int cataloguePrice(ThingKind kind, int id);
bool isBarredFromTrade(ThingKind kind, int id);

// Of the seconds until an order ends.
std::string roughTimeLeft(int64_t seconds);  // < 2 hours
std::string exactTimeLeft(int64_t seconds);  // 1 hours 30 min

}  // namespace market
