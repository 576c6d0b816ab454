// The market's arithmetic: ladders, taxes, and what a purchase or a sale comes to. A tax is in
// ten-thousandths. What the player reads is exact to the coin; a request's price has the single precision of
// its field.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "core/things.h"
#include "data/models/market.h"

namespace market {

inline constexpr double WHOLE_TAX = 10000;

// To whole coins. The last bits of a double are no part of a coin, and sums stop at the ends of 64 bits.
int64_t roundedUp(double coins);
int64_t roundedDown(double coins);
int64_t truncated(double coins);

int64_t taxOn(double value, int64_t tax);

// So many units are to be had, or are taken, at this price. A trade walks the steps in the server's order.
struct Step {
    int count = 0;
    int64_t price = 0;
};

using Ladder = std::vector<Step>;

float getAveragePrice(const Ladder& ladder, int64_t amount);  // of the first units, as far as it has them
int getMaxNumber(const Ladder& ladder, int64_t money, float taxRate);  // that the money buys

// Of equal ones the first; null when the ladder is empty.
const Step* bestStep(const Ladder& ladder);
const Step* cheapestStep(const Ladder& ladder);

// The terms on which one thing is traded.
struct Quote {
    Ladder prices, npcOnlyPrices;
    int64_t tax = 0;
    std::optional<AuctionData> chosen;  // one merchant's offer, which takes the place of the ladders
};

struct Bill {
    double unitPrice = 0;  // before tax
    int64_t tax = 0, total = 0;
};

int affordableAmount(const Quote& quote, int64_t coins);
Bill billForGoods(const Quote& quote, int amount);
Bill billForItems(const Quote& quote, int amount);  // their unit price is rounded up first
// In the request: a ladder's with tax, a merchant's without.
float priceToOffer(const Quote& quote, int amount);

// By how many per cent the price lies above the usual one. None while that is not worth a warning.
std::optional<int64_t> overcharge(double unitPrice, int usualPrice);

enum class Buyer { market, npcOnly };

struct Proceeds {
    int64_t tax = 0, income = 0, profit = 0;
};

double popularFactor(int heroSkill, int captainSkill);  // of their levels as expert sellers
int64_t bestPrice(const Quote& quote, Buyer buyer);     // the one that the player is shown
// The average cost has the single precision of its field, and counts as the coins that it stands for.
Proceeds proceedsOf(double unitPrice, int64_t amount, int64_t tax, double averageCost);
float priceToAsk(const Quote& quote, Buyer buyer, int amount);  // in the request: the ladder's average

// How a price stands, after tax, to what the player paid.
struct Trend {
    enum Direction { down, level, up } direction = level;

    double percent = 0;
};

Trend trendOf(double unitPrice, int64_t tax, double averageCost);

}  // namespace market
