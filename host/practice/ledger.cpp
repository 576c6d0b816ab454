#include "host/practice/ledger.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <map>

#include "data/number_lists.h"
#include "data/row_reader.h"
#include "data/things.h"
#include "engine/core/wall_clock.h"
#include "engine/files/files.h"
#include "host/practice/pen.h"
#include "host/practice/vaults.h"

namespace practice {

namespace {

constexpr int WORLD_HEIGHT = 36000;  // the tables count y upwards, the server downwards
constexpr int BLOCK_SIZE = 2000;
constexpr int WHOLE_TAX = 10000;

int64_t sumOf(Rows rows, const char* column) {
    int64_t sum = 0;
    for (const Value& row : rows) sum += getInt64(row, column);
    return sum;
}

bool holds(Rows numbers, int number) {
    return std::ranges::count(numbers, Value(number)) > 0;
}

// One request, written into the memory.
struct Entry : Pen {
    Ledger& ledger;
    const Value& request;
    Value& memory;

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
        if (!isAboutGoods()) return changeBag(count, net);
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
        changeBag(-left, 0);
    }

    // Goods are named by their id, anything else by its row's. No ship is lost.
    void discard() {
        const int kind = getInt(request, "itemType"), id = getInt(request, "uniqueId");
        const int64_t count = getInt64(request, "count");
        if (isAboutGoods()) return useUp(list(memory, "cargo"), "goodsId", id, count);
        useUp(list(at(memory, "bag"), std::to_string(kind).c_str()), "uniqueId", id, count);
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

    // What is bought makes a row of its own.
    void changeBag(int64_t amount, int64_t price) {
        const auto kind = ThingKind(getInt(request, "itemType"));
        if (kind < ThingKind::shipEquipment || kind > ThingKind::drawing) return;
        const std::string pocket = std::to_string(int(kind));
        const auto rows = list(at(memory, "bag"), pocket.c_str());
        for (auto row = rows.Begin(); amount < 0 && row != rows.End(); ++row) {
            if (getInt(*row, "uniqueId") != getInt(request, "characterItemId")) continue;
            add(*row, "amount", amount);
            if (getInt(*row, "amount") == 0) rows.Erase(row);
            return;
        }
        putIntoBag(kind, getInt(request, "itemId"), amount, price);
    }

    void putIntoBag(ThingKind kind, int itemId, int64_t amount, int64_t price) {
        constexpr int FIRST_BOUGHT_ID = 5000, AS_NEW = 100;
        if (amount < 1 || kind < ThingKind::shipEquipment || kind > ThingKind::drawing) return;
        const std::string pocket = std::to_string(int(kind));
        add(memory, "purchases", 1);
        const int uniqueId = FIRST_BOUGHT_ID + getInt(memory, "purchases");
        Value& row = append(at(memory, "bag"), pocket.c_str());
        set(row, {{kind == ThingKind::drawing ? "iid" : "equipmentId", itemId}, {"uniqueId", uniqueId},
                     {"amount", amount}, {"refPrice", price}});
        if (kind != ThingKind::drawing) set(row, {{"durable", AS_NEW}, {"maxDurable", AS_NEW}});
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
        putIntoBag(ThingKind(getInt(offer, "kind")), getInt(offer, "item"), amount, 0);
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
            return putIntoBag(ThingKind(getInt(bought, "item_type")), getInt(bought, "item_id"), count, 0);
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

    // Nobody ever fills it.
    void placeOrder() {
        constexpr int64_t DAY = 24 * 60 * 60;
        pay(getInt(memory, "orderFee"));
        add(memory, "ordersPlaced", 1);
        const std::string id = std::to_string(getInt(memory, "ordersPlaced"));
        const int cityId = getInt(memory, "cityId");
        Value& order = append(memory, getInt(request, "isBid") ? "buyOrders" : "sellOrders");
        set(order,
            {{"itemType", getInt(request, "itemType")}, {"itemId", getInt(request, "itemId")},
                {"price", getInt64(request, "price")}, {"number", getInt64(request, "count")},
                {"expTime", wallClock::seconds() + getInt(request, "expDays") * DAY}, {"cityId", cityId}});
        at(order, "orderId").SetString(id.c_str(), allocator);
    }

    // Each ship gets what it requires before any gets more.
    void hire() {
        int left = getInt(request, "count");
        const int batch = std::max(getInt(memory, "hireBatch"), 1);
        const int fees = getInt(request, "fastHire") ? (left + batch - 1) / batch + 1 : 0;
        pay(left * getInt64(memory, "crewPrice") + fees * getInt64(memory, "hireFee"));
        for (const char* limit : {"crew_required", "max_crew_num"}) {
            for (Value& ship : list(memory, "ships")) {
                const int taken = std::max(std::min(left, getInt(ship, limit) - getInt(ship, "crew_num")), 0);
                add(ship, "crew_num", taken);
                left -= taken;
            }
        }
    }

    // Those whom no ship requires go first.
    void dismiss() {
        int left = getInt(request, "fire_crew_num");
        for (const bool keepsRequired : {true, false}) {
            for (Value& ship : list(memory, "ships")) {
                const int kept = keepsRequired ? getInt(ship, "crew_required") : 0;
                const int gone = std::max(std::min(left, getInt(ship, "crew_num") - kept), 0);
                add(ship, "crew_num", -gone);
                left -= gone;
            }
        }
    }

    void supply() {
        pay(std::max(getInt(request, "addAmount"), 0) * getInt64(memory, "supplyPrice"));
        add(memory, "supply", getInt(request, "addAmount"));
    }

    void leave() {
        set(memory, {{"atSea", 1}, {"shipX", 0}, {"shipY", 0}, {"days", 0}});
        list(memory, "spentEvents").Clear();
        addOnce("foundCities", getInt(memory, "cityId"));
    }

    // A sailor eats one supply a day.
    void sail() {
        const Rows points = getArray(json::member(request, "roadmap"), "roads");
        if (!points.empty())
            set(memory, {{"shipX", getInt(points.back(), "x")}, {"shipY", getInt(points.back(), "y")}});
        const int newDays = std::max(getInt(request, "days") - getInt(memory, "days"), 0);
        add(memory, "days", newDays);
        add(memory, "supply", -newDays * sumOf(getArray(memory, "ships"), "crew_num"));
    }

    void meetEvent() {
        const int id = getInt(request, "eventId");
        if (id < 0 && getInt(memory, "openFightNpcId") > 0) return;  // that fight is taken up again
        Value event(rowWith(getArray(memory, "seaEvents"), "eventId", id), allocator);
        at(memory, "event") = event;
        if (getInt(memory["event"], "type") != 0) addOnce("spentEvents", id);
    }

    void meetTaskNpc() {
        Value event(rapidjson::kObjectType);
        at(event, "npcId") = getInt(request, "npcid");
        at(memory, "event") = event;
    }

    void endFight() {
        Value report;
        for (Value& ship : list(memory, "ships")) {
            const Value& after = rowWith(getArray(request, "myships"), "shipId", getInt(ship, "id"));
            const int hp = getInt(after, "hp"), crew = getInt(after, "sailorNum");
            const int lostHp = getInt(ship, "hp") - hp, lostCrew = getInt(ship, "crew_num") - crew;
            set(ship, {{"hp", hp}, {"crew_num", crew}});
            set(append(report, "ships", ship), {{"lostHp", lostHp}, {"lostCrew", lostCrew}});
        }
        at(memory, "fought") = at(report, "ships");
    }

    void findCity() { addOnce("foundCities", getInt(request, "cityId")); }

    // In the city nearest to the point; without one, in the city that the fleet left. Wrecks are towed in.
    void arrive() {
        const int x = getInt(request, "currentX"), y = WORLD_HEIGHT - getInt(request, "currentY");
        const Rows cities = ledger.cities();
        const auto nearest = std::ranges::min_element(cities, {},
            [&](const Value& city) { return std::hypot(getInt(city, "x") - x, getInt(city, "y") - y); });
        if (x > 0 && nearest != cities.end()) set(memory, {{"cityId", getInt(*nearest, "id")}});
        pay(getInt64(memory, "days") * (getInt(memory, "dailyRent") + getInt(memory, "dailyWages")));
        set(memory, {{"atSea", 0}, {"isNewLanding", 1}});
        addOnce("foundCities", getInt(memory, "cityId"));
        for (Value& ship : list(memory, "ships")) set(ship, {{"hp", std::max(getInt(ship, "hp"), 1)}});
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

    // The ships that the request does not name lie in the dock.
    void arrange() {
        Value all;
        for (const char* place : {"ships", "catchShips", "dockShips"}) {
            for (const Value& ship : list(memory, place)) append(all, "ships", ship);
            list(memory, place).Clear();
        }
        for (const Value& name : getArray(request, "shipNames"))
            if (Value* ship = rowToChange(all, "ships", "id", getInt(name, "shipId")))
                at(*ship, "user_define_name").CopyFrom(json::member(name, "utf8Name"), allocator);

        const Rows fleet = getArray(request, "shipIds"), captains = getArray(request, "captainIds");
        const Rows ships = getArray(all, "ships"), caught = getArray(request, "catchShipId");
        for (size_t place = 0; place < fleet.size(); ++place) {
            Value& ship = append(memory, "ships", rowWith(ships, "id", fleet[place].GetInt()));
            set(ship, {{"position", place + 1}});
            if (place < captains.size()) at(ship, "captain_id").CopyFrom(captains[place], allocator);
        }
        for (const Value& ship : ships) {
            if (holds(fleet, getInt(ship, "id"))) continue;
            set(append(memory, holds(caught, getInt(ship, "id")) ? "catchShips" : "dockShips", ship),
                {{"position", -1}, {"crew_num", 0}});
        }
    }

    void equip() {
        Value* ship = rowToChange(memory, "ships", "id", getInt(request, "shipId"));
        if (!ship) return;
        for (const auto& [slot, asked] : {std::pair{"bow_icon_id", "bowIconId"}, {"bow_gun_id", "bowGunId"},
                 {"spinnaker_id", "spinnakerIds"}, {"armor_id", "armorIds"}, {"cannon_id", "cannonIds"}}) {
            fit(*ship, slot, -1);
            at(*ship, slot).CopyFrom(json::member(request, asked), allocator);
            fit(*ship, slot, 1);
        }
    }

    // What is in these slots leaves the bag and adds to the ship's figures, or with -1 the reverse.
    void fit(Value& ship, const char* slot, int sign) {
        const Value& ids = json::member(ship, slot);
        for (const int id :
            ids.IsString() ? positiveNumbers(ids.GetString()) : std::vector{getInt(ship, slot)}) {
            Value* piece = pieceToChange(id);
            if (!piece) continue;
            add(*piece, "amount", -sign);
            add(ship, "defence", sign * getInt(*piece, "defense"));
            for (const char* figure : {"attack", "speed", "steer_speed"})
                add(ship, figure, sign * getInt(*piece, figure));
        }
    }

    void repairPieces() {
        for (const Value& id : getArray(request, "equipIds"))
            if (Value* piece = pieceToChange(id.GetInt()))
                set(*piece, {{"durable", getInt(*piece, "maxDurable")}});
    }

    // Into the next item of the table.
    void upgradePiece() {
        if (Value* piece = pieceToChange(getInt(request, "unique_id"))) add(*piece, "equipmentId", 1);
    }

    Value* pieceToChange(int id) { return rowToChange(at(memory, "bag"), "2", "uniqueId", id); }

    bool isAboutGoods() const { return ThingKind(getInt(request, "itemType")) == ThingKind::goods; }

    void pay(int64_t cost) {
        add(memory, "coins", -cost);
        set(memory, {{"cost", cost}});
    }

    void addOnce(const char* name, int number) {
        if (!holds(getArray(memory, name), number)) append(memory, name, Value(number));
    }
};

// What follows from the memory.
struct Sums : Pen {
    Ledger& ledger;
    const Value& memory;
    Value sums;

    int weightOf(int goodsId) const {
        return json::getReal(rowWith(ledger.goods(), "id", goodsId), "weight");
    }

    void addFleet() {
        const Rows ships = getArray(memory, "ships");
        int speed = 0, load = 0, needsRepair = 0;
        for (const Value& ship : ships) {
            int own = 0;
            for (const Value& lot : getArray(memory, "cargo"))
                if (getInt(lot, "shipId") == getInt(ship, "id"))
                    own += getInt(lot, "amount") * weightOf(getInt(lot, "goodsId"));
            set(append(sums, "ships", ship), {{"current_cargo_size", own}});
            load += own;
            speed = std::min(speed ? speed : INT_MAX, getInt(ship, "speed"));
            needsRepair |= getInt(ship, "hp") < getInt(ship, "hp_max");
        }
        const int64_t crew = sumOf(ships, "crew_num"), maxCrew = sumOf(ships, "max_crew_num");
        const int64_t required = sumOf(ships, "crew_required");
        set(sums,
            {{"shipCount", ships.size()}, {"speed", speed}, {"needsRepair", needsRepair}, {"load", load},
                {"maxLoad", sumOf(ships, "cargo_size")}, {"crew", crew}, {"maxCrew", maxCrew},
                {"requiredCrew", required}, {"freeBerths", maxCrew - crew}, {"lacksCrew", crew < required},
                {"hasCrew", crew >= required}, {"maxSupply", sumOf(ships, "max_supply")},
                {"enduranceDays", crew ? getInt(memory, "supply") / crew : 0}});
    }

    void addGear(const Value& request) {
        for (const Value& ship : getArray(memory, "ships")) {
            append(sums, "shipIds", Value(getInt(ship, "id")));
            append(sums, "shipSids", Value(getInt(ship, "sid")));
        }
        set(sums, {{"dockedCount", getArray(memory, "dockShips").size()}});
        Value ship(rowWith(getArray(sums, "ships"), "id", getInt(request, "shipId")), allocator);
        at(sums, "askedClass").CopyFrom(rowWith(ledger.shipClasses(), "id", getInt(ship, "sid")), allocator);
        at(sums, "askedShip") = ship;
        for (const Value& piece : getArray(json::member(memory, "bag"), "2")) {
            const int kind = getInt(rowWith(ledger.items(), "id", getInt(piece, "equipmentId")), "sub_type");
            if (kind == getInt(request, "type") && getInt(piece, "amount") > 0)
                append(sums, "sparePieces", piece);
            if (getInt(piece, "uniqueId") == getInt(request, "uniqueId"))
                at(sums, "askedPiece").CopyFrom(piece, allocator);
        }
    }

    // A city asks 70 to 130 percent of the table's price.
    void addGoods(int askedId) {
        for (const Value& row : ledger.goods()) {
            const int id = getInt(row, "id"), percent = 70 + (id * 3 + getInt(memory, "cityId") * 5) % 7 * 10;
            int64_t amount = 0, paid = 0;
            for (const Value& lot : getArray(memory, "cargo")) {
                if (getInt(lot, "goodsId") != id) continue;
                amount += getInt(lot, "amount");
                paid += getInt(lot, "amount") * getInt64(lot, "price");
            }
            Value ware = wareOf(row, percent);
            set(ware, {{"amount", amount}, {"averageCost", amount ? paid / amount : 0},
                          {"isPopular", holds(getArray(memory, "popularGoods"), id)}});
            append(sums, "goods", ware);
            if (amount > 0) append(sums, "cargo", ware);
            if (holds(getArray(memory, "wares"), id)) append(sums, "wares", ware);
            if (id == askedId) at(sums, "ware") = ware;
        }
    }

    Value wareOf(const Value& row, int percent) const {
        const int64_t price = getInt64(row, "price") * percent / 100;
        Value ware;
        set(ware, {{"id", getInt(row, "id")}, {"price", price}, {"lowPrice", price * 9 / 10},
                      {"highPrice", price * 6 / 5}, {"weight", json::getReal(row, "weight")}});
        return ware;
    }

    // When ships or items are asked about, they are the wares. They cost the same everywhere.
    void addMarket(ThingKind kind, int askedId) {
        set(sums, {{"buyOrderCount", getArray(memory, "buyOrders").size()},
                      {"sellOrderCount", getArray(memory, "sellOrders").size()},
                      {"tomorrow", wallClock::seconds() + 30 * 60 * 60}});
        if (kind == ThingKind::goods || kind == ThingKind::special) return;
        const Rows onSale = getArray(json::member(memory, "stalls"), std::to_string(int(kind)));
        list(sums, "wares").Clear();
        for (const Value& row : kind == ThingKind::ship ? ledger.shipClasses() : ledger.items()) {
            if (holds(onSale, getInt(row, "id"))) append(sums, "wares", wareOf(row, 100));
            if (getInt(row, "id") == askedId) at(sums, "ware") = wareOf(row, 100);
        }
    }

    void addPlace(int askedId) {
        const Value& city = rowWith(ledger.cities(), "id", getInt(memory, "cityId"));
        at(sums, "city").CopyFrom(city, allocator);
        at(sums, "askedCity").CopyFrom(rowWith(ledger.cities(), "id", askedId), allocator);
        for (const Value& row : ledger.cities()) {
            append(sums, "cities", row);
            if (&row == &city || holds(getArray(memory, "foundCities"), getInt(row, "id")))
                append(sums, "foundCities", row);
        }
        set(sums, {{"foundCityCount", getArray(sums, "foundCities").size()}});
        if (!getInt(memory, "atSea")) return;

        const int leaveX = getInt(city, "leave_x"), leaveY = WORLD_HEIGHT - getInt(city, "leave_y");
        const bool hasMoved = getInt(memory, "shipX") > 0;
        const int x = hasMoved ? getInt(memory, "shipX") : leaveX;
        const int y = hasMoved ? getInt(memory, "shipY") : leaveY;
        set(sums, {{"x", x}, {"y", y}});

        const Rows spent = getArray(memory, "spentEvents");
        Value& block = at(sums, "block");
        set(block, {{"x", x - BLOCK_SIZE / 2}, {"y", y - BLOCK_SIZE / 2}, {"width", BLOCK_SIZE},
                       {"height", BLOCK_SIZE}, {"eventVersion", spent.size() + 1}});
        for (const Value& event : getArray(memory, "seaEvents")) {
            if (holds(spent, getInt(event, "eventId"))) continue;
            set(append(block, "events", event),
                {{"x", leaveX + getInt(event, "x")}, {"y", leaveY + getInt(event, "y")}});
        }
    }
};

}  // namespace

Rows Ledger::Table::from(const std::string& file) {
    if (text.empty()) {
        text = files().readText(file);
        rows = parseTableFile(text, file, false);
    }
    return json::elements(rows);
}

void Ledger::enter(std::string_view asked, const Value& request, json::Document& memory) {
    static const std::map<std::string_view, void (Entry::*)()> HANDLERS = {
        {"BuyItem", &Entry::buy},
        {"BuyNTicketMarketItem", &Entry::buyInStore},
        {"BuyNTicketMarketActivities", &Entry::buyInStore},
        {"SellItem", &Entry::sell},
        {"DestoryItems", &Entry::discard},
        {"TrainSkillProficiency", &Entry::train},
        {"ProvideDevGoods", &Entry::provide},
        {"BuyFromUnionShop", &Entry::buyFromUnion},
        {"UnionBuyBack", &Entry::sellToUnion},
        {"CreateOrder", &Entry::placeOrder},
        {"GetCrew", &Entry::hire},
        {"FireCrew", &Entry::dismiss},
        {"AddSupply", &Entry::supply},
        {"LeaveCity", &Entry::leave},
        {"GetNextMapBlock", &Entry::sail},
        {"TriggerSeaEvent", &Entry::meetEvent},
        {"EngageInFight", &Entry::meetEvent},
        {"EngageInFightForTask", &Entry::meetTaskNpc},
        {"EndFight", &Entry::endFight},
        {"AddDiscoveredCity", &Entry::findCity},
        {"QueryItem", &Entry::count},
        {"FleetFormation", &Entry::arrange},
        {"EquipShip", &Entry::equip},
        {"RepairAllEquipment", &Entry::repairPieces},
        {"ShipEquipUpgrade", &Entry::upgradePiece},
        {"ReachCity", &Entry::arrive},
    };
    vaults::enter(asked, request, memory);
    Entry entry{{memory.GetAllocator()}, *this, request, memory};
    if (const auto handler = HANDLERS.find(asked); handler != HANDLERS.end()) (entry.*handler->second)();
}

Value Ledger::sums(const Value& request, const Value& memory, Allocator& allocator) {
    Sums all{{allocator}, *this, memory};
    all.addFleet();
    all.addGear(request);
    all.addGoods(getInt(request, "itemId"));
    all.addMarket(ThingKind(getInt(request, "itemType")), getInt(request, "itemId"));
    all.addPlace(getInt(request, "cityId"));
    vaults::addSums(request, memory, all.sums, allocator);
    return std::move(all.sums);
}

Rows Ledger::cities() {
    return cityTable.from("config/cities.json");
}

Rows Ledger::items() {
    return itemTable.from("config/items.json");
}

Rows Ledger::shipClasses() {
    return shipTable.from("config/ships.json");
}

Rows Ledger::goods() {
    return goodsTable.from("config/goods.json");
}

}  // namespace practice
