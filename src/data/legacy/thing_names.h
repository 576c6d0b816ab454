// What a thing, a companion or a skill is called, and other small facts from its row. An unknown id has no
// name, and its numbers are 0.
#pragma once
#include <string>

#include "core/things.h"

std::string getGoodsName(int goodsId);
std::string getShipName(int shipId);
std::string getItemName(int itemId);  // also of the currencies
std::string getThingName(ThingKind kind, int id);

int rarityOf(int id, ThingKind kind);                 // 1 to 5; 0 for an unknown id
int requiredLevelOf(int id, ThingKind kind);          // of the player; 0 for goods and unknown ids
int GetItemColorByIdAndType(int id, ThingKind kind);  // the rarity's place in TEXT_COLOR_CODES
int getGoodsAveragePrice(int goodsId);
int getBattleShipType(int shipType);  // its class in a battle

struct CITYINFO;
const CITYINFO& getCityInfoByID(int cityId);

// A captain is hired in a tavern, a companion has a story. Each has a table of its own.
std::string getCompanionName(int id, bool captain);
int getCompanionGender(int id, bool captain);        // 1 man, 2 woman
std::string getCompanionRoom(int slot, int shipId);  // the name of that cabin on such a flagship

// Whose list a skill's id belongs to. The numbers are the server's.
enum class SkillKind : int { npc = 0, captain = 1, player = 2, companion = 3, specialty = 4 };

struct SKILL_TREE;
const SKILL_TREE& getSkill(int skillId, SkillKind kind);  // the empty row for a specialty
std::string getSkillName(int skillId, SkillKind kind);
