/*
 * Works out two things from its arguments and the static tables, and keeps no state between calls:
 * which skills count on a voyage, and which scene's remarks suit a day.
 */
#include "ui/screens/sailing/hud/voyage_rules.h"

#include "data/static/records/sailing.h"
#include "ui/common/looks/skill_icons.h"
#include "wire/sailing.h"

std::vector<SKILL_DEFINE> skillsAtSea(const wire::LeaveCityResult& departure, bool isTrading) {
    enum { OCEAN_EXPLORATION = 27, GOOD_COOK = 28 };  // the hero's

    enum { CAPTAINS_COOK = 9, SAIL_OPERATION = 14, LOGISTICS = 17 };  // a captain's or companion's

    enum { CHASING_PROFIT = 9, HIGH_PRICE_SALE = 10, TRADING_PARTNER = 2 };  // specialties, and who has them

    // Only type 1 is a captain; every other value, zero included, counts as a companion.
    const auto kindOf = [](int captainType) {
        return captainType == 1 ? SkillKind::captain : SkillKind::companion;
    };
    const wire::LeaveCityResult& d = departure;
    std::vector<SKILL_DEFINE> skills = {
        heroSkill(OCEAN_EXPLORATION, d.skill_ocean_exploration),
        heroSkill(GOOD_COOK, d.skill_good_cook),
        {CAPTAINS_COOK, d.captain_skill_good_cook, kindOf(d.captain_skill_good_cook_captain_type),
            d.captain_skill_good_cook_captain_id},
        {SAIL_OPERATION, d.captain_skill_sail_operation, kindOf(d.captain_skill_sail_operation_captain_type),
            d.captain_skill_sail_operation_captain_id},
        {LOGISTICS, d.captain_skill_logistics, kindOf(d.captain_skill_logistics_captain_type),
            d.captain_skill_logistics_captain_id},
        {CHASING_PROFIT, d.companion_special_chasing_profit, SkillKind::specialty, TRADING_PARTNER},
        {HIGH_PRICE_SALE, d.companion_special_high_price_sale, SkillKind::specialty, TRADING_PARTNER},
    };
    // Levels below 1 mean that the skill has no effect here, and specialties stay only during a
    // trade. Erasing keeps the order of the list above.
    std::erase_if(skills, [isTrading](const SKILL_DEFINE& skill) {
        return skill.level < 1 || (skill.skillType == SkillKind::specialty && !isTrading);
    });
    return skills;
}

int GetDalogWithType(int day) {
    constexpr int A_DAY_AT_SEA = 1;
    int last = 0;
    // The test for a positive parameter must come first, as it guards the remainder against a
    // division by zero. A parameter of 5 fits days 1, 6 and 11, while 1 never fits, since its
    // remainder is always 0. If several scenes fit, the highest id wins.
    for (const SDSailingScenes& scene : SDSailingScenes::GetIntTable())
        if (scene.type == A_DAY_AT_SEA && scene.parameter > 0 && day % scene.parameter == 1)
            last = std::max(last, scene.id);
    return last;
}
