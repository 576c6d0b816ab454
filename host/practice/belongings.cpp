/*
 * Keeps the player's goods, ships and bag as rows of the json memory and works out their figures.
 * Things come in through give, which stows goods with the flagship, launches a prize and hands
 * other kinds to receive; they go out through takeAway, which finds the list by the kind in the
 * request. Ships and rows of the bag get their ids from one counter. Coming and going leaves the
 * figures alone: keepInOrder reckons them afresh from the tables, so it has to run before they are
 * read.
 */
#include "host/practice/belongings.h"

#include "data/number_lists.h"
#include "host/practice/ledger.h"

namespace practice {

constexpr ThingKind GEAR[] = {ThingKind::shipEquipment, ThingKind::characterEquipment};

bool Belongings::isAboutGoods() const {
    return ThingKind(getInt(request, "itemType")) == ThingKind::goods;
}

// Anything but goods and ships lies in a pocket of the bag called by the number of its kind, and
// is named by its uniqueId, not by its id in the tables.
Belongings::Stock Belongings::stock() {
    if (isAboutGoods()) return {memory, "cargo", "goodsId"};
    const int kind = getInt(request, "itemType");
    if (ThingKind(kind) == ThingKind::ship) return {memory, "dockShips", "id"};
    return {at(memory, "bag"), std::to_string(kind), "uniqueId"};
}

// Golds are a plain number without rows, so they never reach stock. Of 50 asked with 30 left, 30
// go and 30 is returned: the caller has to compare.
int64_t Belongings::takeAway(int id, int64_t count) {
    if (ThingKind(getInt(request, "itemType")) == ThingKind::special) {
        const int64_t paid = std::min(count, getInt64(memory, "golds"));
        add(memory, "golds", -paid);
        return paid;
    }
    if (ThingKind(getInt(request, "itemType")) == ThingKind::ship) return takeShip(id);
    const Stock from = stock();
    return useUp(list(from.place, from.name.c_str()), from.column, id, count);
}

int64_t Belongings::takeShip(int id) {
    Value* ship = rowToChange(memory, "dockShips", "id", id);
    if (!ship) return 0;
    list(memory, "dockShips").Erase(ship);
    return 1;
}

std::vector<int> Belongings::fittedIn(const Value& ship, const char* slot) {
    const Value& ids = json::member(ship, slot);
    return ids.IsString() ? positiveNumbers(ids.GetString()) : std::vector{getInt(ship, slot)};
}

void Belongings::strip(Value& ship) const {
    for (const char* slot : SLOTS) ship.RemoveMember(slot);
}

// The order matters. Ships add up the figures of their pieces, so pieces come first. reckonPiece
// also puts each piece back into the bag with amount 1, and only then do reckonShip and
// takeFromBag set 0 for what is fitted or worn.
void Belongings::keepInOrder() {
    for (const ThingKind kind : GEAR)
        for (Value& piece : pocket(kind)) reckonPiece(piece);
    for (const char* place : SHIP_LISTS)
        for (Value& ship : list(memory, place)) reckonShip(ship);
    takeFromBag(memory);
    for (Value& officer : list(memory, "officers")) takeFromBag(officer);

    // Needs the max_supply that reckonShip has just set; supplies beyond the fleet's room are
    // dropped.
    const int64_t room = sumOf(getArray(memory, "ships"), "max_supply");
    set(memory, {{"supply", std::min(getInt64(memory, "supply"), room)}});
    // A lot whose ship has left the fleet moves to the flagship.
    for (Value& lot : list(memory, "cargo"))
        if (!rowToChange(memory, "ships", "id", getInt(lot, "shipId"))) set(lot, {{"shipId", flagship()}});
}

// The table's figures overwrite the old ones before the bonuses are added, so a second run does
// not add them twice.
void Belongings::reckonPiece(Value& piece) const {
    const Value& item = rowWith(ledger.table("items"), "id", getInt(piece, "equipmentId"));
    const std::vector<int> figures = GetEquipAttribute(json::getText(item, "property2"));
    const auto strength = [&](int place) { return figures[place] == 1 ? 0 : figures[place]; };  // 1 is none
    set(piece, {{"amount", 1}, {"attack", strength(0)}, {"defense", strength(1)}, {"maxDurable", figures[2]},
                   {"speed", figures[3]}, {"steer_speed", figures[4]}});
    addBonuses(piece, "optionalvalue", {"attack", "defense", "maxDurable", "speed", "steer_speed"});
    // A piece without "durable" counts as unworn. The price falls with wear, but not below 1: 1000
    // at 30 of 40 gives 750. With a most of 0 the full price stands, as there is nothing to divide
    // by.
    const int most = getInt(piece, "maxDurable"), left = getInt(piece, "durable", most);
    const int64_t price = getInt64(item, "price");
    set(piece, {{"durable", left}, {"refPrice", most ? std::max<int64_t>(price * left / most, 1) : price}});
}

void Belongings::reckonShip(Value& ship) const {
    // A docked ship stays in the city where she was left. All others, and a docked one without a
    // city, as launch makes her, are where the player is.
    const bool isMoored = getInt(ship, "position") == DOCKED && ship.HasMember("city_id");
    if (!isMoored) set(ship, {{"city_id", getInt(memory, "cityId")}});
    const Value& shipClass = rowWith(ledger.table("ships"), "id", getInt(ship, "sid"));
    if (shipClass.ObjectEmpty()) return;
    set(ship, {{"attack", 0}});
    for (const auto& [figure, column] : {std::pair{"requiredLv", "require_level"}, {"price", "price"},
             {"hp_max", "hp_max"}, {"crew_required", "crew_require"}, {"max_crew_num", "crew_max"},
             {"cargo_size", "cargo_size"}, {"cargo_kind", "cargo_kinds"}, {"max_supply", "supply_max"},
             {"speed", "speed"}, {"steer_speed", "steer_speed"}, {"defence", "defense"}})
        set(ship, {{figure, getInt(shipClass, column)}});
    // The first ship is smaller than others of her class.
    const Value& first = json::member(memory, "firstShip");
    // These replace the figures of the class, so they must come before gear and bonuses are added
    // on top.
    if (getInt(first, "id") == getInt(ship, "id") && getInt(first, "sid") == getInt(ship, "sid"))
        for (const auto& [figure, value] : first.GetObject()) copy(ship, figure.GetString(), value);
    for (const char* slot : SLOTS)
        for (const int id : fittedIn(ship, slot)) {
            // The row stays in the pocket with amount 0, because its figures are needed again at
            // the next reckoning.
            Value* piece = thingInBag(ThingKind::shipEquipment, id);
            if (!piece) continue;
            set(*piece, {{"amount", 0}});
            for (const auto& [figure, column] : {std::pair{"attack", "attack"}, {"defence", "defense"},
                     {"speed", "speed"}, {"steer_speed", "steer_speed"}})
                add(ship, figure, getInt(*piece, column));
        }
    addBonuses(ship, "optional_value",
        {"defence", "hp_max", "speed", "steer_speed", "max_crew_num", "cargo_size", "max_supply"});
    // Set only when missing, so that damage outlasts the reckoning, and last, so that hp_max has
    // its bonuses.
    for (const char* hull : {"hp", "current_hp_max"})
        if (!ship.HasMember(hull)) set(ship, {{hull, getInt(ship, "hp_max")}});
}

// In the order of a material's bonuses.
void Belongings::addBonuses(
    Value& thing, const char* bonuses, std::initializer_list<const char*> figures) const {
    // Values and figures are matched by place: the first value raises a piece's attack but a
    // ship's defence. Reordering a caller's list would shift the bonuses.
    for (const Enhancement& slot : get_ship_enhance_value_array_from_string(json::getText(thing, bonuses)))
        for (size_t place = 0; place < figures.size(); ++place)
            at(thing, figures.begin()[place]) = getInt64(thing, figures.begin()[place]) + slot.values[place];
}

void Belongings::takeFromBag(const Value& wearer) const {
    for (const char* slot : GARMENTS)
        for (const Value& worn : getArray(json::member(wearer, "worn"), slot))
            if (Value* garment = thingInBag(ThingKind::characterEquipment, getInt(worn, "uniqueId")))
                set(*garment, {{"amount", 0}});
}

void Belongings::receive(ThingKind kind, int itemId, int64_t amount, int64_t cost) {
    constexpr int64_t MOST = 100;  // nobody buys more at once of what is kept piece by piece
    if (kind == ThingKind::special) add(memory, "golds", amount);
    if (kind == ThingKind::ship)
        for (int64_t ship = std::min(amount, MOST); ship > 0; --ship) launch(itemId, "dockShips", cost);
    if (amount < 1 || kind < ThingKind::shipEquipment || kind > ThingKind::drawing) return;
    const bool isGear = std::ranges::count(GEAR, kind) > 0;
    if (!isGear)
        for (Value& row : pocket(kind))
            if (getInt(row, tableIdOf(kind)) == itemId) return add(row, "amount", amount);
    // Three pieces of gear make three rows of amount 1, and 250 make 100. Anything else gets one
    // row with the whole amount, and only when the loop above found none to add to.
    for (int64_t heap = isGear ? std::min(amount, MOST) : 1; heap > 0; --heap) {
        const int uniqueId = nextId();
        set(append(at(memory, "bag"), std::to_string(int(kind)).c_str()),
            {{tableIdOf(kind), itemId}, {"uniqueId", uniqueId}, {"amount", isGear ? 1 : amount}});
    }
}

// The lists of the replies have several names for the same columns.
bool Belongings::give(const Value& thing) {
    const auto column = [&thing](std::initializer_list<const char*> names) {
        // True ranks above false and the first of equals wins, so this is the first name that the
        // row has, or the very first when it has none.
        return std::ranges::max(names, {}, [&thing](const char* name) { return thing.HasMember(name); });
    };
    const int id = getInt(thing, column({"itemId", "item_id", "id"}));
    if (getInt(thing, "isPrize")) return set(launch(id, "catchShips"), {{"position", CAPTURED}}), true;
    return give(ThingKind(getInt(thing, column({"kind", "itemType", "item_type"}))), id,
        getInt64(thing, column({"amount", "count", "item_amount"})));
}

bool Belongings::give(ThingKind kind, int id, int64_t amount) {
    if (amount < 0) return spend(kind, id, -amount) == -amount;
    if (kind == ThingKind::goods && amount > 0)
        stow(flagship(), id, amount, 0);
    else
        receive(kind, id, amount);
    return true;
}

// The new row has neither city nor figures; reckonShip fills them in at the next keepInOrder.
Value& Belongings::launch(int classId, const char* place, int64_t cost) {
    const int id = nextId();
    set(at(memory, "shipCosts"), {{std::to_string(id).c_str(), cost}});
    Value& ship = append(memory, place);
    set(ship, {{"id", id}, {"sid", classId}, {"position", DOCKED}});
    return ship;
}

int Belongings::nextId() {
    constexpr int FIRST_BOUGHT_ID = 5000;
    // Counted before it is read: from 0 purchases the first id is 5001. The count must not go
    // back, or ids would repeat.
    add(memory, "purchases", 1);
    return FIRST_BOUGHT_ID + getInt(memory, "purchases");
}

}  // namespace practice
