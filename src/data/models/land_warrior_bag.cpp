/*
 * Keeps the contents, load and supply of the bag in step with the server's replies and with what
 * the player does. Things lie in two maps by item id, usableItems and otherItems, and a full
 * listing replaces both. Between listings, drops, finds and uses change single entries and move
 * bagLoad by the weight of what came or went. Gains are also noted in receivedItems, and tips wait
 * in tipQueue until GetCurTipIDS takes them out.
 */
#include <cmath>

#include "core/events.h"
#include "data/legacy/shop_data.h"
#include "data/models/land_warrior.h"
#include "data/models/reading.h"
#include "data/sums.h"
#include "wire/items.h"
#include "wire/maze.h"

namespace {

constexpr float WEIGHT_UNIT = 100;  // the table counts hundredths
constexpr float UNKNOWN_WEIGHT = 10;

// A table weight of 250 gives 2.5. An item without a row counts as 10, already in whole units and
// not in hundredths.
float weightOf(int itemId) {
    const ITEM_RES* item = tables().m_items.find(itemId);
    return item ? item->weight / WEIGHT_UNIT : UNKNOWN_WEIGHT;
}

// The bag's room is divided by these, so they are never 0.
float packingWeightOf(int itemId) {
    const float weight = tables().m_items[itemId].weight / WEIGHT_UNIT;
    return weight > 0 ? weight : 1;
}

// The load is a whole number, and both roundings are in the player's favour.
int loadWith(int load, int count, float weight) {
    // Load 10 and three things of 0.5 give 11.5 before limitedInt makes it whole.
    return limitedInt(float(count) * weight + float(load));
}

int loadWithout(int load, int count, float weight) {
    // The weight is rounded up before it is taken off: three things of 0.5 weigh 1.5, so ceil
    // takes 2 and a load of 10 becomes 8.
    return limitedInt(double(load) - std::ceil(float(count) * weight));
}

}  // namespace

// The weights are read from the tables once, here, and prepItems keeps them from then on.
LandWarriorData::LandWarriorData() : supplyWeight(packingWeightOf(SUPPLY_ITEM)) {
    for (int id : PREPARATION_ITEMS) prepItems.push_back({.id = id, .weight = packingWeightOf(id)});
}

void LandWarriorData::ParseQueryItemResult(const wire::QueryItemResult& reply) {
    if (reply.failed) return;
    // An item that the reply does not mention keeps the maxCount it had.
    for (const ItemIdAndCount& owned : itemCounts(reply))
        for (ItemConfig& item : prepItems)
            if (item.id == owned.itemId) item.maxCount = owned.count;
}

// The pointer leads into one of the two maps, so it is good only until that entry is erased or the
// bag is cleared.
const ItemConfig* LandWarriorData::findInBag(int itemId) const {
    for (const auto* pocket : {&usableItems, &otherItems})
        if (pocket->contains(itemId)) return &pocket->at(itemId);
    return nullptr;
}

void LandWarriorData::ClearAbleItem() {
    usableItems.clear();
    otherItems.clear();
}

// emplace leaves an entry that is already there alone, so both maps should be cleared before a
// whole bag is filed.
void LandWarriorData::fileInBag(const ItemConfig& entry) {
    const bool isUsable = tables().m_items[entry.id].maze_useable == 1;
    (isUsable ? usableItems : otherItems).emplace(entry.id, entry);
}

// The server lists the bag only when the player looks into it, but keys are used and traded before.
void LandWarriorData::takePackedItems() {
    // Without this, things from an earlier bag would stay beside the packed ones, and their old
    // counts would win over the new.
    ClearAbleItem();
    for (const ItemConfig& item : prepItems)
        if (item.count > 0) fileInBag(item);
}

void LandWarriorData::ParseListMazeBagResult(const wire::ListMazeBagResult& reply) {
    if (reply.failed) return;
    // Cleared only after the check above, so a refused request leaves the known bag as it was.
    ClearAbleItem();
    // The listed amount serves as both the count and the maximum. The load is not worked out again
    // here.
    for (const ThingAmount& thing : collect(reply.items, reply.n_items))
        fileInBag({thing.id, thing.kind, thing.amount, thing.amount, weightOf(thing.id)});
    NREventManager::PushEvent(EVT_MAZE_BAG_CHANGED);
}

void LandWarriorData::ParseMazeOpenChestResult(const wire::MazeOpenChestResult& reply) {
    constexpr int NO_KEY = 11;
    // Only a missing key gets a tip; other failures end without one.
    if (reply.failed == NO_KEY) tipQueue.push_back("TIP_KEY_SHORT");
    if (reply.failed) return;
    ++chestsOpened;
    for (const ThingAmount& drop : collect(reply.drop_items, reply.n_drop_items)) addDrop(drop);
    // The chest has used up one key. This call also pushes the bag events, which covers the drops
    // added just before.
    SetDropOrUseItem(KEY_ITEM, 1);
    chestJustOpened = true;
}

void LandWarriorData::ParseMazeBattleConfirmResult(const wire::MazeBattleConfirmResult& reply) {
    if (reply.failed) return;
    for (const ThingAmount& drop : collect(reply.drop_items, reply.n_drop_items)) addDrop(drop);
    NREventManager::PushEvent(EVT_MAZE_BAG_SIZE_CHANGED);
}

// Also what could be used lies among the other items until the server lists the bag again. So long, too, a
// drop whose id is taken by a thing of another kind is only weighed and announced.
void LandWarriorData::addDrop(const ThingAmount& drop) {
    const ItemConfig empty = {.id = drop.id, .type = drop.kind, .weight = weightOf(drop.id)};
    // If the id is already there, emplace builds nothing and hands back the existing entry, so one
    // line serves both a new stack and a growing one.
    ItemConfig& entry = otherItems.emplace(drop.id, empty).first->second;
    const bool filed = entry.type == drop.kind;
    if (filed) entry.count = limitedSum(entry.count, drop.amount);
    bagLoad = loadWith(bagLoad, drop.amount, empty.weight);
    // For a filed drop the new total is noted, not the gain: 3 held and 2 dropped give 5.
    receivedItems.push_back({drop.id, filed ? entry.count : drop.amount});
}

// An id without a table row changes nothing, not even the load. No event is pushed from here.
void LandWarriorData::AppendMazeGetItem(int itemId, int count) {
    const ITEM_RES* item = tables().m_items.find(itemId);
    if (!item) return;
    const ItemConfig empty = {.id = itemId,
        .type = ThingKind(item->type),
        .maxCount = item->max_durability,
        .weight = weightOf(itemId)};
    std::map<int, ItemConfig>& pocket = item->maze_useable ? usableItems : otherItems;
    // A stack that is already there keeps its own type, maximum and weight; only its count grows.
    ItemConfig& entry = pocket.emplace(itemId, empty).first->second;
    entry.count = limitedSum(entry.count, count);
    bagLoad = loadWith(bagLoad, count, empty.weight);
    receivedItems.push_back({itemId, count});
}

void LandWarriorData::SetDropOrUseItem(int itemId, int count) {
    // An id in neither map falls through to otherItems, where the search below finds nothing and
    // leaves the load alone.
    std::map<int, ItemConfig>& pocket = usableItems.contains(itemId) ? usableItems : otherItems;
    // Supply is counted in supplyCount and not in the maps, so it has to be caught before the
    // search.
    if (itemId == SUPPLY_ITEM) {
        supplyCount = limitedDifference(supplyCount, count);
        bagLoad = loadWithout(bagLoad, count, supplyWeight);
        NREventManager::PushEvent(EVT_MAZE_SUPPLY_CHANGED);
    } else if (const auto found = pocket.find(itemId); found != pocket.end()) {
        found->second.count = limitedDifference(found->second.count, count);
        bagLoad = loadWithout(bagLoad, count, found->second.weight);
        // The entry must go last, since the load above still reads its weight. Erasing at 0 keeps
        // used-up stacks out of the bag.
        if (found->second.count <= 0) pocket.erase(found);
    }
    NREventManager::PushEvent(EVT_MAZE_BAG_SIZE_CHANGED);
    NREventManager::PushEvent(EVT_MAZE_BAG_CHANGED);
}

std::string LandWarriorData::GetCurTipIDS() {
    if (tipQueue.empty()) return "";
    // Copied before pop_front, which destroys the front element. Each call uses up one tip, and an
    // empty string means that none is waiting.
    const std::string tip = tipQueue.front();
    tipQueue.pop_front();
    return tip;
}
