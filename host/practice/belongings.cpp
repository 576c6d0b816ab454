#include "host/practice/belongings.h"

#include "data/number_lists.h"
#include "host/practice/ledger.h"

namespace practice {

static bool isGear(ThingKind kind) {
    return kind == ThingKind::shipEquipment || kind == ThingKind::characterEquipment;
}

bool Belongings::isAboutGoods() const {
    return ThingKind(getInt(request, "itemType")) == ThingKind::goods;
}

Belongings::Stock Belongings::stock() {
    if (isAboutGoods()) return {memory, "cargo", "goodsId"};
    const int kind = getInt(request, "itemType");
    if (ThingKind(kind) == ThingKind::ship) return {memory, "dockShips", "id"};
    return {at(memory, "bag"), std::to_string(kind), "uniqueId"};
}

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
    strip(*ship);
    list(memory, "dockShips").Erase(ship);
    return 1;
}

std::vector<int> Belongings::fittedIn(const Value& ship, const char* slot) {
    const Value& ids = json::member(ship, slot);
    return ids.IsString() ? positiveNumbers(ids.GetString()) : std::vector{getInt(ship, slot)};
}

void Belongings::fit(Value& ship, const char* slot, int sign) const {
    for (const int id : fittedIn(ship, slot)) {
        Value* piece = thingInBag(ThingKind::shipEquipment, id);
        if (!piece) continue;
        add(*piece, "amount", -sign);
        addFigures(ship, *piece, sign);
    }
}

void Belongings::addFigures(Value& ship, const Value& piece, int sign) const {
    add(ship, "defence", sign * getInt(piece, "defense"));
    for (const char* figure : {"attack", "speed", "steer_speed"})
        add(ship, figure, sign * getInt(piece, figure));
}

void Belongings::strip(Value& ship) const {
    for (const char* slot : SLOTS) {
        fit(ship, slot, -1);
        ship.RemoveMember(slot);
    }
}

void Belongings::receive(ThingKind kind, int itemId, int64_t amount) {
    constexpr int64_t MOST = 100;  // nobody buys more at once of what is kept piece by piece
    if (kind == ThingKind::special) add(memory, "golds", amount);
    if (kind == ThingKind::ship)
        for (int64_t ship = std::min(amount, MOST); ship > 0; --ship) launch(itemId, "dockShips");
    if (amount < 1 || kind < ThingKind::shipEquipment || kind > ThingKind::drawing) return;
    if (!isGear(kind))
        for (Value& row : pocket(kind))
            if (getInt(row, tableIdOf(kind)) == itemId) return add(row, "amount", amount);
    const int64_t heap = isGear(kind) && amount <= MOST ? 1 : amount;
    for (; amount > 0; amount -= heap) {
        const int uniqueId = nextId();
        Value& row = append(at(memory, "bag"), std::to_string(int(kind)).c_str());
        set(row, {{tableIdOf(kind), itemId}, {"uniqueId", uniqueId}, {"amount", heap}});
        if (kind != ThingKind::drawing) makeAsNew(row);
    }
}

void Belongings::makeAsNew(Value& thing) const {
    constexpr int USUAL = 100;
    const Value& item = rowWith(ledger.table("items"), "id", getInt(thing, "equipmentId"));
    const bool hasFigures = isGear(ThingKind(getInt(item, "type")));
    const std::vector<int> figures = GetEquipAttribute(hasFigures ? json::getText(item, "property2") : "");
    const auto strength = [&](int place) { return figures[place] == 1 ? 0 : figures[place]; };  // 1 is none
    const int durable = hasFigures ? figures[2] : USUAL;
    set(thing, {{"durable", durable}, {"maxDurable", durable},
                   {"attack", strength(0)}, {"defense", strength(1)}, {"speed", figures[3]},
                   {"steer_speed", figures[4]}});
}

// The lists of the replies have several names for the same columns.
void Belongings::give(const Value& thing) {
    const auto column = [&thing](std::initializer_list<const char*> names) {
        return std::ranges::max(names, {}, [&thing](const char* name) { return thing.HasMember(name); });
    };
    const int id = getInt(thing, column({"itemId", "item_id", "id"}));
    if (getInt(thing, "isPrize")) return launch(id, "catchShips");
    give(ThingKind(getInt(thing, column({"kind", "itemType", "item_type"}))), id,
        getInt64(thing, column({"amount", "count", "item_amount"})));
}

void Belongings::give(ThingKind kind, int id, int64_t amount) {
    if (amount < 0)
        spend(kind, id, -amount);
    else if (kind == ThingKind::goods && amount > 0)
        stow(flagship(), id, amount, 0);
    else
        receive(kind, id, amount);
}

void Belongings::keepGoodsAboard() {
    for (Value& lot : list(memory, "cargo"))
        if (!rowToChange(memory, "ships", "id", getInt(lot, "shipId"))) set(lot, {{"shipId", flagship()}});
}

void Belongings::keepSuppliesAboard() {
    const int64_t room = sumOf(getArray(memory, "ships"), "max_supply");
    set(memory, {{"supply", std::min(getInt64(memory, "supply"), room)}});
}

void Belongings::launch(int classId, const char* place) {
    const int id = nextId();
    Value& ship = append(memory, place);
    set(ship, {{"id", id}, {"position", -1}});
    changeClass(ship, classId);
}

void Belongings::changeClass(Value& ship, int classId) const {
    const Value& next = rowWith(ledger.table("ships"), "id", classId);
    set(ship, {{"sid", classId}});
    for (const auto& [figure, column] :
        {std::pair{"requiredLv", "require_level"}, {"price", "price"}, {"hp", "hp_max"}, {"hp_max", "hp_max"},
            {"current_hp_max", "hp_max"}, {"crew_required", "crew_require"}, {"max_crew_num", "crew_max"},
            {"cargo_size", "cargo_size"}, {"cargo_kind", "cargo_kinds"}, {"max_supply", "supply_max"},
            {"speed", "speed"}, {"steer_speed", "steer_speed"}, {"defence", "defense"}})
        set(ship, {{figure, getInt(next, column)}});
}

int Belongings::nextId() {
    constexpr int FIRST_BOUGHT_ID = 5000;
    add(memory, "purchases", 1);
    return FIRST_BOUGHT_ID + getInt(memory, "purchases");
}

}  // namespace practice
