// The proficiencies with ships and their equipment, which are raised by reading books: one point a book.
#pragma once
#include <string>

enum class ProficiencyKind { ship = 1, equipment = 2 };  // the column "type"

namespace proficiency {

inline constexpr int MASTERY = 7300;  // the value at which the last level begins

int getProficiencyLevel(int value);     // 0 to 5
int getCurlevelProficiency(int value);  // what of it counts within its level
int getLevelProficiency(int level);     // the points that fill a level; 0 for one that does not exist

std::string progressText(int value);  // 200/1,500
float progressPercent(int value);

int mostBooks(int value, int held);  // that are of use

// The key of the text that asks for a title of the unions, or null when those held will do.
const char* missingTitle(int iconId, int topBattleTitle, int topTradeTitle);

}  // namespace proficiency
