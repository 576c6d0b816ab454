// What several pages of the ledger reckon alike: what skills and practice bring, the tax and rations.
#pragma once
#include <string>
#include <vector>

#include "host/practice/ledger.h"
#include "host/practice/pen.h"

namespace practice {

inline constexpr int SEA_EVENTS = 100;  // the first of a kind has so many times the id of its row in sea.json

inline constexpr int64_t HOUR = 60 * 60, DAY = 24 * HOUR, WEEK = 7 * DAY, SILVER_A_GOLD = 200;

int levelOf(const Value& memory);
int fameLevelOf(const Value& memory);

const Value& enemyIn(const Value& memory, Ledger& ledger);  // of the last fight, as enemies.json has it
bool isVictory(const Value& request);                       // a quick fight, which tells of no end, is one

// The skills that bring something here: the captain's, as the memory names them, and those of officers.
namespace skill {

inline constexpr const char *TAX_PROTOCOL = "s19", *HAGGLING = "s20", *PUBLIC_SPEAKING = "s21",
                            *ADMINISTRATION = "s22", *BROKER = "s23", *STOWAGE = "s24", *SHIPWRIGHT = "s25",
                            *OCEAN_EXPLORATION = "s27", *GOOD_COOK = "s28", *GOOD_NAME = "s29",
                            *LATE_SUBMISSION = "s30", *PLUNDER_MASTER = "s33", *THIEF_TAKER = "s34",
                            *FORAGER = "s35", *PRIZE_CREW = "s36";

inline constexpr int STRICT_MESS = 9, SAIL_HANDLING = 14, LOGISTICS = 17;

}  // namespace skill

// The columns with what a design is built from, as they are misspelt there.
inline constexpr std::pair<const char*, const char*> MATERIALS[] = {{"required_item1", "required_item1_num"},
    {"required_item2", "requried_item2_num"}, {"required_item3", "requried_item3_num"}};

int64_t skillLevel(const Value& memory, const char* skill);

bool commands(const Value& officer, const Value& ship);
bool servesOn(const Value& officer, const Value& ship);  // in command, or in a cabin of the flagship

// Of all captains and companions who sail along.
int64_t officersLevel(const Value& memory, int skillId, const char* skills = "normalSkill");

// Each level of a skill adds so much to the sum, and the first at least 1.
int64_t raisedBy(int64_t level, int64_t sum, int percentALevel = 2);

enum Craft { shipbuilding = 1, gunfounding = 2, salvaging = 3, searching = 4 };

const Value& levelIn(
    const Value& memory, Ledger& ledger, Craft craft);  // what it has reached, as the table has it

// The store's boosts have two grades. Each brings half as much again, for a time.
int64_t boosted(const Value& memory, const char* grade, const char* secondsLeft, int64_t amount);
int64_t unionPoints(const Value& memory, int64_t points);

// In ten-thousandths of a price. Each level of the skills for it takes off 2 percent of the tax.
inline constexpr int WHOLE_TAX = 10000;
int64_t taxRate(const Value& memory);
int64_t withTax(const Value& memory, int64_t price);

// Each ship teaches how such ships are handled.
void practise(Entry player, int64_t points);

int weightOf(Ledger& ledger, int goodsId);

int64_t rationsADay(const Value& memory);  // one for each sailor, and less by the skills for that
int64_t roomForSupply(const Value& memory);

}  // namespace practice
