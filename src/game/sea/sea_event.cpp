/*
 * Decides which of a block's events happens to the ship in a frame. The server's definitions
 * become NRSeaEvent values, and update() first runs the cooldowns down, then asks the events in
 * their order until one says yes. That question is not a pure test: it rolls the dice, starts
 * cooldowns and records the days of illness, so it must be put only once a frame. The guide's
 * driver works the same way, but measures to the scripted enemy and knows only NPCs.
 */
#include "game/sea/sea_event.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "engine/core/random.h"
#include "game/sea/coordinates.h"
#include "wire/shared.h"

namespace {

constexpr double NPC_COOLDOWN = 3, STORM_COOLDOWN = 10, ROCK_COOLDOWN = 10;
constexpr int HARMLESS_LEVELS_BELOW = 20;
constexpr float PEACEFUL_REACH = 40, GUIDED_RADIUS = 50;

int roll() {
    return randomInt(0, 100);
}

bool isWithin(Point ship, Point event, double reach) {
    return squaredDistance(ship, event) <= reach * reach;
}

void countDown(double& cooldown, double frameTime) {
    // Counting stops at the first value below zero, which is what the drivers wait for; exactly 0
    // still holds them back.
    if (cooldown >= 0) cooldown -= frameTime;
}

void takeNpc(NRSeaEvent& event, const wire::SeaEventDefine& define) {
    const bool isPeaceful = tables().m_battleNpc[define.npcId].type == PEACEFUL_NPC_TYPE;
    // A peaceful NPC is never counted among those who hunt the hero, even if its force is wanted.
    event.isWantedForce = !isPeaceful && std::ranges::count(hero().wantedForceIds, define.npcForceId);
    event.isFriendly = isPeaceful || define.isFriendNPC;
    event.npcLevel = define.npcLevel;
    // Fixed when the block arrives. shouldTriggerBattle() asks for the hero's level anew each
    // time.
    event.rangeLevel = npcRangeLevel(hero().expLevel(), define.npcLevel);
    event.cityId = define.has_city_id ? define.city_id : 0;
}

std::vector<NRSeaEvent> eventsOf(const wire::SeaBlockInfo& block) {
    return collect(block.events, block.n_events, NRSeaEvent::generateEvent);
}

}  // namespace

int npcRangeLevel(int heroLevel, int npcLevel) {
    // For a hero of level 30, an NPC of 30 gives 1, one of 39 gives 2 and one of 40 gives 3.
    return npcLevel <= heroLevel ? 1 : npcLevel < heroLevel + 10 ? 2 : 3;
}

bool isNpcHostile(int heroLevel, int npcLevel) {
    const int64_t below = int64_t(heroLevel) - npcLevel;
    // The limit falls by 10 a level, from 90 at 11 levels below to 0 at 20. The difference is
    // taken in 64 bits so that it cannot overflow.
    return below <= 10 || (below <= HARMLESS_LEVELS_BELOW && roll() < 200 - 10 * below);
}

NRSeaEvent NRSeaEvent::generateEvent(const wire::SeaEventDefine& define) {
    using enum SEA_EVENT_TYPE;
    NRSeaEvent event = {.eventId = define.eventId,
        .type = SEA_EVENT_TYPE(define.type),
        .radius = define.r,
        .rate = define.rate};
    switch (event.type) {
        // An NPC needs a place as well, so it falls through to the kinds that have one. Illnesses
        // have a period instead, and other kinds come back as an empty event that never happens.
        case npc: takeNpc(event, define); [[fallthrough]];
        case storm:
        case floatingGoods:
        case rocks: event.position = fromServer(define.x, define.y); return event;
        case plague:
        case homesickness:
        case sepsis: event.days = define.days; return event;
        default: return {};
    }
}

bool NRSeaEvent::shouldTriggerBattle(bool inSafeArea) const {
    // Those who hunt the hero ignore safe areas and friendship, but the level counts for them too:
    // a hero of level 50 is fought from level 31 on.
    if (!isWantedForce && (inSafeArea || isFriendly)) return false;
    return npcLevel > hero().expLevel() - HARMLESS_LEVELS_BELOW;
}

void NRSeaEventManage::geneEvents(const wire::SeaBlockInfo& block) {
    // The goods in reach belong to the old block, so they go with it. The cooldowns and the days
    // of illness carry over.
    releaseEvents();
    events = eventsOf(block);
}

void NRSeaEventManage::releaseEvents() {
    events.clear();
    floatEvent.reset();
}

std::optional<NRSeaEvent> NRSeaEventManage::update(double frameTime, const Situation& voyage) {
    for (double* cooldown : {&rockCooldown, &stormCooldown, &npcCooldown}) countDown(*cooldown, frameTime);
    // While none of the three has run out, no event is asked at all, illnesses included.
    if (std::min({rockCooldown, stormCooldown, npcCooldown}) >= 0) return std::nullopt;

    const auto chosen =
        std::ranges::find_if(events, [&](const NRSeaEvent& event) { return isHappenEvent(event, voyage); });
    // Goods that come into reach end the search for this frame like any other event, but the
    // caller learns of them only through floatInReach().
    if (chosen == events.end() || chosen->type == SEA_EVENT_TYPE::floatingGoods) return std::nullopt;
    return *chosen;
}

bool NRSeaEventManage::isHappenEvent(const NRSeaEvent& event, const Situation& voyage) {
    using enum SEA_EVENT_TYPE;
    switch (event.type) {
        case npc: return meetsNpc(event, voyage);
        case storm: return meetsStorm(event, voyage);
        case floatingGoods: return reachesFloat(event, voyage);
        case rocks: return runsAground(event, voyage);
        case plague: return voyage.supplies >= 1 && fallsIll(event, voyage);
        case homesickness:
        case sepsis: return fallsIll(event, voyage);
        default: return false;
    }
}

bool NRSeaEventManage::meetsNpc(const NRSeaEvent& npc, const Situation& voyage) {
    if (npcCooldown > 0) return false;
    const bool attacks = npc.shouldTriggerBattle(voyage.inSafeArea) && npc.eventId != voyage.lastFightEventId;
    // An NPC that attacks does so from its radius times its range level, so 100 at level 2 reaches
    // 200 units, and it needs a lucky roll. Others are met without a roll, but only close by.
    const bool isMet = attacks
                           ? isWithin(voyage.position, npc.position, double(npc.radius) * npc.rangeLevel) &&
                                 roll() <= npc.rate
                           : squaredDistance(voyage.position, npc.position) < PEACEFUL_REACH * PEACEFUL_REACH;
    if (isMet) npcCooldown = NPC_COOLDOWN;
    return isMet;
}

// It is rolled for in every frame that the ship spends in it.
bool NRSeaEventManage::meetsStorm(const NRSeaEvent& storm, const Situation& voyage) {
    if (!isWithin(voyage.position, storm.position, storm.radius) || stormCooldown > 0 || roll() > storm.rate)
        return false;
    stormCooldown = STORM_COOLDOWN;
    return true;
}

bool NRSeaEventManage::reachesFloat(const NRSeaEvent& goods, const Situation& voyage) {
    if (!isWithin(voyage.position, goods.position, double(goods.radius) + voyage.lookout) ||
        npcCooldown > 0) {
        floatEvent.reset();
        return false;
    }
    if (roll() > goods.rate) return false;
    // Goods cause no pause of their own: the cooldown is below zero again after the next frame. A
    // failed roll leaves the goods that are already in reach alone.
    npcCooldown = 0;
    floatEvent = goods;
    return true;
}

// Rocks that were missed leave the ship alone for as long as those that it hit.
bool NRSeaEventManage::runsAground(const NRSeaEvent& rocks, const Situation& voyage) {
    if (!isWithin(voyage.position, rocks.position, rocks.radius) || rockCooldown > 0) return false;
    rockCooldown = ROCK_COOLDOWN;
    return roll() <= rocks.rate;
}

// Each illness has one chance on each of its days, and one that breaks out keeps the others away.
bool NRSeaEventManage::fallsIll(const NRSeaEvent& illness, const Situation& voyage) {
    // The three illnesses follow one another in the enum, so plague, homesickness and sepsis get
    // the indices 0 to 2.
    int& lastDay = lastIllnessDays[int(illness.type) - int(SEA_EVENT_TYPE::plague)];
    // With a period of 5 and nothing before, the first chance is on day 5. Noting that day below
    // stops a second roll in its later frames. A period below 1 must be refused first, as it would
    // be divided by.
    if (illness.days < 1 || int64_t(lastDay) + illness.days > voyage.day || voyage.day % illness.days != 0)
        return false;
    lastDay = voyage.day;
    if (roll() >= illness.rate) return false;
    // The others wait a full period from today: after an outbreak on day 10, one with a period of
    // 4 has its next chance on day 16, the first multiple of 4 from 14 on.
    lastIllnessDays.fill(voyage.day);
    return true;
}

void NRGuideSeaEventManage::geneEvents(const wire::SeaBlockInfo& block) {
    events = eventsOf(block);
}

std::optional<NRSeaEvent> NRGuideSeaEventManage::update(double frameTime, Point ship, Point enemy) {
    countDown(cooldown, frameTime);
    if (cooldown >= 0) return std::nullopt;
    const auto chosen = std::ranges::find_if(
        events, [&](const NRSeaEvent& event) { return isHappenEvent(event, ship, enemy); });
    if (chosen == events.end()) return std::nullopt;
    return *chosen;
}

bool NRGuideSeaEventManage::isHappenEvent(const NRSeaEvent& event, Point ship, Point enemy) {
    // The event's own position is not used. A factor of 2 gives a reach of 100 units, and a factor
    // of 0 only the very same spot.
    if (event.type != SEA_EVENT_TYPE::npc || !isWithin(ship, enemy, radiusFactor * GUIDED_RADIUS) ||
        cooldown > 0 || roll() > event.rate)
        return false;
    cooldown = NPC_COOLDOWN;
    // After the first meeting the enemy's reach shrinks to the plain radius.
    radiusFactor = 1;
    return true;
}
