/*
 * Converts running totals of experience and fame into levels and back. Both directions read the
 * same ascending tables, in which entry n - 1 holds the total where level n begins. Only the step
 * from experience to level is limited by the configured cap.
 */
#include <algorithm>
#include <array>
#include <span>

#include "data/data_utils.h"
#include "data/global_config.h"

namespace {

constexpr int DEFAULT_LEVEL_CAP = 60;

// The totals at which the levels begin, from level 1.
constexpr std::array<int, 61> EXP_THRESHOLDS = {0, 450, 1020, 1770, 2760, 4050, 5700, 7830, 10560, 14040,
    18450, 24450, 31230, 38910, 47580, 57360, 68370, 80730, 94590, 110130, 127500, 146910, 168570, 192720,
    219630, 249570, 282870, 319860, 360930, 406470, 456960, 512880, 574770, 643260, 718980, 802680, 895110,
    997170, 1109790, 1234020, 1370970, 1521900, 1688160, 1871250, 2072790, 2294550, 2538480, 2806740, 3101640,
    3425700, 3781740, 4172760, 4602120, 5073420, 5590620, 6158070, 6780510, 7463070, 8211420, 9031710,
    9930630};

constexpr std::array<int, 99> FAME_THRESHOLDS = [] {
    constexpr size_t LISTED = 50;
    constexpr int LATER_STEP = 240000;
    std::array<int, 99> totals = {0, 100, 210, 340, 500, 690, 910, 1160, 1450, 1780, 2150, 2580, 3060, 3610,
        4230, 4930, 5720, 6610, 7600, 8710, 9960, 11350, 12910, 14640, 16570, 18720, 21110, 23770, 26720,
        29990, 33620, 37640, 42090, 47010, 52460, 58480, 65130, 72470, 80570, 89510, 99360, 110220, 122180,
        135350, 149850, 165810, 183360, 202660, 223880, 247200};
    // Level 51 begins at 247200 + 240000 = 487200. The entries after the listed ones are zero
    // until this loop fills them, and the search in levelOf needs ascending order.
    for (size_t i = LISTED; i < totals.size(); ++i) totals[i] = totals[i - 1] + LATER_STEP;
    return totals;
}();

int levelOf(int64_t total, std::span<const int> thresholds) {
    // Counts the thresholds already reached: 450 exp has passed 0 and 450, so level 2. A negative
    // total has passed none and is raised to 1.
    return std::max<int>(1, std::ranges::upper_bound(thresholds, total) - thresholds.begin());
}

int thresholdOf(int level, std::span<const int> thresholds) {
    return thresholds[std::clamp<int>(level, 1, thresholds.size()) - 1];
}

}  // namespace

int DataUtils::GetExpLevel(int64_t exp) {
    const int cap = NRGlobalConfig::GetConfigValue("max_player_level");
    // A configured cap below 1 counts as unset. The table itself ends at level 61, whatever the
    // cap.
    return std::min(levelOf(exp, EXP_THRESHOLDS), cap < 1 ? DEFAULT_LEVEL_CAP : cap);
}

int DataUtils::GetFameLevel(int64_t fame) {
    return levelOf(fame, FAME_THRESHOLDS);
}

int64_t DataUtils::GetLevelExp(int level) {
    return thresholdOf(level, EXP_THRESHOLDS);
}

int64_t DataUtils::GetLevelFame(int level) {
    return thresholdOf(level, FAME_THRESHOLDS);
}
