/*
 * Works out what encounters at sea need to show: the way out of a forced fight, the possible loot,
 * the words and sounds of an event, the chance to avert it and the matching figurehead. The
 * functions are independent of one another and keep no state; they read the server's replies and
 * choose by the type of event.
 */
#include "ui/screens/sailing/encounters/encounter_rules.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "ui/framework/short_names.h"
#include "wire/battle.h"
#include "wire/sailing.h"
#include "wire/shared.h"

using enum SEA_EVENT_TYPE;

namespace {

bool Greatermark(const TreasureReward& a, const TreasureReward& b) {
    return a.rate > b.rate;
}

bool isIllness(SEA_EVENT_TYPE type) {
    return type == plague || type == homesickness || type == sepsis;
}

// From the humblest to the best.
std::vector<int> figureheadsAgainst(SEA_EVENT_TYPE type) {
    if (type == storm) return {32, 246, 37, 251};
    if (type == floatingGoods) return {31, 245, 36, 250};
    if (type == rocks) return {30, 244, 35, 249};
    if (isIllness(type)) return {29, 243, 34, 248};
    // Never empty, because confirmShipBowId takes the front element without asking.
    return {0};
}

}  // namespace

bool hasBothSides(const wire::EngageInFightResult& fight) {
    return fight.myinfo && fight.enemyinfo;
}

FightExit exitOfForcedFight(const wire::EngageInFightResult& fight) {
    constexpr int ITEM_OF_FLIGHT = 39;
    // One such item is enough to flee; with none, or with an empty list, ransom remains.
    for (const wire::PropsInfo& prop : wire::list(fight.props, fight.n_props))
        if (prop.propId == ITEM_OF_FLIGHT && prop.num >= 1) return FightExit::flee;
    return FightExit::ransom;
}

std::vector<TreasureReward> possibleLoot(const wire::EngageInFightResult& fight) {
    std::vector<TreasureReward> loot;
    if (!fight.extra_info) return loot;
    // An item listed twice is kept once, with the type and rate of its first entry, even if a
    // later rate is higher.
    for (const wire::DropItem& drop : wire::list(fight.extra_info->items, fight.extra_info->n_items))
        if (!std::ranges::count(loot, drop.item_id, &TreasureReward::item_id))
            loot.push_back({drop.item_id, drop.item_type, drop.rate});
    // Stable, so things with equal rates keep the server's order.
    std::ranges::stable_sort(loot, Greatermark);
    return loot;
}

SeaEventKind SeaEventKind::of(SEA_EVENT_TYPE type) {
    constexpr auto UNNAMED = SEA_EVENT_TYPE(5);  // counts as a plague, like the number after it
    if (type == storm)
        return {.title = "TIP_SAILING_SHIPTITLE_EVENT_STORM",
            .text = "TIP_SAILING_SHIP_EVENT_STORM",
            .averted = "TIP_MAPUI_AVOID_STORMS_TIP",
            .approach = Sound::storm};
    // With just two values given, textWithProp falls back to the text, and the event has no
    // averted tip and no sound.
    if (type == floatingGoods) return {"TIP_SAILING_SHIPTITLE_EVENT_FLOAT", "TIP_SAILING_SHIP_EVENT_FLOAT"};
    if (type == rocks)
        return {.title = "TIP_SAILING_SHIPTITLE_EVENT_ROCK",
            .text = "TIP_SAILING_SHIP_EVENT_ROCK",
            .averted = "TIP_MAPUI_AVOID_ROCKS_TIP",
            .approach = Sound::aground};
    if (type == plague || type == UNNAMED || type == pirateBoss)
        return {"TIP_SAILING_SHIPTITLE_EVENT_PESTIS", "TIP_SAILING_SHIP_EVENT_PESTIS",
            "TIP_SAILING_SHIP_EVENT_PESTIS_PROP", "TIP_MAPUI_AVOID_PESTIS_TIP", Sound::emergency};
    if (type == homesickness)
        return {"TIP_SAILING_SHIPTITLE_EVENT_HOMESICK", "TIP_SAILING_SHIP_EVENT_HOMESICK",
            "TIP_SAILING_SHIP_EVENT_HOMESICK_PROP", "TIP_MAPUI_AVOID_HOMESICK_TIP", Sound::emergency};
    if (type == sepsis)
        return {"TIP_SAILING_SHIPTITLE_EVENT_SEPSIS", "TIP_SAILING_SHIP_EVENT_SEPSIS",
            "TIP_SAILING_SHIP_EVENT_SEPSIS_PROP", "TIP_MAPUI_AVOID_SEPSIS_TIP", Sound::emergency};
    // Unlisted types get empty texts and Sound::none.
    return {};
}

int avoidanceChance(const wire::LeaveCityResult& departure, SEA_EVENT_TYPE type) {
    if (type == storm) return departure.avoidStormRate;
    if (type == rocks) return departure.avoidRockRate;
    // Illnesses share one rate; for floating goods and other kinds there is no chance at all.
    return isIllness(type) ? departure.angelRate : 0;
}

int confirmShipBowId(std::span<wire::ShipBowIconInfo* const> figureheads, SEA_EVENT_TYPE type) {
    const std::vector<int> grades = figureheadsAgainst(type);
    int best = grades.front();
    // Goes from humblest to best, so the last match stays. Against a storm, a fleet with 32 and 37
    // gets 37, and one with none of the four gets 32.
    for (const int itemId : grades)
        if (std::ranges::count(figureheads, itemId, &wire::ShipBowIconInfo::bowIconIId)) best = itemId;
    return best;
}

std::string changeShipName(std::string_view name) {
    // The limit counts bytes: 12 hold four characters of three bytes, 8 hold four of two. A name
    // in plain Latin letters may thus be longer.
    return ui::cutToBytes(name, tables().m_languageKind != 0 ? 12 : 8);  // four Chinese characters
}
