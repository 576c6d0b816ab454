/*
 * Runs the timed changes to a character's values. The manager ticks its buffs in turn; a buff
 * spends its first tick on starting, and later ticks count time and apply further steps. Each
 * application changes the target and the team data, then announces itself by an event. A buff that
 * has run out reports its end and is dropped from the list.
 */
#include "game/maze/buffs.h"

#include <utility>

#include "core/events.h"
#include "data/models/land_warrior.h"
#include "data/static/records/maze.h"
#include "data/sums.h"
#include "game/maze/events.h"
#include "game/maze/records.h"
#include "net/requests/maze.h"

bool LWSceneCharacterBuff::OnTickBuff(LWCharacterData& target, float frameTime) {
    // The first tick counts no time. A buff without a duration starts and ends within it, so both
    // messages go out at once.
    std::exchange(isSpawn, true) ? countTime(target, frameTime) : OnSpawnBuff(target);
    if (remaining < 1) OnDestroyBuff();
    return remaining >= 1;
}

void LWSceneCharacterBuff::OnDestroyBuff() const {
    request::SendMazeBuffChange(buffId, false);
}

void LWSceneCharacterBuff::OnSpawnBuff(LWCharacterData& target) {
    const SDMazeSceneBuff& row = SDMazeSceneBuff::row(buffId);
    remaining = row.continue_time;
    interval = row.interval_time;
    // One application comes at the start and one after each interval: 3000 ms at 1000 ms make 4,
    // so 20 percent is split into shares of 0.05.
    const float steps = remaining >= 1 && interval >= 1 ? float(remaining) / float(interval) + 1 : 1;
    blood = {target.charHP, float(row.blood) / 100 / steps};
    attack = {target.charATK, float(row.attack) / 100 / steps};
    defence = {target.charDef, float(row.defence) / 100 / steps};
    DoOnceBuffEffect(target);
    request::SendMazeBuffChange(buffId, true);
}

// One without an interval has had its whole effect, and only stays on show.
void LWSceneCharacterBuff::countTime(LWCharacterData& target, float frameTime) {
    elapsed = limitedInt(elapsed + frameTime * 1000.0);
    if (interval < 1 && elapsed > remaining) remaining = 0;
    if (interval < 1 || elapsed < interval) return;
    // Time beyond the interval is dropped, so a long frame brings one step at most.
    elapsed = 0;
    remaining -= interval;
    if (remaining >= 0) DoOnceBuffEffect(target);
}

void LWSceneCharacterBuff::DoOnceBuffEffect(LWCharacterData& target) const {
    constexpr int TEAM_ONLY = 1;
    const SDMazeSceneBuff& row = SDMazeSceneBuff::row(buffId);
    const auto apply = [&](const Change& change, int& value, void (LandWarriorData::*ofTeam)(float, bool)) {
        if (change.step <= 0) return;
        const float share = isWelcome(row.type) ? change.step : -change.step;
        // Steps refer to the value at the start and do not compound: base 200 and share 0.05 bring
        // 10 each time, or -10 for a type that lowers.
        value = limitedSum(value, limitedInt(float(change.base) * share));
        (LandWarriorData::getInstance().*ofTeam)(share, row.target == TEAM_ONLY);
        if (row.target != TEAM_ONLY) request::SendReportMazeStatus();
    };
    apply(blood, target.charHP, &LandWarriorData::AddMemberHpByPercent);
    apply(attack, target.charATK, &LandWarriorData::AddMemberAtkByPercent);
    apply(defence, target.charDef, &LandWarriorData::AddMemberDefByPercent);
    NREventManager::PushEvent(EVT_MAZE_HERO_BUFF, buffId);
}

void LWSceneCharacterBuffMgr::AddBuff(int buffId) {
    if (buffId < 1 || !SDMazeSceneBuff::GetElementByIntId(buffId)) return;
    buffs.emplace_back(buffId);
    changed = true;
}

void LWSceneCharacterBuffMgr::OnTickBufMgr(float frameTime) {
    for (auto buff = buffs.begin(); buff != buffs.end();) {
        const bool goesOn = buff->OnTickBuff(target, frameTime);
        buff = goesOn ? std::next(buff) : buffs.erase(buff);
        // Added to the flag, not assigned, so a buff that goes on cannot hide an earlier change.
        changed |= !goesOn;
    }
}
