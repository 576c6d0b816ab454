/*
 * Derives the figures that the ledger's pages share, such as levels, tax, rations and room, from
 * the player's memory and the game's tables. Nothing is kept between calls, so a result holds only
 * until the memory changes. Who serves on a ship decides which officers' skills count, and these
 * flow into the tax and the rations. Only practise() writes to the memory. Percentages are
 * reckoned in whole numbers, so the order of multiplying and dividing matters.
 */
#include "host/practice/reckoning.h"

#include <cmath>
#include <functional>

#include "data/data_utils.h"
#include "data/fight_kinds.h"

namespace practice {

int levelOf(const Value& memory) {
    constexpr int HIGHEST = 60;
    // Experience that just equals a level's threshold reaches that level. The limit is tested
    // first, so no threshold beyond the highest level is looked up.
    int level = 1;
    while (level < HIGHEST && DataUtils::GetLevelExp(level + 1) <= getInt64(memory, "exp")) ++level;
    return level;
}

int fameLevelOf(const Value& memory) {
    return DataUtils::GetFameLevel(getInt64(memory, "fame"));
}

const Value& enemyIn(const Value& memory, Ledger& ledger) {
    return rowWith(ledger.table("enemies"), "id", getInt(memory, "enemyId"));
}

bool isVictory(const Value& request) {
    return FightEnd(getInt(request, "reason", int(FightEnd::won))) == FightEnd::won;
}

int64_t skillLevel(const Value& memory, const char* skill) {
    return getInt(json::member(memory, "skillLevels"), skill);
}

bool commands(const Value& officer, const Value& ship) {
    // Both the id and the flag must agree: officer 3 without isCaptain doesn't command a ship
    // whose captain is 3 with it.
    const Value& captain = json::member(ship, "captain_id");
    return getInt(captain, "captainId") == getInt(officer, "id") &&
           getInt(captain, "isCaptain") == getInt(officer, "isCaptain");
}

bool servesOn(const Value& officer, const Value& ship) {
    return commands(officer, ship) || (getInt(officer, "shipPosition") && getInt(ship, "position") == 1);
}

int64_t officersLevel(const Value& memory, int skillId, const char* skills) {
    // Levels add up over the officers, 3 and 2 making 5. Each counts once, however many ships fit,
    // and one who serves on none adds nothing.
    int64_t level = 0;
    for (const Value& officer : getArray(memory, "officers"))
        if (std::ranges::any_of(getArray(memory, "ships"), std::bind_front(servesOn, std::cref(officer))))
            level += getInt(rowWith(getArray(officer, skills), "id", skillId), "level");
    return level;
}

int64_t raisedBy(int64_t level, int64_t sum, int percentALevel) {
    // Rounds the increase up: 350 at level 3 and one percent a level gains (1050 + 99) / 100 = 11.
    // Level 0 gains nothing.
    return sum + (sum * level * percentALevel + 99) / 100;
}

const Value& levelIn(const Value& memory, Ledger& ledger, Craft craft) {
    const int64_t practice = getInt64(json::member(memory, "practice"), "p" + std::to_string(craft));
    // An empty row, returned if the craft has no levels. The table must list a craft's levels by
    // rising SkillExpSum: with sums of 100 and 300, a practice of 100 gives the second, and 300 or
    // more stays at the last.
    const Value* reached = &rowWith({}, "", 0);
    for (const Value& level : ledger.table("SDSkillLevel")) {
        if (getInt(level, "SkillID") != craft) continue;
        reached = &level;
        if (getInt64(level, "SkillExpSum") > practice) break;
    }
    return *reached;
}

int64_t boosted(const Value& memory, const char* grade, const char* secondsLeft, int64_t amount) {
    return getInt64(memory, secondsLeft) > 0 ? amount * (2 + getInt(memory, grade)) / 2 : amount;
}

int64_t unionPoints(const Value& memory, int64_t points) {
    return boosted(memory, "unionBoostType", "unionBoostLeft", points);
}

int64_t taxRate(const Value& memory) {
    constexpr int PURSER = 3;
    const int64_t level =
        skillLevel(memory, skill::TAX_PROTOCOL) + officersLevel(memory, PURSER, "specialSkill");
    const std::string ownRate =  // the mayor's, for the player's nation
        "c" + std::to_string(getInt(memory, "cityId")) + "n" + std::to_string(getInt(memory, "nation"));
    const int64_t rate = getInt64(json::member(memory, "taxes"), ownRate, getInt64(memory, "tax"));
    // Each level takes off two percent: a rate of 80 at level 5 becomes 80 * 90 / 100 = 72.
    return rate * (100 - 2 * level) / 100;
}

int64_t withTax(const Value& memory, int64_t price) {
    return price + std::ceil(double(price) * double(taxRate(memory)) / WHOLE_TAX);
}

void practise(Entry player, int64_t points) {
    constexpr int SMALL_SHIPS = 1;  // they ask for no proficiency
    // Points are given for each ship, so two ships of the same skill earn 7 points twice, 14 in
    // all.
    for (const Value& ship : getArray(player.memory, "ships")) {
        const Value& shipClass = rowWith(player.ledger.table("ships"), "id", getInt(ship, "sid"));
        const int skill = std::max(getInt(shipClass, "proficiency_need"), SMALL_SHIPS);
        player.add(player.at(player.memory, "proficiencies"), ("p" + std::to_string(skill)).c_str(), points);
    }
}

int weightOf(Ledger& ledger, int goodsId) {
    return json::getReal(rowWith(ledger.table("goods"), "id", goodsId), "weight");
}

int64_t rationsADay(const Value& memory) {
    const int64_t crew = sumOf(getArray(memory, "ships"), "crew_num");
    const int64_t thrift = officersLevel(memory, skill::LOGISTICS) + skillLevel(memory, skill::GOOD_COOK);
    // A crew of 200, with thrift that raises 100 to 125, eats 200 * 100 / 125 = 160. Even an empty
    // fleet uses 1.
    return std::max<int64_t>(crew * 100 / raisedBy(thrift, 100), 1);
}

int64_t roomForSupply(const Value& memory) {
    const int64_t most = sumOf(getArray(memory, "ships"), "max_supply");
    return std::max<int64_t>(most - getInt64(memory, "supply"), 0);
}

}  // namespace practice
