// The ledger's page for the markets: of a city, of its players, of the store and of the unions.
#include <cmath>

#include "engine/core/wall_clock.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Moves goods and things between the player and the markets, and reckons the prices that are shown
// for them. Goods lie as lots in the cargo, each with a price of its own, and are levelled to one
// average so that a sale can tell its profit; other things carry their cost elsewhere. The
// handlers of Trade change memory by what the request asks. Orders set their stake aside under
// "offered", keyed by the order's id, and cancelling takes it from there. TradeSums only reads
// memory and writes what it finds into the sums.
struct Held {
    int64_t amount = 0;
    double cost = 0;  // of one; the client reckons with the same for all
};

// Adds up the lots of one good over the whole cargo and weighs their prices by amount: 10 at 5 and
// 30 at 9 cost 320 together, so one costs 8.
Held heldOf(const Value& memory, int goodsId) {
    int64_t amount = 0;
    double paid = 0;
    for (const Value& lot : getArray(memory, "cargo")) {
        if (getInt(lot, "goodsId") != goodsId) continue;
        amount += getInt(lot, "amount");
        paid += getInt(lot, "amount") * json::getReal(lot, "price");
    }
    // With nothing held the cost is 0, which also avoids a division by zero.
    return {amount, amount ? paid / double(amount) : 0};
}

struct Trade : Belongings {
    void buy() {
        // A merchant's own price comes without the tax, any other with it and rounded up.
        const int64_t rate = taxRate(memory);
        // Goods come as one share for each ship, and their count is the sum of the shares. Other
        // things carry a plain count.
        const Rows shares = getArray(request, "shipCount");
        const int64_t count = isAboutGoods() ? sumOf(shares, "count") : amountOf("count");
        const double offered = json::getReal(request, "averagePrice");
        const bool isTaxed = json::getText(request, "single_transaction").empty();
        // Takes the tax back out of the offered price. If the rate is a tenth of WHOLE_TAX, an
        // offer of 110 is 100 without it.
        const double untaxed = isTaxed ? offered * WHOLE_TAX / double(WHOLE_TAX + rate) : offered;
        // Turning it into a whole number cuts off the fraction: 12.7 becomes 12, while 0.4 is
        // first raised to 1.
        const int64_t net = std::max(untaxed, 1.0);  // nothing is free
        // The tax is reckoned on the whole purchase, not on each piece, so rounding happens once.
        const int64_t tax = withTax(memory, net * count) - net * count;
        // What one piece cost with its tax, kept as a fraction: 3 pieces at 100 with a tax of 10
        // cost 103.33 each. Later sales measure their profit against it.
        const double price = count > 0 ? double(net * count + tax) / double(count) : 0;
        pay(net * count + tax);
        set(memory, {{"taxAmount", tax}});
        if (!isAboutGoods())
            return receive(ThingKind(getInt(request, "itemType")), getInt(request, "itemId"), count, price);
        for (const Value& share : shares)
            if (const int part = getInt(share, "count"); part > 0)
                stow(getInt(share, "shipId"), getInt(request, "itemId"), part, price);
        // The new lots came in at today's price, so the good has to be levelled again.
        averagePrices();
    }

    // Gives all lots of the good the same weighted price, while the total paid for them stays the
    // same. Without this, the cost of what remains after a partial sale would depend on which lots
    // were emptied. It takes the good from "itemId", so the request must name it there.
    void averagePrices() {
        const int goodsId = getInt(request, "itemId");
        // Has to be reckoned before the loop, which overwrites the prices it is made from.
        const double cost = heldOf(memory, goodsId).cost;
        for (Value& lot : list(memory, "cargo"))
            if (getInt(lot, "goodsId") == goodsId) at(lot, "price") = cost;
    }

    // What a sale teaches follows from its profit. The union counts only those that are worth its while.
    void sell() {
        // Earnings of 1250 teach 12 points and count for the union. A loss of 250 teaches 0
        // points, not fewer than none.
        constexpr int64_t SILVER_A_POINT = 100, LEAST_FOR_UNION = 1000;
        const int id = getInt(request, isAboutGoods() ? "itemId" : "characterItemId");
        if (isAboutGoods()) averagePrices();
        // The cost is read before takeAway, since the average of a good that is sold out would be
        // 0 and the whole proceeds would look like profit.
        const double cost = isAboutGoods() ? heldOf(memory, id).cost
                                           : json::getReal(at(memory, "shipCosts"), std::to_string(id));
        const int64_t sold = takeAway(id, amountOf("count"));
        // Paid for what was really taken, which may be less than was asked for.
        const int64_t proceeds = std::llround(json::getReal(request, "averagePrice") * double(sold));
        add(memory, "coins", proceeds);
        // Whole coins, as the client cuts them off; the last bits of a double are no part of one.
        const int64_t earnings = std::llround((double(proceeds) - cost * double(sold)) * 100) / 100;
        set(memory, {{"proceeds", proceeds}, {"earnings", earnings},
                        {"lesson", std::max<int64_t>(earnings / SILVER_A_POINT, 0)},
                        {"isForUnion", earnings >= LEAST_FOR_UNION}});
        // Losses do not lower the running profit, and only goods count towards it.
        if (isAboutGoods()) add(memory, "profit", std::max<int64_t>(earnings, 0));
    }

    // The offer's row tells what is paid, and from which purse.
    void buyInStore() {
        const Value& offer = rowWith(ledger.table("store_offers"), "id", getInt(request, "uniqueId"));
        const int64_t packs = amountOf("count"), amount = packs * getInt64(offer, "count");
        const std::string shelf(json::getText(offer, "shelf")), purse(json::getText(offer, "purse"));
        // Prices on these two shelves are divided by 100. The division comes after multiplying by
        // the packs, so a fraction is cut off once: 2 packs at 250 cost 5.
        const int unit = shelf == "silver" || shelf == "fixed" ? 100 : 1;
        // An offer that names no purse is paid in golds.
        add(memory, purse.empty() ? "golds" : purse.c_str(), -getInt64(offer, "price") * packs / unit);
        set(memory, {{"storeItem", getInt(offer, "item")}});
        if (shelf == "silver") add(memory, "coins", amount);
        // Does nothing but reset the charter's flag unless the item is one of the four that boost
        // knows.
        boost(getInt(offer, "item"), packs);
        receive(ThingKind(getInt(offer, "kind")), getInt(offer, "item"), amount);
    }

    // Another of the same grade makes it last longer. A union's lesser charter is refused while a greater one
    // runs, as the store asks nobody about that.
    void boost(int itemId, int64_t packs) {
        constexpr int64_t LENGTH = 2 * HOUR;
        constexpr int FIRST_CHARTER = 20003;
        set(memory, {{"isCharterWasted", 0}});
        // Each line holds an item, the two fields it works on and its grade. Items 10004 and 10005
        // share one clock, 20003 and 20004 another, so a player's boost and a union's can run side
        // by side.
        for (const auto& [id, type, left, grade] : {std::tuple{10004, "boostType", "boostLeft", 1},
                 {10005, "boostType", "boostLeft", 2}, {20003, "unionBoostType", "unionBoostLeft", 1},
                 {20004, "unionBoostType", "unionBoostLeft", 2}}) {
            if (id != itemId) continue;
            const bool isLesser = getInt64(memory, left) > 0 && getInt(memory, type) > grade;
            set(memory, {{"isCharterWasted", isLesser && itemId >= FIRST_CHARTER}});
            // Time left is kept only for the same grade: with half an hour left, one more pack
            // gives two and a half hours. Another grade starts from 0.
            const int64_t before = getInt(memory, type) == grade ? getInt64(memory, left) : 0;
            set(memory, {{type, grade}, {left, before + packs * LENGTH}});
        }
    }

    void buyFromUnion() {
        const int64_t count = amountOf("amount");
        const int id = getInt(request, "unique_id");
        const Value& offer = rowWith(ledger.table("union_shop"), "id", id);
        // Counts today's purchases of each offer under a key made of its id, such as "o12" for
        // offer 12.
        add(at(today(), "unionBought"), ("o" + std::to_string(id)).c_str(), count);
        // An offer may ask for several currencies at once, and a price of 0 takes nothing from its
        // purse.
        add(memory, "coins", -count * getInt(offer, "coin"));
        add(memory, "golds", -count * getInt(offer, "gold"));
        add(memory, "sailorCoins", -count * getInt(offer, "sailor_coin"));
        receive(ThingKind(getInt(offer, "item_type")), getInt(offer, "item_id"), count);
    }

    void sellToUnion() {
        const int id = getInt(request, "item_id");
        const int price = getInt(rowWith(ledger.table("union_wants"), "item_id", id), "sailor_coin");
        const auto kind = ThingKind(getInt(request, "item_type"));
        // Pays only for what spend really took: with 3 in the bag, 5 offered and a price of 20, it
        // pays 60.
        add(memory, "sailorCoins", price * spend(kind, id, amountOf("item_amount")));
    }

    // Nobody ever fills it. A buyer's silver with its tax, or a seller's things, lie with the order until
    // that is cancelled.
    void placeOrder() {
        const bool isBid = getInt(request, "isBid") != 0;
        const int64_t bid = isBid ? withTax(memory, amountOf("price") * amountOf("count")) : 0;
        // The fee is paid for bids and sales alike. It is not part of the stake, so cancelling
        // does not bring it back.
        pay(ledger.price("GetOrderListResult", "fee") + bid);
        // This number only grows, so the id of a cancelled order is not given out again.
        add(memory, "ordersPlaced", 1);
        const std::string id = std::to_string(getInt(memory, "ordersPlaced"));
        const int cityId = getInt(memory, "cityId");
        Value& order = append(memory, isBid ? "buyOrders" : "sellOrders");
        set(order, {{"itemType", getInt(request, "itemType")}, {"itemId", getInt(request, "itemId")},
                       {"price", amountOf("price")}, {"number", amountOf("count")},
                       {"expTime", wallClock::seconds() + getInt(request, "expDays") * DAY},
                       {"cityId", cityId}, {"uniqueId", getInt(request, "characterItemId")}});
        // Kept as text, because the same id is the key under "offered" by which cancelOrder finds
        // the stake.
        copy(order, "orderId", id);
        // A bid's stake is a bare number, a seller's is an object. cancelOrder tells them apart by
        // that shape, so the two must change together.
        if (isBid) return set(at(memory, "offered"), {{id.c_str(), bid}});
        offer(id.c_str());
    }

    void offer(const char* orderId) {
        const int id = getInt(request, isAboutGoods() ? "itemId" : "characterItemId");
        // These are given back as golds, so the amount taken is stored under that name instead of
        // a row.
        if (ThingKind(getInt(request, "itemType")) == ThingKind::special)
            return set(at(at(memory, "offered"), orderId), {{"golds", takeAway(id, amountOf("count"))}});
        const Stock from = stock();
        Value* row = rowToChange(from.place, from.name.c_str(), from.column, id);
        // Without a row there is no stake, and cancelling such an order gives nothing back.
        if (!row) return;
        // Comes before the copy, so that the stake is the ship as she is after stripping.
        strip(*row);  // if it is a ship
        // A copy of its own, since takeAway may remove the row.
        Value thing(*row, allocator);
        const int64_t count = takeAway(id, amountOf("count"));
        // Of a stack only the offered part is set aside: 4 out of 10 leave a stake of 4. A row
        // without an amount is kept as it is.
        if (thing.HasMember("amount")) set(thing, {{"amount", count}});
        at(at(memory, "offered"), orderId) = thing;
    }

    void cancelOrder() {
        Value thing;
        // Swapping leaves null in place of the stake, so a second cancelling finds nothing to pay
        // out.
        thing.Swap(at(at(memory, "offered"), json::getText(request, "orderId").c_str()));
        if (thing.IsInt64()) return add(memory, "coins", thing.GetInt64());
        if (!thing.IsObject()) return;
        if (thing.HasMember("golds")) return add(memory, "golds", getInt64(thing, "golds"));
        const Stock to = stock();
        Value* rest = rowToChange(to.place, to.name.c_str(), to.column, getInt(thing, to.column));
        // If part of the stack stayed behind, the stake is added to it, as a second row with the
        // same id would hide one of them. Otherwise the whole row goes back.
        if (rest) return add(*rest, "amount", getInt64(thing, "amount"));
        append(to.place, to.name.c_str(), thing);
    }
};

struct TradeSums : Summary {
    void addOrders() const {
        // Level 3 as a broker allows 13 orders. The flag is raised only above the limit, so a 13th
        // order still passes.
        const int64_t mostOrders = 10 + skillLevel(memory, skill::BROKER),
                      orders = getArray(memory, "buyOrders").size() + getArray(memory, "sellOrders").size();
        set(sums, {{"tax", taxRate(memory)}, {"mostOrders", mostOrders},
                      {"hasTooManyOrders", orders > mostOrders}});
    }

    // A city sells cheaply what it makes, and pays well for what it lacks. It never pays as much as it asks.
    void addGoods() const {
        const Value& market = rowWith(getArray(memory, "markets"), "id", getInt(memory, "cityId"));
        // The market may set its own percentage for what it lacks; 120 is used if it does not.
        const int CHEAP = 85, USUAL = 100, DEAR = getInt(market, "dear", 120);
        for (const Value& row : ledger.table("goods")) {
            const int id = getInt(row, "id");
            const bool isMade = holds(getArray(market, "makes"), id),
                       isLacked = holds(getArray(market, "lacks"), id);
            // A good that is both made and lacking counts as made. From a base of 200 the price is
            // 170 where it is made, 240 where it is lacking and 200 elsewhere.
            const int64_t price = getInt64(row, "price") * (isMade ? CHEAP : isLacked ? DEAR : USUAL) / 100;
            const auto [amount, cost] = heldOf(memory, id);
            // The other figures follow from this price: at 200 the range runs from 160 to 240, and
            // the bid is 180 before haggling raises it.
            Value& goods = append(sums, "goods");
            set(goods, {{"id", id}, {"price", price}, {"amount", amount}, {"weight", weightOf(ledger, id)},
                           {"bid", raisedBy(skillLevel(memory, skill::HAGGLING), price * 9 / 10, 1)},
                           {"lowPrice", price * 4 / 5}, {"highPrice", price * 6 / 5}, {"isPopular", isLacked},
                           {"isProduce", isMade}});
            at(goods, "averageCost") = cost;
        }
    }

    // A ship is sold for half her price, or the shipyards would be a mint.
    void addResale() const {
        // Lists every ship in the table, owned or not, under her id as text. Odd prices lose the
        // half coin: 1001 gives 500.
        for (const Value& row : ledger.table("ships"))
            set(at(sums, "resale"), {{std::to_string(getInt(row, "id")).c_str(), getInt(row, "price") / 2}});
    }
};

}  // namespace

void enterTrade(std::string_view asked, const Entry& entry) {
    static const Handlers<Trade> HANDLERS = {
        {"BuyItem", &Trade::buy},
        {"BuyNTicketMarketItem", &Trade::buyInStore},
        {"BuyNTicketMarketActivities", &Trade::buyInStore},
        {"SellItem", &Trade::sell},
        {"BuyFromUnionShop", &Trade::buyFromUnion},
        {"UnionBuyBack", &Trade::sellToUnion},
        {"CreateOrder", &Trade::placeOrder},
        {"CancelOrder", &Trade::cancelOrder},
    };
    enterOn(Trade{{entry}}, HANDLERS, asked);
}

void addTradeSums(const Summary& summary) {
    // TradeSums adds methods but no fields of its own, so it works on what the summary holds. None
    // of the three reads what another wrote, so their order is free.
    const TradeSums all{summary};
    all.addOrders();
    all.addGoods();
    all.addResale();
}

}  // namespace practice
