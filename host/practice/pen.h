// How the ledger reads and writes the rows of the memory.
#pragma once
#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "core/things.h"
#include "engine/files/json.h"
#include "host/practice/records.h"

namespace practice {

using json::getArray;
using json::getInt;
using json::getInt64;
using json::Value;
using Rows = std::span<const Value>;

class Ledger;

inline const Value& rowWith(Rows rows, const char* column, int value) {
    static const Value none(rapidjson::kObjectType);
    const auto found = std::ranges::find(rows, value, [&](const Value& row) { return getInt(row, column); });
    return found == rows.end() ? none : *found;
}

// Some columns of the game's tables are json themselves.
inline json::Document inner(const Value& row, const char* column) {
    return json::parse(json::getText(row, column));
}

inline int64_t sumOf(Rows rows, const char* column) {
    int64_t sum = 0;
    for (const Value& row : rows) sum += getInt64(row, column);
    return sum;
}

inline bool holds(Rows numbers, int number) {
    return std::ranges::count(numbers, Value(number)) > 0;
}

// In the hold or the bag.
inline Rows things(const Value& memory, ThingKind kind) {
    if (kind == ThingKind::goods) return getArray(memory, "cargo");
    return getArray(json::member(memory, "bag"), std::to_string(int(kind)));
}

// The column with a thing's row in the game's tables.
inline const char* tableIdOf(ThingKind kind) {
    return kind == ThingKind::goods ? "goodsId" : kind == ThingKind::drawing ? "iid" : "equipmentId";
}

inline int64_t countOf(const Value& memory, ThingKind kind, int tableId) {
    int64_t count = 0;
    for (const Value& row : things(memory, kind))
        if (getInt(row, tableIdOf(kind)) == tableId) count += getInt64(row, "amount");
    return count;
}

inline constexpr const char* GARMENTS[] = {"head", "clothes", "weapon", "access", "shoe"};

// Where the player is.
inline const Value& townIn(const Value& memory) {
    return rowWith(getArray(memory, "towns"), "id", getInt(memory, "cityId"));
}

// No sum falls below 0. Only a purse may: the request that overdraws it is refused.
inline constexpr std::string_view PURSES[] = {"coins", "golds", "sailorCoins"};

inline int64_t changedBy(int64_t amount, std::string_view name, int64_t sum) {
    return std::ranges::count(PURSES, name) > 0 ? sum + amount : std::max<int64_t>(sum + amount, 0);
}

// Writes into json objects, whatever they held before.
struct Pen {
    Allocator& allocator;

    Value& at(Value& object, const char* name) const {
        if (!object.IsObject()) object.SetObject();
        if (!object.HasMember(name)) object.AddMember(Value(name, allocator), Value(), allocator);
        return object[name];
    }

    Value& copy(Value& object, const char* name, const Value& value) const {
        return at(object, name).CopyFrom(value, allocator);
    }

    Value& copy(Value& object, const char* name, const std::string& text) const {
        return at(object, name).SetString(text.c_str(), allocator);
    }

    void set(Value& object, std::initializer_list<std::pair<const char*, int64_t>> numbers) const {
        for (const auto& [name, number] : numbers) at(object, name) = number;
    }

    void add(Value& object, const char* name, int64_t amount) const {
        set(object, {{name, changedBy(amount, name, getInt64(object, name))}});
    }

    Value::Array list(Value& object, const char* name) const {
        Value& found = at(object, name);
        return (found.IsArray() ? found : found.SetArray()).GetArray();
    }

    Value& append(Value& object, const char* name, const Value& row = Value()) const {
        return *(list(object, name).PushBack(Value(row, allocator), allocator).End() - 1);
    }

    // The newest stands first.
    Value& prepend(Value& object, const char* name, const Value& row = Value()) const {
        append(object, name, row);
        const auto rows = list(object, name);
        std::rotate(rows.Begin(), rows.End() - 1, rows.End());
        return *rows.Begin();
    }

    Value* rowToChange(Value& object, const char* name, const char* column, int value) const {
        for (Value& row : list(object, name))
            if (getInt(row, column) == value) return &row;
        return nullptr;
    }

    Value& rowOrNew(Value& object, const char* name, const char* column, int value) const {
        if (Value* known = rowToChange(object, name, column, value)) return *known;
        Value& row = append(object, name);
        set(row, {{column, value}});
        return row;
    }

    // Returns the rows that fit. Writing into the memory may move those that are still in it.
    template <class Test>
    std::vector<Value> takeOut(Value& object, const char* name, Test fits) const {
        std::vector<Value> taken;
        const auto rows = list(object, name);
        for (auto row = rows.Begin(); row != rows.End();) {
            const bool isMeant = fits(*row);
            if (isMeant) taken.push_back(std::move(*row));
            row = isMeant ? rows.Erase(row) : row + 1;
        }
        return taken;
    }

    // Returns how many there were.
    int64_t useUp(Value::Array rows, const char* column, int id, int64_t count) const {
        int64_t used = 0;
        for (auto row = rows.Begin(); used < count && row != rows.End();) {
            const int64_t amount = getInt64(*row, "amount");
            const int64_t part = getInt(*row, column) == id ? std::min(count - used, amount) : 0;
            used += part;
            add(*row, "amount", -part);
            row = part > 0 && part == amount ? rows.Erase(row) : row + 1;
        }
        return used;
    }
};

// One request, written into the memory. Each page of the ledger derives its own.
struct Entry : Pen {
    Ledger& ledger;  // for the game's tables
    const Value& request;
    Value& memory;

    // Less than nothing would turn a payment round.
    int64_t amountOf(const char* field) const { return std::max<int64_t>(getInt64(request, field), 0); }

    Value::Array pocket(ThingKind kind) const {
        return list(at(memory, "bag"), std::to_string(int(kind)).c_str());
    }

    Value* thingInBag(ThingKind kind, int uniqueId) const {
        return rowToChange(at(memory, "bag"), std::to_string(int(kind)).c_str(), "uniqueId", uniqueId);
    }

    Value& today() const { return at(memory, "today"); }  // what is counted from midnight on

    Value& town() const { return rowOrNew(memory, "towns", "id", getInt(memory, "cityId")); }

    int flagship() const { return getInt(rowWith(getArray(memory, "ships"), "position", 1), "id"); }

    // Whatever room the ship has.
    void stow(int shipId, int goodsId, int64_t amount, double price) {
        Value& lot = append(memory, "cargo");
        set(lot, {{"shipId", shipId}, {"goodsId", goodsId}, {"amount", amount}});
        at(lot, "price") = price;
    }

    // From the hold or the bag, whichever pieces they are. Returns how many there were.
    int64_t spend(ThingKind kind, int tableId, int64_t count) {
        const auto rows = kind == ThingKind::goods ? list(memory, "cargo") : pocket(kind);
        return useUp(rows, tableIdOf(kind), tableId, count);
    }

    void addOnce(const char* name, int number) {
        if (!holds(getArray(memory, name), number)) append(memory, name, Value(number));
    }

    void pay(int64_t cost, const char* purse = "coins") {
        add(memory, purse, -cost);
        set(memory, {{"cost", cost}});
    }
};

// What follows from the memory for one request. Each page adds its part to the sums.
struct Summary : Pen {
    Ledger& ledger;
    const Value& request;
    const Value& memory;
    Value& sums;
};

// Of a page's handlers, runs the one for the request, if there is one.
template <class Page>
using Handlers = std::map<std::string_view, void (Page::*)()>;

template <class Page>
void enterOn(Page page, const Handlers<Page>& handlers, std::string_view asked) {
    if (const auto handler = handlers.find(asked); handler != handlers.end()) (page.*handler->second)();
}

}  // namespace practice
