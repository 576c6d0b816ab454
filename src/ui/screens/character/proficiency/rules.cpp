/*
 * Works out levels, progress, usable books and required titles from plain numbers. The level
 * itself comes from ShipData, and the rest of the progress builds on it.
 */
#include "ui/screens/character/proficiency/rules.h"

#include <algorithm>

#include "data/models/ship.h"
#include "ui/framework/numbers.h"

namespace proficiency {

namespace {

// The first five add up to 7300, the same as MASTERY.
constexpr int SPANS[] = {100, 200, 500, 1500, 5000, 5000};  // by level

}  // namespace

int getProficiencyLevel(int value) {
    return ShipData::GetProficiencyLevel(value);
}

int getCurlevelProficiency(int value) {
    // Takes off the spans of the levels already passed: 1000 at level 3 gives 1000 - 500 - 200 -
    // 100 = 200.
    for (int level = getProficiencyLevel(value) - 1; level >= 0; --level) value -= getLevelProficiency(level);
    return value;
}

int getLevelProficiency(int level) {
    return level >= 0 && level < std::ssize(SPANS) ? SPANS[level] : 0;
}

std::string progressText(int value) {
    return ui::fraction(getCurlevelProficiency(value), getLevelProficiency(getProficiencyLevel(value)));
}

float progressPercent(int value) {
    // Otherwise 7300 would show an empty bar, having 0 points within the last level.
    if (value >= MASTERY) return 100;
    return ui::percentOf(getCurlevelProficiency(value), getLevelProficiency(getProficiencyLevel(value)));
}

int mostBooks(int value, int held) {
    // 7250 points and 80 books give 50. Clamping value keeps the upper bound at 0 or more, as
    // std::clamp requires.
    return std::clamp(held, 0, MASTERY - std::clamp(value, 0, MASTERY));
}

const char* missingTitle(int iconId, int topBattleTitle, int topTradeTitle) {
    constexpr int WAR = 101, SALVAGE = 102, TRADE = 103;
    const bool isOfficer = topBattleTitle >= 4 && topBattleTitle <= 99;
    const bool isMerchant = topTradeTitle >= 104 && topTradeTitle <= 199;
    if (iconId == WAR && !isOfficer) return "IDS_NEED_TITLE_WAR";
    if (iconId == SALVAGE && !isOfficer && !isMerchant) return "IDS_NEED_TITLE_SALVAGE";
    if (iconId == TRADE && !isMerchant) return "IDS_NEED_TITLE_TRADE";
    return nullptr;
}

}  // namespace proficiency
