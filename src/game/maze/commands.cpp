/*
 * Carries out the queued commands of the maze: placing characters and elements, starting buffs on
 * the hero, and answering the option chosen at an NPC. An option is read from the NPC's row, its
 * price is checked against the party's stock, and then it either sends a trade request or queues a
 * buff command. The trade command itself leaves the bag alone; settleNpcExchange reads the same
 * option again and books goods and payment.
 */
#include "game/maze/commands.h"

#include "core/util/strings.h"
#include "data/models/land_warrior.h"
#include "data/static/records/maze.h"
#include "game/maze/elements.h"
#include "game/maze/hero.h"
#include "game/maze/monster.h"
#include "game/maze/npc.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/framework/window_manager.h"

namespace {

RefPtr<LWEntityCharacter> characterOf(const LWCharacterData& record) {
    switch (record.charType) {
        case _E_LW_CHARACTER_TYPE::hero: return make<LWEntityHero>(record);
        case _E_LW_CHARACTER_TYPE::monster: return make<LWEntityMonster>(record);
        // Every type other than hero and monster ends up as an NPC, just as elementOf makes a trap
        // of what it has no case for.
        default: return make<LWEntityNpc>(record);
    }
}

RefPtr<LWEntity> elementOf(const LWInterElementData& record) {
    switch (record.eleType) {
        case _E_LW_CHARACTER_TYPE::chest:
        case _E_LW_CHARACTER_TYPE::treasure: return make<LWEntityChest>(record);
        case _E_LW_CHARACTER_TYPE::arena: return make<LWEntityArena>(record);
        default: return make<LWEntityTrap>(record);
    }
}

// The numbers 7 and 3 mean three of item 7. Further numbers are ignored, and fewer than two give
// nothing, which callers must check.
std::optional<ItemIdAndCount> itemsIn(std::string_view text) {
    const std::vector<int> numbers = StrUtils::SplitStringToInt(text);
    if (numbers.size() < 2) return std::nullopt;
    return ItemIdAndCount{numbers[0], numbers[1]};
}

// Both tell the player what is short.
bool hasSuppliesFor(const NpcOption& chosen) {
    if (LandWarriorData::getInstance().supplyCount >= StrUtils::toInt(chosen.cost)) return true;
    UIManager::ShowTipsOneBtn("IDS_SUPPLY_EXCHNAGE_NOT_ENOUGH");
    return false;
}

bool carriesItems(const ItemIdAndCount& cost) {
    const ItemConfig* carried = LandWarriorData::getInstance().findInBag(cost.itemId);
    // An item that is not in the bag counts as too few, even at a cost of 0.
    if (carried && carried->count >= cost.count) return true;
    UIManager::ShowTipsOneBtn("IDS_ITEM_EXCHNAGE_NOT_ENOUGH");
    return false;
}

}  // namespace

void LWCommandSpawnCharacter::OnExec() {
    const RefPtr<LWEntityCharacter> character = characterOf(record);
    maze().AddEntityAtPos(*character, record.position, record.zOrder);
    // Turning needs the facing node, which OnCreateEnity builds, so it comes after the character
    // has been added.
    character->ReviseCharacterForward(record.initDir);
}

void LWCommandSpawnInterElement::OnExec() {
    maze().AddEntityAtPos(*elementOf(record), record.position, record.zOrder);
}

void LWCommandSpawnInGameBuff::OnExec() {
    LWEntityCharacter* hero = maze().GetHero();
    // Only a character whose record says isBuffHolder has a manager. Without one, or without a
    // hero, the buff is dropped silently.
    if (hero && hero->buffs()) hero->buffs()->AddBuff(buffId);
}

NpcOption::NpcOption(const SDMazeSceneElement& npc, int option) : price(Price(npc.option_cost_type)) {
    // Assigns both columns at once through references. An option outside 1 to 3 sets neither.
    if (option == 1) std::tie(cost, result) = std::tie(npc.option_1_cost, npc.option_1_result);
    if (option == 2) std::tie(cost, result) = std::tie(npc.option_2_cost, npc.option_2_result);
    if (option == 3) std::tie(cost, result) = std::tie(npc.option_3_cost, npc.option_3_result);
}

// Other option types do nothing. The row is looked up when the command runs, so the command needs
// to carry only the two numbers.
void LWCommandNpcEventHandle::OnExec() {
    constexpr int TRADE = 1, BUFF = 2;
    const SDMazeSceneElement& npc = SDMazeSceneElement::row(elementId);
    if (npc.option_type == TRADE) NpcExchange({npc, option});
    if (npc.option_type == BUFF) NpcBuff({npc, option});
}

void LWCommandNpcEventHandle::NpcExchange(const NpcOption& chosen) const {
    // Just these two prices lead to a trade; the price none sends no request here, whereas NpcBuff
    // accepts it.
    if (chosen.price == NpcOption::Price::supply) NpcSupplyCostExchange(chosen);
    if (chosen.price == NpcOption::Price::item) NpcItemCostExchange(chosen);
}

// The player has chosen it, though the command runs later.
void LWCommandNpcEventHandle::trade() const {
    request::SendMazeNpcExchangeItem(elementId, option, wished({}));
}

void LWCommandNpcEventHandle::NpcSupplyCostExchange(const NpcOption& chosen) const {
    if (hasSuppliesFor(chosen)) trade();
}

void LWCommandNpcEventHandle::NpcItemCostExchange(const NpcOption& chosen) const {
    const auto cost = itemsIn(chosen.cost);
    // A cost that cannot be read ends the matter without a tip, as carriesItems is not reached.
    if (cost && carriesItems(*cost)) trade();
}

void LWCommandNpcEventHandle::NpcBuff(const NpcOption& chosen) {
    if (chosen.price == NpcOption::Price::none) NpcBuffProcess(chosen);
    if (chosen.price == NpcOption::Price::supply) NpcSupplyCostBuff(chosen);
    if (chosen.price == NpcOption::Price::item) NpcItemCostBuff(chosen);
}

void LWCommandNpcEventHandle::NpcSupplyCostBuff(const NpcOption& chosen) {
    if (hasSuppliesFor(chosen)) NpcBuffProcess(chosen);
}

void LWCommandNpcEventHandle::NpcItemCostBuff(const NpcOption& chosen) {
    const auto cost = itemsIn(chosen.cost);
    // A count of 0 is let through before the bag is searched, since carriesItems would refuse an
    // item that the party does not own.
    if (cost && (cost->count == 0 || carriesItems(*cost))) NpcBuffProcess(chosen);
}

void LWCommandNpcEventHandle::NpcBuffProcess(const NpcOption& chosen) {
    // For a buff the result is a single buff id, not an item and a count as in a trade. The buff
    // is started by a command of its own.
    maze().AppendCmd<LWCommandSpawnInGameBuff>(StrUtils::toInt(chosen.result));
}

void settleNpcExchange(int elementId, int option) {
    const NpcOption chosen(SDMazeSceneElement::row(elementId), option);
    const auto goods = itemsIn(chosen.result), cost = itemsIn(chosen.cost);
    // Without readable goods nothing is paid either. With goods 7 and 3 at a supply price of 5,
    // three of item 7 are added and 5 supplies are booked as used.
    if (!goods) return;
    LandWarriorData& party = LandWarriorData::getInstance();
    party.AppendMazeGetItem(goods->itemId, goods->count);  // before the payment, which announces the load
    if (chosen.price == NpcOption::Price::supply)
        party.SetDropOrUseItem(LandWarriorData::SUPPLY_ITEM, StrUtils::toInt(chosen.cost));
    if (chosen.price == NpcOption::Price::item && cost) party.SetDropOrUseItem(cost->itemId, cost->count);
}
