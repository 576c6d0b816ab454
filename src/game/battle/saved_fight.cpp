/*
 * Keeps the state of a fight in the player's settings and brings it back. fresh() builds the state
 * from the server's message, and of() lays the saved values over it if the settings hold this very
 * fight. begin() claims the settings for a new fight, storeOver() then writes changes against the
 * state stored last, and clear() gives the claim up. The saved NPC id alone decides whom the rest
 * belongs to, so leftovers under other keys do no harm until begin() overwrites them.
 */
#include "game/battle/saved_fight.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "core/crypt.h"
#include "core/deployment.h"
#include "data/data_utils.h"
#include "data/fight_kinds.h"
#include "data/sums.h"
#include "engine/files/settings.h"
#include "net/protocol.h"
#include "net/requests/battle.h"
#include "wire/battle.h"
#include "wire/shared.h"

namespace {

constexpr int NO_NPC = -1, USUAL_LENGTH = 180'000, MOST_PRIZES = 10;
constexpr const char *NPC = "NPC_ID", *TIME = "FIGHT_TIME", *PROP = "PROP_NUM_", *SKILL = "SKILL_NUM_";
constexpr const char *CAPTURED = "CAPTURING_SHIP_ID_", *PLUNDERED = "FOOD_PLUNDER_SHIP_ID_";

// The names for sailors and hp are completed by the ship's number, counted from 1; morale is one
// value for the side.
struct SideKeys {
    const char *sailors, *hp, *morale;
};

constexpr SideKeys MINE = {"MY_SHIP_SAILOR_", "MY_SHIP_BLOOD_", "MY_SHIP_MORALE"};
constexpr SideKeys THEIRS = {"ENEMY_SHIP_SAILOR_", "ENEMY_SHIP_BLOOD_", "ENEMY_SHIP_MORALE"};

using Ships = std::vector<SavedFight::Ship>;

std::string key(std::string_view name) {
    return DataUtils::GetUserDefaultPrefix(name, Scope::player);
}

std::string key(const char* name, int number) {
    return key(name + std::to_string(number));
}

// Items and prizes are wrapped, so that nobody gives himself more of them. A client without a key for that
// keeps them plain rather than lose them.
bool canWrap() {
    return !deployment::value(SETTING_STORAGE_KEY).empty();
}

void setWrapped(const std::string& key, int number) {
    const std::string text = std::to_string(number);
    settings().setText(key, canWrap() ? DataUtils::GetEncryptedPasswordHex(text) : text);
}

// A missing entry is told apart from a stored 0, so that the caller can choose what to fall back
// on. Text that does not begin with a number reads as 0.
std::optional<int> getWrapped(const std::string& key) {
    if (!settings().has(key)) return std::nullopt;
    const std::string stored = settings().getText(key);
    return limitedInt(
        std::atoll((canWrap() ? DataUtils::GetStringFromEncryptedHex(stored) : stored).c_str()));
}

Ships shipsOf(wire::FightShipInfo** sent, size_t count) {
    Ships ships;
    for (const wire::FightShipInfo& ship : wire::list(sent, std::min<size_t>(count, MOST_SHIPS_A_SIDE)))
        ships.push_back({ship.sailorNum, ship.current_hp});
    return ships;
}

// The ships must already hold the server's values, since these stand in for whatever the settings
// lack.
void loadShips(Ships& ships, const SideKeys& keys) {
    int number = 0;
    for (SavedFight::Ship& ship : ships) {
        ++number;
        ship = {settings().getInt(key(keys.sailors, number), ship.sailors),
            settings().getInt(key(keys.hp, number), ship.hp)};
    }
}

void storeShips(const Ships& ships, const Ships& stored, const SideKeys& keys) {
    for (int i = 0; i < std::ssize(ships); ++i) {
        // A ship beyond the end of the stored list counts as changed, so comparing with an empty
        // state writes them all.
        if (i < std::ssize(stored) && ships[i] == stored[i]) continue;
        settings().setInt(key(keys.sailors, i + 1), ships[i].sailors);
        settings().setInt(key(keys.hp, i + 1), ships[i].hp);
    }
}

std::vector<int> loadPrizes(const char* name) {
    std::vector<int> ids;
    // All places are read, and those that are missing or not above 0 are passed over, so a gap
    // does not hide the ids behind it.
    for (int number = 1; number <= MOST_PRIZES; ++number)
        if (const int id = getWrapped(key(name, number)).value_or(0); id > 0) ids.push_back(id);
    return ids;
}

void storePrizes(const char* name, const std::vector<int>& ids) {
    for (int number = 1; number <= MOST_PRIZES; ++number) {
        if (number <= std::ssize(ids))
            setWrapped(key(name, number), ids[number - 1]);
        else
            settings().erase(key(name, number));
    }
}

// An absent id differs from any number, 0 included, so a first store writes zeros too and
// overwrites what an earlier fight left.
bool holds(const std::map<int, int>& numbers, int id, int number) {
    const auto found = numbers.find(id);
    return found != numbers.end() && found->second == number;
}

}  // namespace

int getFightTime(const wire::EngageInFightResult& fight) {
    // The server counts in seconds: 90 becomes 90'000. A time of 0 or less gives the usual
    // 180'000, and the double keeps a long one from overflowing before it is limited.
    return fight.battle_time > 0 ? limitedInt(fight.battle_time * 1000.0) : USUAL_LENGTH;
}

bool SavedFight::isSaved(const wire::EngageInFightResult& fight) {
    // NO_NPC is also what the settings give when nothing is saved, so a fight with that id must be
    // ruled out before the comparison.
    return FightType(fight.fightType) == FightType::npc && !protocol().isNovice && fight.npcId != NO_NPC &&
           settings().getInt(key(NPC), NO_NPC) == fight.npcId;
}

SavedFight SavedFight::fresh(const wire::EngageInFightResult& fight) {
    SavedFight state;
    state.myShips = shipsOf(fight.myships, fight.n_myships);
    state.enemyShips = shipsOf(fight.enemyships, fight.n_enemyships);
    state.morale = fight.morale;
    state.enemyMorale = fight.npcMorale;
    state.timeLeft = getFightTime(fight);
    // emplace() keeps the first count when an item comes in two stacks; flightReport() relies on
    // that.
    for (const wire::PropsInfo& prop : wire::list(fight.props, fight.n_props))
        state.propCounts.emplace(prop.propId, prop.num);
    for (const wire::SkillDefine& skill : wire::list(fight.positiveSkills, fight.n_positiveSkills))
        state.skillCooldowns[skill.id] = 0;
    return state;
}

SavedFight SavedFight::of(const wire::EngageInFightResult& fight) {
    SavedFight state = fresh(fight);
    if (!isSaved(fight)) return state;
    loadShips(state.myShips, MINE);
    loadShips(state.enemyShips, THEIRS);
    state.morale = settings().getInt(key(MINE.morale), state.morale);
    state.enemyMorale = settings().getInt(key(THEIRS.morale), state.enemyMorale);
    // A saved time can neither be negative nor outlast the fight as the server now sends it.
    state.timeLeft = std::clamp(settings().getInt(key(TIME), state.timeLeft), 0, getFightTime(fight));
    state.capturedShipIds = loadPrizes(CAPTURED);
    state.plunderedShipIds = loadPrizes(PLUNDERED);
    // The saved count can lower the server's but not raise it: with 5 sent, a saved 3 gives 3 and
    // a saved 9 gives 5.
    for (auto& [item, count] : state.propCounts)
        count = std::min(count, getWrapped(key(PROP, item)).value_or(count));
    for (auto& [skill, seconds] : state.skillCooldowns) seconds = settings().getInt(key(SKILL, skill));
    return state;
}

void SavedFight::begin(int npcId) const {
    settings().setInt(key(NPC), npcId);
    // The old prizes have to be erased here: storeOver() compares with an empty state, and would
    // take empty lists for unchanged and leave the former ids standing.
    storePrizes(CAPTURED, {});
    storePrizes(PLUNDERED, {});
    storeOver({});
    settings().flush();
}

// The argument must be what the settings hold now, as a value equal to it is not written. Morale
// and time are written without comparing.
void SavedFight::storeOver(const SavedFight& stored) const {
    storeShips(myShips, stored.myShips, MINE);
    storeShips(enemyShips, stored.enemyShips, THEIRS);
    settings().setInt(key(MINE.morale), morale);
    settings().setInt(key(THEIRS.morale), enemyMorale);
    settings().setInt(key(TIME), timeLeft);
    if (capturedShipIds != stored.capturedShipIds) storePrizes(CAPTURED, capturedShipIds);
    if (plunderedShipIds != stored.plunderedShipIds) storePrizes(PLUNDERED, plunderedShipIds);
    for (const auto& [item, count] : propCounts)
        if (!holds(stored.propCounts, item, count)) setWrapped(key(PROP, item), count);
    for (const auto& [skill, seconds] : skillCooldowns)
        if (!holds(stored.skillCooldowns, skill, seconds)) settings().setInt(key(SKILL, skill), seconds);
}

void SavedFight::clear(std::span<wire::SkillDefine* const> skills) {
    // This alone makes isSaved() false. Ships, morale, time and items stay in the settings unread
    // until the next begin().
    settings().setInt(key(NPC), NO_NPC);
    storePrizes(CAPTURED, {});
    storePrizes(PLUNDERED, {});
    for (const wire::SkillDefine* skill : skills) settings().setInt(key(SKILL, skill->id), 0);
    settings().flush();
}

request::FightReport SavedFight::flightReport(const wire::EngageInFightResult& fight, bool withPrizes) const {
    request::FightReport report;
    report.reason = int(FightEnd::fled);
    report.fightType = fight.fightType;
    report.morale = morale;
    // Part of a second is dropped: 61'999 milliseconds are reported as 61.
    report.remainSec = timeLeft / 1000;
    // Ships are matched with the server's list by place, so myShips must keep its order and its
    // sunken ships; those are only left out of the report.
    for (size_t i = 0; i < std::min(myShips.size(), fight.n_myships); ++i)
        if (myShips[i].isAfloat())
            report.ships.push_back({myShips[i].hp, myShips[i].sailors, fight.myships[i]->shipId});
    // Of two stacks of one item, the first is the one that a fight draws on.
    std::map<int, int> counts = propCounts;
    for (const wire::PropsInfo& prop : wire::list(fight.props, fight.n_props)) {
        // Taking the entry out lets only the first stack get the remaining count. With stacks of 5
        // and 2 of one item and 3 left, the report says 3 and 2.
        const auto left = counts.extract(prop.propId);
        report.usedProps.push_back({prop.id, left ? left.mapped() : prop.num, prop.propId});
    }
    if (withPrizes) {
        report.catchShipIds = capturedShipIds;
        report.catchGoodsShipIds = plunderedShipIds;
    }
    return report;
}
