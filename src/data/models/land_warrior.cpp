/*
 * Builds the party for a maze and keeps its strength and hit points during the expedition. The
 * companies reply fills the candidates and must come first, because the explore team reply seats
 * members by looking them up there; that reply also resets the progress and fills the bag. The map
 * reply then brings the map and takes the packed items. Candidates and team share their MemberData
 * objects, so a change made through one shows in the other. The party's totals are counted apart
 * from the members' values.
 */
#include "data/models/land_warrior.h"

#include <algorithm>
#include <cmath>

#include "core/events.h"
#include "core/util/strings.h"
#include "data/data_utils.h"
#include "data/inflate.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/static/records/maze.h"
#include "data/sums.h"
#include "engine/core/log.h"
#include "engine/files/limits.h"
#include "wire/companions.h"
#include "wire/maze.h"

namespace {

constexpr int BAG_SIZE_UNIT = 100;  // the server counts hundredths
constexpr int DEFAULT_CHESTS = 7;
constexpr int LEADER_VALUES = 100;
constexpr double HEALING_FRACTION = 0.3;

enum class TreasureStatus { visible = 1, openable = 2 };

// Up to a whole one. The fraction may be a float, and then 30 % of 200 is a hair above 60.
int share(int whole, double fraction) {
    // Rounding to thousandths first removes that hair, so 60 stays 60 instead of becoming 61. A
    // negative share rounds towards zero: -0.25 of 10 is -2.
    constexpr double STEPS = 1000;
    return limitedInt(std::ceil(std::round(whole * fraction * STEPS) / STEPS));
}

MemberData candidate(const wire::CompanyDefine& company) {
    return {
        .id = company.id,
        .protoId = company.protoId,
        .isCaptain = company.isCaptain != 0,
        .level = DataUtils::GetExpLevel(company.exp),
        .attack = company.attack,
        .defense = company.defense,
        .hp = company.hp,
        .maxHp = company.hp,
    };
}

MemberData leader() {
    return {
        .id = hero().cid,
        .protoId = hero().icon,
        .isCaptain = true,
        .level = hero().expLevel(),
        .attack = LEADER_VALUES,
        .defense = LEADER_VALUES,
        .hp = LEADER_VALUES,
        .maxHp = LEADER_VALUES,
        .index = LandWarriorData::LEADER_SLOT,
    };
}

std::optional<std::string> mapText(const wire::StartMazeExploreResult& reply) {
    // An empty map is a valid text; the caller takes nullopt as a damaged one.
    if (reply.map.len == 0) return "";
    const std::string_view bytes(reinterpret_cast<const char*>(reply.map.data), reply.map.len);
    if (!reply.map_compressed) return std::string(bytes);
    const int64_t size = int64_t(reply.orig_map_size) + 1;  // a closing NUL may not be counted
    return inflateAtMost(bytes, size, limits::MAZE_MAP.bytes);
}

}  // namespace

void LandWarriorData::discard() {
    // Assigns into the existing object, so references to the model stay valid but see the fresh
    // values.
    getInstance() = LandWarriorData();
}

void LandWarriorData::ClearPrepareMember() {
    team.clear();
    candidates.clear();
}

void LandWarriorData::ParseCompaniesResult(const wire::GetCompaniesResult& reply) {
    if (reply.failed) return;
    // Copied before the clearing; the shared pointers keep the old members alive.
    const auto oldTeam = team;
    ClearPrepareMember();
    const auto add = [this](wire::CompanyDefine** companies, size_t count) {
        for (const wire::CompanyDefine& company : wire::list(companies, count)) {
            // emplace keeps the first entry of an id, so a company in two lists is taken from the
            // earlier one.
            candidates.emplace(company.id, std::make_shared<MemberData>(candidate(company)));
        }
    };
    add(reply.infleet, reply.n_infleet);
    add(reply.idleCaptains, reply.n_idleCaptains);
    add(reply.idleCompanies, reply.n_idleCompanies);
    add(reply.infleetCaptains, reply.n_infleetCaptains);

    for (const auto& [slot, member] : oldTeam) {
        // The leader is no candidate and is carried over as he is. Others get their new object,
        // whose index starts at 0 and must be set again; those no longer listed lose their slot.
        if (slot != LEADER_SLOT && !candidates.contains(member->id)) continue;
        team[slot] = slot == LEADER_SLOT ? member : candidates.at(member->id);
        team[slot]->index = slot;
    }
}

void LandWarriorData::ParseExploreTeamResult(const wire::GetExploreTeamResult& reply) {
    resetProgress();
    buildTeam(reply);
    // The party sets out with a bag full of supply.
    bagLoad = bagCapacity = reply.bag_size / BAG_SIZE_UNIT;
    // Divided as floats because the weight may be a fraction: a bag_size of 2000 is a capacity of
    // 20, which at weight 0.5 holds 40 units.
    supplyCount = limitedInt(float(bagCapacity) / supplyWeight);
}

void LandWarriorData::resetProgress() {
    receivedItems.clear();
    tipQueue.clear();
    pendingHealAmount = 0;
    treasureVisible = treasureOpenable = false;
    chestJustOpened = false;
    chestsOpened = 0;
    for (ItemConfig& item : prepItems) item.count = 0;

    const SDMazeSceneStage* stage = SDMazeSceneStage::GetElementByIntId(stageId);
    supplyIntervalSeconds = stage ? std::max(stage->timing, 1) : DEFAULT_SUPPLY_SECONDS;
    chestTotal = stage ? int(StrUtils::SplitString(stage->chest_set, ',').size()) : DEFAULT_CHESTS;
}

// The first entry is the party as a whole, and takes up the leader's place in the count.
void LandWarriorData::buildTeam(const wire::GetExploreTeamResult& reply) {
    // Old members may remain candidates, and a stale index would show them as still seated.
    for (const auto& [slot, member] : team) member->index = 0;
    team = {{LEADER_SLOT, std::make_shared<MemberData>(leader())}};
    if (reply.n_members == 0) return;

    const wire::ExploreTeamMember& party = *reply.members[0];
    teamAttack = party.attack;
    teamDefense = party.defense;
    teamHp = party.hp;
    teamMaxHp = party.max_hp;

    // With 3 entries, slots 2 and 3 read members[1] and members[2]. Entries beyond LAST_SLOT are
    // ignored.
    const int lastSlot = int(std::min<size_t>(reply.n_members, LAST_SLOT));
    for (int slot = LEADER_SLOT + 1; slot <= lastSlot; ++slot) {
        const auto found = candidates.find(reply.members[slot - 1]->unique_id);
        // The slot of an unknown member stays empty; later ones do not move up.
        if (found == candidates.end()) continue;
        found->second->index = slot;
        team[slot] = found->second;
    }
}

bool LandWarriorData::ParseNewExplorerMapResult(const wire::StartMazeExploreResult& reply) {
    if (reply.failed) return false;
    // Unpacked before anything is written, so a damaged map leaves the old map, monsters and
    // chests together.
    const std::optional<std::string> text = mapText(reply);
    if (!text) return false;
    // Cuts at the first NUL; without one, find gives npos and substr takes the whole text.
    mapJson = text->substr(0, text->find('\0'));
    monsterIds = collect(reply.monster_ids, reply.n_monster_ids);
    chestIds = collect(reply.chest_ids, reply.n_chest_ids);
    takePackedItems();
    return true;
}

void LandWarriorData::ParseCheckMazeTreasureState(const wire::CheckMazeTreasureStatusResult& reply) {
    if (reply.failed) return;
    // Both flags come from one status, so at most one is true, and any other status clears both.
    treasureVisible = TreasureStatus(reply.treasure_status) == TreasureStatus::visible;
    treasureOpenable = TreasureStatus(reply.treasure_status) == TreasureStatus::openable;
}

void LandWarriorData::ParseChangeMazeBuff(const wire::ChangeBuffResult& reply) {
    if (!reply.failed) logLine("change maze buff result.");
}

void LandWarriorData::SetMemberDataHp(int slot, int hp) {
    const auto found = team.find(slot);
    if (found == team.end()) return;
    // With a maxHp of 100, 130 becomes 100 and -5 becomes 0. Callers may therefore pass a plain
    // sum.
    found->second->hp = std::max(std::min(hp, found->second->maxHp), 0);
    NREventManager::PushEvent(EVT_MAZE_MEMBER_HP_CHANGED, slot);
}

void LandWarriorData::AddMemberHp() {
    healTeam(HEALING_FRACTION);
    healMembers(HEALING_FRACTION);
}

void LandWarriorData::AddMemberHpByPercent(float fraction, bool teamOnly) {
    pendingHealAmount = 0;  // a buff is shown by itself, where healing items add up
    healTeam(fraction);
    if (!teamOnly) healMembers(fraction);
}

void LandWarriorData::healTeam(double fraction) {
    // Capped by what is missing: at 90 of 100, a fraction of 0.3 gains 10, not 30. A negative
    // fraction gives a loss, which the next lines apply down to 0.
    const int gain = std::min(share(teamMaxHp, fraction), teamMaxHp - teamHp);
    pendingHealAmount += gain;
    teamHp = std::max(teamHp + gain, 0);
    NREventManager::PushEvent(EVT_MAZE_MAIN_HP_CHANGED);
}

void LandWarriorData::healMembers(double fraction) {
    for (int slot = LEADER_SLOT; slot <= LAST_SLOT; ++slot) {
        // Tested first, since team[slot] would insert a null member for an empty slot.
        if (!team.contains(slot)) continue;
        const MemberData& member = *team[slot];
        SetMemberDataHp(slot, member.hp + share(member.maxHp, fraction));
    }
}

void LandWarriorData::AddMemberAtkByPercent(float fraction, bool teamOnly) {
    // Taken from the current value, so raises compound: 100 raised twice by 0.1 gives 110, then
    // 121.
    teamAttack += share(teamAttack, fraction);
    if (!teamOnly) raiseMembers(&MemberData::attack, fraction);
}

void LandWarriorData::AddMemberDefByPercent(float fraction, bool teamOnly) {
    teamDefense += share(teamDefense, fraction);
    if (!teamOnly) raiseMembers(&MemberData::defense, fraction);
}

void LandWarriorData::raiseMembers(int MemberData::*value, float fraction) {
    // The pointer to member lets attack and defense share this loop; each member grows by a share
    // of his own value.
    for (const auto& [slot, member] : team) (*member).*value += share((*member).*value, fraction);
}
