// What several pages of the ledger reckon alike: what skills bring, the tax, rations and the cost of a day.
#pragma once
#include <functional>
#include <vector>

#include "engine/files/files.h"
#include "host/practice/ledger.h"
#include "host/practice/pen.h"

namespace practice {

// The skills that bring something here: the captain's, as the memory names them, and those of officers.
namespace skill {

inline constexpr const char *TAX_PROTOCOL = "s19", *HAGGLING = "s20", *PUBLIC_SPEAKING = "s21",
                            *ADMINISTRATION = "s22", *BROKER = "s23", *STOWAGE = "s24", *SHIPWRIGHT = "s25",
                            *OCEAN_EXPLORATION = "s27", *GOOD_COOK = "s28", *GOOD_NAME = "s29",
                            *LATE_SUBMISSION = "s30", *PLUNDER_MASTER = "s33", *THIEF_TAKER = "s34",
                            *PRIZE_CREW = "s36";

inline constexpr int STRICT_MESS = 9, SAIL_HANDLING = 14, LOGISTICS = 17;

}  // namespace skill

inline int64_t skillLevel(const Value& memory, const char* skill) {
    return getInt(json::member(memory, "skillLevels"), skill);
}

enum Craft { shipbuilding = 1, gunfounding = 2, salvaging = 3, searching = 4 };

inline std::string practiceIn(Craft craft) {
    return "p" + std::to_string(craft);
}

// What the player's practice in a craft has reached, as the table has it.
inline json::Document levelIn(const Value& memory, Craft craft) {
    const int64_t practice = getInt64(json::member(memory, "practice"), practiceIn(craft).c_str());
    const json::Document levels = json::parse(files().readText("StaticData/SDSkillLevel.json"));
    json::Document reached(rapidjson::kObjectType);
    for (const auto& [id, level] : levels.GetObject()) {
        if (getInt(level, "SkillID") != craft) continue;
        reached.CopyFrom(level, reached.GetAllocator());
        if (getInt64(level, "SkillExpSum") > practice) break;
    }
    return reached;
}

inline bool commands(const Value& officer, const Value& ship) {
    const Value& captain = json::member(ship, "captain_id");
    return getInt(captain, "captainId") == getInt(officer, "id") &&
           getInt(captain, "isCaptain") == getInt(officer, "isCaptain");
}

// Of a captain's or companion's skill, over all who sail along: in a cabin of the flagship, or in command.
inline int64_t officersLevel(const Value& memory, int skillId, const char* skills = "normalSkill") {
    int64_t level = 0;
    for (const Value& officer : getArray(memory, "officers"))
        if (getInt(officer, "shipPosition") ||
            std::ranges::any_of(getArray(memory, "ships"), std::bind_front(commands, std::cref(officer))))
            level += getInt(rowWith(getArray(officer, skills), "id", skillId), "level");
    return level;
}

// In ten-thousandths of a price. Each level of the skills for it takes off 2 percent of the tax.
inline int64_t taxRate(const Value& memory) {
    constexpr int PURSER = 3;
    const int64_t level =
        skillLevel(memory, skill::TAX_PROTOCOL) + officersLevel(memory, PURSER, "specialSkill");
    return getInt64(memory, "tax") * (100 - 2 * level) / 100;
}

// Each level of a skill adds so much to the sum, and the first at least 1.
inline int64_t raisedBy(int64_t level, int64_t sum, int percentALevel = 2) {
    return sum + (sum * level * percentALevel + 99) / 100;
}

// The store's boosts have two grades. Each brings half as much again, for a time.
inline int64_t boosted(const Value& memory, const char* grade, const char* secondsLeft, int64_t amount) {
    return getInt64(memory, secondsLeft) > 0 ? amount * (2 + getInt(memory, grade)) / 2 : amount;
}

inline int64_t unionPoints(const Value& memory, int64_t points) {
    return boosted(memory, "unionBoostType", "unionBoostLeft", points);
}

// A sailor eats one supply a day, and less by the skills for that.
inline int64_t rationsADay(const Value& memory) {
    const int64_t crew = sumOf(getArray(memory, "ships"), "crew_num");
    const int64_t thrift = officersLevel(memory, skill::LOGISTICS) + skillLevel(memory, skill::GOOD_COOK);
    return std::max(crew * 100 / raisedBy(thrift, 100), std::min<int64_t>(crew, 1));
}

// Three ships lie in the dock free of charge.
inline int64_t berthFee(const Value& memory) {
    constexpr int64_t FREE = 3, SILVER = 100;
    return std::max(std::ssize(getArray(memory, "dockShips")) - FREE, int64_t(0)) * SILVER;
}

inline int weightOf(Ledger& ledger, int goodsId) {
    return json::getReal(rowWith(ledger.table("goods"), "id", goodsId), "weight");
}

// Of the warehouse, as its page tells: 5 percent of the weight that its room doesn't hold.
inline int64_t storageFee(const Value& memory, Ledger& ledger) {
    int64_t beyond = -getInt64(memory, "warehouseRoom");
    for (const Value& entry : getArray(memory, "warehouse"))
        beyond += getInt64(entry, "amount") * weightOf(ledger, getInt(entry, "itemId"));
    return std::max<int64_t>(beyond, 0) * 5 / 100;
}

// Captains and mates, aboard or ashore.
inline int64_t wages(const Value& memory) {
    constexpr int64_t SILVER = 10;
    return std::ssize(getArray(memory, "officers")) * SILVER;
}

inline int64_t dailyCost(const Value& memory, Ledger& ledger) {
    return storageFee(memory, ledger) + berthFee(memory) + wages(memory);
}

// By what captains are ranked, in the order of the rankings.
inline constexpr const char* RANKED_BY[] = {"coins", "invested", "profit", "victories"};

// The cities that make these goods: those that the player knows, or else all.
inline std::vector<int> makersOf(const Value& memory, int goodsId) {
    std::vector<int> known, all;
    for (const Value& market : getArray(memory, "markets")) {
        if (!holds(getArray(market, "makes"), goodsId)) continue;
        all.push_back(getInt(market, "id"));
        if (holds(getArray(memory, "foundCities"), all.back())) known.push_back(all.back());
    }
    return known.empty() ? all : known;
}

}  // namespace practice
