// The ledger's page for what is bought, sold and used up: purse, cargo and bag.
#include <cmath>
#include <vector>

#include "data/things.h"
#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"

namespace practice {

namespace {

constexpr int WHOLE_TAX = 10000;

struct Trade : Entry {
    const Rows shipClasses;

    void buy() {
        // A merchant's own price comes without the tax, any other with it and rounded up.
        const int64_t rate = getInt(memory, "tax"), count = getInt64(request, "count");
        const double offered = json::getReal(request, "averagePrice");
        const bool isTaxed = json::getText(request, "single_transaction").empty();
        const int64_t net = isTaxed ? offered * WHOLE_TAX / (WHOLE_TAX + rate) : offered;
        const int64_t tax = (net * count * rate + WHOLE_TAX - 1) / WHOLE_TAX;
        const double price = double(net) * (WHOLE_TAX + rate) / WHOLE_TAX;
        pay(net * count + tax);
        set(memory, {{"taxAmount", tax}});
        if (!isAboutGoods())
            return receive(ThingKind(getInt(request, "itemType")), getInt(request, "itemId"), count, net);
        for (const Value& share : getArray(request, "shipCount")) {
            if (getInt(share, "count") < 1) continue;
            set(append(memory, "cargo"),
                {{"shipId", getInt(share, "shipId")}, {"goodsId", getInt(request, "itemId")},
                    {"amount", getInt(share, "count")}, {"price", std::llround(price)}});
        }
    }

    // The oldest lots go first.
    void sell() {
        int64_t left = getInt64(request, "count");
        const int64_t proceeds = std::llround(json::getReal(request, "averagePrice") * left);
        int64_t earnings = proceeds;
        const auto cargo = list(memory, "cargo");
        for (auto lot = cargo.Begin(); isAboutGoods() && lot != cargo.End();) {
            const bool isIt = getInt(*lot, "goodsId") == getInt(request, "itemId");
            const int64_t sold = isIt ? std::min(left, getInt64(*lot, "amount")) : 0;
            left -= sold;
            earnings -= sold * getInt(*lot, "price");
            add(*lot, "amount", -sold);
            lot = getInt(*lot, "amount") > 0 ? lot + 1 : cargo.Erase(lot);
        }
        add(memory, "coins", proceeds);
        set(memory, {{"proceeds", proceeds}, {"earnings", earnings}});
        if (!isAboutGoods()) takeAway(getInt(request, "characterItemId"), left);
    }

    void discard() { takeAway(getInt(request, "uniqueId"), getInt64(request, "count")); }

    void takeAway(int id, int64_t count) {
        const Stock from = stock();
        const auto rows = list(from.place, from.name.c_str());
        if (ThingKind(getInt(request, "itemType")) != ThingKind::ship)
            return useUp(rows, from.column, id, count);
        if (Value* ship = rowToChange(from.place, from.name.c_str(), from.column, id)) rows.Erase(ship);
    }

    // Where the player keeps things of the request's kind, and the column by which it names one.
    struct Stock {
        Value& place;
        std::string name;
        const char* column;
    };

    Stock stock() {
        if (isAboutGoods()) return {memory, "cargo", "goodsId"};
        const int kind = getInt(request, "itemType");
        if (ThingKind(kind) == ThingKind::ship) return {memory, "dockShips", "id"};
        return {at(memory, "bag"), std::to_string(kind), "uniqueId"};
    }

    void provide() {
        useUp(
            list(memory, "cargo"), "goodsId", getInt(memory, "demandedGoodsId"), getInt64(request, "count"));
    }

    void train() {
        const std::string pocket = std::to_string(int(ThingKind::item));
        useUp(list(at(memory, "bag"), pocket.c_str()), "equipmentId", getInt(memory, "treatiseId"),
            getInt64(request, "num"));
    }

    // What is bought makes a row of its own: in the bag, or in the dock.
    void receive(ThingKind kind, int itemId, int64_t amount, int64_t price) {
        constexpr int AS_NEW = 100;
        constexpr int64_t MOST_SHIPS = 10;
        if (kind == ThingKind::ship)
            for (int64_t ship = std::min(amount, MOST_SHIPS); ship > 0; --ship) launch(itemId, "dockShips");
        if (amount < 1 || kind < ThingKind::shipEquipment || kind > ThingKind::drawing) return;
        const std::string pocket = std::to_string(int(kind));
        const int uniqueId = nextId();
        Value& row = append(at(memory, "bag"), pocket.c_str());
        set(row, {{kind == ThingKind::drawing ? "iid" : "equipmentId", itemId}, {"uniqueId", uniqueId},
                     {"amount", amount}, {"refPrice", price}});
        if (kind != ThingKind::drawing) set(row, {{"durable", AS_NEW}, {"maxDurable", AS_NEW}});
    }

    void launch(int classId, const char* place) {
        const Value& model = rowWith(shipClasses, "id", classId);
        const int id = nextId();
        Value& ship = append(memory, place);
        set(ship, {{"id", id}, {"sid", classId}, {"position", -1}});
        for (const auto& [figure, column] : {std::pair{"requiredLv", "require_level"}, {"price", "price"},
                 {"hp", "hp_max"}, {"hp_max", "hp_max"}, {"current_hp_max", "hp_max"},
                 {"crew_required", "crew_require"}, {"max_crew_num", "crew_max"},
                 {"cargo_size", "cargo_size"}, {"cargo_kind", "cargo_kinds"}, {"max_supply", "supply_max"},
                 {"speed", "speed"}, {"steer_speed", "steer_speed"}, {"defence", "defense"}})
            set(ship, {{figure, getInt(model, column)}});
    }

    int nextId() {
        constexpr int FIRST_BOUGHT_ID = 5000;
        add(memory, "purchases", 1);
        return FIRST_BOUGHT_ID + getInt(memory, "purchases");
    }

    void give(const Value& thing) {
        const auto kind = ThingKind(getInt(thing, "kind"));
        const int id = getInt(thing, "id");
        if (getInt(thing, "isPrize")) return launch(id, "catchShips");
        if (kind == ThingKind::item) return stack(id, getInt64(thing, "amount"));
        receive(kind, id, getInt64(thing, "amount"), 0);
    }

    // Items that were found lie with their like.
    void stack(int itemId, int64_t amount) {
        const std::string pocket = std::to_string(int(ThingKind::item));
        Value* row = rowToChange(at(memory, "bag"), pocket.c_str(), "equipmentId", itemId);
        row ? add(*row, "amount", amount) : receive(ThingKind::item, itemId, amount, 0);
    }

    // The battle tells how much is left of each stack.
    void useInBattle() {
        const std::string pocket = std::to_string(int(ThingKind::item));
        for (const Value& left : getArray(request, "usedProps")) {
            const int id = getInt(left, "id");
            const auto items = list(at(memory, "bag"), pocket.c_str());
            const int64_t held = getInt64(rowWith({items.Begin(), items.Size()}, "uniqueId", id), "amount");
            useUp(items, "uniqueId", id, held - getInt64(left, "num"));
        }
    }

    void dismantlePiece() {
        const std::string pocket = std::to_string(int(ThingKind::shipEquipment));
        useUp(list(at(memory, "bag"), pocket.c_str()), "uniqueId", getInt(request, "unique_id"), 1);
    }

    // With a Smoke Pot.
    void flee() {
        constexpr int SMOKE_POT = 39;
        const std::string pocket = std::to_string(int(ThingKind::item));
        if (FightExit(getInt(request, "type")) == FightExit::flee)
            useUp(list(at(memory, "bag"), pocket.c_str()), "equipmentId", SMOKE_POT, 1);
    }

    // The offer's row tells what is paid, and from which purse.
    void buyInStore() {
        const Value offer(
            rowWith(getArray(memory, "storeOffers"), "id", getInt(request, "uniqueId")), allocator);
        const int64_t packs = getInt64(request, "count"), amount = packs * getInt64(offer, "count");
        const std::string shelf(json::getText(offer, "shelf")), purse(json::getText(offer, "purse"));
        const int unit = shelf == "silver" || shelf == "fixed" ? 100 : 1;
        add(memory, purse.empty() ? "golds" : purse.c_str(), -getInt64(offer, "price") * packs / unit);
        set(memory, {{"storeItem", getInt(offer, "item")}});
        if (shelf == "silver") add(memory, "coins", amount);
        receive(ThingKind(getInt(offer, "kind")), getInt(offer, "item"), amount, 0);
    }

    void buyFromUnion() {
        const int64_t count = getInt64(request, "amount");
        for (Value& offer : list(memory, "unionShop")) {
            if (getInt(offer, "id") != getInt(request, "unique_id")) continue;
            add(offer, "purchased_amount", count);
            const Value bought(offer, allocator);  // writing into the memory may move the row
            add(memory, "coins", -count * getInt(bought, "coin"));
            add(memory, "golds", -count * getInt(bought, "gold"));
            add(memory, "sailorCoins", -count * getInt(bought, "sailor_coin"));
            return receive(ThingKind(getInt(bought, "item_type")), getInt(bought, "item_id"), count, 0);
        }
    }

    void sellToUnion() {
        const int id = getInt(request, "item_id");
        const int64_t count = getInt64(request, "item_amount");
        const int price = getInt(rowWith(getArray(memory, "unionWants"), "item_id", id), "sailor_coin");
        add(memory, "sailorCoins", count * price);
        const std::string pocket = std::to_string(getInt(request, "item_type"));
        useUp(list(at(memory, "bag"), pocket.c_str()), "equipmentId", id, count);
    }

    void post() {
        add(memory, "coins", -getInt64(request, "coinNum"));
        const std::string pocket = std::to_string(getInt(request, "attachType"));
        useUp(list(at(memory, "bag"), pocket.c_str()), "uniqueId", getInt(request, "attachId"),
            getInt64(request, "attachAmount"));
    }

    void sortMail() {
        constexpr int ERASE = 3, FETCH_ATTACHMENTS = 5;
        const int action = getInt(request, "action");
        std::vector<Value> opened;  // writing into the memory may move the rows
        for (const char* pile : {"letters", "notices"}) {
            const auto mails = list(memory, pile);
            for (auto mail = mails.Begin(); mail != mails.End();) {
                if (!holds(getArray(request, "mailIds"), getInt(*mail, "mailId"))) {
                    ++mail;
                } else if (action == ERASE) {
                    mail = mails.Erase(mail);
                } else {
                    if (action == FETCH_ATTACHMENTS) opened.emplace_back(*mail, allocator);
                    if (action == FETCH_ATTACHMENTS) set(*mail, {{"canTakeAttachment", 0}});
                    set(*mail++, {{"status", 1}});
                }
            }
        }
        for (const Value& mail : opened) takeAttached(mail);
    }

    void takeAttached(const Value& mail) {
        if (getInt(mail, "canTakeAttachment") == 0) return;
        constexpr std::pair<const char*, const char*> SUMS[] = {
            {"coins", "coinNum"}, {"golds", "goldNum"}, {"fame", "fame"}, {"sailorCoins", "sailor_coin"}};
        for (const auto& [sum, column] : SUMS) add(memory, sum, getInt64(mail, column));
        receive(ThingKind(getInt(mail, "attachType")), getInt(mail, "attachId"),
            getInt64(mail, "attachAmount"), 0);
    }

    // Nobody ever fills it.
    void placeOrder() {
        constexpr int64_t DAY = 24 * 60 * 60;
        pay(getInt(memory, "orderFee"));
        add(memory, "ordersPlaced", 1);
        const std::string id = std::to_string(getInt(memory, "ordersPlaced"));
        const int cityId = getInt(memory, "cityId");
        Value& order = append(memory, getInt(request, "isBid") ? "buyOrders" : "sellOrders");
        set(order, {{"itemType", getInt(request, "itemType")}, {"itemId", getInt(request, "itemId")},
                       {"price", getInt64(request, "price")}, {"number", getInt64(request, "count")},
                       {"expTime", wallClock::seconds() + getInt(request, "expDays") * DAY},
                       {"cityId", cityId}, {"uniqueId", getInt(request, "characterItemId")}});
        at(order, "orderId").SetString(id.c_str(), allocator);
        if (!getInt(request, "isBid")) offer(id.c_str());
    }

    // What is offered lies with the order, until that is cancelled.
    void offer(const char* orderId) {
        const int id = getInt(request, isAboutGoods() ? "itemId" : "characterItemId");
        const int64_t count = getInt64(request, "count");
        const Stock from = stock();
        const Value* row = rowToChange(from.place, from.name.c_str(), from.column, id);
        if (!row) return;
        Value thing(*row, allocator);
        if (thing.HasMember("amount")) set(thing, {{"amount", count}});
        takeAway(id, count);
        at(at(memory, "offered"), orderId) = thing;
    }

    void cancelOrder() {
        const std::string orderId(json::getText(request, "orderId"));
        Value thing;
        thing.Swap(at(at(memory, "offered"), orderId.c_str()));
        if (!thing.IsObject()) return;
        const Stock to = stock();
        Value* rest = rowToChange(to.place, to.name.c_str(), to.column, getInt(thing, to.column));
        if (rest) return add(*rest, "amount", getInt64(thing, "amount"));
        append(to.place, to.name.c_str(), thing);
    }

    // The party brings its bag home. Who is cut off in a maze has neither used nor found anything.
    void leaveMaze() {
        static constexpr std::pair<const char*, int> CARRIED[] = {
            {"mazeKeys", 505}, {"mazeSalves", 506}, {"mazePlanks", 25}};
        const std::string pocket = std::to_string(int(ThingKind::item));
        for (const auto& [amount, itemId] : CARRIED) {
            const Value& packed = rowWith(getArray(memory, "mazePacked"), "item_id", itemId);
            const int64_t gain = getInt64(memory, amount) - getInt64(packed, "item_amount");
            useUp(list(at(memory, "bag"), pocket.c_str()), "equipmentId", itemId, -gain);
            if (gain > 0) stack(itemId, gain);
            set(memory, {{amount, 0}});
        }
        list(memory, "mazePacked").Clear();
    }

    void openTreasure() {
        const Value find(json::member(memory, "mazeFind"), allocator);
        receive(ThingKind(getInt(find, "item_type")), getInt(find, "item_id"), 1, 0);
    }

    // How many the player has of each thing asked for.
    void count() {
        const auto kind = ThingKind(getInt(request, "item_type"));
        const bool isCargo = kind == ThingKind::goods;
        const char* column = isCargo ? "goodsId" : kind == ThingKind::drawing ? "iid" : "equipmentId";
        list(memory, "counted").Clear();
        const Rows owned = isCargo ? getArray(memory, "cargo")
                                   : getArray(json::member(memory, "bag"), std::to_string(int(kind)));
        for (const Value& id : getArray(request, "item_id")) {
            int64_t amount = 0;
            for (const Value& row : owned)
                amount += getInt(row, column) == id.GetInt() ? getInt(row, "amount") : 0;
            set(append(memory, "counted"), {{"item_id", id.GetInt()}, {"item_count", amount}});
        }
    }

    bool isAboutGoods() const { return ThingKind(getInt(request, "itemType")) == ThingKind::goods; }
};

}  // namespace

void enterTrade(std::string_view asked, const Entry& entry, Rows shipClasses) {
    static const Handlers<Trade> HANDLERS = {
        {"BuyItem", &Trade::buy},
        {"BuyNTicketMarketItem", &Trade::buyInStore},
        {"BuyNTicketMarketActivities", &Trade::buyInStore},
        {"SellItem", &Trade::sell},
        {"DestoryItems", &Trade::discard},
        {"DisassembleShipPart", &Trade::dismantlePiece},
        {"TrainSkillProficiency", &Trade::train},
        {"ProvideDevGoods", &Trade::provide},
        {"BuyFromUnionShop", &Trade::buyFromUnion},
        {"UnionBuyBack", &Trade::sellToUnion},
        {"SendMail", &Trade::post},
        {"MarkMailStatus", &Trade::sortMail},
        {"CreateOrder", &Trade::placeOrder},
        {"CancelOrder", &Trade::cancelOrder},
        {"CancelFight", &Trade::flee},
        {"EndFight", &Trade::useInBattle},
        {"MazeOpenTreasure", &Trade::openTreasure},
        {"EndMazeExplore", &Trade::leaveMaze},
        {"QueryItem", &Trade::count},
    };
    enterOn(Trade{entry, shipClasses}, HANDLERS, asked);
}

void giveThings(const Entry& entry, Rows shipClasses, Rows things) {
    Trade trade{entry, shipClasses};
    for (const Value& thing : things) trade.give(thing);
}

}  // namespace practice
