/*
 * Turns the server's comma lists into offers and answers questions about the held task and those
 * on offer. The order of the tasks matters: the held one comes first in rows(), and a place in
 * npcsToScore() is also the place of its score, which winChance relies on.
 */
#include "ui/screens/tavern/task_board.h"

#include <algorithm>
#include <climits>
#include <map>

#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "engine/core/log.h"
#include "wire/shared.h"

namespace tavern {

namespace {

constexpr int FIGHT = 1, DELIVERY = 2;  // types of a core task

// So many numbers, which may be hexadecimal. What the list lacks is 0.
std::vector<int> parseIntList(std::string_view list, int count) {
    // All start at 0 and the loop stops at count, so "3,7" with a count of 3 gives 3, 7, 0, and
    // surplus numbers are ignored.
    std::vector<int> numbers(count);
    for (int& number : numbers) {
        const size_t comma = list.find(',');
        number = my_atoi(list.substr(0, comma));
        // Needed before the next step: npos + 1 wraps to 0, so nothing would be removed and the
        // last number would fill all the places left.
        if (comma == list.npos) break;
        list.remove_prefix(comma + 1);
    }
    return numbers;
}

// The server is to name one for each offer.
void noteMissing(std::string_view list, int count, const char* complaint) {
    // An empty list names none, though commas plus one would make it 1. "1,0" for three offers
    // names two, so the complaint is logged once.
    const auto named = list.empty() ? 0 : std::ranges::count(list, ',') + 1;
    for (auto missing = named; missing < count; ++missing) logLine("%s", complaint);
}

int typeOf(const SideTask& task) {
    return tables().m_sideTaskNumbers[task.coreId].type;
}

int enemyOf(const SideTask& task) {
    return SideTaskTarget::of(task.coreId, task.npcIndex).npcId;
}

}  // namespace

std::vector<SideTask> offersOf(const OfferLists& lists) {
    const std::vector<int> ids = positiveNumbers(lists.ids), cores = positiveNumbers(lists.coreIds);
    if (ids.size() != cores.size()) return {};
    const int count = int(ids.size());
    const std::vector<int> npcs = parseIntList(lists.npcIndexes, count),
                           cities = parseIntList(lists.targetCities, count),
                           bonuses = parseIntList(lists.bonuses, count),
                           extras = parseIntList(lists.extraItems, count);

    noteMissing(lists.bonuses, count, "bonus overbound.");
    noteMissing(lists.extraItems, count, "Note overbound.");

    // Later places overwrite earlier ones. With the cores 7, 9, 7 the entry for 7 is 2, so the
    // first and third offers both take bonus and extra item from place 2.
    std::map<int, int> lastOfCore;  // bonus and extra item belong to the core task
    for (int at = 0; at < count; ++at) lastOfCore[cores[at]] = at;

    std::vector<SideTask> offers;
    for (int at = 0; at < count; ++at) {
        const int last = lastOfCore[cores[at]];
        offers.push_back(
            {ids[at], cores[at], npcs[at], cities[at], bonuses[last] == 1, std::max(extras[last], 0)});
    }
    return offers;
}

std::vector<SideTask> TaskBoard::rows() const {
    std::vector<SideTask> all;
    if (held) all.push_back(SideTask::of(*held));
    all.insert(all.end(), offers.begin(), offers.end());
    return all;
}

const wire::TaskDefine* TaskBoard::heldAs(const SideTask& row) const {
    return row.isHeld ? held.get() : nullptr;
}

bool TaskBoard::isHeldFinished() const {
    return held && held->taskStatus != 0;
}

std::vector<int> TaskBoard::npcsToScore() const {
    constexpr size_t MOST = 100;
    std::vector<SideTask> tasks = offers;
    // The held task goes to the end here, unlike in rows(), so that the offers' enemies keep their
    // places in front when the list is cut at MOST, which counts the player's 0 too.
    if (held) tasks.push_back(rows().front());
    std::vector<int> npcs = {0};
    for (const SideTask& task : tasks)
        if (typeOf(task) == FIGHT && npcs.size() < MOST) npcs.push_back(enemyOf(task));
    return npcs;
}

// Looks up the enemy's place in a list built anew, so the scores must come from the same board.
// With npcs 0, 40, 55, a fight against 55 reads score 2. A delivery, or an enemy that is not
// listed, falls back to place 0.
int TaskBoard::winChance(const SideTask& task) const {
    constexpr int NO_ENEMY = 0;
    const std::vector<int> npcs = npcsToScore();
    const auto enemy = std::ranges::find(npcs, enemyOf(task));
    const bool isScored = typeOf(task) != DELIVERY && enemy != npcs.end();
    return winPercentage(scores.get(), isScored ? int(enemy - npcs.begin()) : NO_ENEMY);
}

int timeLimitOf(int coreId, int heroSkillLevel, int captainSkillLevel) {
    constexpr int HERO_SKILL = 30, CAPTAIN_SKILL = 12;
    constexpr double PER_MILLE = 1000;
    // Both skills add thousandths of the basic time: 60 minutes with 250 added are 60 * 1250 /
    // 1000 = 75.
    const double added = double(tables().m_skills[HERO_SKILL].effect_per_lv) * heroSkillLevel +
                         double(tables().m_captainSkillList[CAPTAIN_SKILL].effect_per_lv) * captainSkillLevel;
    const double minutes = tables().m_sideTaskNumbers[coreId].task_time * (PER_MILLE + added) / PER_MILLE;
    // Clamped while still a double, since converting one beyond the range of int is undefined.
    return int(std::clamp<double>(minutes, 0, INT_MAX));
}

}  // namespace tavern
