/*
 * Does the sums for buying and selling, either along a ladder of price steps or at one chosen
 * offer, which goes first wherever a quote has it. Values stay doubles until the end and become
 * coins through snapped, so that noise does not cost or earn a coin. Tax is rounded up as the
 * player's expense. Nothing here keeps state: results depend on the arguments alone.
 */
#include "ui/screens/market/prices.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "data/sums.h"

namespace market {

namespace {

// Pulls a value to the nearest whole number if it is off by no more than the noise, relative to
// its size. 100 * 1.1 gives 110.00000000000001, which would round up to 111 but is snapped to 110.
// Not a number becomes 0, and the clamp keeps the conversion to 64 bits defined.
double snapped(double coins, double noise = 1e-15) {
    constexpr double MOST = 9e18;
    if (std::isnan(coins)) return 0;
    const double whole = std::round(coins);
    return std::clamp(std::abs(coins - whole) <= std::abs(coins) * noise ? whole : coins, -MOST, MOST);
}

// What so many units cost along the ladder. Those beyond its end cost the average of the others.
double valueOf(const Ladder& ladder, int64_t amount) {
    // With 10 at 5 and 10 at 7, 15 units cost 50 + 35 = 85. For 25 the 20 on offer cost 120,
    // scaled by 25/20 to 150. An empty ladder gives 0.
    double total = 0;
    int64_t taken = 0;
    for (const Step& step : ladder) {
        const int64_t units = std::max<int64_t>(std::min<int64_t>(step.count, amount - taken), 0);
        total += double(units) * step.price;
        taken += units;
    }
    return taken > 0 ? total * (double(amount) / taken) : 0;
}

Bill billOf(double unitPrice, double value, int64_t tax) {
    // Tax and total are both rounded up from the untaxed value: 303 with tax 250 gives 7.575, so
    // 8, and 310.575, so 311.
    return {unitPrice, taxOn(value, tax), roundedUp(value * (WHOLE_TAX + tax) / WHOLE_TAX)};
}

const Ladder& ladderFor(const Quote& quote, Buyer buyer) {
    return buyer == Buyer::npcOnly ? quote.npcOnlyPrices : quote.prices;
}

}  // namespace

int64_t roundedUp(double coins) {
    return int64_t(std::ceil(snapped(coins)));
}

int64_t roundedDown(double coins) {
    return int64_t(std::floor(snapped(coins)));
}

// Differs from roundedDown below zero: -2.5 becomes -2 here and -3 there, so a loss is not
// overstated.
int64_t truncated(double coins) {
    return int64_t(snapped(coins));
}

int64_t taxOn(double value, int64_t tax) {
    return roundedUp(value * tax / WHOLE_TAX);
}

float getAveragePrice(const Ladder& ladder, int64_t amount) {
    // The test also keeps an amount of 0 from dividing.
    return amount > 0 ? float(valueOf(ladder, amount) / amount) : 0;
}

// Each step is taxed and rounded up on its own.
int getMaxNumber(const Ladder& ladder, int64_t money, float taxRate) {
    const float factor = taxRate + 1;
    if (money <= 0 || factor <= 0) return 0;
    const auto costOf = [factor](const Step& step) {
        return std::ceil(factor * (double(step.count) * step.price));
    };

    // First the price of the whole ladder: if the money exceeds it, all units are affordable and
    // no walk is needed.
    double total = 0, units = 0;
    for (const Step& step : ladder) {
        if (step.count < 0) continue;
        total += costOf(step);
        units += step.count;
    }
    if (total < money) return limitedInt(units);

    // Then step by step. With 92 coins, no tax, 10 at 5 and 10 at 7, the first step is taken
    // whole, 42 coins remain and buy 6 more, so 16.
    double left = money, taken = 0;
    for (const Step& step : ladder) {
        if (step.count < 0) continue;
        const double payable = step.price > 0 ? std::trunc(float(left) / (factor * float(step.price))) : 0;
        if (payable <= step.count) return limitedInt(taken + std::max(payable, 0.0));
        left -= costOf(step);
        taken += step.count;
    }
    return limitedInt(taken);
}

// Points into the ladder, so it is valid just as long as the ladder is neither changed nor
// destroyed.
const Step* bestStep(const Ladder& ladder) {
    return ladder.empty() ? nullptr : &*std::ranges::max_element(ladder, {}, &Step::price);
}

const Step* cheapestStep(const Ladder& ladder) {
    return ladder.empty() ? nullptr : &*std::ranges::min_element(ladder, {}, &Step::price);
}

int affordableAmount(const Quote& quote, int64_t coins) {
    if (!quote.chosen) return getMaxNumber(quote.prices, coins, float(quote.tax / WHOLE_TAX));
    // An offer of 39 with tax 250 costs 39.975 a unit, so 1000 coins buy 25, or fewer if the
    // merchant has less.
    const double taxed = quote.chosen->price * (WHOLE_TAX + quote.tax) / WHOLE_TAX;
    return taxed > 0 ? std::min(limitedInt(truncated(coins / taxed)), quote.chosen->amount) : 0;
}

Bill billForGoods(const Quote& quote, int amount) {
    if (quote.chosen) return billForItems(quote, amount);
    return billOf(getAveragePrice(quote.prices, amount), valueOf(quote.prices, amount), quote.tax);
}

// For 15 units worth 85 the average of 5.67 becomes 6 and the value 90, where billForGoods stays
// at 85.
Bill billForItems(const Quote& quote, int amount) {
    const double price = quote.chosen ? quote.chosen->price
                         : amount > 0 ? roundedUp(valueOf(quote.prices, amount) / amount)
                                      : 0;
    return billOf(price, price * amount, quote.tax);
}

float priceToOffer(const Quote& quote, int amount) {
    if (quote.chosen) return float(quote.chosen->price);
    // Rounded up twice, before and after tax: an average of 5.67 becomes 6, with tax 250 6.15, and
    // so 7.
    return std::ceil(std::ceil(getAveragePrice(quote.prices, amount)) * float(quote.tax / WHOLE_TAX + 1));
}

std::optional<int64_t> overcharge(double unitPrice, int usualPrice) {
    // 1030 against a usual 1000 gives 3; 1005 is half a per cent and gives none, as does a usual
    // price of 0.
    const double percent = usualPrice > 0 ? (unitPrice - usualPrice) * 100 / usualPrice : 0;
    return percent > 1 ? std::optional(roundedUp(percent)) : std::nullopt;
}

double popularFactor(int heroSkill, int captainSkill) {
    // A level of the hero adds one per cent, one of the captain half as much: 10 and 4 make 1.12.
    return (1000 + 10.0 * heroSkill + 5.0 * captainSkill) / 1000;
}

int64_t bestPrice(const Quote& quote, Buyer buyer) {
    const Step* best = bestStep(ladderFor(quote, buyer));
    return quote.chosen ? quote.chosen->price : best ? best->price : 0;
}

Proceeds proceedsOf(double unitPrice, int64_t amount, int64_t tax, double averageCost) {
    const int64_t due = taxOn(unitPrice * amount, tax);
    // The gross is rounded down and the tax up: 3 at 101 with tax 250 bring 303 - 8 = 295.
    const double income = double(roundedDown(unitPrice * amount)) - due;
    // The wider noise suits a cost that came from a float: 33.3 is stored as 33.2999992, and 10 of
    // them count as 333 coins.
    const double paid = snapped(amount * averageCost, std::numeric_limits<float>::epsilon());
    return {due, truncated(income), truncated(income - paid)};
}

float priceToAsk(const Quote& quote, Buyer buyer, int amount) {
    if (quote.chosen) return float(quote.chosen->price);
    // The ladder's average goes up to a whole coin, and unlike in priceToOffer no tax is worked
    // in.
    return std::ceil(getAveragePrice(ladderFor(quote, buyer), amount));
}

Trend trendOf(double unitPrice, int64_t tax, double averageCost) {
    const double gain = unitPrice * (WHOLE_TAX - tax) / WHOLE_TAX - averageCost;
    if (gain == 0) return {};
    // 120 with tax 250 leaves 117; against a cost of 100 that is up by 17 per cent. Without a cost
    // there is nothing to divide by, and 100 is given.
    return {gain > 0 ? Trend::up : Trend::down, averageCost > 0 ? std::abs(gain) * 100 / averageCost : 100};
}

}  // namespace market
