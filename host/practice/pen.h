// How the ledger reads and writes the rows of the memory.
#pragma once
#include <algorithm>
#include <map>
#include <string>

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

// The captain's skills that bring something here, as the memory names them.
namespace skill {

inline constexpr const char *TAX_PROTOCOL = "s19", *HAGGLING = "s20", *PUBLIC_SPEAKING = "s21",
                            *ADMINISTRATION = "s22", *BROKER = "s23", *STOWAGE = "s24",
                            *OCEAN_EXPLORATION = "s27", *GOOD_COOK = "s28", *GOOD_NAME = "s29",
                            *LATE_SUBMISSION = "s30", *PLUNDER_MASTER = "s33", *THIEF_TAKER = "s34";

}  // namespace skill

inline int64_t skillLevel(const Value& memory, const char* skill) {
    return getInt(json::member(memory, "skillLevels"), skill);
}

// In ten-thousandths of a price. Each level of the skill for it takes off 2 percent of the tax.
inline int64_t taxRate(const Value& memory) {
    return getInt64(memory, "tax") * (100 - 2 * skillLevel(memory, skill::TAX_PROTOCOL)) / 100;
}

// Of a captain's or companion's skill, over all who sail along.
inline int64_t officersLevel(const Value& memory, int skillId) {
    int64_t level = 0;
    for (const Value& officer : getArray(memory, "officers"))
        if (getInt(officer, "shipPosition"))
            level += getInt(rowWith(getArray(officer, "normalSkill"), "id", skillId), "level");
    return level;
}

// Each level of a skill adds so much to the sum, and the first at least 1.
inline int64_t raisedBy(int64_t level, int64_t sum, int percentALevel = 2) {
    return sum + (sum * level * percentALevel + 99) / 100;
}

// A sailor eats one supply a day, and less by the skills for that.
inline int64_t rationsADay(const Value& memory) {
    constexpr int LOGISTICS = 17;
    const int64_t crew = sumOf(getArray(memory, "ships"), "crew_num");
    const int64_t thrift = officersLevel(memory, LOGISTICS) + skillLevel(memory, skill::GOOD_COOK);
    return std::max(crew * 100 / raisedBy(thrift, 100), std::min<int64_t>(crew, 1));
}

// Three ships lie in the dock free of charge.
inline int64_t berthFee(const Value& memory) {
    constexpr int64_t FREE = 3, SILVER = 100;
    return std::max(std::ssize(getArray(memory, "dockShips")) - FREE, int64_t(0)) * SILVER;
}

inline int64_t dailyCost(const Value& memory) {
    return getInt(memory, "dailyRent") + berthFee(memory) + getInt(memory, "dailyWages");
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

    Value* rowToChange(Value& object, const char* name, const char* column, int value) const {
        for (Value& row : list(object, name))
            if (getInt(row, column) == value) return &row;
        return nullptr;
    }

    // The cities that make these goods: those that the player knows, or else all.
    void addMakers(const Value& memory, int goodsId, Value& object) const {
        for (const bool isAny : {false, true}) {
            if (!list(object, "makers").Empty()) return;
            for (const Value& market : getArray(memory, "markets")) {
                const int id = getInt(market, "id");
                if (holds(getArray(market, "makes"), goodsId) &&
                    (isAny || holds(getArray(memory, "foundCities"), id)))
                    append(object, "makers", Value(id));
            }
        }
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

    // Aboard the flagship, whatever room it has.
    void stow(int goodsId, int64_t amount, double price) {
        const int flagship = getInt(rowWith(getArray(memory, "ships"), "position", 1), "id");
        Value& lot = append(memory, "cargo");
        set(lot, {{"shipId", flagship}, {"goodsId", goodsId}, {"amount", amount}});
        at(lot, "price") = price;
    }

    void pay(int64_t cost) {
        add(memory, "coins", -cost);
        set(memory, {{"cost", cost}});
    }
};

// Of a page's handlers, runs the one for the request, if there is one.
template <class Page>
using Handlers = std::map<std::string_view, void (Page::*)()>;

template <class Page>
void enterOn(Page page, const Handlers<Page>& handlers, std::string_view asked) {
    if (const auto handler = handlers.find(asked); handler != handlers.end()) (page.*handler->second)();
}

}  // namespace practice
